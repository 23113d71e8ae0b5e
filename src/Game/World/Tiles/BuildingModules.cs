namespace Brambleholt.World;

/// <summary>Hears that its tile comes to an island, leaves it, or has new neighbours.</summary>
public interface IBuildingIslandModule
{
    void AddToIsland(Island island);

    void RemoveFromIsland(Island island);

    void EvaluateIsland();
}

/// <summary>Who is asked first when a building is touched.</summary>
public enum BuildingInputPriority
{
    ActionBasedEventRewardModule = 0,
    ZooEntrancePopup = 1,
    UpgradeModule = 2,
    ProfitModule = 3,
    OrderCenterOrdersModule = 4,
    DeteriorationModule = 5,
    ActivatableBuildingModule = 6,
    RoadModule = 7,
    TrashSpawnModule = 8,
    TrashCollectorModule = 9,
    HabitatContents = 10,
    BuildingPopup = 11,
}

/// <summary>Wants touches. The first that takes one (true) has it alone.</summary>
public interface IBuildingInputModule
{
    BuildingInputPriority Priority { get; }

    bool OnPressDown(Vector2 pointerPosition) => false;

    bool OnPressUp() => false;

    bool OnPressed() => false;

    bool OnLongPressed() => false;

    bool OnDrag(Vector2 pointerPosition) => false;
}

/// <summary>Can bring the building to a standstill.</summary>
public interface IBuildingSuspensionModule
{
    event Action? SuspensionChangedEvent;

    bool IsSuspended { get; }
}

/// <summary>Stands still with the building.</summary>
public interface IBuildingSuspendableModule
{
    void SetSuspensionStatus(bool isSuspended);
}

/// <summary>Cares for what stands around the building.</summary>
public interface IBuildingAreaModule
{
    GridArea AreaOfEffect { get; }

    void UpdateBuildingArea(GridArea area);

    void EvaluateArea();
}

/// <summary>Changes with the building's level.</summary>
public interface IBuildingLevelModule
{
    void SetBuildingLevel(int level);
}

public enum UpgradeState
{
    Idle = 0,
    Upgrading = 1,
    WaitingForUpgradeFinish = 2,
}

/// <summary>Gives the building its level; there is one at most.</summary>
public interface IBuildingUpgradeModule
{
    event Action<int>? UpgradedEvent;

    event Action<UpgradeState, UpgradeState>? UpgradeStateChangedEvent;

    int Level { get; }

    int MaxLevel { get; }

    bool IsMaxLevel { get; }

    UpgradeState UpgradeState { get; }
}
