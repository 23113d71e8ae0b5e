using static Atelier.Creatures.Curves;

namespace Atelier.Creatures;

/// <summary>How all animals of one body plan move; what is a species' own is its special act.</summary>
internal abstract class Motion(Creature creature)
{
    private const float BlinkAt = 0.62f;
    private const float BlinkTime = 0.07f;

    protected Creature Creature => creature;

    protected Anatomy Anatomy => creature.Anatomy;

    public Pose At(Clip clip, float time)
    {
        var pose = new Pose();
        if (time is > BlinkAt and < BlinkAt + BlinkTime) pose.CloseEyes();
        Rest(pose, time);
        switch (clip)
        {
            case Clip.Idle: Idle(pose, time); break;
            case Clip.Happy: Happy(pose, time); break;
            case Clip.Sad: Sad(pose, time); break;
            case Clip.Walk: Walk(pose, time); break;
            case Clip.Eat when creature.Anatomy.Meal is { } meal: meal(creature, pose, time); break;
            case Clip.Eat: Eat(pose, time); break;
            case Clip.Sleep: Sleep(pose, time); break;
            default: creature.Anatomy.Special(creature, pose, time); break;
        }

        MoveEars(pose, clip, time);
        creature.Anatomy.Habit?.Invoke(pose, clip, time);
        return pose;
    }

    /// <summary>They tell from afar how an animal feels: hanging, flying, or turning after a fly.</summary>
    private static void MoveEars(Pose pose, Clip clip, float time)
    {
        var (outward, back) = clip switch
        {
            Clip.Sad => (38f, -12f),
            Clip.Sleep => (20f, -26f),
            Clip.Happy => (14f * Wave(time * 2f + 0.1f), 0f),
            Clip.Walk => (5f * Wave(time * 2f), 0f),
            _ => (0f, 0f),
        };
        var (left, right) = clip is Clip.Idle or Clip.Eat ? (Bump(0.36f, 0.46f, time), Bump(0.80f, 0.90f, time)) : (0f, 0f);
        pose.Turns[Bone.LeftEar] = new Vector3(back - 26f * left, 0f, -outward - 24f * left);
        pose.Turns[Bone.RightEar] = new Vector3(back - 26f * right, 0f, outward + 24f * right);
    }

    /// <summary>What never stops, whatever else it does.</summary>
    protected virtual void Rest(Pose pose, float time)
    {
    }

    protected abstract void Idle(Pose pose, float time);

    protected abstract void Happy(Pose pose, float time);

    protected abstract void Sad(Pose pose, float time);

    protected abstract void Walk(Pose pose, float time);

    protected abstract void Eat(Pose pose, float time);

    protected abstract void Sleep(Pose pose, float time);

    protected static void Breathe(Pose pose, float time, float depth = 0.012f) =>
        pose.Stretches[Bone.Body] = new Vector3(1f + depth * Wave(time), 1f + depth * Wave(time), 1f);

    /// <summary>Ducks, stretches in the air and is squashed as it lands; answers how much it is in the air.</summary>
    protected static float Hop(Pose pose, float time, float height)
    {
        var air = Bump(0.25f, 0.75f, time);
        var squash = Bump(0.05f, 0.28f, time) + 0.8f * Bump(0.74f, 0.95f, time);
        pose.Shifts[Bone.Body].Y = -0.045f * squash;
        pose.Stretches[Bone.Body] = new Vector3(1f + 0.06f * squash - 0.03f * air, 1f - 0.08f * squash + 0.05f * air, 1f + 0.04f * squash);
        pose.Rise = new Vector3(0f, height * air, 0f);
        return air;
    }

    /// <summary>On the ground a foot goes back as fast as the animal comes forward, then it swings ahead.</summary>
    /// <param name="onGround">The share of the time that it stands.</param>
    protected void Step(Pose pose, int foot, float time, float lift, float onGround)
    {
        time = Fraction(time);
        var reach = creature.Stride * onGround / 2f;
        if (time < onGround)
        {
            pose.Feet[foot].Z = reach - 2f * reach * time / onGround;
            return;
        }

        var swing = (time - onGround) / (1f - onGround);
        pose.Feet[foot] = new Vector3(0f, lift * MathF.Sin(swing * MathF.PI), 2f * reach * swing * swing * (3f - 2f * swing) - reach);
        pose.Toes[foot] = 28f * Wave(swing) * (swing < 0.5f ? 1f : 0.6f);
    }
}
