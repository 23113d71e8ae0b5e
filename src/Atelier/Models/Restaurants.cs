/*
 * Builds one restaurant per public method: first the ground it stands on in most cases, then the
 * house in a space of its own, then what stands around it. At gives each part its own origin, so
 * the measures inside a house count from its foot and not from the plot. Doors, hatches, windows,
 * parasols and plants come from shared builders, and what is written out here is mainly the dish
 * that marks the house. Many measures depend on each other without a shared constant, such as a
 * window that must lie on a sloping wall. The functions given to At are static unless they need a
 * colour or a height from the loop around them.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>Houses where guests sit down to eat and drink. Each wears its best dish as a hat.</summary>
internal static class Restaurants
{
    /// <summary>A bowl of noodles, eaten by nobody smaller than a giant.</summary>
    public static void NoodleNook(Model model)
    {
        model.Deck(2.86f, 2.86f);
        // Set back by 0.4, which leaves the front of the deck free for the parasols and the pot.
        model.At(0f, 0.07f, -0.4f, static house =>
        {
            house.Walls(2.0f, 0.92f, 1.4f, 0xF7E3C0, 0xA8362E);
            // Half the width and half the depth of the walls, so the posts cover the two front
            // corners.
            foreach (var x in (float[])[-1f, 1f]) house.Box(x, 0f, 0.70f, 0.11f, 0.95f, 0.11f, 0xC43F34, 0.02f);
            house.TiledRoof(0f, 0.92f, 0f, 2.6f, 0.42f, 2.0f, 0xC43F34, 0.62f);
            house.At(0.25f, 0.40f, 0.70f, static hatch => hatch.Hatch(0.9f, 0x2F8F86, Cream));
            house.At(-0.64f, 0f, 0.70f, static door => door.Door(0xC43F34), scale: 1.1f);
            // Turned by 90 degrees to face sideways, since x 1.0 is the side wall.
            house.At(1.0f, 0.40f, 0f, static window => window.Window(0.5f, 0.32f, DarkWood), turn: 90f);
        });
        model.At(0f, 1.30f, -0.4f, static bowl =>
        {
            bowl.Cone(0f, 0f, 0f, 0.30f, 0.72f, 0.44f, 0x2F8F86, 0.05f).Shiny(0.4f);
            // The bowl is about 0.59 wide at this height, measured from its middle, so a band that
            // starts at 0.655 stands out from it.
            bowl.Cone(0f, 0.30f, 0f, 0.655f, 0.70f, 0.09f, White, 0.02f);
            bowl.Cone(0f, 0.38f, 0f, 0.66f, 0.66f, 0.06f, 0xE8A24A, 0.02f).Shiny(0.5f);
            // Each ring lies 0.012 higher and is tilted further than the one before, up to 56 and
            // 40 degrees, so the noodles look tangled. They reach 0.26 + 0.22 = 0.48 from the
            // middle and stay well inside the soup at 0.66.
            for (var i = 0; i < 9; i++)
                bowl.Ring(
                    0.26f * MathF.Cos(i * 2.4f), 0.46f + i * 0.012f, 0.26f * MathF.Sin(i * 2.4f),
                    0.22f, 0.038f, i % 2 == 0 ? 0xFFE08A : 0xFFD46A)
                    .Turn(i * 7f, 0f, i * 5f);
            bowl.Ellipsoid(-0.30f, 0.52f, 0.30f, 0.17f, 0.08f, 0.15f, White);
            bowl.Ball(-0.30f, 0.58f, 0.30f, 0.075f, 0xF7A030).Shiny(0.3f);
            bowl.Cone(0.30f, 0.50f, 0.34f, 0.13f, 0.13f, 0.04f, White, 0.01f).Turn(20f, 0f, 0f);
            bowl.Cone(0.30f, 0.52f, 0.35f, 0.06f, 0.06f, 0.04f, Pink, 0.01f).Turn(20f, 0f, 0f);
            bowl.At(-0.05f, 0.62f, -0.1f, static steam => steam.Steam(0.62f, 0.13f));
            // Tripling z spreads the chopsticks: they are 0.12 apart in the bowl and 0.36 apart at
            // the far ends.
            foreach (var z in (float[])[-0.05f, 0.07f]) bowl.Rod(0.1f, 0.5f, z - 0.1f, 0.85f, 1.10f, z * 3f - 0.2f, 0.028f, 0.036f, 0xB8372E);
        });
        // Placed on the plot and not in the house, so the front wall is at z 0.30 here, and the
        // lamps hang 0.26 before it.
        foreach (var x in (float[])[-1.15f, -0.58f, 0f, 0.58f, 1.15f]) model.At(x, 0.84f, 0.56f, static lamp => lamp.PaperLamp(Coral, 0.085f));
        model.At(0.85f, 0.07f, 0.95f, static parasol => parasol.Parasol(Coral, Cream), scale: 1.2f);
        model.At(-0.2f, 0.07f, 1.05f, static parasol => parasol.Parasol(0x2F8F86, Cream), scale: 1.2f);
        model.At(-1.15f, 0.07f, 1.05f, static pot => pot.Pot(Coral), scale: 1.3f);
    }

    /// <summary>Half an orange under a press.</summary>
    public static void JuicePress(Model model)
    {
        model.GardenPlinth(1.86f, 1.86f);
        model.Cone(0f, 0.05f, -0.1f, 0.56f, 0.60f, 0.78f, 0xE8A860, 0.03f).With(new Planks(0.12f, Axis3.X));
        // The tub widens from 0.57 at the lower hoop to 0.595 at the upper one; a single radius of
        // 0.585 with a thickness of 0.026 touches it at both heights.
        foreach (var y in (float[])[0.18f, 0.74f]) model.Ring(0f, y, -0.1f, 0.585f, 0.026f, 0x9C6238);
        model.Cone(0f, 0.84f, -0.1f, 0.68f, 0.68f, 0.07f, White, 0.02f);
        model.At(0f, 0.90f, -0.1f, static orange =>
        {
            // A whole ball whose centre lies at the rim of the tub. Its lower half disappears
            // inside, because the radius of 0.56 is no larger than the tub is anywhere, so half an
            // orange is seen.
            orange.Ball(0f, 0f, 0f, 0.56f, 0xF7922A).With(new Grain(26f, 0.12f));
            orange.Rod(0.16f, 0.4f, 0.05f, 0.42f, 1.02f, -0.02f, 0.045f, 0.045f, White).With(new Rings(0.09f));
            // Starts exactly where the lower part of the straw ends; move both points together to
            // keep the bend closed.
            orange.Rod(0.42f, 1.02f, -0.02f, 0.62f, 1.10f, 0.02f, 0.045f, 0.045f, Coral);
            orange.Ellipsoid(-0.14f, 0.57f, 0.06f, 0.2f, 0.028f, 0.1f, Leaf).Turn(0f, 30f, 18f);
            orange.Cone(0f, 0.53f, 0f, 0.05f, 0.04f, 0.08f, DarkLeaf);
        });
        // The round front is at z 0.48 in the middle and falls back to about 0.40 at the sides of
        // the hatch; 0.44 lies between the two.
        model.At(0f, 0.42f, 0.44f, static hatch => hatch.Hatch(0.6f, 0xF79A2E, White));
        model.At(0.70f, 0.05f, 0.60f, static crate => crate.Crate(0xF7922A, 0.3f));
        model.At(-0.70f, 0.05f, 0.58f, static barrel => barrel.Barrel(0xF2B04A), scale: 1.1f);
    }

    /// <summary>A teapot that one can walk into.</summary>
    public static void TeaGarden(Model model)
    {
        model.Lawn(2.86f);
        model.Cone(0.35f, 0.02f, 0.75f, 0.62f, 0.62f, 0.035f, Stone, 0.01f).With(new Rings(0.15f));
        model.At(-0.25f, 0.03f, -0.45f, static pot =>
        {
            pot.Cone(0f, 0f, 0f, 0.62f, 0.70f, 0.14f, White, 0.04f);
            pot.Ellipsoid(0f, 0.66f, 0f, 0.88f, 0.68f, 0.88f, 0x8FD8D0).Shiny(0.5f);
            // Slightly wider than the belly of 0.88, so the dotted band shows instead of vanishing
            // into it.
            pot.Cone(0f, 0.50f, 0f, 0.885f, 0.90f, 0.16f, White, 0.05f).With(new Dots(Pink, 0.2f, 0.28f));
            pot.Ellipsoid(0f, 1.24f, 0f, 0.50f, 0.16f, 0.50f, 0x8FD8D0).Shiny(0.5f);
            pot.Ring(0f, 1.20f, 0f, 0.50f, 0.05f, White);
            pot.Ball(0f, 1.46f, 0f, 0.12f, Coral).Shiny();
            // Two pieces make the bent spout. The end point and end thickness of the first, 1.12,
            // 0.80 and 0.14, are the start of the second and must stay equal.
            foreach (var (x, y, tox, toy, from, to) in ((float, float, float, float, float, float)[])
                [(0.7f, 0.50f, 1.12f, 0.80f, 0.20f, 0.14f), (1.12f, 0.80f, 1.30f, 1.18f, 0.14f, 0.10f)])
                pot.Rod(x, y, 0f, tox, toy, 0f, from, to, 0x8FD8D0).Smooth(0.05f).Shiny(0.5f);
            // Just beyond the mouth of the spout, which ends at 1.30 and 1.18.
            pot.At(1.33f, 1.26f, 0f, static steam => steam.Steam(0.5f, 0.10f));
            // Turned upright to form the handle on the side away from the spout. The inner part of
            // the ring is lost in the belly.
            pot.Ring(-0.92f, 0.70f, 0f, 0.36f, 0.075f, White).Turn(90f, 0f, 0f);
            pot.At(0.1f, 0.02f, 0.80f, static door => door.Door(Coral), turn: 4f, scale: 1.15f);
            // The spot lies about 37 degrees round from the front, so a turn of 38 makes the
            // window face straight outwards.
            pot.At(0.52f, 0.78f, 0.68f, static window => window.RoundWindow(0.13f), turn: 38f);
        });
        foreach (var (x, z, color) in ((float, float, int)[])[(1.0f, 0.30f, Pink), (0.35f, 1.05f, Mustard)])
        {
            // The function uses the colour of the loop, so it is not static; cup and stools of one
            // table match.
            model.At(x, 0.05f, z, cup =>
            {
                cup.Cone(0f, 0f, 0f, 0.05f, 0.05f, 0.26f, DarkWood);
                cup.Cone(0f, 0.25f, 0f, 0.24f, 0.26f, 0.035f, White, 0.01f);
                cup.Cone(0f, 0.285f, 0f, 0.05f, 0.09f, 0.10f, color, 0.015f).Shiny();
                cup.Around(3, 0.36f, (seat, _) => seat.Cone(0f, 0f, 0f, 0.08f, 0.11f, 0.15f, color, 0.03f));
            });
        }

        model.At(-1.1f, 0.03f, 1.0f, Plants.CherryTree, scale: 1.0f);
        model.At(1.15f, 0.03f, -1.05f, Plants.RoundBush, scale: 1.0f);
        model.At(1.15f, 0.03f, 1.15f, Plants.FloweringBush, scale: 0.7f);
    }

    /// <summary>A pie in a dish is the roof; its steam comes from the chimney.</summary>
    public static void BerryPieBakery(Model model)
    {
        model.GardenPlinth(2.86f, 2.86f);
        model.At(0f, 0.05f, -0.3f, static house =>
        {
            house.Cone(0f, 0f, 0f, 1.0f, 1.0f, 0.95f, 0xFFE3C4, 0.05f);
            house.Cone(0f, 0f, 0f, 1.03f, 1.03f, 0.26f, 0x8A4A78, 0.03f).With(new Bricks(0.14f));
            house.At(0f, 0f, 0.97f, static door => door.Door(0x8A4A78), scale: 1.2f);
            // The same angle gives the place on the round wall and the turn, so the windows face
            // outwards. Dividing by 57.3 makes radians of degrees: 48 gives x 0.74 and z 0.67. The
            // door has the front at 0 to itself.
            foreach (var turn in (float[])[-48f, 48f, 92f])
                house.At(
                    MathF.Sin(turn / 57.3f), 0.38f, MathF.Cos(turn / 57.3f), static window => window.WindowWithFlowers(0.34f, 0.30f), turn);
            house.Cone(0f, 0.94f, 0f, 1.02f, 1.30f, 0.26f, 0xE9E4EC, 0.04f).Shiny(0.5f);
            house.Cone(0f, 1.16f, 0f, 1.18f, 1.10f, 0.14f, 0x7A2F86, 0.05f).Shiny(0.4f).With(new Lumps(16f, 0.03f));
            // Around a circle of 1.19 the 22 pieces are about 0.34 apart and 0.38 wide, so they
            // overlap and the crust closes.
            house.Around(22, 1.19f, static (crust, _) => crust.Ellipsoid(0f, 1.24f, 0f, 0.19f, 0.12f, 0.13f, 0xE8A850).Smooth(0.04f));
            for (var i = -2; i <= 2; i++)
            {
                // The chord of a circle of about 1.1, so the strips end near the crust: 2.19 long
                // in the middle, 2.05 beside it and 1.55 at the outside. At i = 3 the root would
                // be of a negative number, so more strips need other factors.
                var length = 2f * MathF.Sqrt(1.2f - i * i * 0.15f);
                house.Box(i * 0.40f, 1.29f, 0f, 0.19f, 0.07f, length, 0xF2BC64, 0.03f);
                // The strips across lie 0.02 higher than the others, so the two directions do not
                // share one surface where they cross.
                house.Box(0f, 1.31f, i * 0.40f, length, 0.07f, 0.19f, 0xEBAF58, 0.03f);
            }

            foreach (var (x, z, color) in ((float, float, int)[])[(0f, 0f, 0xE8364A), (0.16f, 0.08f, 0x5A3A9E), (-0.08f, 0.15f, 0x7A2F86)])
                house.Ball(x, 1.46f, z, 0.14f, color).Shiny(0.8f);
            house.Ellipsoid(-0.17f, 1.45f, -0.06f, 0.17f, 0.03f, 0.09f, Leaf).Turn(0f, 20f, 20f);
        });
        model.At(1.05f, 0.05f, 1.05f, static parasol => parasol.Parasol(Purple), scale: 1.2f);
        model.At(-1.05f, 0.05f, 1.10f, static crate => crate.Crate(0x6A3A9E, 0.36f), turn: 15f);
        model.At(-0.62f, 0.05f, 1.24f, static slate => slate.Slate(), turn: 12f, scale: 1.1f);
    }

    /// <summary>A pineapple with a counter.</summary>
    public static void SmoothieShack(Model model)
    {
        model.GardenPlinth(1.86f, 1.86f, 0xF7E3B0);
        model.At(0f, 0.05f, -0.12f, static fruit =>
        {
            // Reaches down to -0.14; the foot added next surrounds the narrowing lower end.
            fruit.Ellipsoid(0f, 0.64f, 0f, 0.62f, 0.78f, 0.62f, 0xF7BC3A).With(new Waffle(5f)).With(new Lumps(17f, 0.02f));
            fruit.Cone(0f, 0f, 0f, 0.56f, 0.58f, 0.16f, 0xB97A3C, 0.03f);
            fruit.At(0f, 0.46f, 0.56f, static hatch => hatch.Hatch(0.62f, 0x4FA34A, 0xD9F0A0));
            // Seven, six and five leaves. Higher rows start further up and lean out less, 0.42,
            // 0.28 and 0.14, so the outer leaves spread while the inner ones stand up. The 24
            // degrees per row keep leaves from standing right above each other.
            for (var row = 0; row < 3; row++)
            {
                var height = 1.30f + row * 0.13f;
                var lean = 0.42f - row * 0.14f;
                fruit.Around(7 - row, 0.10f, (leaf, _) =>
                {
                    leaf.Rod(0f, height, 0f, 0f, height + 0.28f, lean * 0.6f, 0.075f, 0.055f, Leaf);
                    // Goes on from the end of the lower piece in place and thickness, which gives
                    // one leaf with a bend and a point.
                    leaf.Rod(0f, height + 0.28f, lean * 0.6f, 0f, height + 0.42f, lean, 0.055f, 0.012f, 0x9BD64C);
                }, row * 24f);
            }
        });
        foreach (var (x, z, color) in ((float, float, int)[])[(-0.68f, 0.62f, Pink), (0.70f, 0.60f, 0x9BD64C)])
        {
            model.Cone(x, 0.05f, z, 0.10f, 0.15f, 0.30f, color, 0.03f).Shiny(0.6f);
            model.Cone(x, 0.33f, z, 0.15f, 0.15f, 0.04f, White, 0.01f);
            // Starts at 0.3, below the lid at 0.33, so the straw seems to go through it.
            model.Rod(x, 0.3f, z, x + 0.08f, 0.56f, z, 0.018f, 0.018f, Coral);
        }
    }

    /// <summary>Long tables, a warm stove, and a roof that can be seen from everywhere.</summary>
    public static void FarmKitchen(Model model)
    {
        model.Deck(3.86f, 3.86f);
        model.At(-0.15f, 0.07f, -0.75f, static house =>
        {
            house.Walls(3.0f, 1.12f, 1.9f, Cream, 0xC9845A);
            // The posts divide the front into three bays: the door goes into the middle one, and
            // the windows at -1 and 1 into the outer ones.
            foreach (var x in (float[])[-1.5f, -0.5f, 0.5f, 1.5f]) house.Box(x, 0f, 0.96f, 0.10f, 1.12f, 0.07f, DarkWood, 0.01f);
            // With the turn of 90 degrees, 3.5 runs along the width and 2.4 along the depth. Over
            // walls of 3.0 and 1.9 that leaves an overhang of 0.25 on each side.
            house.At(0f, 1.10f, 0f, static roof => roof.TiledRoof(0f, 0f, 0f, 2.4f, 1.10f, 3.5f, Terracotta), turn: 90f);
            house.Box(0f, 1.0f, 0.66f, 0.9f, 0.80f, 0.9f, Cream, 0.03f);
            // Not turned, unlike the main roof, so its ridge runs at right angles to it. It starts
            // 0.02 below the top of the box under it to leave no gap.
            house.TiledRoof(0f, 1.78f, 0.60f, 1.2f, 0.42f, 1.2f, Terracotta);
            house.At(0f, 1.46f, 1.12f, static sign =>
            {
                // A disc set on edge to face the guests. It is 0.06 thick and centred on the
                // origin, so its face is at z 0.03 and the fork and knife at 0.05 just touch it.
                sign.Cone(0f, -0.03f, 0f, 0.24f, 0.24f, 0.06f, Mustard, 0.02f).Turn(90f, 0f, 0f);
                sign.Rod(-0.08f, -0.13f, 0.05f, -0.08f, 0.13f, 0.05f, 0.022f, 0.022f, White);
                sign.Ellipsoid(-0.08f, 0.10f, 0.05f, 0.045f, 0.06f, 0.02f, White);
                sign.Rod(0.08f, -0.13f, 0.05f, 0.08f, 0.13f, 0.05f, 0.022f, 0.03f, White);
            });
            house.At(0f, 0f, 0.96f, static door => door.Door(Teal), scale: 1.35f);
            foreach (var x in (float[])[-1f, 1f])
            {
                house.At(x, 0.44f, 0.96f, static window => window.WindowWithFlowers(0.44f, 0.38f));
                house.At(x, 1.0f, 0.98f, static awning => awning.Awning(0.74f, Green, White));
            }

            foreach (var z in (float[])[-0.42f, 0.42f]) house.At(1.5f, 0.46f, z, static window => window.Window(0.40f, 0.38f), turn: 90f);
            house.Box(0.95f, 1.6f, -0.35f, 0.34f, 0.95f, 0.34f, Brick, 0.02f).With(new Bricks(0.11f));
            // The top stone begins at 2.52, a little below the end of the chimney at 2.55, and is
            // wider on each side by 0.04.
            house.Box(0.95f, 2.52f, -0.35f, 0.42f, 0.09f, 0.42f, White, 0.02f);
        });
        foreach (var (x, z, color) in ((float, float, int)[])[(-1.25f, 1.15f, Coral), (-0.1f, 1.35f, Mustard), (1.15f, 1.1f, Teal)])
            model.At(x, 0.07f, z, parasol => parasol.Parasol(color), scale: 1.45f);
        model.At(1.62f, 0.07f, -1.55f, static pot => pot.Pot(), scale: 1.6f);
        model.At(1.65f, 0.07f, 0.25f, static barrel => barrel.Barrel(), scale: 1.5f);
    }

    /// <summary>Fresh fish under a light that never goes out.</summary>
    public static void LighthouseGrill(Model model)
    {
        model.Deck(3.86f, 3.86f);
        model.At(-0.85f, 0.07f, -0.85f, static tower =>
        {
            tower.Cone(0f, 0f, 0f, 0.66f, 0.40f, 2.5f, White, 0.04f).With(new Stripes(0xE0483E, 0.84f, Axis3.Y));
            tower.Cone(0f, 2.48f, 0f, 0.56f, 0.56f, 0.08f, Dark, 0.02f);
            // The ten posts stand on the circle of the handrail below, 0.52, and end at its
            // height, 2.74; the platform of 0.56 carries them.
            tower.Around(10, 0.52f, static (rail, _) => rail.Rod(0f, 2.54f, 0f, 0f, 2.74f, 0f, 0.014f, 0.014f, White));
            tower.Ring(0f, 2.74f, 0f, 0.52f, 0.018f, White);
            tower.Cone(0f, 2.55f, 0f, 0.30f, 0.30f, 0.42f, 0xFFF0A0, 0.02f).Glowing(0.5f);
            tower.Cone(0f, 2.94f, 0f, 0.44f, 0.04f, 0.38f, 0xE0483E, 0.02f);
            tower.Ball(0f, 3.34f, 0f, 0.06f, Mustard).Shiny();
            // Follows the slope of the tower, which narrows by 0.26 over 2.5, or 0.104 for each
            // unit of height. At 0.95 the wall is at 0.561 and the window at 0.576, so it stays
            // 0.015 in front. Other radii or another height for the tower need a new factor here.
            foreach (var y in (float[])[0.95f, 1.65f]) tower.At(0f, y, 0.675f - y * 0.104f, static window => window.RoundWindow(0.12f));
        });
        model.At(0.55f, 0.07f, -0.65f, static house =>
        {
            house.Walls(2.0f, 0.95f, 1.5f, 0x7FC4E8, White);
            house.TiledRoof(0f, 0.94f, 0f, 2.35f, 0.62f, 1.9f, 0x3A78B8, 0.5f);
            house.At(0.3f, 0.42f, 0.75f, static hatch => hatch.Hatch(0.95f, 0xE0483E));
            house.At(-0.62f, 0f, 0.75f, static door => door.Door(0xE0483E), scale: 1.15f);
            house.At(1.0f, 0.42f, 0f, static window => window.RoundWindow(0.2f), turn: 90f);
            house.At(0.1f, 1.52f, 0.35f, static fish =>
            {
                fish.Ellipsoid(0f, 0f, 0f, 0.46f, 0.24f, 0.13f, 0xF79A5A).Shiny(0.5f);
                fish.Ellipsoid(0f, -0.09f, 0.01f, 0.36f, 0.13f, 0.12f, Cream);
                // A square centred on the height of the body, which the turn of 45 degrees stands
                // on its corner to make the tail.
                fish.Box(0.48f, -0.13f, 0f, 0.26f, 0.26f, 0.07f, 0xE8774A, 0.03f).Turn(0f, 0f, 45f);
                fish.Ellipsoid(0.02f, 0.24f, 0f, 0.16f, 0.09f, 0.04f, 0xE8774A);
                fish.Ball(-0.27f, 0.05f, 0.10f, 0.055f, White);
                fish.Ball(-0.28f, 0.05f, 0.145f, 0.03f, Dark);
            }, turn: 12f);
        });
        model.At(1.25f, 0.07f, 1.1f, static parasol => parasol.Parasol(0x3A78B8), scale: 1.4f);
        model.At(0f, 0.07f, 1.3f, static parasol => parasol.Parasol(0xE0483E), scale: 1.4f);
        model.At(-1.2f, 0.07f, 1.1f, static grill =>
        {
            foreach (var x in (float[])[-0.22f, 0.22f]) grill.Rod(x, 0f, 0f, x, 0.3f, 0f, 0.025f, 0.025f, Dark);
            grill.Cone(0f, 0.28f, 0f, 0.22f, 0.34f, 0.16f, Dark, 0.03f);
            // The embers end at 0.45, just over the rim of the bowl at 0.44, so they can be seen,
            // and the food lies on them.
            grill.Cone(0f, 0.42f, 0f, 0.30f, 0.30f, 0.03f, 0xF7702E, 0.01f).With(new Stripes(Dark, 0.08f, Axis3.X)).Glowing(0.3f);
            foreach (var z in (float[])[-0.08f, 0.1f]) grill.Ellipsoid(0f, 0.47f, z, 0.16f, 0.035f, 0.055f, 0xF7B06A);
        });
        // Seven posts along the front edge: six steps of 0.617 lead from -1.85 to 1.85.
        for (var i = 0; i < 7; i++) model.Rod(-1.85f + i * 0.617f, 0f, 1.85f, -1.85f + i * 0.617f, 0.36f, 1.85f, 0.05f, 0.05f, DarkWood);
    }

    /// <summary>Everything is of ice, the stools too.</summary>
    public static void IcicleBar(Model model)
    {
        // A constant can be used inside the static functions below, where an ordinary local could
        // not.
        const int ice = 0xB4E4F7;
        model.At(0f, 0.05f, -0.35f, static hall =>
        {
            hall.Ellipsoid(0f, 0.1f, 0f, 1.12f, 1.05f, 0.95f, 0xDDF2FC).With(new Bricks(0.34f)).Shiny(0.4f);
            // Takes material away: the opening runs from z 0.6 to 1.2, through the front of the
            // dome at about 0.95. The rim, the counter and the cups are added after it and stand
            // in the opening.
            hall.Rod(0f, 0.34f, 0.6f, 0f, 0.34f, 1.2f, 0.40f, 0.40f, 0x3F7FB0).Cut();
            // Set upright around the opening of 0.40; its thickness hides the raw edge.
            hall.Ring(0f, 0.34f, 0.92f, 0.43f, 0.09f, White).Turn(90f, 0f, 0f);
            hall.Box(0f, 0f, 0.88f, 0.80f, 0.34f, 0.16f, ice, 0.04f).Shiny(0.8f);
            foreach (var (x, color) in ((float, int)[])[(-0.22f, Pink), (0f, 0x9BE8C8), (0.22f, Mustard)]) hall.Cone(x, 0.34f, 0.90f, 0.035f, 0.06f, 0.12f, color, 0.01f).Shiny();
            // The top of the dome is at 1.15, so the foot of the glass sinks in. At the edge of
            // that foot the dome is still at about 1.10, which leaves no gap under it.
            hall.At(0f, 1.08f, 0f, Drink);
        });
        model.Box(0f, 0f, 0f, 2.86f, 0.07f, 2.86f, 0xEAF5FC, 0.05f).With(new Grain(8f, 0.05f));
        foreach (var (x, z, height) in ((float, float, float)[])[(-1.2f, -1.1f, 1.1f), (1.2f, -1.1f, 0.9f), (-1.25f, 0.2f, 0.7f), (1.25f, 0.1f, 0.8f)])
            model.Cone(x, 0.05f, z, 0.18f, 0.01f, height, ice, 0.01f).Shiny(0.9f);
        foreach (var x in (float[])[-0.75f, 0.75f])
        {
            model.At(x, 0.07f, 0.95f, static table =>
            {
                table.Cone(0f, 0f, 0f, 0.10f, 0.07f, 0.3f, ice).Shiny(0.8f);
                table.Cone(0f, 0.29f, 0f, 0.28f, 0.28f, 0.05f, 0xD6F2FF, 0.02f).Shiny(0.8f);
                table.Cone(0.06f, 0.34f, 0f, 0.03f, 0.06f, 0.12f, Coral, 0.01f).Shiny();
                // Three stools in a circle, begun at 30 degrees so that none stands directly in
                // front.
                table.Around(3, 0.4f, static (seat, _) => seat.Box(0f, 0f, 0f, 0.18f, 0.17f, 0.18f, ice, 0.03f).Shiny(0.8f), 30f);
            });
        }

        model.At(1.2f, 0.05f, 1.25f, Plants.SnowyPine, scale: 0.6f);
    }

    /// <summary>As large as a bath: with ice, a straw and a slice of orange.</summary>
    private static void Drink(Model model)
    {
        model.Cone(0f, 0f, 0f, 0.30f, 0.10f, 0.07f, 0xE4F7FF, 0.02f).Shiny(0.9f);
        model.Cone(0f, 0.05f, 0f, 0.07f, 0.07f, 0.22f, 0xE4F7FF, 0.01f).Shiny(0.9f);
        // Starts 0.03 below the end of the stem, so the two join, and ends at 0.70, where the rim
        // is laid.
        model.Cone(0f, 0.24f, 0f, 0.12f, 0.47f, 0.46f, 0x35C4D8, 0.02f).With(new Segments(0x4FD2E2, 8)).Shiny(0.9f);
        model.Ring(0f, 0.70f, 0f, 0.46f, 0.035f, White).Shiny(0.9f);
        // The cubes go from 0.62 to 0.80, so they float half above the rim at 0.70. Different
        // turns keep them from looking alike.
        foreach (var (x, z, turn) in ((float, float, float)[])[(-0.16f, 0.14f, 20f), (0.10f, 0.22f, 50f), (0.02f, -0.12f, 75f)])
            model.Box(x, 0.62f, z, 0.20f, 0.18f, 0.20f, 0xD6F4FF, 0.04f).Turn(14f, turn, 10f).Shiny(0.9f);
        model.Rod(0.12f, 0.55f, -0.12f, 0.34f, 1.16f, -0.30f, 0.042f, 0.042f, Coral).With(new Stripes(White, 0.12f, Axis3.Y));
        // Stood on edge and then lifted by 0.24, which brings its middle to about 0.78. With a
        // radius of 0.23 it straddles the rim, as a slice that is stuck on the glass.
        model.Cone(-0.40f, 0.50f, 0.20f, 0.23f, 0.23f, 0.07f, 0xFF9A2E, 0.02f).Turn(90f, -30f, 0f).Move(0f, 0.24f, 0f);
        // The flesh is smaller than the peel and shifted forward by about 0.03, so it shows in
        // front with a ring of peel around it. Both need the same turn and lift to stay together.
        model.Cone(-0.385f, 0.50f, 0.225f, 0.18f, 0.18f, 0.07f, 0xFFD080, 0.01f).Turn(90f, -30f, 0f).Move(0f, 0.24f, 0f);
    }
}
