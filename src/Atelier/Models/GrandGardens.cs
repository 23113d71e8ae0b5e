/*
 * Builds large garden pieces, from clipped giraffes to a maze, out of solids added to the given
 * Model. The public methods lay the ground first and then place plants and furniture on it, mostly
 * by formulas over a loop index, so neighbours differ by plan and not by chance. Rose, Reeds and
 * Willow draw plants that recur or need many parts. Clipped goes another way: it takes the shapes
 * of an animal, gives them a skin of leaves through Leaves and scales them to a wanted height.
 */
using Atelier.Creatures;
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>Gardens for which a player saves for an evening: what grows.</summary>
internal static class GrandGardens
{
    private const int Hedge = 0x57AC45;
    private const int HedgeTop = 0x74C452;
    private const int Gravel = 0xF3DDB2;

    /// <summary>A giraffe and her child, clipped out of box by somebody with a very long ladder.</summary>
    public static void TopiaryGiraffes(Model model)
    {
        model.Lawn(1.86f);
        model.Cone(0f, 0.02f, 0f, 0.86f, 0.84f, 0.05f, Gravel, 0.02f).With(new Grain());
        model.At(0.24f, 0.05f, -0.26f, static place => Clipped(place, "giraffe", Form.Female, 1.85f), turn: -28f);
        model.At(-0.30f, 0.05f, 0.34f, static place => Clipped(place, "giraffe", Form.BabyMale, 1.02f), turn: 112f);
        // Colours go by i % 3; the last flower, 25, is White and meets the Pink of flower 0, so no
        // two alike touch where the ring closes.
        model.Around(26, 0.80f, static (flower, i) =>
        {
            flower.Ball(0f, 0.08f, 0f, 0.082f, Hedge).With(new Lumps(50f, 0.012f));
            flower.Ball(0.01f, 0.155f, 0.01f, 0.040f, (i % 3) switch { 0 => Pink, 1 => White, _ => Mustard });
        });
    }

    /// <summary>Lamps on both sides of a way, and more of them above it.</summary>
    public static void LanternAvenue(Model model)
    {
        model.Box(0f, 0f, 0f, 3.86f, 0.04f, 1.86f, 0x77A847, 0.03f).With(new Sward(0x6D9F40, 0x578A38));
        model.Box(0f, 0.01f, 0f, 3.86f, 0.05f, 0.92f, Gravel, 0.02f).With(new Slabs(0.23f));
        var colors = (int[])[Coral, Mustard, Teal, Pink, Purple];
        for (var i = 0; i < 4; i++)
        {
            var x = -1.5f + i;
            foreach (var side in (int[])[-1, 1])
            {
                model.At(x, 0.03f, side * 0.66f, static post =>
                {
                    post.Cone(0f, 0f, 0f, 0.10f, 0.075f, 0.10f, Stone);
                    post.Rod(0f, 0.05f, 0f, 0f, 1.12f, 0f, 0.036f, 0.028f, Dark);
                    post.Ring(0f, 0.34f, 0f, 0.036f, 0.018f, Mustard);
                    post.Ball(0f, 1.17f, 0f, 0.045f, Mustard).Shiny();
                    post.Ellipsoid(0f, 0.30f, 0f, 0.02f, 0.02f, 0.02f, Mustard);
                });
            }

            for (var lamp = 0; lamp < 5; lamp++)
            {
                // Line gives a point across the way: X is used as z and Y is the height. It runs
                // from z = -0.66 to 0.66 at 1.20 and sinks to 1.045 in the middle.
                var (from, to) = (Line(lamp / 5f), Line((lamp + 1f) / 5f));
                model.Rod(x, from.Y, from.X, x, to.Y, to.X, 0.009f, 0.009f, Dark);
                // The fifth piece ends at the far post, so five pieces carry four lamps.
                if (lamp == 4) continue;
                // Each row starts two colours further on: row 0 with Coral, row 1 with Teal.
                var color = colors[(i * 2 + lamp) % colors.Length];
                model.At(x, to.Y - 0.145f, to.X, paper => paper.PaperLamp(color, 0.12f));
            }
        }

        // x = -1, 0 and 1 lie halfway between the posts at -1.5, -0.5, 0.5 and 1.5.
        for (var i = 0; i < 3; i++)
            foreach (var side in (int[])[-1, 1])
                model.At(-1f + i, 0.03f, side * 0.70f, bed => bed.At(0f, 0f, 0f, i % 2 == 0 ? Plants.FloweringBush : Plants.Lavender, scale: 0.80f));

        // Between two posts, hanging through a little.
        static Vector2 Line(float way) => new(1.32f * way - 0.66f, 1.20f - 0.62f * way * (1f - way));
    }

