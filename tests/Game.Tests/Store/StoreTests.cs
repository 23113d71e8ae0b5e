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

    /// <summary>Whoever pays for something must get it, whichever feature hands it out.</summary>
    [Fact]
    public void All_that_is_on_sale_can_be_bought_and_is_handed_out()
    {
        var products = Store.GetProducts(product => product.Category is not StoreProductCategory.OriginalPrice);
        Assert.True(products.Count > 20);
        foreach (var product in products)
        {
            if (product.Category == StoreProductCategory.Cranes && _park.Game.CraneManager.GetCraneStoreProduct() != product) continue;
            _park.Earn(CurrencyType.WildlifeToken, product.Points.Value);
            var isCollected = false;
            _park.Game.PurchaseHandler.InitiatePurchase(product, _ => isCollected = true);
            CollectAll();
            Assert.True(isCollected, product.ToString());
            Assert.Equal(0L, Points);
        }

        Assert.Empty(Store.UnconsumedPurchases);
    }

    [Fact]
    public void Who_leaves_before_he_has_collected_gets_it_once_and_has_paid_once()
    {
        // What levels owe is paid at the next start, the first ten points among it.
        _park.ComeBackAfter(TimeSpan.FromMinutes(1));
        var gold = _park.Balance.GetValue(CurrencyType.Gold);
        Buy("goldHandful");
        for (var i = 0; i < 2; i++)
        {
            _park.ComeBackAfter(TimeSpan.FromMinutes(1));
            _park.App.Step(1f, 4);
        }

        Assert.Equal((4L, gold), (Points, _park.Balance.GetValue(CurrencyType.Gold)));
        CollectAll();
        _park.ComeBackAfter(TimeSpan.FromMinutes(1));
        _park.App.Step(1f, 4);
        Assert.False(Popups.IsShowingPopup);
        Assert.Equal((4L, gold + 5L), (Points, _park.Balance.GetValue(CurrencyType.Gold)));
    }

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
        Assert.True(pack.ActiveCurrency.Value > 1.5 * before);

        var sale = new Sale(StoreProductSaleType.ExtraValue50, CurrencyType.Gold, null, null);
        _park.Game.Sales.Add(sale);
        var gold = _park.Game.ShopManager.GoldBundles[^1];
        Assert.Equal((300L, gold.NormalStoreProduct.Price), (gold.ActiveCurrency.Value, gold.ActiveProduct.Price));
        _park.Game.Sales.Remove(sale);
        Assert.Equal(200L, gold.ActiveCurrency.Value);
    }

    [Fact]
    public void One_gold_is_free_each_day()
    {
        // Whoever leaves before he has it finds it again.
        _park.Game.ShopManager.TryClaimFreeOffer();
        _park.ComeBackAfter(TimeSpan.FromMinutes(1));
        var shop = _park.Game.ShopManager;
        Assert.True(shop.FreeOfferAvailable);
        shop.TryClaimFreeOffer();
        CollectAll();
        Assert.False(shop.FreeOfferAvailable);
        _park.ComeBackAfter(TimeSpan.FromHours(25));
        _park.App.Step(times: 5);
        Assert.True(_park.Game.ShopManager.FreeOfferAvailable);
    }

    [Fact]
    public void A_slow_store_locks_nothing_for_good()
    {
        var (platform, log) = (new ScriptedStore(), new List<string>());
        var game = _park.Game;
        var store = new IAPStore(new StorageDictionary(), game.GameRoutineRunner, game.GameState, Engine.Data.Resources.TryReadText(IAPCatalog.FileName), platform);
        using var runner = new Releaser(new PurchaseHandler(
            store, Popups, game.CriticalProcesses, game.GameStats, game.GameState, game.GameEventSequenceManager, game.GameRoutineRunner, new ProductConsumers(game.ShopManager), () => log.Add("saved")));
        _park.App.Step();
        var (product, handler) = (store.FindProduct("goldHandful")!, runner.Handler);
        Assert.Equal("4,99 €", product.FormattedPrice);

        // Another purchase is refused, and the first one goes on.
        Begin("first");
        Assert.True(Popups.IsShowingPopup);
        Begin("second");
        Assert.Equal(["second failed"], log);
        platform.Deliver(times: 2);
        CollectAll();
        Assert.Equal(["second failed", "saved", "first"], log);
        Assert.Equal(["t1"], platform.Confirmed);

        log.Clear();
        Begin("cancelled");
        platform.Listener.OnPurchaseFailed(product.Identifier, IAPStorePurchaseFailedError.UserCancelled, null);
        Begin("deferred");
        platform.Listener.OnPurchaseDeferred(product.Identifier);
        Assert.Equal(["cancelled failed", "deferred failed"], log);
        Assert.False(handler.IsPurchasing || game.CriticalProcesses.HasCriticalProcess);

        void Begin(string name) => handler.InitiatePurchase(product, _ => log.Add(name), () => log.Add(name + " failed"));
    }

    private void Buy(string identifier) => _park.Game.PurchaseHandler.InitiatePurchase(Store.FindProduct(identifier)!);

    /// <summary>Opens boxes and takes what is in them, as the windows do.</summary>
    private void CollectAll()
    {
        while (Popups.TopPopupRequest is { } top)
        {
            Popups.ClosePopup(top);
            if (top is GiftBoxRewardPopupRequest box) box.OnContinue?.Invoke();
            if (top is not ReceiveRewardPopupRequest reward) continue;
            _park.Game.RewardDistributor.AddPendingReward(reward.Reward!, new RewardOrigin(reward.CurrenciesEarnedReason));
            reward.OnCollect?.Invoke(reward.Reward!);
        }
    }

    private sealed class Releaser(PurchaseHandler handler) : IDisposable
    {
        public PurchaseHandler Handler => handler;

        public void Dispose() => handler.Release();
    }
}
