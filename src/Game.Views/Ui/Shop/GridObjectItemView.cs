/*
 * The template builds the whole card once, with all parts that some element may need, and
 * Initialize then fills it and switches parts on or off for one element. It may be called again
 * for another element, so it has to set each part that could differ, also back to hidden. Taps on
 * the face go to OnItemClicked and taps on the price to OnPriceClicked; what they do is decided by
 * the element, except that a locked one is reported through LockedItemClickedEvent.
 */
namespace Brambleholt.Ui;

/// <summary>The card of something for sale: what it is, what it brings, how many there may be, and its price.</summary>
public sealed class GridObjectItemView : Component
{
    public static readonly Vector2 CardSize = new(332f, 520f);

    /// <summary>
    /// Null until Initialize; a tap before that plays the click and does nothing more.
    /// </summary>
    private GridObjectItemElement? _element;

    public static readonly Template<GridObjectItemView> Template = new(() =>
    {
        var title = Kit.Text(FontSize.Size30, TextStyleType.GreenSh, minSize: FontSize.Size18);
        var reward = new CurrencyView { Icon = Kit.Icon(), AmountText = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault) };
        var rewardRow = Kit.Row("Reward", 4f, new Node("Icon", reward.Icon).Fixed(40f, 40f), new Node("Amount", reward.AmountText));
        // Kept at the side where reading begins, which shows when the row is widened for locked
        // sights.
        rewardRow.Get<CultureHorizontalLayoutGroup>()!.ChildAlignment = Localization.ReadsFromRight ? TextAnchor.MiddleRight : TextAnchor.MiddleLeft;
        rewardRow.Add(reward);
        var subtitle = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);
        var limit = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.MiddleRight);
        var level = Kit.Text(FontSize.Size30, TextStyleType.GoldSh, minSize: FontSize.Size18);
        var newText = Kit.Text(FontSize.Size22, TextStyleType.BordeauxSh, minSize: FontSize.Size18);
        var news = new Node("New", Kit.Panel("button/red/small")) { new Node("Text", newText).Filling(8f, 5f, 8f, 1f) };
        var badges = CategoryBadges.Build();
        var sold = Kit.Text("limit_reached", FontSize.Size22, TextStyleType.RedDefault, minSize: FontSize.Size18);
        var price = PriceButton.Build("Price");
        // The element decides what a tap on the price does, and that may be a popup instead of a
        // purchase.
        price.OnlyLeadsOn = true;
        var touch = new Button();
        var view = new GridObjectItemView
        {
            Card = Kit.Panel("card/common"),
            TitleText = title,
            Picture = Kit.Icon(),
            Glow = Kit.Icon("ui/glow"),
            RewardView = reward,
            SubtitleText = subtitle,
            LimitText = limit,
            LevelText = level,
            LevelObject = new Node("Lock", Kit.Icon("currency/XP")).Sized(92f, 92f).At(TextAnchor.LowerCenter, 0f, 14f),
            Badges = badges,
            NewText = newText,
            NewBanner = news.Sized(86f, 40f).At(TextAnchor.UpperLeft, -8f, 10f),
            LimitReachedObject = new Node("SoldOut", sold).AlongBottom(60f, 20f, 14f, 14f),
            PurchaseButton = price,
            Highlight = new Node("Highlight", Kit.Panel("card/legendary")).Filling(-9f, -9f, -9f, -9f),
        };
        // Wired once here and not in Initialize, where a reused card would gain one more handler
        // each time.
        touch.Clicked += view.OnItemClicked;
        price.Button.Clicked += view.OnPriceClicked;
        view.LevelObject.Add(new Node("Level", level).Sized(60f, 44f).At(TextAnchor.MiddleCenter, 0f, -3f));
        // Reward and subtitle share one place, and so do price, level and the sold-out text at the
        // bottom. Initialize and ShowLimits see to it that one at most is visible in each.
        _ = new Node("Card", view)
        {
            view.Highlight,
            new Node("Face", view.Card, touch).Filling(),
            new Node("Glow", view.Glow).Sized(320f, 320f).At(TextAnchor.MiddleCenter, 0f, 40f),
            new Node("Picture", view.Picture).Sized(264f, 264f).At(TextAnchor.MiddleCenter, 0f, 36f),
            new Node("Title", title).AlongTop(56f, 16f, 16f, 16f),
            badges.Node.Sized(40f, 128f).At(TextAnchor.UpperLeft, 18f, -78f),
            rewardRow.Sized(130f, 44f).At(TextAnchor.LowerLeft, 20f, 96f),
            new Node("Subtitle", subtitle).Sized(210f, 44f).At(TextAnchor.LowerLeft, 20f, 96f),
            new Node("Limit", limit).Sized(70f, 44f).At(TextAnchor.LowerRight, -20f, 96f),
            price.Button.Node.At(TextAnchor.LowerCenter, 0f, 20f),
            view.LevelObject,
            view.LimitReachedObject,
            view.NewBanner,
        }.InReadingOrder();
        return view;
    });

    /// <summary>Something locked was tapped.</summary>
    public event Action<GridObjectItemElement>? LockedItemClickedEvent;

    public required Picture Card { get; init; }

    public required OMBText TitleText { get; init; }

    public required Picture Picture { get; init; }

    public required Picture Glow { get; init; }

    public required CurrencyView RewardView { get; init; }

    public required OMBText SubtitleText { get; init; }

    public required OMBText LimitText { get; init; }

    public required OMBText LevelText { get; init; }

    public required Node LevelObject { get; init; }

    public required GridObjectCategoryBadgesView Badges { get; init; }

    /// <summary>For what the player hasn't seen here: a new thing, or one more of the same.</summary>
    public required Node NewBanner { get; init; }

    public required OMBText NewText { get; init; }

    public required Node LimitReachedObject { get; init; }

    public required CurrencyButton PurchaseButton { get; init; }

    public required Node Highlight { get; init; }

    public Box MaskTransform => Node.RequireBox();

    public Box PurchaseButtonMaskTransform => PurchaseButton.Node.RequireBox();

    public void Initialize(GridObjectItemElement element)
    {
        _element = element;
        var isLocked = element.IsLocked;
        var rarity = element.VisualRarity;
        // A locked element can still get a coloured card: the rarity decides, and for a sight the
        // building element doesn't report it as locked.
        Card.Sprite = Sprites.Get($"ui/card/{GetCard(rarity)}");
        TitleText.LocalizedString = element.TitleText;
        TitleText.ApplyStyle(GetTextStyle(rarity));
        Picture.Sprite = element.Picture;
        // Grey is for locked things without a story. A sight keeps its colours and its glow, so
        // that it tempts before it can be had.
        Picture.ApplyMaterial(MaterialAssetCollection.GetAsset(isLocked && !element.IsSight ? MaterialType.UIClipGreyscale : MaterialType.UIClip));
        Glow.Node.SetActive(!isLocked || element.IsSight);
        ShowLimits(element);
        var cost = element.Cost;
        // Price, sold-out text and level exclude one another. With 3 of 3 obtained and a valid
        // cost beyond the limit, a limited object shows the sold-out text, while another kind
        // keeps its price. Locked elements show just the level.
        PurchaseButton.Button.Node.SetActive(element.IsPurchasable);
        // Gold needs both a price in cards and the rare rarity; null leaves the style to the
        // button. The original currency is asked, so a discount has no part in the choice.
        PurchaseButton.Initialize(
            cost,
            buttonStyleType: cost.OriginalCurrency.ToCurrencyType() == CurrencyType.Card && rarity == VisualRarity.Rare
                ? ButtonStyleType.RectangleRoundedGold
                : null);
        PurchaseButton.ShowMorePrices(element.MoreCosts);
        LimitReachedObject.SetActive(!isLocked && !element.IsPurchasable);
        LevelObject.SetActive(isLocked);
        LevelText.LocalizedString = Localization.Integer(element.UnlockLevel);
        // News means unlocked, not viewed and below the limit, so a thing of which the player has
        // some can be news too.
        NewBanner.SetActive(element.IsNews);
        NewText.LocalizedString = Localization.Key(element.IsExtra ? "one_more" : "new");
        // The banner is widened from 86 to 142 for the longer text, and set back for a reused
        // card.
        NewBanner.RequireBox().SetSizeKeepingAnchors(Axis.Horizontal, element.IsExtra ? 142f : 86f);
        // Where no banner is shown there is nothing to notice, so the element counts as seen right
        // away. This must follow the line that switches the banner.
        if (!NewBanner.Active) element.SetSeen();
        // The badges are handed over as a function, so they aren't fetched before the view asks
        // for them.
        Badges.UpdateBadges(!isLocked, () => element.Badges);
        // Removes a highlight that the card may still carry from an earlier element.
        SetHighlight(false);
    }

    public void SetHighlight(bool isActive) => Highlight.SetActive(isActive);

    public void OnItemClicked()
    {
        AudioManager.PlayClip(Clip.Click);
        // Locked elements aren't asked to handle the tap; whoever listens to the event answers it.
        if (_element is { IsLocked: true }) LockedItemClickedEvent?.Invoke(_element);
        else _element?.HandlePurchaseObject();
    }

    private void OnPriceClicked()
    {
        AudioManager.PlayClip(Clip.Click);
        // Needs no test for the lock, since the price button is active only for purchasable
        // elements, and those are unlocked.
        _element?.HandlePriceTap();
    }

    private void ShowLimits(GridObjectItemElement element)
    {
        var (isLocked, subtitle, reward) = (element.IsLocked, element.SubtitleText, element.ConstructionReward);
        // What one can't have yet, one can save for.
        if (isLocked && element.IsSight) reward = element.Cost.OriginalCurrency;
        // The reward gives way to a subtitle. For a locked sight the row shows the price instead,
        // replaced just above, so the player knows what to save for.
        RewardView.Node.SetActive((!isLocked || element.IsSight) && subtitle is null && reward.IsValid);
        // An invalid reward leaves the old content in place, which does no harm as the row is
        // hidden then.
        if (reward.IsValid) RewardView.Initialize(reward);
        // Locked cards have no limit text, so the row may take 292, the card's 332 less 20 at
        // either side. Otherwise it ends at 150, well before the limit text, which begins at 242.
        RewardView.Node.RequireBox().SetSizeKeepingAnchors(Axis.Horizontal, isLocked ? 292f : 130f);
        SubtitleText.Node.SetActive(!isLocked && subtitle is not null);
        SubtitleText.LocalizedString = subtitle;
        // Without a valid cost beyond the limit there is no limit to speak of, and the count stays
        // hidden.
        LimitText.Node.SetActive(!isLocked && element.HasCostAtMax);
        LimitText.LocalizedString = GridObjectTexts.OutOf(element.ObjectsObtained, element.ObjectLimit);
    }

    /// <summary>
    /// Also names the cards of AnimalChoiceView. The result becomes part of a sprite's path, so
    /// each name needs a picture under ui/card. Values not listed fall to the locked card.
    /// </summary>
    public static string GetCard(VisualRarity rarity) => rarity switch
    {
        VisualRarity.Rare => "rare",
        VisualRarity.Legendary => "legendary",
        VisualRarity.Special => "special",
        VisualRarity.Mythical => "mythical",
        VisualRarity.Common or VisualRarity.None => "common",
        _ => "locked",
    };

    /// <summary>
    /// Follows the same cases as GetCard, so that title and card match; a new rarity belongs in
    /// both. The result is read without a null check, so a type without an asset would throw here.
    /// </summary>
    public static TextStyleType GetTextStyle(VisualRarity rarity) => FrameGradientAssetCollection.GetAsset(rarity switch
    {
        VisualRarity.Rare => FrameGradientType.ShopRare,
        VisualRarity.Legendary => FrameGradientType.ShopLegendary,
        VisualRarity.Special => FrameGradientType.ShopSpecial,
        VisualRarity.Mythical => FrameGradientType.ShopMythical,
        VisualRarity.Common or VisualRarity.None => FrameGradientType.ShopCommon,
        _ => FrameGradientType.ShopLocked,
    })!.TextStyleType;
}
