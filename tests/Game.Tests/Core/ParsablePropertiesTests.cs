/*
 * Checks how a subclass of ParsableProperties reads "key=value" pairs joined by "&" between round
 * brackets. Parsing happens in the constructor, so senseless text throws before a property can be
 * asked for.
 */
namespace Brambleholt.Tests.Core;

public class ParsablePropertiesTests
{
    private sealed class Wish(string text) : ParsableProperties(Parse(text))
    {
        public int Amount => GetOptionalProperty("amount", 1);

        public IReadOnlyList<CurrencyType> Types => GetOptionalPropertyList<CurrencyType>("types");
    }

    [Fact]
    public void What_is_named_is_read_and_the_rest_has_its_default()
    {
        // Text outside the brackets, spaces around a name or value and a doubled "&" must make no
        // difference.
        var wish = new Wish("a wish ( amount = 3 && types=[Cash,Gold]) of somebody");
        Assert.Equal(3, wish.Amount);
        Assert.Equal([CurrencyType.Cash, CurrencyType.Gold], wish.Types);
        wish = new Wish("()");
        Assert.Equal((1, 0), (wish.Amount, wish.Types.Count));
    }

    [Theory]
    [InlineData("a=1")]
    [InlineData(")a=1(")]
    [InlineData("(a=1=2)")]
    [InlineData("(a=1&a=2)")]
    public void What_makes_no_sense_is_refused(string text) => Assert.Throws<FormatException>(() => new Wish(text));
}
