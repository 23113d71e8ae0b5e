/*
 * Checks single quests made by the quest factory: that they can be described, how they count, when
 * they are paid and which requests are refused. xUnit builds a new instance for each test, so each
 * has its own TestPark. Give creates a quest through QuestFactory.Create, the test then acts on
 * the park or its statistics, and reads State and Progress. What a quest remembers lives in the
 * StorageDictionary handed over as node: a test that wants it back serializes, releases, and calls
 * Give again with the same node.
 */
namespace Brambleholt.Tests.Quests;

public sealed class QuestTests : IDisposable
{
    private readonly TestPark _park = new();

    public void Dispose() => _park.Dispose();

    [Fact]
    public void Every_kind_can_be_given_and_has_words_of_its_own()
    {
        // Unknown is left out because the factory answers it with null, as
        // A_quest_about_nothing_is_refused shows.
        foreach (var type in Enum.GetValues<QuestType>().Where(type => type != QuestType.Unknown))
        {
            var quest = Give(type, subject: About());
            Assert.True(quest is { State: QuestState.InProgress }, type.ToString());
            var text = Localization.Translate(quest.Description);
            // A brace left in the translated text would be a placeholder that nobody filled in.
            Assert.True(text.Length > 0 && !text.Contains('{', StringComparison.Ordinal), $"{type}: {text}");
            quest.ShowWay();
            quest.Release();
        }
    }

    [Fact]
    public void What_is_achieved_stays_so_and_is_paid_once()
    {
        var node = new StorageDictionary();
        var quest = Give(QuestType.ActiveDecorations, target: 2, node: node)!;
        _park.Earn(CurrencyType.Cash, 10_000);
        _park.Open<DecorationBuilding>("appleTree");
        Assert.Equal((QuestState.InProgress, 1L), (quest.State, quest.Progress));
        // One tree stands already, so this one brings the count to the target of 2 for a moment
        // before it is destroyed. The percentage must stay at 1 although a single tree is left.
        _park.Open<DecorationBuilding>("appleTree").Destroy();
        _park.Open<DecorationBuilding>("appleTree").Destroy();
        Assert.Equal((QuestState.Achieved, 1f), (quest.State, quest.ProgressPercent));

        quest.Serialize();
        quest.Release();
        // The same node brings back the old quest: it is still achieved and keeps its stored
        // target of 2, and the 9 asked for here is ignored.
        quest = Give(QuestType.ActiveDecorations, target: 9, node: node)!;
        Assert.Equal((QuestState.Achieved, 2L), (quest.State, quest.TargetAmount));
        var before = _park.Balance.GetValue(CurrencyType.Gold);
        Assert.True(quest.Collect());
        Assert.False(quest.Collect());
        Assert.Equal((before + 3, QuestState.Completed), (_park.Balance.GetValue(CurrencyType.Gold), quest.State));
    }

    [Theory]
    [InlineData(QuestProgressOriginType.Zero, 5)]
    [InlineData(QuestProgressOriginType.Current, 2)]
    public void A_quest_counts_from_its_origin_also_while_it_is_away(QuestProgressOriginType origin, long expected)
    {
        var node = new StorageDictionary();
        // Three pieces are cleaned before the quest exists, one while it runs and one after its
        // release. From Zero that makes 5, from Current only the last 2, so the starting point has
        // to survive in the node.
        for (var i = 0; i < 3; i++) _park.Game.GameStats.IslandsStats.TrashCleaned();
        var quest = Give(QuestType.CleanTrash, target: 100, origin, node: node)!;
        _park.Game.GameStats.IslandsStats.TrashCleaned();
        quest.Serialize();
        quest.Release();
        _park.Game.GameStats.IslandsStats.TrashCleaned();
        Assert.Equal(expected, Give(QuestType.CleanTrash, target: 100, origin, node: node)!.Progress);
    }

    [Fact]
    public void A_till_counts_once_however_much_it_holds()
    {
        var quest = Give(QuestType.CollectProfit, target: 10)!;
        // One collection of 500 coins is one step of progress, not 500.
        _park.Game.GameStats.AllBuildingStats.CurrenciesCollected(new Currencies(CurrencyType.Cash, 500), isStackable: true);
        Assert.Equal(1, quest.Progress);
    }

