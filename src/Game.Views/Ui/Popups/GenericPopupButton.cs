/*
 * Builds one answer of a GenericPopup and fits it to the settings of the current request. Build
 * makes the parts once and passes clicks on together with the answer itself. SetButton then runs
 * at every opening and sets text, icon, price and action, or hides the answer if there are no
 * settings. TakeAction gives the action away to the popup, which runs it after closing.
 */
namespace Brambleholt.Ui;

/// <summary>One of the answers of a general popup, with what it costs.</summary>
public sealed class GenericPopupButton : Component
{
    private Action? _action;

    public required OMBText Text { get; init; }

    public required Picture Icon { get; init; }

    public required OMBText UpperText { get; init; }

    public required CurrencyView UpperCurrencyView { get; init; }

    /// <summary>The button itself.</summary>
    public required Node Face { get; init; }

    public static GenericPopupButton Build(string name, ButtonStyleType style, Action<GenericPopupButton> clicked)
    {
        var text = new OMBText { Size = FontSize.Size30, MinSize = FontSize.Size18, Touchable = false };
        var icon = Kit.Icon();
        var button = Kit.Button(name, style, text);
        button.Face!.Node.Add(new Node("Icon", icon).Sized(40f, 40f).At(TextAnchor.MiddleLeft, 14f, 2f).AtReadingSide());
        var upperText = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        var amount = Kit.Text(FontSize.Size30, TextStyleType.BrownSh);
        var coin = Kit.Icon();
        var currency = new CurrencyView { Icon = coin, AmountText = amount };
        var price = new Node("UpperCurrency", currency, new CultureHorizontalLayoutGroup { Spacing = 6f, ChildAlignment = TextAnchor.MiddleCenter })
        {
            new Node("Icon", coin).Fixed(36f, 36f),
            new Node("Amount", amount),
        };
        button.Face.Node.Add(price.AlongBottom(44f, 12f));
        var answer = new GenericPopupButton { Text = text, Icon = icon, UpperText = upperText, UpperCurrencyView = currency, Face = button.Node };
        var root = Kit.Column(name, 4f, new Node("UpperText", upperText), button.Node);
        // Makes the column this component's Node, so hiding Node hides the upper text and the
        // button together, while Face is the button alone.
        root.Add(answer);
        FirstMoment.Protect(button);
        button.Clicked += () => clicked(answer);
        return answer;
    }

    /// <summary>Without settings there is no such answer.</summary>
    /// <param name="isTall">One of the answers has a price, and they are all alike.</param>
    public void SetButton(ButtonSettings? settings, bool isTall, GameState buyer)
    {
        Node.SetActive(settings is not null);
        // Replaced before the early return, so a hidden answer doesn't keep the action of an
        // earlier request.
        _action = settings?.Action;
        if (settings is null) return;
        Text.LocalizedString = settings.Text;
        Text.Anchor = settings.TextAnchor;
        UpperText.Node.SetActive(settings.UpperText is not null);
        UpperText.LocalizedString = settings.UpperText;
        Icon.Node.SetActive(settings.Icon is not null);
        Icon.Sprite = settings.Icon;
        var isPriced = settings.UpperCurrency is { IsValid: true };
        // The height follows isTall and not this answer's own price: beside a priced answer, one
        // without a price is 96 high too, instead of 72.
        Face.Preferring(220f, isTall ? 96f : 72f);
        // The icon begins at 14 and is 40 wide, so it ends at 54; text from 60 leaves a gap of 6.
        var start = settings.Icon is null ? 16f : 60f;
        // A price takes the lower part of the button, so the text becomes smaller and moves to the
        // top; without one it fills the button.
        Text.ApplyFontSize(isPriced ? FontSize.Size22 : FontSize.Size30);
        (isPriced ? Text.Node.AlongTop(36f, 8f, start, 16f) : Text.Node.Filling(start, 6f, 16f, 2f)).AtReadingSide();
        UpperCurrencyView.Node.SetActive(isPriced);
        if (settings.UpperCurrency is not { IsValid: true } price) return;
        UpperCurrencyView.Initialize(price, TextStyleAssetCollection.GetAsset(PriceButton.GetStyle(price, buyer)));
    }

    /// <summary>Every answer counts once.</summary>
    public Action? TakeAction()
    {
        // Emptied as it is read, so a second press gets null and runs nothing.
        var action = _action;
        _action = null;
        return action;
    }
}
