/*
 * Taps buttons in real windows and compares the gold that leaves the balance with the numbers
 * written on the button. Begin sets up a rich park with no window open, Open puts a single window
 * on top, and TakesWhatItNames does the tapping and comparing. Some tests walk through the buttons
 * of sample windows, others follow one purchase through its windows. The rest cover when prices
 * change, when a question lapses and when nothing may be charged.
 */
using System.Diagnostics.CodeAnalysis;

namespace Brambleholt.Tests.Ui;

/// <summary>No diamond leaves the purse without having stood on the button that took it, and many only after a question.</summary>
public sealed class DiamondTests : IDisposable
{
    private TestPark _park;
    private PopupManagerView _host;

    public DiamondTests() => Begin();

    private long Gold => _park.Game.GameState.GetBalance(CurrencyType.Gold);

    public void Dispose() => _park.Dispose();

    /// <summary>
    /// Run by the constructor and again between taps. The attribute lets the constructor leave both
    /// fields to this method without a nullable warning.
    /// </summary>
    [MemberNotNull(nameof(_park), nameof(_host))]
    private void Begin()
    {
        // Null on the first call, from the constructor; later calls let go of the park that the
        // last tap has changed.
        _park?.Dispose();
        _park = new TestPark();
        _host = _park.ShowPopups();
        _park.Earn(CurrencyType.Gold, 100_000);
        _park.Earn(CurrencyType.Cash, 10_000_000);
        // Leaves no window open, so that the next one on top is the one a test asks for.
        _park.Game.PopupManager.CloseAllPopups(instant: true);
    }

    /// <summary>
    /// The number says how many of a window's buttons take gold. Buttons that close, earn or lead
    /// elsewhere are tapped as well but not counted, so a new paid button in one of these windows
    /// needs a higher number here.
    /// </summary>
    [Theory]
    [InlineData("building", 1)]
    [InlineData("cranes", 2)]
    [InlineData("hire", 1)]
    [InlineData("laboratory", 2)]
    [InlineData("more-bolts", 3)]
    [InlineData("more-soap", 3)]
    [InlineData("nursery", 2)]
    [InlineData("nursery-wait", 2)]
    [InlineData("plan", 1)]
    [InlineData("ride-show", 1)]
    [InlineData("buy-land", 1)]
    [InlineData("speed-up", 1)]
    [InlineData("speed-up-island", 1)]
    [InlineData("unlock-island", 1)]
    [InlineData("move-in", 1)]
    public void A_button_takes_the_diamonds_that_it_names(string window, int count)
    {
        var found = 0;
        // A tap may spend, close or open things, so each button is tried in a new park. The index
        // counts the tappable buttons of the freshly opened window, and the loop ends when there
        // is none left at that index.
        for (var i = 0; FindButton(i) is { } button; i++)
        {
            if (TakesWhatItNames(button)) found++;
            Begin();
        }

        Assert.Equal(count, found);

        // Opens the window anew at each call, and reads the field _park at that time, so it uses
        // the park that Begin has just made.
        OMBButton? FindButton(int index) =>
            Open(PopupSamples.All[window](_park.Game)).Node.AllBelow<OMBButton>().Where(CanTap).ElementAtOrDefault(index);
    }

    [Fact]
    public void One_animal_too_many_costs_diamonds_on_its_card_and_at_its_place()
    {
        var meadow = _park.Open<HabitatBuilding>("savannaMeadow");
        var meerkat = (AnimalProperties)_park.Game.Properties.HabitatGridObjectPropertiesList.GetHabitatGridObjectProperties(
            "meerkat.adultMale")!;
        while (!_park.Game.HabitatGridObjectsManager.IsObjectLimitReached(meerkat))
            TestPark.Reveal(_park.MoveIn(meerkat.FullBaseKey, meadow));

        // Read once the limit is reached, since this is the price on top that the card, the
        // adoption window and the last button are checked against.
        var extra = _park.Game.HabitatGridObjectsManager.GetExtraCost(meerkat)!.Value.Value;
        var card = Assert.IsType<ShopPopup>(Open(new ShopPopupRequest(ContentTab.Animals))).Content.List.Elements!.Single(
            element => element.Properties == meerkat);
        Assert.Equal([Currency.GoldCurrency(extra)], card.MoreCosts);
        card.HandlePriceTap();
        var window = Assert.IsType<PurchaseAnimalPopup>(_host.TopPopup);
        // Compares whole texts: an extra cost of 5 needs a text that is exactly "5", not one that
        // merely contains it.
        Assert.Contains(extra.ToString(), Read(window.Adoption.Timed.Node));
        window.Adoption.Timed.Button.Click();
        // The click before this only led to choosing a place; gold is taken by the confirm button
        // there.
        Assert.True(TakesWhatItNames(Assert.IsType<BuildHabitatObjectConfirmPopup>(_host.TopPopup).Bar.ConfirmButton));
    }

