/*
 * Covers what watching a film brings: cinema milestones, doubled prizes, timed offers, films shown
 * unasked and the first coins. A film is a popup that the test ends through EndFilm, saying
 * whether it was watched, and the reward follows from that. Cinema rewards then wait in a second
 * popup until Collect takes them. Time is moved by App.Step within a visit and by ComeBackAfter
 * between visits.
 */
namespace Brambleholt.Tests.Core;

public sealed class FilmTests : IDisposable
{
    private readonly TestPark _park = new();

    /// <summary>
    /// xUnit makes a new instance for each test, so each one starts with a fresh park that has run
    /// five steps.
    /// </summary>
    public FilmTests() => _park.App.Step(times: 5);

    public void Dispose() => _park.Dispose();

    private MovieTheaterManager Cinema => _park.Game.MovieTheaterManager;

    private PopupManager Popups => _park.Game.PopupManager;

    [Fact]
    public void Four_films_bring_four_rewards_and_then_the_cinema_is_closed_until_midnight()
    {
        _park.Earn(CurrencyType.LevelUp, 9);
        var rewards = Cinema.GetCurrentMilestones().Select(milestone => milestone.Reward);
        Assert.Equal(4, rewards.Count);
        foreach (var reward in rewards)
        {
            // Read again for each film, so the difference below is this one reward even if two
            // films pay the same currency.
            var before = _park.Balance.GetValue(reward.Name);
            Assert.True(Cinema.CanWatchVideo);
            Cinema.WatchVideo();
            _park.EndFilm(isWatched: true);
            Collect();
            Assert.Equal(reward.Value, _park.Balance.GetValue(reward.Name) - before);
            // Eleven minutes pass, since the next round needs CanWatchVideo to be true again.
            _park.App.Step(60f, 11);
        }

        Assert.Equal((true, false, 0), (Cinema.CompletedAllRewardsChains, Cinema.CanWatchVideo, Cinema.GetCurrentMilestones().Count));
        _park.ComeBackAfter(TimeSpan.FromDays(1));
        _park.App.Step(1f, 40);
        Assert.Equal((true, 4), (Cinema.CanWatchVideo, Cinema.GetCurrentMilestones().Count));
    }

    [Fact]
    public void A_film_that_was_left_brings_nothing_and_a_reward_that_was_left_comes_back()
    {
        _park.Earn(CurrencyType.LevelUp, 9);
        Cinema.WatchVideo();
        Assert.False(_park.Game.VideoAds1Manager.IsReady);
        _park.EndFilm(isWatched: false);
        Assert.Equal((0, false), (Cinema.VideosWatched, Popups.IsPopupOpened<ReceiveRewardPopupRequest>()));

        _park.App.Step(60f, 11);
        Cinema.WatchVideo();
        _park.EndFilm(isWatched: true);
        // The player goes away between the end of the film and collecting, so the reward popup
        // must come back by itself.
        _park.ComeBackAfter(TimeSpan.FromMinutes(1));
        Collect();
        Assert.True(Cinema.GetCurrentMilestones()[0].IsAchieved);
        _park.ComeBackAfter(TimeSpan.FromMinutes(1));
        // Once collected, the reward must not be offered again on the next visit.
        Assert.False(Popups.IsPopupOpened<ReceiveRewardPopupRequest>());
    }

    [Fact]
    public void A_prize_is_doubled_once_and_what_is_due_needs_no_film()
    {
        var (films, results) = (_park.Game.VideoAds1Manager, new List<bool>());
        // The amount given is the doubled one: 25 / 2 = 12.5, shown as 12 until a film is watched
        // and then as 25, not 24.
        var prize = new VideoMultipliedReward(films, _park.Game.GameEventSequenceManager, Currency.CashCurrency(25), 2m, VideoSource.HUDVideoButton, isMultiplied: false);
        Assert.Equal((12L, true), (prize.Currency.Value, prize.CanMultiply));
        prize.MultiplyWithVideo(results.Add);
        _park.EndFilm(isWatched: true);
        // A second try answers false at once, without a film to end.
        prize.MultiplyWithVideo(results.Add);
        Assert.Equal([true, false], results);
        Assert.Equal(25L, new VideoMultipliedReward(prize.Serialize(), films, _park.Game.GameEventSequenceManager, VideoSource.HUDVideoButton).Currency.Value);

        // For this source the callback hears true straight away and no popup opens.
        films.ShowAd(results.Add, VideoSource.OpenFreeChest);
        Assert.Equal((true, false), (results[^1], Popups.IsShowingPopup));
        Assert.False(films.IsOffered(VideoSource.SpeedupTimerButton));
    }

