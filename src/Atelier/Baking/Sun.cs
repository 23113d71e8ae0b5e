namespace Atelier.Baking;

/// <summary>Where the light comes from.</summary>
/// <param name="East">How far it stands towards the viewer's lower right.</param>
/// <param name="South">How far it stands towards his lower left.</param>
public sealed record Sun(float East, float South)
{
    /// <summary>It shines on everything from the viewer's left.</summary>
    public static Sun Usual { get; } = new(-0.24f, 0.62f);

    /// <summary>It shines from his right. Seen mirrored, on an island, that is as usual.</summary>
    public static Sun Mirrored { get; } = new(Usual.South, Usual.East);

    public Vector3 Direction { get; } = Vector3.Normalize(new(East, 0.74f, South));

    /// <summary>Shadows fall from a steeper sun than the light: they stay short and tidy.</summary>
    public Vector3 ShadowDirection { get; } = Vector3.Normalize(new(East, 1.10f, South));
}
