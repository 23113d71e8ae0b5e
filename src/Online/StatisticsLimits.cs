namespace Brambleholt.Online;

/// <summary>How a server wants to hear of events. What it doesn't say, or can't mean, the game decides itself.</summary>
public sealed record StatisticsLimits
{
    private const int MostEvents = 10_000;

    /// <summary>Events in one parcel.</summary>
    public int ChunkSize { get; init; } = 100;

    /// <summary>Events that wait.</summary>
    public int MaxQueueLength { get; init; } = MostEvents;

    public int SendIntervalSeconds { get; init; } = 10;

    /// <summary>Each where it makes sense.</summary>
    public StatisticsLimits ToSensible() => new()
    {
        ChunkSize = ChunkSize is > 0 and <= 1000 ? ChunkSize : 100,
        MaxQueueLength = MaxQueueLength is > 0 and <= MostEvents ? MaxQueueLength : MostEvents,
        SendIntervalSeconds = SendIntervalSeconds is > 0 and <= 3600 ? SendIntervalSeconds : 10,
    };
}
