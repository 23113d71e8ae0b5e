namespace Brambleholt.Tutorials;

/// <summary>
/// Whoever hasn't done anything for a while in his first levels is shown one thing that waits: a new building, hungry animals, a
/// full till, what he has earned, a free chest, or a wish and the way to it. The pointer goes at once when he does something else.
/// Leaning back to watch the animals is no reason to be called: beyond the very first minutes only what he sees is pointed at, and late.
/// </summary>
public sealed class NextDeedTutorial : Tutorial
{
    private const int LastLevel = 5;
    private const int LevelWithLittleToWatch = 2;
    private const double ShortestPatience = 8.0;
    private const double PatienceWithWatchers = 15.0;
    private const double MostRestraint = 3.0;

    private const int Care = 1;
    private const int Collect = 2;
    private const int Letter = 3;
    private const int Way = 4;
    private const int Shop = 5;
    private const int Place = 6;
    private const int PutBack = 7;
    private const int Open = 8;
    private const int Gift = 9;
    private const int Book = 10;
    private const int Reward = 11;
    private const int Close = 12;
    private const int Unpack = 13;
    private const int Chest = 14;

    private double _lastLook;
    private double _quietSince;
    private double _restraint = 1.0;
    private Quest? _followed;
    private GridTile? _till;
    private TutorialStep? _begunWith;
    private bool _isDone;
    private TutorialTarget.Offer? _wanted;

    /// <summary>So many he has when what he follows has come true.</summary>
    private int? _enough;
    private Currencies? _tooDear;

    /// <summary>For it he wanted that: he is led to it again when he can pay.</summary>
    private Quest? _putOff;

    public NextDeedTutorial(Game game) : base(TutorialType.NextDeed, game)
    {
        game.WishManager.WishRemovedEvent += _ => _restraint = 1.0;
        game.GameState.CurrenciesMissingEvent += shortage => (_tooDear, _putOff) = (shortage.Price, _followed);
    }

    public override bool IsRepeatable => true;

    /// <summary>Whoever has just wanted something that is too dear wants to know where his coins are.</summary>
    public override bool MovesView => HasLittleToWatch || IsSaving;

    private bool HasLittleToWatch => Game.GameState.Level <= LevelWithLittleToWatch;

    private double Patience => _restraint * (HasLittleToWatch ? ShortestPatience : PatienceWithWatchers);

    public override bool CanBegin
    {
        get
        {
            var now = Clock.UnscaledTime;
            // Another lesson was under way, or a window was open.
            if (now > _lastLook + 1.0 || Game.PopupManager.IsShowingPopup) _quietSince = now;
            _lastLook = now;
            return (now > Math.Max(_quietSince, Game.TutorialManager.LastTouch) + Patience || IsBeginnerReading)
                && Game.GameState.Level <= LastLevel
                && Game.TutorialProgress is { IsIntroductionFinished: true, SkipsOptionalTutorials: false };
        }
    }

    /// <summary>The window tells who doesn't know where to begin to take the first letter: that is shown at once.</summary>
    private bool IsBeginnerReading => Window is PersonalizedQuestsPopupRequest
        && !Game.TutorialProgress.IsCompleted(TutorialType.UpgradeFirstFacility)
        && FindOpenWish() is not null;

    public override TutorialStep? FindStep()
    {
        var step = FindNext();
        _begunWith ??= step;
        if (Window is not null || step is null) return step;
        // The next thing may lie elsewhere: nobody is torn away from what he has just done.
        _isDone = !step.IsSameAs(_begunWith);
        return _isDone ? null : step;
    }

    /// <summary>Whoever leaves a hint alone has longer and longer peace from the next ones.</summary>
    protected override void OnEnd()
    {
        _restraint = _isDone ? 1.0 : Math.Min(MostRestraint, _restraint * 2.0);
        // Whatever he wants from now on has nothing to do with it.
        _followed = null;
    }