    /// <summary>White arches over a path; the roses have long since taken over.</summary>
    public static void RosePergola(Model model)
    {
        model.Box(0f, 0f, 0f, 2.86f, 0.04f, 1.86f, 0x77A847, 0.03f).With(new Sward(0x6D9F40, 0x578A38));
        model.Box(0f, 0.01f, 0f, 2.86f, 0.05f, 0.80f, 0xF1E7D8, 0.02f).With(new Slabs(0.2f));
        for (var i = 0; i < 4; i++)
        {
            var x = -1.2f + i * 0.8f;
            foreach (var side in (int[])[-1, 1])
            {
                model.Box(x, 0.03f, side * 0.58f, 0.16f, 0.12f, 0.16f, Stone, 0.02f);
                model.Rod(x, 0.1f, side * 0.58f, x, 0.98f, side * 0.58f, 0.045f, 0.040f, White);
                Roses(model, x, side * 0.58f, i);
            }

            model.Box(x, 0.98f, 0f, 0.075f, 0.075f, 1.50f, White, 0.02f);
        }

        foreach (var side in (int[])[-1, 1]) model.Box(0f, 0.94f, side * 0.58f, 2.72f, 0.07f, 0.075f, White, 0.02f);
        for (var i = 0; i < 40; i++)
        {
            // z advances evenly while x takes the fraction of i * 0.618, which jumps about and
            // fills the roof without visible rows: i = 1 gives x = 0.30, i = 2 gives -0.68.
            var (x, z) = (-1.28f + 2.56f * ((i * 0.618f) % 1f), -0.66f + 1.32f * ((i + 0.5f) / 40f));
            model.Ellipsoid(x, 1.08f + 0.03f * (i % 3), z, 0.19f, 0.09f, 0.17f, i % 3 == 0 ? HedgeTop : Hedge).With(new Foliage()).With(new Lumps(32f, 0.016f));
        }

        for (var i = 0; i < 74; i++)
        {
            // The same scattering over a slightly larger field. The lowest roses are at 1.17,
            // where the lowest leaves end (1.08 + 0.09), so they are not buried.
            var (x, z) = (-1.38f + 2.76f * ((i * 0.618f) % 1f), -0.76f + 1.52f * ((i + 0.5f) / 74f));
            Rose(model, x, 1.17f + 0.04f * (i % 2), z, 0.058f, i);
        }

        model.At(0.35f, 0.03f, -0.20f, Decorations.LoveSeat, scale: 0.85f);
        foreach (var (x, z) in ((float, float)[])[(-0.8f, 0.74f), (0f, 0.76f), (0.8f, 0.74f)]) model.At(x, 0.03f, z, static part => part.Blossoms(Pink, 0x4FA848), scale: 0.85f);

        static void Roses(Model model, float x, float z, int seed)
        {
            for (var step = 0; step < 7; step++)
            {
                // SinCos returns the sine first. Each step turns 1.9 radians, about 109 degrees,
                // so the leaves wind up the post; seed gives each pair of posts another start.
                var (aside, along) = MathF.SinCos(step * 1.9f + seed);
                model.Ball(x + aside * 0.05f, 0.20f + step * 0.12f, z + along * 0.05f, 0.075f, Hedge).With(new Lumps(50f, 0.012f));
                Rose(model, x + 0.065f, 0.22f + step * 0.12f, z + 0.065f + 0.03f * aside, 0.045f, step + seed);
            }
        }
    }

