/*
 * Builds five garden buildings out of simple solids: two washrooms, an infirmary, a reading
 * pavilion and an arbour. Each public method adds its shapes to the Model it is given and returns
 * nothing, so the result is read from that model. The ground comes first, then parts placed
 * through At, whose callbacks work in coordinates of their own; +z is the front. No state is kept
 * between calls, but order counts within a model wherever Cut or Blend is used. Wisteria is a
 * helper for the arbour.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>Larger comforts: to wash in style, to be nursed, to sit in the shade with a book.</summary>
internal static class Pavilions
{
    /// <summary>Green walls, and a bath on the roof that runs over.</summary>
    public static void GardenWashroom(Model model)
    {
        model.GardenPlinth(1.86f, 1.86f);
        model.At(0f, 0.05f, -0.15f, static house =>
        {
            house.Box(0f, 0f, 0f, 1.36f, 0.86f, 1.02f, 0x6FBF5A, 0.10f).With(new Lumps(24f, 0.014f)).With(new Foliage(12f));
            house.Box(0f, 0f, 0.02f, 1.0f, 0.80f, 1.04f, 0xFFF3DC, 0.04f);
            // Blossoms climb the two front corners in pairs: i % 2 picks x = -0.62 or 0.62, and
            // the whole-number i / 2 picks one of six heights from 0.16 to 0.76. For i = 5 that is
            // x = 0.62 and y = 0.16 + 2 * 0.12 = 0.40, in pink.
            for (var i = 0; i < 12; i++) house.Ball(-0.62f + i % 2 * 1.24f, 0.16f + i / 2 * 0.12f, 0.50f, 0.04f, i % 3 == 0 ? White : Pink);
            foreach (var (x, color) in ((float, int)[])[(-0.25f, 0x4F9BD8), (0.25f, Coral)]) house.At(x, 0f, 0.54f, door => door.Door(color));
            // The slab ends at 0.84 + 0.08 = 0.92, the height at which the bath is placed; if one
            // changes, the other must follow.
            house.Box(0f, 0.84f, 0f, 1.52f, 0.08f, 1.2f, Wood, 0.03f);
            house.At(0f, 0.92f, 0.05f, static bath =>
            {
                foreach (var x in (float[])[-0.34f, 0.34f]) bath.Ball(x, 0.05f, 0.2f, 0.07f, Mustard).Shiny();
                bath.Ellipsoid(0f, 0.34f, 0f, 0.60f, 0.30f, 0.36f, White).Shiny(0.5f);
                // The box starts at 0.36 and is wider than the tub (1.3 against 2 * 0.60), so
                // cutting it away leaves an open bowl. Foam, duck and tap reach into the same
                // space and are therefore added after the cut.
                bath.Box(0f, 0.36f, 0f, 1.3f, 0.4f, 0.9f, White, 0.01f).Cut();
                // This flat ellipsoid covers the cut edge at 0.36: it reaches from 0.305 to 0.395
                // in height and 0.03 beyond the tub all round.
                bath.Ellipsoid(0f, 0.35f, 0f, 0.63f, 0.045f, 0.39f, White).Shiny(0.5f);
                for (var i = 0; i < 13; i++)
                {
                    // A step of 2.4 radians is close to the golden angle, so the balls of foam do
                    // not line up in spokes. The square root spreads them evenly over the area: i
                    // = 0 sits in the middle, i = 12 at 0.12 * 3.46 = 0.42, where the radius has
                    // shrunk from 0.13 to about 0.09. The factors 1.2 and 0.65 stretch the circle
                    // into the oval of the tub.
                    var angle = i * 2.4f;
                    var reach = 0.12f * MathF.Sqrt(i);
                    bath.Ball(
                        reach * MathF.Cos(angle) * 1.2f,
                        0.42f + 0.05f * (i % 3),
                        reach * MathF.Sin(angle) * 0.65f,
                        0.13f - reach * 0.1f,
                        i % 4 == 0 ? 0xD8F2FF : White)
                        .Shiny(0.5f);
                }

                bath.At(0.32f, 0.52f, 0.16f, static duck =>
                {
                    duck.Ellipsoid(0f, 0.05f, 0f, 0.10f, 0.075f, 0.08f, Mustard);
                    duck.Ball(-0.06f, 0.15f, 0f, 0.065f, Mustard);
                    // The beak points to -x, so the duck shows its side to the front, and its one
                    // eye lies on that +z side.
                    duck.Ellipsoid(-0.125f, 0.14f, 0f, 0.035f, 0.014f, 0.025f, 0xF0782A);
                    duck.Ball(-0.095f, 0.17f, 0.045f, 0.011f, Dark);
                });
                // Upright and spout share the point (-0.60, 0.62, 0); move both ends together or
                // the tap comes apart.
                bath.Rod(-0.60f, 0.35f, 0f, -0.60f, 0.62f, 0f, 0.026f, 0.026f, Mustard).Shiny();
                bath.Rod(-0.60f, 0.62f, 0f, -0.46f, 0.60f, 0f, 0.026f, 0.026f, Mustard).Shiny();
            });
        });
        model.At(-0.72f, 0.05f, 0.68f, static pot => pot.Pot());
        model.At(0.72f, 0.05f, 0.68f, static pot => pot.Pot(White));
    }

    /// <summary>Columns, a dome, and a shell of water before the door.</summary>
    public static void GrandWashroom(Model model)
    {
        model.GardenPlinth(2.86f, 2.86f, 0xEDE3F2);
        model.At(0f, 0.05f, -0.45f, static hall =>
        {
            hall.Walls(2.3f, 1.05f, 1.4f, 0xF7F0FA, 0xC9B4DE);
            foreach (var x in (float[])[-1.05f, -0.38f, 0.38f, 1.05f])
            {
                // The columns stand at z = 0.86, clear of the front wall at 1.4 / 2 = 0.70, and
                // end at 1.05, just inside the slab that begins at 1.04.
                hall.Cone(x, 0f, 0.86f, 0.10f, 0.085f, 1.05f, White, 0.02f);
                hall.Cone(x, 0f, 0.86f, 0.13f, 0.12f, 0.08f, Mustard, 0.02f).Shiny();
            }

            hall.Box(0f, 1.04f, 0.1f, 2.56f, 0.14f, 1.76f, White, 0.03f);
            // The quarter turn lays the roof's 2.5 along x and its 1.7 along z, to fit the slab of
            // 2.56 by 1.76 beneath it.
            hall.At(0f, 1.17f, 0.1f, static gable => gable.Roof(0f, 0f, 0f, 1.7f, 0.36f, 2.5f, 0xB79AE0, 0.2f, 0.03f), turn: 90f);
            hall.Cone(0f, 1.30f, 0f, 0.52f, 0.50f, 0.20f, White, 0.03f);
            // The centre is level with the top of the drum, 1.30 + 0.20 = 1.50, and the radius is
            // the same 0.50, so dome and drum meet edge to edge.
            hall.Ellipsoid(0f, 1.50f, 0f, 0.50f, 0.42f, 0.50f, 0x8FC8F0).With(new Segments(0xA9D8F7, 8)).Shiny(0.5f);
            hall.At(0f, 1.90f, 0f, Stalls.Duck, turn: 40f, scale: 2.1f);
            // The crown is added to the hall and not to the duck, so the duck's turn and scale do
            // not carry it along; after changing either, place the crown anew.
            hall.At(0.15f, 2.83f, 0.18f, static crown =>
            {
                crown.Cone(0f, 0f, 0f, 0.15f, 0.17f, 0.10f, 0xFFB424, 0.02f).Shiny();
                // Six is even, so the two jewel colours still alternate where the circle closes.
                crown.Around(6, 0.155f, static (tip, i) =>
                {
                    tip.Cone(0f, 0.07f, 0f, 0.055f, 0.012f, 0.14f, 0xFFB424, 0.01f).Shiny();
                    tip.Ball(0f, 0.215f, 0f, 0.026f, i % 2 == 0 ? 0xE8406A : 0x4FB4E8).Shiny(0.9f);
                });
            });
            foreach (var (x, color) in ((float, int)[])[(-0.70f, 0x4F9BD8), (0.70f, 0xE8608A)]) hall.At(x, 0f, 0.70f, door => door.Door(color), scale: 1.25f);
            hall.At(0f, 0.40f, 0.70f, static window => window.RoundWindow(0.19f, Mustard));
            hall.At(1.15f, 0.42f, 0f, static window => window.Window(0.5f, 0.38f, Mustard), turn: 90f);
        });
        model.At(0f, 0.05f, 0.95f, static fountain =>
        {
            fountain.Cone(0f, 0f, 0f, 0.42f, 0.46f, 0.16f, White, 0.03f);
            fountain.At(0f, 0.13f, 0f, static water => water.Pool(0.39f, 0.04f, 9f));
            fountain.Cone(0f, 0.1f, 0f, 0.07f, 0.05f, 0.24f, White);
            // Opening from 0.06 to 0.21, the cone makes a shell on the stem, whose top at 0.34
            // ends inside it.
            fountain.Cone(0f, 0.32f, 0f, 0.06f, 0.21f, 0.08f, Pink, 0.02f).With(new Segments(White, 9));
            fountain.Ellipsoid(0f, 0.44f, 0f, 0.07f, 0.12f, 0.07f, 0xBDEBFA).Shiny(0.9f);
        });
        foreach (var x in (float[])[-1.12f, 1.12f]) model.At(x, 0.05f, 1.12f, static pot => pot.Pot(Purple), scale: 1.5f);
    }

    /// <summary>White and sunny, with a heart that everybody finds.</summary>
    public static void SunnyInfirmary(Model model)
    {
        model.GardenPlinth(2.86f, 2.86f);
        model.At(0f, 0.05f, -0.3f, static house =>
        {
            house.Walls(2.2f, 1.35f, 1.6f, White, 0x7FCFC0);
            // The belt is 0.04 wider and deeper than the walls, so it stands out by 0.02 on each
            // side and does not share a plane with them.
            house.Box(0f, 0.74f, 0f, 2.24f, 0.08f, 1.64f, 0x7FCFC0, 0.02f);
            house.TiledRoof(0f, 1.34f, 0f, 2.55f, 0.56f, 1.95f, Mustard, 0.55f);
            house.At(0f, 0f, 0.80f, static door => door.Door(0x3FA898), scale: 1.25f);
            house.At(0f, 0.80f, 0.82f, static awning => awning.Awning(0.7f, 0x7FCFC0, White));
            foreach (var x in (float[])[-0.72f, 0.72f])
            {
                house.At(x, 0.34f, 0.80f, static window => window.WindowWithFlowers(0.38f, 0.30f));
                house.At(x, 0.92f, 0.80f, static window => window.Window(0.38f, 0.28f));
            }

            foreach (var z in (float[])[-0.38f, 0.38f]) house.At(1.1f, 0.92f, z, static window => window.Window(0.34f, 0.28f), turn: 90f);
            house.At(1.1f, 0.34f, 0f, static window => window.WindowWithFlowers(0.5f, 0.30f), turn: 90f);
            house.At(0f, 1.92f, 0.80f, static sign =>
            {
                // A step of 0.628 is about a tenth of a full turn in radians, so ten rays close
                // the circle; another number of rays needs another step.
                for (var i = 0; i < 10; i++)
                    sign.Rod(
                        0.42f * MathF.Cos(i * 0.628f), 0.42f * MathF.Sin(i * 0.628f), 0f,
                        0.54f * MathF.Cos(i * 0.628f), 0.54f * MathF.Sin(i * 0.628f), 0f, 0.045f, 0.03f, Mustard);
                sign.Cone(0f, -0.05f, 0f, 0.40f, 0.40f, 0.10f, 0xFFDF7A, 0.03f).Turn(90f, 0f, 0f);
                // Blend is set for the three shapes of the heart, so that they melt into one, and
                // put back to 0 afterwards. The disc and rays are added before it and keep their
                // edges.
                sign.Blend = 0.02f;
                foreach (var x in (float[])[-0.095f, 0.095f]) sign.Ellipsoid(x, 0.05f, 0.06f, 0.125f, 0.115f, 0.05f, Coral).Shiny(0.4f);
                sign.Box(0f, -0.145f, 0.06f, 0.21f, 0.21f, 0.08f, Coral, 0.03f).Turn(0f, 0f, 45f).Shiny(0.4f);
                sign.Blend = 0f;
            }, turn: 12f);
        });
        model.At(-0.95f, 0.05f, 1.02f, static bench => Decorations.Bench(bench), scale: 0.95f);
        model.At(0.95f, 0.05f, 1.12f, static pot => pot.Pot(Mustard), scale: 1.5f);
    }

    /// <summary>A book lies open over shelves and armchairs.</summary>
    public static void ReadingPavilion(Model model)
    {
        model.GardenPlinth(2.86f, 2.86f);
        // The floor ends at 0.04 + 0.08 = 0.12, which is the height used for the shelf, the
        // armchairs and the pile of books.
        model.Box(0f, 0.04f, 0f, 2.3f, 0.08f, 2.1f, Wood, 0.03f).With(new Planks(0.13f, Axis3.X));
        foreach (var x in (float[])[-1.0f, 1.0f])
            foreach (var z in (float[])[-0.9f, 0.9f]) model.Cone(x, 0.1f, z, 0.075f, 0.06f, 1.28f, White, 0.02f);
        model.At(0f, 0.12f, -0.85f, static shelf =>
        {
            shelf.Box(0f, 0f, 0f, 1.8f, 1.05f, 0.22f, DarkWood, 0.02f);
            var colors = (int[])[Coral, Mustard, Teal, Purple, 0x4F8FD8, Cream, Green];
            // Three rows of fourteen books: i % 14 is the place in the row and i / 14 the row.
            // Heights are 0.20, 0.25 or 0.30, below the row distance of 0.33. Stepping by 5
            // through seven colours meets all of them before one returns; i = 3 gives 15 % 7 = 1,
            // Mustard.
            for (var i = 0; i < 42; i++)
                shelf.Box(-0.82f + i % 14 * 0.126f, 0.08f + i / 14 * 0.33f, 0.09f, 0.10f, 0.20f + 0.05f * (i * 7 % 3), 0.12f, colors[i * 5 % 7], 0.01f);
        });
        model.At(0f, 1.42f, 0f, static book =>
        {
            // The sign of side sets both the place and the tilt, so the two halves mirror each
            // other about the spine.
            foreach (var side in (int[])[-1, 1])
            {
                book.Box(side * 0.66f, 0.03f, 0f, 1.42f, 0.07f, 2.3f, 0xB8433A, 0.03f).Turn(0f, 0f, side * 15f);
                book.Box(side * 0.63f, 0.11f, 0f, 1.28f, 0.11f, 2.14f, White, 0.03f).Turn(0f, 0f, side * 15f);
                // The lines of print start at 0.11 + 0.11 = 0.22, the top of the pages, and must
                // keep the same x and tilt as the pages to lie on them.
                for (var i = 0; i < 7; i++) book.Box(side * 0.63f, 0.220f, -0.78f + i * 0.26f, 0.92f, 0.012f, 0.05f, 0xC9B49A, 0.004f).Turn(0f, 0f, side * 15f);
            }
        });
        foreach (var (x, z, turn, color) in ((float, float, float, int)[])[(-0.5f, 0.25f, 30f, Teal), (0.55f, 0.3f, -25f, Coral)])
        {
            model.At(x, 0.12f, z, chair =>
            {
                chair.Box(0f, 0f, 0f, 0.44f, 0.20f, 0.40f, color, 0.06f);
                chair.Box(0f, 0.1f, -0.17f, 0.44f, 0.40f, 0.12f, color, 0.06f);
                foreach (var side in (int[])[-1, 1]) chair.Box(side * 0.21f, 0.05f, 0.02f, 0.10f, 0.25f, 0.40f, color, 0.05f);
            }, turn: turn, scale: 1.1f);
        }

        model.At(0.02f, 0.12f, 0.62f, static pile =>
        {
            // Each book starts where the one below ends, in steps of its height of 0.06.
            foreach (var (y, turn, color) in ((float, float, int)[])[(0f, 10f, Purple), (0.06f, -14f, Mustard), (0.12f, 25f, Teal)])
                pile.Box(0f, y, 0f, 0.26f, 0.06f, 0.19f, color, 0.01f).Turn(0f, turn, 0f);
        });
        foreach (var x in (float[])[-1.2f, 1.2f]) model.At(x, 0.05f, 1.2f, static pot => pot.Pot(), scale: 1.2f);
    }

    /// <summary>Vines over beams, benches below.</summary>
    public static void ShadedArbour(Model model)
    {
        model.Lawn(2.86f);
        model.Box(0f, 0.02f, 0f, 2.2f, 0.05f, 2.2f, Stone, 0.03f).With(new Slabs(0.24f));
        foreach (var x in (float[])[-1f, 1f])
        {
            foreach (var z in (float[])[-1f, 0f, 1f])
            {
                model.Rod(x, 0.05f, z, x, 1.28f, z, 0.055f, 0.05f, White);
                // Steps of 2.1 radians put about three balls of leaves in a turn round the post,
                // climbing from 0.14 to 1.18, short of its top at 1.28.
                for (var i = 0; i < 9; i++) model.Ball(x + 0.07f * MathF.Cos(i * 2.1f), 0.14f + i * 0.13f, z + 0.07f * MathF.Sin(i * 2.1f), 0.058f, i % 2 == 0 ? Leaf : DarkLeaf);
            }

            model.Box(x, 1.26f, 0f, 0.09f, 0.10f, 2.4f, White, 0.02f);
        }

        // The cross slats start at 1.34 and so sink 0.02 into the long beams, which end at 1.36.
        for (var i = 0; i < 8; i++) model.Box(0f, 1.34f, -1.05f + i * 0.3f, 2.5f, 0.08f, 0.07f, White, 0.015f);

        // Leaves in rows along the beams, and wisteria that hangs over the two edges in front.
        for (var i = 0; i < 64; i++)
        {
            // An eight by eight grid, i % 8 along x and i / 8 along z, is shifted by Hash to hide
            // its regularity. The second argument differs for x, z, height and blossom, so that
            // one does not follow another.
            var (x, z) = (-1.22f + i % 8 * 0.32f + 0.26f * SoftMath.Hash(i, 3f), -1.22f + i / 8 * 0.32f + 0.26f * SoftMath.Hash(i, 8f));
            model.Ellipsoid(x, 1.40f + 0.06f * SoftMath.Hash(i, 4f), z, 0.23f, 0.10f, 0.21f, i % 2 == 0 ? DarkLeaf : 0x62B44C).With(new Lumps(40f, 0.01f));
            if (SoftMath.Hash(i, 5f) < 0.45f) model.Ellipsoid(x, 1.51f, z, 0.13f, 0.07f, 0.13f, i % 3 == 0 ? 0xD9B4FF : 0xB486EE).With(new Lumps(60f, 0.014f));
        }

        for (var i = 0; i < 9; i++)
        {
            var way = -1.12f + i * 0.28f;
            // The callback reads the loop's own i, which all rounds share, so the lengths differ
            // as long as At runs it before the loop moves on. The same way serves the front edge
            // here and the +x edge in the next call.
            model.At(way, 1.36f, 1.24f, bunch => Wisteria(bunch, 0.30f + 0.16f * SoftMath.Hash(i, 2f)));
            model.At(1.24f, 1.36f, way, bunch => Wisteria(bunch, 0.30f + 0.16f * SoftMath.Hash(i, 7f)));
        }

        model.At(-0.62f, 0.07f, -0.1f, static bench => Decorations.Bench(bench), turn: 90f, scale: 1.25f);
        model.At(0.1f, 0.07f, -0.75f, static bench => Decorations.Bench(bench), scale: 1.25f);
        model.At(0.35f, 0.07f, 0.35f, static table =>
        {
            table.Cone(0f, 0f, 0f, 0.08f, 0.06f, 0.28f, White);
            table.Cone(0f, 0.27f, 0f, 0.30f, 0.30f, 0.04f, White, 0.01f);
            table.Cone(0f, 0.31f, 0f, 0.06f, 0.15f, 0.06f, Teal, 0.01f);
            // A step of 1.26 radians is about a fifth of a turn, which spreads the five fruits
            // evenly round the bowl.
            for (var i = 0; i < 5; i++) table.Ball(0.07f * MathF.Cos(i * 1.26f), 0.39f, 0.07f * MathF.Sin(i * 1.26f), 0.05f, i % 2 == 0 ? 0xA070D8 : 0xE8402F).Shiny();
        });
    }

    /// <summary>
    /// The bunch hangs down from the origin of its model, so the caller places it by its top.
    /// </summary>
    private static void Wisteria(Model model, float length)
    {
        // Centres go down in fifths of the length while the balls shrink from 0.082 to 0.034. With
        // a length of 0.30 the last one is at -0.24, so the tip reaches about -0.27.
        for (var i = 0; i < 5; i++)
            model.Ball(i % 2 * 0.02f, -length * i / 5f, i % 2 * -0.02f, 0.082f - i * 0.012f, i % 2 == 0 ? 0xB486EE : 0xD9B4FF).With(new Lumps(70f, 0.010f));
    }
}
