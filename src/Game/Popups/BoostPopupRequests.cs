namespace Brambleholt.Popups;

/// <summary>The places of a laboratory, and what runs there.</summary>
/// <param name="focused">Is offered at once, if there is room for it.</param>
public sealed class BoostLaboratoryPopupRequest(BoostShopBuildingModule boostShop, PurchasableBoost? focused = null) : PopupRequest
{
    public BoostShopBuildingModule BoostShop => boostShop;

    public PurchasableBoost? Focused => focused;
}

/// <summary>Lets the player choose a boost for a free place.</summary>
public sealed class ActivateBoostPopupRequest(BoostSlot slot, IReadOnlyList<PurchasableBoost> boosts, PurchasableBoost? focused = null) : PopupRequest
{
    public BoostSlot Slot => slot;

    public IReadOnlyList<PurchasableBoost> Boosts => boosts;

    public PurchasableBoost? Focused => focused;

    public override bool IsValid => slot.IsFree;
}
