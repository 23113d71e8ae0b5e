/*
 * Keeps the player's building, road and collecting statistics as counters that the properties and
 * Get methods hand out read-only. Some count what was ever done and only grow; others, such as
 * _buildCount, _activeUpgrades, road connections and power, follow the present state and go down
 * again. HandleNewBuilding, HandleWarehouseBuilding and BuildingRemoved meet in
 * HandleActiveBuilding, which moves the present counts up or down. Many counters sit in
 * dictionaries under string keys, so a Get method must build its key just as the reporting method
 * did. Repeated reports are not recognized: each event has to be reported once.
 */
namespace Brambleholt.Statistics;

/// <summary>
/// Everything that a player does with buildings and roads, on all islands together. Buildings report it themselves; what stands
/// in the park now is counted beside what was ever done.
/// </summary>
public sealed class AllBuildingStats : BaseStats
{
    /// <summary>As many as any building has.</summary>
    private const int HighestCountedLevel = 8;

    private readonly TrackedIntProperty _numberOfRoadsBuilt;
    private readonly TrackedIntProperty _numberOfTimesCashProfitCollected;
    private readonly TrackedIntProperty _numberOfTimesAppealCollected;
    private readonly TrackedIntProperty _numberOfTimesBoostedCashProfitCollected;
    private readonly TrackedIntProperty _numberOfTimesBoostedAppealCollected;
    private readonly TrackedIntProperty _numberOfTimesTrashCanEmptied;
    private readonly TrackedIntProperty _numberOfTimesSpecialDecorationsRestored;
    private readonly TrackedIntProperty _numberOfTimesEntranceProfitCollected;
    private readonly TrackedIntProperty _numberOfTimesEntranceMaxProfitCollected;
    private readonly TrackedIntProperty _numberOfTillsEmptied;
    private readonly TrackedIntProperty _numberOfTimesHomesCollected;
    /// <summary>
    /// Has two keys for a building: its type alone, and type and rarity joined by an underscore.
    /// Both rise once per new building. The type is the building's own, not its group as in the
    /// upgrade counters.
    /// </summary>
    private readonly TrackedDictionaryIntProperty _builtPerType;
    private readonly TrackedIntProperty _numberOfTimesPlayedInGiftShop;
    private readonly TrackedDictionaryIntProperty _buildCount;
    private readonly TrackedDictionaryIntProperty _moveCount;
    private readonly TrackedDictionaryIntProperty _connectedToRoadCount;
    private readonly TrackedDictionaryIntProperty _providedWithPowerCount;
    /// <summary>
    /// Levels ever gained, which removal does not touch. _activeUpgrades has the same layout but
    /// covers only buildings that stand now.
    /// </summary>
    private readonly Upgrades _upgrades;
    private readonly Upgrades _activeUpgrades;

    public AllBuildingStats(StorageDictionary storage) : base(storage)
    {
        BuildingStats = Part("BuildingStats", node => new BuildingKindStats(node));
        FacilityBuildingStats = Part("FacilityBuildingStats", node => new FacilityBuildingStats(node));
        DecorationBuildingStats = Part("DecorationBuildingStats", node => new DecorationBuildingStats(node));
        _numberOfRoadsBuilt = Count("NumberOfRoadsBuilt");
        _numberOfTimesCashProfitCollected = Count("NumberOfTimesCashProfitCollected");
        _numberOfTimesAppealCollected = Count("NumberOfTimesAppealCollected");
        _numberOfTimesBoostedCashProfitCollected = Count("NumberOfTimesBoostedCashProfitCollected");
        _numberOfTimesBoostedAppealCollected = Count("NumberOfTimesBoostedAppealCollected");
        _numberOfTimesTrashCanEmptied = Count("NumberOfTimesTrashCanEmptied");
        _numberOfTimesSpecialDecorationsRestored = Count("NumberOfTimesSpecialDecorationsRestored");
        _numberOfTimesEntranceProfitCollected = Count("NumberOfTimesEntranceProfitCollected");
        _numberOfTimesEntranceMaxProfitCollected = Count("NumberOfTimesEntranceMaxProfitCollected");
        _numberOfTillsEmptied = Count("NumberOfTillsEmptied");
        _numberOfTimesHomesCollected = Count("NumberOfTimesHomesCollected");
        _builtPerType = Counts("BuiltCountPerBuildingType");
        _numberOfTimesPlayedInGiftShop = Count("NumberOfTimesPlayedInGiftShop");
        _buildCount = Counts("BuildCountPerBuilding");
        _moveCount = Counts("MoveCountPerBuilding");
        _connectedToRoadCount = Counts("ConnectedToRoadCountPerBuilding");
        _providedWithPowerCount = Counts("ProvidedWithPowerCountPerBuilding");
        _upgrades = new Upgrades(Counts, "UpgradeCountPerBuilding", "BuildCountUpgradeLevel");
        _activeUpgrades = new Upgrades(Counts, "ActiveUpgradeCountPerBuilding", "ActiveBuildCountUpgradeLevel");
    }

