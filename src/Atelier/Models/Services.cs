using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>What keeps a park running: power, people, food, water, and somebody who knows where everything is.</summary>
internal static class Services
{
    public static void Windmill(Model model)
    {
        WindmillBody(model);
        WindmillSails(model, 0f);
    }

    public static void WindmillBody(Model model)
    {
        model.Plinth(1.86f, 1.86f);
        model.Cone(0f, 0.05f, -0.1f, 0.52f, 0.34f, 1.35f, Cream, 0.04f).With(new Slabs(0.2f));
        model.Cone(0f, 0.05f, -0.1f, 0.56f, 0.53f, 0.18f, Stone, 0.03f);
        model.Cone(0f, 1.38f, -0.1f, 0.42f, 0.05f, 0.44f, Coral, 0.03f).With(new RoofTiles(0.12f));
        model.At(0f, 0.05f, 0.42f, static door => door.Door(Teal), scale: 0.95f);
        model.At(0.46f, 0.62f, -0.1f, static window => window.RoundWindow(0.1f), turn: 90f);
        model.At(-0.72f, 0.05f, 0.62f, static sack =>
        {
            sack.Ellipsoid(0f, 0.12f, 0f, 0.12f, 0.14f, 0.10f, 0xE8CFA0);
            sack.Ellipsoid(0.16f, 0.09f, 0.06f, 0.11f, 0.10f, 0.10f, 0xE0C490);
            sack.Ball(0f, 0.26f, 0f, 0.04f, 0xE8CFA0);
        });
        model.At(0.74f, 0.05f, 0.6f, static pot => pot.Pot(Coral));
    }

    /// <summary>The sails alone; four are alike, so a quarter of a turn is a whole round.</summary>
    public static void WindmillSails(Model model, float phase) => model.At(0f, 1.32f, 0.38f, hub =>
    {
        hub.Ball(0f, 0f, 0f, 0.08f, Mustard).Shiny();
        for (var i = 0; i < 4; i++)
        {
            var degrees = 20f + i * 90f - phase * 90f;
            var (x, y) = (MathF.Cos(degrees * MathF.PI / 180f), MathF.Sin(degrees * MathF.PI / 180f));
            hub.Rod(0f, 0f, 0f, x * 0.80f, y * 0.80f, 0.02f, 0.022f, 0.018f, DarkWood);
            hub.Box(x * 0.48f - y * 0.09f, y * 0.48f + x * 0.09f - 0.28f, 0.03f, 0.17f, 0.56f, 0.02f, White, 0.01f).Turn(0f, 0f, degrees - 90f).With(new Waffle(9f));
        }
    });

    public static void KeepersHut(Model model)
    {
        model.Plinth(1.86f, 1.86f);
        model.Box(0f, 0.05f, -0.12f, 1.30f, 0.72f, 1.05f, 0xA8C86A, 0.05f).With(new Planks(0.13f, Axis3.Y));
        model.TiledRoof(0f, 0.75f, -0.12f, 1.62f, 0.66f, 1.34f, 0x6E8F3E);
        model.At(-0.26f, 0.05f, 0.42f, static door => door.Door(0x4F7A3A));
        model.At(0.32f, 0.34f, 0.42f, static window => window.WindowWithFlowers(0.32f, 0.26f));
        model.Box(0.42f, 1.05f, -0.35f, 0.18f, 0.46f, 0.18f, Brick, 0.02f).With(new Bricks(0.08f));

        // Rubber boots, a rake and a bucket.
        foreach (var x in (float[])[0.60f, 0.74f])
        {
            model.Cone(x, 0.05f, 0.66f, 0.045f, 0.055f, 0.17f, 0x4F7A3A, 0.015f).Shiny(0.3f);
            model.Ellipsoid(x, 0.085f, 0.71f, 0.045f, 0.035f, 0.08f, 0x4F7A3A).Shiny(0.3f);
        }

        model.Rod(0.66f, 0.05f, 0.40f, 0.72f, 0.86f, 0.28f, 0.018f, 0.018f, Wood);
        model.Box(0.66f, 0.05f, 0.42f, 0.22f, 0.03f, 0.03f, Dark, 0.008f);
        model.Cone(-0.70f, 0.05f, 0.62f, 0.09f, 0.12f, 0.18f, 0xB8C4CE, 0.01f).Shiny(0.6f);
        model.Cone(-0.70f, 0.20f, 0.62f, 0.10f, 0.10f, 0.02f, Mustard, 0.006f);
        model.At(0f, 1.10f, 0.50f, static paw =>
        {
            paw.Cone(0f, -0.03f, 0f, 0.15f, 0.15f, 0.05f, Cream, 0.01f).Turn(90f, 0f, 0f);
            paw.Ellipsoid(0f, -0.03f, 0.04f, 0.06f, 0.048f, 0.02f, DarkWood);
            foreach (var (x, y) in ((float, float)[])[(-0.07f, 0.025f), (-0.025f, 0.06f), (0.025f, 0.06f), (0.07f, 0.025f)]) paw.Ball(x, y, 0.04f, 0.02f, DarkWood);
        });
    }

