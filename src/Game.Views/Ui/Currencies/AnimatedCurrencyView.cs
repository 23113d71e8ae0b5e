/*
 * Lets the amount run from the value shown last to the new one, and writes it at once where there
 * is no tween helper. The base class sets picture and text first, then UpdateText takes over the
 * number.
 */
namespace Brambleholt.Ui;

/// <summary>Counts from the last amount to the new one.</summary>
public sealed class AnimatedCurrencyView : CurrencyView
{
    public NumberTweenHelper? NumberTweenHelper { get; init; }

    public long CurrentValue { get; private set; }

    public override void Initialize(CurrencyType currencyType, long value, TextStyleSettings? textStyleSettings = null)
    {
        base.Initialize(currencyType, value, textStyleSettings);
        UpdateText(currencyType, value);
    }

    public void Initialize(CurrencyType currencyType, long value, bool instant, TextStyleSettings? textStyleSettings = null)
    {
        // Makes start and end equal, so the tween has no distance to cover.
        if (instant) CurrentValue = value;
        Initialize(currencyType, value, textStyleSettings);
    }

    private void UpdateText(CurrencyType currencyType, long value)
    {
        // Level-ups keep the text from the base class, and CurrentValue stays as it was.
        if (currencyType == CurrencyType.LevelUp) return;
        if (NumberTweenHelper is null) SetText(Localization.Integer(value));
        else NumberTweenHelper.TweenTo(CurrentValue, value, NumberTweenHelper.TweenTime);
        // Must come last, because the tween starts from the old value.
        CurrentValue = value;
    }
}
