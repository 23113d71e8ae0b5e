namespace Brambleholt.Popups;

public sealed class AnimalCollectionPopupRequest(HabitatBiomeType? selectedBiome = null) : PopupRequest(enqueue: true, hiddenHudRegions: HUDRegionFlags.All)
{
    /// <summary>Where to open; without one, where the player has his first animals.</summary>
    public HabitatBiomeType? SelectedBiome => selectedBiome;
}

/// <param name="focusRarity">The list begins at the first of these that the player has.</param>
public sealed class PartsPopupRequest(Rarity? focusRarity = null) : PopupRequest(hiddenHudRegions: HUDRegionFlags.All)
{
    public Rarity? FocusRarity => focusRarity;
}
