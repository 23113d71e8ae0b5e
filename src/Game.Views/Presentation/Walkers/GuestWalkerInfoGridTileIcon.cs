/*
 * Fills a card from one guest and resizes it as his state changes. Build lays out the parts once,
 * and Initialize ties them to a walker, who may be another than before. After that a new emotion
 * goes through FollowEmotion, which moves the subscription over to it, while a change of its help
 * status goes straight to Render. Render redraws face, status, progress and button and sets the
 * height, using the _favoritesHeight that Initialize has left for it.
 */
namespace Brambleholt.Presentation;

/// <summary>A guest introduces himself: his name, how he is, what he has to say, and a button when he could do with help.</summary>
public sealed class GuestWalkerInfoGridTileIcon : GridTileIcon
{
    private const float Width = 470f;
    private const float Height = 146f;
    private const float HelpHeight = 66f;
    private const float TitleHeight = 32f;
    private const float FavoriteHeight = 44f;
    private const float Gap = 10f;

    private GuestWalker? _walker;
    private WalkerEmotion? _emotion;
    /// <summary>
    /// The favorites' share of the card's height, gap included; 0 when he has none. Initialize
    /// works it out, Render and LargestSize add it.
    /// </summary>
    private float _favoritesHeight;

    public required OMBText NameText { get; init; }

    public required Picture EmotionIcon { get; init; }

    public required OMBText StatusText { get; init; }

    public required OMBButton HelpButton { get; init; }

    /// <summary>Of what takes several hands, how much is done.</summary>
    public required ProgressBarWithText Progress { get; init; }

    /// <summary>What he likes best, a line for each: names can be long.</summary>
    public required IReadOnlyList<(Picture Icon, OMBText Text)> Favorites { get; init; }

    public required Node FavoritesArea { get; init; }

    /// <summary>With the button that joins the rest when he loses patience.</summary>
    public Vector2 LargestSize => new(Width, Height + _favoritesHeight + HelpHeight);

