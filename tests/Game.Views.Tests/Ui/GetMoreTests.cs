/*
 * Checks what happens when a currency runs out: the packs that can be bought for gold, the
 * buildings or windows that give more, and the purchase that goes on once enough is there. Most
 * tests request a window by hand and look at what is on top afterwards; a Shortage carries the
 * price, the missing part and what to do when it is covered. Buy takes the first pack of the open
 * window and tells which deal it was.
 */
namespace Brambleholt.Tests.Ui;

public sealed class GetMoreTests : IDisposable
{
    private readonly TestPark _park = new();
    private readonly PopupManagerView _host;

    public GetMoreTests() => _host = _park.ShowPopups();

    public void Dispose() => _park.Dispose();

    [Fact]
    public void What_runs_out_can_be_bought_for_gold()
    {
        var (gold, water) = (Balance(CurrencyType.Gold), Balance(CurrencyType.Water));
        _park.Game.PopupManager.RequestSinglePopup(new GetMorePopupRequest(CurrencyType.Water));
        var deal = Buy();
        Assert.Equal((gold - deal.Cost.Value, water + deal.Profit.Value), (Balance(CurrencyType.Gold), Balance(CurrencyType.Water)));
        // No shortage came with this request, so there is no goal to reach and the window stays
        // open for another purchase.
        Assert.False(_host.TopPopup!.IsClosing);
    }

    [Fact]
    public void Once_enough_is_there_the_window_closes_and_the_purchase_goes_on()
    {
        _park.Earn(CurrencyType.Gold, 10);
        var (pack, bought) = (FindCheapest(CurrencyType.Water).Profit.Value, 0);
        // One more than a single pack can cover. With 10 water and packs of 5, the price is 16 and
        // 6 are missing: one pack leads to 15, the second to 20.
        var price = new Currencies(CurrencyType.Water, Balance(CurrencyType.Water) + pack + 1);
        _park.Game.PopupManager.RequestSinglePopup(MoreCurrency.GetRequest(_park.Game, new Shortage(price, new Currencies(CurrencyType.Water, pack + 1), () => bought++)));
        var popup = _host.TopPopup!;
        Buy();
        // The first pack isn't enough, so neither may the purchase run nor the window close.
        Assert.Equal((0, false), (bought, popup.IsClosing));
        Buy();
        // The purchase runs exactly once, and the window closes without a tap.
        Assert.Equal((1, true), (bought, popup.IsClosing));
    }

    [Fact]
    public void Who_lacks_the_points_for_a_pack_of_coins_is_told_so()
    {
        var coins = new Shortage(new Currencies(CurrencyType.Cash, 500), new Currencies(CurrencyType.Cash, 500), null);
        _park.Game.PopupManager.RequestSinglePopup(new GetMoreCurrencyIAPPopupRequest(CurrencyType.Cash, coins));
        // Told of the same lack of coins again, the game keeps the window that already deals with
        // it.
        MoreCurrency.Tell(_park.Game, coins);
        Assert.IsType<GetMoreCurrencyIAPPopup>(_host.TopPopup);
        var points = new Currencies(CurrencyType.WildlifeToken, 5);
        // A lack of another currency isn't covered by the coin window, so a window of its own
        // comes on top, even with the first still open.
        MoreCurrency.Tell(_park.Game, new Shortage(points, points, null));
        Assert.Equal(CurrencyType.WildlifeToken, Assert.IsType<NotEnoughPopup>(_host.TopPopup).Request.CurrencyType);
    }

    [Fact]
    public void Whoever_lacks_coins_is_led_to_a_till_and_not_to_the_carrots()
    {
        var (stand, garden) = (_park.Open<FacilityBuilding>("lemonadeStand"), _park.Open<FacilityBuilding>("greensGarden"));
        garden.ProfitModule.StackingProfitProcess.FulfillProcess();
        // The garden is ready to be emptied but yields no coins, so there must be no way to it.
        Assert.Null(FindWay());
        stand.ProfitModule.StackingProfitProcess.FulfillProcess();
        var seen = default(GridPoint);
        // The place is caught from the camera's event, as the way leads there by scrolling.
        _park.Island.CameraOperator.ScrollToEvent += (place, _, _) => seen = place;
        FindWay()!();
        Assert.Equal(stand.Area.Center, seen);

        // Asks anew at each call, since the answer depends on which buildings are ready. An option
        // without an action means that there is nowhere to go.
        Action? FindWay() => ((NotEnoughPopupRequest)MoreCurrency.GetWays(_park.Game, CurrencyType.Cash)).GetMoreOptions[0].PressedAction;
    }

