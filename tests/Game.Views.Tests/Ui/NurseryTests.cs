/*
 * Plays through breeding, birth, homing and animal cards in a test park, driving the popups as a
 * player would. The constructor shows the popup host and founds a meerkat family, which gives the
 * one breeding pair that several tests start from. Most tests open a popup through Request, click
 * or call its handlers, and then check the host's top popup or the state of the breeding slot.
 * GiveBirth brings that slot to the point where a baby can be revealed. Park and popup host are
 * shared within a test, so the order of the steps matters.
 */
namespace Brambleholt.Tests.Ui;

public sealed class NurseryTests : IDisposable
{
    private readonly TestPark _park = new();
    private readonly PopupManagerView _host;

    public NurseryTests()
    {
        _host = _park.ShowPopups();
        _park.FoundFamily();
    }

    /// <summary>
    /// Looked up anew at each use. It needs a breeding centre on the park's island and takes its
    /// first slot.
    /// </summary>
    private BreedingSlot Room => _park.Island.FindBuilding<BreedingCenterBuilding>()!.BreedingModule.BreedingSlots[0];

    private BreedingCenterSelectAnimalPopup List => _host.GetPopup<BreedingCenterSelectAnimalPopup>()!;

    public void Dispose() => _park.Dispose();

    [Fact]
    public void Whoever_thinks_better_of_a_pair_is_back_at_the_list_until_the_room_is_taken()
    {
        Request(new BreedingCenterSelectAnimalPopupRequest(Room));
        // Backing out before the start must leave the same list popup on top, not a new one.
        Choose().OnBackButtonPressed();
        Assert.Same(List, _host.TopPopup);

        _park.Earn(CurrencyType.Cash, 10_000);
        Choose().OnStartClicked();
        Assert.Equal(BreedingSlotState.Waiting, Room.State);
        // Once the slot is taken there is no list to go back to, so the same button now closes
        // everything.
        _host.TopPopup!.OnBackButtonPressed();
        Assert.False(_park.Game.PopupManager.IsShowingPopup);

        // Needs the list on top. It works a second time because backing out has returned there.
        BreedingProcessPopup Choose()
        {
            List.FindChoice(Meerkat.SpeciesProperties)!.Node.Get<OMBButton>()!.Click();
            return Assert.IsType<BreedingProcessPopup>(_host.TopPopup);
        }
    }

    [Fact]
    public void A_species_without_babies_stands_before_one_that_had_some()
    {
        var home = _park.Open<HabitatBuilding>("savannaMeadow");
        var hut = _park.Game.Properties.HabitatGridObjectPropertiesList.GetFirstShopHabitatObject(static thing =>
            thing.RequiredForBreeding && thing.FitsBiome(HabitatBiomeType.Savanna))!;
        // A zebra pair alone is not all that is moved in: the first savanna object from the shop
        // that breeding requires joins them.
        foreach (var key in (ReadOnlySpan<string>)["zebra.adultFemale", "zebra.adultMale", hut.FullBaseKey])
            TestPark.Reveal(_park.MoveIn(key, home));
        Assert.Equal(["meerkat", "zebra"], ListSpecies());
        // Begun and revealed at once, the pair has had its baby without taking the slot, which
        // moves meerkats behind zebras.
        _park.Game.BreedingOpportunities.Begin(_park.Game.BreedingOpportunities.GetAll().First(static each => each.Species.FullBaseKey == "meerkat")!).Reveal();
        Assert.Equal(["zebra", "meerkat"], ListSpecies());

        IEnumerable<string> ListSpecies()
        {
            Request(new BreedingCenterSelectAnimalPopupRequest(Room));
            // The keys are copied into an array before the popup closes, and closing it instantly
            // lets the next call request a fresh list.
            string[] species = [.. List.Species.Select(static each => each.FullBaseKey)];
            List.ClosePopup(instant: true);
            return species;
        }
    }

