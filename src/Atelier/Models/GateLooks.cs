/*
 * Dresses the gate and its wing for roses or for winter. Each public method first has Gate build
 * the usual shapes in other colours and then lays flowers, lamps or snow over them in the same
 * coordinates. The places therefore repeat Gate's measures, such as the towers at x = -0.72 and
 * 0.72, z = 0.30, and have to follow when those change. Blossom, Lamp and Post draw one piece
 * around its own origin, and the number passed to the first two picks its colours.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <param name="Cloth">Of flags, awnings and the carpet.</param>
internal sealed record GateColors(int Roof, int Cloth)
{
    public static GateColors Usual { get; } = new(Teal, Coral);
}

/// <summary>The gate and its wings in other clothes. They keep their measures, so that one can take the other's place.</summary>
internal static class GateLooks
{
    private const int Rose = 0xE8436E;
    private const int PaleRose = 0xFFB3C8;

    /// <summary>Pieces of the line between the towers; a lamp hangs where two meet.</summary>
    private const int Strung = 6;

    private static readonly GateColors Rosy = new(0xF07FA0, 0xFFD3DE);
    private static readonly GateColors Wintry = new(0x4A63B8, 0xC8354A);

    /// <summary>A summer's worth of roses has climbed over everything.</summary>
    public static void RoseEntrance(Model model)
    {
        Gate.Entrance(model, Rosy);
        for (var i = 0; i <= 14; i++)
        {
            var angle = (178f - i * 12.6f) * MathF.PI / 180f;
            var (x, y) = (0.63f * MathF.Cos(angle), 1.72f + 0.63f * MathF.Sin(angle));
            // A for loop has one i, shared by the lambdas made in it, so the colours rely on At
            // running the lambda before i moves on.
            model.At(x, y, 0.50f + 0.03f * (i % 2), rose => Blossom(rose, i), scale: 1.5f);
        }

        foreach (var side in (int[])[-1, 1])
        {
            // Round each tower, from its foot to the roof.
            for (var i = 0; i < 17; i++)
            {
                var angle = (i * 21f - 35f) * MathF.PI / 180f;
                // A winding of 336 degrees, from -35 to 301, around the tower's axis, while y
                // climbs from 0.30 to 2.22, below the roof's edge at 2.41. side only moves the
                // axis, so both towers are wound the same way.
                var (x, y, z) = (side * 0.72f + 0.31f * MathF.Sin(angle), 0.30f + i * 0.12f, 0.30f + 0.31f * MathF.Cos(angle));
                model.Ellipsoid(x * 0.995f, y - 0.03f, z, 0.07f, 0.06f, 0.07f, i % 2 == 0 ? Leaf : DarkLeaf).With(new Lumps(55f, 0.01f));
                // The first blossom on the left gets number -1; its remainder is -1 as well and
                // falls to the last colours in Blossom.
                model.At(x * 1.01f, y + 0.02f, z + 0.04f, rose => Blossom(rose, i + side), scale: 0.9f + 0.35f * (i % 2));
            }

            for (var i = 0; i < 6; i++) model.At(side * 0.72f + 0.36f * MathF.Cos(i * 1.05f), 0.10f, 0.30f + 0.36f * MathF.Sin(i * 1.05f), rose => Blossom(rose, i), scale: 0.9f);
        }
    }

    public static void RoseWing(Model model)
    {
        Gate.Wing(model, Rosy);
        for (var i = 0; i < 14; i++) model.At(-1.15f + i * 0.17f, 0.50f + 0.04f * (i % 2), -1.0f, rose => Blossom(rose, i));
        for (var i = 0; i < 8; i++) model.At(-1.02f, 0.50f + 0.04f * (i % 2), -0.95f + i * 0.18f, rose => Blossom(rose, i));
        for (var i = 0; i < 13; i++)
        {
            var x = -0.72f + i * 0.162f;
            model.Ellipsoid(x, 0.99f, 0.50f, 0.08f, 0.05f, 0.06f, i % 2 == 0 ? Leaf : DarkLeaf);
            model.At(x, 1.02f + 0.02f * (i % 2), 0.54f, rose => Blossom(rose, i), scale: 0.8f);
        }
    }

    /// <summary>Snow on the roofs, and a lamp for everyone who comes in from the cold.</summary>
    public static void LanternEntrance(Model model)
    {
        Gate.Entrance(model, Wintry);
        // At this point the model holds the gate but none of the lamps, posts or snow caps below;
        // moving the call changes what it finds.
        model.Snow();
        foreach (var side in (int[])[-1, 1])
        {
            for (var i = 0; i < 5; i++)
                model.At(
                    side * 0.72f + 0.37f * MathF.Sin(i * 0.8f - 0.8f),
                    2.40f,
                    0.30f + 0.37f * MathF.Cos(i * 0.8f - 0.8f),
                    lamp => Lamp(lamp, i),
                    scale: 0.9f);
            // At 2.74 the roof's radius is about 0.226, so a cap of 0.235 lies just outside the
            // tiles.
            model.Cone(side * 0.72f, 2.74f, 0.30f, 0.235f, 0.03f, 0.42f, Paint.Snow, 0.03f).With(new Lumps(26f, 0.02f));
            model.At(side * 0.44f, 0.05f, 1.34f, Post);
        }

        // From tower to tower, below the sign.
        for (var i = 0; i < Strung; i++)
        {
            model.Rod(Along(i), Sag(i), 0.56f, Along(i + 1), Sag(i + 1), 0.56f, 0.008f, 0.008f, Dark);
            // i = 0 is the end at the tower and gets no lamp; the loop stops before the other end,
            // which leaves five. The wire reaches 0.05 above the lamp's origin, so 0.04 lower it
            // still meets the line.
            if (i > 0) model.At(Along(i), Sag(i) - 0.04f, 0.56f, lamp => Lamp(lamp, i));
        }

        static float Along(int place) => -0.48f + 0.96f * place / Strung;

        // 1.54 at both ends and 1.41 in the middle. Without the cast, place / Strung would be a
        // whole-number division and give 0 up to the last place.
        static float Sag(int place) => 1.54f - 0.13f * MathF.Sin(place / (float)Strung * MathF.PI);
    }

    public static void LanternWing(Model model)
    {
        Gate.Wing(model, Wintry);
        model.Snow();
        for (var i = 0; i < 7; i++) model.At(-0.62f + i * 0.29f, 0.92f, 0.62f, lamp => Lamp(lamp, i));
        // i + 1 carries on the row of colours after the seventh lamp in front, whose number is 6.
        for (var i = 0; i < 4; i++) model.At(1.36f, 0.92f, -0.62f + i * 0.30f, lamp => Lamp(lamp, i + 1));
        model.At(-0.95f, 0.05f, 1.30f, Post);
    }

    private static void Blossom(Model model, int number)
    {
        var (petals, heart) = (number % 3) switch { 0 => (Rose, 0xB8264E), 1 => (PaleRose, Rose), _ => (White, PaleRose) };
        model.Ellipsoid(0f, 0f, 0f, 0.072f, 0.062f, 0.06f, petals).With(new Lumps(70f, 0.012f));
        model.Ball(0f, 0.012f, 0.038f, 0.034f, heart);
    }

    /// <summary>Paper and a candle; it hangs from its own origin.</summary>
    private static void Lamp(Model model, int number)
    {
        model.Rod(0f, -0.06f, 0f, 0f, 0.05f, 0f, 0.006f, 0.006f, Dark);
        model.Ellipsoid(0f, -0.12f, 0f, 0.068f, 0.075f, 0.068f, (number % 3) switch { 0 => 0xFFB545, 1 => 0xFF7A5C, _ => 0xFFE08A }).With(new Rings(0.026f)).Glowing(0.55f);
        model.Cone(0f, -0.065f, 0f, 0.030f, 0.030f, 0.02f, Dark, 0.004f);
    }

    private static void Post(Model model)
    {
        model.Rod(0f, 0f, 0f, 0f, 0.62f, 0f, 0.026f, 0.022f, DarkWood);
        model.Ball(0f, 0.02f, 0f, 0.09f, Paint.Snow);
        model.Rod(0f, 0.60f, 0f, 0.12f, 0.64f, 0.02f, 0.018f, 0.014f, DarkWood);
        model.At(0.12f, 0.62f, 0.02f, static lamp => Lamp(lamp, 0), scale: 1.25f);
    }
}
