/*
 * Drives the shop from the opening request to the placed building or animal, and checks the
 * balance, the builders and the popups on the way. Most tests raise the level or open a habitat
 * first, then call Open, which clears the popups, requests the shop and returns it from the top of
 * the host. From there they click items and follow the chain of purchase window, confirm bar and
 * builder. The park and its host are shared within one test, and state in the game outlives the
 * popups, which several tests rely on when they open the shop twice.
 */
namespace Brambleholt.Tests.Ui;

public sealed class ShopTests : IDisposable
{
    private readonly TestPark _park = new();
    /// <summary>
    /// Not readonly, because a test that restarts the park has to show the popups again and use the
    /// new host.
    /// </summary>
    private PopupManagerView _host;

    public ShopTests() => _host = _park.ShowPopups();

    private PopupManager Popups => _park.Game.PopupManager;

    private CommercialBuildingProperties Stand => _park.Kind<CommercialBuildingProperties>("lemonadeStand");

    public void Dispose() => _park.Dispose();

    [Fact]
    public void It_opens_where_it_is_asked_to()
    {
        var shop = Open(new ShopPopupRequest(Stand));
        Assert.Equal(ContentTab.Facilities, shop.CurrentSettings?.Tab);
        // A request for a building picks both the department and the item: the item found for the
        // stand is already highlighted.
        Assert.True(shop.TryScrollToBuilding(Stand)!.Highlight.Active);

        // Back goes up one level at a time. The first press leaves the department for the
        // selection, and the second closes the shop.
        shop.OnBackButtonPressed();
        Assert.Null(shop.CurrentSettings);
        Assert.True(shop.SelectionView.Active);
        shop.OnBackButtonPressed();
        Assert.False(Popups.IsShowingPopup);

        Assert.Equal(ContentTab.Decorations, Open(new ShopPopupRequest(ContentTab.Decorations)).CurrentSettings?.Tab);
        // Chests have no department to open, so the shop stays at its selection and the settings
        // are null.
        Assert.Null(Open(new ShopPopupRequest(ContentTab.Chests)).CurrentSettings);
    }

    [Fact]
    public void The_way_to_the_Rangers_Store_opens_with_it()
    {
        var shop = Open(new ShopPopupRequest());
        Assert.False(shop.StoreSign.Node.Active);
        while (!_park.Game.ShopManager.IsUnlocked) _park.Earn(CurrencyType.XP, 50);
        // The sign is checked on a newly opened shop, after XP has been earned 50 at a time until
        // the store unlocks.
        shop = Open(new ShopPopupRequest());
        Assert.True(shop.StoreSign.Node.Active);
        shop.StoreSign.Touch.Click();
        Assert.IsType<CurrencyIAPShopPopup>(_host.TopPopup);
    }

    [Fact]
    public void Everything_for_sale_lies_in_a_department()
    {
        var shop = Open(new ShopPopupRequest());
        var kinds = _park.Game.Properties.BuildingPropertiesList.GetBuildings(GridObjectAvailability.Shop, BuildingType.AllBuildings);
        // A building type that is for sale but has no tab in any department could not be bought,
        // and fails here.
        Assert.All(kinds, kind => Assert.Contains(shop.SelectionItems, item => item.FindTab(kind.BuildingType) is not null));
    }

    [Fact]
    public void What_has_been_looked_at_is_no_longer_new()
    {
        _park.Earn(CurrencyType.XP, _park.Game.GameState.GetXpForLevel(5));
        var shop = Open(new ShopPopupRequest(BuildingType.Commercial));
        // Kept in a local because going back leaves the department, while the same settings must
        // be asked for their count again.
        var shelf = shop.CurrentSettings!;
        Assert.True(shop.BackBadge.Node.Active);
        Assert.True(shelf.GetHighlightedAmount(_park.Game) > 0);
        // Leaving the department is what marks its items as seen: the count is above zero before
        // this call and zero after it.
        shop.OnBackClicked();
        Assert.Equal(0, shelf.GetHighlightedAmount(_park.Game));
    }

