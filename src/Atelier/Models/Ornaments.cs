/*
 * Builds seven small ornaments, each by a public method that fills the Model it is given, standing
 * on the ground at y = 0 around the origin. Details lie in layers: a later, smaller shape is set a
 * little further out than the one it decorates, so moving a body means moving what sits on it.
 * Groups that face a certain way are built straight and then turned as a whole by At. The fountain
 * and the wind spinner also have moving parts, which are built from a moment between 0 and 1 and
 * must match at both ends. Blend is set while the parts of one body are added and is 0 again
 * before eyes, patches and other details.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>Small things with a character: they make a corner of the park somebody's favourite.</summary>
internal static class Ornaments
{
    private const int Frog = 0x62C144;
    private const int FrogBelly = 0xD9EE8C;
    private const int Brass = 0xF2B632;

    /// <summary>He has practised that bow for years.</summary>
    public static void FrogFountain(Model model)
    {
        model.Cone(0f, 0f, 0f, 0.44f, 0.47f, 0.17f, Stone, 0.04f).With(new Grain(30f, 0.1f));
        model.Ring(0f, 0.17f, 0f, 0.435f, 0.045f, 0xF1E7D8);
        model.Cone(0f, 0.15f, 0f, 0.40f, 0.40f, 0.035f, Water, 0.01f).Shiny(0.9f).With(new Ripples(9f));
        // The basin is round and stays outside; only frog, stone, lily pads and water share this
        // turn, so the jet always leaves from his mouth.
        model.At(0f, 0f, 0f, static bowl =>
        {
            bowl.Ellipsoid(0f, 0.16f, -0.13f, 0.21f, 0.09f, 0.19f, 0xB8ACA2).With(new Grain(14f, 0.2f));
            bowl.At(0f, 0.235f, -0.13f, SittingFrog, scale: 1.5f);
            foreach (var (x, z, size) in ((float, float, float)[])[(-0.27f, 0.14f, 0.085f), (0.30f, 0.04f, 0.07f)])
                bowl.Cone(x, 0.18f, z, size, size, 0.016f, 0x4FAF45, 0.005f).With(new Segments(0x6CC957, 4));
            bowl.Ball(-0.27f, 0.215f, 0.14f, 0.035f, Pink).With(new Lumps(60f, 0.008f));

            // Out of his mouth and into the basin.
            bowl.Moving(static (water, moment) =>
            {
                const int drops = 11;
                for (var i = 0; i < drops; i++)
                {
                    // Within a loop each drop travels just to where the next one began, so eleven
                    // drops make an endless jet. It starts at 0.53, climbs to about 0.63 after a
                    // third of the way and ends at 0.53 + 0.62 - 0.97 = 0.18, right at the water's
                    // surface of 0.185. At 0.35 from the middle it is still inside the basin.
                    var way = (i + moment) / drops;
                    water.Ball(0f, 0.53f + 0.62f * way - 0.97f * way * way, 0.10f + 0.25f * way, 0.034f - 0.005f * way, 0xC4F0FA).Smooth(0.03f).Shiny(0.6f);
                }
            });
        }, turn: 78f);
    }

    /// <summary>Carved out of the trunk on which it sits. It never misses a thing.</summary>
    public static void WoodenOwl(Model model)
    {
        model.Cone(0f, 0f, 0f, 0.27f, 0.21f, 0.26f, DarkWood, 0.03f).With(new Bark());
        for (var i = 0; i < 5; i++)
        {
            // 1.26 is about a fifth of a full turn, so the five roots spread evenly around the
            // trunk.
            var (x, z) = MathF.SinCos(i * 1.26f + 0.5f);
            model.Rod(x * 0.20f, 0.07f, z * 0.20f, x * 0.34f, 0.01f, z * 0.34f, 0.065f, 0.025f, DarkWood).Smooth(0.04f);
        }

        model.Cone(0f, 0.25f, 0f, 0.195f, 0.195f, 0.025f, 0xE5BE88, 0.01f).With(new Rings(0.035f));
        model.Blend = 0.03f;
        model.Ellipsoid(0f, 0.52f, 0f, 0.215f, 0.27f, 0.185f, 0xC98A52).With(new Thatch());
        model.Ellipsoid(0f, 0.77f, 0.01f, 0.205f, 0.155f, 0.175f, 0xC98A52).With(new Thatch());
        foreach (var side in (int[])[-1, 1]) model.Rod(side * 0.11f, 0.84f, 0.02f, side * 0.19f, 0.975f, 0.02f, 0.062f, 0.014f, 0xA96C3C);
        // From here on the pieces keep their own edges. The rows of scales hold 4, 3, 4 and 3;
        // each is centred on its own number, so the short rows fall into the gaps of the long
        // ones: -1.5 to 1.5 steps against -1 to 1.
        model.Blend = 0f;

        // Its breast is cut in scales, row by row.
        for (var row = 0; row < 4; row++)
            for (var i = 0; i < 4 - row % 2; i++)
                model.Ellipsoid((i - (3 - row % 2) / 2f) * 0.073f, 0.615f - row * 0.075f, 0.163f - 0.012f * Math.Abs(row - 1), 0.043f, 0.045f, 0.024f, row % 2 == 0 ? 0xF0CE96 : 0xE2B678);
        foreach (var side in (int[])[-1, 1])
        {
            // Each feather sits 0.085 lower than the last, and also a little further in and back,
            // so they overlap like tiles along the wing.
            for (var feather = 0; feather < 3; feather++)
                model.Ellipsoid(side * (0.195f - feather * 0.006f), 0.56f - feather * 0.085f, 0.03f - feather * 0.03f, 0.055f, 0.12f, 0.10f, feather % 2 == 0 ? 0x8F5A38 : 0xA96C3C)
                    .Turn(-14f, 0f, side * 10f);
            // The quarter turn about x lays the disc on its side, so that its flat face looks
            // forward as a ring around the eye.
            model.Cone(side * 0.088f, 0.755f, 0.155f, 0.095f, 0.090f, 0.03f, 0xF7DDAE, 0.01f).Turn(90f, 0f, 0f);
            model.Ball(side * 0.083f, 0.772f, 0.172f, 0.052f, Dark).Shiny(0.8f);
            // The same shift of 0.018 for both eyes, not mirrored, puts the glint on the same side
            // of each.
            model.Ball(side * 0.083f + 0.018f, 0.79f, 0.213f, 0.016f, White);
            model.Ellipsoid(side * 0.07f, 0.275f, 0.15f, 0.055f, 0.03f, 0.06f, Mustard);
        }

        model.Rod(0f, 0.745f, 0.185f, 0f, 0.685f, 0.215f, 0.034f, 0.010f, Mustard);
        model.At(0.24f, 0f, 0.20f, Plants.Mushrooms, scale: 0.5f);
    }

    /// <summary>Hungry all day, and not at all particular.</summary>
    public static void FroggyBin(Model model)
    {
        model.Cone(0f, 0.02f, 0f, 0.22f, 0.285f, 0.42f, Frog, 0.05f);
        model.Ellipsoid(0f, 0.24f, 0.115f, 0.185f, 0.165f, 0.155f, FrogBelly);
        foreach (var side in (int[])[-1, 1])
        {
            model.Ellipsoid(side * 0.19f, 0.04f, 0.17f, 0.12f, 0.05f, 0.13f, 0x4FAF3A);
            // The middle toe reaches furthest, to 0.285; those beside it stay 0.02 behind.
            for (var toe = -1; toe <= 1; toe++) model.Ball(side * 0.19f + toe * 0.07f, 0.03f, 0.285f - 0.02f * Math.Abs(toe), 0.034f, 0x4FAF3A);
            model.Rod(side * 0.27f, 0.34f, 0.05f, side * 0.25f, 0.20f, 0.20f, 0.045f, 0.04f, 0x4FAF3A);
        }

        // A mouth as wide as he is.
        model.Ellipsoid(0f, 0.45f, 0.015f, 0.335f, 0.085f, 0.31f, 0x4FAF3A);
        // Narrower than the green below it and set higher, this leaves a rim of lip all around the
        // open mouth.
        model.Ellipsoid(0f, 0.50f, 0.03f, 0.285f, 0.07f, 0.265f, 0xC24455);
        model.Ellipsoid(0.02f, 0.52f, 0.11f, 0.13f, 0.045f, 0.14f, Pink);
        model.Blend = 0.03f;
        // The lid is tipped back by 24° and grows together with the bulges of the eyes. Those are
        // not turned with it, so a different tilt needs new places for them.
        model.Ellipsoid(0f, 0.74f, -0.10f, 0.325f, 0.125f, 0.235f, Frog).Turn(-24f, 0f, 0f);
        foreach (var side in (int[])[-1, 1]) model.Ball(side * 0.16f, 0.86f, -0.05f, 0.112f, Frog);
        model.Blend = 0f;
        // This piece at the back reaches from 0.48 to 0.72 and joins the lip to the raised lid.
        model.Box(0f, 0.48f, -0.24f, 0.30f, 0.24f, 0.08f, 0x4FAF3A, 0.03f);
        foreach (var side in (int[])[-1, 1])
        {
            model.Ball(side * 0.165f, 0.875f, 0.015f, 0.075f, White).Shiny();
            model.Ball(side * 0.158f, 0.875f, 0.065f, 0.042f, Dark).Shiny();
            model.Ball(side * 0.158f + 0.014f, 0.893f, 0.098f, 0.013f, White);
        }

        model.Ball(-0.12f, 0.56f, 0.02f, 0.062f, White).With(new Lumps(40f, 0.014f));
        model.Box(0.12f, 0.52f, -0.02f, 0.09f, 0.11f, 0.05f, Mustard, 0.01f).Turn(0f, 30f, 18f);
    }

    /// <summary>It turns with every breath of wind, and children blow from the other side.</summary>
    public static void WindSpinner(Model model)
    {
        model.Cone(0f, 0f, 0f, 0.15f, 0.10f, 0.07f, Stone, 0.02f);
        model.Rod(0f, 0.04f, 0f, 0f, 0.82f, 0f, 0.028f, 0.024f, White);
        for (var i = 0; i < 3; i++) model.Ring(0f, 0.20f + i * 0.16f, 0f, 0.026f, 0.012f, i % 2 == 0 ? Coral : Teal);
        for (var i = 0; i < 6; i++)
        {
            var (x, z) = MathF.SinCos(i * MathF.Tau / 6f);
            model.Ellipsoid(x * 0.15f, 0.05f, z * 0.15f, 0.075f, 0.06f, 0.075f, DarkLeaf).With(new Lumps(50f, 0.012f));
            model.Ball(x * 0.17f, 0.11f, z * 0.17f, 0.03f, i % 2 == 0 ? White : Mustard);
        }

        // Everything in here is counted from the hub at 0.86. The axle points along z and the
        // whole head is turned by 45°, so the wheel inside can simply spin about z.
        model.At(0f, 0.86f, 0f, static head =>
        {
            head.Rod(0f, 0f, -0.06f, 0f, 0f, 0.10f, 0.026f, 0.026f, White);
            head.Moving(static (wheel, moment) =>
            {
                var colors = (int[])[Coral, Mustard, Teal, Purple];
                for (var i = 0; i < 8; i++)
                {
                    var color = colors[i % 4];
                    // The wheel makes only half a turn in a loop. Eight sails in four colours
                    // repeat after half a turn: at the end sail 5 stands where sail 1 began, and
                    // both have the same colour. Change the number of sails or colours and the
                    // share of the turn has to be worked out again, or the colours will jump.
                    var sail = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, (i / 8f - moment / 2f) * MathF.Tau);
                    wheel.At(new Vector3(0f, 0f, 0.09f), sail, part =>
                    {
                        part.Ellipsoid(0.040f, 0.195f, 0f, 0.080f, 0.140f, 0.022f, color).Turn(0f, 32f, -14f);
                        // The white spot has the same turn as its sail; otherwise it would sink
                        // into the cloth or stand off from it.
                        part.Ellipsoid(0.040f, 0.265f, 0.014f, 0.030f, 0.034f, 0.016f, White).Turn(0f, 32f, -14f);
                    });
                }

                wheel.Ball(0f, 0f, 0.11f, 0.062f, Brass).Shiny(0.7f);
            });
        }, turn: 45f);
    }

    /// <summary>It bends down to see who is still about. The cat has known it for years.</summary>
    public static void StreetLamp(Model model)
    {
        // Both colours are constants, which is what lets the static lambdas below use them;
        // ordinary locals could not be reached from there.
        const int iron = 0xC8414B;
        const int fur = 0x3E3548;
        model.Cone(-0.12f, 0f, 0.12f, 0.19f, 0.16f, 0.09f, Stone, 0.02f);
        model.Cone(-0.12f, 0.08f, 0.12f, 0.095f, 0.045f, 0.18f, iron, 0.02f);
        // The post has the same place as its foot, so the turn swings only the bow around and
        // leaves the post standing on its base.
        model.At(-0.12f, 0f, 0.12f, static post =>
        {
            var last = new Vector2(0f, 0.22f);
            for (var i = 1; i <= 13; i++)
            {
                // Straight up, then over in a bow.
                var angle = Math.Max(0f, (i - 3f) / 10f) * 3.3f;
                // The first three pieces climb to 0.97 and the other ten follow the bow. At angle
                // 0 the bow starts at (0, 0.97), exactly where the straight part ends. The last
                // angle, 3.3, is a little more than half a turn and brings the tip to about (0.40,
                // 0.93), just above the shade. The shade, its ring and the bulb are set at 0.395
                // by hand and have to follow any change here.
                var next = i <= 3 ? new Vector2(0f, 0.22f + i * 0.25f) : new Vector2(0.20f * (1f - MathF.Cos(angle)), 0.97f + 0.26f * MathF.Sin(angle));
                // Each piece starts as thick as the one before it ended, so the post thins from
                // 0.033 to 0.020 without steps.
                post.Rod(last.X, last.Y, 0f, next.X, next.Y, 0f, 0.034f - 0.001f * i, 0.033f - 0.001f * i, iron);
                last = next;
            }

            post.Ring(0f, 0.30f, 0f, 0.045f, 0.020f, Brass);
            post.Ring(0f, 0.96f, 0f, 0.034f, 0.018f, Brass);
            post.Cone(0.395f, 0.70f, 0f, 0.205f, 0.045f, 0.20f, 0xFBF3E2, 0.02f).With(new Segments(0xF7CE6A, 6));
            post.Ring(0.395f, 0.705f, 0f, 0.195f, 0.020f, iron);
            // The bulb is centred below the edge of the shade at 0.70, so its lower part shows and
            // can be seen to glow.
            post.Ball(0.395f, 0.655f, 0f, 0.125f, 0xFFEFA8).Glowing(0.8f);
        }, turn: 45f);
        model.At(0.26f, 0f, 0.02f, static cat =>
        {
            cat.Blend = 0.02f;
            cat.Ellipsoid(0f, 0.13f, -0.01f, 0.085f, 0.13f, 0.085f, fur);
            cat.Ball(0f, 0.285f, 0.02f, 0.080f, fur);
            foreach (var side in (int[])[-1, 1]) cat.Rod(side * 0.048f, 0.33f, 0.01f, side * 0.062f, 0.385f, 0.005f, 0.026f, 0.006f, fur);
            // The tail is made of two rods that meet at (0.17, 0.03, 0.03) and curl around to the
            // front paws.
            cat.Rod(0.07f, 0.035f, -0.04f, 0.17f, 0.03f, 0.03f, 0.028f, 0.026f, fur);
            cat.Rod(0.17f, 0.03f, 0.03f, 0.15f, 0.03f, 0.13f, 0.026f, 0.022f, fur);
            cat.Blend = 0f;
            cat.Ellipsoid(0f, 0.14f, 0.065f, 0.042f, 0.075f, 0.024f, White);
            foreach (var side in (int[])[-1, 1])
            {
                cat.Ball(side * 0.034f, 0.295f, 0.090f, 0.020f, 0xFFD84A).Shiny();
                cat.Ball(side * 0.034f, 0.295f, 0.106f, 0.009f, Dark);
                cat.Ellipsoid(side * 0.032f, 0.02f, 0.08f, 0.026f, 0.020f, 0.034f, White);
            }

            cat.Ball(0f, 0.268f, 0.102f, 0.011f, Pink);
        }, turn: 30f);
    }

    /// <summary>The lid is always open. They stay for the company.</summary>
    public static void FireflyJar(Model model)
    {
        model.Cone(0f, 0f, 0f, 0.33f, 0.30f, 0.07f, DarkWood, 0.02f).With(new Bark());
        model.Cone(0f, 0.06f, 0f, 0.28f, 0.28f, 0.025f, 0xE5BE88, 0.01f).With(new Rings(0.04f));

        // Dusk lives inside, so that they shine at noon too.
        model.Blend = 0.03f;
        // The jar is built as a solid body, so whatever seems to be inside is set on its skin. The
        // wall runs from 0.27 at the foot to 0.285 at the shoulder, and grass and fireflies follow
        // those numbers; a wider jar would swallow them.
        model.Cone(0f, 0.08f, 0f, 0.27f, 0.285f, 0.48f, 0x285A8C, 0.10f).Shiny(0.9f);
        model.Cone(0f, 0.50f, 0f, 0.20f, 0.175f, 0.15f, 0x3F7CA8, 0.03f).Shiny(0.9f);
        model.Blend = 0f;
        model.Ring(0f, 0.655f, 0f, 0.175f, 0.034f, 0xD6F1F7).Shiny(0.9f);
        model.Ring(0f, 0.10f, 0f, 0.245f, 0.030f, 0x8CC6DC).Shiny(0.9f);
        for (var i = 0; i < 15; i++)
        {
            var (x, z) = MathF.SinCos(i * MathF.Tau / 15f);
            // The blades lean with the wall and end at 0.21, 0.27 or 0.33 in turn.
            model.Rod(x * 0.270f, 0.12f, z * 0.270f, x * 0.284f, 0.21f + 0.06f * (i % 3), z * 0.284f, 0.022f, 0.006f, i % 2 == 0 ? 0x7CCB4A : 0x4E9A4A);
        }

        for (var i = 0; i < 13; i++)
        {
            var (x, z) = MathF.SinCos(i * MathF.Tau / 13f);
            // The remainders are taken from left to right and give 0, 2, 1, 1, 0 over and over, so
            // the fireflies look scattered yet are the same in every build. The lowest are at
            // 0.29, and the highest, such as the second, at 0.29 + 0.17 + 0.03 = 0.49, below the
            // neck.
            var y = 0.29f + 0.085f * ((i * 2) % 5 % 3) + 0.03f * (i % 2);
            model.Ball(x * 0.272f, y, z * 0.272f, 0.036f, 0xFFF08A).Glowing(0.95f);
            model.Ellipsoid(x * 0.280f, y + 0.034f, z * 0.280f, 0.030f, 0.012f, 0.030f, White);
        }

        // The lid is set above the rim at 0.655 and tipped by 20°, which leaves the jar open.
        model.At(0f, 0.72f, 0f, static lid =>
        {
            lid.Cone(0f, 0f, 0f, 0.21f, 0.20f, 0.05f, Coral, 0.02f).Turn(0f, 0f, 20f).With(new Segments(White, 8));
            lid.Ball(-0.02f, 0.07f, 0f, 0.034f, Brass).Shiny();
        });
        model.Ring(0f, 0.585f, 0f, 0.205f, 0.016f, Coral);
    }

    /// <summary>Ready to leave. Its ropes have been of another opinion since spring.</summary>
    public static void HotAirBasket(Model model)
    {
        model.Cone(0f, 0f, 0f, 0.34f, 0.32f, 0.03f, 0x8FC45A, 0.01f);
        model.Box(0f, 0.07f, 0f, 0.30f, 0.22f, 0.30f, 0xD9A45E, 0.04f).With(new Waffle(18f));
        model.Box(0f, 0.27f, 0f, 0.34f, 0.04f, 0.34f, DarkWood, 0.015f);
        model.Box(0f, 0.28f, 0f, 0.26f, 0.04f, 0.26f, 0x5A4030, 0.01f);
        foreach (var x in (int[])[-1, 1])
        {
            foreach (var z in (int[])[-1, 1])
            {
                // One pass of the loops makes a corner: a line up to the balloon, a rope down to a
                // peg, the peg itself and a sandbag. The line ends at 0.66, a little above the
                // balloon's lower edge at 0.62.
                model.Rod(x * 0.15f, 0.28f, z * 0.15f, x * 0.13f, 0.66f, z * 0.13f, 0.010f, 0.010f, Dark);
                model.Rod(x * 0.16f, 0.24f, z * 0.16f, x * 0.34f, 0.03f, z * 0.34f, 0.008f, 0.008f, Cream);
                model.Cone(x * 0.34f, 0f, z * 0.34f, 0.022f, 0.018f, 0.07f, DarkWood, 0.005f);
                // Where x and z have the same sign the bag is cream, so bags of one colour face
                // each other across the basket.
                model.Ellipsoid(x * 0.175f, 0.19f, z * 0.175f, 0.045f, 0.065f, 0.045f, x == z ? Cream : Coral);
            }
        }

        // He keeps a lookout.
        model.At(0f, 0.30f, 0.02f, static bear =>
        {
            // The bear's numbers start from a point just above the basket's rim, so only a body
            // and head in one ball are needed.
            bear.Ball(0f, 0.09f, 0f, 0.088f, 0xC98A52);
            foreach (var side in (int[])[-1, 1])
            {
                bear.Ball(side * 0.066f, 0.160f, -0.01f, 0.032f, 0xC98A52);
                bear.Ball(side * 0.034f, 0.108f, 0.076f, 0.012f, Dark);
            }

            bear.Ellipsoid(0f, 0.072f, 0.078f, 0.038f, 0.030f, 0.026f, Cream);
            bear.Ball(0f, 0.085f, 0.102f, 0.012f, Dark);
        }, turn: 45f);
        // The neck ends at 0.89 with a radius of 0.335, and the balloon is about as wide at that
        // height, so the two meet without a ledge. Both have six segments in the same colour,
        // which lets the stripes run on from one to the other.
        model.Cone(0f, 0.62f, 0f, 0.13f, 0.335f, 0.27f, Coral, 0.02f).Smooth(0.05f).With(new Segments(Cream, 6));
        model.Ellipsoid(0f, 1.08f, 0f, 0.395f, 0.385f, 0.395f, Coral).Smooth(0.05f).With(new Segments(Cream, 6));
        model.Ring(0f, 1.04f, 0f, 0.392f, 0.026f, Teal);
        // The stars follow the teal ring: the same height of 1.04, and a radius of 0.40 just
        // outside its 0.392.
        model.Around(12, 0.40f, static (star, i) => star.Ball(0f, 1.04f, 0f, 0.034f, i % 2 == 0 ? Mustard : White));
        // 1.465 is the very top of the balloon, 1.08 + 0.385.
        model.Ball(0f, 1.465f, 0f, 0.045f, Mustard).Shiny();
    }

    private static void SittingFrog(Model model)
    {
        // Body and head grow together into one shape; the belly, legs and eyes that follow are
        // laid on without blending.
        model.Blend = 0.02f;
        model.Ellipsoid(0f, 0.09f, -0.02f, 0.125f, 0.11f, 0.135f, Frog);
        model.Ellipsoid(0f, 0.195f, 0.05f, 0.125f, 0.075f, 0.095f, Frog);
        model.Blend = 0f;
        model.Ellipsoid(0f, 0.08f, 0.085f, 0.085f, 0.08f, 0.055f, FrogBelly);
        foreach (var side in (int[])[-1, 1])
        {
            model.Ellipsoid(side * 0.125f, 0.05f, -0.03f, 0.05f, 0.06f, 0.095f, 0x4FAF3A);
            model.Ellipsoid(side * 0.12f, 0.01f, 0.07f, 0.05f, 0.018f, 0.06f, 0x4FAF3A);
            model.Rod(side * 0.08f, 0.12f, 0.09f, side * 0.07f, 0.015f, 0.14f, 0.026f, 0.024f, 0x4FAF3A);
            // Bulge, white and pupil sit one before the other along z, each smaller than the last,
            // so that all three can be seen from the front.
            model.Ball(side * 0.068f, 0.262f, 0.045f, 0.044f, Frog);
            model.Ball(side * 0.070f, 0.268f, 0.070f, 0.031f, White).Shiny();
            model.Ball(side * 0.068f, 0.268f, 0.092f, 0.018f, Dark).Shiny();
        }

        // The fountain's jet starts here. With the scale of 1.5 and the place given by
        // FrogFountain, this mouth is at about y = 0.52 and z = 0.08, and the first drop at 0.53
        // and 0.10. Move the mouth and the jet has to be moved as well.
        model.Ball(0f, 0.19f, 0.14f, 0.024f, 0x7A3340);
    }
}
