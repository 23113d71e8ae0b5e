/*
 * Makes the Anatomy of each festival animal from that of a family or of a related species, called
 * with the same form, and replaces what differs in a `with` expression. Whatever is not replaced
 * follows the base, so a change to a family, or to the ostrich, macaw, jaguar or reindeer, can
 * show up here too. The Coat functions run later, point by point, and usually choose by bone where
 * a second colour goes.
 */
using Atelier.Modelling;
using static Atelier.Creatures.Families;
using static Atelier.Creatures.Features;
using static Atelier.Creatures.Markings;

namespace Atelier.Creatures;

/// <summary>Animals that only festivals bring.</summary>
internal static class Festive
{
    /// <summary>
    /// Multiplying the two limits leaves a dark band over the shoulders, from 0.11 to 0.26 along
    /// the body. Female() shrinks grown females only: they get about 0.975, while males and cubs of
    /// both sexes keep 1.06.
    /// </summary>
    public static Anatomy Panda(Form form) => Bear(0xFFFBF4, 0xFFFBF4) with
    {
        Size = 1.06f * form.Female(0.92f), Hump = 0.01f, Limbs = 0x3E3640, Feet = 0x3E3640,
        EarLining = 0x3E3640, Ears = 0x3E3640, EarWidth = 0.054f, EarHeight = 0.050f, EyeRing = 0x3E3640,
        Coat = static skin => skin.Bone is Bone.Body ? skin.Mix(0x3E3640, Above(skin.At.Z, 0.11f, 0.02f) * Below(skin.At.Z, 0.26f, 0.02f)) : skin,
        Details = static body => body.Patch(28f, 6f, 0.052f, 0.060f, 0x3E3640),
    };

    public static Anatomy Flamingo(Form form)
    {
        var pink = form.Pick(0xFF8FA8, 0xFFA6B8, 0xD8CFCB);
        var ostrich = Savanna.Ostrich(form);
        // Coat and Details are both replaced, the latter by nothing, so no marking or extra part
        // of the ostrich comes along. The darker pink covers the wings behind -0.09.
        return ostrich with
        {
            Size = 1.02f * form.Female(0.94f), Body = new(0.130f, 0.125f, 0.175f), Fur = pink, Limbs = pink, Feet = 0xF07A92, Hands = pink,
            LegLength = 0.38f, LegRadius = 0.020f, FootRadius = 0.032f, NeckLength = 0.48f, NeckRadius = 0.036f,
            Beak = 0.085f, BeakRadius = 0.036f, BeakTipRadius = 0.016f, BeakHook = 60f, BeakColor = 0xFFE6DC, BeakTip = 0x3E3440,
            TailColors = [pink], ArmLength = 0.24f, ArmRadius = 0.052f,
            Coat = skin => Bone.IsArm(skin.Bone) ? skin.Mix(0xF0607E, Below(skin.At.Z, -0.09f)) : skin,
            Details = null,
        };
    }

    public static Anatomy BlueMacaw(Form form)
    {
        var blue = form.Pick(0x2C5FD0, 0x4678E0, 0x7E9CE0);
        // Grown birds set Belly to null on purpose, which overrides whatever the macaw brings;
        // only chicks have a paler one.
        return Jungle.Macaw(form) with
        {
            Fur = blue, Belly = form.IsYoung() ? 0xA8C2F6 : null,
            TailColors = [blue],
            BeakColor = 0x4A4454,
            EyeRing = 0xFFD23E,
            Coat = skin => Bone.IsArm(skin.Bone) ? skin.Mix(0x1E429C, Below(skin.At.Y, 0.28f, 0.02f)) : skin,
        };
    }

    public static Anatomy Panther(Form form)
    {
        var black = form.Pick(0x3C3648, 0x4A4456, 0x5A5466);
        // Built only to read its size, chest and neck, so both cats keep the same build when the
        // jaguar changes. Its coat is not taken over.
        var jaguar = Jungle.Jaguar(form);
        // One colour for coat and pale parts makes belly, muzzle and whisker pads black as well.
        // The rosettes are mixed in at 0.7 at most, so they show only faintly.
        return Cat(black, black) with
        {
            Size = jaguar.Size, Chest = jaguar.Chest, NeckRadius = jaguar.NeckRadius, Iris = 0xF2C23E, EarLining = 0x8A6A78, Nose = 0x2A2430, Blush = null,
            Coat = skin => skin.Bone == Bone.Body ? skin.Mix(0x2A2534, 0.7f * Rosettes(skin.At, 9.2f)) : skin,
        };
    }