    [Fact]
    public void Animals_that_somebody_wishes_for_stand_in_front()
    {
        _park.Earn(CurrencyType.XP, _park.Game.GameState.GetXpForLevel(8));
        var wishes = _park.Game.WishManager;
        IReadOnlyList<QuestSubject> wanted;
        // Wishes are fulfilled until one of them asks for an animal. The three places take turns,
        // so try 4 works on place 1. The range check ends the test after try 60 instead of letting
        // it run forever.
        for (var tries = 0; (wanted = WantedAnimals.Find(wishes, _park.Game.StoryManager)).Count == 0; tries++)
        {
            Assert.InRange(tries, 0, 60);
            // The goals are copied first, so that achieving and collecting them can't disturb the
            // loop if the wish changes meanwhile.
            foreach (var goal in wishes.Places[tries % 3].Wish!.Goals.ToArray())
            {
                goal.Achieve();
                goal.Collect();
            }
        }

        var first = Open(new ShopPopupRequest(ContentTab.Animals)).Content.List.Elements![0];
        // Only the first offer matters here, and it is enough that it fits one of the wanted
        // subjects.
        Assert.Contains(wanted, subject => subject.Fits((AnimalProperties)first.Properties));
    }

    [Fact]
    public void Everything_stays_in_its_place_until_a_level_brings_something_new()
    {
        _park.Earn(CurrencyType.XP, _park.Game.GameState.GetXpForLevel(5));
        _park.Open<HabitatBuilding>("savannaMeadow");
        // The order is taken before an animal moves in. Neither that arrival nor the hour stepped
        // below may change it; only the new level does.
        var before = ListAnimals();
        // It was news, and there was none of it.
        TestPark.Reveal(_park.MoveIn(before.First(static animal => animal.BiomeType == HabitatBiomeType.Savanna)!.FullBaseKey));
        _park.App.Step(3600f);
        Assert.Equal(before, ListAnimals());
        // Level 6 follows the level 5 reached at the start, so exactly this step is expected to
        // reorder the list.
        _park.ReachLevel(6);
        var after = ListAnimals();
        Assert.NotEqual(before, after);
        // The order has to survive a restart. The host belongs to the park as it was, so the
        // popups are shown again before the list is read.
        _park.Restart(TimeSpan.Zero);
        _park.HearNews();
        _host = _park.ShowPopups();
        // Keys are compared instead of objects, so the check does not depend on getting the same
        // instances after the restart.
        Assert.Equal(after.Select(static animal => animal.FullBaseKey), ListAnimals().Select(static animal => animal.FullBaseKey));

        // Each call opens the shop anew and so reads a freshly built list. It closes the shop at
        // once, so that nothing stays open while the caller steps time or restarts.
        AnimalProperties[] ListAnimals()
        {
            var shop = Open(new ShopPopupRequest(ContentTab.Animals));
            AnimalProperties[] animals = [.. shop.Content.List.Elements!.Select(static element => (AnimalProperties)element.Properties)];
            shop.ClosePopup(instant: true);
            return animals;
        }
    }

    [Fact]
    public void Whoever_comes_from_a_home_first_sees_who_could_live_there()
    {
        _park.Earn(CurrencyType.XP, _park.Game.GameState.GetXpForLevel(5));
        var wood = _park.Open<HabitatBuilding>("forestClearing");
        // The habitat in the request changes the order: animals of its biome come to the front,
        // here those of the forest.
        var animals = Open(new ShopPopupRequest(ContentTab.Animals, wood)).Content.List.Elements!;
        Assert.Equal(HabitatBiomeType.Forest, ((AnimalProperties)animals[0].Properties).BiomeType);
    }

