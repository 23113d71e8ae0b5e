using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>Smaller comforts for guests: to wash, to rest, to be patched up.</summary>
internal static class Stalls
{
    public static void Washroom(Model model)
    {
        model.Plinth(1.86f, 1.86f);
        model.Box(0f, 0.05f, -0.15f, 1.34f, 0.86f, 1.0f, 0xBFE9F2, 0.05f);
        model.Box(0f, 0.05f, -0.15f, 1.37f, 0.36f, 1.03f, White, 0.04f).With(new Waffle(7f));
        model.TiledRoof(0f, 0.88f, -0.15f, 1.62f, 0.46f, 1.28f, Sky, 0.36f);
        foreach (var (x, color) in ((float, int)[])[(-0.33f, Teal), (0.33f, Coral)])
        {
            model.At(x, 0.05f, 0.36f, door => door.Door(color));
            model.Cone(x, 0.70f, 0.38f, 0.085f, 0.085f, 0.03f, White, 0.01f).Turn(90f, 0f, 0f);
            model.Ball(x, 0.755f, 0.40f, 0.026f, color);
            model.Cone(x, 0.665f, 0.40f, 0.045f, 0.02f, 0.06f, color, 0.005f);
        }

        // Drops on the roof, so that nobody must ask.
        model.At(0f, 1.28f, -0.1f, static drops =>
        {
            drops.Cone(0f, 0.10f, 0f, 0.17f, 0.01f, 0.34f, Water, 0.01f).Smooth(0.04f).Shiny();
            drops.Ball(0f, 0.11f, 0f, 0.18f, Water).Smooth(0.04f).Shiny();
        });
        model.At(-0.74f, 0.05f, 0.66f, static pot => pot.Pot(Sky));
        model.At(0.74f, 0.05f, 0.66f, static pot => pot.Pot());
    }

    /// <summary>A cup as high as a house, with cream.</summary>
    public static void CocoaCorner(Model model)
    {
        model.Plinth(1.86f, 1.86f);
        model.Cone(0f, 0.05f, -0.12f, 0.50f, 0.64f, 0.92f, Coral, 0.05f).Shiny(0.3f);
        model.Cone(0f, 0.30f, -0.12f, 0.585f, 0.60f, 0.10f, White, 0.02f);
        model.Ring(0f, 0.96f, -0.12f, 0.61f, 0.05f, White);
        model.Cone(0f, 0.90f, -0.12f, 0.57f, 0.57f, 0.06f, 0x7A4226, 0.02f);
        model.Ring(0.66f, 0.58f, -0.12f, 0.20f, 0.06f, Coral).Turn(90f, 0f, 0f).Shiny(0.3f);
        foreach (var (x, y, z, size) in ((float, float, float, float)[])[(-0.2f, 1.0f, -0.2f, 0.24f), (0.18f, 1.0f, -0.25f, 0.25f), (0f, 1.02f, 0.08f, 0.25f), (0f, 1.18f, -0.12f, 0.20f), (0.02f, 1.34f, -0.1f, 0.10f)])
            model.Ball(x, y, z, size, Cream).Smooth(0.05f).With(new Lumps(20f, 0.008f));
        model.Rod(0.30f, 1.05f, -0.05f, 0.48f, 1.55f, -0.1f, 0.045f, 0.045f, 0x9C5A34).With(new Rings(0.08f));
        model.Box(0f, 0.42f, 0.42f, 0.56f, 0.30f, 0.3f, 0x5A2A2E, 0.03f).Cut();
        model.Box(0f, 0.38f, 0.50f, 0.68f, 0.04f, 0.2f, Wood, 0.015f);
        foreach (var x in (float[])[-0.18f, 0.02f, 0.2f]) model.Cone(x, 0.42f, 0.51f, 0.035f, 0.05f, 0.07f, White, 0.01f);
        model.At(0f, 0.80f, 0.42f, static awning => awning.Awning(0.82f, 0x9C5A34, Cream));
        model.At(-0.68f, 0.05f, 0.62f, static parasol => parasol.Parasol(Mustard), scale: 0.9f);
        model.At(0.72f, 0.05f, 0.66f, static slate => slate.Slate(), turn: -14f);
    }

