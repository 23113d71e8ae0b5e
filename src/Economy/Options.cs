using System.Globalization;

namespace Economy;

/// <summary>Who plays, for how many days, and what is to be told or kept of it.</summary>
public sealed record Options(IReadOnlyList<Habit> Habits, int Days)
{
    private const int UsualDays = 60;

    /// <summary>What is begun in each minute of the last day.</summary>
    public bool WritesLog { get; private init; }

    /// <summary>Each festival's, with its second row of gifts.</summary>
    public bool BuysPass { get; private init; }

    /// <summary>Where the park is left afterwards.</summary>
    public string? SaveFolder { get; private init; }

    /// <summary>A park that was left so, to go on with.</summary>
    public string? StartFolder { get; private init; }

    public static Options Parse(string[] words) => words switch
    {
        [] => new Options([.. Habit.All], UsualDays),
        [var name] => new Options([Find(name)], UsualDays),
        [var name, var days] => new Options([Find(name)], ReadDays(days)),
        [.. var first, "log"] => Parse(first) with { WritesLog = true },
        [.. var first, "pass"] => Parse(first) with { BuysPass = true },
        [.. var first, "save", var folder] => Parse(first) with { SaveFolder = folder },
        [.. var first, "from", var folder] => Parse(first) with { StartFolder = folder },
        _ => throw new FormatException($"'{string.Join(' ', words)}' isn't how it is written: see ./economy --help."),
    };

    private static Habit Find(string name) =>
        Habit.All.FirstOrDefault(habit => habit.Name == name)
        ?? throw new FormatException($"Nobody plays like '{name}': {string.Join(", ", Habit.All.Select(static habit => habit.Name))}.");

    private static int ReadDays(string text) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out var days) && days > 0 ? days : throw new FormatException($"'{text}' is no number of days.");
}