    [Theory]
    [InlineData(1280, 720, 1)]
    [InlineData(800, 900, 2)]
    public void A_high_window_has_room_for_more_rows(int width, int height, int rows)
    {
        // The size is set before the shop opens, and two steps pass before the rows are read. A
        // height of 720 gives one row, and 900 gives two.
        Display.Set(width, height, 96f);
        var shop = Open(new ShopPopupRequest(ContentTab.Animals));
        _park.App.Step(times: 2);
        Assert.Equal(rows, shop.Content.List.Layout.Cells);
    }

    [Fact]
    public void A_price_that_cannot_be_paid_is_red_until_it_can()
    {
        // One button is watched throughout. The shop is not reopened, so the colour has to follow
        // the balance by itself.
        var price = Open(new ShopPopupRequest(Stand)).TryScrollToBuilding(Stand)!.PurchaseButton;
        var usual = price.LocalizedAmountText.Style;
        var red = TextStyleAssetCollection.GetAsset(TextStyleType.RedShSt)!.Letters;
        // The whole balance is spent and later the same amount earned back, so the price goes from
        // payable to too high and back again.
        var balance = _park.Game.GameState.Balance.GetValue(CurrencyType.Cash);
        _park.Game.GameState.SpendCurrencies(Currency.CashCurrency(balance), CurrenciesSpentReason.CheatMenu, deed: null);
        Assert.Equal(red, price.LocalizedAmountText.Style);
        _park.Earn(CurrencyType.Cash, balance);
        Assert.Equal(usual, price.LocalizedAmountText.Style);
    }

    [Theory]
    [InlineData(1, 0, false)]
    [InlineData(12, 0, false)]
    [InlineData(1, 1, true)]
    public void One_more_is_told_from_something_new(int level, int built, bool isExtra)
    {
        // A park starts at level 1, so that case earns nothing.
        if (level > 1) _park.Earn(CurrencyType.XP, _park.Game.GameState.GetXpForLevel(level));
        for (var i = 0; i < built; i++) _park.Open<FacilityBuilding>("lemonadeStand");
        // Only a stand that already exists makes the next one an extra. A high level alone does
        // not: level 12 with none built is still false.
        Assert.Equal(isExtra, new BuildingItemElement(Stand, _park.Game).IsExtra);
    }

    [Theory]
    [InlineData("zebra.adultMale", ButtonStyleType.RectangleRoundedBlue)]
    [InlineData("giraffe.adultMale", ButtonStyleType.RectangleRoundedGold)]
    public void Rare_cards_are_as_precious_as_gold(string kind, ButtonStyleType style)
    {
        var animal = _park.Game.Properties.HabitatGridObjectPropertiesList.GetAnimalProperties(kind)!;
        _park.Earn(CurrencyType.XP, _park.Game.GameState.GetXpForLevel(12));
        // The card's name is taken from the animal's own cost, and 1000 of them are plenty, so the
        // button offers to pay with cards instead of another currency.
        _park.Game.GameState.EarnCurrencies(new Currencies(new Currency(animal.PurchaseCost.Name, 1000)), CurrenciesEarnedReason.Quest, FlyingCurrenciesData.Default);
        var view = GridObjectItemView.Template.New(_park.App.Root);
        view.Initialize(new HabitatGridObjectItemElement(animal, _park.Game, null));
        // The currency is the same for both animals, so the button colour alone tells them apart:
        // blue for the zebra, gold for the giraffe.
        Assert.Equal(
            (CurrencyType.Card, ButtonStyleAssetCollection.GetAsset(style)),
            (view.PurchaseButton.Currency.ToCurrencyType(), view.PurchaseButton.Button.InteractableStyleType.ButtonStyleSettings));
    }