    /// <summary>Beds of everything that animals like, around a house of glass.</summary>
    public static void GreensGarden(Model model)
    {
        model.Box(0f, 0f, 0f, 2.86f, 0.04f, 2.86f, 0xD9B98A, 0.03f).With(new Grain(14f, 0.08f));
        model.Box(-0.55f, 0.04f, -0.55f, 1.45f, 0.16f, 1.3f, Brick, 0.02f).With(new Bricks(0.1f));
        model.Box(-0.55f, 0.19f, -0.55f, 1.40f, 0.50f, 1.25f, 0xC8F0EC, 0.02f).Shiny(0.8f).With(new Reflection(0.3f));
        model.Roof(-0.55f, 0.68f, -0.55f, 1.50f, 0.44f, 1.34f, 0xBDEBE8, 0f, 0.02f).Shiny(0.8f);
        foreach (var x in (float[])[-1.25f, -0.78f, -0.32f, 0.15f]) model.Rod(x, 0.19f, 0.09f, x, 0.70f, 0.09f, 0.022f, 0.022f, White);
        foreach (var z in (float[])[-1.18f, -0.76f, -0.34f, 0.09f])
        {
            model.Rod(0.17f, 0.19f, z, 0.17f, 0.70f, z, 0.022f, 0.022f, White);
            model.Rod(0.20f, 0.69f, z, -0.55f, 1.13f, z, 0.022f, 0.022f, White);
        }

        model.Rod(-0.55f, 1.14f, -1.2f, -0.55f, 1.14f, 0.11f, 0.026f, 0.026f, White);
        Bed(0.82f, -0.55f, 0.95f, 1.5f);
        for (var i = 0; i < 6; i++) model.Ball(0.60f + i % 2 * 0.44f, 0.18f, -1.05f + i / 2 * 0.5f, 0.16f, 0x8FD06A).With(new Lumps(26f, 0.02f));
        Bed(-0.55f, 0.82f, 1.6f, 0.95f);
        for (var i = 0; i < 8; i++)
        {
            var (x, z) = (-1.12f + i % 4 * 0.38f, 0.62f + i / 4 * 0.42f);
            model.Cone(x, 0.06f, z, 0.03f, 0.075f, 0.10f, 0xF08A30, 0.02f);
            for (var leaf = 0; leaf < 4; leaf++) model.Rod(x, 0.15f, z, x + 0.08f * MathF.Cos(leaf * 1.6f), 0.34f, z + 0.08f * MathF.Sin(leaf * 1.6f), 0.02f, 0.01f, Leaf);
        }

        Bed(0.82f, 0.82f, 0.95f, 0.95f);
        foreach (var (x, z, size) in ((float, float, float)[])[(0.65f, 0.65f, 0.20f), (1.05f, 0.72f, 0.17f), (0.85f, 1.08f, 0.22f)])
        {
            model.Ellipsoid(x, 0.06f + size * 0.7f, z, size, size * 0.78f, size, 0xF29432).With(new Segments(0xE8802A, 7));
            model.Rod(x, 0.05f + size * 1.35f, z, x + 0.03f, 0.14f + size * 1.4f, z, 0.02f, 0.015f, DarkLeaf);
        }

        void Bed(float x, float z, float width, float depth)
        {
            model.Box(x, 0.02f, z, width, 0.09f, depth, Wood, 0.02f);
            model.Box(x, 0.06f, z, width - 0.08f, 0.06f, depth - 0.08f, 0x8A5E42, 0.02f).With(new Lumps(24f, 0.01f));
        }
    }

