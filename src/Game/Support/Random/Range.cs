/*
 * Holds a minimum and a maximum of a comparable type, tests values and other ranges against them,
 * and writes both as text that doesn't depend on the culture.
 */
namespace Brambleholt.Support;

/// <summary>Two bounds, both included. Balance data writes it "2~5".</summary>
public readonly record struct Range<T>(T Minimum, T Maximum) where T : IComparable<T>
{
    public bool IsValid() => Minimum.CompareTo(Maximum) <= 0;

    /// <summary>
    /// With the minimum above the maximum this is false for every value.
    /// </summary>
    public bool ContainsValue(T value) => Minimum.CompareTo(value) <= 0 && value.CompareTo(Maximum) <= 0;

    /// <summary>
    /// Once both ranges are valid, testing the two ends is enough: 2 to 5 contains 3 to 5, but not
    /// 4 to 6.
    /// </summary>
    public bool ContainsRange(Range<T> range) =>
        IsValid() && range.IsValid() && ContainsValue(range.Minimum) && ContainsValue(range.Maximum);

    public bool IsInsideRange(Range<T> range) => range.ContainsRange(this);

    public bool AreEqual() => Minimum.CompareTo(Maximum) == 0;

    public string ToPropertyString() => FormattableString.Invariant($"{Minimum}~{Maximum}");

    public override string ToString() => FormattableString.Invariant($"[{Minimum} ~ {Maximum}]");
}
