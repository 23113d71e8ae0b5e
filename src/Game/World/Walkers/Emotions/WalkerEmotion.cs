namespace Brambleholt.World;

/// <summary>What a guest feels just now, and says about it. Some feelings are problems, with which the player can help.</summary>
public sealed class WalkerEmotion
{
    private readonly ILocalizedString _line;
    private readonly RoutineAction? _requestHelpProcess;
    private ILocalizedString? _helpStatusLine;

    public WalkerEmotion(
        ILocalizedString line, WalkerEmotionProperties properties, RoutineRunner routineRunner, WalkerEmotionProblem? solvableProblem = null)
    {
        (_line, EmotionProperties, SolvableProblem) = (line, properties, solvableProblem);
        if (properties is { IsProblem: true, RequestHelpRangeInSeconds: { } range })
            _requestHelpProcess = new RoutineAction(routineRunner, range.PickRandom(), TrySetHelpNeeded);
    }

    public event Action? HelpStatusChangedEvent;

    public WalkerEmotionProperties EmotionProperties { get; }

    public WalkerEmotionType EmotionType => EmotionProperties.EmotionType;

    public bool IsProblem => EmotionProperties.IsProblem;

    /// <summary>Something in the park to be mended; whoever is merely hungry has none.</summary>
    public WalkerEmotionProblem? SolvableProblem { get; }

    public bool NeedsHelp { get; private set; }

    public ILocalizedString CurrentStatus => _helpStatusLine ?? _line;

    public void TrySetHelpNeeded()
    {
        if (NeedsHelp) return;
        _requestHelpProcess?.CancelAction();
        NeedsHelp = true;
        HelpStatusChangedEvent?.Invoke();
    }

    /// <summary>He has lost the way that he was shown.</summary>
    public void TryRefreshHelpNeeded()
    {
        if (_helpStatusLine is null) return;
        _helpStatusLine = null;
        TrySetHelpNeeded();
    }

    public void OnHelpGiven(ILocalizedString buildingName)
    {
        _helpStatusLine = Localization.Format(Localization.Key("on_my_way_to_x"), buildingName);
        _requestHelpProcess?.CancelAction();
        NeedsHelp = false;
        HelpStatusChangedEvent?.Invoke();
    }

    public void Release() => _requestHelpProcess?.CancelAction();
}
