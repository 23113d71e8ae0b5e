/*
 * Shows a building through its states and is the base for the views of particular buildings.
 * Initialize sets the fields, readies the managers, subscribes to the building, its upgrade module
 * and the gameplay mode, and ends by calling OnStateChanged with the current state. From then on
 * OnStateChanged matches the yard, the progress bar, the banner and the signs to each new state.
 * Hiding goes through OnHiddenChanged, which also lets a standing yard take the place of the
 * picture. OnDestroy undoes the subscriptions.
 */
using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Presentation;

/// <summary>What every building shows itself with.</summary>
/// <param name="Underlay">Stands for it while it is hidden.</param>
/// <param name="Outline">By which it is touched.</param>
public sealed record BuildingParts(GridObjectRendererGroup Layers, BuildingUnderlay Underlay, PlingManager Plings, GridTileIconManager Icons, Shape Outline);

/// <summary>A building with its life: the yard while it is built, the ribbon when it is done, and the signs above it.</summary>
public class BuildingView : GridTileView
{
    /// <summary>
    /// Flags joined into one value: the missing-road sign is meant for these four modes, while the
    /// other signs here have Normal only.
    /// </summary>
    private const GamePlayMode MissingRoadModes = GamePlayMode.Normal | GamePlayMode.SupplyMode | GamePlayMode.GuideGuestMode | GamePlayMode.FeedMode;

    /// <summary>
    /// Null until Initialize; OnDestroy takes that as the mark that nothing was subscribed.
    /// </summary>
    private GridObjectViewDependencies? _dependencies;
    private ConstructionYardAnimationView? _constructionYardAnimationView;
    private ProgressSign? _constructionProgress;

    public required BuildingParts Parts
    {
        get;
        init
        {
            field = value;
            (RendererGroup, MagnifyingGlassUnderlay) = (value.Layers, value.Underlay);
        }
    }

    public PlingManager PlingManager => Parts.Plings;

    public GridTileIconManager GridTileIconManager => Parts.Icons;

    public Building Building { get; private set; } = null!;

    public override Color UnderlayColor => new(1f, 1f, 1f, 0.35f);

    protected GridObjectViewDependencies Dependencies => _dependencies!;

    /// <summary>There is nothing to see yet but planks and canvas.</summary>
    protected virtual bool IsConstructionYard => Building.State == BuildingState.Constructing;

    /// <summary>
    /// An override whose OnStateChanged needs fields of its own must set them before calling this,
    /// or allow for null there, since the last line already calls it.
    /// </summary>
    public override void Initialize(GridTile gridTile, GridObjectViewDependencies dependencies)
    {
        (Building, _dependencies) = ((Building)gridTile, dependencies);
        PlingManager.Initialize(dependencies.Timing);
        GridTileIconManager.Initialize(dependencies.OverlayManager, dependencies.GameplayModeManager);
        base.Initialize(gridTile, dependencies);
        CurrencyAnimationSource.AddTo(SpriteRenderer!.Node, Building);
        if (Building.BuildingUpgradeModule is { } improved) CurrencyAnimationSource.AddTo(SpriteRenderer.Node, improved);
        // OnStateChanged writes to this bar unchecked, so it must be there before the subscription
        // and the call below.
        Node.Add(_constructionProgress = new ProgressSign(dependencies, OnPressed));
        Building.StateChangedEvent += OnStateChanged;
        Building.ConstructionFinishedEvent += OnConstructionFinished;
        Building.ConstructionRewardEarnedEvent += OnConstructionRewardEarned;
        Building.SuspensionRefreshedEvent += UpdateMissingRoad;
        if (Building.BuildingUpgradeModule is { } upgrades) upgrades.UpgradeStateChangedEvent += OnUpgradeStateChanged;
        dependencies.GameplayModeManager.ActiveGamePlayModeChangedEvent += OnGamePlayModeChanged;
        // The event tells only of changes, so the state that the building is already in is applied
        // here.
        OnStateChanged(Building, Building.State);
    }

    public override void OnPressed()
    {
        PlayHop();
        base.OnPressed();
    }

    protected virtual void OnStateChanged(Building building, BuildingState state)
    {
        UpdateConstructionYard();
        _constructionProgress!.Process = state == BuildingState.Constructing ? building.ConstructionProcess : null;
        GridTileIconManager.HandleIcon<OpeningBannerGridTileIcon>(
            GridTileIconType.OpeningBanner,
            state == BuildingState.WaitingForConstructionFinish,
            banner => banner.Initialize(building.Area.Size, building.Rarity is Rarity.Rare or Rarity.Legendary or Rarity.Mythical, OnPressed),
            GamePlayMode.Normal);
        GridTileIconManager.HandleIcon<ButtonGridTileIcon>(
            GridTileIconType.Demolish, state == BuildingState.Demolishing, icon => icon.Initialize(building.CancelDemolish), GamePlayMode.Normal);
        UpdateMissingRoad();
    }

