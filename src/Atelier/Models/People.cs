/*
 * Draws the people who walk about, looked up by key. Each entry is a Group, a function that adds
 * one picture to a Model for a given phase and gait. Alone, HandInHand, WithRider and WithPram
 * make such functions from Person descriptions and leave the bodies to Person.Build, adding place,
 * scale and whatever joins the figures. The small methods for hats, bags and held things are
 * handed to a Person as callbacks. All joins the everyday table with the costumes, and nothing
 * drawn is kept between calls.
 */
using Atelier.Modelling;
using static Atelier.Modelling.Paint;

namespace Atelier.Models;

/// <summary>Guests and keepers. Some walk together: they are one picture and never lose each other.</summary>
internal static class People
{
    /// <summary>Moments of a walk of two steps.</summary>
    public const int Frames = 8;

    /// <summary>Moments from the ground up to the top of a jump; down again they are the same.</summary>
    public const int FramesOfJump = 5;

    /// <summary>
    /// Scales for whole figures: adults use 1.22 and children who walk alone 0.90. Children in a
    /// group are smaller still, 0.80 by the hand and 0.66 on the shoulders, with those numbers
    /// written where they are used.
    /// </summary>
    private const float Grown = 1.22f;
    private const float Small = 0.90f;

    /// <summary>
    /// Skin colours as 0xRRGGBB. Fair also colours the face in the pram, whoever pushes it.
    /// </summary>
    private const int Fair = 0xF8CFA8;
    private const int Tan = 0xE0A576;
    private const int Brown = 0xA9714B;
    private const int Deep = 0x7C4F38;

    /// <summary>One or more who belong together, at a moment of what they do.</summary>
    public delegate void Group(Model model, float phase, Gait gait);

