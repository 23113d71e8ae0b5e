/*
 * Watches which chests can be opened and whether a Gift Shop round can start. Initialize records
 * both before it attaches the handlers, and a banner is offered only when one of them turns from
 * no to yes. Chests and shop share the single turn of this kind of banner: while one waits or
 * shows, news of the other is refused.
 */
using System.Diagnostics.CodeAnalysis;

namespace Brambleholt.Ui;

/// <summary>A chest can be opened, or there are tickets enough for the Gift Shop: told once, until it has been so again.</summary>
[method: SetsRequiredMembers]
public sealed class HUDGiftAvailableBannerView() : HUDPictureBannerView("GiftAvailable")
{
    private readonly HashSet<ChestType> _openable = [];
    private Game? _game;
    private bool _hasTicket;

    public void Initialize(Game game)
    {
        _game = game;
        Initialize(game.PopupManager);
        // What is there already the shop's number tells.
        foreach (var chest in game.ChestManager.Chests)
            if (game.ChestManager.CanOpenChest(chest.ChestType)) _openable.Add(chest.ChestType);
        _hasTicket = game.GiftShopManager.CanStartRound;
        game.ChestManager.ChestOpenableChangedEvent += OnChestChanged;
        game.GameState.BalanceChangedEvent += OnBalanceChanged;
    }

    protected override bool IsToldBy(PopupRequest request) => request is ShopPopupRequest or GiftShopPopupRequest;

    protected override void OnDestroy()
    {
        if (_game is not null)
        {
            _game.ChestManager.ChestOpenableChangedEvent -= OnChestChanged;
            _game.GameState.BalanceChangedEvent -= OnBalanceChanged;
        }

        base.OnDestroy();
    }

    private void OnChestChanged(ChestType type)
    {
        var manager = _game!.ChestManager;
        // Forgetting a chest that can't be opened any more makes its next opening news again.
        // Below, Add stands before the other conditions, so a chest is noted even while chests are
        // locked, and unlocking them later doesn't announce it.
        if (!manager.CanOpenChest(type)) _openable.Remove(type);
        else if (_openable.Add(type) && manager.IsUnlocked && type != ChestType.Challenge)
        {
            TryShowBanner(
                () => Show(Sprites.Get($"chest/{type}"), Localization.Key("chest_can_be_opened")),
                () => _game.PopupManager.RequestSinglePopup(new ShopPopupRequest(ContentTab.Chests)),
                () => manager.CanOpenChest(type));
        }
    }

    private void OnBalanceChanged(Currencies oldBalance, Currencies newBalance, FlyingCurrenciesData data)
    {
        var shop = _game!.GiftShopManager;
        // Only a change of side gets past this. If _hasTicket is false and a round can now start,
        // it becomes true and a banner may follow; if it is true and no round can start, it
        // becomes false and nothing is told.
        if (_hasTicket == shop.CanStartRound) return;
        _hasTicket = !_hasTicket;
        // With the shop's own window on top the new state is kept, but not told.
        if (_hasTicket && _game.PopupManager.TopPopupRequest is not GiftShopPopupRequest)
        {
            TryShowBanner(
                () => Show(Sprites.Get("building/specialOffersStore"), Localization.Key("gift_shop_waits")),
                () => _game.PopupManager.RequestSinglePopup(new GiftShopPopupRequest()),
                () => shop.CanStartRound);
        }
    }
}
