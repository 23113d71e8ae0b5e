/*
 * Plays through the warehouse popup in a test park: its tabs, its list, and the ways in which
 * something leaves it by tap, drag or sale. The constructor shows the popups and hands out a
 * reward that fills the warehouse, and the tests count on that stock. Open requests a popup, steps
 * the app once and returns the one on top, whose list elements are then looked up as views and
 * given pointer events. Results are read from the warehouse, the island's builders or whichever
 * popup is on top afterwards.
 */
namespace Brambleholt.Tests.Ui;

public sealed class WarehousePopupTests : IDisposable
{
    private readonly TestPark _park = new();
    private readonly PopupManagerView _host;

    public WarehousePopupTests()
    {
        _host = _park.ShowPopups();
        // The stock that the tests start from: one lemonade stand for the facilities and two equal
        // cherry trees for the decorations, three slots in all. Changing it shifts the counts and
        // the first elements that are expected below.
        _park.Game.RewardDistributor.AddPendingReward(
            new Reward(new BuildingsRewardOption(Kind("lemonadeStand"), Kind("cherryTree"), Kind("cherryTree"))), new RewardOrigin(CurrenciesEarnedReason.Quest));
    }

    private WarehouseManager Warehouse => _park.Game.WarehouseManager;

    private PopupManager Popups => _park.Game.PopupManager;

    public void Dispose()
    {
        // The language is static state that outlives the park, so a test that switches it would
        // otherwise colour the tests after it.
        Localization.Reset();
        _park.Dispose();
    }

    [Fact]
    public void Equal_decorations_lie_on_one_pile_and_are_new_only_once()
    {
        var popup = Open(new WarehousePopupRequest(WarehouseContentTab.Decorations));
        // Two slots with the same tree must come out as a single element with the amount 2, not as
        // two elements.
        var pile = Assert.Single(popup.List.Elements!);
        Assert.Equal((2, true), (pile.Amount, pile.IsNew));

        // Having been shown once is enough to make the pile old: nothing is tapped before it is
        // opened again.
        Popups.CloseAllPopups(instant: true);
        Assert.False(Assert.Single(Open(new WarehousePopupRequest(WarehouseContentTab.Decorations)).List.Elements!).IsNew);
    }

    [Fact]
    public void Whatever_can_lie_in_the_warehouse_lies_in_one_of_its_tabs()
    {
        foreach (var kind in _park.Game.Properties.BuildingPropertiesList.AllBuildingProperties)
            Warehouse.AddBuilding(kind, WarehouseSource.Gift, GridObjectObtainSource.Reward, showAddedAnimationPling: false);
        // The inner Single fails for a slot that no tab takes as well as for one that two tabs
        // take, so a new kind of building must match exactly one content.
        Assert.All(Warehouse.Slots, slot => Assert.Single(WarehouseContent.All, content => content.Contains(slot)));
    }

    [Fact]
    public void It_opens_where_something_is_new()
    {
        // Both tabs that hold something are looked at first, so that nothing from the starting
        // stock is new any more. Facilities comes last, which makes it the tab that was left most
        // recently.
        foreach (var tab in (ReadOnlySpan<WarehouseContentTab>)[WarehouseContentTab.Decorations, WarehouseContentTab.Facilities])
        {
            Open(new WarehousePopupRequest(tab)).OnCloseClicked();
            _park.App.Step(times: 60);
        }

        _park.Game.RewardDistributor.AddPendingReward(new Reward(new BuildingsRewardOption(Kind("cherryTree"))), new RewardOrigin(CurrenciesEarnedReason.Quest));
        // The last tab seen was Facilities, so Decorations can only be chosen because of the new
        // tree.
        Assert.Equal(WarehouseContentTab.Decorations, Open(new WarehousePopupRequest()).ContentTabController.SelectedTabId);
    }

