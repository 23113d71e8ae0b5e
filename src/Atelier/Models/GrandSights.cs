/*
 * Builds five separate showpieces: a bandstand, a clock tower, a fountain, a glasshouse and a
 * mountain with a waterfall. Each public method adds its shapes to the Model it is given and does
 * not rely on the others; they share a few colours, and nothing is kept between calls. Heights are
 * plain numbers that fit what was placed before, so whoever moves a floor or a rock must also move
 * what stands on it. The tower's bell and the two falls go through Moving, whose callbacks compute
 * the whole pose from the moment they are handed.
 */
using Atelier.Creatures;
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>What a player shows to visitors first, and has saved for longest: houses, water and rock.</summary>
internal static class GrandSights
{
    private const int Gold = 0xF2B632;
    private const int Rock = 0xB9AEA6;
    private const int DarkRock = 0xA49A96;
    private const int Pane = 0xB4E6F0;

    /// <summary>The band has only gone for cake.</summary>
    public static void Bandstand(Model model)
    {
        model.Lawn(2.86f);
        model.Cone(0f, 0.02f, 0f, 1.26f, 1.24f, 0.05f, 0xF3DDB2, 0.02f).With(new Slabs(0.2f));
        model.Cone(0f, 0.05f, 0f, 0.98f, 0.95f, 0.24f, White, 0.03f).With(new Segments(Teal, 8));
        model.Cone(0f, 0.28f, 0f, 1.00f, 1.00f, 0.05f, Wood, 0.02f).With(new Rings(0.11f));
        // The steps all start at 0.04, so their tops lie at 0.11, 0.185 and 0.26, and a last rise
        // of 0.07 leads to the floor at 0.33. The lambda reads step itself and counts on At
        // running it at once.
        for (var step = 0; step < 3; step++)
            model.At(
                0f, 0f, 0f,
                stairs => stairs.Box(0f, 0.04f, 1.20f - step * 0.10f, 0.54f, 0.07f + step * 0.075f, 0.14f, Stone, 0.02f),
                turn: 45f);
        // Half a spacing off the rails below, so that a post stands wherever two rails would meet.
        model.Around(8, 0.90f, static (post, i) =>
        {
            post.Cone(0f, 0.32f, 0f, 0.050f, 0.038f, 0.86f, White, 0.01f);
            post.Ball(0f, 0.38f, 0f, 0.060f, Gold).Shiny();
            post.Ball(0f, 1.10f, 0f, 0.055f, Gold).Shiny();
        }, from: 22.5f);
        // A rail is the straight line between two posts: its middle lies 0.90 * cos 22.5 degrees,
        // about 0.83, from the centre. Its ends at 0.32 stop just short of the posts' axes at 0.34
        // and so vanish inside the posts.
        model.Around(8, 0.83f, static (rail, i) =>
        {
            // Open where the steps are.
            if (i == 1) return;
            rail.Rod(-0.32f, 0.56f, 0f, 0.32f, 0.56f, 0f, 0.022f, 0.022f, White);
            for (var bar = -2; bar <= 2; bar++) rail.Rod(bar * 0.12f, 0.33f, 0f, bar * 0.12f, 0.56f, 0f, 0.012f, 0.012f, Coral);
        });
        model.Cone(0f, 1.16f, 0f, 1.10f, 1.06f, 0.07f, White, 0.02f);
        model.Cone(0f, 1.22f, 0f, 1.10f, 0.34f, 0.42f, Coral, 0.03f).With(new Segments(Cream, 8));
        model.Around(16, 1.07f, static (lamp, i) => lamp.Ball(0f, 1.15f, 0.02f, 0.045f, i % 2 == 0 ? 0xFFE28A : 0xFFF3C4).Glowing(0.6f));
        model.Cone(0f, 1.62f, 0f, 0.30f, 0.28f, 0.16f, White, 0.02f).With(new Segments(Teal, 8));
        model.Cone(0f, 1.77f, 0f, 0.36f, 0.02f, 0.26f, Coral, 0.02f).With(new Segments(Cream, 8));
        model.At(0f, 1.98f, 0f, static flag => flag.Flag(0.36f, Mustard));

        model.At(0.28f, 0.33f, 0.36f, static drum =>
        {
            drum.Cone(0f, 0f, 0f, 0.17f, 0.17f, 0.20f, 0xE8402F, 0.02f);
            drum.Ring(0f, 0.20f, 0f, 0.165f, 0.018f, Gold).Shiny();
            drum.Cone(0f, 0.19f, 0f, 0.16f, 0.16f, 0.02f, Cream, 0.008f);
        });
        model.At(-0.26f, 0.33f, 0.42f, static tuba =>
        {
            tuba.Rod(0f, 0.05f, 0f, 0f, 0.22f, 0f, 0.05f, 0.06f, Gold).Shiny(0.8f);
            tuba.Cone(0f, 0.22f, 0f, 0.06f, 0.17f, 0.16f, Gold, 0.02f).Shiny(0.8f);
            tuba.Ring(0.09f, 0.13f, 0f, 0.08f, 0.026f, Gold).Turn(90f, 0f, 0f).Shiny(0.8f);
        });
        // A chair's back is on its plus z side, so unturned it faces the stand from z = 1.16.
        // Those at x = 1.16 need 90 degrees for the same, and x > 1 tells the two rows apart.
        foreach (var (x, z, color) in ((float, float, int)[])[(1.16f, 0.42f, Teal), (1.16f, -0.30f, Coral), (0.42f, 1.16f, Mustard), (-0.30f, 1.16f, Teal)])
        {
            model.At(x, 0.05f, z, chair =>
            {
                chair.Box(0f, 0.12f, 0f, 0.22f, 0.035f, 0.22f, color, 0.012f);
                chair.Box(0f, 0.14f, 0.10f, 0.22f, 0.20f, 0.03f, color, 0.012f);
                foreach (var (footX, footZ) in ((float, float)[])[(-0.08f, -0.08f), (0.08f, -0.08f), (-0.08f, 0.08f), (0.08f, 0.08f)])
                    chair.Rod(footX, 0f, footZ, footX, 0.13f, footZ, 0.012f, 0.012f, White);
            }, turn: x > 1f ? 90f : 0f);
        }

        // The fourth corner stays free because the steps come down there.
        foreach (var (x, z) in ((float, float)[])[(-1.2f, -1.2f), (1.2f, -1.2f), (-1.2f, 1.2f)]) model.At(x, 0.03f, z, Plants.FloweringBush, scale: 0.95f);
    }

