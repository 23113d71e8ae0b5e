/*
 * Keeps a changeable set of named amounts, in a dictionary for look-ups and a list for the order.
 * SetValue and Remove are where entries come and go, and they hold the two in step. Constructors
 * and parsers fill a set through SetValue, and filters and arithmetic build their results the same
 * way, mostly by way of the private Where and Select. Reading a name that isn't there gives 0, so
 * callers needn't check first. Rounding is left to Currency.
 */
using System.Collections;
using System.Globalization;
using Brambleholt.Data;

namespace Brambleholt.Core;

/// <summary>
/// Amounts of several things, in the order in which they were first set. Arithmetic answers new sets and keeps the order of
/// its left side; an amount of 0 counts as nothing where sets are compared.
/// </summary>
public sealed class Currencies : IStorable, IEquatable<Currencies>, IEnumerable<Currency>
{
    /// <summary>
    /// Takes "+5", "5-" and " 5 ", but no thousands separators. A decimal point passes only if
    /// zeros follow it: "100.0" reads as 100 and "1.5" fails.
    /// </summary>
    private const NumberStyles AmountStyle =
        NumberStyles.AllowLeadingWhite | NumberStyles.AllowTrailingWhite | NumberStyles.AllowLeadingSign | NumberStyles.AllowTrailingSign
        | NumberStyles.AllowDecimalPoint;

    /// <summary>
    /// Holds exactly the names in _keys; the list alone decides the order of enumeration and of
    /// indexes.
    /// </summary>
    private readonly Dictionary<string, long> _values = new(StringComparer.Ordinal);
    private readonly List<string> _keys = [];

    public Currencies()
    {
    }

    public Currencies(Currencies currencies)
    {
        // One place more than needed, so that a single currency can be added to the copy without
        // growing it.
        _values.EnsureCapacity(currencies.KeyCount + 1);
        _keys.EnsureCapacity(currencies.KeyCount + 1);
        foreach (var currency in currencies) SetValue(currency.Name, currency.Value);
    }

    public Currencies(string currency, long value) => SetValue(currency, value);

    public Currencies(CurrencyType type, long value) => SetValue(type, value);

    /// <summary>A name that occurs again adds to its first place.</summary>
    public Currencies(params ReadOnlySpan<Currency> currencies)
    {
        // GetValue gives 0 for a new name, so Cash 5, Gold 1, Cash 3 becomes Cash 8, Gold 1.
        foreach (var currency in currencies) SetValue(currency.Name, GetValue(currency.Name) + currency.Value);
    }

    public Currencies(StorageDictionary storage)
    {
        // Every key of the storage is taken as a currency's name, the counterpart of Serialize.
        foreach (var name in storage.InternalDictionary.Keys) SetValue(name, storage.Get(name, 0L));
    }

    /// <summary>Shared: nobody may change it.</summary>
    public static Currencies Empty { get; } = new();

    public int KeyCount => _keys.Count;

    /// <summary>
    /// LINQ's Sum is checked: a total beyond long throws an OverflowException instead of wrapping
    /// round.
    /// </summary>
    public long SumValues => _values.Values.Sum();

    public Currency this[int index] => GetCurrency(index);

    /// <summary>Reads "[Cash,100,Gold,5]"; the brackets may be missing.</summary>
    public static Currencies Parse(string currenciesString)
    {
        var text = currenciesString.TrimStart('[').TrimEnd(']');
        var currencies = new Currencies();
        // Needed because splitting an empty text yields one empty part, which the test for pairs
        // would reject.
        if (text is "" or "empty") return currencies;
        var parts = text.Split(',');
        if (parts.Length % 2 != 0) throw new FormatException($"Input string '{text}' does not contain an even amount of entries.");
        for (var i = 0; i < parts.Length; i += 2)
        {
            if (!long.TryParse(parts[i + 1], AmountStyle, CultureInfo.InvariantCulture, out var value))
                throw new FormatException($"The second value of an entry could not be parsed to long: {parts[i + 1]}.");
            // A name that occurs twice keeps its first place but the last amount, unlike in the
            // constructor that takes several currencies. An empty name makes SetValue throw.
            currencies.SetValue(parts[i].Trim(), value);
        }

        return currencies;
    }

    /// <summary>Reads "Cash=100&amp;Gold=5", as products of the store say what they grant.</summary>
    public static bool TryParseStoreProductString(string currenciesString, out Currencies? currencies)
    {
        currencies = new Currencies();
        foreach (var part in currenciesString.Split('&'))
        {
            // Names aren't trimmed here, and a single bad part rejects the whole text. An empty
            // text also fails, since its one part has no "=".
            var pieces = part.Split('=');
            if (pieces.Length == 2 && pieces[0].Length > 0 && long.TryParse(pieces[1], AmountStyle, CultureInfo.InvariantCulture, out var value))
            {
                currencies.SetValue(pieces[0], value);
                continue;
            }

            Log.Error($"Failed to parse {currenciesString} to Currencies!");
            currencies = null;
            return false;
        }

        return true;
    }

