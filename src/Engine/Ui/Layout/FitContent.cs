/*
 * Sizes a node's own box, one axis at a time, from the minimum or preferred size that the
 * components on that same node ask for.
 */
namespace Engine.Ui;

public enum FitMode
{
    Unconstrained = 0,
    MinimumSize = 1,
    PreferredSize = 2,
}

/// <summary>Makes its own box as large as what is in it asks for.</summary>
public sealed class FitContent : Component, ILayoutController
{
    public FitMode Horizontal { get; set; }

    public FitMode Vertical { get; set; }

    public void Arrange(Axis axis)
    {
        var mode = axis == Axis.Horizontal ? Horizontal : Vertical;
        if (mode == FitMode.Unconstrained) return;
        // The preferred size is never below the minimum; when nobody has an opinion both are 0.
        var size = mode == FitMode.MinimumSize ? LayoutSizes.GetMinimum(Node, axis) : LayoutSizes.GetPreferred(Node, axis);
        Node.RequireBox().SetSizeKeepingAnchors(axis, size);
    }

    protected internal override void OnAttached() => Node.RequireBox();

    protected override void OnEnable() => Node.RequireBox().ContentChanged();
}
