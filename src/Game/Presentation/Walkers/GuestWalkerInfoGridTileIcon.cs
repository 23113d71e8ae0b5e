namespace Brambleholt.Presentation;

/// <summary>A guest introduces himself: his name, how he is, what he has to say, and a button when he could do with help.</summary>
public sealed class GuestWalkerInfoGridTileIcon : GridTileIcon
{
    private const float Width = 470f;
    private const float Height = 158f;
    private const float HelpHeight = 66f;

    private GuestWalker? _walker;
    private WalkerEmotion? _emotion;

    public required OMBText NameText { get; init; }

    public required Picture EmotionIcon { get; init; }

    public required OMBText StatusText { get; init; }

    public required OMBButton HelpButton { get; init; }

    /// <summary>What he likes best, from the right.</summary>
    public required IReadOnlyList<Picture> FavoriteIcons { get; init; }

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
            FavoriteIcons = [Kit.Icon(), Kit.Icon(), Kit.Icon()],
        };
        icon.HelpButton.Clicked += () => icon._walker?.TryHelpWithProblem();
        var panel = Kit.Panel("tooltip");
        panel.Touchable = true;
        GridTileIconTemplates.Finish(icon, panel, Width, Height,
        [
            new Node("Emotion", icon.EmotionIcon).Sized(76f, 76f).At(TextAnchor.UpperLeft, 18f, -18f),
            new Node("Name", icon.NameText).AlongTop(44f, 12f, left: 112f, right: 190f),
            new Node("Status", icon.StatusText).AlongTop(84f, 58f, left: 112f, right: 20f),
            icon.HelpButton.Node.Sized(210f, 56f).At(TextAnchor.LowerCenter, y: 18f),
        ]);
        for (var i = 0; i < icon.FavoriteIcons.Count; i++)
        {
            icon.Node.Add(new Node("Favorite", icon.FavoriteIcons[i])
            {
                new Node("Heart", Kit.Icon("ui/sign/heart")).Sized(22f, 22f).At(TextAnchor.LowerRight, 4f, -2f),
            }.Sized(50f, 46f).At(TextAnchor.UpperRight, -18f - 56f * i, -10f));
        }

        icon.Node.Box!.AnchoredPosition = new Vector2(0f, 6f);
        return icon;
    }

    public void Initialize(GuestWalker walker)
    {
        Forget();
        _walker = walker;
        walker.EmotionChangedEvent += FollowEmotion;
        NameText.LocalizedString = Localization.Literal(walker.Name ?? "");
        var favorites = walker.FavoriteObjects.Select(favorite => favorite.CurrentFavorite).OfType<FavoriteObject>().ToList();
        for (var i = 0; i < FavoriteIcons.Count; i++) Show(FavoriteIcons[i], i < favorites.Count ? Sprites.Get(favorites[i].PictureName) : null);
        FollowEmotion();
    }

    protected override void OnDestroy() => Forget();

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
        HelpButton.Node.SetActive(needsHelp);
        Node.Sized(Width, needsHelp ? Height + HelpHeight : Height);
    }
}