    [Fact]
    public void One_building_too_many_costs_diamonds_at_its_place()
    {
        var stand = _park.Kind<CommercialBuildingProperties>("lemonadeStand");
        while (!_park.Game.BuildingsManager.IsBuildingLimitReached(stand)) _park.Open<FacilityBuilding>(stand.BaseKey);
        // Single also checks that the window offers just one price in currency. Its click spends
        // nothing yet but leads to the confirm bar.
        Open(new ExtraBuildingPopupRequest(stand)).Node.AllBelow<CurrencyButton>().Single().Button.Click();
        Assert.True(TakesWhatItNames(Assert.IsType<BuildConfirmPopup>(_host.TopPopup).Bar.ConfirmButton));
    }

    [Fact]
    public void Land_costs_as_many_diamonds_with_the_coins_as_without()
    {
        var land = Assert.IsType<BuyExpansionPopup>(
            Open(new BuyExpansionPopupRequest(_park.Island.ExpansionManager.BlocksForSale.First()))).Widgets;
        var rich = land.Options.InstantButton.Currency;
        Assert.True(land.Options.InstantButton.Node.ActiveInTree);
        // Takes away the last coin while the window stays open, which must bring up the other
        // button without its being opened again.
        _park.Game.GameState.SpendCurrencies(
            Currency.CashCurrency(_park.Balance.GetValue(CurrencyType.Cash)), CurrenciesSpentReason.CheatMenu, deed: null);
        Assert.True(land.UnlockNowButton.Node.ActiveInTree);
        Assert.Equal(rich, land.UnlockNowButton.Currency);
    }

    [Fact]
    public void Land_gets_cheaper_before_the_eyes_of_whoever_looks_at_it_when_its_event_begins()
    {
        var price = Assert.IsType<BuyExpansionPopup>(
            Open(new BuyExpansionPopupRequest(_park.Island.ExpansionManager.BlocksForSale.First())))
            .Widgets.Options.TimedButton;
        var usual = price.Currency.Value;
        _park.BeginFestival("cheapLand");
        // Cheaper by at least one but not free: a usual price of 20 allows 1 to 19.
        Assert.InRange(price.Currency.Value, 1, usual - 1);
        _park.Game.EventDirector.GetActiveEvent<EmergencyExpansionsEvent>()!.TryExpireEvent();
        // Gives the open window a few frames to notice that the event is over and put the usual
        // price back.
        _park.App.Step(times: 3);
        Assert.Equal(usual, price.Currency.Value);
    }

    [Fact]
    public void A_question_that_nobody_answers_is_asked_again()
    {
        var button = Assert.IsType<BuyExpansionPopup>(
            Open(new BuyExpansionPopupRequest(_park.Island.ExpansionManager.BlocksForSale.First())))
            .Widgets.Options.InstantButton;
        var gold = Gold;
        // The first tap only brings up the question. This holds as long as the first block for
        // sale costs at least SecondTap.LeastAsked.
        button.Button.Click();
        Assert.True(button.Question.Node.ActiveInTree);
        // Long enough for the question to lapse, so the next tap counts as a first one again and
        // takes nothing.
        _park.App.Step(times: 300);
        Assert.False(button.Question.Node.Active);
        button.Button.Click();
        Assert.Equal(gold, Gold);
        button.Button.Click();
        Assert.Equal(gold - button.Currency.Value, Gold);
    }

    [Fact]
    public void Nobody_is_sold_a_builder_when_his_own_are_ready()
    {
        while (_park.Game.CraneManager.AvailableWorkerCount > 0) _park.Buy("lemonadeStand");
        // Taken after the loop has put the available workers to work, so that only what happens
        // from here on can change it.
        var (gold, isBuilt) = (Gold, false);
        _park.Game.PopupManager.CloseAllPopups(instant: true);
        _park.Game.CraneManager.CheckCraneAvailable(() => isBuilt = true);
        Assert.IsType<CraneHireBuyPopup>(_host.TopPopup);
        // Nothing is tapped. The action handed to CheckCraneAvailable runs once a worker is done,
        // and the gold must be untouched by then.
        _park.App.StepUntil(() => isBuilt, 300f);
        Assert.Equal(gold, Gold);
    }