    /// <summary>
    /// This field must stay above All: static initialisers run in textual order, and All would
    /// otherwise read null and the type would fail to load. A key repeated in this table silently
    /// replaces the earlier entry, whereas a key shared with Costumes.All makes ToDictionary throw.
    /// HoldsAt goes with the thing held: 0.8 for balloons, 0 for canes, -0.15 for the bucket, 0.45
    /// for the broom, and left at its default for ice cream.
    /// </summary>
    private static readonly Dictionary<string, Group> Everyday = new()
    {
        ["guest01"] = Alone(new()
        {
            Skin = Fair, Hair = 0xC9793A, Style = HairStyle.Long, Top = White, Bottom = Coral, HasSkirt = true, Shoes = White,
            Hat = SunHat,
        }),
        ["guest02"] = Alone(new()
        {
            Skin = Tan, Hair = 0x3B2A26, Top = Sky, TopPattern = new Stripes(White, 0.05f, Axis3.Y), Bottom = 0xC9B48A,
            Hat = static head => Cap(head, White), Wears = Camera,
        }),
        ["guest03"] = Alone(new()
        {
            Skin = Fair, Hair = 0xF0B64A, Style = HairStyle.Pigtails, Top = Pink, Bottom = Pink, HasSkirt = true, Shoes = Coral,
            Holds = Balloon(Coral), HoldsAt = 0.8f,
        }, Small),
        ["guest04"] = Alone(new()
        {
            Skin = Tan, Hair = 0x6B4630, Top = Mustard, Bottom = 0x4F77B8, Shoes = Coral, Hat = static head => Cap(head, Coral),
            Holds = IceCream,
        }, Small),
        ["guest05"] = Alone(new()
        {
            Skin = Fair, Hair = 0xE6E2E6, Style = HairStyle.Bun, Top = Purple, Bottom = 0x7F66B8, HasSkirt = true, Hat = Spectacles,
            Holds = Cane, HoldsAt = 0f,
        }),
        ["guest06"] = Alone(new()
        {
            Skin = Fair, Hair = 0xEDEAEA, Style = HairStyle.Fringe, Top = 0x8A9A5B, Bottom = 0x8C7055, Hat = GrandfathersThings,
        }),
        ["guest07"] = HandInHand(
            new() { Skin = Brown, Hair = 0x2F2226, Style = HairStyle.Curls, Top = Mustard, Bottom = Teal, HasSkirt = true, Shoes = White },
            new()
            {
                Skin = Brown, Hair = 0x2F2226, Style = HairStyle.Pigtails, Top = Coral, Bottom = White, Shoes = Mustard,
                Holds = Balloon(Sky), HoldsAt = 0.8f,
            }),
        ["guest08"] = WithRider(
            new() { Skin = Fair, Hair = 0x8C4F2B, Top = Green, Bottom = 0x4A5E8F, Hat = Beard(0x8C4F2B) },
            new() { Skin = Fair, Hair = 0xC9793A, Top = Coral, Bottom = Sky, Shoes = Mustard, Hat = static head => Cap(head, Mustard) }),
        ["guest09"] = Alone(new()
        {
            Skin = Tan, Hair = 0x54342A, Style = HairStyle.Ponytail, Top = Teal, Bottom = 0xB89A6A,
            Wears = static body => Backpack(body, Terracotta),
        }),
        ["guest10"] = Alone(new()
        {
            Skin = Deep, Hair = 0x241C20, Style = HairStyle.Curls, Top = Green, TopPattern = new Stripes(White, 0.05f, Axis3.Y),
            Bottom = Mustard, Shoes = White, Holds = Balloon(Mustard), HoldsAt = 0.8f,
        }, Small),
        ["guest11"] = WithPram(new()
        {
            Skin = Tan, Hair = Sky, Style = HairStyle.Scarf, Top = 0x4F77B8, Bottom = 0x4F77B8, HasSkirt = true, Pushes = true,
        }),
        ["guest12"] = Alone(new() { Skin = Deep, Hair = 0x241C20, Top = Coral, Bottom = 0x5B5568, Shoes = White, Hat = Headphones }),
        ["guest13"] = HandInHand(
            new()
            {
                Skin = Fair, Hair = 0x3A2B2E, Style = HairStyle.Long, Top = Sky, Bottom = 0xF2EBDD, Shoes = Coral,
                Hat = static head => Cap(head, White),
            },
            new()
            {
                Skin = Fair, Hair = 0x3A2B2E, Top = Mustard, TopPattern = new Stripes(Coral, 0.05f, Axis3.Y), Bottom = 0x4F77B8,
                Shoes = White, Wears = static body => Backpack(body, Green),
            }),
        ["guest14"] = Alone(new()
        {
            Skin = Tan, Hair = 0x241C20, Style = HairStyle.Short, Top = White, TopPattern = new PolkaDots(Coral, 8, 0.042f, 0.26f),
            Bottom = Teal, Hat = StrawHat,
        }),
        ["guest15"] = Alone(new()
        {
            Skin = Tan, Hair = 0x241C20, Style = HairStyle.Long, Top = Mustard, TopPattern = new PolkaDots(White, 8, 0.042f, 0.26f),
            Bottom = Mustard, HasSkirt = true, Shoes = Coral, Hat = Sunglasses, Wears = Handbag,
        }),
        ["guest16"] = Alone(new()
        {
            Skin = Fair, Hair = 0xD9822B, Top = Purple, Bottom = 0x4A5568, Shoes = White,
            Hat = static head => WithBeanie(head, Mustard, 0xD9822B),
        }),
        ["guest17"] = Alone(new()
        {
            Skin = Tan, Hair = 0x54342A, Style = HairStyle.Pigtails, Top = White, Bottom = 0x4F77B8, HasSkirt = true,
            Shoes = Mustard, Holds = Balloon(Leaf), HoldsAt = 0.8f,
        }, Small),
        ["guest18"] = Alone(new()
        {
            Skin = Fair, Hair = 0xD0632A, Top = Sky, Bottom = 0xC9A468, Shoes = Green,
            Wears = static body => Backpack(body, Purple),
        }, Small),
        ["guest19"] = Alone(new()
        {
            Skin = Brown, Hair = 0x3A2622, Style = HairStyle.Bun, Top = Coral, Bottom = White, HasSkirt = true, Shoes = Coral,
            Wears = Handbag,
        }),
        ["guest20"] = Alone(new()
        {
            Skin = Tan, Hair = 0xE6E2E6, Style = HairStyle.Fringe, Top = Cream, Bottom = 0x6E8FA8, Hat = StrawHat, Holds = Cane,
            HoldsAt = 0f,
        }),
        ["guest21"] = HandInHand(
            new() { Skin = Deep, Hair = 0x241C20, Top = 0x3F8F86, Bottom = 0xC9B48A, Shoes = DarkWood, Hat = Spectacles },
            new()
            {
                Skin = Deep, Hair = 0x241C20, Style = HairStyle.Bun, Top = Pink, Bottom = Purple, HasSkirt = true, Shoes = White,
                Holds = IceCream,
            }),
        ["guest22"] = WithRider(
            new() { Skin = Tan, Hair = 0x3A2622, Style = HairStyle.Ponytail, Top = Mustard, Bottom = 0x8A5A8F, Shoes = White },
            new() { Skin = Tan, Hair = 0x3A2622, Style = HairStyle.Pigtails, Top = Teal, Bottom = White, Shoes = Coral }),
        ["guest23"] = Alone(new()
        {
            Skin = Fair, Hair = 0xF3C768, Style = HairStyle.Ponytail, Top = Pink, Bottom = 0x5B5568, Shoes = White,
            Hat = Headphones,
        }),
        ["guest24"] = Alone(new()
        {
            Skin = Fair, Hair = 0x241C20, Top = Terracotta, Bottom = 0x4A5E8F, Hat = static head => Cap(head, Teal), Wears = Camera,
        }),
        ["guest25"] = Alone(new()
        {
            Skin = Fair, Hair = 0xC9552A, Style = HairStyle.Curls, Top = Teal, Bottom = Teal, HasSkirt = true, Shoes = White,
            Holds = IceCream,
        }, Small),
        ["guest26"] = Alone(new()
        {
            Skin = Brown, Hair = 0x241C20, Top = Coral, TopPattern = new Stripes(Mustard, 0.05f, Axis3.Y), Bottom = 0x5D78B4,
            Hat = static head => Cap(head, Green), Holds = Balloon(Sky), HoldsAt = 0.8f,
        }, Small),
        ["keeper01"] = Alone(new()
        {
            Skin = Tan, Hair = 0x8C4F2B, Style = HairStyle.Ponytail, Top = 0x7FA650, Bottom = 0x7C6A45, Shoes = 0x4F7A3A,
            Hat = KeepersHat, Holds = Bucket, HoldsAt = -0.15f,
        }),
        ["keeper02"] = Alone(new()
        {
            Skin = Brown, Hair = 0x2F2226, Top = 0x7FA650, Bottom = 0x7C6A45, Shoes = 0x4F7A3A, Hat = KeepersHat, Holds = Broom,
            HoldsAt = 0.45f,
        }),
    };

