namespace Brambleholt.Popups;

/// <summary>Offers a piece of land, which the player sees meanwhile.</summary>
public sealed class BuyExpansionPopupRequest(ExpansionBlock block)
    : PopupRequest(enqueue: true, showModalBackground: false, firstInQueue: true, hiddenHudRegions: HUDRegionFlags.All)
{
    public event Action? SelectedExpansionChangedEvent;

    public ExpansionBlock Block { get; private set; } = block;

    public override bool IsValid => Block.State == ExpansionBlockUnlockState.CanUnlock;

    /// <summary>The player has found other land that he likes better.</summary>
    public void SelectExpansion(ExpansionBlock expansion)
    {
        if (Block == expansion) return;
        Block = expansion;
        SelectedExpansionChangedEvent?.Invoke();
    }
}