    /// <summary>Of all buildings.</summary>
    public BuildingKindStats BuildingStats { get; }

    public FacilityBuildingStats FacilityBuildingStats { get; }

    public DecorationBuildingStats DecorationBuildingStats { get; }

    /// <summary>Less those that were taken away again.</summary>
    public TrackedPropertyReadOnly<int> NumberOfRoadsBuilt => _numberOfRoadsBuilt;

    /// <summary>Coins, from tills that hold more than one stack.</summary>
    public TrackedPropertyReadOnly<int> NumberOfTimesCashProfitCollected => _numberOfTimesCashProfitCollected;

    public TrackedPropertyReadOnly<int> NumberOfTimesAppealCollected => _numberOfTimesAppealCollected;

    /// <summary>Each time, however much was in it: targets in coins would soon be reached with a single tap.</summary>
    public TrackedPropertyReadOnly<int> NumberOfTillsEmptied => _numberOfTillsEmptied;

    /// <summary>Times that animals made the park better known.</summary>
    public TrackedPropertyReadOnly<int> NumberOfTimesHomesCollected => _numberOfTimesHomesCollected;

    public TrackedPropertyReadOnly<int> NumberOfTimesBoostedCashProfitCollected => _numberOfTimesBoostedCashProfitCollected;

    public TrackedPropertyReadOnly<int> NumberOfTimesBoostedAppealCollected => _numberOfTimesBoostedAppealCollected;

    public TrackedPropertyReadOnly<int> NumberOfTimesTrashCanEmptied => _numberOfTimesTrashCanEmptied;

    public TrackedPropertyReadOnly<int> NumberOfTimesSpecialDecorationsRestored => _numberOfTimesSpecialDecorationsRestored;

    public TrackedPropertyReadOnly<int> NumberOfTimesEntranceProfitCollected => _numberOfTimesEntranceProfitCollected;

    public TrackedPropertyReadOnly<int> NumberOfTimesEntranceMaxProfitCollected => _numberOfTimesEntranceMaxProfitCollected;

    /// <summary>Ever opened, of one kind; of one rarity if one is named.</summary>
    public TrackedPropertyReadOnly<int> GetBuiltCount(BuildingType type, Rarity? rarity = null) => _builtPerType.GetValue(rarity is null ? $"{type}" : $"{type}_{rarity}");

    /// <summary>Levels that buildings of the type's group have ever gained.</summary>
    public TrackedPropertyReadOnly<int> GetUpgradeCount(BuildingType type) => _upgrades.Total.GetValue(OfType(type));

    public TrackedPropertyReadOnly<int> NumberOfTimesPlayedInGiftShop => _numberOfTimesPlayedInGiftShop;

    /// <summary>Standing in the park now.</summary>
    public TrackedPropertyReadOnly<int> GetBuildingCountProperty(string baseKey) => _buildCount.GetValue(baseKey);

    public TrackedPropertyReadOnly<int> GetMoveCountPerBuilding(string baseKey) => _moveCount.GetValue(baseKey);

    public TrackedPropertyReadOnly<int> GetBuildingConnectedToRoadCountProperty(string baseKey) => _connectedToRoadCount.GetValue(baseKey);

    public TrackedPropertyReadOnly<int> GetBuildingProvidedWithPowerCountPropertyBaseKey(string baseKey) => _providedWithPowerCount.GetValue(OfKey(baseKey));

    /// <summary>
    /// The key is wrapped twice, just as in Upgrades.Add: base key "x" becomes
    /// "identifier_baseKey_x".
    /// </summary>
    public TrackedPropertyReadOnly<int> GetUpgradeCountPerBuildingBaseKey(string baseKey) => _upgrades.Total.GetValue(Identify(OfKey(baseKey)));

    public TrackedPropertyReadOnly<int> GetActiveUpgradeCountPerBuildingBaseKey(string baseKey) => _activeUpgrades.Total.GetValue(Identify(OfKey(baseKey)));

    /// <summary>Buildings of the type's group that ever reached a level, from 1 on.</summary>
    public TrackedPropertyReadOnly<int> GetBuildingTypeCountPerUpgradeLevel(BuildingType buildingType, int upgradeLevel) =>
        _upgrades.ByLevel[upgradeLevel - 1].GetValue(OfType(buildingType));

