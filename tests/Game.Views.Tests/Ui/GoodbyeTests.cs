/*
 * Plays through three partings: an animal released to the wild, an offer that is declined, and a
 * festival that runs out. Each test puts a request to the park's PopupManager, works the popup
 * that comes up by clicking its view, and steps the app where the next view needs time to appear.
 * Results are then read from the game itself, such as its balance, journal, cutscenes and open
 * requests.
 */
namespace Brambleholt.Tests.Ui;

public sealed class GoodbyeTests : IDisposable
{
    private readonly TestPark _park = new();

    public void Dispose() => _park.Dispose();

    [Fact]
    public void Whoever_goes_back_to_the_wild_is_thanked_for_at_once_and_then_seen_off()
    {
        var home = _park.Open<HabitatBuilding>("savannaMeadow");
        var zebra = (Animal)_park.MoveIn("zebra.adultMale", home);
        zebra.FinishRevealingObject();
        zebra.RegisterParents(zebra);
        // Nothing that moving in has brought up may lie over the release popup, which is looked
        // for on top below.
        _park.Game.PopupManager.CloseAllPopups(instant: true);
        var popups = _park.ShowPopups();
        _park.Game.PopupManager.RequestSinglePopup(new AnimalReleaseToWildlifePopupRequest(zebra));
        _park.App.Step(times: 60);

        Assert.IsType<AnimalReleaseToWildlifePopup>(popups.TopPopup).OnReleaseClicked();
        // The animal has left and the points are paid within the click, without a step. The
        // balance is compared with the points alone, so the purse has to start without wildlife
        // tokens.
        Assert.Equal((0, (long)zebra.SpeciesProperties.WildlifePoints), (home.Grid.TotalAnimals, _park.Balance.GetValue(CurrencyType.WildlifeToken)));
        Assert.Contains(_park.Game.JournalManager.Entries, entry => entry.Properties.Type == AchievementType.ReleaseAnimal && entry.AnimalName == zebra.Name);
        // The farewell waits as a cutscene, so it is started by hand here; its first shot must
        // show this very zebra.
        _park.Game.CutsceneManager.TryStartNext();
        Assert.Same(zebra, Assert.IsType<CutsceneShot.Leave>(_park.Game.CutsceneManager.ActiveCutscene!.Shots[0]).Animal);
    }

    [Theory]
    [InlineData("chest-offer")]
    [InlineData("festival-end")]
    public void Whoever_leaves_what_is_offered_once_is_asked_once_more(string sample)
    {
        var popups = _park.ShowPopups();
        var request = PopupSamples.All[sample](_park.Game);
        _park.Game.PopupManager.RequestSinglePopup(request);
        Leave("Green");
        // Green keeps the offer: the same request object is on top again, not a new one like it.
        // Red in the second round ends it.
        Assert.Same(request, _park.Game.PopupManager.TopPopupRequest);
        Leave("Red");
        Assert.False(_park.Game.PopupManager.IsShowingPopup);

        void Leave(string answer)
        {
            // A one-time offer is left by its own button, the others by closing. Both ways lead to
            // a GenericPopup that asks again, and its answer is found by the name of the button's
            // node.
            if (popups.TopPopup is OneTimeOfferPopup offer) offer.LeaveButton.Click();
            else popups.TopPopup!.OnCloseClicked();
            _park.App.Step(times: 60);
            Assert.IsType<GenericPopup>(popups.TopPopup).Node.AllBelow<OMBButton>().Single(button => button.Node.Name == answer).Click();
            _park.App.Step(times: 60);
        }
    }

    /// <summary>With nothing left to offer, the window and the festival end in the same moment.</summary>
    [Theory]
    [InlineData(400, false)]
    [InlineData(390, true)]
    public void Whatever_a_festival_sells_last_is_his_before_it_ends(int points, bool hasPass)
    {
        var (popups, game) = (_park.ShowPopups(), _park.Game);
        _park.BeginFestival("featherFlight");
        var festival = game.EventDirector.GetEvent<MilestonesEvent>()!;
        _park.Earn(CurrencyType.WildlifeToken, 100);
        _park.Earn(CurrencyType.Gold, 1_000);
        if (hasPass) Assert.True(festival.TryBuyGoldPass());
        _park.Earn(festival.Kind.Points, points);
        festival.TryExpireEvent();
        // Whatever comes before the end window is closed at once. With nothing on top, TellNext
        // has to bring the next popup, so a queue that runs dry fails the test instead of looping
        // for ever.
        while (popups.TopPopup is not MilestonesEventEndPopup)
        {
            if (game.PopupManager.TopPopupRequest is { } top) game.PopupManager.ClosePopup(top, instant: true);
            else Assert.True(game.PopupManager.TellNext());
        }

        // The gifts are gathered before the purchase, so the check afterwards still covers them
        // when the festival is over.
        var gifts = festival.Milestones.SelectMany(static milestone => milestone.Rewards).Where(static gift => gift.IsValid).ToArray();
        var price = popups.TopPopup.Node.AllBelow<CurrencyButton>().Single(static price => price.Node.ActiveInTree);
        price.Button.Click();
        // The first click may bring up a question instead of buying; then the same button is
        // clicked again to agree.
        if (price.Question.Node.Active) price.Button.Click();
        Assert.All(gifts, static gift => Assert.True(gift.IsCollected));
        Assert.True(game.PopupManager.IsPopupRequested<GiftBoxRewardPopupRequest>());
    }
}
