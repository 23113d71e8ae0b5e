/*
 * Turns a time into a creature's pose for one act. An act gets a share from Hold or Bump and
 * scales its turns, shifts and stretches by it, so that at a share of 0 they fall away. Results go
 * into the Pose by plain assignment: of two writes to the same bone, the later one wins. Flap and
 * Spread open the wings through OpenWings, and CrackShell lies down through LieOnBack. Nothing is
 * kept between calls.
 */
using static Atelier.Creatures.Curves;

namespace Atelier.Creatures;

/// <summary>What those are known for who stand or sit on two legs, birds among them.</summary>
internal static class UprightActs
{
    public static void Flap(Creature creature, Pose pose, float time)
    {
        var flying = Hold(0.05f, 0.2f, 0.82f, 0.97f, time);
        var beat = Wave(time * 5f);
        // At full flying, a beat of 1 gives wings of 100 degrees and a rise of 0.04, a beat of -1
        // gives 40 degrees and 0.10: the body moves against the wings.
        OpenWings(creature, pose, flying, 70f + 30f * beat);
        pose.Rise = new Vector3(0f, (0.07f - 0.03f * beat) * flying, 0f);
        pose.Turns[Bone.Body].X = -8f * flying;
        pose.Turns[Bone.Head].X = -8f * flying;
        pose.Feet[2].Y = pose.Feet[3].Y = -0.02f * flying;
        pose.Toes[2] = pose.Toes[3] = 30f * flying;
    }

    /// <summary>Shows how large its wings are.</summary>
    public static void Spread(Creature creature, Pose pose, float time)
    {
        var open = Hold(0.05f, 0.25f, 0.8f, 0.97f, time);
        OpenWings(creature, pose, open, 82f + 7f * Wave(time * 3f));
        pose.Turns[Bone.Neck].X = -10f * open;
        pose.Turns[Bone.Head] = new Vector3(-6f, 14f * Wave(time * 2f), 0f) * open;
        pose.Turns[Bone.Body].Z = 6f * Wave(time * 2f) * open;
        pose.Shifts[Bone.Body].Y = 0.015f * open;
    }

    public static void OpenWings(Creature creature, Pose pose, float share, float degrees)
    {
        var wing = creature.Anatomy.IsUpright ? new Vector3(0f, 0f, degrees) : new Vector3(degrees - 62f, -74f, 0f);
        pose.Turns[Bone.LeftArm] = wing * share;
        // Mirrors the left wing: a turn about X is the same on both sides, while Y and Z change
        // sign, so (8, -74, 0) becomes (8, 74, 0).
        pose.Turns[Bone.RightArm] = wing * new Vector3(1f, -1f, -1f) * share;
        // Feathers that lay on each other come apart.
        if (!creature.Anatomy.IsUpright) pose.Stretches[Bone.LeftArm] = pose.Stretches[Bone.RightArm] = Vector3.One * (1f + 0.45f * share);
    }

    public static void Greet(Creature creature, Pose pose, float time)
    {
        var up = Hold(0.05f, 0.2f, 0.82f, 0.97f, time);
        pose.Turns[Bone.LeftArm] = new Vector3(creature.Anatomy.HoldsPaws ? -75f : -150f, 0f, 18f + 20f * Wave(time * 4f)) * up;
        // Not scaled by up, so this arm sways outside the greeting too.
        pose.Turns[Bone.RightArm].X = 5f * Wave(time);
        pose.Turns[Bone.Head] = new Vector3(-4f, 0f, -9f) * up;
        pose.Turns[Bone.Body].Z = 3f * up;
    }