    /// <summary>It is always right, give or take a nap.</summary>
    public static void ClockTower(Model model)
    {
        model.GardenPlinth(1.86f, 1.86f);
        model.Box(0f, 0.04f, 0f, 1.20f, 0.22f, 1.20f, Stone, 0.04f).With(new Bricks(0.2f));
        model.Box(0f, 0.24f, 0f, 1.02f, 0.78f, 1.02f, 0xF4DDBA, 0.04f).With(new Bricks(0.15f));
        model.Box(0f, 1.00f, 0f, 1.12f, 0.08f, 1.12f, White, 0.025f);
        model.Box(0f, 1.07f, 0f, 0.90f, 0.92f, 0.90f, 0xF4DDBA, 0.04f).With(new Bricks(0.15f));
        // The pairs are signs, not positions: each part multiplies them by its own distance from
        // the middle. The belfry posts run from the top of the ledge, 2.08, into the slab that
        // starts at 2.70.
        foreach (var (x, z) in ((float, float)[])[(-1f, -1f), (1f, -1f), (-1f, 1f), (1f, 1f)])
        {
            model.Box(x * 0.47f, 0.24f, z * 0.47f, 0.17f, 0.78f, 0.17f, 0xE89A72, 0.03f).With(new Bricks(0.13f));
            model.Box(x * 0.41f, 1.07f, z * 0.41f, 0.15f, 0.92f, 0.15f, 0xE89A72, 0.03f).With(new Bricks(0.13f));
            model.Rod(x * 0.36f, 2.08f, z * 0.36f, x * 0.36f, 2.72f, z * 0.36f, 0.050f, 0.050f, White);
            model.Ball(x * 0.46f, 2.14f, z * 0.46f, 0.055f, Gold).Shiny();
        }

        // Two neighbouring sides get a clock face, one above the door and one above the window.
        // The offsets 0.455 and 0.515 lie 0.005 outside the walls, whose half widths are 0.45 and
        // 0.51.
        foreach (var turn in (float[])[0f, 90f])
        {
            model.At(0f, 0f, 0f, wall =>
            {
                wall.At(0f, 1.53f, 0.455f, Face);
                if (turn == 0f) wall.At(0f, 0.26f, 0.515f, static door => door.Door(Teal), scale: 1.05f);
                else wall.At(0f, 0.52f, 0.515f, static window => window.WindowWithFlowers(0.26f, 0.30f));
            }, turn);
        }

        model.Box(0f, 1.98f, 0f, 1.06f, 0.10f, 1.06f, White, 0.025f);
        // Swings about a horizontal diagonal by up to 0.42 radians, about 24 degrees. Moment 0.25
        // is the full swing one way and 0.75 the other; at 0 and 1 the bell hangs straight, so a
        // loop of one unit shows no jump.
        static Quaternion Swung(float moment) =>
            Quaternion.CreateFromAxisAngle(Vector3.Normalize(new(1f, 0f, 1f)), 0.42f * MathF.Sin(moment * MathF.Tau));
        // The origin is the pivot at 2.66, and the parts hang below it at negative heights so that
        // they swing from the top. At rest the clapper ends at 2.145, clear of the floor at 2.08.
        model.Moving(static (bell, moment) => bell.At(new Vector3(0f, 2.66f, 0f), Swung(moment), static swing =>
        {
            swing.Cone(0f, -0.44f, 0f, 0.215f, 0.10f, 0.32f, Gold, 0.04f).Shiny(0.8f);
            swing.Ring(0f, -0.43f, 0f, 0.21f, 0.030f, Gold).Shiny(0.8f);
            swing.Ball(0f, -0.46f, 0f, 0.055f, Dark);
        }));
        model.Box(0f, 2.70f, 0f, 0.94f, 0.07f, 0.94f, White, 0.02f);
        model.TiledRoof(0f, 2.76f, 0f, 1.06f, 0.78f, 1.06f, Teal, hip: 0.53f);
        model.Cone(0f, 3.47f, 0f, 0.035f, 0.012f, 0.22f, Gold, 0.005f).Shiny();
        model.Ball(0f, 3.52f, 0f, 0.055f, Gold).Shiny();

        // Ivy has got as far as the first ledge.
        for (var i = 0; i < 34; i++)
        {
            var way = i / 34f;
            // The square crowds the leaves near the ground and spaces them out higher up, with y
            // going from 0.26 to 1.06. The sine makes the outline ragged without chance, so each
            // build gives the same ivy.
            var (x, y) = (0.50f - 0.34f * way * (0.6f + 0.4f * MathF.Sin(i * 2.1f)), 0.26f + 0.85f * way * way);
            model.Ellipsoid(x, y, 0.53f, 0.062f, 0.055f, 0.035f, i % 3 == 0 ? Leaf : DarkLeaf).With(new Lumps(50f, 0.010f));
            // The first 24 leaves are repeated around the corner, a little lower and with the thin
            // radius along x, so that they lie flat on that wall.
            if (i < 24) model.Ellipsoid(0.53f, y * 0.9f, 0.50f - 0.30f * way, 0.035f, 0.055f, 0.062f, i % 3 == 1 ? Leaf : DarkLeaf).With(new Lumps(50f, 0.010f));
        }

        model.At(-0.72f, 0.05f, 0.72f, static pot => pot.Pot(Coral), scale: 1.25f);
        model.At(0.74f, 0.05f, -0.66f, static pot => pot.Pot(Pink), scale: 1.25f);
        model.At(0.76f, 0.05f, 0.74f, static bush => bush.At(0f, 0f, 0f, Plants.RoundBush), scale: 0.62f);

        static void Face(Model face)
        {
            face.Cone(0f, -0.02f, 0f, 0.35f, 0.35f, 0.05f, Gold, 0.015f).Turn(90f, 0f, 0f).Shiny();
            face.Cone(0f, -0.02f, 0.015f, 0.30f, 0.30f, 0.05f, 0xFFF6DC, 0.01f).Turn(90f, 0f, 0f).Glowing(0.25f);
            // SinCos gives the sine first, so hour 0 is at the top and hour 3 at plus x.
            for (var hour = 0; hour < 12; hour++)
            {
                var (x, y) = MathF.SinCos(hour * MathF.Tau / 12f);
                face.Ball(x * 0.245f, y * 0.245f, 0.045f, hour % 3 == 0 ? 0.026f : 0.015f, hour % 3 == 0 ? Coral : Dark);
            }

            // The hands are fixed and show about ten to one. Their z values, 0.055 and 0.060, keep
            // them in front of the marks at 0.045 and apart from each other.
            face.Rod(0f, 0f, 0.055f, 0.07f, 0.12f, 0.055f, 0.020f, 0.014f, Dark);
            face.Rod(0f, 0f, 0.060f, -0.16f, 0.11f, 0.060f, 0.016f, 0.010f, Dark);
            face.Ball(0f, 0f, 0.06f, 0.028f, Gold);
        }
    }