    [Theory]
    [InlineData("appleTree")]
    [InlineData("daisyBed")]
    public void Whatever_adorns_the_park_is_a_decoration(string key)
    {
        // Both quests must exist before the building opens, since Give counts from the current
        // state unless told otherwise.
        var (built, standing) = (Give(QuestType.BuildDecoration)!, Give(QuestType.ActiveDecorations)!);
        _park.Open<DecorationBuilding>(key);
        Assert.Equal((1L, 1L), (built.Progress, standing.Progress));
    }

    [Fact]
    public void Who_needs_help_turns_up_and_only_the_player_s_help_counts()
    {
        var quest = Give(QuestType.HelpGuests, target: 2, subject: new QuestSubject { CreatesProblems = true })!;
        var guests = FindTroubled();
        Assert.Equal(2, guests.Count);
        // The statistic alone leaves the quest at 0; only the reported deed, which names the
        // guest, moves it to 1.
        _park.Game.GameStats.IslandsStats.GuestHelped();
        Assert.Equal(0, quest.Progress);
        _park.Game.GameStats.Deeds.Report(new Deed(DeedType.GuestHelped, guests[0]));
        Assert.Equal(1, quest.Progress);

        // Some time later they have helped themselves.
        foreach (var guest in guests) guest.UpdateEmotion(WalkerEmotionType.Happy);
        Assert.Empty(FindTroubled());
        // With no troubled guest left there is nobody to lead to, so showing the way has to bring
        // one about.
        Assert.True(quest.ShowWay());
        Assert.Single(FindTroubled());

        List<GuestWalker> FindTroubled() =>
            _park.Island.WalkerSpawnerManager.FindWalkers<GuestWalker>(static guest => guest.CurrentEmotion is { IsProblem: true });
    }

    [Fact]
    public void A_quest_about_nothing_is_refused()
    {
        // No subject is given, so there is no species to feed. Both refusals return null and leave
        // one error each, which makes the 2 below.
        Assert.Null(Give(QuestType.FeedSpecificSpecies));
        Assert.Null(Give(QuestType.Unknown));
        Assert.Equal(2, _park.App.TakeErrors().Length);
    }

    [Theory]
    [InlineData(QuestType.BuildFacility, 5, true)]
    [InlineData(QuestType.ReachXPLevel, 1000, false)]
    [InlineData(QuestType.WaterFlowers, 1, false)]
    [InlineData(QuestType.ViewNewsletterSignup, 1, false)]
    public void Nobody_asks_for_what_a_player_can_t_do(QuestType type, long minimum, bool expected) =>
        Assert.Equal(expected, _park.Game.QuestFactory.Opportunities.CanStart(new QuestProperties("test", type), minimum, out _));

    /// <summary>
    /// The high default target keeps a quest from being achieved by accident, and the reward of 3
    /// gold is what the payment test adds up.
    /// </summary>
    private Quest? Give(
        QuestType type,
        long target = 1000,
        QuestProgressOriginType origin = QuestProgressOriginType.Current,
        QuestSubject? subject = null,
        StorageDictionary? node = null) => _park.Game.QuestFactory.Create(
            node ?? new StorageDictionary(),
            new QuestProperties("test", type, subject),
            origin,
            storage => new SingleQuestTarget(storage, target, Currency.GoldCurrency(3)),
            CurrenciesEarnedReason.Quest);

    /// <summary>
    /// Fills in a subject for kinds that need one, such as a species or a building, so that one
    /// object serves the loop over all kinds.
    /// </summary>
    private QuestSubject About()
    {
        var properties = _park.Game.Properties;
        return new QuestSubject
        {
            Building = _park.Kind<BuildingProperties>("lemonadeStand"),
            BuildingType = BuildingType.Commercial,
            DecorationType = DecorationType.Tree,
            FoodStorageType = FoodStorageType.VegetableGarden,
            Species = properties.HabitatGridObjectPropertiesList.AllSpeciesProperties[0],
            HabitatObjectType = HabitatObjectType.Toy,
            Currency = CurrencyType.Vegetable,
            FilmReward = Currency.GoldCurrency(2),
        };
    }
}
