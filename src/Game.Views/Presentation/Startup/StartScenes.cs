/*
 * Puts together the node trees of the start, splash, welcome and loading scenes, and the splash
 * that can return over the park. The public methods hang what they build under the given root and
 * connect the components to one another. MakeSplash serves both the first splash and the returning
 * one, while MakeLogo, MakeRays and MakeBar give the screens the same pieces. Nothing that is
 * built is kept here between calls, so each call makes new nodes.
 */
namespace Brambleholt.Presentation;

/// <summary>Builds the screens between the program's start and the park.</summary>
public static class StartScenes
{
    /// <summary>
    /// Greater than the depth 1 of the welcome layer and the 10 of the game's interface, so covers
    /// lie over both.
    /// </summary>
    private const int CoverDepth = 100;
    private const float LogoMargin = 22f;

    /// <summary>Nobody likes to wait for a game: its name comes and goes quickly.</summary>
    private const float IntroSeconds = 0.25f;
    private const float OutroSeconds = 0.2f;

    private static readonly Vector2 LogoSize = new(760f, 256f);

    private static readonly Color Leaves = Color.Hex("8CCB6E");
    /// <summary>
    /// Overshoots to 1.08 at 60% of the time, dips to 0.97 at 82% and settles at 1.
    /// </summary>
    private static readonly Curve Bounce = new([new(0f, 0f), new(0.6f, 1.08f), new(0.82f, 0.97f), new(1f, 1f)]);

    public static void BuildFirst(Node root) => root.Add(new Node("Start", new FirstBootstrapper()));

    public static void BuildSplash(Node root)
    {
        var bar = MakeBar();
        var (cover, animation) = MakeSplash(root);
        cover.Add(bar.Node.Sized(420f, 26f).At(TextAnchor.LowerCenter, y: 96f));
        cover.Add(new SplashScreenLoader { SplashScreenAnimationView = animation, Progressbar = bar.Bar });
    }

    /// <summary>The same greeting over the park, for who has been away for long.</summary>
    public static SplashScreenTriggerView BuildSplashTrigger(Node root)
    {
        var (cover, animation) = MakeSplash(root);
        var view = new SplashScreenTriggerView { AnimationRoot = cover, SplashScreenAnimationView = animation };
        // On a node of its own, because the trigger switches the cover off and on and should not
        // sit inside what it hides.
        root.Add(new Node("Splash trigger", view));
        return view;
    }

    public static void BuildWelcome(Node root)
    {
        var touches = new MultiTouchInputModule();
        root.Add(new Node("Touches", touches, new MouseLight()));
        var park = new TitlePark();
        root.Add(new Node("Park", park));
        var layer = ScreenLayer.Add(root, "Welcome", 1);
        var play = MakeButton("play_now", ButtonStyleType.RectangleLargeRoundedGreen, FontSize.Size60);
        var playerId = new OMBText { Size = FontSize.Size18, StyleType = TextStyleType.BeigeLightDefault, Anchor = TextAnchor.MiddleLeft, Wraps = false };
        var version = new OMBText { Size = FontSize.Size18, StyleType = TextStyleType.BeigeLightDefault, Anchor = TextAnchor.MiddleRight, Wraps = false };
        // The play button grows from nothing in half a second; with Bounce it passes full size by
        // 8% on the way.
        var appear = new Tweener { Tracks = [new TransformScaleTweenerTrack { Component = play.Node, From = Vector3.Zero, To = Vector3.One, Duration = 0.5f, Curve = Bounce }] };
        var info = new WelcomeSceneInfoBarView { PlayerIdLabel = playerId, VersionLabel = version };
        var hud = new Node("Controls", appear, info)
        {
            play.Node.Sized(340f, 112f).At(TextAnchor.LowerCenter, y: 90f),
            PublisherLinks.BuildAll().AlongBottom(48f, 38f),
            new Node("Info bar", new Picture { Color = Color.Hex("2A1608").WithAlpha(0.45f), Touchable = false })
            {
                new Node("Player id", playerId).Filling(24f, 0f, 24f, 0f),
                new Node("Version", version).Filling(24f, 0f, 24f, 0f),
            }.AlongBottom(34f),
        }.Filling();
        var view = new WelcomeView { HudRoot = hud, PlayTweeners = [appear], InfoBarView = info };
        play.Clicked += view.OnPlayClick;
        var skip = new Button { IsBackground = true };
        skip.Clicked += view.OnSkipAnimationClicked;
        // The picture cannot be seen, but gives the button the whole layer as its area; the
        // controls are added after it.
        layer.Add(new Node("Skip", new Picture { Color = Color.Clear }, skip).Filling());
        layer.Add(new Node("Clouds", new DriftingClouds()).Filling());
        layer.Add(MakeLogo());
        layer.Add(hud);
        layer.Add(new Node("View", view));
        var sceneLoader = new WelcomeSceneLoader { EventSystem = touches };
        var autoSaver = new AutoSaver();
        var popups = BuildWelcomePopups();
        root.Add(popups.Node);
        var backButtonHandler = new BackButtonHandlerViewWelcome();
        // The components share one node, and the bootstrapper is handed the very instances made
        // above; its camera is the one ScreenLayer put on the layer's canvas.
        root.Add(new Node("Bootstrapper", autoSaver, sceneLoader, backButtonHandler, new WelcomeBootstrapper
        {
            AutoSaver = autoSaver,
            SceneLoader = sceneLoader,
            TitlePark = park,
            WelcomeView = view,
            PopupManagerView = popups,
            BackButtonHandler = backButtonHandler,
            UICamera = layer.Get<Canvas>()!.Camera!,
        }));
    }