    private TutorialStep? FindNext() => Window switch
    {
        null when FindReady() is { } building => new TutorialStep(Open) { Target = new TutorialTarget.InPark(building) },
        null when FindCrate() is { } crate => new TutorialStep(Unpack) { Target = crate },
        null when FindHungry() is { } home => new TutorialStep(Care) { Target = new TutorialTarget.InPark(home) },
        null when FindAbandoned() is { } building => new TutorialStep(Care) { Target = new TutorialTarget.InPark(building) },
        null when FindTill() is { } till => new TutorialStep(Collect) { Target = new TutorialTarget.InPark(_till = till) },
        null when HasFreeChest => new TutorialStep(Chest) { Target = new TutorialTarget.OnShelf(ChestType.Free) },
        ShopPopupRequest when HasFreeChest && _begunWith is { Number: Chest } => _begunWith,
        null when Game.StoryManager.Main is { HasReward: true } => new TutorialStep(Book) { Target = new TutorialTarget.Display(HUDRegionType.StoryChapterButton) },
        null when Game.WishManager.GiftCount > 0 || _followed is null && FindOpenWish() is not null =>
            new TutorialStep(Letter) { Target = new TutorialTarget.Display(HUDRegionType.PersonalizedQuestsButton) },
        // What he doesn't see he can be led to from there, if he likes.
        null when _followed is null && FindStoryQuest() is not null =>
            new TutorialStep(Book) { Target = new TutorialTarget.Display(HUDRegionType.StoryChapterButton) },
        StoryChapterPopupRequest when Game.StoryManager.Main is { HasReward: true } =>
            new TutorialStep(Reward) { Target = new TutorialTarget.InWindow(TutorialWindowPart.StoryReward) },
        PersonalizedQuestsPopupRequest when Game.WishManager.GiftCount > 0 => new TutorialStep(Gift) { Target = new TutorialTarget.InWindow(TutorialWindowPart.OpenGift) },
        // A second tap on the till has opened this.
        BuildingPopupRequest { Building: { } shown } when shown == _till => new TutorialStep(Close) { Target = new TutorialTarget.InWindow(TutorialWindowPart.Close) },
        not null when IsPutOff(_followed) => LeadOut(),
        StoryChapterPopupRequest when FindStoryQuest() is { } quest => Follow(quest, new TutorialTarget.InWindow(TutorialWindowPart.WayOfStory)),
        PersonalizedQuestsPopupRequest when FindOpenWish() is { } place => Follow(Game.WishManager.Places[place].Wish!.Current!, new TutorialTarget.WayToWish(place)),
        ShopPopupRequest request when IsStillWished => LeadThrough(request),
        BuildingPopupRequest { Building: null, BuildingProperties: var shown } when shown == _wanted?.Building && IsStillWished => new TutorialStep(Shop) { Target = _wanted },
        PurchaseAnimalPopupRequest { Animal: var shown } when shown == _wanted?.GridObject =>
            new TutorialStep(Shop) { Target = new TutorialTarget.InWindow(TutorialWindowPart.Adopt) },
        BuildConfirmPopupRequest { BuildingBuilderRequest.BuildingProperties: var carried } when carried == _wanted?.Building => PlaceOrPutBack(),
        BuildHabitatObjectConfirmPopupRequest { HabitatObjectBuilderRequest.HabitatGridObjectProperties: var carried } when carried == _wanted?.GridObject => PlaceOrPutBack(),
        _ => null,
    };

    /// <summary>What he wanted costs more than he has: the tills come first.</summary>
    private bool IsSaving => _tooDear is { } price && !Game.GameState.CanAfford(price);

    private bool IsPutOff(Quest? quest) => quest is not null && quest == _putOff && IsSaving;

    private bool HasFreeChest => Game.ChestManager.CanOpenChest(ChestType.Free);

    private bool IsStillWished => _followed is { State: QuestState.InProgress } && !IsPutOff(_followed);

    private bool WantsMore => IsStillWished && CountWanted() < _enough;

    protected override bool HasEnough(BuildingProperties building) => building == _wanted?.Building && !WantsMore;

    protected override void OnBegin() => (_followed, _wanted, _enough, _till, _begunWith, _isDone) = (null, null, null, null, null, false);

    private TutorialStep Follow(Quest quest, TutorialTarget way)
    {
        _followed = quest;
        return new TutorialStep(Way) { Target = way };
    }

    private Quest? FindStoryQuest() => Game.StoryManager.Main?.OpenQuests.FirstOrDefault(quest => !IsPutOff(quest));