    /// <summary>By the keys of the walkers' records.</summary>
    public static IReadOnlyDictionary<string, Group> All { get; } = Everyday.Concat(Costumes.All).ToDictionary();

    /// <summary>
    /// Nothing is drawn here: the returned function keeps the person and scale and builds the
    /// figure anew at each call, so one entry serves all phases and gaits.
    /// </summary>
    internal static Group Alone(Person person, float scale = Grown) =>
        (model, phase, gait) => model.At(0f, 0f, 0f, figure => person.Build(figure, phase, gait), scale: scale);

    /// <summary>The child takes its smaller steps half a step later.</summary>
    private static Group HandInHand(Person grown, Person child) => (model, phase, gait) =>
    {
        // Cheering needs more room, so the two stand 0.30 apart instead of 0.21.
        var isCheering = gait == Gait.Cheering;
        model.At(isCheering ? -0.135f : -0.085f, 0f, 0f, figure => grown.Build(figure, phase, gait), scale: Grown);
        // Out of cheering the child runs half a cycle ahead in phase. The sum is not wrapped, so a
        // phase of 0.75 arrives in Build as 1.25; when cheering both share the same phase and jump
        // together.
        model.At(isCheering ? 0.165f : 0.125f, 0f, 0.02f, figure => child.Build(figure, isCheering ? phase : phase + 0.5f, gait), scale: 0.80f);
        // The joined hands are a short rod in the adult's skin colour, left out when the two
        // cheer. Its ends are fixed in the group's own coordinates, so they must be adjusted by
        // hand if either figure is moved or scaled.
        if (!isCheering) model.Rod(0.005f, 0.23f, 0.03f, 0.062f, 0.17f, 0.04f, 0.024f, 0.020f, grown.Skin);
    };

