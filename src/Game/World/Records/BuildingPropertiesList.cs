/*
 * Builds the catalogue of placeable things once, from the game's property data, and then answers
 * queries on it. The constructor reads the buildings first, withdraws providers whose provision is
 * switched off, then gathers roads, scenery, plazas, entrances and expansion things into one list,
 * and indexes that by key. Lookups by key use the index and so cover everything; searches by kind,
 * availability or product go through AllBuildingProperties alone. Order matters in both: the first
 * entry wins a shared key, and the first match is what FindMaker and FindOrderCenter return.
 */
namespace Brambleholt.World;

/// <summary>
/// Every kind of thing that can stand on an island, by its key. Kinds come one after another, each in the order of the data;
/// a new kind of building adds its line.
/// </summary>
public sealed class BuildingPropertiesList
{
    private readonly List<GridTileProperties> _allGridTileProperties = [];
    /// <summary>
    /// Ordinal, so keys that differ only in case are different things.
    /// </summary>
    private readonly Dictionary<string, GridTileProperties> _byKey = new(StringComparer.Ordinal);

    public BuildingPropertiesList(IPropertyDictionaryRoot root, MultiplierProperties multipliers, FeatureFlagProperties features)
    {
        // The order of these lines is the order in which searches meet the buildings: with two
        // makers of one product, FindMaker returns the one whose kind stands higher here, or,
        // within a kind, the one that comes first in the data.
        AllBuildingProperties =
        [
            .. root.GetPropertyDictionariesWithType(CommercialBuildingProperties.PropertiesTypeKey, section => new CommercialBuildingProperties(section, multipliers)),
            .. root.GetPropertyDictionariesWithType(HabitatBuildingProperties.PropertiesTypeKey, section => new HabitatBuildingProperties(section, multipliers)),
            .. root.GetPropertyDictionariesWithType(FoodStorageBuildingProperties.PropertiesTypeKey, section => new FoodStorageBuildingProperties(section, multipliers)),
            .. root.GetPropertyDictionariesWithType(WaterStorageBuildingProperties.PropertiesTypeKey, section => new WaterStorageBuildingProperties(section, multipliers)),
            .. root.GetPropertyDictionariesWithType(PowerGeneratorBuildingProperties.PropertiesTypeKey, section => new PowerGeneratorBuildingProperties(section, multipliers)),
            .. root.GetPropertyDictionariesWithType(
                ZookeeperProviderBuildingProperties.PropertiesTypeKey,
                section => new ZookeeperProviderBuildingProperties(section, multipliers)),
            .. root.GetPropertyDictionariesWithType(BreedingCenterBuildingProperties.PropertiesTypeKey, section => new BreedingCenterBuildingProperties(section, multipliers)),
            .. root.GetPropertyDictionariesWithType(TrashCanBuildingProperties.PropertiesTypeKey, section => new TrashCanBuildingProperties(section, multipliers)),
            .. root.GetPropertyDictionariesWithType(MovieTheaterBuildingProperties.PropertiesTypeKey, section => new MovieTheaterBuildingProperties(section, multipliers)),
            .. root.GetPropertyDictionariesWithType(OrderCenterBuildingProperties.PropertiesTypeKey, section => new OrderCenterBuildingProperties(section, multipliers)),
            .. root.GetPropertyDictionariesWithType(AttractionBuildingProperties.PropertiesTypeKey, section => new AttractionBuildingProperties(section, multipliers)),
            .. root.GetPropertyDictionariesWithType(RollerCoasterBuildingProperties.PropertiesTypeKey, section => new RollerCoasterBuildingProperties(section, multipliers)),
            .. root.GetPropertyDictionariesWithType(ResearchBuildingProperties.PropertiesTypeKey, section => new ResearchBuildingProperties(section, multipliers)),
            .. root.GetPropertyDictionariesWithType(BoostLaboratoryBuildingProperties.PropertiesTypeKey, section => new BoostLaboratoryBuildingProperties(section, multipliers)),
            .. root.GetPropertyDictionariesWithType(ParkOfficeBuildingProperties.PropertiesTypeKey, section => new ParkOfficeBuildingProperties(section, multipliers)),
            .. root.GetPropertyDictionariesWithType(
                SpecialDecorationBuildingProperties.PropertiesTypeKey,
                section => new SpecialDecorationBuildingProperties(section, multipliers)),
            .. root.GetPropertyDictionariesWithType(DecorationBuildingProperties.PropertiesTypeKey, section => new DecorationBuildingProperties(section, multipliers)),
        ];
        // Has to follow the assignment above, since the search reads AllBuildingProperties. A
        // withdrawn provider stays in the list, so its key still leads to it.
        foreach (var provider in GetAllBuildingPropertiesOfType<ProviderBuildingProperties>())
            if (!provider.Provides.IsEnabled(features)) provider.Withdraw();
        AllSceneryProperties = root.GetPropertyDictionariesWithType(SceneryProperties.PropertiesTypeKey, section => new SceneryProperties(section));
        RoadProperties = new RoadProperties(root.GetPropertyDictionary(RoadProperties.PropertiesBaseKey));
        ExpansionSignProperties = new ExpansionSignProperties(root.GetPropertyDictionary(ExpansionSignProperties.PropertiesBaseKey));
        ExpansionChestProperties = new ExpansionChestProperties(root.GetPropertyDictionary(ExpansionChestProperties.PropertiesBaseKey));
        // This order settles who keeps a shared key when the index is filled below: the road comes
        // before buildings, and buildings before scenery.
        _allGridTileProperties.Add(RoadProperties);
        _allGridTileProperties.AddRange(AllBuildingProperties);
        _allGridTileProperties.AddRange(AllSceneryProperties);
        // Plazas go into the common list only, so GetBuildings and the searches built on it don't
        // see them. Their unlock level comes from the section of the feature they house; a type
        // without such a feature gets -1.
        foreach (var type in EntrancePlazaBuildingProperties.PropertiesTypeKeys)
            _allGridTileProperties.AddRange(root.GetPropertyDictionariesWithType(type, section => new EntrancePlazaBuildingProperties(section, GetPlazaUnlockLevel(root, type))));
        _allGridTileProperties.Add(new EntranceBuildingProperties(root.GetPropertyDictionary(EntranceBuildingProperties.PropertiesBaseKey)));
        _allGridTileProperties.Add(new EntranceExtensionBuildingProperties(root.GetPropertyDictionary(EntranceExtensionBuildingProperties.PropertiesBaseKey)));
        _allGridTileProperties.Add(ExpansionChestProperties);
        _allGridTileProperties.Add(ExpansionSignProperties);
        // TryAdd keeps the first of two entries with the same key and doesn't throw. The second
        // remains in AllGridTileProperties but can't be reached by its key.
        foreach (var properties in _allGridTileProperties) _byKey.TryAdd(properties.BaseKey, properties);
    }

