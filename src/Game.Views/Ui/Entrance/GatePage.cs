/*
 * Shows each entrance style as a card with one button, and builds all cards anew at each Show.
 * Build puts the page on a row's node; Initialize has to follow before the first Show. A style
 * that is owned can be put up right here, while one that isn't leads to the preview window and
 * closes this one.
 */
namespace Brambleholt.Ui;

/// <summary>All looks of the gate: one stands there, others can be put up at a tap, and the rest is for sale.</summary>
public sealed class GatePage : Component
{
    private const float Width = 246f;
    private const float Height = 330f;

    /// <summary>
    /// Both are null until Initialize, and Show and the buttons use them without asking.
    /// </summary>
    private Game? _game;
    private Action? _close;

    public static GatePage Build()
    {
        var page = new GatePage();
        Kit.Row("Gate", 20f).Add(page);
        return page;
    }

    /// <param name="close">Whoever tries a look on wants to see the gate, not this window.</param>
    public void Initialize(Game game, Action close) => (_game, _close) = (game, close);

    public void Show()
    {
        // Goes through a copy, since destroying a card may change the list of children meanwhile.
        foreach (var old in Node.Children.ToArray()) old.Destroy();
        foreach (var style in _game!.ZooEntranceStylesManager.Styles) Node.Add(BuildCard(style));
    }

    private Node BuildCard(ZooEntranceStyle style)
    {
        var (isChosen, name) = (_game!.ZooEntranceStylesManager.IsChosen(style), Kit.Text(FontSize.Size22, TextStyleType.BordeauxSh, minSize: FontSize.Size18));
        name.LocalizedString = style.Style.ToLocalizedString();
        return new Node(style.Style.ToString(), Kit.Panel(isChosen ? "card/legendary" : "card/common"))
        {
            new Node("Glow", Kit.Icon("ui/glow")).Filling(),
            new Node("Name", name).AlongTop(36f, 12f, 12f, 12f),
            new Node("Picture", Kit.Icon(EntrancePictures.Get("building/entrance", style.Style))).Filling(14f, 88f, 14f, 48f),
            BuildButton(style, isChosen).Sized(Width - 40f, 62f).At(TextAnchor.LowerCenter, 0f, 16f),
        }.Fixed(Width, Height);
    }

    private Node BuildButton(ZooEntranceStyle style, bool isChosen)
    {
        if (!style.IsPurchased)
        {
            var price = PriceButton.Build("TryOn");
            // The button shows a price but takes nothing: its tap ends in TryOn, and paying
            // happens in the preview window.
            price.OnlyLeadsOn = true;
            price.Watch(_game!.GameState);
            var bundle = _game.ShopManager.FindBundle(StoreProductCategory.ZooEntranceStyle, style.Properties.PriceIdentifier);
            // The shop's bundle sets the price if there is one; otherwise the style's own currency
            // cost is shown.
            price.Initialize(bundle?.ActiveProduct.Points ?? style.Properties.CurrencyCost, buttonStyleType: ButtonStyleType.RectangleRoundedGreen);
            price.Button.Clicked += () => TryOn(style);
            return price.Button.Node;
        }

        var choose = Kit.Button("Choose", ButtonStyleType.RectangleRoundedBlue, isChosen ? "gate_in_place" : "gate_put_up", FontSize.Size22);
        choose.SetUninteractableStyle(ButtonStyleType.RectangleBeige);
        // The look in place keeps its button as a label that can't be tapped, so Choose is only
        // reached for another one.
        choose.Interactable = !isChosen;
        choose.Clicked += () => Choose(style);
        return choose.Node;
    }

    private void TryOn(ZooEntranceStyle style)
    {
        _game!.PopupManager.RequestSinglePopup(new PreviewModePopupRequest(style));
        _close!();
    }

    private void Choose(ZooEntranceStyle style)
    {
        _game!.ZooEntranceStylesManager.Choose(style);
        AudioManager.PlayClip(Clip.UpgradeBuilding);
        // Two cards change at once, the one that was in place and the new one, so all of them are
        // built again.
        Show();
    }
}
