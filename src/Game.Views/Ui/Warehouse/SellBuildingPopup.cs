/*
 * Asks for confirmation before one warehouse slot with a building is sold. The request carries the
 * slot, and opening the popup fills the title, picture, price and caution from that slot's
 * building properties. The sell button hands the slot to the warehouse manager, plays the sound
 * for the currency gained and then closes the popup.
 */
namespace Brambleholt.Ui;

public sealed class SellBuildingPopupRequest(BuildingWarehouseSlot buildingWarehouseSlot) : PopupRequest
{
    public BuildingWarehouseSlot BuildingWarehouseSlot => buildingWarehouseSlot;
}

/// <summary>Asks before something from the warehouse is turned into coins.</summary>
public sealed class SellBuildingPopup : Popup<SellBuildingPopupRequest>
{
    public SellBuildingPopup() : base(new PopupShell("SellBuildingPopup", 620f, 0f))
    {
        // Icon and text are parts of SellValue, so initializing SellValue on opening fills the
        // nodes that are placed here.
        var row = Kit.Row("Value", 10f, new Node("Icon", SellValue.Icon).Fixed(64f, 64f), new Node("Amount", SellValue.AmountText));
        row.Add(SellValue);
        var cancel = Kit.Button("Cancel", ButtonStyleType.RectangleRoundedRed, "cancel");
        var sell = Kit.Button("Sell", ButtonStyleType.RectangleRoundedGreen, "sell");
        var preview = new Node("Preview", Kit.Panel("card/common")) { new Node("Picture", Picture).Filling(12f, 12f, 12f, 12f) };
        Shell.FitHeight(
            16f, preview.Fixed(230f, 200f), new Node("Question", Kit.Text("sell_question", FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18)),
            row, CautionObject, Kit.ButtonRow(cancel.Node, sell.Node));
        cancel.Clicked += OnCloseClicked;
        FirstMoment.Protect(sell);
        sell.Clicked += OnSellClicked;
    }

    public Picture Picture { get; } = Kit.Icon();

    public CurrencyView SellValue { get; } = new() { Icon = Kit.Icon(), AmountText = Kit.Text(FontSize.Size40, TextStyleType.BrownDefault) };

    /// <summary>For what can't be had again.</summary>
    public Node CautionObject { get; } = new("Caution", Kit.Text("sell_exclusive_caution", FontSize.Size22, TextStyleType.RedDefault, minSize: FontSize.Size18));

    public override string AnalyticsScreenName => "sell_building";

    public void OnSellClicked()
    {
        // A click that comes while the popup isn't open is dropped, so nothing is sold for a
        // request that is no longer shown.
        if (!IsOpen) return;
        // Kept in a local because the slot is needed again after the sale, to choose the sound.
        var slot = Request.BuildingWarehouseSlot;
        Game.WarehouseManager.SellSlot(slot);
        AudioManager.PlayClip(slot.BuildingProperties!.SellValue.ToCurrencyType().ToCollectedClip());
        OnCloseClicked();
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        var properties = Request.BuildingWarehouseSlot.BuildingProperties!;
        Shell.Title.LocalizedString = properties.LocalizedName;
        Picture.Sprite = Sprites.Get($"building/{properties.BaseKey}");
        SellValue.Initialize(properties.SellValue);
        // Set in both directions, so a caution switched on by an earlier request doesn't stay for
        // a building that isn't exclusive.
        CautionObject.SetActive(properties.IsExclusive);
    }
}