    public static void HammockGrove(Model model)
    {
        model.Box(0f, 0f, 0f, 2.86f, 0.04f, 2.86f, 0xA6D95E, 0.03f).With(new Grain(14f, 0.08f));
        foreach (var (x, z) in ((float, float)[])[(-1.1f, -1.05f), (1.05f, -1.1f), (1.1f, 1.0f), (-1.1f, 0.75f)]) model.At(x, 0.03f, z, Plants.Palm, turn: x * 70f + z * 40f, scale: 1.15f);
        Hammock(-1.05f, -1.0f, 1.0f, -1.05f, Coral);
        Hammock(1.0f, -0.95f, 1.05f, 0.95f, Teal);
        Hammock(-1.05f, -0.95f, -1.05f, 0.7f, Mustard);
        model.At(0f, 0.03f, 0.1f, static table =>
        {
            table.Cone(0f, 0f, 0f, 0.16f, 0.14f, 0.24f, DarkWood).With(new Bark());
            table.Cone(0f, 0.23f, 0f, 0.30f, 0.30f, 0.04f, Wood, 0.01f).With(new Rings(0.05f));
            table.Ball(-0.08f, 0.35f, 0.04f, 0.09f, 0x8A5A36).With(new Bark());
            table.Rod(-0.06f, 0.42f, 0.04f, 0.0f, 0.55f, 0.06f, 0.012f, 0.012f, Coral);
            table.Cone(0.12f, 0.27f, 0f, 0.04f, 0.055f, 0.11f, Mustard).Shiny();
        });
        model.At(-0.2f, 0.03f, 1.15f, Plants.FloweringBush, scale: 0.8f);

        void Hammock(float fromX, float fromZ, float toX, float toZ, int color)
        {
            const int parts = 10;
            for (var i = 0; i < parts; i++)
            {
                var (a, b) = (i / (float)parts, (i + 1) / (float)parts);
                var (ya, yb) = (Sag(a), Sag(b));
                var cloth = i is > 1 and < parts - 2;
                var thickness = cloth ? 0.10f : 0.016f;
                model.Rod(fromX + (toX - fromX) * a, ya, fromZ + (toZ - fromZ) * a, fromX + (toX - fromX) * b, yb, fromZ + (toZ - fromZ) * b, thickness, thickness, cloth ? i % 2 == 0 ? color : White : Wood);
            }
        }

        static float Sag(float t) => 0.82f - 1.7f * t * (1f - t);
    }

    public static void PancakePorch(Model model)
    {
        model.Deck(2.86f, 2.86f);
        model.Box(-0.2f, 0.07f, -0.55f, 1.9f, 0.92f, 1.3f, 0xFFD98A, 0.05f);
        model.Box(-0.2f, 0.07f, -0.55f, 1.93f, 0.26f, 1.33f, DarkWood, 0.04f).With(new Planks(0.12f, Axis3.X));
        model.Box(0.1f, 0.44f, 0.06f, 0.9f, 0.36f, 0.2f, 0x5A3A2E, 0.03f).Cut();
        model.Box(0.1f, 0.40f, 0.15f, 1.02f, 0.045f, 0.22f, Wood, 0.015f);
        model.At(-0.8f, 0.07f, 0.11f, static door => door.Door(Coral), scale: 1.15f);
        model.At(0.1f, 0.90f, 0.10f, static awning => awning.Awning(1.2f, Coral, White));
        model.Roof(-0.2f, 0.97f, -0.55f, 2.2f, 0.36f, 1.6f, 0xE8B45A, 0.6f, 0.04f).With(new Thatch());

        // The stack on the roof, with butter and syrup.
        for (var i = 0; i < 4; i++) model.Cone(-0.2f + (i % 2) * 0.04f, 1.24f + i * 0.13f, -0.55f, 0.60f, 0.60f, 0.13f, i % 2 == 0 ? 0xE8A24A : 0xF2B860, 0.06f);
        model.Cone(-0.19f, 1.75f, -0.55f, 0.44f, 0.40f, 0.05f, 0xB45A1E, 0.02f).Shiny();
        foreach (var angle in (float[])[0.4f, 1.5f, 2.6f, 4.4f]) model.Rod(-0.19f + 0.42f * MathF.Cos(angle), 1.76f, -0.55f + 0.42f * MathF.Sin(angle), -0.19f + 0.64f * MathF.Cos(angle), 1.48f, -0.55f + 0.64f * MathF.Sin(angle), 0.06f, 0.05f, 0xB45A1E).Shiny();
        model.Box(-0.19f, 1.79f, -0.55f, 0.26f, 0.10f, 0.26f, 0xFFF0A0, 0.04f).Turn(0f, 25f, 0f);
        model.At(0.95f, 0.07f, 0.95f, static parasol => parasol.Parasol(Mustard), scale: 1.25f);
        model.At(-0.75f, 0.07f, 1.05f, static parasol => parasol.Parasol(Coral), scale: 1.25f);
        model.At(1.2f, 0.07f, -1.0f, static pot => pot.Pot(), scale: 1.3f);
    }

