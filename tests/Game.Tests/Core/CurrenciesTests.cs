/*
 * Pins down the arithmetic and text forms of currencies: rounding, parsing, sums, names and
 * hashes. The tests are independent of each other and need no park, and most compare the printed
 * form, which shows the order of entries too.
 */
using Brambleholt.Core;

namespace Brambleholt.Tests.Core;

public class CurrenciesTests
{
    /// <summary>
    /// Halves go to the even neighbour: 2.5 becomes 2, 3.5 becomes 4 and -2.5 becomes -2. Too large
    /// a product stops at the limit instead of wrapping round.
    /// </summary>
    [Theory]
    [InlineData(5, 0.5, 2)]
    [InlineData(7, 0.5, 4)]
    [InlineData(-5, 0.5, -2)]
    [InlineData(long.MaxValue, 2, long.MaxValue)]
    public void Factors_round_to_the_nearest_and_stop_at_the_limits(long value, double factor, long result) =>
        Assert.Equal(result, Currency.Multiply(value, (decimal)factor));

    /// <summary>
    /// -3.5 goes down to -4, where C#'s own integer division would give -3.
    /// </summary>
    [Fact]
    public void Divisions_round_down() => Assert.Equal((3, -4), (Currency.Divide(7, 2), Currency.Divide(-7, 2)));

    [Theory]
    [InlineData("[Cash,100,Gold,5]", "{[Cash, 100],[Gold, 5]}")]
    [InlineData("Gold, 5.00 , Cash,-3", "{[Gold, 5],[Cash, -3]}")]
    [InlineData("empty", "{}")]
    [InlineData("", "{}")]
    public void Balance_data_is_read(string text, string result) => Assert.Equal(result, Currencies.Parse(text).ToString());

    /// <summary>
    /// A name without an amount, a fraction and a word are each refused.
    /// </summary>
    [Theory]
    [InlineData("Cash,1,Gold")]
    [InlineData("Cash,5.5")]
    [InlineData("Cash,many")]
    public void Broken_balance_data_is_refused(string text) => Assert.Throws<FormatException>(() => Currencies.Parse(text));

    [Fact]
    public void Sums_keep_the_order_of_the_left_side()
    {
        var sum = Currencies.Parse("Gold,5,Cash,100") + Currencies.Parse("XP,1,Gold,2");
        Assert.Equal("{[Gold, 7],[Cash, 100],[XP, 1]}", sum.ToString());
        // 8 gold wanted less 5 owned leaves 3, and cash, being covered, is not listed.
        Assert.Equal("{[Gold, 3]}", Currencies.Parse("Gold,5,Cash,100").MissingCurrencies(Currencies.Parse("Cash,100,Gold,8")).ToString());
    }

    [Fact]
    public void Nothing_and_none_are_the_same() =>
        Assert.Equal(Currencies.Parse("Cash,1"), Currencies.Parse("Gold,0,Cash,1"));

    /// <summary>
    /// The ending decides for parts and cards, and case matters.
    /// </summary>
    [Theory]
    [InlineData("Cash", CurrencyType.Cash)]
    [InlineData("carouselPart", CurrencyType.Part)]
    [InlineData("zebraCard", CurrencyType.Card)]
    [InlineData("cash", CurrencyType.Unknown)]
    public void Names_tell_their_type(string name, CurrencyType type) => Assert.Equal(type, name.ToCurrencyType());

    /// <summary>
    /// Exact values are pinned because string.GetHashCode may differ from one run of .NET to the
    /// next.
    /// </summary>
    [Theory]
    [InlineData("", 757602046)]
    [InlineData("lemonadeStand", 308624652)]
    public void Text_hashes_never_change(string text, int hash) => Assert.Equal(hash, OMBUtilities.GetDeterministicHashCode(text));
}
