/*
 * Fills in a Pose for each clip of an animal on two legs, at a given time. The anatomy decides
 * between variants: wings or arms, upright or not, tall or short, paws held or free. The
 * constructor works out what stays the same for a creature, and the clips only read it. Several
 * clips call a helper such as Breathe or LieOnBack first and then set or add single joints on top,
 * so the order of those lines matters.
 */
using static Atelier.Creatures.Curves;

namespace Atelier.Creatures;

/// <summary>Birds, and those who sit up. Arms and wings are the same bones.</summary>
internal sealed class TwoLegged : Motion
{
    /// <summary>
    /// Feet are numbered as for four legs, and these two take the last two places in pose.Feet and
    /// pose.Toes.
    /// </summary>
    private const int LeftFoot = 2;
    private const int RightFoot = 3;

    /// <summary>
    /// Null for upright animals, which is how Eat tells them from those that lower their heads to
    /// the food.
    /// </summary>
    private readonly HeadReach? _reach;
    private readonly bool _isTall;

    /// <summary>Where the left hand lies when it has nothing to do.</summary>
    private readonly Vector3 _lap;

    public TwoLegged(Creature creature) : base(creature)
    {
        _isTall = Anatomy.LegLength > 0.2f;
        // Ahead of the belly by most of an arm's radius, so that the hand lies on it and not in
        // it. For the right hand, X is negated where it is used.
        _lap = new Vector3(Anatomy.Body.X * 0.42f, Anatomy.LegLength + Anatomy.Body.Y * 0.62f, Anatomy.Body.Z + Anatomy.ArmRadius * 0.8f);
        if (!Anatomy.IsUpright) _reach = new HeadReach(creature);
    }

    protected override void Idle(Pose pose, float time)
    {
        Breathe(pose, time);
        pose.Turns[Bone.Head] = new Vector3(2f * Wave(time), 14f * Wave(time), 3f * Swing(time));
        pose.Turns[Bone.Body].Z = 1.5f * Wave(time);
        TurnArms(pose, 3f * Wave(time), 3f + 2f * Wave(time));
        pose.Turns[Bone.Tail].Y = 8f * Wave(2f * time);
    }

    protected override void Walk(Pose pose, float time)
    {
        // Short legs lift less: a length of 0.05 gives 0.04, and from 0.125 on it stays at 0.07.
        var lift = Math.Min(0.07f, Anatomy.LegLength * 0.4f + 0.02f);
        Step(pose, LeftFoot, time, lift, 0.56f);
        // Half a cycle behind the other foot, so that they take turns.
        Step(pose, RightFoot, time + 0.5f, lift, 0.56f);
        var waddle = (_isTall ? 2.5f : 7f) * Swing(time + 0.03f);
        pose.Shifts[Bone.Body] = new Vector3(-0.012f * Swing(time + 0.03f), 0.008f * Swing(2f * time), 0f);
        pose.Turns[Bone.Body] = new Vector3(Anatomy.IsUpright ? 3f : 0f, 0f, waddle);
        // The head turns back by 0.8 of the waddle and so stays nearly level: against 7 degrees of
        // the body it sets -5.6.
        pose.Turns[Bone.Head] = new Vector3(_isTall ? 5f * Wave(2f * time) : 0f, 0f, waddle * -0.8f);
        if (_isTall) pose.Turns[Bone.Neck].X = 4f * Wave(2f * time + 0.25f);
        if (Anatomy.HasWings) TurnArms(pose, 0f, 10f + 5f * Wave(time));
        else TurnArms(pose, 0f, 5f, swing: -16f * Swing(time));
        pose.Turns[Bone.Tail].Y = 12f * Wave(time);
    }

    protected override void Happy(Pose pose, float time)
    {
        var air = Hop(pose, Fraction(time * 2f), 0.10f);
        // Feet don't follow the body's joint, as Skeleton places them by their own offsets, so
        // they get a small lift and a tilt of their own.
        pose.Feet[LeftFoot].Y = pose.Feet[RightFoot].Y = 0.02f * air;
        pose.Toes[LeftFoot] = pose.Toes[RightFoot] = 25f * air;
        if (Anatomy.HasWings) UprightActs.OpenWings(Creature, pose, 0.35f + 0.65f * air, 70f);
        else TurnArms(pose, (Anatomy.HoldsPaws ? -100f : -165f) * Hold(0f, 0.16f, 0.84f, 1f, time), 14f + 12f * air);
        pose.Turns[Bone.Head] = new Vector3(-10f * air, 0f, 9f * Wave(time));
        pose.Turns[Bone.Tail].Y = 20f * Wave(4f * time);
        if (air > 0.35f) pose.Laugh();
    }

