/*
 * Builds and drives the display that is seen while the player visits another park. The template
 * lays out the node tree, wires the buttons and leaves the whole thing inactive. Initialize has to
 * hand over the game before the first show or click, since OnShow and the click handlers use it
 * without a check. OnShow fills in the visited park's data, sets up the balloon and listens for
 * profile syncing; OnHide and OnDestroy stop that listening. A like comes back from the like
 * button through OnLikedUser, which draws the texts again with the new like counted in.
 */
namespace Brambleholt.Ui;

/// <summary>The display in somebody else's park: whose it is, a heart for it, and the ways on.</summary>
public sealed class VisitingHUDView : BaseHUDView
{
    private const float Margin = 18f;
    private const int SortingOrder = -9;

    /// <summary>Up and down, as if there were a little wind.</summary>
    private static readonly Curve Wind = new(new CurveKey(0f, 0f), new CurveKey(0.5f, 1f), new CurveKey(1f, 0f));

    public static readonly Template<VisitingHUDView> Template = new(() =>
    {
        var name = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);
        var park = Kit.Text(FontSize.Size22, TextStyleType.BrownLightDefault, TextAnchor.MiddleLeft, FontSize.Size18);
        var level = Kit.Text(FontSize.Size30, TextStyleType.GoldSh, minSize: FontSize.Size18);
        var likes = Kit.Text(FontSize.Size30, TextStyleType.PinkSh, TextAnchor.MiddleLeft, FontSize.Size18);
        var heart = Kit.SignButton("Like", ButtonStyleType.EditButton, "heart", 76f);
        var like = new HUDLikeButton { Button = heart };
        heart.Node.Add(like);
        heart.Clicked += like.OnButtonClicked;
        var home = Kit.SignButton("Home", ButtonStyleType.HomeButton, "home", 108f);
        var map = Kit.SignButton("WorldMap", ButtonStyleType.BackButton, "map", 88f);
        var settings = Kit.SignButton("Settings", ButtonStyleType.EditButton, "gear");
        var photo = Kit.SignButton("Photo", ButtonStyleType.EditButton, "camera", 88f);
        // The button only presses a key, so taking the picture is left to whatever reacts to that
        // key, and the lambda needs neither the view nor the game.
        photo.Clicked += static () => Input.Press(Key.TakePicture);
        var catching = new Button();
        var view = new VisitingHUDView
        {
            AvatarView = AvatarView.Build(104f),
            NameText = name,
            ZooNameText = park,
            LevelText = level,
            LikeButton = like,
            LikesAmount = likes,
            PictureBanner = new HUDPictureTakenBannerView(),
            Balloon = new Node("Balloon", Kit.Icon("ui/balloon/adrift"), new GraphicRaycastTarget(), catching),
            LikesAmountContainer = new Node("Likes", Kit.Panel("pill"))
            {
                new Node("Heart", Kit.Icon("ui/sign/heart")).Sized(44f, 44f).At(TextAnchor.MiddleLeft, 8f),
                new Node("Amount", likes).Filling(58f, 4f, 12f, 2f),
            },
        };
        // Has no sprite yet; OnShow puts in the picture of the reward once it knows there is one.
        var filling = Kit.Icon();
        view.BalloonFilling = filling;
        view.Balloon.With(new Node("Filling", filling).Sized(78f, 78f).At(TextAnchor.MiddleCenter)).Sized(124f, 124f).At(TextAnchor.UpperCenter, 180f, -96f);
        // Wind runs from 0 to 1 and back to 0, so in 3.4 seconds the balloon goes from -96 to -120
        // and returns. It ends where it began, and the loop shows no jump.
        view.Balloon.Add(new Tweener
        {
            PlayOnStart = true,
            Loop = true,
            Tracks = [new AnchoredPositionYTweenerTrack { Component = view.Balloon.RequireBox(), From = -96f, To = -120f, Duration = 3.4f, Curve = Wind }],
        });
        // Sideways the same curve takes it from -120 to 380 in the first 12 seconds and back in
        // the next 12. This is a tweener of its own because its duration differs, and each of the
        // two writes one axis only, so neither overwrites the other.
        view.Balloon.Add(new Tweener
        {
            PlayOnStart = true,
            Loop = true,
            Tracks = [new AnchoredPositionXTweenerTrack { Component = view.Balloon.RequireBox(), From = -120f, To = 380f, Duration = 24f, Curve = Wind }],
        });
        // These handlers belong to the view, so they can only be attached once it has been built.
        catching.Clicked += view.OnBalloonClicked;
        home.Clicked += view.OnHomeClicked;
        map.Clicked += view.OnWorldMapClicked;
        settings.Clicked += view.OnSettingsClicked;
        // Nobody else has news here.
        var banners = new HUDBannerQueue { Banners = [view.PictureBanner], SecondsToWatch = 0f };
        // Initialize looks up the canvas and the banner queue starting from this node, so both
        // have to stay attached to it or below it.
        _ = new Node("VisitingHUD", new Canvas { SortingOrder = SortingOrder }, new OMBCanvasScaler(), view, banners)
        {
            new Node("SafeArea", new SafeAreaRect())
            {
                new Node("Card", Kit.Panel("card/plain"))
                {
                    view.AvatarView.Node.At(TextAnchor.MiddleLeft, -6f),
                    new Node("Name", name).Filling(108f, 48f, 78f, 8f),
                    new Node("ZooName", park).Filling(108f, 12f, 78f, 50f),
                    new Node("Level", Kit.Icon("currency/XP"))
                    {
                        new Node("Number", level).Sized(46f, 40f).At(TextAnchor.MiddleCenter, 0f, -3f),
                    }.Sized(66f, 66f).At(TextAnchor.MiddleRight, -8f, 1f),
                }.InReadingOrder().Sized(390f, 96f).At(TextAnchor.UpperLeft, Margin + 6f, -Margin - 4f).AtReadingSide(),
                heart.Node.At(TextAnchor.UpperLeft, 432f, -Margin - 14f).AtReadingSide(),
                view.LikesAmountContainer.InReadingOrder().Sized(130f, 56f).At(TextAnchor.UpperLeft, 432f, -Margin - 24f).AtReadingSide(),
                settings.Node.At(TextAnchor.UpperRight, -Margin, -Margin).AtReadingSide(),
                view.Balloon,
                view.PictureBanner.Node,
                photo.Node.At(TextAnchor.LowerRight, -Margin, Margin).AtReadingSide(),
                home.Node.At(TextAnchor.LowerLeft, Margin, Margin).AtReadingSide(),
                map.Node.At(TextAnchor.LowerLeft, Margin + 126f, Margin).AtReadingSide(),
            }.Filling(),
        };
        // Stays hidden until OnShow, which needs the game that Initialize brings.
        view.Node.SetActive(false);
        return view;
    });

    /// <summary>
    /// Null until Initialize has run. OnDestroy checks for that, as a view can be destroyed without
    /// ever having been initialized.
    /// </summary>
    private Game? _game;
    /// <summary>
    /// True from the moment the player gives a like until the next OnShow; it stands for the one
    /// like that has to be added to the number in the visiting data.
    /// </summary>
    private bool _hasClickedLikeButton;

    public override HUDModeType HUDMode => HUDModeType.Visiting;

    public required AvatarView AvatarView { get; init; }

    public required OMBText NameText { get; init; }

    public required OMBText ZooNameText { get; init; }

    public required OMBText LevelText { get; init; }

    public required HUDLikeButton LikeButton { get; init; }

    public required OMBText LikesAmount { get; init; }

    public required Node LikesAmountContainer { get; init; }

    /// <summary>With a present in it, where there is one.</summary>
    public required Node Balloon { get; init; }

    public required HUDPictureTakenBannerView PictureBanner { get; init; }

    public Picture? BalloonFilling { get; private set; }

    public void Initialize(Game game, Camera uiCamera)
    {
        _game = game;
        Node.Get<Canvas>()!.Camera = uiCamera;
        // A delegate rather than a value, so that the queue learns the state of the popups at the
        // time it asks, not the state during setup.
        Node.GetBelow<HUDBannerQueue>()!.IsPlayerBusy = () => game.PopupManager.IsShowingPopup;
        PictureBanner.Initialize(game.PopupManager);
    }

    public void OnHomeClicked() => _game!.ParkVisits.StopVisiting();

    public void OnSettingsClicked() => _game!.PopupManager.RequestSinglePopup(new SettingsPopupRequest());

    public void OnWorldMapClicked() => _game!.PopupManager.RequestSinglePopup(new WorldMapPopupRequest());

    public void OnBalloonClicked()
    {
        // The balloon goes away only when collecting succeeded; otherwise it stays and can be
        // clicked again.
        if (_game!.FriendVisitingBalloon.TryCollect(Balloon)) Balloon.SetActive(false);
    }

    protected override void OnShow()
    {
        Node.SetActive(true);
        // Has to be cleared before UpdateVisuals reads it, or the like given on the last visit
        // would be added to this park's number too.
        _hasClickedLikeButton = false;
        UpdateVisuals();
        var balloon = _game!.FriendVisitingBalloon;
        Balloon.SetActive(balloon.IsThere);
        // The sprite is set on each show, since the reward may differ from the last one; without a
        // balloon the old sprite stays, unseen.
        if (balloon.IsThere) BalloonFilling!.Sprite = CurrencySpriteAssetCollection.GetCurrencySprite(balloon.Reward.ToCurrencyType());
        // Subscribed before the profile is asked for, so that a change raised by that very request
        // is not missed. Each OnShow needs its OnHide, or UpdateFace would be attached twice.
        _game.SocialManager.SyncingChangedEvent += UpdateFace;
        if (_game.ParkVisits.VisitingData is { } visited) _game.SocialManager.PullGameProfiles([visited.UserId]);
    }

    protected override void OnHide()
    {
        _game!.SocialManager.SyncingChangedEvent -= UpdateFace;
        Node.SetActive(false);
    }

    protected override void OnDestroy()
    {
        // Removing a handler that is no longer attached does nothing, so this does no harm after
        // OnHide has already run.
        if (_game is not null) _game.SocialManager.SyncingChangedEvent -= UpdateFace;
    }

    private void UpdateVisuals()
    {
        // Without visiting data the texts, the face and the like button keep what they showed
        // before.
        if (_game!.ParkVisits.VisitingData is not { } visited)
        {
            Log.Error("VisitingHUDView can't set its data because there is no visiting data available.");
            return;
        }

        var (isSample, isLiked) = (Friend.IsDummyFriend(visited.UserId), _game.LikeRegistrar.HasLikedUser(visited.UserId));
        NameText.LocalizedString = Localization.Literal(visited.DisplayName);
        ZooNameText.LocalizedString = Localization.Literal(visited.ZooName);
        LevelText.LocalizedString = Localization.Integer(visited.Level);
        // With 12 likes in the visiting data, a like given just now shows 13. For a park liked on
        // an earlier visit the flag is false, and the 12 is shown as it is.
        LikesAmount.LocalizedString = Localization.Integer(visited.Likes + (_hasClickedLikeButton ? 1 : 0));
        UpdateFace();
        LikeButton.UpdateUser(visited.UserId, _game.LikeRegistrar, OnLikedUser);
        // The button and the number share one place on the screen, so at most one of them is
        // active: the button for a park not liked yet, the number for a liked one, and neither for
        // a sample friend.
        LikeButton.Node.SetActive(!isSample && !isLiked);
        LikesAmountContainer.SetActive(!isSample && isLiked);
    }

    private void UpdateFace()
    {
        // Also runs as the handler of the syncing event, which doesn't tell whose profile changed,
        // so the visited user's profile is read anew each time.
        if (_game!.ParkVisits.VisitingData is not { } visited) return;
        if (Friend.IsDummyFriend(visited.UserId)) AvatarView.SetDummyVisuals();
        else AvatarView.UpdateVisuals(_game.SocialManager.GetProfileData(visited.UserId));
    }

    private void OnLikedUser()
    {
        // Set before the redraw, which adds the one to the number and asks the registrar again
        // whether the button should give way to it.
        _hasClickedLikeButton = true;
        UpdateVisuals();
    }
}
