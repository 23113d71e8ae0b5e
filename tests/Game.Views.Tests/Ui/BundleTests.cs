/*
 * Builds content pack shelves from small pieces of property text and checks which bundles they
 * offer, in what order, at what price and with what result when one is bought. Open joins the
 * shared data with a test's own lines and parses both into a shelf that works on the park's real
 * managers, so a purchase shows in the park's balance and warehouse. The sale test uses the game's
 * own shelf instead and follows an event from its start to its purchase.
 */
namespace Brambleholt.Tests.Ui;

/// <summary>What the data say of a bundle is what the store sells.</summary>
public sealed class BundleTests : IDisposable
{
    /// <summary>
    /// On its own this offers the jungle bundle alone, because spring has no line that makes it
    /// available. The blank line at the end matters: it closes the last entry with a line break, so
    /// that appended lines start on a line of their own and do not run into the idolGate list.
    /// </summary>
    private const string Data = """
        contentPacks.contentSorting = [Animal]
        contentPacks.premiumShopUnlockLevel = 10
        spring.type = contentPack
        spring.contentPackEventType = SpringFeverBundle
        spring.all.type = contentPackVariant
        spring.all.fullPriceIap = springFever
        spring.all.buildings = [blossomPavilion]
        jungle.type = contentPack
        jungle.contentPackEventType = LostJungleBundle
        jungle.availableInContentPacksPopup = True
        jungle.all.type = contentPackVariant
        jungle.all.fullPriceIap = lostJungle
        jungle.all.buildings = [idolGate]

        """;

    private readonly TestPark _park = new();

    public BundleTests()
    {
        // Level 10 matches premiumShopUnlockLevel in the data. Whatever popups the climb brings
        // are closed, so that a test finds its own popup on top.
        _park.ReachLevel(10);
        _park.App.Step(times: 3);
        _park.Game.PopupManager.CloseAllPopups(instant: true);
    }

    public void Dispose() => _park.Dispose();

    /// <summary>
    /// A spring bundle in the popup sells at its full price, 80 points or 40 gold. In the premium
    /// shop the same bundle costs 60 points or 30 gold, unless its iap line names another product,
    /// as lostJungle does with 80.
    /// </summary>
    [Theory]
    [InlineData("spring.availableInContentPacksPopup = True", "spring", 80, 0)]
    [InlineData("spring.availableInContentPacksPopup = True\njungle.showIsNew = True", "jungle", 80, 0)]
    [InlineData("spring.availableInPremiumShop = True", "spring", 60, 0)]
    [InlineData("spring.availableInPremiumShop = True\nspring.all.iap = lostJungle", "spring", 80, 0)]
    [InlineData("spring.availableInContentPacksPopup = True\nspring.all.currencyCost = Gold,40\nspring.all.discountedCurrencyCost = Gold,30", "spring", 80, 40)]
    [InlineData("spring.availableInPremiumShop = True\nspring.all.currencyCost = Gold,40\nspring.all.discountedCurrencyCost = Gold,30", "spring", 60, 30)]
    [InlineData("", "jungle", 80, 0)]
    public void Each_line_of_the_data_does_what_it_says(string lines, string first, int points, int gold)
    {
        // Taking the first offer tests the sorting as well: with both bundles available spring
        // leads, until showIsNew puts jungle ahead.
        var offer = Open(lines).Offers.First();
        // A gold value of 0 in a row means that the offer has no valid currency price.
        Assert.Equal(
            (first, points, gold),
            (offer.Pack.FullBaseKey, (int)offer.Product!.Points.Value, offer.CurrencyPrice.IsValid ? (int)offer.CurrencyPrice.Value : 0));
    }

