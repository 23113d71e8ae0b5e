namespace Brambleholt.Rewards;

/// <summary>What an entry of a chest can turn out to be, for a player of some level.</summary>
public sealed class ChestCandidates(Properties properties, GameState gameState, GameStats gameStats, EventQuerier events)
{
    private readonly CurrencyRewardLevelSanitizer _currencies = new(gameState, properties.BuildingPropertiesList);

    /// <inheritdoc cref="GameState.GrowWithPark"/>
    public long Grow(string currency, long amount) => gameState.GrowWithPark(currency, amount);

    /// <summary>Levels that chests look ahead.</summary>
    private ChestManagerProperties Margins => properties.ChestManagerProperties;

    public bool CanGive(RewardItemProperties item) => item switch
    {
        SpeciesRewardItemProperties species => GetAnimals(species.Rarity).Any(),
        HabitatObjectRewardItemProperties thing => GetHabitatObjects(thing.Rarity).Any(),
        BuildingRewardItemProperties building => GetBuildings(building.BuildingType, building.Rarity).Any(),
        EntityCurrencyRewardItemProperties entity => GetEntityCurrencies(entity).Any(),
        CurrencyRewardItemProperties currency => IsOfUse(currency.CurrencyType) && _currencies.IsValidReward(currency.CurrencyType),
        _ => false,
    };

    /// <summary>False for what belongs to an event that doesn't run.</summary>
    public bool IsOfUse(CurrencyType type) => events.IsCurrencyAvailable(type, out _);

    /// <summary>What a running event adds to a chest; of several events that of the one that ends first.</summary>
    public CurrencyRewardItemProperties? FindEventBonus(ChestProperties chest) => chest.AllRewards.OfType<CurrencyRewardItemProperties>()
        .Select(item => (Item: item, Event: events.IsCurrencyAvailable(item.CurrencyType, out var source) ? source : null))
        .Where(static bonus => bonus.Event is not null)
        .OrderBy(static bonus => bonus.Event!.EventProcess?.RemainingTimeSeconds ?? 0.0)
        .FirstOrDefault().Item;

    /// <summary>How likely a chest holds it, for this player: what he can't get leaves its share to the others.</summary>
    public float GetChance(ChestProperties chest, RewardItemProperties item)
    {
        if (!CanGive(item)) return 0f;
        var option = chest.RewardOptions.Find(option => option.Rewards.Contains(item));
        return option is null ? item.Chance : item.Chance / option.Rewards.Where(CanGive).Sum(other => other.Chance);
    }

    /// <summary>Those of a species stand together.</summary>
    /// <param name="isReachable">Also what only a higher level will bring, if false.</param>
    public IEnumerable<AnimalProperties> GetAnimals(Rarity rarity, bool isReachable = true) => properties.HabitatGridObjectPropertiesList.AllSpeciesProperties
        .Where(species => species.Rarity == rarity && (!isReachable || species.IsUnlocked(gameState.Level + Margins.MaxHigherSpeciesLevel)))
        .SelectMany(species => species.GetAnimalsOfAvailabilityType(GridObjectAvailability.Chest).ToList());

    public IEnumerable<HabitatObjectProperties> GetHabitatObjects(Rarity rarity, bool isReachable = true) => properties.HabitatGridObjectPropertiesList
        .GetHabitatGridObjects<HabitatObjectProperties>(GridObjectAvailability.Chest)
        .Where(thing => thing.Rarity == rarity && (!isReachable || thing.IsUnlocked(gameState.Level + Margins.MaxHigherHabitatObjectLevel)));

    public IEnumerable<BuildingProperties> GetBuildings(BuildingType type, Rarity rarity, bool isReachable = true) => properties.BuildingPropertiesList
        .GetBuildings(GridObjectAvailability.Chest, type)
        .Where(building => building.BuildingRarity == rarity && (!isReachable || building.IsUnlocked(gameState.Level + Margins.MaxHigherBuildingLevel)));

    /// <summary>What is legendary and can be won from exactly this level on.</summary>
    public IReadOnlyList<BuildingProperties> GetNewLegends(int level) =>
        [.. GetBuildings(BuildingType.AllBuildings, Rarity.Legendary, isReachable: false).Where(building => building.UnlockLevels.Count > 0 && GetLevel(building) == level)];

    public IEnumerable<EntityCurrencyProperties> GetEntityCurrencies(EntityCurrencyRewardItemProperties item) =>
        (item is PartRewardItemProperties ? properties.AllPartProperties : properties.AllCardProperties.Cast<EntityCurrencyProperties>())
        .Where(entity => entity.Rarity == item.Rarity && entity.IsUnlocked(gameState.Level, gameStats));

    /// <summary>From which level on a chest may hold it.</summary>
    public int GetLevel(IHaveUnlockLevels thing) => Math.Max(1, thing switch
    {
        AnimalProperties animal => animal.SpeciesProperties.FirstUnlockLevel - Margins.MaxHigherSpeciesLevel,
        HabitatObjectProperties => thing.FirstUnlockLevel - Margins.MaxHigherHabitatObjectLevel,
        _ => thing.FirstUnlockLevel - Margins.MaxHigherBuildingLevel,
    });

    /// <summary>All that a grand prize or another thing may be; nothing for money.</summary>
    public IReadOnlyList<IHaveUnlockLevels> GetThings(RewardItemProperties item, bool isReachable = true) =>
    [
        .. item switch
        {
            SpeciesRewardItemProperties => GetAnimals(item.Rarity, isReachable),
            HabitatObjectRewardItemProperties => GetHabitatObjects(item.Rarity, isReachable),
            BuildingRewardItemProperties building => GetBuildings(building.BuildingType, item.Rarity, isReachable),
            _ => Enumerable.Empty<IHaveUnlockLevels>(),
        },
    ];
}
