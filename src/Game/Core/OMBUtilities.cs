namespace Brambleholt.Core;

/// <summary>Small arithmetic that every amount of the game goes through.</summary>
public static class OMBUtilities
{
    /// <summary>A name is the same in every language.</summary>
    public static ILocalizedString GameTitleLocalization => Localization.Literal("Brambleholt");

    public static decimal Round(decimal value, RoundingMethod method, int precision = 0)
    {
        if (method == RoundingMethod.None) return value;
        var factor = precision > 0 ? (decimal)Math.Pow(10, precision) : 1m;
        value *= factor;
        value = method switch
        {
            RoundingMethod.Ceiling => decimal.Ceiling(value),
            RoundingMethod.Floor => decimal.Floor(value),
            _ => decimal.Round(value, MidpointRounding.ToEven),
        };
        return value / factor;
    }

    /// <summary>Stops at the limits instead of failing; what is between two whole numbers goes towards zero.</summary>
    public static long SafeCast(decimal value) =>
        value >= long.MaxValue ? long.MaxValue : value <= long.MinValue ? long.MinValue : (long)value;

    public static long Clamp(long value, long min, long max) => Math.Max(min, Math.Min(value, max));

    public static decimal Clamp(decimal value, decimal min, decimal max) => Math.Max(min, Math.Min(value, max));

    /// <summary>A character that people see as one is never cut in two.</summary>
    public static string Truncate(string text, int maxLength)
    {
        if (text.Length <= maxLength) return text;
        var end = 0;
        foreach (var start in System.Globalization.StringInfo.ParseCombiningCharacters(text))
            if (start <= maxLength) end = start;
        return text[..end];
    }

    public static bool RandomBool() => Rng.Value > 0.5f;

    /// <summary>The same text gives the same number on every computer and for ever: files on disk are recognised by it.</summary>
    public static int GetDeterministicHashCode(string text)
    {
        unchecked
        {
            var first = (5381 << 16) + 5381;
            var second = first;
            for (var i = 0; i < text.Length; i++)
            {
                first = (first * 33) ^ text[i];
                if (i + 1 < text.Length) second = (second * 33) ^ text[i + 1];
            }

            return first + second * 1566083941;
        }
    }
}
