/*
 * Gives workshops a progress sign and a set of tappable signs, and lets each kind of workshop say
 * what they show. The base class runs the cycle: Initialize calls Follow to subscribe, creates the
 * progress sign and calls UpdateSigns, which asks Work and GetSigns of the derived class. Module
 * events and building state changes lead back to UpdateSigns. OnDestroy calls Unfollow, which has
 * to mirror Follow exactly.
 */
using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Presentation;

/// <summary>A building that tells by signs what goes on inside. A tap on one opens its door.</summary>
public abstract class WorkshopBuildingView : BuildingView
{
    /// <summary>
    /// Also marks that Initialize has got past Follow; OnStateChanged and OnDestroy go by it.
    /// </summary>
    private ProgressSign? _progress;

    public override Color UnderlayColor => new(253f / 255f, 125f / 255f, 148f / 255f, 0.7f);

    public override void Initialize(GridTile gridTile, GridObjectViewDependencies dependencies)
    {
        base.Initialize(gridTile, dependencies);
        // Follow comes after the base setup because the derived classes reach their modules
        // through Building.
        Follow();
        Node.Add(_progress = new ProgressSign(dependencies, OnPressed));
        UpdateSigns();
    }

    /// <summary>What goes on inside and takes its time.</summary>
    protected virtual IProgressTime? Work => null;

    /// <summary>Has the signs updated whenever they may change.</summary>
    protected abstract void Follow();

    protected abstract void Unfollow();

    /// <summary>Asked only while the building is open.</summary>
    protected abstract IEnumerable<(GridTileIconType Sign, bool IsWanted)> GetSigns();

    protected override void OnStateChanged(Building building, BuildingState state)
    {
        base.OnStateChanged(building, state);
        // A state change that arrives before the progress sign exists is skipped; the UpdateSigns
        // at the end of Initialize makes up for it.
        if (_progress is not null) UpdateSigns();
    }

    protected override void OnDestroy()
    {
        if (_progress is not null) Unfollow();
        base.OnDestroy();
    }

    protected void UpdateSigns()
    {
        // Inactive buildings get no process, and every sign is passed as unwanted. GetSigns is
        // still called then, so that each sign it lists can be withdrawn; an override must
        // therefore list its signs even when they are not wanted.
        _progress!.Process = Building.IsActiveAndOnIsland ? Work : null;
        foreach (var (sign, isWanted) in GetSigns())
            GridTileIconManager.HandleIcon<ButtonGridTileIcon>(sign, Building.IsActiveAndOnIsland && isWanted, icon => icon.Initialize(OnPressed), GamePlayMode.Normal);
    }
}

/// <summary>Its lamp is on while a good idea is at work.</summary>
public sealed class BoostLaboratoryBuildingView : WorkshopBuildingView
{
    private BoostShopBuildingModule Ideas => ((BoostLaboratoryBuilding)Building).BoostShopModule;

    protected override void Follow() => Ideas.IsChangedEvent += UpdateSigns;

    protected override void Unfollow() => Ideas.IsChangedEvent -= UpdateSigns;

    /// <summary>
    /// Exactly one of the two is wanted at a time, as both hang on HasActiveBoost.
    /// </summary>
    protected override IEnumerable<(GridTileIconType, bool)> GetSigns() =>
        [(GridTileIconType.BoostLaboratoryActive, Ideas.HasActiveBoost), (GridTileIconType.BoostLaboratoryIdle, !Ideas.HasActiveBoost)];
}

/// <summary>Calls when plans are done, and when there is enough for a new try.</summary>
public sealed class ResearchBuildingView : WorkshopBuildingView
{
    /// <summary>
    /// The first plan with a process supplies the progress; null when none is running.
    /// </summary>
    protected override IProgressTime? Work => Plans.Research.FirstOrDefault(static plan => plan.Process is not null)?.Process;

    private ResearchManager Plans => ((ResearchBuilding)Building).ResearchManager;

    protected override void Follow()
    {
        Plans.ChangedEvent += UpdateSigns;
        // The balance counts because the sign for a new try depends on what the player can afford.
        Dependencies.GameState.BalanceChangedEvent += OnBalanceChanged;
    }

    protected override void Unfollow()
    {
        Plans.ChangedEvent -= UpdateSigns;
        Dependencies.GameState.BalanceChangedEvent -= OnBalanceChanged;
    }

    protected override IEnumerable<(GridTileIconType, bool)> GetSigns()
    {
        var research = Plans.Research;
        var hasResult = research.Any(static plan => plan.HasResult);
        // A finished result comes first, and a single running plan holds back the sign for all.
        // With three idle plans, one that can start and is affordable is enough; with no plans at
        // all, Any is false and the sign stays away.
        var canStart = !hasResult
            && research.All(static plan => plan.Process is null)
            && research.Any(plan => plan.CanStart && Dependencies.GameState.CanAfford(plan.Properties.ResearchCost));
        return [(GridTileIconType.RollerCoasterResearchCompleted, hasResult), (GridTileIconType.RollerCoasterResearchAvailable, canStart)];
    }

    private void OnBalanceChanged(Currencies oldBalance, Currencies newBalance, FlyingCurrenciesData flyingCurrenciesData) => UpdateSigns();
}

/// <summary>The nursery tells from afar whether somebody was born, or whether a pair would like to move in.</summary>
public sealed class BreedingCenterBuildingView : WorkshopBuildingView
{
    public override Color UnderlayColor => new(1f, 0.6f, 0.75f, 0.7f);

    private BreedingBuildingModule Rooms => ((BreedingCenterBuilding)Building).BreedingModule;

    protected override void Follow()
    {
        Rooms.StateChangedEvent += UpdateSigns;
        Dependencies.BreedingOpportunities.ChangedEvent += UpdateSigns;
    }

    protected override void Unfollow()
    {
        Rooms.StateChangedEvent -= UpdateSigns;
        Dependencies.BreedingOpportunities.ChangedEvent -= UpdateSigns;
    }

    /// <summary>
    /// News hides the idle sign even when a room is free. The search for a possible pair comes
    /// last, so it is skipped when the first two conditions already fail.
    /// </summary>
    protected override IEnumerable<(GridTileIconType, bool)> GetSigns() =>
    [
        (GridTileIconType.BreedingCenterReadyToReveal, Rooms.HasNews),
        (GridTileIconType.BreedingCenterIdle, !Rooms.HasNews && Rooms.HasFreeRoom && Dependencies.BreedingOpportunities.CanBeginSomewhere()),
    ];
}
