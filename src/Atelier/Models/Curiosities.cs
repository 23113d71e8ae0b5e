/*
 * Builds five shops, each by a public method that lays a plinth and then places groups of shapes
 * on it, drawn around their own origins. Larger pieces, such as the swirl, the snail's shell, the
 * roof railway and the horn, are private methods that draw into the group passed to them. The two
 * coils are chains of short rods between points that a local function computes from a part number.
 * What moves is given to Moving as a function of the moment and keeps no state. Blend is switched
 * between shapes and hollows are cut after their solids, so the order of those lines matters.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>Shops that one hears of long before one can build them. None has walls where something better would do.</summary>
internal static class Curiosities
{
    private const int Brass = 0xF2B632;
    private const int Night = 0x3B4A9E;
    private const int Walnut = 0x9C5A38;
    private const int Lamplight = 0xFFE08A;

    private static readonly RideTrack RoofLine = new(
        new(-0.80f, 0f, -0.66f), new(0f, 0f, -0.78f), new(0.80f, 0f, -0.66f), new(0.92f, 0f, 0f), new(0.80f, 0f, 0.66f), new(0f, 0f, 0.78f), new(-0.80f, 0f, 0.66f), new(-0.92f, 0f, 0f));

    /// <summary>Two flavours, twisted up to the sky; the tub below has a door.</summary>
    public static void SwirlParlour(Model model)
    {
        model.GardenPlinth(2.86f, 2.86f, 0xF9D9DE);
        model.At(-0.15f, 0.05f, -0.3f, static tub =>
        {
            tub.Cone(0f, 0f, 0f, 0.80f, 1.00f, 0.98f, 0xEDB265, 0.03f).With(new Waffle(4.4f));
            tub.Ring(0f, 0.97f, 0f, 1.00f, 0.075f, 0xF3C27C);
            tub.Ring(0f, 0.05f, 0f, 0.82f, 0.06f, 0xC9843F);
            tub.At(0f, 0.02f, 0.86f, static door => door.Door(0xE8577E), scale: 1.25f);
            tub.At(0.88f, 0.40f, 0f, static hatch => hatch.Hatch(0.62f, 0xFF8FB0), turn: 90f);
            // Sine gives x and cosine z, so turn 0 faces positive z, and one angle both places a
            // window and turns it outwards; 57.3 converts degrees to radians. At 45 degrees x and
            // z are both 0.63.
            foreach (var turn in (float[])[-42f, 45f])
                tub.At(0.89f * MathF.Sin(turn / 57.3f), 0.58f, 0.89f * MathF.Cos(turn / 57.3f), static window => window.RoundWindow(0.13f), turn);
            Swirl(tub);
            tub.Rod(0.42f, 1.35f, -0.30f, 0.86f, 2.15f, -0.62f, 0.085f, 0.085f, 0xD98B45).With(new Stripes(0xB96A2E, 0.16f, Axis3.Y));
            tub.Box(-0.62f, 1.45f, 0.15f, 0.16f, 0.72f, 0.10f, 0x7A4630, 0.03f).Turn(0f, 20f, 24f).With(new Lumps(30f, 0.012f));
        });
        foreach (var (x, z, color) in ((float, float, int)[])[(1.16f, 1.14f, 0x9BE0C0), (0.76f, 1.22f, 0xFF9FBC), (-1.15f, 1.05f, 0xFFE9A8)]) model.At(x, 0.05f, z, cornet => Cornet(cornet, color));
    }

    /// <summary>A depot of toy bricks. Its trains have never left the roof, and are always on time.</summary>
    public static void ToyTrainDepot(Model model)
    {
        var bricks = (int[])[0xE8503F, 0xFBC440, 0x4FA8E0, 0x62BF62, 0xF58A3C];
        model.GardenPlinth(2.86f, 2.86f);
        model.At(-0.12f, 0.05f, -0.25f, depot =>
        {
            // Two rows of bricks clad the front and the right side only. The row shifts the
            // colour, by 2 in front and by 3 at the side, so no brick lies on its own colour: at
            // the front, i = 0 gives index 0 below and 2 above.
            for (var row = 0; row < 2; row++)
            {
                for (var i = 0; i < 5; i++)
                {
                    Brick(depot, -0.88f + i * 0.44f, row * 0.44f, 0.66f, bricks[(i + row * 2) % bricks.Length]);
                    Brick(depot, 0.88f, row * 0.44f, 0.66f - i * 0.36f, bricks[(i + row * 3 + 1) % bricks.Length]);
                }
            }

            // The core fills the space behind the bricks, which stand 0.075 proud of it in front
            // and 0.045 at the side. Door, hatch and window are set 0.01 beyond the bricks' faces
            // and must move if those do.
            depot.Box(0f, 0f, -0.05f, 2.1f, 0.88f, 1.7f, Cream, 0.02f);
            depot.Box(0f, 0.87f, 0f, 2.34f, 0.10f, 2.0f, White, 0.03f);
            depot.Box(0f, 0.93f, 0f, 2.22f, 0.07f, 1.88f, 0x86C94A, 0.03f).With(new Foliage(9f));
            depot.At(-0.44f, 0f, 0.885f, static door => door.Door(0x3F7FC0), scale: 1.25f);
            depot.At(0.42f, 0.36f, 0.885f, static hatch => hatch.Hatch(0.72f, 0xE8503F));
            depot.At(1.105f, 0.38f, -0.05f, static window => window.Window(0.52f, 0.32f), turn: 90f);
            depot.At(0f, 1.02f, 0f, Scenery);
        });
        model.At(1.12f, 0.05f, 1.05f, static signal =>
        {
            signal.Cone(0f, 0f, 0f, 0.09f, 0.06f, 0.08f, Dark);
            signal.Rod(0f, 0.05f, 0f, 0f, 0.86f, 0f, 0.030f, 0.026f, White);
            signal.Box(0.13f, 0.74f, 0.02f, 0.34f, 0.10f, 0.03f, 0xE8503F, 0.01f).Turn(0f, 0f, 24f);
            signal.Ball(0f, 0.90f, 0f, 0.05f, Mustard).Shiny();
        }, turn: 45f);
        model.At(-1.12f, 0.05f, 1.05f, static blocks =>
        {
            foreach (var (x, y, z, color, turn) in ((float, float, float, int, float)[])
                [(0f, 0f, 0f, 0xFBC440, 12f), (0.30f, 0f, 0.06f, 0x4FA8E0, -8f), (0.14f, 0.25f, 0.03f, 0xE8503F, 30f)])
                blocks.At(x, y, z, block =>
                {
                    block.Box(0f, 0f, 0f, 0.25f, 0.25f, 0.25f, White, 0.03f);
                    block.Box(0f, 0.025f, 0f, 0.26f, 0.20f, 0.20f, color, 0.02f);
                    block.Box(0f, 0.025f, 0f, 0.20f, 0.20f, 0.26f, color, 0.02f);
                }, turn);
        });
    }

    /// <summary>Hot chocolate below, the rings of Saturn above.</summary>
    public static void StargazerCafe(Model model)
    {
        model.Plinth(2.86f, 2.86f, 0xCFC8E6);
        model.At(-0.15f, 0.05f, -0.3f, static house =>
        {
            house.Cone(0f, 0f, 0f, 1.03f, 1.03f, 0.20f, 0x8E86C4, 0.03f).With(new Bricks(0.2f));
            house.Cone(0f, 0f, 0f, 0.97f, 0.97f, 0.92f, 0xF8F1E4, 0.04f);
            house.At(0f, 0f, 0.96f, static door => door.Door(Night), scale: 1.25f);
            foreach (var turn in (float[])[-46f, 45f, 90f, 134f])
                house.At(0.955f * MathF.Sin(turn / 57.3f), 0.32f, 0.955f * MathF.Cos(turn / 57.3f), ArchedWindow, turn);
            house.Cone(0f, 0.88f, 0f, 1.08f, 1.08f, 0.11f, Brass, 0.03f).Shiny(0.5f);
            house.Ellipsoid(0f, 0.98f, 0f, 1.02f, 1.02f, 1.02f, Night).Shiny(0.35f);

            // Open from the ledge to the top; the rails on which its shutters run are gilded.
            house.At(0f, 0.98f, 0f, static slit =>
            {
                // The cut follows the dome and precedes the glowing sphere of radius 0.86. The box
                // passes through that sphere's space too, so keep the order: shell, opening,
                // lining.
                slit.Box(0f, 0.30f, 0.75f, 0.50f, 1.2f, 1.5f, 0x232C66, 0.02f).Cut();
                slit.Ellipsoid(0f, 0f, 0f, 0.86f, 0.86f, 0.86f, 0x5A62C0).Glowing(0.15f);
                foreach (var x in (float[])[-0.29f, 0.29f])
                    for (var part = 0; part < 9; part++)
                    {
                        // Each rail is nine chords of an arc, from 0.28 to 1.63 radians above the
                        // horizontal, a little past the top. At x 0.29 a dome of radius 1.02 has a
                        // cross-section of radius 0.98, which is why 0.99 keeps the rail on the
                        // surface.
                        var ((y, z), (toY, toZ)) = (MathF.SinCos(0.28f + part * 0.15f), MathF.SinCos(0.28f + (part + 1) * 0.15f));
                        slit.Rod(x, y * 0.99f, z * 0.99f, x, toY * 0.99f, toZ * 0.99f, 0.045f, 0.045f, Brass).Shiny(0.6f);
                    }
            }, turn: 86f);
            // A yaw of 1.5 radians is 86 degrees, the turn of the opening above, so the two must
            // change together. The pitch tips the telescope's upright axis by 49 degrees, out
            // through the gap.
            house.At(new Vector3(0f, 1.10f, 0f), Quaternion.CreateFromYawPitchRoll(1.5f, 0.86f, 0f), Telescope);
            // Turn and lift are in degrees; the pitch is negated because a positive one would
            // swing z downwards. Each star then moves out by 1.02, the dome's radius: with a lift
            // of 48 it ends 0.76 above the dome's centre.
            foreach (var (turn, lift, size) in ((float, float, float)[])
                [(-24f, 24f, 0.13f), (-48f, 46f, 0.10f), (-62f, 14f, 0.10f), (26f, 22f, 0.15f), (4f, 48f, 0.10f), (44f, 50f, 0.13f), (50f, 12f, 0.08f), (126f, 18f, 0.12f), (2f, 12f, 0.06f), (-10f, 70f, 0.09f)])
                house.At(
                    new Vector3(0f, 0.98f, 0f), Quaternion.CreateFromYawPitchRoll(turn / 57.3f, -lift / 57.3f, 0f),
                    star => star.At(0f, 0f, 1.02f, shape => shape.Star(size, Lamplight, 0.4f)));
        });
        foreach (var (x, z, planet, ring) in ((float, float, int, int)[])[(1.02f, 0.92f, 0xF59A5A, 0xFFE0A0), (-1.02f, 1.06f, 0x58C4C0, 0xF7B9D0)])
            model.At(x, 0.05f, z, table => PlanetTable(table, planet, ring));
        model.At(0.32f, 0.05f, 1.16f, static slate => slate.Slate(), turn: 18f, scale: 1.2f);
    }

    /// <summary>Nobody hurries here, the house least of all.</summary>
    public static void SnailBaths(Model model)
    {
        model.GardenPlinth(2.86f, 2.86f, 0xE2EBD2);
        model.At(-0.12f, 0.05f, -0.42f, static snail =>
        {
            const int skin = 0xF6D08A;
            // While Blend is above zero, body, neck, head and stalks melt into one skin. It goes
            // back to 0 before the eyes and cheeks, which need clear edges, and before Shell,
            // which draws into the same model.
            snail.Blend = 0.07f;
            snail.Ellipsoid(-0.05f, 0.12f, 0f, 1.16f, 0.17f, 0.42f, skin);
            snail.Rod(0.78f, 0.16f, 0f, 1.16f, 0.62f, 0.06f, 0.27f, 0.23f, skin);
            snail.Ball(1.20f, 0.76f, 0.08f, 0.27f, skin);
            foreach (var side in (int[])[-1, 1]) snail.Rod(1.22f, 0.90f, 0.08f + side * 0.12f, 1.30f, 1.30f, 0.08f + side * 0.22f, 0.055f, 0.045f, skin);
            snail.Blend = 0f;
            foreach (var side in (int[])[-1, 1])
            {
                snail.Ball(1.31f, 1.36f, 0.08f + side * 0.23f, 0.105f, White);
                snail.Ball(1.365f, 1.36f, 0.13f + side * 0.23f, 0.062f, Dark).Shiny(0.9f);
                snail.Ball(1.36f, 0.69f, 0.10f + side * 0.19f, 0.055f, Pink);
            }

            snail.Rod(1.44f, 0.67f, 0.06f, 1.43f, 0.65f, 0.15f, 0.016f, 0.016f, DarkWood);
            Shell(snail);
        });
        model.At(-0.42f, 0.05f, 0.62f, static path => path.Box(0f, 0f, 0f, 0.44f, 0.02f, 0.7f, Stone, 0.01f));
        model.At(0.58f, 0.05f, 0.86f, static tub =>
        {
            tub.Cone(0f, 0f, 0f, 0.47f, 0.52f, 0.25f, Wood, 0.02f).With(new Segments(0xB67A46, 16));
            tub.Ring(0f, 0.08f, 0f, 0.495f, 0.025f, Brass).Shiny();
            tub.Cone(0f, 0.20f, 0f, 0.46f, 0.46f, 0.06f, Water, 0.01f).Shiny(0.9f).With(new Ripples(7f));
            // Thirteen bubbles from -0.4 to 4.64 radians, about 289 degrees, leave a gap of open
            // water; their sizes cycle through 0.055, 0.080 and 0.105.
            for (var i = 0; i < 13; i++)
                tub.Ball(0.36f * MathF.Sin(i * 0.42f - 0.4f), 0.27f, 0.36f * MathF.Cos(i * 0.42f - 0.4f), 0.055f + 0.025f * (i % 3), White).Smooth(0.02f).Glowing(0.15f);
            tub.At(-0.08f, 0.27f, -0.02f, static duck =>
            {
                duck.Ellipsoid(0f, 0.05f, 0f, 0.10f, 0.07f, 0.12f, Mustard);
                duck.Ball(0f, 0.15f, 0.06f, 0.07f, Mustard);
                duck.Ellipsoid(0f, 0.14f, 0.13f, 0.035f, 0.018f, 0.035f, 0xF58A3C);
            }, turn: 60f);
        });
        model.At(-1.12f, 0.05f, 0.95f, static towels =>
        {
            towels.Box(0f, 0f, 0f, 0.42f, 0.14f, 0.30f, Wood, 0.02f).With(new Planks(0.08f, Axis3.X));
            foreach (var (y, color) in ((float, int)[])[(0.14f, White), (0.22f, 0xFF9FBC), (0.30f, 0x7FD4CC)]) towels.Box(0f, y, 0f, 0.34f, 0.08f, 0.24f, color, 0.035f);
        }, turn: 20f);
        model.At(1.16f, 0.05f, 0.20f, static pot => pot.Pot(Coral), scale: 1.3f);
    }

    /// <summary>Old songs for new friends. When the wind is right, the next island dances too.</summary>
    public static void GramophoneHouse(Model model)
    {
        model.GardenPlinth(2.86f, 2.86f);
        model.At(-0.12f, 0.05f, -0.28f, static house =>
        {
            house.Box(0f, 0f, 0f, 2.18f, 0.18f, 1.98f, 0x6E3A26, 0.04f);
            house.Box(0f, 0.10f, 0f, 2.0f, 0.86f, 1.8f, Walnut, 0.05f).With(new Planks(0.22f, Axis3.Y));
            foreach (var (x, z) in ((float, float)[])[(-1f, 1f), (1f, 1f), (1f, -1f)])
                house.Cone(x * 0.98f, 0.10f, z * 0.88f, 0.10f, 0.10f, 0.88f, 0x7E442C, 0.02f);
            house.Box(0f, 0.93f, 0f, 2.26f, 0.13f, 2.06f, 0x7E442C, 0.05f);
            house.Box(0f, 0.97f, 0f, 2.30f, 0.04f, 2.10f, Brass, 0.015f).Shiny();
            house.At(-0.48f, 0.06f, 0.90f, static door => door.Door(0xD8453C), scale: 1.25f);
            house.At(0.40f, 0.40f, 0.90f, static window => window.WindowWithFlowers(0.62f, 0.34f, Brass));
            foreach (var z in (float[])[-0.40f, 0.36f]) house.At(1.0f, 0.40f, z, static window => window.WindowWithFlowers(0.36f, 0.34f, Brass), turn: 90f);
            house.At(0.18f, 1.05f, 0.16f, Record);
            house.At(-0.62f, 1.05f, -0.52f, Horn);
            // The notes start near the horn's mouth, whose middle, by the horn's place, yaw and
            // pitch, lies at about (-0.07, 2.28, 0.03) in the house. Move the horn and this point
            // has to follow.
            house.At(0f, 2.05f, 0f, Song);
        });
        model.At(1.08f, 0.05f, 1.06f, static crate =>
        {
            crate.Box(0f, 0f, 0f, 0.46f, 0.22f, 0.34f, Wood, 0.02f).With(new Planks(0.08f, Axis3.Y));
            for (var i = 0; i < 5; i++)
                crate.Box(0f, 0.06f, -0.12f + i * 0.06f, 0.38f, 0.34f, 0.03f, (i % 4) switch { 0 => Coral, 1 => Teal, 2 => Mustard, _ => Purple }, 0.008f).Turn(-8f, 0f, 0f);
        }, turn: 20f);
        model.At(-1.14f, 0.05f, 1.06f, static pot => pot.Pot(Coral), scale: 1.4f);
    }

    /// <summary>As it comes from the machine: round and round, and a curl at the end.</summary>
    private static void Swirl(Model model)
    {
        const int parts = 46;
        model.Cone(0f, 0.92f, 0f, 0.88f, 0.06f, 1.35f, 0xFFE2E8, 0.03f);
        for (var strand = 0; strand < 2; strand++)
        {
            var last = At(0, strand);
            for (var part = 1; part <= parts; part++)
            {
                var next = At(part, strand);
                var size = 0.265f - 0.20f * part / parts;
                model.Rod(last.X, last.Y, last.Z, next.X, next.Y, next.Z, size, size, strand == 0 ? 0xFF8FB0 : 0xFFF6E2).Smooth(0.012f).Shiny(0.25f);
                last = next;
            }
        }

        static Vector3 At(int part, int strand)
        {
            // Without the cast, dividing two ints would give 0 up to the last part and the coil
            // would collapse.
            var way = part / (float)parts;
            // 2.9 turns from bottom to top; the strands run half a turn apart, so their colours
            // alternate up the side.
            var (x, z) = MathF.SinCos(way * MathF.Tau * 2.9f + strand * MathF.PI);
            // The radius falls from 0.78 to 0, so both strands meet at the tip. The cube of way
            // shifts x noticeably only near the end, by 0.0125 halfway but 0.10 at the last part,
            // which bends the tip into a curl.
            var radius = 0.78f * MathF.Pow(1f - way, 0.85f);
            return new Vector3(x * radius + 0.10f * way * way * way, 1.10f + 1.42f * MathF.Pow(way, 0.92f), z * radius);
        }
    }

    /// <summary>To sit on, or beside.</summary>
    private static void Cornet(Model model, int color)
    {
        model.Cone(0f, 0f, 0f, 0.09f, 0.17f, 0.30f, 0xEDB265, 0.02f).With(new Waffle(9f));
        model.Ball(0f, 0.36f, 0f, 0.19f, color).With(new Lumps(22f, 0.012f)).Shiny(0.25f);
        model.Ball(0.02f, 0.57f, 0.02f, 0.05f, 0xE8364A).Shiny(0.8f);
    }

    private static void Brick(Model model, float x, float y, float z, int color) => model.Box(x, y, z, 0.43f, 0.43f, 0.43f, color, 0.04f).Shiny(0.25f);

    /// <summary>A hill with a tunnel, a few trees, and the line around them.</summary>
    private static void Scenery(Model model)
    {
        model.Ellipsoid(-0.08f, 0f, -0.10f, 0.52f, 0.62f, 0.42f, 0x6DB544).With(new Foliage(9f)).With(new Lumps(9f, 0.03f));
        // The cottage's walls start at 0.51, inside the hill, whose top is at 0.62, so the slope
        // leaves no gap under them.
        model.At(-0.10f, 0.56f, -0.08f, static cottage =>
        {
            cottage.Box(0f, -0.05f, 0f, 0.26f, 0.22f, 0.22f, Cream, 0.02f);
            cottage.Roof(0f, 0.17f, 0f, 0.36f, 0.17f, 0.32f, 0xE8503F, 0f, 0.015f);
            cottage.Box(0.135f, 0.02f, 0f, 0.02f, 0.09f, 0.08f, Lamplight, 0.005f).Glowing(0.3f);
            cottage.Box(0f, -0.02f, 0.115f, 0.09f, 0.14f, 0.02f, DarkWood, 0.005f);
        });
        foreach (var (x, z, size) in ((float, float, float)[])[(0.46f, 0.20f, 0.30f), (0.52f, -0.22f, 0.26f), (-0.40f, 0.36f, 0.26f)]) model.At(x, 0f, z, Plants.Pine, scale: size);
        RoofLine.Lay(model, 0.17f, 0x8C95A4, Wood, 44, 0);
        model.Moving(static (way, moment) =>
        {
            const int trains = 3;
            for (var i = 0; i < trains; i++)
            {
                // The trains are a third of the line apart. At moment 1 each has reached the place
                // where the next one stood at moment 0, so the motion repeats without a jump.
                var place = (i + moment) * RoofLine.Length / trains;
                RoofLine.Put(way, place, 0.2f, Engine);
                // The wagon trails by a fixed distance, not by a share of the length, so reshaping
                // the line doesn't pull the train apart. For the first train this starts at -0.40:
                // Put has to accept distances below zero.
                RoofLine.Put(way, place - 0.40f, 0.2f, Wagon);
            }
        });
    }

    private static void Engine(Model model)
    {
        model.Box(0f, 0.04f, 0f, 0.21f, 0.08f, 0.36f, Dark, 0.02f);
        model.Rod(0f, 0.19f, -0.04f, 0f, 0.19f, 0.14f, 0.085f, 0.085f, 0xE8402F).Shiny(0.4f);
        model.Box(0f, 0.10f, -0.12f, 0.21f, 0.24f, 0.14f, 0xE8402F, 0.02f);
        model.Box(0f, 0.33f, -0.12f, 0.26f, 0.04f, 0.19f, Mustard, 0.015f);
        model.Cone(0f, 0.26f, 0.13f, 0.030f, 0.055f, 0.12f, Mustard, 0.01f);
    }

    private static void Wagon(Model model)
    {
        model.Box(0f, 0.04f, 0f, 0.20f, 0.05f, 0.27f, Dark, 0.02f);
        model.Box(0f, 0.08f, 0f, 0.21f, 0.13f, 0.26f, 0x3F8FE0, 0.02f);
        foreach (var z in (float[])[-0.06f, 0.06f]) model.Ball(0f, 0.22f, z, 0.07f, White);
    }

    /// <summary>
    /// Each arch is a box with a flat cone, stood on edge by Turn and lifted to 0.30, where its
    /// upper half rounds off the top. The cone's radius is half the box's width, 0.18 for 0.36 and
    /// 0.14 for 0.28, so the sides run on without a step.
    /// </summary>
    private static void ArchedWindow(Model model)
    {
        model.Box(0f, 0f, 0f, 0.36f, 0.30f, 0.06f, Brass, 0.01f);
        model.Cone(0f, -0.03f, 0f, 0.18f, 0.18f, 0.06f, Brass, 0.01f).Turn(90f, 0f, 0f).Move(0f, 0.30f, 0f);
        model.Box(0f, 0.03f, 0.02f, 0.28f, 0.27f, 0.06f, Lamplight, 0.01f).Glowing(0.45f);
        model.Cone(0f, -0.03f, 0.02f, 0.14f, 0.14f, 0.06f, Lamplight, 0.01f).Turn(90f, 0f, 0f).Move(0f, 0.30f, 0f).Glowing(0.45f);
        model.Box(0f, 0.03f, 0.045f, 0.022f, 0.40f, 0.03f, Brass, 0.005f);
    }

    /// <summary>It looks along its own upright axis.</summary>
    private static void Telescope(Model model)
    {
        // Drawn from the origin upwards; the caller's rotation aims it. The collar from 0.86 to
        // 0.94 hides the joint of the two tubes at 0.92, which in place is about where the
        // telescope leaves the dome.
        model.Cone(0f, 0.30f, 0f, 0.17f, 0.17f, 0.62f, White, 0.02f);
        model.Cone(0f, 0.86f, 0f, 0.22f, 0.22f, 0.08f, Brass, 0.02f).Shiny(0.7f);
        model.Cone(0f, 0.92f, 0f, 0.20f, 0.24f, 0.62f, White, 0.02f);
        model.Cone(0f, 1.14f, 0f, 0.245f, 0.25f, 0.07f, Coral, 0.02f);
        model.Cone(0f, 1.50f, 0f, 0.28f, 0.30f, 0.12f, Brass, 0.03f).Shiny(0.7f);
        model.Cone(0f, 1.60f, 0f, 0.24f, 0.24f, 0.04f, 0x7FD4F2, 0.01f).Shiny(0.9f);
    }

    private static void PlanetTable(Model model, int planet, int ring)
    {
        model.Cone(0f, 0f, 0f, 0.12f, 0.05f, 0.28f, Night, 0.02f);
        model.Ellipsoid(0f, 0.34f, 0f, 0.18f, 0.14f, 0.18f, planet).Shiny(0.3f);
        model.Cone(0f, 0.35f, 0f, 0.36f, 0.36f, 0.035f, ring, 0.012f).With(new Rings(0.09f));
        model.Cone(0.14f, 0.385f, 0.14f, 0.045f, 0.06f, 0.09f, White, 0.01f);
        model.Around(3, 0.46f, (seat, _) => seat.Ball(0f, 0.10f, 0f, 0.10f, Lamplight), 20f);
    }

    /// <summary>A coil that grows narrower towards its heart, with windows along it.</summary>
    private static void Shell(Model model)
    {
        const int parts = 56;
        model.Ellipsoid(-0.20f, 1.04f, -0.10f, 0.90f, 0.88f, 0.42f, 0xFFE6CC);
        var last = At(0);
        for (var part = 1; part <= parts; part++)
        {
            var next = At(part);
            var color = part < 16 ? 0xE8607E : part < 30 ? 0xF58A94 : part < 42 ? 0xFBB4AC : 0xFFE0C4;
            model.Rod(last.Place.X, last.Place.Y, last.Place.Z, next.Place.X, next.Place.Y, next.Place.Z, last.Size, next.Size, color).Smooth(0.015f).Shiny(0.3f);
            // The outer part of the coil, a little over one turn, gets a second rod at z -0.30,
            // which gives the shell its depth; the later parts turn within it.
            if (part < 30)
                model.Rod(last.Place.X, last.Place.Y, -0.30f, next.Place.X, next.Place.Y, -0.30f, last.Size, next.Size, color).Smooth(0.015f).Shiny(0.3f);
            last = next;
        }

        model.At(-0.42f, 0.04f, 0.42f, static door => door.Door(Teal), scale: 1.2f);
        foreach (var part in (int[])[10, 15, 20])
        {
            // The place is the middle of the rod and the size its radius, so adding size to z
            // brings the window to the front of the coil. Part 10 gives about (0.32, 1.29, 0.15)
            // and size 0.25, hence z 0.40.
            var (place, size) = At(part);
            model.At(place.X, place.Y, place.Z + size, static window => window.RoundWindow(0.10f));
        }

        model.At(-0.34f, 1.98f, -0.05f, static chimney => chimney.Chimney(0.34f));

        static (Vector3 Place, float Size) At(int part)
        {
            var turn = part * 0.235f;
            // Coil radius and thickness shrink by the same factor, to 0.46 with each full turn and
            // to 0.19 at the end. Neighbouring turns therefore keep overlapping all the way in;
            // slow or speed up only one of the two and gaps can open.
            var shrink = MathF.Exp(-0.125f * turn);
            // SinCos returns the sine first, hence y before x. Starting at -1.9 radians puts the
            // first part at the bottom, at y 0.32 with a radius of 0.335, so the shell rests on
            // the ground.
            var (y, x) = MathF.SinCos(-1.9f + turn);
            return (new Vector3(-0.20f + x * 0.78f * shrink, 1.04f + y * 0.76f * shrink, 0.06f + 0.34f * (1f - shrink)), 0.335f * shrink);
        }
    }

    /// <summary>It turns at seventy-eight, if nobody leans on it.</summary>
    private static void Record(Model model)
    {
        model.Cone(0f, 0f, 0f, 0.74f, 0.74f, 0.07f, Brass, 0.02f).Shiny();
        model.Cone(0f, 0.06f, 0f, 0.70f, 0.70f, 0.05f, 0x3A3038, 0.015f).With(new Rings(0.10f)).Shiny(0.6f);
        // Only the label goes into Moving, as the grooved disc looks the same at any angle. With
        // three segments, a turn of 120 degrees brings the pattern back onto itself, so moment can
        // start again at 0 unseen; another count needs 360 divided by it.
        model.Moving(static (label, moment) => label.At(
            0f, 0f, 0f, static turning => turning.Cone(0f, 0.10f, 0f, 0.30f, 0.30f, 0.02f, Coral, 0.008f).With(new Segments(Cream, 3)), turn: -moment * 120f));
        model.Ball(0f, 0.13f, 0f, 0.04f, Brass).Shiny();
        model.Cone(0.70f, 0f, -0.62f, 0.09f, 0.08f, 0.20f, Brass, 0.02f).Shiny();
        model.Rod(0.70f, 0.22f, -0.62f, 0.62f, 0.20f, -0.02f, 0.035f, 0.030f, White);
        model.Rod(0.62f, 0.20f, -0.02f, 0.42f, 0.15f, 0.16f, 0.030f, 0.045f, White);
    }

    /// <summary>Open towards the viewer, as a flower is towards the sun.</summary>
    private static void Horn(Model model)
    {
        model.Cone(0f, 0f, 0f, 0.20f, 0.16f, 0.12f, Brass, 0.03f).Shiny();
        model.Rod(0f, 0.08f, 0f, -0.10f, 0.50f, -0.10f, 0.075f, 0.09f, Brass).Smooth(0.04f).Shiny(0.7f);
        model.Rod(-0.10f, 0.50f, -0.10f, 0.02f, 0.80f, 0.02f, 0.09f, 0.12f, Brass).Smooth(0.04f).Shiny(0.7f);
        // The bell's origin is the end of the neck, so the two stay joined. A yaw of 45 degrees
        // and a pitch of about 60 aim its upright axis.
        model.At(new Vector3(0.02f, 0.80f, 0.02f), Quaternion.CreateFromYawPitchRoll(MathF.PI / 4f, 1.05f, 0f), static bell =>
        {
            foreach (var (y, from, to, height) in Flare) bell.Cone(0f, y, 0f, from, to, height, 0xF7C048, 0.004f).With(new Segments(0xE89A34, 9)).Shiny(0.6f);
            // All solids come before all cuts, since neighbouring sections overlap and a later
            // solid would fill a hollow already cut. Each cut starts 0.035 higher and is 0.02
            // narrower, which leaves the wall and a closed neck. The first cut ends at 0.34, past
            // the start of the next at 0.33, so no partition remains between them.
            foreach (var (y, from, to, height) in Flare) bell.Cone(0f, y + 0.035f, 0f, from - 0.02f, to - 0.02f, height + 0.005f, 0xD8574A, 0.004f).With(new Segments(0xF08A5E, 9)).Cut();
            bell.Ring(0f, 0.86f, 0f, 0.83f, 0.055f, Brass).Shiny(0.7f);
            bell.Around(10, 0f, static (rib, _) =>
            {
                rib.Rod(0f, 0.60f, 0.33f, 0f, 0.75f, 0.54f, 0.016f, 0.024f, 0xFFD27A);
                rib.Rod(0f, 0.75f, 0.54f, 0f, 0.87f, 0.80f, 0.024f, 0.036f, 0xFFD27A);
            });
        });
    }

    /// <summary>What comes out of the horn dances away.</summary>
    private static void Song(Model model) => model.Moving(static (air, moment) =>
    {
        const int notes = 3;
        for (var i = 0; i < notes; i++)
        {
            // The value runs from 0 to 1 along a note's path, and within one moment cycle each
            // note reaches the place where the next began: at moment 0 they are at 0, 1/3 and 2/3.
            var way = (i + moment) / notes;
            // Fades in over the first fifth and out from 0.7 to 1, so a note can't be seen when it
            // goes from the end of the path back to the start.
            var opacity = SoftMath.Step(0f, 0.2f, way) * (1f - SoftMath.Step(0.7f, 1f, way));
            // Both axes drift by 0.25, straight out of the horn, while the sine enters with
            // opposite signs and so sways the note across that line.
            air.At(0.16f * MathF.Sin(way * 9f) + 0.25f * way, 0.65f * way, -0.16f * MathF.Sin(way * 9f) + 0.25f * way, note =>
            {
                foreach (var x in (float[])[-0.07f, 0.09f])
                {
                    note.Ellipsoid(x, 0f, 0f, 0.062f, 0.048f, 0.045f, White).Faint(opacity).Glowing(0.3f);
                    note.Rod(x + 0.045f, 0f, 0f, x + 0.045f, 0.21f, 0f, 0.017f, 0.017f, White).Faint(opacity).Glowing(0.3f);
                }

                note.Rod(-0.025f, 0.21f, 0f, 0.135f, 0.23f, 0f, 0.032f, 0.032f, White).Faint(opacity).Glowing(0.3f);
            }, turn: 45f);
        }
    });

    /// <summary>
    /// Sections of the bell from neck to mouth. Each From repeats the previous To, and each Y lies
    /// 0.005 below the previous section's end, as 0.295 against 0.30, so the profile has no gap.
    /// Keep both rules when changing a row.
    /// </summary>
    private static readonly (float Y, float From, float To, float Height)[] Flare =
        [(0f, 0.12f, 0.19f, 0.30f), (0.295f, 0.19f, 0.33f, 0.25f), (0.54f, 0.33f, 0.54f, 0.18f), (0.715f, 0.54f, 0.82f, 0.14f)];
}
