/*
 * Builds the shop's offers out of the configured packs and what the store sells, hands out what
 * was bought there, and runs the free offer. CreateProductBundles makes the lists anew in the
 * constructor and whenever the store reports that it is initialized; a change of sales raises the
 * same event without rebuilding. As a product consumer it turns a paid product into a reward and
 * reports back when the player collects it. The free offer runs in periods, each of which starts
 * the next when it ends. Release takes it off the events of the store and the sales.
 */
namespace Brambleholt.Store;

/// <summary>Packs of coins and gold, deals of several things, and the little that is free each day.</summary>
public sealed class ShopManager : IStorable, IProductConsumer, IReleasable
{
    private const string CombiDealsKey = "CombiDeals";
    private const string FreeOfferProcessKey = "FreeOfferProcess";
    private const string HasCollectedFreeOfferKey = "HasCollectedFreeOffer";

    private readonly StorageDictionary _storage;
    private readonly IAPStore _store;
    private readonly Sales _sales;
    private readonly PopupManager _popupManager;
    private readonly VideoAdsManager _videoAdsManager;
    private readonly RoutineRunner _routineRunner;
    private readonly GameState _gameState;
    private readonly EventQuerier _events;
    private readonly BuildingPropertiesList _buildingPropertiesList;
    /// <summary>
    /// Read once. When it is off there is no period and no offer, and Serialize leaves any saved
    /// entries of the free offer as they were.
    /// </summary>
    private readonly bool _freeOfferEnabled;
    /// <summary>
    /// True from the moment the reward is collected until the next period begins.
    /// </summary>
    private bool _hasCollectedFreeOffer;

    public ShopManager(
        StorageDictionary storage, IAPStore store, Sales sales, PopupManager popupManager, Properties properties, VideoAdsManager videoAdsManager,
        RoutineRunner routineRunner, GameState gameState, EventQuerier events)
    {
        (_storage, _store, _sales, _popupManager, _videoAdsManager) = (storage, store, sales, popupManager, videoAdsManager);
        (_routineRunner, _gameState, _events, _buildingPropertiesList) = (routineRunner, gameState, events, properties.BuildingPropertiesList);
        Properties = properties.ShopProperties;
        // Has to exist before CreateProductBundles runs below, which gives it its deals.
        CombiDeals = new CombiDeals(storage.GetStorageDict(CombiDealsKey), Properties, routineRunner, gameState);
        _freeOfferEnabled = properties.FeatureFlagProperties.FreeOfferEnabled;
        if (_freeOfferEnabled)
        {
            _hasCollectedFreeOffer = storage.Get(HasCollectedFreeOfferKey, false);
            // A saved period goes on where it was; without one the first begins now.
            FreeVideoOfferProcess = storage.TryGetStorageDict(FreeOfferProcessKey, out var process)
                ? new RoutineAction(process, routineRunner, StartFreeOfferPeriod)
                : MakeFreeOfferPeriod();
        }

        sales.SalesChangedEvent += TellChange;
        store.InitializedEvent += CreateProductBundles;
        // The store may have been initialized before this object existed, and then the event alone
        // would come too late.
        CreateProductBundles();
    }

    /// <summary>
    /// Raised when the packs have been rebuilt and also when a sale comes or goes.
    /// </summary>
    public event Action? ShopProductBundlesChangedEvent;

    /// <summary>
    /// Raised on collecting and at the start of a period, but not when a video becomes available or
    /// stops being so; FreeOfferAvailable has to be asked for that.
    /// </summary>
    public event Action? FreeOfferAvailabilityChangedEvent;

    public ShopProperties Properties { get; }

    public CombiDeals CombiDeals { get; }

    /// <summary>
    /// Replaced as a whole at each rebuild, so a list kept from earlier goes out of date.
    /// </summary>
    public IReadOnlyList<CurrencyShopProductBundle> CashBundles { get; private set; } = [];

    public IReadOnlyList<CurrencyShopProductBundle> GoldBundles { get; private set; } = [];

    /// <summary>Until the next free offer.</summary>
    public RoutineAction? FreeVideoOfferProcess { get; private set; }

