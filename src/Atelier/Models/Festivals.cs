/*
 * Shows animals in two ways: as a statue on a plinth, and as a living pair in a decorated
 * landscape. The scenes pass a species, a ground colour, a size and their surroundings to Scene,
 * which lays the ground, adds the surroundings and then places a male and a female. Positions are
 * the viewer's left to right and near to far, as in EventScenes, whose Patch and Put do the work.
 * Statue and Dig take a species and return a builder, so nothing is made until that builder is run
 * on a model.
 */
using Atelier.Creatures;
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>What festivals are about: their prize animals, alive on their banners, and as statues.</summary>
internal static class Festivals
{
    private const int Bronze = 0xC98A4A;
    private const int Limestone = 0xD9CDB8;

    /// <summary>On a plinth, of metal or of the stone that it was found in.</summary>
    public static Action<Model> Statue(string species, bool isFossil = false) => model =>
    {
        model.Box(0f, 0f, 0f, 0.84f, 0.08f, 0.84f, Stone, 0.03f);
        model.Box(0f, 0.08f, 0f, 0.70f, 0.20f, 0.70f, isFossil ? 0xB9A184 : DarkWood, 0.03f);
        // The plaque is centred on the front face of the block, at half its width of 0.70, so half
        // of its thickness stands out.
        model.Box(0f, 0.14f, 0.35f, 0.26f, 0.08f, 0.02f, Mustard, 0.01f).Shiny();
        var metal = isFossil ? Limestone : Bronze;
        // Takes the animal's first idle pose and keeps only solid shapes that are not beads.
        // ToArray matters: the filter would otherwise run again for each loop below, and shapes
        // made anew would lose their colour.
        var body = Animals.Make(species, Form.Male).ShapesAt(Clip.Idle, 0f).Where(static shape => shape is { Role: ShapeRole.Solid, IsBead: false }).ToArray();
        // How far the animal extends sideways from its middle, taking the larger of x and z for
        // each shape plus 0.6 of that shape's reach. Max throws if no shape is left after the
        // filter.
        var reach = body.Max(static shape => Math.Max(Math.Abs(shape.Center.X), Math.Abs(shape.Center.Z)) + shape.Reach * 0.6f);
        // A share of 1 replaces the animal's own colours entirely by the metal or stone.
        foreach (var shape in body) shape.With(skin => skin.Mix(metal, 1f));
        if (!isFossil) foreach (var shape in body) shape.Shiny(0.45f);
        // Stands 0.01 deep in the block, whose top is at 0.28. Large animals are shrunk to a reach
        // of 0.66, and small ones grow by 1.7 at most: a reach of 0.5 gives 1.32, while 0.3 would
        // give 2.2 and is held at 1.7.
        model.At(0f, 0.27f, 0f, cast => cast.Take(body), turn: 12f, scale: Math.Min(1.7f, 0.66f / reach));
    };

    public static void Love(Model model) => Scene(model, "flamingo", 0x9ADF6A, 1.35f, static place =>
    {
        Put(place, -1.25f, -0.2f, Plants.Maple, 0.75f);
        Put(place, 1.2f, -0.1f, Wilds.Wildflowers, 1.1f);
        // Put only knows places on the ground, so the height of each heart is handed to Heart
        // itself.
        foreach (var (along, up, size) in ((float, float, float)[])[(-0.1f, 1.25f, 0.15f), (0.28f, 1.5f, 0.10f)]) Put(place, along, 0f, heart => Heart(heart, up, size), 1f);
    });

    public static void Spring(Model model) => Scene(model, "giantPanda", 0x9ADF6A, 1.15f, static place =>
    {
        foreach (var along in (float[])[-1.4f, -1.15f, 1.3f])
            Put(place, along, -0.3f, static bamboo => Bamboo(bamboo), 1f);
        Put(place, 0f, 0.75f, Wilds.Wildflowers, 0.8f);
    });

    public static void Feathers(Model model) => Scene(model, "hyacinthMacaw", 0x8ED04A, 1.55f, static place =>
    {
        Put(place, 0f, -0.85f, Decorations.Bunting, 1.5f, 45f);
        Put(place, -1.3f, -0.1f, Plants.Oak, 0.7f);
        Put(place, 1.3f, 0.05f, Wilds.Wildflowers, 1f);
    });

    public static void Rainforest(Model model) => Scene(model, "blackPanther", 0x4FA64A, 1.25f, static place =>
    {
        foreach (var (along, near, size) in ((float, float, float)[])[(-1.4f, -0.2f, 0.8f), (-0.1f, -0.8f, 0.95f), (1.35f, -0.2f, 0.75f)])
            Put(place, along, near, Plants.Oak, size);
        Put(place, 0f, 0.75f, Plants.Grass, 1.1f);
    });

    public static void Savanna(Model model) => Scene(model, "cheetah", 0xE6C56A, 1.2f, static place =>
    {
        Put(place, -1.3f, -0.3f, Plants.Oak, 0.8f);
        Put(place, 1.3f, -0.1f, Plants.Grass, 1.3f);
        Put(place, 0f, 0.75f, Plants.Grass, 1f);
    });

