using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Balance.Events;

/// <summary>
/// Joins the tables of events into one calendar, in the form in which a server would send it. An event that needs more than a
/// few numbers takes them from a text beside the tables, which comes with the game: "block=tournament" names it, and what else the row
/// says fills its {places}.
/// </summary>
internal static class EventCalendar
{
    private const string BlockKey = "block";

    private static readonly JsonSerializerOptions Format = new() { WriteIndented = true };

    public static string Join(string folder)
    {
        var events = new JsonArray();
        foreach (var file in Directory.GetFiles(folder, "*.tbl").Order(StringComparer.Ordinal))
            foreach (var row in Tables.Read(file)) events.Add(Write(row, folder));
        return new JsonObject { ["events"] = events }.ToJsonString(Format);
    }

    private static JsonObject Write(Row row, string folder)
    {
        var (first, last, look) = (ReadDay(row, "from"), ReadDay(row, "to"), row.Text("look", ""));
        var record = new JsonObject
        {
            ["id"] = int.Parse(row.Key, CultureInfo.InvariantCulture),
            ["event_type"] = row.Text("kind"),
            ["cancelled"] = false,
            ["minimum_days_played"] = 0,
            ["date_format"] = "yearly",
            ["start_date"] = first.ToString("MMMM d", CultureInfo.InvariantCulture),
            ["start_timestamp"] = GetTimestamp(first),
            ["end_date"] = last.ToString("MMMM d", CultureInfo.InvariantCulture),
            ["end_timestamp"] = GetTimestamp(last.AddDays(1.0)),
            ["unlock_level"] = row.Int("level", 10),
            ["event_key"] = look,
            ["announcement_key"] = look,
        };
        var settings = row.Overrides.ToDictionary(setting => setting.Key, setting => setting.Value);
        if (settings.TryGetValue(BlockKey, out var block))
        {
            Check(row, Path.Combine(folder, $"{block}.txt"), settings);
            record["properties"] = new JsonArray([.. settings.Select(static setting => JsonValue.Create($"{setting.Key} = {setting.Value}"))]);
        }
        else foreach (var (key, value) in settings) record[key] = ToJson(value);
        return record;
    }

    /// <summary>Every place must be filled.</summary>
    private static void Check(Row row, string file, Dictionary<string, string> settings)
    {
        if (!File.Exists(file)) throw row.Wrong($"There is no '{file}'.");
        foreach (var raw in File.ReadLines(file))
        {
            var line = raw.Trim();
            if (line.Length == 0 || line[0] == '#') continue;
            foreach (var (key, value) in settings) line = line.Replace($"{{{key}}}", value, StringComparison.Ordinal);
            if (line.Contains('{')) throw row.Wrong($"Nothing fills the place in '{line}'.");
        }
    }

    private static JsonValue ToJson(string value) =>
        double.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? JsonValue.Create(number) : JsonValue.Create(value);

    /// <summary>Days that come again each year stand in 1970.</summary>
    private static DateTime ReadDay(Row row, string column) =>
        DateTime.TryParseExact($"1970-{row.Text(column)}", "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var day)
            ? day
            : throw row.Wrong($"'{row.Text(column)}' is no day, such as 06-18.");

    private static long GetTimestamp(DateTime day) => (long)(day - DateTime.UnixEpoch).TotalSeconds;
}
