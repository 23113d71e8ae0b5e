/*
 * Shows a sign when the breeding module has news, or another when it has free room and breeding
 * could begin somewhere. UpdateSigns works both out afresh, whichever event calls it: the
 * building's state, the module or the breeding opportunities. The two subscriptions made in
 * Initialize are undone in OnDestroy.
 */
using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Presentation;

/// <summary>The nursery tells from afar whether somebody was born, or whether a pair would like to move in.</summary>
public sealed class BreedingCenterBuildingView : BuildingView
{
    private BreedingCenterBuilding? _nursery;

    public override Color UnderlayColor => new(1f, 0.6f, 0.75f, 0.7f);

    public override void Initialize(GridTile gridTile, GridObjectViewDependencies dependencies)
    {
        // Set before the base call, which ends in OnStateChanged and so in UpdateSigns; the base
        // sets Dependencies before it gets there.
        _nursery = (BreedingCenterBuilding)gridTile;
        base.Initialize(gridTile, dependencies);
        _nursery.BreedingModule.StateChangedEvent += UpdateSigns;
        dependencies.BreedingOpportunities.ChangedEvent += UpdateSigns;
        UpdateSigns();
    }

    protected override void OnStateChanged(Building building, BuildingState state)
    {
        base.OnStateChanged(building, state);
        UpdateSigns();
    }

    protected override void OnDestroy()
    {
        if (_nursery is not null)
        {
            _nursery.BreedingModule.StateChangedEvent -= UpdateSigns;
            Dependencies.BreedingOpportunities.ChangedEvent -= UpdateSigns;
        }

        base.OnDestroy();
    }

    private void UpdateSigns()
    {
        if (_nursery is not { } nursery) return;
        var (isOpen, module) = (nursery.IsActiveAndOnIsland, nursery.BreedingModule);
        Handle(GridTileIconType.BreedingCenterReadyToReveal, isOpen && module.HasNews);
        // News goes first: with news and free room at once, only the sign above is wanted.
        // CanBeginSomewhere is asked last, when the rest already holds.
        Handle(GridTileIconType.BreedingCenterIdle, isOpen && !module.HasNews && module.HasFreeRoom && Dependencies.BreedingOpportunities.CanBeginSomewhere());
    }

    private void Handle(GridTileIconType type, bool condition) =>
        GridTileIconManager.HandleIcon<ButtonGridTileIcon>(type, condition, icon => icon.Initialize(OnPressed), GamePlayMode.Normal);
}
