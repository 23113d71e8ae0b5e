/*
 * Builds park ornaments by adding simple shapes to the Model that the caller passes in; nothing is
 * returned, and no state is kept here between calls. Heights count up from the ground at y = 0,
 * and the numbers fit together with boxes and cones placed by their foot, balls and ellipsoids by
 * their centre. Larger pieces are grouped through At and Around, whose callbacks build around an
 * origin of their own, while Moving rebuilds its shapes for a given moment. Blend is a setting on
 * the model itself, so methods that raise it put it back to zero before adding the details.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>What makes a park a pleasure between two animals.</summary>
internal static class Decorations
{
    public static void Bench(Model model)
    {
        foreach (var x in (float[])[-0.34f, 0.34f])
        {
            model.Rod(x, 0f, 0.12f, x, 0.22f, 0.12f, 0.03f, 0.03f, Dark);
            model.Rod(x, 0f, -0.14f, x, 0.48f, -0.18f, 0.03f, 0.03f, Dark);
            model.Rod(x, 0.33f, 0.14f, x, 0.33f, -0.16f, 0.028f, 0.028f, Dark);
            model.Rod(x, 0.20f, 0.12f, x, 0.33f, 0.14f, 0.026f, 0.026f, Dark);
        }

        // The slats are 0.09 deep and lie 0.105 apart, at z = 0.12, 0.015 and -0.09, which leaves
        // gaps of 0.015 between them.
        for (var i = 0; i < 3; i++) model.Box(0f, 0.20f, 0.12f - i * 0.105f, 0.84f, 0.035f, 0.09f, Wood, 0.012f);
        // The upper board sits 0.012 further back than the lower one, following the rear posts,
        // which lean from z = -0.14 to -0.18.
        for (var i = 0; i < 2; i++) model.Box(0f, 0.30f + i * 0.11f, -0.165f - i * 0.012f, 0.84f, 0.09f, 0.03f, Wood, 0.012f).Turn(-6f, 0f, 0f);
    }

    /// <summary>For two: its back is a heart.</summary>
    public static void LoveSeat(Model model)
    {
        foreach (var x in (float[])[-0.34f, 0.34f])
        {
            foreach (var z in (float[])[-0.12f, 0.15f]) model.Cone(x, 0f, z, 0.022f, 0.036f, 0.20f, White, 0.01f);
            // Three rods make one armrest: up, forward and down. Each starts where the last one
            // ended, so a moved joint has to be changed in both rods. The factor 1.08 puts them at
            // x = ±0.367, still within the seat's half width of 0.39.
            model.Rod(x * 1.08f, 0.22f, -0.14f, x * 1.08f, 0.40f, -0.14f, 0.024f, 0.024f, White);
            model.Rod(x * 1.08f, 0.40f, -0.14f, x * 1.08f, 0.36f, 0.14f, 0.024f, 0.028f, White);
            model.Rod(x * 1.08f, 0.36f, 0.14f, x * 1.08f, 0.22f, 0.15f, 0.024f, 0.024f, White);
        }

        model.Box(0f, 0.18f, 0.01f, 0.78f, 0.09f, 0.38f, Coral, 0.04f);
        // Two hearts make the back: the larger pink one behind, and the smaller pale one 0.045 in
        // front, so that pink shows as a border.
        model.At(0f, 0.52f, -0.17f, static back => back.Heart(2.15f, Pink));
        model.At(0f, 0.53f, -0.125f, static back => back.Heart(1.5f, 0xFFC4D4));
        model.Box(-0.20f, 0.26f, 0f, 0.19f, 0.17f, 0.08f, Mustard, 0.04f).Turn(-20f, 12f, 8f);
        model.Box(0.20f, 0.26f, 0f, 0.19f, 0.17f, 0.08f, Teal, 0.04f).Turn(-20f, -10f, -10f);
    }

    public static void GardenLantern(Model model)
    {
        model.Cone(0f, 0f, 0f, 0.12f, 0.09f, 0.07f, Dark);
        model.Cone(0f, 0.06f, 0f, 0.035f, 0.028f, 0.72f, Dark, 0.01f);
        model.Cone(0f, 0.76f, 0f, 0.06f, 0.10f, 0.04f, Dark, 0.01f);
        model.Cone(0f, 0.79f, 0f, 0.085f, 0.12f, 0.19f, 0xFFE28A, 0.02f).Glowing(0.45f);
        // Four bars a quarter turn apart, 1.571 being about half of pi. They follow the glass just
        // outside its surface, 0.088 against 0.085 at the foot and 0.122 against 0.12 at the top,
        // so a change to the glass needs the same change here.
        for (var i = 0; i < 4; i++)
            model.Rod(
                0.088f * MathF.Cos(i * 1.571f), 0.79f, 0.088f * MathF.Sin(i * 1.571f),
                0.122f * MathF.Cos(i * 1.571f), 0.98f, 0.122f * MathF.Sin(i * 1.571f), 0.011f, 0.011f, Dark);
        model.Cone(0f, 0.97f, 0f, 0.16f, 0.03f, 0.10f, Dark, 0.015f);
        model.Ball(0f, 1.08f, 0f, 0.03f, Mustard);
    }

    /// <summary>Three paper lamps on a bent cane.</summary>
    public static void PaperLantern(Model model)
    {
        model.Cone(0f, 0f, 0f, 0.13f, 0.10f, 0.07f, Stone);
        model.Rod(0f, 0.04f, 0f, -0.02f, 0.92f, 0f, 0.026f, 0.022f, DarkWood);
        model.Rod(-0.02f, 0.92f, 0f, 0.30f, 1.10f, 0f, 0.022f, 0.016f, DarkWood);
        model.Rod(-0.02f, 0.88f, 0f, -0.26f, 1.02f, 0f, 0.02f, 0.015f, DarkWood);
        // Cord, cap and lamp take their heights from the one y. The coral lamp at 0.90 has its
        // cord from 1.00 to 1.10, the height at which the right-hand cane ends.
        foreach (var (x, y, color) in ((float, float, int)[])[(0.29f, 0.90f, Coral), (-0.25f, 0.82f, Mustard), (0.12f, 0.72f, Pink)])
        {
            model.Rod(x, y + 0.1f, 0.02f, x, y + 0.2f, 0f, 0.006f, 0.006f, Dark);
            model.Ellipsoid(x, y, 0.02f, 0.105f, 0.095f, 0.105f, color).With(new Rings(0.028f)).Glowing(0.3f);
            model.Cone(x, y + 0.075f, 0.02f, 0.045f, 0.045f, 0.03f, Dark, 0.006f);
        }
    }

    public static void WayPost(Model model)
    {
        model.Cone(0f, 0f, 0f, 0.11f, 0.07f, 0.05f, Stone);
        model.Rod(0f, 0f, 0f, 0f, 0.98f, 0f, 0.035f, 0.032f, DarkWood);
        // The sign of side mirrors a board to the right or left of the post; the heights step down
        // by 0.16, which leaves 0.03 between boards 0.13 high.
        foreach (var (y, side, color) in ((float, int, int)[])[(0.76f, 1, Teal), (0.60f, -1, Mustard), (0.44f, 1, Coral)])
        {
            model.Box(side * 0.13f, y, 0.04f, 0.40f, 0.13f, 0.04f, color, 0.02f);
            // A square stood on its corner makes the arrow's point. Its diagonal, about 0.134,
            // matches the board's height of 0.13, and it is centred on the board's end at 0.33, so
            // half of it sticks out.
            model.Box(side * 0.33f, y + 0.018f, 0.04f, 0.095f, 0.095f, 0.04f, color, 0.01f).Turn(0f, 0f, 45f);
            model.Box(side * 0.11f, y + 0.055f, 0.065f, 0.22f, 0.022f, 0.01f, White, 0.004f);
        }

        model.Ball(0f, 1.0f, 0f, 0.05f, Mustard).Shiny();
    }

    public static void LeafBasket(Model model)
    {
        model.Cone(0f, 0f, 0f, 0.17f, 0.22f, 0.40f, 0xD9A45E, 0.02f).With(new Waffle(12f));
        model.Ring(0f, 0.40f, 0f, 0.22f, 0.03f, Wood);
        model.Cone(0f, 0.36f, 0f, 0.19f, 0.19f, 0.03f, 0x5A4030, 0.01f);
        // Seven leaves at steps of 0.9 radians come to 6.3, almost exactly a full circle. They lie
        // at 0.41, just above the rim, and the growing turn keeps them from all pointing one way.
        for (var i = 0; i < 7; i++)
            model.Ellipsoid(
                0.11f * MathF.Cos(i * 0.9f), 0.41f, 0.11f * MathF.Sin(i * 0.9f), 0.07f, 0.018f,
                0.045f, (i % 3) switch { 0 => 0xE8963F, 1 => 0xF7BC55, _ => 0xC8D24A })
                .Turn(10f, i * 50f, 12f);
        model.Ellipsoid(0f, 0.20f, 0.205f, 0.085f, 0.06f, 0.015f, Leaf);
    }

    /// <summary>Clipped, with small flowers around its foot.</summary>
    public static void RoundBush(Model model)
    {
        // The class name is needed: a bare RoundBush would call this very method without end.
        Plants.RoundBush(model);
        // The turn is derived from x only to vary the tufts: 78, 51 and -9 degrees.
        foreach (var (x, z, color) in ((float, float, int)[])[(0.26f, 0.06f, Pink), (0.17f, 0.20f, White), (-0.03f, 0.26f, Pink)])
            model.At(x, 0f, z, part => part.Blossoms(color, 0x4FA848), turn: x * 300f, scale: 0.75f);
    }

    public static void Bunting(Model model)
    {
        foreach (var x in (float[])[-0.40f, 0.40f])
        {
            model.Cone(x, 0f, 0f, 0.09f, 0.06f, 0.06f, Stone);
            model.Rod(x, 0f, 0f, x, 0.92f, 0f, 0.032f, 0.028f, White).With(new Stripes(Coral, 0.13f, Axis3.Y));
            model.Ball(x, 0.96f, 0f, 0.05f, Mustard).Shiny();
        }

        var colors = (int[])[Coral, Mustard, Teal, Pink, Sky];
        // One stretch of line and one pennant for each colour. Line divides by the number of
        // colours, so another colour narrows the spacing and still ends at the posts.
        for (var i = 0; i < colors.Length; i++)
        {
            var (from, to) = (Line(i), Line(i + 1f));
            // The pennant hangs from the curve at half way, while the rod is a straight chord.
            // With five flags the two differ by only 0.006, less than the rod's own 0.014.
            var middle = Line(i + 0.5f);
            model.Rod(from.X, from.Y, 0f, to.X, to.Y, 0f, 0.014f, 0.014f, White);
            model.Pennant(middle.X, middle.Y, 0f, 0.155f, 0.26f, colors[i]);
        }

        // Gives the point on the sagging line after so many flags; fractions are allowed. Share
        // runs from 0 to 1 between the posts at x = -0.40 and 0.40. The sag is nothing at both
        // ends and greatest in the middle: flag 2.5 gives share 0.5, so x = 0 and y = 0.90 - 0.15
        // = 0.75.
        Vector2 Line(float flag)
        {
            var share = flag / colors.Length;
            return new Vector2(0.80f * share - 0.40f, 0.90f - 0.6f * share * (1f - share));
        }
    }

    public static void BirdBath(Model model)
    {
        model.Cone(0f, 0f, 0f, 0.20f, 0.15f, 0.08f, Stone, 0.02f);
        model.Cone(0f, 0.07f, 0f, 0.08f, 0.06f, 0.32f, Stone, 0.02f);
        model.Cone(0f, 0.36f, 0f, 0.12f, 0.34f, 0.12f, Stone, 0.03f);
        model.At(0f, 0.455f, 0f, static water => water.Pool(0.29f, 0.035f, 11f));

        // It bathes: up and down, with drops.
        model.Moving(static (splash, moment) =>
        {
            for (var i = 0; i < 5; i++)
            {
                // Way is each drop's progress from 0 up to 1, with the five drops a fifth of a
                // flight apart. Doubling the moment gives two whole flights for each unit, so
                // moments 0 and 1 show the same picture. A negative moment would give a negative
                // way, since the remainder keeps its sign.
                var way = (moment * 2f + i * 0.2f) % 1f;
                // The drop moves outward evenly while its height follows a parabola: 0.50 at both
                // ends and 0.6375 half way.
                splash.Ball(0.13f + 0.10f * way * MathF.Cos(i * 1.9f), 0.50f + 0.55f * way * (1f - way), 0.08f + 0.10f * way * MathF.Sin(i * 1.9f), 0.014f, 0xBDF0FA);
            }
        });
        // The bobbing also makes two full swings for each unit of moment, 0.02 up and down, and so
        // repeats in step with the drops. Only the group's height changes; the bird inside stays
        // fixed.
        model.Moving(static (bath, moment) => bath.At(0.16f, 0.475f + 0.02f * MathF.Sin(moment * 2f * MathF.Tau), 0.11f, static bird =>
        {
            bird.Ellipsoid(0f, 0.06f, 0f, 0.055f, 0.055f, 0.08f, 0x4FA8E8);
            bird.Ball(0f, 0.125f, 0.045f, 0.045f, 0x4FA8E8);
            bird.Ellipsoid(0f, 0.05f, 0.03f, 0.04f, 0.035f, 0.05f, 0xF7A05A);
            bird.Cone(0f, 0.115f, 0.095f, 0.014f, 0.002f, 0.035f, Mustard, 0.002f).Turn(90f, 0f, 0f);
            bird.Ellipsoid(0f, 0.08f, -0.09f, 0.02f, 0.012f, 0.05f, 0x3A86C8).Turn(20f, 0f, 0f);
            foreach (var x in (float[])[-0.03f, 0.03f]) bird.Ball(x, 0.135f, 0.075f, 0.009f, Dark);
        }, turn: 20f));
    }

    /// <summary>A hare of stone that sits up and listens.</summary>
    public static void StoneHare(Model model)
    {
        model.Box(0f, 0f, 0f, 0.52f, 0.12f, 0.52f, Stone, 0.03f);
        // Set after the plinth and cleared before the eyes, nose and leaf, so that only the hare's
        // body, head, ears and limbs are added with it.
        model.Blend = 0.03f;
        const int grey = 0xCFC7BE;
        model.Ellipsoid(0f, 0.30f, -0.03f, 0.15f, 0.20f, 0.16f, grey).With(new Grain(40f, 0.07f));
        model.Ellipsoid(0f, 0.55f, 0.04f, 0.105f, 0.10f, 0.115f, grey).With(new Grain(40f, 0.07f));
        foreach (var side in (int[])[-1, 1])
        {
            model.Ellipsoid(side * 0.05f, 0.75f, -0.02f, 0.035f, 0.15f, 0.022f, grey).Turn(-8f, 0f, side * -9f);
            model.Ellipsoid(side * 0.12f, 0.18f, 0.06f, 0.075f, 0.07f, 0.13f, grey);
            model.Ellipsoid(side * 0.06f, 0.28f, 0.13f, 0.035f, 0.10f, 0.04f, grey);
        }

        model.Ball(0f, 0.22f, -0.19f, 0.06f, grey);
        model.Blend = 0f;
        foreach (var side in (int[])[-1, 1]) model.Ball(side * 0.055f, 0.575f, 0.135f, 0.014f, 0x6E665E);
        model.Ball(0f, 0.53f, 0.155f, 0.016f, 0x8E847A);
        model.Ellipsoid(0.16f, 0.125f, 0.2f, 0.08f, 0.02f, 0.06f, 0x8FC45A);
    }

    public static void PicnicLawn(Model model)
    {
        model.Lawn(1.86f);
        model.Box(-0.1f, 0.035f, 0.1f, 1.05f, 0.02f, 0.85f, White, 0.01f).Turn(0f, 12f, 0f).With(new Stripes(Coral, 0.24f, Axis3.X));
        model.At(-0.35f, 0.05f, -0.05f, static basket =>
        {
            basket.Box(0f, 0f, 0f, 0.34f, 0.18f, 0.24f, 0xD9A45E, 0.03f).With(new Waffle(16f));
            basket.Box(0f, 0.175f, 0f, 0.37f, 0.035f, 0.27f, Wood, 0.01f);
            basket.Ring(0f, 0.17f, 0f, 0.14f, 0.015f, Wood).Turn(90f, 0f, 0f);
        }, turn: 20f);
        // The plates stand at 0.055, the top of the cloth, which is 0.02 thick and starts at
        // 0.035. A changed cloth means moving plates and bottle too.
        foreach (var (x, z, color) in ((float, float, int)[])[(0.10f, 0.28f, Mustard), (0.26f, -0.02f, Teal)])
        {
            model.Cone(x, 0.055f, z, 0.10f, 0.115f, 0.02f, White, 0.006f);
            model.Ball(x, 0.10f, z, 0.05f, color).Shiny();
        }

        model.Cone(-0.05f, 0.055f, 0.36f, 0.04f, 0.04f, 0.16f, 0x8AD0B0, 0.01f).Shiny(0.8f);
        model.At(0.62f, 0.03f, -0.62f, Plants.CherryTree, scale: 1.05f);
        model.At(-0.68f, 0.03f, 0.7f, Plants.FloweringBush, scale: 0.75f);
        model.Ball(0.6f, 0.13f, 0.55f, 0.10f, Coral).With(new Segments(White, 3));
    }

    /// <summary>Two bales, a roll, and a hen who has chosen them.</summary>
    public static void HayBales(Model model)
    {
        // This has to stay a constant: the static lambdas below may use constants but cannot
        // capture a local variable.
        const int hay = 0xF0C65A;
        // The upper bale starts at 0.25 although the lower is 0.26 high, so they overlap slightly
        // and no gap shows. Different turns make the stack look uneven.
        foreach (var (x, y, z, turn) in ((float, float, float, float)[])[(-0.20f, 0f, -0.12f, 6f), (-0.17f, 0.25f, -0.14f, 24f)])
        {
            model.At(x, y, z, static bale =>
            {
                bale.Box(0f, 0f, 0f, 0.36f, 0.26f, 0.50f, hay, 0.06f).With(new Thatch()).With(new Lumps(26f, 0.010f));
                foreach (var end in (float[])[-0.13f, 0.13f]) bale.Box(0f, -0.004f, end, 0.372f, 0.272f, 0.026f, Coral, 0.01f);
            }, turn: turn);
        }

        model.At(0.24f, 0.20f, 0.10f, static roll =>
        {
            // Starting at -0.20 with a length of 0.40, the roll is centred on its group's origin
            // before it is laid on its side. The group is raised by 0.20, a little less than the
            // radius of 0.21, so the roll presses into the ground.
            roll.Cone(0f, -0.20f, 0f, 0.21f, 0.21f, 0.40f, hay, 0.04f).Turn(0f, 0f, 90f).With(new Thatch());
            roll.Cone(0.19f, -0.012f, 0f, 0.17f, 0.17f, 0.025f, 0xFFDC80, 0.01f).Turn(0f, 0f, 90f).With(new Rings(0.045f));
        }, turn: -68f);
        // The upper bale's top is at 0.25 + 0.26 = 0.51, so the hen sinks 0.01 into the hay.
        model.At(-0.18f, 0.50f, -0.10f, Hen, turn: 30f);
        model.Ellipsoid(0.04f, 0f, 0.30f, 0.24f, 0.035f, 0.13f, hay).With(new Thatch());
    }

    /// <summary>
    /// Built around her own feet, with the underside of the body at y = 0, so that whoever places
    /// her only gives the height of the perch. Blend is left at zero, whatever it was before.
    /// </summary>
    private static void Hen(Model model)
    {
        model.Blend = 0.03f;
        model.Ellipsoid(0f, 0.085f, 0f, 0.092f, 0.085f, 0.125f, White);
        model.Rod(0f, 0.12f, 0.06f, 0f, 0.225f, 0.085f, 0.052f, 0.046f, White);
        model.Rod(0f, 0.12f, -0.08f, 0f, 0.20f, -0.155f, 0.05f, 0.022f, White);
        model.Blend = 0f;
        foreach (var (y, z) in ((float, float)[])[(0.275f, 0.110f), (0.285f, 0.080f), (0.270f, 0.052f)]) model.Ball(0f, y, z, 0.021f, 0xE8402F);
        model.Rod(0f, 0.225f, 0.12f, 0f, 0.215f, 0.165f, 0.018f, 0.005f, Mustard);
        model.Ball(0f, 0.185f, 0.135f, 0.017f, 0xE8402F);
        foreach (var side in (int[])[-1, 1])
        {
            model.Ellipsoid(side * 0.085f, 0.095f, -0.015f, 0.022f, 0.05f, 0.085f, Cream).Turn(-12f, 0f, 0f);
            model.Ball(side * 0.038f, 0.240f, 0.112f, 0.010f, Dark).Shiny();
        }
    }

    /// <summary>A sun laid out of coloured stones, to walk on.</summary>
    public static void SunTile(Model model)
    {
        // The layers all start inside the slab and end at different heights, from 0.04 for the
        // slab through 0.05, 0.055, 0.06 and 0.065 to 0.075 in the middle. Keep the tops apart, or
        // overlapping faces would coincide.
        model.Box(0f, 0f, 0f, 1.94f, 0.04f, 1.94f, 0xF6DDB4, 0.02f).With(new Slabs(0.19f));
        model.Cone(0f, 0.02f, 0f, 0.86f, 0.86f, 0.03f, 0xFFE9C0, 0.008f);
        // Each ray is set 0.62 out and then turned about the centre, filling the space from 0.46
        // to 0.78. The lambda reads the loop's own i, which all rounds share, so its colour
        // depends on being run before the loop moves on.
        for (var i = 0; i < 12; i++) model.At(0f, 0f, 0f, ray => ray.Box(0f, 0.02f, 0.62f, 0.15f, 0.04f, 0.32f, i % 2 == 0 ? Coral : Mustard, 0.02f), turn: i * 30f);
        // An even number of stones lets the two colours alternate all the way round without a pair
        // meeting at the join.
        model.Around(30, 0.85f, static (tile, i) => tile.Box(0f, 0.02f, 0f, 0.13f, 0.035f, 0.08f, i % 2 == 0 ? Teal : Sky, 0.012f));
        // Starting at 45 degrees puts the four flowers on the diagonals, about 0.74 along each
        // axis, where the square extends beyond the round disc.
        model.Around(
            4, 1.05f,
            static (corner, _) =>
                corner.At(0f, 0.02f, 0f, static star =>
                    star.Around(5, 0.10f, static (petal, i) =>
                        petal.Ellipsoid(0f, 0.015f, 0f, 0.045f, 0.016f, 0.075f, i % 2 == 0 ? Pink : Coral))),
            from: 45f);
        model.Cone(0f, 0.02f, 0f, 0.40f, 0.40f, 0.045f, Mustard, 0.01f);
        model.Cone(0f, 0.02f, 0f, 0.30f, 0.30f, 0.055f, 0xFFDF7A, 0.01f);
    }

    /// <summary>Roses over a way, in which somebody has hidden a heart.</summary>
    public static void HedgeArch(Model model)
    {
        foreach (var side in (int[])[-1, 1])
        {
            model.Box(side * 0.72f, 0f, 0f, 0.46f, 0.20f, 0.44f, Stone, 0.04f).With(new Bricks(0.10f));
            model.Box(side * 0.72f, 0.18f, 0f, 0.52f, 0.05f, 0.50f, White, 0.02f);
        }

        model.Blend = 0.03f;
        for (var i = 0; i <= 22; i++)
        {
            // Way runs from -1 at the left foot through 0 at the crown to 1 at the right foot.
            var way = (i - 11) / 11f;
            // The middle two thirds trace half an ellipse, from (0, 1.24) at the crown down to
            // (±0.72, 0.62). Beyond that the clamp holds the angle at a quarter turn, so x and y
            // stand still.
            var (x, y) = (0.72f * MathF.Sin(Math.Clamp(way * 1.5f, -1f, 1f) * MathF.PI / 2f), 0.62f + 0.62f * MathF.Cos(Math.Clamp(way * 1.5f, -1f, 1f) * MathF.PI / 2f));
            // Here the legs go straight down, as far as 0.254 at the ends, close above the
            // plinth's top at 0.23. The limit 0.667 is 1 / 1.5 and must change along with the
            // factor above.
            if (Math.Abs(way) > 0.667f) y -= (Math.Abs(way) - 0.667f) * 1.1f;
            model.Ball(x, y, 0f, 0.175f, i % 2 == 0 ? DarkLeaf : 0x5CB552).With(new Lumps(34f, 0.018f));
        }

        model.Blend = 0f;
        // Row, size and colour repeat every 3, 4 and 5 roses, so together they repeat only after
        // 60 and no two of these 34 are alike in all three.
        for (var i = 0; i < 34; i++)
        {
            // Sweeps from -0.18 to 1.18 half turns, a little below the horizontal on both sides;
            // dividing by 33 makes the last rose land exactly on the end.
            var angle = (i / 33f * 1.36f - 0.18f) * MathF.PI;
            // Only the first and last rose are touched by the lower limit, their sine being about
            // -0.54. The three reaches, 0.60, 0.73 and 0.86, spread the roses across the width of
            // the hedge.
            var (x, y, reach) = (MathF.Cos(angle), MathF.Max(MathF.Sin(angle), -0.5f), 0.60f + i % 3 * 0.13f);
            var size = 0.042f + i % 4 * 0.006f;
            model.At(x * reach, 0.62f + y * reach * 0.92f, 0.175f - i % 3 % 2 * 0.02f, rose =>
            {
                var (petals, heart) = (i % 5) switch { 0 or 3 => (Pink, 0xF27FA6), 1 => (White, 0xFFE2A8), _ => (Coral, 0xD9453F) };
                rose.Ball(0f, 0f, 0f, size, petals).With(new Lumps(70f, 0.008f));
                rose.Ball(0f, size * 0.25f, size * 0.5f, size * 0.55f, heart);
            });
        }

        model.At(0f, 1.50f, 0.02f, static heart => heart.Heart(1.9f, 0xE8406A), turn: 45f);
    }

    /// <summary>Where everything is; the pin on its roof is seen from afar.</summary>
    public static void ParkMap(Model model)
    {
        foreach (var x in (float[])[-0.36f, 0.36f])
        {
            model.Rod(x, 0f, 0f, x, 0.94f, 0f, 0.042f, 0.038f, DarkWood).With(new Bark());
            model.Cone(x, 0f, 0f, 0.085f, 0.06f, 0.07f, Stone, 0.02f);
        }

        model.Box(0f, 0.30f, 0f, 0.80f, 0.58f, 0.06f, Wood, 0.03f);
        // The map is built up in thin layers towards the viewer, so z decides what is seen: water
        // to 0.045, sand to 0.054, grass to 0.058 and houses to 0.065.
        model.Box(0f, 0.345f, 0.02f, 0.70f, 0.49f, 0.05f, 0x86D8F2, 0.02f);
        // Each island is laid twice. The sand is 0.03 wider in both directions but flatter, so it
        // shows only as a beach around the grass.
        foreach (var (more, color) in ((float, int)[])[(0.03f, Sand), (0f, Leaf)])
            foreach (var (x, y, across, along) in ((float, float, float, float)[])[(-0.08f, 0.61f, 0.19f, 0.14f), (0.09f, 0.56f, 0.17f, 0.13f)])
                model.Ellipsoid(x, y, 0.046f, across + more, along + more, color == Leaf ? 0.012f : 0.008f, color);
        // The paths join because their end points are repeated exactly; three of them meet at
        // (-0.06, 0.62).
        foreach (var (x, y, toX, toY) in ((float, float, float, float)[])
            [(-0.20f, 0.55f, -0.06f, 0.62f), (-0.06f, 0.62f, 0.04f, 0.55f), (0.04f, 0.55f, 0.19f, 0.59f), (-0.06f, 0.62f, -0.02f, 0.71f)])
            model.Rod(x, y, 0.056f, toX, toY, 0.056f, 0.013f, 0.013f, Cream);
        foreach (var (x, y, color) in ((float, float, int)[])[(-0.17f, 0.66f, Purple), (0.12f, 0.65f, Mustard), (0.07f, 0.48f, 0x46B2E0), (-0.06f, 0.52f, Pink)])
            model.Box(x, y, 0.05f, 0.055f, 0.05f, 0.03f, color, 0.012f);
        model.At(0f, 0.25f, 0.05f, static flowers => flowers.FlowerBox(0.72f));
        model.At(0f, 0.90f, 0f, static roof => roof.TiledRoof(0f, 0f, 0f, 0.46f, 0.20f, 1.06f, Teal), turn: 90f);
        // Widening upward from 0.016 to 0.10, this runs into the ball above and gives the pin its
        // pointed foot.
        model.Rod(0f, 1.12f, 0f, 0f, 1.32f, 0f, 0.016f, 0.10f, 0xF0483C).Smooth(0.05f).Shiny(0.4f);
        model.Ball(0f, 1.37f, 0f, 0.135f, 0xF0483C).Smooth(0.05f).Shiny(0.4f);
        // Equal offsets in x and z turn the white spot to the front corner. Its centre is about
        // 0.098 from the head's, so it stands out some 0.025 beyond the red.
        model.Ball(0.066f, 1.40f, 0.066f, 0.062f, White);
    }
}
