/*
 * Furnishes square enclosures centred on the origin, with the farthest corner at -X and -Z. Each
 * public method goes through the same steps: ground, floor tiles, fence, far corner, the two back
 * fences and the two side corners, with the private helpers doing the placing and callbacks
 * choosing what stands there. Size drives the positions, while an optional landmark replaces the
 * usual corner scene and decides how far from the corner the back rows begin. Callbacks receive a
 * running number and choose by its remainder, so the variety is the same on each build.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>
/// The ground on which animals live. Everything high stands at the back, where it hides nobody; in front a low rail is enough,
/// and the middle stays free for those who live there.
/// </summary>
internal static class Habitats
{
    /// <summary>Warm grass with a rock to lie on and an acacia for shade.</summary>
    public static void Savanna(Model model, float size, Landmark? landmark = null)
    {
        Ground(model, size, 0xDDB566, 0xC7A64C, 0xA88436, 0xC98A50);
        // The order of the questions matters, since a number can fit several: 10 fits the first
        // two and gets pebbles, and 17 fits the second and third and gets prints.
        model.Floor(size, new Pool(0.24f, 0.17f, GetPoolTiles(size), 0xB07A48, 0xA4D8D0, 0x7CC4CC), static (part, i) =>
        {
            if (i % 5 == 0) part.Pebbles(0xD8AE7C);
            else if (i % 7 == 3) part.Prints(0xB9843C);
            else if (i % 5 == 2) part.Blossoms(0xFFF0B8, 0xB9A648, Terracotta);
            else part.Tuft(0xD0A840, 0xA8B84C);
        });
        Fences.Savanna.Enclose(model, size);
        InCorner(model, size, landmark, static corner =>
        {
            corner.Blend = 0.04f;
            // Each rock is turned by x * 50 degrees, from 2.5 to 57.5, so that the blocks don't
            // stand parallel. Blend joins them into one mass and is back at 0 before the acacia.
            foreach (var (x, z, width, height) in ((float, float, float, float)[])
                [(0.75f, 0.1f, 0.55f, 0.42f), (1.15f, 0.05f, 0.42f, 0.26f), (0.5f, -0.02f, 0.5f, 0.62f), (0.05f, 0.8f, 0.45f, 0.3f)])
                corner.Box(x, -0.05f, z, width, height, 0.42f, 0xE0A56A, 0.12f).Turn(5f, x * 50f, 4f).With(new Grain(9f, 0.16f));
            corner.Blend = 0f;
            corner.At(0.1f, 0f, 0.15f, HabitatObjects.Acacia, turn: 20f, scale: 0.88f);
        });
        AlongBack(model, size, landmark, 0.62f, static (part, i) =>
        {
            // Numbers 0 to 3 give tall grass, grass, a mound and grass again. The scales differ
            // because the models do, so a swapped model needs its own scale.
            if (i % 4 == 2) part.At(0f, 0f, 0f, HabitatObjects.TermiteMound, scale: 0.55f);
            else part.At(0f, 0f, 0f, i % 2 == 0 ? HabitatObjects.TallGrass : Plants.Grass, scale: i % 2 == 0 ? 0.62f : 1.1f);
        });
        InFrontCorners(model, size, static (part, _) =>
        {
            part.At(0f, 0f, 0f, Plants.SandRock, scale: 0.6f);
            part.At(-0.12f, 0f, 0.1f, Plants.Grass, scale: 0.8f);
        });
    }

    /// <summary>Moss under palms and broad leaves, with flowers in the dark.</summary>
    public static void Jungle(Model model, float size, Landmark? landmark = null)
    {
        Ground(model, size, 0x63AC42, 0x4A9438, 0x357A2C, 0x8A6A42);
        // The first three cases use up the even numbers, so each odd one becomes a tuft.
        model.Floor(size, new Pool(0.10f, 0.17f, GetPoolTiles(size), 0x7A9A48, 0x62D0C0, 0x3CB4B4), static (part, i) =>
        {
            if (i % 6 == 0) part.Fallen(Coral, Pink, 0xF7A0B4);
            else if (i % 6 == 2) part.Cushions(0x9CCB4A);
            else if (i % 6 == 4) part.Blossoms(Mustard, DarkLeaf, Coral);
            else part.Tuft(0x5CB848, 0x9CDA58);
        });
        Fences.Jungle.Enclose(model, size);
        InCorner(model, size, landmark, static corner =>
        {
            corner.At(0.15f, 0f, 0.15f, Plants.Palm, scale: 1.1f);
            corner.At(0.85f, 0f, 0f, Plants.Palm, turn: 100f, scale: 0.8f);
            corner.At(0f, 0f, 0.8f, BroadLeaves, scale: 1.25f);
            corner.At(0.48f, 0f, 0.20f, Plants.RoundBush, scale: 0.9f);
        });
        AlongBack(model, size, landmark, 0.6f, static (part, i) =>
        {
            if (i % 3 == 0) part.At(0f, 0f, 0f, BroadLeaves, turn: i * 50f, scale: 0.95f);
            else if (i % 3 == 1) part.At(0f, 0f, 0f, HabitatObjects.GiantFern, turn: i * 40f, scale: 0.72f);
            else part.At(0f, 0f, 0f, Plants.FloweringBush, scale: 0.72f);
        });
        InFrontCorners(model, size, static (part, _) => part.At(0f, 0f, 0f, HabitatObjects.GiantFern, scale: 0.42f));
    }

    /// <summary>A clearing between firs, with a stump, toadstools and soft grass.</summary>
    public static void Forest(Model model, float size, Landmark? landmark = null)
    {
        Ground(model, size, 0x83B848, 0x6CA33C, 0x4F8A30, 0xA8764A);
        model.Floor(size, new Pool(0.20f, 0.02f, GetPoolTiles(size), 0xB08A58, 0x6AD0EC, 0x46B8E2), static (part, i) =>
        {
            if (i % 6 == 0) part.Blossoms(White, 0x6CB040);
            else if (i % 6 == 2) part.Fallen(0xE8963F, 0xD9764A, 0xF2C04C);
            else if (i % 6 == 4) part.Cushions(0x62A83C);
            else if (i % 12 == 5) part.Pebbles(Stone);
            else part.Tuft(0x7CC040, 0xB0E068);
        });
        Fences.Forest.Enclose(model, size);
        InCorner(model, size, landmark, static corner =>
        {
            corner.At(0.1f, 0f, 0.15f, Plants.Pine, scale: 0.95f);
            corner.At(0.85f, 0f, 0.02f, Plants.Pine, scale: 0.72f);
            corner.At(0.02f, 0f, 0.95f, Plants.Pine, scale: 0.62f);
            corner.Cone(0.42f, 0f, 0.34f, 0.17f, 0.14f, 0.20f, DarkWood, 0.02f).With(new Bark());
            // The pale cut face starts inside the stump and ends at 0.21, 0.01 above the bark; at
            // equal height the two surfaces would coincide.
            corner.Cone(0.42f, 0.18f, 0.34f, 0.13f, 0.13f, 0.03f, 0xE8C28C, 0.01f).With(new Rings(0.045f));
        });
        AlongBack(model, size, landmark, 0.66f, static (part, i) =>
        {
            if (i % 3 == 0) part.At(0f, 0f, 0f, Plants.FloweringBush, scale: 0.8f);
            else if (i % 3 == 1) part.At(0f, 0f, 0f, Plants.Mushrooms, scale: 0.85f);
            else part.At(0f, 0f, 0f, HabitatObjects.GiantFern, turn: i * 40f, scale: 0.6f);
        });
        InFrontCorners(model, size, static (part, i) => part.At(0f, 0f, 0f, i == 0 ? Plants.Mushrooms : Plants.Grass, scale: 0.7f));
    }

    /// <summary>Bare rock below a crag with snow on it.</summary>
    public static void Mountains(Model model, float size, Landmark? landmark = null)
    {
        Ground(model, size, 0xBBB5AB, 0xA2AD76, 0x7F9452, 0xA59C92);
        model.Floor(size, new Pool(0.17f, 0.24f, GetPoolTiles(size), 0x9A948C, 0x8AD6EE, 0x58BCE4), static (part, i) =>
        {
            if (i % 5 == 0) part.Blossoms(0x7C8CF0, 0x7FA85A);
            else if (i % 5 == 2) part.Cushions(0x9DB868);
            else if (i % 5 == 4) part.Tuft(0x8CA85A, 0xB9C27C);
            else part.Pebbles(i % 2 == 0 ? 0xA8A199 : 0xD2CCC4, 0.10f);
        });
        Fences.Mountains.Enclose(model, size);
        InCorner(model, size, landmark, static corner =>
        {
            corner.Blend = 0.05f;
            foreach (var (x, z, width, height) in ((float, float, float, float)[])
                [(0.2f, 0.2f, 0.62f, 1.25f), (0.72f, 0.08f, 0.55f, 0.85f), (0.08f, 0.75f, 0.5f, 0.66f), (1.2f, 0.02f, 0.42f, 0.42f)])
            {
                corner.Cone(x, -0.05f, z, width * 0.62f, 0.07f, height, 0xB5AEA8, 0.05f).With(new Lumps(9f, 0.035f)).With(new Grain(8f, 0.2f));
                // The snow cap is slightly wider than the rock where it begins. On the highest
                // peak it starts at 0.825 with a radius of 0.167, against about 0.164 for the
                // rock. Change the factors of both cones together, or stone will show through.
                corner.Cone(x, height * 0.66f, z, width * 0.27f, 0.07f, height * 0.31f, Snow, 0.05f).With(new Lumps(9f, 0.035f));
            }

            corner.Blend = 0f;
            corner.At(0.50f, 0f, 0.38f, Plants.Pine, scale: 0.38f);
        });
        AlongBack(model, size, landmark, 0.7f, static (part, i) =>
        {
            if (i % 3 == 1) part.At(0f, 0f, 0f, HabitatObjects.Edelweiss, scale: 0.6f);
            else part.At(0f, 0f, 0f, Plants.Rock, turn: i * 70f, scale: 0.7f + i % 2 * 0.3f);
        });
        InFrontCorners(model, size, static (part, _) => part.At(0f, 0f, 0f, Plants.Rock, scale: 0.55f));
    }

    /// <summary>Snow between blocks of ice, with a pool that never freezes.</summary>
    public static void Arctic(Model model, float size, Landmark? landmark = null)
    {
        Ground(model, size, 0xE9F1F8, 0xC9DFF0, 0xB4CFE4, 0xB9CFE0);
        // The pool measures 3 here at any size. Remainders 1 and 3 have no case of their own,
        // which leaves those tiles as plain snow.
        model.Floor(size, new Pool(0.15f, 0.10f, 3, 0xC4DFF0, 0x8CDCF2, 0x50BCE6), static (part, i) =>
        {
            if (i % 5 == 0) part.Pebbles(0xA9D8F0, 0.09f);
            else if (i % 5 == 2) part.Prints(0xA9C8E0);
            else if (i % 5 == 4) part.Cushions(Snow, 0.05f);
        });
        Fences.Arctic.Enclose(model, size);
        InCorner(model, size, landmark, static corner =>
        {
            foreach (var (x, z, width, height, turn) in ((float, float, float, float, float)[])
                [(0.18f, 0.18f, 0.50f, 1.10f, 20f), (0.75f, 0.08f, 0.44f, 0.72f, 50f),
                 (0.05f, 0.80f, 0.40f, 0.56f, 10f), (1.18f, 0.02f, 0.34f, 0.36f, 35f)])
            {
                corner.Box(x, -0.1f, z, width, height, width * 0.85f, 0xA9D8F0, 0.06f).Turn(6f, turn, 8f).Shiny(0.6f).With(new Reflection(0.4f));
                // The ice starts at -0.1, so it ends at height - 0.1 before tilting. The snow,
                // centred 0.03 lower and 0.10 thick each way, covers that edge.
                corner.Ellipsoid(x, height - 0.13f, z, width * 0.56f, 0.10f, width * 0.50f, Snow).With(new Lumps(18f, 0.02f));
            }

            corner.At(0.50f, 0f, 0.48f, Plants.SnowyPine, scale: 0.42f);
        });
        AlongBack(model, size, landmark, 0.72f, static (part, i) =>
        {
            if (i % 3 == 1) part.Box(0f, -0.03f, 0f, 0.26f, 0.22f, 0.22f, 0xB4DDF2, 0.05f).Turn(0f, i * 40f, 6f).Shiny(0.6f);
            else if (i % 3 == 2) part.At(0f, 0f, 0f, Plants.SnowRock, turn: i * 60f, scale: 0.75f);
            else Drift(part, 0.24f);
        });
        InFrontCorners(model, size, static (part, _) => Drift(part, 0.20f));
    }

    /// <summary>A beach in the sun, with rocks on which something always sleeps.</summary>
    public static void Sea(Model model, float size, Landmark? landmark = null)
    {
        Ground(model, size, 0xF0D8A0, 0xDDBE80, 0xC8A868, 0xE0BC84);
        // The cast comes before the division, so both are in whole numbers: a size of 9.5 gives 9
        // / 2 = 4. Below 8 the lower limit of 3 takes over.
        model.Floor(size, new Pool(0.15f, 0.11f, Math.Max(3, (int)size / 2), 0xD2AC6C, 0x74DEDC, 0x44C0DC), static (part, i) =>
        {
            if (i % 6 == 0) part.At(0f, 0f, 0f, Shell, scale: 0.6f);
            else if (i % 6 == 2) part.At(0f, 0f, 0f, Starfish, scale: 0.6f);
            else if (i % 6 == 4) part.Tuft(0x7CB85C, 0x4F9A72);
            else if (i % 6 == 5) part.Prints(0xCFA868);
            else part.Pebbles(i % 2 == 0 ? 0xC9B8A4 : White, 0.06f);
        });
        Fences.Sea.Enclose(model, size);
        InCorner(model, size, landmark, static corner =>
        {
            corner.Blend = 0.05f;
            foreach (var (x, z, width, height) in ((float, float, float, float)[])[(0.50f, 0.14f, 0.56f, 0.50f), (0.95f, 0.06f, 0.50f, 0.32f), (0.12f, 0.75f, 0.52f, 0.40f)])
                corner.Ellipsoid(x, height * 0.3f, z, width * 0.62f, height * 0.72f, width * 0.52f, 0x8FA3AE).With(new Grain(10f, 0.2f)).With(new Lumps(9f, 0.03f));
            corner.Blend = 0f;
            corner.At(0.12f, 0f, 0.15f, Plants.Palm, scale: 0.95f);
            corner.At(0.78f, 0f, 0.62f, Starfish, turn: 30f);
        });
        AlongBack(model, size, landmark, 0.64f, static (part, i) =>
        {
            if (i % 3 == 0) Branches(part, i % 2 == 0 ? Coral : Purple);
            else if (i % 3 == 1) part.At(0f, 0f, 0f, Plants.SandRock, turn: i * 60f, scale: 0.7f);
            else Shell(part);
        });
        InFrontCorners(model, size, static (part, i) =>
        {
            if (i == 0) Shell(part);
            else Branches(part, Pink);
        });
    }

    /// <summary>
    /// All measures follow from radius. Both mounds are centred at ground level, so only their
    /// upper halves show.
    /// </summary>
    private static void Drift(Model model, float radius)
    {
        model.Ellipsoid(0f, 0f, 0f, radius, radius * 0.5f, radius * 0.8f, Snow).Smooth(0.04f).With(new Lumps(16f, 0.015f));
        model.Ellipsoid(radius * 0.7f, 0f, radius * 0.2f, radius * 0.6f, radius * 0.3f, radius * 0.6f, Snow).Smooth(0.04f);
    }

    private static void Branches(Model model, int color)
    {
        for (var i = 0; i < 7; i++)
        {
            var (x, z) = MathF.SinCos(i * 0.9f);
            var height = 0.22f + i % 3 * 0.06f;
            model.Rod(x * 0.03f, 0f, z * 0.03f, x * 0.14f, height, z * 0.14f, 0.034f, 0.028f, color).Smooth(0.02f);
            // The twig leaves its stem at 0.6 of the height. There the stem is 0.03 + 0.6 * 0.11 =
            // 0.096 out, close to the 0.10 where the twig begins.
            model.Rod(x * 0.10f, height * 0.6f, z * 0.10f, x * 0.20f, height * 0.95f, z * 0.06f, 0.026f, 0.024f, color).Smooth(0.02f);
        }
    }

    private static void Shell(Model model)
    {
        // Seven ribs spread from one point, the outer ones ending lower to round the edge.
        // Negative numbers keep the stripes even, since -2 % 2 is 0 and -3 % 2 is -1, which isn't
        // 0.
        for (var i = -3; i <= 3; i++) model.Rod(0f, 0.03f, 0.05f, i * 0.045f, 0.15f - Math.Abs(i) * 0.016f, -0.06f, 0.020f, 0.034f, i % 2 == 0 ? 0xFFD2C4 : 0xF7A98E).Smooth(0.01f);
        model.Ball(0.17f, 0.03f, 0.08f, 0.045f, White).Shiny();
    }

    /// <summary>
    /// A quarter turn back about X lays the star flat: what faced +Z now faces up.
    /// </summary>
    private static void Starfish(Model model) =>
        model.At(new Vector3(0f, 0.03f, 0f), Quaternion.CreateFromAxisAngle(Vector3.UnitX, -MathF.PI / 2f), static star => star.Star(0.15f, Terracotta));

    private static int GetPoolTiles(float size) => size < 10f ? 2 : 3;

    /// <summary>
    /// Lays two slabs. The upper is 0.22 narrower, which leaves a trodden border of 0.11 all round,
    /// and its top is at 0.06 instead of 0.05, so the surfaces don't coincide. What the other
    /// helpers place starts at 0.05, a little inside the upper slab.
    /// </summary>
    private static void Ground(Model model, float size, int color, int growth, int blades, int trodden)
    {
        var width = size - 0.12f;
        model.Box(0f, 0f, 0f, width, 0.05f, width, trodden, 0.03f).With(new Grain(9f, 0.14f));
        model.Box(0f, 0.01f, 0f, width - 0.22f, 0.05f, width - 0.22f, color, 0.05f).With(new Wildland(growth, blades, trodden, size));
    }

    /// <summary>The farthest corner; from there X and Z run along the fences. All keeps close to them: the tiles belong to the player.</summary>
    private static void InCorner(Model model, float size, Landmark? landmark, Action<Model> build) =>
        model.At(0.31f - size / 2f, 0.05f, 0.31f - size / 2f, landmark?.Build ?? build, scale: landmark is null ? MathF.Sqrt(size / 6f) : 1f);

    /// <summary>Something every so often along the two fences at the back, from the farthest corner on.</summary>
    private static void AlongBack(Model model, float size, Landmark? landmark, float spacing, Action<Model, int> build)
    {
        var edge = 0.34f - size / 2f;
        var number = 0;
        // Starts beyond the corner scene, whose 1.75 grows by the same root as in InCorner. At
        // size 6 without a landmark, edge is -2.66, so the row runs from -0.91 to below 2.56.
        // Spacing must be above zero, or the loop would not end.
        for (var way = edge + (landmark?.Reach ?? 1.75f * MathF.Sqrt(size / 6f)); way < -edge - 0.1f; way += spacing * (1f + 0.35f * SoftMath.Hash(number, 5f)))
        {
            // The parts capture i, which is new in each round, and not number, which goes on
            // counting. The tuple is worked out from left to right, so aside already uses the
            // raised number.
            var (i, place, aside) = (number++, way, 0.08f * SoftMath.Hash(number, 9f));
            model.At(place, 0.05f, edge + aside, part => build(part, i), turn: i * 30f);
            // The second fence gets the next number and stands 0.2 further along, so the two rows
            // don't mirror each other.
            model.At(edge + aside, 0.05f, place + 0.2f, part => build(part, i + 1), turn: i * 50f);
        }
    }

    /// <summary>
    /// Fills the two corners where the back fences end, number 0 at -X and number 1 at -Z. The
    /// corner nearest the front stays empty, as anything there would hide the animals.
    /// </summary>
    private static void InFrontCorners(Model model, float size, Action<Model, int> build)
    {
        var edge = size / 2f - 0.34f;
        model.At(-edge, 0.05f, edge, part => build(part, 0));
        model.At(edge, 0.05f, -edge, part => build(part, 1));
    }

    /// <summary>Leaves as large as umbrellas, with a flower.</summary>
    private static void BroadLeaves(Model model)
    {
        // Steps of 51 degrees bring seven leaves almost once around. Tilt and scale change with
        // leaf % 3: leaf 4 stands at 204 degrees, tilted by -2 and scaled by 0.95. The part reads
        // the loop's own variable, so At has to run it before the next round.
        for (var leaf = 0; leaf < 7; leaf++)
        {
            model.At(0f, 0f, 0f, part =>
            {
                part.Rod(0f, 0f, 0f, 0f, 0.34f, 0.12f, 0.016f, 0.012f, DarkLeaf);
                part.Ellipsoid(0f, 0.36f, 0.24f, 0.12f, 0.018f, 0.20f, leaf % 2 == 0 ? 0x5DBB4E : 0x46A04A).Turn(-18f + leaf % 3 * 16f, 0f, 0f);
            }, turn: leaf * 51f, scale: 0.8f + leaf % 3 * 0.15f);
        }

        model.Rod(0f, 0f, 0f, 0f, 0.46f, 0f, 0.016f, 0.012f, DarkLeaf);
        model.Ellipsoid(0f, 0.50f, 0f, 0.05f, 0.09f, 0.05f, Coral);
        model.Ball(0f, 0.57f, 0f, 0.025f, Mustard);
    }
}
