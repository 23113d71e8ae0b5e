/*
 * Runs at most one special deal at a time and keeps a pause after it. The constructor restores the
 * deals, the pause and whether the running deal was shown; then it tries to start one, as do a
 * level-up and the end of the pause. A deal whose state changes to anything but Active sets off
 * the pause through OnStateChanged. A bought deal comes in through ConsumeProduct, which presents
 * the reward and marks the deal as purchased.
 */
namespace Brambleholt.Store;

/// <summary>Makes one special offer at a time, and then none for a while.</summary>
public sealed class SpecialDealsManager : IStorable, IProductConsumer
{
    private const string SpecialDealsKey = "SpecialDeals";
    private const string CooldownKey = "Cooldown";
    private const string IsToldKey = "IsTold";

    private readonly StorageDictionary _storage;
    private readonly SpecialDealsManagerProperties _properties;
    private readonly RoutineRunner _routineRunner;
    private readonly PopupManager _popupManager;
    private readonly UninvitedOffers _uninvitedOffers;
    /// <summary>
    /// Null means that no pause runs; while it is set, TryStartSpecialDeal does nothing.
    /// </summary>
    private RoutineAction? _cooldown;

    /// <summary>The player has seen the one that runs.</summary>
    private bool _isTold;

    public SpecialDealsManager(
        StorageDictionary storage,
        SpecialDealsManagerProperties properties,
        RoutineRunner routineRunner,
        PopupManager popupManager,
        GameState gameState,
        UninvitedOffers uninvitedOffers)
    {
        (_storage, _properties, _routineRunner, _popupManager, _uninvitedOffers) = (storage, properties, routineRunner, popupManager, uninvitedOffers);
        var saved = storage.GetStorageDict(SpecialDealsKey);
        SpecialDeals = [.. properties.SpecialDeals.AsEnumerable()
            .Where(deal => deal.Enabled)
            .Select(deal => new SpecialDeal(saved.GetStorageDict(deal.Identifier), deal, routineRunner, gameState))];
        foreach (var deal in SpecialDeals) deal.SpecialDealStateChangedEvent += () => OnStateChanged(deal);
        // Must be restored before the TryStartSpecialDeal below, or a new deal would begin in the
        // middle of a saved pause.
        if (storage.TryGetStorageDict(CooldownKey, out var cooldown)) _cooldown = new RoutineAction(cooldown, routineRunner, FinishCooldown);
        _isTold = storage.Get(IsToldKey, false);
        // A deal that ran on from last time without being seen is suggested again. This stands
        // before TryStartSpecialDeal, which suggests what it starts itself; the other way round a
        // new deal would be suggested twice.
        if (ActiveSpecialDeal is { } running && !_isTold) uninvitedOffers.Suggest(() => Show(running));
        gameState.LevelUpEvent += (_, _) => TryStartSpecialDeal();
        TryStartSpecialDeal();
    }

    public IReadOnlyList<SpecialDeal> SpecialDeals { get; }

    public SpecialDeal? ActiveSpecialDeal => SpecialDeals.Find(deal => deal.CurrentState == SpecialDeal.State.Active);

    public void OpenActiveSpecialDeal()
    {
        if (ActiveSpecialDeal is { } deal) _popupManager.RequestSinglePopup(Show(deal));
    }

    public bool ShouldConsumeProduct(StoreProduct product) => product.Category is StoreProductCategory.SpecialDeal or StoreProductCategory.OriginalPrice;

    public bool ConsumeProduct(StoreProduct product, Action<bool> productConsumedCallback)
    {
        // False, without a call of the callback, when no enabled deal has this price or its reward
        // is empty.
        if (SpecialDeals.Find(deal => deal.Properties.PriceIdentifier == product.GameProductName) is not { Properties.Reward.IsEmpty: false } bought) return false;
        ProductConsumers.Present(
            _popupManager, bought.Properties.GiftBoxType, bought.Properties.Reward, CurrenciesEarnedReason.SpecialDeal, WarehouseSource.SpecialDeal,
            () =>
            {
                // The deal is marked inside the callback, not when ConsumeProduct returns: true
                // there means that the presentation was asked for.
                bought.SetPurchased();
                productConsumedCallback(true);
            });
        return true;
    }

    public StorageDictionary Serialize()
    {
        var deals = new StorageDictionary();
        foreach (var deal in SpecialDeals) deals.Set(deal.Properties.Identifier, deal);
        _storage.Set(SpecialDealsKey, deals);
        _storage.Set(IsToldKey, _isTold);
        // The constructor takes a missing key to mean that there is no pause, so a finished one
        // has to be removed.
        if (_cooldown is { } cooldown) _storage.Set(CooldownKey, cooldown);
        else _storage.Remove(CooldownKey);
        return _storage;
    }

    private SpecialDealPopupRequest Show(SpecialDeal deal) => new(deal) { Told = () => _isTold = true };

    private void TryStartSpecialDeal()
    {
        if (ActiveSpecialDeal is not null || _cooldown is not null) return;
        // One purchased deal among the enabled ones is enough; CanStart gets the answer for
        // whichever deal it is asked about.
        var hasPurchased = SpecialDeals.Exists(deal => deal.CurrentState == SpecialDeal.State.Purchased);
        if (SpecialDeals.Find(deal => deal.CanStart(hasPurchased)) is not { } next) return;
        next.Start();
        _isTold = false;
        _uninvitedOffers.Suggest(() => Show(next));
    }

    private void OnStateChanged(SpecialDeal deal)
    {
        // A pause that already runs is kept, not begun again. The data gives minutes: 90 becomes
        // 5400 here.
        if (deal.CurrentState != SpecialDeal.State.Active) _cooldown ??= new RoutineAction(_routineRunner, _properties.DurationInMinutesBetweenSpecialDeals * 60.0, FinishCooldown);
    }

    private void FinishCooldown()
    {
        // Cleared first, since TryStartSpecialDeal returns at once while the field is set.
        _cooldown = null;
        TryStartSpecialDeal();
    }
}
