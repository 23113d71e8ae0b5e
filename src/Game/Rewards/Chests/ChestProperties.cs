/*
 * Reads the chest data into objects that the rest of the chest code asks. ChestManagerProperties
 * builds a ChestProperties for each section of type chest, and that one builds its own entries and
 * options. Entries in Rewards are drawn independently of each other, while an option gives one at
 * most. The levels and hours read here decide which things are candidates and when the free chest
 * comes back, and Sort puts entries in order for display.
 */
namespace Brambleholt.Rewards;

/// <summary>Things of which a chest holds one.</summary>
public sealed class ChestRewardOptionProperties
{
    public const string PropertiesTypeKey = "chestRewardOption";

    public ChestRewardOptionProperties(IPropertyDictionary properties)
    {
        // Entries of practically no chance are left out, so they count neither for the total nor
        // for the draw.
        Rewards = RewardItems.ReadAll(properties).Where(item => !Maths.Approximately(item.Chance, 0f));
        var total = Rewards.Sum(item => item.Chance);
        // Chances are weights and needn't add up to 1: 2, 1 and 1 make 4, and each item is told
        // that total. If they make 1 already, the items stay as they were read.
        if (Maths.Approximately(total, 1f)) return;
        foreach (var item in Rewards) item.UpdateVisualChance(total);
    }

    public IReadOnlyList<RewardItemProperties> Rewards { get; }
}

/// <summary>What a kind of chest may hold, and its price.</summary>
public sealed class ChestProperties(IPropertyDictionary properties)
{
    public const string PropertiesTypeKey = "chest";

    /// <summary>
    /// The key of the section names the type, in upper or lower case: golden gives Golden. A name
    /// that isn't a ChestType makes the constructor throw.
    /// </summary>
    public ChestType ChestType { get; } = Enum.Parse<ChestType>(properties.BaseKey, ignoreCase: true);

    /// <summary>Keys; invalid for a chest that can't be bought.</summary>
    public Currency Cost { get; } = properties.GetOptionalProperty("cost", Currency.Invalid);

    /// <summary>Whoever watches a film gets more out of it.</summary>
    public bool HasBonusReward { get; } = properties.GetOptionalProperty("hasBonusReward", false);

    /// <summary>In it by their own chance.</summary>
    public IReadOnlyList<RewardItemProperties> Rewards { get; } = RewardItems.ReadAll(properties);

    public IReadOnlyList<ChestRewardOptionProperties> RewardOptions { get; } =
        properties.GetAllNestedPropertyDictionariesWithType(ChestRewardOptionProperties.PropertiesTypeKey, section => new ChestRewardOptionProperties(section));

    /// <summary>
    /// Runs through the entries anew at each use and asks nothing about the player, so it also
    /// holds what he can't get yet.
    /// </summary>
    public IEnumerable<RewardItemProperties> AllRewards => Rewards.Concat(RewardOptions.SelectMany(option => option.Rewards));

    public bool ContainsApplicableBuildingReward(BuildingProperties building) =>
        Contains<BuildingRewardItemProperties>(item => item.BuildingType == building.BuildingType && item.Rarity == building.BuildingRarity);

    public bool ContainsApplicableSpeciesReward(SpeciesProperties species) => Contains<SpeciesRewardItemProperties>(item => item.Rarity == species.Rarity);

    public bool ContainsApplicableHabitatObjectReward(HabitatObjectProperties thing) => Contains<HabitatObjectRewardItemProperties>(item => item.Rarity == thing.Rarity);

    public bool ContainsApplicableCurrencyReward(params IReadOnlyCollection<CurrencyType> types) =>
        Contains<CurrencyRewardItemProperties>(item => types.Contains(item.CurrencyType));

    private bool Contains<T>(Func<T, bool> predicate) where T : RewardItemProperties => AllRewards.OfType<T>().Any(predicate);
}

/// <summary>What holds for all chests.</summary>
public sealed class ChestManagerProperties
{
    public const string PropertiesBaseKey = "chests";

