namespace Brambleholt.Core;

/// <summary>
/// From names to types and back. Every building's part and every species' card is a currency of its own, told by the end of
/// its name.
/// </summary>
public static class CurrencyNames
{
    public const string Invalid = "Invalid";

    private static readonly Dictionary<string, CurrencyType> Types = Enum.GetValues<CurrencyType>()
        .Where(type => type != CurrencyType.Unknown)
        .ToDictionary(type => type.ToString(), StringComparer.Ordinal);

    private static readonly Dictionary<CurrencyType, string> Names = Types.ToDictionary(pair => pair.Value, pair => pair.Key);

    public static CurrencyType ToCurrencyType(this string? name)
    {
        if (name is null) return CurrencyType.Unknown;
        if (Types.TryGetValue(name, out var type)) return type;
        if (name.EndsWith("Part", StringComparison.Ordinal)) return CurrencyType.Part;
        return name.EndsWith("Card", StringComparison.Ordinal) ? CurrencyType.Card : CurrencyType.Unknown;
    }

    public static string ToCurrencyString(this CurrencyType type) => Names.GetValueOrDefault(type, Invalid);
}
