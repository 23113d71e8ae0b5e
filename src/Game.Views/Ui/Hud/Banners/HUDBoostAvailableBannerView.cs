/*
 * Offers a banner when a change of balance has just brought a boost within reach. OnBalanceChanged
 * first asks IsAnyJustAffordable, which only runs through a list, and searches the buildings if
 * that says yes. The first active, unsuspended laboratory whose shop finds such a boost gets the
 * banner, and a tap opens its window at that boost.
 */
using System.Diagnostics.CodeAnalysis;

namespace Brambleholt.Ui;

/// <summary>The player has just got enough for a good idea, and a laboratory has a place for it.</summary>
[method: SetsRequiredMembers]
public sealed class HUDBoostAvailableBannerView() : HUDPictureBannerView("BoostAvailable")
{
    private Game? _game;

    public void Initialize(Game game)
    {
        _game = game;
        Initialize(game.PopupManager);
        game.GameState.BalanceChangedEvent += OnBalanceChanged;
    }

    protected override bool IsToldBy(PopupRequest request) => request is BoostLaboratoryPopupRequest;

    protected override void OnDestroy()
    {
        if (_game is not null) _game.GameState.BalanceChangedEvent -= OnBalanceChanged;
        base.OnDestroy();
    }

    private void OnBalanceChanged(Currencies oldBalance, Currencies newBalance, FlyingCurrenciesData data)
    {
        // Coins come and go all the time: nobody looks for laboratories each time.
        if (!IsAnyJustAffordable(oldBalance, newBalance)) return;
        foreach (var laboratory in _game!.IslandsManager.FindBuildings<BoostLaboratoryBuilding>(static laboratory => laboratory is { IsActive: true, IsSuspended: false }))
        {
            var shop = laboratory.BoostShopModule;
            if (shop.FindJustAffordable(oldBalance, newBalance) is not { } boost) continue;
            // The request may wait behind other banners while the slot is filled or the money
            // spent, so the last function asks for slot, boost and balance when its turn comes.
            TryShowBanner(
                () => Show(Sprites.Get(BoostPicture.GetPicture(boost.Properties.BoostingType)), Localization.Format(Localization.Key("0_boost_available"), boost.Properties.Title)),
                () => _game.PopupManager.RequestSinglePopup(new BoostLaboratoryPopupRequest(shop, boost)),
                () => shop.HasFreeSlot && !boost.IsActive && _game.GameState.CanAfford(boost.Properties.Cost));
            // One is enough: this kind may be scheduled only once at a time, so a second
            // laboratory would be refused anyway.
            return;
        }
    }

    private bool IsAnyJustAffordable(Currencies oldBalance, Currencies newBalance)
    {
        var boosts = _game!.PurchasableBoostsManager.PurchasableBoosts;
        for (var i = 0; i < boosts.Count; i++)
            if (boosts[i].IsJustAffordable(oldBalance, newBalance)) return true;
        return false;
    }
}
