namespace Brambleholt.Ui;

/// <summary>Lets a box grow with its content, but only up to a size.</summary>
public sealed class ContentSizeFitterMaxSize : Component
{
    public float MaxWidth { get; init; } = float.PositiveInfinity;

    public float MaxHeight { get; init; } = float.PositiveInfinity;

    public required FitContent Fitter { get; init; }

    /// <summary>What is measured instead of everything on the own node.</summary>
    public Layout? OverrideLayoutGroup { get; init; }

    protected override void OnLateFrame()
    {
        Fitter.Horizontal = Fit(Axis.Horizontal, MaxWidth);
        Fitter.Vertical = Fit(Axis.Vertical, MaxHeight);
    }

    private FitMode Fit(Axis axis, float maximum)
    {
        var preferred = OverrideLayoutGroup?.GetPreferred(axis) ?? LayoutSizes.GetPreferred(Node, axis);
        if (preferred <= maximum) return FitMode.PreferredSize;
        Node.RequireBox().SetSizeKeepingAnchors(axis, maximum);
        return FitMode.Unconstrained;
    }
}
