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

    /// <summary>What the player has switched on in plain play.</summary>
    private ActiveRangeType _activeRangeTypes;

    public event Action? ActiveRangeTypeChangedEvent;

    public bool IsRangeTypeActive(ActiveRangeType rangeType) => _gamePlayMode switch
    {
        GamePlayMode.Normal => (_activeRangeTypes & rangeType) != 0,
        GamePlayMode.BuildMode => _buildingBuilder?.BuildingPreview is { } preview && Concerns(preview.BuildingProperties, rangeType),
        GamePlayMode.CleanTrashMode => rangeType == ActiveRangeType.TrashCollector,
        _ => false,
    };

    public void ToggleRangeType(ActiveRangeType rangeType)
    {
        _activeRangeTypes ^= rangeType;
        ActiveRangeTypeChangedEvent?.Invoke();
    }

    /// <summary>A windmill shows its reach to whoever places a shop.</summary>
    private static bool Concerns(BuildingProperties building, ActiveRangeType rangeType) => rangeType switch
    {
        ActiveRangeType.PowerGeneration => building is FacilityBuildingProperties or PowerGeneratorBuildingProperties,
        ActiveRangeType.TrashCollector => building is TrashCanBuildingProperties,
        ActiveRangeType.ZookeeperProvision => building is ZookeeperProviderBuildingProperties || building.BuildingType == BuildingType.Habitat,
        _ => false,
    };
}
