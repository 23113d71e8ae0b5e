/*
 * Holds a table of dressed guests, looked up by name, and the drawing routines for what they wear
 * and carry. An entry describes one person by colours and delegates and goes through People.Alone;
 * the delegates draw on the Model they are given. Hats and worn things use the heights of a
 * standing figure, roughly 0.35 to 0.55 on the head and 0.13 to 0.30 on the body, while held
 * things are drawn around an origin at the hand. Positive z is the front.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>Guests who have heard what a park is about, and dress for it.</summary>
internal static class Costumes
{
    private const int Rubber = 0x2F4A63;
    private const int Khaki = 0xD8BE8A;

    /// <summary>
    /// Built once, when the type is initialised, so each lookup of a name returns the same Group.
    /// The entries go in through the indexer: a repeated name silently replaces the earlier one
    /// instead of throwing.
    /// </summary>
    public static IReadOnlyDictionary<string, People.Group> All { get; } = new Dictionary<string, People.Group>
    {
        ["spring01"] = People.Alone(new()
        {
            Skin = 0xF8CFA8, Hair = 0xE0A24A, Style = HairStyle.Long, Top = White, TopPattern = new PolkaDots(Pink, 8, 0.042f, 0.26f), Bottom = Leaf, HasSkirt = true, Shoes = Pink,
            Hat = FlowerWreath, Holds = Bouquet, HoldsAt = 0.3f,
        }),
        ["spring02"] = People.Alone(new() { Skin = 0xA9714B, Hair = 0x2F2226, Top = Pink, Bottom = White, Shoes = Leaf, Hat = FlowerWreath, Wears = Garland }),
        ["diver01"] = People.Alone(new()
        {
            Skin = 0xE0A576, Hair = 0x3B2A26, Top = Rubber, TopPattern = new Stripes(Mustard, 0.09f, Axis3.Y),
            Bottom = Rubber, Shoes = Mustard, Hat = DivingMask, Wears = AirBottle,
        }),
        ["diver02"] = People.Alone(new()
        {
            Skin = 0xF8CFA8, Hair = 0xC9552A, Style = HairStyle.Ponytail, Top = Coral, TopPattern = new Stripes(Rubber, 0.09f, Axis3.Y),
            Bottom = Rubber, Shoes = Coral, Hat = DivingMask, Wears = AirBottle,
        }),
        ["explorer01"] = People.Alone(new()
        {
            Skin = 0xF8CFA8, Hair = 0x8C4F2B, Style = HairStyle.Ponytail, Top = Khaki, Bottom = 0x9C8355, Shoes = DarkWood, Hat = PithHelmet, Wears = Binoculars,
        }),
        ["explorer02"] = People.Alone(new() { Skin = 0x7C4F38, Hair = 0x241C20, Top = Khaki, Bottom = 0x9C8355, Shoes = DarkWood, Hat = PithHelmet, Holds = Map, HoldsAt = 0.7f }),
        ["winter01"] = People.Alone(new()
        {
            Skin = 0xE0A576, Hair = 0x54342A, Style = HairStyle.Long, Top = 0x5E86D6, Bottom = White, HasSkirt = true, Shoes = 0x8A5A44,
            Hat = static head => WoollenHat(head, Coral), Wears = static body => Scarf(body, Coral),
        }),
        ["winter02"] = People.Alone(new()
        {
            Skin = 0xF8CFA8, Hair = 0x3A2B2E, Top = 0xB83A4A, Bottom = 0x3F5A88, Shoes = 0x8A5A44,
            Hat = static head => WoollenHat(head, Teal), Wears = static body => Scarf(body, Mustard),
        }),
    };

    /// <summary>
    /// Twelve steps of 30 degrees round the head, with the colours repeating after four, so three
    /// blossoms of each. At i = 3 the leaf is at x 0.106 and its Coral blossom at 0.110, 0.016
    /// higher, so that it stands out from the leaf.
    /// </summary>
    private static void FlowerWreath(Model head)
    {
        for (var i = 0; i < 12; i++)
        {
            var angle = i * MathF.Tau / 12f;
            var (x, z) = (0.106f * MathF.Sin(angle), -0.010f + 0.104f * MathF.Cos(angle));
            head.Ellipsoid(x, 0.452f, z, 0.026f, 0.016f, 0.026f, DarkLeaf);
            head.Ball(x * 1.04f, 0.468f, z * 1.04f, 0.024f, (i % 4) switch { 0 => Pink, 1 => White, 2 => Mustard, _ => Coral });
        }
    }

    private static void Bouquet(Model hand)
    {
        hand.Cone(0f, -0.06f, 0f, 0.012f, 0.034f, 0.08f, White, 0.004f);
        foreach (var (x, z, color) in ((float, float, int)[])
            [(0f, 0.02f, Pink), (-0.026f, -0.01f, Mustard), (0.026f, -0.01f, Coral), (0f, -0.028f, White)])
            hand.Ball(x, 0.036f, z, 0.024f, color);
    }

    private static void Garland(Model body)
    {
        for (var i = 0; i < 7; i++)
        {
            // Seven angles from -1.26 to 1.26 radians. The cosine brings the chain to the front
            // and lets it sag: the middle ball lies at y 0.235 and z 0.070, the outermost at about
            // y 0.273 and z 0.021.
            var angle = (i - 3) * 0.42f;
            body.Ball(0.062f * MathF.Sin(angle), 0.235f + 0.055f * (1f - MathF.Cos(angle)), 0.070f * MathF.Cos(angle), 0.019f, i % 2 == 0 ? Mustard : White);
        }
    }

    private static void DivingMask(Model head)
    {
        head.Ellipsoid(0f, 0.396f, 0.078f, 0.078f, 0.038f, 0.036f, Rubber);
        // The glass is smaller than the rubber, but its front lies at z 0.120 against 0.114, so it
        // shows with a dark rim around it.
        head.Ellipsoid(0f, 0.397f, 0.096f, 0.062f, 0.028f, 0.024f, Glass).Shiny(0.9f);
        head.Ring(0f, 0.400f, -0.004f, 0.106f, 0.010f, Rubber);
        head.Rod(0.112f, 0.350f, 0.050f, 0.116f, 0.500f, 0.010f, 0.011f, 0.011f, Mustard);
        head.Rod(0.112f, 0.350f, 0.050f, 0.040f, 0.345f, 0.096f, 0.010f, 0.010f, Mustard);
    }

    private static void AirBottle(Model body)
    {
        foreach (var side in (float[])[-1f, 1f])
        {
            body.Cone(side * 0.034f, 0.130f, -0.092f, 0.032f, 0.032f, 0.160f, Mustard, 0.012f).Shiny(0.6f);
            body.Rod(side * 0.036f, 0.300f, -0.040f, side * 0.044f, 0.190f, 0.050f, 0.010f, 0.010f, Dark);
        }
    }

    private static void PithHelmet(Model head)
    {
        head.Cone(0f, 0.438f, -0.020f, 0.150f, 0.120f, 0.026f, Cream, 0.01f).Turn(-14f, 0f, 0f);
        head.Ellipsoid(0f, 0.462f, -0.026f, 0.106f, 0.088f, 0.106f, Cream);
        // The band takes the same tilt as the brim; change both or they cross.
        head.Cone(0f, 0.452f, -0.026f, 0.110f, 0.106f, 0.020f, DarkWood, 0.006f).Turn(-14f, 0f, 0f);
        head.Ball(0f, 0.550f, -0.030f, 0.014f, DarkWood);
    }

    private static void Binoculars(Model body)
    {
        foreach (var side in (float[])[-1f, 1f])
        {
            body.Cone(side * 0.020f, 0.190f, 0.084f, 0.018f, 0.015f, 0.050f, Dark, 0.005f);
            body.Rod(side * 0.024f, 0.238f, 0.076f, side * 0.042f, 0.300f, 0.020f, 0.006f, 0.006f, DarkWood);
        }
    }

    private static void Map(Model hand)
    {
        hand.Box(0f, -0.010f, 0.020f, 0.130f, 0.090f, 0.010f, 0xF3E2B8, 0.004f).Turn(-20f, 0f, 0f);
        // No Turn here: the end points lean instead, 0.010 back over a rise of 0.035, about 16
        // degrees, to stay close to the sheet's tilt of 20.
        hand.Rod(-0.035f, 0.015f, 0.024f, 0.030f, 0.050f, 0.014f, 0.005f, 0.005f, Coral);
    }

    private static void WoollenHat(Model head, int color)
    {
        head.Ellipsoid(0f, 0.446f, -0.014f, 0.114f, 0.088f, 0.110f, color).With(new Stripes(White, 0.045f, Axis3.Y));
        head.Ring(0f, 0.428f, -0.012f, 0.108f, 0.020f, White);
        head.Ball(0f, 0.552f, -0.020f, 0.036f, White).With(new Lumps(60f, 0.006f));
        foreach (var side in (float[])[-1f, 1f]) head.Ellipsoid(side * 0.108f, 0.392f, -0.004f, 0.016f, 0.042f, 0.034f, color);
    }

    private static void Scarf(Model body, int color)
    {
        body.Ring(0f, 0.296f, 0f, 0.058f, 0.022f, color);
        // The hanging end reaches from 0.180 up to 0.290 and so overlaps the ring, whose underside
        // is near 0.274.
        body.Box(0.030f, 0.180f, 0.074f, 0.036f, 0.110f, 0.018f, color, 0.006f).With(new Stripes(White, 0.04f, Axis3.Y));
    }
}
