namespace Engine.Ground;

/// <summary>What the sea around an island is like.</summary>
/// <param name="Color">Where it is neither shallow nor deep.</param>
/// <param name="HasIce">Floes drift on it.</param>
public sealed record SeaLook(Vector3 Color, bool HasIce = false)
{
    public static readonly SeaLook Mild = new(new Vector3(0.247f, 0.706f, 0.847f));
    public static readonly SeaLook Tropical = new(new Vector3(0.200f, 0.765f, 0.820f));
    public static readonly SeaLook Icy = new(new Vector3(0.285f, 0.640f, 0.815f), HasIce: true);
    public static readonly SeaLook Stormy = new(new Vector3(0.225f, 0.600f, 0.735f));
}
