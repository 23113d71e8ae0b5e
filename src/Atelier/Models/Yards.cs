/*
 * Builds small scenes for unfinished plots and new land by adding plain shapes to the model passed
 * in; nothing is returned or kept here. Site chooses by size between a lone crate, a scaffold and
 * the larger scene of Enclosure, while OnSale lays a ribbon over what ForSale has built. Most
 * private helpers draw around their own origin, and Model.At gives them place, turn and scale;
 * Fence and Enclosure work in the plot's coordinates instead. There a tile is one unit, the middle
 * of the plot is zero, and things stand at 0.05, the top of the earth.
 */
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
        // The earth ends 0.07 inside the plot's edge and the fence line lies another 0.05 further
        // in: 3 tiles give a width of 2.86 and a fence at 1.38 from the middle.
        var (halfWidth, halfDepth) = (width / 2f - 0.05f, depth / 2f - 0.05f);
        // The shorter side decides: 5 by 5 becomes an enclosure, 4 by 9 still gets a scaffold.
        if (Math.Min(tilesU, tilesV) > 4)
        {
            Enclosure(model, halfWidth, halfDepth);
            return;
        }

        // Three sides are fenced. The one at +halfDepth stays open, and the building materials lie
        // towards it.
        Fence(model, -halfWidth, -halfDepth, halfWidth, -halfDepth);
        Fence(model, -halfWidth, -halfDepth, -halfWidth, halfDepth);
        Fence(model, halfWidth, -halfDepth, halfWidth, halfDepth);
        // One or two tiles have no room for a scaffold: they keep the fence drawn above and get a
        // crate.
        if (tilesU * tilesV < 3)
        {
            model.At(0f, 0.05f, 0f, static pile => pile.Crate(Earth, 0.34f), turn: 15f);
            return;
        }

        // Large sites have larger machines, not more of them.
        var scale = Math.Max(1f, Math.Min(tilesU, tilesV) / 2.6f);
        // The scale enlarges the scaffold's own measures too, so width and depth are divided by it
        // first and the footprint keeps its share of the plot. The height is not divided: with a
        // shorter side of 4 the scale is about 1.54, and 1.34 becomes about 2.06.
        model.At(0f, 0f, 0f, site => Scaffold(site, width / scale * 0.52f, 0.5f + 0.28f * Math.Min(3, Math.Min(tilesU, tilesV)), depth / scale * 0.42f), scale: scale);
        model.At(halfWidth * 0.62f, 0.05f, halfDepth * 0.62f, Bricks, scale: scale);
        model.At(-halfWidth * 0.6f, 0.05f, halfDepth * 0.66f, Planks, turn: 12f, scale);
        model.At(0.02f, 0.05f, halfDepth * 0.78f, Cone, scale: scale);
    }

    /// <summary>A habitat comes to be: furrows, half a fence, and everything that somebody left lying for tomorrow.</summary>
    private static void Enclosure(Model model, float halfWidth, float halfDepth)
    {
        // Starts 0.01 above the bottom of Site's earth and is just as thick, so its top comes out
        // at 0.06 and covers that slab instead of lying level with it.
        model.Box(0f, 0.01f, 0f, halfWidth * 2f - 0.3f, 0.05f, halfDepth * 2f - 0.3f, 0xD2A672, 0.03f).With(new Sward(0xB98A58, 0x9C7046));
        // Both sides take their count from the width, so an oblong plot has its posts spaced
        // differently along the depth. Site comes here only when the shorter side exceeds 4 tiles,
        // which makes this at least 7 and keeps the division below away from zero.
        var posts = (int)(halfWidth * 3f);
        for (var i = 0; i <= posts; i++)
        {
            // Runs from -1 to 1 along a side. With a count of 7, i = 5 gives 0.43 and still gets a
            // post, i = 6 gives 0.71 and gets none.
            var way = 2f * i / posts - 1f;
            foreach (var (x, z) in ((float, float)[])[(way * halfWidth, -halfDepth), (-halfWidth, way * halfDepth)])
            {
                // From the middle on the posts only lie ready.
                if (way > 0.45f) continue;
                model.Rod(x, 0f, z, x, way > 0f ? 0.34f : 0.46f, z, 0.05f, 0.045f, DarkWood).With(new Bark());
            }
        }

        // Both rails start at the corner where the posts begin, and the upper one stops earlier
        // than the lower, so the fence looks half done. They must end before the posts do, at
        // 0.45.
        foreach (var y in (float[])[0.17f, 0.35f])
        {
            model.Rod(-halfWidth, y, -halfDepth, y < 0.3f ? halfWidth * 0.1f : -halfWidth * 0.3f, y, -halfDepth, 0.026f, 0.026f, Wood);
            model.Rod(-halfWidth, y, -halfDepth, -halfWidth, y, y < 0.3f ? -halfDepth * 0.1f : -halfDepth * 0.45f, 0.026f, 0.026f, Wood);
        }

        // Pegs and a string where the rest will stand.
        for (var side = 0; side < 2; side++)
        {
            for (var i = 0; i <= 4; i++)
            {
                // Five pegs to a side, at -1, -0.5, 0, 0.5 and 1 times its half length. These are
                // the two sides that have no posts.
                var way = 0.5f * i - 1f;
                var (x, z) = side == 0 ? (way * halfWidth, halfDepth) : (halfWidth, way * halfDepth);
                model.Rod(x, 0f, z, x, 0.22f, z, 0.028f, 0.022f, Cream);
                model.Box(x, 0.16f, z, 0.09f, 0.05f, 0.09f, Coral, 0.01f);
            }
        }

        // The strings run at 0.19, within the coral blocks, which reach from 0.16 to 0.21; move
        // one and the other must follow.
        model.Rod(-halfWidth, 0.19f, halfDepth, halfWidth, 0.19f, halfDepth, 0.009f, 0.009f, White);
        model.Rod(halfWidth, 0.19f, -halfDepth, halfWidth, 0.19f, halfDepth, 0.009f, 0.009f, White);

        model.At(-halfWidth * 0.42f, 0.05f, -halfDepth * 0.42f, static heap => Heap(heap, 0xE2C08A, 0.62f));
        model.At(halfWidth * 0.15f, 0.05f, -halfDepth * 0.62f, static heap => Heap(heap, 0x9A6B48, 0.48f));
        model.At(-halfWidth * 0.66f, 0.05f, halfDepth * 0.30f, static heap => Heap(heap, 0xB8B0A6, 0.40f));
        model.At(halfWidth * 0.50f, 0.05f, -halfDepth * 0.15f, static digger => Digger(digger), turn: -25f, scale: 1.25f);
        model.At(-halfWidth * 0.12f, 0.05f, halfDepth * 0.50f, Planks, turn: 20f, scale: 2.2f);
        model.At(halfWidth * 0.42f, 0.05f, halfDepth * 0.58f, Posts, turn: 65f);
        model.At(-halfWidth * 0.55f, 0.05f, halfDepth * 0.72f, Barrow, turn: 35f, scale: 1.3f);
        // Given as shares of the half width and half depth, so the cones spread out with the plot
        // while their size stays the same.
        foreach (var (x, z) in ((float, float)[])[(0.75f, 0.25f), (0.1f, 0.2f), (0.72f, -0.55f)]) model.At(x * halfWidth, 0.05f, z * halfDepth, Cone, scale: 1.35f);
        model.At(-halfWidth * 0.05f, 0.05f, -halfDepth * 0.12f, static sapling =>
        {
            sapling.Cone(0f, 0f, 0f, 0.13f, 0.15f, 0.17f, 0xB98A58, 0.04f).With(new Grain(40f, 0.12f));
            sapling.Rod(0f, 0.12f, 0f, 0f, 0.42f, 0f, 0.022f, 0.018f, DarkWood);
            sapling.Crown(0.58f, 0.22f, Leaf, 0x9BD64C, 7, 3);
        });
    }

    /// <summary>A board that promises more land, high enough to be seen over the trees. A robin has taken it already.</summary>
    public static void ForSale(Model model)
    {
        model.Ellipsoid(0f, 0f, 0f, 0.20f, 0.06f, 0.17f, Earth).With(new Grain(14f, 0.2f));
        // The posts lean together a little: 0.20 from the middle at the foot, 0.184 at the top.
        foreach (var x in (float[])[-0.20f, 0.20f]) model.Rod(x, 0f, 0f, x * 0.92f, 1.40f, 0f, 0.044f, 0.036f, DarkWood).With(new Bark());
        model.Rod(-0.20f, 0.34f, 0f, 0.19f, 0.80f, 0f, 0.024f, 0.024f, DarkWood).With(new Bark());
        // OnSale repeats this place, tilt and scale for its ribbon, so a change here must be made
        // there too.
        model.At(new Vector3(0f, 0.92f, 0.05f), Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -0.05f), static board =>
        {
            board.Box(0f, 0f, 0f, 0.74f, 0.46f, 0.05f, Wood, 0.04f);
            board.Box(0f, 0.035f, 0.015f, 0.66f, 0.39f, 0.05f, Cream, 0.03f).With(new Planks(0.13f, Axis3.Y));
            // Turn works around the middle of a shape: the disc, 0.03 high from 0.215, is centred
            // at 0.23 and stays there when tipped to face forward. Both bars of the white cross
            // are centred at 0.23 as well.
            board.Cone(0f, 0.215f, 0.035f, 0.155f, 0.155f, 0.03f, 0x4DB238, 0.01f).Turn(90f, 0f, 0f);
            board.Box(0f, 0.135f, 0.05f, 0.062f, 0.19f, 0.045f, White, 0.015f);
            board.Box(0f, 0.199f, 0.05f, 0.19f, 0.062f, 0.045f, White, 0.015f);
            foreach (var x in (float[])[-0.29f, 0.29f]) board.Ball(x, 0.39f, 0.04f, 0.018f, Mustard).Shiny();
        }, scale: 1.08f);
        // Just below the board's upper edge, which is at about 0.92 + 0.46 * 1.08 = 1.42. A higher
        // or lower board needs a new height here.
        model.At(0.14f, 1.385f, 0.03f, static bird => Songbirds.All["robin"](bird, 0f), turn: 25f);
        foreach (var (x, z, size, color) in ((float, float, float, int)[])[(0.20f, 0.12f, 0.075f, DarkLeaf), (0.28f, 0.06f, 0.05f, Leaf), (-0.21f, 0.10f, 0.065f, Leaf)])
            model.Ball(x, 0.03f, z, size, color).With(new Lumps(40f, 0.012f));
        // Each blossom touches a shrub from the line above: the first is about 0.095 from the
        // middle of its shrub, less than the two radii of 0.075 and 0.024 together.
        foreach (var (x, y, z, color) in ((float, float, float, int)[])
            [(0.21f, 0.11f, 0.17f, Pink), (0.14f, 0.08f, 0.18f, White), (-0.20f, 0.10f, 0.14f, Mustard)])
            model.Ball(x, y, z, 0.024f, color);
    }

    /// <summary>The surveyor has tied a ribbon around it: it costs less.</summary>
    public static void OnSale(Model model)
    {
        ForSale(model);
        // The same frame as the board in ForSale, so the ribbon is placed in the board's own
        // measures and tilts with it.
        model.At(new Vector3(0f, 0.92f, 0.05f), Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -0.05f), static board =>
        {
            // Wider and deeper than the board, so that it shows at both ends and in front of the
            // cream face.
            board.Box(0f, -0.02f, 0.02f, 0.80f, 0.075f, 0.13f, Coral, 0.015f);
            // The sign mirrors place and turn together, which makes the two halves of the bow
            // symmetrical.
            foreach (var side in (int[])[-1, 1])
            {
                board.Ellipsoid(side * 0.11f, 0.045f, 0.12f, 0.115f, 0.070f, 0.035f, Coral).Turn(0f, 0f, side * 18f).Shiny(0.2f);
                board.Box(side * 0.07f, -0.20f, 0.10f, 0.075f, 0.20f, 0.02f, Coral, 0.01f).Turn(0f, 0f, side * 14f);
            }

            board.Ball(0f, 0.02f, 0.14f, 0.048f, 0xFF8A70).Shiny(0.3f);
        }, scale: 1.08f);
    }

    /// <summary>
    /// A chest with a rounded lid, its lock facing +z. The lid is a whole cylinder whose lower half
    /// is hidden in the box.
    /// </summary>
    public static void Chest(Model model)
    {
        model.Box(0f, 0.02f, 0f, 0.60f, 0.25f, 0.40f, Wood, 0.03f).With(new Planks(0.083f, Axis3.Y));
        // Centred at -0.03 + 0.60 / 2 = 0.27, exactly the top of the box, and its radius of 0.20
        // is half the box's depth. Change one of these and the lid no longer sits flush.
        model.Cone(0f, -0.03f, 0f, 0.20f, 0.20f, 0.60f, 0xD9985C, 0.025f).Turn(0f, 0f, 90f).With(new Planks(0.1f, Axis3.X));
        foreach (var x in (float[])[-0.26f, 0f, 0.26f])
        {
            model.Box(x, 0.01f, 0f, 0.07f, 0.27f, 0.43f, Steel, 0.015f).Shiny(0.4f);
            model.Cone(x, 0.245f, 0f, 0.215f, 0.215f, 0.07f, Steel, 0.015f).Turn(0f, 0f, 90f).Shiny(0.4f);
        }

        model.Box(0f, 0.255f, 0f, 0.63f, 0.04f, 0.43f, Steel, 0.015f).Shiny(0.4f);
        model.Box(0f, 0.17f, 0.215f, 0.14f, 0.16f, 0.05f, 0xFFDF6A, 0.03f).Shiny(0.5f);
        model.Ball(0f, 0.265f, 0.243f, 0.022f, Dark);
        model.Box(0f, 0.205f, 0.232f, 0.018f, 0.05f, 0.02f, Dark, 0.006f);
        model.At(0.30f, 0f, 0.20f, Plants.Grass, scale: 0.5f);
    }

    /// <summary>
    /// Half-raised walls of 0.55 of the height, with poles around them. Walkways lie only along the
    /// +z and +x sides.
    /// </summary>
    private static void Scaffold(Model model, float width, float height, float depth)
    {
        model.Box(0f, 0.05f, 0f, width * 0.8f, height * 0.55f, depth * 0.7f, Cream, 0.02f).With(new Slabs(0.14f));
        foreach (var x in (float[])[-0.5f, 0f, 0.5f])
            foreach (var z in (float[])[-0.5f, 0.5f]) model.Rod(x * width, 0.05f, z * depth, x * width, 0.05f + height, z * depth, 0.022f, 0.022f, Steel);
        // The walkways lie at 0.46 and 0.92 of the height, so the upper one stays just below the
        // tops of the poles.
        for (var level = 1; level <= 2; level++)
        {
            var y = 0.05f + height * (level * 0.46f);
            model.Box(0f, y, depth * 0.5f, width + 0.1f, 0.035f, 0.2f, Wood, 0.01f).With(new Planks(0.1f, Axis3.Z));
            model.Box(width * 0.5f, y, 0f, 0.2f, 0.035f, depth + 0.1f, Wood, 0.01f).With(new Planks(0.1f, Axis3.X));
            model.Rod(-width * 0.5f, y + 0.16f, depth * 0.5f, width * 0.5f, y + 0.16f, depth * 0.5f, 0.014f, 0.014f, Steel);
        }

        model.Rod(-width * 0.46f, 0.05f, depth * 0.56f, -width * 0.06f, 0.05f + height * 0.9f, depth * 0.56f, 0.016f, 0.016f, Steel);
    }

    /// <summary>
    /// A row of posts with one striped band across them. It expects a line along x or along z: the
    /// length is the sum of both distances, and the band is a box that isn't turned.
    /// </summary>
    private static void Fence(Model model, float fromX, float fromZ, float toX, float toZ)
    {
        var length = Math.Abs(toX - fromX) + Math.Abs(toZ - fromZ);
        // Posts stand about 0.5 apart, fitted so that the last one meets the end: a length of 2.76
        // gives 6 panels and 7 posts. At least one panel keeps the division below from meeting
        // zero.
        var panels = Math.Max(1, (int)MathF.Round(length / 0.5f));
        for (var i = 0; i <= panels; i++)
        {
            var t = i / (float)panels;
            model.Rod(fromX + (toX - fromX) * t, 0.03f, fromZ + (toZ - fromZ) * t, fromX + (toX - fromX) * t, 0.30f, fromZ + (toZ - fromZ) * t, 0.02f, 0.02f, White);
        }

        var (middleX, middleZ) = ((fromX + toX) / 2f, (fromZ + toZ) / 2f);
        // One of the two distances is zero, so the minimum of 0.03 gives the band its thickness,
        // and the stripes follow the other one.
        model.Box(middleX, 0.17f, middleZ, Math.Max(0.03f, Math.Abs(toX - fromX)), 0.08f, Math.Max(0.03f, Math.Abs(toZ - fromZ)), Coral, 0.01f)
            .With(new Stripes(White, 0.2f, Math.Abs(toX - fromX) > 0f ? Axis3.X : Axis3.Z));
    }

    private static void Heap(Model model, int color, float radius)
    {
        // Blend belongs to the model and lasts beyond this call. It lets the two mounds flow
        // together and must be back at zero before the spade is added, or that would melt into
        // them.
        model.Blend = 0.08f;
        model.Ellipsoid(0f, -0.02f, 0f, radius, radius * 0.62f, radius * 0.86f, color).With(new Grain(16f, 0.18f));
        model.Ellipsoid(radius * 0.6f, -0.03f, radius * 0.2f, radius * 0.55f, radius * 0.36f, radius * 0.55f, color).With(new Grain(16f, 0.18f));
        model.Blend = 0f;
        model.Rod(radius * 0.2f, radius * 0.3f, radius * 0.3f, radius * 0.5f, radius * 1.1f, radius * 0.5f, 0.020f, 0.020f, Wood);
        model.Box(radius * 0.19f, radius * 0.2f, radius * 0.3f, 0.13f, 0.18f, 0.03f, 0x8C98A8, 0.02f).Turn(-12f, 0f, -14f);
    }

    private static void Posts(Model model)
    {
        for (var row = 0; row < 3; row++)
            for (var i = 0; i < 4 - row; i++)
            {
                // Rows of 4, 3 and 2, each centred, so a log lies over the gap between two below.
                // Neighbours are 0.13 apart and logs of adjoining rows about 0.128, both just over
                // the thickness of 0.124.
                var (x, y) = ((i - (3 - row) * 0.5f) * 0.13f, 0.06f + row * 0.11f);
                model.Rod(x, y, -0.42f, x, y, 0.42f, 0.062f, 0.058f, DarkWood).With(new Bark());
                model.Cone(x, y - 0.01f, 0.47f, 0.045f, 0.045f, 0.02f, 0xE5BE88, 0.004f).Turn(90f, 0f, 0f);
            }
    }

    private static void Barrow(Model model)
    {
        model.Cone(0f, 0.12f, 0f, 0.12f, 0.20f, 0.15f, 0x4FA86A, 0.02f);
        model.Ellipsoid(0f, 0.26f, 0f, 0.17f, 0.07f, 0.17f, 0x8A5E42).With(new Lumps(30f, 0.012f));
        // Turned on its side, the wheel has its middle at 0.08 and a radius of 0.075, so it all
        // but touches the ground.
        model.Cone(0f, 0.06f, 0.24f, 0.075f, 0.075f, 0.04f, Dark, 0.01f).Turn(0f, 0f, 90f);
        foreach (var x in (float[])[-0.11f, 0.11f])
        {
            model.Rod(x * 0.5f, 0.09f, 0.22f, x * 1.4f, 0.25f, -0.36f, 0.016f, 0.016f, DarkWood);
            model.Rod(x, 0f, -0.12f, x, 0.15f, -0.10f, 0.014f, 0.014f, DarkWood);
        }
    }

    private static void Digger(Model model)
    {
        foreach (var x in (float[])[-0.24f, 0.24f]) model.Rod(x, 0.10f, -0.24f, x, 0.10f, 0.24f, 0.10f, 0.10f, Dark).With(new Rings(0.05f));
        model.Box(0f, 0.16f, 0f, 0.52f, 0.10f, 0.56f, 0xD9962A, 0.03f);
        model.Box(0f, 0.25f, -0.10f, 0.50f, 0.24f, 0.40f, Steel, 0.05f);
        model.Box(-0.10f, 0.40f, -0.02f, 0.26f, 0.30f, 0.30f, Steel, 0.04f);
        model.Box(-0.10f, 0.46f, 0.0f, 0.28f, 0.17f, 0.28f, Glass, 0.02f).Shiny();
        // Only the arm is built anew from the moment; tracks and cab stay still. Sine and cosine
        // of a full turn make the movement close smoothly whenever the moment grows by one.
        model.Moving(static (arm, moment) =>
        {
            var lift = 0.10f * MathF.Sin(moment * MathF.Tau);
            var reach = 0.72f + 0.05f * MathF.Cos(moment * MathF.Tau);
            arm.Rod(0.13f, 0.38f, 0.08f, 0.14f, 0.78f + lift * 0.4f, 0.42f, 0.045f, 0.04f, Steel);
            // Starts where the first rod ends. Both must use the same elbow, or the arm comes
            // apart as it moves.
            arm.Rod(0.14f, 0.78f + lift * 0.4f, 0.42f, 0.14f, 0.42f + lift, reach, 0.04f, 0.035f, Steel);
            // Its top, 0.22 + 0.20 + lift, is the height at which the arm ends, so the bucket
            // stays attached. With a lift between -0.10 and 0.10 it tips from -5 to -35 degrees.
            arm.Box(0.14f, 0.22f + lift, reach - 0.02f, 0.24f, 0.20f, 0.18f, 0x8C98A8, 0.04f).Turn(-20f - lift * 150f, 0f, 0f);
        });
    }

    private static void Bricks(Model model)
    {
        // Rows of 3, 2 and 1, each moved by half a brick: the lowest at -0.13, 0 and 0.13, the
        // next at -0.065 and 0.065.
        for (var row = 0; row < 3; row++)
            for (var i = 0; i < 3 - row; i++) model.Box((i - (2 - row) * 0.5f) * 0.13f, row * 0.065f, 0f, 0.12f, 0.06f, 0.2f, Terracotta, 0.01f);
    }

    /// <summary>
    /// Passed to At, the name means this method; in "new Planks(...)" it means the surface type.
    /// Every second board is shifted a little, so the stack looks laid by hand.
    /// </summary>
    private static void Planks(Model model)
    {
        for (var i = 0; i < 4; i++) model.Box((i % 2) * 0.02f, i * 0.035f, (i % 2 - 0.5f) * 0.05f, 0.44f, 0.032f, 0.12f, i % 2 == 0 ? Wood : Cream, 0.006f);
    }

    private static void Cone(Model model)
    {
        model.Box(0f, 0f, 0f, 0.13f, 0.02f, 0.13f, Coral, 0.01f);
        model.Cone(0f, 0.01f, 0f, 0.05f, 0.012f, 0.16f, Coral, 0.004f);
        // Slightly wider than the cone beneath, or it would vanish inside: at 0.06 the cone's
        // radius is about 0.038, the band's 0.041.
        model.Cone(0f, 0.06f, 0f, 0.041f, 0.03f, 0.04f, White, 0.002f);
    }
}
