namespace Atelier.Baking;

/// <summary>What a ray met: how far away, and the colour as it goes into the picture.</summary>
internal readonly record struct Seen(float Depth, byte Red, byte Green, byte Blue, byte Opacity)
{
    /// <summary>As far as rays get that meet nothing.</summary>
    public const float Nowhere = 1e9f;

    public static readonly Seen Nothing = new(Nowhere, 0, 0, 0, 0);

    /// <param name="color">With its opacity, by which it is already lessened.</param>
    public static Seen At(float depth, Vector4 color)
    {
        color = color * 255f + new Vector4(0.5f);
        return new Seen(depth, (byte)color.X, (byte)color.Y, (byte)color.Z, (byte)color.W);
    }

    public Vector4 Color => new(Red, Green, Blue, Opacity);

    /// <summary>Whether both show the same surface in nearly the same colour.</summary>
    public bool IsLike(in Seen other)
    {
        const int shade = 5;
        return Depth < Nowhere && Math.Abs(Depth - other.Depth) < 0.25f && Opacity == other.Opacity
            && Math.Abs(Red - other.Red) <= shade && Math.Abs(Green - other.Green) <= shade && Math.Abs(Blue - other.Blue) <= shade;
    }
}