    [Fact]
    public void Whoever_spends_his_first_cards_hears_what_they_are_for()
    {
        var (game, animal) = (_park.Game, _park.Game.Properties.HabitatGridObjectPropertiesList.GetAnimalProperties("meerkat.adultMale")!);
        _park.Earn(CurrencyType.Cash, 100);
        _park.Open<HabitatBuilding>("savannaMeadow");
        game.GameState.EarnCurrencies(animal.SpeciesProperties.Card.CreateCurrency(2), CurrenciesEarnedReason.Quest, FlyingCurrenciesData.Default);
        // Taps the price in a freshly opened shop and returns the request on top after 60 steps.
        // Popups are closed first, so that an answer from the previous tap can't be mistaken for
        // the new one.
        PopupRequest? Tap()
        {
            game.PopupManager.CloseAllPopups(instant: true);
            Open(new ShopPopupRequest(ContentTab.Animals));
            new HabitatGridObjectItemElement(animal, game, null).HandlePriceTap();
            _park.App.Step(times: 60);
            return game.PopupManager.TopPopupRequest;
        }

        // The first tap opens the animal's window and the second goes straight to placing it. What
        // was learned must be kept in the game, since the element and the shop are new each time.
        Assert.IsType<PurchaseAnimalPopupRequest>(Tap());
        Assert.IsType<BuildHabitatObjectConfirmPopupRequest>(Tap());
    }

    [Fact]
    public void A_guide_can_point_at_everything_on_the_way_to_a_purchase()
    {
        var shop = Open(new ShopPopupRequest());
        var shown = new List<ContentTab?>();
        // Going back reports no item, which is noted as null. Entering the facilities and leaving
        // them therefore gives exactly two entries.
        shop.ContentChangedEvent += (item, settings) => shown.Add(item is null ? null : settings?.Tab);
        Assert.Equal(shop.SelectionItems[1].Node.Box, shop.GetContentMask(BuildingType.Commercial));
        Assert.Equal(shop.SelectionItems[0].Node.Box, shop.GetContentMask<AnimalsContentTabSettings>());
        // A tab can be pointed at only while its department is open, so the same question has no
        // answer at the selection.
        Assert.Null(shop.GetTabMask(BuildingType.Commercial));

        shop.SetContent(BuildingType.Commercial);
        // Power generators share a department with commercial buildings, so their tab is found
        // here. The animals belong to another department and give null.
        Assert.Equal("Special", shop.GetTabMask(BuildingType.PowerGenerator)?.Node.Name);
        Assert.Null(shop.GetTabMask<AnimalsContentTabSettings>());
        shop.OnBackClicked();
        Assert.Equal([ContentTab.Facilities, null], shown);

        var meerkat = _park.Game.Properties.HabitatGridObjectPropertiesList.GetAnimalProperties("meerkat.adultMale")!;
        Assert.True(Open(ShopPopupRequest.For(meerkat, null)).TryScrollToAnimal(meerkat)!.Highlight.Active);
    }

    [Fact]
    public void A_building_is_looked_at_then_carried_to_its_place_then_paid()
    {
        // Noted before the purchase begins, because the money is taken only when the place is
        // confirmed.
        var cash = _park.Balance.GetValue(CurrencyType.Cash);
        Open(new ShopPopupRequest()).SetContent(BuildingType.Commercial);
        ((ShopPopup)_host.TopPopup!).TryScrollToBuilding(Stand)!.OnItemClicked();
        var popup = Assert.IsType<BuildingPopup>(_host.TopPopup);
        // This button does not build yet. It closes the way to the shop and hands a preview to the
        // builder, with a bar that waits for confirmation.
        popup.PurchaseOptions.TimedButton.Button.Click();
        var bar = Assert.IsType<BuildConfirmPopup>(_host.TopPopup);
        Assert.Equal(Stand, _park.Island.BuildingBuilder.BuildingPreview?.BuildingProperties);

        // Confirming does three things together: it closes the bar, starts the construction and
        // takes the cost of the first stand, the one with index 0.
        bar.OnConfirmClicked();
        Assert.False(Popups.IsShowingPopup);
        Assert.Equal(BuildingState.Constructing, _park.Island.FindBuilding<FacilityBuilding>()?.State);
        Assert.Equal(cash - Stand.GetConstructionCost(0).Value, _park.Balance.GetValue(CurrencyType.Cash));
    }

