/*
 * Draws one warehouse item as a card and passes on what the pointer does to it. The template
 * builds the nodes, Initialize fills them from an element, and the pointer handlers raise events
 * that carry the view itself, to which the scroll list subscribes. The view judges only whether a
 * click was short enough to be a tap; whether a drag scrolls or lifts is left to the listener.
 */
namespace Brambleholt.Ui;

/// <summary>Something in the warehouse. A tap lets it be placed where the player looks; pulled upwards, it follows the finger there.</summary>
public sealed class WarehouseItemView : Component, IDown, IUp, IDrag, IClick
{
    /// <summary>
    /// Measured from the press in unscaled time: a click after 0.3 is a tap, one after 0.5 raises
    /// no event, and exactly 0.4 still counts.
    /// </summary>
    private const float LongestTap = 0.4f;

    public static readonly Template<WarehouseItemView> Template = new(() =>
    {
        // Made ahead of the view because the text is needed twice, as a property and as a child of
        // the badge.
        var amount = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        var sell = Kit.SignButton("Sell", ButtonStyleType.EditButton, "currency/Cash", 46f);
        var view = new WarehouseItemView
        {
            BorderImage = Kit.Panel("card/common"),
            BuildingImage = GridObjectImage.Build(0.46f),
            NameText = Kit.Text(FontSize.Size18, TextStyleType.BrownDefault),
            AmountBadgeText = amount,
            AmountBadge = new Node("Amount", Kit.Panel("pill")) { new Node("Text", amount).Filling(6f, 2f, 6f, 2f) }.Sized(58f, 32f).At(TextAnchor.UpperLeft, 6f, -6f),
            NewBanner = new Node("New", Kit.Icon("ui/badge")).Sized(26f, 26f).At(TextAnchor.UpperRight, 4f, 4f),
            SellButton = sell,
        };
        // Bound to the view and not to an element, so it stays right when the view is filled with
        // another one.
        sell.Clicked += () => view.SellEvent?.Invoke(view);
        _ = new Node("Item", view.BorderImage, view)
        {
            view.BuildingImage.Node.Filling(16f, 54f, 16f, 8f),
            new Node("Name", view.NameText).AlongBottom(52f, 5f, 3f, 3f),
            view.AmountBadge,
            view.NewBanner,
            sell.Node.At(TextAnchor.LowerRight, 8f, 48f),
        };
        return view;
    });

    public event Action<WarehouseItemView, Pointer>? BeginDragEvent;

    public event Action<WarehouseItemView, Pointer>? DragEvent;

    public event Action<WarehouseItemView, Pointer>? EndDragEvent;

    public event Action<WarehouseItemView>? PointerDownEvent;

    public event Action<WarehouseItemView>? PointerUpEvent;

    public event Action<WarehouseItemView>? ClickedEvent;

    public event Action<WarehouseItemView>? SellEvent;

    public required Picture BorderImage { get; init; }

    public required GridObjectImage BuildingImage { get; init; }

    public required OMBText NameText { get; init; }

    public required Node AmountBadge { get; init; }

    public required OMBText AmountBadgeText { get; init; }

    public required Node NewBanner { get; init; }

    public required OMBButton SellButton { get; init; }

    /// <summary>
    /// Is null until Initialize has run; the list's handlers for clicks, drags and sales count on
    /// it being set.
    /// </summary>
    public WarehouseItemElement? Element { get; private set; }

    public void Initialize(WarehouseItemElement element, bool canSell)
    {
        Element = element;
        BorderImage.Sprite = Sprites.Get($"ui/card/{GridObjectItemView.GetCard(element.VisualRarity)}");
        element.Draw(BuildingImage);
        // The list switches this picture off while the item is carried, so a view that is filled
        // anew must switch it on again.
        BuildingImage.Node.SetActive(true);
        NameText.LocalizedString = element.Name;
        // A single item shows no number; the badge appears from two on.
        AmountBadge.SetActive(element.Amount > 1);
        AmountBadgeText.LocalizedString = Localization.Integer(element.Amount, NumberFormatting.XTimes);
        NewBanner.SetActive(element.IsNew);
        // Needs both the list's permission and an item that can be sold. As only building slots
        // can be sold, the sell handler may rely on BuildingSlot whenever this button is seen.
        SellButton.Node.SetActive(canSell && element.CanBeSold);
    }

    public void OnPointerDown(Pointer pointer) => PointerDownEvent?.Invoke(this);

    public void OnPointerUp(Pointer pointer) => PointerUpEvent?.Invoke(this);

    public void OnBeginDrag(Pointer pointer) => BeginDragEvent?.Invoke(this, pointer);

    public void OnDrag(Pointer pointer) => DragEvent?.Invoke(this, pointer);

    public void OnEndDrag(Pointer pointer) => EndDragEvent?.Invoke(this, pointer);

    /// <summary>Whoever holds it longer reads what the balloon says.</summary>
    public void OnPointerClick(Pointer pointer)
    {
        if (Clock.UnscaledTime - pointer.PressTime <= LongestTap) ClickedEvent?.Invoke(this);
    }
}
