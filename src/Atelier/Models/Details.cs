using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>
/// The vocabulary of our buildings: windows, doors, awnings, roofs, pots. Each faces +Z and stands on its own origin, to be
/// put in place with <see cref="Model.At"/>.
/// </summary>
internal static class Details
{
    public static void Window(this Model model, float width, float height, int frame = White)
    {
        model.Box(0f, 0f, 0f, width + 0.07f, height + 0.07f, 0.05f, frame);
        model.Box(0f, 0.035f, 0.012f, width, height, 0.05f, Glass, 0.01f).Shiny(0.5f).With(new Reflection(0.16f));
        model.Box(0f, 0.035f, 0.03f, 0.018f, height, 0.03f, frame, 0.004f);
        model.Box(0f, 0.035f + height * 0.55f, 0.03f, width, 0.018f, 0.03f, frame, 0.004f);
    }

    public static void RoundWindow(this Model model, float radius, int frame = White)
    {
        model.Cone(0f, -0.025f, 0f, radius + 0.035f, radius + 0.035f, 0.05f, frame, 0.01f).Turn(90f, 0f, 0f);
        model.Cone(0f, -0.025f, 0.02f, radius, radius, 0.05f, Glass, 0.01f).Turn(90f, 0f, 0f).Shiny();
    }

    public static void FlowerBox(this Model model, float width)
    {
        model.Box(0f, 0f, 0.05f, width, 0.07f, 0.09f, DarkWood, 0.015f);
        var plants = (int)(width / 0.06f);
        for (var i = 0; i < plants; i++)
        {
            var x = (i + 0.5f) / plants * width - width / 2f;
            model.Ball(x, 0.085f, 0.05f, 0.042f, DarkLeaf);
            model.Ball(x + 0.01f, 0.12f, 0.075f, 0.026f, (i % 3) switch { 0 => Pink, 1 => Mustard, _ => Coral });
        }
    }

    public static void WindowWithFlowers(this Model model, float width, float height, int frame = White)
    {
        model.Window(width, height, frame);
        model.At(0f, -0.06f, 0f, box => box.FlowerBox(width + 0.08f));
    }

    public static void Door(this Model model, int color)
    {
        model.Box(0f, 0f, 0f, 0.34f, 0.58f, 0.05f, White, 0.03f);
        model.Box(0f, 0f, 0.015f, 0.27f, 0.535f, 0.05f, color, 0.03f).With(new Planks(0.09f, Axis3.X));
        model.Box(0f, 0.30f, 0.03f, 0.15f, 0.15f, 0.04f, Glass, 0.03f).Shiny();
        model.Ball(0.09f, 0.24f, 0.05f, 0.017f, Mustard).Shiny();
        model.Box(0f, 0f, 0.08f, 0.40f, 0.035f, 0.14f, Stone, 0.01f);
    }

    /// <summary>Striped cloth with a scalloped hem; its origin is where it meets the wall.</summary>
    public static void Awning(this Model model, float width, int first, int second)
    {
        var stripes = Math.Max(3, (int)MathF.Round(width / 0.13f)) | 1;
        var stripe = width / stripes;
        for (var i = 0; i < stripes; i++)
        {
            var x = (i + 0.5f) * stripe - width / 2f;
            var color = i % 2 == 0 ? first : second;
            model.Box(x, -0.02f, 0.135f, stripe * 0.995f, 0.035f, 0.33f, color, 0.006f).Turn(27f, 0f, 0f);
            model.Cone(x, -0.115f, 0.275f, stripe * 0.49f, stripe * 0.49f, 0.035f, color, 0.008f).Turn(90f, 0f, 0f);
        }
    }

    public static void Pot(this Model model, int flowers = Pink)
    {
        model.Cone(0f, 0f, 0f, 0.065f, 0.095f, 0.13f, Terracotta);
        model.Ring(0f, 0.125f, 0f, 0.088f, 0.016f, Terracotta);
        model.Ball(0f, 0.20f, 0f, 0.11f, DarkLeaf).With(new Lumps(50f, 0.012f));
        for (var i = 0; i < 7; i++)
        {
            var angle = i * 2.4f;
            model.Ball(MathF.Cos(angle) * 0.075f, 0.235f + 0.027f * (i % 3), MathF.Sin(angle) * 0.075f, 0.028f, i % 3 == 2 ? White : flowers);
        }
    }

    /// <summary>A table with stools under a parasol.</summary>
    public static void Parasol(this Model model, int first, int second = White)
    {
        model.Cone(0f, 0f, 0f, 0.014f, 0.014f, 0.62f, White, 0.002f);
        model.Cone(0f, 0.52f, 0f, 0.34f, 0.03f, 0.17f, first, 0.01f).With(new Segments(second, 5));
        model.Ball(0f, 0.70f, 0f, 0.026f, Mustard);
        model.Cone(0f, 0.21f, 0f, 0.15f, 0.15f, 0.025f, White, 0.01f);
        model.Cone(0f, 0f, 0f, 0.07f, 0.05f, 0.02f, DarkWood, 0.005f);
        for (var i = 0; i < 3; i++)
        {
            var angle = i * 2.09f + 0.6f;
            model.Cone(MathF.Cos(angle) * 0.23f, 0f, MathF.Sin(angle) * 0.23f, 0.035f, 0.055f, 0.12f, i == 0 ? first : Wood, 0.01f);
        }

        model.Cone(0.06f, 0.235f, 0.05f, 0.018f, 0.024f, 0.05f, Coral, 0.004f);
        model.Ball(-0.05f, 0.25f, 0.06f, 0.03f, Mustard);
    }