    private static WelcomeScenePopupManagerView BuildWelcomePopups()
    {
        var node = new Node("Popups");
        var background = PopupTemplates.BuildModalBackground();
        node.Add(background.Node);
        var view = new WelcomeScenePopupManagerView
        {
            ModalBackground = background,
            ModelCrashedPopup = new ModelCrashedPopupWelcome(),
            QuitGamePopup = new QuitGamePopupWelcome(),
            ConsentPopups =
            [
                new ConsentPopupWelcome(ConsentQuestion.Terms, "important", "by_choosing_accept_tos_privacy", "social_option_accept"),
                new ConsentPopupWelcome(ConsentQuestion.Statistics, "consent_statistics_title", "consent_statistics_text", "transfer_accept_confirm_yes"),
            ],
        };
        // Each popup brings its own shell; their roots are hung in here, after the background's
        // node, the consent popups in the order they are listed.
        node.With([.. view.ConsentPopups.Select(static popup => popup.Shell.Root), view.ModelCrashedPopup.Shell.Root, view.QuitGamePopup.Shell.Root]);
        node.Add(view);
        return view;
    }

    public static void BuildLoading(Node root)
    {
        var cover = new Fade { Opacity = 0f };
        var bar = MakeBar();
        var tip = new OMBText { Size = FontSize.Size30, MinSize = FontSize.Size18, StyleType = TextStyleType.BrownDefault };
        // LoadingScreenTips plays this backwards to hide a tip and forwards to show the next, so a
        // change takes 0.7 of the 4 seconds a tip has.
        var tipTweener = new Tweener { Tracks = [new GraphicAlphaTweenerTrack { Component = tip, From = 0f, To = 1f, Duration = 0.35f }] };
        var tips = new LoadingScreenTips { Text = tip, TipTweener = tipTweener };
        var autoSaver = new AutoSaver();
        // Saver, tips and loader sit on the cover together, and the loader gets references to the
        // others, which it initializes when it starts with a park's model.
        ScreenLayer.Add(root, "Loading", CoverDepth).Add(
            new Node("Cover", cover, autoSaver, tips, tipTweener, new OMBLoader { CanvasGroup = cover, LoadingBar = bar.Bar, AutoSaver = autoSaver, LoadingScreenTips = tips })
            {
                new Node("Backdrop", new Picture { Color = Leaves }).Filling(),
                MakeRays(),
                MakeLogo(),
                new Node("Tip", new Picture { Sprite = Sprites.Get("ui/note"), Type = PictureType.Sliced })
                {
                    new Node("Text", tip).Filling(Insets.All(22f)),
                }.Sized(720f, 112f).At(TextAnchor.MiddleCenter, y: -70f),
                bar.Node.Sized(420f, 26f).At(TextAnchor.LowerCenter, y: 96f),
            }.Filling());
    }

