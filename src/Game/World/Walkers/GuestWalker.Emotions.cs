namespace Brambleholt.World;

/// <summary>How he feels: one feeling at a time, which passes, or is helped.</summary>
public sealed partial class GuestWalker
{
    /// <summary>Decorations that guests can miss.</summary>
    private static readonly DecorationType[] RandomDecorationTypes =
    [
        DecorationType.Tree, DecorationType.Bush, DecorationType.Lantern, DecorationType.Bench,
        DecorationType.Fountain, DecorationType.Statue, DecorationType.TrashCan,
    ];

    private static readonly Dictionary<WalkerEmotionType, BuildingCategory[]> WalkerEmotionToBuildingCategoryMapping = new()
    {
        [WalkerEmotionType.Hungry] = [BuildingCategory.Food],
        [WalkerEmotionType.Thirsty] = [BuildingCategory.Drinks],
        [WalkerEmotionType.Nauseous] = [BuildingCategory.Toilets, BuildingCategory.FirstAid],
        [WalkerEmotionType.ToiletUrge] = [BuildingCategory.Toilets],
        [WalkerEmotionType.Tired] = [BuildingCategory.RestingSpot],
    };

    private readonly WalkerEmotion _emotion;
    private DateTime? _emotionEnd;
    private DateTime? _forcedHappyEnd;
    private DateTime? _nextHighlight;

    public event Action? EmotionChangedEvent;

    /// <summary>What he feels is worth a second look.</summary>
    public event Action? EmotionHighlightedEvent;

    /// <summary>He has been shown the way.</summary>
    public event Action? HelpGivenEvent;

    /// <summary>Always the same object, whatever he feels: dozens of guests change their minds all the time.</summary>
    public WalkerEmotion? CurrentEmotion { get; private set; }

    /// <summary>He has just been helped, and nothing can spoil it.</summary>
    public bool IsForcedHappy => IsToCome(_forcedHappyEnd);

    public bool CanHaveProblematicEmotion =>
        Services.GameState.Level >= Numbers.GuestProblemProblematicEmotionUnlockLevel && _canHaveProblematicEmotion();

    private IReadOnlyList<WalkerEmotionProperties> AvailableEmotions => Numbers.AvailableEmotions;

    /// <summary>Another feeling, or the same again, unless something holds this one.</summary>
    public void TryRefreshEmotion()
    {
        if (IsToCome(_visitEnd) && !IsToCome(_emotionEnd) && !IsForcedHappy) RefreshEmotion(mustBeProblem: false);
    }

    /// <summary>For whoever wants to help somebody, when nobody needs it.</summary>
    public void BecomeAProblem()
    {
        if (CurrentEmotion is { IsProblem: true }) return;
        _forcedHappyEnd = _emotionEnd = _visitEnd = null;
        RefreshEmotion(mustBeProblem: true);
    }

    public void UpdateEmotion(WalkerEmotionType emotionType, WalkerEmotionAngryProblem? problem = null)
    {
        if (Numbers.FindEmotion(emotionType) is { } properties) UpdateEmotion(properties, problem);
        else Log.Error($"There are no properties available for emotion '{emotionType}'");
    }

    /// <summary>Lets the player show him a building that has what he needs, or leads to the shop that sells one.</summary>
    public void TryHelpWithProblem()
    {
        if (CurrentEmotion?.SolvableProblem is { } problem)
        {
            problem.TryHelpWithProblem();
            return;
        }

        if (CurrentEmotion is not { } emotion || !WalkerEmotionToBuildingCategoryMapping.TryGetValue(emotion.EmotionType, out var categories)) return;
        var places = Island.FindBuildings<Building>(building => categories.Contains(building.BuildingProperties.BuildingCategory)).ToHashSet<IGridObject>();
        if (places.Count > 0)
        {
            Services.PopupManager.RequestSinglePopup(new GuideGuestPopupRequest(this, places));
            ShowPlace(places);
            return;
        }

        var kind = Services.Properties.BuildingPropertiesList.GetBuildings(GridObjectAvailability.Shop, BuildingType.AllBuildings)
            .FirstOrDefault(building => categories.Contains(building.BuildingCategory));
        Services.PopupManager.RequestSinglePopup(kind is null ? new ShopPopupRequest() : new ShopPopupRequest(kind));
    }

    /// <summary>At least one that will do is in view: the nearest that is open and that he can walk to.</summary>
    private void ShowPlace(IEnumerable<IGridObject> places)
    {
        var camera = Island.CameraOperator;
        var open = places.Where(place => place is Building { IsSuspended: false } && CanReach(place)).ToList();
        if (open.Count > 0 && !open.Exists(place => camera.IsInSight(place.Area.Center))) camera.ScrollTo(open.MinBy(place => place.Area.Center.DistanceTo(Position))!.Area);
    }

