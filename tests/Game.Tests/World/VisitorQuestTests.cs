/*
 * Takes the quests of guests who look for a building through their whole course: offer, start,
 * answer or failure, reward and daily limit. Start brings the park into a state in which a quest
 * can be offered and returns that quest; the tests then end it in different ways and look at the
 * manager, the guest and the statistics. Quests that fail or are aborted use up the day's number
 * just as answered ones do.
 */
namespace Brambleholt.Tests.World;

public sealed class VisitorQuestTests : IDisposable
{
    private readonly TestPark _park = new();

    private VisitorQuestManager Quests => _park.Game.VisitorQuestManager;

    private VisitorQuestManagerProperties Numbers => _park.Game.Properties.VisitorQuestManagerProperties;

    public void Dispose() => _park.Dispose();

    [Fact]
    public void A_guest_who_is_shown_what_he_looks_for_pays_for_it()
    {
        var quest = Start();
        quest.Walker.OnClicked();
        Assert.True(quest.IsActive);
        Assert.True(_park.Game.PopupManager.IsPopupRequested<VisitorQuestPopupRequest>());
        var before = _park.Balance.GetValue(quest.Reward.ToCurrencyType());
        quest.SelectBuilding(quest.Building);
        Assert.Equal(before + quest.Reward.Value, _park.Balance.GetValue(quest.Reward.ToCurrencyType()));
        Assert.Equal(1, _park.Game.GameStats.IslandsStats.NumberOfVisitorsGuided.Value);
        Assert.Null(Quests.ActiveVisitorQuest);
        Assert.Null(quest.Walker.VisitorQuest);
        Assert.Equal(WalkerEmotionType.Happy, quest.Walker.CurrentEmotion!.EmotionType);
    }

    [Fact]
    public void Nobody_goes_home_before_he_has_his_answer()
    {
        var quest = Start();
        var (left, answers) = (0, new List<bool>());
        quest.Walker.RemovedEvent += _ => left++;
        quest.Walker.VisitorQuestAnsweredEvent += answers.Add;
        quest.StartQuest();
        // The loop stops two steps before the time limit, so that the quest is still open for the
        // answer below. Live is told an hour that lies well ahead, at which the guest would
        // otherwise go home.
        for (var second = 0; second < Numbers.QuestTimeSeconds - 2; second++)
        {
            _park.App.Step();
            quest.Walker.Live(AntiCheatDateTime.UtcNow.AddHours(1));
        }

        Assert.False(quest.SelectBuilding(_park.Open<Building>("roundBush")));
        Assert.Equal([false], answers);
        // The same call that had no effect during the quest now sends the guest away; a count of
        // exactly one shows that he had not left before.
        quest.Walker.Live(AntiCheatDateTime.UtcNow.AddHours(1));
        Assert.Equal(1, left);
    }

    [Fact]
    public void Every_quest_comes_to_an_end_and_there_are_only_so_many_a_day()
    {
        // Refused, because Start has not yet prepared the park.
        Assert.False(Quests.TryStartNewQuest());
        // In order: a wrong answer, the guest's removal, an offer left alone for 82 seconds, a
        // started quest that runs out of time, and the demolition of the building looked for.
        Action<VisitorQuest>[] ends =
        [
            quest => _ = quest.SelectBuilding(_park.Open<Building>("roundBush")),
            quest => quest.Walker.Remove(),
            quest => _park.App.Step(41f, 2),
            quest =>
            {
                quest.StartQuest();
                _park.App.Step(Numbers.QuestTimeSeconds + 1f, 2);
            },
            quest => quest.Building.StartDemolishing(_park.Game.WarehouseManager),
        ];
        foreach (var end in ends)
        {
            end(Start());
            Assert.Null(Quests.ActiveVisitorQuest);
        }

        Assert.Equal(0, _park.Game.GameStats.IslandsStats.NumberOfVisitorsGuided.Value);
        // The quests ended above already count for today, so the loop begins at their number: five
        // ends and a limit of 8 would leave three more.
        for (var i = ends.Length; i < Numbers.MaxQuestsPerDay; i++) Start().AbortQuest();
        Assert.False(Quests.TryStartNewQuest());
        _park.ComeBackAfter(TimeSpan.FromHours(1));
        Assert.True(Quests.HasReachedQuestLimit);
        _park.ComeBackAfter(TimeSpan.FromDays(1));
        Assert.False(Quests.HasReachedQuestLimit);
    }

    [Fact]
    public void With_the_new_day_guests_may_ask_again()
    {
        for (var i = 0; i < Numbers.MaxQuestsPerDay; i++) Start().AbortQuest();
        Assert.True(Quests.HasReachedQuestLimit);
        var told = 0;
        Quests.ActiveQuestChangedEvent += () => told++;
        // Goes one second past the change of day; the further steps would show a second call of
        // the event if the new day were announced more than once.
        _park.App.Step((float)(Quests.NextDay - AntiCheatDateTime.UtcNow).TotalSeconds + 1f);
        _park.App.Step(times: 2);
        Assert.Equal((false, 1), (Quests.HasReachedQuestLimit, told));
        // The new day lifts the limit but starts no quest at that moment; the next attempt still
        // lies ahead.
        Assert.True(Quests.NextQuestTryStartTime > AntiCheatDateTime.UtcNow);
    }

    /// <summary>
    /// Can be called again and again in one test: levels are earned just when they are missing, and
    /// a new stand is opened when no active shop is left, as after the demolition.
    /// </summary>
    private VisitorQuest Start()
    {
        if (_park.Game.GameState.Level < Numbers.UnlockLevel)
            _park.Game.GameState.EarnLevels(Numbers.UnlockLevel - _park.Game.GameState.Level, FlyingCurrenciesData.Default);
        _park.Earn(CurrencyType.Cash, 100_000);
        if (!_park.Island.FindBuildings<FacilityBuilding>(building => building.IsActive).Any()) _park.Open<FacilityBuilding>("lemonadeStand");
        // A quest still open is ended first, so that the one returned is surely the new one.
        Quests.ActiveVisitorQuest?.AbortQuest();
        foreach (var guest in _park.Island.WalkerSpawnerManager.FindWalkers<GuestWalker>()) guest.UpdateEmotion(WalkerEmotionType.Happy);
        Assert.True(Quests.TryStartNewQuest());
        // Offers of the new levels.
        _park.Game.PopupManager.CloseAllPopups(instant: true);
        return Quests.ActiveVisitorQuest!;
    }
}
