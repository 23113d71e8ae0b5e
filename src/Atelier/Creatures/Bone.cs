namespace Atelier.Creatures;

/// <summary>What moves as one piece. Legs and feet: front left, front right, hind left, hind right.</summary>
internal static class Bone
{
    public const int Count = 25;

    public const int Body = 0;
    public const int Neck = 1;
    public const int Head = 2;
    public const int FirstLeg = 3;
    public const int Tail = 7;
    public const int Eyes = 8;

    /// <summary>Or a wing, or a flipper.</summary>
    public const int LeftArm = 9;
    public const int RightArm = 10;
    public const int TailTip = 11;
    public const int LeftEar = 12;
    public const int RightEar = 13;

    /// <summary>These and <see cref="Eyes"/> take turns.</summary>
    public const int SleepingEyes = 14;
    public const int LaughingEyes = 15;

    public const int FirstFoot = 16;

    /// <summary>What stays where it is, like the water around a swimmer.</summary>
    public const int Ground = 20;

    /// <summary>Three parts of one that hangs from the head, each from the end of the one before.</summary>
    public const int Trunk = 21;
    public const int TrunkBend = 22;
    public const int TrunkTip = 23;

    /// <summary>Only of those who are known for opening their mouths. Its skin is its own, or lips would stretch.</summary>
    public const int Jaw = 24;

    private static readonly int[] Parents = [-1, Body, Neck, Body, Body, Body, Body, Body, Head, Body, Body, Tail, Head, Head, Head, Head];

    public static int ParentOf(int bone) => bone switch
    {
        < FirstFoot => Parents[bone],
        Trunk or Jaw => Head,
        _ => bone - 1,
    };

    public static int Arm(float side) => side > 0f ? LeftArm : RightArm;

    public static int Ear(float side) => side > 0f ? LeftEar : RightEar;

    public static bool IsShutEye(int bone) => bone is SleepingEyes or LaughingEyes;

    public static bool IsEar(int bone) => bone is LeftEar or RightEar;

    public static bool IsLeg(int bone) => bone is >= FirstLeg and < Tail;

    public static bool IsTrunk(int bone) => bone is >= Trunk and <= TrunkTip;

    public static bool IsArm(int bone) => bone is LeftArm or RightArm;
}