    public static void Plinth(this Model model, float width, float depth, int color = Stone) =>
        model.Box(0f, 0f, 0f, width, 0.055f, depth, color, 0.03f).With(new Slabs(0.2f));

    public static void Deck(this Model model, float width, float depth) =>
        model.Box(0f, 0f, 0f, width, 0.07f, depth, Wood, 0.03f).With(new Planks(0.14f, Axis3.X));

    /// <summary>A roof of tiles; the ridge runs along Z unless it is turned.</summary>
    public static Shape TiledRoof(this Model model, float x, float y, float z, float width, float height, float depth, int color, float hip = 0f) =>
        model.Roof(x, y, z, width, height, depth, color, hip, 0.04f).With(new RoofTiles(0.14f)).With(new Steps(0.14f));

    /// <summary>A slate on a stand, for the day's offers.</summary>
    public static void Slate(this Model model)
    {
        model.Box(0f, 0f, 0f, 0.2f, 0.28f, 0.03f, Wood, 0.01f).Turn(-12f, 0f, 0f);
        model.Box(0f, 0.03f, 0.012f, 0.15f, 0.2f, 0.03f, Dark, 0.01f).Turn(-12f, 0f, 0f);
        model.Box(-0.01f, 0.15f, 0.032f, 0.09f, 0.014f, 0.01f, White, 0.004f).Turn(-12f, 0f, 0f);
        model.Box(0.01f, 0.10f, 0.040f, 0.10f, 0.014f, 0.01f, Mustard, 0.004f).Turn(-12f, 0f, 0f);
    }

    public static void Flag(this Model model, float height, int color)
    {
        model.Rod(0f, 0f, 0f, 0f, height, 0f, 0.013f, 0.013f, White);
        model.Box(0.13f, height - 0.14f, 0f, 0.24f, 0.13f, 0.02f, color, 0.008f);
    }

    public static void Barrel(this Model model, int color = Wood)
    {
        model.Cone(0f, 0f, 0f, 0.095f, 0.115f, 0.11f, color, 0.01f).With(new Segments(DarkWood, 9));
        model.Cone(0f, 0.11f, 0f, 0.115f, 0.095f, 0.11f, color, 0.01f).With(new Segments(DarkWood, 9));
        model.Ring(0f, 0.04f, 0f, 0.103f, 0.012f, Dark);
        model.Ring(0f, 0.18f, 0f, 0.103f, 0.012f, Dark);
    }

    public static void Crate(this Model model, int fruit, float size = 0.24f)
    {
        model.Box(0f, 0f, 0f, size, size * 0.55f, size * 0.8f, Wood, 0.012f).With(new Planks(size * 0.18f, Axis3.Y));
        for (var i = 0; i < 9; i++)
            model.Ball((i % 3 - 1) * size * 0.28f, size * (0.58f + 0.05f * (i % 2)), (i / 3 - 1) * size * 0.23f, size * 0.145f, fruit).Shiny(0.35f);
    }

    /// <summary>The same thing again and again around the middle, each facing outwards.</summary>
    public static void Around(this Model model, int count, float radius, Action<Model, int> build, float from = 0f)
    {
        for (var i = 0; i < count; i++)
        {
            var (number, turn) = (i, from + i * 360f / count);
            var (x, z) = MathF.SinCos(turn * MathF.PI / 180f);
            model.At(x * radius, 0f, z * radius, part => build(part, number), turn);
        }
    }

    /// <summary>An opening to sell through, with a shelf and an awning; its origin is on the wall, at the height of the shelf.</summary>
    public static void Hatch(this Model model, float width, int first, int second = White)
    {
        model.Box(0f, 0f, -0.05f, width, 0.34f, 0.2f, 0x5A3A2E, 0.03f).Cut();
        model.Box(0f, -0.04f, 0.05f, width + 0.12f, 0.045f, 0.24f, Wood, 0.015f);
        model.At(0f, 0.42f, 0.01f, awning => awning.Awning(width + 0.24f, first, second));
    }

    /// <summary>Thick walls of one colour with a skirting of another, standing on the floor.</summary>
    public static void Walls(this Model model, float width, float height, float depth, int color, int skirting)
    {
        model.Box(0f, 0f, 0f, width, height, depth, color, 0.05f);
        model.Box(0f, 0f, 0f, width + 0.03f, 0.24f, depth + 0.03f, skirting, 0.04f);
    }

    public static void PaperLamp(this Model model, int color, float size = 0.1f)
    {
        model.Ellipsoid(0f, 0f, 0f, size, size * 0.9f, size, color).With(new Rings(size * 0.28f)).Glowing(0.3f);
        model.Cone(0f, size * 0.75f, 0f, size * 0.4f, size * 0.4f, size * 0.25f, Dark, 0.006f);
        model.Cone(0f, -size, 0f, size * 0.4f, size * 0.4f, size * 0.25f, Dark, 0.006f);
    }

    /// <summary>A palm tree's hat over a hut.</summary>
    public static void ThatchedRoof(this Model model, float radius, float height)
    {
        model.Cone(0f, 0f, 0f, radius, radius * 0.5f, height * 0.55f, 0xE8C068, 0.04f).With(new Thatch());
        model.Cone(0f, height * 0.42f, 0f, radius * 0.66f, 0.04f, height * 0.6f, 0xF0CC78, 0.03f).With(new Thatch());
    }
}
