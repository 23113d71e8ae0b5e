namespace Brambleholt.Reporting;

/// <summary>
/// What the game tells about how it is played: one operation for each event, so that names and values are written down once.
/// A feature adds its events beside these. Any thread may tell.
/// </summary>
public static partial class Analytics
{
    /// <summary>Receives what the platform's own service would be told.</summary>
    public static IAnalyticsSink? Platform { get; set; }

    /// <summary>Receives what the game's own collector would be told.</summary>
    public static IAnalyticsSink? InHouse { get; set; }

    public static void LogEvent(string eventName, AnalyticsSinks sinks, params KeyValuePair<string, object?>[] parameters)
    {
        if (sinks.HasFlag(AnalyticsSinks.Platform)) Platform?.LogEvent(eventName, parameters);
        if (sinks.HasFlag(AnalyticsSinks.InHouse)) InHouse?.LogEvent(eventName, parameters);
    }

    /// <summary>Reports each threshold that a growing value has just reached.</summary>
    public static void LogEventsWhenPassingThreshold((long Threshold, string EventName)[] conversions, long oldValue, long newValue)
    {
        foreach (var (threshold, eventName) in conversions)
            if (oldValue < threshold && threshold <= newValue) LogEvent(eventName, AnalyticsSinks.Both);
    }

    private static void Tell(string eventName, params KeyValuePair<string, object?>[] parameters) =>
        LogEvent(eventName, AnalyticsSinks.Both, parameters);

    private static KeyValuePair<string, object?> With(string key, object? value) => new(key, value);
}
