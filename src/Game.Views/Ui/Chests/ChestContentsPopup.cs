/*
 * Shows what a chest may give and offers the ways to pay for it. The constructor builds the nodes
 * and wires the clicks once, and OnPopupOpen then fills them from the current request.
 * ShowGrandPrize has to run before the other items are filtered and laid out, because it sets
 * _grandPrize, which decides what is left out of the grid and how many columns it gets. The prize
 * card and its button both lead to the overview of the grand prize's forms. A tap on an item in
 * the grid writes its text into the shared description line.
 */
namespace Brambleholt.Ui;

/// <summary>What may be in a chest, before it is paid for: the best large, the rest with its chances.</summary>
public sealed class ChestContentsPopup : Popup<ChestContentsPopupRequest>
{
    private const float Width = 940f;

    /// <summary>More stand in longer rows, in a wider window: a third row would reach up into the purse.</summary>
    private const int MostInShortRows = 6;

    /// <summary>
    /// Keyed by picture element key. The UpdatedEvent handler indexes it directly, so a key that
    /// GrandPrize shows but this lacks would throw.
    /// </summary>
    private Dictionary<string, ILocalizedString> _prizeNames = [];
    private RewardItemProperties? _grandPrize;
    private Node? _grandPrizeChance;

    public ChestContentsPopup() : base(new PopupShell("ChestContentsPopup", Width, 0f))
    {
        var touch = new Button();
        touch.Clicked += ShowAllGrandPrizes;
        var prize = new Node("Prize", Kit.Panel("card/legendary"), touch)
        {
            new Node("Glow", Kit.Icon("ui/glow")).Sized(220f, 220f).At(TextAnchor.MiddleCenter, 0f, 20f),
            new Node("Title", Kit.Text("grand_prize_title", FontSize.Size22, TextStyleType.BordeauxSh, minSize: FontSize.Size18)).AlongTop(36f, 14f, 10f, 10f),
            GrandPrize.Node.At(TextAnchor.MiddleCenter, 0f, 26f),
            new Node("Name", GrandPrizeText).AlongBottom(36f, 60f, 10f, 10f),
            MoreInfoButton.Node.Sized(180f, 50f).At(TextAnchor.LowerCenter, 0f, 12f),
        }.Fixed(232f, 314f);
        PrizeNode = prize;
        Shell.FitHeight(
            14f,
            Kit.Row("Contents", 18f, prize, new Node("Others", Others)),
            new Node("Description", DescriptionText).Preferring(820f, 34f),
            Kit.ButtonRow(PointsButton.Button.Node, KeysButton.Button.Node));
        Shell.AddPurse();
        GrandPrize.UpdatedEvent += element => GrandPrizeText.LocalizedString = _prizeNames[element.Key];
        MoreInfoButton.Clicked += ShowAllGrandPrizes;
        KeysButton.Button.Clicked += OnKeysClicked;
    }

    public Node PrizeNode { get; }

    public CyclePicture GrandPrize { get; } = CyclePicture.Build(150f);

