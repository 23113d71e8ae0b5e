/*
 * Advances its player each frame and rebuilds its single quad only when the sprite changes, so the
 * pen's Version stays put meanwhile.
 */
namespace Engine.Drawing;

/// <summary>Shows a figure in the world, standing where its node is.</summary>
public sealed class FigureView : Drawn
{
    private readonly Pen _pen = new(quads: 1);
    private Sprite? _sprite;

    public FigurePlayer Player { get; } = new();

    protected internal override Pen Shape => _pen;

    protected override void OnFrame()
    {
        // Collect sets SeenFrame; last frame's sighting still counts.
        Player.IsSeen = SeenFrame >= Clock.Frame - 1;
        var sprite = Player.Advance(Clock.Delta);
        if (sprite == _sprite) return;
        _sprite = sprite;
        _pen.Clear();
        if (sprite is null) return;
        // Puts the pivot at the node's origin.
        _pen.Quad(
            sprite, new Rect(-sprite.Pivot.X * sprite.Size.X, -sprite.Pivot.Y * sprite.Size.Y, sprite.Size.X, sprite.Size.Y), Color8.White);
    }
}
