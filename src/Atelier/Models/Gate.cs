/*
 * Builds the park's gate and the houses of its plaza from simple solids, which the methods add to
 * the Model they are given. A public method lays a plinth first and sets parts on it; larger parts
 * are methods or lambdas handed to At, which places, turns and scales what they draw around their
 * own origin. Measures are literal numbers, so a part that rests on another repeats its height or
 * radius and must move with it. The entrance and the wing take their colours from a GateColors;
 * GateLooks calls these two and hangs decorations at fixed places over them.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>What every park has: the gate with its wings, and the houses on the plaza before it. Guests come from +Z.</summary>
internal static class Gate
{
    private const int Wall = 0xF6E3BE;

    /// <summary>That of the plaza.</summary>
    private const int Paving = 0xE9CFAE;

    /// <summary>
    /// One roughness for the greenery of both topiary figures, so a change here alters giraffe and
    /// bear alike.
    /// </summary>
    private static readonly Lumps Clipped = new(55f, 0.008f);

    public static void Entrance(Model model) => Entrance(model, GateColors.Usual);

    /// <summary>Two towers and an arch of brambles between them, over a way that is two tiles wide.</summary>
    public static void Entrance(Model model, GateColors colors)
    {
        model.Plinth(1.96f, 2.96f, Paving);
        foreach (var side in (int[])[-1, 1])
        {
            model.Cone(side * 0.72f, 0.05f, 0.30f, 0.36f, 0.32f, 0.46f, Stone, 0.03f).With(new Bricks(0.15f));
            // The stone foot ends at 0.05 + 0.46 = 0.51 and the tower begins at 0.47, sunk into it
            // so that no gap shows.
            model.At(side * 0.72f, 0.47f, 0.30f, tower => Tower(tower, colors));
        }

        // The arch counts its heights from 0.46: its ring is centred at 1.24 + 0.46 = 1.70, and
        // its ends at x = -0.60 and 0.60 vanish inside the towers.
        model.At(0f, 0.46f, 0f, Arch);
        model.At(-0.68f, 0.05f, 1.14f, TopiaryGiraffe, turn: 15f);
        model.At(0.66f, 0.05f, 1.14f, TopiaryBear, turn: 10f);
        foreach (var side in (int[])[-1, 1])
        {
            model.Box(side * 0.34f, 0.05f, -0.62f, 0.08f, 0.34f, 1.1f, Wood, 0.03f);
            model.Ball(side * 0.34f, 0.42f, -0.08f, 0.06f, Mustard).Shiny(0.4f);
            model.At(side * 0.72f, 0.05f, -0.95f, static pot => pot.Pot(Mustard), scale: 1.5f);
        }

        model.Box(0f, 0.05f, 0.66f, 0.80f, 0.015f, 1.42f, colors.Cloth, 0.005f);
        // 0.018 high against the carpet's 0.015, so the stripes show above the cloth.
        foreach (var x in (float[])[-0.36f, 0.36f]) model.Box(x, 0.05f, 0.66f, 0.03f, 0.018f, 1.42f, Mustard, 0.004f);
    }

    /// <summary>Brambles over the way in, with the park's sign; the golden paw above it is seen from every path.</summary>
    private static void Arch(Model model)
    {
        // The arch is a piece of a ring, with leaves and berries along it.
        for (var i = 0; i <= 12; i++)
        {
            // From 180 degrees at the left end to 0 at the right: i = 6 gives 90 degrees, so x = 0
            // and y = 1.84, the top.
            var angle = (180f - i * 15f) * MathF.PI / 180f;
            var (x, y) = (0.60f * MathF.Cos(angle), 1.24f + 0.60f * MathF.Sin(angle));
            // Thirteen points make twelve rods; the last point has no follower.
            if (i < 12)
            {
                var next = (165f - i * 15f) * MathF.PI / 180f;
                model.Rod(x, y, 0.36f, 0.60f * MathF.Cos(next), 1.24f + 0.60f * MathF.Sin(next), 0.36f, 0.085f, 0.085f, Wood);
            }

            // A nearer and a farther leaf, with x multiplied by 1.05 or 1.19. Going from -1 to 1
            // keeps the sum's parity, so both leaves at a point share a colour, which alternates
            // from point to point.
            foreach (var leaf in (int[])[-1, 1])
                model.Ellipsoid(
                    x * (1.12f + leaf * 0.07f), y + 0.05f + leaf * 0.07f, 0.45f,
                    0.11f, 0.065f, 0.05f, (i + leaf) % 2 == 0 ? Leaf : DarkLeaf)
                    .Turn(0f, 0f, 90f - i * 15f + leaf * 40f);
            if (i % 3 == 1) model.Ball(x, y - 0.02f, 0.50f, 0.062f, i % 2 == 0 ? Coral : Purple).Shiny(0.5f);
        }

        model.At(0f, 1.10f, 0.44f, static sign =>
        {
            // The cords end at 1.10 + 0.62 = 1.72, the height of the arch at x = 0.36: 1.24 + 0.60
            // * 0.8. Move sign or ring alone and they no longer meet.
            foreach (var x in (float[])[-0.36f, 0.36f]) sign.Rod(x, 0.42f, 0f, x, 0.62f, 0f, 0.014f, 0.014f, Dark);
            sign.Box(0f, 0f, 0f, 1.06f, 0.46f, 0.10f, DarkWood, 0.08f);
            // Its front is at 0.03 + 0.045 = 0.075, before the dark board's 0.05, so the board
            // shows as a rim around it.
            sign.Box(0f, 0.035f, 0.03f, 0.97f, 0.39f, 0.09f, Mustard, 0.07f);
            sign.At(0f, 0.225f, 0.085f, static paw => Paw(paw), scale: 1.35f);
            foreach (var x in (float[])[-0.34f, 0.34f]) sign.At(x, 0.225f, 0.08f, static star => star.Star(0.075f, White));
        });
        // Paw draws only in DarkWood, so the golden one has its own toes. Its pad reaches down to
        // 1.865, into the arch's top rod, which ends at 1.925.
        model.At(0f, 2.02f, 0.36f, static paw =>
        {
            paw.Ellipsoid(0f, 0.02f, 0f, 0.20f, 0.155f, 0.09f, Mustard).Shiny(0.5f);
            foreach (var (x, y) in ((float, float)[])[(-0.235f, 0.165f), (-0.085f, 0.270f), (0.085f, 0.270f), (0.235f, 0.165f)])
                paw.Ellipsoid(x, y, 0f, 0.072f, 0.092f, 0.07f, Mustard).Shiny(0.5f);
        }, turn: 25f, scale: 1.15f);
    }

    /// <summary>
    /// Heights count from the tower's own foot. It is not mirrored, so on both towers the windows
    /// face +Z and +X; a turn of 90 swings a part from the first to the second.
    /// </summary>
    private static void Tower(Model model, GateColors colors)
    {
        model.Cone(0f, 0f, 0f, 0.27f, 0.235f, 1.92f, Wall, 0.03f).With(new Slabs(0.17f));
        model.Cone(0f, 0f, 0f, 0.31f, 0.29f, 0.30f, Brick, 0.02f).With(new Bricks(0.11f));
        model.Cone(0f, 1.20f, 0f, 0.275f, 0.275f, 0.06f, White, 0.015f);
        model.Cone(0f, 1.86f, 0f, 0.24f, 0.32f, 0.10f, White, 0.02f);
        // The roof runs from 1.94 to 2.66, where the ball sits. GateLooks relies on these heights
        // for its snow and lamps.
        model.Cone(0f, 1.94f, 0f, 0.40f, 0.02f, 0.72f, colors.Roof, 0.02f).With(new RoofTiles(0.12f));
        model.Ball(0f, 2.66f, 0f, 0.055f, Mustard).Shiny();
        model.At(0f, 0.74f, 0.255f, static window => window.WindowWithFlowers(0.17f, 0.24f));
        model.At(0.255f, 0.74f, 0f, static window => window.WindowWithFlowers(0.17f, 0.24f), turn: 90f);
        model.At(0f, 1.48f, 0.235f, static window => window.RoundWindow(0.085f));
        model.At(0.235f, 1.48f, 0f, static window => window.RoundWindow(0.085f), turn: 90f);
        model.At(0f, 2.60f, 0f, flag => flag.Flag(0.46f, colors.Cloth));
        // A strand between the two window sides: what x gains z loses, so their sum stays 0.40 and
        // it sways along the wall without leaving it, from 0.34 up to 1.02.
        for (var i = 0; i < 9; i++)
            model.Ellipsoid(
                0.20f + 0.03f * MathF.Sin(i * 1.7f), 0.34f + i * 0.085f,
                0.20f - 0.03f * MathF.Sin(i * 1.7f), 0.065f, 0.06f, 0.065f, i % 2 == 0 ? Leaf : DarkLeaf)
                .With(new Lumps(55f, 0.01f));
    }

    private static void TopiaryGiraffe(Model model)
    {
        Tub(model);
        // Blend is set on the model, not on a shape, so order counts: the tub comes before it,
        // body, legs, neck and head grow together under it, and horns and eyes follow once it is 0
        // again, to stay crisp.
        model.Blend = 0.03f;
        model.Ellipsoid(0f, 0.50f, -0.02f, 0.11f, 0.11f, 0.17f, DarkLeaf).With(Clipped);
        foreach (var (x, z) in ((float, float)[])[(-0.06f, 0.10f), (0.06f, 0.10f), (-0.06f, -0.13f), (0.06f, -0.13f)])
            model.Rod(x, 0.20f, z, x, 0.46f, z, 0.04f, 0.045f, DarkLeaf).With(Clipped);
        model.Rod(0f, 0.52f, 0.10f, 0f, 0.94f, 0.22f, 0.065f, 0.05f, 0x5CB552).With(Clipped);
        model.Ellipsoid(0f, 0.99f, 0.28f, 0.06f, 0.06f, 0.11f, 0x62BF52).With(Clipped);
        model.Blend = 0f;
        foreach (var side in (int[])[-1, 1])
        {
            model.Rod(side * 0.03f, 1.03f, 0.22f, side * 0.035f, 1.11f, 0.20f, 0.014f, 0.020f, Mustard);
            model.Ball(side * 0.058f, 1.01f, 0.30f, 0.014f, Dark);
        }
    }

    private static void TopiaryBear(Model model)
    {
        Tub(model);
        model.Blend = 0.03f;
        model.Ellipsoid(0f, 0.38f, 0f, 0.16f, 0.19f, 0.15f, DarkLeaf).With(Clipped);
        model.Ball(0f, 0.64f, 0.03f, 0.135f, 0x5CB552).With(Clipped);
        model.Ball(0f, 0.60f, 0.14f, 0.06f, 0x74C860).With(Clipped);
        foreach (var side in (int[])[-1, 1])
        {
            model.Ball(side * 0.10f, 0.755f, 0.02f, 0.05f, 0x5CB552).With(Clipped);
            model.Ellipsoid(side * 0.15f, 0.42f, 0.08f, 0.05f, 0.09f, 0.06f, 0x5CB552).With(Clipped);
            model.Ellipsoid(side * 0.09f, 0.24f, 0.12f, 0.065f, 0.06f, 0.09f, 0x5CB552).With(Clipped);
        }

        model.Blend = 0f;
        model.Ball(0f, 0.62f, 0.20f, 0.022f, Dark);
        // Each eye lies 0.130 from the centre of the head, whose radius is 0.135, so about 0.01 of
        // it looks out.
        foreach (var side in (int[])[-1, 1]) model.Ball(side * 0.05f, 0.675f, 0.145f, 0.015f, Dark);
    }

    private static void Tub(Model model)
    {
        model.Cone(0f, 0f, 0f, 0.17f, 0.21f, 0.20f, Terracotta, 0.02f);
        model.Ring(0f, 0.20f, 0f, 0.205f, 0.024f, Terracotta);
        // The earth ends at 0.17 + 0.03 = 0.20, level with the rim; both figures begin at about
        // this height.
        model.Cone(0f, 0.17f, 0f, 0.18f, 0.18f, 0.03f, 0x6A4A36, 0.01f);
    }

    public static void Wing(Model model) => Wing(model, GateColors.Usual);

    /// <summary>A house for tickets, with a wall of hedge.</summary>
    public static void Wing(Model model, GateColors colors)
    {
        model.Plinth(2.96f, 2.96f, Paving);
        model.Box(0.25f, 0.05f, -0.15f, 1.9f, 0.86f, 1.15f, Wall, 0.05f);
        model.Box(0.25f, 0.05f, -0.15f, 1.93f, 0.24f, 1.18f, Stone, 0.04f).With(new Slabs(0.16f));
        model.TiledRoof(0.25f, 0.90f, -0.15f, 2.25f, 0.62f, 1.5f, colors.Roof, 0.45f);
        // x does two jobs: it places a window on the front and, through -0.38 + x * 0.62, a
        // shuttered one on the side wall, at z = -0.57 and 0.12.
        foreach (var x in (float[])[-0.3f, 0.8f])
        {
            // Spans z from 0.30 to 0.50 while the wall's face is at 0.425, so the recess is 0.125
            // deep.
            model.Box(x, 0.44f, 0.40f, 0.56f, 0.34f, 0.2f, 0x5A3A2E, 0.03f).Cut();
            model.Box(x, 0.40f, 0.50f, 0.66f, 0.045f, 0.2f, Wood, 0.015f);
            model.At(x, 0.86f, 0.44f, awning => awning.Awning(0.74f, colors.Cloth, White));
            model.At(1.20f, 0.38f, -0.38f + x * 0.62f, window => window.ShutteredWindow(0.22f, 0.28f, colors.Roof), turn: 90f);
        }

        // Postcards and balls to look at while one waits.
        for (var i = 0; i < 5; i++)
            model.Box(-0.5f + i * 0.10f, 0.45f, 0.52f, 0.07f, 0.09f, 0.012f, (i % 3) switch { 0 => Sky, 1 => Mustard, _ => Pink }, 0.004f)
                .Turn(-14f, 0f, 0f);
        for (var i = 0; i < 4; i++) model.Ball(0.66f + i * 0.10f, 0.48f, 0.52f, 0.04f, (i % 3) switch { 0 => Coral, 1 => Teal, _ => Mustard }).Shiny();
        model.At(0.25f, 1.50f, -0.15f, static flag => flag.Flag(0.44f, Mustard));

        model.At(0.25f, 1.20f, 0.60f, static sign =>
        {
            sign.Cone(0f, 0f, 0f, 0.2f, 0.2f, 0.05f, White, 0.01f).Turn(90f, 0f, 0f);
            sign.At(0f, 0f, 0.05f, static paw => Paw(paw), scale: 0.9f);
        });
        model.Box(0f, 0.05f, -1.15f, 2.7f, 0.42f, 0.34f, DarkLeaf, 0.12f).With(new Lumps(16f, 0.02f));
        model.Box(-1.18f, 0.05f, -0.3f, 0.34f, 0.42f, 1.6f, DarkLeaf, 0.12f).With(new Lumps(16f, 0.02f));
        for (var i = 0; i < 9; i++) model.Ball(-1.05f + i * 0.26f, 0.45f, -1.0f, 0.04f, i % 2 == 0 ? Pink : White);
        model.At(-1.0f, 0.05f, 1.05f, parasol => parasol.Parasol(colors.Cloth), scale: 1.3f);
        model.At(1.1f, 0.05f, 1.1f, static slate => slate.Slate(), turn: -12f, scale: 1.3f);
    }

    /// <summary>Where guests ask for the way: a round house under a hat of straw, with a map.</summary>
    public static void VisitorCenter(Model model)
    {
        model.Plinth(2.9f, 2.9f, Paving);
        // Walls, roof and letter share the axis at z = -0.15; the door's 0.76 is that axis plus
        // the radius of 0.92, less 0.01 to seat it.
        model.Cone(0f, 0.05f, -0.15f, 0.92f, 0.92f, 0.86f, 0x9CD8E8, 0.05f);
        model.Cone(0f, 0.05f, -0.15f, 0.96f, 0.95f, 0.24f, White, 0.03f).With(new Slabs(0.16f));
        model.Cone(0f, 0.92f, -0.15f, 1.20f, 0.22f, 0.74f, 0x4C9BD6, 0.04f).With(new RoofTiles(0.15f));
        model.Cone(0f, 1.62f, -0.15f, 0.34f, 0.30f, 0.10f, White, 0.03f);

        // The letter that everybody looks for who has lost his way.
        model.At(0f, 1.70f, -0.15f, static letter =>
        {
            // Foot, stem, a serif to the left and a dot make a small i; the dot is a cone of equal
            // radii, which needs the quarter turn to show its round side.
            letter.Box(0f, 0f, 0f, 0.50f, 0.13f, 0.17f, Mustard, 0.04f).Shiny(0.3f);
            letter.Box(0f, 0.05f, 0f, 0.22f, 0.50f, 0.17f, Mustard, 0.04f).Shiny(0.3f);
            letter.Box(-0.08f, 0.43f, 0f, 0.34f, 0.13f, 0.17f, Mustard, 0.04f).Shiny(0.3f);
            letter.Cone(0f, 0.70f, 0f, 0.15f, 0.15f, 0.17f, Mustard, 0.04f).Turn(90f, 0f, 0f).Shiny(0.3f);
        }, turn: 45f);
        model.At(0f, 0.05f, 0.76f, static door => door.Door(Coral), scale: 1.1f);
        // 0 degrees is the door's side and angles grow towards +X. 48 gives x = 0.68 and z = 0.47
        // on the wall; the same angle as turn makes the window look straight outwards.
        foreach (var angle in (float[])[-48f, 48f, 95f])
            model.At(
                0.92f * MathF.Sin(angle * MathF.PI / 180f),
                0.40f,
                -0.15f + 0.92f * MathF.Cos(angle * MathF.PI / 180f),
                static window => window.WindowWithFlowers(0.3f, 0.28f),
                turn: angle);
        model.At(0f, 1.14f, 1.02f, static sign =>
        {
            sign.Cone(0f, 0f, 0f, 0.22f, 0.22f, 0.06f, White, 0.02f).Turn(90f, 0f, 0f);
            sign.Box(0f, -0.11f, 0.06f, 0.06f, 0.15f, 0.04f, 0x2E8FD8, 0.02f);
            sign.Ball(0f, 0.10f, 0.06f, 0.04f, 0x2E8FD8);
        });
        model.At(-1.0f, 0.05f, 0.95f, static map =>
        {
            foreach (var x in (float[])[-0.26f, 0.26f]) map.Rod(x, 0f, 0f, x, 0.62f, 0f, 0.025f, 0.025f, DarkWood);
            map.Box(0f, 0.26f, 0f, 0.58f, 0.36f, 0.04f, DarkWood, 0.02f);
            map.Box(0f, 0.285f, 0.015f, 0.52f, 0.31f, 0.035f, 0x8FDCF0, 0.01f);
            map.Ellipsoid(0.02f, 0.44f, 0.03f, 0.19f, 0.11f, 0.012f, Leaf);
            map.Ball(0.07f, 0.47f, 0.045f, 0.022f, Coral);
        }, turn: 25f);
        model.At(1.05f, 0.05f, 1.0f, static pot => pot.Pot(), scale: 1.4f);
    }

    /// <summary>Papered like a present, with a bow on the roof; the best of what is inside stands in the windows.</summary>
    public static void GiftShop(Model model)
    {
        model.Plinth(2.9f, 2.9f, Paving);
        // Inside, the house's centre is the origin, so its walls are at x = 1.05 and z = 0.775,
        // half of 2.1 and 1.55; the windows are placed by these.
        model.At(0f, 0.05f, -0.25f, static house =>
        {
            house.Box(0f, 0f, 0f, 2.1f, 1.02f, 1.55f, 0xFFF3E2, 0.05f).With(new Stripes(0xFBB6C8, 0.30f, Axis3.X));
            house.Box(0f, 0f, 0f, 2.14f, 0.16f, 1.59f, Teal, 0.04f);
            house.At(0.45f, 0.24f, 0.775f, static window => Display(window, 0.92f));
            house.At(1.05f, 0.24f, 0f, static window => Display(window, 0.98f), turn: 90f);
            house.At(-0.52f, 0f, 0.785f, static door => door.Door(Teal), scale: 1.25f);
            house.TiledRoof(0f, 1.0f, 0f, 2.4f, 0.92f, 1.96f, 0xF0628A, 0.98f);
            foreach (var side in (int[])[-1, 1])
            {
                // The ribbon follows the roof: 0.92 up over 1.2 is atan(0.92 / 1.2) = 37.5
                // degrees, and over 0.98 it is 43.2. New roof measures need new angles.
                house.Box(side * 0.61f, 1.43f, 0f, 1.54f, 0.07f, 0.26f, Mustard, 0.02f).Turn(0f, 0f, side * -37.5f);
                house.Box(0f, 1.43f, side * 0.50f, 0.26f, 0.07f, 1.38f, Mustard, 0.02f).Turn(side * 43.2f, 0f, 0f);
            }

            house.At(0.45f, 0.93f, 0.79f, static awning => awning.Awning(1.05f, Mustard, White));
            house.At(1.06f, 0.93f, 0f, static awning => awning.Awning(1.15f, Mustard, White), turn: 90f);
            house.At(0f, 1.84f, 0f, Bow, turn: 45f, scale: 1.15f);
        });
        model.At(1.12f, 0.05f, 1.12f, static gifts =>
        {
            Present(gifts, 0.38f, Purple, White);
            // The lower present is 0.38 * 0.87 = 0.33 high with its ribbon, and this one stands on
            // that.
            gifts.At(0.02f, 0.33f, 0f, static top => Present(top, 0.24f, Mustard, Coral), turn: 25f);
            gifts.At(-0.36f, 0f, 0.10f, static small => Present(small, 0.26f, Sky, White), turn: -15f);
        });
        model.At(-1.15f, 0.05f, 0.85f, static pot => pot.Pot(Mustard), scale: 1.4f);
    }

    private static void Bow(Model model)
    {
        foreach (var side in (int[])[-1, 1])
        {
            model.Ellipsoid(side * 0.33f, 0.19f, 0f, 0.31f, 0.21f, 0.15f, Mustard).Turn(0f, 0f, side * 20f).Shiny(0.3f);
            model.Ellipsoid(side * 0.37f, 0.20f, 0.09f, 0.17f, 0.10f, 0.10f, 0xE8A024).Turn(0f, 0f, side * 20f);
        }

        model.Ball(0f, 0.15f, 0.04f, 0.14f, 0xFFD75E).Shiny(0.3f);
    }

    internal static void Present(Model model, float size, int paper, int ribbon)
    {
        model.Box(0f, 0f, 0f, size, size * 0.85f, size, paper, 0.02f);
        // The ribbons are a little longer and higher than the box, or their faces would coincide
        // with its own: at size 0.38 they are 0.331 high against 0.323.
        model.Box(0f, 0f, 0f, size * 0.22f, size * 0.87f, size * 1.03f, ribbon, 0.008f);
        model.Box(0f, 0f, 0f, size * 1.03f, size * 0.87f, size * 0.22f, ribbon, 0.008f);
        foreach (var side in (int[])[-1, 1]) model.Ellipsoid(side * size * 0.16f, size * 0.94f, 0f, size * 0.17f, size * 0.10f, size * 0.09f, ribbon).Turn(0f, 30f, side * 20f);
    }

    /// <summary>A lit niche in the wall, with toys on its shelf.</summary>
    private static void Display(Model model, float width)
    {
        // The origin lies on the face of the wall, with z pointing outwards. The niche is 0.34
        // deep around that face, so 0.17 of it goes into the wall; the frame stands 0.06 beyond it
        // on either side.
        model.Box(0f, -0.02f, 0f, width + 0.12f, 0.58f, 0.07f, White, 0.02f);
        model.Box(0f, 0.04f, 0f, width, 0.47f, 0.34f, 0xFFE2A0, 0.02f).Cut();
        model.Box(0f, 0.03f, -0.15f, width, 0.47f, 0.03f, 0xFFD98C, 0.005f).Glowing(0.25f);
        model.Box(0f, -0.04f, 0.05f, width + 0.18f, 0.06f, 0.18f, Wood, 0.015f);
        // Places follow the width but sizes do not: at 0.92 the presents stand at x = -0.28 and
        // 0.29.
        model.At(width * -0.30f, 0.03f, -0.02f, static box => Present(box, 0.22f, Coral, White), turn: 20f);
        model.At(width * 0.32f, 0.03f, -0.03f, static box => Present(box, 0.18f, Teal, Mustard), turn: -20f);
        // Five balls make a bear. The colour hangs on the radius: only the muzzle's 0.032 lies
        // between 0.03 and 0.035 and turns Cream, so a ball resized into that range changes colour
        // too.
        foreach (var (x, y, z, radius) in ((float, float, float, float)[])
            [(0f, 0.10f, -0.03f, 0.085f), (0f, 0.22f, -0.02f, 0.070f), (-0.055f, 0.28f, -0.02f, 0.026f),
             (0.055f, 0.28f, -0.02f, 0.026f), (0f, 0.205f, 0.035f, 0.032f)])
            model.Ball(x, y, z, radius, radius is < 0.035f and > 0.03f ? Cream : 0xC98848);
    }

    /// <summary>
    /// Drawn flat in the X-Y plane, facing +Z, so callers set it just before a sign and size it
    /// with scale.
    /// </summary>
    internal static void Paw(Model model)
    {
        model.Ellipsoid(0f, -0.04f, 0f, 0.085f, 0.065f, 0.03f, DarkWood);
        foreach (var (x, y) in ((float, float)[])[(-0.095f, 0.03f), (-0.035f, 0.075f), (0.035f, 0.075f), (0.095f, 0.03f)])
            model.Ellipsoid(x, y, 0f, 0.03f, 0.038f, 0.025f, DarkWood);
    }
}