    /// <summary>
    /// The unlock level itself is enough: with 5 it opens at level 5.
    /// </summary>
    public bool IsUnlocked => _gameState.Level >= Properties.UnlockLevel;

    public bool FreeOfferAvailable => _freeOfferEnabled && !_hasCollectedFreeOffer && _videoAdsManager.CanShow(VideoSource.ClaimFreeOffer);

    public IReadOnlyList<CurrencyShopProductBundle> GetShopBundles(CurrencyType currencyType) => currencyType switch
    {
        CurrencyType.Cash => CashBundles,
        CurrencyType.Gold => GoldBundles,
        _ => [],
    };

    /// <summary>Which pack brings it; none for all else.</summary>
    public CurrencyType? GetCurrencyType(string gameProductName) =>
        CashBundles.Exists(pack => pack.Properties.Identifier == gameProductName) ? CurrencyType.Cash
        : GoldBundles.Exists(pack => pack.Properties.Identifier == gameProductName) ? CurrencyType.Gold
        : null;

    /// <summary>None while the store doesn't sell it.</summary>
    public DiscountableShopProductBundle? FindBundle(StoreProductCategory category, string gameProductName)
    {
        // Both the normal product and the one on sale must have the given category, unlike in
        // CreateProductBundles, where sale products have a category of their own.
        var products = _store.GetProducts(product => product.Category == category && product.GameProductName == gameProductName);
        // The normal product is required. The first with any other sale type goes along, or null
        // if there is none.
        return products.FirstOrDefault(product => product.SaleType == StoreProductSaleType.Default) is { } normal
            ? new DiscountableShopProductBundle(normal, products.FirstOrDefault(product => product.SaleType != StoreProductSaleType.Default), _sales)
            : null;
    }

    /// <summary>What a product brings at the player's level.</summary>
    public Currencies GetCurrencies(StoreProduct product) => product.GetCurrencies(_gameState);

    /// <summary>What running events add to a pack; that of the one that ends first comes first.</summary>
    public IReadOnlyList<Currency> GetEventBonuses(string gameProductName) =>
        CashBundles.Concat(GoldBundles).FirstOrDefault(pack => pack.Properties.Identifier == gameProductName) is not { } pack
        ? []
        : [.. pack.Properties.BonusEventCurrencies
            .Select(bonus => (Bonus: bonus, IsAvailable: _events.IsCurrencyAvailable(bonus.ToCurrencyType(), out var source), Event: source))
            .Where(static found => found.IsAvailable)
            .OrderBy(static found => found.Event?.EventProcess?.RemainingTimeSeconds ?? 0.0)
            .Select(static found => found.Bonus)];

    /// <summary>A sale of all packs of a currency, or else of one of them.</summary>
    public Sale? FindSale(CurrencyType currencyType) =>
        _sales.Find(currencyType) ?? GetShopBundles(currencyType).AsEnumerable().Select(pack => _sales.Find(pack.Properties.Identifier)).FirstOrDefault(sale => sale is not null);

    public void TryClaimFreeOffer()
    {
        // Asked again at the tap, since the video may have gone since the button was drawn.
        if (!FreeOfferAvailable) return;
        _videoAdsManager.ShowAd(
            success =>
            {
                // A video that fails or is broken off leaves the offer open for another try.
                if (success) ClaimFreeOffer();
            },
            VideoSource.ClaimFreeOffer);
    }

    /// <summary>
    /// Decides which purchases PurchaseHandler brings here, by way of ProductConsumers.
    /// </summary>
    public bool ShouldConsumeProduct(StoreProduct product) => product.Category is StoreProductCategory.Shop or StoreProductCategory.ShopSale;

    public bool ConsumeProduct(StoreProduct product, Action<bool> productConsumedCallback)
    {
        // The event bonuses are those running at the hand-out, not at the payment. With no reward,
        // or an empty one, false is returned before anything is shown, and the callback is never
        // called.
        if (product.ToReward(_gameState, _buildingPropertiesList, GetEventBonuses(product.GameProductName)) is not { IsEmpty: false } reward) return false;
        // The callback hangs on collecting the reward, so the purchase isn't marked as consumed
        // while the box is still unopened.
        ProductConsumers.Present(
            _popupManager, GiftBoxType.PurpleYellow, reward, CurrenciesEarnedReason.IAP, WarehouseSource.IAP, () => productConsumedCallback(true));
        return true;
    }

