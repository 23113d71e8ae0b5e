using System.Diagnostics;

namespace Brambleholt.Tests.Data;

public sealed class PropertiesTests : IDisposable
{
    private readonly HeadlessApp _app = new();

    public void Dispose() => _app.Dispose();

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
        Assert.Equal(["a", "b c"], PropertiesParser.ParseList<string>("[a, b c ,]"));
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
        Assert.Equal((10, 2), (section.GetProperty<int>("x"), section.GetProperty<int>("y")));
        Assert.Single(_app.TakeErrors());
        Assert.Equal(2, _app.Entries.Count(entry => entry.Kind == LogKind.Warning));
    }

    [Fact]
    public void A_large_file_is_read_in_a_moment()
    {
        var text = string.Concat(Enumerable.Range(0, 12_000).Select(i => $"section{i / 20}.level{i % 20 / 5}.key{i % 5} = [Cash,{i}|Gold,{i}]\n"));
        // The quickest of many: others may be busy on this machine.
        Assert.InRange(Enumerable.Range(0, 20).Min(_ => Read()), 0, 60);

        double Read()
        {
            var start = Stopwatch.GetTimestamp();
            PropertiesFileParser.ParsePropertyFileFormat(text);
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
    }
}
