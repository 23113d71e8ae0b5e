/*
 * Draws values from numeric ranges and converts between a value and its relative position. Int and
 * float draws can use a given provider, while double and decimal ones scale Rng.Value through
 * PercentageOfRange. PercentageInRange calculates in double for each number type and clamps its
 * result; PercentageOfRange goes the other way and doesn't clamp.
 */
namespace Brambleholt.Support;

/// <summary>Picks and positions within ranges.</summary>
public static class RangeExtensions
{
    /// <summary>
    /// The provider never draws its maximum, so 1 is added to include it: 2 to 5 asks for 2 up to,
    /// but without, 6. The maximum must therefore lie below int.MaxValue.
    /// </summary>
    public static int PickRandom(this Range<int> range, IRandomProvider? randomProvider = null) =>
        (randomProvider ?? EngineRandomProvider.Instance).Range(range.Minimum, range.Maximum + 1);

    /// <summary>A multiple of the step, no further from 0 than the draw.</summary>
    public static int PickRandom(this Range<int> range, int stepSize) => stepSize == 0 ? 0 : range.PickRandom() / stepSize * stepSize;

    public static float PickRandom(this Range<float> range, IRandomProvider? randomProvider = null) =>
        (randomProvider ?? EngineRandomProvider.Instance).Range(range.Minimum, range.Maximum);

    public static float PickRandom(this Range<float> range, float stepSize)
    {
        var drawn = range.PickRandom();
        // The remainder has the sign of the draw, so the result moves towards 0: with a step of
        // 0.5, 1.75 becomes 1.5 and -1.75 becomes -1.5.
        return drawn - drawn % stepSize;
    }

    public static double PickRandom(this Range<double> range) => range.PercentageOfRange(Rng.Value);

    public static decimal PickRandom(this Range<decimal> range) => range.PercentageOfRange(Rng.Value);

    /// <summary>
    /// Calculated in float to keep the half: 2 to 5 gives 3.5, where PercentageOfRange for ints
    /// would give 3.
    /// </summary>
    public static float Average(this Range<int> range) => (range.Maximum - range.Minimum) * 0.5f + range.Minimum;

    public static float Average(this Range<float> range) => range.PercentageOfRange(0.5f);

    public static double Average(this Range<double> range) => range.PercentageOfRange(0.5f);

    public static decimal Average(this Range<decimal> range) => range.PercentageOfRange(0.5f);

    /// <summary>Where a value lies, from 0 at the minimum to 1 at the maximum; a range of one value is always full.</summary>
    public static float PercentageInRange(this Range<int> range, int value) =>
        new Range<double>(range.Minimum, range.Maximum).PercentageInRange(value);

    public static float PercentageInRange(this Range<float> range, float value) =>
        new Range<double>(range.Minimum, range.Maximum).PercentageInRange(value);

    /// <summary>
    /// Equal bounds are handled first, because the division would otherwise be by 0. From 2 to 6,
    /// the value 3 gives 0.25, and 9 is clamped to 1.
    /// </summary>
    public static float PercentageInRange(this Range<double> range, double value) =>
        range.AreEqual() ? 1f : (float)Math.Clamp((value - range.Minimum) / (range.Maximum - range.Minimum), 0.0, 1.0);

    public static float PercentageInRange(this Range<decimal> range, decimal value) =>
        new Range<double>((double)range.Minimum, (double)range.Maximum).PercentageInRange((double)value);

    /// <summary>
    /// The cast cuts the fraction off the offset before the minimum is added: 2 to 5 at 0.5 gives 2
    /// + 1 = 3.
    /// </summary>
    public static int PercentageOfRange(this Range<int> range, float percentage) =>
        range.Minimum + (int)((range.Maximum - range.Minimum) * percentage);

    /// <summary>
    /// A percentage outside 0 to 1 leaves the range: from 2 to 6, 1.5 gives 8.
    /// </summary>
    public static float PercentageOfRange(this Range<float> range, float percentage) =>
        range.Minimum + (range.Maximum - range.Minimum) * percentage;

    public static double PercentageOfRange(this Range<double> range, float percentage) =>
        range.Minimum + (range.Maximum - range.Minimum) * percentage;

    /// <summary>
    /// C# doesn't multiply decimal by float, hence the cast, which throws for NaN and infinity.
    /// </summary>
    public static decimal PercentageOfRange(this Range<decimal> range, float percentage) =>
        range.Minimum + (range.Maximum - range.Minimum) * (decimal)percentage;
}