    public static void NurseryHouse(Model model)
    {
        model.Box(0f, 0f, 0f, 2.86f, 0.04f, 2.86f, 0x9BD64C, 0.03f).With(new Grain(14f, 0.08f));
        model.Box(0f, 0.02f, 0.95f, 0.6f, 0.035f, 0.95f, Stone, 0.02f).With(new Slabs(0.2f));
        model.Box(0f, 0.04f, -0.3f, 2.0f, 0.86f, 1.45f, 0xFFD9E4, 0.07f);
        model.Box(0f, 0.04f, -0.3f, 2.03f, 0.24f, 1.48f, White, 0.04f);
        model.TiledRoof(0f, 0.88f, -0.3f, 2.36f, 0.74f, 1.8f, 0x8FC8F0, 0.42f);
        model.At(0f, 0.04f, 0.43f, static door => door.Door(Mustard), scale: 1.25f);
        foreach (var x in (float[])[-0.66f, 0.66f]) model.At(x, 0.36f, 0.43f, static window => window.WindowWithFlowers(0.38f, 0.32f));
        model.At(1.0f, 0.40f, -0.3f, static window => window.WindowWithFlowers(0.4f, 0.32f), turn: 90f);

        // A heart over the door, and an egg in a nest on the roof.
        model.At(0f, 1.10f, 0.62f, static heart =>
        {
            heart.Blend = 0.02f;
            foreach (var x in (float[])[-0.075f, 0.075f]) heart.Ellipsoid(x, 0.07f, 0f, 0.10f, 0.09f, 0.05f, Coral).Shiny(0.3f);
            heart.Box(0f, -0.08f, 0f, 0.17f, 0.17f, 0.08f, Coral, 0.03f).Turn(0f, 0f, 45f).Shiny(0.3f);
            heart.Blend = 0f;
        });
        model.At(0f, 1.60f, -0.3f, static nest =>
        {
            nest.Ring(0f, 0.03f, 0f, 0.25f, 0.09f, 0xB98550).With(new Thatch());
            nest.Ellipsoid(0f, 0.20f, 0f, 0.19f, 0.25f, 0.19f, Cream).With(new Dots(Sky, 0.12f, 0.3f)).Shiny(0.3f);
        });
        for (var i = 0; i < 9; i++)
        {
            model.Box(-1.3f + i * 0.325f, 0.04f, 1.36f, 0.10f, 0.24f, 0.04f, White, 0.02f);
            if (i is < 3 or > 5) model.Box(-1.3f + i * 0.325f, 0.14f, 1.34f, 0.34f, 0.04f, 0.03f, White, 0.01f);
        }

        model.At(-0.95f, 0.03f, 0.95f, Plants.FloweringBush, scale: 0.85f);
        model.Ball(0.85f, 0.17f, 0.95f, 0.14f, Coral).With(new Segments(White, 3));
        model.At(1.1f, 0.03f, 0.62f, Plants.RoundBush, scale: 0.8f);
    }

    public static void ParkOffice(Model model)
    {
        model.Plinth(2.9f, 2.9f);
        model.Box(0f, 0.05f, -0.2f, 2.1f, 1.5f, 1.6f, Cream, 0.05f);
        model.Box(0f, 0.05f, -0.2f, 2.14f, 0.30f, 1.64f, Brick, 0.04f).With(new Bricks(0.11f));
        model.Box(0f, 0.84f, -0.2f, 2.16f, 0.08f, 1.66f, White, 0.02f);
        model.TiledRoof(0f, 1.52f, -0.2f, 2.42f, 0.62f, 1.9f, Coral, 0.5f);
        foreach (var x in (float[])[-0.68f, 0.68f])
        {
            model.At(x, 0.40f, 0.61f, static window => window.WindowWithFlowers(0.38f, 0.32f));
            model.At(x, 1.04f, 0.61f, static window => window.Window(0.34f, 0.30f));
            model.At(1.06f, 1.04f, -0.2f + x * 0.7f, static window => window.Window(0.34f, 0.30f), turn: 90f);
            model.At(1.06f, 0.40f, -0.2f + x * 0.7f, static window => window.WindowWithFlowers(0.34f, 0.30f), turn: 90f);
        }

        model.At(0f, 0.05f, 0.61f, static door => door.Door(Teal), scale: 1.2f);
        model.At(0f, 0.82f, 0.62f, static awning => awning.Awning(0.7f, Teal, White));
        model.At(0f, 2.0f, -0.2f, static tower =>
        {
            tower.Box(0f, 0f, 0f, 0.52f, 0.5f, 0.52f, Cream, 0.03f);
            tower.Cone(0f, 0.23f, 0.25f, 0.18f, 0.18f, 0.04f, White, 0.01f).Turn(90f, 0f, 0f);
            tower.Rod(0f, 0.25f, 0.30f, 0f, 0.37f, 0.30f, 0.012f, 0.012f, Dark);
            tower.Rod(0f, 0.25f, 0.30f, 0.08f, 0.21f, 0.30f, 0.012f, 0.012f, Dark);
            tower.Cone(0f, 0.49f, 0f, 0.42f, 0.02f, 0.42f, Teal, 0.02f).With(new RoofTiles(0.1f));
            tower.At(0f, 0.88f, 0f, static flag => flag.Flag(0.4f, Mustard));
        });
        foreach (var x in (float[])[-1.15f, 1.15f]) model.At(x, 0.05f, 1.15f, static pot => pot.Pot(), scale: 1.5f);
    }

