using Atelier.Modelling;

namespace Atelier.Creatures;

internal enum BodyPlan
{
    FourLegs,

    /// <summary>Sits up on its hind legs: meerkats, apes.</summary>
    Upright,

    /// <summary>Stands like a penguin.</summary>
    UprightBird,

    /// <summary>Carries its body level on two legs, like an ostrich.</summary>
    LevelBird,

    /// <summary>Lies on its belly, like a seal.</summary>
    Belly,

    /// <summary>Rows itself along with flippers, like a turtle.</summary>
    Rower,

    Swimmer,
}

/// <summary>
/// All that makes a species. Lengths are in tiles, angles in degrees, colours as they are seen; a colour that isn't named is
/// that of the fur. Anything more is added by <see cref="Details"/>.
/// </summary>
internal sealed record Anatomy
{
    public BodyPlan Plan { get; init; }

    public float Size { get; init; } = 1f;

    /// <summary>Half sizes, like those of the head.</summary>
    public Vector3 Body { get; init; } = new(0.15f, 0.15f, 0.23f);

    /// <summary>Width of the front part beside the middle of the body.</summary>
    public float Chest { get; init; } = 0.95f;

    public float Rump { get; init; } = 0.95f;

    public float Hump { get; init; }

    public int Fur { get; init; } = 0xFFFFFF;

    public int? Belly { get; init; }

    public Coat? Coat { get; init; }

    /// <summary>How high the body is above the ground: swimmers have it too.</summary>
    public float LegLength { get; init; } = 0.17f;

    public float LegRadius { get; init; } = 0.055f;

    /// <summary>How far apart legs stand, as a share of the body's width.</summary>
    public float LegSpread { get; init; } = 0.58f;

    public float FootRadius { get; init; } = 0.058f;

    /// <summary>Length of the young's legs and neck beside those of the grown, both as shares of the body: foals are born on stilts.</summary>
    public float YoungLimbs { get; init; } = 0.76f;

    /// <summary>Both hind legs together, like a hare.</summary>
    public bool IsHopping { get; init; }

    public int? Limbs { get; init; }

    public int? Feet { get; init; }

    public float NeckLength { get; init; } = 0.2f;

    public float NeckRadius { get; init; } = 0.1f;

    /// <summary>From upright towards the front.</summary>
    public float NeckTilt { get; init; } = 42f;

    public Vector3 Head { get; init; } = new(0.165f, 0.155f, 0.14f);

    public int? Face { get; init; }

    public float Cheeks { get; init; }

    public int? Blush { get; init; } = 0xFF9A86;

    /// <summary>None at all when below 0.</summary>
    public float Snout { get; init; } = 0.05f;

    public float SnoutRadius { get; init; } = 0.058f;

    /// <summary>Thickness of the snout's tip beside its root.</summary>
    public float SnoutTaper { get; init; } = 0.85f;

    public float SnoutHeight { get; init; } = -0.045f;

    public float SnoutDroop { get; init; }

    public int? Muzzle { get; init; }

    public float NoseRadius { get; init; } = 0.03f;

    public int Nose { get; init; } = 0x5B3638;

    /// <summary>Degrees from its middle to its corners.</summary>
    public float Mouth { get; init; } = 34f;

    public float MouthHeight { get; init; } = -34f;

    public float Beak { get; init; }

    public float BeakRadius { get; init; } = 0.04f;

    public float BeakTipRadius { get; init; } = 0.012f;

    /// <summary>How steeply a hooked beak's tip points down.</summary>
    public float BeakHook { get; init; }

    public int BeakColor { get; init; } = 0xFFA135;

    public int? BeakTip { get; init; }

    public float EyeRadius { get; init; } = 0.031f;

    /// <summary>Where eyes sit, seen from the middle of the head: degrees to the side and upwards.</summary>
    public float EyeSide { get; init; } = 27f;

    public float EyeRise { get; init; } = 9f;

    public int? EyeRing { get; init; }

    public int? Iris { get; init; }

    public float EarWidth { get; init; } = 0.05f;

    public float EarHeight { get; init; } = 0.05f;

    /// <summary>Degrees from the top of the head.</summary>
    public float EarSide { get; init; } = 44f;

    public float EarTilt { get; init; }

    /// <summary>How far hair stands out at the tips of its ears.</summary>
    public float EarTuft { get; init; }

    public bool HasPointedEars { get; init; }

    public int? Ears { get; init; }

    public int EarLining { get; init; } = 0xF5B5A5;

    public int? EarTips { get; init; }

    public float Tail { get; init; } = 0.2f;

    public float TailRadius { get; init; } = 0.024f;

    public float TailTipRadius { get; init; } = 0.02f;

    public float TailRise { get; init; } = 40f;

    public float TailCurl { get; init; } = 12f;

    /// <summary>From the root to the tip.</summary>
    public int[]? TailColors { get; init; }

    /// <summary>Arms, or wings.</summary>
    public float ArmLength { get; init; } = 0.2f;

    public float ArmRadius { get; init; } = 0.04f;

    public float ArmSpread { get; init; } = 12f;

    /// <summary>Of hands, or of wings.</summary>
    public int? Hands { get; init; }

    /// <summary>Both paws before the chest.</summary>
    public bool HoldsPaws { get; init; }

    public Action<Sculptor>? Details { get; init; }

    /// <summary>What only this species does.</summary>
    public Act Special { get; init; } = FourLeggedActs.Roar;

    // Internal, like all that only moves: what is public makes a portrait look out of date.

    /// <summary>How it eats, unless it takes its mouth to the ground.</summary>
    internal Act? Meal { get; init; }

    /// <summary>What parts that others don't have do beside everything else.</summary>
    internal Habit? Habit { get; init; }

    /// <summary>How much longer than others it takes for everything.</summary>
    internal float Calm { get; init; } = 1f;

    public bool HasWings => Plan is BodyPlan.UprightBird or BodyPlan.LevelBird;

    public bool IsUpright => Plan is BodyPlan.Upright or BodyPlan.UprightBird;

    public bool HasTwoLegs => Plan is BodyPlan.Upright or BodyPlan.UprightBird or BodyPlan.LevelBird;

    public bool HasLegs => Plan <= BodyPlan.LevelBird;

    /// <summary>Females are built more lightly, also where both wear the same coat.</summary>
    public Anatomy Slender() => this with
    {
        Body = Body * new Vector3(0.93f, 0.96f, 1f),
        LegRadius = LegRadius * 0.92f,
        NeckRadius = NeckRadius * 0.90f,
        Cheeks = Cheeks * 0.90f,
        EyeRadius = EyeRadius * 1.05f,
    };

    /// <summary>Large heads and eyes, short necks and noses, a round body.</summary>
    public Anatomy Young() => this with
    {
        Size = Size * 0.74f,
        LegLength = LegLength * YoungLimbs,
        LegRadius = LegRadius * 1.06f,
        FootRadius = FootRadius * 1.05f,
        NeckLength = NeckLength * YoungLimbs,
        Body = Body * new Vector3(0.93f, 0.95f, 0.80f),
        Hump = Hump * 0.5f,
        Head = Head * 1.22f,
        EyeRadius = EyeRadius * 1.30f,
        EyeRise = EyeRise - 3f,
        Snout = Snout * 0.66f,
        SnoutRadius = SnoutRadius * 1.03f,
        NoseRadius = NoseRadius * 1.05f,
        Beak = Beak * 0.72f,
        EarWidth = EarWidth * 1.08f,
        EarHeight = EarHeight * 1.02f,
        Tail = Tail * 0.74f,
        ArmLength = ArmLength * 0.86f,
    };
}
