/*
 * Views for the buildings around the island's entrance, which share a base that refuses hiding and
 * adds animated people. The gate and the harbour first run that base set-up, then prepare their
 * icon manager, and then put their own content on it. The gate hands its level profit to a
 * ProfitBuildingModuleView, while the harbour shows a button that leads to its ordinary press
 * handling.
 */
using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Presentation;

/// <summary>What belongs to the island's gate and plaza: never hidden, never moved.</summary>
public class ZooEntrancePlazaBuildingView : GridTileView
{
    public override bool CanHide => false;

    /// <summary>
    /// With an alpha of 0 the underlay is invisible.
    /// </summary>
    public override Color UnderlayColor => new(1f, 1f, 1f, 0f);

    public override void Initialize(GridTile gridTile, GridObjectViewDependencies dependencies)
    {
        // RendererGroup must be set before this runs. Build may give null, and then the tile
        // simply has no people.
        EntrancePeopleTemplates.Build(Node, gridTile)?.Initialize(RendererGroup!, chance: 0.85f, fpsVariation: 0.15f);
        base.Initialize(gridTile, dependencies);
    }
}

/// <summary>The gate, with its till.</summary>
public sealed class ZooEntranceBuildingView : ZooEntrancePlazaBuildingView
{
    public required PlingManager PlingManager { get; init; }

    public required GridTileIconManager GridTileIconManager { get; init; }

    public required ProfitBuildingModuleView ProfitBuildingModuleView { get; init; }

    public override void Initialize(GridTile gridTile, GridObjectViewDependencies dependencies)
    {
        base.Initialize(gridTile, dependencies);
        // The icon manager and the pling manager come before the profit view, since that view asks
        // for its icon during its own Initialize.
        GridTileIconManager.Initialize(dependencies.OverlayManager, dependencies.GameplayModeManager);
        PlingManager.Initialize(dependencies.Timing);
        // The tile must be a ZooEntranceBuilding, or the cast throws.
        ProfitBuildingModuleView.Initialize(((ZooEntranceBuilding)gridTile).LevelsProfitModule, dependencies.OverlayManager, GridTileIconManager, PlingManager);
    }
}

/// <summary>The way to the other islands.</summary>
public sealed class HarbourBuildingView : ZooEntrancePlazaBuildingView
{
    public required GridTileIconManager GridTileIconManager { get; init; }

    public override void Initialize(GridTile gridTile, GridObjectViewDependencies dependencies)
    {
        base.Initialize(gridTile, dependencies);
        GridTileIconManager.Initialize(dependencies.OverlayManager, dependencies.GameplayModeManager);
        GridTileIconManager.SetIcon<ButtonGridTileIcon>(GridTileIconType.WorldMapBalloon, GamePlayMode.Normal).Initialize(OnPressed);
    }
}