    private static bool IsServing(Building building, BuildingCategory[] categories) =>
        !building.IsSuspended && categories.Contains(building.BuildingProperties.BuildingCategory);

    private void RefreshEmotion(bool mustBeProblem)
    {
        var chosen = PickEmotion(mustBeProblem, _canHaveAngryEmotion());
        WalkerEmotionAngryProblem? problem = null;
        if (chosen?.EmotionType == WalkerEmotionType.Angry && (problem = FindMissingDecoration()) is null) chosen = PickEmotion(mustBeProblem, canBeAngry: false);
        if (chosen is not null) UpdateEmotion(chosen, problem);
    }

    private WalkerEmotionProperties? PickEmotion(bool mustBeProblem, bool canBeAngry)
    {
        var canBeProblem = mustBeProblem || CanHaveProblematicEmotion;
        var chosen = new RandomChoice<WalkerEmotionProperties>();
        for (var i = 0; i < AvailableEmotions.Count; i++)
        {
            var emotion = AvailableEmotions[i];
            if (emotion.IsProblem && !mustBeProblem && _isProblemCommon?.Invoke(emotion.EmotionType) == true) continue;
            if (!emotion.Enabled || (emotion.IsProblem ? !canBeProblem : mustBeProblem) || (emotion.EmotionType == WalkerEmotionType.Angry && !canBeAngry)) continue;
            chosen.Offer(emotion);
        }

        return chosen.Picked;
    }

    private WalkerEmotionAngryProblem? FindMissingDecoration()
    {
        var land = Island.ExpansionManager.TotalAvailableIndices;
        var problems = new List<WalkerEmotionAngryProblem>();
        if (Island.FindBuildings<Building>(IsDecoration).Count() < Quota(Numbers.GuestProblemNotEnoughDecorationsPercentage))
            problems.Add(new WalkerEmotionAngryProblem(WalkerEmotionAngryReason.LackOfDecorations));
        // In a small park nobody expects one of each; in a large one a single bench is a bench.
        if (Quota(Numbers.GuestProblemNotEnoughDecorationsOfTypePercentage) > 0)
        {
            problems.AddRange(RandomDecorationTypes
                .Where(type => Island.FindBuilding<Building>(building => IsDecorationOfType(building, type)) is null)
                .Select(type => new WalkerEmotionAngryProblem(WalkerEmotionAngryReason.LackOfDecorationType, SpecificDecorationType: type)));
        }

        return problems.PickRandom();

        int Quota(float share) => (int)MathF.Round(land * share);

        static bool IsDecoration(Building building) => building is DecorationBuilding;
    }

    /// <summary>Nobody minds whether a bin is there to be pretty or to be emptied.</summary>
    internal static bool IsDecorationOfType(Building building, DecorationType? type) =>
        building is DecorationBuilding decoration ? decoration.DecorationType == type : type == DecorationType.TrashCan && building is TrashCanBuilding;

    private void UpdateEmotion(WalkerEmotionProperties properties, WalkerEmotionAngryProblem? problem)
    {
        if (!properties.Enabled || WalkerEmotionAssetCollection.GetAsset(properties.EmotionType) is null) return;
        _emotion.Begin(properties, problem);
        CurrentEmotion = _emotion;
        ResetDestination();
        var duration = properties.DurationRangeInSeconds?.PickRandom();
        _emotionEnd = duration is { } seconds ? After(seconds) : null;
        StayFor(duration ?? Numbers.GuestMinimumVisitDurationInSecondsAfterChangingEmotion);
        _nextHighlight = Numbers.GuestHighlightedEmotions.Contains(properties.EmotionType) ? PickNextHighlight() : null;
        EmotionChangedEvent?.Invoke();
    }

    /// <summary>Nobody leaves in the middle of a feeling, but right before its end, so that no other begins.</summary>
    private void StayFor(double seconds)
    {
        if (_visitEnd is null) _visitEnd = After(seconds);
        else if (_visitEnd < After(seconds)) _visitEnd = After(seconds - 1.0);
    }

    private DateTime PickNextHighlight() => After(Numbers.GuestHighlightCurrentEmotionCooldownRangeInSeconds.PickRandom());

    private void HighlightEmotion()
    {
        EmotionHighlightedEvent?.Invoke();
        _nextHighlight = PickNextHighlight();
    }

    private void OnProblemSolved()
    {
        _forcedHappyEnd = CurrentEmotion?.EmotionProperties.ProblemSolvedCooldownRangeInSeconds is { } range ? After(range.PickRandom()) : null;
        Stats.GuestHelped();
        if (CurrentEmotion?.EmotionType == WalkerEmotionType.Angry) Stats.AngryGuestHelped();
        UpdateEmotion(WalkerEmotionType.Happy);
    }
}