    /// <summary>The wish has opened the shop at what it is about.</summary>
    private TutorialStep? LeadThrough(ShopPopupRequest request)
    {
        _wanted = request.BuildingProperties is { } building ? new TutorialTarget.Offer(building)
            : request.HabitatGridObjectProperties is { } resident ? new TutorialTarget.Offer(GridObject: resident)
            : _wanted;
        if (_wanted is null) return null;
        _enough ??= CountWanted() + (int)(_followed!.TargetAmount - _followed.Progress);
        return new TutorialStep(Shop) { Target = _wanted };
    }

    /// <summary>Back to the tills. That he has too little is said in a window of its own, which he closes first.</summary>
    private TutorialStep? LeadOut() => Window switch
    {
        _ when _wanted is null => null,
        ShopPopupRequest or BuildingPopupRequest { Building: null } or PurchaseAnimalPopupRequest => new TutorialStep(Close) { Target = new TutorialTarget.InWindow(TutorialWindowPart.Close) },
        BuildConfirmPopupRequest or BuildHabitatObjectConfirmPopupRequest => new TutorialStep(PutBack) { Target = new TutorialTarget.InWindow(TutorialWindowPart.Cancel) },
        _ => TutorialStep.Waiting,
    };

    /// <summary>The next one is offered at once, wished for or not.</summary>
    private TutorialStep PlaceOrPutBack() => WantsMore
        ? new TutorialStep(Place) { Target = new TutorialTarget.InWindow(TutorialWindowPart.Confirm) }
        : new TutorialStep(PutBack) { Target = new TutorialTarget.InWindow(TutorialWindowPart.Cancel) };

    private int CountWanted() => _wanted switch
    {
        { Building: { } building } => Game.BuildingsManager.GetTotalBuildingCount(building),
        { GridObject: { } gridObject } => Game.HabitatGridObjectsManager.StatsTrackers.GetTracker(gridObject).TotalCountOnIsland,
        _ => 0,
    };

    /// <summary>Something can be done for it: what is being built only takes time.</summary>
    private int? FindOpenWish()
    {
        for (var i = 0; i < Game.WishManager.Places.Count; i++)
            if (Game.WishManager.Places[i].Wish is { HasGift: false, Current: { } goal }
                && !IsPutOff(goal)
                && !IsUnderWay(goal.Properties.Subject))
            {
                return i;
            }

        return null;
    }

    private bool IsInSight(GridTile thing) => MovesView || Island!.CameraOperator.IsInSight(thing.Area.Center);

    private Building? FindReady() =>
        Island?.FindBuildings<Building>(building => building.State == BuildingState.WaitingForConstructionFinish && IsInSight(building))
            .FirstOrDefault();

    private TutorialTarget.Crate? FindCrate()
    {
        if (Island is not { } island) return null;
        for (var i = 0; i < island.Buildings.Count; i++)
        {
            if (island.Buildings[i] is not HabitatBuilding home || !IsInSight(home)) continue;
            foreach (var content in home.Grid.AllGridObjects)
                if (content.CurrentObjectState == ObjectState.ReadyForReveal) return new TutorialTarget.Crate(home, content);
        }

        return null;
    }

    private HabitatBuilding? FindHungry()
    {
        if (Island is not { } island) return null;
        for (var i = 0; i < island.Buildings.Count; i++)
            if (island.Buildings[i] is HabitatBuilding { Lack: BuildingLack.Food } home
                && IsInSight(home)
                && Game.GameState.CanAfford(home.NeedsModule.RequiredNeedsCost))
            {
                return home;
            }

        return null;
    }

    /// <summary>It only needs somebody to be moved closer, as its sign explains.</summary>
    private Building? FindAbandoned() =>
        Island?.FindBuildings<Building>(building => building.Lack is BuildingLack.Zookeepers or BuildingLack.Power && IsInSight(building) && building.FindUselessProvider() is not null)
            .FirstOrDefault();

    private GridTile? FindTill()
    {
        if (Island is not { } island) return null;
        for (var i = 0; i < island.Buildings.Count; i++)
            if (island.Buildings[i] is Building { IsActive: true } and IGenerateProfit { ProfitModule: { HasProfitStacks: true } till }
                && (IsStillWished || IsSaving || till.IsFull)
                && IsInSight(island.Buildings[i]))
            {
                return island.Buildings[i];
            }

        return Game.IslandsManager.ZooEntranceProfitModule.IsFull ? island.FindBuilding<ZooEntranceBuilding>(IsInSight) : null;
    }
}
