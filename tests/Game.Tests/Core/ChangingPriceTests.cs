/*
 * Checks two kinds of price that depend on outside factors: DiscountableCurrency, lowered by a
 * percentage, and ModifiableCurrency, replaced by an effector's own price. The two small private
 * classes at the end stand in as factors, and the tests change them and read the price again.
 * Discount raises an event when it is set, while Event is a plain holder of values.
 */
namespace Brambleholt.Tests.Core;

public sealed class ChangingPriceTests
{
    /// <summary>
    /// 0.25 beats 0.1, so 1000 becomes 750. Halves go to the even number: 1.5 gives 2 and 2.5 gives
    /// 2. A price of 1 less 90 percent would round to 0 but stays 1, and so does not count as
    /// discounted.
    /// </summary>
    [Theory]
    [InlineData(1000, new[] { 0.1f, 0.25f }, 750)]
    [InlineData(1, new[] { 0.9f }, 1)]
    [InlineData(3, new[] { 0.5f }, 2)]
    [InlineData(5, new[] { 0.5f }, 2)]
    [InlineData(40, new float[0], 40)]
    [InlineData(0, new[] { 0f }, 0)]
    public void The_largest_discount_counts_and_nothing_becomes_free(long price, float[] discounts, long paid)
    {
        // The leading null shows that a missing factor is passed over.
        var discounted = new DiscountableCurrency(Currency.GoldCurrency(price), [null, .. discounts.Select(discount => new Discount { DiscountPercentage = discount })]);
        Assert.Equal((price, paid, price != paid), (discounted.OriginalCurrency.Value, discounted.DiscountedCurrency.Value, discounted.HasDiscount));
    }

    [Fact]
    public void A_price_follows_its_discount_and_tells_who_listens()
    {
        var discount = new Discount();
        var price = new DiscountableCurrency(Currency.CashCurrency(200), discount);
        var heard = new List<long>();
        price.DiscountChangedEvent += Hear;
        discount.DiscountPercentage = 0.5f;
        price.DiscountChangedEvent -= Hear;
        discount.DiscountPercentage = 0f;
        // Single proves that the handler ran once. The price went back to 200 after it was
        // removed, so the price follows its factor without a listener.
        Assert.Equal((100, 200), (heard.Single(), price.DiscountedCurrency.Value));

        void Hear() => heard.Add(price.DiscountedCurrency.Value);
    }

    /// <summary>
    /// The higher Priority wins, and on a tie the one given first. With both at -1 neither applies
    /// and the base price of 3 stays.
    /// </summary>
    [Theory]
    [InlineData(70f, 20f, 2)]
    [InlineData(0f, 0f, 2)]
    [InlineData(20f, 70f, 9)]
    [InlineData(-1f, -1f, 3)]
    public void Of_several_events_the_one_that_ends_first_makes_the_price(float first, float second, long expected)
    {
        var price = new ModifiableCurrency(Currency.ShovelCurrency(3), new Event(2) { Priority = first }, new Event(9) { Priority = second });
        Assert.Equal((expected, expected - 3, expected != 3), (price.CurrentCurrency.Value, price.BonusValue, price.IsModified));
    }

    [Fact]
    public void A_price_that_is_shown_stays_until_the_last_one_looks_away()
    {
        var change = new Event(50);
        var price = new ModifiableCurrency(Currency.CashCurrency(100), change);
        var (window, sign) = (new object(), new object());
        price.RequestLockCurrentCurrency(window);
        change.HasEffect = false;
        // The second lock comes when the effect is already off, yet it keeps the locked 50 rather
        // than taking a new price. Only when both holders have let go is 100 seen.
        price.RequestLockCurrentCurrency(sign);
        price.RequestUnlockCurrentCurrency(window);
        Assert.Equal(50, price.CurrentCurrency.Value);
        price.RequestUnlockCurrentCurrency(sign);
        Assert.Equal(100, price.CurrentCurrency.Value);
        Assert.Equal(100, new ModifiableCurrency(price.Serialize()).CurrentCurrency.Value);
    }

    private sealed class Discount : IDiscountableCurrencyFactor
    {
        public event Action? DiscountPercentageConditionChangedEvent;

        public float DiscountPercentage
        {
            get;
            set
            {
                // Stored before the event is raised, so that a listener reading the percentage
                // gets the new one.
                field = value;
                DiscountPercentageConditionChangedEvent?.Invoke();
            }
        }
    }

    private sealed class Event(long price) : ICurrencyModificationEffector
    {
        public bool HasEffect { get; set; } = true;

        public float Priority { get; init; }

        public Currency GetModifiedCurrency(Currency baseCurrency) => baseCurrency with { Value = price };
    }
}