    /// <summary>
    /// A missing name and an amount of 0 look alike here; Contains tells them apart.
    /// </summary>
    public long GetValue(string? name) => name is null ? 0L : _values.GetValueOrDefault(name);

    public long GetValue(CurrencyType type) => GetValue(type.ToCurrencyString());

    /// <summary>
    /// The cast turns a negative index into a huge number, so one comparison catches both ends: -1
    /// becomes 4294967295 and gives Invalid.
    /// </summary>
    public Currency GetCurrency(int index) =>
        (uint)index < _keys.Count ? new Currency(_keys[index], _values[_keys[index]]) : Currency.Invalid;

    public Currency GetCurrency(string name) => new(name, GetValue(name));

    public Currency GetCurrency(CurrencyType type) => GetCurrency(type.ToCurrencyString());

    /// <summary>
    /// A type named twice is counted twice.
    /// </summary>
    public long SumValuesOfTypes(params ReadOnlySpan<string> types)
    {
        var sum = 0L;
        foreach (var type in types) sum += GetValue(type);
        return sum;
    }

    public bool Contains(string name) => _values.ContainsKey(name);

    public bool Contains(CurrencyType type) => Contains(type.ToCurrencyString());

    public bool ContainsPositive(string name) => GetValue(name) > 0;

    public bool ContainsNegative() => _values.Values.Any(value => value < 0);

    /// <summary>
    /// True after a type without a name, such as CurrencyType.Unknown, was set, because
    /// ToCurrencyString turns it into this name.
    /// </summary>
    public bool ContainsInvalid() => Contains(CurrencyNames.Invalid);

    /// <summary>
    /// Also true for a set that has names but only zeros; KeyCount may then be above 0.
    /// </summary>
    public bool IsEmpty() => _values.Values.All(value => value == 0);

    /// <summary>
    /// Passes over entries whose name has no known type, so the predicate never sees them.
    /// </summary>
    public Currency Find(Func<Currency, bool> predicate)
    {
        foreach (var currency in this)
            if (currency.IsValid && predicate(currency)) return currency;
        return Currency.Invalid;
    }

    public void SetValue(string currency, long value)
    {
        if (string.IsNullOrEmpty(currency)) throw new ArgumentException("Currency can't be null or empty.", nameof(currency));
        // The list grows only for a new name. Setting an existing one, even to 0, leaves it in its
        // place.
        if (!_values.ContainsKey(currency)) _keys.Add(currency);
        _values[currency] = value;
    }

    public void SetValue(CurrencyType type, long value) => SetValue(type.ToCurrencyString(), value);

    public void Remove(string name)
    {
        // A name that is removed and set again goes to the end of the order.
        if (_values.Remove(name)) _keys.Remove(name);
    }

    public void Remove(CurrencyType type) => Remove(type.ToCurrencyString());

    /// <summary>
    /// Zeros are dropped too: Cash 5, Gold 0, XP -2 leaves only Cash 5.
    /// </summary>
    public Currencies WithoutNegative() => Where(currency => currency.Value > 0);

    public Currencies WithoutEmpty() => Where(currency => currency.Value != 0);

    /// <summary>What is lacking here to pay a price.</summary>
    public Currencies MissingCurrencies(Currencies price)
    {
        var missing = new Currencies();
        foreach (var currency in price)
        {
            // With a price of Cash 100, Gold 5 and a stock of Cash 30, Gold 9, the lacks are 70
            // and -4, so only Cash 70 is missing.
            var lack = currency.Value - GetValue(currency.Name);
            if (lack > 0) missing.SetValue(currency.Name, lack);
        }

        return missing;
    }

    /// <summary>
    /// Not cut off at 0, unlike MissingCurrencies: a price of 50 with 80 in stock gives -30.
    /// </summary>
    public Currency MissingCurrency(Currency price) => price - GetValue(price.Name);

    /// <summary>Holds amounts down to the limits given here; a negative limit is none, a missing one is 0.</summary>
    public Currencies Cap(Currencies input, bool capUnknownWithZero)
    {
        var capped = new Currencies();
        foreach (var currency in input)
        {
            var limit = GetValue(currency.Name);
            // The flag matters only for a negative limit. With limits Cash 10, Gold -1 an input of
            // Cash 25, Gold 7, XP 3 becomes Cash 10, Gold 7, XP 0, or Gold 0 if the flag is set.
            var value = limit < 0 ? (capUnknownWithZero ? 0 : currency.Value) : Math.Min(currency.Value, limit);
            capped.SetValue(currency.Name, value);
        }

        return capped;
    }

    public Currencies Filter(params string[] filter) => Where(currency => !filter.Contains(currency.Name));

    /// <summary>
    /// The result follows the order of the filter, not of this set, and leaves out names that
    /// aren't here.
    /// </summary>
    public Currencies InverseFilter(params string[] filter)
    {
        var kept = new Currencies();
        foreach (var name in filter)
            if (Contains(name)) kept.SetValue(name, GetValue(name));
        return kept;
    }