    public static void Tales(Model model) => Scene(model, "whiteTiger", 0xC9A25E, 1.15f, static place =>
    {
        Put(place, -1.35f, 0f, Decorations.PaperLantern, 1f);
        Put(place, 1.35f, 0f, Decorations.PaperLantern, 1f);
        Put(place, 0f, -0.85f, Decorations.Bunting, 1.5f, 45f);
    });

    public static void Polar(Model model) => Scene(model, "arcticWolf", Snow, 1.25f, static place =>
    {
        Put(place, -1.35f, -0.2f, Plants.SnowyPine, 0.75f);
        Put(place, 1.35f, -0.1f, Plants.SnowyPine, 0.6f);
        Put(place, 0f, -0.8f, static flag => flag.At(0f, 0f, 0f, pole => pole.Flag(1.2f, Coral)), 1f);
    });

    public static void Holidays(Model model) => Scene(model, "whiteReindeer", Snow, 1.1f, static place =>
    {
        Put(place, -1.35f, -0.2f, Plants.SnowyPine, 0.8f);
        Put(place, 1.3f, 0.1f, static present => Gate.Present(present, 0.40f, Coral, White), 1f);
        Put(place, 0.05f, 0.8f, static present => Gate.Present(present, 0.28f, Teal, Mustard), 1f);
    });

    /// <summary>
    /// Serves any species, so it returns the scene for one instead of drawing it at once; the
    /// surroundings are the same for all.
    /// </summary>
    public static Action<Model> Dig(string species, float scale = 0.95f) => model => Scene(model, species, 0xC08A58, scale, static place =>
    {
        Put(place, -1.35f, 0.1f, static heap => heap.Ellipsoid(0f, 0f, 0f, 0.36f, 0.26f, 0.36f, 0xA8744A).With(new Lumps(14f, 0.03f)), 1f);
        Put(place, 1.35f, 0.2f, Pickaxe, 1.3f);
        Put(place, 0f, 0.85f, static crate => crate.Crate(0xE8AE6A), 1.1f);
    });

    /// <summary>The pair, side by side, on its own ground.</summary>
    private static void Scene(Model model, string species, int ground, float scale, Action<Model> around)
    {
        EventScenes.Patch(model, ground);
        around(model);
        // Both animals hold the first idle pose and are enlarged by 1.4 beyond the scene's scale,
        // so 1.15 becomes 1.61. A turn of 45 would point straight at the viewer; 58 and 28 lie on
        // either side of it, so the two are turned different ways.
        Put(model, -0.52f, 0.1f, animal => animal.Take(Animals.Make(species, Form.Male).ShapesAt(Clip.Idle, 0f)), scale * 1.4f, 58f);
        Put(model, 0.55f, 0.15f, animal => animal.Take(Animals.Make(species, Form.Female).ShapesAt(Clip.Idle, 0f)), scale * 1.4f, 28f);
    }

    private static void Put(Model model, float along, float near, Action<Model> thing, float scale, float turn = 0f) => EventScenes.Put(model, along, near, thing, scale, turn);

    private static void Heart(Model model, float up, float size)
    {
        // Two tapering rods run from the upper left and right to one shared tip. Since x and z
        // change in opposite directions, the heart lies flat across the view without a turn. At
        // size 0.15 and height 1.25 the tip is at 1.145.
        foreach (var side in (int[])[-1, 1])
            model.Rod(side * size * 0.35f, up + size * 0.35f, -side * size * 0.35f, 0f, up - size * 0.7f, 0f, size * 0.52f, size * 0.12f, 0xFF5F7E).Shiny(0.5f);
    }

    private static void Bamboo(Model model)
    {
        foreach (var (x, z, height) in ((float, float, float)[])[(0f, 0f, 1.5f), (0.12f, 0.05f, 1.2f), (-0.08f, 0.12f, 1.35f)])
        {
            model.Rod(x, 0f, z, x + 0.05f, height, z, 0.035f, 0.025f, 0x7CC05A).With(new Rings(0.16f));
            // A pair of leaves at 0.82 of the stem's height, mirrored by side. Each is 0.14 long
            // from its centre, which is 0.13 away, so it just reaches the stem.
            foreach (var side in (int[])[-1, 1]) model.Ellipsoid(x + side * 0.13f, height * 0.82f, z, 0.14f, 0.03f, 0.05f, 0x5FA845).Turn(0f, side * 20f, side * -24f);
        }
    }

    private static void Pickaxe(Model model)
    {
        model.Rod(0f, 0f, 0f, 0.12f, 0.62f, 0f, 0.026f, 0.026f, Wood);
        // The head is two rods that meet at (0.10, 0.60) with the same thickness of 0.040, and
        // each narrows to 0.016 at its outer end.
        model.Rod(-0.16f, 0.50f, 0f, 0.10f, 0.60f, 0f, 0.016f, 0.040f, 0xC9D2DC).Shiny();
        model.Rod(0.10f, 0.60f, 0f, 0.36f, 0.52f, 0f, 0.040f, 0.016f, 0xC9D2DC).Shiny();
    }
}
