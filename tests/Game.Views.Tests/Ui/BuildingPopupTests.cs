/*
 * Opens building popups over a test park and checks what they show, where their buttons lead and
 * what that does to the park. The constructor shows the popup host, tests prepare buildings and
 * money through TestPark, and Open closes whatever is there before it asks for a popup, so
 * TopPopup is the one under test. A request made from a building shows that building, one made
 * from its properties shows the kind as the shop does. The later tests pick a building up and use
 * the bar of BuildConfirmPopup, with Confirm answering the question that follows.
 */
namespace Brambleholt.Tests.Ui;

public sealed class BuildingPopupTests : IDisposable
{
    private readonly TestPark _park = new();
    private readonly PopupManagerView _host;

    public BuildingPopupTests() => _host = _park.ShowPopups();

    public void Dispose() => _park.Dispose();

    [Fact]
    public void It_tells_what_is_missing_and_helps()
    {
        // No windmill stands yet, so the stand lacks its supply: advice takes the place of the
        // statistics, and its button opens the shop at the special buildings.
        var stand = _park.Open<FacilityBuilding>("lemonadeStand");
        var popup = Open(stand);
        Assert.True(popup.Advice.Node.Active);
        Assert.False(popup.Statistics.Node.Active);
        popup.Advice.HelpButton.Click();
        Assert.Equal(ContentTab.Special, Assert.IsType<ShopPopup>(_host.TopPopup).CurrentSettings?.Tab);

        _park.Game.PopupManager.CloseAllPopups(instant: true);
        _park.Open<ProviderBuilding>("windmill");
        // The same stand, opened again after the windmill, shows statistics, the first of them
        // checked.
        var working = Open(stand);
        Assert.False(working.Advice.Node.Active);
        Assert.True(working.Statistics.Statistics[0].Checkmark.Active);
    }

    [Fact]
    public void In_the_shop_it_leads_to_the_one_that_the_player_has()
    {
        // The request is made from the kind, not from a building, and is used twice. The button
        // for finding one appears only when the player has one by the time the popup opens.
        var request = new BuildingPopupRequest(_park.Game.Properties.BuildingPropertiesList.GetBuildingProperties("lemonadeStand")!);
        _park.Game.PopupManager.RequestSinglePopup(request);
        Assert.False(Assert.IsType<BuildingPopup>(_host.TopPopup).FindButton.Node.Active);
        _park.Game.PopupManager.CloseAllPopups(instant: true);

        var stand = _park.Open<FacilityBuilding>("lemonadeStand");
        _park.Game.PopupManager.RequestSinglePopup(request);
        var target = default(GridPoint?);
        // The camera's target is caught from its event, so the test does not have to wait for the
        // scrolling.
        _park.Island.CameraOperator.ScrollToEvent += (point, _, _) => target = point;
        Assert.IsType<BuildingPopup>(_host.TopPopup).FindButton.Click();
        Assert.Equal((stand.Area.Center, false), (target, _park.Game.PopupManager.IsShowingPopup));
    }

    [Theory]
    [InlineData("parkOffice", false)]
    [InlineData("nurseryHouse", false)]
    [InlineData("starlightPictures", false)]
    [InlineData("brightIdeasLab", false)]
    [InlineData("drawingOffice", false)]
    [InlineData("toolYard", true)]
    [InlineData("leafCarousel", true)]
    public void A_second_one_is_for_sale_only_if_it_does_something(string key, bool isForSale)
    {
        // Level and money are plentiful, so that neither can be the reason why a second one is not
        // offered.
        _park.ReachLevel(25);
        _park.Earn(CurrencyType.Cash, 1_000_000);
        _park.Open<Building>(key);
        var kind = _park.Kind<BuildingProperties>(key);
        _park.Game.PopupManager.RequestSinglePopup(new BuildingPopupRequest(kind));
        Assert.Equal(isForSale, Assert.IsType<BuildingPopup>(_host.TopPopup).PurchaseOptions.Node.Active);
        // The shop's own entry has to agree with the popup, or it would offer what can not be
        // bought there.
        Assert.Equal(isForSale, new BuildingItemElement(kind, _park.Game).IsPurchasable);
    }

