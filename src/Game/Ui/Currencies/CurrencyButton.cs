/*
 * Shows a currency's icon, with its amount where there is one, and colours the button by what is
 * spent. Initialize sets everything from one Currency and can be called again for a new price,
 * while SetInteractable changes only whether the button can be pressed. CurrencyIconView is the
 * smaller sibling for places that need the icon alone.
 */
namespace Brambleholt.Ui;

/// <summary>A button that says what it costs, in the colour of what is spent.</summary>
public sealed class CurrencyButton : Component
{
    public required OMBButton Button { get; init; }

    public required Picture CurrencyIconImage { get; init; }

    public required OMBText LocalizedAmountText { get; init; }

    /// <summary>There only when it costs something.</summary>
    public IReadOnlyList<Node> CurrencyObjects { get; init; } = [];

    public Node? FreeObject { get; init; }

    public Currency Currency { get; private set; }

    public void Initialize(Currency currency, bool isInteractable = true, ButtonStyleType? buttonStyleType = null)
    {
        Currency = currency;
        var type = currency.ToCurrencyType();
        CurrencyIconImage.Sprite = CurrencySpriteAssetCollection.GetCurrencySprite(type);
        LocalizedAmountText.LocalizedString = Localization.Integer(currency.Value);
        SetInteractable(isInteractable);
        // A style given by the caller wins; otherwise gold and research tokens have their own
        // colours and any other currency is blue.
        Button.SetInteractableStyle(buttonStyleType ?? type switch
        {
            CurrencyType.Gold => ButtonStyleType.RectangleRoundedGold,
            CurrencyType.ResearchToken => ButtonStyleType.RectangleRoundedGreen,
            _ => ButtonStyleType.RectangleRoundedBlue,
        });
        // The two tests are opposites, so a price of 0 swaps the price nodes for FreeObject, if
        // there is one. A negative value still counts as a price.
        foreach (var node in CurrencyObjects) node.SetActive(currency.Value != 0L);
        FreeObject?.SetActive(currency.Value == 0L);
    }

    public void SetInteractable(bool isInteractable) => Button.Interactable = isInteractable;
}

public sealed class CurrencyIconView : Component
{
    public required Picture Icon { get; init; }

    public void Initialize(Currency currency) => Initialize(currency.ToCurrencyType());

    public void Initialize(CurrencyType currencyType) => Icon.Sprite = CurrencySpriteAssetCollection.GetCurrencySprite(currencyType);
}
