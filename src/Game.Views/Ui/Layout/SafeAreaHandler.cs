namespace Brambleholt.Ui;

/// <summary>Keeps something clear of a screen's notches and round corners.</summary>
public abstract class SafeAreaHandler : Component
{
    private bool _isInitialized;

    public bool Horizontal { get; init; } = true;

    public bool Vertical { get; init; } = true;

    /// <summary>Pixels that the layout leaves free anyway.</summary>
    public Insets Margins { get; init; }

    /// <summary>What the left side needs, the right side gets too.</summary>
    public bool ApplyHorizontalEqually { get; init; }

    /// <summary>What the lower side needs, the upper side gets too.</summary>
    public bool ApplyVerticalEqually { get; init; }

    public void Initialize()
    {
        if (!_isInitialized) Display.Resized += Refresh;
        _isInitialized = true;
        Refresh();
    }

    public void Refresh() => UpdateSafeArea(Display.SafeArea);

    public void Toggle(bool active)
    {
        if (active) Refresh();
        else UpdateSafeArea(new Rect(0f, 0f, Display.Width, Display.Height));
    }

    public void UpdateSafeArea(Rect safeArea)
    {
        var (left, right) = GetOffsets(safeArea.Left, safeArea.Right, Display.Width, Horizontal, ApplyHorizontalEqually);
        var (bottom, top) = GetOffsets(safeArea.Bottom, safeArea.Top, Display.Height, Vertical, ApplyVerticalEqually);
        ApplySafeArea(new Insets(
            Math.Max(0f, left - Margins.Left), Math.Max(0f, bottom - Margins.Bottom), Math.Max(0f, right - Margins.Right), Math.Max(0f, top - Margins.Top)));
    }

    /// <summary>In pixels.</summary>
    protected abstract void ApplySafeArea(Insets insets);

    protected override void OnDestroy() => Display.Resized -= Refresh;

    private static (float Start, float End) GetOffsets(float start, float end, float size, bool isUsed, bool equally)
    {
        if (!isUsed) return (0f, 0f);
        return equally && Maths.Approximately(end, size) ? (start, start) : (start, size - end);
    }
}

/// <summary>Moves a box's edges.</summary>
public sealed class SafeAreaRect : SafeAreaHandler
{
    protected override void OnStart() => Initialize();

    protected override void ApplySafeArea(Insets insets)
    {
        var box = Node.RequireBox();
        box.AnchorMinimum = new Vector2(insets.Left / Display.Width, insets.Bottom / Display.Height);
        box.AnchorMaximum = new Vector2(1f - insets.Right / Display.Width, 1f - insets.Top / Display.Height);
    }
}

/// <summary>Pads a list, so that it scrolls below the notch but doesn't end there.</summary>
public sealed class SafeAreaRecyclerScrollRect<TElement, TElementView> : SafeAreaHandler
    where TElement : IRecyclerElement
    where TElementView : Component
{
    public required RecyclerScrollRect<TElement, TElementView> RecyclerScrollRect { get; init; }

    protected override void ApplySafeArea(Insets insets) => RecyclerScrollRect.UpdateDynamicPadding(insets);
}