    [Fact]
    public void A_baby_leads_to_its_mother_and_the_way_back_to_the_baby()
    {
        _park.Game.BreedingOpportunities.Begin(_park.Game.BreedingOpportunities.GetAll().Single()).Reveal();
        var mother = _park.Game.BreedingOpportunities.GetAll().Single().Mother;
        var baby = (Animal)_park.MoveIn("meerkat.babyFemale");
        // The mother is registered before the card opens, so its family row has exactly one child
        // to click.
        baby.RegisterParents(mother);
        TestPark.Reveal(baby);

        Request(new AnimalStatsPopupRequest(baby));
        var card = Assert.IsType<AnimalStatsPopup>(_host.TopPopup);
        Assert.Single(card.Family.Node.Children).Get<Button>()!.Click();
        // The card popup stays the same and only the animal in its request changes.
        Assert.Same(mother, card.Request.Animal);
        Assert.True(card.ReleaseButton.Node.Active);
        // The release button is shown for the mother, but using it ends in a notice that she
        // stays.
        card.OnReturnToWildlifeClicked();
        Assert.Equal("stays_in_park", Assert.IsType<GenericPopup>(_host.TopPopup).AnalyticsScreenName);
        _host.TopPopup!.OnBackButtonPressed();
        // The first back closed the notice. This one returns the card from the mother to the baby.
        card.OnBackButtonPressed();
        Assert.Same(baby, card.Request.Animal);
        Assert.Same(card, _host.ModalBackground.CurrentPopup);
    }

    [Fact]
    public void Nobody_gives_a_potion_to_who_has_grown_up_while_he_looked_on()
    {
        var baby = (Animal)_park.MoveIn("meerkat.babyFemale");
        TestPark.Reveal(baby);
        Request(new AnimalStatsPopupRequest(baby));
        var card = Assert.IsType<AnimalStatsPopup>(_host.TopPopup);
        // While the baby is immature, the button to grow it up is shown and the other one is
        // hidden.
        Assert.Equal((true, false), (card.GrowUpButton.Button.Node.Active, card.LetGrowUpButton.Node.Active));
        // One second more than the time left takes the baby past maturity while its card is still
        // open.
        _park.App.Step((float)baby.MaturingModule!.TimeLeftUntilMature + 1f);
        _park.App.Step(1f, 3);
        Assert.Equal((false, true), (card.GrowUpButton.Button.Node.Active, card.LetGrowUpButton.Node.Active));
    }

    [Fact]
    public void Nobody_comes_back_to_the_card_of_a_baby_that_has_grown_up()
    {
        var baby = (Animal)_park.MoveIn("meerkat.babyFemale");
        baby.RegisterParents(_park.Game.BreedingOpportunities.GetAll().Single().Mother);
        TestPark.Reveal(baby);
        Request(new AnimalStatsPopupRequest(baby));
        var card = Assert.IsType<AnimalStatsPopup>(_host.TopPopup);
        Assert.Single(card.Family.Node.Children).Get<Button>()!.Click();
        // The card shows the mother by now, so the baby grows up while it is only the place to go
        // back to.
        baby.AssignedBuilding!.MatureAnimal(baby, _park.Game.WarehouseManager);
        card.OnCloseClicked();
        // Two seconds in all, so that a popup on its way out is gone before the check.
        _park.App.Step(0.1f, 20);
        Assert.False(_park.Game.PopupManager.IsShowingPopup);
    }

    [Fact]
    public void A_newborn_that_is_not_set_down_is_seen_in_the_nursery()
    {
        GiveBirth();
        Room.Reveal();
        Request(new BreedingCenterPopupRequest(_park.Island.FindBuilding<BreedingCenterBuilding>()!.BreedingModule));
        BabyHome.Bring(Room, _park.Game);
        // Closing the confirm popup gives up the placing, and the nursery that was open before
        // must be on top again.
        Assert.IsType<BuildHabitatObjectConfirmPopup>(_host.TopPopup).OnCloseClicked();
        Assert.IsType<BreedingCenterPopup>(_host.TopPopup);

        BabyHome.Bring(Room, _park.Game);
        Assert.IsType<BuildHabitatObjectConfirmPopup>(_host.TopPopup).OnConfirmClicked();
        // Confirming frees the slot and, unlike closing, does not lead back to the nursery.
        Assert.Equal((BreedingSlotState.Free, false), (Room.State, _park.Game.PopupManager.IsShowingPopup));
    }

