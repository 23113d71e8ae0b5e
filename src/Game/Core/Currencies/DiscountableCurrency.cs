namespace Brambleholt.Core;

/// <summary>Makes prices lower for a while.</summary>
public interface IDiscountableCurrencyFactor
{
    event Action? DiscountPercentageConditionChangedEvent;

    /// <summary>0.25 takes a quarter off.</summary>
    float DiscountPercentage { get; }
}

/// <summary>A price that may be lower than it usually is. Of several discounts the largest counts. It is true whenever it is read.</summary>
public sealed class DiscountableCurrency(Currency originalCurrency, params IEnumerable<IDiscountableCurrencyFactor?> factors)
{
    private readonly IDiscountableCurrencyFactor[] _factors = [.. factors.OfType<IDiscountableCurrencyFactor>()];

    public event Action? DiscountChangedEvent
    {
        add
        {
            foreach (var factor in _factors) factor.DiscountPercentageConditionChangedEvent += value;
        }

        remove
        {
            foreach (var factor in _factors) factor.DiscountPercentageConditionChangedEvent -= value;
        }
    }

    public Currency OriginalCurrency => originalCurrency;

    public float DiscountPercentage => _factors.Length == 0 ? 0f : _factors.Max(factor => factor.DiscountPercentage);

    /// <summary>What is paid: a price that is lowered never falls to nothing.</summary>
    public Currency DiscountedCurrency => DiscountPercentage is > 0f and var discount ? (originalCurrency * (1m - (decimal)discount)).MaxValue(1L) : originalCurrency;

    public bool HasDiscount => DiscountedCurrency.Value != originalCurrency.Value;

    public static implicit operator DiscountableCurrency(Currency currency) => new(currency);
}
