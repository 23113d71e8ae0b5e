/*
 * Drives a whole game inside a TestPark and checks when the homecoming greeting opens, what it
 * reports and what it holds back. The early tests set a mark with SetPresent and let time pass,
 * either through ComeBackAfter or by stepping the app with the game still running. Results are
 * read from the popup manager, from TimeAway or from the word that WelcomeWord finds. Popups open
 * while the app steps, so the tests step or wait before they look.
 */
namespace Brambleholt.Tests.Notices;

public sealed class HomecomingTests : IDisposable
{
    private readonly TestPark _park = new();

    /// <summary>
    /// Null when nothing is on top and also when another kind of popup is, so a null here does not
    /// mean that no window is open.
    /// </summary>
    private DailyBonusPopupRequest? Greeting => _park.Game.PopupManager.TopPopupRequest as DailyBonusPopupRequest;

    public void Dispose() => _park.Dispose();

    /// <summary>
    /// Five minutes must stay below the limit and sixty above it; where it lies in between is left
    /// open. The pattern is also false for a daily bonus that is no homecoming.
    /// </summary>
    [Theory]
    [InlineData(5, false)]
    [InlineData(60, true)]
    public void Whoever_was_away_for_a_while_is_greeted_first(int minutes, bool isGreeted)
    {
        _park.Game.Homecoming!.SetPresent();
        _park.ComeBackAfter(TimeSpan.FromMinutes(minutes));
        Assert.Equal(isGreeted, Greeting is { IsHomecoming: true });
    }

    [Fact]
    public void A_window_that_stood_open_greets_as_well_with_what_the_tills_hold_by_now()
    {
        _park.Game.PopupManager.ClearAllPopups();
        _park.Game.Homecoming!.SetPresent();
        // Forty steps of 60 seconds make 40 minutes without leaving the game. Time alone brings no
        // greeting; it takes the second SetPresent.
        for (var minute = 0; minute < 40; minute++) _park.App.Step(seconds: 60f);
        Assert.Null(Greeting);
        _park.Game.Homecoming.SetPresent();
        _park.App.StepUntil(() => Greeting is { IsHomecoming: true });
        Assert.True(TimeAway.Read(_park.Game).Coins > 0);
    }

    [Fact]
    public void Whoever_is_in_the_middle_of_something_is_greeted_afterwards()
    {
        var popups = _park.Game.PopupManager;
        popups.ClearAllPopups();
        popups.RequestSinglePopup(new QuestPopupRequest());
        _park.Game.Homecoming!.SetPresent();
        for (var minute = 0; minute < 40; minute++) _park.App.Step(seconds: 60f);
        _park.Game.Homecoming.SetPresent();
        _park.App.Step(times: 4);
        Assert.Equal([typeof(QuestPopupRequest)], popups.OpenedPopupRequests.Select(static request => request.GetType()));
        popups.CloseAllOpenPopups();
        // He may be on his way to another window.
        _park.App.Step(times: 60);
        // Closing the quest does not release the greeting at once: sixty steps later there is
        // still none. The wait that follows shows it was put off and not dropped.
        Assert.Null(Greeting);
        _park.App.StepUntil(() => Greeting is { IsHomecoming: true });
    }

    [Fact]
    public void Whoever_left_a_pair_in_the_nursery_hears_of_the_basket()
    {
        _park.FoundFamily();
        Assert.Equal(0, TimeAway.Read(_park.Game).StirringBaskets);
        var pair = _park.Game.BreedingOpportunities.Begin(_park.Game.BreedingOpportunities.GetAll().Single());
        _park.Island.FindBuilding<BreedingCenterBuilding>()!.BreedingModule.BreedingSlots[0].TryStart(pair);
        _park.ComeBackAfter(TimeSpan.FromDays(1));
        Assert.Equal(1, TimeAway.Read(_park.Game).StirringBaskets);
    }

