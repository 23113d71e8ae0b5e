/*
 * Builds the base Anatomy that species in a family share, and the parts and stripes that go with
 * it. A species calls a family method with its colours, then replaces single values in a `with`
 * expression; whatever it does not name stays as set here. Details and Coat are functions that run
 * later, on a Sculptor or a point of skin, and they keep the colours given when they were made.
 * Changing a colour in `with` therefore does not reach them.
 */
using Atelier.Modelling;
using static Atelier.Creatures.Features;
using static Atelier.Creatures.Markings;

namespace Atelier.Creatures;

/// <summary>What cats, foxes, bears and hoofed animals have in common.</summary>
internal static class Families
{
    /// <summary>The eyes of kittens and fox cubs, whatever colour they get later.</summary>
    public const int NewbornBlue = 0x86C8F2;

    /// <summary>
    /// The pale colour goes to belly, feet and muzzle, and is also captured by Details for the
    /// whisker pads. Cheetah sets Feet back to its fur, and its pads still stay pale. A species
    /// that sets its own Details loses the pads unless it calls CatFace itself, as Lynx does.
    /// </summary>
    public static Anatomy Cat(int coat, int pale) => new()
    {
        Fur = coat, Belly = pale, Feet = pale,
        Cheeks = 0.058f,
        Snout = 0.012f, SnoutRadius = 0.050f, SnoutTaper = 0.95f, Muzzle = pale, NoseRadius = 0.027f,
        EarWidth = 0.050f, EarHeight = 0.042f, EarSide = 42f,
        Tail = 0.42f, TailRadius = 0.030f, TailTipRadius = 0.026f, TailRise = 20f, TailCurl = 18f,
        Special = FourLeggedActs.Pounce,
        Details = body => CatFace(body, pale),
    };

    /// <summary>
    /// The distance ahead is read from the finished measures, so the pads follow a species' own
    /// head: a depth of 0.125 puts them 0.1175 in front.
    /// </summary>
    public static void CatFace(Sculptor body, int pale) => WhiskerPads(body, 0.032f, 0.062f, body.Measures.Head.Z * 0.94f, 0.044f, pale);

    /// <summary>As tigers wear them, whatever the colour below.</summary>
    public static Coat Stripes(int ink) => skin => skin.Mix(ink, skin.Bone switch
    {
        Bone.Body => Bands(skin.At.Z + 0.05f * skin.At.Y, 0.095f, 0.26f) * Above(skin.Normal.Y, -0.35f, 0.2f),
        Bone.Head => Bands(skin.At.Y + Math.Abs(skin.At.X) * 0.7f, 0.062f, 0.24f)
            * Above(skin.Normal.Y + 0.4f * Math.Abs(skin.Normal.X), 0.35f, 0.12f),
        _ when Bone.IsLeg(skin.Bone) => Bands(skin.At.Y, 0.075f, 0.26f) * Above(Math.Abs(skin.Normal.X), 0.2f, 0.2f),
        _ => 0f,
    });

    /// <summary>
    /// The nose has radius 0 here, so a species that wants one must give its own, as RoeDeer does
    /// with 0.026. Details and Coat are left unset, free for a species to fill without losing
    /// anything.
    /// </summary>
    public static Anatomy Hoofed(int coat, int hoof) => new()
    {
        Body = new(0.125f, 0.135f, 0.215f),
        Fur = coat, Feet = hoof,
        LegLength = 0.27f, LegRadius = 0.042f, FootRadius = 0.044f, YoungLimbs = 1f,
        NeckLength = 0.27f, NeckTilt = 34f, NeckRadius = 0.078f, Head = new(0.122f, 0.118f, 0.122f),
        Snout = 0.090f, SnoutRadius = 0.064f, SnoutTaper = 0.86f, SnoutHeight = -0.030f, NoseRadius = 0f,
        EyeRadius = 0.031f, EyeSide = 41f, EyeRise = 13f,
        EarWidth = 0.034f, EarHeight = 0.064f, EarSide = 56f, EarTilt = 12f,
        Tail = 0.16f, TailRadius = 0.018f, TailTipRadius = 0.014f, TailRise = -50f, TailCurl = -8f,
        Special = FourLeggedActs.Rear,
    };

    /// <param name="ruff">How far its cheeks reach beyond its head.</param>
    public static Anatomy Fox(int coat, int pale, int sock, float ruff = 1.2f) => new()
    {
        Body = new(0.115f, 0.115f, 0.20f),
        Fur = coat, Belly = pale, Limbs = sock,
        LegLength = 0.14f, LegRadius = 0.040f, FootRadius = 0.046f,
        NeckLength = 0.19f, Head = new(0.158f, 0.138f, 0.130f), Cheeks = 0.055f,
        Snout = 0.060f, SnoutRadius = 0.052f, SnoutTaper = 0.52f, Muzzle = pale, NoseRadius = 0.024f,
        EarWidth = 0.062f, EarHeight = 0.090f, EarSide = 36f, HasPointedEars = true,
        Tail = 0.36f, TailRadius = 0.050f, TailTipRadius = 0.075f, TailRise = 12f, TailCurl = 9f,
        Special = FourLeggedActs.Pounce,
        Details = body => CheekFur(body, ruff, 0.058f, 0.012f, pale),
    };

    /// <summary>
    /// Only the muzzle takes the second colour. Panda passes one colour twice, so its muzzle does
    /// not stand out from its coat.
    /// </summary>
    public static Anatomy Bear(int coat, int muz) => new()
    {
        Body = new(0.185f, 0.180f, 0.265f), Chest = 1f, Rump = 1f, Hump = 0.04f,
        Fur = coat,
        LegLength = 0.15f, LegRadius = 0.076f, FootRadius = 0.076f,
        NeckLength = 0.22f, NeckTilt = 52f, NeckRadius = 0.13f, Head = new(0.165f, 0.150f, 0.145f),
        Snout = 0.055f, SnoutRadius = 0.068f, SnoutTaper = 0.80f, Muzzle = muz, NoseRadius = 0.034f,
        EarWidth = 0.048f, EarHeight = 0.044f, EarSide = 40f,
        Tail = 0.05f, TailRadius = 0.035f, TailTipRadius = 0.03f, TailRise = 0f,
        Special = FourLeggedActs.Sit,
    };
}
