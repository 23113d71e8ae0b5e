/*
 * Tests what a day brings: gifts for coming back, the tasks of the park office, films, and the
 * hour at which players are called. Days pass mostly by ComeBackAfter, which quits the game and
 * starts it again from the disk with the clock moved on, so what is checked afterwards has also
 * been saved and loaded. Because that replaces the Game, Gifts and Tasks ask for their manager at
 * each access, while a quest kept in a variable still belongs to the former game. The constructor
 * gives XP and cash before each test.
 */
namespace Brambleholt.Tests.Quests;

public sealed class DailyTests : IDisposable
{
    private static readonly TimeSpan Day = TimeSpan.FromDays(1);

    private readonly TestPark _park = new();

    public DailyTests()
    {
        _park.Earn(CurrencyType.XP, 20_000);
        _park.Earn(CurrencyType.Cash, 1_000_000);
    }

    private DailyBonusManager Gifts => _park.Game.DailyBonusManager;

    private DailyQuestsManager Tasks => _park.Game.DailyQuestsManager;

    public void Dispose() => _park.Dispose();

    [Theory]
    [InlineData(1, 2)]
    [InlineData(2, 1)]
    [InlineData(9, 1)]
    public void Who_comes_each_day_gets_the_next_gift_and_who_misses_one_begins_again(int days, int expected)
    {
        _park.ComeBackAfter(Day);
        Assert.Equal(1, Gifts.Week.Due!.Day);
        Gifts.Collect(Gifts.Week);
        // The first gift has been taken. One day later the second is due; after two or nine days a
        // day was missed and the first is due again.
        _park.ComeBackAfter(days * Day);
        Assert.Equal(expected, Gifts.Week.Due!.Day);
    }

    [Fact]
    public void A_gift_is_paid_once_and_one_that_nobody_opened_is_offered_again()
    {
        _park.ComeBackAfter(Day);
        var gift = Gifts.Week.Due!.Reward.Currencies.Rewards;
        // The first gift was left lying, so two days later the same one must be offered, and
        // gift[0] still describes it.
        _park.ComeBackAfter(2 * Day);
        Assert.True(_park.Game.PopupManager.IsPopupRequested<DailyBonusPopupRequest>());
        var before = _park.Balance.GetValue(gift[0].Name);
        Assert.Equal(gift[0], Gifts.Collect(Gifts.Week)!.Reward.Currencies.Rewards[0]);
        Assert.Equal(before + gift[0].Value, _park.Balance.GetValue(gift[0].Name));
        _park.ComeBackAfter(TimeSpan.FromSeconds(5));
        Assert.Equal(1, Gifts.Collect(Gifts.Week)!.Day);
        Assert.Null(Gifts.Collect(Gifts.Week));
    }

    [Fact]
    public void Seven_days_bring_a_milestone_even_with_days_between_them()
    {
        // The visits lie three days apart and no gift is taken, so the milestone has to count
        // visits and not a streak.
        for (var day = 1; day <= 7; day++) _park.ComeBackAfter(3 * Day);
        Assert.Equal(7, Gifts.Milestones.Due!.Day);
    }

    [Fact]
    public void Each_days_tasks_take_more_than_a_tap_and_most_of_them_bring_more()
    {
        _park.ComeBackAfter(Day);
        Assert.False(Tasks.IsOpen);
        _park.Open<ParkOfficeBuilding>("parkOffice");
        Assert.True(Tasks.IsOpen);
        // Only UpgradeFacilities may have a target of 1. The identifier is the message, so a
        // failure names its task.
        Assert.All(Tasks.Quests, task => Assert.True(
            task.State == QuestState.InProgress && (task.TargetAmount > 1 || task.QuestType == QuestType.UpgradeFacilities),
            task.Identifier));

        _park.ComeBackAfter(TimeSpan.FromSeconds(5));
        // Fetched after the restart, since the earlier game's bonus is another object.
        var bonus = Tasks.Bonus;
        foreach (var task in Tasks.Quests.Where(Tasks.IsUnlocked))
        {
            // Asked before each task is collected, so the bonus must come exactly when the count
            // reaches QuestsForBonus, neither sooner nor later.
            Assert.Equal(Tasks.CompletedCount >= Tasks.QuestsForBonus, Tasks.IsBonusPaid);
            task.Achieve();
            task.Collect();
        }

        Assert.True(Tasks.IsBonusPaid);
        Assert.Equal(2, bonus.KeyCount);
        _park.ComeBackAfter(Day);
        Assert.All(Tasks.Quests, task => Assert.Equal(QuestState.InProgress, task.State));
    }

