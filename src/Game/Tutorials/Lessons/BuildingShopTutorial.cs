namespace Brambleholt.Tutorials;

/// <summary>From the way into the shop to the ribbon of a new building. Whoever runs out of coins or builders is let go.</summary>
/// <param name="getReason">Why it is wanted; none where the wish says enough.</param>
public sealed class BuildingShopTutorial(TutorialType type, Game game, LessonGoals goals, Func<BuildingProperties, ILocalizedString>? getReason = null) : Tutorial(type, game)
{
    /// <summary>Nobody waits long for his first buildings.</summary>
    private const double ShortConstruction = 3.0;

    private const int Reason = 1;
    private const int Shop = 2;
    private const int Place = 3;
    private const int Open = 5;
    private const int Carrying = 6;

    private BuildingProperties? _kind;
    private bool _isGivenUp;
    private GridArea? _betterPlace;
    private GridArea? _sought;

    /// <summary>Also for who stands before its shelf already.</summary>
    public override bool CanBegin => goals.Find(Type)?.Building is { } kind
        && Game.TutorialProgress.IsIntroductionFinished
        && Game.CraneManager.AvailableWorkerCount > 0
        && kind.IsUnlocked(Game.GameState.Level)
        && (Window is null || Window is ShopPopupRequest { Wanted: { } wanted } && ReferenceEquals(wanted, kind));

    public override TutorialStep? FindStep()
    {
        if (_isGivenUp || _kind is not { } kind || Island is not { } island) return null;
        var building = island.FindBuildings<Building>(one => one.BuildingProperties == kind).FirstOrDefault(static one => !one.IsActive)
            ?? island.FindBuildings<Building>(one => one.BuildingProperties == kind).FirstOrDefault();
        switch (building?.State)
        {
            case BuildingState.WaitingForConstructionFinish:
                return Window is null ? new TutorialStep(Open) { Target = new TutorialTarget.InPark(building) } : TutorialStep.Waiting;
            case BuildingState.Constructing:
                if (building.ConstructionProcess is { TimeLeft: > ShortConstruction }) building.OverrideConstructionDuration(ShortConstruction);
                return TutorialStep.Waiting;
            case not null:
                if (kind.Provides == Provision.Power) RipenFirstHarvest(island);
                return null;
        }

        if (goals.IsSettled) return null;
        return Window switch
        {
            null when Heard == 0 && getReason is not null => Say(Reason, getReason(kind)),
            // Somebody else's wish has led him there.
            ShopPopupRequest { Wanted: { } other } when !ReferenceEquals(other, kind) => TutorialStep.Waiting,
            null or ShopPopupRequest => new TutorialStep(Shop) { Target = new TutorialTarget.Offer(kind) },
            BuildingPopupRequest { Building: null, BuildingProperties: var shown } when shown == kind => new TutorialStep(Shop) { Target = new TutorialTarget.Offer(kind) },
            BuildConfirmPopupRequest { BuildingBuilderRequest.BuildingProperties: var carried } when carried == kind =>
                island.BuildingBuilder.BuildingPreview is { } preview ? Carry(preview) : TutorialStep.Waiting,
            _ => TutorialStep.Waiting,
        };
    }

    /// <summary>Later one may build for somebody who is still to come.</summary>
    public override bool Accepts(BuildingPreview preview) =>
        preview.BuildingProperties != _kind || _kind.Provides == Provision.None || FindBetterPlace(preview) is null;

    public override double GetConstructionSeconds(BuildingProperties building) =>
        building == _kind ? Math.Min(ShortConstruction, building.ConstructionDurationSeconds) : base.GetConstructionSeconds(building);

    /// <summary>Whoever asks needs no reason: he stands before the shelf at once.</summary>
    public override void OnRequested()
    {
        HearNext();
        if (_kind is { } kind && Island?.FindBuildings<Building>(one => one.BuildingProperties == kind).Any() == false) Game.QuestFactory.WayFinder.Buy(kind);
    }

    protected override void OnEnd()
    {
        Game.GameState.CurrenciesMissingEvent -= OnCurrenciesMissing;
        Game.PopupManager.PopupOpenedEvent -= OnPopupOpened;
    }

    protected override bool HasEnough(BuildingProperties building) => building == _kind;

    protected override void OnBegin()
    {
        (_kind, _isGivenUp, _betterPlace, _sought) = (goals.Find(Type)?.Building, false, null, null);
        Game.GameState.CurrenciesMissingEvent += OnCurrenciesMissing;
        Game.PopupManager.PopupOpenedEvent += OnPopupOpened;
    }

    /// <summary>Only a good place is praised. What gives it power may still have to be built.</summary>
    private TutorialStep Carry(BuildingPreview preview)
    {
        if (FindBetterPlace(preview) is { } better)
            return new TutorialStep(Carrying) { Target = new TutorialTarget.BetterPlace(better), Speech = Localization.Key("tutorial_better_place") };
        var survey = new PlacementSurvey(Island!, preview);
        return new TutorialStep(Place)
        {
            Target = new TutorialTarget.InWindow(TutorialWindowPart.Confirm),
            Speech = survey.IsUseful ? Localization.Key("tutorial_good_place")
                : survey.FindProblem() == PlacementProblem.NoPower ? Localization.Key("tutorial_place_for_now")
                : null,
        };
    }

    /// <summary>The nearest where it would be of use; null where it is already, and when there is none. It stays the same until he has found one.</summary>
    private GridArea? FindBetterPlace(BuildingPreview preview)
    {
        if (new PlacementSurvey(Island!, preview).IsUseful) return _betterPlace = null;
        if (_betterPlace is not null || _sought == preview.Area) return _betterPlace;
        _sought = preview.Area;
        var place = new GridArea(new PlacementSearch(Island!, preview.BuildingProperties).Find(preview.Area.Index), preview.Area.Size);
        var there = new BuildingPreview(preview.BuildingProperties, originalBuilding: null, place, isFlipped: false, Island!, preview.BuildingSource);
        return _betterPlace = new PlacementSurvey(Island!, there).IsUseful ? place : null;
    }

    /// <summary>The garden has waited for its power, and hungry animals for the garden.</summary>
    private static void RipenFirstHarvest(Island island)
    {
        foreach (var garden in island.FindBuildings<FacilityBuilding>(static shop => shop is { IsActive: true, BuildingProperties.BuildingType: BuildingType.FoodStorage }))
            garden.ProfitModule.StackingProfitProcess.FulfillProcess();
    }

    private void OnCurrenciesMissing(Shortage shortage) => _isGivenUp = true;

    private void OnPopupOpened(PopupRequest request) => _isGivenUp |= request is CraneHireBuyPopupRequest;
}
