/*
 * Reads the medals and the worth of each medal rank from the journal's properties. A
 * MedalProperties holds the settings of one medal; LadderMedal asks GetNextStep whether a count
 * has reached something, and GetMedal turns that step into a rank. JournalProperties gathers the
 * medals and the scores by which JournalManager adds up entries. The steps are searched in the
 * order in which they were read, so their amounts must rise from bronze through silver to gold.
 */
namespace Brambleholt.Quests;

/// <summary>What the journal writes down.</summary>
public enum AchievementType
{
    BuildBuilding = 0,
    UpgradeBuilding = 1,
    CompleteMilestonesEvent = 2,
    CompleteAdventCalendarEvent = 3,
    AddAnimal = 4,
    BreedAnimal = 5,
    MatureAnimal = 6,
    ReleaseAnimal = 7,
    ReachXPLevel = 8,
    ReachAppealLevel = 9,
    OpenChest = 10,
    ReceiveLikes = 11,
    /// <summary>
    /// The one ladder that may be climbed anew: when its count falls, LadderMedal starts again from
    /// 0, while for the others a fall changes nothing.
    /// </summary>
    PlayDaysStreak = 12,
    GuideVisitors = 13,
    WaterFlowers = 14,
    BuyExpansions = 15,
}

/// <summary>A medal that can be earned again and again: for each deed that fits, or for each step of a ladder.</summary>
public sealed class MedalProperties : ParsableProperties
{
    /// <summary>
    /// The settings come from two places: identifier, switch and type from the section itself, the
    /// rest from the text inside it, which the base class receives parsed.
    /// </summary>
    public MedalProperties(IPropertyDictionary section) : base(Parse(section.GetProperty<string>("achievementTriggerParsableProperties")))
    {
        (Identifier, IsEnabled, Type) = (section.FullBaseKey, section.GetProperty<bool>("enabled"), section.GetProperty<AchievementType>("achievementType"));
        // Joined in rising rank. GetNextStep takes the first amount above and GetMedal the last
        // one reached, so a lower amount further down would mislead both.
        _steps =
        [
            .. Read("bronzeMedalSteps", LeaderboardMedalType.Bronze),
            .. Read("silverMedalSteps", LeaderboardMedalType.Silver),
            .. Read("goldMedalSteps", LeaderboardMedalType.Gold),
        ];
        // With 0 the ladder ends at its last listed step.
        _laterStep = GetOptionalProperty("goldMedalAutoIncrementStep", 0);
        Medal = GetOptionalProperty("targetMedalType", LeaderboardMedalType.Variable);
        Subject = new QuestSubject
        {
            BuildingType = GetOptionalProperty<BuildingType?>("targetBuildingType", null),
            Rarity = GetOptionalProperty<Rarity?>("targetRarity", null),
            UpgradeLevel = GetOptionalProperty("targetUpgradeLevel", 0),
            IsMaxUpgradeLevel = GetOptionalProperty("targetMaxUpgradeLevel", false),
        };
        ChestType = GetOptionalProperty<ChestType?>("targetChestType", null);
        // Any other text than GoldPass counts as the free pass, as does a missing one.
        IsForGoldPass = GetOptionalProperty("targetPassVariantType", "FreePass") == "GoldPass";

        IEnumerable<(long, LeaderboardMedalType)> Read(string key, LeaderboardMedalType medal) => GetOptionalPropertyList<int>(key).Select(step => ((long)step, medal));
    }

    private readonly IReadOnlyList<(long Amount, LeaderboardMedalType Medal)> _steps;
    private readonly int _laterStep;

    public string Identifier { get; }

    public bool IsEnabled { get; }

    public AchievementType Type { get; }

    /// <summary>Another one for each step of a ladder.</summary>
    public LeaderboardMedalType Medal { get; }

    public QuestSubject Subject { get; }

    /// <summary>Any, if none is named.</summary>
    public ChestType? ChestType { get; }

    public bool IsForGoldPass { get; }

    /// <summary>The first step above; null when there is none.</summary>
    public long? GetNextStep(long amount)
    {
        // Strictly above, so a step already reached isn't found a second time.
        foreach (var step in _steps)
            if (step.Amount > amount) return step.Amount;
        // Goes on in multiples of the later step, not in distances from the last listed one: with
        // 50, both 100 and 120 lead to 150.
        return _laterStep > 0 ? amount - amount % _laterStep + _laterStep : null;
    }

    public LeaderboardMedalType GetMedal(long step)
    {
        // Variable leaves the rank to the steps; any other setting is the rank, whatever the step.
        if (Medal != LeaderboardMedalType.Variable) return Medal;
        var medal = LeaderboardMedalType.Bronze;
        // The last step reached wins. With bronze at 10, silver at 50 and gold at 100, 50 gives
        // silver and 150 gold. Below the first, or without steps, it stays bronze.
        foreach (var (amount, better) in _steps)
            if (amount <= step) medal = better;
        return medal;
    }
}

public sealed class JournalProperties
{
    private readonly Dictionary<LeaderboardMedalType, int> _scores;

    public JournalProperties(IPropertyDictionaryRoot root)
    {
        var section = root.GetPropertyDictionary("journal");
        Medals = section.GetNestedPropertyDictionary(
            "achievementTriggers",
            medals => medals.GetAllNestedPropertyDictionariesWithType("achievementTrigger", medal => new MedalProperties(medal)));
        // A rank may be listed once; a second score for it makes ToDictionary throw.
        _scores = section.GetNestedPropertyDictionary("leaderboardScores", scores => scores.GetAllNestedPropertyDictionariesWithType(
            "leaderboardScore", score => (score.GetProperty<LeaderboardMedalType>("medalType"), score.GetProperty<int>("score")))).ToDictionary();
    }

    public IReadOnlyList<MedalProperties> Medals { get; }

    /// <summary>The best first.</summary>
    public IEnumerable<LeaderboardMedalType> MedalTypes => _scores.Keys.OrderByDescending(GetScore);

    /// <summary>
    /// A rank without a score is worth 0.
    /// </summary>
    public int GetScore(LeaderboardMedalType medal) => _scores.GetValueOrDefault(medal);
}
