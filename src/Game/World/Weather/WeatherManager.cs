/*
 * Switches an island between pauses, which are WeatherType.Default, and weather drawn by weight.
 * SetState records type, start and duration, tells the listeners and starts a routine that waits
 * for the end and then begins the next state. StopState ends only the waiting; the recorded times
 * stay, so a later StartState can go on from them. While _isEnabled is false no state begins; the
 * performance feature, the player's level and the island's weather types decide it.
 */
using System.Collections;

namespace Brambleholt.World;

/// <summary>
/// One island's weather: now and then some, and long pauses between. It begins when somebody looks at the island, and
/// changes nothing but the view.
/// </summary>
public sealed class WeatherManager
{
    private readonly Timing _timing;
    private readonly RoutineRunner _routineRunner;
    private readonly PerformanceListener _performanceListener;
    private readonly GameState _gameState;
    private readonly WeatherProperties _weatherProperties;
    /// <summary>
    /// Filled only in the constructor. It stays empty for an island that has no entry, and
    /// CanBeEnabled is then false for good.
    /// </summary>
    private readonly WeightedList<WeatherTypeProperties> _weatherTypes = new();
    private bool _isEnabled;
    private double _stateStartTime;
    private float _stateDuration;
    /// <summary>
    /// Not null while a state is being waited out; StartState and StopState tell by it whether the
    /// weather is running.
    /// </summary>
    private IEnumerator? _waitRoutine;

    public WeatherManager(
        Timing timing, RoutineRunner routineRunner, PerformanceListener performanceListener, GameState gameState, WeatherProperties weatherProperties,
        IslandId islandId)
    {
        (_timing, _routineRunner, _performanceListener) = (timing, routineRunner, performanceListener);
        (_gameState, _weatherProperties) = (gameState, weatherProperties);
        if (weatherProperties.Islands.Find(island => island.IslandId == islandId) is { } island)
        {
            foreach (var type in weatherProperties.Types)
                if (island.WeatherTypes.Contains(type.WeatherType)) _weatherTypes.Add(type, type.Weight);
        }

        // Starts in a pause that counts from now, although nobody waits for it yet. Made at 100
        // with a pause of 60, the island still has 30 seconds of it left when first looked at at
        // 130.
        _stateStartTime = timing.GameTime;
        _stateDuration = PickPause();
        performanceListener.FeatureToggledEvent += OnFeatureToggled;
        gameState.LevelUpEvent += OnLevelUp;
        _isEnabled = CanBeEnabled;
    }

    /// <summary>The weather, when it began in game time, and whether it is simply there instead of drawing up.</summary>
    public event Action<WeatherType, double, bool>? StateChangedEvent;

    /// <summary>
    /// Raised when StopState ends a running wait, even if the state had time left. A state that
    /// runs out by itself raises StateChangedEvent for the next one instead.
    /// </summary>
    public event Action? StateExpiredEvent;

    /// <summary>As it is, or was when somebody last looked: it goes on from there.</summary>
    public WeatherType CurrentWeatherType { get; private set; }

    public bool IsStateExpired => _timing.GameTime > _stateStartTime + _stateDuration;

    private bool CanBeEnabled =>
        _performanceListener.IsFeatureActive && _gameState.Level >= _weatherProperties.MinimumLevel && _weatherTypes.Count > 0;

    /// <summary>Somebody looks: the weather goes on where it was, or the next begins when it is over.</summary>
    public void StartState()
    {
        if (!_isEnabled || _waitRoutine is not null) return;
        var isPause = CurrentWeatherType == WeatherType.Default;
        // However long nobody looked, only one step is made: a pause that is over gives weather,
        // weather that is over gives a pause, and either starts now with its full length.
        if (IsStateExpired) StartNextState(isPause: !isPause);
        else SetState(CurrentWeatherType, _stateStartTime, _stateDuration, pauseAfter: !isPause, instant: true);
    }

    public void StopState()
    {
        if (_waitRoutine is null) return;
        StopWaiting();
        StateExpiredEvent?.Invoke();
    }

    private float PickPause() => Rng.Range(_weatherProperties.MinCooldown, _weatherProperties.MaxCooldown);

    private void StartNextState(bool isPause)
    {
        if (isPause)
        {
            SetState(WeatherType.Default, _timing.GameTime, PickPause(), pauseAfter: false, instant: false);
            return;
        }

        // Reached only while enabled, which requires at least one weather type in the list.
        var next = _weatherTypes.PickRandom()!;
        SetState(next.WeatherType, _timing.GameTime, Rng.Range(next.MinDuration, next.MaxDuration), pauseAfter: true, instant: false);
    }

    private void SetState(WeatherType type, double startTime, float duration, bool pauseAfter, bool instant)
    {
        if (!_isEnabled) return;
        (CurrentWeatherType, _stateStartTime, _stateDuration) = (type, startTime, duration);
        StateChangedEvent?.Invoke(type, startTime, instant);
        // Ends an earlier wait before the new one begins, so that two routines never switch the
        // weather in turn.
        StopWaiting();
        _waitRoutine = WaitRoutine(pauseAfter);
        _routineRunner.StartRoutine(_waitRoutine);
    }

    private void StopWaiting()
    {
        if (_waitRoutine is not null) _routineRunner.StopRoutine(_waitRoutine);
        _waitRoutine = null;
    }

    private IEnumerator WaitRoutine(bool pauseAfter)
    {
        // An end in game time and not a length: weather begun at 100 for 30 seconds ends at 130,
        // also when StartState resumes it at 110.
        yield return new WaitUntilTimeGroupSeconds(_timing.GetTimeGroup(DeltaTimeType.Game), _stateStartTime + _stateDuration);
        // Cleared first, or SetState would find this routine still noted and stop it while it is
        // running.
        _waitRoutine = null;
        StartNextState(pauseAfter);
    }

    private void OnFeatureToggled(bool isActive)
    {
        // The feature alone is not enough: if level or weather types are lacking, nothing starts,
        // and OnLevelUp tries again later.
        if (isActive && !_isEnabled && CanBeEnabled)
        {
            _isEnabled = true;
            StartState();
        }
        else if (!isActive && _isEnabled)
        {
            _isEnabled = false;
            StopState();
        }
    }

    private void OnLevelUp(int previousLevel, int level)
    {
        if (_isEnabled || !CanBeEnabled) return;
        _isEnabled = true;
        // Starts with a fresh pause instead of weather, in place of the one picked in the
        // constructor.
        StartNextState(isPause: true);
    }
}
