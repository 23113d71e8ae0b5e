namespace Engine.Drawing;

/// <summary>
/// A picture by name. Its size is in design units (one unit is one pixel of a 1280 × 720 screen, or one unit of the
/// island), whatever density its pixels have. The model may hold sprites freely: nothing is drawn until it is seen.
/// </summary>
public sealed class Sprite(string name, Vector2 size, SpriteArt art) : ImageSource
{
    public string Name => name;

    public Vector2 Size => size;

    public SpriteArt Art => art;

    /// <summary>The point that stands on a position, as fractions from the lower left corner.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);

    /// <summary>What stays unstretched when the sprite is drawn as a frame.</summary>
    public Insets Border { get; init; }

    /// <summary>How far shadow or glow reach beyond <see cref="Size"/>; the art paints them, layout ignores them.</summary>
    public Insets Bleed { get; init; }

    public override string ToString() => name;
}