    /// <summary>Water lilies, a frog who spits, and a bridge for whoever has to see both.</summary>
    public static void LilyPond(Model model)
    {
        model.Lawn(2.86f);
        model.Ellipsoid(0f, 0.015f, 0f, 1.32f, 0.08f, 1.22f, 0xE8D2A0);
        // The water's top is at 0.12, above the sand's 0.095, and its edge stops 0.14 short, which
        // leaves a shore for the stones.
        model.Ellipsoid(0f, 0.045f, 0f, 1.18f, 0.075f, 1.08f, Water).Shiny(0.9f).With(new Ripples(3.2f));
        model.Around(25, 1.22f, static (stone, i) => stone.Ellipsoid(
            0f, 0.06f, -0.04f, 0.13f + 0.03f * (i % 3), 0.09f, 0.12f, (i % 3) switch { 0 => 0xC9BDB2, 1 => 0xB8ACA2, _ => 0xD6CBBE })
            .With(new Grain()));

        // Red, as such bridges are.
        for (var i = 0; i < 15; i++)
        {
            var way = (i - 7f) / 7f;
            // way runs from -1 to 1, so the planks follow a parabola from 0.10 up to 0.52. Its
            // slope at the ends is 0.84 / 1.28, about 33 degrees, which the turn of 34 matches.
            var (x, y) = (way * 1.28f, 0.10f + 0.42f * (1f - way * way));
            model.Box(x, y, -0.30f, 0.175f, 0.05f, 0.56f, i % 2 == 0 ? 0xD8694C : 0xC95B42, 0.012f).Turn(0f, 0f, -way * 34f);
            if (i % 2 == 1) continue;
            foreach (var side in (int[])[-1, 1]) model.Rod(x, y, -0.30f + side * 0.27f, x, y + 0.30f, -0.30f + side * 0.27f, 0.024f, 0.022f, 0xB8452F);
        }

        foreach (var side in (int[])[-1, 1])
        {
            for (var i = 0; i < 14; i++)
            {
                var (from, to) = ((i - 7f) / 7f, (i - 6f) / 7f);
                // The planks' curve raised by 0.32. The posts are 0.30 high, so they end inside
                // the rail; change one curve and the other must follow.
                model.Rod(
                    from * 1.28f, 0.42f + 0.42f * (1f - from * from), -0.30f + side * 0.27f, to * 1.28f,
                    0.42f + 0.42f * (1f - to * to), -0.30f + side * 0.27f, 0.030f, 0.030f, 0xE8402F);
            }

            foreach (var end in (int[])[-1, 1]) model.Ball(end * 1.28f, 0.46f, -0.30f + side * 0.27f, 0.05f, Mustard).Shiny();
        }

        // A flower of 0 is no colour but means a leaf without a blossom.
        foreach (var (x, z, size, flower) in ((float, float, float, int)[])[
            (-0.55f, 0.42f, 0.17f, Pink), (-0.30f, 0.62f, 0.13f, 0), (-0.72f, 0.16f, 0.12f, 0), (0.62f, 0.30f, 0.16f, White), (0.80f, 0.10f, 0.11f, 0),
            (0.12f, 0.90f, 0.15f, Pink), (0.40f, 0.72f, 0.11f, 0), (-0.25f, -0.82f, 0.15f, White), (0.35f, -0.78f, 0.13f, Pink)])
        {
            model.Cone(x, 0.112f, z, size, size, 0.018f, 0x5DB84A, 0.006f).With(new Segments(0x6CC957, 4));
            if (flower == 0) continue;
            model.At(x, 0.135f, z, lily =>
            {
                lily.Around(7, 0.052f, (petal, _) => petal.Ellipsoid(0f, 0.035f, 0f, 0.03f, 0.02f, 0.062f, flower).Turn(-42f, 0f, 0f));
                lily.Ball(0f, 0.045f, 0f, 0.035f, Mustard);
            });
        }

        model.At(-0.86f, 0.13f, 0.92f, static frog =>
        {
            frog.Ellipsoid(0f, 0f, 0f, 0.17f, 0.09f, 0.15f, 0xC9BDB2);
            // The stone is drawn before Blend is raised and the pupils after it is 0 again, so
            // only the frog's body melts together.
            frog.Blend = 0.02f;
            frog.Ellipsoid(0f, 0.14f, 0f, 0.10f, 0.085f, 0.12f, 0x5CBF3F);
            frog.Ellipsoid(0f, 0.21f, 0.06f, 0.085f, 0.06f, 0.075f, 0x6FD04C);
            foreach (var side in (int[])[-1, 1])
            {
                frog.Ellipsoid(side * 0.10f, 0.11f, -0.03f, 0.045f, 0.06f, 0.085f, 0x5CBF3F);
                frog.Ball(side * 0.05f, 0.265f, 0.07f, 0.034f, 0x6FD04C);
            }

            frog.Blend = 0f;
            foreach (var side in (int[])[-1, 1]) frog.Ball(side * 0.055f, 0.275f, 0.098f, 0.018f, Dark).Shiny();
            frog.Moving(static (water, moment) =>
            {
                for (var i = 0; i < 11; i++)
                {
                    // As moment grows by 1, each drop reaches the place where the next one was, so
                    // the jet can repeat without a jump. Halfway, y = 0.20 + 0.2375 - 0.10 = 0.34;
                    // at the end it is 0.
                    var way = (i + moment) / 11f;
                    water.Ball(0f, 0.20f + 0.95f * way * (1f - way) - 0.20f * way, 0.14f + 0.52f * way, 0.030f - 0.006f * way, 0xC4F0FA).Smooth(0.03f).Shiny(0.6f);
                }
            });
        }, turn: 130f, scale: 1.15f);
        model.At(-1.12f, 0.03f, -1.10f, static tree => Willow(tree));
        foreach (var (x, z) in ((float, float)[])[(1.20f, 0.98f), (1.02f, 1.16f), (-0.35f, -1.24f)]) model.At(x, 0.02f, z, Reeds);
        model.At(1.18f, 0.03f, -1.14f, Plants.FloweringBush, scale: 0.9f);
    }