    /// <summary>Four dolphins leap around a shell and never come down.</summary>
    public static void DolphinFountain(Model model)
    {
        model.Cone(0f, 0f, 0f, 1.42f, 1.40f, 0.06f, 0xF3DDB2, 0.02f).With(new Slabs(0.2f));
        model.Around(36, 1.30f, static (flower, i) =>
        {
            flower.Ball(0f, 0.08f, 0f, 0.085f, 0x5CB548).With(new Lumps(50f, 0.012f));
            flower.Ball(0.01f, 0.155f, 0.01f, 0.040f, (i % 3) switch { 0 => Coral, 1 => White, _ => Mustard });
        });
        model.Cone(0f, 0.05f, 0f, 1.12f, 1.16f, 0.24f, Cream, 0.05f);
        model.Around(24, 1.145f, static (tile, i) => tile.Ball(0f, 0.17f, 0f, 0.045f, i % 2 == 0 ? Teal : Gold).Shiny());
        model.Cone(0f, 0.27f, 0f, 1.05f, 1.05f, 0.035f, Water, 0.01f).Shiny(0.9f).With(new Ripples(4f));
        model.Cone(0f, 0.22f, 0f, 0.40f, 0.18f, 0.82f, Cream, 0.05f);
        model.Ring(0f, 0.62f, 0f, 0.29f, 0.035f, Gold).Shiny();
        model.Cone(0f, 1.02f, 0f, 0.18f, 0.50f, 0.14f, Cream, 0.03f);
        model.Cone(0f, 1.14f, 0f, 0.44f, 0.44f, 0.03f, Water, 0.01f).Shiny(0.9f).With(new Ripples(9f));
        model.Cone(0f, 1.14f, 0f, 0.10f, 0.07f, 0.28f, Cream, 0.02f);
        model.Around(9, 0.10f, static (rib, i) => rib.Ellipsoid(0f, 1.46f, 0f, 0.065f, 0.040f, 0.16f, i % 2 == 0 ? 0xFFE3D0 : 0xF7B9A8).Turn(-38f, 0f, 0f));
        model.Ball(0f, 1.58f, 0f, 0.125f, 0xF6F2FF).Shiny(0.9f);
        // Four dolphins, starting at 45 degrees. The pitch of -0.70 radians, about 40 degrees,
        // lifts the nose, which points outwards along z, and drops the tail.
        model.Around(4, 0.74f, static (place, _) => place.At(new Vector3(0f, 0.60f, 0f), Quaternion.CreateFromYawPitchRoll(0f, -0.70f, 0f), static leap =>
        {
            // Blend is set on leap rather than passed with a shape, so the order counts: 0.05 for
            // the body, 0.02 for the fins, and 0 before the eyes, which are to stay separate dots.
            leap.Blend = 0.05f;
            Gilded(leap.Ellipsoid(0f, 0.10f, 0f, 0.135f, 0.14f, 0.30f, Gold));
            Gilded(leap.Ellipsoid(0f, 0.12f, 0.22f, 0.105f, 0.105f, 0.14f, Gold));
            Gilded(leap.Rod(0f, 0.10f, 0.32f, 0f, 0.08f, 0.43f, 0.045f, 0.032f, Gold));
            Gilded(leap.Rod(0f, 0.08f, -0.22f, 0f, -0.06f, -0.44f, 0.075f, 0.035f, Gold));
            leap.Blend = 0.02f;
            Gilded(leap.Ellipsoid(0f, 0.27f, -0.05f, 0.025f, 0.085f, 0.06f, Gold)).Turn(-28f, 0f, 0f);
            // The sign mirrors the turns as well as the positions; otherwise both fins would sweep
            // the same way.
            foreach (var side in (int[])[-1, 1])
            {
                Gilded(leap.Ellipsoid(side * 0.16f, 0.05f, 0.08f, 0.10f, 0.020f, 0.05f, Gold)).Turn(0f, side * 30f, side * -25f);
                Gilded(leap.Ellipsoid(side * 0.08f, -0.08f, -0.50f, 0.10f, 0.020f, 0.055f, Gold)).Turn(0f, side * 25f, 0f);
            }

            leap.Blend = 0f;
            foreach (var side in (int[])[-1, 1]) leap.Ball(side * 0.088f, 0.14f, 0.27f, 0.018f, Dark).Shiny();
        }, scale: 1.25f), from: 45f);
        // Same count, radius and starting angle as the dolphins, so that each ring of foam lies
        // under one of them; the two calls have to change together.
        model.Around(
            4, 0.74f,
            static (wave, _) =>
                wave.Around(7, 0.14f, static (foam, i) =>
                    foam.Ball(0f, 0.31f, 0f, 0.050f + 0.012f * (i % 2), White).Smooth(0.03f).Glowing(0.35f)),
            from: 45f);
        model.At(0f, 1.16f, 0f, static water => water.Jets(8, 0.44f, 0.66f, 0.84f));

        static Shape Gilded(Shape shape) => shape.Shiny(0.7f);
    }

