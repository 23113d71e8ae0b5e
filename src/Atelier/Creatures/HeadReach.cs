namespace Atelier.Creatures;

/// <summary>
/// How a head gets down to the ground. Long necks turn; short ones sink, so that the face stays in view. Found once for each
/// animal: the chin just touches.
/// </summary>
internal sealed class HeadReach
{
    private readonly Creature _creature;

    public HeadReach(Creature creature)
    {
        _creature = creature;
        for (var share = 0f; share <= 1f; share += 0.02f)
        {
            (NeckTurn, NeckDrop, Crouch) = creature.HasShortNeck
                ? (24f * share, 0.26f * share, 8f * share)
                : (118f * share, 0f, 17f * share * share);
            var pose = new Pose();
            LowerHead(pose, 1f);
            if (ChinHeight(pose) < 0.035f) break;
        }

        while (creature.HasShortNeck && RestDrop < 0.25f)
        {
            RestDrop += 0.01f;
            var pose = new Pose();
            LieDown(pose);
            if (ChinHeight(pose) < 0.03f) break;
        }
    }

    public float NeckTurn { get; private set; }

    public float NeckDrop { get; private set; }

    public float Crouch { get; private set; }

    /// <summary>How far the neck sinks when the animal lies.</summary>
    public float RestDrop { get; private set; }

    /// <param name="share">From 0 to 1, where the head is on the ground.</param>
    public void LowerHead(Pose pose, float share)
    {
        pose.Turns[Bone.Neck].X += NeckTurn * share;
        pose.Shifts[Bone.Neck] += new Vector3(0f, -NeckDrop, NeckDrop * 0.25f) * share;
        // Down there it is held up again: grazers see who comes, and we see their faces.
        pose.Turns[Bone.Head].X += (_creature.HasShortNeck ? -14f : -0.52f * NeckTurn) * share;
        pose.Turns[Bone.Body].X += Crouch * share;
        pose.Shifts[Bone.Body].Y -= Crouch * 0.0035f * share;
        if (Crouch <= 9f) return;
        // Giraffes spread their front legs.
        var spread = 0.05f * share * (Crouch - 9f) / 9f;
        pose.Feet[0].X += spread;
        pose.Feet[1].X -= spread;
    }

    public void LieDown(Pose pose)
    {
        pose.Shifts[Bone.Body].Y = _creature.Anatomy.LegLength * -0.86f;
        pose.Turns[Bone.Neck].X = _creature.HasShortNeck ? 3f : 9f;
        pose.Shifts[Bone.Neck] = new Vector3(0f, -RestDrop, 0.02f);
    }

    private float ChinHeight(Pose pose)
    {
        var head = _creature.Skeleton.Take(pose)[Bone.Head];
        return _creature.Chin.Min(point => Vector3.Transform(point, head).Y) / _creature.Anatomy.Size;
    }
}
