/*
 * Builds six large scenery pieces as Landmark values, each made from a lambda that adds shapes to
 * the model it is handed. The corner is the origin in each of them, and the parts spread out from
 * it along positive x and positive z. Private helpers make the repeated parts, such as layered
 * stone, giant trees and forking coral, while grass, ferns, palms, pines and peaks are borrowed
 * from HabitatObjects, Plants and Landmark. Blend is state kept on the model: where a lambda or
 * helper raises it for wood or rock, it is put back to zero before leaves and details follow.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>What the greatest homes are known by: players have saved for them, so each is a wonder of its own.</summary>
internal static class GreatLandmarks
{
    private const int Sandstone = 0xDD9A5E;
    private const int Moss = 0x8FC45A;
    private const int Lamplight = 0xFFDC82;

    /// <summary>The oldest baobab of all, on a throne of sandstone. Somebody has crowned it.</summary>
    public static readonly Landmark Baobab = new(3.6f, static corner =>
    {
        // The tuples hold x, z, width and height. The first terrace stands in the corner, the next
        // three run out along x and the last three along z, so the throne steps down on both
        // sides.
        foreach (var (x, z, width, height) in ((float, float, float, float)[])
            [(0.20f, 0.20f, 1.20f, 0.62f), (1.10f, 0.04f, 0.80f, 0.86f), (1.78f, 0.02f, 0.72f, 0.56f), (2.42f, 0f, 0.62f, 0.28f),
             (0.04f, 1.10f, 0.80f, 0.74f), (0.02f, 1.78f, 0.72f, 0.44f), (0f, 2.36f, 0.58f, 0.22f)])
            Terrace(corner, x, z, width, height);
        // The tree stands on the first terrace, so its 0.58 belongs to that terrace's height of
        // 0.62. The trunk begins another 0.05 lower, at 0.53, which leaves no gap above the uneven
        // stone. Change the two heights together.
        corner.At(0.34f, 0.58f, 0.34f, static tree =>
        {
            tree.Blend = 0.09f;
            tree.Cone(0f, -0.05f, 0f, 0.46f, 0.33f, 1.35f, 0xB98B6E, 0.08f).With(new Bark()).With(new Lumps(6f, 0.03f));
            for (var i = 0; i < 6; i++)
            {
                // SinCos gives the sine first, so x is the sine and z the cosine, and angles count
                // from the z axis. One direction serves both the root on the ground and the branch
                // above it.
                var (x, z) = MathF.SinCos(i * MathF.Tau / 6f + 0.3f);
                tree.Rod(x * 0.30f, 0.10f, z * 0.30f, x * 0.56f, 0f, z * 0.56f, 0.13f, 0.06f, 0xB98B6E).With(new Bark());
                tree.Rod(x * 0.16f, 1.20f, z * 0.16f, x * 0.70f, 1.62f, z * 0.70f, 0.13f, 0.05f, 0xB98B6E).With(new Bark());
            }

            tree.Blend = 0f;
            for (var i = 0; i < 6; i++)
            {
                // The same angles as for the branches, offset of 0.3 included, put a ball of
                // leaves over each branch tip: the tips end 0.70 out and the leaves are centred at
                // 0.74.
                var (x, z) = MathF.SinCos(i * MathF.Tau / 6f + 0.3f);
                // The lambda captures the loop variable, which the turns of a for loop share. The
                // leaf seeds come out as 0 to 5 because they are read while the turn is still
                // running, so At has to run the lambda at once.
                tree.At(x * 0.74f, 1.46f + i % 2 * 0.10f, z * 0.74f, part => part.Crown(0.22f, 0.36f, 0x7DB23C, 0xA6D052, 7, i, 0.62f));
            }

            tree.At(0f, 1.58f, 0f, static part => part.Crown(0.22f, 0.44f, 0x7DB23C, 0xB4DA5C, 9, 8, 0.62f));
            // The golden band reaches from 0.74 to 0.87. Its radius of 0.45 must stay wider than
            // the trunk, which has narrowed to about 0.38 at that height, or the bark would
            // swallow it.
            tree.Cone(0f, 0.74f, 0f, 0.45f, 0.45f, 0.13f, Mustard, 0.03f).Shiny();
            for (var i = 0; i < 10; i++)
            {
                // Ten points, 36 degrees apart, lean outwards from 0.43 to 0.50. The gems sit at
                // 0.805, halfway up the band, and just outside its radius. Keep the count even, or
                // two gems of one colour meet where the circle closes.
                var (x, z) = MathF.SinCos(i * MathF.Tau / 10f);
                tree.Rod(x * 0.43f, 0.84f, z * 0.43f, x * 0.50f, 1.00f, z * 0.50f, 0.06f, 0.02f, Mustard).Shiny();
                tree.Ball(x * 0.51f, 1.03f, z * 0.51f, 0.035f, White).Shiny();
                tree.Ball(x * 0.455f, 0.805f, z * 0.455f, 0.034f, i % 2 == 0 ? Coral : Teal).Shiny();
            }
        });
        // The two tufts grow on terraces, so their heights of 0.55 and 0.44 follow the terraces of
        // 0.56 and 0.44 below them. The acacias stand on the ground beyond the last step.
        corner.At(1.80f, 0.55f, 0.06f, HabitatObjects.TallGrass, scale: 0.6f);
        corner.At(0.06f, 0.44f, 1.80f, HabitatObjects.TallGrass, scale: 0.6f);
        corner.At(2.95f, 0f, 0.04f, HabitatObjects.Acacia, turn: 70f, scale: 0.72f);
        corner.At(0.04f, 0f, 2.95f, HabitatObjects.Acacia, turn: 200f, scale: 0.62f);
    });

    /// <summary>A tree so old that it has a lamp lit inside, among stones that keep watch.</summary>
    public static readonly Landmark HollowOak = new(3.9f, static corner =>
    {
        corner.At(0.36f, 0f, 0.36f, static tree =>
        {
            tree.Blend = 0.08f;
            tree.Cone(0f, 0f, 0f, 0.56f, 0.36f, 1.55f, 0x8A5D40, 0.06f).With(new Bark()).With(new Lumps(7f, 0.035f));
            for (var i = 0; i < 9; i++)
            {
                var (x, z) = MathF.SinCos(i * MathF.Tau / 9f);
                tree.Rod(x * 0.42f, 0.16f, z * 0.42f, x * 0.78f, 0f, z * 0.78f, 0.14f, 0.05f, 0x8A5D40).With(new Bark());
            }

            tree.Blend = 0f;
            // Its door looks at whoever stands before the home.
            tree.At(0f, 0f, 0f, static door =>
            {
                // The door is a dark frame with a light in it. The frame comes forward to z 0.62
                // and the light to 0.64, so only those 0.02 keep the glow from vanishing behind
                // the wood.
                door.Ellipsoid(0f, 0.44f, 0.48f, 0.25f, 0.38f, 0.14f, 0x6B442F).With(new Bark());
                door.Ellipsoid(0f, 0.42f, 0.54f, 0.18f, 0.30f, 0.10f, Lamplight).Glowing(0.7f);
                foreach (var (x, y, size) in ((float, float, float)[])[(-0.30f, 0.96f, 0.17f), (-0.18f, 1.14f, 0.13f), (0.32f, 1.10f, 0.15f)])
                    door.Ellipsoid(x, y, 0.34f, size, 0.045f, size, 0xF0A45C).With(new Rings(0.05f));
            }, turn: 45f);
            foreach (var (x, y, z, radius, seed) in ((float, float, float, float, int)[])
                [(0f, 2.05f, 0f, 0.82f, 2), (0.82f, 1.72f, -0.24f, 0.54f, 5), (-0.24f, 1.72f, 0.82f, 0.54f, 7), (0.44f, 1.74f, 0.44f, 0.46f, 11)])
                tree.At(x, y, z, crown => crown.Crown(0f, radius, 0x6FB23E, 0x9AD452, 12, seed, 0.7f));
            foreach (var (x, z, length) in ((float, float, float)[])[(1.12f, -0.10f, 0.40f), (0.74f, 0.30f, 0.52f), (0.30f, 0.74f, 0.44f), (-0.10f, 1.12f, 0.48f)])
            {
                // Each lantern hangs from 1.50 by its own length. With 0.40 the cord ends at 1.10,
                // the light is centred at 1.02 and reaches up to 1.13, and the cap covers its top
                // from 1.10 to 1.15. All three shapes use the same length and so stay together.
                tree.Rod(x, 1.50f, z, x, 1.50f - length, z, 0.012f, 0.012f, DarkWood);
                tree.Ellipsoid(x, 1.42f - length, z, 0.085f, 0.11f, 0.085f, Lamplight).Glowing(0.6f);
                tree.Cone(x, 1.50f - length, z, 0.075f, 0.03f, 0.05f, Coral);
            }
        });
        for (var i = 0; i < 4; i++)
        {
            // The stones shrink as they lead away from the tree: 0.88 high at 1.46, then 0.75 at
            // 2.08, 0.62 at 2.70 and 0.49 at 3.32. The row along z is 0.06 lower, so the two sides
            // do not mirror each other exactly.
            var (way, height) = (1.46f + i * 0.62f, 0.88f - i * 0.13f);
            StandingStone(corner, way, 0.02f, height, i * 31f);
            StandingStone(corner, 0.02f, way, height - 0.06f, i * 47f);
        }
    });

    /// <summary>Two giants whose crowns have met, with a bridge for whoever lives up there.</summary>
    public static readonly Landmark TreetopBridge = new(3.1f, static corner =>
    {
        // The giants mirror each other across the diagonal, and the second is turned so that its
        // crown looks different. Along has its end points on their platforms, so moving a giant
        // means moving the bridge as well.
        corner.At(1.75f, 0f, 0.12f, Giant);
        corner.At(0.12f, 0f, 1.75f, Giant, turn: 90f);
        corner.At(0.10f, 0f, 0.10f, static middle =>
        {
            middle.At(0f, 0f, 0f, Plants.Palm, turn: 200f, scale: 1.1f);
            middle.At(0.55f, 0f, 0.30f, HabitatObjects.GiantFern, scale: 0.9f);
            middle.At(0.20f, 0f, 0.75f, HabitatObjects.GiantFern, turn: 60f, scale: 0.8f);
        });
        // This counts the gaps, not the planks: the loop includes both ends and lays 16 planks.
        const int boards = 15;
        for (var i = 0; i <= boards; i++)
        {
            var place = Along(i);
            corner.Box(place.X, place.Y, place.Z, 0.32f, 0.035f, 0.085f, i % 2 == 0 ? Wood : 0xB87A48, 0.01f).Turn(0f, 45f, 0f);
            // The last plank has no neighbour to run a rope to, and Along would go past the far
            // platform. Leaving here also means that posts stand only at planks 0, 3, 6, 9 and 12.
            if (i == boards) continue;
            var next = Along(i + 1);
            // The same offset on x and z moves a rope straight across the bridge, because the
            // bridge itself runs along the other diagonal.
            foreach (var aside in (float[])[-0.10f, 0.10f])
            {
                corner.Rod(place.X + aside, place.Y + 0.24f, place.Z + aside, next.X + aside, next.Y + 0.24f, next.Z + aside, 0.016f, 0.016f, 0xE8C068);
                if (i % 3 == 0) corner.Rod(place.X + aside, place.Y, place.Z + aside, place.X + aside, place.Y + 0.24f, place.Z + aside, 0.014f, 0.014f, 0xE8C068);
            }
        }

        static Vector3 Along(int board)
        {
            // A straight line between the platforms, less a sag of share times one minus share.
            // That is zero at both ends, where the height is 1.30 against a platform top of 1.31,
            // and at most 0.25 in the middle, where the bridge hangs at about 1.05.
            var share = board / (float)boards;
            return Vector3.Lerp(new Vector3(1.58f, 1.30f, 0.36f), new Vector3(0.36f, 1.30f, 1.58f), share) - new Vector3(0f, 1.0f * share * (1f - share), 0f);
        }
    });

    /// <summary>The highest mountain that fits behind a fence. The flag says that somebody has been up there.</summary>
    public static readonly Landmark Summit = new(4.0f, static corner =>
    {
        foreach (var (x, z, width, height) in ((float, float, float, float)[])
            [(0.26f, 0.26f, 1.32f, 3.05f), (1.28f, 0.10f, 1.10f, 1.95f), (2.08f, 0.06f, 0.92f, 1.25f), (2.78f, 0.02f, 0.68f, 0.72f),
             (0.10f, 1.28f, 1.10f, 1.70f), (0.06f, 2.08f, 0.92f, 1.40f), (0.02f, 2.80f, 0.70f, 0.66f)])
            Landmark.Peak(corner, x, z, width, height);
        // The pole shares x and z with the highest peak and starts at 2.90, below that peak's
        // height of 3.05, so that it is rooted in the mountain. Its knob and the flag are placed
        // by fixed heights and have to move with it.
        corner.Rod(0.26f, 2.90f, 0.26f, 0.26f, 3.57f, 0.26f, 0.026f, 0.022f, DarkWood);
        corner.Ball(0.26f, 3.60f, 0.26f, 0.045f, Mustard).Shiny();
        for (var i = 0; i < 24; i++)
        {
            // The flag is 24 narrow strips along the diagonal, from 0.28 high at the pole to 0.073
            // at the tip. Half the height is taken off the base, so the strips stay centred on
            // 3.41 and taper evenly, and the sine then lifts and lowers them into a wave.
            var (way, height) = (0.03f + i * 0.014f, 0.28f - i * 0.009f);
            corner.Box(0.26f + way, 3.41f - height / 2f + 0.025f * MathF.Sin(i * 0.35f), 0.26f - way, 0.03f, height, 0.025f, Coral, 0.01f).Turn(0f, 45f, 0f);
        }

        // Door and window lie at z 0.18, the front face of a hut 0.36 deep. The turn of 45 then
        // points that front away from the corner, out between the two arms of the mountain.
        corner.At(0.80f, 0.02f, 0.80f, static hut =>
        {
            hut.Box(0f, 0f, 0f, 0.46f, 0.26f, 0.36f, Wood, 0.02f).With(new Planks(0.06f, Axis3.Y));
            hut.Roof(0f, 0.25f, 0f, 0.60f, 0.26f, 0.46f, Snow);
            hut.Box(-0.10f, 0f, 0.18f, 0.11f, 0.19f, 0.02f, Coral, 0.01f);
            hut.Box(0.11f, 0.09f, 0.18f, 0.11f, 0.10f, 0.02f, Lamplight, 0.01f).Glowing(0.7f);
        }, turn: 45f);
        corner.At(3.35f, 0f, 0.06f, Plants.Pine, scale: 0.66f);
        corner.At(0.06f, 0f, 3.35f, Plants.Pine, scale: 0.58f);
    });

    /// <summary>Northern lights over a house of snow: whoever lives here is never alone in the dark.</summary>
    public static readonly Landmark NorthernLights = new(3.7f, static corner =>
    {
        foreach (var (x, z, width, height, turn) in ((float, float, float, float, float)[])
            [(0.02f, 0.02f, 0.60f, 1.50f, 20f), (0.98f, 0f, 0.46f, 1.05f, 50f), (0f, 1.04f, 0.46f, 1.15f, 12f), (2.50f, 0.02f, 0.40f, 0.80f, 35f),
             (0.02f, 2.55f, 0.42f, 0.74f, 62f), (3.05f, 0f, 0.34f, 0.45f, 10f), (0f, 3.05f, 0.32f, 0.40f, 25f)])
            corner.Cone(x, -0.05f, z, width * 0.55f, width * 0.16f, height, 0x8DA6E8, 0.03f).Turn(5f, turn, 5f).Shiny(0.7f).With(new Reflection(0.4f));
        corner.At(0.66f, 0f, 0.66f, static igloo =>
        {
            // The dome is centred on the ground, so just its upper half shows. The tunnel reaches
            // z 0.64 and the light 0.66, which lets the light show in the opening.
            igloo.Ellipsoid(0f, 0f, 0f, 0.50f, 0.48f, 0.50f, Snow).With(new Bricks(0.15f));
            igloo.Ellipsoid(0f, 0f, 0.44f, 0.21f, 0.27f, 0.20f, Snow).With(new Bricks(0.12f));
            igloo.Ellipsoid(0f, 0f, 0.58f, 0.14f, 0.20f, 0.08f, Lamplight).Glowing(0.8f);
        }, turn: 45f);
        const int rays = 90;
        foreach (var (start, depth, colors) in ((float, float, int[])[])[(1.55f, 0f, [0x66F0B4, 0x4FD8D0, 0x8C8CF0]), (2.30f, -0.16f, [0x8CE8F0, 0xB08CF0, 0xF09CD8])])
        {
            for (var i = 0; i <= rays; i++)
            {
                var share = i / (float)rays;
                // While share goes from 0 to 1, x shrinks and z grows, so the curtain crosses from
                // one arm of the corner to the other. The depth of -0.16 moves the second curtain
                // back towards the corner.
                var (x, z) = (Wave(3.0f * (1f - share), share) + depth, Wave(3.0f * share, share) + depth);
                var low = start + 0.30f * MathF.Sin(share * 7f + start * 2f);
                // The sine of half a turn makes the curtain low at its ends and full in the
                // middle. At the start of the first curtain this gives about 0.40 times 0.25, or
                // 0.10.
                var part = (0.32f + 0.08f * MathF.Sin(share * 17f + start)) * (0.25f + 0.75f * MathF.Sin(share * MathF.PI));
                // The colours are stacked from the bottom up, each 0.7 of part high, so another
                // colour makes the curtain taller instead of dividing it more finely. The columns
                // stand at most about 0.05 apart and are 0.10 thick, so they close into one sheet.
                for (var band = 0; band < colors.Length; band++)
                    corner.Rod(x, low + band * part * 0.7f, z, x, low + (band + 1) * part * 0.7f, z, 0.050f, 0.050f, colors[band]).Glowing(0.55f);
            }
        }

        // Both x and z get the same ripple from the same share, which pushes the curtain back and
        // forth across its own run and folds it like cloth.
        static float Wave(float along, float share) => along * 0.72f + 0.16f + 0.14f * MathF.Sin(share * 14f);
    });

    /// <summary>A reef that grew when all of this was under water, and never minded the change.</summary>
    public static readonly Landmark Reef = new(4.0f, static corner =>
    {
        corner.Blend = 0.06f;
        // A rock is centred at a fifth of its height and reaches four fifths above that, so its
        // top is exactly at the height given: 0.90 makes 0.18 plus 0.72. The rest lies below the
        // ground.
        foreach (var (x, z, width, height) in ((float, float, float, float)[])
            [(0.20f, 0.20f, 1.10f, 0.90f), (1.02f, 0.06f, 0.90f, 0.60f), (1.80f, 0.02f, 0.80f, 0.42f), (2.60f, 0f, 0.70f, 0.28f),
             (0.06f, 1.02f, 0.90f, 0.66f), (0.02f, 1.80f, 0.80f, 0.38f), (0f, 2.60f, 0.70f, 0.30f)])
            corner.Ellipsoid(x, height * 0.2f, z, width * 0.60f, height * 0.80f, width * 0.50f, 0x8D86B4).With(new Grain(10f, 0.2f)).With(new Lumps(9f, 0.03f));
        corner.Blend = 0f;
        // The corals start a little inside their rocks, at 0.68 where the rock is 0.90 high, so no
        // foot hangs in the air. Five forks make 31 pieces and four make 15, since each fork more
        // doubles the tips.
        corner.At(0.24f, 0.68f, 0.24f, static coral => Branch(coral, Coral, 0.50f, 5), turn: 45f);
        corner.At(1.20f, 0.40f, 0.06f, static coral => Branch(coral, 0xF58AB8, 0.36f, 4), turn: 45f);
        corner.At(0.02f, 0.22f, 2.05f, static coral => Branch(coral, 0xF7A03C, 0.36f, 4), turn: 45f);
        corner.At(0.10f, 0.46f, 1.16f, static tubes => Tubes(tubes, Purple));
        corner.At(2.02f, 0.22f, 0.04f, static tubes => Tubes(tubes, Mustard), scale: 0.9f);
        foreach (var (x, y, z, radius, color) in ((float, float, float, float, int)[])
            [(0.66f, 0.46f, 0.46f, 0.26f, 0x62D0A0), (0.46f, 0.20f, 1.52f, 0.22f, 0xF7C8DC), (2.72f, 0.16f, 0.06f, 0.27f, 0xF58AB8), (0.04f, 0.16f, 2.80f, 0.27f, Teal)])
            corner.Ellipsoid(x, y, z, radius, radius * 0.8f, radius, color).With(new Lumps(30f, 0.030f));
        corner.At(0.80f, 0f, 0.80f, static clam =>
        {
            // Both halves are the same shell, hinged at z -0.18. The lower one lies flat, and the
            // negative lean lifts the front of the upper one by 58 degrees, which leaves room for
            // the pearl.
            foreach (var (lean, y) in ((float, float)[])[(0f, 0.07f), (-58f, 0.18f)])
            {
                clam.At(new Vector3(0f, y, -0.18f), Quaternion.CreateFromAxisAngle(Vector3.UnitX, lean * MathF.PI / 180f), static shell =>
                {
                    for (var i = -4; i <= 4; i++)
                    {
                        // Nine ribs fan out to about 66 degrees on either side of the z axis. The
                        // sine goes to x, so rib 0 points straight to the front.
                        var (x, z) = MathF.SinCos(i * 0.29f);
                        shell.Rod(0f, 0f, 0f, x * 0.42f, 0f, z * 0.46f, 0.05f, 0.085f, i % 2 == 0 ? 0xFFD2E4 : 0xF7A9C8).Smooth(0.02f);
                    }
                });
            }

            clam.Ball(0f, 0.22f, 0.06f, 0.125f, White).Shiny(0.9f).Glowing(0.15f);
        }, turn: 45f);
    });

    /// <summary>Layers of stone, one for each age of the land.</summary>
    private static void Terrace(Model model, float x, float z, float width, float height)
    {
        const float layer = 0.17f;
        // Layers are counted down from the top, so the top stays at the wanted height and the
        // surplus goes underground. A height of 0.62 needs 4 layers, and the lowest starts at 0.62
        // - 0.68, or -0.06.
        var layers = (int)MathF.Ceiling(height / layer);
        for (var i = 0; i < layers; i++)
        {
            // Each layer loses 6 percent of the width, and a hash of its number and place gives
            // back a little. The edges look worn, yet the same terrace comes out the same each
            // time.
            var (wide, color) = (width * (1f - 0.06f * i + 0.08f * SoftMath.Hash(i, x + z)), i % 2 == 0 ? Sandstone : 0xEDB97C);
            // The extra 0.02 lets each layer reach into the one above, so no slit opens between
            // them.
            model.Box(x, height - (layers - i) * layer, z, wide, layer + 0.02f, wide * 0.86f, color, 0.06f)
                .Turn(0f, 14f * (SoftMath.Hash(x + i, z) - 0.5f), 0f).With(new Grain(9f, 0.16f)).With(new Lumps(6f, 0.02f));
        }
    }

    /// <summary>
    /// The stone starts 0.05 below the ground, so its top is at height less 0.05, and the upper
    /// moss straddles that edge. The remainder by 30 keeps the turn small: callers pass 0, 31, 62
    /// and 93, which become 0, 1, 2 and 3.
    /// </summary>
    private static void StandingStone(Model model, float x, float z, float height, float turn)
    {
        model.Box(x, -0.05f, z, 0.34f, height, 0.26f, 0xB9B6AE, 0.10f).Turn(3f, turn % 30f, 4f).With(new Grain(10f, 0.2f)).With(new Lumps(8f, 0.02f));
        model.Ellipsoid(x, height - 0.06f, z, 0.17f, 0.055f, 0.14f, Moss).With(new Lumps(34f, 0.012f));
        model.Ellipsoid(x, 0f, z, 0.26f, 0.09f, 0.24f, Moss).With(new Lumps(34f, 0.012f));
    }

    /// <summary>
    /// Builds one tree around its own middle, so that the caller can place and turn it. The
    /// platform top at 1.31 is where the bridge lands, and that height is repeated in the bridge's
    /// end points.
    /// </summary>
    private static void Giant(Model model)
    {
        model.Blend = 0.07f;
        model.Cone(0f, 0f, 0f, 0.25f, 0.17f, 2.2f, 0xA88A6C, 0.04f).With(new Bark());
        for (var i = 0; i < 5; i++)
        {
            var (x, z) = MathF.SinCos(i * MathF.Tau / 5f);
            model.Rod(x * 0.14f, 0.55f, z * 0.14f, x * 0.48f, 0f, z * 0.48f, 0.07f, 0.06f, 0xA88A6C).With(new Bark());
        }

        model.Blend = 0f;
        model.Cone(0f, 1.24f, 0f, 0.42f, 0.42f, 0.07f, Wood, 0.02f).With(new Planks(0.09f, Axis3.X));
        foreach (var (x, y, z, radius, seed) in ((float, float, float, float, int)[])
            [(0f, 2.42f, 0f, 0.72f, 3), (0.58f, 2.16f, -0.12f, 0.46f, 6), (-0.44f, 2.18f, 0.30f, 0.48f, 9)])
            model.At(x, y, z, crown => crown.Crown(0f, radius, 0x3F9A48, 0x72C44E, 11, seed, 0.55f));
        for (var i = 0; i < 6; i++)
        {
            var (x, z) = MathF.SinCos(i * MathF.Tau / 6f + 0.5f);
            // Each vine takes its length from a hash of its number, at least 0.45 if the hash is
            // not negative. The fruit hangs 0.02 below the end and so closes it off.
            var length = 0.45f + 0.4f * SoftMath.Hash(i, 2f);
            model.Rod(x * 0.56f, 2.12f, z * 0.56f, x * 0.56f, 2.12f - length, z * 0.56f, 0.022f, 0.016f, 0x5DBB4E);
            model.Ball(x * 0.56f, 2.10f - length, z * 0.56f, 0.05f, i % 2 == 0 ? Coral : Mustard);
        }
    }

    /// <summary>A fan of coral that forks as often as it can.</summary>
    private static void Branch(Model model, int color, float length, int forks)
    {
        // A piece ends as thick as the next one begins: with 5 forks left it goes from 0.114 to
        // 0.095, and its children start at 0.095. The joints therefore show no step.
        model.Rod(0f, 0f, 0f, 0f, length, 0f, 0.019f * (forks + 1), 0.019f * forks, color).Smooth(0.03f);
        // The recursion ends only at exactly 1, so callers have to start with 1 or more.
        if (forks == 1) return;
        foreach (var side in (int[])[-1, 1])
        {
            // Children start at 94 percent of the length, inside their parent, and are built in
            // its turned space, so the bends add up from fork to fork. The spread is 0.48 radians
            // at odd counts and 0.36 at even ones, and each generation is 0.72 as long.
            model.At(new Vector3(0f, length * 0.94f, 0f), Quaternion.CreateFromYawPitchRoll(0.2f, 0.10f * side, side * (0.36f + forks % 2 * 0.12f)),
                next => Branch(next, color, length * 0.72f, forks - 1));
        }
    }

    private static void Tubes(Model model, int color)
    {
        foreach (var (x, z, height) in ((float, float, float)[])[(0f, 0f, 0.72f), (0.20f, 0.06f, 0.52f), (-0.08f, 0.20f, 0.44f), (-0.18f, -0.02f, 0.58f), (0.12f, 0.24f, 0.30f)])
        {
            model.Cone(x, 0f, z, 0.075f, 0.115f, height, color, 0.03f).With(new Lumps(16f, 0.012f));
            // A dark disc closes each tube, 0.01 above the rim and narrower than it (0.080 against
            // 0.115), so the tube looks hollow without being cut.
            model.Cone(x, height - 0.01f, z, 0.080f, 0.080f, 0.02f, Dark, 0.008f);
        }
    }
}
