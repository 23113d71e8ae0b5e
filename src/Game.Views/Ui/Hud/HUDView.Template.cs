/*
 * Builds the tree of nodes for the HUD and joins its parts. The template makes the parts first,
 * then the view that holds them, then the taps that call the view's methods, and last the nodes
 * that place everything on the canvas. Region gives the level, the appeal, the purse and the
 * settings their place, their slide and an entry in the list of regions handed to the updater.
 * These slides and the ones offered to other classes share one duration and one curve.
 */
namespace Brambleholt.Ui;

public sealed partial class HUDView
{
    internal const float Margin = 18f;

    /// <summary>What comes and goes below the purse leaves this much room for the events.</summary>
    internal const float EventColumn = 112f;

    /// <summary>
    /// Also the step from one bar to the next: cranes are placed at -104, gold at -310 and cash at
    /// -516 from the upper right corner.
    /// </summary>
    private const float BarWidth = 206f;

    /// <summary>Where the bars begin, from the side at which lines end.</summary>
    private const float Bars = 104f;

    /// <summary>Below all popups.</summary>
    private const int SortingOrder = -10;

    /// <summary>Beside another window, say, there is room for half a screen: the bars must not run into each other.</summary>
    private static readonly MatchWidthOrHeightOverrideSettings[] NarrowScreens = [new(1.15f, 0.5f), new(0.75f, 0f)];

