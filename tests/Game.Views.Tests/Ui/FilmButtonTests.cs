/*
 * Follows films from the button that offers them to the reward, through the real windows of a park
 * whose settings hide no film and ask for no wait. The table Windows names the button of each
 * window and a measure that rises when its film pays. WatchFilm sees a started film through to its
 * end. Further tests cover the wait between films, where no film may be offered, and rewards from
 * quests, festival tasks and the gift shop.
 */
using Engine.Ui;

namespace Brambleholt.Tests.Ui;

/// <summary>As a publisher may have it who hides no film and pays nothing without one.</summary>
public sealed class FilmButtonTests : IDisposable
{
    /// <summary>
    /// The timeouts are zero so that a test can start a second film right after the first. The test
    /// of the wait brings a park of its own.
    /// </summary>
    private readonly TestPark _park = new(
        "films.hidden = []", "films.paid = []", "featureFlags.speedupWithVideoButtonEnabled = True", "featureFlags.dailyBonusVideoEnabled = True",
        "videoAds1.timeoutSeconds = 0", "videoAds2.timeoutSeconds = 0", "videoAds3.timeoutSeconds = 0");

    private readonly PopupManagerView _host;

    public FilmButtonTests()
    {
        // Raises the level before a window is shown; the crane test looks for homes that are
        // unlocked at level 10.
        _park.Earn(CurrencyType.LevelUp, 9);
        _host = _park.ShowPopups();
    }

    /// <summary>Windows with such a button, and what it is to change.</summary>
    private static readonly Dictionary<string, (string Button, Func<Game, PopupRequest, double> Measure)> Windows = new()
    {
        ["nursery-wait"] = ("Halve", static (_, request) => -((BreedingProcessPopupRequest)request).Process.Timer!.EndTime),
        ["more-water"] = ("Watch", static (game, _) => game.GameState.Balance.GetValue(CurrencyType.Water)),
        ["more-brooms"] = ("Watch", static (game, _) => game.GameState.Balance.GetValue(CurrencyType.Broom)),
        ["cinema"] = ("Watch", static (game, _) => game.MovieTheaterManager.VideosWatched),
        ["daily-gift"] = ("Film", static (game, _) => game.GameState.Balance.SumValues),
        ["festival-tasks"] = ("WatchForBoost", static (_, request) => ((MilestonesEventPopupRequest)request).MilestonesEvent.Boosts.Active is null ? 0.0 : 1.0),
    };

    /// <summary>
    /// Made from the keys of the table, so a new entry there becomes a test case without further
    /// work.
    /// </summary>
    public static TheoryData<string> WindowNames => [.. Windows.Keys];

    public void Dispose() => _park.Dispose();

    [Fact]
    public void Between_two_films_the_window_tells_how_long_the_player_has_to_wait()
    {
        // Keeps the wait of 60 seconds that the shared park has switched off.
        using var park = new TestPark("films.hidden = []", "films.paid = []", "videoAds1.timeoutSeconds = 60");
        var popup = (GetMorePopup)OpenDeals();
        Find("Watch").Get<OMBButton>()!.Click();
        park.App.Step(0.1f, 5);
        park.EndFilm(isWatched: true);
        park.App.Step(0.1f, 5);
        // The film is over but the minute isn't, so the pause stands where the button was.
        Assert.Equal((false, true), (Find("Watch").Active, Find("Pause").Active));
        park.Game.PopupManager.CloseAllPopups(instant: true);
        popup = (GetMorePopup)OpenDeals();
        // A window opened anew must show the same pause, which therefore can't be kept in the
        // window alone.
        Assert.Equal((false, true), (Find("Watch").Active, Find("Pause").Active));
        // Seventy seconds in steps of one, just past the 60 of the setting.
        park.App.Step(1f, 70);
        Assert.Equal((true, false), (Find("Watch").Active, Find("Pause").Active));

        // Looks into whatever popup holds at the time, so it follows when the window is opened a
        // second time.
        Node Find(string name) => popup.Items.Find(name)!;

        Popup OpenDeals()
        {
            var host = park.ShowPopups();
            park.Game.PopupManager.RequestSinglePopup(new GetMorePopupRequest(CurrencyType.Water));
            return host.TopPopup!;
        }
    }

    [Fact]
    public void A_film_shortens_what_cranes_do_but_not_the_way_to_an_island()
    {
        _park.Earn(CurrencyType.Cash, 1_000_000);
        // A home that takes over two minutes to build, so the work is still going on when the
        // queue is opened a second later.
        _park.Buy(_park.Game.Properties.BuildingPropertiesList.GetBuildings(GridObjectAvailability.Shop, BuildingType.Habitat)
            .First(home => home.IsUnlocked(10) && home.ConstructionDurationSeconds > 120).BaseKey);
        _park.Game.PopupManager.CloseAllPopups(instant: true);
        _park.Game.PopupManager.RequestSinglePopup(new ToolsQueuePopupRequest());
        _park.App.Step(0.1f, 10);
        Assert.True(Assert.IsType<ToolsQueuePopup>(_host.TopPopup).Rows.Find("Halve")!.Active);
        _park.Game.PopupManager.CloseAllPopups(instant: true);
        _park.Game.PopupManager.RequestSinglePopup(PopupSamples.All["speed-up-island"](_park.Game));
        _park.App.Step(0.1f, 10);
        // The same kind of speeding up, but here the film button has to stay hidden.
        Assert.False(Assert.IsType<SpeedUpPopup>(_host.TopPopup).SpeedupProcessView.Film.Button.Node.Active);
    }

