/*
 * Draws road surfaces on a single tile, and the low wall that edges a bridge, all around the
 * origin with Y up. The surface methods first call Tile, which stacks grass, kerb and top and
 * hands back the top shape; they then pattern that shape or scatter details at its height. Parapet
 * builds its own wall instead. Nothing is kept between calls.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>Pieces of road, for the buttons that choose them, and the parapets of bridges.</summary>
internal static class Roads
{
    /// <summary>A parapet along one side of a tile; the side is told by where it lies from the middle.</summary>
    public static void Parapet(Model model, int x, int z)
    {
        const float fromMiddle = 0.455f;
        // One of x and z should be 0, the other 1 or -1: (1, 0) puts the wall at x 0.455 and turns
        // it to run along Z.
        model.At(x * fromMiddle, 0f, z * fromMiddle, Build, x == 0 ? 0f : 90f);

        static void Build(Model wall)
        {
            wall.Box(0f, 0f, 0f, 0.98f, 0.05f, 0.085f, Stone, 0.015f).With(new Slabs(0.16f));
            for (var i = -3; i <= 3; i++) wall.Cone(i * 0.115f, 0.045f, 0f, 0.022f, 0.014f, 0.1f + 0.05f * Arch(i * 0.115f), White, 0.005f);
            for (var i = -4; i < 4; i++)
            {
                var (from, to) = (i * 0.1075f, (i + 1) * 0.1075f);
                wall.Rod(from, 0.15f + 0.05f * Arch(from), 0f, to, 0.15f + 0.05f * Arch(to), 0f, 0.024f, 0.024f, Cream);
            }

            foreach (var end in (ReadOnlySpan<float>)[-0.45f, 0.45f])
            {
                wall.Box(end, 0f, 0f, 0.095f, 0.2f, 0.095f, Stone, 0.015f);
                wall.Box(end, 0.19f, 0f, 0.12f, 0.03f, 0.12f, Cream, 0.01f);
                wall.Ball(end, 0.255f, 0f, 0.042f, Coral).Shiny();
            }
        }

        // Falls from 1 in the middle to about 0 at 0.43, where the handrail ends inside the posts.
        // Rail and balusters share it, so they keep touching.
        static float Arch(float along) => 1f - along * along * 5.4f;
    }

    public static void Path(Model model) => Tile(model, 0xE2B476).With(new Slabs(0.31f));

    public static void StonePath(Model model)
    {
        Tile(model, 0x9D98A6);
        for (var i = 0; i < 25; i++)
        {
            // Sine and cosine of the index nudge the grid the same way on each call: stone 7,
            // column 2 and row 1, lands near (-0.013, -0.201).
            var (x, z) = ((i % 5 - 2) * 0.185f + 0.03f * MathF.Sin(i * 5f), (i / 5 - 2) * 0.185f + 0.03f * MathF.Cos(i * 3f));
            model.Ellipsoid(x, 0.16f, z, 0.095f, 0.035f, 0.088f, i % 3 == 0 ? 0xD9D4DE : i % 3 == 1 ? 0xC6C1CE : 0xE6E2EA);
        }
    }

    public static void WoodPath(Model model) => Tile(model, Wood).With(new Planks(0.19f, Axis3.X));

    public static void MudPath(Model model)
    {
        Tile(model, 0x9A6443).With(new Grain(22f, 0.35f));
        model.Ellipsoid(0.14f, 0.155f, -0.1f, 0.2f, 0.012f, 0.14f, 0x7A4C34).Shiny();
        model.Ellipsoid(-0.2f, 0.155f, 0.2f, 0.13f, 0.012f, 0.1f, 0x7A4C34).Shiny();
    }

    public static void SnowPath(Model model)
    {
        Tile(model, 0xE3EAF6).With(new Slabs(0.31f));
        model.Ellipsoid(-0.36f, 0.15f, -0.36f, 0.14f, 0.08f, 0.13f, Snow);
        model.Ellipsoid(0.38f, 0.15f, -0.3f, 0.1f, 0.06f, 0.14f, Snow);
        model.Ellipsoid(-0.34f, 0.15f, 0.38f, 0.13f, 0.06f, 0.09f, Snow);
    }

    public static void Canal(Model model)
    {
        Tile(model, Water).With(new Ripples(3f)).Shiny();
        model.Cone(0.16f, 0.15f, 0.14f, 0.1f, 0.1f, 0.012f, Leaf, 0.004f);
        model.Ball(0.18f, 0.175f, 0.13f, 0.036f, Pink);
    }

    /// <summary>On grass, with a light kerb, as roads lie on the island.</summary>
    private static Shape Tile(Model model, int color)
    {
        // Tops rise from 0.10 to 0.14 to 0.155, so each smaller slab shows; details in the callers
        // sit near 0.155 and depend on it.
        model.Box(0f, 0f, 0f, 1.12f, 0.1f, 1.12f, Leaf, 0.05f);
        model.Box(0f, 0.02f, 0f, 1.02f, 0.12f, 1.02f, Cream, 0.05f);
        return model.Box(0f, 0.04f, 0f, 0.92f, 0.115f, 0.92f, color, 0.03f);
    }
}