    /// <summary>Whoever carries somebody stays on the ground and leaves the cheering to him.</summary>
    private static Group WithRider(Person grown, Person child) => (model, phase, gait) =>
    {
        var isCheering = gait == Gait.Cheering;
        // The adult is given Walking whatever the gait, and phase 0 during a cheer, which holds
        // the pose still while the rider's phase runs on.
        model.At(0f, 0f, 0f, figure => grown.Build(figure, isCheering ? 0f : phase, Gait.Walking), scale: Grown);
        // The absolute cosine lifts the rider twice in one cycle: 0.015 at phase 0, nothing at
        // 0.25, and 0.015 again at 0.5. In a cheer the adult stands still, so there is no bob.
        var bob = isCheering ? 0f : 0.015f * Math.Abs(MathF.Cos(phase * MathF.Tau));
        // The rider is added to the group and not to the scaled adult, so 0.440 here is about 0.36
        // in the adult's own measure; a change of Grown calls for a new height. Outside a cheer
        // the phase is held at 0.25, so the legs do not walk in the air.
        model.At(0f, 0.440f + bob, -0.105f, rider => child.Build(rider, isCheering ? phase : 0.25f, gait), scale: 0.66f);
    };

    /// <summary>
    /// Person and pram stand one behind the other along z, the person at -0.10 and the pram at
    /// 0.16. The pram takes neither phase, gait nor the scale of the person, so it looks the same
    /// at all moments.
    /// </summary>
    private static Group WithPram(Person person) => (model, phase, gait) =>
    {
        model.At(0f, 0f, -0.10f, figure => person.Build(figure, phase, gait), scale: Grown);
        model.At(0f, 0f, 0.16f, static pram =>
        {
            pram.Ellipsoid(0f, 0.17f, 0.02f, 0.085f, 0.070f, 0.125f, Coral);
            pram.Ellipsoid(0f, 0.225f, 0.075f, 0.088f, 0.080f, 0.070f, 0xD9503F);
            pram.Ellipsoid(0f, 0.215f, -0.020f, 0.070f, 0.030f, 0.085f, White);
            pram.Ball(0f, 0.235f, 0.010f, 0.034f, Fair);
            foreach (var side in (float[])[-1f, 1f])
            {
                pram.Rod(side * 0.075f, 0.19f, -0.07f, side * 0.075f, 0.265f, -0.135f, 0.009f, 0.009f, Dark);
                // A quarter turn about z lays the axle across the pram. The wheels have a radius
                // of 0.040.
                foreach (var z in (float[])[-0.075f, 0.090f])
                    pram.Cone(side * 0.085f, 0.032f, z, 0.040f, 0.040f, 0.018f, Dark, 0.006f).Turn(0f, 0f, 90f);
            }
        });
    };

    /// <summary>
    /// Held things are drawn round the origin, which is where the hand is. This method returns the
    /// drawing function, with the colour kept in it, because Holds takes a callback with just the
    /// model.
    /// </summary>
    private static Action<Model> Balloon(int color) => hand =>
    {
        hand.Rod(0f, 0f, 0f, 0.02f, 0.30f, -0.02f, 0.0055f, 0.0055f, White);
        // The balloon reaches down to 0.385 - 0.092 = 0.293, so it covers the end of the string at
        // 0.30 and meets the knot.
        hand.Ellipsoid(0.024f, 0.385f, -0.022f, 0.078f, 0.092f, 0.078f, color).Shiny(0.9f);
        hand.Cone(0.022f, 0.285f, -0.02f, 0.014f, 0.006f, 0.016f, color, 0.003f);
    };

    private static void IceCream(Model hand)
    {
        // The cone widens upwards from 0.008 to 0.026 and ends at 0.04. The lower scoop reaches
        // down to 0.021 and so sits in it.
        hand.Cone(0f, -0.02f, 0f, 0.008f, 0.026f, 0.06f, 0xE8B870, 0.004f);
        hand.Ball(0f, 0.052f, 0f, 0.031f, Pink);
        hand.Ball(0f, 0.088f, 0f, 0.026f, White);
    }

    private static void Cane(Model hand)
    {
        // The stick goes down from the hand, and the second rod forms a short handle along z,
        // across its top.
        hand.Rod(0f, 0.01f, 0f, 0.005f, -0.155f, 0.02f, 0.010f, 0.009f, DarkWood);
        hand.Rod(0f, 0.012f, -0.012f, 0f, 0.012f, 0.030f, 0.011f, 0.011f, DarkWood);
    }

    private static void Bucket(Model hand)
    {
        hand.Cone(0f, -0.105f, 0f, 0.036f, 0.050f, 0.075f, 0xB8C4CE, 0.006f).Shiny();
        // The filling is centred on the rim, -0.105 + 0.075 = -0.030, so its upper half rises
        // above the bucket.
        hand.Ellipsoid(0f, -0.030f, 0f, 0.044f, 0.024f, 0.044f, 0xF2913D);
        hand.Ball(0.016f, -0.014f, 0.010f, 0.018f, Leaf);
    }

