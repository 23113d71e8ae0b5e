/*
 * Builds four shops, each on its own plinth, out of boxes, cones, rods and ready parts such as
 * doors and pots. A shop is built inside At, in coordinates of its own, so that it can be moved as
 * a whole while its doors, windows and balcony keep their places on its walls. Details are put on
 * the sides toward +z and +x. Bear, ClockFace and the local functions Kite and Gear build what
 * occurs more than once, and their callers choose place, colour and size.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>Shops for what guests take home.</summary>
internal static class Boutiques
{
    /// <summary>Its roof is what it sells.</summary>
    public static void SunhatShop(Model model)
    {
        model.GardenPlinth(1.86f, 1.86f);
        // The house is lifted by 0.05 to stand on the plinth, as are the stand and the pot below;
        // inside, y counts from the floor.
        model.At(0f, 0.05f, -0.12f, static house =>
        {
            house.Cone(0f, 0f, 0f, 0.58f, 0.58f, 0.84f, 0xFFE0EA, 0.05f);
            // Wider than the wall by 0.03, so that it shows as a skirting around the foot.
            house.Cone(0f, 0f, 0f, 0.61f, 0.61f, 0.22f, 0xE8608A, 0.03f);
            house.At(0.02f, 0.40f, 0.55f, static hatch => hatch.Hatch(0.56f, 0xE8608A));
            // The brim of the hat. It ends at 0.96, and the crown starts at 0.93, inside it.
            house.Cone(0f, 0.86f, 0f, 0.98f, 0.90f, 0.10f, 0xF2CB6A, 0.04f).With(new Rings(0.075f));
            house.Cone(0f, 0.93f, 0f, 0.60f, 0.52f, 0.42f, 0xF7D67A, 0.10f).With(new Waffle(13f));
            // The ribbon has to stay wider than the crown, which narrows as it rises: at y 0.95
            // the crown measures about 0.596 and the ribbon 0.625, at 1.10 about 0.568 and 0.605.
            house.Cone(0f, 0.95f, 0f, 0.625f, 0.605f, 0.15f, 0xE8608A, 0.02f);
            // The place is 0.63 from the middle, on the ribbon, and atan(0.42 / 0.47) is about 42
            // degrees. The turn is therefore the direction in which the bow lies, and it looks
            // straight outward. Move it and the turn has to follow.
            house.At(0.42f, 1.03f, 0.47f, static bow =>
            {
                foreach (var side in (int[])[-1, 1]) bow.Ellipsoid(side * 0.13f, 0.02f, 0f, 0.14f, 0.09f, 0.05f, 0xE8608A).Turn(0f, 0f, side * 16f);
                bow.Ball(0f, 0f, 0.02f, 0.06f, 0xC8406E);
            }, turn: 42f);
        });
        model.At(0.70f, 0.05f, 0.48f, static stand =>
        {
            stand.Rod(0f, 0f, 0f, 0f, 0.66f, 0f, 0.022f, 0.02f, DarkWood);
            stand.Cone(0f, 0f, 0f, 0.13f, 0.09f, 0.03f, DarkWood, 0.01f);
            // Each entry is a whole hat, a flat brim with a crown 0.02 above it; the first one
            // sits on the end of the pole at 0.66.
            foreach (var (x, y, color) in ((float, float, int)[])[(0f, 0.66f, Sky), (-0.12f, 0.44f, Mustard), (0.12f, 0.30f, 0xF2E2C0)])
            {
                stand.Cone(x, y, 0.02f, 0.15f, 0.14f, 0.025f, color, 0.01f);
                stand.Cone(x, y + 0.02f, 0.02f, 0.085f, 0.07f, 0.08f, color, 0.025f);
            }
        });
        model.At(-0.72f, 0.05f, 0.62f, static pot => pot.Pot());
    }

    /// <summary>The largest bear that it ever made sits on the roof.</summary>
    public static void PlushWorkshop(Model model)
    {
        model.GardenPlinth(2.86f, 2.86f);
        model.At(0f, 0.05f, -0.35f, static house =>
        {
            // Half the depth is 0.75 and half the width 1.05. These numbers come back below as the
            // z of the front and the x of the side, so a change to the walls has to move doors,
            // windows and awnings as well.
            house.Walls(2.1f, 1.0f, 1.5f, 0xBEE6DC, 0x4FA08F);
            house.TiledRoof(0f, 0.98f, 0f, 2.45f, 0.46f, 1.85f, 0xE8A04A, 0.7f);
            house.At(0f, 0f, 0.75f, static door => door.Door(Coral), scale: 1.25f);
            foreach (var x in (float[])[-0.66f, 0.66f])
            {
                house.At(x, 0.36f, 0.75f, static window => window.Window(0.46f, 0.36f));
                house.At(x, 0.90f, 0.77f, static awning => awning.Awning(0.66f, Coral, Cream));
            }

            // The quarter turn makes a part that is built to look toward +z look toward +x, out of
            // the side wall.
            house.At(1.05f, 0.40f, 0f, static window => window.WindowWithFlowers(0.46f, 0.34f), turn: 90f);
            // The roof ends at 0.98 + 0.46 = 1.44, and the bear's seat is at 1.30. It sinks in by
            // 0.14, and so it sits across the ridge instead of balancing on it.
            house.At(0f, 1.30f, 0.05f, static bear => Bear(bear, 0xC98A52, 0xF2D0A0), turn: 14f, scale: 1.25f);
        });
        model.At(1.0f, 0.05f, 1.0f, static toys =>
        {
            toys.Box(0f, 0f, 0f, 0.62f, 0.24f, 0.40f, 0x6FB7D6, 0.03f).With(new Stripes(White, 0.2f, Axis3.X));
            // The crate is 0.24 high and the bears start at 0.20, so they sit a little way in it.
            toys.At(-0.14f, 0.20f, 0f, static bear => Bear(bear, Pink, White), turn: -10f, scale: 0.34f);
            toys.At(0.15f, 0.20f, 0.02f, static bear => Bear(bear, 0x9BD0F2, White), turn: 20f, scale: 0.34f);
        });
        model.At(-1.1f, 0.05f, 1.0f, static pot => pot.Pot(Coral), scale: 1.4f);
    }

    /// <summary>A tower as high as the wind wants it.</summary>
    public static void KiteLoft(Model model)
    {
        model.GardenPlinth(2.86f, 2.86f);
        model.At(-0.2f, 0.05f, -0.3f, static house =>
        {
            // The front lies at z 0.70 and the side at x 0.75, half of depth and width; what is
            // fixed to the walls below uses these two numbers.
            house.Walls(1.5f, 1.75f, 1.4f, 0xFFF0D0, 0x6FA8D8);
            house.Box(0f, 0.92f, 0f, 1.56f, 0.09f, 1.46f, White, 0.02f);
            house.TiledRoof(0f, 1.74f, 0f, 1.9f, 0.72f, 1.8f, 0x5B9BE0, 0.3f);
            house.At(-0.3f, 0f, 0.70f, static door => door.Door(Mustard), scale: 1.2f);
            house.At(0.36f, 0.36f, 0.70f, static window => window.WindowWithFlowers(0.38f, 0.32f));
            foreach (var x in (float[])[-0.36f, 0.36f]) house.At(x, 1.14f, 0.70f, static window => window.Window(0.34f, 0.36f));
            house.At(0.75f, 0.40f, 0f, static window => window.Window(0.5f, 0.34f), turn: 90f);
            // The balcony reaches from x 0.67 to 1.17, so its first 0.08 are inside the wall and
            // hold it there. Its floor ends at y 1.07, and the door that leads to it stands at
            // 1.08.
            house.Box(0.92f, 1.02f, 0f, 0.5f, 0.05f, 0.9f, Wood, 0.015f).With(new Planks(0.11f, Axis3.Z));
            // The posts begin at 1.04, inside the floor, and end at 1.32, where the rail runs.
            foreach (var z in (float[])[-0.42f, 0f, 0.42f]) house.Rod(1.14f, 1.04f, z, 1.14f, 1.32f, z, 0.02f, 0.02f, White);
            house.Rod(1.14f, 1.32f, -0.42f, 1.14f, 1.32f, 0.42f, 0.022f, 0.022f, White);
            house.At(0.75f, 1.08f, 0f, static door => door.Door(0x5B9BE0), turn: 90f, scale: 1.0f);
        });
        // Kites are placed in the coordinates of the model, not of the house. This string starts
        // at 2.4, just inside the roof, which ends at 0.05 + 1.74 + 0.72 = 2.51.
        Kite(model, -0.2f, 2.4f, -0.3f, 0.05f, 3.05f, 0.1f, Coral, Mustard, 2.1f);
        Kite(model, 1.05f, 1.3f, 0.1f, 1.25f, 1.72f, 0.3f, Purple, Pink, 0.8f);
        Kite(model, 1.1f, 0.05f, 1.1f, 1.10f, 0.75f, 1.2f, 0x4FC0A0, Cream, 0.9f);
        model.At(-1.1f, 0.05f, 1.05f, static pot => pot.Pot(Sky), scale: 1.4f);
        model.At(0.2f, 0.05f, 1.15f, static slate => slate.Slate(), scale: 1.2f);

        // Four sails on a cross, and a tail of bows that the wind plays with.
        static void Kite(Model model, float fromX, float fromY, float fromZ, float x, float y, float z, int color, int other, float size)
        {
            // The string is drawn outside At, so size and turn change the kite but leave both ends
            // of its string where the caller wants them.
            model.Rod(fromX, fromY, fromZ, x, y, z, 0.012f, 0.012f, White);
            model.At(x, y, z, kite =>
            {
                foreach (var (side, up) in ((int, int)[])[(-1, 1), (1, 1), (1, -1), (-1, -1)])
                {
                    // The lower half is longer than the upper. The product of the signs is 1 for
                    // upper right and lower left, and -1 for the other two, so that sails opposite
                    // each other share a colour.
                    var (tip, sail) = (up > 0 ? 0.20f : -0.34f, side * up > 0 ? color : other);
                    // A sail is a triangle filled with 16 rods that get shorter toward the tip.
                    // They lie at most 0.34 * 0.06 = 0.0204 apart and are 0.032 thick, so they
                    // close into one cloth. Thinner rods or longer steps would leave slits. The
                    // loop stops before 1, where a rod would have no length.
                    for (var way = 0.03f; way < 0.95f; way += 0.06f) kite.Rod(0f, tip * way, 0f, side * 0.235f * (1f - way), tip * way, 0f, 0.016f, 0.016f, sail).Smooth(0.02f);
                    kite.Rod(0f, tip, 0f, side * 0.24f, 0f, 0f, 0.022f, 0.022f, White);
                }

                // The spars lie 0.02 in front of the sails, or the cloth would swallow them.
                kite.Rod(-0.24f, 0f, 0.02f, 0.24f, 0f, 0.02f, 0.011f, 0.011f, White);
                kite.Rod(0f, 0.20f, 0.02f, 0f, -0.34f, 0.02f, 0.011f, 0.011f, White);
                for (var i = 1; i <= 5; i++)
                {
                    // Where this bow hangs. For i = 1 that is 0.048 to the side and 0.415 below
                    // the middle.
                    var (aside, down) = (0.05f * MathF.Sin(i * 1.3f), -0.34f - i * 0.075f);
                    // Starts where the piece before it ended, by the same formula with i - 1. The
                    // first starts at sin(0) = 0 and -0.34, which is the lower tip of the kite.
                    kite.Rod(0.05f * MathF.Sin((i - 1) * 1.3f), down + 0.075f, 0f, aside, down, 0f, 0.007f, 0.007f, White);
                    foreach (var side in (int[])[-1, 1])
                        kite.Ellipsoid(aside + side * 0.028f, down, 0f, 0.028f, 0.019f, 0.010f, i % 2 == 0 ? color : other)
                            .Turn(0f, 0f, side * 18f);
                }
            }, turn: 45f, scale: size);
        }
    }

    /// <summary>A tall house that knows the time, with its works on show.</summary>
    public static void Clockmaker(Model model)
    {
        model.GardenPlinth(2.86f, 2.86f);
        model.At(-0.1f, 0.05f, -0.35f, static house =>
        {
            // The beams, windows and door below are fixed at z 0.75 and x 0.95, half of the depth
            // and width given here.
            house.Walls(1.9f, 1.15f, 1.5f, 0xE8D2B0, 0x6A4A3A);
            foreach (var x in (float[])[-0.95f, -0.32f, 0.32f, 0.95f]) house.Box(x, 0f, 0.75f, 0.08f, 1.15f, 0.07f, 0x6A4A3A, 0.01f);
            foreach (var z in (float[])[-0.72f, 0f, 0.72f]) house.Box(0.95f, 0f, z, 0.07f, 1.15f, 0.08f, 0x6A4A3A, 0.01f);
            house.TiledRoof(0f, 1.12f, 0f, 2.3f, 0.95f, 1.9f, 0x3F6E7A, 0.42f);
            house.At(0f, 0f, 0.75f, static door => door.Door(0x3F6E7A), scale: 1.2f);
            foreach (var x in (float[])[-0.64f, 0.64f]) house.At(x, 0.42f, 0.75f, static window => window.WindowWithFlowers(0.36f, 0.36f, DarkWood));
            foreach (var z in (float[])[-0.36f, 0.36f]) house.At(0.95f, 0.42f, z, static window => window.WindowWithFlowers(0.36f, 0.36f, DarkWood), turn: 90f);
            // The tower begins at 1.10, a little below the roof, and grows out through it.
            house.At(0f, 1.10f, 0.18f, static tower =>
            {
                tower.Box(0f, 0f, 0f, 0.98f, 1.5f, 0.98f, 0xF2E0C0, 0.04f);
                tower.Box(0f, 1.46f, 0f, 1.10f, 0.10f, 1.10f, 0x6A4A3A, 0.02f);
                // A cone that comes almost to a point makes the roof; it ends at 1.54 + 0.95 =
                // 2.49, and the golden ball at 2.52 covers its tip.
                tower.Cone(0f, 1.54f, 0f, 0.80f, 0.03f, 0.95f, 0x3F6E7A, 0.02f).With(new RoofTiles(0.13f));
                tower.Ball(0f, 2.52f, 0f, 0.07f, Mustard).Shiny();
                // The walls of the tower end at 0.49, so the clocks are set right on them: one in
                // front and, with a quarter turn, one on the side.
                tower.At(0f, 0.98f, 0.50f, ClockFace);
                tower.At(0.50f, 0.98f, 0f, ClockFace, turn: 90f);
            });
        });
        model.At(0.98f, 0.05f, 0.95f, static gears =>
        {
            // Each gear has its middle slightly higher than its radius (0.38 beside 0.36, 0.24
            // beside 0.23), which lets both stand on the ground.
            Gear(gears, 0f, 0.38f, 0.36f, Mustard);
            Gear(gears, 0.44f, 0.24f, 0.23f, 0xC97A4A);
        }, turn: 35f);
        model.At(-1.05f, 0.05f, 1.05f, static pot => pot.Pot(Purple), scale: 1.4f);

        static void Gear(Model model, float x, float y, float radius, int color) => model.At(x, y, 0f, gear =>
        {
            // Ten teeth are 36 degrees apart, or 0.628 in radians. The first places a tooth on the
            // rim, the second turns it outward, so the count and both steps belong together. A box
            // is placed by its foot, and taking off 0.045, half its height, brings its middle onto
            // the circle.
            for (var i = 0; i < 10; i++)
                gear.Box(radius * MathF.Cos(i * 0.628f), radius * MathF.Sin(i * 0.628f) - 0.045f, 0f, 0.09f, 0.09f, 0.08f, color, 0.015f)
                    .Turn(0f, 0f, i * 36f).Shiny(0.5f);
            gear.Cone(0f, -0.04f, 0f, radius * 0.95f, radius * 0.95f, 0.08f, color, 0.015f).Turn(90f, 0f, 0f).Shiny(0.5f);
            // Thicker than the disc by 0.02, so that the hub stands out on both faces.
            gear.Cone(0f, -0.05f, 0f, radius * 0.4f, radius * 0.4f, 0.10f, DarkWood, 0.01f).Turn(90f, 0f, 0f);
        });
    }

    private static void ClockFace(Model model)
    {
        model.Cone(0f, -0.04f, 0f, 0.40f, 0.40f, 0.08f, Mustard, 0.02f).Turn(90f, 0f, 0f).Shiny(0.4f);
        // Moved forward by 0.02, or the dial would lie hidden inside the golden disc; its smaller
        // radius leaves 0.06 of gold as a rim.
        model.Cone(0f, -0.04f, 0.02f, 0.34f, 0.34f, 0.08f, White, 0.01f).Turn(90f, 0f, 0f);
        // A step of 0.5236 is 30 degrees. Sine for x and cosine for y start at the top and go
        // clockwise, as hours do. The marks 0, 3, 6 and 9 are larger.
        for (var i = 0; i < 12; i++) model.Ball(0.28f * MathF.Sin(i * 0.5236f), 0.28f * MathF.Cos(i * 0.5236f), 0.06f, i % 3 == 0 ? 0.028f : 0.016f, DarkWood);
        model.Rod(0f, 0f, 0.07f, 0f, 0.23f, 0.07f, 0.018f, 0.014f, Dark);
        // The short hand points about 58 degrees to the left of the top while the long one stands
        // upright: ten o'clock.
        model.Rod(0f, 0f, 0.07f, -0.13f, 0.08f, 0.07f, 0.022f, 0.018f, Dark);
    }

    /// <summary>A soft bear that sits.</summary>
    public static void Bear(Model model, int fur, int light)
    {
        // Everything in the colour of the fur is added while Blend is above zero, so that head,
        // ears, arms and legs grow out of the body without a seam. The origin is below the middle
        // of the body, where the bear sits, and callers place it by that point.
        model.Blend = 0.04f;
        model.Ellipsoid(0f, 0.30f, 0f, 0.27f, 0.30f, 0.24f, fur);
        model.Ellipsoid(0f, 0.74f, 0.02f, 0.27f, 0.25f, 0.25f, fur);
        foreach (var side in (int[])[-1, 1])
        {
            model.Ball(side * 0.21f, 0.93f, 0f, 0.10f, fur);
            model.Rod(side * 0.24f, 0.44f, 0.04f, side * 0.38f, 0.24f, 0.16f, 0.095f, 0.085f, fur);
            model.Rod(side * 0.16f, 0.10f, 0.10f, side * 0.25f, 0.10f, 0.36f, 0.12f, 0.115f, fur);
        }

        // From here on edges are to stay sharp, which is why the sides need a second loop. It also
        // gives the model back with Blend at zero, so that nothing added later melts into the
        // bear.
        model.Blend = 0f;
        // Reaches 0.09 + 0.175 = 0.265 forward, and the body only 0.24; that little is what shows
        // as a lighter belly.
        model.Ellipsoid(0f, 0.31f, 0.09f, 0.19f, 0.21f, 0.175f, light);
        model.Ellipsoid(0f, 0.66f, 0.19f, 0.13f, 0.10f, 0.11f, light);
        model.Ellipsoid(0f, 0.71f, 0.285f, 0.045f, 0.032f, 0.03f, Dark).Shiny();
        foreach (var side in (int[])[-1, 1])
        {
            model.Ball(side * 0.105f, 0.79f, 0.235f, 0.032f, Dark).Shiny(0.9f);
            model.Ellipsoid(side * 0.21f, 0.93f, 0.06f, 0.055f, 0.055f, 0.05f, light);
            // The soles lie at the ends of the legs and stand out by 0.01: 0.485 beside 0.475.
            model.Ellipsoid(side * 0.255f, 0.10f, 0.445f, 0.075f, 0.08f, 0.04f, light);
        }

        // Two tilted halves and the knot after them make a bow tie.
        foreach (var side in (int[])[-1, 1]) model.Ellipsoid(side * 0.085f, 0.52f, 0.23f, 0.085f, 0.055f, 0.035f, Coral).Turn(0f, 0f, side * 18f);
        model.Ball(0f, 0.52f, 0.25f, 0.035f, 0xC8404A);
    }
}
