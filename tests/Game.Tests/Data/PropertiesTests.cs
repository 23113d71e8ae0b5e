
/*
 * Checks how property text becomes typed values, nested sections and overridden settings. The
 * first tests call PropertiesParser on single strings; the later ones parse whole texts with
 * PropertiesFileParser and read them back through sections. Overrides come from small in-memory
 * servers, and the HeadlessApp made for each test collects the errors and warnings that parsing
 * logs. The last test compares processor time for two sizes of text.
 */
namespace Brambleholt.Tests.Data;

public sealed class PropertiesTests : IDisposable
{
    private readonly HeadlessApp _app = new();

    public void Dispose() => _app.Dispose();

    /// <summary>
    /// Builds a new dictionary at each call; a key given twice in one server would make
    /// ToDictionary throw.
    /// </summary>
    private sealed class Server(params (string, string)[] changes) : IPropertyOverrideProvider
    {
        public IReadOnlyDictionary<string, string> GetPropertyOverrides() => changes.ToDictionary(change => change.Item1, change => change.Item2);
    }

    [Theory]
    [InlineData("1,250", 1250)]
    [InlineData(" 5.0 ", 5)]
    [InlineData("7-", -7)]
    public void Numbers_are_read_as_they_are_written_by_hand(string text, int number) => Assert.Equal(number, PropertiesParser.Parse<int>(text));

    [Fact]
    public void Every_form_of_value_is_read()
    {
        // The space inside "b c" stays, those around an entry go, and the empty entry after the
        // last comma is dropped.
        Assert.Equal(["a", "b c"], PropertiesParser.ParseList<string>("[a, b c ,]"));
        // A currency has a comma of its own, so a bar divides the entries here.
        Assert.Equal([new Currency("Cash", 100), new Currency("Gold", 5)], PropertiesParser.ParseList<Currency>("[Cash,100|Gold,5]"));
        Assert.Equal(new Range<int>(3, 3), PropertiesParser.Parse<Range<int>>("3"));
        Assert.Equal([new Range<int>(1, 5), new Range<int>(6, 10)], PropertiesParser.ParseList<Range<int>>("[1~5,6~10]"));
        Assert.Equal(KeyValuePair.Create("a", 1), PropertiesParser.Parse<KeyValuePair<string, int>>("a,1"));
        Assert.Equal(DayOfWeek.Friday, PropertiesParser.Parse<DayOfWeek>("friday"));
        Assert.Equal(5, PropertiesParser.Parse<int?>("5"));
        Assert.Throws<FormatException>(() => PropertiesParser.Parse<int>("1e5"));
        Assert.Equal(
            "Cannot parse property to type: List<Range<Int32>>",
            Assert.Throws<NotSupportedException>(() => PropertiesParser.Parse<List<Range<int>>>("[1~2]")).Message);
    }

    [Fact]
    public void Sections_nest_and_keep_their_order()
    {
        IPropertyDictionaryRoot root = PropertiesFileParser.ParsePropertyFileFormat(
            "# a comment\nb.type = stand\nb.level.price = 5\na.type = stand\nnonsense\na = 1\r\n");
        // The order is that of the file, b before a, and not the alphabet's. The line without an
        // equals sign does no harm.
        Assert.Equal(["b", "a"], root.GetPropertyDictionariesWithType("stand", section => section.BaseKey));
        Assert.Equal(5, root.GetPropertyDictionary("b").GetNestedPropertyDictionary("level", level => level.GetProperty<int>("price")));
        Assert.Equal(
            "Property does not exist 'b.level.cost'",
            Assert.Throws<KeyNotFoundException>(
                () => root.GetPropertyDictionary("b").GetNestedPropertyDictionary("level", level => level.GetProperty<int>("cost"))).Message);
    }

    [Fact]
    public void The_first_server_wins_and_a_broken_change_falls_back_to_the_file()
    {
        IPropertyDictionaryRoot root = PropertiesFileParser.ParsePropertyFileFormat(
            "a.x = 1\na.y = 2", [new Server(("a.x", "10"), ("a.y", "many"), ("b.z", "3")), new Server(("a.x", "20"))]);
        var section = root.GetPropertyDictionary("a");
        // For x the first server's 10 beats the second's 20. For y "many" is no number, so the
        // file's 2 stays and one error is logged.
        Assert.Equal((10, 2), (section.GetProperty<int>("x"), section.GetProperty<int>("y")));
        Assert.Single(_app.TakeErrors());
        Assert.Equal(2, _app.Entries.Count(entry => entry.Kind == LogKind.Warning));
    }

    /// <summary>Ten times as many numbers may take a little more than ten times as long, on any machine, and never a hundred times.</summary>
    [Fact]
    public void A_large_file_takes_no_longer_than_its_size()
    {
        // Ten times the lines should cost about ten times the work. Quadratic parsing would cost
        // about a hundred times, so the limit of 40 lies between the two.
        var (small, large) = (Write(lines: 2_000), Write(lines: 20_000));
        // An unmeasured first run, so that compiling the parser isn't counted against the text
        // that is measured first.
        Measure(large);
        Assert.InRange(Enumerable.Range(0, 5).Min(_ => Measure(large) / Measure(small)), 0.0, 40.0);

        static string Write(int lines) => string.Concat(Enumerable.Range(0, lines).Select(i => $"section{i / 20}.level{i % 20 / 5}.key{i % 5} = [Cash,{i}|Gold,{i}]\n"));

        // Only what this program has worked: others may be busy, too.
        static double Measure(string text)
        {
            var start = Environment.CpuUsage.TotalTime;
            PropertiesFileParser.ParsePropertyFileFormat(text);
            return (Environment.CpuUsage.TotalTime - start).TotalMilliseconds;
        }
    }
}