    private static void Broom(Model hand)
    {
        hand.Rod(0.045f, 0.13f, -0.02f, -0.010f, -0.16f, 0.04f, 0.009f, 0.009f, Wood);
        // The bristles span -0.215 to -0.14 and so take in the end of the stick at -0.16; they
        // widen towards the ground.
        hand.Cone(-0.012f, -0.215f, 0.045f, 0.050f, 0.018f, 0.075f, 0xE9C15A, 0.01f);
    }

    /// <summary>
    /// Things for the head are not drawn round the origin as held things are: hats sit at heights
    /// of about 0.44 to 0.47, glasses at 0.39 and beards at 0.335. The face looks to +z, so the
    /// peak goes there.
    /// </summary>
    private static void Cap(Model head, int color)
    {
        head.Ellipsoid(0f, 0.442f, -0.016f, 0.110f, 0.076f, 0.104f, color);
        head.Ellipsoid(0f, 0.462f, 0.092f, 0.070f, 0.011f, 0.052f, color).Turn(-10f, 0f, 0f);
    }

    private static void SunHat(Model head)
    {
        // Brim and band share the tilt of -20 degrees; change both together, or the band will cut
        // across the brim. The band's 0.104 is a little more than the crown's 0.098, which keeps
        // it visible.
        head.Cone(0f, 0.440f, -0.026f, 0.164f, 0.150f, 0.020f, 0xF6DC9A, 0.008f).Turn(-20f, 0f, 0f);
        head.Ellipsoid(0f, 0.460f, -0.030f, 0.098f, 0.074f, 0.096f, 0xF6DC9A);
        head.Cone(0f, 0.455f, -0.030f, 0.104f, 0.098f, 0.026f, Coral, 0.008f).Turn(-20f, 0f, 0f);
    }

    private static void StrawHat(Model head)
    {
        // Here all three parts lean by the same -16 degrees, since the crown is a cone and, unlike
        // a round one, would show a different tilt.
        head.Cone(0f, 0.445f, -0.020f, 0.142f, 0.137f, 0.016f, 0xE9C982, 0.006f).Turn(-16f, 0f, 0f);
        head.Cone(0f, 0.453f, -0.024f, 0.098f, 0.084f, 0.072f, 0xE9C982, 0.02f).Turn(-16f, 0f, 0f);
        head.Cone(0f, 0.453f, -0.024f, 0.102f, 0.099f, 0.022f, Teal, 0.006f).Turn(-16f, 0f, 0f);
    }

    private static void KeepersHat(Model head)
    {
        head.Cone(0f, 0.444f, -0.022f, 0.146f, 0.141f, 0.018f, 0xC4A468, 0.008f).Turn(-17f, 0f, 0f);
        head.Ellipsoid(0f, 0.466f, -0.028f, 0.097f, 0.074f, 0.097f, 0xC4A468);
        // The band's radius of 0.102 exceeds the crown's 0.097, so it shows, and its tilt repeats
        // that of the brim.
        head.Cone(0f, 0.456f, -0.026f, 0.102f, 0.097f, 0.020f, DarkWood, 0.006f).Turn(-17f, 0f, 0f);
    }

    private static void Spectacles(Model head)
    {
        // The turn about x stands the rings upright to face forward. Their inner edges are at
        // 0.037 - 0.024 = 0.013, which the bridge, ending at 0.012, meets through its own
        // thickness.
        foreach (var side in (float[])[-1f, 1f]) head.Ring(side * 0.037f, 0.391f, 0.092f, 0.024f, 0.0055f, Dark).Turn(90f, 0f, 0f);
        head.Rod(-0.012f, 0.394f, 0.097f, 0.012f, 0.394f, 0.097f, 0.005f, 0.005f, Dark);
    }

    private static void Sunglasses(Model head)
    {
        foreach (var side in (float[])[-1f, 1f]) head.Ellipsoid(side * 0.037f, 0.393f, 0.088f, 0.028f, 0.021f, 0.012f, Dark).Shiny(0.9f);
        head.Rod(-0.012f, 0.398f, 0.095f, 0.012f, 0.398f, 0.095f, 0.006f, 0.006f, Dark);
    }