    /// <summary>Those that stand in the park now.</summary>
    public TrackedPropertyReadOnly<int> GetActiveBuildingTypeCountPerUpgradeLevel(BuildingType buildingType, int upgradeLevel) =>
        _activeUpgrades.ByLevel[upgradeLevel - 1].GetValue(OfType(buildingType));

    /// <summary>
    /// BuildingStats counts the building whatever it is, and the facility or decoration part does
    /// so too if FindKind names one. What was ever built is raised here; HandleActiveBuilding then
    /// adds the building to what stands now.
    /// </summary>
    public void HandleNewBuilding(Building building)
    {
        BuildingStats.HandleNewBuildingBuilt(building);
        FindKind(building)?.HandleNewBuildingBuilt(building);
        _builtPerType.GetValue($"{building.BuildingProperties.BuildingType}").Increment(1);
        _builtPerType.GetValue($"{building.BuildingProperties.BuildingType}_{building.Rarity}").Increment(1);
        HandleActiveBuilding(building, 1);
    }

    /// <summary>
    /// Not built anew, so only the present counts rise, along with one active upgrade for each
    /// level that the building already has.
    /// </summary>
    public void HandleWarehouseBuilding(Building building) => HandleActiveBuilding(building, 1);

    /// <summary>
    /// Has to be called while building.Level is still the level that was counted, because one
    /// active upgrade is taken back for each level up to it.
    /// </summary>
    public void BuildingRemoved(Building building) => HandleActiveBuilding(building, -1);

    public void BuildingMoved(Building building) => _moveCount.GetValue(building.BaseKey).Increment(1);

    /// <summary>
    /// Expects a change, not a state: reporting true twice for one building would count it twice.
    /// </summary>
    public void BuildingRoadConnectionChanged(string baseKey, bool isConnected) => _connectedToRoadCount.GetValue(baseKey).Increment(isConnected ? 1 : -1);

    /// <summary>
    /// Counted under the base key and again under the string reference, so buildings with the same
    /// reference also add up in one counter. As with roads, only real changes may be reported.
    /// </summary>
    public void BuildingPowerChanged(BuildingProperties properties, bool hasPower)
    {
        _providedWithPowerCount.GetValue(OfKey(properties.BaseKey)).Increment(hasPower ? 1 : -1);
        _providedWithPowerCount.GetValue(OfText(properties.StringReference)).Increment(hasPower ? 1 : -1);
    }

    /// <summary>
    /// The level is the one just reached, from 1 on, and each step needs its own call. Going from 1
    /// to 3 with a single call for 3 would leave level 2 uncounted, yet BuildingRemoved would later
    /// take it back.
    /// </summary>
    public void BuildingUpgraded(Building building, int level)
    {
        if (building is FacilityBuilding) FacilityBuildingStats.HandleBuildingUpgraded(building);
        _upgrades.Add(building.BuildingProperties, level, 1);
        _activeUpgrades.Add(building.BuildingProperties, level, 1);
    }

    /// <summary>
    /// Also takes negative numbers, which CorrectRoads relies on when it passes the difference to
    /// the wanted total. With 5 counted and 8 wanted it adds 3; with 10 counted it adds -2.
    /// </summary>
    public void RoadAdded(int layers) => _numberOfRoadsBuilt.Increment(layers);

    /// <summary>The paths that a park begins with were never built, but they are there, and may be taken away.</summary>
    public void CorrectRoads(int layers) => RoadAdded(layers - _numberOfRoadsBuilt.Value);

    public void RoadRemoved(int layers) => _numberOfRoadsBuilt.Decrement(layers);

    /// <param name="isStackable">Each coin counts; else each time does.</param>
    public void CurrenciesCollected(Currencies currencies, bool isStackable)
    {
        CountCollected(_numberOfTimesCashProfitCollected, currencies.GetValue(CurrencyType.Cash), isStackable);
        CountCollected(_numberOfTimesAppealCollected, currencies.GetValue(CurrencyType.Appeal), isStackable);
        // Goes up by one for any cash at all: 50 stackable cash adds 50 to the profit count above
        // but 1 here. A haul with both currencies raises this and the homes count.
        if (currencies.GetValue(CurrencyType.Cash) > 0) _numberOfTillsEmptied.Increment(1);
        if (currencies.GetValue(CurrencyType.Appeal) > 0) _numberOfTimesHomesCollected.Increment(1);
    }