    [Fact]
    public void The_advisor_has_a_word_about_somebody_by_name_and_another_each_evening()
    {
        // Tell captures this variable and hands it on by reference, so each call knows the word
        // before it.
        var last = "";
        var evenings = Enumerable.Range(0, 8).Select(static turn => new DateTime(2030, 1, 1, 8, 0, 0, DateTimeKind.Utc).AddHours(12 * turn)).ToArray();
        Assert.Null(WelcomeWord.Find(_park.Game.IslandsManager, evenings[0], ref last));
        _park.FoundFamily();
        var names = _park.Island.FindBuilding<HabitatBuilding>()!.Grid.AllAnimals.Select(static animal => animal.Name).ToArray();
        // Tell runs once per evening: the method group binds to the finished text, and each name
        // is then looked up in that same text. One match is enough.
        Assert.All(evenings, evening => Assert.Contains(names, Tell(evening).Contains));
        var baby = (Animal)_park.MoveIn("meerkat.babyFemale");
        TestPark.Reveal(baby);
        // Also for whoever always comes at the same hour, or in the evening after a morning.
        foreach (var hours in (int[])[24, 35, 12])
        {
            // ToArray matters, because Tell changes the remembered word and a lazy sequence would
            // tell anew each time it is read. A stride of 35 hours wanders over the clock: 08:00,
            // 19:00, 06:00.
            var told = Enumerable.Range(0, 8).Select(visit => Tell(evenings[0].AddHours(hours * visit))).ToArray();
            // Pairs each word with the one before it, seven pairs for eight visits.
            Assert.All(told.Skip(1).Zip(told), static pair => Assert.NotEqual(pair.First, pair.Second));
            Assert.Contains(told, word => word.Contains(baby.Name));
        }

        string Tell(DateTime evening) => Localization.Translate(WelcomeWord.Find(_park.Game.IslandsManager, evening, ref last)!);
    }

    [Theory]
    [InlineData(3)]
    [InlineData(330)]
    public void After_any_absence_the_park_lies_behind_the_greeting_and_the_rest_waits_for_leisure(int days)
    {
        _park.ReachLevel(12);
        _park.Open<HabitatBuilding>("savannaMeadow");
        for (var i = 0; i < 2; i++) TestPark.Reveal((Animal)_park.MoveIn("meerkat.babyFemale"));
        _park.Game.ChestManager.EarnChest(ChestType.Silver);
        _park.ComeBackAfter(TimeSpan.FromDays(days));
        var popups = _park.Game.PopupManager;
        _park.App.StepUntil(() => TimeAway.Read(_park.Game).GrownBabies == 2);
        Assert.True(Assert.IsType<DailyBonusPopupRequest>(Assert.Single(popups.OpenedPopupRequests)).IsHomecoming);
        _park.CloseGreeting();
        _park.App.Step(seconds: 1f, times: 10);
        Assert.False(popups.IsShowingPopup);

        var heard = new List<Type>();
        // The loop closes each popup at once, so its type has to be noted as it opens. TellNext
        // ends the loop by returning false.
        popups.PopupOpenedEvent += request => heard.Add(request.GetType());
        while (popups.TellNext()) popups.CloseAllOpenPopups(instant: true);
        Assert.Contains(typeof(ChestPopupRequest), heard);
        // Two babies grew up, yet they share one popup: exactly one entry of this type may be in
        // the list.
        Assert.Single(heard, typeof(AnimalsMaturePopupRequest));
    }

    [Fact]
    public void What_the_greeting_tells_opens_no_window_of_its_own()
    {
        var popups = _park.Game.PopupManager;
        popups.ClearAllPopups();
        popups.RequestSinglePopup(new DailyBonusPopupRequest(isHomecoming: true));
        var present = new ReceiveRewardPopupRequest(new Reward(), CurrenciesEarnedReason.Unknown, WarehouseSource.Unknown) { DistributeRewards = false };
        popups.RequestSinglePopup(present);
        popups.RequestSinglePopup(new QuestPopupRequest());
        // Up to three may be taken but one matches. It leaves the queue, so the quest, though
        // requested after it, is next once the greeting closes.
        Assert.Equal([present], popups.TakeWaiting(request => request is ReceiveRewardPopupRequest, most: 3));
        popups.CloseAllOpenPopups();
        Assert.IsType<QuestPopupRequest>(popups.TopPopupRequest);
    }
}
