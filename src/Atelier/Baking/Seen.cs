namespace Atelier.Baking;

/// <summary>What a ray met: how far away, and the colour as it goes into the picture.</summary>
/// <param name="Mirrored">Its colour where the light comes from the other side, if that is asked for.</param>
internal readonly record struct Seen(float Depth, Tint Color, Tint Mirrored)
{
    /// <summary>As far as rays get that meet nothing.</summary>
    public const float Nowhere = 1e9f;

    public static readonly Seen Nothing = new(Nowhere, default, default);

    /// <summary>Whether both show the same surface in nearly the same colour.</summary>
    public bool IsLike(in Seen other) =>
        Depth < Nowhere && Math.Abs(Depth - other.Depth) < 0.25f && Color.IsLike(other.Color) && Mirrored.IsLike(other.Mirrored);
}
