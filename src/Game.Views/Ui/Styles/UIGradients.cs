/*
 * Recolours the mesh of a neighbouring graphic, either across the whole shape or letter by letter.
 * The ApplyGradient overloads end in the one that stores the colours and marks the graphic dirty;
 * Modify then paints the vertices when the mesh is rebuilt. FrameGradient chooses the colours by
 * type from the frame table, and FrameGradientWithRays tints its rays to match.
 */
namespace Brambleholt.Ui;

public readonly record struct GradientColors(Color ColorA, Color ColorB, float ColorFadeOffset = 0f);

/// <summary>Colours the graphic beside it from one side to the other.</summary>
public abstract class UIGradientBase : Component, IMeshEffect
{
    public GradientDirection GradientDirection { get; init; }

    public Color TopColor { get; set; } = Color.Black;

    public Color BottomColor { get; set; } = Color.White;

    public float ColorFadeOffset { get; set; }

    public void ApplyGradient(Color topColor, Color bottomColor, float colorFadeOffset)
    {
        (TopColor, BottomColor, ColorFadeOffset) = (topColor, bottomColor, colorFadeOffset);
        // Setting the properties one by one does not do this; a change that must show at once goes
        // through ApplyGradient.
        SetVerticesDirty();
    }

    public void ApplyGradient(GradientColors colors) => ApplyGradient(colors.ColorA, colors.ColorB, colors.ColorFadeOffset);

    public void ApplyGradient(FrameGradientSettings settings) => ApplyGradient(settings.TopColor, settings.BottomColor, settings.ColorFadeOffset);

    public abstract void Modify(Pen pen);

    protected override void OnEnable() => SetVerticesDirty();

    protected override void OnDisable() => SetVerticesDirty();

    /// <summary>
    /// The null checks matter: an init such as FrameGradient.Type can get here while the object is
    /// still being built, before it has a node.
    /// </summary>
    private void SetVerticesDirty() => Node?.Get<Graphic>()?.SetVerticesDirty();
}

public class UIGradient : UIGradientBase
{
    public override void Modify(Pen pen) => MeshEffectUtilities.ApplyGradient(pen, GradientDirection, TopColor, BottomColor, ColorFadeOffset);
}

/// <summary>The whole gradient on every letter: the first colour at its top or right.</summary>
public sealed class UITextGradient : UIGradientBase
{
    public override void Modify(Pen pen)
    {
        var isVertical = GradientDirection is GradientDirection.TopToBottom or GradientDirection.BottomToTop;
        var vertices = pen.Vertices;
        for (var i = 0; i < vertices.Length; i++)
        {
            // Lower left, upper left, upper right, lower right.
            var isFirst = isVertical ? i % 4 is 1 or 2 : i % 4 is 2 or 3;
            // The offset shifts both ends alike: 0.2 gives weights of 1.2 and 0.2 for the top
            // colour.
            vertices[i].Color = Color.Lerp(BottomColor, TopColor, (isFirst ? 1f : 0f) + ColorFadeOffset).ToColor8();
        }
    }
}

/// <summary>A gradient that is chosen by what the thing is.</summary>
public class FrameGradient : UIGradient
{
    public FrameGradientType Type
    {
        init => ApplyStyle(value);
    }

    public void ApplyStyle(FrameGradientType frameGradientType)
    {
        if (frameGradientType != FrameGradientType.None) ApplyStyle(FrameGradientAssetCollection.GetAsset(frameGradientType));
    }

    public virtual void ApplyStyle(FrameGradientSettings? settings)
    {
        if (settings is not null) ApplyGradient(settings);
    }
}

public sealed class FrameGradientWithRays : FrameGradient
{
    public required Rays Rays { get; init; }

    public override void ApplyStyle(FrameGradientSettings? settings)
    {
        // The Type init already calls this override, so an object initializer has to set Rays
        // before Type, or Rays is still null here.
        base.ApplyStyle(settings);
        if (settings is not null) Rays.SetColor(settings.RaysColor);
    }

    public void ToggleRays(bool isActive) => Rays.Toggle(isActive);

    public void StartAnimation() => Rays.StartAnimation();

    public void StopAnimation() => Rays.StopAnimation();
}
