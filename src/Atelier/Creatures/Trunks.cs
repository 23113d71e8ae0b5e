using static Atelier.Creatures.Curves;

namespace Atelier.Creatures;

/// <summary>Noses that are hands, and ears that are fans.</summary>
internal static class Trunks
{
    private const int Links = 9;

    /// <summary>It hangs down to just above the ground, whatever the height of the head.</summary>
    public static void Add(Sculptor body, float radius, float tipRadius, int color)
    {
        var root = body.FromHead(0f, body.Measures.Head.Y * -0.16f, body.Measures.Head.Z * 0.72f);
        var length = (root.Y - tipRadius) * (body.IsYoung ? 0.74f : 0.86f);
        var from = root;
        for (var i = 0; i < Links; i++)
        {
            // Out over the mouth, down, and a little ahead again at its tip.
            var along = (i + 0.5f) / Links;
            var rise = -90f + 58f * MathF.Pow(1f - along, 3f) + (body.IsYoung ? 105f : 70f) * MathF.Pow(along, 4f);
            var to = from + Sculptor.Direction(0f, rise) * (length * 1.06f / Links);
            var bone = Bone.Trunk + i * 3 / Links;
            if (i * 3 % Links == 0) body.Skeleton.Joints[bone] = from;
            body.On(bone, i == 0 ? 0.03f : 0.006f);
            body.Rod(from, to, float.Lerp(radius, tipRadius, i / (float)Links), float.Lerp(radius, tipRadius, (i + 1f) / Links), color);
            from = to;
        }
    }

    /// <summary>Fans itself, and lets its trunk swing.</summary>
    public static void Sway(Pose pose, Clip clip, float time)
    {
        var (fan, swing) = clip switch
        {
            Clip.Sleep => (3f * Wave(time), 0f),
            Clip.Sad => (-10f + 4f * Wave(time), 3f * Wave(time)),
            Clip.Happy => (20f + 26f * Wave(time * 4f), 0f),
            Clip.Special => (0f, 0f),
            _ => (8f + 20f * Wave(time * 2f), 7f * Wave(time)),
        };
        pose.Turns[Bone.LeftEar].Y -= fan;
        pose.Turns[Bone.RightEar].Y += fan;
        pose.Turns[Bone.Trunk].Z += swing;
        pose.Turns[Bone.TrunkBend].Z += swing * 0.8f;
        pose.Turns[Bone.TrunkTip] += new Vector3(swing, 0f, swing * 0.6f);
        switch (clip)
        {
            case Clip.Happy: Bend(pose, -50f, -45f, -50f + 12f * Wave(time * 4f)); break;
            case Clip.Sad: Bend(pose, 6f, 4f, -30f); break;
            // On the ground it lies ahead of the face.
            case Clip.Sleep: Bend(pose, -34f, -42f, -6f); break;
        }
    }

    /// <summary>Feels for a tuft of grass, and hands it to the mouth.</summary>
    public static void Feed(Creature creature, Pose pose, float time)
    {
        var down = Hold(0f, 0.14f, 0.30f, 0.48f, time);
        var up = Hold(0.34f, 0.52f, 0.74f, 0.96f, time);
        pose.Turns[Bone.Neck].X = 5f * down;
        pose.Turns[Bone.Head] = new Vector3(6f * down - 9f * up + 2.5f * Wave(time * 8f) * up, 0f, 0f);
        pose.Turns[Bone.Tail].Y = 16f * Wave(2f * time);
        Bend(pose, -14f * down - 42f * up, -10f * down + 92f * up, 50f * down * Wave(time * 6f) * 0.4f + 92f * up);
    }

    /// <summary>For all the park to hear.</summary>
    public static void Trumpet(Creature creature, Pose pose, float time)
    {
        var up = Hold(0.06f, 0.30f, 0.78f, 0.97f, time);
        var blow = Hold(0.26f, 0.36f, 0.68f, 0.80f, time);
        var shake = Wave(time * 10f) * blow;
        pose.Turns[Bone.Body].X = -7f * up;
        pose.Turns[Bone.Neck].X = -10f * up;
        pose.Turns[Bone.Head] = new Vector3(-15f * up, 1.5f * shake, 0f);
        Bend(pose, -92f * up, -38f * up + 4f * shake, 14f * up - 22f * blow + 7f * shake);
        // He puts one foot forward for it.
        pose.Feet[0] = new Vector3(0f, 0.13f * Hold(0.12f, 0.30f, 0.70f, 0.86f, time), 0.07f * up);
        pose.Toes[0] = 25f * Hold(0.12f, 0.30f, 0.70f, 0.86f, time);
        pose.Turns[Bone.Tail] = new Vector3(60f * up, 12f * Wave(3f * time), 0f);
        pose.Turns[Bone.LeftEar].Y = -30f * up - 7f * shake;
        pose.Turns[Bone.RightEar].Y = 30f * up + 7f * shake;
        if (blow > 0.4f) pose.Laugh();
    }

    /// <summary>Degrees at each joint; ahead and up is below 0.</summary>
    private static void Bend(Pose pose, float root, float middle, float tip)
    {
        pose.Turns[Bone.Trunk].X += root;
        pose.Turns[Bone.TrunkBend].X += middle;
        pose.Turns[Bone.TrunkTip].X += tip;
    }
}
