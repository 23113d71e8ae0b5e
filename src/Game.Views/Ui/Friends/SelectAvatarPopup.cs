/*
 * Lets the player put together a portrait and a background, buy what is still locked, and wear the
 * result. Initialize makes one tile for each, and OnPopupOpen starts from what he wears now. A
 * touch on a tile goes through Choose, which changes only the local choice and calls Refresh to
 * redraw tiles, preview and buttons. The choice reaches Avatars in OnConfirmClicked, whose button
 * shows only when nothing chosen is for sale.
 */
namespace Brambleholt.Ui;

/// <summary>Faces to choose from, some of them for sale, and colours to stand before.</summary>
public sealed class SelectAvatarPopup : Popup<SelectAvatarPopupRequest>
{
    private const float FaceSize = 92f;
    private const float ColorSize = 64f;

    /// <summary>
    /// Keeps each portrait with the parts of its tile that change, so that Refresh can update tiles
    /// without building them anew.
    /// </summary>
    private readonly List<(AvatarPortrait Portrait, AvatarView View, Node Lock, Node Check)> _portraits = [];
    private readonly List<(AvatarBackground Background, Node Lock, Node Check)> _backgrounds = [];
    private readonly Node _grid;
    private readonly Node _colors;
    /// <summary>
    /// Both choices are null until OnPopupOpen sets them, and Refresh relies on their being set.
    /// </summary>
    private AvatarPortrait? _portrait;
    private AvatarBackground? _background;

    public SelectAvatarPopup() : base(new PopupShell("SelectAvatarPopup", 980f, 570f, "your_face"))
    {
        var (area, content) = Kit.ScrollColumn("Faces", 0f, new Insets(4f, 8f, 4f, 8f));
        // Five faces of 92 with four gaps of 12 take 508 of the 540 that the scroll area is wide.
        content.Add(_grid = new Node("Grid", new Grid { CellSize = new Vector2(FaceSize), Spacing = new Vector2(12f), Columns = 5 }));
        _colors = Kit.Row("Colors", 8f);
        ConfirmButton = Kit.Button("Confirm", ButtonStyleType.RectangleRoundedGreen, "ok");
        Shell.Content.With(
            area.Sized(540f, 450f).At(TextAnchor.MiddleRight),
            new Node("Preview")
            {
                PreviewView.Node.At(TextAnchor.UpperCenter, 0f, -6f),
                new Node("Colors") { _colors.Filling() }.Sized(360f, 76f).At(TextAnchor.UpperCenter, 0f, -226f),
                ConfirmButton.Node.Sized(240f, 76f).At(TextAnchor.LowerCenter, 0f, 6f),
                PurchaseButton.Button.Node.Sized(240f, 76f).At(TextAnchor.LowerCenter, 0f, 6f),
            }.Sized(350f, 450f).At(TextAnchor.MiddleLeft));
        Shell.Content.InReadingOrder();
        Shell.AddPurse();
        ConfirmButton.Clicked += OnConfirmClicked;
        PurchaseButton.Button.Clicked += OnPurchaseClicked;
    }

    public AvatarView PreviewView { get; } = AvatarView.Build(210f);

    public OMBButton ConfirmButton { get; }

    public CurrencyButton PurchaseButton { get; } = PriceButton.Build("Purchase");

    public override string AnalyticsScreenName => "select_avatar";

    /// <summary>
    /// Goes through Game, so it is to be used only after the base Initialize has run.
    /// </summary>
    private Avatars Avatars => Game.SocialManager.Avatars;