    public IReadOnlyList<BuildingProperties> AllBuildingProperties { get; }

    public IReadOnlyList<SceneryProperties> AllSceneryProperties { get; }

    /// <summary>
    /// Wider than AllBuildingProperties: it also holds the road, scenery, plazas, entrances and the
    /// expansion chest and sign.
    /// </summary>
    public IReadOnlyList<GridTileProperties> AllGridTileProperties => _allGridTileProperties;

    public RoadProperties RoadProperties { get; }

    public ExpansionSignProperties ExpansionSignProperties { get; }

    public ExpansionChestProperties ExpansionChestProperties { get; }

    /// <summary>A key that nothing has is a fault of the data, unless the caller expects it.</summary>
    public BuildingProperties? GetBuildingProperties(string? baseKey, bool allowNull = false)
    {
        // A key that belongs to something else, such as scenery, counts as not found. A null key
        // gives null without an error in the log, whatever allowNull says.
        if (baseKey is not null && _byKey.GetValueOrDefault(baseKey) is BuildingProperties found) return found;
        if (!allowNull && baseKey is not null) Log.Error($"Invalid key for BuildingProperties: '{baseKey}'");
        return null;
    }

    /// <summary>
    /// An unknown key gives null and, unlike in GetBuildingProperties, leaves nothing in the log.
    /// </summary>
    public GridTileProperties? GetGridTileProperties(string baseKey) => _byKey.GetValueOrDefault(baseKey);