    [Fact]
    public void Each_variant_has_a_card_and_is_paid_for_with_what_it_asks()
    {
        var host = _park.ShowPopups();
        _park.Earn(CurrencyType.Gold, 100);
        // Read after the gold is earned, so that the differences below come from the purchase
        // alone.
        var before = _park.Balance;
        var small = Open("""
            spring.availableInContentPacksPopup = True
            spring.small.type = contentPackVariant
            spring.small.currencyCost = Gold,25
            spring.small.buildings = [blossomPavilion]
            spring.small.currencies = [SilverKey,3]
            """).Offers.Single(static offer => offer.Variant.FullBaseKey == "spring.small");
        _park.Game.PopupManager.RequestSinglePopup(new ContentPackPopupRequest(small.Pack, small.Variant));
        _park.App.Step(times: 2);
        var prices = Assert.IsType<ContentPackPopup>(host.TopPopup).Prices;
        // The small variant names a currency cost and no store product, so the button for store
        // purchases is hidden and the one for gold is shown.
        Assert.Equal((false, true), (prices.BuyButton.Button.Node.Active, prices.PayButton.Button.Node.Active));
        prices.PayButton.Button.Click();
        prices.PayButton.Button.Click();
        // Two clicks must still cost 25 gold only once and bring three keys only once.
        Assert.Equal((25L, 3L), (Spent(CurrencyType.Gold), -Spent(CurrencyType.SilverKey)));
        Assert.Equal(
            ["blossomPavilion"], _park.Game.WarehouseManager.BuildingSlots.Select(static slot => slot.BuildingProperties!.BaseKey));
        Assert.IsType<GiftBoxRewardPopupRequest>(_park.Game.PopupManager.TopPopupRequest);

        // Counts what has left the purse, so a gain comes out negative: three keys received give
        // -3, which the check above turns round.
        long Spent(CurrencyType type) => before.GetValue(type) - _park.Balance.GetValue(type);
    }

    [Fact]
    public void Guests_who_come_already_are_not_sold_again()
    {
        var guests = Open("""
            spring.availableInContentPacksPopup = True
            spring.guests.type = contentPackVariant
            spring.guests.currencyCost = Gold,25
            spring.guests.walkerUnlockType = SpringFeverBundle
            """);
        Assert.False(Find().IsOwned);
        _park.Game.IslandsManager.UnlockWalkerType(WalkerUnlockType.SpringFeverBundle);
        Assert.True(Find().IsOwned);

        // Asks the shelf again at each call, so the second check does not rest on an offer fetched
        // before the guests were unlocked.
        ContentPackOffer Find() => guests.Offers.Single(static offer => offer.Variant.FullBaseKey == "spring.guests");
    }

    [Fact]
    public void A_bundle_on_sale_stands_on_the_display_until_it_is_bought()
    {
        var game = _park.Game;
        // A special deal that is already running could light the button too, so it is settled
        // first and the next line confirms that the button is off.
        game.SpecialDealsManager.ActiveSpecialDeal?.SetPurchased();
        Assert.False(HUDOfferButton.IsAvailable(game));
        var sale = (ContentPackEvent)game.EventDirector.StartEvent(
            EventType.ContentPack, AntiCheatDateTime.UtcNow.AddDays(2.0),
            new ContentPackEventSpecs(new EventIdentity(new StorageDictionary()), "springFever"))!;
        Assert.True(HUDOfferButton.IsAvailable(game));
        // The display asks in every frame.
        Assert.Equal(0, Allocations.Measure(() => HUDOfferButton.IsAvailable(game)));
        Assert.Equal("springFever", game.ContentPackShelf.Offers.First(static offer => offer.Sale is not null).Pack.FullBaseKey);
        sale.SetPurchased();
        Assert.False(HUDOfferButton.IsAvailable(game));
    }

    /// <summary>
    /// The lines go after the shared data, one property to a line. The shelf made here is separate
    /// from the game's own one, though both work on the same game state.
    /// </summary>
    private ContentPackShelf Open(string lines)
    {
        var (game, properties) = (_park.Game, _park.Game.Properties);
        IPropertyDictionaryRoot root = PropertiesFileParser.ParsePropertyFileFormat(Data + lines);
        var packs = new ContentPacksProperties(
            root, properties.BuildingPropertiesList, properties.HabitatGridObjectPropertiesList,
            properties.WalkersProperties.WalkerPropertiesList);
        return new ContentPackShelf(
            packs, game.IAPStore, game.Sales, game.GameState, game.IslandsManager, game.RewardDistributor, game.PopupManager);
    }
}
