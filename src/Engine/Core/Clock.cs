namespace Engine.Core;

/// <summary>
/// The frame's time. The host advances it once a frame; tests advance it by as much as they like.
/// Scaled time is cut after a hitch so that nothing jumps; unscaled time tells what really passed.
/// </summary>
public static class Clock
{
    /// <summary>The longest step that moving things see after a hitch.</summary>
    public const float LongestDelta = 1f / 3f;

    public static int Frame { get; private set; }

    public static float Delta { get; private set; }

    public static float UnscaledDelta { get; private set; }

    /// <summary>For debugging only: the game's own speed lives in its time groups.</summary>
    public static float Scale { get; set; } = 1f;

    /// <summary>Scaled seconds since the start.</summary>
    public static double Time { get; private set; }

    /// <summary>Unscaled seconds since the start, as of this frame's beginning.</summary>
    public static double UnscaledTime { get; private set; }

    /// <summary>What the device knows of time outside the game; tests and replays put their own here.</summary>
    public static IDeviceClock Device { get; set; } = new ManualDeviceClock();

    /// <summary>Seconds since the start that go on within a frame: for measuring, never for rules.</summary>
    public static double RealTime => Device.Uptime.TotalSeconds - _startUptime;

    private static double _startUptime;

    public static void Advance(float seconds)
    {
        Frame++;
        UnscaledDelta = seconds;
        Delta = Math.Min(seconds, LongestDelta) * Scale;
        UnscaledTime += seconds;
        Time += Delta;
    }

    public static void Reset()
    {
        Frame = 0;
        Delta = UnscaledDelta = 0;
        Time = UnscaledTime = 0;
        Scale = 1f;
        _startUptime = Device.Uptime.TotalSeconds;
    }
}
