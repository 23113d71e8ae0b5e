/*
 * Runs the same purchases against two stores: the one used when no platform is set, and a
 * ScriptedStore that delivers at once. The tests stand in the abstract base, and xUnit runs them
 * once for each of the two sealed classes at the end. A purchase goes from InitiatePurchase to
 * CollectAll, and the tests look at the points, the gold and the events on either side of it.
 */
namespace Brambleholt.Tests.Store;

/// <summary>Whatever a store takes, buying goes the same way.</summary>
public abstract class BuyingTests : IDisposable
{
    private readonly TestPark _park;

    private protected BuyingTests(IStorePlatform? platform)
    {
        // The platform is static and must be set before the park is built, because the park's
        // store is made with it. Dispose sets it back to null for the tests that follow.
        PublisherStore.Platform = platform;
        _park = new TestPark();
        _park.Earn(CurrencyType.LevelUp, 5);
        _park.App.Step(times: 5);
        // What levels owe is paid at the next start, the first ten points among it.
        _park.ComeBackAfter(TimeSpan.FromMinutes(1));
    }

    /// <summary>
    /// Read afresh on each call, so it also holds after the park has been left and entered again.
    /// </summary>
    private long Points => _park.Balance.GetValue(CurrencyType.WildlifeToken);

    public void Dispose()
    {
        _park.Dispose();
        PublisherStore.Platform = null;
    }

    /// <summary>Whoever pays for something must get it, whichever feature hands it out.</summary>
    [Fact]
    public void All_that_is_on_sale_can_be_bought_and_is_handed_out()
    {
        var products = _park.Game.IAPStore.GetProducts(product => product.Category is not StoreProductCategory.OriginalPrice);
        // An empty catalogue would pass the loop below without testing anything.
        Assert.True(products.Count > 20);
        foreach (var product in products)
        {
            // Of the crane products only the one that CraneManager offers at the moment can be
            // bought, and that may change as the loop buys.
            if (product.Category == StoreProductCategory.Cranes && _park.Game.CraneManager.GetCraneStoreProduct() != product) continue;
            _park.Earn(CurrencyType.WildlifeToken, product.Points.Value);
            // Taken after the price has been earned, so the balance must fall by exactly that
            // price.
            var (points, isCollected) = (Points, false);
            _park.Game.PurchaseHandler.InitiatePurchase(product, _ => isCollected = true);
            _park.CollectAll();
            Assert.True(isCollected, product.ToString());
            Assert.Equal(points - product.Points.Value, Points);
        }

        Assert.Empty(_park.Game.IAPStore.UnconsumedPurchases);
    }

    [Fact]
    public void The_makers_hear_of_a_purchase_when_it_begins_and_when_the_player_has_it()
    {
        using var heard = new HeardEvents();
        _park.Game.PurchaseHandler.InitiatePurchase(_park.Game.IAPStore.FindProduct("goldHandful")!);
        Assert.Equal(["purchase_intent goldHandful"], FindPurchases());
        _park.CollectAll();
        Assert.Equal(["purchase_intent goldHandful", "in_app_purchase goldHandful"], FindPurchases());

        // The query is lazy and runs over the list anew at each assertion, so the second one also
        // sees the first event.
        IEnumerable<string> FindPurchases() => heard.All.Where(static told => told.Contains("purchase", StringComparison.Ordinal));
    }

    [Fact]
    public void Who_leaves_before_he_has_collected_gets_it_once_and_has_paid_once()
    {
        var (points, gold) = (Points, _park.Balance.GetValue(CurrencyType.Gold));
        var product = _park.Game.IAPStore.FindProduct("goldHandful")!;
        points -= product.Points.Value;
        _park.Game.PurchaseHandler.InitiatePurchase(product);
        // Two returns without collecting must neither take the points again nor hand out the gold.
        // The prompt store delivers an unconfirmed purchase again at each start, which is where a
        // double payout could come from.
        for (var i = 0; i < 2; i++)
        {
            _park.ComeBackAfter(TimeSpan.FromMinutes(1));
            _park.App.Step(1f, 4);
        }

        Assert.Equal((points, gold), (Points, _park.Balance.GetValue(CurrencyType.Gold)));
        _park.CollectAll();
        // One more return after collecting shows that the purchase is closed: no popup comes back,
        // and the gold has grown by 5 just once.
        _park.ComeBackAfter(TimeSpan.FromMinutes(1));
        _park.App.Step(1f, 4);
        Assert.False(_park.Game.PopupManager.IsShowingPopup);
        Assert.Equal((points, gold + 5L), (Points, _park.Balance.GetValue(CurrencyType.Gold)));
    }
}

public sealed class BuyingWithPointsTests() : BuyingTests(null);

public sealed class BuyingWithMoneyTests() : BuyingTests(new ScriptedStore(isPrompt: true));
