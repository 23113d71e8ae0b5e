namespace Brambleholt.Ui;

/// <summary>Changes the letters of a text after they have been laid out. Part of a text style.</summary>
public abstract record OMBTextEffectBase
{
    public abstract void Apply(Pen pen);
}

public sealed record OMBTextEffectGradient(Color TopColor, Color BottomColor, float ColorFadeOffset) : OMBTextEffectBase
{
    public GradientDirection Direction { get; init; }

    public override void Apply(Pen pen) => MeshEffectUtilities.ApplyGradient(pen, Direction, TopColor, BottomColor, ColorFadeOffset);
}

public sealed record OMBTextEffectOutline(Color Color, Vector2 Size) : OMBTextEffectBase
{
    public override void Apply(Pen pen) => MeshEffectUtilities.ApplyOutline(pen, Color, Size);
}

public sealed record OMBTextEffectShadow(Color Color, Vector2 Size) : OMBTextEffectBase
{
    public override void Apply(Pen pen) => MeshEffectUtilities.ApplyShadow(pen, Color, 0, pen.VertexCount, Size);
}
