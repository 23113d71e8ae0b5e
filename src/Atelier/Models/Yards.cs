using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>What stands in the place of a building while it is built, and the signs and chests of new land.</summary>
internal static class Yards
{
    private const int Earth = 0xC99A66;
    private const int Steel = 0xF2B134;

    /// <summary>Trodden earth inside a fence, and a scaffold that grows with the site.</summary>
    public static void Site(Model model, int tilesU, int tilesV)
    {
        var (width, depth) = (tilesU - 0.14f, tilesV - 0.14f);
        model.Box(0f, 0f, 0f, width, 0.05f, depth, Earth, 0.03f).With(new Grain(9f, 0.10f));
        var (halfWidth, halfDepth) = (width / 2f - 0.05f, depth / 2f - 0.05f);
        Fence(model, -halfWidth, -halfDepth, halfWidth, -halfDepth);
        Fence(model, -halfWidth, -halfDepth, -halfWidth, halfDepth);
        Fence(model, halfWidth, -halfDepth, halfWidth, halfDepth);
        if (tilesU * tilesV < 3)
        {
            model.At(0f, 0.05f, 0f, static pile => pile.Crate(Earth, 0.34f), turn: 15f);
            return;
        }

        // Large sites have larger machines, not more of them.
        var scale = Math.Max(1f, Math.Min(tilesU, tilesV) / 2.6f);
        model.At(0f, 0f, 0f, site => Scaffold(site, width / scale * 0.52f, 0.5f + 0.28f * Math.Min(3, Math.Min(tilesU, tilesV)), depth / scale * 0.42f), scale: scale);
        model.At(halfWidth * 0.62f, 0.05f, halfDepth * 0.62f, Bricks, scale: scale);
        model.At(-halfWidth * 0.6f, 0.05f, halfDepth * 0.66f, Planks, turn: 12f, scale);
        model.At(0.02f, 0.05f, halfDepth * 0.78f, Cone, scale: scale);
    }

    /// <summary>A board on a post: this land can be had.</summary>
    public static void ForSale(Model model)
    {
        model.Cone(0f, 0f, 0f, 0.15f, 0.09f, 0.05f, Earth, 0.02f);
        model.Rod(0f, 0f, 0f, 0f, 0.86f, 0f, 0.035f, 0.032f, DarkWood);
        model.Box(0f, 0.44f, 0.05f, 0.66f, 0.42f, 0.05f, DarkWood, 0.03f).Turn(0f, 0f, -3f);
        model.Box(0f, 0.47f, 0.07f, 0.58f, 0.35f, 0.05f, Mustard, 0.03f).Turn(0f, 0f, -3f);
        model.Box(-0.02f, 0.53f, 0.085f, 0.09f, 0.24f, 0.05f, White, 0.015f).Turn(0f, 0f, -3f);
        model.Box(-0.02f, 0.605f, 0.087f, 0.24f, 0.09f, 0.05f, White, 0.015f).Turn(0f, 0f, -3f);
        model.Ball(0.12f, 0.03f, 0.10f, 0.06f, DarkLeaf).With(new Lumps(40f, 0.012f));
        model.Ball(-0.13f, 0.03f, 0.07f, 0.05f, Leaf).With(new Lumps(40f, 0.012f));
    }

    public static void Chest(Model model)
    {
        model.Box(0f, 0.02f, 0f, 0.56f, 0.26f, 0.38f, Wood, 0.03f).With(new Planks(0.09f, Axis3.Y));
        model.Rod(-0.09f, 0.28f, 0f, 0.09f, 0.28f, 0f, 0.19f, 0.19f, Wood);
        foreach (var x in (float[])[-0.25f, 0f, 0.25f])
        {
            model.Box(x, 0.01f, 0f, 0.05f, 0.28f, 0.41f, Steel, 0.01f).Shiny(0.4f);
            model.Ring(x, 0.28f, 0f, 0.185f - Math.Abs(x) * 0.2f, 0.022f, Steel).Turn(0f, 0f, 90f).Shiny(0.4f);
        }

        model.Box(0f, 0.19f, 0.2f, 0.13f, 0.15f, 0.05f, 0xFFDF6A, 0.02f).Shiny(0.5f);
        model.Ball(0f, 0.27f, 0.225f, 0.022f, Dark);
    }

