using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>What stands around the homes of animals.</summary>
internal static class Fences
{
    public static readonly Fence Savanna = new(0xB87A48, 0xE8C068);
    public static readonly Fence Jungle = new(0xC9B052, 0x7FA33E);
    public static readonly Fence Forest = new(DarkWood, 0xB8794A);
    public static readonly Fence Mountains = new(0x8C7A6C, 0xC9BFB4);
    public static readonly Fence Arctic = new(0x8FB4D0, 0xF2F7FB);
    public static readonly Fence Sea = new(0x4FA3B8, 0xF7F1E2);
}

/// <summary>High at the back, where it hides nobody, and a low rail in front.</summary>
internal sealed record Fence(int Posts, int Rails)
{
    private const float BackHeight = 0.46f;
    private const float FrontHeight = 0.17f;

    /// <summary>From the edge of the home's ground.</summary>
    private const float Inset = 0.10f;

    public void Enclose(Model model, float size)
    {
        for (var side = 0; side < 4; side++)
        {
            // Turned by half a circle or more it is one of the two at the back.
            var height = side >= 2 ? BackHeight : FrontHeight;
            model.At(0f, 0f, 0f, part =>
            {
                PlacePosts(part, size, height, side, float.MinValue, float.MaxValue);
                var half = size / 2f - Inset;
                if (side >= 2) part.Rod(-half, height * 0.36f, half, half, height * 0.36f, half, 0.026f, 0.026f, Rails);
                part.Rod(-half, height * 0.76f, half, half, height * 0.76f, half, 0.028f, 0.028f, Rails);
            }, turn: side * 90f);
        }

        PlaceGate(model, size);
    }

    /// <summary>
    /// The low rail once more, a picture for each tile that it passes: first from the left corner to the nearest, then on to the
    /// right one. So it can stand before whoever is behind it.
    /// </summary>
    public Movement InFront(int size) => new(2 * size, (model, phase) =>
    {
        var piece = (int)MathF.Round(phase * 2 * size);
        var (side, from) = (piece / size, piece % size - size / 2f);
        var (half, middle) = (size / 2f - Inset, new Vector3(from + 0.5f, 0f, (size - 1) / 2f));
        model.At(0f, 0f, 0f, turned => turned.At(-middle.X, 0f, -middle.Z, part =>
        {
            PlacePosts(part, size, FrontHeight, side, from, from + 1f);
            part.Rod(Math.Max(from, -half), FrontHeight * 0.76f, half, Math.Min(from + 1f, half), FrontHeight * 0.76f, half, 0.028f, 0.028f, Rails);
            if (side == 0 && (int)MathF.Floor(size * Wildland.Gate) == (int)from) PlaceGate(part, size);
        }), turn: side * 90f);
    }, Footing.Air);

    private void PlacePosts(Model model, float size, float height, int side, float from, float to)
    {
        var half = size / 2f - Inset;
        var count = (int)MathF.Round(size * 1.5f);
        for (var i = 0; i < count; i++)
        {
            var x = -half + i * 2f * half / count;
            if (x < from || x >= to) continue;

            // The first post in front also holds the high rails that end there.
            var top = side == 0 && i == 0 ? BackHeight : height;
            model.Rod(x, 0f, half, x, top, half, 0.055f, 0.048f, Posts).With(new Bark());
            model.Ball(x, top + 0.015f, half, 0.058f, Rails);
        }
    }

    /// <summary>For keepers, with a sign.</summary>
    private static void PlaceGate(Model model, float size) => model.At(size * Wildland.Gate, 0f, size / 2f - Inset, static gate =>
    {
        foreach (var x in (float[])[-0.32f, 0.32f]) gate.Rod(x, 0f, 0f, x, 0.34f, 0f, 0.06f, 0.052f, DarkWood);
        gate.Box(0f, 0.05f, 0.01f, 0.56f, 0.20f, 0.05f, Coral, 0.02f).With(new Planks(0.11f, Axis3.X));
        gate.Box(0f, 0.13f, 0.04f, 0.56f, 0.035f, 0.03f, White, 0.01f);
    });
}
