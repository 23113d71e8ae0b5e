/*
 * Shows one card for each boost slot of a shop and leads from a free slot to the choice of a
 * boost. OnPopupOpen subscribes the inherited ShowCards to the shop's change event and calls it
 * once; Release unsubscribes it. BuildSlot makes one of three cards: a running boost with its
 * timer, a free slot with an activate button, or a locked one with its price. Choose requests the
 * popup that lists the boosts.
 */
namespace Brambleholt.Ui;

/// <summary>The places of a laboratory: what runs there and for how long, which are free, and what the next one costs.</summary>
public sealed class BoostLaboratoryPopup() : WorkshopPopup<BoostLaboratoryPopupRequest>("BoostLaboratoryPopup", "building_brightIdeasLab", "boost_laboratory_description")
{
    public override string AnalyticsScreenName => "boost_laboratory";

    protected override void OnPopupOpen(PopupRequest request)
    {
        CurrencyBars.Show(CurrencyType.Gold);
        Request.BoostShop.IsChangedEvent += ShowCards;
        ShowCards();
        // A focused boost skips the picking of a slot, as the first free one is taken. With none
        // free, the player just sees the cards.
        if (Request.Focused is { } focused && Request.BoostShop.BoostSlots.FirstOrDefault(slot => slot.IsFree) is { } free) Choose(free, focused);
    }

    protected override void Release() => Request.BoostShop.IsChangedEvent -= ShowCards;

    protected override IEnumerable<Node> BuildCards() => Request.BoostShop.BoostSlots.Select(BuildSlot);

    private Node BuildSlot(BoostSlot slot)
    {
        var name = slot.Properties.BaseKey;
        // The running boost is tested first, so IsUnlocked matters only for an empty slot.
        if (slot.ActiveBoost is not { } boost)
        {
            var sign = new Node("Icon", Kit.Icon(slot.IsUnlocked ? "ui/sign/boost" : "ui/sign/lock")).Sized(110f, 110f).At(TextAnchor.UpperCenter, 0f, -76f);
            return BuildCard(
                name,
                slot.IsUnlocked ? "common" : "plain",
                Localization.Key(slot.IsUnlocked ? "available" : "extra_slot"),
                sign,
                slot.IsUnlocked ? BuildActivate(slot) : BuildUnlock(slot));
        }

        var description = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        description.LocalizedString = boost.Properties.Description;
        // An active boost is taken to have a running Boost; a null there would throw while the
        // card is built.
        var card = BuildCard(
            name, GridObjectItemView.GetCard(boost.Properties.Rarity.ToVisualRarity()), boost.Properties.Title,
            BoostPicture.Build(boost.Properties, 104f).At(TextAnchor.UpperCenter, 0f, -66f),
            new Node("Time") { BoostTimer.Build(boost.Boost!.Process).Sized(170f, 44f).At(TextAnchor.LowerCenter) });
        card.Add(new Node("Description", description).Sized(228f, 80f).At(TextAnchor.LowerCenter, 0f, 70f));
        return card;
    }

    private Node BuildActivate(BoostSlot slot)
    {
        var button = Kit.Button("Activate", ButtonStyleType.RectangleRoundedGreen, "activate");
        button.Clicked += () => Choose(slot, null);
        return button.Node;
    }

    private Node BuildUnlock(BoostSlot slot)
    {
        var price = PriceButton.Build("Unlock");
        price.Initialize(slot.Properties.UnlockCost);
        price.Watch(Game.GameState);
        price.Button.Clicked += slot.Unlock;
        return price.Button.Node;
    }

    /// <summary>
    /// The whole list is handed over, as the next popup leaves out locked boosts itself. With
    /// focused null, none is moved to the front.
    /// </summary>
    private void Choose(BoostSlot slot, PurchasableBoost? focused) =>
        PopupManager.RequestInActiveSequence(new ActivateBoostPopupRequest(slot, Request.BoostShop.PurchasableBoosts, focused));
}