    [Fact]
    public void An_improvement_is_paid_and_closes_it()
    {
        // The windmill supplies the stand, so the popup shows statistics and the offer instead of
        // advice.
        _park.Open<ProviderBuilding>("windmill");
        var stand = _park.Open<FacilityBuilding>("lemonadeStand");
        _park.Earn(CurrencyType.Gold, 1000);
        var popup = Open(stand);
        Assert.NotNull(popup.Statistics.Statistics[1].AddedText.LocalizedString);
        Assert.True(popup.PurchaseOptions.TimedBonus.Node.Active);
        popup.PurchaseOptions.InstantButton.Button.Click();
        // Levels count from zero, so the first improvement gives 1.
        Assert.Equal((1, true), (stand.Level, popup.IsClosing));
    }

    [Theory]
    [InlineData(true, CurrencyType.GoldKey)]
    [InlineData(false, CurrencyType.SilverKey)]
    public void Music_is_there_at_once_for_diamonds_or_later_for_coins_and_both_are_thanked_for(bool instant, CurrencyType key)
    {
        _park.Open<ProviderBuilding>("windmill");
        var swing = _park.Open<AttractionBuilding>("kiteSwing");
        // The effects belong to a ride that is open, so its first stage is opened before the
        // popup.
        swing.StagesModule.OpenFirstStage();
        _park.Earn(CurrencyType.Gold, 1000);
        _park.Earn(CurrencyType.Cash, 1_000_000);
        // Read only after all that was earned, so that the difference comes from the purchase
        // alone.
        var keys = _park.Balance.GetValue(key);
        Open(swing).Effects.Node.Find("Buy")!.Get<OMBButton>()!.Click();
        var popup = Assert.IsType<RideEffectPopup>(_host.TopPopup);
        (instant ? popup.PurchaseOptions.InstantButton : popup.PurchaseOptions.TimedButton).Button.Click();
        // Paid at once, the effect is idle and unlocked; paid with time, it is upgrading and still
        // locked. The key is given in both cases right away, gold for the first and silver for the
        // second.
        Assert.Equal((instant ? UpgradeState.Idle : UpgradeState.Upgrading, instant), (swing.SpecialEffects[0].UpgradeState, swing.SpecialEffects[0].IsUnlocked));
        Assert.Equal((keys + 1, true), (_park.Balance.GetValue(key), popup.IsClosing));
    }

    [Fact]
    public void One_that_can_not_get_better_leads_to_another_of_its_kind()
    {
        _park.Open<ProviderBuilding>("windmill");
        var stand = _park.Open<FacilityBuilding>("lemonadeStand");
        _park.Earn(CurrencyType.Gold, 1_000_000);
        Assert.False(Open(stand).Advice.Node.Active);
        while (stand.UpgradeModule.UpgradeImmediately()) _park.App.Step();
        // The loop ends at the first refusal, which could also mean that the gold ran out. This
        // makes sure that it was the highest level.
        Assert.True(stand.UpgradeModule.IsMaxLevel);

        _park.Game.PopupManager.CloseAllPopups(instant: true);
        var popup = Open(stand);
        Assert.Equal((true, false), (popup.Advice.Node.Active, popup.PurchaseOptions.Node.Active));
        popup.Advice.HelpButton.Click();
        // The shop is asked for the same kind, so the player lands where another one can be
        // bought.
        Assert.Equal(stand.BuildingProperties, Assert.IsType<ShopPopupRequest>(Assert.IsType<ShopPopup>(_host.TopPopup).Request).BuildingProperties);
    }

    [Fact]
    public void One_that_is_not_for_sale_says_so_and_stays_in_view()
    {
        // This kind can not be bought anywhere, which takes a park with its own properties. It is
        // disposed here, as Dispose only knows the shared one, and Open can not be used because it
        // works on that one too.
        using var park = new TestPark("lemonadeStand.availability = Nowhere");
        var host = park.ShowPopups();
        park.Open<ProviderBuilding>("windmill");
        var stand = park.Open<FacilityBuilding>("lemonadeStand");
        park.Earn(CurrencyType.Gold, 1_000_000);
        while (stand.UpgradeModule.UpgradeImmediately()) park.App.Step();
        park.Game.PopupManager.CloseAllPopups(instant: true);
        park.Game.PopupManager.RequestSinglePopup(new BuildingPopupRequest(stand));
        var popup = Assert.IsType<BuildingPopup>(host.TopPopup);
        popup.Advice.HelpButton.Click();
        Assert.Equal("exclusive_building", Assert.IsType<GenericPopup>(host.TopPopup).AnalyticsScreenName);
        // The explanation lies over the popup instead of replacing it, unlike the way into the
        // shop.
        Assert.True(popup.IsOpen);
    }