    /// <summary>Whoever finds the middle may rest there. Some have been resting since spring.</summary>
    public static void HedgeMaze(Model model)
    {
        model.Lawn(3.86f);
        model.Box(0f, 0.02f, 0f, 3.66f, 0.035f, 3.66f, Gravel, 0.02f).With(new Grain(20f, 0.12f));
        // One character is one cell, and # is hedge; the first row is the far side, at -Z. The
        // gaps in the first and last rows are the ways in. Their paths meet at row 3, column 5 and
        // go on through row 4 to the middle, so an edit must keep those cells open.
        ReadOnlySpan<string> plan =
        [
            "#########.#",
            "#...#.....#",
            "#.#.#.###.#",
            "#.#...#...#",
            "#.###...###",
            "#...#....##",
            "###.#...#.#",
            "#...###.#.#",
            "#.#.....#.#",
            "#.#.#.###.#",
            "#.#########",
        ];
        const float cell = 0.335f;
        for (var row = 0; row < plan.Length; row++)
        {
            for (var column = 0; column < plan[row].Length; column++)
            {
                if (plan[row][column] != '#') continue;
                // 5 is the middle index of the 11 rows and columns; a plan of another size needs
                // another number here and for the corners below.
                var (x, z) = ((column - 5) * cell, (row - 5) * cell);
                // 2 % wider than a cell, so that neighbouring blocks overlap into one hedge.
                model.Box(x, 0.03f, z, cell * 1.02f, 0.36f, cell * 1.02f, Hedge, 0.06f).Smooth(0.03f).With(new Foliage()).With(new Lumps(30f, 0.012f));
                // The choice depends on the cell alone, so a blossom keeps its place when other
                // cells change.
                if (SoftMath.Hash(column, row) > 0.72f) model.Ball(x + 0.05f, 0.40f, z + 0.08f, 0.034f, (column + row) % 2 == 0 ? White : Pink);
            }
        }

        // A green ball on each corner, and the way in beside two of them.
        foreach (var (x, z) in ((float, float)[])[(-5f, -5f), (5f, -5f), (-5f, 5f), (5f, 5f)])
        {
            model.Cone(x * cell, 0.36f, z * cell, 0.17f, 0.05f, 0.42f, HedgeTop, 0.03f).With(new Foliage()).With(new Lumps(30f, 0.012f));
            model.Ball(x * cell, 0.84f, z * cell, 0.11f, HedgeTop).With(new Foliage()).With(new Lumps(40f, 0.010f));
        }

        model.At(0.16f, 0.04f, 0f, static middle =>
        {
            middle.Cone(0f, 0f, 0f, 0.42f, 0.40f, 0.08f, Stone, 0.02f);
            middle.Around(6, 0.32f, static (post, _) => post.Cone(0f, 0.07f, 0f, 0.034f, 0.028f, 0.62f, White, 0.008f));
            middle.Cone(0f, 0.66f, 0f, 0.46f, 0.44f, 0.07f, White, 0.02f);
            middle.Ellipsoid(0f, 0.72f, 0f, 0.42f, 0.30f, 0.42f, Coral).With(new Segments(Cream, 6));
            middle.Ball(0f, 1.05f, 0f, 0.065f, Mustard).Shiny();
            middle.At(0f, 1.05f, 0f, static flag => flag.Flag(0.42f, Teal));
        });
    }