    public static GridTileIcon Build()
    {
        (Picture Icon, OMBText Text)[] favorites = [BuildFavorite(), BuildFavorite(), BuildFavorite(), BuildFavorite()];
        var icon = new GuestWalkerInfoGridTileIcon
        {
            Priority = 110,
            Tweener = new Tweener(),
            NameText = Kit.Text(FontSize.Size40, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size22),
            EmotionIcon = Kit.Icon(),
            StatusText = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, TextAnchor.UpperLeft, FontSize.Size18),
            HelpButton = Kit.Button("Help", ButtonStyleType.RectangleRoundedGreen, "button_help_guest"),
            Progress = Kit.ProgressBar("Progress", "green", TextFormat.CurrentAndMax),
            Favorites = favorites,
            FavoritesArea = new Node("Favorites")
            {
                new Node("Title", Kit.Text("favorites", FontSize.Size22, TextStyleType.BrownLightDefault, minSize: FontSize.Size18)).AlongTop(TitleHeight),
                new Node("Lines", Kit.Panel("well")).With([.. favorites.Select(static (favorite, i) =>
                        favorite.Text.Node.Parent!.AlongTop(FavoriteHeight, 4f + FavoriteHeight * i, 10f, 10f))])
                    .Filling(top: TitleHeight),
            },
        };
        // The walker is looked up at the click, not when the card is built, so this one handler
        // serves whomever Initialize named last. Before that a click does nothing.
        icon.HelpButton.Clicked += () => icon._walker?.TryHelpWithProblem();
        var panel = Kit.Panel("tooltip");
        panel.Touchable = true;
        GridTileIconTemplates.Finish(icon, panel, Width, Height,
        [
            new Node("Emotion", icon.EmotionIcon).Sized(76f, 76f).At(TextAnchor.UpperLeft, 18f, -18f),
            new Node("Name", icon.NameText).AlongTop(44f, 12f, left: 112f, right: 20f),
            new Node("Status", icon.StatusText).AlongTop(74f, 58f, left: 112f, right: 20f),
            icon.FavoritesArea,
            Kit.Row("Work", 14f, icon.Progress.Node.Fixed(190f, 34f), icon.HelpButton.Node.Fixed(210f, 56f)).Sized(Width - 40f, 56f).At(TextAnchor.LowerCenter, y: 18f),
        ]);
        icon.Node.InReadingOrder();
        GridTileIconTemplates.AddTail(icon);
        return icon;
    }

    public void Initialize(GuestWalker walker)
    {
        // Lets go of the former walker and his emotion while the fields still point to them;
        // afterwards they couldn't be reached, and would go on redrawing a card that shows
        // somebody else.
        Forget();
        _walker = walker;
        walker.EmotionChangedEvent += FollowEmotion;
        NameText.LocalizedString = Localization.Literal(walker.Name ?? "");
        // Favorites without a current object drop out here, so the remaining ones move up and
        // leave no empty line between them.
        FavoriteObject[] favorites = [.. walker.FavoriteObjects.Select(favorite => favorite.CurrentFavorite).OfType<FavoriteObject>()];
        for (var i = 0; i < Favorites.Count; i++) ShowFavorite(Favorites[i], i < favorites.Length ? favorites[i] : null);
        FavoritesArea.SetActive(favorites.Length > 0);
        // Two favorites make 32 + 2 * 44 + 12 + 10 = 142. The area itself gets 132 of that and
        // starts at 136, which is the gap's 10 above the plain card's lower end.
        _favoritesHeight = favorites.Length == 0 ? 0f : TitleHeight + FavoriteHeight * favorites.Length + 12f + Gap;
        FavoritesArea.AlongTop(_favoritesHeight - Gap, Height - Gap, left: 20f, right: 20f);
        // Comes last, because Render takes the card's height from _favoritesHeight.
        FollowEmotion();
    }

    protected override void OnDestroy() => Forget();

    /// <summary>
    /// Hands back just the icon and the text; the line they sit in is reached as the parent of the
    /// text's node, which Build and ShowFavorite rely on.
    /// </summary>
    private static (Picture Icon, OMBText Text) BuildFavorite()
    {
        var (icon, text) = (Kit.Icon(), Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18));
        _ = new Node("Favorite")
        {
            new Node("Place") { new Node("Icon", icon).Filling() }.Sized(64f, FavoriteHeight - 4f).At(TextAnchor.MiddleLeft),
            new Node("Text", text).Filling(82f, 0f, 0f, 0f),
        }.InReadingOrder();
        return (icon, text);
    }

    private static void ShowFavorite((Picture Icon, OMBText Text) line, FavoriteObject? favorite)
    {
        line.Text.Node.Parent!.SetActive(favorite is not null);
        if (favorite is null) return;
        line.Icon.Sprite = Sprites.Get(favorite.PictureName);
        line.Text.LocalizedString = favorite.LocalizedName;
    }

    private static void Show(Picture icon, Sprite? sprite)
    {
        icon.Sprite = sprite;
        icon.Node.SetActive(sprite is not null);
    }

    private void Forget()
    {
        if (_walker is not null) _walker.EmotionChangedEvent -= FollowEmotion;
        if (_emotion is not null) _emotion.HelpStatusChangedEvent -= Render;
    }

    private void FollowEmotion()
    {
        // The walker may hold another emotion by now, or none, so the old one is released before
        // the field changes. When Forget has already done so, removing it again does no harm.
        if (_emotion is not null) _emotion.HelpStatusChangedEvent -= Render;
        _emotion = _walker!.CurrentEmotion;
        if (_emotion is not null) _emotion.HelpStatusChangedEvent += Render;
        Render();
    }

    private void Render()
    {
        Show(EmotionIcon, _emotion is null ? null : WalkerEmotionAssetCollection.GetAsset(_emotion.EmotionType)?.EmotionSprite);
        StatusText.LocalizedString = _emotion?.CurrentStatus;
        var needsHelp = _emotion is { NeedsHelp: true };
        // One pair of hands needs no bar: an Amount of 1 leaves this null and the bar hidden,
        // while 1 done of 3 shows as progress 1 of 3.
        var work = _emotion?.SolvableProblem is { Amount: > 1 } problem ? problem : null;
        Progress.Node.SetActive(work is not null);
        if (work is not null) Progress.SetProgress(work.Done, work.Amount);
        HelpButton.Node.SetActive(needsHelp);
        // Bar and button share one row, so HelpHeight is added once even when both show. With two
        // favorites the card is 146 + 142 = 288 high, and 354 with that row, the same as
        // LargestSize.
        Node.Sized(Width, Height + _favoritesHeight + (needsHelp || work is not null ? HelpHeight : 0f));
    }
}