    public OMBText GrandPrizeText { get; } = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);

    public OMBButton MoreInfoButton { get; } = Kit.Button("MoreInfo", ButtonStyleType.RectangleBeige, "all_of_them", FontSize.Size22);

    public FlowGridLayoutGroup Others { get; } = new()
    {
        CellSize = new Vector2(ChestContentsItemView.Width, ChestContentsItemView.Height),
        Spacing = new Vector2(14f, 14f),
        ConstraintCount = 3,
        ChildAlignment = TextAnchor.UpperCenter,
    };

    public OMBText DescriptionText { get; } = Kit.Text(FontSize.Size22, TextStyleType.BrownLightDefault, minSize: FontSize.Size18);

    public CurrencyButton KeysButton { get; } = PriceButton.Build("Keys");

    public ProductButton PointsButton { get; } = ProductButton.Build("Points");

    public override string AnalyticsScreenName => "chest_contents";

    private Chest Chest => Request.Chest;

    protected override void OnPopupOpen(PopupRequest request)
    {
        FPSLimiter.PushUnlimitedFPSRequest(FPSLimitRequestSource.ChestContentsPopup);
        var properties = Chest.Properties;
        Shell.Title.LocalizedString = Localization.Format(Localization.Key("maybe_in_x"), Chest.LocalizedName);
        Shell.Purse!.Show(properties.Cost.ToCurrencyType(), CurrencyType.WildlifeToken);
        DescriptionText.LocalizedString = Localization.Key("tap_on_item_see_more_details");
        // Items that cannot be given are dropped before anything is laid out, so they count
        // neither as grand prize nor towards the number of columns.
        var items = properties.AllRewards.Where(Game.ChestCandidates.CanGive).ToList();
        // Find yields the first match or null. A second item marked as grand prize would stay
        // among the others.
        ShowGrandPrize(items.Find(item => item.HighlightType == RewardHighlightType.GrandPrize));
        // The children are copied first, so the loop does not depend on the collection staying
        // unchanged while nodes are destroyed.
        foreach (var old in Others.Node.Children.ToArray()) old.Destroy();
        var others = Game.Properties.ChestManagerProperties.Sort(items.Where(item => item != _grandPrize)).ToArray();
        // Six others fill two rows of three. Seven would need a third row, so they go into four
        // columns and the window grows by one item's width. Without a grand prize its place is
        // free, and four columns are used at the normal width.
        var isWide = _grandPrize is not null && others.Length > MostInShortRows;
        Others.ConstraintCount = _grandPrize is not null && !isWide ? 3 : 4;
        Shell.SetWidth(isWide ? Width + ChestContentsItemView.Width : Width);
        foreach (var item in others) Others.Node.Add(ChestContentsItemView.Build(Game, properties, item, text => DescriptionText.LocalizedString = text));
        KeysButton.Initialize(properties.Cost, buttonStyleType: ButtonStyleType.RectangleRoundedBlue);
        KeysButton.Watch(Game.GameState);
        // Keys pay only for the default sale type. For another sale type this button is hidden and
        // the product button remains.
        KeysButton.Button.Node.SetActive(Request.SaleType == StoreProductSaleType.Default);
        // The product is fetched through a function, so each call reads the chest and sale type of
        // the request current at that time.
        PointsButton.Show(Game, () => Game.ChestManager.GetStoreProduct(Chest.ChestType, Request.SaleType));
    }

    /// <summary>
    /// Takes back the request pushed in OnPopupOpen. The two must stay paired and name the same
    /// source.
    /// </summary>
    protected override void Release() => FPSLimiter.PopUnlimitedFPSRequest(FPSLimitRequestSource.ChestContentsPopup);

    /// <summary>Where there is none, its place is left out.</summary>
    private void ShowGrandPrize(RewardItemProperties? item)
    {
        _grandPrize = item;
        PrizeNode.SetActive(item is not null);
        // Done before the early return, so a label from an earlier chest does not outlive it when
        // this one has no grand prize.
        _grandPrizeChance?.Destroy();
        _grandPrizeChance = null;
        if (item is null) return;
        _grandPrizeChance = ChestContentsItemView.BuildLabel(Game, Chest.Properties, item);
        if (_grandPrizeChance is not null) PrizeNode.Add(_grandPrizeChance.At(TextAnchor.LowerCenter, 0f, 98f));
        PrizeNode.Get<Picture>()!.Sprite = Sprites.Get($"ui/card/{GridObjectItemView.GetCard(item.Rarity.ToVisualRarity())}");
        var things = Game.ChestCandidates.GetThings(item);
        // Filled before GrandPrize.Show, whose updates look names up here. Two things with the
        // same key would make ToDictionary throw, and a thing that is no building must be a
        // HabitatGridObjectProperties or the cast fails.
        _prizeNames = things.ToDictionary(
            thing => ChestContentsItemView.ToElement(thing).Key,
            thing => thing is BuildingProperties building ? building.LocalizedName : ((HabitatGridObjectProperties)thing).LocalizedName);
        GrandPrize.Show(things.Select(ChestContentsItemView.ToElement));
    }

    /// <summary>
    /// The null-forgiving mark rests on both triggers sitting on or inside PrizeNode, which is
    /// inactive while _grandPrize is null.
    /// </summary>
    private void ShowAllGrandPrizes() => PopupManager.RequestInActiveSequence(new ChestGrandPrizeOverviewPopupRequest(_grandPrize!));

    private void OnKeysClicked()
    {
        if (IsOpen) Game.ChestManager.BuyChestWithKeys(Chest);
    }
}
