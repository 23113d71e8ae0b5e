namespace Brambleholt.Ui;

/// <param name="focusRarity">The list begins at the first of these that the player has.</param>
public sealed class PartsPopupRequest(Rarity? focusRarity = null) : PopupRequest(hiddenHudRegions: HUDRegionFlags.All)
{
    public Rarity? FocusRarity => focusRarity;
}
