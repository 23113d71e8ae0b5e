/*
 * Poses for the special acts of swimmers and belly-liers, each a function of the creature, the
 * pose to fill and the time within the act. An envelope from Hold or Bump mostly scales the
 * movement, so that it grows out of the resting pose and returns to it. The acts keep no state
 * between calls.
 */
using static Atelier.Creatures.Curves;

namespace Atelier.Creatures;

/// <summary>What those are known for who swim, or lie on their bellies.</summary>
internal static class LeglessActs
{
    public static void Clap(Creature creature, Pose pose, float time)
    {
        var up = Hold(0.05f, 0.22f, 0.8f, 0.97f, time);
        // The beat is scaled by up, so the flippers wait at 10 degrees until the body is raised,
        // then swing between -12 and 32.
        var clap = 10f + 22f * Wave(time * 5f) * up;
        pose.Turns[Bone.Body].X = -14f * up;
        pose.Turns[Bone.Neck].X = -12f * up;
        pose.Turns[Bone.Head] = new Vector3(-8f, 0f, 6f * Wave(time * 2f)) * up;
        pose.Turns[Bone.LeftArm] = new Vector3(-40f * up, 0f, clap);
        pose.Turns[Bone.RightArm] = new Vector3(-40f * up, 0f, -clap);
        pose.Turns[Bone.Tail].X = 22f * up;
    }

    /// <summary>Out of the water and back in a bow, and up again after a moment below.</summary>
    public static void Leap(Creature creature, Pose pose, float time)
    {
        var air = Bump(0.15f, 0.85f, time);
        // A small dip comes before the jump and a deeper one after it. All three bumps are zero at
        // 0 and 1, so the act begins and ends at the usual height.
        pose.Rise = new Vector3(0f, 0.42f * air - 0.09f * Bump(0f, 0.2f, time) - 0.24f * Bump(0.66f, 1f, time), 0f);
        // Swing at half pace changes sign midway, which turns the nose from up to down. Hold fades
        // the turn in and out.
        pose.Turns[Bone.Body].X = -48f * Swing(time * 0.5f) * Hold(0.1f, 0.22f, 0.8f, 0.97f, time);
        pose.Turns[Bone.Tail].X = 20f * Wave(time * 2f);
        pose.Turns[Bone.TailTip].X = 20f * Wave(time * 2f - 0.2f);
        pose.Turns[Bone.LeftArm].Z = 18f * air;
        pose.Turns[Bone.RightArm].Z = -18f * air;
    }

    public static void Glide(Creature creature, Pose pose, float time)
    {
        pose.Roll = new Vector3(-8f * Swing(time), 0f, 14f * Wave(time));
        // Stays between 0.02 and 0.18, so the glide doesn't sink below the starting height.
        pose.Rise = new Vector3(0f, 0.10f + 0.08f * Wave(time), 0f);
        pose.Turns[Bone.LeftArm].Z = 28f * Wave(time * 2f);
        pose.Turns[Bone.RightArm].Z = -28f * Wave(time * 2f);
    }

    /// <summary>Everything goes into the shell.</summary>
    public static void Hide(Creature creature, Pose pose, float time)
    {
        var hidden = Hold(0.1f, 0.3f, 0.7f, 0.9f, time);
        pose.Shifts[Bone.Neck] = new Vector3(0f, -0.035f, -0.155f) * hidden;
        pose.Stretches[Bone.Neck] = Vector3.One * (1f - 0.32f * hidden);
        pose.Turns[Bone.Body].Z = 3f * Wave(time * 4f) * hidden;
        // The limbs are drawn in by the same amount as they shrink, in step with the neck.
        foreach (var limb in (ReadOnlySpan<int>)[Bone.LeftArm, Bone.RightArm, Bone.FirstLeg, Bone.FirstLeg + 1])
        {
            pose.Stretches[limb] = Vector3.One * (1f - 0.45f * hidden);
            // Moves a joint 40 percent of the way to the body's upright axis and leaves its height
            // alone: one at X = 0.1 shifts by -0.04.
            pose.Shifts[limb] = creature.Skeleton.Joints[limb] * new Vector3(-0.4f, 0f, -0.4f) * hidden;
        }

        // Eyes can't close by degrees here, so they shut when the head is halfway in.
        if (hidden > 0.5f) pose.CloseEyes();
    }
}
