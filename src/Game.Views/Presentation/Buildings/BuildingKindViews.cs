/*
 * Gives three kinds of building what they add to BuildingView. A facility hands its profit,
 * upgrade and power modules to a view each; a decoration goes without the sounds and the stir at
 * the end of construction; a cinema has a sign for a video and a bar for its pause. Facility and
 * cinema do their own set-up after the base Initialize, which readies the icon and pling managers
 * that they use.
 */
namespace Brambleholt.Presentation;

public sealed class FacilityBuildingView : BuildingView
{
    public required ProfitBuildingModuleView ProfitBuildingModuleView { get; init; }

    public required UpgradeBuildingModuleView UpgradeBuildingModuleView { get; init; }

    public required PowerBuildingModuleView PowerBuildingModuleView { get; init; }

    public override Color UnderlayColor => new(0.2f, 0.6f, 1f, 0.7f);

    public override void Initialize(GridTile gridTile, GridObjectViewDependencies dependencies)
    {
        base.Initialize(gridTile, dependencies);
        var facility = (FacilityBuilding)gridTile;
        ProfitBuildingModuleView.Initialize(facility.ProfitModule, dependencies.OverlayManager, GridTileIconManager, PlingManager);
        UpgradeBuildingModuleView.Initialize(facility.UpgradeModule, dependencies, GridTileIconManager);
        PowerBuildingModuleView.Initialize(facility.PowerModule, facility, GridTileIconManager, dependencies.PopupManager);
    }
}

public sealed class DecorationBuildingView : BuildingView
{
    public override Color UnderlayColor => new(0.6f, 0.3f, 0.2f, 0.7f);

    /// <summary>One bush after another: that would be a lot of noise.</summary>
    protected override void OnConstructionRewardEarned(Currency reward) => ShowReward(reward);

    /// <summary>
    /// The empty body keeps the base's sound, dust and hop from playing; the reward still shows, as
    /// it comes by an event of its own.
    /// </summary>
    protected override void OnConstructionFinished()
    {
    }
}

/// <summary>A sign over the cinema says when there is something on, and a bar how long the pause is.</summary>
public sealed class MovieTheaterBuildingView : BuildingView
{
    private MovieTheaterManager? _cinema;
    private ProgressSign? _pause;

    public override Color UnderlayColor => new(253f / 255f, 125f / 255f, 148f / 255f, 0.7f);

    public override void Initialize(GridTile gridTile, GridObjectViewDependencies dependencies)
    {
        base.Initialize(gridTile, dependencies);
        _cinema = dependencies.MovieTheaterManager;
        // Must exist before UpdateSign first runs, which writes to it unchecked.
        Node.Add(_pause = new ProgressSign(dependencies, OnPressed));
        _cinema.CanWatchVideoChangedEvent += UpdateSign;
        UpdateSign();
    }

    protected override void OnStateChanged(Building building, BuildingState state)
    {
        base.OnStateChanged(building, state);
        // Still null during the base Initialize, whose call of OnStateChanged comes before the
        // cinema and the bar are set.
        if (_cinema is not null) UpdateSign();
    }

    protected override void OnDestroy()
    {
        if (_cinema is not null) _cinema.CanWatchVideoChangedEvent -= UpdateSign;
        base.OnDestroy();
    }

    private void UpdateSign()
    {
        GridTileIconManager.HandleIcon<ButtonGridTileIcon>(
            GridTileIconType.VideoOfferAvailable, Building.IsActive && _cinema!.CanWatchVideo, icon => icon.Initialize(OnPressed), GameplayModeManager.GamePlayMode.Normal);
        // An inactive building passes null, even if the cinema has a pause running.
        _pause!.Process = Building.IsActive ? _cinema!.Pause : null;
    }
}
