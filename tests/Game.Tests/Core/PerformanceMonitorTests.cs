/*
 * Feeds a PerformanceMonitor with frame samples made by hand and watches which registered
 * listeners keep their feature. Samples go in by direct call, while the cooldown of a disabled
 * feature passes only when the park's app is stepped, so the tests move the two separately.
 */
namespace Brambleholt.Tests.Core;

public sealed class PerformanceMonitorTests : IDisposable
{
    private readonly TestPark _park = new();

    public void Dispose() => _park.Dispose();

    [Fact]
    public void Features_go_one_by_one_while_frames_are_few_and_come_back_later()
    {
        var properties = _park.Game.Properties.PerformanceMonitorProperties;
        var monitor = new PerformanceMonitor(properties);
        var (first, second) = (NewListener(), NewListener());
        monitor.RegisterPerformanceListener(first);
        monitor.RegisterPerformanceListener(second);

        // Samples for one averaging window switch nothing off; the next second takes the feature
        // from the listener registered first, and only from that one.
        Sample(frames: 10, properties.RollingAverageFrameRateSeconds);
        Assert.True(first.IsFeatureActive);
        Sample(frames: 10, 1);
        Assert.Equal((false, true), (first.IsFeatureActive, second.IsFeatureActive));
        Sample(frames: 10, properties.RollingAverageFrameRateSeconds * 2);
        Assert.False(second.IsFeatureActive);

        Sample(frames: 60, properties.RollingAverageFrameRateSeconds * 3);
        Assert.False(first.IsFeatureActive);
        _park.App.Step((float)properties.FeatureDisabledCooldownSeconds + 1f);
        Sample(frames: 60, 1);
        Assert.Equal((true, false), (first.IsFeatureActive, second.IsFeatureActive));

        void Sample(int frames, int seconds)
        {
            for (var i = 0; i < seconds; i++) monitor.CreateFrameRateSample(frames, 1f);
        }
    }

    [Fact]
    public void The_frame_rate_is_that_of_all_samples_together()
    {
        var monitor = new PerformanceMonitor(_park.Game.Properties.PerformanceMonitorProperties);
        monitor.CreateFrameRateSample(60, 2f);
        monitor.CreateFrameRateSample(20, 1f);
        // 60 + 20 frames in 2 + 1 seconds make 80 / 3, about 26.67. Averaging the two rates, 30
        // and 20, would give 25.
        Assert.Equal(80f / 3f, monitor.CalculateFrameRate(), 3);
    }

    private PerformanceListener NewListener() => new(new StorageDictionary(), _park.Game.Timing);
}