    [Fact]
    public void Who_has_no_dust_for_a_card_gets_both_in_one_go()
    {
        var card = _park.Game.CardsManager.GetCard(static card => card.Properties.ObjectBaseKey == "giraffe")!;
        _park.Earn(CurrencyType.Gold, 100);
        // Connects the shortage to its window by hand; otherwise confirming the trade would open
        // nothing to buy from.
        _park.Game.GameState.CurrenciesMissingEvent += shortage => MoreCurrency.Tell(_park.Game, shortage);
        _park.Game.PopupManager.RequestSinglePopup(new ConvertEntityCurrencyPopupRequest(card));
        var trade = Assert.IsType<ConvertEntityCurrencyPopup>(_host.TopPopup);
        // Can't be confirmed until the toggle is pressed, which allows the trade in spite of the
        // missing dust.
        Assert.False(trade.ConfirmButton.Interactable);
        trade.ToggleButton.Click();
        // Leads to a window for what is missing. The loop below buys there until no such window is
        // left open, and the trade must then have gone through without a second confirmation.
        trade.ConfirmButton.Click();
        while (_host.TopPopup is GetMorePopup { IsClosing: false }) Buy();
        Assert.Equal(1, card.Balance.Value);
    }

    [Fact]
    public void Who_has_as_many_buildings_as_his_level_allows_can_have_one_more_for_gold()
    {
        var kind = _park.Game.Properties.BuildingPropertiesList.GetBuildingProperties("lemonadeStand")!;
        _park.Earn(CurrencyType.Gold, 1000);
        while (!_park.Game.BuildingsManager.IsBuildingLimitReached(kind)) _park.Buy(kind.BaseKey);
        _park.Game.PopupManager.RequestSinglePopup(new ExtraBuildingPopupRequest(kind));
        var popup = Assert.IsType<ExtraBuildingPopup>(_host.TopPopup);
        // Two ways are shown, but only one has a button, as Single checks below.
        Assert.Equal(2, popup.Items.Children.Count);
        popup.Items.AllBelow<OMBButton>().Single().Click();
        var request = Assert.IsType<BuildConfirmPopupRequest>(_park.Game.PopupManager.TopPopupRequest);
        // The building isn't bought yet. The request to place it has to carry both the price in
        // gold and the source that marks it as one beyond the limit.
        Assert.Equal(
            (CurrencyType.Gold, GridObjectObtainSource.GoldPurchaseExtra),
            (request.BuildingBuilderRequest.Price.ToCurrencyType(), request.BuildingBuilderRequest.ObtainSource));
    }

    [Fact]
    public void For_coins_the_player_is_shown_the_way()
    {
        // Coins are asked for without a shortage here, and the answer is a list of ways rather
        // than a window with packs.
        _park.Game.PopupManager.RequestSinglePopup(MoreCurrency.GetRequest(_park.Game, CurrencyType.Cash));
        var popup = Assert.IsType<NotEnoughPopup>(_host.TopPopup);
        // The last way leads to the shop.
        popup.Options.AllBelow<OMBButton>().Last().Click();
        Assert.IsType<ShopPopup>(_host.TopPopup);
    }

    /// <summary>Nobody has to buy what the park could make.</summary>
    [Theory]
    [InlineData(CurrencyType.Vegetable, "greensGarden")]
    [InlineData(CurrencyType.Water, "rainCistern")]
    [InlineData(CurrencyType.Broom, "wickerBin")]
    [InlineData(CurrencyType.Soap, "supplyBarn")]
    public void Who_runs_out_is_shown_the_building_that_makes_more(CurrencyType type, string building)
    {
        _park.Game.PopupManager.RequestSinglePopup(new GetMorePopupRequest(type));
        var popup = Assert.IsType<GetMorePopup>(_host.TopPopup);
        popup.Source.AllBelow<OMBButton>().Single().Click();
        Assert.IsType<ShopPopup>(_host.TopPopup);
        // The shop must open at that very building, so the request on top is checked as well as
        // the window.
        Assert.Equal(building, Assert.IsType<ShopPopupRequest>(_park.Game.PopupManager.TopPopupRequest).BuildingProperties?.BaseKey);
    }

