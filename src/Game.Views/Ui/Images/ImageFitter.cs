/*
 * Sizes its node to the sprite of a picture, within a greatest width and height, whenever the
 * layout runs, the component is enabled or the picture's vertices change.
 */
namespace Brambleholt.Ui;

/// <summary>Gives a picture its own size, made smaller where that is more than there is room for.</summary>
public sealed class ImageFitter : Component, ILayoutController
{
    public required Picture Image { get; init; }

    public required float MaxWidth { get; init; }

    public required float MaxHeight { get; init; }

    public void Arrange(Axis axis) => Resize();

    public void Resize()
    {
        if (Image.ShownSprite is not { } sprite || MaxWidth <= 0f || MaxHeight <= 0f) return;
        // One factor for both sides keeps the proportions, and the 1 prevents enlarging: a sprite
        // of 400 by 100 with room for 200 by 100 gets the factor 0.5 and becomes 200 by 50.
        var size = sprite.Size * Math.Min(1f, Math.Min(MaxWidth / sprite.Size.X, MaxHeight / sprite.Size.Y));
        var box = Node.RequireBox();
        box.SetSizeKeepingAnchors(Axis.Horizontal, size.X);
        box.SetSizeKeepingAnchors(Axis.Vertical, size.Y);
    }

    protected override void OnEnable()
    {
        Image.VerticesChanged += Resize;
        Resize();
    }

    protected override void OnDisable() => Image.VerticesChanged -= Resize;
}
