/*
 * Draws a coloured underlay over the tiles a building reaches and shows it only when the game's
 * modes call for it. The base class does the work: Initialize creates the underlay and subscribes,
 * and mode, range type, building and tile-hiding events all lead to UpdateRangeUnderlay, which
 * decides again from scratch. Subclasses supply a range type, a colour and the module that holds
 * the area, and the coaster also says when it has no range yet.
 */
using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Presentation;

/// <summary>Colours the land that a building reaches, while that matters to the player.</summary>
public abstract class RangeBuildingModuleView : Component
{
    public static readonly Color PowerColor = new(0f, 1f, 0.9f, 0.26f);
    public static readonly Color ZookeeperColor = new(0f, 1f, 0.2f, 0.26f);
    public static readonly Color TrashColor = new(1f, 0.92f, 0.2f, 0.45f);
    public static readonly Color BoostColor = new(1f, 0.86f, 0f, 0.3f);

    private BuildingUnderlay _rangeUnderlay = null!;
    private Building _building = null!;
    /// <summary>
    /// Doubles as the mark that Initialize has run; OnDestroy leaves the events alone while it is
    /// null.
    /// </summary>
    private GameplayModeManager? _gameplayModeManager;
    private BuildingBuilder _buildingBuilder = null!;

    protected abstract ActiveRangeType RangeType { get; }

    protected abstract Color RangeColor { get; }

    public void Initialize(Building building, GridObjectViewDependencies dependencies)
    {
        _building = building;
        _gameplayModeManager = dependencies.GameplayModeManager;
        // Needs a building that is on an island. The builder is kept, so OnDestroy unsubscribes
        // from the same one even if the building's Island has changed by then.
        _buildingBuilder = building.Island!.BuildingBuilder;
        _rangeUnderlay = BuildingUnderlay.Template.New(Node);
        _rangeUnderlay.SetColor(RangeColor);
        _gameplayModeManager.ActiveGamePlayModeChangedEvent += UpdateRangeUnderlay;
        _gameplayModeManager.ActiveRangeTypeChangedEvent += UpdateRangeUnderlay;
        _buildingBuilder.StartBuildingEvent += OnStartBuilding;
        _buildingBuilder.FinishBuildingEvent += OnFinishBuilding;
        IsometricGridView.TilesHiddenChangedEvent += OnTilesHiddenChanged;
        UpdateRangeUnderlay();
    }

    protected override void OnDestroy()
    {
        if (_gameplayModeManager is null) return;
        // Every subscription of Initialize has its counterpart here. A new one needs both, else
        // its source would go on calling a destroyed view.
        _gameplayModeManager.ActiveGamePlayModeChangedEvent -= UpdateRangeUnderlay;
        _gameplayModeManager.ActiveRangeTypeChangedEvent -= UpdateRangeUnderlay;
        _buildingBuilder.StartBuildingEvent -= OnStartBuilding;
        _buildingBuilder.FinishBuildingEvent -= OnFinishBuilding;
        IsometricGridView.TilesHiddenChangedEvent -= OnTilesHiddenChanged;
    }

    protected abstract GridArea GetAreaOfEffect(Building building);

    /// <summary>False for what doesn't work yet.</summary>
    protected virtual bool HasRange(Building building) => true;

    private void OnStartBuilding(BuildingPreview preview, bool moveCameraToTarget) => UpdateRangeUnderlay();

    private void OnFinishBuilding(Building building) => UpdateRangeUnderlay();

    private void OnTilesHiddenChanged(bool hidden) => UpdateRangeUnderlay();

    private void UpdateRangeUnderlay()
    {
        // HasRange comes first, so a building without a range is hidden whatever the mode.
        var isShown = HasRange(_building) && _gameplayModeManager!.ShouldShowRange(RangeType, IsometricGridView.TilesHidden);
        _rangeUnderlay.Node.SetActive(isShown);
        // The area is fetched anew at each update that shows it, so a building that was moved or
        // whose reach changed gets its present tiles.
        if (isShown) _rangeUnderlay.SetArea(GetAreaOfEffect(_building), _building.Area.Index);
    }
}

public sealed class PowerGenerationBuildingModuleView : RangeBuildingModuleView
{
    protected override ActiveRangeType RangeType => ActiveRangeType.PowerGeneration;

    protected override Color RangeColor => PowerColor;

    /// <summary>
    /// The cast sets the rule: this view belongs on a PowerGeneratorBuilding, and another kind
    /// throws as soon as the range is to be shown.
    /// </summary>
    protected override GridArea GetAreaOfEffect(Building building) => ((PowerGeneratorBuilding)building).ProviderModule.AreaOfEffect;
}

public sealed class ZookeeperProvisionBuildingModuleView : RangeBuildingModuleView
{
    protected override ActiveRangeType RangeType => ActiveRangeType.ZookeeperProvision;

    protected override Color RangeColor => ZookeeperColor;

    protected override GridArea GetAreaOfEffect(Building building) => ((ZookeeperProviderBuilding)building).ProviderModule.AreaOfEffect;
}

public sealed class TrashCollectorBuildingModuleView : RangeBuildingModuleView
{
    protected override ActiveRangeType RangeType => ActiveRangeType.TrashCollector;

    protected override Color RangeColor => TrashColor;

    protected override GridArea GetAreaOfEffect(Building building) => ((TrashCanBuilding)building).TrashCollectorModule.AreaOfEffect;
}

public sealed class BoostGenerationBuildingModuleView : RangeBuildingModuleView
{
    protected override ActiveRangeType RangeType => ActiveRangeType.BoostGeneration;

    protected override Color RangeColor => BoostColor;

    protected override GridArea GetAreaOfEffect(Building building) => ((RollerCoasterBuilding)building).BoostGenerationModule.AreaOfEffect;

    /// <summary>
    /// Asked on every update, shown or not, so here the cast must hold from Initialize on.
    /// </summary>
    protected override bool HasRange(Building building) => ((RollerCoasterBuilding)building).StagesModule.IsOperational;
}