    [Fact]
    public void What_is_done_stays_done_when_another_office_opens_and_is_paid_when_the_day_ends()
    {
        _park.Earn(CurrencyType.Gold, 1000);
        _park.Open<ParkOfficeBuilding>("parkOffice");
        // The task that pays purple gems is chosen so that its payment can be read from that
        // balance later. Single demands that there is exactly one.
        var task = Tasks.Quests.Single(static quest => quest.Target.Reward.ToCurrencyType() == CurrencyType.PurpleGem);
        task.Achieve();
        _park.Open<ParkOfficeBuilding>("parkOffice");
        // Achieved alone wouldn't do: Contains also shows that the second office has kept the same
        // task and drawn no new one.
        Assert.Equal((QuestState.Achieved, true), (task.State, Tasks.Quests.Contains(task)));

        var gems = _park.Balance.GetValue(CurrencyType.PurpleGem);
        _park.ComeBackAfter(2 * Day);
        // The greeting would otherwise lie on top, and the test wants the reward to be the top
        // window after TellNext.
        _park.CloseGreeting();
        Assert.True(_park.Game.PopupManager.TellNext());
        Assert.Equal(task.Target.Reward, Assert.IsType<ReceiveRewardPopupRequest>(_park.Game.PopupManager.TopPopupRequest).Reward!.Currencies.Rewards[0]);
        // The gems are on the balance while the window is still open and nobody has collected, so
        // the window just tells of them. A day later the sum must be the same.
        Assert.Equal(gems + task.Target.Reward.Value, _park.Balance.GetValue(CurrencyType.PurpleGem));
        _park.ComeBackAfter(Day);
        Assert.Equal(gems + task.Target.Reward.Value, _park.Balance.GetValue(CurrencyType.PurpleGem));
    }

    [Fact]
    public void The_office_shows_the_tasks_to_whoever_taps_it()
    {
        var office = _park.Open<ParkOfficeBuilding>("parkOffice");
        office.OnPressed();
        // An office without a road is accepted as well, as its tap need not open the tasks.
        Assert.True(_park.Game.PopupManager.IsPopupRequested<DailyQuestsPopupRequest>() || office.RoadModule is { HasRoad: false });
    }

    /// <summary>Shipped without: a publisher may switch it on.</summary>
    [Fact]
    public void Once_a_day_a_film_may_bring_one_gift_more()
    {
        var game = _park.Game;
        // A second manager with storage of its own and the film flag switched on, but sharing the
        // game's state, popups and rewards. The game's own manager keeps the shipped numbers for
        // the comparison at the end.
        var gifts = new DailyBonusManager(
            new StorageDictionary(), new Properties([new WithFilms()]), game.GameState, game.GameStats, game.PopupManager, game.RewardDistributor,
            new CurrencyRewardLevelSanitizer(game.GameState, game.Properties.BuildingPropertiesList), game.GameRoutineRunner, isAtHome: true);
        // Before the day's gift is taken there is no film gift; afterwards there is one, and a
        // second request gives null.
        Assert.Null(gifts.CollectFilmGift());
        gifts.Collect(gifts.Week);
        Assert.False(gifts.CollectFilmGift()!.IsEmpty);
        Assert.Null(gifts.CollectFilmGift());
        gifts.Release();
        Gifts.Collect(Gifts.Week);
        Assert.False(Gifts.HasFilmGift);
    }

