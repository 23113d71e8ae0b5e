using System.Text.RegularExpressions;

namespace Brambleholt.Tests.Data;

/// <summary>What no reader of the balance data can see for itself: that it fits together, and fits the texts.</summary>
public sealed partial class ContentTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    private readonly PropertyDictionary _root = PropertiesFileParser.LoadProperties(null);

    public void Dispose() => _app.Dispose();

    [Fact]
    public void Every_text_that_the_data_names_is_written()
    {
        var english = LocalizationTable.Load("English");
        Assert.Empty(
            from value in Values(_root)
            where value.Key.EndsWith("tringReference", StringComparison.Ordinal) || value.Key == "localizationKey"
            where !english.Contains(value.Text)
            select $"{value.Path} = {value.Text}");
    }

    [Fact]
    public void Every_amount_is_of_a_currency_that_exists()
    {
        var cards = _root.Children.Where(section => section.Type == "species").Select(species => $"{species.BaseKey}.Card");
        var parts = _root.Children.Where(section => section.Type == "part").Select(part => part.BaseKey);
        var known = Enum.GetNames<CurrencyType>().Concat(cards).Concat(parts).ToHashSet();
        Assert.Empty(
            from value in Values(_root)
            from Match amount in Amount().Matches(value.Text)
            where !known.Contains(amount.Groups[1].Value)
            select $"{value.Path} = {value.Text}");
    }

    [Fact]
    public void Everything_that_is_seen_has_its_picture()
    {
        var pictures = Resources.TryReadText("art/pictures.tsv")!.Split('\n').Select(line => line.Split('\t')[0]).ToHashSet();
        Assert.Empty(
            from section in _root.Children
            let folder = section.Properties.ContainsKey("buildingRarity") ? "building" : section.Type is "habitatObject" or "scenery" ? section.Type : null
            where folder is not null && !pictures.Contains($"{folder}/{section.BaseKey}")
            select $"{folder}/{section.BaseKey}");
    }

    [Theory]
    [InlineData("level", "xpNeeded")]
    [InlineData("parkLevel", "appealNeeded")]
    [InlineData("expansion", "cashCost")]
    [InlineData("expansion", "appealLevelRequired")]
    public void What_comes_later_asks_for_no_less(string type, string key)
    {
        var steps = ((IPropertyDictionaryRoot)_root).GetPropertyDictionariesWithType(type, section => section.GetProperty<long>(key));
        Assert.NotEmpty(steps);
        Assert.Equal(steps.Order(), steps);
    }

    private static IEnumerable<(string Path, string Key, string Text)> Values(PropertyDictionary section) =>
        section.Properties.Select(value => ($"{section.FullBaseKey}.{value.Key}", value.Key, value.Value)).Concat(section.Children.SelectMany(Values));

    [GeneratedRegex(@"(?<![\w.])([A-Za-z][\w.]*),\d")]
    private static partial Regex Amount();
}
