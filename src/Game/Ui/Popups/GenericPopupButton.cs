/*
 * Builds and fills one answer: a button with its own text and icon, and above it an optional line
 * and an optional price. SetButton can be called again to refill it and stores the action. A click
 * doesn't run that action; it hands the answer to the callback given to Build, and the action is
 * fetched with TakeAction.
 */
namespace Brambleholt.Ui;

/// <summary>One of the answers of a general popup, with what stands above it.</summary>
public sealed class GenericPopupButton : Component
{
    /// <summary>
    /// Waiting to be taken; null when there are no settings, when they have no action, or once it
    /// was taken.
    /// </summary>
    private Action? _action;

    public required OMBText Text { get; init; }

    public required Picture Icon { get; init; }

    public required OMBText UpperText { get; init; }

    public required CurrencyView UpperCurrencyView { get; init; }

    public static GenericPopupButton Build(string name, ButtonStyleType style, Action<GenericPopupButton> clicked)
    {
        var text = new OMBText { Size = FontSize.Size30, MinSize = FontSize.Size18, Touchable = false };
        var icon = Kit.Icon();
        var button = Kit.Button(name, style, text);
        button.Face!.Node.Add(new Node("Icon", icon).Sized(40f, 40f).At(TextAnchor.MiddleLeft, 14f, 2f));
        var upperText = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        var amount = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault);
        var coin = Kit.Icon();
        var currency = new CurrencyView { Icon = coin, AmountText = amount };
        var answer = new GenericPopupButton { Text = text, Icon = icon, UpperText = upperText, UpperCurrencyView = currency };
        var price = new Node("UpperCurrency", currency, new CultureHorizontalLayoutGroup { Spacing = 6f, ChildAlignment = TextAnchor.MiddleCenter })
        {
            new Node("Icon", coin).Fixed(36f, 36f),
            new Node("Amount", amount),
        };
        var root = Kit.Column(name, 4f, new Node("UpperText", upperText), price, button.Node);
        root.Add(answer);
        // Passes the answer itself, so one handler can serve several buttons.
        button.Clicked += () => clicked(answer);
        return answer;
    }

    /// <summary>Without settings there is no such answer.</summary>
    public void SetButton(ButtonSettings? settings)
    {
        Node.SetActive(settings is not null);
        // Set before the early return, so that a hidden answer doesn't keep the action of an
        // earlier use.
        _action = settings?.Action;
        if (settings is null) return;
        Text.LocalizedString = settings.Text;
        Text.Anchor = settings.TextAnchor;
        UpperText.Node.SetActive(settings.UpperText is not null);
        UpperText.LocalizedString = settings.UpperText;
        Icon.Node.SetActive(settings.Icon is not null);
        Icon.Sprite = settings.Icon;
        // An icon starts at 14 and is 40 wide, so it ends at 54; the text then begins at 60
        // instead of 16.
        Text.Node.Filling(settings.Icon is null ? 16f : 60f, 6f, 16f, 2f);
        // A missing price and an invalid one are treated alike: the row is hidden and not
        // initialized.
        var isPriced = settings.UpperCurrency is { IsValid: true };
        UpperCurrencyView.Node.SetActive(isPriced);
        if (isPriced) UpperCurrencyView.Initialize(settings.UpperCurrency!.Value);
    }

    /// <summary>Every answer counts once.</summary>
    public Action? TakeAction()
    {
        // Cleared before it is returned, so a second click gets null until SetButton is called
        // again.
        var action = _action;
        _action = null;
        return action;
    }
}