    /// <summary>
    /// Keeps the order of the keys, and repeats a thing whose key is repeated. Keys that are
    /// unknown or belong to no scenery are logged and skipped, so the result can be shorter than
    /// the input and mustn't be matched to it by position.
    /// </summary>
    public IReadOnlyList<SceneryProperties> GetAllSceneryProperties(IEnumerable<string> baseKeys)
    {
        var found = new List<SceneryProperties>();
        foreach (var baseKey in baseKeys)
        {
            if (_byKey.GetValueOrDefault(baseKey) is SceneryProperties scenery) found.Add(scenery);
            else Log.Error($"Invalid key for SceneryProperties: '{baseKey}'");
        }

        return found;
    }

    /// <summary>
    /// Filters anew each time it is enumerated. T may be a base class, as
    /// ProviderBuildingProperties is in the constructor.
    /// </summary>
    public IEnumerable<T> GetAllBuildingPropertiesOfType<T>() => AllBuildingProperties.OfType<T>();

    /// <summary>Those of some kinds that can be had in one of some ways.</summary>
    public IEnumerable<BuildingProperties> GetBuildings(GridObjectAvailability availability, BuildingType buildingType) =>
        AllBuildingProperties.Where(building => (building.Availability & availability) != 0 && buildingType.Contains(building.BuildingType));

    /// <summary>The first in the shop that makes such supplies.</summary>
    public FacilityBuildingProperties? FindMaker(CurrencyType product) => GetBuildings(GridObjectAvailability.Shop, BuildingType.AllStorageBuildings)
        .OfType<FacilityBuildingProperties>().FirstOrDefault(building => building.Product == product);

    /// <summary>From which level on something makes such supplies; null if nothing does.</summary>
    public int? FindSupplyUnlockLevel(CurrencyType supply)
    {
        // A maker without unlock levels counts as level 0, as if open from the start.
        var made = GetBuildings(GridObjectAvailability.Shop, BuildingType.AllStorageBuildings)
            .OfType<FacilityBuildingProperties>().Where(building => building.Product == supply).Select(building => building.UnlockLevels.FirstOrDefault());
        // An order can be used only once both it and its building are open, so the later level
        // counts: an order from level 12 in a building from level 9 gives 12. Only the first
        // currency an order yields is compared.
        var ordered = GetBuildings(GridObjectAvailability.Shop, BuildingType.OrderCenter).OfType<OrderCenterBuildingProperties>()
            .SelectMany(
                building => building.Orders.Where(order => order.ToCurrencies[0].IsMatchingName(supply)),
                (building, order) => Math.Max(order.PlayerUnlockLevel, building.UnlockLevels.FirstOrDefault()));
        // The earliest way wins: made from level 15 but ordered from level 12 gives 12. The cast
        // to int? makes Min return null for an empty sequence, where plain int would throw.
        return made.Concat(ordered).Min(level => (int?)level);
    }

    /// <summary>The first in the shop that can order such supplies.</summary>
    public OrderCenterBuildingProperties? FindOrderCenter(CurrencyType supply) =>
        GetBuildings(GridObjectAvailability.Shop, BuildingType.OrderCenter).OfType<OrderCenterBuildingProperties>().FirstOrDefault(building => building.CanOrderCurrency(supply));

    /// <summary>A building opens with the feature that lives in it.</summary>
    private static int GetPlazaUnlockLevel(IPropertyDictionaryRoot root, string type) => type switch
    {
        EntrancePlazaBuildingProperties.VisitorCenter => root.GetPropertyDictionary("visitorQuestManager").GetProperty<int>("unlockLevel"),
        EntrancePlazaBuildingProperties.GiftShop => root.GetPropertyDictionary("giftShopManager").GetProperty<int>("unlockLevel"),
        EntrancePlazaBuildingProperties.FestivalTerrain => root.GetPropertyDictionary("allEvents").GetProperty<int>("festivalTerrainUnlockLevel"),
        _ => -1,
    };
}
