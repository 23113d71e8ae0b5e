/*
 * Shows a currency's picture with its amount, and swaps in other nodes when the amount is zero.
 * Initialize stores the type, then SetAmount works out threshold, text and visible nodes. Later
 * changes of the amount alone can go straight to SetAmount, which relies on the stored type.
 */
namespace Brambleholt.Ui;

public enum CurrencyAmountFormatting
{
    Amount = 0,
    XAmount = 1,
    PlusAmount = 2,
}

/// <summary>A currency's picture with an amount.</summary>
public class CurrencyView : Component, IObjectPoolElement
{
    /// <summary>
    /// Decides threshold and wording in SetAmount, so it stays Unknown only until the first
    /// Initialize.
    /// </summary>
    private CurrencyType _currencyType = CurrencyType.Unknown;

    public OMBText? AmountText { get; init; }

    public required Picture Icon { get; init; }

    public CurrencyAmountFormatting CurrencyAmountFormatting { get; init; }

    /// <summary>Smaller amounts aren't worth a number.</summary>
    public int ShowThreshold { get; init; }

    /// <summary>
    /// An entry replaces ShowThreshold for its currency, whether it is higher or lower.
    /// </summary>
    public IReadOnlyDictionary<CurrencyType, long> ShowThresholdOverrides { get; init; } = new Dictionary<CurrencyType, long>();

    /// <summary>There only when there is an amount.</summary>
    public IReadOnlyList<Node> CurrencyObjects { get; init; } = [];

    /// <summary>There only when there is none.</summary>
    public Node? FreeTextObject { get; init; }

    public bool IsShowThresholdMet { get; private set; }

    public void Initialize(Currency currency, TextStyleSettings? textStyleSettings = null) =>
        Initialize(currency.ToCurrencyType(), currency.Value, textStyleSettings);

    public virtual void Initialize(CurrencyType currencyType, long value, TextStyleSettings? textStyleSettings = null)
    {
        // Must be set before SetAmount, which reads it.
        _currencyType = currencyType;
        SetAmount(value);
        Icon.Sprite = CurrencySpriteAssetCollection.GetCurrencySprite(currencyType);
        if (textStyleSettings is not null) AmountText?.ApplyStyle(textStyleSettings);
    }

    public virtual void Deinitialize()
    {
    }

    public void SetAmount(long amount)
    {
        IsShowThresholdMet = ShowThresholdMet(amount);
        // Below the threshold the text is null, but the nodes only ask whether the amount is zero.
        // With a threshold of 5, an amount of 3 shows CurrencyObjects without a number.
        SetText(GetText(_currencyType, amount));
        foreach (var node in CurrencyObjects) node.SetActive(amount != 0L);
        FreeTextObject?.SetActive(amount == 0L);
    }

    public void SetText(ILocalizedString? text)
    {
        // Views without a text are allowed and show only their picture.
        if (AmountText is not null) AmountText.LocalizedString = text;
    }

    public void SetMaterial(MaterialType materialType)
    {
        Icon.ApplyMaterial(MaterialAssetCollection.GetAsset(materialType));
        AmountText?.ApplyMaterial(materialType);
    }

    /// <summary>
    /// The threshold itself counts as met. With the default of 0, even an amount of 0 gets its
    /// number.
    /// </summary>
    public bool ShowThresholdMet(long value) => value >= (ShowThresholdOverrides.TryGetValue(_currencyType, out var threshold) ? threshold : ShowThreshold);

    protected ILocalizedString? GetText(CurrencyType type, long value)
    {
        if (!ShowThresholdMet(value)) return null;
        var number = Localization.Integer(value);
        // Comes before the formatting switch, so level-ups read as a plural phrase whatever
        // CurrencyAmountFormatting says.
        if (type == CurrencyType.LevelUp) return Localization.Format(Localization.PluralKey("iap.title.levels", value), number);
        return CurrencyAmountFormatting switch
        {
            CurrencyAmountFormatting.XAmount => Localization.Format(Localization.Key("Xtimes"), number),
            CurrencyAmountFormatting.PlusAmount => Localization.Format(Localization.Key("plus"), number),
            _ => number,
        };
    }
}
