namespace Brambleholt.Ui;

/// <summary>Lowers a window that is so high that its title would reach into the purse, and by no more than that.</summary>
/// <param name="rise">How far the title stands out above the window.</param>
public sealed class PurseClearance(float rise) : Component
{
    private const float LeastBelow = 8f;

    protected override void OnEnable() => OnBoxChanged();

    protected override void OnBoxChanged()
    {
        var box = Node.RequireBox();
        var space = (Node.Parent!.RequireBox().Size.Y - box.Size.Y) * 0.5f;
        // The window and its title together stand in the middle.
        var middle = -rise * 0.5f;
        var lowest = Math.Min(middle, LeastBelow - space);
        var y = Math.Clamp(space - rise - PopupCurrencyBarsView.LowerEdge, lowest, middle);
        if (box.AnchoredPosition.Y != y) box.AnchoredPosition = box.AnchoredPosition with { Y = y };
    }
}