    public ChestManagerProperties(IPropertyDictionaryRoot root)
    {
        AllChestProperties = root.GetPropertyDictionariesWithType(ChestProperties.PropertiesTypeKey, section => new ChestProperties(section));
        var section = root.GetPropertyDictionary(PropertiesBaseKey);
        FreeChestRefreshTimerHours = section.GetProperty<double>("freeChestRefreshTimerHours");
        // Doubles as the manager's FirstLevel, below which no chest becomes openable.
        FreeChestSkipRefreshTimeLevel = section.GetProperty<int>("skipRefreshTimeLevel");
        MaxHigherBuildingLevel = section.GetProperty<int>("maxHigherBuildingLevel");
        MaxHigherSpeciesLevel = section.GetProperty<int>("maxHigherSpeciesLevel");
        MaxHigherHabitatObjectLevel = section.GetProperty<int>("maxHigherHabitatObjectLevel");
        CurrencySorting = section.GetPropertyList<CurrencyType>("currencySorting");
        BuildingSorting = section.GetPropertyList<BuildingType>("buildingSorting");
        ScrollableRewardsSorting = section.GetPropertyList<string>("scrollableRewardsSorting");
    }

    public IReadOnlyList<ChestProperties> AllChestProperties { get; }

    /// <summary>
    /// Parts of an hour are possible: 0.5 is 30 minutes.
    /// </summary>
    public double FreeChestRefreshTimerHours { get; }

    /// <summary>Whoever reaches this level finds the first one waiting.</summary>
    public int FreeChestSkipRefreshTimeLevel { get; }

    /// <summary>Chests look so many levels ahead.</summary>
    public int MaxHigherBuildingLevel { get; }

    /// <summary>
    /// Added to the player's level in the search for candidates: at level 10 a margin of 2 lets in
    /// a species that unlocks at 12. ChestCandidates.GetLevel goes the other way: 12 - 2 = 10.
    /// </summary>
    public int MaxHigherSpeciesLevel { get; }

    public int MaxHigherHabitatObjectLevel { get; }

    /// <summary>Where kinds are worth the same: animals, things for them, buildings and cards. What isn't named comes after them.</summary>
    private IReadOnlyList<string> ScrollableRewardsSorting { get; }

    private IReadOnlyList<BuildingType> BuildingSorting { get; }

    /// <summary>
    /// Sort shifts the places of currencies by BuildingSorting.Count + 1, so by 5 if 4 building
    /// types are listed, which sets them behind the listed buildings.
    /// </summary>
    public IReadOnlyList<CurrencyType> CurrencySorting { get; }

    /// <summary>In which order players read what may be in a chest: the rarest first, then by kind.</summary>
    public IEnumerable<RewardItemProperties> Sort(IEnumerable<RewardItemProperties> items) => items
        .OrderByDescending(static item => item.HighlightType == RewardHighlightType.Highlight)
        .ThenByDescending(static item => item.Rarity)
        .ThenBy(item => Enumerable.Range(0, ScrollableRewardsSorting.Count).FirstOrDefault(i => IsOfKind(item, ScrollableRewardsSorting[i]), int.MaxValue))
        .ThenBy(item => item switch
        {
            BuildingRewardItemProperties building => BuildingSorting.GetPlaceOf(building.BuildingType),
            CurrencyRewardItemProperties currency => BuildingSorting.Count + 1 + CurrencySorting.GetPlaceOf(currency.CurrencyType),
            _ => 0,
        });

    /// <summary>
    /// Sort ranks an item by the first name in ScrollableRewardsSorting for which this is true.
    /// Building types are flags, so an entry that covers several matches the name of any of them.
    /// Case doesn't matter for building names, but the other names must match exactly.
    /// </summary>
    private static bool IsOfKind(RewardItemProperties item, string kind) => item switch
    {
        SpeciesRewardItemProperties => kind == "Animal",
        HabitatObjectRewardItemProperties => kind == "HabitatObject",
        BuildingRewardItemProperties building => Enum.TryParse<BuildingType>(kind, ignoreCase: true, out var type) && (building.BuildingType & type) != 0,
        CurrencyRewardItemProperties currency => kind == currency.CurrencyType.ToString(),
        _ => false,
    };
}
