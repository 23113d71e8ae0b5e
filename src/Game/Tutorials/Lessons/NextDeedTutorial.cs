namespace Brambleholt.Tutorials;

/// <summary>
/// Whoever hasn't done anything for a while in his first levels is shown what waits: a new building, hungry animals, a full till,
/// then a wish and the way to it. The pointer goes at once when he does something else.
/// </summary>
public sealed class NextDeedTutorial : Tutorial
{
    private const int LastLevel = 3;
    private const double ShortestPatience = 8.0;
    private const double LongestPatience = 64.0;

    private const int Care = 1;
    private const int Collect = 2;
    private const int Letter = 3;
    private const int Wish = 4;
    private const int Shop = 5;
    private const int Place = 6;
    private const int Open = 8;

    private double _lastLook;
    private double _quietSince;
    private double _patience = ShortestPatience;

    public NextDeedTutorial(Game game) : base(TutorialType.NextDeed, game) => game.WishManager.WishRemovedEvent += _ => _patience = ShortestPatience;

    public override bool IsRepeatable => true;

    public override bool CanBegin
    {
        get
        {
            var now = Clock.UnscaledTime;
            // Another lesson was under way, or a window was open.
            if (now > _lastLook + 1.0 || Game.PopupManager.IsShowingPopup) _quietSince = now;
            _lastLook = now;
            return now > _quietSince + _patience && Game.GameState.Level <= LastLevel && Game.TutorialProgress is { IsIntroductionFinished: true, SkipsOptionalTutorials: false };
        }
    }

    public override TutorialStep? FindStep() => Window switch
    {
        null when FindReady() is { } building => new TutorialStep(Open) { Target = new TutorialTarget.InPark(building) },
        null when FindHungry() is { } home => new TutorialStep(Care) { Target = new TutorialTarget.InPark(home) },
        null when FindFullTill() is { } till => new TutorialStep(Collect) { Target = new TutorialTarget.InPark(till) },
        null when FindOpenWish() is not null => new TutorialStep(Letter) { Target = new TutorialTarget.Display(HUDRegionType.PersonalizedQuestsButton) },
        PersonalizedQuestsPopupRequest when FindOpenWish() is { } place => new TutorialStep(Wish) { Target = new TutorialTarget.WayToWish(place) },
        ShopPopupRequest or BuildingPopupRequest when FindWanted() is { } kind => new TutorialStep(Shop) { Target = new TutorialTarget.Offer(kind) },
        BuildConfirmPopupRequest { BuildingBuilderRequest.BuildingProperties: var carried } when carried == FindWanted() =>
            new TutorialStep(Place) { Target = new TutorialTarget.InWindow(TutorialWindowPart.Confirm) },
        _ => null,
    };

    /// <summary>Whoever needs no more hints has longer and longer peace from them; a wish that came true begins anew.</summary>
    public override void OnEnd() => _patience = Math.Min(LongestPatience, _patience * 2.0);

    /// <summary>Something can be done for it: what is being built only takes time.</summary>
    private int? FindOpenWish()
    {
        for (var i = 0; i < Game.WishManager.Places.Count; i++)
            if (Game.WishManager.Places[i].Wish is { HasGift: false, Current.Properties.Subject.Building: var kind } && !IsUnderWay(kind)) return i;
        return null;
    }

    private bool IsUnderWay(BuildingProperties? kind)
    {
        if (kind is null || Island is not { } island) return false;
        for (var i = 0; i < island.Buildings.Count; i++)
            if (island.Buildings[i] is Building { IsConstructing: true } building && building.BuildingProperties == kind) return true;
        return false;
    }

    /// <summary>What a wish is about, if he can build it.</summary>
    private BuildingProperties? FindWanted()
    {
        for (var i = 0; i < Game.WishManager.Places.Count; i++)
        {
            if (Game.WishManager.Places[i].Wish is not { HasGift: false, Current.Properties.Subject.Building: { } kind } || IsUnderWay(kind)) continue;
            if (kind.IsUnlocked(Game.GameState.Level) && !Game.BuildingsManager.IsBuildingLimitReached(kind)) return kind;
        }

        return null;
    }

    private Building? FindReady() => Island?.FindBuildings<Building>(static building => building.State == BuildingState.WaitingForConstructionFinish).FirstOrDefault();

    private HabitatBuilding? FindHungry()
    {
        if (Island is not { } island) return null;
        for (var i = 0; i < island.Buildings.Count; i++)
            if (island.Buildings[i] is HabitatBuilding { Lack: BuildingLack.Food } home && Game.GameState.CanAfford(home.NeedsModule.RequiredNeedsCost)) return home;
        return null;
    }

    private GridTile? FindFullTill()
    {
        if (Island is not { } island) return null;
        for (var i = 0; i < island.Buildings.Count; i++)
            if (island.Buildings[i] is Building { IsActive: true } and IGenerateProfit { ProfitModule: { HasProfitStacks: true, IsFull: true } }) return island.Buildings[i];
        return Game.IslandsManager.ZooEntranceProfitModule.IsFull ? island.FindBuilding<ZooEntranceBuilding>() : null;
    }
}