    /// <summary>Shipped, no task asks for films.</summary>
    [Fact]
    public void A_task_to_watch_a_film_is_done_by_watching_it_to_its_end()
    {
        _park.App.Step(times: 5);
        var popups = _park.Game.PopupManager;
        var watch = new QuestProperties("film", QuestType.WatchStoryChapterVideo, new QuestSubject { FilmReward = Currency.GoldCurrency(3) });
        // The target's reward is Currency.Invalid, so the 3 gold can come only from the subject's
        // FilmReward.
        var task = _park.Game.QuestFactory.Create(
            new StorageDictionary(),
            watch,
            QuestProgressOriginType.Current,
            node => new SingleQuestTarget(node, 1, Currency.Invalid),
            CurrenciesEarnedReason.StoryChapterTaskQuest)!;
        var before = _park.Balance.GetValue(CurrencyType.Gold);
        // First the film is broken off: the task stays in progress, pays nothing and still has its
        // film for the second round. Watched to its end, it is achieved and adds 3 gold once.
        foreach (var isWatched in new[] { false, true })
        {
            Assert.True(task.HasFilm);
            task.WatchFilm();
            var film = popups.OpenedPopupRequests.OfType<FilmPopupRequest>().Single();
            popups.ClosePopup(film);
            film.End(isWatched);
            _park.App.Step(60f, 11);
            Assert.Equal((isWatched ? QuestState.Achieved : QuestState.InProgress, isWatched ? before + 3 : before), (task.State, _park.Balance.GetValue(CurrencyType.Gold)));
        }

        Assert.False(task.HasFilm);
    }

    /// <summary>Far in the east and in the west their morning is another date than Greenwich's.</summary>
    [Theory]
    [InlineData(NotificationMode.Default, 12.0)]
    [InlineData(NotificationMode.Mean, 11.0)]
    [InlineData(NotificationMode.Median, 9.0)]
    public void Players_are_called_when_they_usually_come(NotificationMode mode, double hour)
    {
        try
        {
            foreach (var zone in new[] { "UTC", "Pacific/Auckland", "America/Los_Angeles" })
            {
                TestPark.TravelTo(zone);
                var storage = new StorageDictionary();
                // Three mornings at 8, 9 and 16 o'clock give a mean of 33 / 3 = 11 and a median of
                // 9; the default stays at 12 whatever the player does.
                foreach (var start in new[] { 8.0, 9.0, 16.0 })
                {
                    // The time away runs from now to the given local hour tomorrow, for example 25
                    // hours from 8 o'clock to 9 on the next day.
                    _park.Restart(AntiCheatDateTime.Today.AddDays(1.0).AddHours(start) - AntiCheatDateTime.Now);
                    // Each tracker is built on what the last one serialized, so the three openings
                    // add up in one storage.
                    storage = new DailyFirstAppOpenTracker(storage, days: 3).Serialize();
                }

                var tracker = new DailyFirstAppOpenTracker(storage, days: 3);
                var day = AntiCheatDateTime.Today.AddDays(1.0);
                Assert.Equal(day.AddHours(hour), Ask(day));
                // At 20 o'clock each of the expected hours has passed, so the call moves to the
                // next day: with a mean of 11, to 11 o'clock tomorrow.
                Assert.Equal(day.AddDays(1.0).AddHours(hour), Ask(day.AddHours(20.0)));

                DateTime Ask(DateTime from) => tracker.GetNoticeTime(from.ToUniversalTime(), new NoticeTimeProperties(mode)).ToLocalTime();
            }
        }
        finally
        {
            // The time zone holds for the whole process, so it is put back even when an assertion
            // fails; later tests would otherwise run in the last zone.
            TestPark.TravelTo(null);
        }
    }

    private sealed class WithFilms : IPropertyOverrideProvider
    {
        public IReadOnlyDictionary<string, string> GetPropertyOverrides() => new Dictionary<string, string> { ["featureFlags.dailyBonusVideoEnabled"] = "true" };
    }
}
