/*
 * Parses, compares and stores versions of three numbers. GreaterThan and LessThan follow the
 * natural order, while CompareTo turns the same order round, so that a sorted list begins with the
 * newest. Text that can't be read gives Invalid together with false.
 */
using System.Globalization;

namespace Brambleholt.Core;

/// <summary>A version of the game, as "1.10.0".</summary>
public sealed record OMBGameVersion(int Major, int Minor, int Revision) : IStorable, IComparable<OMBGameVersion>
{
    public const string Current = "1.10.0";

    public const int BuildNumber = 114585;

    public static readonly OMBGameVersion Invalid = new(0, 0, 0);

    /// <summary>
    /// Missing numbers read as 0, so an empty dictionary gives a version equal to Invalid.
    /// </summary>
    public OMBGameVersion(StorageDictionary storage)
        : this(storage.Get(nameof(Major), 0), storage.Get(nameof(Minor), 0), storage.Get(nameof(Revision), 0))
    {
    }

    public bool IsInvalid => this == Invalid;

    public static OMBGameVersion GetCurrentVersion() => TryParse(Current, out var version) ? version : Invalid;

    public static bool TryParse(string? text, out OMBGameVersion version)
    {
        version = Invalid;
        if (text?.Split('.') is not [var first, var second, var third]) return false;
        if (!TryParsePart(first, out var major) || !TryParsePart(second, out var minor) || !TryParsePart(third, out var revision)) return false;
        version = new OMBGameVersion(major, minor, revision);
        return true;
    }

    /// <summary>
    /// Lets versions be compared by release alone: 1.10.3 becomes 1.10.0.
    /// </summary>
    public OMBGameVersion WithoutRevision() => this with { Revision = 0 };

    /// <summary>
    /// Against null both this and LessThan are false, so one being false doesn't prove the other.
    /// </summary>
    public bool GreaterThan(OMBGameVersion? other) => other is not null && Order(other) > 0;

    public bool LessThan(OMBGameVersion? other) => other is not null && Order(other) < 0;

    /// <summary>Sorts newer versions first.</summary>
    public int CompareTo(OMBGameVersion? other) => other is null ? -1 : -Math.Sign(Order(other));

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Major}.{Minor}.{Revision}");

    public StorageDictionary Serialize()
    {
        var storage = new StorageDictionary();
        storage.Set(nameof(Major), Major);
        storage.Set(nameof(Minor), Minor);
        storage.Set(nameof(Revision), Revision);
        return storage;
    }

    /// <summary>
    /// Compares numbers from left to right, not text: 1.10.0 is above 1.9.3 because 10 is more than
    /// 9. The result is positive here, and CompareTo makes -1 of it.
    /// </summary>
    private int Order(OMBGameVersion other) => (Major, Minor, Revision).CompareTo((other.Major, other.Minor, other.Revision));

    private static bool TryParsePart(string text, out int number) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);
}