    /// <summary>Glass, iron, and a summer that never ends inside.</summary>
    public static void GlassHouse(Model model)
    {
        model.Lawn(3.86f);
        model.Box(0f, 0.02f, 0f, 3.30f, 0.05f, 2.30f, 0xF1E7D8, 0.02f).With(new Slabs(0.22f));
        model.Box(0f, 0.05f, 0f, 3.10f, 0.24f, 1.90f, 0xE9B48E, 0.03f).With(new Bricks(0.13f));
        model.Box(0f, 0.28f, 0f, 3.14f, 0.05f, 1.94f, White, 0.015f);
        model.Box(0f, 0.26f, 0f, 2.96f, 0.08f, 1.76f, 0x5FA83E, 0.02f).With(new Foliage());

        // Each wing is a glass box from 0.61 to 1.55 on x. Its roof is turned by 90 degrees, so
        // the 1.84 runs along z and the ridge, at 0.98 + 0.46 = 1.44, along x; the bars further
        // down repeat these numbers.
        foreach (var side in (int[])[-1, 1])
        {
            Panes(model.Box(side * 1.08f, 0.32f, 0f, 0.94f, 0.68f, 1.80f, Pane, 0.02f));
            Panes(model.Roof(side * 1.08f, 0.98f, 0f, 1.84f, 0.46f, 0.96f, Pane, 0f)).Turn(0f, 90f, 0f);
        }

        Panes(model.Box(0f, 0.32f, 0f, 1.26f, 1.07f, 1.96f, Pane, 0.02f));
        // Centred near the top of the hall's walls, so only the upper half shows as a dome. The
        // iron uses 0.665 and 0.985 where the glass has 0.655 and 0.975, to lie just outside it.
        Panes(model.Ellipsoid(0f, 1.38f, 0f, 0.655f, 0.655f, 0.975f, Pane));

        // What presses against the panes from inside.
        foreach (var (x, y, z, size, seed) in ((float, float, float, float, int)[])[
            (-1.36f, 0.62f, 0.90f, 0.8f, 0), (-0.92f, 0.72f, 0.90f, 1f, 1), (0.90f, 0.74f, 0.90f, 1f, 2),
            (1.36f, 0.60f, 0.90f, 0.8f, 3), (-0.44f, 1.02f, 0.98f, 1.1f, 4), (0.44f, 1.08f, 0.98f, 1.2f, 5)])
            model.At(x, y, z, leaves => Fronds(leaves, seed), scale: size);
        foreach (var (y, z, size, seed) in ((float, float, float, int)[])[(0.66f, 0.58f, 0.9f, 6), (0.84f, 0.05f, 1.25f, 7), (0.62f, -0.55f, 0.9f, 8)])
            model.At(1.55f, y, z, leaves => Fronds(leaves, seed), turn: 90f, scale: size);
        for (var i = 0; i < 30; i++)
        {
            // The first 15 bushes line the front, the other 15 the end at plus x. Near the centre
            // of the front, for x between about -0.6 and 0.6, the hall juts out, so the bushes
            // there move from z 0.90 to 0.98.
            var (along, size, color) = ((i % 15 + 0.5f) / 15f, 0.10f + 0.03f * (i % 3), i % 2 == 0 ? 0x7CC98A : 0x9AD8A2);
            if (i < 15) model.Ball(-1.5f + 3f * along, 0.34f, Math.Abs(along - 0.5f) < 0.2f ? 0.98f : 0.90f, size, color).Paint();
            else model.Ball(1.55f, 0.34f, -0.85f + 1.7f * along, size, color).Paint();
        }

        for (var i = 0; i <= 4; i++)
        {
            foreach (var side in (int[])[-1, 1])
            {
                var x = side * (0.63f + i * 0.228f);
                Bar(model, x, 0.32f, 0.90f, x, 0.98f, 0.90f);
                Bar(model, x, 0.98f, 0.92f, x, 1.44f, 0f);
                // The outer end gets uprights cut to the slope of the gable: at z 0.45 the top is
                // 0.98 + 0.46 * (1 - 0.45 / 0.92), about 1.215. There is no z 0.9 because the
                // front upright already stands there.
                if (i == 4) foreach (var z in (float[])[-0.9f, -0.45f, 0f, 0.45f]) Bar(model, x, 0.32f, z, x, z == 0f ? 1.44f : 0.98f + 0.46f * (1f - Math.Abs(z) / 0.92f), z);
            }
        }

        foreach (var side in (int[])[-1, 1])
        {
            Bar(model, side * 0.63f, 0.98f, 0.91f, side * 1.55f, 0.98f, 0.91f, 0.026f);
            Bar(model, side * 0.63f, 1.45f, 0f, side * 1.55f, 1.45f, 0f, 0.030f);
            Bar(model, side * 1.55f, 0.98f, -0.91f, side * 1.55f, 0.98f, 0.91f, 0.026f);
            Bar(model, side * 1.55f, 0.98f, 0.91f, side * 1.55f, 1.45f, 0f, 0.026f);
            foreach (var z in (float[])[-0.98f, 0.98f]) Bar(model, side * 0.63f, 0.32f, z, side * 0.63f, 1.38f, z, 0.030f);
            Bar(model, side * 0.64f, 1.38f, -0.98f, side * 0.64f, 1.38f, 0.98f, 0.030f);
        }

        Bar(model, -0.63f, 1.38f, 0.98f, 0.63f, 1.38f, 0.98f, 0.030f);
        // Arches nearer the ends must be smaller: at share 0.66 the ellipsoid's cross section has
        // shrunk to sqrt(1 - 0.66 * 0.66), about 0.75 of its full radius.
        foreach (var share in (float[])[-0.66f, -0.33f, 0f, 0.33f, 0.66f]) Arch(model, share * 0.98f, MathF.Sqrt(1f - share * share));
        for (var rib = 0; rib <= 8; rib++)
        {
            // Over the dome, from the front to the back.
            var (up, across) = MathF.SinCos(rib * MathF.PI / 8f);
            for (var part = 0; part < 8; part++)
            {
                var ((fromY, fromZ), (toY, toZ)) = (MathF.SinCos(part * MathF.PI / 8f), MathF.SinCos((part + 1) * MathF.PI / 8f));
                if (rib % 2 == 0)
                    Bar(
                        model, across * 0.665f * fromY, 1.38f + up * 0.665f * fromY, fromZ * 0.985f,
                        across * 0.665f * toY, 1.38f + up * 0.665f * toY, toZ * 0.985f, 0.014f);
            }
        }

        model.Box(0f, 2.02f, 0f, 0.26f, 0.12f, 0.40f, White, 0.02f);
        model.TiledRoof(0f, 2.13f, 0f, 0.36f, 0.14f, 0.50f, Teal);
        model.Cone(0f, 2.24f, 0f, 0.03f, 0.01f, 0.20f, Gold, 0.004f).Shiny();
        model.Ball(0f, 2.30f, 0f, 0.045f, Gold).Shiny();

        model.At(0f, 0.05f, 0.99f, static door =>
        {
            door.Box(0f, 0f, 0f, 0.56f, 0.82f, 0.06f, White, 0.03f);
            foreach (var side in (int[])[-1, 1])
            {
                door.Box(side * 0.125f, 0.03f, 0.02f, 0.225f, 0.75f, 0.05f, Teal, 0.015f);
                door.Box(side * 0.125f, 0.26f, 0.035f, 0.15f, 0.46f, 0.045f, 0xBFEFF5, 0.015f).Shiny();
                door.Ball(side * 0.035f, 0.24f, 0.06f, 0.018f, Gold).Shiny();
                door.At(side * 0.42f, 0.02f, 0.14f, static pot => pot.Pot(Coral), scale: 1.2f);
            }

            door.Box(0f, -0.01f, 0.16f, 0.66f, 0.05f, 0.30f, Stone, 0.015f);
        });
        foreach (var x in (float[])[-1.45f, -0.95f, 0.95f, 1.45f]) model.At(x, 0.03f, 1.42f, static bed => bed.Blossoms(Pink, 0x4FA848), scale: 1.5f);
        foreach (var (x, z) in ((float, float)[])[(1.66f, 1.62f), (-1.66f, 1.62f), (1.70f, -1.60f)]) model.At(x, 0.03f, z, Plants.RoundBush, scale: 0.85f);
        model.At(0f, 0.03f, 1.58f, static path => path.Box(0f, 0f, 0f, 0.66f, 0.03f, 0.66f, 0xF1E7D8, 0.01f).With(new Slabs(0.2f)));

        static Shape Panes(Shape shape) => shape.Shiny(0.7f).With(new Reflection(0.62f));

        // Misty with warmth: only the shapes of leaves can be made out, and here and there a flower.
        static void Fronds(Model model, int seed)
        {
            model.Rod(0f, -0.42f, 0f, 0f, 0f, 0f, 0.022f, 0.018f, 0x8FBF94).Paint();
            for (var leaf = 0; leaf < 7; leaf++)
            {
                // Angle 0 points straight up, and the seven leaves fan out to about 89 degrees on
                // either side. The seed leans the fan by 0, 0.1 or 0.2 radians so that plants
                // differ. Depth stays 0, which keeps the leaves flat against the pane.
                var angle = (leaf - 3) * 0.52f + 0.1f * (seed % 3);
                var (x, y) = MathF.SinCos(angle);
                model.Rod(0f, 0f, 0f, x * 0.13f, y * 0.13f, 0f, 0.034f, 0.034f, leaf % 2 == 0 ? 0x63BF7C : 0x84CF8E).Paint();
                model.Rod(x * 0.13f, y * 0.13f, 0f, x * 0.24f, y * 0.20f - 0.05f, 0f, 0.034f, 0.014f, leaf % 2 == 0 ? 0x63BF7C : 0x84CF8E).Paint();
            }

            // Even seeds bloom: 0, 4 and 8 in coral, 2 and 6 in pink.
            if (seed % 2 == 0) foreach (var side in (int[])[-1, 1]) model.Ball(side * 0.12f, -0.20f, 0f, 0.045f, seed % 4 == 0 ? Coral : Pink).Paint();
        }

        static void Arch(Model model, float z, float size)
        {
            for (var part = 0; part < 10; part++)
            {
                // Half a circle in ten straight bars, from plus x over the top to minus x.
                var ((fromY, fromX), (toY, toX)) = (MathF.SinCos(part * MathF.PI / 10f), MathF.SinCos((part + 1) * MathF.PI / 10f));
                Bar(model, fromX * 0.665f * size, 1.38f + fromY * 0.665f * size, z, toX * 0.665f * size, 1.38f + toY * 0.665f * size, z, 0.016f);
            }
        }

        static void Bar(Model model, float x, float y, float z, float toX, float toY, float toZ, float width = 0.018f) => model.Rod(x, y, z, toX, toY, toZ, width, width, White);
    }

