/*
 * Builds five small islands from simple shapes, with the land's surface at the same height in all
 * of them. Each public method first lays its coast through Land, then adds a lake, ice or paving
 * where it has one, its showpieces, and groups of plants through Grow. Everything goes into the
 * Model that is passed in, and nothing is kept here between calls. Places are plain x and z around
 * the island's middle, so whatever is added must fall within the circles given to Land.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>The islands as the map shows them: a coast, a few trees, and what each is known for.</summary>
internal static class Dioramas
{
    /// <summary>
    /// The surface of the land: the last layer in Land ends here, and what stands on it is often
    /// sunk by 0.01 or 0.02 so that no gap shows beneath.
    /// </summary>
    private const float Ground = 0.30f;

    public static void HomeMeadow(Model model)
    {
        Land(model, 0x8ED04A, [(0f, 0f, 1.75f), (1.25f, -0.75f, 1.15f), (-1.25f, 0.7f, 1.2f), (0.5f, 1.25f, 0.95f), (-0.75f, -1.3f, 0.95f)]);
        Lake(model, 1.30f, 0.05f, 0.62f);
        // This paving reaches from 0.29 to 0.32, so the fountain, set at 0.30, stands 0.02 deep in
        // it.
        model.Cone(0f, Ground - 0.01f, 0.72f, 0.95f, 0.95f, 0.03f, 0xF0D3B8, 0.01f);
        model.At(0f, Ground, 0.72f, Forecourt.Fountain, scale: 0.78f);
        Grow(model, Plants.Oak, 0.82f, (-1.3f, -0.55f), (-0.75f, -1.25f), (-0.1f, -1.35f), (1.95f, -1.05f), (-1.85f, 0.35f));
        Grow(model, Plants.Maple, 0.78f, (-0.55f, -0.75f), (0.45f, -0.95f), (1.15f, -1.35f), (-1.55f, 1.15f));
        Grow(model, Wilds.Wildflowers, 0.85f, (-1.05f, 0.25f), (1.35f, 1.05f), (0.2f, -0.35f), (-0.95f, 1.4f));
    }

    public static void ShellBay(Model model)
    {
        Land(model, 0xF3D583, [(-0.9f, -0.9f, 1.35f), (0.9f, -1.15f, 1.1f), (-1.35f, 0.65f, 1.15f), (0.1f, 1.35f, 1.1f), (1.35f, 0.95f, 0.85f)]);
        model.At(-0.75f, Ground, -0.35f, Forecourt.Sandcastle, scale: 1.0f);
        Grow(model, Plants.Palm, 1.0f, (-1.75f, -0.9f), (-1.1f, -1.7f), (0.95f, -1.35f), (1.55f, -0.75f), (-1.9f, 0.75f), (1.55f, 1.05f));
        Grow(model, Wilds.Hibiscus, 0.85f, (0.45f, -1.6f), (-1.35f, 1.25f), (0.75f, 1.7f));
        Grow(model, Wilds.Seashells, 1.1f, (0.05f, 1.35f), (-0.55f, 1.0f));
        model.At(0.62f, Ground, 1.15f, Forecourt.SunDeck, scale: 0.42f);
    }

    public static void FernDeep(Model model)
    {
        Land(model, 0x4FA646, [(0f, 0f, 1.8f), (1.2f, 0.75f, 1.1f), (-1.25f, -0.7f, 1.15f), (0.8f, -1.2f, 1.0f), (-0.75f, 1.25f, 1.0f)]);
        Lake(model, 0.75f, 1.05f, 0.55f);
        model.At(0f, Ground, 0f, Forecourt.Totem, scale: 1.15f);
        Grow(model, Wilds.JungleGiant, 0.62f, (-1.15f, -0.95f), (0.75f, -1.35f), (-1.6f, 0.35f));
        Grow(model, Plants.Palm, 0.85f, (1.75f, 0.15f), (-0.65f, 1.55f), (0f, -1.45f));
        Grow(model, Wilds.Fern, 0.9f, (-0.75f, 0.85f), (1.15f, -0.35f), (1.65f, 0.95f), (-0.35f, -0.85f));
    }

    public static void Frostholm(Model model)
    {
        Land(model, 0xF4F9FE, [(0f, 0f, 1.8f), (1.3f, -0.55f, 1.05f), (-1.3f, 0.6f, 1.1f), (0.55f, 1.2f, 1.0f), (-0.6f, -1.3f, 1.0f)], shore: 0xC9D4E2);
        // A single sheet from 0.285 to 0.315, without the sandy rim that Lake would put around it.
        model.Cone(0.95f, Ground - 0.015f, 0.85f, 0.66f, 0.66f, 0.03f, 0xAEE3F5, 0.01f).Shiny(0.7f);
        model.At(-0.25f, Ground, 0.35f, Forecourt.Igloo, scale: 1.05f);
        Grow(model, Plants.SnowyPine, 0.95f, (-1.45f, -0.25f), (-0.95f, -1.15f), (-0.25f, -1.45f), (0.5f, -0.95f), (1.35f, -0.95f), (1.85f, -0.25f), (-1.85f, 0.75f));
        Grow(model, Wilds.IceCrystals, 0.9f, (1.15f, -0.1f), (-0.95f, 1.4f));
    }

    public static void Stormhead(Model model)
    {
        Land(model, 0x9C9AA4, [(0f, 0.1f, 1.65f), (1.2f, -0.8f, 1.1f), (-1.3f, -0.55f, 1.1f), (0.75f, 1.25f, 0.9f), (-0.9f, 1.1f, 0.95f)], shore: 0x7F7E8C);
        model.Cone(-0.35f, Ground - 0.02f, -0.55f, 0.85f, 0.8f, 0.04f, 0x9CC36A, 0.02f).With(new Lumps(30f, 0.01f));
        model.At(0.15f, Ground, 0.55f, Forecourt.Anchor, scale: 1.1f);
        Grow(model, Wilds.BasaltColumns, 0.95f, (-0.95f, -0.95f), (1.35f, -0.95f));
        Grow(model, Plants.Pine, 0.9f, (0.15f, -1.15f), (-1.75f, -0.25f), (-1.35f, 0.75f), (0.65f, -0.65f));
        Grow(model, Wilds.Heather, 0.9f, (-0.75f, 0.35f), (1.45f, 0.05f), (-0.65f, 1.45f), (0.95f, 1.55f));
    }

    /// <summary>Round capes that melt into one coast, with a beach and foam around them.</summary>
    private static void Land(Model model, int color, ReadOnlySpan<(float X, float Z, float Radius)> capes, int shore = 0xF7DDA0)
    {
        // Blend stays in force on the model until it is changed, so it is set before the layers
        // that should melt together and put back to 0 at the end. Otherwise the lakes and plants
        // that follow would melt into the coast as well.
        model.Blend = 0.18f;
        foreach (var (x, z, radius) in capes) model.Cone(x, 0f, z, radius + 0.30f, radius + 0.28f, 0.03f, 0xE2FAFB, 0.01f);
        model.Blend = 0.12f;
        foreach (var (x, z, radius) in capes) model.Cone(x, 0.02f, z, radius + 0.16f, radius + 0.09f, 0.14f, shore, 0.04f).With(new Grain());
        // Starts at 0.10, inside the shore that reaches up to 0.16, and ends exactly at Ground. A
        // cape of radius 1.75 thus has foam out to 2.05, shore to 1.91 and land to 1.75.
        foreach (var (x, z, radius) in capes) model.Cone(x, 0.10f, z, radius, radius - 0.05f, Ground - 0.10f, color, 0.05f).With(new Grain(12f, 0.10f));
        model.Blend = 0f;
    }

    private static void Lake(Model model, float x, float z, float radius)
    {
        // The rim ends at 0.315 and the water at 0.325, so the water covers the middle and the rim
        // shows as a ring 0.10 wide.
        model.Cone(x, Ground - 0.02f, z, radius + 0.10f, radius + 0.08f, 0.035f, 0xF7DDA0, 0.015f);
        model.Cone(x, Ground - 0.01f, z, radius, radius, 0.035f, Water, 0.01f).Shiny(0.6f);
    }

    private static void Grow(Model model, Action<Model> plant, float scale, params ReadOnlySpan<(float X, float Z)> places)
    {
        // Turn and size come from the position in the list, so neighbours differ yet the picture
        // is the same each time. Sizes repeat in threes: a scale of 0.82 gives 0.82, 0.754, 0.689,
        // then 0.82 again. A place inserted in the middle changes the plants after it.
        for (var i = 0; i < places.Length; i++)
            model.At(places[i].X, Ground - 0.01f, places[i].Z, plant, turn: i * 73f, scale: scale * (1f - 0.08f * (i % 3)));
    }
}