    /// <summary>
    /// A Person has one Hat callback, so beard and beanie are combined in one method. The beard's
    /// colour comes in separately and has to be given the same value as the hair to match it.
    /// </summary>
    private static void WithBeanie(Model head, int color, int beard)
    {
        // Beard returns a function, which is called at once on this head.
        Beard(beard)(head);
        head.Ellipsoid(0f, 0.448f, -0.014f, 0.110f, 0.082f, 0.106f, color).With(new Stripes(White, 0.045f, Axis3.Y));
        // The bobble's lower edge is at 0.510, inside the beanie, which ends at 0.530.
        head.Ball(0f, 0.540f, -0.020f, 0.030f, White);
    }

    /// <summary>
    /// The bag hangs at the -x side. Its strap starts at 0.185, just inside the top of the box at
    /// 0.187, and runs up to the shoulder.
    /// </summary>
    private static void Handbag(Model body)
    {
        body.Box(-0.105f, 0.125f, 0f, 0.034f, 0.062f, 0.082f, DarkWood, 0.014f);
        body.Rod(-0.105f, 0.185f, 0f, -0.050f, 0.300f, 0f, 0.007f, 0.007f, DarkWood);
    }

    /// <summary>
    /// Spectacles, moustache and flat cap share the one Hat callback. The moustache repeats the
    /// hair colour of guest06 as a number of its own, so the two must be changed together.
    /// </summary>
    private static void GrandfathersThings(Model head)
    {
        Spectacles(head);
        head.Ellipsoid(0f, 0.352f, 0.080f, 0.048f, 0.017f, 0.022f, 0xEDEAEA);
        head.Ellipsoid(0f, 0.460f, 0.004f, 0.112f, 0.040f, 0.112f, 0x9A6A45).Turn(8f, 0f, 0f);
        head.Ellipsoid(0f, 0.448f, 0.092f, 0.066f, 0.012f, 0.044f, 0x875A3A).Turn(12f, 0f, 0f);
    }

    /// <summary>
    /// Returning a function lets the beard serve directly as a Hat, as for guest08, or be called as
    /// part of a larger one, as in WithBeanie.
    /// </summary>
    private static Action<Model> Beard(int color) => head => head.Ellipsoid(0f, 0.335f, 0.052f, 0.072f, 0.042f, 0.046f, color);

    private static void Camera(Model body)
    {
        body.Box(0f, 0.205f, 0.075f, 0.070f, 0.046f, 0.034f, Dark, 0.01f);
        // The quarter turn about x points the lens forward, to +z, out of the front of the box.
        body.Cone(0f, 0.216f, 0.098f, 0.020f, 0.020f, 0.026f, 0x6B6478, 0.004f).Turn(90f, 0f, 0f).Shiny();
        foreach (var side in (float[])[-1f, 1f])
            body.Rod(side * 0.030f, 0.245f, 0.072f, side * 0.042f, 0.300f, 0.020f, 0.007f, 0.007f, DarkWood);
    }

    private static void Backpack(Model body, int color)
    {
        // The back is at -z, so the bag lies there and the pocket lies further out still.
        body.Box(0f, 0.160f, -0.085f, 0.115f, 0.145f, 0.075f, color, 0.03f);
        body.Box(0f, 0.170f, -0.128f, 0.075f, 0.060f, 0.026f, Mustard, 0.012f);
        foreach (var side in (float[])[-1f, 1f])
        {
            // Two rods make one strap, over the shoulder and then down the chest. They share the
            // point at height 0.292 and z = 0.038, which must be changed in both.
            body.Rod(side * 0.036f, 0.300f, -0.040f, side * 0.036f, 0.292f, 0.038f, 0.011f, 0.011f, color);
            body.Rod(side * 0.036f, 0.292f, 0.038f, side * 0.044f, 0.190f, 0.050f, 0.011f, 0.011f, color);
        }
    }

    private static void Headphones(Model head)
    {
        // Turned about x, the ring stands upright and passes over the head from ear to ear. Its
        // radius of 0.112 brings it to the cushions at 0.110.
        head.Ring(0f, 0.405f, -0.006f, 0.112f, 0.012f, Mustard).Turn(90f, 0f, 0f);
        foreach (var side in (float[])[-1f, 1f]) head.Ellipsoid(side * 0.110f, 0.390f, -0.004f, 0.020f, 0.034f, 0.034f, Mustard);
    }
}
