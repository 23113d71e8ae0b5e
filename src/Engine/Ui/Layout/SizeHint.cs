namespace Engine.Ui;

/// <summary>Overrides what a node's graphics would ask for, or takes the node out of the layout.</summary>
public sealed class SizeHint : Component, ILayoutElement
{
    private bool _ignoresLayout;

    public float MinimumWidth { get; set; } = -1f;

    public float MinimumHeight { get; set; } = -1f;

    public float PreferredWidth { get; set; } = -1f;

    public float PreferredHeight { get; set; } = -1f;

    public float FlexibleWidth { get; set; } = -1f;

    public float FlexibleHeight { get; set; } = -1f;

    public bool IgnoresLayout
    {
        get => _ignoresLayout;
        set
        {
            _ignoresLayout = value;
            Node?.Box?.ContentChanged();
        }
    }

    public int LayoutPriority { get; set; } = 1;

    public float GetMinimum(Axis axis) => axis == Axis.Horizontal ? MinimumWidth : MinimumHeight;

    public float GetPreferred(Axis axis) => axis == Axis.Horizontal ? PreferredWidth : PreferredHeight;

    public float GetFlexible(Axis axis) => axis == Axis.Horizontal ? FlexibleWidth : FlexibleHeight;

    protected internal override void OnAttached() => Node.RequireBox();
}
