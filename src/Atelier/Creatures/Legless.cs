/*
 * Moves animals without walking legs by writing angles, shifts and stretches into a Pose for a
 * given time. Each mood is an override that Motion declares, and most of them split by body plan:
 * swimmers float and bend their tails, the others rest on the ground. Walk hands over to Swim, Row
 * or Bob. Values are assigned and not added, so of two writes to the same axis of a bone the later
 * one wins.
 */
using static Atelier.Creatures.Curves;

namespace Atelier.Creatures;

/// <summary>Those who lie on their bellies or swim: the whole body moves in waves.</summary>
internal sealed class Legless(Creature creature) : Motion(creature)
{
    private bool IsSwimming => Anatomy.Plan == BodyPlan.Swimmer;

    protected override void Rest(Pose pose, float time)
    {
        // Stands before the return because animals on land move their flippers too; the floating
        // below is for swimmers.
        TurnFlippers(pose, 3f * Wave(time));
        if (!IsSwimming) return;
        pose.Rise = new Vector3(0f, 0.018f * Wave(time), 0f);
        pose.Turns[Bone.Body].X = 2f * Swing(time) - 9f;
        // The tip follows the root by 0.15, so the bend seems to travel down the tail.
        BendTail(pose, 7f * Wave(time - 0.2f), 9f * Wave(time - 0.35f));
    }

    protected override void Idle(Pose pose, float time)
    {
        // Swimmers are left out here, though Sleep lets them breathe as well.
        if (!IsSwimming) Breathe(pose, time, 0.014f);
        pose.Turns[Bone.Head] = new Vector3(2f * Wave(time), 10f * Wave(time), 0f);
        pose.Turns[Bone.Neck].X = 2f * Swing(time);
    }

    protected override void Walk(Pose pose, float time)
    {
        switch (Anatomy.Plan)
        {
            case BodyPlan.Swimmer: Swim(pose, time); break;
            case BodyPlan.Rower: Row(pose, time); break;
            // Takes any plan that neither swims nor rows.
            default: Bob(pose, time); break;
        }
    }

    protected override void Happy(Pose pose, float time)
    {
        // Two jumps in one unit of time: at 0.75 the second one is half done, so jump is 0.5.
        var jump = Fraction(time * 2f);
        // The returned height also scales the turns below, so that they vanish on landing.
        var air = Hop(pose, jump, IsSwimming ? 0.16f : 0.05f);
        // In a bow: nose first out of the water, and nose first back.
        pose.Turns[Bone.Body].X = (IsSwimming ? -42f * Wave(jump) : -6f) * air;
        pose.Turns[Bone.Head] = new Vector3(-10f * air, 0f, 10f * Wave(time));
        // On land the added 24 keeps the beat between 0 and 48, so the flippers don't turn inward
        // into the ground.
        TurnFlippers(pose, (IsSwimming ? 0f : 24f) + 24f * Wave(time * 4f));
        pose.Turns[Bone.Tail].X = 16f * air;
        if (air > 0.35f) pose.Laugh();
    }

    protected override void Sad(Pose pose, float time)
    {
        pose.OpenEyes(0.55f);
        if (IsSwimming)
        {
            // Stays between -0.022 and -0.002, so a sad swimmer lies lower than one at rest.
            pose.Rise = new Vector3(0f, 0.01f * Wave(time) - 0.012f, 0f);
            pose.Turns[Bone.Head] = new Vector3(8f, 10f * Wave(time), 0f);
            BendTail(pose, -14f, -16f + 3f * Wave(time));
            return;
        }

        // Flat on the ground, its chin in the sand.
        pose.Stretches[Bone.Body] = new Vector3(1.04f, 0.88f + 0.015f * Wave(time), 1.02f);
        // A share of the body's height, so the chin comes down in proportion on small and large
        // animals.
        pose.Shifts[Bone.Neck] = new Vector3(0f, Anatomy.Body.Y * -0.34f, 0f);
        pose.Turns[Bone.Neck].X = Anatomy.Plan == BodyPlan.Belly ? 12f : 0f;
        pose.Turns[Bone.Head] = new Vector3(-4f, 7f * Wave(time), 9f);
        pose.Turns[Bone.Tail].X = -10f;
    }

    protected override void Eat(Pose pose, float time)
    {
        // Two bites that meet at 0.5 without overlapping, so the sum doesn't exceed a single bite.
        var bite = Bump(0.05f, 0.5f, time) + Bump(0.5f, 0.95f, time);
        pose.Turns[Bone.Neck].X = 12f * bite;
        pose.Turns[Bone.Head].X = 16f * bite + 4f * Wave(time * 6f);
    }

    protected override void Sleep(Pose pose, float time)
    {
        Breathe(pose, time, 0.022f);
        // Swimmers tilt to one side, while those on land let their necks sink.
        if (IsSwimming) pose.Turns[Bone.Body].Z = 8f;
        else pose.Turns[Bone.Neck].X = 14f;
        pose.Turns[Bone.Head] = new Vector3(IsSwimming ? 4f : 14f, 6f, 8f);
        pose.CloseEyes();
    }

    private static void Swim(Pose pose, float time)
    {
        pose.Turns[Bone.Body].X = 4f * Swing(2f * time);
        // Runs at twice the pace of Rest, and again the tip comes after the root.
        BendTail(pose, 17f * Wave(2f * time - 0.2f), 22f * Wave(2f * time - 0.4f));
        TurnFlippers(pose, 14f * Wave(2f * time));
        pose.Rise = new Vector3(0f, 0.02f * Wave(2f * time), 0f);
    }

    private static void Row(Pose pose, float time)
    {
        pose.Turns[Bone.Body].Z = 3f * Wave(time);
        // The left arm moves with the second leg and the right arm with the first, half a period
        // apart, so the pairs take turns.
        pose.Turns[Bone.LeftArm].X = -28f * Wave(time);
        pose.Turns[Bone.RightArm].X = -28f * Wave(time + 0.5f);
        pose.Turns[Bone.FirstLeg].X = -24f * Wave(time + 0.5f);
        pose.Turns[Bone.FirstLeg + 1].X = -24f * Wave(time);
    }

    private static void Bob(Pose pose, float time)
    {
        var heave = Bump(0.1f, 0.6f, time);
        pose.Turns[Bone.Body].X = 3f * Bump(0.6f, 0.95f, time) - 7f * heave;
        // What the body gains in height it loses in length: 1.07 * 0.93 is about 1, so it seems to
        // keep its bulk.
        pose.Stretches[Bone.Body] = new Vector3(1f, 1f + 0.07f * heave, 1f - 0.07f * heave);
        pose.Turns[Bone.Neck].X = 6f * heave;
        // Both arms share one phase and push together, unlike in Row.
        pose.Turns[Bone.LeftArm] = new Vector3(-28f * Wave(time), 0f, 8f * heave);
        pose.Turns[Bone.RightArm] = new Vector3(-28f * Wave(time), 0f, -8f * heave);
        pose.Turns[Bone.Tail].X = 9f * Wave(time + 0.3f);
    }

    private static void TurnFlippers(Pose pose, float outward)
    {
        // Opposite signs mirror the two sides. Only Z is written, so a swing already set on X is
        // kept.
        pose.Turns[Bone.LeftArm].Z = outward;
        pose.Turns[Bone.RightArm].Z = -outward;
    }

    private static void BendTail(Pose pose, float root, float tip)
    {
        pose.Turns[Bone.Tail].X = root;
        pose.Turns[Bone.TailTip].X = tip;
    }
}