    [Fact]
    public void A_home_follows_those_who_move_in_and_out()
    {
        var habitat = _park.Open<HabitatBuilding>("savannaMeadow");
        _park.Open<ProviderBuilding>("keepersHut");
        // The popup stays open from here on, so what follows shows that it follows the habitat
        // without being opened again.
        var popup = Open(habitat);
        var (name, places) = (popup.Shell.Title.Text, habitat.HabitatProperties.MaxAnimals);
        var meerkat = (Animal)_park.MoveIn("meerkat.adultMale");
        // The row has a card for each place, taken or not, so moving in changes a card and not
        // their number.
        Assert.Equal((places, false), (popup.Residents.Node.Children.Count, popup.Advice.HelpButton.Node.Active));
        Assert.Contains(meerkat.Name, popup.Residents.Node.Children.Select(place => place.Name));
        Assert.NotEqual(name, popup.Shell.Title.Text);

        meerkat.FinishRevealingObject();
        habitat.StoreObject(meerkat, _park.Game.WarehouseManager);
        Assert.All(popup.Residents.Node.Children, place => Assert.Equal("Free", place.Name));
        // With the last animal gone the title falls back to the name of the empty habitat, and the
        // button for help returns.
        Assert.Equal((name, true), (popup.Shell.Title.Text, popup.Advice.HelpButton.Node.Active));
    }

    [Fact]
    public void A_baby_more_than_there_is_room_for_shows_at_the_rows_end()
    {
        var habitat = _park.Open<HabitatBuilding>("savannaMeadow");
        while (habitat.AvailableAnimalSlots > 0) _park.MoveIn("meerkat.adultMale");
        _park.MoveIn("meerkat.babyFemale");
        var residents = Open(habitat).Residents;
        // Sizes are only known after the layout of a frame.
        _park.App.Step();
        var cards = residents.Node.Children;
        Assert.Equal(habitat.HabitatProperties.MaxAnimals + 1, cards.Count);
        // All cards but the last, with a gap of 12 after each, leave more than 30 of the row's
        // width, so a part of the last one can be seen without scrolling.
        Assert.True(cards.SkipLast(1).Sum(static card => card.Box!.Rect.Width + 12f) < residents.Area.Box!.Rect.Width - 30f);
    }

    [Fact]
    public void Of_a_kind_there_are_as_many_as_the_level_allows_and_then_it_looks_locked()
    {
        var kind = _park.Kind<BuildingProperties>("lemonadeStand");
        var free = Open(new BuildingPopupRequest(kind));
        // A kind that can still be had shows its level, badges and three bars of currency. Once
        // the limit is reached the same request shows none of the first two and only two bars.
        Assert.Equal((true, true, 3), (free.LevelText.Node.Active, free.Badges.Node.Active, CountBars(free)));
        while (!_park.Game.BuildingsManager.IsBuildingLimitReached(kind)) _park.Open<FacilityBuilding>("lemonadeStand");
        var locked = Open(new BuildingPopupRequest(kind));
        Assert.Equal((false, false, 2), (locked.LevelText.Node.Active, locked.Badges.Node.Active, CountBars(locked)));

        static int CountBars(BuildingPopup popup) => popup.CurrencyBars.Node.Children.Count(bar => bar.Active);
    }

    [Fact]
    public void A_building_that_is_carried_can_be_taken_down_after_a_question()
    {
        var stand = _park.Open<FacilityBuilding>("lemonadeStand");
        // A long press picks the building up, which brings the bar with its buttons.
        Assert.True(stand.OnLongPressed());
        Assert.IsType<BuildConfirmPopup>(_host.TopPopup).OnDemolishClicked();
        Confirm();
        // Taking it down also ends the carrying, so the builder is idle again.
        Assert.Equal((BuildingState.Demolishing, BuilderMode.Idle), (stand.State, _park.Island.BuildingBuilder.Mode));
    }

