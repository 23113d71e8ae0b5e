/*
 * Holds fixed answers to the questions a layout asks about its node. Each starts at -1, which is
 * no opinion, so whatever isn't set is still answered by the node's other elements. A layout above
 * skips the node altogether while IgnoresLayout is set.
 */
namespace Engine.Ui;

/// <summary>Overrides what a node's graphics would ask for, or takes the node out of the layout.</summary>
public sealed class SizeHint : Component, ILayoutElement
{
    private bool _ignoresLayout;
    private float _preferredWidth = -1f;
    private float _preferredHeight = -1f;

    public float MinimumWidth { get; set; } = -1f;

    public float MinimumHeight { get; set; } = -1f;

    public float PreferredWidth
    {
        get => _preferredWidth;
        set => Set(ref _preferredWidth, value);
    }

    public float PreferredHeight
    {
        get => _preferredHeight;
        set => Set(ref _preferredHeight, value);
    }

    public float FlexibleWidth { get; set; } = -1f;

    public float FlexibleHeight { get; set; } = -1f;

    public bool IgnoresLayout
    {
        get => _ignoresLayout;
        set
        {
            _ignoresLayout = value;
            // There may be no node yet, as when values are set before the hint is attached.
            Node?.Box?.ContentChanged();
        }
    }

    /// <summary>
    /// Labels and layouts answer with 0 unless they override it, so 1 puts the hint's opinions
    /// before theirs.
    /// </summary>
    public int LayoutPriority { get; set; } = 1;

    public float GetMinimum(Axis axis) => axis == Axis.Horizontal ? MinimumWidth : MinimumHeight;

    public float GetPreferred(Axis axis) => axis == Axis.Horizontal ? PreferredWidth : PreferredHeight;

    public float GetFlexible(Axis axis) => axis == Axis.Horizontal ? FlexibleWidth : FlexibleHeight;

    protected internal override void OnAttached() => Node.RequireBox();

    /// <summary>These may change while everybody looks, as when something grows.</summary>
    private void Set(ref float field, float value)
    {
        if (field == value) return;
        field = value;
        Node?.Box?.ContentChanged();
    }
}
