namespace Engine.Ui;

/// <summary>Cuts off whatever below it reaches beyond its box.</summary>
public sealed class BoxClip : Component
{
    /// <summary>How much further than the box things may show.</summary>
    public Insets Margin { get; set; }

    internal BoxClip? Above { get; set; }

    /// <summary>The visible part of the world, less what the clips above cut off.</summary>
    internal Rect WorldRect
    {
        get
        {
            var rect = Node.RequireBox().Rect;
            var world = Node.World;
            var a = Vector2.Transform(new Vector2(rect.Left - Margin.Left, rect.Bottom - Margin.Bottom), world);
            var b = Vector2.Transform(new Vector2(rect.Right + Margin.Right, rect.Top + Margin.Top), world);
            var own = Rect.FromEdges(Math.Min(a.X, b.X), Math.Min(a.Y, b.Y), Math.Max(a.X, b.X), Math.Max(a.Y, b.Y));
            return Above is null ? own : own.Intersect(Above.WorldRect);
        }
    }

    protected internal override void OnAttached() => Node.RequireBox();

    protected override void OnEnable() => UiScreens.TreeChanged();

    protected override void OnDisable() => UiScreens.TreeChanged();
}
