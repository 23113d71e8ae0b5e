/*
 * Counts buildings that were ever built and those now standing, overall, by rarity and, for two
 * kinds of building, by more. BuildingStats is the smallest unit, a pair of counters;
 * BuildingKindStats holds one such pair for all rarities and one for each, all of them parts with
 * save nodes of their own. The facility and decoration classes add upgrades and decoration types
 * on top. Events come in through the Handle methods, which raise the overall and the narrower
 * counters in the same call, so the getters only have to pick one.
 */
namespace Brambleholt.Statistics;

/// <summary>How many buildings of a group were ever opened, and how many stand in the park.</summary>
public sealed class BuildingStats : BaseStats
{
    private readonly TrackedIntProperty _numberOfBuildingsBuilt;
    /// <summary>
    /// Goes up and down with the deltas it is given, unlike the number built, which only grows.
    /// Neither is derived from the other.
    /// </summary>
    private readonly TrackedIntProperty _numberOfActiveBuildings;

    public BuildingStats(StorageDictionary storage) : base(storage)
    {
        _numberOfBuildingsBuilt = Count("NumberOfBuildingsBuilt");
        _numberOfActiveBuildings = Count("NumberOfActiveBuildings");
    }

    public TrackedPropertyReadOnly<int> NumberOfBuildingsBuilt => _numberOfBuildingsBuilt;

    public TrackedPropertyReadOnly<int> NumberOfActiveBuildings => _numberOfActiveBuildings;

    public void HandleBuildingBuilt() => _numberOfBuildingsBuilt.Increment(1);

    /// <summary>
    /// The delta is signed: 1 for a building that comes to stand and -1 for one that goes keep the
    /// number right. It doesn't touch the number ever built, so a new building needs both calls.
    /// </summary>
    public void HandleActiveBuilding(int delta) => _numberOfActiveBuildings.Increment(delta);
}

/// <summary>Buildings of one kind, all of them and by rarity.</summary>
public class BuildingKindStats : BaseStats
{
    /// <summary>
    /// Filled in the constructor with an entry for every defined rarity, so lookups need no check.
    /// </summary>
    private readonly Dictionary<Rarity, BuildingStats> _byRarity = [];

    public BuildingKindStats(StorageDictionary storage) : base(storage)
    {
        BuildingStats = Part("BuildingStats", node => new BuildingStats(node));
        // The rarity's name is part of the node's key, as in RareBuildingStats. Renaming an enum
        // member would make its saved counts unreachable; a new member starts with zeros.
        foreach (var rarity in Enum.GetValues<Rarity>()) _byRarity[rarity] = Part($"{rarity}BuildingStats", node => new BuildingStats(node));
    }

    public BuildingStats BuildingStats { get; }

    /// <summary>Of all rarities together without one.</summary>
    public BuildingStats GetBuildingStats(Rarity? rarity) => rarity is { } one ? _byRarity[one] : BuildingStats;

    /// <summary>
    /// A rare building raises the overall pair and the rare pair by one each. A subclass that
    /// overrides this has to call the base, or both stay behind its own counts.
    /// </summary>
    public virtual void HandleNewBuildingBuilt(Building building)
    {
        BuildingStats.HandleBuildingBuilt();
        GetBuildingStats(building.Rarity).HandleBuildingBuilt();
    }

    public virtual void HandleActiveBuilding(Building building, int delta)
    {
        BuildingStats.HandleActiveBuilding(delta);
        GetBuildingStats(building.Rarity).HandleActiveBuilding(delta);
    }
}

/// <summary>What can be improved, and how far it was.</summary>
public sealed class FacilityBuildingStats : BuildingKindStats
{
    private readonly TrackedIntProperty _numberOfUpgrades;
    private readonly TrackedIntProperty _numberOfRareUpgrades;
    private readonly TrackedIntProperty _numberOfMaxLevelUpgrades;

    public FacilityBuildingStats(StorageDictionary storage) : base(storage)
    {
        // The base constructor has run by now, so the counts by rarity are declared, and later
        // written, before these.
        _numberOfUpgrades = Count("NumberOfUpgrades");
        _numberOfRareUpgrades = Count("NumberOfRareUpgrades");
        _numberOfMaxLevelUpgrades = Count("NumberOfMaxLevelUpgrades");
    }

    public TrackedPropertyReadOnly<int> NumberOfUpgrades => _numberOfUpgrades;

    public TrackedPropertyReadOnly<int> NumberOfRareUpgrades => _numberOfRareUpgrades;

    public TrackedPropertyReadOnly<int> NumberOfMaxLevelUpgrades => _numberOfMaxLevelUpgrades;

    /// <summary>
    /// One upgrade can raise all three counters: a rare building that is at its highest level adds
    /// one to each. The level is read as it is at the moment of the call, and a building without an
    /// upgrade module only skips the last counter.
    /// </summary>
    public void HandleBuildingUpgraded(Building building)
    {
        _numberOfUpgrades.Increment(1);
        if (building.Rarity == Rarity.Rare) _numberOfRareUpgrades.Increment(1);
        if (building.BuildingUpgradeModule is { IsMaxLevel: true }) _numberOfMaxLevelUpgrades.Increment(1);
    }
}

public sealed class DecorationBuildingStats : BuildingKindStats
{
    /// <summary>
    /// Keyed by the decoration type's name, which also goes into the save. The getters and GetType
    /// must form it alike.
    /// </summary>
    private readonly TrackedDictionaryIntProperty _buildCountPerDecorationType;
    private readonly TrackedDictionaryIntProperty _activeBuildCountPerDecorationType;

    public DecorationBuildingStats(StorageDictionary storage) : base(storage)
    {
        _buildCountPerDecorationType = Counts("BuildCountPerDecorationType");
        _activeBuildCountPerDecorationType = Counts("ActiveBuildCountPerDecorationType");
    }

    public TrackedPropertyReadOnly<int> GetBuildingCountPerDecorationTypeProperty(DecorationType type) => _buildCountPerDecorationType.GetValue(type.ToString());

    public TrackedPropertyReadOnly<int> GetActiveBuildingCountPerDecorationTypeProperty(DecorationType type) =>
        _activeBuildCountPerDecorationType.GetValue(type.ToString());

    public override void HandleNewBuildingBuilt(Building building)
    {
        base.HandleNewBuildingBuilt(building);
        _buildCountPerDecorationType.GetValue(GetType(building)).Increment(1);
    }

    public override void HandleActiveBuilding(Building building, int delta)
    {
        base.HandleActiveBuilding(building, delta);
        _activeBuildCountPerDecorationType.GetValue(GetType(building)).Increment(delta);
    }

    /// <summary>
    /// Only decorations may be handed to this class: the cast throws for any other building.
    /// </summary>
    private static string GetType(Building building) => ((DecorationBuilding)building).DecorationType.ToString();
}