    [Fact]
    public void A_long_list_stays_where_it_is_when_something_is_sold_and_shows_what_is_new()
    {
        // One of each decoration makes the list long enough to be scrolled, which the place in its
        // middle needs.
        foreach (var kind in _park.Game.Properties.BuildingPropertiesList.AllBuildingProperties.Where(static kind => kind.BuildingType.IsDecoration()))
            Warehouse.AddBuilding(kind, WarehouseSource.Gift, GridObjectObtainSource.Reward, showAddedAnimationPling: false);
        var list = Open(new WarehousePopupRequest(WarehouseContentTab.Decorations)).List;
        Assert.Equal(list.Beginning, list.Place);
        list.ScrollToNormalizedPosition(new Vector2(0.5f, 1f));
        Warehouse.SellSlot(Warehouse.BuildingSlots.Last());
        // One element fewer may shift the normalized place a little, hence the tolerance; a jump
        // back to an end would miss 0.5 by far.
        Assert.Equal(0.5f, list.Place.X, 0.05f);

        Warehouse.AddBuilding(Kind("cherryTree"), WarehouseSource.Gift, GridObjectObtainSource.Reward, showAddedAnimationPling: false);
        // Unlike a sale, an arrival moves the list: it goes back to its beginning, where the new
        // tree now lies as the first element.
        Assert.Equal(list.Beginning, list.Place);
        Assert.Equal((Kind("cherryTree"), true), (list.Elements![0].BuildingProperties, list.Elements[0].IsNew));
    }

    [Fact]
    public void It_opens_where_there_is_something()
    {
        Assert.Equal(WarehouseContentTab.Facilities, Open(new WarehousePopupRequest()).ContentTabController.SelectedTabId);
        Popups.CloseAllPopups(instant: true);
        // The starting stock has no habitat, and a tab that is asked for by name is opened even
        // when it is empty, with the notice in place of a list.
        Assert.True(Open(new WarehousePopupRequest(WarehouseContentTab.Habitats)).NoBuildingsAvailableParent.Active);
    }

    [Fact]
    public void What_is_taken_out_looks_for_its_place_and_the_warehouse_comes_back()
    {
        // Goes in by the button of the HUD rather than by Open, so that the way from the click to
        // the popup is covered too.
        var button = HUDWarehouseButton.Build().Get<HUDWarehouseButton>()!;
        _park.App.Root.Add(button.Node);
        button.Initialize(_park.Game);
        button.OnClicked();
        _park.App.Step();
        var popup = Assert.IsType<WarehousePopup>(_host.TopPopup);
        Assert.True(popup.List.TryGetElementView(popup.List.Elements![0], out var view));
        // A press time of now makes this a short tap; a click whose press lies long back takes
        // nothing out.
        view.OnPointerClick(new Pointer { PressTime = (float)Clock.UnscaledTime });

        Assert.IsType<BuildConfirmPopup>(_host.TopPopup);
        // The preview is moved to a place that the search finds from the first road, because
        // finishing needs one where the stand can be built.
        _park.Island.BuildingBuilder.BuildingPreview!.MoveTo(new PlacementSearch(_park.Island, Kind("lemonadeStand")).Find(_park.Island.Roads[0].Area.Index));
        _park.Island.BuildingBuilder.FinishProcess();
        // Three slots less the stand that was just built.
        Assert.Equal(2, Warehouse.Slots.Count);
        Assert.IsType<WarehousePopup>(_host.TopPopup);

        _host.TopPopup!.OnCloseClicked();
        Assert.False(Popups.IsShowingPopup);
    }

    [Fact]
    public void An_animal_that_was_won_moves_from_the_warehouse_into_a_habitat()
    {
        var meerkat = _park.Game.Properties.HabitatGridObjectPropertiesList.GetAnimalProperties("meerkat.adultMale")!;
        Warehouse.AddHabitatObject(meerkat, WarehouseSource.Gift, GridObjectObtainSource.Reward, showAddedAnimationPling: false);
        Tap(Assert.Single(Open(new WarehousePopupRequest(WarehouseContentTab.Animals)).List.Elements!));
        // No habitat has been opened yet, so the tap leads to a notice instead of to placing, and
        // the animal stays in its slot.
        Assert.Equal("no_habitat", Assert.IsType<GenericPopup>(_host.TopPopup).AnalyticsScreenName);
        Popups.CloseAllPopups(instant: true);

        var habitat = _park.Open<HabitatBuilding>("savannaMeadow");
        // Nobody is sent to the shop while somebody waits.
        Tap(Open(Assert.IsType<WarehousePopupRequest>(ShopPopupRequest.ForHabitat(habitat, Warehouse))).List.Elements![0]);
        Assert.IsType<BuildHabitatObjectConfirmPopup>(_host.TopPopup).OnConfirmClicked();
        // The animal has to be in the habitat and gone from the warehouse; either check alone
        // would let it be doubled or lost.
        Assert.Equal(meerkat, Assert.Single(habitat.Grid.AllAnimals).Properties);
        Assert.Empty(Warehouse.HabitatObjectSlots);

        // Takes the popup that is on top at the moment of the tap, so an element must come from
        // the popup that was opened last.
        void Tap(WarehouseItemElement element)
        {
            Assert.True(((WarehousePopup)_host.TopPopup!).List.TryGetElementView(element, out var view));
            view.OnPointerClick(new Pointer { PressTime = (float)Clock.UnscaledTime });
        }
    }

