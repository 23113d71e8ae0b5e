/*
 * Turns an event's text into property sections and rewards for the events' property classes. Open
 * expands and parses the text and picks one section; Read then gathers currencies, buildings,
 * animals and habitat objects from it into one Reward. Absent keys give empty parts, but a name
 * that can't be found throws, which is how a specs' Check notices bad data.
 */
namespace Brambleholt.Events;

/// <summary>Reads what an event's lines promise. What can't be had makes the event unplayable, and is found before it begins.</summary>
internal static class EventRewardReader
{
    public static IPropertyDictionary Open(string lines, string section) => PropertiesFileParser.ParsePropertyFileFormat(EventBlocks.Expand(lines)).GetPropertyDictionary(section);

    /// <summary>Money, buildings, animals and things, all together.</summary>
    /// <param name="prefix">What the keys begin with.</param>
    public static Reward Read(IPropertyDictionary section, Properties properties, string prefix = "", string suffix = "Reward")
    {
        var (buildings, residents) = (properties.BuildingPropertiesList, properties.HabitatGridObjectPropertiesList);
        return new Reward(
            new CurrenciesRewardOption(section.GetOptionalProperty(Key("currency"), Currencies.Empty)),
            new BuildingsRewardOption(Find(Key("building"), key => buildings.GetBuildingProperties(key, allowNull: true))),
            new AnimalsRewardOption(Find(Key("animal"), key => residents.GetHabitatGridObjectProperties(key) as AnimalProperties)),
            new HabitatObjectsRewardOption(Find(Key("habitatObject"), key => residents.GetHabitatGridObjectProperties(key) as HabitatObjectProperties)));

        // The prefix "free" and the kind "habitatObject" give freeHabitatObjectReward; without a
        // prefix it is habitatObjectReward.
        string Key(string kind) => prefix.Length == 0 ? kind + suffix : $"{prefix}{char.ToUpperInvariant(kind[0])}{kind[1..]}{suffix}";

        // A name of the wrong kind fails too: a habitat object under an animal key becomes null
        // through the cast above and ends in the exception.
        IReadOnlyList<T> Find<T>(string key, Func<string, T?> find) where T : class =>
            [.. (section.HasProperty(key) ? ReadKeys(section, key) : []).Select(name =>
                find(name) ?? throw new FormatException($"'{section.FullBaseKey}.{key}': there is no '{name}'."))];
    }

    /// <summary>
    /// Text that begins with a bracket is read as a list; any other text is taken whole as a single
    /// name.
    /// </summary>
    private static IReadOnlyList<string> ReadKeys(IPropertyDictionary section, string key) =>
        section.GetProperty<string>(key) is var text && text.StartsWith('[') ? section.GetPropertyList<string>(key) : [text];
}
