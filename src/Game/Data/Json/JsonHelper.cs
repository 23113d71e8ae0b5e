using System.Globalization;

namespace Brambleholt.Data;

/// <summary>
/// Asks a JSON document by paths such as "shops[2].price" and takes values for what they can be understood as: a number may
/// be written as a text. Whatever can't be found or understood gives the default.
/// </summary>
public sealed class JsonHelper(object? jsonObj)
{
    public JsonHelper(string json) : this(JsonTool.Decode(json))
    {
    }

    /// <summary>Keys and indexes in brackets, between points; one index for each point. An empty path is the document itself.</summary>
    public object? LocateProperty(string path)
    {
        var current = jsonObj;
        foreach (var piece in path.Split('.', StringSplitOptions.RemoveEmptyEntries))
        {
            var steps = piece.Split('[', ']');
            if (steps[0].Length > 0) current = (current as Dictionary<string, object?>)?.GetValueOrDefault(steps[0]);
            if (steps.Length > 1) current = GetItem(current as List<object?>, steps[1]);
            if (current is null) return null;
        }

        return current;
    }

    public JsonHelper? GetObject(string path) => LocateProperty(path) is { } found ? new JsonHelper(found) : null;

    public List<object?>? GetArrayAsList(string path) => LocateProperty(path) as List<object?>;

    public int GetArrayCount(string path) => GetArrayAsList(path)?.Count ?? 0;

    public int[]? GetIntArray(string path) => GetArrayAsList(path)?.Select(item => ToInt(item, 0)).ToArray();

    public string GetString(string path, string defaultValue) => LocateProperty(path) switch
    {
        string text => text,
        double number => number.ToString("R", CultureInfo.InvariantCulture),
        _ => defaultValue,
    };

    public int GetInt(string path, int defaultValue) => ToInt(LocateProperty(path), defaultValue);

    public uint GetUInt(string path, uint defaultValue) => unchecked((uint)GetInt(path, (int)defaultValue));

    public double GetDouble(string path, double defaultValue) => LocateProperty(path) switch
    {
        double number => number,
        string text when double.TryParse(text, CultureInfo.InvariantCulture, out var number) => number,
        _ => defaultValue,
    };

    public bool GetBool(string path, bool defaultValue) => LocateProperty(path) switch
    {
        bool flag => flag,
        string text when bool.TryParse(text, out var flag) => flag,
        _ => defaultValue,
    };

    private static object? GetItem(List<object?>? list, string index) =>
        list is not null && int.TryParse(index, CultureInfo.InvariantCulture, out var at) && at >= 0 && at < list.Count ? list[at] : null;

    private static int ToInt(object? value, int defaultValue) => value switch
    {
        double number => (int)Math.Clamp(number, int.MinValue, int.MaxValue),
        string text when int.TryParse(text, CultureInfo.InvariantCulture, out var number) => number,
        _ => defaultValue,
    };
}
