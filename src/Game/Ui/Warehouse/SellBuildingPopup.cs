/*
 * Asks the player to confirm the sale of one warehouse slot, which the request carries. Opening
 * the popup reads the slot's building properties to fill in title, picture, price and caution. The
 * sell button hands the slot to the warehouse manager, plays a sound and closes; the cancel button
 * only closes. The manager is fetched in Initialize, so that has to run before a sale.
 */
namespace Brambleholt.Ui;

public sealed class SellBuildingPopupRequest(BuildingWarehouseSlot buildingWarehouseSlot) : PopupRequest(typeof(SellBuildingPopup))
{
    public BuildingWarehouseSlot BuildingWarehouseSlot => buildingWarehouseSlot;
}

/// <summary>Asks before something from the warehouse is turned into coins.</summary>
public sealed class SellBuildingPopup : Popup
{
    public static readonly Template<SellBuildingPopup> Template = new(() =>
    {
        var shell = new PopupShell("SellBuildingPopup", 620f, 0f);
        var picture = Kit.Icon();
        var value = new CurrencyView { Icon = Kit.Icon(), AmountText = Kit.Text(FontSize.Size40, TextStyleType.BrownDefault) };
        var row = Kit.Row("Value", 10f, new Node("Icon", value.Icon).Fixed(64f, 64f), new Node("Amount", value.AmountText));
        row.Add(value);
        var caution = new Node("Caution", Kit.Text("sell_exclusive_caution", FontSize.Size22, TextStyleType.RedDefault, minSize: FontSize.Size18));
        var cancel = Kit.Button("Cancel", ButtonStyleType.RectangleRoundedRed, "cancel");
        var sell = Kit.Button("Sell", ButtonStyleType.RectangleRoundedGreen, "sell");
        var preview = new Node("Preview", Kit.Panel("card/common")) { new Node("Picture", picture).Filling(12f, 12f, 12f, 12f) };
        shell.FitHeight(
            16f, preview.Fixed(230f, 200f), new Node("Question", Kit.Text("sell_question", FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18)),
            row, caution, Kit.ButtonRow(cancel.Node, sell.Node));
        var popup = shell.Complete(new SellBuildingPopup { Shell = shell, Picture = picture, SellValue = value, CautionObject = caution });
        // The handlers are methods of the popup, so they can be attached only after Complete has
        // returned it.
        cancel.Clicked += popup.OnCloseClicked;
        sell.Clicked += popup.OnSellClicked;
        return popup;
    });

    private WarehouseManager? _warehouseManager;

    public required Picture Picture { get; init; }

    public required CurrencyView SellValue { get; init; }

    /// <summary>For what can't be had again.</summary>
    public required Node CautionObject { get; init; }

    public override string AnalyticsScreenName => "sell_building";

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        _warehouseManager = model.Game!.WarehouseManager;
    }

    public void OnSellClicked()
    {
        // A click that arrives while the popup is not open is dropped, so it can't sell the slot a
        // second time.
        if (!IsOpen) return;
        var slot = GetRequest<SellBuildingPopupRequest>().BuildingWarehouseSlot;
        _warehouseManager!.SellSlot(slot);
        // The clip follows the currency of the sell value, so a building that sells for another
        // currency sounds different without a change here.
        AudioManager.PlayClip(slot.BuildingProperties!.SellValue.ToCurrencyType().ToCollectedClip());
        OnCloseClicked();
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        // The slot must have building properties; everything shown below is taken from them.
        var properties = GetRequest<SellBuildingPopupRequest>().BuildingWarehouseSlot.BuildingProperties!;
        Shell.Title.LocalizedString = properties.LocalizedName;
        Picture.Sprite = Sprites.Get($"building/{properties.BaseKey}");
        SellValue.Initialize(properties.SellValue);
        // Set on each opening, to shown or hidden alike, so that no caution is left over from a
        // building shown earlier.
        CautionObject.SetActive(properties.IsExclusive);
    }
}
