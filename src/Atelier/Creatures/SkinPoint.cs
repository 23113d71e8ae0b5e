using Atelier.Modelling;

namespace Atelier.Creatures;

/// <summary>A point of the skin where it was modelled, and the bones that it follows.</summary>
/// <param name="Open">How much of the sky it sees.</param>
internal readonly record struct SkinPoint(
    Vector3 Position, Vector3 Normal, Substance Substance, float Open, Pull First, Pull Second, Pull Third)
{
    public Vector3 PositionIn(ReadOnlySpan<Matrix4x4> bones)
    {
        var position = Vector3.Transform(Position, bones[First.Bone]) * First.Share;
        if (Second.Share > 0f) position += Vector3.Transform(Position, bones[Second.Bone]) * Second.Share;
        if (Third.Share > 0f) position += Vector3.Transform(Position, bones[Third.Bone]) * Third.Share;
        return position;
    }

    public Vector3 NormalIn(ReadOnlySpan<Matrix4x4> bones)
    {
        var normal = Vector3.TransformNormal(Normal, bones[First.Bone]) * First.Share;
        if (Second.Share > 0f) normal += Vector3.TransformNormal(Normal, bones[Second.Bone]) * Second.Share;
        if (Third.Share > 0f) normal += Vector3.TransformNormal(Normal, bones[Third.Bone]) * Third.Share;
        return Vector3.Normalize(normal);
    }
}

internal readonly record struct Pull(int Bone, float Share);
