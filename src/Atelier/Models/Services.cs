/*
 * Assembles small buildings and park fixtures out of simple solids, measured with Y up and doors
 * facing +Z. The public methods lay a base first and then add to the model they are given; they
 * return nothing and share no state, so they can be called in any order. Inside At, positions
 * count from the new origin, so a group moves as one, but anything outside that must meet it has
 * to be moved by hand. The larger pieces hand a sub-model to private helpers, which draw around
 * whatever origin the caller chose. Moving parts are drawn from a moment passed to their callback.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>What keeps a park running: power, people, food, water, and somebody who knows where everything is.</summary>
internal static class Services
{
    /// <summary>A mill with a gallery around it, and its sails always in the wind.</summary>
    public static void Windmill(Model model)
    {
        model.GardenPlinth(1.86f, 1.86f);
        model.At(0f, 0.05f, -0.14f, static tower =>
        {
            tower.Cone(0f, 0f, 0f, 0.60f, 0.36f, 1.62f, 0xFFEBC8, 0.05f);
            tower.Cone(0f, 0f, 0f, 0.63f, 0.58f, 0.26f, Brick, 0.03f).With(new Bricks(0.12f));
            tower.Cone(0f, 0.72f, 0f, 0.72f, 0.72f, 0.05f, Wood, 0.015f).With(new Planks(0.1f, Axis3.X));
            tower.Around(14, 0.68f, static (post, _) => post.Rod(0f, 0.74f, 0f, 0f, 0.92f, 0f, 0.016f, 0.016f, DarkWood));
            tower.Ring(0f, 0.92f, 0f, 0.68f, 0.022f, Wood);
            tower.Around(7, 0.53f, static (beam, _) => beam.Rod(0f, 0.50f, 0f, 0f, 0.71f, 0.14f, 0.022f, 0.022f, DarkWood));
            tower.Cone(0f, 1.58f, 0f, 0.45f, 0.43f, 0.10f, White, 0.02f);
            tower.Cone(0f, 1.64f, 0f, 0.50f, 0.07f, 0.52f, Coral, 0.04f).With(new RoofTiles(0.13f));
            tower.Ball(0f, 2.18f, 0f, 0.06f, Mustard).Shiny();
            tower.At(0f, 0f, 0.56f, static door => door.Door(Teal));
            // The wall narrows upwards, so each window has its own distance from the axis: about
            // 0.49 here and 0.60 for the lower one, some 0.04 outside the wall. The turn follows
            // the position, as atan(0.48 / 0.10) is about 78 degrees.
            tower.At(0.48f, 1.02f, 0.10f, static window => window.RoundWindow(0.10f), turn: 80f);
            tower.At(0.59f, 0.28f, 0.08f, static window => window.RoundWindow(0.09f), turn: 82f);
            // The axle must meet the sails, which are placed outside this group: its height 1.50
            // plus the group's 0.05 gives the 1.55 of the hub, and its tip at 0.52 - 0.14 = 0.38
            // ends inside the hub's ball.
            tower.Rod(0f, 1.50f, 0.2f, 0f, 1.50f, 0.52f, 0.05f, 0.05f, DarkWood);
        });
        model.Moving(static (mill, moment) => mill.At(0f, 1.55f, 0.42f, hub => Sails(hub, moment)));
        model.At(0.72f, 0.05f, 0.66f, static sacks =>
        {
            foreach (var (x, z, size) in ((float, float, float)[])[(0f, 0f, 1f), (-0.2f, 0.08f, 0.85f)])
            {
                // Heights and radii all scale with size, so the smaller sack keeps its shape and
                // its tie stays at the neck. The bottom lies 0.02 * size below the group's origin,
                // which leaves no gap under the round body.
                sacks.Ellipsoid(x, 0.12f * size, z, 0.12f * size, 0.14f * size, 0.11f * size, 0xF0DDB4).With(new Grain(40f, 0.1f));
                sacks.Ball(x, 0.27f * size, z, 0.045f * size, 0xF0DDB4);
                sacks.Ring(x, 0.235f * size, z, 0.04f * size, 0.012f, Coral);
            }
        });
        model.At(-0.74f, 0.05f, 0.62f, static pot => pot.Pot(Coral));
    }

    /// <summary>Four sails are alike, so a quarter of a turn is a whole round.</summary>
    private static void Sails(Model hub, float moment)
    {
        hub.Ball(0f, 0f, 0.02f, 0.09f, Mustard).Shiny();
        for (var i = 0; i < 4; i++)
        {
            // Sail i starts at 20 + 90 * i degrees and turns back by 90 as the moment goes from 0
            // to 1. Sail 1 then stands at 20 degrees, where sail 0 began, so the round closes
            // without a jump. With another number of sails, both 90s must change together.
            hub.At(Vector3.Zero, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, (20f + i * 90f - moment * 90f) * MathF.PI / 180f), static sail =>
            {
                sail.Rod(0f, 0f, 0f, 0f, 0.98f, 0f, 0.026f, 0.018f, DarkWood);
                // The cloth lies to one side of the spar, from x 0.015 to 0.215; the laths sit at
                // z 0.022, just proud of its front face at 0.021.
                sail.Box(0.115f, 0.22f, 0.01f, 0.20f, 0.74f, 0.022f, White, 0.01f).With(new Stripes(0xF7D9C4, 0.30f, Axis3.Y));
                foreach (var y in (float[])[0.23f, 0.47f, 0.71f, 0.95f]) sail.Rod(0f, y, 0.022f, 0.22f, y, 0.022f, 0.011f, 0.011f, Wood);
                sail.Rod(0.215f, 0.22f, 0.022f, 0.215f, 0.96f, 0.022f, 0.011f, 0.011f, Wood);
            });
        }
    }

    public static void KeepersHut(Model model)
    {
        model.GardenPlinth(1.86f, 1.86f);
        model.Box(0f, 0.05f, -0.12f, 1.30f, 0.72f, 1.05f, 0xF0C078, 0.05f).With(new Planks(0.13f, Axis3.Y));
        model.TiledRoof(0f, 0.75f, -0.12f, 1.62f, 0.66f, 1.34f, 0x4E9A5A);
        model.At(-0.26f, 0.05f, 0.42f, static door => door.Door(0x4F7A3A));
        model.At(0.32f, 0.34f, 0.42f, static window => window.WindowWithFlowers(0.32f, 0.26f));
        model.At(0.42f, 1.05f, -0.35f, static chimney => chimney.Chimney(0.44f));

        // Rubber boots, a rake and a bucket.
        foreach (var x in (float[])[0.60f, 0.74f])
        {
            model.Cone(x, 0.05f, 0.66f, 0.045f, 0.055f, 0.17f, 0x4F7A3A, 0.015f).Shiny(0.3f);
            model.Ellipsoid(x, 0.085f, 0.71f, 0.045f, 0.035f, 0.08f, 0x4F7A3A).Shiny(0.3f);
        }

        model.Rod(0.70f, 0.05f, 0.54f, 0.70f, 0.68f, 0.44f, 0.018f, 0.018f, Wood);
        model.Box(0.70f, 0.05f, 0.55f, 0.22f, 0.03f, 0.03f, Dark, 0.008f);
        model.Cone(-0.70f, 0.05f, 0.62f, 0.09f, 0.12f, 0.18f, 0xB8C4CE, 0.01f).Shiny(0.6f);
        model.Cone(-0.70f, 0.20f, 0.62f, 0.10f, 0.10f, 0.02f, Mustard, 0.006f);
        // The roof reaches forward to -0.12 + 0.67 = 0.55, so the sign hangs at 0.60 to stay in
        // front of it. A deeper roof would swallow it.
        model.At(0f, 1.27f, 0.60f, static paw =>
        {
            // Starting at -0.03 with a height of 0.06 centres the disc on the group's origin, so
            // it stays there when turned to face forward. The paler disc is smaller and 0.02
            // further out, which leaves a dark rim.
            paw.Cone(0f, -0.03f, 0f, 0.29f, 0.29f, 0.06f, DarkWood, 0.012f).Turn(90f, 0f, 0f);
            paw.Cone(0f, -0.03f, 0.02f, 0.25f, 0.25f, 0.06f, Cream, 0.012f).Turn(90f, 0f, 0f);
            paw.At(0f, 0f, 0.06f, Gate.Paw, scale: 1.7f);
        });
    }

    /// <summary>Beds of everything that animals like, around a house of glass.</summary>
    public static void GreensGarden(Model model)
    {
        model.Box(0f, 0f, 0f, 2.86f, 0.04f, 2.86f, 0xD9B98A, 0.03f).With(new Grain(14f, 0.08f));
        model.Box(-0.55f, 0.04f, -0.55f, 1.45f, 0.16f, 1.3f, Brick, 0.02f).With(new Bricks(0.1f));
        model.Box(-0.55f, 0.19f, -0.55f, 1.40f, 0.50f, 1.25f, 0xC8F0EC, 0.02f).Shiny(0.8f).With(new Reflection(0.3f));
        model.Roof(-0.55f, 0.68f, -0.55f, 1.50f, 0.44f, 1.34f, 0xBDEBE8, 0f, 0.02f).Shiny(0.8f);
        // The bars stand just outside the glass, whose front is at z -0.55 + 0.625 = 0.075 and
        // whose right side is at x 0.15. The front and the right side get bars, and so does the
        // right slope of the roof; they must move with the glass.
        foreach (var x in (float[])[-1.25f, -0.78f, -0.32f, 0.15f]) model.Rod(x, 0.19f, 0.09f, x, 0.70f, 0.09f, 0.022f, 0.022f, White);
        foreach (var z in (float[])[-1.18f, -0.76f, -0.34f, 0.09f])
        {
            model.Rod(0.17f, 0.19f, z, 0.17f, 0.70f, z, 0.022f, 0.022f, White);
            model.Rod(0.20f, 0.69f, z, -0.55f, 1.13f, z, 0.022f, 0.022f, White);
        }

        model.Rod(-0.55f, 1.14f, -1.2f, -0.55f, 1.14f, 0.11f, 0.026f, 0.026f, White);
        Bed(0.82f, -0.55f, 0.95f, 1.5f);
        // Two columns and three rows: i / 2 is a whole-number division, done before the factor, so
        // i = 5 gives column 1, row 2, at x 1.04 and z -0.05.
        for (var i = 0; i < 6; i++) model.Ball(0.60f + i % 2 * 0.44f, 0.18f, -1.05f + i / 2 * 0.5f, 0.16f, 0x8FD06A).With(new Lumps(26f, 0.02f));
        Bed(-0.55f, 0.82f, 1.6f, 0.95f);
        for (var i = 0; i < 8; i++)
        {
            var (x, z) = (-1.12f + i % 4 * 0.38f, 0.62f + i / 4 * 0.42f);
            model.Cone(x, 0.06f, z, 0.03f, 0.075f, 0.10f, 0xF08A30, 0.02f);
            // Steps of 1.6 radians are close to a quarter turn, so four leaves spread evenly
            // around the carrot. They start at 0.15, just under its top at 0.16.
            for (var leaf = 0; leaf < 4; leaf++) model.Rod(x, 0.15f, z, x + 0.08f * MathF.Cos(leaf * 1.6f), 0.34f, z + 0.08f * MathF.Sin(leaf * 1.6f), 0.02f, 0.01f, Leaf);
        }

        Bed(0.82f, 0.82f, 0.95f, 0.95f);
        foreach (var (x, z, size) in ((float, float, float)[])[(0.65f, 0.65f, 0.20f), (1.05f, 0.72f, 0.17f), (0.85f, 1.08f, 0.22f)])
        {
            // The half height is a little more than the centre's lift, so the pumpkin sinks into
            // the soil. At size 0.20 the centre is at 0.20 and the top near 0.356; the stalk
            // starts at 0.32, inside the skin, and ends at 0.42.
            model.Ellipsoid(x, 0.06f + size * 0.7f, z, size, size * 0.78f, size, 0xF29432).With(new Segments(0xE8802A, 7));
            model.Rod(x, 0.05f + size * 1.35f, z, x + 0.03f, 0.14f + size * 1.4f, z, 0.02f, 0.015f, DarkLeaf);
        }

        model.At(-1.12f, 0.12f, 1.16f, Scarecrow, turn: 30f);
        model.At(1.22f, 0.04f, 0.24f, static can =>
        {
            can.Cone(0f, 0f, 0f, 0.10f, 0.10f, 0.17f, Teal, 0.02f).Shiny(0.4f);
            can.Rod(0.08f, 0.06f, 0f, 0.22f, 0.20f, 0f, 0.020f, 0.016f, Teal).Shiny(0.4f);
            // The spout rises as much as it runs, 0.14 each way, so a tilt of 45 degrees puts the
            // rose in line with it.
            can.Cone(0.235f, 0.19f, 0f, 0.022f, 0.045f, 0.03f, Mustard, 0.006f).Turn(0f, 0f, -45f);
            can.Ring(-0.03f, 0.19f, 0f, 0.08f, 0.013f, Teal).Turn(90f, 0f, 0f);
        }, turn: 30f);

        void Bed(float x, float z, float width, float depth)
        {
            // The soil is 0.04 narrower on each side and its top, at 0.12, is 0.01 above the
            // frame's, so the wood shows as a rim. The x and z are the middle of the bed; what
            // grows there is placed separately and must follow if a bed moves.
            model.Box(x, 0.02f, z, width, 0.09f, depth, Wood, 0.02f);
            model.Box(x, 0.06f, z, width - 0.08f, 0.06f, depth - 0.08f, 0x8A5E42, 0.02f).With(new Lumps(24f, 0.01f));
        }
    }

    /// <summary>The crows like him.</summary>
    private static void Scarecrow(Model model)
    {
        model.Rod(0f, 0f, 0f, 0f, 0.62f, 0f, 0.024f, 0.022f, DarkWood);
        model.Rod(-0.26f, 0.46f, 0f, 0.26f, 0.48f, 0f, 0.020f, 0.020f, DarkWood);
        model.Cone(0f, 0.20f, 0f, 0.15f, 0.075f, 0.32f, 0x4F8FD8, 0.03f);
        foreach (var side in (int[])[-1, 1])
        {
            model.Rod(side * 0.05f, 0.47f, 0f, side * 0.20f, 0.475f, 0f, 0.05f, 0.042f, 0x4F8FD8);
            // The hands sit at 0.26, the ends of the crossbar, whose slight slant from 0.46 to
            // 0.48 stays within their radius.
            model.Ball(side * 0.26f, 0.475f, 0f, 0.035f, 0xF2CB5E);
        }

        model.Ball(0f, 0.64f, 0f, 0.095f, 0xF0D9A8);
        model.Cone(0f, 0.69f, 0f, 0.17f, 0.16f, 0.02f, 0xE0B258, 0.008f);
        model.Cone(0f, 0.70f, 0f, 0.095f, 0.05f, 0.13f, 0xE8C068, 0.02f);
        model.Cone(0f, 0.705f, 0f, 0.10f, 0.092f, 0.03f, Coral, 0.006f);
        // An eye's centre is about 0.0925 from the middle of the head, whose radius is 0.095, so
        // it is half sunk and bulges out. A larger head would hide the eyes unless they move
        // forward.
        foreach (var side in (int[])[-1, 1]) model.Ball(side * 0.035f, 0.65f, 0.085f, 0.012f, Dark);
        model.Cone(0f, 0.62f, 0.11f, 0.014f, 0.003f, 0.05f, 0xF08A30, 0.003f).Turn(90f, 0f, 0f);
    }

    public static void NurseryHouse(Model model)
    {
        model.Lawn(2.86f);
        model.Box(0f, 0.02f, 0.95f, 0.6f, 0.035f, 0.95f, Stone, 0.02f).With(new Slabs(0.2f));
        model.Box(0f, 0.04f, -0.3f, 2.0f, 0.86f, 1.45f, 0xFFD9E4, 0.07f);
        // A little wider and deeper than the walls, so it shows as a band around their foot
        // instead of lying in the same plane.
        model.Box(0f, 0.04f, -0.3f, 2.03f, 0.24f, 1.48f, White, 0.04f);
        model.TiledRoof(0f, 0.88f, -0.3f, 2.36f, 0.74f, 1.8f, 0x84D6B4, 0.42f);
        model.At(0f, 0.04f, 0.43f, static door => door.Door(Mustard), scale: 1.25f);
        foreach (var x in (float[])[-0.66f, 0.66f]) model.At(x, 0.36f, 0.43f, static window => window.WindowWithFlowers(0.38f, 0.32f));
        model.At(1.0f, 0.40f, -0.3f, static window => window.WindowWithFlowers(0.4f, 0.32f), turn: 90f);

        // A heart over the door, and an egg in a nest on the roof.
        model.At(0f, 1.10f, 0.62f, static heart => heart.Heart(1f, Coral));
        // The ridge is at 0.88 + 0.74 = 1.62, so the nest's origin lies just below it and the ring
        // rests on the roof.
        model.At(0f, 1.60f, -0.3f, static nest =>
        {
            nest.Ring(0f, 0.03f, 0f, 0.25f, 0.09f, 0xB98550).With(new Thatch());
            nest.Ellipsoid(0f, 0.20f, 0f, 0.19f, 0.25f, 0.19f, Cream).With(new Dots(Sky, 0.12f, 0.3f)).Shiny(0.3f);
        });
        for (var i = 0; i < 9; i++)
        {
            model.Box(-1.3f + i * 0.325f, 0.04f, 1.36f, 0.10f, 0.24f, 0.04f, White, 0.02f);
            // Rails are left out for i = 3, 4 and 5, which keeps x -0.48 to 0.48 free of them
            // where the path, 0.6 wide, comes in. At 0.34 each is longer than the 0.325 step, so
            // neighbours overlap without a gap.
            if (i is < 3 or > 5) model.Box(-1.3f + i * 0.325f, 0.14f, 1.34f, 0.34f, 0.04f, 0.03f, White, 0.01f);
        }

        model.At(-0.95f, 0.03f, 0.95f, Plants.FloweringBush, scale: 0.85f);
        model.Ball(0.85f, 0.17f, 0.95f, 0.14f, Coral).With(new Segments(White, 3));
        model.At(1.1f, 0.03f, 0.62f, Plants.RoundBush, scale: 0.8f);
    }

    /// <summary>Where the park is thought out: a clock that everybody can see, and plans on the wall.</summary>
    public static void ParkOffice(Model model)
    {
        model.GardenPlinth(2.86f, 2.86f);
        model.At(-0.1f, 0.05f, -0.3f, static house =>
        {
            house.Box(0f, 0f, 0f, 2.0f, 1.46f, 1.6f, Cream, 0.05f);
            house.Box(0f, 0f, 0f, 2.04f, 0.30f, 1.64f, Brick, 0.04f).With(new Bricks(0.11f));
            house.Box(0f, 0.78f, 0f, 2.08f, 0.08f, 1.68f, White, 0.02f);
            foreach (var (x, z) in ((float, float)[])[(-1f, 0.8f), (1f, 0.8f), (1f, -0.8f)]) house.Box(x, 0f, z, 0.10f, 1.46f, 0.10f, White, 0.02f);
            house.TiledRoof(0f, 1.46f, 0f, 2.36f, 0.64f, 1.96f, Coral, 0.52f);
            foreach (var x in (float[])[-0.62f, 0.62f])
            {
                house.At(x, 0.36f, 0.81f, static window => window.ShutteredWindow(0.26f, 0.30f, Teal));
                house.At(x, 0.98f, 0.81f, static window => window.ShutteredWindow(0.26f, 0.30f, Teal));
            }

            // Windows are set on the front and on this right side; the other two walls stay bare,
            // so the house is meant to be seen from +X and +Z.
            foreach (var z in (float[])[-0.38f, 0.38f])
            {
                house.At(1.01f, 0.36f, z, static window => window.ShutteredWindow(0.24f, 0.30f, Teal), turn: 90f);
                house.At(1.01f, 0.98f, z, static window => window.ShutteredWindow(0.24f, 0.30f, Teal), turn: 90f);
            }

            // The door below a balcony, with the flag of the park.
            house.At(0f, 0f, 0.81f, static door => door.Door(Teal), scale: 1.2f);
            house.Box(0f, 0.78f, 0.98f, 0.70f, 0.06f, 0.36f, White, 0.02f);
            // Seven balusters spread from -0.32 to 0.322, so a change in their number needs a new
            // step of about 0.64 / (count - 1). They rise from the balcony floor at 0.84 to meet
            // the handrail.
            for (var i = 0; i < 7; i++) house.Rod(-0.32f + i * 0.107f, 0.84f, 1.14f, -0.32f + i * 0.107f, 1.02f, 1.14f, 0.013f, 0.013f, White);
            house.Rod(-0.34f, 1.03f, 1.14f, 0.34f, 1.03f, 1.14f, 0.022f, 0.022f, Wood);
            house.Box(0f, 0.86f, 0.80f, 0.28f, 0.46f, 0.05f, Glass, 0.02f).Shiny().With(new Reflection(0.16f));
            foreach (var x in (float[])[-0.29f, 0.29f]) house.Rod(x, 0f, 1.12f, x, 0.80f, 1.12f, 0.03f, 0.03f, White);
            // The roof ends at 1.46 + 0.64 = 2.10; starting the tower 0.20 lower sinks its foot
            // into the slopes, so no gap shows beneath it.
            house.At(0f, 1.90f, 0f, ClockTower);
        });
        model.At(-1.12f, 0.05f, 1.08f, static pot => pot.Pot(), scale: 1.4f);
        model.At(1.08f, 0.05f, 1.10f, static board =>
        {
            foreach (var x in (float[])[-0.20f, 0.20f]) board.Rod(x, 0f, 0f, x, 0.60f, 0f, 0.022f, 0.022f, DarkWood);
            board.Box(0f, 0.24f, 0f, 0.50f, 0.34f, 0.04f, DarkWood, 0.02f);
            // Each layer comes a little further forward: the wood ends at z 0.02, the sheet at
            // 0.0325 and the plans at 0.04. Without these steps the plans would vanish in the
            // sheet.
            board.Box(0f, 0.27f, 0.015f, 0.44f, 0.28f, 0.035f, 0xF7E6C0, 0.01f);
            foreach (var (x, y, color) in ((float, float, int)[])[(-0.12f, 0.30f, Coral), (0.02f, 0.38f, Sky), (0.12f, 0.30f, Mustard)])
                board.Box(x, y, 0.035f, 0.10f, 0.12f, 0.01f, color, 0.004f);
            // The ridge of a Roof runs along Z, as on the glasshouse, so a turn of 90 degrees lays
            // it along the board.
            board.Roof(0f, 0.60f, 0f, 0.20f, 0.10f, 0.62f, Teal, 0f, 0.01f).Turn(0f, 90f, 0f);
        }, turn: 12f);
    }

    private static void ClockTower(Model model)
    {
        model.Box(0f, 0f, 0f, 0.56f, 0.60f, 0.56f, Cream, 0.03f);
        model.Box(0f, 0.56f, 0f, 0.64f, 0.06f, 0.64f, White, 0.02f);
        foreach (var turn in (float[])[0f, 90f])
        {
            model.At(0f, 0f, 0f, static face =>
            {
                // The base at 0.305 plus half the thickness, 0.025, puts the middle of the dial at
                // 0.33, where both hands begin. Change one and the other must follow.
                face.Cone(0f, 0.305f, 0.28f, 0.22f, 0.22f, 0.05f, Mustard, 0.015f).Turn(90f, 0f, 0f);
                face.Cone(0f, 0.305f, 0.295f, 0.18f, 0.18f, 0.05f, White, 0.01f).Turn(90f, 0f, 0f);
                // The white dial ends at z 0.32, so the hands at 0.325 lie just on it. The long
                // one points straight up and the short one right and down by about 29 degrees:
                // four o'clock.
                face.Rod(0f, 0.33f, 0.325f, 0f, 0.46f, 0.325f, 0.013f, 0.010f, Dark);
                face.Rod(0f, 0.33f, 0.325f, 0.09f, 0.28f, 0.325f, 0.014f, 0.011f, Dark);
            }, turn: turn);
        }

        model.Cone(0f, 0.61f, 0f, 0.46f, 0.02f, 0.50f, Teal, 0.02f).With(new RoofTiles(0.1f));
        // The roof's tip is at 0.61 + 0.50 = 1.11, so the pole starts inside it and seems to grow
        // out of it.
        model.At(0f, 1.08f, 0f, static flag => flag.Flag(0.42f, Mustard));
    }

    /// <summary>A barrel on legs catches the rain from a roof of leaves.</summary>
    public static void RainCistern(Model model)
    {
        model.GardenPlinth(1.86f, 1.86f);
        // The feet stand 1.15 times as far out as the tops, 0.437 against 0.38, so the legs splay
        // evenly on both axes.
        foreach (var (x, z) in ((float, float)[])[(-0.38f, -0.38f), (0.38f, -0.38f), (0.38f, 0.38f), (-0.38f, 0.38f)])
            model.Rod(x * 1.15f, 0.05f, z * 1.15f, x, 0.60f, z, 0.05f, 0.05f, DarkWood);
        model.Box(0f, 0.54f, 0f, 1.06f, 0.07f, 1.06f, Wood, 0.02f);
        // Two cones with their wide ends together make the belly of the barrel. They overlap by
        // 0.01 near 0.95, so no seam opens. Both hoops can share one radius because the barrel is
        // about 0.517 wide from its axis at 0.70 and at 1.20.
        model.Cone(0f, 0.60f, 0f, 0.50f, 0.56f, 0.36f, 0x5FAFD8, 0.03f).With(new Planks(0.13f, Axis3.X));
        model.Cone(0f, 0.95f, 0f, 0.56f, 0.50f, 0.36f, 0x5FAFD8, 0.03f).With(new Planks(0.13f, Axis3.X));
        foreach (var y in (float[])[0.70f, 1.20f]) model.Ring(0f, y, 0f, 0.535f, 0.03f, Dark);
        model.Cone(0f, 1.30f, 0f, 0.47f, 0.47f, 0.02f, Water, 0.006f).Shiny(0.9f);
        // The narrow end is below, 0.10 against 0.62 on top, so the leaves form a funnel over the
        // middle of the barrel.
        model.Cone(0f, 1.36f, 0f, 0.10f, 0.62f, 0.30f, Leaf, 0.03f).With(new Segments(DarkLeaf, 7));
        model.Rod(0.30f, 0.72f, 0.46f, 0.34f, 0.70f, 0.62f, 0.035f, 0.035f, Mustard).Shiny();
        model.Rod(0.34f, 0.70f, 0.62f, 0.34f, 0.58f, 0.64f, 0.03f, 0.03f, Mustard).Shiny();
        // Squaring the moment makes the drop speed up as it falls: from 0.53 under the tap it is
        // at 0.46 halfway through the time and at 0.25, the height of the bucket's brim, at the
        // end. Tap, drop and bucket are placed separately and must be moved together.
        model.Moving(static (drop, moment) => drop.Ellipsoid(0.34f, 0.53f - 0.28f * moment * moment, 0.65f, 0.03f, 0.05f, 0.03f, Water).Shiny());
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
            // At this height the basket's radius is about 0.1425, so a badge at z 0.145 is half
            // sunk and looks fastened on. It takes the lid's colour, which ties the two together.
            model.Ellipsoid(x, 0.23f, 0.145f, 0.065f, 0.06f, 0.015f, color);
        }
    }
}
