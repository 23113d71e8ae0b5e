namespace Engine.Host.Drawing;

/// <summary>
/// Where on a texture an image lies: the texture coordinates of its lower left corner, and how far they run over the image.
/// </summary>
internal readonly record struct ImagePlace(uint Texture, Vector2 Origin, Vector2 Span)
{
    /// <summary>How many pixels of the texture the image itself has, without its bleed.</summary>
    public Vector2 Texels { get; init; }

    public Vector2 Map(Vector2 uv) => Origin + uv * Span;
}