    /// <summary>A mountain of one's own. The ibex came with it.</summary>
    public static void WaterfallRock(Model model)
    {
        model.Lawn(3.86f);
        foreach (var (x, z, width, height, turn) in ((float, float, float, float, float)[])[
            (-0.85f, -0.95f, 1.30f, 2.10f, 12f), (-1.25f, 0.10f, 0.90f, 1.30f, 34f), (0.15f, -1.20f, 1.15f, 1.55f, -18f), (1.05f, -1.22f, 0.85f, 0.95f, 22f),
            (-1.30f, 0.92f, 0.66f, 0.62f, 8f), (1.52f, -0.92f, 0.55f, 0.50f, 40f), (-0.42f, -0.30f, 0.95f, 1.12f, 45f), (-0.02f, 0.12f, 0.72f, 0.52f, 45f)])
        {
            var color = width > 0.8f ? Rock : DarkRock;
            // The rocks start 0.1 below the ground so that the tilt of 3 degrees, about 0.03 at
            // the edge of the widest, lifts nothing into view. Their tops are therefore near
            // height - 0.10, where the turf goes.
            model.Box(x, -0.1f, z, width, height, width * 0.92f, color, 0.14f).Turn(3f, turn, -3f).Smooth(0.05f).With(new Grain(8f, 0.24f)).With(new Lumps(7f, 0.045f));
            model.Ellipsoid(x, height - 0.10f, z, width * 0.42f, 0.09f, width * 0.40f, 0x86C44A).With(new Foliage()).With(new Lumps(26f, 0.014f));
        }

        model.Ellipsoid(0.66f, 0.015f, 0.74f, 1.06f, 0.08f, 0.98f, 0xE8D2A0);
        model.Ellipsoid(0.66f, 0.045f, 0.74f, 0.94f, 0.075f, 0.86f, Water).Shiny(0.9f).With(new Ripples(4f));
        // Around sets the ring about its own origin and Move brings it to the pool, so 0.66 and
        // 0.74 must follow the pool's centre.
        model.Around(19, 1.0f, static (stone, i) =>
            stone.Ellipsoid(0f, 0.06f, -0.03f, 0.13f + 0.03f * (i % 3), 0.10f, 0.12f, i % 2 == 0 ? Rock : DarkRock)
                .Move(0.66f, 0f, 0.74f).With(new Grain()));

        // From the summit in two leaps, towards the viewer.
        model.At(-0.42f, 0f, -0.30f, static fall =>
        {
            // After the turn, z runs along the diagonal. The first fall starts at z 0.10 - 0.62 =
            // -0.52 on the summit and lands at height 1.08, where the second begins; that one ends
            // at 0.12, the pool's surface.
            Leap(fall, 0.10f, 2.02f, 0.50f, 1.08f, 0.30f, -0.62f);
            Leap(fall, 0.52f, 1.08f, 1.02f, 0.12f, 0.36f, 0f);
        }, turn: 45f);

        model.At(0.66f, 0.13f, 0.74f, static pool =>
        {
            foreach (var (x, z, size) in ((float, float, float)[])[(0.55f, 0.20f, 0.13f), (0.38f, 0.45f, 0.10f), (-0.30f, 0.60f, 0.12f)])
                pool.Cone(x, -0.01f, z, size, size, 0.018f, 0x5DB84A, 0.006f);
        });

        Rainbow(model);
        model.At(0.18f, 1.46f, -1.20f, static place =>
        {
            // Dividing by the highest point makes the ibex reach 0.78 above its origin, whatever
            // size it is made in. Max throws if the body has no shapes.
            Shape[] body = [.. Animals.Make("alpineIbex", Form.Male).ShapesAt(Clip.Idle, 0.2f)];
            var reach = body.Max(static shape => shape.Center.Y + shape.Extent.Y);
            place.At(0f, 0f, 0f, ibex => ibex.Take(body), turn: 50f, scale: 0.78f / reach);
        });
        // Trees on rock start a little below its top, for instance at 1.94 on the 2.00 summit, so
        // that no gap shows under them on the tilted surface.
        foreach (var (x, y, z, size) in ((float, float, float, float)[])
            [(-1.28f, 1.12f, 0.10f, 0.50f), (-1.62f, 0.02f, -1.58f, 0.95f), (1.08f, 0.78f, -1.30f, 0.52f),
             (-1.62f, 0.02f, 1.55f, 0.70f), (-0.98f, 1.94f, -1.10f, 0.42f)])
            model.At(x, y, z, Plants.Pine, scale: size);
        foreach (var (x, z) in ((float, float)[])[(-0.75f, 1.55f), (1.68f, -0.32f), (1.66f, 1.66f)]) model.At(x, 0.03f, z, Wilds.Heather, scale: 0.75f);
    }

