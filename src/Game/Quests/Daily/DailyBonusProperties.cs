namespace Brambleholt.Quests;

/// <summary>The gifts of a week, and those for every so many days.</summary>
public sealed class DailyBonusProperties
{
    public DailyBonusProperties(IPropertyDictionaryRoot root)
    {
        var section = root.GetPropertyDictionary("dailyBonus");
        UnlockLevel = section.GetProperty<int>("unlockLevel");
        DailyRewards = section.GetPropertyList<Currency>("randomDailyRewards");
        FirstWeek = section.GetOptionalPropertyList<Currency>("firstWeek");
        DaySevenRewardTotal = section.GetProperty<int>("daySevenRewardTotal");
        DaySevenGiftBox = section.GetOptionalProperty("finalRewardGiftBoxType", GiftBoxType.YellowPurple);
        Notice = new NoticeTimeProperties(section);
        Milestones = [.. section.GetAllNestedPropertyDictionariesWithType("dailyBonusMilestone", milestone => new DailyBonusMilestoneProperties(milestone))
            .Where(milestone => milestone.IsEnabled).OrderBy(milestone => milestone.Day)];
    }

    public int UnlockLevel { get; }

    public IReadOnlyList<Currency> DailyRewards { get; }

    /// <summary>What the first days bring, in this order: each is of use to somebody who has just learned what it is for.</summary>
    public IReadOnlyList<Currency> FirstWeek { get; }

    public int DaySevenRewardTotal { get; }

    public GiftBoxType DaySevenGiftBox { get; }

    public NoticeTimeProperties Notice { get; }

    public IReadOnlyList<DailyBonusMilestoneProperties> Milestones { get; }
}

/// <summary>What a milestone may hold: currencies, and by chance a thing that fits the player's level.</summary>
public sealed class DailyBonusMilestoneProperties(IPropertyDictionary section)
{
    public int Day { get; } = section.GetProperty<int>("day");

    public bool IsEnabled => section.GetProperty<bool>("enabled") && Day > 0;

    public IReadOnlyList<Currency> Rewards { get; } = section.GetPropertyList<Currency>("randomRewards");

    public int NumberOfRewards { get; } = section.GetProperty<int>("numberOfRewards");

    public BuildingType BuildingType { get; } = section.GetOptionalProperty("buildingType", BuildingType.None);

    public GiftBoxType GiftBox { get; } = section.GetOptionalProperty("giftBoxType", GiftBoxType.WhiteGold);

    public ThingByChance Building { get; } = new(section, "Building");

    public ThingByChance Animal { get; } = new(section, "Animal");

    public ThingByChance HabitatObject { get; } = new(section, "HabitatObject");
}

/// <summary>Whether there is one, how rare it is, and how far it may be ahead of the player.</summary>
public sealed class ThingByChance(IPropertyDictionary section, string kind)
{
    private readonly string _key = char.ToLowerInvariant(kind[0]) + kind[1..];

    public Rarity Rarity => section.GetOptionalProperty($"{_key}Rarity", Rarity.Common);

    public int MaxHigherLevel => section.GetOptionalProperty($"maxHigher{kind}Level", 0);

    public bool Draw() => section.GetProperty<bool>($"canContain{kind}") && Rng.Value <= section.GetOptionalProperty($"{_key}Chance", 0f);
}
