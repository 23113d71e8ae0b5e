/*
 * Builds the large ornaments of plaza and shore: fountain, sandcastle, totem, igloo, anchor,
 * flower paw and sun deck. Each public method takes a Model and adds shapes around its origin,
 * from the base upwards, and none depends on another having run. Parts with several shapes of
 * their own are built around a local origin in a callback and placed with At, often turned by 45
 * degrees because the viewer looks along the diagonal. Some borrow smaller plants or figures from
 * Wilds and scale them down. Parts that rest on others are set slightly into them, so heights
 * depend on each other: whoever changes a base has to move what stands on it.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>What adorns the plaza of each island and the shore beside it.</summary>
internal static class Forecourt
{
    /// <summary>Two bowls, a ring of flowers, and a paw of gold on top.</summary>
    public static void Fountain(Model model)
    {
        model.Cone(0f, 0f, 0f, 0.94f, 0.92f, 0.09f, 0xE9DCC6, 0.03f);
        for (var i = 0; i < 30; i++)
        {
            var (x, z) = (MathF.Cos(i * MathF.Tau / 30f), MathF.Sin(i * MathF.Tau / 30f));
            model.Ball(x * 0.83f, 0.13f, z * 0.83f, 0.085f, 0x5CB548).With(new Lumps(50f, 0.012f));
            // Thirty is a multiple of three, so the colours repeat without a seam where the ring
            // closes.
            model.Ball(x * 0.86f, 0.20f, z * 0.86f, 0.048f, (i % 3) switch { 0 => Coral, 1 => Mustard, _ => White });
        }

        model.Cone(0f, 0.06f, 0f, 0.70f, 0.74f, 0.22f, Cream, 0.04f);
        // Lies just under the top of the bowl, which is at 0.06 + 0.22 = 0.28. The upper water
        // does the same: 0.615 under 0.52 + 0.12 = 0.64. Move bowl and water together.
        model.At(0f, 0.255f, 0f, static water => water.Pool(0.64f, 0.035f, 7f));
        model.Cone(0f, 0.20f, 0f, 0.13f, 0.09f, 0.36f, Cream);
        model.Cone(0f, 0.52f, 0f, 0.16f, 0.38f, 0.12f, Cream, 0.03f);
        model.At(0f, 0.615f, 0f, static water => water.Pool(0.33f, 0.035f, 9f));
        model.At(0f, 0.66f, 0f, static water => water.Jets(10, 0.34f, 0.54f, 0.38f));
        model.Cone(0f, 0.62f, 0f, 0.07f, 0.05f, 0.16f, Cream);
        // The paw is flat and looks along +Z; the turn makes it face the viewer.
        model.At(0f, 0.92f, 0f, Paw, turn: 45f);
    }

    /// <summary>Somebody has worked on it all summer.</summary>
    public static void Sandcastle(Model model)
    {
        // Constants, so that the static Tower below can use them without capturing anything.
        const int Wet = 0xE9C98C, Dry = 0xF8DFA6;
        model.Ellipsoid(0f, -0.02f, 0f, 0.95f, 0.12f, 0.95f, Dry).With(new Lumps(20f, 0.012f));
        model.Box(0f, 0.05f, 0f, 0.98f, 0.34f, 0.98f, Wet, 0.05f).With(new Grain());
        foreach (var (x, z) in ((float, float)[])[(-0.5f, -0.5f), (0.5f, -0.5f), (-0.5f, 0.5f), (0.5f, 0.5f)])
            model.At(x, 0.05f, z, static tower => Tower(tower, 0.19f, 0.54f, Coral));
        // Starts inside the block, whose top is at 0.39, and ends at 1.00, well above the corner
        // towers with their 0.59.
        model.At(0f, 0.30f, 0f, static tower => Tower(tower, 0.25f, 0.70f, Teal));
        // Battlements on the two walls towards the viewer, +Z and +X. Five at steps of 0.13 end at
        // 0.295, just short of the corner towers, which begin at 0.5 - 0.19 = 0.31. At 0.37 they
        // are sunk 0.02 into the wall.
        for (var i = -2; i <= 2; i++)
        {
            model.Box(i * 0.13f, 0.37f, 0.46f, 0.07f, 0.08f, 0.07f, Dry, 0.015f);
            model.Box(0.46f, 0.37f, i * 0.13f, 0.07f, 0.08f, 0.07f, Dry, 0.015f);
        }

        // Gate and shells are pressed into the front wall at z = 0.49, so only a thin part of them
        // stands out.
        model.Ellipsoid(0f, 0.14f, 0.485f, 0.10f, 0.13f, 0.03f, 0x9A6B4A);
        model.Ball(0.25f, 0.22f, 0.495f, 0.045f, 0xFFD9C2);
        model.Ball(-0.25f, 0.22f, 0.495f, 0.045f, 0xF7A98E);
        model.At(0.72f, 0.05f, 0.72f, static bucket =>
        {
            bucket.Cone(0f, 0f, 0f, 0.09f, 0.12f, 0.17f, Sky);
            bucket.Cone(0f, 0.15f, 0f, 0.10f, 0.10f, 0.03f, Dry);
            bucket.Rod(0.15f, 0.02f, 0.02f, 0.30f, 0.05f, 0.08f, 0.02f, 0.02f, Coral);
        });

        static void Tower(Model tower, float radius, float height, int flag)
        {
            tower.Cone(0f, 0f, 0f, radius, radius * 0.88f, height, Wet, 0.02f).With(new Grain());
            // 0.898 is a seventh of a full turn in radians; a different number of battlements
            // needs a different step.
            for (var i = 0; i < 7; i++) tower.Box(MathF.Cos(i * 0.898f) * radius * 0.76f, height - 0.01f, MathF.Sin(i * 0.898f) * radius * 0.76f, 0.07f, 0.08f, 0.07f, Dry, 0.015f);
            tower.Rod(0f, height, 0f, 0f, height + 0.30f, 0f, 0.012f, 0.012f, DarkWood);
            // The flag is 0.17 wide around x = 0.09, so its edge at 0.005 touches the pole.
            tower.Box(0.09f, height + 0.19f, 0f, 0.17f, 0.10f, 0.015f, flag, 0.005f);
        }
    }

    /// <summary>Three friends on each other's heads, carved long ago.</summary>
    public static void Totem(Model model)
    {
        model.Cone(0f, 0f, 0f, 0.72f, 0.66f, 0.10f, 0xA9A79A, 0.03f).With(new Grain());
        ReadOnlySpan<(int Color, int Ears)> heads = [(0xE8774A, Mustard), (Teal, Cream), (0xFBC440, Coral)];
        for (var i = 0; i < heads.Length; i++)
        {
            // Copied out of the span because a lambda must not capture a span. Being declared
            // inside the loop, they also belong to this one head.
            var (color, ears) = heads[i];
            // Each head starts 0.46 higher and is 0.12 smaller: the second at 0.54 with size 0.88,
            // the third at 1.00 with 0.76. A fourth head also means moving the fern on top.
            var (y, size) = (0.08f + i * 0.46f, 1f - i * 0.12f);
            model.At(0f, y, 0f, head =>
            {
                head.Cone(0f, 0f, 0f, 0.29f, 0.27f, 0.44f, color, 0.05f);
                head.Cone(0f, 0.40f, 0f, 0.30f, 0.30f, 0.05f, DarkWood);
                foreach (var side in (ReadOnlySpan<float>)[-1f, 1f])
                {
                    head.Ball(side * 0.11f, 0.27f, 0.235f, 0.060f, White);
                    head.Ball(side * 0.11f, 0.27f, 0.280f, 0.030f, Dark);
                    head.Ball(side * 0.29f, 0.30f, 0f, 0.085f, ears);
                }

                head.Ellipsoid(0f, 0.15f, 0.27f, 0.075f, 0.05f, 0.05f, Cream);
                head.Ball(0f, 0.175f, 0.315f, 0.025f, Dark);
            }, turn: 45f, scale: size);
        }

        model.At(0f, 1.38f, 0f, Wilds.Fern, scale: 0.62f);
        for (var i = 0; i < 7; i++)
            model.At(
                MathF.Cos(i * 0.898f) * 0.76f, 0f, MathF.Sin(i * 0.898f) * 0.76f,
                i % 2 == 0 ? Wilds.Fern : Wilds.Hibiscus, turn: i * 50f, scale: 0.46f);
    }

    public static void Igloo(Model model)
    {
        model.Ellipsoid(0f, -0.02f, 0f, 0.94f, 0.08f, 0.94f, Snow).With(new Lumps(20f, 0.01f));
        for (var row = 0; row < 5; row++)
        {
            var up = row / 5f;
            // Rows draw in like a dome: 0.62 at the bottom, about 0.40 in the fifth row. The 0.92
            // keeps the curve from closing early.
            var radius = 0.62f * MathF.Sqrt(1f - up * up * 0.92f);
            // Fewer blocks as the circle shrinks: 15, 13, 11, 9, 7.
            var blocks = 15 - row * 2;
            for (var i = 0; i < blocks; i++)
            {
                // Odd rows are shifted by half a block, so that seams do not lie above each other,
                // as in masonry.
                var angle = (i + row % 2 * 0.5f) * MathF.Tau / blocks;
                // Rows rise by 0.125 but blocks are 0.135 high, so they overlap by 0.01 and leave
                // no slit. The turn is negative because this angle runs from +X to +Z, against the
                // sense of a turn about Y; with it each block faces the centre.
                model.Box(
                    MathF.Cos(angle) * radius, 0.02f + row * 0.125f, MathF.Sin(angle) * radius, 0.25f, 0.135f,
                    0.25f, (i + row) % 3 == 0 ? 0xDCEEFA : (i + row) % 3 == 1 ? Snow : 0xE8F4FC, 0.045f)
                    .Turn(0f, -angle * 180f / MathF.PI, 0f);
            }
        }

        // Fills the dome behind the seams and closes the hole above the last row: it reaches 0.72,
        // the blocks only 0.655.
        model.Ellipsoid(0f, 0.30f, 0f, 0.58f, 0.42f, 0.58f, 0xE4F1FA);
        model.Rod(-0.16f, 0.16f, 0.62f, 0.16f, 0.16f, 0.62f, 0.24f, 0.24f, Snow);
        // The dark doorway. It reaches z = 0.90, a little beyond the porch, which ends at 0.62 +
        // 0.24 = 0.86, and would vanish inside it if moved back.
        model.Ellipsoid(0f, 0.15f, 0.80f, 0.20f, 0.21f, 0.10f, 0x56708F);
        model.Rod(0f, 0.70f, 0f, 0f, 1.05f, 0f, 0.014f, 0.014f, DarkWood);
        model.Box(0.12f, 0.90f, 0f, 0.23f, 0.14f, 0.015f, Coral, 0.005f);
        model.At(0.74f, 0f, 0.56f, Wilds.Snowman, turn: 10f, scale: 0.72f);
    }

    /// <summary>From a ship that came home in spite of everything.</summary>
    public static void Anchor(Model model)
    {
        const int Iron = 0x4C5C78;
        model.Cone(0f, 0f, 0f, 0.82f, 0.78f, 0.12f, 0xBDB6B8, 0.03f).With(new Grain());
        model.Cone(0f, 0.10f, 0f, 0.56f, 0.50f, 0.16f, 0xCFC8C8, 0.03f).With(new Grain());
        model.At(0f, 0.24f, 0f, static anchor =>
        {
            anchor.Rod(0f, 0.10f, 0f, 0f, 1.02f, 0f, 0.065f, 0.050f, Iron).Shiny(0.3f);
            anchor.Rod(-0.26f, 0.86f, 0f, 0.26f, 0.86f, 0f, 0.045f, 0.045f, Iron).Shiny(0.3f);
            // A ring lies flat by itself, so it is turned to stand upright. Its lower edge meets
            // the end of the shank.
            anchor.Ring(0f, 1.14f, 0f, 0.10f, 0.030f, Mustard).Turn(90f, 0f, 0f).Shiny(0.5f);
            for (var part = 0; part < 10; part++)
            {
                // Ten short rods make the curved arms, from 1.08 to 1.92 half turns. There the
                // sine is negative, so the arc hangs below its centre at 0.52 and is lowest, at
                // 0.08, in the middle. Each piece starts where the last one ended.
                var (from, to) = (MathF.PI * (1.08f + part * 0.084f), MathF.PI * (1.08f + (part + 1) * 0.084f));
                anchor.Rod(MathF.Cos(from) * 0.44f, 0.52f + MathF.Sin(from) * 0.44f, 0f, MathF.Cos(to) * 0.44f, 0.52f + MathF.Sin(to) * 0.44f, 0f, 0.06f, 0.06f, Iron).Shiny(0.3f);
            }

            // The flukes sit on the ends of the arc, near x = 0.43 and y = 0.41, and taper upwards
            // from 0.10 to 0.015.
            foreach (var side in (ReadOnlySpan<float>)[-1f, 1f]) anchor.Rod(side * 0.43f, 0.40f, 0f, side * 0.42f, 0.62f, 0f, 0.10f, 0.015f, Iron).Shiny(0.3f);
            // A rope that winds a little more than once around the shank while it climbs from 0.16
            // to 0.76.
            for (var i = 0; i < 9; i++) anchor.Ball(MathF.Sin(i * 0.9f) * 0.10f, 0.16f + i * 0.075f, MathF.Cos(i * 0.9f) * 0.10f, 0.042f, Cream);
        }, turn: 45f);
        for (var i = 0; i < 8; i++) model.At(MathF.Cos(i * 0.785f) * 0.80f, 0.02f, MathF.Sin(i * 0.785f) * 0.80f, Wilds.Heather, turn: i * 40f, scale: 0.42f);
    }

    /// <summary>Flowers planted in the shape of a paw.</summary>
    public static void PawGarden(Model model)
    {
        model.Cone(0f, 0f, 0f, 1.36f, 1.34f, 0.05f, 0xEADBC2, 0.02f);
        model.Cone(0f, 0.03f, 0f, 1.26f, 1.24f, 0.05f, 0x74BE45, 0.02f).With(new Lumps(40f, 0.006f));
        // The pad, then the four toes. Toes have a negative z, which Plant turns away from the
        // viewer, so he sees them above the pad.
        Plant(model, 0f, 0.30f, 0.56f, 0.46f, Coral, 0xFF9384);
        Plant(model, -0.66f, -0.16f, 0.22f, 0.27f, Mustard, 0xFFD978);
        Plant(model, -0.25f, -0.62f, 0.23f, 0.28f, Mustard, 0xFFD978);
        Plant(model, 0.25f, -0.62f, 0.23f, 0.28f, Mustard, 0xFFD978);
        Plant(model, 0.66f, -0.16f, 0.22f, 0.27f, Mustard, 0xFFD978);
        for (var i = 0; i < 44; i++)
        {
            var (x, z) = (MathF.Cos(i * MathF.Tau / 44f), MathF.Sin(i * MathF.Tau / 44f));
            // Bushes 0.167 apart with a diameter of 0.17 just close the hedge. 44 is a multiple of
            // four, so the white ones keep their distance all round.
            model.Ball(x * 1.17f, 0.10f, z * 1.17f, 0.085f, i % 4 == 0 ? White : 0x56A842).With(new Lumps(60f, 0.01f));
        }

        static void Plant(Model model, float x, float z, float width, float depth, int first, int second)
        {
            // The viewer looks along the diagonal: the paw is turned to him.
            for (var i = 0; i < (int)(width * depth * 330f); i++)
            {
                // The half keeps the first flower off the exact centre, and the root spreads the
                // rest evenly out to the rim of the oval.
                var reach = MathF.Sqrt((i + 0.5f) / (width * depth * 330f));
                var (across, down) = (x + MathF.Cos(i * 2.39996f) * reach * width, z + MathF.Sin(i * 2.39996f) * reach * depth);
                // A turn by 45 degrees: 0.7071 is its sine and cosine. The toe at (-0.25, -0.62)
                // comes to lie around (-0.62, -0.26).
                var (u, v) = ((across + down) * 0.7071f, (down - across) * 0.7071f);
                model.Ball(u, 0.10f + 0.02f * (1f - reach), v, 0.062f, i % 3 == 0 ? second : first).With(new Lumps(80f, 0.008f));
            }
        }
    }

    /// <summary>Two chairs, a parasol and a ball: where guests wait for the ship.</summary>
    public static void SunDeck(Model model)
    {
        // Planks 0.30 wide at steps of 0.33 leave gaps of 0.03. Their top is at 0.07, and chairs
        // and pole start at 0.06 to stand firmly in them.
        for (var i = 0; i < 9; i++) model.Box(-1.32f + i * 0.33f, 0f, 0f, 0.30f, 0.07f, 1.8f, i % 2 == 0 ? 0xD9A068 : 0xCB9058, 0.015f);
        model.At(-0.72f, 0.06f, 0.12f, static chair => DeckChair(chair, Coral));
        model.At(0.52f, 0.06f, 0.12f, static chair => DeckChair(chair, Teal));
        model.Rod(-0.10f, 0.06f, -0.20f, -0.10f, 1.02f, -0.20f, 0.028f, 0.024f, White);
        for (var i = 0; i < 8; i++)
        {
            var (x, z) = (MathF.Cos(i * 0.785f), MathF.Sin(i * 0.785f));
            // Eight overlapping pads around the pole make the canopy. They repeat its place, -0.10
            // and -0.20, so pole, pads and knob have to move together.
            model.Ellipsoid(-0.10f + x * 0.30f, 0.99f, -0.20f + z * 0.30f, 0.27f, 0.075f, 0.27f, i % 2 == 0 ? Coral : White);
        }

        model.Ball(-0.10f, 1.09f, -0.20f, 0.045f, Mustard);
        model.Ball(1.10f, 0.20f, 0.62f, 0.13f, White).With(new Dots(Sky, 0.12f, 0.5f));
        model.Cone(-0.10f, 0.06f, 0.42f, 0.12f, 0.12f, 0.16f, DarkWood);
        model.Cone(-0.10f, 0.22f, 0.42f, 0.035f, 0.05f, 0.11f, Mustard);

        static void DeckChair(Model chair, int cloth)
        {
            // Two rods on each side cross like an X. The first, longer one carries the back.
            foreach (var side in (ReadOnlySpan<float>)[-0.19f, 0.19f])
            {
                chair.Rod(side, 0.02f, 0.42f, side, 0.52f, -0.34f, 0.022f, 0.022f, Wood);
                chair.Rod(side, 0.02f, -0.30f, side, 0.30f, 0.34f, 0.022f, 0.022f, Wood);
            }

            // Strips 0.076 apart with a radius of 0.038 just touch. An odd number gives both edges
            // the colour of the cloth.
            for (var strip = 0; strip < 5; strip++)
                chair.Rod(-0.152f + strip * 0.076f, 0.20f, 0.28f, -0.152f + strip * 0.076f, 0.47f, -0.30f, 0.038f, 0.038f, strip % 2 == 0 ? cloth : White);
        }
    }

    private static void Paw(Model model)
    {
        // Upright and looking along +Z, so whoever places it has to turn it to the viewer.
        model.Ellipsoid(0f, 0f, 0f, 0.15f, 0.125f, 0.05f, Mustard).Shiny(0.5f);
        model.Ball(-0.15f, 0.13f, 0f, 0.052f, Mustard).Shiny(0.5f);
        model.Ball(-0.055f, 0.19f, 0f, 0.056f, Mustard).Shiny(0.5f);
        model.Ball(0.055f, 0.19f, 0f, 0.056f, Mustard).Shiny(0.5f);
        model.Ball(0.15f, 0.13f, 0f, 0.052f, Mustard).Shiny(0.5f);
    }
}
