namespace Brambleholt.Ui;

/// <summary>Colours the graphic beside it from top to bottom.</summary>
public sealed class UIGradient : Component, IMeshEffect
{
    public Color TopColor { get; set; } = Color.Black;

    public Color BottomColor { get; set; } = Color.White;

    /// <summary>Each corner by where it is between the highest and the lowest.</summary>
    public void Modify(Pen pen)
    {
        var vertices = pen.Vertices;
        var (bottom, top) = (float.MaxValue, float.MinValue);
        foreach (ref readonly var vertex in vertices) (bottom, top) = (Math.Min(bottom, vertex.Position.Y), Math.Max(top, vertex.Position.Y));
        foreach (ref var vertex in vertices) vertex.Color = Color.Lerp(BottomColor, TopColor, (vertex.Position.Y - bottom) / (top - bottom)).ToColor8();
    }

    protected override void OnEnable() => SetVerticesDirty();

    protected override void OnDisable() => SetVerticesDirty();

    private void SetVerticesDirty() => Node?.Get<Graphic>()?.SetVerticesDirty();
}
