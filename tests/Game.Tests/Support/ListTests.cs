/*
 * Pins down exact results of the collection helpers, the seeded random source, the weighted list
 * and the numeric range. Each test builds its own small input and shares no state, so their order
 * doesn't matter. Where chance is involved the seed is fixed, so a run repeats the last one, and a
 * change to how the numbers are drawn shows up as a failure.
 */
using Brambleholt.Support;

namespace Brambleholt.Tests.Support;

public class ListTests
{
    [Fact]
    public void What_is_not_there_is_the_default()
    {
        List<string> none = [];
        // LINQ's own First would throw on an empty list; here the default comes back, which is 0
        // for the list of int below.
        Assert.Null(none.First());
        Assert.Null(none.MaxElement(text => text.Length));
        Assert.Equal(-1, none.FindIndex(_ => true));
        Assert.Equal(0, new List<int>().PopLast());
        Assert.Null(none.PickRandom());
    }

    [Fact]
    public void The_first_of_equal_extremes_wins() =>
        Assert.Equal(("bb", "a"), (new[] { "a", "bb", "cc", "d" }.MaxElement(text => text.Length), new[] { "a", "bb", "d" }.MinElement(text => text.Length)));

    /// <summary>
    /// A negative count leaves out that many from the end: -1 keeps 4 - 1 = 3 items and -4 keeps
    /// none. A count above the length, such as 9, gives the whole array.
    /// </summary>
    [Theory]
    [InlineData(2, "1 2")]
    [InlineData(-1, "1 2 3")]
    [InlineData(-4, "")]
    [InlineData(9, "1 2 3 4")]
    public void Take_counts_from_either_end(int take, string result) =>
        Assert.Equal(result, string.Join(' ', new[] { 1, 2, 3, 4 }.Take(take)));

    [Fact]
    public void Sets_keep_the_first_and_its_order()
    {
        int[] numbers = [3, 1, 3, 2, 1];
        Assert.Equal([3, 1, 2], numbers.Distinct());
        // Both 1s stay, where LINQ's Except would return a single one.
        Assert.Equal([1, 1], numbers.Except([2, 3]));
        // The 1 is dropped because the first list has it, but both 7s stay: added items aren't
        // compared with each other.
        Assert.Equal([3, 1, 3, 2, 1, 7, 7], numbers.Union([1, 7, 7]));
    }

    /// <summary>Islands lay out their scenery by these draws: another sequence would move every tree of every park.</summary>
    [Fact]
    public void A_seeded_sequence_never_changes()
    {
        var random = new SystemRandomProvider(12345);
        Assert.Equal([13, 20, 11, 17, 50, 33, 12, 43], Enumerable.Range(0, 8).Select(_ => random.Range(0, 100)));
        Assert.Equal([3, 2, 1, 5, 4], new[] { 1, 2, 3, 4, 5 }.Shuffle(new SystemRandomProvider(9)));
    }

    [Fact]
    public void Weights_decide_and_what_weighs_nothing_is_never_taken()
    {
        var list = new WeightedList<string>();
        list.Add("never", 0f);
        list.Add("rare", 1f);
        list.Add("often", 9f);
        var random = new SystemRandomProvider(1);
        var picks = Enumerable.Range(0, 2000).Select(_ => list.PickRandom(random)).GroupBy(pick => pick).ToDictionary(group => group.Key!, group => group.Count());
        Assert.False(picks.ContainsKey("never"));
        // The weights add up to 10, so "rare" is due about 2000 / 10 = 200 times, and the bounds
        // leave 70 on either side.
        Assert.InRange(picks["rare"], 130, 270);
    }

    [Fact]
    public void Ranges_know_what_they_hold()
    {
        var range = new Range<int>(10, 20);
        Assert.Equal((0.5f, 0f, 1f), (range.PercentageInRange(15), range.PercentageInRange(5), range.PercentageInRange(25)));
        // 55 % of the way from 10 to 20 is 15.5, and the fraction is dropped. The line above shows
        // that values outside the range are clamped to 0 and 1.
        Assert.Equal((15, "10~20", "[10 ~ 20]"), (range.PercentageOfRange(0.55f), range.ToPropertyString(), range.ToString()));
        Assert.False(new Range<int>(5, 1).ContainsValue(3));
    }

    [Fact]
    public void Whatever_is_equal_stays_as_it_stood_in_a_new_list()
    {
        var words = new List<string> { "pear", "plum", "fig" };
        Assert.Equal(["fig", "pear", "plum"], words.OrderBy(word => word.Length));
        // "pear" and "plum" tie on length 4 and again on 'p', so their order in the list decides.
        Assert.Equal(["fig", "pear", "plum"], words.OrderBy(word => word.Length, true, word => word[0], true));
    }
}
