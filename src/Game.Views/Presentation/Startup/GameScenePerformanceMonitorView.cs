namespace Brambleholt.Presentation;

/// <summary>Counts the frames of each second for the monitor. Seconds in which something loads, or nobody can see the game, tell nothing.</summary>
public sealed class GameScenePerformanceMonitorView : Component
{
    private const float SampleSeconds = 1f;

    private PerformanceMonitor? _performanceMonitor;
    private IslandsManagerView? _islandsManagerView;
    private int _frames;
    private float _time;
    private bool _isDisturbed;

    private bool IsShowingLoadingScreen => Loader.IsLoading || _islandsManagerView!.IsLoading;

    public void Initialize(PerformanceMonitor performanceMonitor, IslandsManagerView islandsManagerView) =>
        (_performanceMonitor, _islandsManagerView) = (performanceMonitor, islandsManagerView);

    protected override void OnFrame()
    {
        if (_performanceMonitor is null) return;
        _frames++;
        _time += Clock.UnscaledDelta;
        _isDisturbed |= IsShowingLoadingScreen || App.IsPaused || !App.HasFocus;
        if (_time < SampleSeconds) return;
        if (!_isDisturbed) _performanceMonitor.CreateFrameRateSample(_frames, _time);
        (_frames, _time, _isDisturbed) = (0, 0f, false);
    }

    /// <summary>In a window that nobody looks at there are fewer frames on purpose, and on the return there is much to do at once.</summary>
    protected override void OnFocus(bool focused) => _isDisturbed = true;

    protected override void OnDestroy() => _performanceMonitor?.ClearSamples();
}