    /// <summary>Besides being collected: a boost was at work there.</summary>
    /// <inheritdoc cref="CurrenciesCollected"/>
    public void BoostedCurrenciesCollected(Currencies currencies, bool isStackable)
    {
        // Leaves the plain collected counts, tills and homes alone, so CurrenciesCollected has to
        // be called for the same haul as well.
        CountCollected(_numberOfTimesBoostedCashProfitCollected, currencies.GetValue(CurrencyType.Cash), isStackable);
        CountCollected(_numberOfTimesBoostedAppealCollected, currencies.GetValue(CurrencyType.Appeal), isStackable);
    }

    public void TrashCanEmptied() => _numberOfTimesTrashCanEmptied.Increment(1);

    public void RestoredSpecialDecoration() => _numberOfTimesSpecialDecorationsRestored.Increment(1);

    public void EntranceProfitCollected(bool wasMaxed)
    {
        // Raised whether or not the entrance was full; a full one counts in both.
        _numberOfTimesEntranceProfitCollected.Increment(1);
        if (wasMaxed) _numberOfTimesEntranceMaxProfitCollected.Increment(1);
    }

    /// <summary>The tickets of one play are paid.</summary>
    public void PlayedInGiftShop() => _numberOfTimesPlayedInGiftShop.Increment(1);

    private static void CountCollected(TrackedIntProperty count, long amount, bool isStackable)
    {
        // An amount of zero or less counts for nothing, stackable or not. It is capped before the
        // cast because a long may not fit: 3,000,000,000 becomes 2,147,483,647 instead of wrapping
        // to a negative number.
        if (amount > 0) count.Increment(isStackable ? (int)Math.Min(amount, int.MaxValue) : 1);
    }

    /// <summary>
    /// The prefixes keep a base key and a string reference that are spelled alike from sharing one
    /// counter. A changed prefix would no longer find what was counted under the old one.
    /// </summary>
    private static string OfKey(string baseKey) => $"baseKey_{baseKey}";

    private static string OfText(string stringReference) => $"stringReference_{stringReference}";

    private static string Identify(string identifier) => $"identifier_{identifier}";

    /// <summary>Shops have two names as a group.</summary>
    private static string OfType(BuildingType type) =>
        type.ToBuildingTypeGroup() is var group && group == BuildingType.Commercial ? "type_Commercial" : $"type_{group}";

    /// <summary>
    /// Null means that neither part covers the building, which is then counted in BuildingStats
    /// alone.
    /// </summary>
    private BuildingKindStats? FindKind(Building building) => building switch
    {
        UpgradableBuilding => FacilityBuildingStats,
        DecorationBuilding => DecorationBuildingStats,
        _ => null,
    };

    private void HandleActiveBuilding(Building building, int delta)
    {
        BuildingStats.HandleActiveBuilding(building, delta);
        FindKind(building)?.HandleActiveBuilding(building, delta);
        _buildCount.GetValue(building.BaseKey).Increment(delta);
        // A building at level 3 stands for the upgrades to 1, 2 and 3, so each is moved by delta;
        // at level 0 nothing happens. Removal thus undoes what BuildingUpgraded added step by
        // step.
        for (var level = 1; level <= building.Level; level++) _activeUpgrades.Add(building.BuildingProperties, level, delta);
    }

    /// <summary>Upgrades of each building, each name and each group: all of them, and those to a single level.</summary>
    private sealed class Upgrades(Func<string, TrackedDictionaryIntProperty> count, string key, string levelKey)
    {
        public TrackedDictionaryIntProperty Total { get; } = count(key);

        /// <summary>
        /// Level n sits at index n - 1, in a dictionary named levelKey followed by n. The invariant
        /// culture keeps these names the same whatever the player's locale.
        /// </summary>
        public TrackedDictionaryIntProperty[] ByLevel { get; } =
            [.. Enumerable.Range(1, HighestCountedLevel).Select(level => count(string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{levelKey}{level}")))];

        public void Add(BuildingProperties properties, int level, int delta)
        {
            // One upgrade is counted under three identifiers, to be looked up by building, by
            // string reference or by group. Buildings of one group share the third, which is why
            // GetUpgradeCount covers all of them.
            ReadOnlySpan<string> identifiers = [Identify(OfKey(properties.BaseKey)), Identify(OfText(properties.StringReference)), OfType(properties.BuildingType)];
            foreach (var identifier in identifiers)
            {
                Total.GetValue(identifier).Increment(delta);
                // Above the highest counted level only the total moves: an upgrade to 9 raises
                // Total but nothing in ByLevel. An upgrade to 2 goes to ByLevel[1], and a level
                // below 1 would be a negative index.
                if (level <= HighestCountedLevel) ByLevel[level - 1].GetValue(identifier).Increment(delta);
            }
        }
    }
}
