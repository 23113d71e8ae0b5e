/*
 * Carries the new level and its reward to a window that can't be dismissed.
 */
namespace Brambleholt.Popups;

public sealed class LevelUpPopupRequest(int level, Currencies reward) : PopupRequest(
    dismissable: false, hiddenHudRegions: HUDRegionFlags.All, blockCurrencyPopoutBars: true)
{
    public int Level => level;

    public Currencies Reward => reward;
}
