/*
 * Turns the events of a WeatherManager into views that fade in and out. A change first sends the
 * current weather away, then looks up or builds the view of the new one and enters it. Initialize
 * has to run once before anything is shown; OnDestroy stops the manager and lets go of its events.
 */
namespace Brambleholt.Presentation;

/// <summary>Shows an island's weather as it changes. Hangs on the camera.</summary>
public sealed class WeatherManagerView : Component
{
    private readonly Dictionary<WeatherType, WeatherStateView> _stateViews = [];
    private WeatherManager? _weatherManager;
    private Timing _timing = null!;
    private WeatherType _currentState;

    public required Camera Camera { get; init; }

    public void Initialize(WeatherManager weatherManager, Timing timing)
    {
        (_weatherManager, _timing) = (weatherManager, timing);
        WeatherTemplates.BuildCloudShadows(Node, Camera);
        // Subscribed before StartState, so that a weather announced while starting is not missed.
        weatherManager.StateChangedEvent += OnStateChanged;
        weatherManager.StateExpiredEvent += OnStateExpired;
        weatherManager.StartState();
    }

    protected override void OnDestroy()
    {
        if (_weatherManager is null) return;
        _weatherManager.StopState();
        _weatherManager.StateChangedEvent -= OnStateChanged;
        _weatherManager.StateExpiredEvent -= OnStateExpired;
    }

    private void OnStateChanged(WeatherType type, double startTime, bool instant)
    {
        // The old weather must leave before _currentState is overwritten, or nobody would know
        // which view to fade out.
        OnStateExpired();
        _currentState = type;
        if (type != WeatherType.Default) GetStateView(type)?.EnterState(instant, startTime);
    }

    private void OnStateExpired()
    {
        if (_currentState != WeatherType.Default) GetStateView(_currentState)?.ExitStateAnimated();
        _currentState = WeatherType.Default;
    }

    private WeatherStateView? GetStateView(WeatherType type)
    {
        // Views are kept after their weather has gone, so one that returns is only switched on
        // again.
        if (_stateViews.TryGetValue(type, out var view)) return view;
        if (WeatherAssetCollection.GetAsset(type) is not { } looks) return null;
        view = WeatherTemplates.Build(Node, Camera, type.ToString(), looks);
        view.Initialize(_timing);
        _stateViews.Add(type, view);
        return view;
    }
}
