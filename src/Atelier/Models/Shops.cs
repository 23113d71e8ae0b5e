/*
 * Builds four small stalls out of boxes, rods, cones and balls, as calls on the model it is
 * handed. Each public method lays the same plinth first, then the body and the wares, and returns
 * nothing: what it adds to the model is its result. Positions are plain numbers chosen to fit one
 * another, so moving a counter or a roof leaves behind whatever stands on it. Parts placed through
 * At are written around an origin of their own, which lets one wheel or pretzel serve in several
 * spots and sizes.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>Stands and shops where guests eat, drink and buy.</summary>
internal static class Shops
{
    /// <summary>A giant lemon over a striped counter.</summary>
    public static void LemonadeStand(Model model)
    {
        model.GardenPlinth(1.86f, 1.86f);
        model.Box(0f, 0.05f, -0.1f, 1.25f, 0.40f, 0.72f, Cream, 0.05f).With(new Stripes(Mustard, 0.25f, Axis3.X));
        // The top starts at 0.44 and is 0.06 thick, so its surface lies at 0.50. Pitcher, glasses
        // and bowl start at exactly that height and have to move with it.
        model.Box(0f, 0.44f, -0.04f, 1.38f, 0.06f, 0.92f, Wood, 0.02f).With(new Planks(0.15f, Axis3.X));
        // Two signs give four posts: x is -0.58 or 0.58, z is -0.1 ± 0.32, so -0.42 or 0.22. They
        // begin at 0.48, inside the counter top, and end at 1.08, above the roof's foot at 1.05,
        // which leaves no gap at either end.
        foreach (var side in (int[])[-1, 1])
            foreach (var end in (int[])[-1, 1]) model.Rod(side * 0.58f, 0.48f, -0.1f + end * 0.32f, side * 0.58f, 1.08f, -0.1f + end * 0.32f, 0.028f, 0.028f, White);
        model.Roof(0f, 1.05f, -0.1f, 1.56f, 0.34f, 1.16f, Mustard, 0.40f, 0.05f).With(new Stripes(White, 0.26f, Axis3.X));
        model.At(0f, 1.08f, 0.40f, hem => hem.Awning(1.42f, Mustard, White));

        // The pitcher, glasses and a bowl of lemons.
        model.Cone(-0.34f, 0.50f, 0.12f, 0.085f, 0.10f, 0.22f, 0xFFF3A8, 0.02f).Shiny();
        model.Ring(-0.22f, 0.62f, 0.12f, 0.05f, 0.013f, 0xE8F6FA).Turn(90f, 0f, 0f);
        for (var i = 0; i < 3; i++) model.Cone(-0.04f + i * 0.13f, 0.50f, 0.22f, 0.032f, 0.042f, 0.10f, i == 1 ? 0xFFC9DA : 0xFFF3A8, 0.008f).Shiny();
        model.Cone(0.42f, 0.50f, 0.06f, 0.06f, 0.13f, 0.07f, Teal, 0.01f);
        // Steps of 1.25 radians bring five lemons nearly round the bowl. The sixth, at 6.25, would
        // land almost on the first, since a full turn is 6.28, so it alone is raised by 0.05 and
        // lies on top.
        for (var i = 0; i < 6; i++)
            model.Ellipsoid(
                0.42f + 0.07f * MathF.Cos(i * 1.25f), 0.60f + (i == 5 ? 0.05f : 0f),
                0.06f + 0.07f * MathF.Sin(i * 1.25f), 0.05f, 0.042f, 0.042f, 0xFFDF3F)
                .Shiny(0.3f);

        // The roof ends at 1.05 + 0.34 = 1.39; an origin at 1.38 sinks the lemon slightly into it
        // instead of letting it hover.
        model.At(0f, 1.38f, -0.1f, static lemon =>
        {
            lemon.Ellipsoid(0f, 0.22f, 0f, 0.36f, 0.25f, 0.25f, 0xFFDF3F).Smooth(0.05f).With(new Grain(22f, 0.08f)).Shiny(0.25f);
            lemon.Ball(0.35f, 0.22f, 0f, 0.07f, 0xFFD22E).Smooth(0.08f);
            lemon.Ball(-0.35f, 0.22f, 0f, 0.06f, 0xFFD22E).Smooth(0.08f);
            lemon.Ellipsoid(-0.30f, 0.40f, 0.04f, 0.15f, 0.02f, 0.07f, Leaf).Turn(0f, 20f, 25f);
        }, turn: 20f);
        model.At(0.72f, 0.05f, 0.62f, static crate => crate.Crate(0xFFDF3F));
        model.At(-0.70f, 0.05f, 0.66f, static slate => slate.Slate(), turn: 18f);
    }

    public static void AppleCart(Model model)
    {
        model.GardenPlinth(1.86f, 1.86f);
        model.Box(0f, 0.30f, 0f, 1.20f, 0.22f, 0.72f, 0xD9483F, 0.04f).With(new Planks(0.11f, Axis3.Y));
        model.Box(0f, 0.50f, 0f, 1.28f, 0.045f, 0.80f, Wood, 0.015f);
        foreach (var side in (int[])[-1, 1])
        {
            model.At(side * 0.36f, 0.24f, 0.42f, static wheel => wheel.Wheel(0.22f));
            // The rear posts reach 1.12 and the front ones only 1.0, to suit the tilted slats laid
            // over them further down.
            model.Rod(side * 0.54f, 0.52f, -0.30f, side * 0.54f, 1.12f, -0.30f, 0.026f, 0.026f, Wood);
            model.Rod(side * 0.54f, 0.52f, 0.28f, side * 0.54f, 1.0f, 0.28f, 0.026f, 0.026f, Wood);
        }

        model.Rod(0.60f, 0.42f, -0.22f, 0.92f, 0.50f, -0.22f, 0.024f, 0.024f, DarkWood);
        model.Rod(0.60f, 0.42f, 0.22f, 0.92f, 0.50f, 0.22f, 0.024f, 0.024f, DarkWood);
        // The lambda reads row, which the whole loop shares, so the colours rely on At running it
        // before the next pass.
        for (var row = 0; row < 3; row++)
            model.At(-0.38f + row * 0.38f, 0.54f, 0.04f, crate => crate.Crate(row switch { 0 => 0xE8402F, 1 => 0x9BD64C, _ => 0xF7C23F }, 0.34f));
        // Nine slats, 0.14 apart, run from x = -0.56 to 0.56. Each is 0.139 wide, which keeps
        // neighbours from touching, and the odd count puts red at both edges.
        for (var stripe = 0; stripe < 9; stripe++)
            model.Box(-0.56f + stripe * 0.14f, 1.04f, -0.02f, 0.139f, 0.04f, 0.86f, stripe % 2 == 0 ? 0xE8402F : White, 0.01f).Turn(9f, 0f, 0f);
        model.At(0f, 1.12f, -0.02f, static apple =>
        {
            apple.Ball(0f, 0.20f, 0f, 0.21f, 0xE8402F).Shiny(0.5f);
            // The ball's top is at 0.20 + 0.21 = 0.41, and this cut reaches down to 0.37, so it
            // leaves a shallow dip. The stem starts at 0.36, just under the dip's floor, and so
            // stays rooted.
            apple.Ellipsoid(0f, 0.43f, 0f, 0.08f, 0.06f, 0.08f, 0xE8402F).Cut();
            apple.Rod(0f, 0.36f, 0f, 0.03f, 0.50f, 0f, 0.016f, 0.016f, DarkWood);
            apple.Ellipsoid(0.11f, 0.46f, 0f, 0.10f, 0.02f, 0.05f, Leaf).Turn(0f, 0f, 20f);
        });
        model.At(-0.74f, 0.05f, 0.62f, static barrel => barrel.Barrel());
    }

    /// <summary>A small bakery with beams in its walls; the oven is never cold.</summary>
    public static void PretzelHut(Model model)
    {
        model.GardenPlinth(1.86f, 1.86f);
        model.At(-0.05f, 0.05f, -0.18f, static house =>
        {
            house.Walls(1.30f, 0.86f, 1.0f, 0xFFEBC8, DarkWood);
            // Posts are centred on the wall corners, at half of 1.30 and half of 1.0. Change the
            // size of the walls and these numbers must change too.
            foreach (var (x, z) in ((float, float)[])[(-0.65f, 0.5f), (0.65f, 0.5f), (0.65f, -0.5f)]) house.Box(x, 0f, z, 0.09f, 0.86f, 0.09f, DarkWood, 0.015f);
            house.Box(0f, 0.79f, 0f, 1.36f, 0.08f, 1.06f, DarkWood, 0.015f);
            // One brace per sign of z, on the wall at x = 0.66: each rises from 0.44 off the
            // middle to 0.20 off it, so the pair leans together above the window.
            foreach (var side in (int[])[-1, 1]) house.Rod(0.66f, 0.26f, side * 0.44f, 0.66f, 0.78f, side * 0.20f, 0.032f, 0.032f, DarkWood);
            house.At(0f, 0.40f, 0.50f, static hatch =>
            {
                hatch.Hatch(0.90f, 0x4F8FD8);
                // A pretzel of size 0.085 is about 0.18 wide, so a spacing of 0.20 just keeps the
                // four apart.
                for (var i = 0; i < 4; i++) hatch.At(-0.30f + i * 0.20f, 0.10f, 0.08f, static pretzel => pretzel.Pretzel(0.085f));
            });
            house.TiledRoof(0f, 0.86f, 0f, 1.66f, 0.70f, 1.36f, Terracotta, 0.34f);
            house.At(0.66f, 0.36f, 0f, static window => window.WindowWithFlowers(0.26f, 0.28f), turn: 90f);
            house.At(0.40f, 1.08f, -0.28f, static chimney => chimney.Chimney(0.56f));
            house.At(-0.10f, 1.36f, 0.20f, static sign => sign.Pretzel(0.38f), turn: 16f);
        });

        // Fresh bread in a basket, flour in a sack.
        model.At(0.72f, 0.05f, 0.66f, static basket =>
        {
            basket.Cone(0f, 0f, 0f, 0.12f, 0.17f, 0.14f, 0xD9A45E, 0.02f).With(new Waffle(18f));
            // The feet are 0.04 apart and the tips 0.07, so the loaves fan out of the basket. Odd
            // ones also lean back, their tips at z = -0.03 instead of 0.02, which keeps neighbours
            // from merging.
            for (var i = 0; i < 5; i++)
                basket.Rod(
                    -0.08f + i * 0.04f, 0.10f, 0f, -0.14f + i * 0.07f, 0.36f,
                    0.02f - i % 2 * 0.05f, 0.034f, 0.028f, i % 2 == 0 ? 0xE8A24A : 0xD98F3C);
        });
        model.At(-0.74f, 0.05f, 0.66f, static slate => slate.Slate(), turn: 18f);
    }

    public static void PostcardKiosk(Model model)
    {
        model.GardenPlinth(1.86f, 1.86f);
        model.Cone(0f, 0.05f, -0.1f, 0.56f, 0.56f, 0.86f, 0x8FDCD2, 0.04f);
        model.Cone(0f, 0.05f, -0.1f, 0.59f, 0.59f, 0.22f, 0x3A9E9A, 0.03f).With(new Planks(0.12f, Axis3.X));
        model.Box(0f, 0.42f, 0.42f, 0.62f, 0.32f, 0.4f, 0x24505A, 0.04f).Cut();
        model.Box(0f, 0.38f, 0.46f, 0.74f, 0.04f, 0.26f, Wood, 0.015f);
        model.Cone(0f, 0.90f, -0.1f, 0.78f, 0.08f, 0.52f, Coral, 0.03f).With(new Segments(White, 8));
        model.Ball(0f, 1.45f, -0.1f, 0.07f, Mustard).Shiny();
        // Serves both the row in the window and the turning stand. Both index it for exactly six
        // colours, so its length has to stay in step with them.
        var cards = (int[])[Sky, Pink, Mustard, 0xA6E6C0, Purple, Coral];
        for (var i = 0; i < 6; i++)
        {
            var x = -0.25f + i * 0.10f;
            // The white card is the border: the coloured one after it is smaller and 0.008 further
            // forward. Both need the same tilt, or the picture would sink into its card.
            model.Box(x, 0.43f, 0.42f, 0.08f, 0.11f, 0.012f, White, 0.004f).Turn(-14f, 0f, 0f);
            model.Box(x, 0.445f, 0.428f, 0.062f, 0.075f, 0.012f, cards[i], 0.003f).Turn(-14f, 0f, 0f);
        }

        model.At(-0.30f, 0.05f, 0.70f, static box =>
        {
            box.Rod(0f, 0f, 0f, 0f, 0.30f, 0f, 0.03f, 0.03f, Dark);
            box.Box(0f, 0.26f, 0f, 0.19f, 0.20f, 0.15f, 0xE8402F, 0.04f);
            // Lies along z at the height where the box ends, 0.26 + 0.20 = 0.46, and so rounds off
            // its top.
            box.Rod(0f, 0.46f, -0.04f, 0f, 0.46f, 0.04f, 0.08f, 0.08f, 0xE8402F);
            box.Box(0f, 0.40f, 0.075f, 0.12f, 0.022f, 0.02f, Dark, 0.006f);
            box.Box(0f, 0.31f, 0.075f, 0.10f, 0.06f, 0.012f, White, 0.006f);
        });

        // A stand of cards that turns.
        model.At(0.70f, 0.05f, 0.52f, stand =>
        {
            stand.Rod(0f, 0f, 0f, 0f, 0.74f, 0f, 0.02f, 0.02f, Dark);
            stand.Cone(0f, 0f, 0f, 0.12f, 0.08f, 0.03f, Dark, 0.01f);
            stand.Moving((rack, moment) =>
            {
                // After half a round it looks as it did: what faces each other is alike.
                for (var i = 0; i < 12; i++)
                {
                    // Four cards to a tier, 90 degrees apart, and three tiers by i / 4. The copy
                    // in number gives each lambda a value of its own, as i is shared by the whole
                    // loop. When moment grows by 1 the rack turns 180 degrees.
                    var (number, angle) = (i, i % 4 * 90f + 45f + moment * 180f);
                    // The colour index is 0, 1, 0, 1 on the lowest tier, then 2, 3, 2, 3 and 4, 5,
                    // 4, 5. Cards two places apart stand opposite each other and match, which is
                    // what makes the half turn seamless.
                    rack.At(0f, 0.18f + i / 4 * 0.19f, 0f, card => card.Box(0f, 0f, 0.10f, 0.13f, 0.16f, 0.015f, cards[(number % 2 + number / 4 * 2) % 6], 0.005f), turn: angle);
                }
            });
        });
        model.At(-0.70f, 0.05f, 0.56f, static pot => pot.Pot(Purple));
        model.At(0f, 0.98f, 0.52f, static letter =>
        {
            letter.Box(0f, 0f, 0f, 0.36f, 0.24f, 0.05f, White, 0.03f);
            letter.Rod(-0.15f, 0.21f, 0.03f, 0f, 0.10f, 0.03f, 0.012f, 0.012f, Coral);
            letter.Rod(0.15f, 0.21f, 0.03f, 0f, 0.10f, 0.03f, 0.012f, 0.012f, Coral);
        });
    }

    /// <summary>
    /// Stands upright in the x-y plane around its own centre, so the caller has to place it at axle
    /// height, at least a radius above the ground.
    /// </summary>
    internal static void Wheel(this Model model, float radius)
    {
        model.Ring(0f, 0f, 0f, radius, 0.028f, DarkWood).Turn(90f, 0f, 0f);
        for (var i = 0; i < 4; i++)
        {
            // Each rod is a whole diameter, from one point of the rim to the point opposite, so
            // four of them at 45 degrees give eight spokes.
            var angle = i * MathF.PI / 4f;
            var (x, y) = (MathF.Cos(angle) * radius, MathF.Sin(angle) * radius);
            model.Rod(-x, -y, 0f, x, y, 0f, 0.016f, 0.016f, Wood);
        }

        model.Ball(0f, 0f, 0.02f, 0.04f, Mustard).Shiny();
    }

    /// <summary>
    /// Everything but the colour is a multiple of size, so the same shape serves at 0.085 in the
    /// hatch and at 0.38 as the sign.
    /// </summary>
    private static void Pretzel(this Model model, float size)
    {
        const int brown = 0xB96A2C;
        var thickness = size * 0.17f;
        // The loops are centred 0.42 of size off the middle but have a radius of 0.48, so they
        // overlap there and read as one strand.
        model.Ring(-size * 0.42f, size * 0.25f, 0f, size * 0.48f, thickness, brown).Turn(90f, 0f, 0f).Shiny(0.4f);
        model.Ring(size * 0.42f, size * 0.25f, 0f, size * 0.48f, thickness, brown).Turn(90f, 0f, 0f).Shiny(0.4f);
        model.Rod(-size * 0.55f, -size * 0.45f, 0f, size * 0.30f, size * 0.55f, size * 0.08f, thickness, thickness, brown).Shiny(0.4f);
        model.Rod(size * 0.55f, -size * 0.45f, 0f, -size * 0.30f, size * 0.55f, size * 0.08f, thickness, thickness, brown).Shiny(0.4f);
        // Six grains of salt on an ellipse, 1.05 radians apart, which is close to a sixth of a
        // turn. Their depth of 1.05 times the thickness puts them on the front of the dough, not
        // inside it.
        for (var i = 0; i < 6; i++)
            model.Ball(
                size * 0.8f * MathF.Cos(i * 1.05f + 0.4f),
                size * (0.25f + 0.45f * MathF.Sin(i * 1.05f + 0.4f)),
                thickness * 1.05f,
                size * 0.05f,
                White);
    }
}
