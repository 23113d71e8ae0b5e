/*
 * Adds words to a ProgressBar and works out both from a current and a highest amount. SetProgress
 * moves the bar and writes the label together. AnimateProgress writes the final words straight
 * away and leaves the movement to the base class. TextFormat decides how GetProgressText puts the
 * amounts.
 */
namespace Brambleholt.Ui;

/// <summary>How a progress is put into words.</summary>
public enum TextFormat
{
    Remaining = 0,
    CurrentAndMax = 1,
    Timer = 2,
    Percentage = 3,
    CurrentAndMaxAsFileSizeAbbreviated = 4,
}

public sealed class ProgressBarWithText : ProgressBar
{
    public required OMBText Label { get; init; }

    public TextFormat TextFormat { get; init; } = TextFormat.CurrentAndMax;

    public void SetProgress(long current, long max)
    {
        SetFillAmount(GetProgressPercentage(current, max));
        SetLabel(current, max);
    }

    /// <summary>
    /// UpdateProgress sets the label while the arguments are being evaluated, so the words are
    /// there before the bar starts to move.
    /// </summary>
    public void AnimateProgress(float fromPercentage, long current, long max, float? backgroundPercentage = null) =>
        AnimateProgress(fromPercentage, UpdateProgress(current, max), backgroundPercentage);

    /// <summary>Only the words: the caller moves the bar.</summary>
    public float UpdateProgress(long current, long max)
    {
        SetLabel(current, max);
        return GetRatio(current, max);
    }

    /// <summary>Nothing of nothing is all of it.</summary>
    public static float GetProgressPercentage(long current, long max) => Maths.Clamp01(GetRatio(current, max));

    public void SetLabel(long current, long max) => Label.LocalizedString = GetProgressText(current, max);

    public ILocalizedString GetProgressText(long current, long max)
    {
        // Never below zero: 120 of 100 leaves 0, not -20.
        var remaining = Math.Max(0L, max - current);
        switch (TextFormat)
        {
            case TextFormat.CurrentAndMax:
                return Localization.Format("{0}/{1}", Localization.Integer(current), Localization.Integer(max));
            case TextFormat.Timer:
                // Amounts count as seconds here: 30 of 90 shows the time span of 60 seconds.
                return Localization.TimeSpan(TimeSpan.FromSeconds(remaining));
            case TextFormat.Percentage:
                return Localization.Percentage(GetProgressPercentage(current, max));
            case TextFormat.CurrentAndMaxAsFileSizeAbbreviated:
                // Both sizes come back with one unit between them, so it is written only once,
                // after the second number.
                var (done, all, unit) = FileSizeUtils.CalcSize(current, max);
                return Localization.Format("{0}/{1} {2}", ToSize(done), ToSize(all), Localization.Literal(unit));
            // Remaining ends up here, as does any value without a case of its own.
            default:
                return Localization.Format(Localization.Key("amount_remaining"), Localization.Integer(remaining));
        }
    }

    private static ILocalizedString ToSize(decimal size) => Localization.Float(size, 1, showTrailingZeroes: true);

    /// <summary>
    /// A max of 0 counts as full, which also avoids dividing by zero. The cast comes before the
    /// division, so 1 of 4 gives 0.25 and not 0. The result isn't held to 1: 150 of 100 gives 1.5,
    /// which GetProgressPercentage cuts to 1.
    /// </summary>
    private static float GetRatio(long current, long max) => max == 0L ? 1f : (float)current / max;
}
