/*
 * Checks when popups that the player did not ask for may appear. Offers handed to Suggest wait
 * some minutes after a homecoming and come one to a visit, while news given to TellLater needs
 * only a short quiet spell. Deeds and SetBusy mark the player as busy and put both off. The tests
 * close the popups of the park's start first, so that whatever shows later comes from the waiting
 * offers or news, and then let time pass with Play or single steps.
 */
namespace Brambleholt.Tests.Store;

public sealed class UninvitedOffersTests : IDisposable
{
    private readonly TestPark _park = new();

    private PopupManager Popups => _park.Game.PopupManager;

    public void Dispose() => _park.Dispose();

    [Fact]
    public void Whoever_comes_home_sees_his_park_first_and_one_offer_later()
    {
        Popups.CloseAllPopups(instant: true);
        var (first, second) = (new GenericPopupRequest("first"), new GenericPopupRequest("second"));
        // A suggestion is a function that is asked when its turn comes. This one has nothing to
        // offer, so it must be passed over without using up the visit.
        _park.Game.UninvitedOffers.Suggest(static () => null);
        _park.Game.UninvitedOffers.Suggest(() => first);
        _park.Game.UninvitedOffers.Suggest(() => second);
        Play(minutes: 4);
        Assert.False(Popups.IsShowingPopup);
        // Nothing after four minutes and an offer by the sixth, so the wait ends somewhere
        // between.
        Play(minutes: 2);
        Assert.Equal(first, Popups.TopPopupRequest);
        Popups.ClosePopup(first);
        // The second offer is still waiting, but this visit has had its one, so even ten more
        // minutes bring nothing.
        Play(minutes: 10);
        Assert.False(Popups.IsShowingPopup);

        // A homecoming greeting begins a new visit without restarting the park, and the wait of
        // four to six minutes runs again before the second offer.
        var greeting = new DailyBonusPopupRequest(isHomecoming: true);
        Popups.RequestSinglePopup(greeting);
        Play(minutes: 1);
        Popups.ClosePopup(greeting);
        Play(minutes: 4);
        Assert.False(Popups.IsShowingPopup);
        Play(minutes: 2);
        Assert.Equal(second, Popups.TopPopupRequest);
    }

    [Fact]
    public void Whoever_only_looks_hears_one_thing_and_the_next_when_he_has_done_something()
    {
        Popups.CloseAllPopups(instant: true);
        PopupRequest[] news = [new GenericPopupRequest("first"), new GenericPopupRequest("second")];
        foreach (var each in news) Popups.TellLater(each);
        foreach (var each in news)
        {
            // The news comes after 10 to 20 quiet seconds, not after the minutes that an offer
            // waits.
            _park.App.Step(seconds: 1f, times: 10);
            Assert.False(Popups.IsShowingPopup);
            _park.App.Step(seconds: 1f, times: 10);
            Assert.Equal(each, Popups.TopPopupRequest);
            Popups.ClosePopup(each);
            // The finger that has closed it.
            _park.Game.UninvitedOffers.SetBusy();
            Play(minutes: 5);
            Assert.False(Popups.IsShowingPopup);
            // The touch right after closing did not count as doing something, which is why five
            // minutes brought nothing. This later one does, and lets the next news come in the
            // following round.
            _park.Game.UninvitedOffers.SetBusy();
        }
    }

    [Fact]
    public void Nobody_is_disturbed_while_he_is_busy()
    {
        Popups.CloseAllPopups(instant: true);
        // Gets the wait after the homecoming out of the way, so that only the deeds can hold the
        // offer back.
        Play(minutes: 6);
        _park.Game.UninvitedOffers.Suggest(static () => new GenericPopupRequest("offer"));
        // A deed every five seconds keeps the offer away for a whole minute. Twenty seconds
        // without one are then enough.
        for (var i = 0; i < 12; i++)
        {
            _park.Game.GameStats.Deeds.Report(new Deed(DeedType.RoadCleaned));
            _park.App.Step(seconds: 1f, times: 5);
            Assert.False(Popups.IsShowingPopup);
        }

        _park.App.Step(seconds: 1f, times: 20);
        Assert.True(Popups.IsShowingPopup);
    }