    /// <summary>What the player would have to pay for first; null when all of it is his.</summary>
    private AvatarElement? ForSale => _portrait is { IsUnlocked: false } ? _portrait : _background is { IsUnlocked: false } ? _background : null;

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        // Has to come first, because the purse, the price button and the avatars below all go
        // through what it sets up.
        base.Initialize(model, popupViewModel);
        Shell.Purse!.Show(CurrencyType.Cash, CurrencyType.Gold, CurrencyType.WildlifeToken);
        PurchaseButton.Watch(Game.GameState);
        // Those that are the player's first, whatever he wears now.
        foreach (var portrait in Avatars.Portraits.OrderByDescending(static portrait => portrait.IsUnlocked)) AddPortrait(portrait);
        // The portraits above are sorted this once, and the sort keeps the given order among
        // equals. One that is bought later is unlocked where it stands and doesn't move to the
        // front.
        foreach (var background in Avatars.Backgrounds) AddBackground(background);
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        (_portrait, _background) = (Avatars.ActiveAvatarPortrait, Avatars.ActiveAvatarBackground);
        Refresh();
    }

    /// <summary>
    /// Makes a new pair for each tile. Both signs sit in the same corner, which works because
    /// Refresh never shows them together: the lock needs a locked item, the check an unlocked one.
    /// </summary>
    private static (Node Lock, Node Check) BuildSigns() => (
        new Node("Locked", Kit.Icon("ui/sign/lock")).Sized(34f, 34f).At(TextAnchor.LowerRight, 4f),
        new Node("Chosen", Kit.Icon("ui/sign/check")).Sized(38f, 38f).At(TextAnchor.LowerRight, 4f));

    private void AddPortrait(AvatarPortrait portrait)
    {
        var (view, touch, signs) = (AvatarView.Build(FaceSize), new Button(), BuildSigns());
        _portraits.Add((portrait, view, signs.Lock, signs.Check));
        _grid.Add(new Node(portrait.PortraitType.ToString(), new GraphicRaycastTarget(), touch) { view.Node.At(TextAnchor.MiddleCenter), signs.Lock, signs.Check });
        touch.Clicked += () => Choose(() => _portrait = portrait);
    }

    private void AddBackground(AvatarBackground background)
    {
        var (touch, signs) = (new Button(), BuildSigns());
        _backgrounds.Add((background, signs.Lock, signs.Check));
        _colors.Add(
            new Node(
                background.BackgroundType.ToString(),
                Kit.Icon(AvatarBackgroundAssetCollection.GetAsset(background.BackgroundType)),
                new GraphicRaycastTarget(),
                touch)
            {
                signs.Lock,
                signs.Check,
            }.Fixed(ColorSize, ColorSize));
        touch.Clicked += () => Choose(() => _background = background);
    }

    /// <summary>
    /// Takes the assignment as an action, since portraits and backgrounds set different fields but
    /// share the sound and the redraw.
    /// </summary>
    private void Choose(Action choose)
    {
        AudioManager.PlayClip(Clip.Click);
        choose();
        Refresh();
    }

    private void Refresh()
    {
        foreach (var (portrait, view, locked, check) in _portraits)
        {
            // Each face is drawn on the chosen background, so a new colour changes the whole grid
            // and not only the preview.
            view.UpdateVisuals(portrait.PortraitType, _background!.BackgroundType);
            locked.SetActive(!portrait.IsUnlocked);
            check.SetActive(portrait == _portrait && portrait.IsUnlocked);
        }

        foreach (var (background, locked, check) in _backgrounds)
        {
            locked.SetActive(!background.IsUnlocked);
            check.SetActive(background == _background && background.IsUnlocked);
        }

        PreviewView.UpdateVisuals(_portrait!.PortraitType, _background!.BackgroundType);
        // The two buttons lie in the same place, and ForSale decides which one is seen. With a
        // locked portrait and a locked background, the price is that of the portrait first; once
        // it is unlocked, the next Refresh shows that of the background.
        ConfirmButton.Node.SetActive(ForSale is null);
        PurchaseButton.Button.Node.SetActive(ForSale is not null);
        if (ForSale is { } wanted) PurchaseButton.Initialize(wanted.CurrencyCost);
    }

    /// <summary>
    /// Buys one thing at a time and passes Refresh as the callback, which then offers the next
    /// locked part or the confirm button.
    /// </summary>
    private void OnPurchaseClicked() => ForSale?.PurchaseWithCurrency(Refresh);

    private void OnConfirmClicked()
    {
        // Reached with both parts unlocked, as the button is hidden otherwise. The selection is
        // made before the sync, so that the sync finds the new one.
        Avatars.Select(_portrait!, _background!);
        Avatars.SyncWithServer();
        OnCloseClicked();
    }
}