    [Fact]
    public void A_mirror_potion_that_is_bought_on_the_spot_shows_the_other_cub()
    {
        _park.Earn(CurrencyType.Gold, 100);
        // Has to be in place before the swap is clicked, since the missing potion is reported
        // through this event and the offer to get more follows from it.
        _park.Game.GameState.CurrenciesMissingEvent += shortage => MoreCurrency.Tell(_park.Game, shortage);
        GiveBirth();
        BirthPopupRequest.Reveal(Room, _park.Game);
        // Five seconds pass before the birth popup is expected on top.
        _park.App.Step(0.1f, 50);
        // The first baby is kept here because the swap replaces the one in the slot.
        var (birth, first) = (Assert.IsType<BirthPopup>(_host.TopPopup), Room.Baby!);
        birth.SwapButton.Button.Click();
        Assert.IsType<GenericPopup>(_host.TopPopup).Buttons[2].Node.GetBelow<OMBButton>()!.Click();
        Assert.IsType<GetMorePopup>(_host.TopPopup).Items.Children[0].AllBelow<OMBButton>().Single().Click();
        Assert.NotSame(first, Room.Baby);
        // The name field must follow the new cub, and the swap is no longer offered afterwards.
        Assert.Equal(Room.Baby!.Name, birth.NameRow.Field.Text);
        Assert.False(birth.SwapButton.Button.Node.Active);
    }

    [Fact]
    public void A_cub_that_is_paid_with_bought_coins_comes_home_by_the_same_tap()
    {
        Shortage? shortage = null;
        _park.Game.GameState.CurrenciesMissingEvent += missing => shortage = missing;
        GiveBirth();
        Room.Reveal();
        // Only the first one of a park costs nothing.
        _park.Game.GameStats.AllHabitatGridObjectStats.HandleAnimalBred(Room.Baby!);
        // GiveBirth left cash behind. Spending the whole balance makes sure that the cub cannot be
        // paid for.
        _park.Game.GameState.SpendCurrencies(new Currencies(CurrencyType.Cash, _park.Balance.GetValue(CurrencyType.Cash)), CurrenciesSpentReason.UnitTest, deed: null);
        Request(new BreedingCenterPopupRequest(_park.Island.FindBuilding<BreedingCenterBuilding>()!.BreedingModule));
        BabyHome.Bring(Room, _park.Game);
        // Exactly the missing price is earned, so going on succeeds only if nothing more is asked.
        _park.Earn(CurrencyType.Cash, shortage!.Price.GetValue(CurrencyType.Cash));
        // Takes up the interrupted homing again, so the confirm popup opens without a second call
        // to Bring.
        shortage.GoOn();
        Assert.IsType<BuildHabitatObjectConfirmPopup>(_host.TopPopup).OnConfirmClicked();
        Assert.Equal(BreedingSlotState.Free, Room.State);
    }

    [Fact]
    public void A_baby_goes_to_any_island_that_has_room_and_to_its_mother_first()
    {
        var home = _park.Island.FindBuilding<HabitatBuilding>()!;
        var mother = home.Grid.AllAnimals.First(static animal => animal.Properties.Gender == AnimalGender.Female);
        var other = _park.Open<HabitatBuilding>("savannaMeadow");
        _park.Game.IslandsManager.UnlockIsland(IslandId.Island02, instant: true);
        // With another island open, the search must still find the mother's home on the first one.
        _park.Game.IslandsManager.OpenIsland(IslandId.Island02);
        Assert.Equal(home, Find());
        GiveBirth();
        Room.Reveal();
        Request(new BreedingCenterPopupRequest(_park.Island.FindBuilding<BreedingCenterBuilding>()!.BreedingModule));
        BabyHome.Bring(Room, _park.Game);
        _park.App.Step(times: 5);
        // Bringing the baby home has switched back to the island where its family lives.
        Assert.Equal(_park.Island, _park.Game.IslandsManager.CurrentIsland);
        Assert.IsType<BuildHabitatObjectConfirmPopup>(_host.TopPopup).OnCloseClicked();
        // Fills the mother's home until no meerkat fits, so the search must fall back to the other
        // meadow. The limit of ten ends the loop even if room never runs out.
        for (var i = 0; i < 10 && home.HasRoomFor(Meerkat); i++) _park.MoveIn(Meerkat.FullBaseKey, home);
        Assert.Equal(other, Find());

        // The mother's identifier is what makes her home the first choice.
        HabitatBuilding? Find() => _park.Game.HabitatGridObjectsManager.FindFamilyHome(Meerkat, [mother.UniqueIdentifier]);
    }