    public static readonly Template<HUDView> Template = new(() =>
    {
        HUDButtonSlot[] slots = [.. HUDButtons.All.Select(static button => HUDButtonSlot.Build(button, HUDGroupPlace.Get(button.Group)))];
        // Each slot's node must carry its HUDRegion by the time Build returns, since the result is
        // taken as not null.
        var regions = slots.Select(static slot => slot.Node.Get<HUDRegion>()!).ToList();
        var buttons = new HUDButtonGroups { Slots = slots };
        var level = BuildLevel();
        // Needs the finished level, because the goal, the bubble and the tap area are added to the
        // level's own node.
        var xpNeeded = BuildXPNeeded(level);
        var appeal = HUDAppealView.Build();
        JournalBadge.AddTo(appeal.Node);
        var cash = HUDCurrencyBar.Build(CurrencyType.Cash);
        var gold = HUDCurrencyBar.Build(CurrencyType.Gold);
        // Permanent and temporary cranes fly to the same target, so this one bar is entered for
        // two currencies in the finder.
        var cranes = LimitedWorkCurrencyBarHUD.Build();
        var settings = Kit.SignButton("Settings", ButtonStyleType.EditButton, "gear");
        var popout = BuildPopout();
        var notice = new HUDNoticeBannerView();
        var workFinished = new HUDWorkFinishedBannerView();
        var questDone = new HUDQuestDoneBannerView();
        var festival = new HUDFestivalBannerView();
        var gift = new HUDGiftAvailableBannerView();
        var boost = new HUDBoostAvailableBannerView();
        var picture = new HUDPictureTakenBannerView();
        var fade = new Fade();
        // So far the list holds only the regions of the buttons. Region adds the other six to it
        // while the tree below is built.
        var updater = new HUDRegionUpdater { HUDRegions = regions };
        var view = new HUDView
        {
            HUDRegionUpdater = updater,
            LevelView = level,
            XPNeededView = xpNeeded,
            AppealView = appeal,
            CashCurrencyBar = cash,
            GoldCurrencyBar = gold,
            CraneCurrencyBar = cranes,
            Buttons = buttons,
            CurrencyCollectionPopout = popout,
            NoticeBanner = notice,
            WorkFinishedBanner = workFinished,
            QuestDoneBanner = questDone,
            FestivalBanner = festival,
            GiftAvailableBanner = gift,
            BoostAvailableBanner = boost,
            PictureBanner = picture,
            HudCanvasGroup = fade,
            CurrencyAnimatorTargetFinder = new CurrencyAnimatorTargetFinder
            {
                CurrencyAnimationTargets = new Dictionary<CurrencyType, CurrencyAnimationTarget>
                {
                    [CurrencyType.Cash] = cash.AnimationTarget,
                    [CurrencyType.Gold] = gold.AnimationTarget,
                    [CurrencyType.XP] = level.AnimationTarget,
                    [CurrencyType.Appeal] = appeal.AnimationTarget,
                    [CurrencyType.Crane] = cranes.AnimationTarget,
                    [CurrencyType.TempCrane] = cranes.AnimationTarget,
                },
            },
        };
        // The handlers are methods of the view, so taps can be joined only once it exists.
        appeal.Bar.TakeTaps(view.OnAppealClicked, JournalBadge.Overhang);
        settings.Clicked += view.OnSettingsClicked;
        var scaler = new OMBCanvasScaler();
        // The node needs no variable: the view is one of its components and leads back to it
        // through its Node property.
        _ = new Node(
            "HUD", new Canvas { SortingOrder = SortingOrder }, scaler, new CanvasScalerAdjuster { CanvasScaler = scaler, OverrideSettings = NarrowScreens }, fade, updater, view,
            view.CurrencyAnimatorTargetFinder, new HUDBannerQueue { Banners = [notice, workFinished, questDone, festival, gift, boost, picture] }, view.FestivalSigns)
        {
            new Node("SafeArea", new SafeAreaRect())
            {
                // Comes to -80, which is 62 lower than the level, whose bar is 60 high. A change
                // to the height of LevelBar has to be followed here.
                Region(HUDRegionType.Appeal, appeal.Node, appeal, TextAnchor.UpperLeft, Margin + 4f, -Margin - 62f),
                Region(HUDRegionType.Level, level.Node, level, TextAnchor.UpperLeft, Margin, -Margin),
                Region(HUDRegionType.CurrencyBars, cash.Node, cash, TextAnchor.UpperRight, -Bars - 2f * BarWidth, -Margin),
                Region(HUDRegionType.CurrencyBars, gold.Node, gold, TextAnchor.UpperRight, -Bars - BarWidth, -Margin),
                Region(HUDRegionType.CurrencyBars, cranes.Node, cranes, TextAnchor.UpperRight, -Bars, -Margin),
                Region(HUDRegionType.SettingsButton, settings.Node, null, TextAnchor.UpperRight, -Margin, -Margin),
                new Node("Buttons", buttons).Filling().With([.. slots.Select(static slot => slot.Node)]),
                popout.Node.Sized(180f, 300f).At(TextAnchor.UpperRight, -EventColumn, BannerTop).AtReadingSide(),
                notice.Node,
                workFinished.Node,
                questDone.Node,
                festival.Node,
                gift.Node,
                boost.Node,
                picture.Node,
            }.Filling(),
        };
        return view;

        // Places a piece and makes it something the updater can hide and show. The height y is
        // used twice, for the place and as the end of the slide, and both must agree or the piece
        // would come to rest elsewhere. The side it slides from follows from the order of
        // TextAnchor, in which the three upper anchors come first: those start at 150, the rest at
        // -150.
        Node Region(HUDRegionType type, Node node, HUDCurrencyTweenHelper? flownTo, TextAnchor place, float x, float y)
        {
            node.At(place, x, y).AtReadingSide();
            // Away over the nearest edge, and back with a little swing.
            var slide = SlideIn(node, place <= TextAnchor.UpperRight ? Outside : -Outside, y);
            // The settings pass null, as no currency flies to them. The others hand over their
            // tween helper, so that their element knows both the slide and the landing.
            HUDRegionElement element = flownTo is null
                ? new HUDRegionElement { ButtonTweener = slide }
                : new HUDRegionCurrencyElement { ButtonTweener = slide, HudCurrencyTweenHelper = flownTo };
            // Each bar of the purse gets a region of its own with the same type, so one type
            // stands for three regions in the list.
            var region = new HUDRegion { HudRegion = type, HudRegionElements = [element] };
            regions.Add(region);
            node.Add(slide);
            node.Add(element);
            node.Add(region);
            return node;
        }
    });

    /// <summary>Banners come in below the bars and the boosts.</summary>
    internal const float BannerTop = -134f;

    /// <summary>Leaves room beside it for currencies that arrive, even on a narrow screen.</summary>
    internal const float BannerWidth = 380f;

    /// <summary>
    /// Where a slide starts, measured from the anchor and not from the place of rest. The sign
    /// chooses the side: positive is above or right, negative below or left.
    /// </summary>
    private const float Outside = 150f;

    /// <summary>What the next level brings stands at the end of the level's bar.</summary>
    private const float GoalOverhang = 36f;

    /// <summary>
    /// With 36 standing out, 16 of the sign's 52 lie over the end of the bar.
    /// </summary>
    private const float GoalSide = 52f;

    /// <summary>Has room for two numbers of six digits.</summary>
    private const float LevelWidth = 246f;

