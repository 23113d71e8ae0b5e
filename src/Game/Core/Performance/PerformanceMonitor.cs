namespace Brambleholt.Core;

public sealed class PerformanceMonitorProperties
{
    public PerformanceMonitorProperties(IPropertyDictionaryRoot root)
    {
        var properties = root.GetPropertyDictionary("performanceMonitor");
        MinimumAcceptableFrameRate = properties.GetProperty<float>("minimumAcceptableFrameRate");
        RollingAverageFrameRateSeconds = properties.GetProperty<int>("rollingAverageFrameRateSeconds");
        FeatureDisabledCooldownSeconds = properties.GetProperty<double>("featureDisabledCooldownSeconds");
    }

    public float MinimumAcceptableFrameRate { get; }

    /// <summary>So many samples of a second are looked at together.</summary>
    public int RollingAverageFrameRateSeconds { get; }

    public double FeatureDisabledCooldownSeconds { get; }
}

/// <summary>
/// Keeps the game smooth on slow machines: while there are too few frames a second, features are switched off one by one,
/// and on again when there are enough.
/// </summary>
public sealed class PerformanceMonitor(PerformanceMonitorProperties properties)
{
    private readonly Queue<FrameRateSample> _samples = new(properties.RollingAverageFrameRateSeconds + 1);
    private readonly List<PerformanceListener> _performanceListeners = [];

    /// <summary>So many samples pass before the next decision: what was just switched must show first.</summary>
    private int _cooldown;

    /// <summary>Who comes first is switched first.</summary>
    public void RegisterPerformanceListener(PerformanceListener listener) => _performanceListeners.Add(listener);

    public void CreateFrameRateSample(int frameCount, float time)
    {
        _samples.Enqueue(new FrameRateSample(frameCount, time));
        _cooldown = Math.Max(0, _cooldown - 1);
        if (_samples.Count <= properties.RollingAverageFrameRateSeconds) return;
        _samples.Dequeue();
        if (_cooldown > 0) return;
        if (CalculateFrameRate() < properties.MinimumAcceptableFrameRate)
        {
            _performanceListeners.Find(listener => listener.IsFeatureActive)?.DisableFeature(properties.FeatureDisabledCooldownSeconds);
            _cooldown = properties.RollingAverageFrameRateSeconds * 2;
        }
        else
        {
            _performanceListeners.Find(listener => !listener.IsFeatureActive && !listener.IsOnCooldown)?.EnableFeature();
        }
    }

    public float CalculateFrameRate()
    {
        var (frames, time) = (0, 0f);
        foreach (var sample in _samples) (frames, time) = (frames + sample.FrameCount, time + sample.TimeFrame);
        return frames / time;
    }

    public void ClearSamples() => _samples.Clear();

    private readonly record struct FrameRateSample(int FrameCount, float TimeFrame);
}