    [Fact]
    public void News_come_in_the_end_to_those_who_are_always_busy()
    {
        Popups.CloseAllPopups(instant: true);
        Popups.TellLater(new GenericPopupRequest("news"));
        for (var i = 0; i < 60 && !Popups.IsShowingPopup; i++)
        {
            _park.Game.GameStats.Deeds.Report(new Deed(DeedType.RoadCleaned));
            _park.App.Step(seconds: 1f, times: 5);
            // For the first 30 rounds, 150 seconds, the deeds must hold the news back. It has to
            // come at the latest after 60 rounds, 300 seconds, though the deeds go on.
            Assert.False(i < 30 && Popups.IsShowingPopup);
        }

        Assert.True(Popups.IsShowingPopup);
    }

    [Fact]
    public void The_offer_of_a_new_level_is_made_once_at_the_first_visit_on_which_he_can_pay_it()
    {
        var offer = _park.Game.Properties.OneTimeOfferManager.Offers[0];
        _park.Earn(CurrencyType.XP, _park.Game.GameState.GetXpForLevel(offer.Level));
        _park.Game.LevelOffers.Follow(offer.Level, new PopupSequence());
        // The first two visits find no points, the third finds 1,000 and brings the offer, and the
        // fourth must not repeat it although it could still be paid.
        for (var visit = 0; visit < 4; visit++)
        {
            _park.ComeBackAfter(TimeSpan.FromMinutes(10));
            // Spent after the return and not before, because the start itself pays out the points
            // that the levels owe.
            if (visit == 0) _park.Game.GameState.SpendCurrencies(new Currency(CurrencyType.WildlifeToken, _park.Balance.GetValue(CurrencyType.WildlifeToken)), CurrenciesSpentReason.Unknown, deed: null);
            if (visit == 2) _park.Earn(CurrencyType.WildlifeToken, 1_000);
            Popups.CloseAllPopups(instant: true);
            Play(minutes: 6);
            // The cast gives null when another popup or none is on top, so both count as no offer.
            Assert.Equal(visit == 2 ? offer.Level : null, (Popups.TopPopupRequest as OneTimeOfferPopupRequest)?.Offer.Level);
        }
    }

    [Theory]
    [InlineData(0, false, false)]
    [InlineData(1_000, false, true)]
    [InlineData(1_000, true, false)]
    public void A_deal_is_offered_to_those_who_can_pay_it_and_have_not_seen_it(int points, bool hasSeenIt, bool isOffered)
    {
        _park.Earn(CurrencyType.WildlifeToken, points);
        _park.ReachLevel(8);
        Popups.CloseAllPopups(instant: true);
        Assert.NotNull(_park.Game.SpecialDealsManager.ActiveSpecialDeal);
        if (hasSeenIt)
        {
            _park.Game.SpecialDealsManager.OpenActiveSpecialDeal();
            Popups.CloseAllPopups(instant: true);
        }

        var offers = 0;
        // Counted as they open, because the loop closes all popups before the final check could
        // see them.
        Popups.PopupOpenedEvent += request => offers += request is SpecialDealPopupRequest ? 1 : 0;
        // Each round stages a homecoming and waits six minutes. As a visit brings only one offer,
        // eight rounds give the deal a chance even if other suggestions go first.
        for (var i = 0; i < 8; i++)
        {
            Play(minutes: 2);
            Popups.CloseAllPopups(instant: true);
            Popups.RequestSinglePopup(new DailyBonusPopupRequest(isHomecoming: true));
            // One frame with the greeting open, so that it is noticed as a homecoming before it is
            // closed.
            _park.App.Step();
            Popups.CloseAllPopups(instant: true);
            Play(minutes: 6);
            Popups.CloseAllPopups(instant: true);
        }

        Assert.Equal(isOffered, offers > 0);
    }

    [Fact]
    public void A_beginner_is_invited_to_the_neighbour_once()
    {
        _park.Earn(CurrencyType.XP, _park.Game.GameState.GetXpForLevel(3));
        for (var visit = 0; visit < 2; visit++)
        {
            Popups.CloseAllPopups(instant: true);
            Play(minutes: 6);
            Assert.Equal(visit == 0, Popups.TopPopupRequest is GenericPopupRequest { AnalyticsScreenName: "neighbour_invitation" });
            _park.ComeBackAfter(TimeSpan.FromMinutes(10));
        }
    }

    /// <summary>
    /// 240 steps of a quarter of a second make one minute.
    /// </summary>
    private void Play(int minutes) => _park.App.Step(seconds: 0.25f, times: minutes * 240);
}
