/*
 * Lays out one row of names, price, time and buttons in a popup shell, with the currency bars
 * along the top. The constructor only builds and places the parts; it attaches nothing to the
 * buttons, so their clicks are left to the owner of the bar. ShowPrice then decides which of
 * price, time and currency bars are seen, and has to be called again whenever the price or the
 * duration changes.
 */
namespace Brambleholt.Ui;

/// <summary>The look of the bar below the island while something is carried to its place.</summary>
public sealed class PlacementBar
{
    /// <summary>
    /// The texts, buttons and Cost used here are property initializers, which C# runs before this
    /// body, so they exist already. TimeContainer is the exception and is made here.
    /// </summary>
    public PlacementBar(string name)
    {
        Shell = PopupShell.Bar(name, 880f, 140f);
        var price = Kit.Row("Price", 8f, new Node("Icon", Cost.Icon).Fixed(44f, 44f), new Node("Amount", Cost.AmountText!));
        // Adding Cost to the row makes the row its node, so hiding Cost.Node in ShowPrice hides
        // icon and amount together.
        price.Add(Cost);
        TimeContainer = Kit.Row("Time", 8f, new Node("Icon", Kit.Icon("ui/sign/clock")).Fixed(40f, 40f), new Node("Text", TimeText));
        Shell.Content.Add(Kit.Row(
            "Row", 22f,
            Kit.Column("Names", 2f, new Node("Name", NameText).Preferring(250f, 40f), new Node("Subtitle", SubtitleText).Preferring(250f, 30f)),
            price, TimeContainer, DemolishButton.Node.Fixed(72f, 72f), StoreButton.Node.Fixed(72f, 72f), FlipButton.Node.Fixed(72f, 72f),
            CancelButton.Node.Fixed(84f, 84f), ConfirmButton.Node.Fixed(84f, 84f)).Filling());
        Shell.Root.Add(CurrencyBars.Node.AlongTop(56f, 14f));
    }

    public PopupShell Shell { get; }

    public OMBText NameText { get; } = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);

    /// <summary>Why something can't be done.</summary>
    public OMBText SubtitleText { get; } = Kit.Text(FontSize.Size22, TextStyleType.RedDefault, TextAnchor.MiddleLeft, FontSize.Size18);

    public CurrencyView Cost { get; } = new() { Icon = Kit.Icon(), AmountText = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault) };

    public OMBText TimeText { get; } = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault);

    public Node TimeContainer { get; }

    public OMBButton DemolishButton { get; } = Kit.SignButton("Demolish", ButtonStyleType.MoveButton, "hammer", 72f);

    /// <summary>Takes it off the island.</summary>
    public OMBButton StoreButton { get; } = Kit.SignButton("Store", ButtonStyleType.MoveButton, "box", 72f);

    public OMBButton FlipButton { get; } = Kit.SignButton("Flip", ButtonStyleType.MoveButton, "turn", 72f);

    public OMBButton CancelButton { get; } = Kit.SignButton("Cancel", ButtonStyleType.CloseButton, "close", 84f);

    public OMBButton ConfirmButton { get; } = Kit.SignButton("Confirm", ButtonStyleType.HomeButton, "check", 84f);

    public PopupCurrencyBarsView CurrencyBars { get; } = PopupCurrencyBarsView.Build();

    /// <param name="price">None for what is the player's already.</param>
    public void ShowPrice(Currency price, double seconds)
    {
        // A price that is invalid, zero or negative counts as none, and Cost then keeps its old
        // content unseen.
        var hasPrice = price is { IsValid: true, Value: > 0 };
        Cost.Node.SetActive(hasPrice);
        if (hasPrice) Cost.Initialize(price);
        // Less than a second counts as at once: 0.5 hides the time, 1.0 shows it. The same limit
        // decides below whether the crane bar appears, so the two must change together.
        TimeContainer.SetActive(seconds >= 1.0);
        TimeText.LocalizedString = Localization.TimeSpan(TimeSpan.FromSeconds(seconds), hidePartWhenZero: true);
        CurrencyBars.Show(hasPrice ? price.ToCurrencyType() : CurrencyType.Unknown, seconds >= 1.0 ? CurrencyType.Crane : CurrencyType.Unknown);
    }
}
