namespace Brambleholt.Ui;

/// <summary>The places of a laboratory: what runs there and for how long, which are free, and what the next one costs.</summary>
public sealed class BoostLaboratoryPopup : Popup<BoostLaboratoryPopupRequest>
{
    private const float CardWidth = 256f;
    private const float CardHeight = 346f;

    private readonly Node _slots = Kit.Row("Slots", 18f);

    public BoostLaboratoryPopup() : base(new PopupShell("BoostLaboratoryPopup", 920f, 0f, "building_brightIdeasLab"))
    {
        Shell.FitHeight(12f, new Node("Subtitle", Kit.Text("boost_laboratory_description", FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18)), _slots);
        CurrencyBars = Shell.AddPurse();
    }

    public PopupCurrencyBarsView CurrencyBars { get; }

    public override string AnalyticsScreenName => "boost_laboratory";

    protected override void OnPopupOpen(PopupRequest request)
    {
        CurrencyBars.Show(CurrencyType.Gold);
        Request.BoostShop.IsChangedEvent += ShowSlots;
        ShowSlots();
        if (Request.Focused is { } focused && Request.BoostShop.BoostSlots.FirstOrDefault(slot => slot.IsFree) is { } free) Choose(free, focused);
    }

    protected override void Release() => Request.BoostShop.IsChangedEvent -= ShowSlots;

    private void ShowSlots()
    {
        foreach (var old in _slots.Children.ToArray()) old.Destroy();
        foreach (var slot in Request.BoostShop.BoostSlots) _slots.Add(BuildSlot(slot));
    }

    private Node BuildSlot(BoostSlot slot)
    {
        var boost = slot.ActiveBoost;
        var title = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        title.LocalizedString = boost?.Properties.Title ?? Localization.Key(slot.IsUnlocked ? "available" : "extra_slot");
        var card = new Node(slot.Properties.BaseKey, Kit.Panel(slot.IsUnlocked ? $"card/{GridObjectItemView.GetCard(boost?.Properties.Rarity.ToVisualRarity() ?? VisualRarity.Common)}" : "card/plain"))
        {
            new Node("Title", title).AlongTop(44f, 12f, 12f, 12f),
            new Node("Glow", Kit.Icon("ui/glow")).Sized(190f, 150f).At(TextAnchor.UpperCenter, 0f, -52f),
        }.Fixed(CardWidth, CardHeight);
        if (boost is null)
        {
            card.Add(new Node("Icon", Kit.Icon(slot.IsUnlocked ? "ui/sign/boost" : "ui/sign/lock")).Sized(110f, 110f).At(TextAnchor.UpperCenter, 0f, -76f));
            card.Add((slot.IsUnlocked ? BuildActivate(slot) : BuildUnlock(slot)).Sized(216f, 76f).At(TextAnchor.LowerCenter, 0f, 18f));
            return card;
        }

        var description = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        description.LocalizedString = boost.Properties.Description;
        card.Add(BoostPicture.Build(boost.Properties, 104f).At(TextAnchor.UpperCenter, 0f, -66f));
        card.Add(new Node("Description", description).Sized(CardWidth - 28f, 80f).At(TextAnchor.LowerCenter, 0f, 70f));
        card.Add(BoostTimer.Build(boost.Boost!.Process).Sized(170f, 44f).At(TextAnchor.LowerCenter, 0f, 18f));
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

    private void Choose(BoostSlot slot, PurchasableBoost? focused) => PopupManager.RequestInActiveSequence(new ActivateBoostPopupRequest(slot, Request.BoostShop.PurchasableBoosts, focused));
}
