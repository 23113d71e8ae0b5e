using System.Runtime.CompilerServices;

namespace Brambleholt.Kinds;

/// <summary>Enumerations as sets of bits and as numbers. All of them must lie on 32 bits.</summary>
public static partial class EnumExtensions
{
    /// <summary>Every bit of the value is set in the container. An empty value is only in an empty container.</summary>
    public static bool Contains<T>(this T container, T value) where T : struct, Enum
    {
        var bits = ToInt(value);
        return bits == 0 ? ToInt(container) == 0 : (bits & ~ToInt(container)) == 0;
    }

    /// <summary>The values of one bit each, up to the first that the enumeration doesn't have.</summary>
    public static IReadOnlyList<T> GetAllBaseValues<T>() where T : struct, Enum
    {
        var values = new List<T>();
        for (var bit = 1; Enum.IsDefined(ToEnum<T>(bit)); bit <<= 1) values.Add(ToEnum<T>(bit));
        return values;
    }

    public static bool TryParseEnum<T>(string? enumString, out T parsedEnum) where T : struct, Enum =>
        Enum.TryParse(enumString, ignoreCase: true, out parsedEnum);

    public static int ToInt<T>(this T value) where T : struct, Enum => Unsafe.As<T, int>(ref value);

    public static T ToEnum<T>(int value) where T : struct, Enum => Unsafe.As<int, T>(ref value);

    private static NotSupportedException NotSupported<T>(T value) where T : struct, Enum => new($"{typeof(T).Name} '{value}' not supported");
}
