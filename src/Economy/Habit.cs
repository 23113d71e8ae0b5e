namespace Economy;

/// <summary>How somebody plays: so many visits a day of so many minutes each.</summary>
/// <param name="Decorates">Every other thing that he begins is something pretty.</param>
public sealed record Habit(string Name, int Visits, int Minutes, bool Decorates = false)
{
    public static IReadOnlyList<Habit> All { get; } = [new("glance", 2, 10), new("evening", 1, 60), new("devoted", 3, 60), new("decorator", 1, 60, Decorates: true)];

    public TimeSpan Away => TimeSpan.FromMinutes(24.0 * 60.0 / Visits - Minutes);
}

/// <summary>What a day looked like at its end.</summary>
/// <param name="Land">Pieces that were bought.</param>
/// <param name="Idle">Share of his time in which there was nothing to begin.</param>
/// <param name="LongestWait">Seconds.</param>
/// <param name="AnimalShare">Of the day's experience.</param>
/// <param name="Events">How all those went that he has taken part in.</param>
public sealed record Day(
    int Number,
    int Level,
    int Heart,
    int Islands,
    int Land,
    int Animals,
    int Homes,
    int Shops,
    float Idle,
    int LongestWait,
    float AnimalShare,
    long Income,
    IReadOnlyDictionary<CurrencyType, long> Balance,
    IReadOnlyList<string> Events);
