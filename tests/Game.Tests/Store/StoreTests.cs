/*
 * Checks the shop and its store: prices and amounts, the free daily gold, and purchases through a
 * platform that answers late. Most tests use the store of the park. The last two build an IAPStore
 * of their own around a ScriptedStore, so that the test decides when the platform opens, delivers
 * or fails. The constructor raises the player's level but does not restart the park.
 */
namespace Brambleholt.Tests.Store;

public sealed class StoreTests : IDisposable
{
    private readonly TestPark _park = new();

    public StoreTests()
    {
        _park.Earn(CurrencyType.LevelUp, 5);
        _park.App.Step(times: 5);
    }

    private IAPStore Store => _park.Game.IAPStore;

    private PopupManager Popups => _park.Game.PopupManager;

    private long Points => _park.Balance.GetValue(CurrencyType.WildlifeToken);

    public void Dispose() => _park.Dispose();

    /// <summary>
    /// The points that the levels owe are paid only at the next start, which has not happened here,
    /// so the whole price of 6 is missing. The failed callback must run and the handler must be
    /// free again.
    /// </summary>
    [Fact]
    public void Without_enough_points_nothing_is_begun_and_the_player_hears_what_is_missing()
    {
        var (missing, hasFailed) = (0L, false);
        _park.Game.GameState.CurrenciesMissingEvent += shortage => missing = shortage.Missing.GetValue(CurrencyType.WildlifeToken);
        _park.Game.PurchaseHandler.InitiatePurchase(Store.FindProduct("goldHandful")!, failed: () => hasFailed = true);
        Assert.Equal((6L, true, false), (missing, hasFailed, _park.Game.PurchaseHandler.IsPurchasing));
    }

    [Fact]
    public void Coins_grow_with_the_players_level_and_a_sale_brings_more_for_the_same()
    {
        var pack = _park.Game.ShopManager.CashBundles[0];
        var before = pack.ActiveCurrency.Value;
        _park.Earn(CurrencyType.LevelUp, 5);
        // The same pack object is asked before and after the levels, so its amount must be worked
        // out anew and not fixed when the pack is made.
        Assert.True(pack.ActiveCurrency.Value > 1.5 * before);

        var sale = new Sale(StoreProductSaleType.ExtraValue50, CurrencyType.Gold, null, null);
        _park.Game.Sales.Add(sale);
        var gold = _park.Game.ShopManager.GoldBundles[^1];
        // Half as much again turns 200 into 300 while the price stays the normal one. Once the
        // sale is removed the amount falls back to 200.
        Assert.Equal((300L, gold.NormalStoreProduct.Price), (gold.ActiveCurrency.Value, gold.ActiveProduct.Price));
        _park.Game.Sales.Remove(sale);
        Assert.Equal(200L, gold.ActiveCurrency.Value);
    }

    /// <summary>Whoever hurries families with gold, and sells their points for gold, only loses.</summary>
    [Fact]
    public void Gold_never_becomes_more_gold_by_way_of_points()
    {
        // The most gold that one point can buy. Products without a price in points are left out,
        // as they would divide by zero, and the cast keeps the fraction.
        var best = Store.GetProducts(static product => product.Points.Value > 0)
            .Max(static product => product.Currencies.GetValue(CurrencyType.Gold) / (double)product.Points.Value);
        Assert.InRange(best, 1.0, 1.5);
        var (properties, dearest) = (_park.Game.Properties, double.MaxValue);
        // Despite its name, dearest ends as the lowest gold cost per point over all species and
        // breeding options, which is the best rate a player could find. It starts at the largest
        // double so that the first real rate replaces it.
        foreach (var species in properties.HabitatGridObjectPropertiesList.AllSpeciesProperties)
            foreach (var option in species.SpeciesBreedingOptions)
                dearest = Math.Min(
                    dearest,
                    properties.GoldCostBucketsProperties.BuildingUpgradeBuckets.GetGoldCostForSeconds(
                        option.BreedingDurationInSeconds, MultiplierType.UpspeedGoldCost) / (double)species.WildlifePoints);
        // A point earned by hurrying costs at least 3 gold and brings back at most 1.5, so at
        // least half is lost on each round. Whoever changes prices, breeding times or points must
        // keep these two ranges apart.
        Assert.InRange(dearest, 3.0, double.MaxValue);
    }

