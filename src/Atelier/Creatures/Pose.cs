namespace Atelier.Creatures;

/// <summary>
/// How a body stands at one moment: what each bone does from where it was modelled. Feet are told where to be on the ground,
/// so that they never slide by themselves.
/// </summary>
internal sealed class Pose
{
    private readonly Vector3[] _stretches = new Vector3[Bone.Count];

    public Pose()
    {
        Array.Fill(_stretches, Vector3.One);
        ShowEyes(Bone.Eyes);
    }

    /// <summary>Degrees around each axis.</summary>
    public Vector3[] Turns { get; } = new Vector3[Bone.Count];

    public Vector3[] Shifts { get; } = new Vector3[Bone.Count];

    public Vector3[] Stretches => _stretches;

    public Vector3[] Feet { get; } = new Vector3[4];

    /// <summary>Degrees by which each foot is bent.</summary>
    public float[] Toes { get; } = new float[4];

    /// <summary>Of the whole animal.</summary>
    public Vector3 Roll { get; set; }

    public Vector3 Rise { get; set; }

    public void OpenEyes(float share) => _stretches[Bone.Eyes].Y = Math.Min(_stretches[Bone.Eyes].Y, share);

    public void CloseEyes() => ShowEyes(Bone.SleepingEyes);

    public void Laugh() => ShowEyes(Bone.LaughingEyes);

    /// <summary>The others shrink and vanish in the head.</summary>
    private void ShowEyes(int shown)
    {
        foreach (var eyes in (ReadOnlySpan<int>)[Bone.Eyes, Bone.SleepingEyes, Bone.LaughingEyes])
            _stretches[eyes] = Vector3.One * (eyes == shown ? 1f : 0.01f);
    }
}