    [Theory]
    [InlineData(LanguageType.English)]
    [InlineData(LanguageType.German)]
    [InlineData(LanguageType.Japanese)]
    [InlineData(LanguageType.Thai)]
    [InlineData(LanguageType.Arabic)]
    public void The_young_are_not_called_like_their_parents(LanguageType language)
    {
        Localization.SetCulture(language);
        foreach (var species in _park.Game.Properties.HabitatGridObjectPropertiesList.AllSpeciesProperties)
        {
            var (young, grown) = (NameOf(animal => animal.IsBaby), NameOf(animal => !animal.IsBaby));
            Assert.NotEqual(grown, young);
            // Being different isn't enough: a name that still carries the raw ending would differ
            // from the parents' too.
            Assert.DoesNotContain("_young", young);

            string NameOf(Func<AnimalProperties, bool> predicate)
            {
                // The name is read from the last slot, which relies on the warehouse appending
                // what it is given. A species without a baby or without a grown animal fails here
                // as well.
                Warehouse.AddHabitatObject(species.GetAnimalProperties(predicate)!, WarehouseSource.Gift, GridObjectObtainSource.Reward, showAddedAnimationPling: false);
                return Localization.Translate(new WarehouseItemElement(Warehouse.Slots[^1], 1, IsNew: false).Name);
            }
        }
    }

    [Theory]
    [InlineData(WarehouseContentTab.Facilities)]
    [InlineData(WarehouseContentTab.Animals)]
    public void What_is_carried_out_of_the_list_starts_under_the_finger_as_soon_as_that_is_above_the_island(WarehouseContentTab tab)
    {
        // Gives the carried animal a habitat to be set down in; the case with the facility doesn't
        // use it.
        _park.Open<HabitatBuilding>("savannaMeadow");
        var meerkat = _park.Game.Properties.HabitatGridObjectPropertiesList.GetAnimalProperties("meerkat.adultMale")!;
        Warehouse.AddHabitatObject(meerkat, WarehouseSource.Gift, GridObjectObtainSource.Reward, showAddedAnimationPling: false);
        var popup = Open(new WarehousePopupRequest(tab));
        var element = popup.List.Elements![0];
        Assert.True(popup.List.TryGetElementView(element, out var view));
        var world = new Camera();
        _park.App.Root.Add(new Node("World", world));
        Picker.WorldCamera = world;
        // The finger rests in the middle of the display for the whole drag; CarryOver moves the
        // world's camera beneath it instead.
        var finger = new Pointer { Position = new Vector2(Display.Width, Display.Height) * 0.5f };

        view.OnBeginDrag(finger);
        // This tile lies off the island, so the popup must stay on top with the carried picture
        // still showing.
        CarryOver(new GridIndex(-3, 5));
        Assert.Equal((popup, true), (_host.TopPopup, popup.List.DraggableGridObject.Node.Active));
        var tile = new GridIndex(7, 9);
        CarryOver(tile);
        Assert.NotEqual(popup, _host.TopPopup);
        // Animals and buildings are placed by different builders, so the preview is looked for in
        // the one that belongs to the tab. It must start on the very tile under the finger.
        Assert.Equal(
            tile,
            tab == WarehouseContentTab.Animals
                ? _park.Island.HabitatGridObjectBuilder.Preview?.Area.Index
                : _park.Island.BuildingBuilder.BuildingPreview?.Area.Index);

        // Puts the camera where the finger, in the middle of the display, points at the given
        // tile. For (7, 9) and an element one tile deep, x is (7 - 9) * 50 = -100 and y is 17 *
        // -25 + 25 = -400; each further tile of depth adds 25 to y.
        void CarryOver(GridIndex index)
        {
            // The finger holds it by its middle, and its place is known by its lowest tile.
            world.Node.Position = new Vector3((index.U - index.V) * 50f, (index.U + index.V + 1) * -25f + element.GridSize.V * 25f, 0f);
            view.OnDrag(finger);
        }
    }

