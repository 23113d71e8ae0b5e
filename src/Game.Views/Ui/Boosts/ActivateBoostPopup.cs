/*
 * Lists the unlocked boosts of a request as rows and buys the chosen one for the request's slot.
 * The constructor builds the scroll column once; OnPopupOpen subscribes ShowBoosts to the boosts
 * of the request, and Release takes the handler off the same set. ShowBoosts throws away all rows
 * and builds them anew, on opening and whenever an active boost changes. A row holds a timer while
 * its boost runs and a price button otherwise.
 */
namespace Brambleholt.Ui;

/// <summary>All boosts of a laboratory, the common ones first. One of them is put to work.</summary>
public sealed class ActivateBoostPopup : Popup<ActivateBoostPopupRequest>
{
    private const float RowWidth = 776f;
    private const float RowHeight = 116f;

    private readonly Node _rows;

    public ActivateBoostPopup() : base(new PopupShell("ActivateBoostPopup", 880f, 560f, "choose_boost"))
    {
        var (area, rows) = Kit.ScrollColumn("Boosts", 8f, new Insets(0f, 8f, 0f, 0f));
        _rows = rows;
        Shell.Content.Add(area.Filling());
        CurrencyBars = Shell.AddPurse();
    }

    public PopupCurrencyBarsView CurrencyBars { get; }

    public override string AnalyticsScreenName => "activate_boost";

    protected override void OnPopupOpen(PopupRequest request)
    {
        CurrencyBars.Show(CurrencyType.PurpleGem, CurrencyType.GreenGem, CurrencyType.OrangeGem);
        foreach (var boost in Request.Boosts) boost.ActiveBoostChangedEvent += ShowBoosts;
        ShowBoosts();
    }

    protected override void Release()
    {
        foreach (var boost in Request.Boosts) boost.ActiveBoostChangedEvent -= ShowBoosts;
    }

    /// <summary>One that runs out can be had again.</summary>
    private void ShowBoosts()
    {
        // The children are copied first, so that the loop doesn't walk a collection that Destroy
        // may alter.
        foreach (var old in _rows.Children.ToArray()) old.Destroy();
        // Tuples compare item by item and false sorts before true: the focused boost leads, then
        // idle ones, then running ones, each group by rarity. Without a focused boost the first
        // item is true for all and decides nothing.
        foreach (var boost in Request.Boosts.Where(static boost => boost.IsUnlocked).OrderBy(boost => (boost != Request.Focused, boost.IsActive, boost.Properties.Rarity))) _rows.Add(BuildRow(boost));
    }

    private Node BuildRow(PurchasableBoost boost)
    {
        var properties = boost.Properties;
        var (title, description) = (
            Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18),
            Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.UpperLeft, FontSize.Size18));
        (title.LocalizedString, description.LocalizedString) = (properties.Title, properties.Description);
        // The right side is picked by boost.Boost but its height by boost.IsActive, 44 for the
        // timer and 84 for the button, so the two have to agree.
        return new Node(properties.BaseKey, Kit.Panel($"card/{GridObjectItemView.GetCard(properties.Rarity.ToVisualRarity())}"))
        {
            BoostPicture.Build(properties, 78f).At(TextAnchor.MiddleLeft, 22f, 4f),
            new Node("Title", title).Sized(430f, 36f).At(TextAnchor.UpperLeft, 124f, -10f),
            new Node("Description", description).Sized(430f, 56f).At(TextAnchor.UpperLeft, 124f, -46f),
            (boost.Boost is { } running ? BoostTimer.Build(running.Process) : BuildPrice(boost)).Sized(190f, boost.IsActive ? 44f : 84f).At(TextAnchor.MiddleRight, -16f),
        }.InReadingOrder().Fixed(RowWidth, RowHeight);
    }

    private Node BuildPrice(PurchasableBoost boost)
    {
        var time = Kit.Text(FontSize.Size22, TextStyleType.BrownSh, minSize: FontSize.Size18);
        time.LocalizedString = Localization.TimeSpan(TimeSpan.FromSeconds(boost.Properties.DurationSeconds), hidePartWhenZero: true);
        var price = PriceButton.Build("Activate", time);
        price.Initialize(boost.Properties.Cost, buttonStyleType: ButtonStyleType.RectangleRoundedGreen);
        price.Watch(Game.GameState);
        // Sound and closing sit in the callback, so the popup stays open until the slot calls
        // back; a click alone doesn't close it.
        price.Button.Clicked += () => Request.Slot.TryPurchaseBoost(boost, () =>
        {
            AudioManager.PlayClip(Clip.UpgradeBuilding);
            OnCloseClicked();
        });
        return price.Button.Node;
    }
}