    [Theory]
    [MemberData(nameof(WindowNames))]
    public void A_film_is_offered_played_and_paid_for_once(string window)
    {
        // Kept for the whole test, because some measures read the process or the festival out of
        // this very request.
        var request = PopupSamples.All[window](_park.Game);
        _park.Game.PopupManager.CloseAllPopups(instant: true);
        _park.Game.PopupManager.RequestSinglePopup(request);
        _park.App.Step(0.1f, 10);
        // A measure has to grow when the film pays. For the nursery the end time is therefore
        // negated: an end moved from 100 to 40 gives -100 and then -40.
        var (name, measure) = Windows[window];
        var button = _host.TopPopup!.Shell.Root.Find(name)!.Get<OMBButton>()!;
        Assert.True(button.Node.ActiveInTree);
        var before = measure(_park.Game, request);

        button.Click();
        _park.App.Step(0.1f, 10);
        Assert.IsType<FilmPopup>(_host.TopPopup).LeaveButton.Click();
        _park.App.Step(0.1f, 10);
        // Not greater rather than equal, as a measure may fall by itself in the meantime without
        // anything having been paid.
        Assert.True(measure(_park.Game, request) <= before, "A film that was left brings nothing.");

        button.Click();
        WatchFilm();
        var after = measure(_park.Game, request);
        Assert.True(after > before);
        _park.App.Step(0.1f, 30);
        // Three seconds later nothing more may have come in, or the film would have been paid for
        // twice.
        Assert.True(measure(_park.Game, request) <= after);
    }

    [Fact]
    public void A_story_that_asks_for_a_film_thanks_for_it()
    {
        // Takes the first quest in the stories that has a reward for a film, so the test doesn't
        // depend on a certain chapter.
        var asked = _park.Game.Properties.AllStoryProperties
            .SelectMany(static story => story.Chapters)
            .SelectMany(static chapter => chapter.Tasks)
            .SelectMany(static task => task.Quests)
            .First(static quest => quest.Subject.FilmReward.IsValid)!;
        var quest = _park.Game.QuestFactory.Create(
            new StorageDictionary(), asked, asked.Origin, node => new SingleQuestTarget(node, asked.Target, Currency.Invalid), CurrenciesEarnedReason.StoryChapterTask)!;
        var (row, gold) = (StoryQuestRow.Build(), _park.Balance.GetValue(CurrencyType.Gold));
        // The row stands alone, outside any window, and has to be in the tree before its button is
        // used.
        _park.App.Root.Add(row.Node);
        row.Show(quest);
        row.Node.Find("Film")!.Get<OMBButton>()!.Click();
        WatchFilm();
        // The film both fulfils the quest and pays the gold it promises; the gold is compared with
        // the balance from before the click.
        Assert.Equal((QuestState.Achieved, asked.Subject.FilmReward.Value), (quest.State, _park.Balance.GetValue(CurrencyType.Gold) - gold));
        quest.Release();
    }

    [Fact]
    public void Who_changes_a_festivals_task_gets_the_next_one_for_a_film()
    {
        var request = (MilestonesEventPopupRequest)PopupSamples.All["festival-tasks"](_park.Game);
        _park.Game.PopupManager.CloseAllPopups(instant: true);
        _park.Game.PopupManager.RequestSinglePopup(request);
        var tasks = request.MilestonesEvent.Tasks;
        var task = tasks.All.First(tasks.CanDiscard)!;
        tasks.Discard(task);
        // A discarded task keeps its place but has no quest until the next one comes. That gap is
        // when a film is offered.
        Assert.Null(task.Quest);
        Assert.True(tasks.IsFilmOffered(task));
        tasks.WatchFilm(task);
        WatchFilm();
        // The same task object gets the new quest, so there is no need to look it up again.
        Assert.NotNull(task.Quest);
    }

    [Fact]
    public void A_second_box_may_be_chosen_for_a_film()
    {
        var manager = _park.Game.GiftShopManager;
        _park.Earn(CurrencyType.Ticket, 1);
        _park.Game.PopupManager.CloseAllPopups(instant: true);
        _park.Game.PopupManager.RequestSinglePopup(new GiftShopPopupRequest());
        var popup = Assert.IsType<GiftShopPopup>(_host.TopPopup);
        popup.StartButton.Button.Click();
        manager.ChooseGift(0);
        // What the box just chosen holds. It is read now, before the film moves the shop on.
        var prize = manager.CurrentRewards[0].Currencies.Rewards[0];
        _park.App.StepUntil(() => popup.SecondButton.Node.Active, 5f);
        // The first prize isn't in this balance yet. It is credited by the time the film is over,
        // when the shop moves on to the second choice.
        var before = _park.Balance.GetValue(prize.Name);
        popup.SecondButton.Click();
        WatchFilm();
        Assert.Equal((GiftShopManager.State.ChooseSecondGift, prize.Value), (manager.CurrentState, _park.Balance.GetValue(prize.Name) - before));
    }

    /// <summary>
    /// Waits for the film to appear before waiting for it to go; without the first wait, the second
    /// would be over at once. The step at the end lets the window below deal with the reward.
    /// </summary>
    private void WatchFilm()
    {
        _park.App.StepUntil(() => _host.TopPopup is FilmPopup, 3f);
        _park.App.StepUntil(() => _host.TopPopup is not FilmPopup, 15f);
        _park.App.Step();
    }
}
