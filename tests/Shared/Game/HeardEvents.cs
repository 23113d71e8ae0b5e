using Brambleholt.Reporting;

namespace Brambleholt.Tests;

/// <summary>Hears what the game would tell its makers, as long as it is there.</summary>
public sealed class HeardEvents : IAnalyticsSink, IDisposable
{
    private readonly IAnalyticsSink? _before = Analytics.InHouse;

    public HeardEvents() => Analytics.InHouse = this;

    /// <summary>Names with their first values.</summary>
    public List<string> All { get; } = [];

    public Dictionary<string, object> Player { get; } = [];

    public void LogEvent(string eventName, IReadOnlyList<KeyValuePair<string, object?>> parameters) => All.Add($"{eventName} {parameters.FirstOrDefault().Value}");

    public void SetUserProperty(string key, object value) => Player[key] = value;

    public void Dispose() => Analytics.InHouse = _before;
}
