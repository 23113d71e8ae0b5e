/*
 * Draws one warehouse entry and passes the player's gestures on as events, without deciding what
 * they mean. The template builds the nodes and connects the sell button; Initialize then fills the
 * view from an element and can do so again for another. Each event carries the view itself, so
 * that a listener can read Element to learn which entry was touched.
 */
namespace Brambleholt.Ui;

/// <summary>Something in the warehouse. A tap lets it be placed where the player looks; pulled upwards, it follows the finger there.</summary>
public sealed class BuildingWarehouseItemView : Component, IDrag, IClick
{
    public static readonly Template<BuildingWarehouseItemView> Template = new(() =>
    {
        var amount = Kit.Text(FontSize.Size22, TextStyleType.BrownSh, minSize: FontSize.Size18);
        var sell = Kit.SignButton("Sell", ButtonStyleType.EditButton, "currency/Cash", 46f);
        var view = new BuildingWarehouseItemView
        {
            BorderImage = Kit.Panel("card/common"),
            BuildingImage = Kit.Icon(),
            NameText = Kit.Text(FontSize.Size18, TextStyleType.BrownDefault),
            AmountBadgeText = amount,
            AmountBadge = new Node("Amount", Kit.Panel("pill")) { new Node("Text", amount).Filling(6f, 2f, 6f, 2f) }.Sized(58f, 32f).At(TextAnchor.UpperLeft, 6f, -6f),
            NewBanner = new Node("New", Kit.Icon("ui/badge")).Sized(26f, 26f).At(TextAnchor.UpperRight, 4f, 4f),
            SellButton = sell,
        };
        // Connected once for each view, not in Initialize, so that filling the view again doesn't
        // add a second handler.
        sell.Clicked += view.OnSellButtonClicked;
        _ = new Node("Item", view.BorderImage, view)
        {
            new Node("Picture", view.BuildingImage).Filling(16f, 52f, 16f, 10f),
            new Node("Name", view.NameText).AlongBottom(42f, 10f, 3f, 3f),
            view.AmountBadge,
            view.NewBanner,
            sell.Node.At(TextAnchor.LowerRight, 8f, 48f),
        };
        return view;
    });

    /// <summary>
    /// The three drag events also carry the pointer, as the listener needs its position to tell
    /// scrolling from lifting.
    /// </summary>
    public event Action<BuildingWarehouseItemView, Pointer>? BeginDragEvent;

    public event Action<BuildingWarehouseItemView, Pointer>? DragEvent;

    public event Action<BuildingWarehouseItemView, Pointer>? EndDragEvent;

    public event Action<BuildingWarehouseItemView>? ClickedEvent;

    public event Action<BuildingWarehouseItemView>? SellEvent;

    public required Picture BorderImage { get; init; }

    public required Picture BuildingImage { get; init; }

    public required OMBText NameText { get; init; }

    public required Node AmountBadge { get; init; }

    public required OMBText AmountBadgeText { get; init; }

    public required Node NewBanner { get; init; }

    /// <summary>Only what was won and never built can be turned into coins.</summary>
    public required OMBButton SellButton { get; init; }

    /// <summary>
    /// Null until the first Initialize, and afterwards the entry shown last. Listeners read it when
    /// an event arrives, so it must be set before the view can be touched.
    /// </summary>
    public BuildingWarehouseItemElement? Element { get; private set; }

    public void Initialize(BuildingWarehouseItemElement element)
    {
        Element = element;
        var properties = element.BuildingProperties;
        // The frame follows the rarity and takes its card name from GridObjectItemView, which
        // keeps both kinds of item on the same set of frames.
        BorderImage.Sprite = Sprites.Get($"ui/card/{GridObjectItemView.GetCard(properties.GetVisualRarity())}");
        BuildingImage.Sprite = Sprites.Get($"building/{properties.BaseKey}");
        // The list hides this picture while the thing is being dragged, and a view that is used
        // again must not keep it hidden.
        BuildingImage.Node.SetActive(true);
        NameText.LocalizedString = properties.LocalizedName;
        // A single thing has no badge; it appears from 2 on. The text below is set in either case,
        // so a hidden badge never holds the number of an earlier entry.
        AmountBadge.SetActive(element.Amount > 1);
        AmountBadgeText.LocalizedString = Localization.Integer(element.Amount, NumberFormatting.XTimes);
        NewBanner.SetActive(element.IsNew);
        // Both conditions are needed: a reward without a valid sell value can't be sold, nor can a
        // thing with a value that was no reward. It is set both ways, because the view may come
        // from an entry with the other answer.
        SellButton.Node.SetActive(element.WarehouseSlot.IsReward && properties.SellValue.IsValid);
    }

    public void OnBeginDrag(Pointer pointer) => BeginDragEvent?.Invoke(this, pointer);

    public void OnDrag(Pointer pointer) => DragEvent?.Invoke(this, pointer);

    public void OnEndDrag(Pointer pointer) => EndDragEvent?.Invoke(this, pointer);

    public void OnPointerClick(Pointer pointer) => ClickedEvent?.Invoke(this);

    public void OnSellButtonClicked() => SellEvent?.Invoke(this);
}