    /// <summary>Some buildings come back to sight when the player is busy with them.</summary>
    protected virtual void OnGamePlayModeChanged()
    {
        // Passing true again makes OnHiddenChanged read CanHide afresh; a view that isn't hidden
        // has nothing to redo.
        if (IsHidden) OnHiddenChanged(hidden: true);
    }

    /// <summary>A cloud in which one thing becomes another.</summary>
    public void PlayPuff()
    {
        if (!Node.ActiveInTree || SpriteRenderer is not { } picture) return;
        // Ten above the picture's order, so that the cloud is drawn over it. The last value is
        // half the building's U side, so 2 for a side of 4.
        SpawnedParticles.Play(ParkEffect.Dust, Node, picture.Node.Position, SortingLayer.GridObjects, picture.SortingOrder + 10, Building.Area.Size.U * 0.5f);
    }

    /// <summary>The building has been opened.</summary>
    protected virtual void OnConstructionRewardEarned(Currency reward)
    {
        AudioManager.PlayClip(Clip.UpgradeBuilding);
        // What it brings is heard after the ribbon, not through it.
        AudioManager.PlayClip(Clip.CollectXP, delay: 0.3f);
        ShowReward(reward);
    }

    protected void ShowReward(Currency reward) => PlingManager.ShowCurrencyPlings(PlingParent, new Currencies(reward));

    protected virtual void OnConstructionFinished()
    {
        AudioManager.PlayClip(Clip.ConstructionFinished);
        PlayPuff();
        PlayHop();
    }

    protected void UpdateConstructionYard()
    {
        var isWanted = IsConstructionYard;
        // Reads as isWanted == (yard is not null): a yard that is wanted and there, or unwanted
        // and missing, needs nothing. Only a mismatch goes on to build or destroy, so repeated
        // calls don't start a second yard.
        if (isWanted == _constructionYardAnimationView is not null) return;
        if (isWanted)
        {
            _constructionYardAnimationView = ConstructionYardAnimationView.Create(this);
        }
        else
        {
            _constructionYardAnimationView!.Node.Destroy();
            // Cleared before OnHiddenChanged below, which would otherwise hide the picture in
            // favour of a destroyed yard.
            _constructionYardAnimationView = null;
        }

        OnHiddenChanged(IsHidden);
    }

    protected override void OnHiddenChanged(bool hidden)
    {
        base.OnHiddenChanged(hidden);
        if (_constructionYardAnimationView is { } yard)
        {
            // Comes after the base call, so that the picture stays hidden behind a yard whatever
            // the argument; only the yard itself follows hidden.
            RendererGroup?.SetHidden(true);
            yard.OnHiddenChanged(hidden);
        }

        // A hidden building whose CanHide is false can still be touched; the outline goes off only
        // when both are true.
        Parts.Outline.Enabled = !(hidden && CanHide);
    }

    protected override void OnDestroy()
    {
        if (_dependencies is not null)
        {
            Building.StateChangedEvent -= OnStateChanged;
            Building.ConstructionFinishedEvent -= OnConstructionFinished;
            Building.ConstructionRewardEarnedEvent -= OnConstructionRewardEarned;
            Building.SuspensionRefreshedEvent -= UpdateMissingRoad;
            if (Building.BuildingUpgradeModule is { } upgrades) upgrades.UpgradeStateChangedEvent -= OnUpgradeStateChanged;
            _dependencies.GameplayModeManager.ActiveGamePlayModeChangedEvent -= OnGamePlayModeChanged;
        }

        base.OnDestroy();
    }

    /// <summary>
    /// The pattern also fails on a null RoadModule, so a building without one gets no sign, and the
    /// press handler can rely on the module being there.
    /// </summary>
    private void UpdateMissingRoad() => GridTileIconManager.HandleIcon<ButtonGridTileIcon>(
        GridTileIconType.MissingRoad,
        Building is { IsActive: true, RoadModule.HasRoad: false },
        icon => icon.Initialize(Building.RoadModule!.RequestMissingRoadPopup),
        MissingRoadModes);

    private void OnUpgradeStateChanged(UpgradeState oldState, UpgradeState newState)
    {
        // Only the step from WaitingForUpgradeFinish to Idle is celebrated; Idle reached from
        // another state stays silent.
        if (oldState != UpgradeState.WaitingForUpgradeFinish || newState != UpgradeState.Idle) return;
        AudioManager.PlayClip(Clip.UpgradeBuilding);
        PlaySparkles();
    }
}