    /// <summary>A barrel on legs catches the rain from a roof of leaves.</summary>
    public static void RainCistern(Model model)
    {
        model.Plinth(1.86f, 1.86f);
        foreach (var (x, z) in ((float, float)[])[(-0.38f, -0.38f), (0.38f, -0.38f), (0.38f, 0.38f), (-0.38f, 0.38f)]) model.Rod(x * 1.15f, 0.05f, z * 1.15f, x, 0.60f, z, 0.05f, 0.05f, DarkWood);
        model.Box(0f, 0.54f, 0f, 1.06f, 0.07f, 1.06f, Wood, 0.02f);
        model.Cone(0f, 0.60f, 0f, 0.50f, 0.56f, 0.36f, 0x5FAFD8, 0.03f).With(new Planks(0.13f, Axis3.X));
        model.Cone(0f, 0.95f, 0f, 0.56f, 0.50f, 0.36f, 0x5FAFD8, 0.03f).With(new Planks(0.13f, Axis3.X));
        foreach (var y in (float[])[0.70f, 1.20f]) model.Ring(0f, y, 0f, 0.535f, 0.03f, Dark);
        model.Cone(0f, 1.30f, 0f, 0.47f, 0.47f, 0.02f, Water, 0.006f).Shiny(0.9f);
        model.Cone(0f, 1.36f, 0f, 0.10f, 0.62f, 0.30f, Leaf, 0.03f).With(new Segments(DarkLeaf, 7));
        model.Rod(0.30f, 0.72f, 0.46f, 0.34f, 0.70f, 0.62f, 0.035f, 0.035f, Mustard).Shiny();
        model.Rod(0.34f, 0.70f, 0.62f, 0.34f, 0.58f, 0.64f, 0.03f, 0.03f, Mustard).Shiny();
        model.Ellipsoid(0.34f, 0.40f, 0.65f, 0.03f, 0.05f, 0.03f, Water).Shiny();
        model.Cone(0.34f, 0.05f, 0.66f, 0.12f, 0.15f, 0.20f, 0xB8C4CE, 0.01f).Shiny(0.5f);
        model.Cone(0.34f, 0.22f, 0.66f, 0.13f, 0.13f, 0.02f, Water, 0.005f).Shiny(0.9f);
        model.At(-0.72f, 0.05f, 0.66f, static pot => pot.Pot(Sky));
    }

    public static void WickerBin(Model model)
    {
        model.Box(0f, 0f, 0f, 0.74f, 0.05f, 0.74f, Stone, 0.03f).With(new Slabs(0.2f));
        foreach (var (x, color) in ((float, int)[])[(-0.16f, Teal), (0.17f, Mustard)])
        {
            model.Cone(x, 0.05f, 0f, 0.13f, 0.155f, 0.36f, 0xD9A45E, 0.02f).With(new Waffle(14f));
            model.Cone(x, 0.40f, 0f, 0.175f, 0.12f, 0.10f, color, 0.02f).Shiny(0.3f);
            model.Ball(x, 0.51f, 0f, 0.03f, White);
            model.Ellipsoid(x, 0.23f, 0.145f, 0.065f, 0.06f, 0.015f, color);
        }
    }

