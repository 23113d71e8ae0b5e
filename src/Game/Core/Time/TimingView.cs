namespace Brambleholt.Core;

/// <summary>Where views ask how much of a time has passed since the last frame.</summary>
public sealed class TimingView : SingletonBehaviour<TimingView>
{
    private Timing? _timing;

    public void Initialize(Timing timing) => _timing = timing;

    /// <summary>The frame's own time where no game runs, as on the title screen.</summary>
    public static float GetDeltaTime(DeltaTimeType deltaTimeType) =>
        IsAvailable && Instance!._timing is { } timing ? timing.GetDeltaTime(deltaTimeType) : Clock.UnscaledDelta;
}
