namespace Brambleholt.Tutorials;

/// <summary>
/// Whoever hasn't done anything for a while in his first levels is shown what waits: a new building, hungry animals, a full till,
/// then a wish and the way to it. The pointer goes at once when he does something else.
/// </summary>
public sealed class NextDeedTutorial(Game game) : Tutorial(TutorialType.NextDeed, game)
{
    private const int LastLevel = 3;
    private const double Patience = 8.0;

    private const int Care = 1;
    private const int Collect = 2;
    private const int Letter = 3;
    private const int Wish = 4;
    private const int Shop = 5;
    private const int Place = 6;
    private const int PutBack = 7;
    private const int Open = 8;

    private readonly Game _game = game;
    private double _lastLook;
    private double _quietSince;

    public override bool IsRepeatable => true;

    public override bool CanBegin
    {
        get
        {
            var now = Clock.UnscaledTime;
            // Another lesson was under way, or a window was open.
            if (now > _lastLook + 1.0 || _game.PopupManager.IsShowingPopup) _quietSince = now;
            _lastLook = now;
            return now > _quietSince + Patience && _game.GameState.Level <= LastLevel && _game.TutorialProgress is { IsIntroductionFinished: true, SkipsOptionalTutorials: false };
        }
    }

    public override TutorialStep? FindStep() => Window switch
    {
        null when FindReady() is { } building => new TutorialStep(Open) { Target = new TutorialTarget.InPark(building) },
        null when FindHungry() is { } home => new TutorialStep(Care) { Target = new TutorialTarget.InPark(home) },
        null when FindFullTill() is { } till => new TutorialStep(Collect) { Target = new TutorialTarget.InPark(till) },
        null when Heard == 0 && HasWish() => new TutorialStep(Letter) { Target = new TutorialTarget.Display(HUDRegionType.PersonalizedQuestsButton) },
        PersonalizedQuestsPopupRequest => new TutorialStep(Wish) { Target = new TutorialTarget.InWindow(TutorialWindowPart.GoToWish) },
        ShopPopupRequest or BuildingPopupRequest when FindWanted() is { } kind => new TutorialStep(Shop) { Target = new TutorialTarget.Offer(kind) },
        BuildConfirmPopupRequest { BuildingBuilderRequest.BuildingProperties: var carried } => carried == FindWanted()
            ? new TutorialStep(Place) { Target = new TutorialTarget.InWindow(TutorialWindowPart.Confirm) }
            : new TutorialStep(PutBack) { Target = new TutorialTarget.InWindow(TutorialWindowPart.Cancel) },
        _ => null,
    };

    private bool HasWish()
    {
        for (var i = 0; i < Game.WishManager.Places.Count; i++)
            if (Game.WishManager.Places[i].Wish is { HasGift: false }) return true;
        return false;
    }

    /// <summary>What a wish is about, if he can build it.</summary>
    private BuildingProperties? FindWanted()
    {
        for (var i = 0; i < Game.WishManager.Places.Count; i++)
        {
            if (Game.WishManager.Places[i].Wish is not { HasGift: false, Current.Properties.Subject.Building: { } kind }) continue;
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
