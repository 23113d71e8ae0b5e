/*
 * Offers a single chest at the sale type named by the request, with the regular price beside it
 * for comparison. OnPopupOpen reads the chest through Offered, fills background, name and both
 * prices, and starts the Rattle routine, which drops the chest and then shakes it until Release
 * stops it. The close button does not close: AskToLeave first requests a warning and hands it
 * OnCloseClicked.
 */
using System.Collections;

namespace Brambleholt.Ui;

/// <summary>A chest that costs less, this once.</summary>
public sealed class OneTimeOfferPopup : Popup<OneTimeOfferPopupRequest>
{
    /// <summary>
    /// Null until the first opening; afterwards the latest routine, kept so that it can be stopped.
    /// </summary>
    private Routine? _routine;

    public OneTimeOfferPopup() : base(PopupShell.Stage("OneTimeOfferPopup"))
    {
        Shell.Content.With(
            Background.Node,
            Rays.Node.At(TextAnchor.MiddleCenter, 0f, 10f),
            new Node("Heading", Kit.Text("one_time_offer", FontSize.Size40, TextStyleType.GoldSh, minSize: FontSize.Size22)).AlongTop(54f, 24f, 120f, 120f),
            new Node("Name", NameText).AlongTop(80f, 76f, 120f, 120f),
            Chest.Node.At(TextAnchor.MiddleCenter, 0f, -150f),
            new Node("OldPrice", OldPriceText).Sized(300f, 44f).At(TextAnchor.LowerCenter, 0f, 108f),
            Kit.ButtonRow(InfoButton.Node.Fixed(72f, 72f), BuyButton.Button.Node).AlongBottom(90f, 18f),
            LeaveButton.Node.At(TextAnchor.UpperRight, -20f, -16f).AtReadingSide());
        Chest.Node.RequireBox().Pivot = new Vector2(0.5f, 0f);
        // Offered and Request are read at the press, not when the handler is attached, so the
        // request has to be there only by then.
        InfoButton.Clicked += () => PopupManager.RequestInActiveSequence(new ChestContentsPopupRequest(Offered, Request.Offer.SaleType));
        LeaveButton.Clicked += AskToLeave;
    }

    public ScrollingBackground Background { get; } = ScrollingBackground.Build();

    public Rays Rays { get; } = Kit.Rays(820f);

    public ChestView Chest { get; } = ChestView.Build(1.8f);

    public OMBText NameText { get; } = Kit.Text(FontSize.Size60, TextStyleType.GoldSh, minSize: FontSize.Size30);

    public OMBText OldPriceText { get; } = Kit.Text(FontSize.Size30, TextStyleType.GoldSh, minSize: FontSize.Size22);

    public OMBButton InfoButton { get; } = Kit.SignButton("Info", ButtonStyleType.InfoButton, "info", 72f);

    public ProductButton BuyButton { get; } = ProductButton.Build();

    public OMBButton LeaveButton { get; } = Kit.SignButton("Leave", ButtonStyleType.CloseButton, "close");

    public override string AnalyticsScreenName => "one_time_offer";

    /// <summary>
    /// Looked up anew at each use. The chest type of the offer must be one that the ChestManager
    /// knows, as null is not handled here.
    /// </summary>
    private Chest Offered => Game.ChestManager.GetChest(Request.Offer.ChestType)!;

    protected override void OnPopupOpen(PopupRequest request)
    {
        var (chest, saleType) = (Offered, Request.Offer.SaleType);
        Background.SetStyle(ScrollingBackground.GetStyle(chest.ChestType), instant: true);
        NameText.LocalizedString = chest.LocalizedTitle;
        // The product comes through a function over the chest type and sale type read above, so
        // the button can ask for it again without touching the request.
        BuyButton.Show(Game, () => Game.ChestManager.GetStoreProduct(chest.ChestType, saleType));
        // Without a sale type this gives the regular product. If there is none, the price in the
        // sentence stays empty.
        OldPriceText.LocalizedString = Localization.Format(
            Localization.Key("instead_of_x"), Game.ChestManager.GetStoreProduct(chest.ChestType)?.PriceText ?? Localization.LiteralEmpty);
        Rays.Toggle(true);
        Chest.Initialize(chest.ChestType);
        // A routine left from before would go on beside the new one and shake the chest twice as
        // often.
        _routine?.Stop();
        _routine = Run(Rattle());
    }

    protected override void Release()
    {
        _routine?.Stop();
        Rays.StopAnimation();
    }

    /// <summary>
    /// Has no end of its own and relies on being stopped from outside. The first shake comes 2.2
    /// seconds after the drop starts, the next at about 4.4.
    /// </summary>
    private IEnumerator Rattle()
    {
        Chest.Drop();
        AudioManager.PlayClip(Clip.TreasureChestEnter);
        while (true)
        {
            yield return Wait.Seconds(2.2f);
            Chest.Rattle();
        }
    }

    private void AskToLeave()
    {
        if (IsOpen) PopupManager.RequestInActiveSequence(GenericPopupRequest.CreateLimitedTimeOfferWarningRequest(AnalyticsScreenName, OnCloseClicked));
    }
}
