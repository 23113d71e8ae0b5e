namespace Engine.Ui;

/// <summary>Shows what is below it only where a sprite in its box is opaque: the rounded end of a progress bar.</summary>
public sealed class ShapeClip : Component
{
    private readonly ShapeMask _mask = new();

    public Sprite? Sprite { get; set; }

    internal ShapeMask WorldMask
    {
        get
        {
            var rect = Node.RequireBox().Rect;
            var world = Node.World;
            var a = Vector2.Transform(rect.Minimum, world);
            var b = Vector2.Transform(rect.Maximum, world);
            _mask.Image = Sprite;
            _mask.Place = Rect.FromEdges(a.X, a.Y, b.X, b.Y);
            return _mask;
        }
    }

    protected internal override void OnAttached() => Node.RequireBox();

    protected override void OnEnable() => UiScreens.TreeChanged();

    protected override void OnDisable() => UiScreens.TreeChanged();
}
