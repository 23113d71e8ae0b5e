namespace Balance;

/// <summary>
/// The one place where the park's money, time and experience are tuned. Everything follows from the level at which a thing
/// unlocks and from how rare it is.
/// </summary>
internal static class Economy
{
    private static readonly (string Rhythm, int Seconds, int Stacks, double Share)[] Rhythms =
    [
        ("quick", 60, 10, 1.0),
        ("calm", 300, 8, 0.8),
        ("slow", 1800, 6, 0.55),
        ("overnight", 7200, 5, 0.4),
    ];

    /// <summary>Coins that a lively park of a level earns in a minute.</summary>
    public static double Income(double level) => 30.0 * Math.Pow(level, 1.25);

    /// <summary>How much slower everything goes as parks grow.</summary>
    public static double Pace(double level) => Math.Max(0.3, Math.Pow(level / 10.0, 0.9));

    public static double Worth(string rarity) => rarity switch { "Common" => 1.0, "Rare" => 1.6, "Legendary" => 3.0, _ => throw new FormatException($"There is no rarity '{rarity}'.") };

    /// <summary>What a thing costs that so many minutes of play should pay for.</summary>
    public static long Price(double minutes, int level, string rarity) => Round(minutes * Worth(rarity) * Pace(level) * Income(level));

    public static long Experience(double weight, int level, string rarity) =>
        Math.Max(1, (long)Math.Round(weight * Math.Sqrt(Worth(rarity)) * (6 + 4 * level)));

    /// <summary>Seconds of work, given those at level 10; nobody waits in their first hour.</summary>
    public static long WorkSeconds(double secondsAtLevelTen, int level, string rarity)
    {
        var seconds = secondsAtLevelTen * Math.Pow(Pace(level), 1.6) * Worth(rarity);
        return Round(level <= 5 ? Math.Min(60.0, seconds) : seconds);
    }

    /// <summary>Experience at which a level is reached, counted from the beginning.</summary>
    public static long TotalExperience(int level)
    {
        var total = 0L;
        for (var k = 1; k < level; k++) total += 5 * (long)Math.Round(20.0 * Math.Pow(k, 1.5) / 5.0);
        return total;
    }

    /// <summary>How often a shop's till fills, how often over, and with how much.</summary>
    public static (int Seconds, int Stacks, long Coins) Till(int level, string rarity, string rhythm, int upgrade)
    {
        var (_, seconds, stacks, share) = Array.Find(Rhythms, known => known.Rhythm == rhythm) is { Rhythm: not null } found
            ? found
            : throw new FormatException($"There is no rhythm '{rhythm}'.");
        var perMinute = 1.5 * Income(level) * Worth(rarity) / (2.0 + 0.6 * level) * Math.Pow(1.35, upgrade);
        return (seconds, stacks, Math.Max(1, Round(perMinute * share * seconds / 60.0)));
    }

    /// <summary>Two digits that matter: 4270 is 4300, 55 stays.</summary>
    public static long Round(double value)
    {
        if (value <= 0.0) return 0;
        if (value < 20.0) return (long)Math.Round(value);
        var unit = Math.Pow(10.0, Math.Floor(Math.Log10(value)) - 1.0);
        return value / unit >= 50.0 ? (long)(Math.Round(value / unit / 5.0) * 5.0 * unit) : (long)(Math.Round(value / unit) * unit);
    }
}