    protected override void Sad(Pose pose, float time)
    {
        Breathe(pose, time, 0.016f);
        // Seen from above, a head that hung lower would have no face.
        pose.Turns[Bone.Body].X = 5f;
        // A tall one shows its grief by bending its neck. A short one bends it by only 3 degrees,
        // and the neck sinks by 0.025 instead.
        pose.Turns[Bone.Neck].X = _isTall ? 20f : 3f;
        if (!_isTall) pose.Shifts[Bone.Neck].Y = -0.025f;
        pose.Turns[Bone.Head] = new Vector3(_isTall ? 8f : 0f, 8f * Wave(time), 11f);
        TurnArms(pose, 6f, -2f);
        pose.Shifts[Bone.Body].Y = -0.012f;
        pose.OpenEyes(0.55f);
    }

    protected override void Eat(Pose pose, float time)
    {
        if (_reach is not null)
        {
            var down = Hold(0f, 0.2f, 0.8f, 1f, time);
            // The two bumps follow each other without overlapping, and each raises the lowered
            // head by up to a tenth of the way: two bites.
            _reach.LowerHead(pose, down * (1f - 0.10f * (Bump(0.2f, 0.5f, time) + Bump(0.5f, 0.8f, time))));
            // Added after LowerHead, to keep the turn it leaves there. The factor lets the chewing
            // fade out as the head comes up.
            pose.Turns[Bone.Head].X += 6f * Wave(time * 6f) * down;
        }
        else if (Anatomy.HasWings)
        {
            var peck = Bump(0.05f, 0.5f, time) + Bump(0.5f, 0.95f, time);
            pose.Turns[Bone.Body].X = 26f * peck;
            pose.Turns[Bone.Head].X = 34f * peck;
            TurnArms(pose, 0f, 12f * peck);
        }
        else
        {
            pose.Turns[Bone.Body].X = 4f;
            pose.Turns[Bone.Head].X = 10f + 5f * Wave(time * 6f);
            if (Anatomy.HoldsPaws)
            {
                TurnArms(pose, 4f * Wave(time * 3f) - 62f, -14f);
                // Held paws are only turned at the arm; the reaching below is for hands that are
                // free.
                return;
            }

            // The left hand goes to the mouth and bobs a little, while the right one rests at the
            // mirrored lap.
            var mouth = Creature.Chin[0] + new Vector3(0.045f, -0.03f + 0.012f * Wave(time * 3f), 0.02f);
            UprightActs.Reach(Creature, pose, 1f, mouth);
            UprightActs.Reach(Creature, pose, -1f, _lap * new Vector3(-1f, 1f, 1f));
        }
    }

    protected override void Sleep(Pose pose, float time)
    {
        Breathe(pose, time, 0.02f);
        pose.CloseEyes();
        if (Anatomy.HasWings) Roost(pose, time);
        else Sprawl(pose, time);
    }

    /// <summary>A ball of feathers without feet.</summary>
    private void Roost(Pose pose, float time)
    {
        // The feet stay on the ground while the body sinks by 0.8 of the leg's length, so
        // StretchLeg squeezes the legs short.
        pose.Shifts[Bone.Body].Y = Anatomy.LegLength * -0.8f;
        pose.Feet[LeftFoot].Z = pose.Feet[RightFoot].Z = 0.03f;
        if (Anatomy.IsUpright)
        {
            // Wider and flatter, multiplied so that a stretch set before is kept. Birds that are
            // neither upright nor long in the neck get no more than the sinking above.
            pose.Stretches[Bone.Body] *= new Vector3(1.08f, 0.86f, 1.10f);
            pose.Shifts[Bone.Neck].Y = Anatomy.Body.Y * -0.16f;
            pose.Turns[Bone.Head] = new Vector3(12f + 2f * Wave(time), 10f, 12f);
        }
        else if (!Creature.HasShortNeck)
        {
            pose.Turns[Bone.Neck].X = -16f;
            pose.Turns[Bone.Head] = new Vector3(30f, 0f, 8f);
        }
    }

    /// <summary>All fours in the air, its paws on its belly: nobody could wish it harm.</summary>
    private void Sprawl(Pose pose, float time)
    {
        UprightActs.LieOnBack(Creature, pose, 1f);
        pose.Turns[Bone.Head] = new Vector3(16f + Wave(time), 0f, 10f);
        pose.Toes[LeftFoot] = -14f + 4f * Wave(time);
        pose.Toes[RightFoot] = -14f - 4f * Wave(time);
        if (Anatomy.HoldsPaws) return;
        UprightActs.Reach(Creature, pose, 1f, _lap);
        UprightActs.Reach(Creature, pose, -1f, _lap * new Vector3(-1f, 1f, 1f));
    }

    /// <param name="forward">Degrees for both; with <paramref name="swing"/> one goes ahead and one back.</param>
    private static void TurnArms(Pose pose, float forward, float outward, float swing = 0f)
    {
        // Outward has opposite signs because the arms mirror each other, while forward is the same
        // for both. With forward 0, outward 5 and swing -16, the left arm gets (-16, 0, 5) and the
        // right (16, 0, -5), added to what the pose already holds.
        pose.Turns[Bone.LeftArm] += new Vector3(forward + swing, 0f, outward);
        pose.Turns[Bone.RightArm] += new Vector3(forward - swing, 0f, -outward);
    }
}
