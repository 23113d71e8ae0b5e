/*
 * Builds four larger display pieces, each by one method that adds shapes to the model it is given
 * and returns nothing. The work goes from the ground up: base, supports, then what rests on them,
 * with heights picked so that each part starts slightly inside the one below. Repeated parts come
 * from Around, which hands its lambda a part and an index; the index picks colour, height or size.
 * Blend is a setting on the model and not an argument, so code that raises it puts it back to 0
 * before going on to parts that should stay distinct.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>The finest thing in each bundle of the store.</summary>
internal static class Showpieces
{
    /// <summary>
    /// Kept here as names because several places need the same tone; the other colours come from
    /// Paint or stand in the call itself.
    /// </summary>
    private const int Gold = 0xF2B632;
    private const int Moss = 0x7FA653;

    /// <summary>Six white posts, a roof of blossoms, and a bench for two.</summary>
    public static void BlossomPavilion(Model model)
    {
        model.Lawn(1.86f);
        model.Cone(0f, 0.02f, 0f, 0.70f, 0.70f, 0.07f, 0xF1E7D8, 0.02f).With(new Slabs(0.16f));
        // The posts end at 0.08 + 0.72 = 0.80, within the white ring that is centred at 0.82, so
        // the ring ties them together.
        model.Around(6, 0.60f, static (post, _) =>
        {
            post.Cone(0f, 0.08f, 0f, 0.045f, 0.036f, 0.72f, White, 0.01f);
            post.Ball(0f, 0.16f, 0f, 0.058f, Gold).Shiny();
            // Only the lowest blossom, at 0.30, falls under the 0.4 limit and gets the paler pink.
            foreach (var height in (float[])[0.30f, 0.46f, 0.62f]) post.Ball(0.035f, height, 0.03f, 0.04f, height > 0.4f ? Pink : 0xFFC4DA);
        });
        model.Ring(0f, 0.82f, 0f, 0.62f, 0.045f, White);
        model.Ellipsoid(0f, 0.84f, 0f, 0.70f, 0.34f, 0.70f, 0xFF9CC2).With(new Foliage()).With(new Lumps(18f, 0.03f));
        // Heights alternate between 0.88 and 0.92, which closes evenly because 14 is even. Colours
        // go by threes and 14 is no multiple of three, yet the seam holds: flowers 12, 13 and 0
        // are white, pale and white, so no two neighbours match.
        model.Around(14, 0.60f, static (flower, i) => flower.Ball(0f, 0.88f + 0.04f * (i % 2), 0f, 0.085f, i % 3 == 0 ? White : i % 3 == 1 ? 0xFFC4DA : Pink));
        model.Around(8, 0.34f, static (flower, i) => flower.Ball(0f, 1.10f, 0f, 0.075f, i % 2 == 0 ? White : 0xFFC4DA), from: 20f);
        // The canopy's top is at 0.84 + 0.34 = 1.18, so the spike starts at 1.16, rooted in the
        // leaves.
        model.Cone(0f, 1.16f, 0f, 0.03f, 0.012f, 0.16f, Gold, 0.005f).Shiny();
        model.Ball(0f, 1.34f, 0f, 0.045f, Gold).Shiny();
        model.Box(0f, 0.20f, -0.12f, 0.44f, 0.05f, 0.20f, Wood, 0.015f);
        model.Box(0f, 0.25f, -0.21f, 0.44f, 0.16f, 0.035f, Wood, 0.015f);
        // The legs run from 0.08 to 0.21: a hundredth into the floor, which ends at 0.09, and a
        // hundredth into the seat, which starts at 0.20.
        foreach (var side in (int[])[-1, 1]) model.Box(side * 0.18f, 0.08f, -0.12f, 0.045f, 0.13f, 0.16f, DarkWood, 0.01f);
        // The lambda captures color and so can't be static; foreach gives each pass its own
        // variable, so each clump keeps its own colour.
        foreach (var (x, z, color) in ((float, float, int)[])[(0.72f, 0.70f, Pink), (-0.74f, 0.66f, White), (0.74f, -0.70f, Mustard), (-0.72f, -0.72f, Pink)])
            model.At(x, 0.03f, z, part => part.Blossoms(color, 0x4FA848), scale: 0.95f);
    }

    /// <summary>A reef that has come up for air: corals around a shell, and a pearl on top.</summary>
    public static void CoralFountain(Model model)
    {
        model.Cone(0f, 0f, 0f, 0.90f, 0.90f, 0.05f, 0xF6DDB4, 0.02f);
        model.Cone(0f, 0.04f, 0f, 0.74f, 0.80f, 0.17f, 0x6CC7C9, 0.05f).With(new Dots(White, 0.14f, 0.03f));
        model.At(0f, 0.18f, 0f, static water => water.Pool(0.72f, 0.04f, 9f));
        model.Around(7, 0.56f, static (coral, i) =>
        {
            // Seven corals share four colours. The last one, i = 6, is Mustard and stands beside
            // the first, which is Coral, so no two neighbours match. Another count, such as five,
            // would put two Coral ones side by side.
            var color = ((int[])[Coral, Purple, Mustard, Pink])[i % 4];
            // Raised only while the branches are made, so that they grow out of one another, and
            // set back to 0 after the last.
            coral.Blend = 0.02f;
            coral.Rod(0f, 0.16f, 0f, 0.01f, 0.36f, 0f, 0.045f, 0.035f, color);
            foreach (var side in (int[])[-1, 1])
            {
                coral.Rod(0f, 0.28f, 0f, side * 0.09f, 0.42f, 0.01f, 0.032f, 0.026f, color);
                // Starts at the very point and with the very radius, 0.026, where the rod before
                // it ended, so the branch bends without a step. Change one end and the other has
                // to follow.
                coral.Rod(side * 0.09f, 0.42f, 0.01f, side * 0.07f, 0.54f, 0f, 0.026f, 0.022f, color);
            }

            coral.Rod(0.01f, 0.36f, 0f, 0f, 0.52f, 0f, 0.032f, 0.024f, color);
            coral.Blend = 0f;
        });
        model.Cone(0f, 0.16f, 0f, 0.19f, 0.12f, 0.42f, 0xE9A6B8, 0.05f);
        // The column ends at 0.16 + 0.42 = 0.58, which is this origin's height. The ribs are then
        // placed around the shell's own centre and tilted by 32 degrees to form a bowl.
        model.At(0f, 0.58f, 0f, static shell =>
            shell.Around(9, 0.17f, static (rib, i) =>
                rib.Ellipsoid(0f, 0.05f, 0f, 0.075f, 0.05f, 0.16f, i % 2 == 0 ? 0xFFE3D0 : 0xF7B9A8).Turn(-32f, 0f, 0f)));
        model.At(0f, 0.64f, 0f, static water => water.Pool(0.20f, 0.03f, 12f));
        // Its lowest point is 0.78 - 0.115 = 0.665, so the pearl rests at the water, whose origin
        // is at 0.64.
        model.Ball(0f, 0.78f, 0f, 0.115f, 0xF6F2FF).Shiny(0.9f);
        model.Jets(9, 0.24f, 0.72f, 0.36f);
    }

    /// <summary>Nobody remembers who smiled like that. The vines do.</summary>
    public static void IdolGate(Model model)
    {
        model.Lawn(1.86f);
        model.Box(0f, 0.02f, 0f, 1.62f, 0.08f, 0.66f, 0xB9B39E, 0.03f).With(new Slabs(0.2f));
        foreach (var side in (int[])[-1, 1])
        {
            model.Box(side * 0.56f, 0.09f, 0f, 0.40f, 0.78f, 0.42f, 0xA8A58C, 0.04f).With(new Slabs(0.19f));
            // The pillar is 0.42 deep, so z = 0.21 is its front. Inside the lambda z = 0 is
            // therefore the stone's surface, and larger values stand out from it.
            model.At(side * 0.56f, 0f, 0.21f, static idol =>
            {
                idol.Blend = 0.015f;
                idol.Ellipsoid(0f, 0.55f, 0f, 0.15f, 0.17f, 0.06f, 0xC3BEA3);
                idol.Box(0f, 0.62f, 0.05f, 0.25f, 0.035f, 0.035f, 0x9C987F, 0.012f);
                idol.Ellipsoid(0f, 0.54f, 0.06f, 0.03f, 0.055f, 0.035f, 0xB1AC92);
                idol.Ellipsoid(0f, 0.45f, 0.05f, 0.08f, 0.024f, 0.025f, 0x7C7862);
                // Reset before the eyes, so they stay clear gold beads while brow, nose and mouth
                // flow into the face.
                idol.Blend = 0f;
                foreach (var eye in (int[])[-1, 1]) idol.Ball(eye * 0.062f, 0.575f, 0.055f, 0.026f, Gold).Shiny();
            });
        }

        model.Box(0f, 0.86f, 0f, 1.66f, 0.20f, 0.50f, 0xB3AE95, 0.04f).With(new Slabs(0.24f));
        model.Box(0f, 1.05f, 0f, 0.86f, 0.15f, 0.40f, 0xA8A58C, 0.04f);
        model.Ball(0f, 0.96f, 0.25f, 0.085f, Teal).Shiny(0.8f);
        // Each pair is where a vine hangs and how far it falls. The z of 0.27 and more keeps it in
        // front of the lintel, whose face is at 0.25.
        foreach (var (x, drop) in ((float, float)[])[(-0.78f, 0.58f), (-0.10f, 0.20f), (0.26f, 0.34f), (0.80f, 0.66f)])
        {
            model.Rod(x, 1.04f, 0.27f, x + 0.03f, 1.04f - drop, 0.29f, 0.018f, 0.012f, DarkLeaf);
            // One leaf per 0.085 of fall, starting at the top: a drop of 0.20 gets three, at 0,
            // 0.085 and 0.17. A drop of 0 would get none.
            for (var height = 0f; height < drop; height += 0.085f) model.Ball(x + 0.02f, 1.02f - height, 0.30f, 0.042f, Leaf);
        }

        foreach (var (x, z) in ((float, float)[])[(-0.62f, 0.02f), (-0.12f, -0.05f), (0.56f, 0.05f)])
            model.Ellipsoid(x, 1.10f, z, 0.20f, 0.07f, 0.17f, Moss).With(new Foliage()).With(new Lumps(24f, 0.015f));
        foreach (var (x, z, color) in ((float, float, int)[])[(0.76f, 0.66f, Coral), (-0.76f, 0.66f, Purple)])
            model.At(x, 0.03f, z, part => part.Blossoms(color, 0x3F9440), scale: 1.05f);
    }

    /// <summary>Whoever sits inside has the northern lights above him at noon.</summary>
    public static void AuroraDome(Model model)
    {
        model.Cone(0f, 0f, 0f, 0.92f, 0.88f, 0.06f, 0xF4FAFF, 0.03f).With(new Lumps(16f, 0.012f));
        model.Cone(0f, 0.05f, 0f, 0.68f, 0.64f, 0.14f, 0xDDEFFB, 0.03f).With(new Slabs(0.17f));
        // Faint lets the crystals inside show through. Its 8 segments go with the 8 ribs below, so
        // change both counts together.
        model.Ellipsoid(0f, 0.18f, 0f, 0.62f, 0.57f, 0.62f, 0x57E0B8).With(new Segments(0x8E7BF2, 8)).Faint(0.62f).Shiny(0.5f);
        // With a radius of 0 the ribs all start from the middle and differ only in their turn, so
        // the eight quarter arcs meet at the top.
        model.Around(8, 0.0f, static (rib, _) =>
        {
            var last = new Vector2(0.625f, 0.18f);
            for (var i = 1; i <= 6; i++)
            {
                // Six steps of 15 degrees climb from (0.625, 0.18) to (0, 0.755). Both radii are
                // 0.005 larger than the dome's 0.62 and 0.57, so the ribs lie on its skin. Each
                // rod starts where the last one ended.
                var angle = i * MathF.PI / 12f;
                var next = new Vector2(0.625f * MathF.Cos(angle), 0.18f + 0.575f * MathF.Sin(angle));
                rib.Rod(last.X, last.Y, 0f, next.X, next.Y, 0f, 0.016f, 0.016f, White);
                last = next;
            }
        });
        model.Ball(0f, 0.79f, 0f, 0.055f, Gold).Shiny();
        model.At(0f, 0.19f, 0f, static inside =>
        {
            inside.Cone(0f, 0f, 0f, 0.12f, 0.10f, 0.14f, 0x9FD8F0, 0.03f).Shiny(0.6f);
            // The tallest crystal ends at 0.19 + 0.08 + 0.40 = 0.67, below the dome's top at 0.75;
            // a taller one must stay under that.
            foreach (var (x, height, color) in ((float, float, int)[])[(0f, 0.40f, 0x8CF0D4), (-0.10f, 0.28f, 0x9DB4FF), (0.10f, 0.30f, 0xD3B0FF)])
                inside.Cone(x, 0.08f, 0f, 0.055f, 0.008f, height, color, 0.004f).Shiny(0.9f);
        });
        model.Around(5, 0.80f, static (drift, i) => drift.Ellipsoid(0f, 0.07f, 0f, 0.13f + 0.02f * (i % 2), 0.08f, 0.11f, White), from: 30f);
    }
}
