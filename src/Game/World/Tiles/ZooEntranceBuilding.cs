namespace Brambleholt.World;

/// <summary>The gate. Guests pay here, the more the better known the park is.</summary>
public sealed class ZooEntranceBuilding : GridTile, IUnsavedGridObject
{
    public ZooEntranceBuilding(
        StorageDictionary storage, EntranceBuildingProperties properties, GridTileDependencies services, ZooEntranceDependencies shared, GridIndex index)
        : base(storage, properties, index)
    {
        LevelsProfitModule = shared.LevelsProfitModule;
        AddModule(shared.SuspendableTimingBuildingModule);
        AddModule(LevelsProfitModule);
        services.GameState.ParkLevelUpEvent += (_, level) => LevelsProfitModule.SetBuildingLevel(level - 1);
        if (services.TutorialProgress.IsIntroductionFinished) LevelsProfitModule.SetBuildingLevel(services.GameState.ParkLevel - 1);
        // Nobody pays at a gate that is still shut.
        else services.TutorialProgress.IntroductionFinishedEvent += () => LevelsProfitModule.SetBuildingLevel(services.GameState.ParkLevel - 1);
        AddModule(new ZooEntrancePopupBuildingModule(this, services.PopupManager));
    }

    public ZooEntranceLevelsProfitBuildingModule LevelsProfitModule { get; }
}

/// <summary>The gate's till. The sign over it empties it; the gate itself tells how the park is doing.</summary>
public sealed class ZooEntranceLevelsProfitBuildingModule(
    StorageDictionary storage, IBaseTimeGroup timeGroup, GridTileDependencies services, IReadOnlyList<IProfitLevelProperties> levels)
    : FacilityLevelsProfitBuildingModule(storage, timeGroup, services, levels)
{
    public override bool OnPressDown(Vector2 pointerPosition) => false;

    public override bool OnPressUp() => false;

    public override bool OnPressed() => false;

    protected override void OnProfitCollected(AllBuildingStats stats, Currencies profit, bool wasMaxed) => stats.EntranceProfitCollected(wasMaxed);
}

/// <summary>A wing of the gate: whoever touches it touches the gate.</summary>
public sealed class ZooEntranceExtensionBuilding(StorageDictionary storage, EntranceExtensionBuildingProperties properties, GridIndex index)
    : GridTile(storage, properties, index), IUnsavedGridObject
{
    private ZooEntranceBuilding? Entrance => Island?.IsometricGrid.FindGridObject(other => other is ZooEntranceBuilding) as ZooEntranceBuilding;

    public override bool OnPressDown(Vector2 pointerPosition) => Entrance?.OnPressDown(pointerPosition) ?? false;

    public override bool OnPressUp() => Entrance?.OnPressUp() ?? false;

    public override bool OnPressed() => Entrance?.OnPressed() ?? false;
}
