namespace Atelier.Creatures;

/// <summary>The joints of a body, and where a pose takes them.</summary>
internal sealed class Skeleton
{
    private const float Degrees = MathF.PI / 180f;

    /// <summary>Where each bone turns; for feet, the ankle.</summary>
    public Vector3[] Joints { get; } = new Vector3[Bone.Count];

    /// <summary>Where hands hang when the animal just stands there: left, right.</summary>
    public Vector3[] Hands { get; } = new Vector3[2];

    public bool[] HasLeg { get; } = new bool[4];

    public float Size { get; init; } = 1f;

    public static Matrix4x4 Turn(Vector3 degrees) =>
        Matrix4x4.CreateFromYawPitchRoll(degrees.Y * Degrees, degrees.X * Degrees, degrees.Z * Degrees);

    /// <summary>Takes each bone's points from where they were modelled to where they are in the pose.</summary>
    public Matrix4x4[] Take(Pose pose)
    {
        var places = new Matrix4x4[Bone.Count];
        for (var bone = 0; bone < Bone.Count; bone++)
        {
            if (bone is >= Bone.FirstFoot and <= Bone.Ground) continue;
            var parent = Bone.ParentOf(bone);
            places[bone] = Own(pose, bone);
            if (parent >= 0) places[bone] *= places[parent];
        }

        for (var leg = 0; leg < 4; leg++)
        {
            if (HasLeg[leg]) StretchLeg(pose, leg, places);
            else places[Bone.FirstFoot + leg] = places[Bone.FirstLeg + leg];
        }

        var whole = Turn(pose.Roll) * Matrix4x4.CreateTranslation(pose.Rise) * Matrix4x4.CreateScale(Size);
        for (var bone = 0; bone < Bone.Count; bone++) places[bone] *= whole;
        places[Bone.Ground] = Matrix4x4.CreateScale(Size);
        return places;
    }

    /// <summary>Where the top of a leg is: a lifted paw hangs from it.</summary>
    public Vector3 HipIn(Pose pose, int leg) => Vector3.Transform(Joints[Bone.FirstLeg + leg], Own(pose, Bone.Body));

    private Matrix4x4 Own(Pose pose, int bone) =>
        Matrix4x4.CreateTranslation(-Joints[bone]) * Matrix4x4.CreateScale(pose.Stretches[bone])
        * Turn(pose.Turns[bone]) * Matrix4x4.CreateTranslation(Joints[bone] + pose.Shifts[bone]);

    /// <summary>From the hip, which moves with the body, to the foot, which stays where it was put.</summary>
    private void StretchLeg(Pose pose, int leg, Matrix4x4[] places)
    {
        var (oldHip, oldAnkle) = (Joints[Bone.FirstLeg + leg], Joints[Bone.FirstFoot + leg]);
        var hip = Vector3.Transform(oldHip, places[Bone.Body]);
        var ankle = oldAnkle + pose.Feet[leg];
        var (before, now) = (oldAnkle - oldHip, ankle - hip);
        var length = Math.Max(now.Length(), 0.012f) / before.Length();
        var axis = Vector3.Cross(before, now);
        var sine = axis.Length();
        var turn = sine < 1e-6f
            ? Quaternion.Identity
            : Quaternion.CreateFromAxisAngle(axis / sine, MathF.Atan2(sine, Vector3.Dot(before, now)));
        // A short leg is a thick one.
        var width = Math.Min(1.25f, MathF.Pow(length, -0.35f));
        places[Bone.FirstLeg + leg] = Matrix4x4.CreateTranslation(-oldHip) * Matrix4x4.CreateScale(width, length, width)
            * Matrix4x4.CreateFromQuaternion(turn) * Matrix4x4.CreateTranslation(hip);
        places[Bone.FirstFoot + leg] = Matrix4x4.CreateTranslation(-oldAnkle) * Turn(new Vector3(pose.Toes[leg], 0f, 0f))
            * Matrix4x4.CreateTranslation(ankle);
    }
}