    /// <summary>
    /// For a price in points the stored text "1'200" is passed over and the text is built from the
    /// number 1200, so the computer's own way of writing numbers does not show.
    /// </summary>
    [Fact]
    public void Points_are_written_as_the_player_reads_numbers_whatever_the_computer_does()
    {
        var storage = new StorageDictionary();
        storage.Set(StoreProduct.PriceKey, 1200m);
        storage.Set(StoreProduct.CurrencyCodeKey, nameof(CurrencyType.WildlifeToken));
        storage.Set(StoreProduct.FormattedPriceKey, "1'200");
        Assert.Equal("1,200", Localization.Translate(new StoreProduct(storage).PriceText));
    }

    [Fact]
    public void One_gold_is_free_each_day()
    {
        // Whoever leaves before he has it finds it again.
        _park.Game.ShopManager.TryClaimFreeOffer();
        _park.ComeBackAfter(TimeSpan.FromMinutes(1));
        // Fetched again after the return, since the shop from before belongs to the game that was
        // left.
        var shop = _park.Game.ShopManager;
        Assert.True(shop.FreeOfferAvailable);
        shop.TryClaimFreeOffer();
        _park.CollectAll();
        Assert.False(shop.FreeOfferAvailable);
        // A day and an hour, so that the wait is certainly over. The frames after it give the new
        // game time to start.
        _park.ComeBackAfter(TimeSpan.FromHours(25));
        _park.App.Step(times: 5);
        Assert.True(_park.Game.ShopManager.FreeOfferAvailable);
    }

    [Fact]
    public void Whoever_watches_a_product_hears_of_it_when_the_store_opens()
    {
        // A slow store reports its products only when Open is called, and it can be called again.
        // The first call must reach the watcher, the second comes after Disable and must not.
        var (platform, game) = (new ScriptedStore(isSlow: true), _park.Game);
        var store = new IAPStore(
            new StorageDictionary(), game.GameRoutineRunner, game.GameState, Engine.Data.Resources.TryReadText(IAPCatalog.FileName),
            platform);
        var (watcher, heard) = (new IAPWatcher(store, () => store.FindProduct("goldHandful")), new List<StoreProduct?>());
        watcher.IAPsChangedEvent += (product, _) => heard.Add(product);
        watcher.Enable();
        _park.App.Step();
        Assert.Empty(heard);
        platform.Open();
        watcher.Disable();
        platform.Open();
        Assert.Equal("goldHandful", Assert.Single(heard)!.GameProductName);
    }

    [Fact]
    public void A_slow_store_locks_nothing_for_good()
    {
        // This store opens at once but holds purchases back until Deliver, which leaves time to
        // try a second one. The log takes both the saving and the callbacks, so it also proves
        // their order.
        var (platform, log) = (new ScriptedStore(), new List<string>());
        var game = _park.Game;
        var store = new IAPStore(
            new StorageDictionary(), game.GameRoutineRunner, game.GameState, Engine.Data.Resources.TryReadText(IAPCatalog.FileName),
            platform);
        using var runner = new Releaser(new PurchaseHandler(
            store, Popups, game.CriticalProcesses, game.GameStats, game.GameState, game.GameEventSequenceManager,
            game.GameRoutineRunner, new ProductConsumers(game.ShopManager), () => log.Add("saved")));
        _park.App.Step();
        var (product, handler) = (store.FindProduct("goldHandful")!, runner.Handler);
        Assert.Equal("4,99 €", product.FormattedPrice);

        // Another purchase is refused, and the first one goes on.
        Begin("first");
        Assert.True(Popups.IsShowingPopup);
        Begin("second");
        // The second purchase fails at once, and the first stays open.
        Assert.Equal(["second failed"], log);
        // The same transaction, t1, is delivered twice. It must be handed out once and confirmed
        // once, and the game must be saved before the buyer is told.
        platform.Deliver(times: 2);
        _park.CollectAll();
        Assert.Equal(["second failed", "saved", "first"], log);
        Assert.Equal(["t1"], platform.Confirmed);

        log.Clear();
        Begin("cancelled");
        platform.Listener.OnPurchaseFailed(product.Identifier, IAPStorePurchaseFailedError.UserCancelled, null);
        // This can only begin if the cancelled purchase has released the handler. A deferred one
        // must release it too, with no critical process left behind.
        Begin("deferred");
        platform.Listener.OnPurchaseDeferred(product.Identifier);
        Assert.Equal(["cancelled failed", "deferred failed"], log);
        Assert.False(handler.IsPurchasing || game.CriticalProcesses.HasCriticalProcess);

        void Begin(string name) => handler.InitiatePurchase(product, _ => log.Add(name), () => log.Add(name + " failed"));
    }

    /// <summary>
    /// Lets a using declaration release the handler even when an assertion fails halfway.
    /// </summary>
    private sealed class Releaser(PurchaseHandler handler) : IDisposable
    {
        public PurchaseHandler Handler => handler;

        public void Dispose() => handler.Release();
    }
}
