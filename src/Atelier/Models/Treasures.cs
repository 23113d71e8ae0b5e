/*
 * Builds seven decorations, one public method each, by adding shapes to the model that is handed
 * in. Repeated parts come from loops over two sides, from Around, which sets copies on a circle,
 * or from small local functions that give one material to many shapes. Heights are mostly plain
 * numbers that rest on one another, so a changed base has to be carried upwards by hand; the
 * tiered fountain adds up part of its heights as it goes. Where Blend is raised, it is put back to
 * 0 before the details that must stay sharp.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>What no shop sells: it comes out of chests.</summary>
internal static class Treasures
{
    private const int Bronze = 0xB9763A;
    private const int Gold = 0xF2B632;

    /// <summary>A wave of broken tiles that somebody has put together with patience.</summary>
    public static void MosaicBench(Model model)
    {
        var tiles = (int[])[Teal, Mustard, Coral, Sky, White, Purple, Green];
        // Thirteen slices, from -0.408 to 0.408. Each is 0.07 wide at a spacing of 0.068, so they
        // overlap slightly and the bench has no cracks. The sine moves them back and forth by
        // 0.03, about one and a half waves along the bench.
        for (var i = 0; i < 13; i++)
        {
            var x = (i - 6) * 0.068f;
            var z = 0.03f * MathF.Sin(i * 0.78f);
            // Dots take the colour three places on, so with seven colours they never match their
            // own tile: the Purple slice at 5 gets Mustard, from 8 modulo 7. The same shift must
            // not become a multiple of the number of colours.
            model.Box(x, 0f, z, 0.07f, 0.22f, 0.34f, tiles[i % tiles.Length], 0.012f).With(new Dots(tiles[(i + 3) % tiles.Length], 0.055f, 0.018f)).Shiny(0.35f);
            // The backrest follows the seat's wave through z, and the cosine lets its upper edge
            // rise and fall by 0.03.
            model.Box(x, 0.18f, z - 0.15f, 0.07f, 0.27f + 0.03f * MathF.Cos(i * 0.78f), 0.075f, tiles[(i + 2) % tiles.Length], 0.03f)
                .With(new Dots(White, 0.06f, 0.016f)).Shiny(0.35f);
        }

        foreach (var side in (int[])[-1, 1]) model.Ball(side * 0.46f, 0.26f, -0.02f, 0.085f, side < 0 ? Coral : Teal).With(new Segments(Mustard, 5)).Shiny();
    }

    /// <summary>Clipped into a bear who holds a flower.</summary>
    public static void TopiaryBear(Model model)
    {
        model.Cone(0f, 0f, 0f, 0.30f, 0.34f, 0.14f, Terracotta, 0.03f);
        model.Ring(0f, 0.14f, 0f, 0.33f, 0.03f, 0xF29A6E);
        // Stays on through all the Hedge calls, so that belly, head, ears, paws and muzzle grow
        // together as one bush. It must be 0 again before the eyes, which would otherwise melt
        // into the leaves.
        model.Blend = 0.035f;
        // The three sizes are measured from the centre, so the belly spans 0.09 to 0.59 and its
        // foot is hidden in the pot, which ends at 0.14.
        Hedge(0f, 0.34f, 0f, 0.235f, 0.25f, 0.21f);
        Hedge(0f, 0.70f, 0.02f, 0.185f, 0.17f, 0.17f);
        foreach (var side in (int[])[-1, 1])
        {
            Hedge(side * 0.14f, 0.855f, 0f, 0.062f, 0.062f, 0.045f);
            Hedge(side * 0.22f, 0.44f, 0.10f, 0.07f, 0.13f, 0.08f);
            Hedge(side * 0.155f, 0.19f, 0.15f, 0.09f, 0.08f, 0.12f);
        }

        Hedge(0f, 0.65f, 0.17f, 0.08f, 0.065f, 0.07f);
        model.Blend = 0f;
        foreach (var side in (int[])[-1, 1]) model.Ball(side * 0.07f, 0.74f, 0.175f, 0.022f, Dark).Shiny();
        model.Ball(0f, 0.685f, 0.245f, 0.028f, Dark).Shiny();
        model.Ellipsoid(0f, 0.545f, 0.16f, 0.10f, 0.04f, 0.04f, Coral);
        foreach (var side in (int[])[-1, 1]) model.Ellipsoid(side * 0.075f, 0.545f, 0.19f, 0.06f, 0.045f, 0.022f, Coral).Turn(0f, 0f, side * 18f);
        model.At(0.25f, 0.40f, 0.2f, static flower =>
        {
            flower.Rod(0f, 0f, 0f, 0f, 0.22f, 0.02f, 0.012f, 0.01f, DarkLeaf);
            // Six petals in a circle of 0.045 around the stem. The heart of the flower sits
            // slightly higher, at 0.255, and covers the place where they meet.
            flower.Around(6, 0.045f, static (petal, _) => petal.Ball(0f, 0.24f, 0f, 0.034f, Pink));
            flower.Ball(0f, 0.255f, 0f, 0.032f, Mustard);
        });

        void Hedge(float x, float y, float z, float width, float height, float depth) =>
            model.Ellipsoid(x, y, z, width, height, depth, 0x5FB548).With(new Foliage()).With(new Lumps(30f, 0.012f));
    }

    /// <summary>Lifts its trunk: that brings luck.</summary>
    public static void BronzeElephant(Model model)
    {
        model.Box(0f, 0f, 0f, 0.80f, 0.10f, 0.56f, Stone, 0.025f);
        model.Box(0f, 0.09f, 0f, 0.70f, 0.07f, 0.46f, 0xF1E7D8, 0.02f);
        model.Blend = 0.03f;
        // The elephant looks along +X, so its sides lie along Z and the plate on the plinth faces
        // whoever sees it in profile.
        Metal(model.Ellipsoid(-0.05f, 0.45f, 0f, 0.235f, 0.165f, 0.165f, Bronze));
        Metal(model.Ellipsoid(0.20f, 0.56f, 0f, 0.125f, 0.13f, 0.12f, Bronze));
        foreach (var x in (float[])[-0.18f, 0.09f])
            foreach (var z in (float[])[-0.09f, 0.09f]) Metal(model.Cone(x, 0.155f, z, 0.062f, 0.058f, 0.22f, Bronze, 0.015f));
        var trunk = (Vector2[])[new(0.29f, 0.52f), new(0.38f, 0.50f), new(0.43f, 0.58f), new(0.42f, 0.69f), new(0.36f, 0.76f)];
        // Links neighbouring points with rods, so it starts at 1. Each rod begins as thick as the
        // one before ended: 0.046 to 0.040, then 0.040 to 0.034, down to 0.022. With more than
        // seven rods the radius would fall below zero.
        for (var i = 1; i < trunk.Length; i++)
            Metal(model.Rod(trunk[i - 1].X, trunk[i - 1].Y, 0f, trunk[i].X, trunk[i].Y, 0f, 0.052f - 0.006f * i, 0.046f - 0.006f * i, Bronze));
        model.Blend = 0f;
        foreach (var side in (int[])[-1, 1])
        {
            // Metal hands back the shape it polished, which is why the ear can still be turned
            // afterwards, outwards to its own side.
            Metal(model.Ellipsoid(0.13f, 0.57f, side * 0.135f, 0.095f, 0.125f, 0.022f, 0xC98946)).Turn(0f, side * 28f, 0f);
            model.Rod(0.28f, 0.49f, side * 0.06f, 0.37f, 0.44f, side * 0.075f, 0.018f, 0.006f, Cream);
            model.Ball(0.285f, 0.60f, side * 0.085f, 0.014f, Dark);
        }

        Metal(model.Rod(-0.28f, 0.50f, 0f, -0.35f, 0.34f, 0f, 0.014f, 0.010f, Bronze));
        model.Box(0f, 0.11f, 0.235f, 0.26f, 0.045f, 0.012f, Gold, 0.005f).Shiny();

        static Shape Metal(Shape shape) => shape.Shiny(0.75f);
    }

    /// <summary>Three bowls, and the water takes its time.</summary>
    public static void TieredFountain(Model model)
    {
        model.Cone(0f, 0f, 0f, 0.42f, 0.46f, 0.14f, Stone, 0.03f);
        model.At(0f, 0.12f, 0f, static water => water.Pool(0.40f, 0.035f, 11f));
        // Running height of the column. It grows by each rise to 0.40, 0.66 and 0.84, and the
        // golden ball then sits on the final value.
        var height = 0.10f;
        foreach (var (radius, rise) in ((float, float)[])[(0.27f, 0.30f), (0.17f, 0.26f), (0.085f, 0.18f)])
        {
            model.Cone(0f, height, 0f, 0.07f, 0.045f, rise, 0xF1E7D8, 0.02f);
            height += rise;
            // The bowl starts 0.04 below the top of its column, so the two are joined, and its
            // edge comes 0.05 above it. The water at 0.035 stays under that edge, and at 0.88 of
            // the radius inside it.
            model.Cone(0f, height - 0.04f, 0f, 0.07f, radius, 0.09f, Stone, 0.02f);
            model.At(0f, height + 0.035f, 0f, water => water.Pool(radius * 0.88f, 0.02f, 14f));
        }

        model.Ball(0f, height + 0.09f, 0f, 0.05f, Gold).Shiny();
        // These repeat what the loop above worked out: 0.40 and 0.66 are the heights of the first
        // two bowls, and the radii lie 0.01 outside theirs. The water lands at 0.16 and 0.44, near
        // the pools below. If a rise changes, change these too.
        foreach (var (radius, from, fall) in ((float, float, float)[])[(0.28f, 0.40f, 0.24f), (0.18f, 0.66f, 0.22f)])
            model.At(0f, from - fall, 0f, water => water.Around(8, radius, (drop, _) => drop.Rod(0f, fall, -0.03f, 0f, 0f, 0.035f, 0.012f, 0.020f, 0xBDF0FA).Faint(0.75f)));
        model.Jets(6, 0.10f, 0.36f, 0.16f);
    }

    /// <summary>He had a shed, a badger, and an idea.</summary>
    public static void Founder(Model model)
    {
        model.Box(0f, 0f, 0f, 0.62f, 0.10f, 0.62f, Stone, 0.03f);
        model.Box(0f, 0.09f, 0f, 0.50f, 0.28f, 0.50f, 0xF1E7D8, 0.02f);
        model.Box(0f, 0.36f, 0f, 0.56f, 0.05f, 0.56f, Stone, 0.02f);
        model.Box(0f, 0.16f, 0.255f, 0.28f, 0.13f, 0.014f, Gold, 0.01f).Shiny();
        // Man and badger both stand at 0.41, where the top slab ends: 0.36 + 0.05.
        model.At(-0.03f, 0.41f, 0f, static man =>
        {
            man.Blend = 0.02f;
            foreach (var side in (int[])[-1, 1])
            {
                Metal(man.Rod(side * 0.055f, 0.04f, 0f, side * 0.05f, 0.24f, 0f, 0.048f, 0.052f, Gold));
                Metal(man.Ellipsoid(side * 0.058f, 0.03f, 0.03f, 0.05f, 0.032f, 0.08f, Gold));
            }

            Metal(man.Cone(0f, 0.20f, 0f, 0.125f, 0.095f, 0.25f, Gold, 0.04f));
            Metal(man.Rod(-0.10f, 0.41f, 0f, -0.17f, 0.27f, 0.05f, 0.035f, 0.03f, Gold));
            // The raised arm ends at 0.25 and 0.55. The wooden stem passes through that point from
            // 0.52 to 0.66, so the hand seems to hold it, and the leaves open at 0.67.
            Metal(man.Rod(0.10f, 0.41f, 0f, 0.25f, 0.55f, 0.05f, 0.035f, 0.03f, Gold));
            man.Blend = 0f;
            Metal(man.Ball(0f, 0.53f, 0.01f, 0.088f, Gold));
            Metal(man.Ball(0f, 0.52f, 0.10f, 0.022f, Gold));
            Metal(man.Ellipsoid(0f, 0.485f, 0.08f, 0.055f, 0.022f, 0.03f, 0xD99A1E));
            Metal(man.Cone(0f, 0.585f, 0f, 0.145f, 0.145f, 0.022f, 0xD99A1E, 0.01f));
            Metal(man.Cone(0f, 0.60f, 0f, 0.085f, 0.075f, 0.08f, 0xD99A1E, 0.02f));
            man.Rod(0.25f, 0.52f, 0.05f, 0.25f, 0.66f, 0.05f, 0.012f, 0.012f, Wood);
            man.At(0.25f, 0.67f, 0.05f, static sprout =>
            {
                foreach (var side in (int[])[-1, 1]) sprout.Ellipsoid(side * 0.045f, 0.02f, 0f, 0.055f, 0.018f, 0.032f, Leaf).Turn(0f, 0f, side * 24f);
            });
        });
        model.At(0.17f, 0.41f, 0.10f, static badger =>
        {
            Metal(badger.Ellipsoid(0f, 0.075f, 0f, 0.05f, 0.07f, 0.055f, 0xD99A1E));
            Metal(badger.Ball(0f, 0.165f, 0.02f, 0.045f, Gold));
            foreach (var side in (int[])[-1, 1]) Metal(badger.Ball(side * 0.034f, 0.203f, 0.01f, 0.014f, 0xD99A1E));
            badger.Ball(0f, 0.158f, 0.064f, 0.012f, Dark);
        });

        // Static and free of captured state, so the static callbacks above can call it.
        static Shape Metal(Shape shape) => shape.Shiny(0.8f);
    }

    /// <summary>Four golden birds around a pool, and the water dances to what they sing.</summary>
    public static void SingingFountain(Model model)
    {
        model.Cone(0f, 0f, 0f, 0.90f, 0.90f, 0.05f, 0xF6DDB4, 0.02f).With(new Slabs(0.17f));
        model.Cone(0f, 0.04f, 0f, 0.74f, 0.78f, 0.16f, Stone, 0.04f);
        model.At(0f, 0.17f, 0f, static water => water.Pool(0.70f, 0.04f, 9f));
        // Three colours in turn over twelve tiles: twelve divides by three, so the pattern closes
        // without two equal neighbours.
        model.Around(12, 0.765f, static (tile, i) => tile.Ball(0f, 0.20f, 0f, 0.035f, i % 3 == 0 ? Coral : i % 3 == 1 ? Teal : Mustard).Shiny());
        model.Cone(0f, 0.15f, 0f, 0.20f, 0.13f, 0.34f, 0xF1E7D8, 0.04f);
        model.Cone(0f, 0.46f, 0f, 0.12f, 0.32f, 0.11f, Stone, 0.03f);
        model.At(0f, 0.55f, 0f, static water => water.Pool(0.28f, 0.03f, 12f));
        model.At(0f, 0.60f, 0f, static lyre =>
        {
            lyre.Cone(0f, 0f, 0f, 0.07f, 0.04f, 0.07f, Gold, 0.01f).Shiny(0.8f);
            foreach (var side in (int[])[-1, 1])
            {
                lyre.Rod(side * 0.03f, 0.06f, 0f, side * 0.12f, 0.16f, 0f, 0.022f, 0.022f, Gold).Shiny(0.8f);
                lyre.Rod(side * 0.12f, 0.16f, 0f, side * 0.08f, 0.32f, 0f, 0.022f, 0.018f, Gold).Shiny(0.8f);
                lyre.Ball(side * 0.08f, 0.34f, 0f, 0.03f, Gold).Shiny(0.8f);
            }

            lyre.Rod(-0.09f, 0.29f, 0f, 0.09f, 0.29f, 0f, 0.014f, 0.014f, Gold).Shiny(0.8f);
            // Three strings, at -0.035, 0 and 0.035, from the foot up to the crossbar at 0.29.
            for (var i = -1; i <= 1; i++) lyre.Rod(i * 0.035f, 0.07f, 0f, i * 0.035f, 0.29f, 0f, 0.006f, 0.006f, White);
        });
        // Birds sit on the basin's edge, which ends at 0.20, and start at 45 degrees, so they take
        // the diagonals. Around leaves +Z pointing outwards; the half turn makes them look at the
        // lyre.
        model.Around(4, 0.72f, static (place, _) => place.At(0f, 0.20f, 0f, static bird =>
        {
            bird.Ellipsoid(0f, 0.085f, 0f, 0.06f, 0.06f, 0.085f, Gold).Shiny(0.8f);
            bird.Ball(0f, 0.165f, 0.05f, 0.048f, Gold).Shiny(0.8f);
            bird.Cone(0f, 0.16f, 0.095f, 0.016f, 0.003f, 0.045f, Coral, 0.002f).Turn(90f, 0f, 0f);
            bird.Ellipsoid(0f, 0.115f, -0.10f, 0.022f, 0.016f, 0.065f, 0xD99A1E).Turn(28f, 0f, 0f);
        }, turn: 180f), from: 45f);
        model.Jets(10, 0.22f, 0.62f, 0.34f);
    }

    /// <summary>By day a tree, by night a feast.</summary>
    public static void LanternTree(Model model)
    {
        model.Lawn(1.86f);
        model.At(0f, 0.03f, 0f, static tree => tree.At(0f, 0f, 0f, Plants.Oak, scale: 1.3f));
        var colors = (int[])[Coral, Mustard, Teal, Pink, Purple, Sky];
        model.Around(10, 0.66f, (place, i) =>
        {
            // Lamps hang at 0.52, 0.65 and 0.78 in turn. The cord starts just above the lamp and
            // leans inwards to 0.98, so a lower lamp gets a longer cord.
            var height = 0.52f + 0.13f * (i % 3);
            place.Rod(0f, height + 0.06f, 0f, 0f, 0.98f, -0.12f, 0.009f, 0.009f, Dark);
            place.At(0f, height, 0f, lamp => lamp.PaperLamp(colors[i % colors.Length], 0.115f));
        }, from: 15f);
        model.Around(8, 0.36f, static (seat, i) => seat.Box(0f, 0.10f, 0f, 0.29f, 0.045f, 0.14f, i % 2 == 0 ? Wood : 0xD79C64, 0.015f));
        // Eight seats lie 45 degrees apart, and the feet start half a step later, so each stands
        // under the joint of two seats. They end at 0.11, slightly inside the planks that begin at
        // 0.10.
        model.Around(8, 0.36f, static (foot, _) => foot.Cone(0f, 0.02f, 0f, 0.025f, 0.022f, 0.09f, DarkWood, 0.006f), from: 22.5f);
        foreach (var (x, z, color) in ((float, float, int)[])[(0.68f, 0.66f, Pink), (-0.70f, 0.60f, Mustard), (0.66f, -0.70f, White)])
            model.At(x, 0.03f, z, part => part.Blossoms(color, 0x4FA848), scale: 0.95f);
    }
}