    [Fact]
    public void What_a_film_was_watched_for_is_paid_also_when_the_offer_ends_before_it()
    {
        _park.ReachLevel(5);
        _park.HearNews();
        var display = _park.Game.HUDVideoButtonManager;
        // Waits up to two hours of game time for an offer. Popups are closed on each pass so that
        // none is left in the way.
        for (var i = 0; display.CurrentOffer is null && i < 7200; i++)
        {
            _park.App.Step(1f);
            Popups.CloseAllPopups(instant: true);
        }

        // Taken before the film, because the offer is gone by the time the reward is paid.
        var gift = display.CurrentOffer!.Reward;
        var before = _park.Balance.GetValue(gift.Name);
        display.WatchVideo();
        var question = Popups.OpenedPopupRequests.OfType<WatchVideoAdConfirmationPopupRequest>().Single();
        Popups.ClosePopup(question);
        question.OnConfirm();
        // The 70 seconds run while the film is still open, so the offer ends first and the film
        // after it.
        _park.App.Step(1f, 70);
        Assert.Null(display.CurrentOffer);
        _park.EndFilm(isWatched: true);
        Assert.Equal(before + gift.Value, _park.Balance.GetValue(gift.Name));
    }

    [Fact]
    public void Films_that_nobody_asked_for_come_now_and_then_and_never_during_a_lesson_or_after_a_purchase()
    {
        // The settings allow a film after 60 seconds of play and hold films back for 600 seconds
        // after a purchase. The steps of 70 and 601 seconds below go just past these.
        using var park = new TestPark(
            "admobInterstitials.enabled = true", "admobInterstitials.cacheSize = 1", "interstitialAds.maxPerSession = 9", "interstitialAds.ingameIntervalSeconds = 60",
            "interstitialAds.levelMinutesPlayed = 1000", "interstitialAds.cooldownAfterIapSeconds = 600");
        Assert.False(CloseAnyWindow());
        park.App.Step(1f, 70);
        Assert.True(CloseAnyWindow());
        park.EndFilm(isWatched: true);
        Assert.False(CloseAnyWindow());

        park.App.Step(1f, 70);
        // The interval has passed by now, so only the lesson can be what holds the film back.
        park.Game.LessonStatus.IsActive = true;
        Assert.False(CloseAnyWindow());
        park.Game.LessonStatus.IsActive = false;
        park.Earn(CurrencyType.WildlifeToken, 1000);
        park.Game.PurchaseHandler.InitiatePurchase(park.Game.IAPStore.FindProduct("goldHandful")!);
        park.Game.PopupManager.CloseAllPopups(instant: true);
        Assert.False(CloseAnyWindow());
        park.App.Step(1f, 601);
        Assert.True(CloseAnyWindow());

        // Closing a window is what may bring a film. Everything is closed first, so that a film
        // left open from before is not counted.
        bool CloseAnyWindow()
        {
            park.Game.PopupManager.CloseAllPopups(instant: true);
            var window = GenericPopupRequest.CreateWIPRequest();
            park.Game.PopupManager.RequestSinglePopup(window);
            park.Game.PopupManager.ClosePopup(window, instant: true);
            return park.Game.PopupManager.IsPopupOpened<FilmPopupRequest>();
        }
    }

    private void Collect()
    {
        var request = Popups.OpenedPopupRequests.OfType<ReceiveRewardPopupRequest>().Single();
        Popups.ClosePopup(request);
        // The popup only announces the reward. It is made pending here first, and then OnCollect
        // is told of it.
        _park.Game.RewardDistributor.AddPendingReward(request.Reward!, new RewardOrigin(request.CurrenciesEarnedReason));
        request.OnCollect!(request.Reward!);
    }

    /// <summary>
    /// The country is put into the property's list, not given to the player. With GB listed and the
    /// player greeted, half of the 100 is paid at first; with AT listed, or without a greeting, all
    /// of it is.
    /// </summary>
    [Theory]
    [InlineData("GB", true, 50)]
    [InlineData("GB", false, 100)]
    [InlineData("AT", true, 100)]
    public void In_some_countries_a_film_doubles_the_first_coins(string country, bool isGreeted, long expected)
    {
        var (game, node) = (_park.Game, new StorageDictionary());
        var properties = new StartingCurrenciesProperties(PropertiesFileParser.ParsePropertyFileFormat($"""
            startingCurrencies.cashValue = 100
            startingCurrencies.doubleWithVideoActiveInCountries = [{country}]
            startingGoldAbTest.testId = 1
            startingGoldAbTest.startDate = 2026-01-01
            startingGoldAbTest.endDate = 2026-01-02
            startingGoldAbTest.abValues = [25]
            """));
        var before = _park.Balance.GetValue(CurrencyType.Cash);
        for (var start = 0; start < 2; start++)
        {
            // The second start reads what the first has saved and must pay nothing more, as the
            // expected sum is the same both times.
            var gift = new StartingCurrenciesManager(
                node, game.GameState, game.VideoAds1Manager, game.GameEventSequenceManager, properties, _park.Model.Device.LocalAbTestManager, isGreeted);
            gift.CollectAllCurrencies();
            node = gift.Serialize();
            Assert.Equal(expected, _park.Balance.GetValue(CurrencyType.Cash) - before);
        }
    }
}