    [Fact]
    public void A_home_on_the_shelf_is_seen_with_those_who_live_there()
    {
        var habitat = _park.Open<HabitatBuilding>("savannaMeadow");
        _park.MoveIn("meerkat.adultMale").FinishRevealingObject();
        habitat.TryMoveToWarehouse(Warehouse);
        var popup = Open(new WarehousePopupRequest(WarehouseContentTab.Habitats));
        // A building that stood in the park before is listed under Stored, so the mode has to be
        // switched before the element can be found.
        popup.ModeTabController.SelectTab(WarehouseMode.Stored);
        Assert.True(popup.List.TryGetElementView(popup.List.Elements![0], out var view));
        // The image has room for four residents, and only as many may show as moved in, here one.
        Assert.Equal([true, false, false, false], view.BuildingImage.Residents.Select(resident => resident.Node.Active));
    }

    [Fact]
    public void A_finger_on_something_shows_above_it_how_far_it_was_improved()
    {
        var stand = _park.Open<FacilityBuilding>("lemonadeStand");
        stand.TryMoveToWarehouse(Warehouse);
        var popup = Open(new WarehousePopupRequest(WarehouseContentTab.Facilities));
        popup.ModeTabController.SelectTab(WarehouseMode.Stored);
        Assert.True(popup.List.TryGetElementView(popup.List.Elements![0], out var view));
        _park.App.Step(times: 30);
        view.OnPointerDown(new Pointer());
        var balloon = popup.List.DetailsBalloon;
        Assert.True(balloon.Node.ActiveInTree);
        // The stand was never improved, so the count in front of the slash is 0.
        Assert.Contains("0/", balloon.DetailsText.Text);
        var (above, on) = (balloon.Node.Position, view.Node.Position);
        Assert.True(above.Y > on.Y, $"{above} lies below {on}.");
        // The press time is taken before 30 more steps go by, so the click that follows belongs to
        // a long hold. It must only put the balloon away: the popup stays on top and nothing is
        // taken out.
        var finger = new Pointer { PressTime = (float)Clock.UnscaledTime };
        _park.App.Step(times: 30);
        view.OnPointerUp(finger);
        view.OnPointerClick(finger);
        _park.App.Step(times: 30);
        Assert.Equal((false, popup), (balloon.Node.Active, _host.TopPopup));
    }

    [Fact]
    public void A_sale_pays_once()
    {
        var slot = Warehouse.BuildingSlots.First();
        var cash = _park.Balance.GetValue(CurrencyType.Cash);
        Popups.RequestSinglePopup(new SellBuildingPopupRequest(slot));
        var popup = Assert.IsType<SellBuildingPopup>(_host.TopPopup);
        popup.OnSellClicked();
        // The second click comes before any step, while the popup may still be closing, and must
        // neither pay again nor fail.
        popup.OnSellClicked();
        Assert.Equal(cash + Kind("lemonadeStand").SellValue.Value, _park.Balance.GetValue(CurrencyType.Cash));
        Assert.DoesNotContain(slot, Warehouse.Slots);
    }

    private BuildingProperties Kind(string baseKey) => _park.Kind<BuildingProperties>(baseKey);

    /// <summary>
    /// The type is a set of flags, and Decoration goes before Habitat: a building with both belongs
    /// on the shelf of the decorations.
    /// </summary>
    [Theory]
    [InlineData(BuildingType.Decoration | BuildingType.Habitat, WarehouseContentTab.Decorations)]
    [InlineData(BuildingType.Habitat, WarehouseContentTab.Habitats)]
    [InlineData(BuildingType.TrashCan, WarehouseContentTab.Facilities)]
    public void Each_type_of_building_has_its_shelf(BuildingType type, WarehouseContentTab expected) =>
        Assert.Equal(expected, new WarehousePopupRequest(type).WarehouseContent);

    /// <summary>
    /// Fails when another popup lies on top after the step, so a test has to close what would cover
    /// the warehouse first.
    /// </summary>
    private WarehousePopup Open(WarehousePopupRequest request)
    {
        Popups.RequestSinglePopup(request);
        _park.App.Step();
        return Assert.IsType<WarehousePopup>(_host.TopPopup);
    }
}