    public Currencies Multiply(string currency, decimal multiplier)
    {
        // Hands back this very set, not a copy, so a caller who changes the result may change the
        // source.
        if (!Contains(currency)) return this;
        var copy = new Currencies(this);
        copy.SetValue(currency, Currency.Multiply(GetValue(currency), multiplier));
        return copy;
    }

    public StorageDictionary Serialize()
    {
        var storage = new StorageDictionary();
        foreach (var currency in this) storage.Set(currency.Name, currency.Value);
        return storage;
    }

    /// <summary>
    /// Differs looks only through its own names, so both directions are needed: an empty set finds
    /// no difference to Cash 5, but Cash 5 finds one to it. Cash 0 equals an empty set.
    /// </summary>
    public bool Equals(Currencies? other) => other is not null && !other.Differs(this) && !Differs(other);

    public override bool Equals(object? other) => other is Currencies currencies && Equals(currencies);

    /// <summary>Sets change, so they make poor keys: only identity is told apart.</summary>
    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(_values);

    /// <summary>
    /// The lambda returns text, so this is LINQ's Select and not the private one, which takes only
    /// changes from Currency to Currency.
    /// </summary>
    public override string ToString() =>
        $"{{{string.Join(",", this.Select(currency => string.Create(CultureInfo.InvariantCulture, $"[{currency.Name}, {currency.Value}]")))}}}";

    public IEnumerator<Currency> GetEnumerator()
    {
        // The count is fixed at the start, so names added during a loop aren't visited. Don't
        // remove any meanwhile: later entries move up, and the last steps yield Currency.Invalid.
        var count = _keys.Count;
        for (var i = 0; i < count; i++) yield return GetCurrency(i);
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public static bool operator ==(Currencies? a, Currencies? b) => a is null ? b is null : a.Equals(b);

    public static bool operator !=(Currencies? a, Currencies? b) => !(a == b);

    [return: System.Diagnostics.CodeAnalysis.NotNullIfNotNull(nameof(a)), System.Diagnostics.CodeAnalysis.NotNullIfNotNull(nameof(b))]
    public static Currencies? operator +(Currencies? a, Currencies? b)
    {
        // With one side null the other comes back as the same object, so copy it before changing
        // it.
        if (a is null) return b;
        if (b is null) return a;
        var sum = new Currencies(a);
        foreach (var currency in b) sum.SetValue(currency.Name, sum.GetValue(currency.Name) + currency.Value);
        return sum;
    }

    /// <summary>
    /// Always answers a new set, which the caller may change.
    /// </summary>
    public static Currencies operator +(Currencies? a, Currency b)
    {
        var sum = a is null ? new Currencies() : new Currencies(a);
        sum.SetValue(b.Name, sum.GetValue(b.Name) + b.Value);
        return sum;
    }

    /// <summary>
    /// A null on the left counts as nothing, so the result is then the negated right side; a null
    /// on the right leaves a as it is.
    /// </summary>
    [return: System.Diagnostics.CodeAnalysis.NotNullIfNotNull(nameof(a)), System.Diagnostics.CodeAnalysis.NotNullIfNotNull(nameof(b))]
    public static Currencies? operator -(Currencies? a, Currencies? b) => a + -b;

    public static Currencies operator -(Currencies? a, Currency b) => a + -b;

    [return: System.Diagnostics.CodeAnalysis.NotNullIfNotNull(nameof(currencies))]
    public static Currencies? operator -(Currencies? currencies) => currencies?.Select(currency => -currency);

    [return: System.Diagnostics.CodeAnalysis.NotNullIfNotNull(nameof(currencies))]
    public static Currencies? operator *(Currencies? currencies, decimal factor) => currencies?.Select(currency => currency * factor);

    [return: System.Diagnostics.CodeAnalysis.NotNullIfNotNull(nameof(currencies))]
    public static Currencies? operator *(decimal factor, Currencies? currencies) => currencies * factor;

    /// <summary>
    /// Each amount is rounded for itself by Currency.Divide. A divisor of 0 throws as soon as there
    /// is one entry.
    /// </summary>
    [return: System.Diagnostics.CodeAnalysis.NotNullIfNotNull(nameof(currencies))]
    public static Currencies? operator /(Currencies? currencies, decimal divisor) => currencies?.Select(currency => currency / divisor);

    private bool Differs(Currencies other) => _keys.Exists(name => GetValue(name) != other.GetValue(name));

    private Currencies Where(Func<Currency, bool> predicate)
    {
        var kept = new Currencies();
        foreach (var currency in this)
            if (predicate(currency)) kept.SetValue(currency.Name, currency.Value);
        return kept;
    }

    /// <summary>
    /// Only the amount is taken from what change returns; the name stays, which keeps order and
    /// count.
    /// </summary>
    private Currencies Select(Func<Currency, Currency> change)
    {
        var changed = new Currencies();
        foreach (var currency in this) changed.SetValue(currency.Name, change(currency).Value);
        return changed;
    }
}
