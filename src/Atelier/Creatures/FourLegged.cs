/*
 * Sets the pose of a four-legged animal for one moment of a clip: the overrides write turns,
 * shifts and foot offsets into the Pose they are given. Whatever depends on the animal's build is
 * worked out once in the constructor: the knee bend, the hanging tail and, through HeadReach, the
 * way to the ground. Walk hands over to HopAlong for hopping animals. Feet 0 and 1 are the front
 * pair, 2 and 3 the hind pair, and the offset tables rely on that order.
 */
using static Atelier.Creatures.Curves;

namespace Atelier.Creatures;

internal sealed class FourLegged : Motion
{
    /// <summary>Which part of the cycle each foot is in.</summary>
    private static readonly float[] Steps = [0f, 0.5f, 0.75f, 0.25f];
    /// <summary>
    /// Front feet sit at 0.46 and 0.54, hind feet at 0 and 0.04, so the two of a pair move almost
    /// together, about half a cycle away from the other pair.
    /// </summary>
    private static readonly float[] Hops = [0.46f, 0.54f, 0f, 0.04f];

    /// <summary>
    /// Its constructor tries pose after pose until the chin is low enough, so it is built once here
    /// and not in the clips.
    /// </summary>
    private readonly HeadReach _reach;
    private readonly float _bend;
    private readonly float _tailDown;
    private readonly float _tipDown;

    public FourLegged(Creature creature) : base(creature)
    {
        _reach = new HeadReach(creature);
        // Half a leg, but at most 0.1: a leg of 0.105 gives 0.0525, one of 0.20 just reaches the
        // limit.
        _bend = Math.Min(Anatomy.LegLength * 0.5f, 0.1f);
        // Without tail colours, or with four or fewer, the tail counts as four links; a longer
        // list counts in full.
        var links = Anatomy.TailColors is { Length: > 4 } colors ? colors.Length : 4;
        // Turns the tail down from its own rise and curl, and never upwards. A rise of -62 and a
        // curl of -4 over four links give 40, which Min cuts to 0, as such a tail hangs already.
        _tailDown = Math.Min(0f, -(Anatomy.TailRise + Anatomy.TailCurl * links * 0.25f + 26f));
        _tipDown = 10f - Anatomy.TailCurl * links * 0.5f;
    }

    protected override void Idle(Pose pose, float time)
    {
        Breathe(pose, time);
        pose.Turns[Bone.Head] = new Vector3(2f * Wave(time), 9f * Wave(time + 0.1f), 3f * Swing(time));
        pose.Turns[Bone.Neck].X = 1.5f * Swing(time);
        WagTail(pose, 14f * Wave(2f * time), 12f * Wave(2f * time - 0.15f));
        pose.Shifts[Bone.Body].X = 0.006f * Wave(time);
    }

    protected override void Walk(Pose pose, float time)
    {
        if (Anatomy.IsHopping)
        {
            HopAlong(pose, time);
            return;
        }

        for (var foot = 0; foot < 4; foot++) Step(pose, foot, time + Steps[foot], _bend * 0.62f, 0.62f);
        pose.Shifts[Bone.Body].Y = 0.010f * Swing(2f * time + 0.1f) - 0.012f;
        pose.Turns[Bone.Body] = new Vector3(1.2f * Wave(2f * time), 0f, 2.2f * Wave(time + 0.06f));
        pose.Turns[Bone.Neck].X = 3f * Wave(2f * time + 0.2f);
        pose.Turns[Bone.Head] = new Vector3(-2f * Wave(2f * time + 0.3f), 0f, -2f * Wave(time + 0.06f));
        WagTail(pose, 14f * Wave(time), 16f * Wave(time - 0.18f));
    }

