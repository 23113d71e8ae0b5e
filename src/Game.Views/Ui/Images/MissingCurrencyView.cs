/*
 * Shows an owned and a needed amount of one currency with its icon; each Initialize overwrites all
 * three, so a pooled view needs no clearing between uses.
 */
namespace Brambleholt.Ui;

/// <summary>How much of a currency there is and how much is needed.</summary>
public sealed class MissingCurrencyView : Component, IObjectPoolElement
{
    public required OMBText AmountText { get; init; }

    public required OMBText RequiredText { get; init; }

    public required Picture Icon { get; init; }

    public void Initialize(CurrencyType currencyType, decimal value, decimal required)
    {
        AmountText.LocalizedString = GetText(currencyType, value);
        RequiredText.LocalizedString = GetText(currencyType, required);
        Icon.Sprite = CurrencySpriteAssetCollection.GetCurrencySprite(currencyType);
    }

    public void Deinitialize()
    {
    }

    /// <summary>
    /// Levels are written with a word whose plural form follows the value cut to a whole number, so
    /// 1.5 takes the form for 1; other currencies are a bare number.
    /// </summary>
    public static ILocalizedString GetText(CurrencyType currencyType, decimal value) => currencyType == CurrencyType.LevelUp
        ? Localization.Format(Localization.PluralKey("iap.title.levels", (long)value), Localization.Integer(value))
        : Localization.Integer(value);
}