    [Fact]
    public void A_mate_that_no_shop_sells_is_looked_for_where_he_can_be_had()
    {
        _park.ReachLevel(30);
        _park.HearNews();
        var home = _park.Open<HabitatBuilding>("savannaMeadow");
        // A lone female, so there is no mate for her in the park.
        TestPark.Reveal(_park.MoveIn("flamingo.adultFemale", home));
        Request(new BreedingCenterSelectAnimalPopupRequest(Room));
        List.FindChoice(home.CurrentSpecies!)!.Node.Get<OMBButton>()!.Click();
        // Choosing her species opens information in place of the breeding popup, and a free place
        // in her home leads to the same kind of popup.
        Assert.IsType<GridObjectInformationPopup>(_host.TopPopup).OnCloseClicked();
        Request(new BuildingPopupRequest(home));
        _host.GetPopup<BuildingPopup>()!.OnFreePlaceClicked();
        Assert.IsType<GridObjectInformationPopup>(_host.TopPopup);
    }

    [Fact]
    public void A_full_page_of_stickers_sells_more_of_its_statue()
    {
        var page = _park.Game.StickerBookManager.StickerCollections[0];
        foreach (var sticker in page.Stickers) sticker.TryUnlock();
        _park.Earn(CurrencyType.Cash, 100_000);
        // The reward is collected beforehand, so the collect button in the book has only the sale
        // of more statues to lead to.
        page.TryCollectReward(_park.Game.RewardDistributor);
        Request(new StickerBookPopupRequest());
        Assert.IsType<StickerBookPopup>(_host.TopPopup).OnCollectClicked();
        Assert.IsType<BuildingPopup>(_host.TopPopup).PurchaseOptions.TimedButton.Button.Click();
        // Without a preview the left-hand side of the comparison is null and the check fails.
        Assert.Equal(page.Properties.BuildingReward, _park.Island.BuildingBuilder.BuildingPreview?.BuildingProperties);
    }

    [Fact]
    public void Cards_that_come_while_a_baby_is_looked_at_are_its_price()
    {
        var (baby, price) = (Meerkat, new PricesButton("Adopt", "bring_home"));
        _park.App.Root.Add(price.Button.Node);
        // The price is passed as a function, so it can be worked out again when the cards arrive.
        price.Show(() => _park.Game.GameState.GetPriceWithCards(baby, baby.CardCost), _park.Game.GameState);
        var coins = ReadAmount();
        _park.Game.GameState.EarnCurrencies(new Currencies(baby.CardCost), CurrenciesEarnedReason.TutorialGift, FlyingCurrenciesData.Default);
        // The amount must both change and equal the card cost. The first half rules out that cards
        // were shown all along.
        Assert.Equal((true, baby.CardCost.Value.ToString()), (coins != ReadAmount(), ReadAmount()));

        string ReadAmount() => Localization.Translate(price.Button.Node.Find("Amount")!.Get<OMBText>()!.LocalizedString!);
    }

    private AnimalProperties Meerkat => _park.Game.Properties.HabitatGridObjectPropertiesList.GetAnimalProperties("meerkat.babyFemale")!;

    /// <summary>The basket is still closed.</summary>
    private void GiveBirth()
    {
        _park.Earn(CurrencyType.Cash, 10_000);
        var pair = _park.Game.BreedingOpportunities.Begin(_park.Game.BreedingOpportunities.GetAll().First(static each => each.Status == BreedingStatus.MateAvailable)!);
        // The timer is used only after the slot has been given the pair. Speeding it up spares the
        // test the waiting time.
        Room.TryStart(pair);
        pair.Timer!.Speedup();
        _park.App.StepUntil(() => Room.State == BreedingSlotState.ReadyToReveal);
    }

    private void Request(PopupRequest request)
    {
        _park.Game.PopupManager.RequestSinglePopup(request);
        // One step lets the request take effect before the caller looks at the host.
        _park.App.Step();
    }
}
