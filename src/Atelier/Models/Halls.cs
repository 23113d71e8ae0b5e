/*
 * Builds two large houses from simple shapes, which it adds to the Model passed in by the caller.
 * A public method lays the base first, then opens groups with At, whose lambdas work in
 * coordinates of their own; most groups stand at y 0.05, the floor. The private methods build
 * smaller parts the same way, given a group to fill. The order of calls matters where something is
 * cut away, and parts that change with time are drawn inside Moving, which passes its lambda the
 * moment. Nothing but colour constants is shared between calls.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>Large houses with a hall inside: where goods are kept, and where films are shown.</summary>
internal static class Halls
{
    private const int Barn = 0xD9503F;
    /// <summary>
    /// Used for the sky disc and also for the disc that covers part of the moon. The crescent only
    /// looks right while both have the same colour.
    /// </summary>
    private const int Night = 0x3A3478;

    /// <summary>A red barn with a broken roof, hay under the gable and a hoist to get it there.</summary>
    public static void SupplyBarn(Model model)
    {
        model.GardenPlinth(2.86f, 2.86f);
        model.At(-0.1f, 0.05f, -0.3f, static barn =>
        {
            // The steep part of the roof is cut off where the flat one begins; the gable stands a little before both.
            barn.Roof(0f, 0.92f, 0f, 2.25f, 1.90f, 1.96f, 0x7E8FA8, 0f, 0.03f).With(new RoofTiles(0.16f));
            barn.Roof(0f, 0.90f, 0.02f, 2.02f, 1.76f, 2.02f, Barn, 0f, 0.02f).With(new Planks(0.15f, Axis3.X));
            // This block reaches from y 1.60 to 3.20 and takes the peak off the steep roof and
            // gable. It must come after them and before the flat pair, which rises from about 1.57
            // into the same space and would otherwise be cut away as well. The small overlap below
            // 1.60 keeps the bend in the roof closed.
            barn.Box(0f, 1.60f, 0f, 3f, 1.6f, 3f, 0x7E8FA8, 0.01f).Cut();
            barn.Roof(0f, 1.575f, 0f, 1.58f, 0.40f, 2.06f, 0x8C9DB6, 0f, 0.03f).With(new RoofTiles(0.16f));
            barn.Roof(0f, 1.56f, 0.02f, 1.30f, 0.33f, 2.11f, Barn, 0f, 0.02f).With(new Planks(0.15f, Axis3.X));
            barn.Box(0f, 0f, 0f, 1.90f, 0.96f, 1.80f, Barn, 0.03f).With(new Planks(0.15f, Axis3.X));
            barn.Box(0f, 0f, 0f, 1.94f, 0.14f, 1.84f, Stone, 0.02f).With(new Slabs(0.15f));
            foreach (var x in (float[])[-0.95f, 0.95f]) barn.Box(x, 0f, 0.90f, 0.08f, 0.96f, 0.08f, White, 0.01f);
            barn.Box(0f, 0.93f, 0.96f, 2.05f, 0.07f, 0.08f, White, 0.01f);
            barn.At(0f, 0f, 0.91f, static doors =>
            {
                doors.Box(0f, 0f, 0f, 0.94f, 0.80f, 0.05f, White, 0.02f);
                // The leaves are 0.40 wide and centred at 0.22, so they run from 0.02 to 0.42 on
                // either side. The gap of 0.04 between them shows the white frame behind.
                foreach (var side in (int[])[-1, 1])
                {
                    doors.Box(side * 0.22f, 0.02f, 0.02f, 0.40f, 0.73f, 0.05f, 0xB83C30, 0.02f).With(new Planks(0.1f, Axis3.X));
                    doors.Rod(side * 0.04f, 0.06f, 0.055f, side * 0.40f, 0.70f, 0.055f, 0.022f, 0.022f, White);
                    doors.Rod(side * 0.40f, 0.06f, 0.055f, side * 0.04f, 0.70f, 0.055f, 0.022f, 0.022f, White);
                }
            });

            // Hay behind the open loft, and the beam that lifts it.
            barn.Box(0f, 1.08f, 1.0f, 0.50f, 0.42f, 0.08f, White, 0.02f);
            // The loft is not a real hole: a dark box stands 0.02 in front of the white frame, and
            // the hay 0.03 in front of that. Moving one of them back hides it in the next.
            barn.Box(0f, 1.10f, 1.02f, 0.42f, 0.36f, 0.08f, 0x5A3426, 0.02f);
            barn.Box(0.02f, 1.10f, 1.04f, 0.36f, 0.20f, 0.10f, 0xF2CB5E, 0.05f).With(new Thatch());
            barn.Rod(0f, 1.70f, 0.9f, 0f, 1.70f, 1.36f, 0.035f, 0.035f, DarkWood);
            barn.Moving(static (hoist, moment) =>
            {
                // The bale swings between 0.62 and 0.94, one full sine for each whole unit of
                // moment, so the movement joins up without a jump when moment goes from 0 to 1.
                var height = 0.78f + 0.16f * MathF.Sin(moment * MathF.Tau);
                // The top of the rope stays inside the beam while its lower end follows the
                // height, so the rope gets shorter as the bale rises.
                hoist.Rod(0f, 1.68f, 1.30f, 0f, height + 0.2f, 1.30f, 0.010f, 0.010f, Cream);
                hoist.Box(0f, height, 1.30f, 0.26f, 0.18f, 0.20f, 0xF2CB5E, 0.04f).With(new Thatch());
                // The strap begins 0.005 below the bale and is 0.01 taller and deeper, which lets
                // it show on the outside instead of vanishing in the hay.
                hoist.Box(0f, height - 0.005f, 1.30f, 0.04f, 0.19f, 0.21f, Coral, 0.01f);
            });
            // The side wall ends at x 0.95, half of 1.90. A turn of 90 makes the window face
            // outwards there, 0.01 in front of the boards.
            barn.At(0.96f, 0.36f, 0.30f, static window => window.ShutteredWindow(0.26f, 0.26f, White), turn: 90f);
            barn.At(0.96f, 0.36f, -0.40f, static window => window.ShutteredWindow(0.26f, 0.26f, White), turn: 90f);
            // The flat roof peaks at 1.575 + 0.40 = 1.975, so the pole starts slightly inside the
            // ridge. Change the roof and this height has to follow.
            barn.At(0f, 1.95f, -0.2f, WeatherCock);
        });
        model.At(1.12f, 0.05f, 1.02f, static crates =>
        {
            crates.Crate(0x9BD64C, 0.36f);
            crates.At(-0.42f, 0f, 0.14f, static crate => crate.Crate(0xE8402F, 0.36f), turn: 10f);
            // The upper crate rests across the two lower ones. Its height of 0.28 is written out,
            // not worked out from their size, so the two must be changed together.
            crates.At(-0.18f, 0.28f, 0.03f, static crate => crate.Crate(Mustard, 0.32f), turn: 14f);
        });
        model.At(-1.18f, 0.05f, 1.0f, static milk =>
        {
            foreach (var (x, z) in ((float, float)[])[(0f, 0f), (0.24f, 0.12f), (0.02f, 0.26f)])
            {
                // Body, shoulder and lid overlap by 0.02 and 0.01, which closes the joints: the
                // body ends at 0.24, and the shoulder begins at 0.22.
                milk.Cone(x, 0f, z, 0.10f, 0.10f, 0.24f, 0xC4CED8, 0.03f).Shiny();
                milk.Cone(x, 0.22f, z, 0.09f, 0.055f, 0.08f, 0xC4CED8, 0.02f).Shiny();
                milk.Cone(x, 0.29f, z, 0.07f, 0.07f, 0.03f, 0xAEBAC6, 0.01f).Shiny();
            }
        });
    }

    /// <summary>Under its round roof it is always night: a moon rises over the door, and there is popcorn.</summary>
    public static void StarlightPictures(Model model)
    {
        model.Plinth(3.86f, 3.86f);
        model.At(0f, 0.05f, -0.45f, static hall =>
        {
            // The round roof is a cone with equal radii, built upright from y -0.30 to 2.20 around
            // a middle of 0.95, then tipped over so that it lies along z at the top of the walls.
            // Its radius of 1.42 is half the hall's width of 2.84, so vault and walls meet flush.
            hall.Cone(0f, 0.95f - 1.25f, 0f, 1.42f, 1.42f, 2.50f, Purple, 0.05f).Turn(90f, 0f, 0f).With(new Stripes(0x8A6AD4, 0.5f, Axis3.Y));
            hall.Box(0f, 0f, 0f, 2.84f, 0.98f, 2.5f, 0x8468C8, 0.04f);
            hall.Box(0f, 0f, 0f, 2.88f, 0.24f, 2.54f, Mustard, 0.04f);
            hall.Box(0f, 0.93f, 0f, 2.92f, 0.08f, 2.56f, Mustard, 0.03f);
            NightSky(hall);
            // The posters hang on the right-hand wall. Their colour comes from the sign of z:
            // -0.75 gives Teal, 0 gives Sky and 0.75 gives Coral. The lambda needs z, so it can't
            // be static like its neighbours.
            foreach (var z in (float[])[-0.75f, 0f, 0.75f])
                hall.At(1.43f, 0.34f, z, poster => Poster(poster, z switch { < 0f => Teal, > 0f => Coral, _ => Sky }), turn: 90f);
        });
        model.At(0f, 0.05f, 0.92f, static porch =>
        {
            // Curtains on both sides of a ticket booth, under a roof of lights.
            porch.Box(0f, 0f, -0.06f, 2.0f, 0.86f, 0.14f, 0x4A2038, 0.02f);
            foreach (var x in (float[])[-0.94f, -0.34f, 0.34f, 0.94f]) porch.Cone(x, 0f, 0.02f, 0.08f, 0.08f, 0.88f, Mustard, 0.02f).Shiny(0.3f);
            // Five folds hang around each centre, from 0.21 left of it to 0.21 right. The
            // remainder of -1 is -1 in C#, not 1, but the test against 0 still makes folds -2, 0
            // and 2 light and the two between them dark.
            foreach (var x in (float[])[-0.64f, 0.64f])
                for (var fold = -2; fold <= 2; fold++) porch.Cone(x + fold * 0.105f, 0f, 0.01f, 0.065f, 0.05f, 0.82f, fold % 2 == 0 ? 0xE0384C : 0xC02C40, 0.02f);
            porch.Cone(0f, 0f, 0.12f, 0.29f, 0.29f, 0.42f, Coral, 0.03f).With(new Segments(White, 10));
            porch.Cone(0f, 0.40f, 0.12f, 0.33f, 0.33f, 0.05f, White, 0.02f);
            porch.Cone(0f, 0.44f, 0.10f, 0.25f, 0.25f, 0.28f, 0xFFE9A8, 0.02f).Glowing(0.35f);
            porch.Cone(0f, 0.70f, 0.12f, 0.35f, 0.10f, 0.16f, Coral, 0.02f);
            porch.Box(0f, 0.90f, 0.20f, 2.24f, 0.30f, 0.66f, Mustard, 0.05f);
            // The white board stands 0.03 in front of the yellow roof edge, and the dark letters
            // after it another 0.005. That order in depth keeps them readable.
            porch.Box(0f, 0.945f, 0.23f, 2.12f, 0.21f, 0.66f, White, 0.02f);
            for (var i = 0; i < 9; i++) porch.Box(-0.92f + i * 0.23f, 1.0f, 0.555f, 0.15f, 0.10f, 0.02f, Dark, 0.01f);
            porch.Moving(static (lights, moment) =>
            {
                for (var i = 0; i < 22; i++)
                {
                    // Every third bulb is lit. The cast comes before the division, so the step is
                    // a whole number: at moment 0.25 it is 3 / 2 = 1, and bulbs 2, 5, 8 and so on
                    // shine. From 0 to 1 there are six steps, two full rounds of three, so the
                    // pattern repeats without a jump.
                    var isLit = (i + (int)(moment * 12f) / 2) % 3 == 0;
                    // Bulbs 0 to 15 run along the front from -1.10 to 1.10. The other six go back
                    // along the right side, from z 0.45 to -0.10; the left side has none.
                    var (x, z) = i < 16 ? (-1.10f + i * 0.1467f, 0.56f) : (1.13f, 0.56f - (i - 15) * 0.11f);
                    lights.Ball(x, 0.90f, z, 0.036f, isLit ? 0xFFF3B0 : 0xF0A840).Glowing(isLit ? 0.9f : 0.1f);
                }
            });
        });
        model.Box(0f, 0.05f, 1.55f, 0.66f, 0.015f, 0.72f, 0xE0384C, 0.005f);
        foreach (var side in (int[])[-1, 1])
        {
            foreach (var z in (float[])[1.32f, 1.78f])
            {
                model.Rod(side * 0.42f, 0.05f, z, side * 0.42f, 0.34f, z, 0.02f, 0.02f, Mustard).Shiny();
                model.Ball(side * 0.42f, 0.36f, z, 0.035f, Mustard).Shiny();
            }

            // Two straight rods make the rope sag: it leaves the posts at 0.29 and meets at 0.24
            // halfway, at z 1.55, which is also the middle of the carpet.
            model.Rod(side * 0.42f, 0.29f, 1.32f, side * 0.42f, 0.24f, 1.55f, 0.014f, 0.014f, 0xC02C40);
            model.Rod(side * 0.42f, 0.24f, 1.55f, side * 0.42f, 0.29f, 1.78f, 0.014f, 0.014f, 0xC02C40);
        }

        model.At(1.45f, 0.05f, 1.45f, PopcornCart, scale: 1.25f);
        model.At(-1.55f, 0.05f, 1.45f, static pot => pot.Pot(Purple), scale: 1.6f);
    }

    /// <summary>
    /// Works in the hall's own coordinates, where the front wall is at z 1.25. The layers come
    /// forward step by step, so that a later one covers those behind it.
    /// </summary>
    private static void NightSky(Model hall)
    {
        hall.Cone(0f, -0.32f, 1.27f, 1.28f, 1.28f, 0.06f, Mustard, 0.02f).Turn(90f, 0f, 0f).Move(0f, 1.25f, 0f);
        hall.Cone(0f, -0.32f, 1.29f, 1.20f, 1.20f, 0.06f, Night, 0.02f).Turn(90f, 0f, 0f).Move(0f, 1.25f, 0f);
        hall.Cone(-0.25f, 1.62f, 1.32f, 0.40f, 0.40f, 0.07f, 0xFFE28A, 0.02f).Turn(90f, 0f, 0f).Glowing(0.35f);
        // The crescent is not cut out. A smaller disc in the sky's colour lies 0.015 in front of
        // the moon, shifted right and up, and leaves a sickle about a quarter wide at the left.
        hall.Cone(-0.06f, 1.70f, 1.335f, 0.35f, 0.35f, 0.07f, Night, 0.02f).Turn(90f, 0f, 0f);
        foreach (var (x, y, size) in ((float, float, float)[])[(0.35f, 1.98f, 0.13f), (0.74f, 1.55f, 0.09f), (-0.78f, 1.42f, 0.08f), (0.28f, 1.52f, 0.07f), (-0.62f, 1.96f, 0.06f)])
            hall.At(x, y, 1.33f, star => star.Star(size, 0xFFF3C0, 0.5f));
    }

    /// <summary>
    /// Built flat and facing z, with its lower edge at y 0; the caller turns it to the wall. A
    /// small lamp on an arm hangs above the frame.
    /// </summary>
    private static void Poster(Model model, int color)
    {
        model.Box(0f, 0f, 0f, 0.42f, 0.50f, 0.04f, Mustard, 0.02f);
        model.Box(0f, 0.035f, 0.015f, 0.35f, 0.43f, 0.04f, color, 0.01f);
        model.Ball(0.03f, 0.24f, 0.03f, 0.10f, Cream);
        model.Ellipsoid(0f, 0.09f, 0.035f, 0.15f, 0.06f, 0.02f, Night);
        model.Rod(0f, 0.56f, 0f, 0f, 0.57f, 0.09f, 0.012f, 0.012f, Dark);
        model.Cone(0f, 0.52f, 0.10f, 0.05f, 0.02f, 0.05f, 0xFFE28A, 0.01f).Glowing(0.5f);
    }

    private static void PopcornCart(Model model)
    {
        model.Box(0f, 0.10f, 0f, 0.42f, 0.26f, 0.34f, Coral, 0.02f).With(new Stripes(White, 0.14f, Axis3.X));
        model.Box(0f, 0.36f, 0f, 0.36f, 0.20f, 0.28f, 0xE8F6FA, 0.02f).Shiny(0.6f);
        // Whole-number division puts the popcorn in rows of five, with four in the last. Number 7
        // lands in column 2 of row 1, so at x 0 and z 0, and is raised by 0.03 because it is odd.
        for (var i = 0; i < 14; i++) model.Ball(-0.14f + i % 5 * 0.07f, 0.57f + i % 2 * 0.03f, -0.09f + i / 5 * 0.09f, 0.05f, i % 3 == 0 ? 0xFFE9A0 : White);
        foreach (var x in (float[])[-0.17f, 0.17f])
            foreach (var z in (float[])[-0.13f, 0.13f]) model.Rod(x, 0.36f, z, x, 0.78f, z, 0.014f, 0.014f, Mustard);
        model.Roof(0f, 0.76f, 0f, 0.52f, 0.16f, 0.44f, Coral, 0.2f, 0.02f).With(new Stripes(White, 0.13f, Axis3.X));
        // The wheels' outer radius is 0.08 + 0.02 = 0.10, the same as the height of their middle,
        // so they just touch the ground.
        foreach (var x in (float[])[-0.13f, 0.13f]) model.Ring(x, 0.10f, 0.19f, 0.08f, 0.02f, DarkWood).Turn(90f, 0f, 0f);
    }

    private static void WeatherCock(Model model)
    {
        model.Rod(0f, 0f, 0f, 0f, 0.30f, 0f, 0.014f, 0.012f, Dark);
        model.Rod(-0.14f, 0.16f, 0f, 0.14f, 0.16f, 0f, 0.010f, 0.010f, Dark);
        model.Ellipsoid(0f, 0.36f, 0f, 0.10f, 0.07f, 0.03f, Mustard).Smooth(0.03f).Shiny();
        model.Ellipsoid(0.10f, 0.43f, 0f, 0.04f, 0.06f, 0.025f, Mustard).Smooth(0.03f).Shiny();
        model.Ellipsoid(-0.12f, 0.43f, 0f, 0.04f, 0.09f, 0.02f, Mustard).Turn(0f, 0f, 25f).Smooth(0.03f).Shiny();
        model.Ball(0.11f, 0.50f, 0f, 0.025f, Coral);
    }
}