    public static Anatomy Cheetah(Form form)
    {
        var fur = form.Pick(0xF5C26A, 0xFBD48A, 0xEBC890);
        // Spots on the head use 19 instead of 15 and fade where the skin does not face upwards,
        // which keeps the face clear; elsewhere the second factor is 1 and changes nothing.
        return Cat(fur, 0xFFF6E2) with
        {
            Size = 1.02f * form.Female(0.93f), Body = new(0.120f, 0.125f, 0.225f), LegLength = 0.235f, LegRadius = 0.044f, Head = new(0.140f, 0.132f, 0.125f), Feet = fur,
            Tail = 0.50f, TailColors = [fur, fur, 0x4A3030, fur, 0x4A3030, 0xFFF6E2],
            Coat = static skin => skin.Mix(
                0x4A3030,
                Spots(skin.At, skin.Bone == Bone.Head ? 19f : 15f, 0.24f)
                * (skin.Bone == Bone.Head ? Above(skin.Normal.Y, 0.35f, 0.15f) : 1f)),
        };
    }

    /// <summary>
    /// The cheek fur made by Fox measures the head when it runs, so 1.08 applies to the wolf's own
    /// 0.146 and reaches about 0.158.
    /// </summary>
    public static Anatomy Wolf(Form form) => Fox(form.Pick(0xF0F2F8, 0xFFFFFF, 0xC9C4C8), 0xFFFFFF, 0xF0F2F8, 1.08f) with
    {
        Size = 1.22f * form.Female(0.93f), Body = new(0.128f, 0.130f, 0.215f), Chest = 1.08f,
        LegLength = 0.20f, LegRadius = 0.048f, NeckRadius = 0.110f, Head = new(0.146f, 0.134f, 0.136f),
        Snout = 0.100f, SnoutRadius = 0.058f, SnoutTaper = 0.68f, NoseRadius = 0.028f,
        EarWidth = 0.048f, EarHeight = 0.062f, Iris = 0xF0B84A,
        TailRise = -28f, TailCurl = 4f, TailRadius = 0.046f, TailTipRadius = 0.050f,
        // A grey cloak, and a cap that ends above the eyes.
        Coat = skin => skin.Mix(form.IsYoung() ? 0x968E9C : 0x74809E, skin.Bone switch
        {
            Bone.Body or Bone.Neck => Above(skin.Normal.Y, 0.30f, 0.16f),
            Bone.Head => Above(skin.Normal.Y, 0.52f, 0.12f),
            Bone.TailTip => 0.8f,
            _ => 0f,
        }),
        Special = FourLeggedActs.Roar,
    };

    /// <summary>
    /// Only these colours and the nose differ; build, markings and extra parts remain those of the
    /// reindeer.
    /// </summary>
    public static Anatomy WhiteReindeer(Form form) => Arctic.Reindeer(form) with
    {
        Fur = form.IsYoung() ? 0xF2E8E0 : 0xFFFCF8, Belly = 0xFFFFFF, Feet = 0xC9A27A, Nose = 0xE2453A, NoseRadius = 0.036f,
    };

    public static Anatomy WhiteTiger(Form form)
    {
        var fur = form.Pick(0xFFFAF2, 0xFFFDF8, 0xFFF6EA);
        // The tail's dark rings and the stripes are given the same colour separately, so change
        // both together. The blue eyes are kept at every age, unlike those of other cubs.
        return Cat(fur, 0xFFFFFF) with
        {
            Size = 1.08f * form.Female(0.92f), Iris = 0x86C8F2, Tail = 0.44f,
            TailColors = [fur, 0x4A4454, fur, 0x4A4454, fur, 0x4A4454],
            Coat = Stripes(0x4A4454),
        };
    }
}