    /// <summary>
    /// Runs past the goal and settles back. From 150 to -18 it reaches 150 - 1.05 * 168 = -26.4 at
    /// 0.7 of the time, then returns to -18.
    /// </summary>
    private static readonly Curve Slide = new(new CurveKey(0f, 0f, 0f, 3f), new CurveKey(0.7f, 1.05f), new CurveKey(1f, 1f));

    internal static Tweener SlideFromTop(Node node, float to) => SlideIn(node, Outside, to);

    internal static Tweener SlideFromBelow(Node node) => SlideIn(node, -Outside, 0f);

    /// <summary>
    /// Here left means the side where lines begin, so the slide is mirrored with the language. For
    /// left it starts at -150 when reading from the left and at 150 when reading from the right;
    /// for the other side the signs are swapped.
    /// </summary>
    internal static Tweener SlideFromSide(Node node, bool left) => new()
    {
        Tracks =
        [
            new AnchoredPositionXTweenerTrack
            {
                Component = node.RequireBox(),
                From = left == Localization.ReadsFromRight ? Outside : -Outside,
                To = 0f,
                Duration = 0.35f,
                Curve = Slide,
            },
        ],
    };

    /// <summary>
    /// Both ends are positions, so the way differs while the time does not: a piece resting at -18
    /// travels 168 and one resting at -80 travels 230, each in 0.35 seconds.
    /// </summary>
    private static Tweener SlideIn(Node node, float from, float to) => new()
    {
        Tracks = [new AnchoredPositionYTweenerTrack { Component = node.RequireBox(), From = from, To = to, Duration = 0.35f, Curve = Slide }],
    };

    private static HUDLevelView BuildLevel()
    {
        // The last value is 52 - 36 = 16, the part of the bar under the goal sign, which the
        // progress text must leave free.
        var bar = new LevelBar("Level", "currency/XP", "gold", TextStyleType.GoldSh, FontSize.Size30, 78f, LevelWidth, GoalSide - GoalOverhang);
        var view = new HUDLevelView { Bar = bar, Landing = bar.Landing };
        bar.Node.Add(view);
        return view;
    }

    /// <summary>Below the purse: one bar for each thing that comes in, for as long as it does.</summary>
    private static CurrencyCollectionPopout BuildPopout()
    {
        var pool = new SceneObjectPool<CurrencyCollectionPopoutItem> { Template = CurrencyCollectionPopoutItem.Template };
        var popout = new CurrencyCollectionPopout { ObjectPool = pool };
        // The direction of reading is asked once, while the popout is built, and stays in the
        // column from then on.
        var corner = Localization.ReadsFromRight ? TextAnchor.UpperLeft : TextAnchor.UpperRight;
        _ = new Node("Popout", popout, new Column { Spacing = 10f, ChildAlignment = corner }) { new Node("Pool", pool) };
        return popout;
    }

    private static XPNeededView BuildXPNeeded(HUDLevelView level)
    {
        var text = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        var pictures = Kit.Row("Pictures", 8f);
        // Starts at 246 + 36 + 10 = 292, so that it clears the bar and the goal sign standing out
        // from it by 10.
        var bubble = new Node("Bubble", Kit.Panel("tooltip"))
        {
            new Node("Text", text).AlongTop(40f, 10f, 14f, 14f),
            pictures.AlongBottom(76f, 10f, 14f, 14f),
        }.Sized(290f, 140f).At(TextAnchor.UpperLeft, LevelWidth + GoalOverhang + 10f, 4f).AtReadingSide();
        var goal = Kit.Icon();
        level.Node.Add(new Node("Goal", Kit.Icon("ui/round/beige")) { new Node("Picture", goal).Filling(5f, 5f, 5f, 5f) }
            .Sized(GoalSide, GoalSide).At(TextAnchor.MiddleRight, GoalOverhang, 0f).AtReadingSide());
        var view = new XPNeededView
        {
            Text = text,
            Goal = goal,
            Pictures = pictures,
            ShowTweener = new Tweener { Tracks = [new TransformScaleTweenerTrack { Component = bubble, From = Vector3.Zero, To = Vector3.One, Duration = 0.22f, Curve = Slide }] },
        };
        level.Node.Add(view);
        level.Node.Add(view.ShowTweener);
        level.Node.Add(bubble);
        // The tap area is widened by the overhang, so that a tap on the part of the goal sign
        // beyond the bar counts too.
        level.Bar.TakeTaps(view.OnClicked, GoalOverhang);
        return view;
    }
}