    protected override void Happy(Pose pose, float time)
    {
        var jump = Fraction(time * 2f);
        var air = Hop(pose, jump, 0.10f);
        for (var foot = 0; foot < 4; foot++)
        {
            pose.Feet[foot] = new Vector3(0f, 0.35f * _bend, foot < 2 ? 0.05f : -0.05f) * air;
            pose.Toes[foot] = 25f * air;
        }

        pose.Turns[Bone.Body].X = -7f * Wave(jump) * air;
        pose.Turns[Bone.Neck].X = -8f * air;
        pose.Turns[Bone.Head] = new Vector3(-6f * air, 0f, 9f * Wave(time));
        pose.Turns[Bone.Tail].X = 18f;
        // WagTail writes only the sideways turn, so the lift of 18 set just before stays.
        WagTail(pose, 34f * Wave(4f * time), 28f * Wave(4f * time - 0.1f));
        if (air > 0.35f) pose.Laugh();
    }

    protected override void Sad(Pose pose, float time)
    {
        var isShort = Creature.HasShortNeck;
        Breathe(pose, time, 0.016f);
        pose.Shifts[Bone.Body].Y = _bend * -0.25f;
        pose.Turns[Bone.Body].X = 2f;
        // Long necks hang by 0.42 of the turn that brings the chin to the ground, up to 42, a
        // limit met at a NeckTurn of 100. Short necks barely turn and sink by 0.06 instead.
        pose.Turns[Bone.Neck].X = isShort ? 8f + Wave(time) : Math.Min(42f, _reach.NeckTurn * 0.42f) + 2f * Wave(time);
        if (isShort) pose.Shifts[Bone.Neck].Y = -0.06f;
        // It hangs its head, and looks up at us from there.
        pose.Turns[Bone.Head] = new Vector3(isShort ? -8f : -24f, 7f * Wave(time), 7f);
        DropTail(pose, 0f, 0f);
        pose.OpenEyes(0.55f + 0.05f * Wave(time));
    }

    protected override void Eat(Pose pose, float time)
    {
        var down = Hold(0f, 0.18f, 0.82f, 1f, time);
        _reach.LowerHead(pose, down * (0.95f - 0.05f * Wave(time * 3f)));
        // Added, not assigned: LowerHead has just turned the head back up, and the nibbling goes
        // on top of that.
        pose.Turns[Bone.Head].X += 3.5f * Wave(time * 6f) * down;
        WagTail(pose, 16f * Wave(2f * time), 14f * Wave(2f * time - 0.15f));
    }

    protected override void Sleep(Pose pose, float time)
    {
        Breathe(pose, time, 0.022f);
        // LieDown assigns the body's height and the neck's whole shift, so changes to those belong
        // after this call.
        _reach.LieDown(pose);
        for (var foot = 0; foot < 4; foot++) pose.Feet[foot] = new Vector3(foot % 2 == 0 ? 0.012f : -0.012f, 0f, foot < 2 ? 0.075f : 0.06f);
        pose.Turns[Bone.Head] = new Vector3(Wave(time) - 12f, 6f, 9f);
        // A tail is a blanket: it lies around the body.
        DropTail(pose, 82f, 62f);
        pose.CloseEyes();
    }

    private void HopAlong(Pose pose, float time)
    {
        for (var foot = 0; foot < 4; foot++) Step(pose, foot, time + Hops[foot], _bend, 0.5f);
        pose.Shifts[Bone.Body].Y = 0.045f * Math.Abs(Wave(time));
        pose.Turns[Bone.Body].X = -11f * Wave(time + 0.08f);
        pose.Turns[Bone.Head].X = 8f * Wave(time + 0.02f);
        pose.Turns[Bone.Tail].X = 10f * Wave(time);
    }

    private static void WagTail(Pose pose, float root, float tip)
    {
        pose.Turns[Bone.Tail].Y = root;
        pose.Turns[Bone.TailTip].Y = tip;
    }

    /// <summary>
    /// Replaces the whole turn of both tail bones, unlike WagTail, so no earlier lift or wag is
    /// left over.
    /// </summary>
    private void DropTail(Pose pose, float root, float tip)
    {
        pose.Turns[Bone.Tail] = new Vector3(_tailDown, root, 0f);
        pose.Turns[Bone.TailTip] = new Vector3(_tipDown, tip, 0f);
    }
}
