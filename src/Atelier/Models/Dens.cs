/*
 * Builds dens out of simple shapes: each public method adds one den to the Model it is given,
 * standing on y = 0 with its way in towards +Z. Order matters: the body comes first, then the cut
 * that hollows out the entrance, then the bedding and trimmings that lie inside or around the
 * hole. ReedHut, RootDen and SandyGrotto share the sequence Porch, Open, Arch, Bed, while RockCave
 * uses Open and Bed. Those helpers work around x = 0 and take their sizes from Radius, so changing
 * it moves passage, hole and arch together but not the bodies. LeafNest and Igloo carve openings
 * of their own, with other sizes and centres.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>The finer homes within a home: those who know the plain hut of their landscape look up to them.</summary>
internal static class Dens
{
    /// <summary>Of the way in.</summary>
    private const float Radius = 0.31f;

    /// <summary>Two storeys of woven reed, with a lantern for those who come late.</summary>
    public static void ReedHut(Model model)
    {
        const int reed = 0xF0CB66, band = 0xD9643C;
        model.Ellipsoid(0f, 0.04f, -0.08f, 0.88f, 0.78f, 0.80f, reed).With(new Thatch()).With(new Steps(0.24f, 0.03f));
        // The upper storey is centred at 0.74 while the lower one tops out at 0.04 + 0.78 = 0.82,
        // so the two overlap and leave no gap. The ring that follows sits near the upper storey's
        // widest line and covers the overhang.
        model.Ellipsoid(0f, 0.74f, -0.08f, 0.56f, 0.60f, 0.52f, 0xE0B44E).With(new Thatch()).With(new Steps(0.22f, 0.03f));
        model.Ring(0f, 0.72f, -0.08f, 0.545f, 0.060f, band).With(new Segments(Cream, 12));
        model.Ring(0f, 1.20f, -0.08f, 0.330f, 0.050f, Teal);
        for (var i = 0; i < 11; i++)
        {
            // Eleven steps of 0.571 radians make 6.28, a full circle, so changing the count means
            // changing the angle too. The tips end at 1.62, 1.56 or 1.50 by i % 3, which keeps the
            // tuft ragged.
            var (x, z) = MathF.SinCos(i * 0.571f);
            model.Rod(
                x * 0.05f, 1.26f, z * 0.05f - 0.08f, x * 0.19f, 1.62f - i % 3 * 0.06f, z * 0.19f - 0.08f, 0.035f, 0.012f,
                i % 2 == 0 ? reed : 0xC9923F);
        }

        Porch(model, 0.82f, 0xE0B44E, static porch => porch.With(new Thatch()));
        Open(model, 0x4E3328);
        Arch(model, 0.82f, 11, static i => i % 2 == 0 ? band : Cream);
        Bed(model, Teal);
        // The depth is worked out by hand: at height 0.98 the front of the upper storey lies at
        // -0.08 + 0.52 * sqrt(1 - 0.4²), about 0.40. Resize that storey and the window floats or
        // sinks.
        model.At(0f, 0.98f, 0.38f, static window => window.RoundWindow(0.11f, Cream));
        model.Rod(0.64f, 0f, 0.80f, 0.62f, 0.62f, 0.80f, 0.026f, 0.022f, DarkWood);
        // The arm starts exactly where the post ends, and the lamp hangs below its far end at x =
        // 0.76. Move the three together.
        model.Rod(0.62f, 0.62f, 0.80f, 0.76f, 0.60f, 0.80f, 0.022f, 0.018f, DarkWood);
        model.At(0.76f, 0.47f, 0.80f, static lamp => lamp.PaperLamp(0xFFC04A, 0.095f));
        model.At(-0.72f, 0f, 0.62f, HabitatObjects.TallGrass, scale: 0.62f);
    }

    /// <summary>Woven of everything that climbs, and hung where it rocks a little.</summary>
    public static void LeafNest(Model model)
    {
        const int trunk = 0x8A5E42;
        // Blend belongs to the model and not to a single shape, so it holds for the trunk,
        // branches and roots until it is set back. The rods also share end points and radii, 0.11
        // and then 0.075, so the limb runs on without a step.
        model.Blend = 0.05f;
        model.Rod(-0.62f, 0f, -0.50f, -0.50f, 0.95f, -0.42f, 0.16f, 0.11f, trunk).With(new Bark());
        model.Rod(-0.50f, 0.95f, -0.42f, 0.02f, 1.42f, -0.06f, 0.11f, 0.075f, trunk).With(new Bark());
        model.Rod(0.02f, 1.42f, -0.06f, 0.48f, 1.40f, 0.02f, 0.075f, 0.035f, trunk).With(new Bark());
        foreach (var (x, z) in ((float, float)[])[(-0.92f, -0.40f), (-0.56f, -0.14f), (-0.36f, -0.72f)])
            model.Rod(-0.60f, 0.10f, -0.48f, x, 0f, z, 0.08f, 0.04f, trunk).With(new Bark());
        model.Blend = 0f;
        model.Ellipsoid(0.06f, 0.58f, 0.08f, 0.64f, 0.56f, 0.58f, 0xB98046).With(new Waffle(4.5f)).With(new Lumps(16f, 0.018f));
        // The cord starts at 1.10, just inside the nest, whose top is at 0.58 + 0.56 = 1.14, and
        // ends at the bend of the branch at 1.42.
        model.Rod(0.06f, 1.10f, 0.04f, 0.06f, 1.42f, -0.02f, 0.045f, 0.045f, Mustard);
        model.Ellipsoid(0.02f, 0.58f, 0.56f, 0.36f, 0.34f, 0.36f, 0x4E3328).Cut();
        for (var i = 0; i < 15; i++)
        {
            // The wreath follows the hole cut just above, at radii 0.385 and 0.36 against 0.36 and
            // 0.34, so it covers the rim. Fifteen is a multiple of three, so the colours still
            // alternate where the circle closes.
            var (x, y) = MathF.SinCos(i * MathF.Tau / 15f);
            model.Ellipsoid(
                0.02f + x * 0.385f, 0.58f + y * 0.36f, 0.55f, 0.085f, 0.085f, 0.060f,
                i % 3 == 0 ? Coral : i % 3 == 1 ? 0x7CCB54 : 0x4FB04A);
        }

        // The bedding lies within the hollow, so it has to be added after the cut.
        model.Ellipsoid(0.02f, 0.34f, 0.42f, 0.27f, 0.08f, 0.20f, 0xF2CB5E).With(new Thatch());
        model.Ellipsoid(-0.02f, 0.41f, 0.38f, 0.19f, 0.08f, 0.13f, Pink).With(new Dots(White, 0.09f, 0.02f));
        for (var i = 0; i < 13; i++)
        {
            // The angle is used twice: 0.483 radians here and 27.7 degrees as the turn below are
            // the same step, which makes each leaf point away from the cord. Thirteen steps close
            // the circle; change both numbers along with the count.
            var (x, z) = MathF.SinCos(i * 0.483f);
            model.At(0.06f + x * 0.16f, 1.12f, 0.04f + z * 0.16f, leaf => leaf
                .Ellipsoid(0f, -0.02f, 0.26f, 0.17f, 0.030f, 0.34f, (i % 3) switch { 0 => 0x3FA048, 1 => 0x58B84C, _ => 0x8FD65C })
                    .Turn(30f, 0f, 0f), turn: i * 27.7f);
        }

        foreach (var (x, y, z, size) in ((float, float, float, float)[])
            [(-0.56f, 1.22f, -0.40f, 0.34f), (0.02f, 1.60f, -0.12f, 0.36f), (0.46f, 1.50f, 0f, 0.25f)])
            model.Ellipsoid(x, y, z, size, size * 0.55f, size, 0x6CC04E).With(new Foliage()).With(new Lumps(26f, 0.02f));
        // Each step is 0.06 higher and 0.06 further back than the last. The fourth has its top at
        // 0.21 + 0.05 = 0.26, level with the lower edge of the hole at 0.58 - 0.34 = 0.24.
        for (var i = 0; i < 4; i++)
            model.Box(0.02f, 0.03f + i * 0.06f, 0.84f - i * 0.06f, 0.34f, 0.05f, 0.08f, i % 2 == 0 ? Wood : 0xE0A868, 0.02f);
    }

    /// <summary>Under a tree that stands on its toes.</summary>
    public static void RootDen(Model model)
    {
        const int root = 0x9A6A44;
        model.Ellipsoid(0f, 0.02f, -0.10f, 0.88f, 0.80f, 0.80f, 0x7DB84A).With(new Foliage()).With(new Lumps(14f, 0.022f));
        model.Blend = 0.05f;
        // These are the points where the roots meet the ground. The front pair stays at x = ±0.54
        // to leave room for the porch, which reaches Radius + 0.08 = 0.39 to each side.
        foreach (var (x, z) in ((float, float)[])
            [(0.54f, 0.64f), (-0.54f, 0.64f), (0.92f, 0.04f), (-0.92f, 0.10f), (0.5f, -0.78f), (-0.5f, -0.78f)])
        {
            // A root is two rods that meet at a knee, 74% of the way out and 0.54 high. Both use
            // the same point and the radius 0.095 there, so the knee must be changed in both
            // lines. For the foot (0.92, 0.04) it lies at x = 0.68, z = -0.05.
            model.Rod(x * 0.12f, 0.86f, z * 0.12f - 0.06f, x * 0.74f, 0.54f, z * 0.74f - 0.08f, 0.13f, 0.095f, root).With(new Bark());
            model.Rod(x * 0.74f, 0.54f, z * 0.74f - 0.08f, x, 0f, z, 0.095f, 0.060f, root).With(new Bark());
        }

        model.Rod(0f, 0.78f, -0.06f, 0.03f, 1.28f, -0.06f, 0.19f, 0.14f, root).With(new Bark());
        // Reset before the porch is added, so that its edges do not melt into the roots.
        model.Blend = 0f;
        Porch(model, 0.82f, 0x8A5E3E, static porch => porch.With(new Bark()));
        Open(model, 0x3E2A22);
        Arch(model, 0.82f, 9, static i => i % 2 == 0 ? Stone : 0xC9BDB2);
        Bed(model, Coral);
        model.At(0.03f, 0.60f, -0.06f, static crown => crown.Crown(1.02f, 0.60f, 0xF09A3A, 0xFFC04A, 15, 6, 0.62f));
        model.At(0.50f, 0.60f, 0.66f, static lamp => lamp.PaperLamp(0xFFE07A, 0.085f));
        model.At(-0.78f, 0f, 0.52f, Plants.Mushrooms, scale: 0.95f);
    }

    /// <summary>What glitters in there is theirs: they have found it.</summary>
    public static void RockCave(Model model)
    {
        model.Blend = 0.04f;
        foreach (var (x, z, width, height, color) in ((float, float, float, float, int)[])
            [(-0.10f, -0.26f, 0.78f, 1.50f, 0x8E93A8), (0.42f, -0.12f, 0.56f, 1.02f, 0x9DA2B4), (-0.52f, 0.04f, 0.46f, 0.78f, 0x858AA0),
             (0.02f, 0.14f, 0.66f, 0.86f, 0x9499AE)])
            model.Cone(x, -0.04f, z, width, width * 0.22f, height, color, 0.05f).With(new Lumps(6f, 0.05f)).With(new Grain(10f, 0.2f));
        model.Blend = 0f;
        // The cap shares the axis of the tall rock and is wider than it at that height: 0.37
        // against about 0.33. The second cap does the same for the rock at x = 0.42, with 0.25
        // against about 0.21.
        model.Cone(-0.10f, 1.06f, -0.26f, 0.37f, 0.12f, 0.44f, Snow, 0.06f).With(new Lumps(8f, 0.05f));
        model.Cone(0.42f, 0.77f, -0.12f, 0.25f, 0.09f, 0.27f, Snow, 0.05f).With(new Lumps(9f, 0.04f));
        Open(model, 0x3A2F58);
        foreach (var (x, z, height, lean, color) in ((float, float, float, float, int)[])
            [(-0.44f, 0.70f, 0.46f, 16f, 0xB48CFF), (-0.56f, 0.62f, 0.30f, 34f, 0x7FE0F0), (0.44f, 0.72f, 0.38f, -18f, 0x7FE0F0),
             (0.56f, 0.62f, 0.27f, -36f, 0xE69CFF), (0.34f, 0.80f, 0.22f, -4f, 0xB48CFF)])
        {
            // The list gives the lean in degrees, but the quaternion wants radians. A positive
            // turn about Z tips towards -X, so crystals on the left have positive leans and those
            // on the right negative ones, and both groups fan away from the entrance.
            model.At(new Vector3(x, 0f, z), Quaternion.CreateFromAxisAngle(Vector3.UnitZ, lean * MathF.PI / 180f), crystal =>
            {
                crystal.Cone(0f, 0f, 0f, 0.055f, 0.080f, height * 0.7f, color, 0.005f).Shiny(0.8f).Glowing(0.25f);
                // The tip starts at 0.69 of the height, just inside the shaft that ends at 0.7,
                // and with the same radius of 0.080, so no seam opens.
                crystal.Cone(0f, height * 0.69f, 0f, 0.080f, 0.005f, height * 0.32f, color, 0.004f).Shiny(0.8f).Glowing(0.35f);
            });
        }

        Bed(model, Purple);
        model.At(0.74f, 0f, 0.30f, Plants.Pine, scale: 0.42f);
    }

    /// <summary>A palace of ice. The lights are only for beauty: whoever lives here sees in the dark.</summary>
    public static void Igloo(Model model)
    {
        const int ice = 0xA9DCF6, block = 0xDFF3FD;
        model.Ellipsoid(0f, 0f, -0.06f, 0.94f, 0.05f, 0.90f, Snow).With(new Lumps(16f, 0.012f));
        model.Ellipsoid(-0.10f, 0f, -0.20f, 0.74f, 1.06f, 0.68f, block).With(new Bricks(0.34f)).Shiny(0.4f);
        model.Ellipsoid(0.56f, 0f, -0.02f, 0.38f, 0.56f, 0.38f, 0xC4E8FA).With(new Bricks(0.24f)).Shiny(0.4f);
        model.Rod(-0.10f, 0.12f, 0.20f, -0.10f, 0.12f, 0.62f, 0.42f, 0.42f, ice).With(new Bricks(0.26f)).Shiny(0.5f);
        // Open is of no use here, because this entrance is centred on x = -0.10 and has a radius
        // of 0.29.
        model.Rod(-0.10f, 0.12f, 0.30f, -0.10f, 0.12f, 1.3f, 0.29f, 0.29f, 0xFFB84A).Cut();
        // This box spans z from 0.83 to 1.13 and trims the tunnel to a flat front. The lights
        // below are set on that same plane, z = 0.83.
        model.Box(-0.10f, -0.2f, 0.98f, 1.2f, 1f, 0.30f, 0xFFB84A, 0.01f).Cut();
        model.Ellipsoid(-0.10f, 0.20f, 0.33f, 0.26f, 0.24f, 0.05f, 0xFFD57A).Glowing(0.6f);
        for (var i = 0; i < 9; i++)
        {
            // The angles run from -1.56 to 1.56 radians, almost exactly a half circle, with i = 4
            // at the top.
            var (x, y) = MathF.SinCos((i - 4) * 0.39f);
            model.Ball(-0.10f + x * 0.38f, 0.14f + y * 0.38f, 0.83f, 0.055f, (i % 3) switch { 0 => Coral, 1 => Mustard, _ => 0x6FE0C0 })
                .Glowing(0.35f);
        }

        model.Ellipsoid(-0.10f, 0.05f, 0.60f, 0.24f, 0.06f, 0.22f, Coral).With(new Dots(White, 0.09f, 0.02f));
        Lit(model, new Vector3(0.66f, 0.30f, 0.29f), 0.5f);
        Lit(model, new Vector3(0.22f, 0.66f, 0.28f), 0.7f);
        model.Cone(-0.10f, 1.02f, -0.20f, 0.055f, 0.035f, 0.10f, ice, 0.01f);
        model.At(-0.10f, 1.28f, -0.20f, static star => star.Star(0.17f, Mustard, 0.4f));
        foreach (var (x, z, height) in ((float, float, float)[])[(-0.74f, 0.44f, 0.40f), (-0.62f, 0.58f, 0.26f), (0.44f, 0.66f, 0.24f)])
        {
            model.Cone(x, 0f, z, 0.07f, 0.085f, height * 0.6f, 0x7FCBF0, 0.005f).Shiny(0.8f);
            model.Cone(x, height * 0.59f, z, 0.085f, 0.005f, height * 0.45f, 0xC4F0FD, 0.004f).Shiny(0.8f);
        }
    }

    /// <summary>The sea built it, and left the roof.</summary>
    public static void SandyGrotto(Model model)
    {
        const int sand = 0xF2CC84;
        model.Ellipsoid(0f, 0f, -0.06f, 0.90f, 0.74f, 0.82f, sand).With(new Grain(26f, 0.14f)).With(new Lumps(8f, 0.03f));
        foreach (var (x, z, height) in ((float, float, float)[])[(-0.66f, 0.26f, 0.72f), (0.68f, 0.20f, 0.54f)])
        {
            model.Cone(x, 0f, z, 0.22f, 0.18f, height, 0xF7D896, 0.03f).With(new Grain(26f, 0.14f));
            model.Cone(x, height, z, 0.225f, 0.01f, 0.30f, x < 0f ? Coral : Teal, 0.02f).With(new Steps(0.1f));
        }

        // Each turn of the shell is smaller than the one before.
        for (var i = 0; i < 7; i++)
        {
            // The sizes fall from 0.50 to 0.104 at i = 6. Two more turns would make the size
            // negative, at 0.50 - 8 * 0.066 = -0.028. The turns rise by 0.145 but are 0.30 high,
            // so they overlap.
            var size = 0.50f - i * 0.066f;
            var (x, z) = MathF.SinCos(i * 0.9f);
            model.Ellipsoid(0.02f + x * 0.03f, 0.70f + i * 0.145f, -0.10f + z * 0.03f, size, 0.15f, size, i % 2 == 0 ? 0xFF9E8A : 0xFFD9C2)
                .Shiny(0.5f).Smooth(0.02f);
        }

        model.Rod(0.02f, 1.62f, -0.10f, 0.05f, 1.86f, -0.10f, 0.075f, 0.015f, 0xFFD9C2).Shiny(0.5f);
        Porch(model, 0.84f, sand, static porch => porch.With(new Grain(26f, 0.14f)));
        Open(model, 0x2F7F94);
        Arch(model, 0.84f, 9, static i => (i % 3) switch { 0 => White, 1 => Pink, _ => 0xA6E4E0 });
        Bed(model, 0x49B8D0);
        // A star is built upright in the XY plane; a quarter turn back about X lays it flat on the
        // ground, face up.
        model.At(
            new Vector3(-0.40f, 0.03f, 0.80f), Quaternion.CreateFromAxisAngle(Vector3.UnitX, -MathF.PI / 2f),
            static star => star.Star(0.14f, 0xFF7A4A));
        model.Ball(0.46f, 0.06f, 0.78f, 0.065f, White).Shiny(0.9f);
    }

    /// <summary>A warm window in a round wall.</summary>
    private static void Lit(Model model, Vector3 place, float lean)
    {
        // The angles are in radians. The fixed yaw of 0.5 turns the window about 29 degrees
        // towards +X, and the negated pitch makes a positive lean tip its face upwards, as the
        // curve of a dome needs.
        model.At(place, Quaternion.CreateFromYawPitchRoll(0.5f, -lean, 0f), static window =>
        {
            window.Ellipsoid(0f, 0f, 0f, 0.125f, 0.125f, 0.045f, White);
            // The pane reaches 0.020 + 0.040 = 0.060 forward and the frame only 0.045, so the
            // light shows through the middle of the frame.
            window.Ellipsoid(0f, 0f, 0.020f, 0.092f, 0.092f, 0.040f, 0xFFCF6A).Glowing(0.6f);
        });
    }

    /// <summary>A short passage in front of a round wall, so that its way in ends upright.</summary>
    private static void Porch(Model model, float front, int color, Func<Shape, Shape> clad)
    {
        // The cylinder is lowered by half its length so that its middle lies at height Radius;
        // turned on its side it then runs from z = 0 to front. The box below squares off its lower
        // half down to the ground.
        clad(model.Cone(0f, Radius - front / 2f, front / 2f, Radius + 0.08f, Radius + 0.08f, front, color, 0.02f).Turn(90f, 0f, 0f));
        clad(model.Box(0f, 0f, front / 2f, (Radius + 0.08f) * 2f, Radius, front, color, 0.02f));
    }

    /// <summary>Towards the viewer.</summary>
    private static void Open(Model model, int inside)
    {
        // The round cut makes the vault and the box widens its lower half to straight sides,
        // leaving a floor 0.02 thick at the edges. Call this after the walls and Porch, and before
        // Bed, which lies inside the cut volume.
        model.Rod(0f, Radius, 0.16f, 0f, Radius, 1.4f, Radius, Radius, inside).Cut();
        model.Box(0f, 0.02f, 0.75f, Radius * 2f, Radius, 1.2f, inside, 0.02f).Cut();
    }

    /// <summary>What lies around the way in.</summary>
    private static void Arch(Model model, float front, int stones, Func<int, int> getColor)
    {
        for (var i = 0; i < stones; i++)
        {
            // The stones spread over 1.3 half turns, from -117 to 117 degrees, with 0 at the top.
            // An odd number puts one at the crown. There must be at least two, since a single
            // stone would divide zero by zero and get NaN for a place. Pass the same front as to
            // Porch, so that they sit on its edge.
            var (x, y) = MathF.SinCos((i / (stones - 1f) - 0.5f) * MathF.PI * 1.3f);
            model.Ellipsoid(x * (Radius + 0.05f), Radius + y * (Radius + 0.05f), front, 0.068f, 0.068f, 0.055f, getColor(i)).Shiny(0.2f);
        }
    }

    private static void Bed(Model model, int cushion)
    {
        model.Ellipsoid(0f, 0.06f, 0.56f, 0.28f, 0.09f, 0.26f, 0xF2CB5E).With(new Thatch());
        model.Ellipsoid(-0.04f, 0.14f, 0.50f, 0.20f, 0.08f, 0.16f, cushion).With(new Dots(White, 0.09f, 0.02f));
    }
}
