namespace Brambleholt.World;

/// <summary>What a guest feels just now, and says about it. Some feelings are problems, with which the player can help.</summary>
/// <param name="findGuest">Where he is.</param>
public sealed class WalkerEmotion(WalkerDependencies dependencies, Func<GridPoint> findGuest)
{
    private ILocalizedString? _line;
    private ILocalizedString? _helpStatusLine;
    private DateTime? _endOfPatience;

    public event Action? HelpStatusChangedEvent;

    public WalkerEmotionProperties EmotionProperties { get; private set; } = null!;

    public WalkerEmotionType EmotionType => EmotionProperties.EmotionType;

    public bool IsProblem => EmotionProperties.IsProblem;

    /// <summary>Why he is angry, if he is.</summary>
    public WalkerEmotionAngryProblem? AngryProblem { get; private set; }

    /// <summary>Something in the park to be mended; whoever is merely hungry has none.</summary>
    public WalkerEmotionProblem? SolvableProblem { get; private set; }

    public bool NeedsHelp { get; private set; }

    /// <summary>The player has shown him the way.</summary>
    public bool IsHelpGiven { get; private set; }

    /// <summary>There is something to do for him, whether he asks for it or not.</summary>
    public bool IsAwaitingHelp => IsProblem && !IsHelpGiven;

    /// <summary>He thinks of something to say when he is first asked.</summary>
    public ILocalizedString CurrentStatus =>
        _helpStatusLine ?? (_line ??= WalkerEmotionAssetCollection.GetAsset(EmotionType)!.GetRandomLine(dependencies, AngryProblem));

    public void Begin(WalkerEmotionProperties properties, WalkerEmotionAngryProblem? angryProblem)
    {
        (EmotionProperties, AngryProblem) = (properties, angryProblem);
        (_line, _helpStatusLine, NeedsHelp, IsHelpGiven) = (null, null, false, false);
        SolvableProblem = angryProblem is null ? null : WalkerEmotionProblem.Find(angryProblem, dependencies, findGuest);
        _endOfPatience = properties is { IsProblem: true, RequestHelpRangeInSeconds: { } range } ? AntiCheatDateTime.UtcNow.AddSeconds(range.PickRandom()) : null;
    }

    /// <summary>For a while he says nothing; then he asks for help.</summary>
    public void Bear(DateTime now)
    {
        if (_endOfPatience <= now) TrySetHelpNeeded();
    }

    public void TrySetHelpNeeded()
    {
        if (NeedsHelp) return;
        _endOfPatience = null;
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
        _endOfPatience = null;
        (NeedsHelp, IsHelpGiven) = (false, true);
        HelpStatusChangedEvent?.Invoke();
    }
}
