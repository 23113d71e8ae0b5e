namespace Brambleholt.World;

/// <summary>An extent in tiles.</summary>
public readonly record struct GridSize(int U, int V)
{
    public static readonly GridSize One = new(1, 1);
    public static readonly GridSize Zero;

    public bool IsInvalid => U < 0 || V < 0;

    /// <summary>Of the same thing, mirrored or turned by a quarter.</summary>
    public GridSize Turned => new(V, U);

    public GridPoint Half => new(U * 0.5f, V * 0.5f);

    public long Magnitude => U * V;

    public override string ToString() => $"({U}x{V})";
}
