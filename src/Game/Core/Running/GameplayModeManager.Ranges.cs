/*
 * Decides for each kind of reach whether it is drawn and whether the player may switch it. Each
 * listed mode has one mutable options entry, so what was toggled in a mode is still set on return
 * to it. BuildMode differs, since ShowRangesOf rewrites its entry for the building taken in hand.
 * ShouldShowRange then narrows the active kinds to what concerns the previewed building, or goes
 * by the mode when nothing is previewed.
 */
namespace Brambleholt.Core;

/// <summary>Whose reach is shown on the island: of what the player places, or looks for.</summary>
public sealed partial class GameplayModeManager
{
    [Flags]
    public enum ActiveRangeType
    {
        None = 0,
        PowerGeneration = 1,
        BoostGeneration = 2,
        TrashCollector = 4,
        ZookeeperProvision = 8,
        All = PowerGeneration | BoostGeneration | TrashCollector | ZookeeperProvision,
    }

    /// <summary>What a mode shows now, and what the player may switch in it. Modes that aren't here show nothing.</summary>
    private readonly Dictionary<GamePlayMode, GamePlayModeRangeOptions> _rangeOptions = new()
    {
        [GamePlayMode.Normal] = new(ActiveRangeType.None, ActiveRangeType.All),
        [GamePlayMode.BuildMode] = new(ActiveRangeType.None, ActiveRangeType.All),
        [GamePlayMode.HabitatGridObjectBuildMode] = new(ActiveRangeType.None, ActiveRangeType.All),
        [GamePlayMode.CleanTrashMode] = new(ActiveRangeType.TrashCollector, ActiveRangeType.None),
    };

    public event Action? ActiveRangeTypeChangedEvent;

    private GamePlayModeRangeOptions? ActiveRangeOptions => _rangeOptions.GetValueOrDefault(_gamePlayMode);

    /// <summary>
    /// One shared bit is enough, so a combined value counts as active when any of its kinds is. A
    /// mode without options gives false.
    /// </summary>
    public bool IsRangeTypeActive(ActiveRangeType rangeType) => ActiveRangeOptions is { } options && (options.Active & rangeType) != 0;

    public bool CanToggleRangeType(ActiveRangeType rangeType) =>
        ActiveRangeOptions is { } options && (options.Toggleable & rangeType) != 0 && IsAvailable(rangeType);

    /// <summary>
    /// Flips the bits by XOR: with PowerGeneration and TrashCollector active (5), toggling
    /// TrashCollector (4) leaves 1. The event is raised even where the mode has no options to
    /// change.
    /// </summary>
    public void ToggleRangeType(ActiveRangeType rangeType)
    {
        if (ActiveRangeOptions is { } options) options.Active ^= rangeType;
        ActiveRangeTypeChangedEvent?.Invoke();
    }

    /// <summary>While nothing is placed, buildings would stand in the way of what reaches how far.</summary>
    public bool ShouldShowRange(ActiveRangeType rangeType, bool areTilesHidden)
    {
        if (!IsRangeTypeActive(rangeType)) return false;
        if (_buildingBuilder?.BuildingPreview is { } preview) return Concerns(preview.BuildingProperties, rangeType);
        // Reached only without a preview. CleanTrashMode shows the range whether or not tiles are
        // hidden, Normal only while they are, and other modes not at all.
        return _gamePlayMode == GamePlayMode.CleanTrashMode || areTilesHidden && _gamePlayMode == GamePlayMode.Normal;
    }

    /// <summary>A windmill shows its reach to whoever places a shop, where shops need power at all.</summary>
    private bool Concerns(BuildingProperties building, ActiveRangeType rangeType) => rangeType switch
    {
        ActiveRangeType.PowerGeneration => IsAvailable(rangeType) && building.Concerns(Provision.Power),
        ActiveRangeType.TrashCollector => building is TrashCanBuildingProperties,
        ActiveRangeType.BoostGeneration => building is RollerCoasterBuildingProperties or AttractionBuildingProperties or CommercialBuildingProperties && IsAvailable(rangeType),
        ActiveRangeType.ZookeeperProvision => IsAvailable(rangeType) && building.Concerns(Provision.Zookeepers),
        _ => false,
    };

    /// <summary>
    /// Power and zookeepers hang on the feature flags, trash and boosts on the current island.
    /// Boosts need at least one roller coaster there. Without an island the comparison with true
    /// turns null into false.
    /// </summary>
    private bool IsAvailable(ActiveRangeType rangeType) => rangeType switch
    {
        ActiveRangeType.PowerGeneration => Provision.Power.IsEnabled(_featureFlagProperties),
        ActiveRangeType.TrashCollector => _islandsManager.CurrentIsland?.TrashManager.TrashSpawningAllowed == true,
        ActiveRangeType.ZookeeperProvision => Provision.Zookeepers.IsEnabled(_featureFlagProperties),
        ActiveRangeType.BoostGeneration => _islandsManager.CurrentIsland?.FindBuildings<RollerCoasterBuilding>().Any() == true,
        _ => false,
    };

    /// <summary>Building begins with just what concerns the building in hand.</summary>
    private void ShowRangesOf(BuildingProperties building)
    {
        var options = _rangeOptions[GamePlayMode.BuildMode];
        options.Active = options.Toggleable = ActiveRangeType.None;
        // The enum's values include None and All, but Concerns answers false for both, so only
        // single kinds are gathered. Toggleable collects the bits and Active takes the same
        // result: power (1) and zookeepers (8) end as 9 in both.
        foreach (var rangeType in Enum.GetValues<ActiveRangeType>())
            if (Concerns(building, rangeType)) options.Active = options.Toggleable |= rangeType;
    }

    private sealed class GamePlayModeRangeOptions(ActiveRangeType active, ActiveRangeType toggleable)
    {
        public ActiveRangeType Active { get; set; } = active;

        public ActiveRangeType Toggleable { get; set; } = toggleable;
    }
}