    /// <summary>Water that bends over an edge; strands run down in it, and it foams where it lands.</summary>
    private static void Leap(Model model, float z, float height, float toZ, float toHeight, float width, float back) => model.Moving((water, moment) =>
    {
        const int parts = 7;
        // X of these vectors holds the z coordinate, Y the height.
        var last = new Vector2(z + back, height);
        for (var part = 1; part <= parts; part++)
        {
            var way = part / (float)parts;
            // The root carries the water forwards early and the square lets it drop late. In the
            // second fall the first of seven parts covers 0.19 of 0.50 forwards but only 0.02 of
            // 0.96 down.
            var next = new Vector2(z + back + (toZ - z - back) * MathF.Sqrt(way), height + (toHeight - height) * way * way);
            for (var strand = 0; strand < 5; strand++)
            {
                var x = (strand - 2) * width / 4f;
                // One part in four of a strand is light, and the light runs downwards: in strand 0
                // it is part 4 at moment 0 and part 5 at 0.1. Both 12 and 24 are multiples of 4,
                // so moment 1 shows the same pattern as moment 0.
                var light = (part + strand * 3 + (int)(moment * 12f) * -1 + 24) % 4 == 0;
                water.Rod(x, last.Y, last.X, x, next.Y, next.X, 0.062f, 0.062f, light ? 0xF2FCFF : strand % 2 == 0 ? 0x8FDDF4 : 0x74CFEE).Smooth(0.03f).Shiny(0.5f);
            }

            last = next;
        }

        for (var i = 0; i < 7; i++)
        {
            // Goes between 0 and 1 and repeats after one unit of moment; i * 0.37 gives each ball
            // its own phase, so the foam does not swell all at once.
            var pulse = 0.5f + 0.5f * MathF.Sin((moment + i * 0.37f) * MathF.Tau);
            water.Ball((i - 3) * width / 5f, toHeight + 0.03f + 0.04f * pulse, toZ + 0.05f + 0.05f * (i % 2), 0.060f + 0.025f * pulse, 0xF4FDFF).Smooth(0.04f);
        }
    });

    /// <summary>It stands in the spray.</summary>
    private static void Rainbow(Model model)
    {
        var colors = (int[])[0xFF9A92, 0xFFC98A, 0xFFF0A0, 0xA8E6A0, 0x9CD4FA, 0xCDB8F6];
        model.At(0.52f, 0.12f, 0.60f, arch =>
        {
            for (var color = 0; color < colors.Length; color++)
            {
                // The first colour is outermost, and the radius shrinks from 1.02 to 0.76 for the
                // sixth.
                var radius = 1.02f - color * 0.052f;
                for (var part = 0; part < 14; part++)
                {
                    var ((fromY, fromX), (toY, toX)) = (MathF.SinCos(part * MathF.PI / 14f), MathF.SinCos((part + 1) * MathF.PI / 14f));
                    arch.Rod(fromX * radius, fromY * radius, 0f, toX * radius, toY * radius, 0f, 0.027f, 0.027f, colors[color]).Glowing(0.35f);
                }
            }
        }, turn: 45f);
    }
}
