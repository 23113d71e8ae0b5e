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

    private RoutineAction? _emotionProcess;
    private RoutineAction? _forcedHappyProcess;
    private RoutineAction? _highlightEmotionProcess;

    public event Action? EmotionChangedEvent;

    /// <summary>What he feels is worth a second look.</summary>
    public event Action? EmotionHighlightedEvent;

    /// <summary>He has been shown the way.</summary>
    public event Action? HelpGivenEvent;

    public WalkerEmotion? CurrentEmotion { get; private set; }

    /// <summary>He has just been helped, and nothing can spoil it.</summary>
    public bool IsForcedHappy => _forcedHappyProcess is { HasTimeLeft: true };

    public bool CanHaveProblematicEmotion =>
        Services.GameState.Level >= Numbers.GuestProblemProblematicEmotionUnlockLevel && _canHaveProblematicEmotion();

    private IReadOnlyList<WalkerEmotionProperties> AvailableEmotions => Numbers.AvailableEmotions;

    /// <summary>Another feeling, or the same again, unless something holds this one.</summary>
    public void TryRefreshEmotion()
    {
        if (_visitProcess is not { HasTimeLeft: true } || _emotionProcess is { HasTimeLeft: true } || IsForcedHappy) return;
        RefreshEmotion(emotion => IsJustified(emotion) && (!emotion.IsProblem || CanHaveProblematicEmotion));
    }

    /// <summary>For whoever wants to help somebody, when nobody needs it.</summary>
    public void BecomeAProblem()
    {
        if (CurrentEmotion is { IsProblem: true }) return;
        foreach (var process in (ReadOnlySpan<RoutineAction?>)[_forcedHappyProcess, _emotionProcess, _visitProcess]) process?.CancelAction();
        (_forcedHappyProcess, _emotionProcess, _visitProcess) = (null, null, null);
        RefreshEmotion(emotion => emotion.IsProblem && IsJustified(emotion));
    }

    public void UpdateEmotion(WalkerEmotionType emotionType, WalkerEmotionAngryProblem? problem = null)
    {
        if (AvailableEmotions.FirstOrDefault(emotion => emotion.EmotionType == emotionType) is { } properties) UpdateEmotion(properties, problem);
        else Log.Error($"There are no properties available for emotion '{emotionType}'");
    }

    /// <summary>Leads him to a building that has what he needs, or the player to the shop that sells one.</summary>
    public void TryHelpWithProblem()
    {
        if (CurrentEmotion?.SolvableProblem is { } problem)
        {
            problem.TryHelpWithProblem();
            return;
        }

        if (CurrentEmotion is not { } emotion || !WalkerEmotionToBuildingCategoryMapping.TryGetValue(emotion.EmotionType, out var categories)) return;
        var here = new GridIndex(Position);
        var nearest = Island.FindBuildings<Building>(building => IsServing(building, categories))
            .OrderBy(building => Math.Abs(building.Area.Index.U - here.U) + Math.Abs(building.Area.Index.V - here.V))
            .FirstOrDefault(TrySetDestination);
        if (nearest is not null)
        {
            _gate = null;
            emotion.OnHelpGiven(nearest.BuildingProperties.LocalizedName);
            HelpGivenEvent?.Invoke();
            return;
        }

        var kind = Services.Properties.BuildingPropertiesList.GetBuildings(GridObjectAvailability.Shop, BuildingType.AllBuildings)
            .FirstOrDefault(building => categories.Contains(building.BuildingCategory));
        Services.PopupManager.RequestSinglePopup(kind is null ? new ShopPopupRequest() : new ShopPopupRequest(kind));
    }

    private static bool IsServing(Building building, BuildingCategory[] categories) =>
        !building.IsSuspended && categories.Contains(building.BuildingProperties.BuildingCategory);

    private bool IsJustified(WalkerEmotionProperties emotion) => emotion.EmotionType != WalkerEmotionType.Angry || _canHaveAngryEmotion();

    private void RefreshEmotion(Func<WalkerEmotionProperties, bool> filter)
    {
        var candidates = AvailableEmotions.Where(emotion => emotion.Enabled && filter(emotion)).ToList();
        var chosen = candidates.PickRandom();
        WalkerEmotionAngryProblem? problem = null;
        if (chosen?.EmotionType == WalkerEmotionType.Angry && (problem = FindMissingDecoration()) is null)
        {
            candidates.Remove(chosen);
            chosen = candidates.PickRandom();
        }

        if (chosen is not null) UpdateEmotion(chosen, problem);
    }

    private WalkerEmotionAngryProblem? FindMissingDecoration()
    {
        var land = Island.ExpansionManager.TotalAvailableIndices;
        var problems = new List<WalkerEmotionAngryProblem>();
        if (Island.FindBuildings<Building>(IsDecoration).Count() < Quota(Numbers.GuestProblemNotEnoughDecorationsPercentage))
            problems.Add(new WalkerEmotionAngryProblem(WalkerEmotionAngryReason.LackOfDecorations));
        var quotaOfType = Quota(Numbers.GuestProblemNotEnoughDecorationsOfTypePercentage);
        problems.AddRange(RandomDecorationTypes
            .Where(type => Island.FindBuildings<DecorationBuilding>(decoration => decoration.DecorationType == type).Count() < quotaOfType)
            .Select(type => new WalkerEmotionAngryProblem(WalkerEmotionAngryReason.LackOfDecorationType, SpecificDecorationType: type)));
        return problems.PickRandom();

        int Quota(float share) => (int)MathF.Round(land * share);

        static bool IsDecoration(Building building) => building is DecorationBuilding;
    }

    private void UpdateEmotion(WalkerEmotionProperties properties, WalkerEmotionAngryProblem? problem)
    {
        if (!properties.Enabled || WalkerEmotionAssetCollection.GetAsset(properties.EmotionType) is not { } settings) return;
        CurrentEmotion?.Release();
        CurrentEmotion = new WalkerEmotion(
            settings.GetRandomLine(_dependencies, problem),
            properties,
            Services.RoutineRunner,
            problem is null ? null : WalkerEmotionProblem.Find(problem, _dependencies));
        ResetDestination();
        _emotionProcess?.CancelAction();
        _emotionProcess = properties.DurationRangeInSeconds is { } range ? After(range.PickRandom(), TryRefreshEmotion) : null;
        StayFor(_emotionProcess?.RemainingTimeSeconds ?? Numbers.GuestMinimumVisitDurationInSecondsAfterChangingEmotion);
        _highlightEmotionProcess?.CancelAction();
        _highlightEmotionProcess = null;
        if (Numbers.GuestHighlightedEmotions.Contains(properties.EmotionType)) WaitForHighlight();
        EmotionChangedEvent?.Invoke();
    }

    /// <summary>Nobody leaves in the middle of a feeling, but right before its end, so that no other begins.</summary>
    private void StayFor(double seconds)
    {
        if (_visitProcess is null) _visitProcess = After(seconds, Remove);
        else if (_visitProcess.RemainingTimeSeconds < seconds) _visitProcess.Reschedule(seconds - 1.0);
    }

    private void WaitForHighlight() => _highlightEmotionProcess = After(
        Numbers.GuestHighlightCurrentEmotionCooldownRangeInSeconds.PickRandom(),
        () =>
        {
            EmotionHighlightedEvent?.Invoke();
            WaitForHighlight();
        });

    private void OnProblemSolved()
    {
        _forcedHappyProcess?.CancelAction();
        _forcedHappyProcess = CurrentEmotion?.EmotionProperties.ProblemSolvedCooldownRangeInSeconds is { } range
            ? After(range.PickRandom(), TryRefreshEmotion)
            : null;
        Stats.GuestHelped();
        if (CurrentEmotion?.EmotionType == WalkerEmotionType.Angry) Stats.AngryGuestHelped();
        UpdateEmotion(WalkerEmotionType.Happy);
    }
}
