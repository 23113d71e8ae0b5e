using System.Text.Json;

namespace Brambleholt.Server.Publisher;

/// <summary>
/// Tells games what is on. Whoever runs the server puts a calendar of his own beside it: it may move events, call them off and bring
/// new ones. Without one it is the year that every game has anyway.
/// </summary>
internal static class CalendarCalls
{
    private const int OtherYears = 10;

    private static readonly string PackedCalendar = Path.Combine(AppContext.BaseDirectory, "content", "events.json");

    public static void Map(WebApplication app, string file) => app.MapGet($"/{GameAddress.CalendarPath}", () => Results.File(Find(file), "application/json"));

    /// <summary>Whether there is such an event in these years: some clocks are wrong.</summary>
    /// <param name="number">As games write it.</param>
    public static bool Knows(string file, long number, int thisYear)
    {
        using var calendar = JsonDocument.Parse(File.ReadAllBytes(Find(file)));
        return calendar.RootElement.EnumerateObject()
            .Where(static kind => kind.Value.ValueKind == JsonValueKind.Array)
            .SelectMany(static kind => kind.Value.EnumerateArray())
            .Any(record => record.TryGetProperty("id", out var id) && id.TryGetInt64(out var row) && IsMeant(record, row));

        bool IsMeant(JsonElement record, long row) => record.TryGetProperty("date_format", out var format) && format.ValueEquals(EventNumber.Yearly)
            ? Enumerable.Range(thisYear - OtherYears, 2 * OtherYears + 1).Any(year => EventNumber.OfYear(row, year) == number)
            : row == number;
    }

    /// <summary>Looked for each time: it may change while the server runs.</summary>
    private static string Find(string file) => Path.GetFullPath(File.Exists(file) ? file : PackedCalendar);
}