    public static void PlasterPost(Model model)
    {
        model.Plinth(1.86f, 1.86f);
        model.Box(0f, 0.05f, -0.15f, 1.3f, 0.82f, 1.0f, White, 0.06f);
        model.Box(0f, 0.05f, -0.15f, 1.33f, 0.2f, 1.03f, Coral, 0.04f);
        model.TiledRoof(0f, 0.85f, -0.15f, 1.58f, 0.5f, 1.30f, Coral, 0.36f);
        model.At(-0.32f, 0.05f, 0.36f, static door => door.Door(Teal));
        model.At(0.30f, 0.38f, 0.36f, static window => window.WindowWithFlowers(0.36f, 0.28f));

        // A plaster that could mend a giant.
        model.At(0f, 1.20f, 0.12f, static plaster =>
        {
            plaster.Rod(-0.36f, 0f, 0f, 0.36f, 0f, 0f, 0.15f, 0.15f, 0xF4C08A);
            plaster.Box(0f, -0.13f, 0.06f, 0.26f, 0.26f, 0.2f, Cream, 0.04f);
            foreach (var x in (float[])[-0.36f, -0.24f, 0.24f, 0.36f])
                foreach (var y in (float[])[-0.05f, 0.05f]) plaster.Ball(x, y, 0.145f, 0.016f, 0xC98A52);
        }, turn: 0f);
        model.At(0.72f, 0.05f, 0.55f, static bench => Decorations.Bench(bench), turn: 0f, scale: 0.7f);
        model.At(-0.76f, 0.05f, 0.68f, static pot => pot.Pot(Coral));
    }

    public static void BalloonBarrow(Model model)
    {
        model.Plinth(1.86f, 1.86f);
        model.Box(0f, 0.28f, 0f, 0.95f, 0.30f, 0.62f, Purple, 0.05f).With(new Stripes(0xB9A0F0, 0.19f, Axis3.X));
        model.Box(0f, 0.56f, 0f, 1.03f, 0.05f, 0.70f, White, 0.02f);
        foreach (var x in (float[])[-0.3f, 0.3f])
        {
            model.Ring(x, 0.22f, 0.36f, 0.17f, 0.03f, DarkWood).Turn(90f, 0f, 0f);
            model.Ball(x, 0.22f, 0.36f, 0.05f, Mustard).Shiny();
        }

        model.Rod(0.46f, 0.42f, -0.2f, 0.80f, 0.52f, -0.2f, 0.025f, 0.025f, DarkWood);
        model.Rod(0.46f, 0.42f, 0.2f, 0.80f, 0.52f, 0.2f, 0.025f, 0.025f, DarkWood);
        var colors = (int[])[Coral, Mustard, Teal, Pink, Sky, Purple, 0x86C93F];
        for (var i = 0; i < 13; i++)
        {
            var angle = i * 2.39996f;
            var reach = 0.14f * MathF.Sqrt(i);
            var (x, y, z) = (MathF.Cos(angle) * reach, 1.62f - reach * 0.75f + (i % 2) * 0.10f, MathF.Sin(angle) * reach * 0.8f);
            model.Rod(0f, 0.6f, 0f, x, y - 0.16f, z, 0.007f, 0.007f, White);
            model.Ellipsoid(x, y, z, 0.145f, 0.175f, 0.145f, colors[i % colors.Length]).Shiny(0.8f);
        }

        model.At(-0.70f, 0.05f, 0.64f, static slate => slate.Slate(), turn: 16f);
    }
}
