namespace Brambleholt.Core;

/// <summary>
/// Small sets of values in one line of the balance data, as "(targetBuilding=windmill&amp;targetAmount=1)". Who reads them derives
/// from this and takes out what he knows.
/// </summary>
public class ParsableProperties(IReadOnlyDictionary<string, string> properties)
{
    private const char PropertySeparator = '&';
    private const char EntrySeparator = '=';

    /// <summary>Whatever stands around the parentheses doesn't count.</summary>
    /// <exception cref="FormatException">It can't be read: the balance data is of no use then.</exception>
    public static IReadOnlyDictionary<string, string> Parse(string parsablePropertiesString)
    {
        var (start, end) = (parsablePropertiesString.IndexOf('('), parsablePropertiesString.IndexOf(')'));
        var error = $"Unable to parse {typeof(ParsableProperties).FullName}:\nParsable Properties: {parsablePropertiesString}";
        if (start < 0 || end < start) throw new FormatException(error);
        var properties = new Dictionary<string, string>(StringComparer.Ordinal);
        foreach (var entry in parsablePropertiesString[(start + 1)..end].Split(PropertySeparator, StringSplitOptions.RemoveEmptyEntries))
            if (entry.Split(EntrySeparator) is not [var key, var value] || !properties.TryAdd(key.Trim(), value.Trim()))
                throw new FormatException($"{error}\nEntry: {entry}");
        return properties;
    }

    protected T GetOptionalProperty<T>(string key, T defaultValue) =>
        properties.TryGetValue(key, out var text) ? PropertiesParser.Parse<T>(text) : defaultValue;

    protected IReadOnlyList<T> GetOptionalPropertyList<T>(string key) =>
        properties.TryGetValue(key, out var text) ? PropertiesParser.ParseList<T>(text) : [];
}