    private static (Node Cover, SplashScreenAnimationView Animation) MakeSplash(Node root)
    {
        var fade = new Fade { Opacity = 0f };
        var logo = MakeLogo();
        // The cover is opaque after 0.15 of the 0.25 seconds, while the logo grows on: from 0.55
        // of its size to 0.55 + 0.45 * 1.08, about 1.04, before it settles at 1. Bounce runs from
        // 0 to 1, so Stretch reads it at 25 points and spreads them over the length of the intro;
        // the thirteenth, halfway, lands at 0.125 seconds.
        var intro = new Motion(IntroSeconds)
            .Value(Curve.Linear(0f, 0f, 0.15f, 1f), opacity => fade.Opacity = Maths.Clamp01(opacity))
            .Value(Stretch(Bounce, IntroSeconds), size => logo.LocalScale = new Vector3(0.55f + 0.45f * size));
        var outro = new Motion(OutroSeconds).Value(Curve.EaseInOut(0f, 1f, OutroSeconds, 0f), opacity => fade.Opacity = opacity);
        var animation = SplashScreenAnimationView.Build(intro, outro);
        var cover = new Node("Cover", fade, animation.SplashAnimator, animation)
        {
            new Node("Backdrop", new Picture { Color = Leaves }).Filling(),
            MakeRays(),
            logo,
        }.Filling();
        ScreenLayer.Add(root, "Splash", CoverDepth).Add(cover);
        return (cover, animation);
    }

    /// <summary>At the same place on each of these screens, so that one passes into the other.</summary>
    private static Node MakeLogo()
    {
        var logo = new Node("Logo", new Picture { Sprite = Sprites.Get("ui/title/logo"), PreserveAspect = true, Touchable = false });
        // The pivot is the middle, so y is 22 plus half of 256, 150 below the top, which leaves
        // the margin of 22 above the logo; scaling then also works from the middle.
        logo.Sized(LogoSize.X, LogoSize.Y).At(TextAnchor.UpperCenter, y: -LogoMargin - LogoSize.Y * 0.5f).Box!.Pivot = new Vector2(0.5f);
        return logo;
    }

    private static Node MakeRays()
    {
        var rays = new Node("Rays", new Picture { Sprite = Sprites.Get("ui/rays"), Color = Color.White.WithAlpha(0.35f), Touchable = false });
        // The same height as the logo's middle, so that the rays spread from behind it; a change
        // to this sum must be made in both methods.
        rays.Sized(1900f, 1900f).At(TextAnchor.UpperCenter, y: -LogoMargin - LogoSize.Y * 0.5f).Box!.Pivot = new Vector2(0.5f);
        return rays;
    }

    /// <summary>
    /// Callers need both: the node to place, the bar to report progress to.
    /// </summary>
    private static (ProgressBar Bar, Node Node) MakeBar()
    {
        var fill = new Picture { Sprite = Sprites.Get("ui/bar/gold"), Type = PictureType.Filled, FillAmount = 0f };
        var bar = new ProgressBar { Mask = fill };
        return (bar, new Node("Progress", new Picture { Sprite = Sprites.Get("ui/bar"), Type = PictureType.Sliced }, bar)
        {
            new Node("Fill", fill).Filling(Insets.All(3f)).TurnedToReader(),
        });
    }

    private static OMBButton MakeButton(string textKey, ButtonStyleType style, FontSize size)
    {
        var image = new Picture { Type = PictureType.Sliced };
        var text = new OMBText { LocalizedTextKey = textKey, Size = size, MinSize = FontSize.Size22 };
        var face = new Node("Text", text).Filling(new Insets(24f, 14f, 24f, 6f));
        var button = new OMBButton { ButtonImage = image, Texts = [text], Face = face.Box };
        button.SetInteractableStyle(style);
        // The node is not kept in a variable: it takes in the button as a component, and callers
        // reach it through button.Node.
        _ = new Node("Play", image, button) { face };
        return button;
    }

    /// <summary>The same curve over another time.</summary>
    private static Curve Stretch(Curve curve, float seconds) =>
        new([.. Enumerable.Range(0, 25).Select(step => new CurveKey(step / 24f * seconds, curve.Evaluate(step / 24f)))]);
}