    /// <summary>Nothing is lost with what goes on in a building, and no button closes the bar for nothing.</summary>
    [Theory]
    [InlineData("lemonadeStand", true, true)]
    [InlineData("supplyBarn", true, true)]
    [InlineData("parkOffice", false, true)]
    [InlineData("drawingOffice", false, true)]
    [InlineData("nurseryHouse", false, false)]
    [InlineData("starlightPictures", false, false)]
    [InlineData("brightIdeasLab", false, false)]
    [InlineData("kiteSwing", false, false)]
    public void What_is_carried_can_be_kept_or_taken_down_unless_something_goes_on_in_it(string key, bool canStore, bool canDemolish)
    {
        _park.Open<ProviderBuilding>("windmill");
        var building = _park.Open<Building>(key);
        // Enough of each currency, so that the boost or effect started below does not fail for
        // want of money.
        foreach (var type in (CurrencyType[])[CurrencyType.PurpleGem, CurrencyType.Gold, CurrencyType.Cash]) _park.Earn(type, 10_000_000);
        // A laboratory gets a boost and a ride an improvement of its effect, so that both have
        // something going on when they are picked up.
        if (building is BoostLaboratoryBuilding { BoostShopModule: var shop }) Assert.True(shop.BoostSlots[0].TryPurchaseBoost(shop.PurchasableBoosts[0]));
        if (building is RideBuilding ride)
        {
            ride.StagesModule.OpenFirstStage();
            Assert.True(ride.SpecialEffects[0].StartUpgrade());
        }

        Assert.True(building.OnLongPressed());
        var bar = Assert.IsType<BuildConfirmPopup>(_host.TopPopup).Bar;
        Assert.Equal((canStore, canDemolish), (CanClick(bar.StoreButton), CanClick(bar.DemolishButton)));
        // The rest applies only to those that can be stored, the stand and the barn.
        if (!canStore) return;
        bar.StoreButton.Click();
        // The building leaves the island but the very same one lies in the warehouse, so its state
        // is kept.
        Assert.Equal((false, 1), (building.IsOnIsland, _park.Game.WarehouseManager.GetBuildingCount(slot => slot.Building == building)));

        // A button that is hidden and one that is merely disabled both count as refused.
        static bool CanClick(OMBButton button) => button is { Node.ActiveInTree: true, Interactable: true };
    }

    [Fact]
    public void The_bar_says_what_is_wrong_with_a_place_and_builds_nothing_there()
    {
        var stand = _park.Open<FacilityBuilding>("lemonadeStand");
        Assert.True(stand.OnLongPressed());
        var bar = Assert.IsType<BuildConfirmPopup>(_host.TopPopup);
        // Where it was picked up there is only a warning. On the tile of a road the place is bad,
        // and confirming leaves the builder moving.
        Assert.Equal(PlacementHint.Warning, bar.Bar.Hint);
        _park.Island.BuildingBuilder.BuildingPreview!.MoveTo(_park.Island.Roads[0].Area.Index);
        bar.OnConfirmClicked();
        Assert.Equal((PlacementHint.Bad, BuilderMode.Moving), (bar.Bar.Hint, _park.Island.BuildingBuilder.Mode));
    }

    [Fact]
    public void Who_lives_in_a_habitat_that_is_taken_down_waits_in_the_warehouse()
    {
        var habitat = _park.Open<HabitatBuilding>("savannaMeadow");
        var meerkat = _park.MoveIn("meerkat.adultMale");
        meerkat.FinishRevealingObject();
        // Asked for directly instead of by a long press, with the other popups left alone.
        habitat.RequestMoveBuilding(closePopups: false);
        Assert.IsType<BuildConfirmPopup>(_host.TopPopup).OnDemolishClicked();
        Confirm();
        // The same animal has to be there, not a new one of its kind, and already while the
        // building is still being taken down.
        Assert.Same(meerkat, Assert.Single(_park.Game.WarehouseManager.HabitatObjectSlots).HabitatObject);
        Assert.Equal(BuildingState.Demolishing, habitat.State);
    }

    private void Confirm()
    {
        var question = Assert.IsType<GenericPopup>(_host.TopPopup);
        // The popup holds buttons for several uses, so only visible ones count, and the last red
        // one is taken as the one that agrees. Renaming the buttons would break this.
        question.Node.AllBelow<OMBButton>().Last(button => button.Node.ActiveInTree && button.Node.Name.Contains("Red")).Click();
        _park.App.Step();
    }

    private BuildingPopup Open(Building building) => Open(new BuildingPopupRequest(building));

    private BuildingPopup Open(BuildingPopupRequest request)
    {
        // Without this an older popup could stay on top or hold the new one back. The frame after
        // the request lets it fill and lay itself out.
        _park.Game.PopupManager.CloseAllPopups(instant: true);
        _park.Game.PopupManager.RequestSinglePopup(request);
        _park.App.Step();
        return Assert.IsType<BuildingPopup>(_host.TopPopup);
    }
}