    private static void Rose(Model model, float x, float y, float z, float size, int number)
    {
        var (petals, heart) = (number % 5) switch { 0 or 3 => (Pink, 0xF27FA6), 1 => (White, 0xFFE2A8), _ => (Coral, 0xD9453F) };
        model.Ball(x, y, z, size, petals).With(new Lumps(70f, 0.008f));
        // The heart's centre is 0.57 of size away and its radius 0.5, so it looks out by about
        // 0.07, upwards and towards +X and +Z.
        model.Ball(x + size * 0.25f, y + size * 0.45f, z + size * 0.25f, size * 0.5f, heart);
    }

    private static void Reeds(Model model)
    {
        for (var i = 0; i < 7; i++)
        {
            // 2.4 radians, about 137 degrees, between stalks keeps them from lining up. Each leans
            // outwards, from 0.05 at the foot to 0.10 at the top, and every other one bears a
            // brown head.
            var (x, z) = MathF.SinCos(i * 2.4f);
            var height = 0.34f + 0.05f * (i % 4);
            model.Rod(x * 0.05f, 0f, z * 0.05f, x * 0.10f, height, z * 0.10f, 0.012f, 0.009f, 0x7FB63C);
            if (i % 2 == 0) model.Rod(x * 0.10f, height, z * 0.10f, x * 0.105f, height + 0.11f, z * 0.105f, 0.026f, 0.026f, 0x8F5A38);
        }
    }

    /// <summary>Its twigs hang down to the water.</summary>
    private static void Willow(Model model)
    {
        model.Rod(0f, 0f, 0f, 0.05f, 0.62f, 0.03f, 0.085f, 0.055f, DarkWood).With(new Bark());
        model.At(0.05f, 0f, 0.03f, static crown => crown.Crown(0.95f, 0.42f, 0x8CC84A, 0xA9DB62, 12, 5, 0.7f));
        model.Around(17, 0.40f, static (twig, i) =>
        {
            // Six leaves, each 0.10 lower and narrower than the last; i % 3 lets neighbouring
            // twigs begin at different heights.
            for (var leaf = 0; leaf < 6; leaf++)
                twig.Ellipsoid(0.05f, 0.92f - leaf * 0.10f - 0.03f * (i % 3), 0.02f + 0.012f * leaf, 0.055f - 0.004f * leaf, 0.07f, 0.045f, leaf % 2 == 0 ? 0x9AD254 : 0x86C244);
        });
    }

    /// <summary>An animal that grows.</summary>
    private static void Clipped(Model model, string species, Form form, float height)
    {
        // One still pose, without beads or shapes that are not solid. The array matters: the same
        // shapes are measured, changed and then placed below.
        Shape[] body = [.. Animals.Make(species, form).ShapesAt(Clip.Idle, 0.2f).Where(static shape => shape is { Role: ShapeRole.Solid, IsBead: false })];
        // The highest point of the animal, taking its feet to be at y = 0. Max throws if the
        // filter leaves no shape.
        var reach = body.Max(static shape => shape.Center.Y + shape.Extent.Y);
        // Shiny(0f) takes away any gloss, which leaves would not have.
        foreach (var shape in body) shape.With(Leaves).With(new Lumps(34f, 0.016f)).Shiny(0f);
        // A reach of 2.0 and a height of 1.85 would give a scale of 0.925.
        model.At(0f, 0f, 0f, place => place.Take(body), scale: height / reach);
    }

    /// <summary>Lighter where the sun has been.</summary>
    private static Skin Leaves(Skin skin)
    {
        // Height enters both coordinates, so the patches change up the body as well as around it.
        var patch = SoftMath.Noise(skin.At.X * 26f + skin.At.Y * 17f, skin.At.Z * 26f - skin.At.Y * 19f + 40f);
        // The animal's own colour is replaced, so its markings disappear. Patches above 0.60 are
        // brightened and those below 0.34 darkened; then faces that look up take on HedgeTop, at
        // most 0.6 of it. A normal with Y = 0.5 gives 0.3, and faces that look down are clamped to
        // none.
        return (skin with { Color = Paint.Color(Hedge) * (patch > 0.60f ? 1.30f : patch < 0.34f ? 0.78f : 1f) }).Mix(HedgeTop, Math.Clamp(skin.Normal.Y, 0f, 1f) * 0.6f);
    }
}
