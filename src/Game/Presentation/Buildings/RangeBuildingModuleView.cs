/*
 * Lays a coloured underlay over a building's area of effect and switches it on and off. Changes of
 * play mode or active range type, the start and finish of building, and the hiding of tiles all
 * lead to UpdateRangeUnderlay. There the gameplay mode manager decides whether this range type is
 * to be seen. The underlay is created once and reused.
 */
using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Presentation;

/// <summary>Colours the land that a building reaches, while that matters to the player.</summary>
public sealed class RangeBuildingModuleView : Component
{
    /// <summary>
    /// The alpha is low so that the land shows through; the trash colour, at 0.45, covers more than
    /// the other two at 0.26.
    /// </summary>
    public static readonly Color PowerColor = new(0f, 1f, 0.9f, 0.26f);
    public static readonly Color ZookeeperColor = new(0f, 1f, 0.2f, 0.26f);
    public static readonly Color TrashColor = new(1f, 0.92f, 0.2f, 0.45f);

    private BuildingUnderlay _rangeUnderlay = null!;
    private ActiveRangeType _rangeType;
    private IGridObject _building = null!;
    private IBuildingAreaModule _module = null!;
    private GameplayModeManager? _gameplayModeManager;
    private BuildingBuilder _buildingBuilder = null!;

    public void Initialize(ActiveRangeType rangeType, Building building, IBuildingAreaModule module, GridObjectViewDependencies dependencies, Color color)
    {
        (_rangeType, _building, _module) = (rangeType, building, module);
        _gameplayModeManager = dependencies.GameplayModeManager;
        // The building must already be on an island. The builder is kept so that OnDestroy
        // unsubscribes from the same object.
        _buildingBuilder = building.Island!.BuildingBuilder;
        _rangeUnderlay = BuildingUnderlay.Template.New(Node);
        _rangeUnderlay.SetColor(color);
        _gameplayModeManager.ActiveGamePlayModeChangedEvent += UpdateRangeUnderlay;
        _gameplayModeManager.ActiveRangeTypeChangedEvent += UpdateRangeUnderlay;
        _buildingBuilder.StartBuildingEvent += OnStartBuilding;
        _buildingBuilder.FinishBuildingEvent += OnFinishBuilding;
        // This event is static, so a subscription left behind would keep the destroyed view
        // reachable and still call it.
        IsometricGridView.TilesHiddenChangedEvent += OnTilesHiddenChanged;
        // Comes last because it needs the underlay, the module and the manager.
        UpdateRangeUnderlay();
    }

    protected override void OnDestroy()
    {
        // The manager is null if Initialize never ran, and then there is nothing to undo.
        if (_gameplayModeManager is null) return;
        _gameplayModeManager.ActiveGamePlayModeChangedEvent -= UpdateRangeUnderlay;
        _gameplayModeManager.ActiveRangeTypeChangedEvent -= UpdateRangeUnderlay;
        _buildingBuilder.StartBuildingEvent -= OnStartBuilding;
        _buildingBuilder.FinishBuildingEvent -= OnFinishBuilding;
        IsometricGridView.TilesHiddenChangedEvent -= OnTilesHiddenChanged;
    }

    private void OnStartBuilding(BuildingPreview preview, bool moveCameraToTarget) => UpdateRangeUnderlay();

    private void OnFinishBuilding(Building building) => UpdateRangeUnderlay();

    private void OnTilesHiddenChanged(bool hidden) => UpdateRangeUnderlay();

    private void UpdateRangeUnderlay()
    {
        var isShown = _gameplayModeManager!.ShouldShowRange(_rangeType, IsometricGridView.TilesHidden);
        _rangeUnderlay.Node.SetActive(isShown);
        // The area and the building's index are read afresh on every update that shows the range,
        // so changes made while it was hidden are picked up then.
        if (isShown) _rangeUnderlay.SetArea(_module.AreaOfEffect, _building.Area.Index);
    }
}