    [Fact]
    public void Who_has_a_barn_hears_that_it_orders_brooms()
    {
        while (_park.Game.GameState.Level < 16) _park.Earn(CurrencyType.XP, 500);
        // Earned after the level has been reached, to pay for the barn.
        _park.Earn(CurrencyType.Cash, 1_000_000);
        _park.Open<OrderCenterBuilding>("supplyBarn");
        // Without a barn the source of brooms is the wickerBin, as the cases above show; an open
        // barn takes its place.
        Assert.Equal(Sprites.Get("building/supplyBarn"), MoreCurrency.FindSource(_park.Game, CurrencyType.Broom)!.Icon);
    }

    [Theory]
    [InlineData(CurrencyType.Bolt, typeof(PartsPopup))]
    [InlineData(CurrencyType.CardDust, typeof(AnimalCollectionPopup))]
    [InlineData(CurrencyType.GreenGem, typeof(ChestContentsPopup))]
    [InlineData(CurrencyType.GrowPotion, typeof(ChestContentsPopup))]
    [InlineData(CurrencyType.GenderPotion, typeof(ChestContentsPopup))]
    [InlineData(CurrencyType.YouthPotion, typeof(ChestContentsPopup))]
    public void What_no_building_makes_is_found_elsewhere(CurrencyType type, Type window)
    {
        while (!_park.Game.ChestManager.IsUnlocked) _park.Earn(CurrencyType.XP, 50);
        // The loop before this raises the level until chests are unlocked, as several of these
        // currencies lead to a chest's contents.
        _park.Game.PopupManager.RequestSinglePopup(new GetMorePopupRequest(type));
        Assert.IsType<GetMorePopup>(_host.TopPopup).Source.AllBelow<OMBButton>().Single().Click();
        // IsType wants exactly this window; a derived one wouldn't do.
        Assert.IsType(window, _host.TopPopup);
    }

    [Fact]
    public void Cranes_show_their_work_and_more_can_be_hired()
    {
        // Gives one worker something to do, so that there is a row with work to finish.
        _park.Buy("lemonadeStand");
        _park.Earn(CurrencyType.Gold, 100);
        _park.Game.PopupManager.RequestSinglePopup(new ToolsQueuePopupRequest());
        var popup = Assert.IsType<ToolsQueuePopup>(_host.TopPopup);
        var rows = popup.Rows.Children.Count;
        // Idle workers have a row too, not only the busy one.
        Assert.Equal(_park.Game.CraneManager.TotalWorkerCount, rows);

        popup.OnToolRentButtonClicked();
        _park.App.Step();
        // The new row appears in the open window after a single frame.
        Assert.Equal(rows + 1, popup.Rows.Children.Count);
        _park.App.Step();
        // The first row is the busy one. Its only button ends the work for gold, and with nobody
        // left at work the window closes by itself.
        popup.Rows.Children[0].AllBelow<OMBButton>().Single().Click();
        Assert.Equal((0, true), (_park.Game.CraneManager.OccupiedWorkerCount, popup.IsClosing));
    }

    /// <summary>
    /// The deal is looked up after the click and not read from the button, so this relies on the
    /// window putting the first option that costs something at the top. FindCheapest compares no
    /// prices either: it takes the first such option, and the list has to be in order.
    /// </summary>
    private CurrencyDealOptionProperties Buy()
    {
        var popup = Assert.IsType<GetMorePopup>(_host.TopPopup);
        popup.Items.Children[0].AllBelow<OMBButton>().Single().Click();
        return FindCheapest(popup.Request.CurrencyType);
    }

    /// <summary>Of those that aren't had for a film.</summary>
    private CurrencyDealOptionProperties FindCheapest(CurrencyType type) =>
        _park.Game.Properties.FindCurrencyDeal(type)!.DealOptions.First(static option => option!.Cost.Value > 0)!;

    private long Balance(CurrencyType type) => _park.Balance.GetValue(type);
}
