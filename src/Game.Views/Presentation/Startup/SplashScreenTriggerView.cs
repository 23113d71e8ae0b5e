/*
 * Shows the splash over a running park after a long pause. OnPause notes when the pause began and,
 * on the return, measures how long it was; if ShouldShowSplashScreen agrees, input is disabled,
 * the cover switched on and the intro started. The state changes of the animation lead on from
 * there: the intro's end starts the outro, and the outro's end hides the cover and gives input
 * back. Initialize must run before any of this can happen.
 */
namespace Brambleholt.Presentation;

/// <summary>Who comes back after a long while is greeted by the splash once more, instead of falling straight into the park.</summary>
public sealed class SplashScreenTriggerView : Component
{
    /// <summary>
    /// Disabling and enabling hand over this same request, so that the one takes back the other.
    /// </summary>
    private static readonly InputDisableRequest InputDisableRequest = new(InputDisableRequestSource.SplashScreen, InputHandlerFlags.IslandAndWorldMap);

    private CriticalProcesses? _criticalProcesses;
    /// <summary>
    /// Tested for null before the other fields are read, so a return before Initialize shows
    /// nothing.
    /// </summary>
    private SplashScreenTriggerProperties? _properties;
    private FeatureFlagProperties? _featureFlagProperties;
    private InputDisableRequestHandler? _inputDisableRequestHandler;
    private DateTime? _pauseTime;

    public required Node AnimationRoot { get; init; }

    public required SplashScreenAnimationView SplashScreenAnimationView { get; init; }

    public void Initialize(
        CriticalProcesses criticalProcesses,
        SplashScreenTriggerProperties properties,
        FeatureFlagProperties featureFlagProperties,
        InputDisableRequestHandler inputDisableRequestHandler)
    {
        (_criticalProcesses, _properties) = (criticalProcesses, properties);
        (_featureFlagProperties, _inputDisableRequestHandler) = (featureFlagProperties, inputDisableRequestHandler);
        SplashScreenAnimationView.LoadingStateChangedEvent += OnSplashScreenAnimationStateChanged;
        HideSplashScreenAnimation();
    }

    protected override void OnPause(bool paused)
    {
        // Read before the field is overwritten; it is null when no pause came first, and then
        // nothing is measured.
        var pausedAt = _pauseTime;
        _pauseTime = paused ? AntiCheatDateTime.UtcNow : null;
        if (!paused && pausedAt is { } time && ShouldShowSplashScreen(AntiCheatDateTime.UtcNow - time)) ShowSplashScreenAnimation();
    }

    protected override void OnDestroy() => SplashScreenAnimationView.LoadingStateChangedEvent -= OnSplashScreenAnimationStateChanged;

    /// <summary>A park that is begun afresh brings its own.</summary>
    private bool ShouldShowSplashScreen(TimeSpan away) =>
        _properties is not null
        && !_featureFlagProperties!.SessionRestarterEnabled
        && !_criticalProcesses!.HasCriticalProcess
        && away.TotalSeconds > _properties.ShowAfterReturnFromBackgroundSeconds;

    private void ShowSplashScreenAnimation()
    {
        _inputDisableRequestHandler!.RequestDisableInput(InputDisableRequest);
        AnimationRoot.SetActive(true);
        SplashScreenAnimationView.StartIntroAnimation();
    }

    private void HideSplashScreenAnimation()
    {
        _inputDisableRequestHandler!.RequestEnableInput(InputDisableRequest);
        AnimationRoot.SetActive(false);
    }

    /// <summary>
    /// StartOutroAnimation sets the state from within this handler, so it is called once more with
    /// Outro, which needs no answer.
    /// </summary>
    private void OnSplashScreenAnimationStateChanged(SplashScreenAnimationView.State state)
    {
        // Nothing is loading here, so it goes as soon as it has come.
        if (state == SplashScreenAnimationView.State.Loading) SplashScreenAnimationView.StartOutroAnimation();
        else if (state == SplashScreenAnimationView.State.Finished) HideSplashScreenAnimation();
    }
}
