namespace Brambleholt.Reporting;

/// <summary>Hears what players do. Where it takes the news is its own affair.</summary>
public interface IAnalyticsSink
{
    /// <summary>Values are texts, numbers, flags, members of enumerations, or null.</summary>
    void LogEvent(string eventName, IReadOnlyList<KeyValuePair<string, object?>> parameters);

    /// <summary>Goes with every later event.</summary>
    void SetUserProperty(string key, object value);
}

/// <summary>Writes the events into the game's own log, where whoever looks into a fault finds them.</summary>
public sealed class LogAnalyticsSink : IAnalyticsSink
{
    public void LogEvent(string eventName, IReadOnlyList<KeyValuePair<string, object?>> parameters) =>
        Log.Message($"[Analytics] {eventName} {string.Join(", ", parameters.Select(parameter => $"{parameter.Key}={parameter.Value}"))}");

    public void SetUserProperty(string key, object value)
    {
    }
}