    public void Release()
    {
        _sales.SalesChangedEvent -= TellChange;
        _store.InitializedEvent -= CreateProductBundles;
    }

    public StorageDictionary Serialize()
    {
        // Written whether or not the free offer is enabled.
        _storage.Set(CombiDealsKey, CombiDeals);
        if (!_freeOfferEnabled) return _storage;
        if (FreeVideoOfferProcess is { } process) _storage.Set(FreeOfferProcessKey, process);
        _storage.Set(HasCollectedFreeOfferKey, _hasCollectedFreeOffer);
        return _storage;
    }

    private void TellChange() => ShopProductBundlesChangedEvent?.Invoke();

    private void CreateProductBundles()
    {
        // Fetched once for the three lists, which therefore rest on the same products.
        var products = _store.GetProducts(product => product.Category is StoreProductCategory.Shop or StoreProductCategory.ShopSale);
        CashBundles = Create(Properties.CashIaps, MakePack);
        GoldBundles = Create(Properties.GoldIaps, MakePack);
        CombiDeals.SetCombiDealBundles(Create(Properties.CombiDeals, (deal, normal, _) => new CombiDealShopProductBundle(normal, deal)));
        // Comes after all three lists are set, so that a listener can't see new packs beside old
        // deals.
        TellChange();

        CurrencyShopProductBundle MakePack(CurrencyIapProperties pack, StoreProduct normal, IReadOnlyList<StoreProduct> onSale) => new(normal, onSale, pack, _sales, _gameState);

        // Keeps the order of the offers and makes at most one bundle for each. An offer with one
        // normal Shop product and two ShopSale products gives one bundle with two sale products.
        IReadOnlyList<TBundle> Create<TOffer, TBundle>(
            IReadOnlyList<TOffer> offers, Func<TOffer, StoreProduct, IReadOnlyList<StoreProduct>, TBundle> make)
            where TOffer : IapBaseProperties
        {
            var bundles = new List<TBundle>();
            foreach (var offer in offers)
            {
                // Disabled offers are left out without a warning.
                if (!offer.Enabled) continue;
                var own = products.Where(product => product.GameProductName == offer.Identifier);
                // Sale products alone make no bundle, as the normal one is needed beside them. The
                // warning waits until the store is loaded, because before that a missing product
                // means nothing.
                if (own.FirstOrDefault(product => product is { Category: StoreProductCategory.Shop, SaleType: StoreProductSaleType.Default }) is { } normal)
                    bundles.Add(make(offer, normal, own.Where(product => product.Category == StoreProductCategory.ShopSale)));
                else if (_store.IsLoaded) Log.Warning($"The store has no product for '{offer.Identifier}'.");
            }

            return bundles;
        }
    }

    private void ClaimFreeOffer()
    {
        _popupManager.RequestInActiveSequence(new ReceiveRewardPopupRequest(
            new Reward(new CurrenciesRewardOption(Properties.FreeOffer)), CurrenciesEarnedReason.FreeVideoOffer, WarehouseSource.HUDVideoButton, enqueue: false)
        {
            // Whoever leaves before he has it finds it again.
            OnCollect = _ =>
            {
                // Set on collecting rather than after the video. The event follows the flag, so
                // that listeners who ask FreeOfferAvailable get the new answer.
                _hasCollectedFreeOffer = true;
                FreeOfferAvailabilityChangedEvent?.Invoke();
            },
        });
    }

    /// <summary>
    /// The period is counted in seconds: 8 hours make 28800.
    /// </summary>
    private RoutineAction MakeFreeOfferPeriod() => new(_routineRunner, Properties.FreeOfferRefreshHours * 3600.0, StartFreeOfferPeriod);

    private void StartFreeOfferPeriod()
    {
        // An offer that wasn't collected isn't added to the next; there is one for each period at
        // most.
        _hasCollectedFreeOffer = false;
        // The finished period is replaced before the event, so listeners read the time left of the
        // new one.
        FreeVideoOfferProcess = MakeFreeOfferPeriod();
        FreeOfferAvailabilityChangedEvent?.Invoke();
    }
}