    public static void SupplyBarn(Model model)
    {
        model.Plinth(2.9f, 2.9f);
        model.Box(0f, 0.05f, -0.25f, 2.0f, 0.95f, 1.75f, 0xD9503F, 0.04f).With(new Planks(0.15f, Axis3.X));
        foreach (var x in (float[])[-1.0f, 1.0f]) model.Box(x, 0.05f, 0.62f, 0.07f, 0.95f, 0.07f, White, 0.01f);
        model.Roof(0f, 0.98f, -0.25f, 2.30f, 0.86f, 2.05f, 0x8A6A5A, 0f, 0.04f).With(new RoofTiles(0.16f));
        model.Box(0f, 0.05f, 0.64f, 0.86f, 0.74f, 0.05f, White, 0.02f);
        model.Box(0f, 0.05f, 0.655f, 0.78f, 0.69f, 0.05f, 0xB83C30, 0.02f).With(new Planks(0.13f, Axis3.X));
        model.Rod(-0.36f, 0.09f, 0.69f, 0.36f, 0.70f, 0.69f, 0.025f, 0.025f, White);
        model.Rod(0.36f, 0.09f, 0.69f, -0.36f, 0.70f, 0.69f, 0.025f, 0.025f, White);
        model.At(0f, 1.26f, 0.74f, static window => window.RoundWindow(0.15f));
        model.At(1.0f, 0.05f, 1.05f, static crates =>
        {
            crates.Crate(0x9BD64C, 0.38f);
            crates.At(-0.42f, 0f, 0.1f, static crate => crate.Crate(0xE8402F, 0.38f));
            crates.At(-0.2f, 0.3f, 0f, static crate => crate.Crate(Mustard, 0.34f), turn: 14f);
        });
        model.At(-1.1f, 0.05f, 0.95f, static barrel => barrel.Barrel(), scale: 1.7f);
        model.At(-0.78f, 0.05f, 1.15f, static barrel => barrel.Barrel(Teal), scale: 1.5f);
    }

    /// <summary>A cinema: its front is a curtain, its sign a roll of film with a star.</summary>
    public static void StarlightPictures(Model model)
    {
        model.Plinth(3.9f, 3.9f);
        model.Box(0f, 0.05f, -0.4f, 3.0f, 1.35f, 2.5f, 0x4C3F7E, 0.06f).With(new Dots(0xFFE9A0, 0.42f, 0.12f));
        model.Box(0f, 0.05f, -0.4f, 3.04f, 0.28f, 2.54f, Mustard, 0.04f);
        model.Cone(0f, 1.36f, -0.4f, 1.25f, 1.15f, 0.22f, 0x5F4F9A, 0.04f);
        model.Ellipsoid(0f, 1.50f, -0.4f, 1.12f, 0.62f, 1.12f, 0x6A5AAE).With(new Segments(0x7D6CC4, 8));
        model.Box(0f, 0.05f, 0.86f, 1.9f, 1.0f, 0.12f, White, 0.04f);
        model.Box(0f, 0.05f, 0.90f, 1.74f, 0.90f, 0.12f, 0xD9364A, 0.03f).With(new Stripes(0xB8283C, 0.16f, Axis3.X));
        model.Box(0f, 0.05f, 0.93f, 0.52f, 0.70f, 0.12f, 0xFFE9B0, 0.03f).Glowing(0.2f);
        model.Box(0f, 1.05f, 1.05f, 2.2f, 0.26f, 0.5f, Mustard, 0.04f);
        model.Box(0f, 1.09f, 1.09f, 2.08f, 0.18f, 0.46f, White, 0.02f);
        for (var i = 0; i < 12; i++) model.Ball(-1.05f + i * 0.191f, 1.06f, 1.31f, 0.035f, 0xFFF0A0).Glowing(0.5f);
        model.At(0f, 1.78f, 1.0f, static sign =>
        {
            sign.Cone(0f, -0.05f, 0f, 0.44f, 0.44f, 0.10f, Dark, 0.02f).Turn(90f, 0f, 0f);
            for (var i = 0; i < 5; i++)
            {
                var angle = i * MathF.Tau / 5f + 0.3f;
                sign.Cone(0.27f * MathF.Cos(angle), 0.27f * MathF.Sin(angle) - 0.03f, 0.035f, 0.10f, 0.10f, 0.06f, Cream, 0.01f).Turn(90f, 0f, 0f);
            }

            sign.Ball(0f, 0f, 0.06f, 0.08f, Mustard).Shiny();
        });
        foreach (var x in (float[])[-1.65f, 1.65f]) model.At(x, 0.05f, 1.55f, static pot => pot.Pot(Purple), scale: 1.7f);
        model.At(-1.0f, 0.05f, 1.5f, static parasol => parasol.Parasol(Coral), scale: 1.35f);
        model.At(1.0f, 0.05f, 1.6f, static slate => slate.Slate(), turn: -10f, scale: 1.4f);
        model.Box(0f, 0.05f, 1.45f, 0.6f, 0.015f, 0.95f, 0xD9364A, 0.01f);
    }
}