    private static void Scaffold(Model model, float width, float height, float depth)
    {
        model.Box(0f, 0.05f, 0f, width * 0.8f, height * 0.55f, depth * 0.7f, Cream, 0.02f).With(new Slabs(0.14f));
        foreach (var x in (float[])[-0.5f, 0f, 0.5f])
            foreach (var z in (float[])[-0.5f, 0.5f]) model.Rod(x * width, 0.05f, z * depth, x * width, 0.05f + height, z * depth, 0.022f, 0.022f, Steel);
        for (var level = 1; level <= 2; level++)
        {
            var y = 0.05f + height * (level * 0.46f);
            model.Box(0f, y, depth * 0.5f, width + 0.1f, 0.035f, 0.2f, Wood, 0.01f).With(new Planks(0.1f, Axis3.Z));
            model.Box(width * 0.5f, y, 0f, 0.2f, 0.035f, depth + 0.1f, Wood, 0.01f).With(new Planks(0.1f, Axis3.X));
            model.Rod(-width * 0.5f, y + 0.16f, depth * 0.5f, width * 0.5f, y + 0.16f, depth * 0.5f, 0.014f, 0.014f, Steel);
        }

        model.Rod(-width * 0.46f, 0.05f, depth * 0.56f, -width * 0.06f, 0.05f + height * 0.9f, depth * 0.56f, 0.016f, 0.016f, Steel);
    }

    private static void Fence(Model model, float fromX, float fromZ, float toX, float toZ)
    {
        var length = Math.Abs(toX - fromX) + Math.Abs(toZ - fromZ);
        var panels = Math.Max(1, (int)MathF.Round(length / 0.5f));
        for (var i = 0; i <= panels; i++)
        {
            var t = i / (float)panels;
            model.Rod(fromX + (toX - fromX) * t, 0.03f, fromZ + (toZ - fromZ) * t, fromX + (toX - fromX) * t, 0.30f, fromZ + (toZ - fromZ) * t, 0.02f, 0.02f, White);
        }

        var (middleX, middleZ) = ((fromX + toX) / 2f, (fromZ + toZ) / 2f);
        model.Box(middleX, 0.17f, middleZ, Math.Max(0.03f, Math.Abs(toX - fromX)), 0.08f, Math.Max(0.03f, Math.Abs(toZ - fromZ)), Coral, 0.01f)
            .With(new Stripes(White, 0.2f, Math.Abs(toX - fromX) > 0f ? Axis3.X : Axis3.Z));
    }

    private static void Bricks(Model model)
    {
        for (var row = 0; row < 3; row++)
            for (var i = 0; i < 3 - row; i++) model.Box((i - (2 - row) * 0.5f) * 0.13f, row * 0.065f, 0f, 0.12f, 0.06f, 0.2f, Terracotta, 0.01f);
    }

    private static void Planks(Model model)
    {
        for (var i = 0; i < 4; i++) model.Box((i % 2) * 0.02f, i * 0.035f, (i % 2 - 0.5f) * 0.05f, 0.44f, 0.032f, 0.12f, i % 2 == 0 ? Wood : Cream, 0.006f);
    }

    private static void Cone(Model model)
    {
        model.Box(0f, 0f, 0f, 0.13f, 0.02f, 0.13f, Coral, 0.01f);
        model.Cone(0f, 0.01f, 0f, 0.05f, 0.012f, 0.16f, Coral, 0.004f);
        model.Cone(0f, 0.06f, 0f, 0.041f, 0.03f, 0.04f, White, 0.002f);
    }
}
