namespace Engine.Ui;

/// <summary>
/// Shows a figure in its box, as large as it fits when it stands still; wings and leaps may reach out. A still picture stands
/// in until it is ready.
/// </summary>
public sealed class FigurePicture : Graphic
{
    private Sprite? _sprite;
    private bool _isMoving;

    /// <summary>For machines that have enough to do with the rest.</summary>
    public static bool StandStill { get; set; }

    public FigurePlayer Player { get; } = new();

    public Sprite? Still { get; init; }

    protected override void OnFrame()
    {
        var next = Player.Advance(StandStill ? 0f : Clock.UnscaledDelta);
        _isMoving = next is not null;
        next ??= Still;
        if (next == _sprite) return;
        _sprite = next;
        SetVerticesDirty();
    }

    protected override void Fill(Pen pen)
    {
        if (_sprite is not { } sprite) return;
        var size = sprite.Size;
        var bounds = _isMoving ? Player.Figure!.Bounds : new Rect(-sprite.Pivot.X * size.X, -sprite.Pivot.Y * size.Y, size.X, size.Y);
        var box = Box.Rect;
        var scale = Math.Min(box.Width / bounds.Width, box.Height / bounds.Height);
        var foot = new Vector2(box.X + box.Width * 0.5f - (bounds.X + bounds.Width * 0.5f) * scale, box.Y - bounds.Y * scale);
        var corner = foot - sprite.Pivot * size * scale;
        pen.Quad(sprite, new Rect(corner.X, corner.Y, size.X * scale, size.Y * scale), Color8.White);
    }
}