    [Fact]
    public void Nobody_hires_a_builder_with_diamonds_that_he_has_bought_too_late()
    {
        while (_park.Game.CraneManager.AvailableWorkerCount > 0) _park.Buy("lemonadeStand");
        _park.Game.PopupManager.CloseAllPopups(instant: true);
        // Without gold the hire button can't pay, so it raises CurrenciesMissingEvent instead.
        _park.Game.GameState.SpendCurrencies(Currency.GoldCurrency(Gold), CurrenciesSpentReason.CheatMenu, deed: null);
        var (isBuilt, shortage) = (false, default(Shortage));
        // Keeps the shortage for later and lays another window over the hire window, as a player
        // would have it who goes looking for gold.
        _park.Game.GameState.CurrenciesMissingEvent += missing =>
        {
            shortage = missing;
            _park.Game.PopupManager.RequestInActiveSequence(new ToolsQueuePopupRequest());
        };
        _park.Game.CraneManager.CheckCraneAvailable(() => isBuilt = true);
        _park.App.Step(times: 60);
        Assert.IsType<CraneHireBuyPopup>(_host.TopPopup).HireButton.Button.Click();
        _park.App.StepUntil(() => _park.Game.CraneManager.AvailableWorkerCount > 0, 300f);
        _park.App.Step(times: 60);
        // A worker is free by now, yet the building must wait while the player is still busy in
        // the other window.
        Assert.False(isBuilt);

        _park.Earn(CurrencyType.Gold, 50);
        _host.TopPopup!.ClosePopup(instant: true);
        // Takes up the interrupted hire with 50 gold at hand. As a worker has become free, the
        // building goes on and the 50 remain.
        shortage!.GoOn();
        Assert.Equal((true, 50), (isBuilt, Gold));
    }

    [Fact]
    public void A_festival_sells_points_up_to_its_last_gift()
    {
        _park.BeginFestival("featherFlight");
        var festival = _park.Game.EventDirector.GetEvent<MilestonesEvent>()!;
        _park.Earn(CurrencyType.WildlifeToken, 100);
        Assert.True(festival.TryBuyGoldPass());
        // Earns 60 points fewer than the last target, so that the pack bought below has to bridge
        // the gap.
        _park.Earn(festival.Kind.Points, festival.FinalMilestone.Target - 60);
        var price = Open(new GetMorePopupRequest(festival.Kind.Points)).Node.AllBelow<CurrencyButton>().Last(static price => price.Node.ActiveInTree);
        Assert.True(TakesWhatItNames(price.Button));
        Assert.True(festival.FinalMilestone.IsReached);
        var gold = Gold;
        // Tapped twice, because a single tap might only have brought up the question and would
        // prove nothing.
        price.Button.Click();
        price.Button.Click();
        Assert.Equal(gold, Gold);
    }

    private static bool CanTap(OMBButton button) => button is { Node.ActiveInTree: true, IsInteractable: true };

    /// <summary>
    /// Leaves out hidden texts, so a price that the player can't see doesn't count as named.
    /// </summary>
    private static IReadOnlyList<string> Read(Node node) =>
        [.. node.AllBelow<OMBText>().Where(static text => text.Node.ActiveInTree).Select(static text => text.Text)];

    /// <summary>
    /// Closes what is open first, so that the returned window is the requested one, and steps two
    /// frames before anyone looks for its buttons.
    /// </summary>
    private Popup Open(PopupRequest request)
    {
        _park.Game.PopupManager.CloseAllPopups(instant: true);
        _park.Game.PopupManager.RequestSinglePopup(request);
        _park.App.Step(times: 2);
        return _host.TopPopup!;
    }

    /// <returns>Whether it takes any.</returns>
    private bool TakesWhatItNames(OMBButton button)
    {
        // The texts are read before the tap, which may change them or close the window.
        var (gold, named) = (Gold, Read(button.Node));
        button.Click();
        // Counts as asked only if no gold has moved, the button can still be tapped and a question
        // is visible below it. Then the second tap is the one that pays.
        var isAsked = Gold == gold && CanTap(button)
            && button.Node.AllBelow<SecondTap>().Any(static question => question.Node.ActiveInTree);
        if (isAsked) button.Click();
        var taken = gold - Gold;
        // Buttons that earn or leave the gold alone end here, so the two checks below apply to
        // paying ones only.
        if (taken <= 0) return false;
        Assert.Contains(taken.ToString(), named);
        // Works both ways: from LeastAsked on there must be a question, and below it there must be
        // none.
        Assert.Equal(taken >= SecondTap.LeastAsked, isAsked);
        return true;
    }
}
