/*
 * Builds one round stage with a tent roof in three states: closed with canvas, decorated, and with
 * a band playing. Each public method starts with Stage, which gives the common floor, posts and
 * roof in its own two colours, and then adds what belongs to that state. Things on the stage go
 * through OnStage, which takes positions as the audience sees them, while things on the plaza are
 * placed by plain x and z. Only the party moves: its lights and musicians are built inside Moving
 * from the moment they are given, so a picture depends on that moment alone.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>The stage on the plaza: shut until there is something to celebrate, then decked, then with a band.</summary>
internal static class FestivalGround
{
    private const int Flagstones = 0xE9CFAE;
    private const float StageHeight = 0.25f;
    /// <summary>
    /// The stage stands a little behind the middle of the plaza. Whatever hangs on it or stands on
    /// it adds this to its z.
    /// </summary>
    private const float StageDepth = -0.3f;
    private const float MastHeight = 1.3f;
    private const float MastPlace = 1.72f;

    private static readonly int[] Colors = [Coral, Mustard, Teal, Pink];

    /// <summary>
    /// Opposite corners of the plaza: seen along the diagonal, the first is on the far left and the
    /// second on the far right.
    /// </summary>
    private static readonly (float X, float Z)[] Masts = [(-MastPlace, MastPlace), (MastPlace, -MastPlace)];

    /// <summary>Canvas all around, faded by the sun; nobody has used the broom for a while.</summary>
    public static void Asleep(Model model)
    {
        const int faded = 0xB9A8D6;
        const int cream = 0xF1E3C2;
        Stage(model, faded, cream);
        // Closes the space between floor and roof: it goes from 0.25 to 1.29, and the roof begins
        // at 1.25, so no slit is left.
        model.Cone(0f, StageHeight, StageDepth, 1.14f, 1.18f, 1.04f, cream, 0.02f).With(new Segments(faded, 12));
        // At 1.12 from the middle the door sits in the canvas, whose radius is 1.14 or more, and
        // its front comes out at 1.185.
        OnStage(model, 0f, 1.12f, static door =>
        {
            door.Box(0f, 0.02f, 0.02f, 0.44f, 0.86f, 0.09f, 0x9C8AC0, 0.03f);
            // Five slanted stitches, 0.14 apart, just in front of the door's face.
            for (var i = 0; i < 5; i++) door.Rod(-0.05f, 0.16f + 0.14f * i, 0.085f, 0.05f, 0.23f + 0.14f * i, 0.085f, 0.013f, 0.013f, White);
            door.Box(0f, 0.40f, 0.11f, 0.30f, 0.19f, 0.03f, Wood, 0.02f).Turn(0f, 0f, -5f);
            // Everybody knows what a moon on a door means.
            door.Ball(0f, 0.50f, 0.115f, 0.062f, Mustard).Paint();
            // In the colour of the board, smaller, and shifted to the upper right, so it leaves a
            // crescent of the ball before it. The two have to be moved together.
            door.Ball(0.03f, 0.515f, 0.122f, 0.052f, Wood).Paint();
        });
        foreach (var (x, z) in Masts) Mast(model, x, z);
        model.At(-1.25f, 0.05f, 1.15f, static parasol => Folded(parasol, Teal));
        model.At(0.85f, 0.05f, 1.5f, static broom =>
        {
            broom.Cone(0f, 0f, 0f, 0.20f, 0.05f, 0.13f, 0xC98A4A, 0.03f).With(new Lumps(40f, 0.02f));
            broom.Rod(0.18f, 0.03f, 0f, 0.42f, 0.62f, -0.16f, 0.018f, 0.018f, Wood);
            broom.Cone(0.17f, 0f, 0.01f, 0.10f, 0.04f, 0.16f, 0xF0C766, 0.02f);
        });
        model.At(1.3f, 0.05f, -1.2f, static parasol => Folded(parasol, Coral));
    }

    /// <summary>Pennants hang, the drums wait, and somebody has still to unpack.</summary>
    public static void Decked(Model model)
    {
        Stage(model, Purple, Mustard);
        // Sets up the masts as well, so they must not be added here a second time.
        Pennants(model);
        OnStage(model, 0f, 0.2f, Drums);
        OnStage(model, -0.6f, 0.85f, static crate => crate.Crate(Coral), scale: 1.2f);
        OnStage(model, 0.55f, 0.85f, static chest =>
        {
            chest.Box(0f, 0f, 0f, 0.42f, 0.17f, 0.22f, 0x6B4A3A, 0.05f);
            // Wider and deeper than the chest by 0.01, so that the band shows on all its sides.
            chest.Box(0f, 0.07f, 0f, 0.43f, 0.02f, 0.23f, Mustard, 0.005f);
        });
        model.At(-1.3f, 0.05f, 1.15f, static parasol => parasol.Parasol(Teal), scale: 1.3f);
        model.At(1.3f, 0.05f, -1.2f, static parasol => Folded(parasol, Coral));
        model.At(1.35f, 0.05f, 0.95f, static parcel => Gate.Present(parcel, 0.32f, Wood, White), turn: 20f);
    }

    /// <summary>Four who play, lights from the top of the tent to each mast, and balloons.</summary>
    public static void Party(Model model)
    {
        Stage(model, Purple, Mustard);
        foreach (var (x, z) in Masts) Mast(model, x, z);
        model.Moving(static (lights, moment) =>
        {
            const int bulbs = 13;
            foreach (var (x, z) in Masts)
            {
                // Starts at 1 because 0 would be the top of the tent; the last bulb is at the top
                // of the mast.
                for (var i = 1; i <= bulbs; i++)
                {
                    var way = i / (float)bulbs;
                    // A straight line from the top of the tent at 2.24 to the mast at 1.3, less a
                    // sag that is 0 at both ends and 0.125 halfway. At way 0.5 the height is
                    // 1.645. Pennants has the same formula, and both rely on the height of the
                    // ball in Stage.
                    var height = 2.24f + (MastHeight - 2.24f) * way - 0.5f * way * (1f - way);
                    // The glow swings between 0 and 0.6, and each bulb is a quarter of a cycle
                    // ahead of the one before. As there are four colours too, bulbs of one colour
                    // shine together. The cycle closes when moment has gone from 0 to 1.
                    lights.Ball(x * way, height, StageDepth + (z - StageDepth) * way, 0.055f, Colors[i % Colors.Length])
                        .Glowing(0.30f + 0.30f * MathF.Sin((moment + i * 0.25f) * MathF.Tau));
                }
            }
        });
        model.Moving(static (band, moment) =>
        {
            // Every second player is a quarter of a cycle ahead, so two are at the top of their
            // step while the other two are down.
            Musician(band, -0.75f, moment, 0xF6C9A0, Trumpet);
            Musician(band, -0.26f, moment + 0.25f, 0xA9714B, Trombone);
            Musician(band, 0.25f, moment, 0xE0A576, Tuba);
            // The drummer's sticks follow the plain moment, without the quarter that his body is
            // ahead.
            Musician(band, 0.76f, moment + 0.25f, 0x7C4F38, player => Drum(player, moment));
        });
        model.At(-1.3f, 0.05f, 1.15f, static parasol => parasol.Parasol(Teal), scale: 1.3f);
        model.At(1.3f, 0.05f, -1.2f, static parasol => parasol.Parasol(Coral), scale: 1.3f);
        foreach (var (x, z) in Masts) model.At(x, MastHeight - 0.35f, z, Balloons);
    }

    private static void Stage(Model model, int first, int second)
    {
        model.Plinth(3.9f, 3.9f, Flagstones);
        // From the plaza's surface at 0.05 up to StageHeight, where OnStage puts things.
        model.Cone(0f, 0.05f, StageDepth, 1.35f, 1.30f, StageHeight - 0.05f, Wood, 0.03f).With(new Planks(0.14f, Axis3.X));
        // SinCos gives the sine first, so the posts stand at +x, -z, -x and +z. The audience looks
        // along the diagonal, between the posts at +x and +z, and nothing blocks the front.
        foreach (var angle in (float[])[90f, 180f, 270f, 360f])
        {
            var (x, z) = MathF.SinCos(angle * MathF.PI / 180f);
            // Both ends are hidden: the foot at 0.2 is inside the floor, and the head at 1.35 is
            // inside the roof.
            model.Rod(1.16f * x, 0.2f, StageDepth + 1.16f * z, 1.16f * x, 1.35f, StageDepth + 1.16f * z, 0.04f, 0.04f, White);
        }

        model.Cone(0f, 1.25f, StageDepth, 1.36f, 0.05f, 0.95f, first, 0.03f).With(new Segments(second, 8));
        // The cords of lights and pennants start at this height; a change here has to be made in
        // both of their formulas too.
        model.Ball(0f, 2.24f, StageDepth, 0.08f, Mustard).Shiny();
        model.At(0f, 2.20f, StageDepth, static flag => flag.Flag(0.5f, Coral));
    }

    /// <summary>As the audience sees it.</summary>
    /// <param name="aside">To the right.</param>
    /// <param name="near">Towards the audience, from the middle of the stage.</param>
    private static void OnStage(Model model, float aside, float near, Action<Model> build, float scale = 1f)
    {
        var half = MathF.Sqrt(0.5f);
        // Turns the audience's directions by 45 degrees into x and z, and turns the thing by as
        // much, so its own z points at the audience. For aside 0 and near 1.12 this gives x 0.79
        // and z 0.49.
        model.At((near + aside) * half, StageHeight, StageDepth + (near - aside) * half, build, turn: 45f, scale: scale);
    }

    private static void Mast(Model model, float x, float z)
    {
        model.Rod(x, 0.05f, z, x, MastHeight, z, 0.035f, 0.035f, White);
        model.Ball(x, MastHeight, z, 0.06f, Mustard).Shiny();
    }

    private static void Pennants(Model model)
    {
        foreach (var (x, z) in Masts)
        {
            Mast(model, x, z);
            // Eight pennants at ninths of the way, which leaves the tent's top and the mast free.
            for (var i = 1; i < 9; i++)
            {
                var way = i / 9f;
                var height = 2.24f + (MastHeight - 2.24f) * way - 0.5f * way * (1f - way);
                model.Pennant(x * way, height, StageDepth + (z - StageDepth) * way, 0.15f, 0.22f, Colors[i % Colors.Length], turn: 45f);
            }
        }
    }

    private static void Folded(Model model, int color)
    {
        model.Rod(0f, 0f, 0f, 0f, 0.95f, 0f, 0.02f, 0.02f, White);
        model.Cone(0f, 0.32f, 0f, 0.10f, 0.03f, 0.58f, color, 0.02f).With(new Segments(White, 5));
        model.Ring(0f, 0.52f, 0f, 0.075f, 0.012f, Mustard);
        model.Cone(0f, 0f, 0f, 0.10f, 0.07f, 0.04f, DarkWood, 0.005f);
        // A stack beside the pole: each piece is 0.11 high but only 0.10 above the last, so they
        // sit in one another, with the middle one in the parasol's colour.
        for (var i = 0; i < 3; i++) model.Cone(0.24f, 0.10f * i, 0.06f, 0.055f, 0.085f, 0.11f, i == 1 ? color : Wood, 0.01f);
    }

    private static void Balloons(Model model)
    {
        foreach (var (x, y, z, color) in ((float, float, float, int)[])[(-0.12f, 0.62f, 0.04f, Coral), (0.13f, 0.66f, -0.03f, Teal), (0.01f, 0.84f, 0.02f, Mustard)])
        {
            // All strings start at one point and end 0.015 inside their balloon.
            model.Rod(0f, 0f, 0f, x, y - 0.12f, z, 0.006f, 0.006f, White);
            model.Ellipsoid(x, y, z, 0.115f, 0.135f, 0.115f, color).Shiny(0.5f);
        }
    }

    /// <summary>In the band's red jacket, stepping from one foot to the other.</summary>
    private static void Musician(Model model, float aside, float beat, int skin, Action<Model> instrument) => OnStage(model, aside, 1.0f, player =>
    {
        var person = new Person
        {
            Skin = skin, Top = Coral, Bottom = White, Shoes = Dark, Pushes = true, Hat = head =>
            {
                head.Cone(0f, 0.450f, -0.025f, 0.088f, 0.080f, 0.050f, Coral, 0.015f);
                head.Ring(0f, 0.458f, -0.025f, 0.089f, 0.010f, Mustard);
                head.Ellipsoid(0f, 0.535f, 0.020f, 0.020f, 0.050f, 0.020f, White);
            },
        };
        // The player rises twice in a cycle but swings to each side once, so each rise goes with
        // one side: at beat 0.25 it is 0.025 up and turned by 7, at 0.75 as high and turned by -7.
        player.At(0f, 0.025f * MathF.Abs(MathF.Sin(beat * MathF.Tau)), 0f, figure =>
        {
            // The pose itself stays fixed; all movement comes from the placement around it. The
            // instrument is built in the same space, so it is enlarged with the figure and moves
            // with it, and its coordinates are those of the figure before scaling.
            person.Build(figure, 0f, Gait.Walking);
            instrument(figure);
        }, turn: 7f * MathF.Sin(beat * MathF.Tau), scale: 1.42f);
    });

    private static void Trumpet(Model model)
    {
        model.Rod(0.03f, 0.350f, 0.09f, 0.05f, 0.325f, 0.27f, 0.014f, 0.014f, Mustard).Shiny();
        Bell(model, 0.05f, 0.325f, 0.25f);
        model.Box(0.035f, 0.295f, 0.17f, 0.03f, 0.06f, 0.06f, 0xD9962A, 0.01f).Shiny();
    }

    private static void Trombone(Model model)
    {
        // Two parallel tubes, joined at the far end by the next one; the third leads back to the
        // bell.
        foreach (var x in (float[])[0.015f, 0.065f]) model.Rod(x, 0.350f, 0.09f, x, 0.245f, 0.34f, 0.011f, 0.011f, Mustard).Shiny();
        model.Rod(0.015f, 0.245f, 0.34f, 0.065f, 0.245f, 0.34f, 0.011f, 0.011f, Mustard).Shiny();
        model.Rod(0.015f, 0.350f, 0.09f, 0.10f, 0.350f, 0.16f, 0.011f, 0.011f, Mustard).Shiny();
        Bell(model, 0.10f, 0.350f, 0.16f);
    }

    /// <summary>
    /// Turning by 1.5 radians, a little less than a right angle, lays the upright cone forward with
    /// its mouth tilted slightly up.
    /// </summary>
    private static void Bell(Model model, float x, float y, float z) => model.At(
        new Vector3(x, y, z), Quaternion.CreateFromAxisAngle(Vector3.UnitX, 1.5f), static bell =>
        {
            bell.Cone(0f, 0f, 0f, 0.016f, 0.066f, 0.09f, Mustard, 0.004f).Shiny();
            // A dark disc just within the rim makes the solid cone look hollow.
            bell.Ellipsoid(0f, 0.088f, 0f, 0.050f, 0.008f, 0.050f, 0xA86A1C);
        });

    private static void Tuba(Model model)
    {
        model.Rod(0.02f, 0.345f, 0.09f, 0.07f, 0.285f, 0.14f, 0.012f, 0.012f, Mustard).Shiny();
        model.Ellipsoid(0.03f, 0.215f, 0.135f, 0.085f, 0.105f, 0.050f, Mustard).Shiny();
        // This one opens upwards and needs no turn; the dark disc at 0.485 lies just below its rim
        // at 0.49.
        model.Cone(0.115f, 0.26f, 0.13f, 0.035f, 0.115f, 0.23f, Mustard, 0.008f).Shiny();
        model.Ellipsoid(0.115f, 0.485f, 0.13f, 0.085f, 0.010f, 0.085f, 0xA86A1C);
    }

    private static void Drum(Model model, float moment)
    {
        model.Cone(0f, 0.10f, 0.19f, 0.115f, 0.115f, 0.13f, Teal, 0.01f);
        model.Ring(0f, 0.115f, 0.19f, 0.115f, 0.012f, White);
        model.Ring(0f, 0.225f, 0.19f, 0.115f, 0.012f, White);
        model.Cone(0f, 0.225f, 0.19f, 0.105f, 0.105f, 0.012f, Cream, 0.004f);
        foreach (var side in (float[])[-1f, 1f])
        {
            // Max cuts off the negative half of the wave, so one stick rests while the other
            // rises. At moment 0.125 the right one is up by 0.09, at 0.375 the left one, and each
            // strikes twice in a cycle.
            var lift = 0.09f * MathF.Max(0f, side * MathF.Sin(moment * 2f * MathF.Tau));
            model.Rod(side * 0.065f, 0.235f, 0.10f, side * 0.025f, 0.25f + lift, 0.21f, 0.010f, 0.012f, Wood);
        }
    }

    private static void Drums(Model model)
    {
        // Built upright and then laid on its side. The skin in the next line is turned and moved
        // in the same way and sits 0.125 forward, just past half the drum's length of 0.24, so it
        // covers the front. Change both together.
        model.Cone(0f, 0.04f, 0f, 0.22f, 0.22f, 0.24f, Coral, 0.02f).Turn(90f, 0f, 0f).Move(0f, 0.06f, 0f);
        model.Cone(0f, 0.15f, 0.125f, 0.20f, 0.20f, 0.02f, Cream, 0.005f).Turn(90f, 0f, 0f).Move(0f, 0.06f, 0f);
        foreach (var (x, color) in ((float, int)[])[(-0.27f, Mustard), (0.27f, Teal)])
        {
            model.Cone(x, 0.18f, 0.02f, 0.12f, 0.12f, 0.16f, color, 0.015f);
            model.Cone(x, 0.33f, 0.02f, 0.125f, 0.125f, 0.02f, Cream, 0.005f);
            model.Rod(x, 0f, 0.02f, x, 0.2f, 0.02f, 0.014f, 0.014f, Dark);
            // The stands are further out than the drums, at 0.378 to each side, and behind them.
            model.Rod(x * 1.4f, 0f, -0.12f, x * 1.4f, 0.56f, -0.12f, 0.010f, 0.010f, Dark);
            model.Cone(x * 1.4f, 0.56f, -0.12f, 0.14f, 0.02f, 0.025f, Mustard, 0.004f).Shiny();
        }
    }
}