    /// <summary>Snow, or water: it flies to all sides.</summary>
    public static void ShakeOff(Creature creature, Pose pose, float time)
    {
        var share = Bump(0.12f, 0.88f, time);
        var shake = Wave(time * 9f) * share;
        pose.Turns[Bone.Body] = new Vector3(5f * share, 13f * shake, 3f * shake);
        pose.Turns[Bone.Head] = new Vector3(6f * share, -24f * shake, 14f * shake);
        // Shake already holds the share, so the swing of the arms fades with its square: at a
        // share of 0.5 it is 3 degrees of 12.
        pose.Turns[Bone.LeftArm] = new Vector3(-20f, 0f, 20f + 12f * shake) * share;
        pose.Turns[Bone.RightArm] = new Vector3(-20f, 0f, 12f * shake - 20f) * share;
        if (share > 0.35f) pose.CloseEyes();
    }

    /// <summary>On its back, it knocks a shell against its belly.</summary>
    public static void CrackShell(Creature creature, Pose pose, float time)
    {
        var lying = Hold(0.04f, 0.24f, 0.8f, 0.98f, time);
        var knock = Wave(time * 9f) * lying;
        LieOnBack(creature, pose, lying);
        pose.Turns[Bone.Head] = new Vector3(18f * lying + 3f * knock, 0f, 0f);
        pose.Turns[Bone.LeftArm].X = pose.Turns[Bone.RightArm].X = -6f * lying - 16f * knock;
        pose.Toes[2] = pose.Toes[3] = 12f * Wave(time * 3f) * lying;
    }

    /// <summary>For those who sit up; their tails come along below them.</summary>
    public static void LieOnBack(Creature creature, Pose pose, float share)
    {
        var anatomy = creature.Anatomy;
        pose.Roll = new Vector3(-80f * share, 0f, 0f);
        // After nearly a quarter turn, Y and Z have changed places: the body's length now sets how
        // high it is lifted, its height and legs how far it moves along Z.
        pose.Rise = new Vector3(0f, anatomy.Body.Z * 0.82f, anatomy.LegLength + anatomy.Body.Y * 1.1f) * share;
        pose.Turns[Bone.Tail].X = -58f * share;
    }

    /// <summary>Takes a hand to a place beside the resting body; an arm bends by getting shorter.</summary>
    public static void Reach(Creature creature, Pose pose, float side, Vector3 place)
    {
        const float degrees = 180f / MathF.PI;
        var arm = Bone.Arm(side);
        var (from, to) = (creature.Skeleton.Hands[arm - Bone.LeftArm] - creature.Skeleton.Joints[arm], place - creature.Skeleton.Joints[arm]);
        var down = new Vector2(from.X, from.Y).Length();
        pose.Stretches[arm] = Vector3.One * (to.Length() / from.Length());
        // Z brings the resting arm under its joint, X tips it to the slope of the place, and Y
        // turns it to the right side; the sums hold in that order. An arm that hangs straight down
        // and reaches straight ahead gets X = 90 - 180 = -90, and 0 for the others.
        pose.Turns[arm] = new Vector3(
            MathF.Atan2(new Vector2(to.X, to.Z).Length(), to.Y) - MathF.Atan2(from.Z, -down),
            MathF.Atan2(to.X, to.Z),
            -MathF.Atan2(from.X, -from.Y)) * degrees;
    }

    /// <summary>Stretches itself and looks to both sides.</summary>
    public static void KeepWatch(Creature creature, Pose pose, float time)
    {
        var up = Hold(0.05f, 0.2f, 0.85f, 0.97f, time);
        var side = Wave(time);
        pose.Stretches[Bone.Body].Y = 1f + 0.07f * up;
        // The power makes the head linger at the sides and hurry through the middle: a side of 0.5
        // already gives about 36 of 48 degrees. Sign and Abs are apart because a negative number
        // to the power 0.4 is NaN.
        pose.Turns[Bone.Head] = new Vector3(-5f, 48f * MathF.Sign(side) * MathF.Pow(Math.Abs(side), 0.4f), 0f) * up;
        pose.Turns[Bone.LeftArm].X = pose.Turns[Bone.RightArm].X = 8f * up;
    }
}
