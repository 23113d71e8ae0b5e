/*
 * Reads the daily tasks and the bonus from the properties and scales them by player level. An
 * amount is a base plus the level times a factor, with the product rounded down before it is
 * added. DailyQuestsManager takes targets and rewards from here when it gives the quests, and a
 * fresh bonus when a day lapses.
 */
namespace Brambleholt.Quests;

/// <summary>A task that is given every day. It asks for more, and brings more, with each level.</summary>
public sealed class DailyQuestProperties(IPropertyDictionary section, BuildingPropertiesList buildings, HabitatGridObjectPropertiesList habitatGridObjects)
    : QuestProperties(section, buildings, habitatGridObjects)
{
    private readonly int _target = section.GetProperty<int>("target");
    private readonly Currency _reward = section.GetProperty<Currency>("reward");
    private readonly float _targetPerLevel = section.GetProperty<float>("targetLevelMultiplier");
    private readonly float _rewardPerLevel = section.GetProperty<float>("rewardLevelMultiplier");

    public int UnlockLevel { get; } = section.GetProperty<int>("playerUnlockLevel");

    /// <summary>
    /// With a target of 10 and 0.5 per level, level 7 gives 10 + 3 = 13.
    /// </summary>
    public long GetTarget(int level) => _target + (int)MathF.Floor(_targetPerLevel * level);

    /// <summary>
    /// Works on a copy, so the base reward stays as it was read and levels do not pile up.
    /// </summary>
    public Currency GetReward(int level) => _reward with { Value = _reward.Value + (int)MathF.Floor(_rewardPerLevel * level) };
}

public sealed class DailyQuestsProperties
{
    private readonly IReadOnlyList<Currency> _bonusOptions;
    private readonly float _bonusPerLevel;
    private readonly int _bonusCount;

    public DailyQuestsProperties(IPropertyDictionaryRoot root, BuildingPropertiesList buildings, HabitatGridObjectPropertiesList habitatGridObjects)
    {
        var section = root.GetPropertyDictionary("dailyQuests");
        All = section.GetAllNestedPropertyDictionariesWithType("dailyQuest", quest => new DailyQuestProperties(quest, buildings, habitatGridObjects));
        _bonusOptions = section.GetPropertyList<Currency>("bonusRewardOptions");
        _bonusPerLevel = section.GetProperty<float>("bonusRewardLevelMultiplier");
        _bonusCount = section.GetProperty<int>("totalAmountOfBonusRewards");
        ShareForBonus = section.GetProperty<float>("minPercentageForBonusReward");
    }

    public IReadOnlyList<DailyQuestProperties> All { get; }

    /// <summary>How many of the day's tasks bring the bonus, from 0 to 1.</summary>
    public float ShareForBonus { get; }

    public Currencies CreateBonus(int level)
    {
        var bonus = new Currencies();
        // Shuffled before Take, so the choice can differ from day to day; fewer options than
        // _bonusCount give a smaller bonus. The options grow by the same amount: 100 with 2.5 per
        // level becomes 107 at level 3.
        foreach (var option in _bonusOptions.Shuffle().Take(_bonusCount)) bonus.SetValue(option.Name, option.Value + (int)MathF.Floor(_bonusPerLevel * level));
        return bonus;
    }
}
