/*
 * Pairs a name with a whole amount as an immutable value: operators and limits answer a changed
 * copy under the same name. The name is plain text, and CurrencyNames translates it to a
 * CurrencyType and back, so many names can share one type. Multiply and Divide hold the rounding
 * rules, which the operators here and those of Currencies rely on.
 */
using System.Globalization;
using Brambleholt.Data;

namespace Brambleholt.Core;

/// <summary>An amount of one thing. What a look-up answers when it finds nothing is <see cref="Invalid"/>.</summary>
public readonly record struct Currency(string Name, long Value) : IStorable
{
    private const string NameKey = "Name";
    private const string ValueKey = "Value";

    public static readonly Currency Invalid = new(CurrencyNames.Invalid, 0);

    /// <summary>
    /// An entry missing from the storage falls back to the name and amount of Invalid.
    /// </summary>
    public Currency(StorageDictionary storage) : this(storage.Get(NameKey, CurrencyNames.Invalid), storage.Get(ValueKey, 0L))
    {
    }

    public Currency(CurrencyType type, long value) : this(type.ToCurrencyString(), value)
    {
    }

    /// <summary>
    /// Asks about the name only, so an amount of 0 or below can be valid. The null check matters
    /// for default(Currency), whose Name is null.
    /// </summary>
    public bool IsValid => !string.IsNullOrEmpty(Name) && Name != CurrencyNames.Invalid && ToCurrencyType() != CurrencyType.Unknown;

    public static Currency GoldCurrency(long value) => new(CurrencyType.Gold, value);

    public static Currency CashCurrency(long value) => new(CurrencyType.Cash, value);

    public static Currency XPCurrency(long value) => new(CurrencyType.XP, value);

    public static Currency AppealCurrency(long value) => new(CurrencyType.Appeal, value);

    public static Currency ShovelCurrency(long value) => new(CurrencyType.Shovel, value);

    public static Currency CraneCurrency(long value) => new(CurrencyType.Crane, value);

    public static Currency TemporaryCraneCurrency(long value) => new(CurrencyType.TempCrane, value);

    /// <summary>Reads "Gold,25".</summary>
    public static Currency Parse(string? currencyString)
    {
        if (string.IsNullOrEmpty(currencyString) || currencyString == "empty") return Invalid;
        var parts = currencyString.Split(',');
        if (parts.Length != 2) throw new FormatException("currencyString does not contain two entries.");
        // Stricter than Currencies.Parse: "Gold,25.0" throws, and spaces round the name are kept
        // as part of it.
        return long.TryParse(parts[1], NumberStyles.Integer, CultureInfo.InvariantCulture, out var value)
            ? new Currency(parts[0], value)
            : throw new FormatException($"{parts[1]} could not be parsed to long.");
    }

    /// <summary>
    /// Worked out in decimal, so a factor such as 0.1 is exact: 25 times 0.1 is 2.5 before
    /// rounding.
    /// </summary>
    public static long Multiply(long value, decimal multiplier, RoundingMethod roundingMethod = RoundingMethod.Nearest) =>
        OMBUtilities.SafeCast(OMBUtilities.Round(value * multiplier, roundingMethod));

    /// <summary>
    /// Rounds with Floor where Multiply takes the nearest, so 7 divided by 2 gives 3. Dividing by 2
    /// and multiplying by 0.5 can therefore differ.
    /// </summary>
    public static long Divide(long value, decimal division) =>
        OMBUtilities.SafeCast(OMBUtilities.Round(value / division, RoundingMethod.Floor));

    public CurrencyType ToCurrencyType() => Name.ToCurrencyType();

    public bool IsMatchingName(string name) => Name == name;

    public bool IsMatchingName(Currency other) => Name == other.Name;

    /// <summary>
    /// Compares with the type's own name. A currency called "BarnPart" has the type Part but
    /// doesn't match it here; use ToCurrencyType to ask for the kind.
    /// </summary>
    public bool IsMatchingName(CurrencyType type) => Name == type.ToCurrencyString();

    /// <summary>At least so much.</summary>
    public Currency MaxValue(long minValue) => this with { Value = Math.Max(Value, minValue) };

    /// <summary>At most so much.</summary>
    public Currency MinValue(long maxValue) => this with { Value = Math.Min(Value, maxValue) };

    /// <summary>
    /// Written under the keys that the storage constructor reads, so change both together.
    /// </summary>
    public StorageDictionary Serialize()
    {
        var storage = new StorageDictionary();
        storage.Set(NameKey, Name);
        storage.Set(ValueKey, Value);
        return storage;
    }

    public static Currency operator +(Currency currency, long value) => currency with { Value = currency.Value + value };

    public static Currency operator -(Currency currency, long value) => currency with { Value = currency.Value - value };

    public static Currency operator -(Currency currency) => currency with { Value = -currency.Value };

    /// <summary>
    /// Rounds at once, so chained factors may drift: 1 * 0.4 * 10 gives 0, while 1 * 4 gives 4.
    /// </summary>
    public static Currency operator *(Currency currency, decimal factor) => currency with { Value = Multiply(currency.Value, factor) };

    public static Currency operator /(Currency currency, decimal divisor) => currency with { Value = Divide(currency.Value, divisor) };

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Name}:{Value}");
}
