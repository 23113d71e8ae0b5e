/*
 * Tests the shipped balance data as a whole: against its schema, against the pictures and English
 * texts, and for sense, such as rising costs and prices that can be paid. Some tests read the raw
 * tree in _root through Values, others the typed Properties built from the same data. Many are
 * queries that select the offenders and expect none, so a failure names the entries to mend.
 */
using System.Text.RegularExpressions;

namespace Brambleholt.Tests.Data;

/// <summary>What no reader of the balance data can see for itself: that it fits together, and fits the texts.</summary>
public sealed partial class ContentTests : IDisposable
{
    /// <summary>
    /// Fields are set in the order they are written, so the headless app stands before the next
    /// line loads the balance.
    /// </summary>
    private readonly HeadlessApp _app = new();
    private readonly PropertyDictionary _root = PropertiesFileParser.LoadProperties(null);

    public void Dispose() => _app.Dispose();

    /// <summary>Also what no feature reads yet: it must be right on the day when one does.</summary>
    [Fact]
    public void Every_setting_is_known_complete_and_readable()
    {
        var schema = File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "schema.tsv"));
        // The raw text is passed rather than _root, because the schema check needs the source
        // comments in it.
        var faults = new BalanceSchema(schema, Resources.TryReadText(PropertiesFileParser.PropertiesFileName)!).Check();
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    [Fact]
    public void Every_amount_is_of_a_currency_that_exists()
    {
        var cards = _root.Children.Where(section => section.Type == "species").Select(species => $"{species.BaseKey}.Card");
        var parts = _root.Children.Where(section => section.Type == "part").Select(part => part.BaseKey);
        // Besides the enum's currencies, a species brings one named after it with ".Card", and a
        // part is a currency under its own key.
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
        // The first column of the table is the picture's name, such as "building/" and the
        // section's key.
        var pictures = Resources.TryReadText("art/pictures.tsv")!.Split('\n').Select(line => line.Split('\t')[0]).ToHashSet();
        Assert.Empty(
            from section in _root.Children
            let folder = section.Properties.ContainsKey("buildingRarity") ? "building" : section.Type is "habitatObject" or "scenery" ? section.Type : null
            where folder is not null && !pictures.Contains($"{folder}/{section.BaseKey}")
            select $"{folder}/{section.BaseKey}");
        // A building that takes time to construct also needs a picture of a yard in its size, so a
        // 2 by 3 building asks for "yard/2x3".
        Assert.Empty(
            from kind in new Properties([]).BuildingPropertiesList.AllBuildingProperties
            where kind.ConstructionDurationSeconds > 0 && !pictures.Contains($"yard/{kind.Size.U}x{kind.Size.V}")
            select kind.BaseKey);
    }

    [Theory]
    [InlineData("level", "xpNeeded")]
    [InlineData("parkLevel", "appealNeeded")]
    [InlineData("expansion", "cashCost")]
    [InlineData("expansion", "appealLevelRequired")]
    public void What_comes_later_asks_for_no_less(string type, string key)
    {
        var steps = ((IPropertyDictionaryRoot)_root).GetPropertyDictionariesWithType(type, section => section.GetProperty<long>(key));
        // Without this a misspelt type would pass, since an empty list is always in order.
        Assert.NotEmpty(steps);
        // Compares the order in the data with the sorted one; equal neighbours are allowed.
        Assert.Equal(steps.Order(), steps);
    }

    /// <summary>Guests miss these, and the first steps begin with them.</summary>
    [Fact]
    public void What_players_and_guests_look_for_can_be_had()
    {
        var properties = new Properties([]);
        var buildings = properties.BuildingPropertiesList.GetBuildings(GridObjectAvailability.Shop, BuildingType.AllBuildings);
        var animals = properties.HabitatGridObjectPropertiesList;
        foreach (var category in Enum.GetValues<BuildingCategory>())
            if (category is not (BuildingCategory.None or BuildingCategory.TrashCan)) Assert.Contains(buildings, kind => kind.BuildingCategory == category);
        foreach (var type in (DecorationType[])
            [
                DecorationType.Tree, DecorationType.Bush, DecorationType.Lantern, DecorationType.Bench, DecorationType.Fountain, DecorationType.Statue, DecorationType.TrashCan,
            ])
            Assert.Contains(buildings, kind => kind is DecorationBuildingProperties decoration && decoration.DecorationType == type);
        Assert.Single(_root.Children, section => section.Type == "breedingCenter");
        Assert.Contains(buildings, kind => kind.BuildingType == BuildingType.SpecialDecoration);
        Assert.Contains(animals.AllHabitatObjectProperties, kind => kind is { ObjectType: HabitatObjectType.FoodTray, Size: { U: 2, V: 1 } });
        Assert.NotEmpty(properties.AnimalsProperties.StarterSpecies);
        foreach (var species in properties.AnimalsProperties.StarterSpecies)
        {
            // A player at level 1 must be able to buy a home for whichever starter species is
            // chosen.
            Assert.Contains(buildings, kind => kind is HabitatBuildingProperties habitat && habitat.BiomeType == species.BiomeType && habitat.IsUnlocked(1));
            // Both genders must exist as adults.
            foreach (var gender in (AnimalGender[])[AnimalGender.Male, AnimalGender.Female])
                Assert.Contains(species.Animals, animal => (animal.Age, animal.Gender) == (AnimalAge.Adult, gender));
        }
    }

    [Fact]
    public void Every_improvement_of_a_till_brings_more()
    {
        var kinds = new Properties([]).BuildingPropertiesList.AllBuildingProperties.OfType<FacilityBuildingProperties>();
        Assert.Empty(
            from kind in kinds
            from step in kind.LevelPropertiesList.Zip(kind.LevelPropertiesList.Skip(1)).Index()
            where Pace(step.Item.Second) <= Pace(step.Item.First)
            select $"{kind.BaseKey} {step.Index + 1}");

        // Profit per second, judged by the first entry of the profits. Ten every 5 seconds and
        // twelve every 6 both come to 2, so such a step would fail: more per round isn't enough.
        static double Pace(FacilityBuildingLevelProperties level) => level.ProfitPerStack[0].Value / level.ProfitIntervalSeconds;
    }

    [Fact]
    public void Whatever_something_costs_can_be_earned()
    {
        var amounts = Values(_root).SelectMany(value => Amount().Matches(value.Text).Select(amount => (Currency: amount.Groups[1].Value, IsPrice: IsPrice(value.Key)))).ToArray();
        // Whatever doesn't stand under a price key counts as a source. The two names added by hand
        // are accepted as earned without an entry in the data.
        var earned = amounts.Where(amount => !amount.IsPrice).Select(amount => amount.Currency).Concat(["WildlifeToken", "MiningMadnessEventResource"]);
        Assert.Empty(
            amounts.Where(amount => amount.IsPrice && !amount.Currency.EndsWith(".Card") && !amount.Currency.EndsWith("Part"))
                .Select(amount => amount.Currency).Except(earned));

        // Goes by the name of the setting, so a price under a key without "cost" in it would count
        // as income.
        static bool IsPrice(string key) => key.Contains("cost", StringComparison.OrdinalIgnoreCase) || key == "fromCurrencies";
    }

    [Fact]
    public void Ranges_and_steps_rise()
    {
        var faults = new List<string>();
        foreach (var value in Values(_root))
        {
            // Swaps "min" for "max" in the last part of the path only: "a.minPrice" looks for
            // "a.maxPrice". Without such a partner the lookup gives a default tuple, whose Text is
            // null, and the comparison is skipped.
            var greatest = value.Path[..^value.Key.Length] + value.Key.Replace("min", "max");
            if (value.Key.StartsWith("min") && Values(_root).FirstOrDefault(other => other.Path == greatest).Text is { } text
                && PropertiesParser.Parse<double>(value.Text) > PropertiesParser.Parse<double>(text)) faults.Add(value.Path);
            // These settings may also hold a single number, which has no order to check. Repeated
            // levels in a list are allowed.
            if (value.Key is not ("unlocks" or "unlockLevel" or "unlockLevels") || value.Text[0] != '[') continue;
            var levels = PropertiesParser.ParseList<int>(value.Text);
            if (!levels.Order().SequenceEqual(levels)) faults.Add(value.Path);
        }

        Assert.Empty(faults);
    }

    [Fact]
    public void Every_text_that_the_game_names_is_written()
    {
        var english = LocalizationTable.Load("English");
        // Searches the source code itself, so only keys written as literals in the call are seen,
        // not those put together at run time.
        Assert.Empty(
            from folder in Directory.EnumerateDirectories(Path.Combine(SourceFolder(), "../../../src"), "Game*")
            from file in Directory.EnumerateFiles(folder, "*.cs", SearchOption.AllDirectories)
            from Match named in TextKey().Matches(File.ReadAllText(file))
            where english.FindPlural(named.Groups[1].Value, 7) is null
            select $"{Path.GetFileName(file)}: {named.Groups[1].Value}");

        // The compiler fills in the path of this source file, so the sources must still lie where
        // they were built. From its folder, three steps up lead to the directory that holds src.
        static string SourceFolder([System.Runtime.CompilerServices.CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
    }

    /// <summary>
    /// Walks the tree depth first, a section's own settings before its children's.
    /// </summary>
    private static IEnumerable<(string Path, string Key, string Text)> Values(PropertyDictionary section) =>
        section.Properties.Select(value => ($"{section.FullBaseKey}.{value.Key}", value.Key, value.Value)).Concat(section.Children.SelectMany(Values));

    [GeneratedRegex(@"Localization\.(?:Plural)?Key\(""([^""]+)""")]
    private static partial Regex TextKey();

    /// <summary>
    /// A name, a comma and a digit: "Cash,100" yields "Cash". The lookbehind forbids starting
    /// within a word or after a dot, so "fox.Card,5" yields the whole "fox.Card".
    /// </summary>
    [GeneratedRegex(@"(?<![\w.])([A-Za-z][\w.]*),\d")]
    private static partial Regex Amount();
}