    [Fact]
    public void A_tap_on_the_price_leads_straight_to_the_place()
    {
        // Enough cash for the first tap to reach the builder. The bar is closed again below, so
        // that no preview is left to confuse the second tap.
        _park.Earn(CurrencyType.Cash, 10_000);
        Buy(Stand);
        Assert.Equal(Stand, _park.Island.BuildingBuilder.BuildingPreview?.BuildingProperties);
        Assert.IsType<BuildConfirmPopup>(_host.TopPopup).OnCloseClicked();

        // Whoever can't pay hears it before he looks for a place.
        _park.Game.GameState.SpendCurrencies(new Currencies(CurrencyType.Cash, _park.Balance.GetValue(CurrencyType.Cash)), CurrenciesSpentReason.CashBuilding, deed: null);
        var missing = 0;
        _park.Game.GameState.CurrenciesMissingEvent += _ => missing++;
        Buy(Stand);
        // A single shortage is reported and no preview exists, so the balance is checked before
        // the builder starts.
        Assert.Equal(1, missing);
        Assert.Null(_park.Island.BuildingBuilder.BuildingPreview);

        void Buy(BuildingProperties kind) => Open(new ShopPopupRequest(kind)).TryScrollToBuilding(kind)!.PurchaseButton.Button.Click();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_buys_an_animal_while_its_home_is_built_or_waits_for_its_ribbon_is_not_sent_for_another(bool waitsForRibbon)
    {
        var meerkat = _park.Game.Properties.HabitatGridObjectPropertiesList.GetAnimalProperties("meerkat.adultMale")!;
        // Without any home the popup has a red button as well. It is gone below, once a home is on
        // its way.
        Assert.NotNull(GenericPopupRequest.NoHabitatPopup(meerkat, _park.Game).RedButton);

        // In the only one that is open somebody else lives.
        _park.MoveIn("zebra.adultMale", _park.Open<HabitatBuilding>("savannaMeadow"));
        // An instant purchase skips the building time and leaves the home waiting for its ribbon;
        // otherwise it is still under construction. Both must count as a home to come.
        Assert.Equal(waitsForRibbon, _park.Buy("savannaMeadow", instant: waitsForRibbon)!.State == BuildingState.WaitingForConstructionFinish);
        var request = GenericPopupRequest.NoHabitatPopup(meerkat, _park.Game);
        Assert.Null(request.RedButton);
        Popups.RequestSinglePopup(request);
        var ways = 0;
        // The handler stays attached for both routes, so the count is 1 after the popup and 2
        // after the animal's window.
        _park.Island.CameraOperator.ScrollToEvent += (_, _, _) => ways++;
        _host.GetPopup<GenericPopup>()!.Buttons[0].Node.GetBelow<OMBButton>()!.Click();
        Assert.Equal((1, false), (ways, Popups.IsShowingPopup));

        // A wish leads straight to the animal's own window.
        Popups.RequestSinglePopup(new PurchaseAnimalPopupRequest(meerkat));
        Assert.IsType<PurchaseAnimalPopup>(_host.TopPopup).Adoption.GetHome.Click();
        Assert.Equal((2, false), (ways, Popups.IsShowingPopup));
    }

    [Fact]
    public void Whose_animal_came_with_its_home_is_led_to_that_and_to_no_other()
    {
        // The home lies in the warehouse and is not built, so the green button has to lead there
        // instead of to the shop.
        _park.Game.WarehouseManager.AddBuilding(_park.Kind<BuildingProperties>("savannaMeadow"), WarehouseSource.ContentPack, GridObjectObtainSource.Reward, showAddedAnimationPling: false);
        GenericPopupRequest.NoHabitatPopup(_park.Game.Properties.HabitatGridObjectPropertiesList.GetAnimalProperties("meerkat.adultMale")!, _park.Game).GreenButton!.Action!();
        Assert.Equal(WarehouseContentTab.Habitats, Assert.IsType<WarehousePopupRequest>(Popups.TopPopupRequest).WarehouseContent);
    }

    [Fact]
    public void Who_has_room_for_an_animal_on_another_island_is_shown_it()
    {
        // The home is built before the second island opens, so the player has left it behind when
        // he asks.
        _park.Open<HabitatBuilding>("savannaMeadow");
        _park.Game.IslandsManager.UnlockIsland(IslandId.Island02, instant: true);
        _park.Game.IslandsManager.OpenIsland(IslandId.Island02);
        // Clears whatever the change of island brought up, so that the popup fetched below is the
        // one requested here.
        Popups.CloseAllPopups(instant: true);
        Popups.RequestSinglePopup(GenericPopupRequest.NoHabitatPopup(_park.Game.Properties.HabitatGridObjectPropertiesList.GetAnimalProperties("meerkat.adultMale")!, _park.Game));
        _host.GetPopup<GenericPopup>()!.Buttons[0].Node.GetBelow<OMBButton>()!.Click();
        // The button has to change the island back as well as close the popup.
        Assert.Equal((_park.Island, false), (_park.Game.IslandsManager.CurrentIsland, Popups.IsShowingPopup));
    }

    [Fact]
    public void An_animal_needs_a_home_then_it_is_led_there()
    {
        var meerkat = _park.Game.Properties.HabitatGridObjectPropertiesList.GetAnimalProperties("meerkat.adultMale")!;
        Open(ShopPopupRequest.For(meerkat, null)).TryScrollToAnimal(meerkat)!.OnItemClicked();
        var adoption = Assert.IsType<PurchaseAnimalPopup>(_host.TopPopup).Adoption;
        // The purchase is blocked while there is no home, and the way on is the button that leads
        // to the habitats.
        Assert.False(adoption.Timed.Button.Interactable);
        adoption.GetHome.Click();
        _park.App.Step();
        Assert.Equal(ContentTab.Habitats, Assert.IsType<ShopPopup>(_host.TopPopup).CurrentSettings?.Tab);

        var habitat = _park.Open<HabitatBuilding>("savannaMeadow");
        // With the habitat in the request the same taps now pass through to the confirm bar, and
        // the animal moves into that habitat.
        Open(ShopPopupRequest.For(meerkat, habitat)).TryScrollToAnimal(meerkat)!.OnItemClicked();
        Assert.IsType<PurchaseAnimalPopup>(_host.TopPopup).Adoption.Timed.Button.Click();
        Assert.IsType<BuildHabitatObjectConfirmPopup>(_host.TopPopup).OnConfirmClicked();
        Assert.Equal("meerkat", habitat.CurrentSpecies?.FullBaseKey);
        Assert.False(Popups.IsShowingPopup);

        Popups.RequestSinglePopup(new BuildingPopupRequest(habitat));
        var residents = Assert.IsType<BuildingPopup>(_host.TopPopup).Residents;
        // There is a place for each animal the habitat can hold, not just for the resident. The
        // first place is the occupied one.
        Assert.Equal(habitat.HabitatProperties.MaxAnimals, residents.Node.Children.Count);
        residents.Node.Children[0].Get<Button>()!.Click();
        var card = Assert.IsType<AnimalStatsPopup>(_host.TopPopup);
        card.NameRow.Field.Text = "Pebble";
        // Typing alone is not checked. The name is read from the animal after the card is closed.
        card.OnCloseClicked();
        Assert.Equal("Pebble", habitat.Grid.AllAnimals.Single().Name);
    }

    [Fact]
    public void In_its_second_form_the_chosen_animal_stands_beside_the_list()
    {
        // The setting has to be changed before a park reads it. The park in the field exists
        // already, so this test makes its own park and host.
        Resources.Replace(
            PropertiesFileParser.PropertiesFileName,
            Resources.ReadText(PropertiesFileParser.PropertiesFileName)
                .Replace("verticalAnimalShopEnabled = false", "verticalAnimalShopEnabled = true"));
        using var park = new TestPark();
        var host = park.ShowPopups();
        var habitat = park.Open<HabitatBuilding>("savannaMeadow");
        park.Game.PopupManager.RequestSinglePopup(new ShopPopupRequest(ContentTab.Animals));
        park.App.Step();
        var shop = Assert.IsType<ShopPopup>(host.TopPopup);
        var chosen = new List<string>();
        shop.Animals.List.SelectionChangedEvent += animal => chosen.Add(animal.FullBaseKey);
        Assert.False(shop.Content.Node.Active);

        var meerkat = park.Game.Properties.HabitatGridObjectPropertiesList.GetAnimalProperties("meerkat.adultFemale")!;
        // Scrolling to an offer also selects it, which gives the first entry in the list of chosen
        // animals.
        shop.ScrollToOffer(meerkat);
        Assert.Equal(shop.Animals.Adoption.Timed.Button.Node.Box, shop.FindOffer(meerkat));
        shop.SetContent(ContentTab.HabitatObjects);
        Assert.False(shop.Animals.Node.Active);
        // Coming back to the animals reports the selection again, hence the same key twice. The
        // choice itself was kept while the other tab was shown.
        shop.SetContent(ContentTab.Animals);
        Assert.Equal(["meerkat.adultFemale", "meerkat.adultFemale"], chosen);

        shop.Animals.Adoption.Timed.Button.Click();
        Assert.IsType<BuildHabitatObjectConfirmPopup>(host.TopPopup).OnConfirmClicked();
        Assert.Equal("meerkat.adultFemale", habitat.Grid.AllAnimals.Single().Properties.FullBaseKey);
    }

    [Fact]
    public void Whoever_closes_the_bar_ends_the_search()
    {
        // The bar is requested directly, without the shop, and showing it is what puts the builder
        // into building mode.
        Popups.RequestSinglePopup(new BuildConfirmPopupRequest(
            _park.Island.BuildingBuilder, new ShopBuildingBuilderRequest(Stand, Stand.GetConstructionCost(0), 10, GridObjectObtainSource.ShopPurchase)));
        Assert.Equal(BuilderMode.Building, _park.Island.BuildingBuilder.Mode);
        // Going back has to stop the builder too. Otherwise the mode would stay at building with
        // no bar to end it.
        _host.TopPopup!.OnBackButtonPressed();
        Assert.Equal((BuilderMode.Idle, false), (_park.Island.BuildingBuilder.Mode, Popups.IsShowingPopup));
    }

    [Theory]
    [InlineData(null)]
    [InlineData(3)]
    public void An_animal_starts_where_the_player_pointed_or_else_in_a_home(int? pointedAt)
    {
        var habitat = _park.Open<HabitatBuilding>("savannaMeadow");
        var meerkat = _park.Game.Properties.HabitatGridObjectPropertiesList.GetAnimalProperties("meerkat.adultMale")!;
        // The value 3 stands for tile (3, 3), which must be kept exactly. With null the builder
        // picks a start itself, and it must lie within the open habitat.
        GridIndex? index = pointedAt is { } tile ? new GridIndex(tile, tile) : null;
        Popups.RequestSinglePopup(new BuildHabitatObjectConfirmPopupRequest(
            _park.Island.HabitatGridObjectBuilder, _park.Game.HabitatGridObjectsManager.CreatePurchase(meerkat, instant: true), desiredIndex: index));
        var start = _park.Island.HabitatGridObjectBuilder.Preview!.Area.Index;
        Assert.Equal(index is null, habitat.Area.IsWithinBounds(start));
        if (index is not null) Assert.Equal(index, start);
    }

    /// <summary>
    /// Closes everything first, so the popup on top can only come from this request. One step
    /// passes before it is read, and any type other than the shop fails.
    /// </summary>
    private ShopPopup Open(PopupRequest request)
    {
        Popups.CloseAllPopups(instant: true);
        Popups.RequestSinglePopup(request);
        _park.App.Step();
        return Assert.IsType<ShopPopup>(_host.TopPopup);
    }
}
