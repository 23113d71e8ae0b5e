/*
 * Builds and fills the panel that describes one guest. Build creates the controls and lays them
 * out once; Initialize then binds a walker, writes his name and favorites, and may be called again
 * for another. From there events drive it: a changed emotion leads to FollowEmotion, which moves
 * the help subscription to the new emotion, and both that and a changed help status end in Render.
 * Render sets the picture, the status, the button and the panel's height.
 */
namespace Brambleholt.Presentation;

/// <summary>A guest introduces himself: his name, how he is, what he has to say, and a button when he could do with help.</summary>
public sealed class GuestWalkerInfoGridTileIcon : GridTileIcon
{
    private const float Width = 470f;
    private const float Height = 158f;
    private const float HelpHeight = 66f;
    private const float FavoriteHeight = 44f;

    private GuestWalker? _walker;
    private WalkerEmotion? _emotion;
    /// <summary>
    /// Height taken by the favorites in use; Initialize sets it before Render adds it to the
    /// panel's height.
    /// </summary>
    private float _favoritesHeight;

    public required OMBText NameText { get; init; }

    public required Picture EmotionIcon { get; init; }

    public required OMBText StatusText { get; init; }

    public required OMBButton HelpButton { get; init; }

    /// <summary>What he likes best, a line for each.</summary>
    public required IReadOnlyList<(Picture Icon, OMBText Text)> Favorites { get; init; }

    public static GridTileIcon Build()
    {
        var icon = new GuestWalkerInfoGridTileIcon
        {
            Priority = 110,
            Tweener = new Tweener(),
            NameText = Kit.Text(FontSize.Size40, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size22),
            EmotionIcon = Kit.Icon(),
            StatusText = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, TextAnchor.UpperLeft, FontSize.Size18),
            HelpButton = Kit.Button("Help", ButtonStyleType.RectangleRoundedGreen, "button_help_guest"),
            Favorites = [BuildFavorite(), BuildFavorite(), BuildFavorite()],
        };
        // Reads _walker at the time of the click, so this one subscription serves whichever guest
        // was bound last and does nothing before the first.
        icon.HelpButton.Clicked += () => icon._walker?.TryHelpWithProblem();
        var panel = Kit.Panel("tooltip");
        panel.Touchable = true;
        GridTileIconTemplates.Finish(icon, panel, Width, Height,
        [
            new Node("Emotion", icon.EmotionIcon).Sized(76f, 76f).At(TextAnchor.UpperLeft, 18f, -18f),
            new Node("Name", icon.NameText).AlongTop(44f, 12f, left: 112f, right: 20f),
            new Node("Status", icon.StatusText).AlongTop(84f, 58f, left: 112f, right: 20f),
            icon.HelpButton.Node.Sized(210f, 56f).At(TextAnchor.LowerCenter, y: 18f),
        ]);
        for (var i = 0; i < icon.Favorites.Count; i++)
        {
            // Each line gets its own parent node, which ShowFavorite switches as a whole. The
            // offsets come to 144, 188 and 232, just below the basic panel.
            icon.Node.Add(new Node("Favorite")
            {
                new Node("Icon", icon.Favorites[i].Icon).Sized(50f, FavoriteHeight).At(TextAnchor.MiddleLeft, 30f),
                new Node("Text", icon.Favorites[i].Text).Filling(92f, 0f, 0f, 0f),
            }.AlongTop(FavoriteHeight, Height - 14f + FavoriteHeight * i, left: 20f, right: 20f));
        }

        GridTileIconTemplates.AddTail(icon);
        return icon;
    }

    public void Initialize(GuestWalker walker)
    {
        // Lets go of the previous guest first, or his events would go on redrawing this panel.
        Forget();
        _walker = walker;
        walker.EmotionChangedEvent += FollowEmotion;
        NameText.LocalizedString = Localization.Literal(walker.Name ?? "");
        // OfType drops the entries without a current favorite, so the rest fill the lines from the
        // top without gaps.
        FavoriteObject[] favorites = [.. walker.FavoriteObjects.Select(favorite => favorite.CurrentFavorite).OfType<FavoriteObject>()];
        for (var i = 0; i < Favorites.Count; i++) ShowFavorite(Favorites[i], i < favorites.Length ? favorites[i] : null);
        _favoritesHeight = favorites.Length * FavoriteHeight;
        FollowEmotion();
    }

    protected override void OnDestroy() => Forget();

    private static (Picture Icon, OMBText Text) BuildFavorite() =>
        (Kit.Icon(), Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18));

    private static void ShowFavorite((Picture Icon, OMBText Text) line, FavoriteObject? favorite)
    {
        // Relies on Build having put the icon into a "Favorite" node; hiding that node hides icon
        // and text together.
        line.Icon.Node.Parent!.SetActive(favorite is not null);
        if (favorite is null) return;
        line.Icon.Sprite = Sprites.Get(favorite.PictureName);
        line.Text.LocalizedString = Localization.Format(Localization.Key("favorite_x"), favorite.LocalizedName);
    }

    private static void Show(Picture icon, Sprite? sprite)
    {
        icon.Sprite = sprite;
        icon.Node.SetActive(sprite is not null);
    }

    private void Forget()
    {
        // The fields keep their values. FollowEmotion may therefore unsubscribe from the same
        // emotion again, which does nothing when the handler is already gone.
        if (_walker is not null) _walker.EmotionChangedEvent -= FollowEmotion;
        if (_emotion is not null) _emotion.HelpStatusChangedEvent -= Render;
    }

    private void FollowEmotion()
    {
        if (_emotion is not null) _emotion.HelpStatusChangedEvent -= Render;
        // The walker may have no emotion; Render then hides the picture and the button and clears
        // the status.
        _emotion = _walker!.CurrentEmotion;
        if (_emotion is not null) _emotion.HelpStatusChangedEvent += Render;
        Render();
    }

    private void Render()
    {
        Show(EmotionIcon, _emotion is null ? null : WalkerEmotionAssetCollection.GetAsset(_emotion.EmotionType)?.EmotionSprite);
        StatusText.LocalizedString = _emotion?.CurrentStatus;
        var needsHelp = _emotion is { NeedsHelp: true };
        HelpButton.Node.SetActive(needsHelp);
        // With no favorites and no button the height is 158; with three favorites and the button
        // it is 158 + 132 + 66 = 356.
        Node.Sized(Width, Height + _favoritesHeight + (needsHelp ? HelpHeight : 0f));
    }
}
