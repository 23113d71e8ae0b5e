/*
 * Keeps a table from sign type to the recipe that builds its icon, and the helpers those recipes
 * share. Get finds the recipe, and adds a plain one to the table for a type that has none. A
 * builder here makes the icon with a Tweener of its own and passes it, with face and parts, to
 * Finish, which makes the node and the pop-up movement. AddButton, AddTail and further tweeners
 * come after that, since they need the node. Pictures and texts that depend on the object start
 * out blank and are filled by the icon's own Initialize.
 */
namespace Brambleholt.Presentation;

/// <summary>What the signs over things in the park look like, and which of them weigh most.</summary>
public static class GridTileIconTemplates
{
    /// <summary>From here on something can be had, or is ready; below, something is missing or possible.</summary>
    public const int LeastUrgent = 79;

    private const float BalloonSize = 120f;
    private const float SignSize = 74f;

    /// <summary>Signs are seen from afar.</summary>
    private const float MessagesScale = 1.5f;

    /// <summary>
    /// Passes its goal on purpose: 1.12 at 55% of the time, back to 0.96 at 80%, then 1. Over the
    /// 0.3 s of the pop-up that is a peak at about 0.17 s and a dip at 0.24 s. The last value has
    /// to stay 1, or the sign would come to rest at a wrong size.
    /// </summary>
    internal static readonly Curve Spring = new(new CurveKey(0f, 0f, 0f, 5f), new CurveKey(0.55f, 1.12f), new CurveKey(0.8f, 0.96f), new CurveKey(1f, 1f));

    /// <summary>
    /// Starts and ends at 0.5, so that a loop closes without a jump. Between -8 and 8 degrees over
    /// 1.6 s that means upright at first, 8 at 0.4 s, -8 at 1.2 s and upright again at the end.
    /// </summary>
    private static readonly Curve Sway = new(new CurveKey(0f, 0.5f), new CurveKey(0.25f, 1f), new CurveKey(0.75f, 0f), new CurveKey(1f, 0.5f));

    /// <summary>
    /// Entries hold recipes, not finished icons. The priorities are written out as numbers and do
    /// not follow LeastUrgent when it changes: the partly filled gate and the grown baby stand
    /// exactly on its 79, the collect balloon just above at 80, the amount just below at 75. With
    /// this index form a type entered twice is no error; the later line silently wins.
    /// </summary>
    private static readonly Dictionary<GridTileIconType, Template<GridTileIcon>> Templates = new()
    {
        [GridTileIconType.OpeningBanner] = new(OpeningBannerTemplate.Build),
        [GridTileIconType.BuildingReady] = Sign("gold", "check", 95),
        [GridTileIconType.HabitatGridObjectReady] = Sign("gold", "check", 94),
        [GridTileIconType.DailyQuestCollectable] = Sign("gold", "gift", 88),
        [GridTileIconType.DailyQuestAvailable] = Sign("white", "list", 44),
        [GridTileIconType.Demolish] = Sign("red", "close", 90),
        [GridTileIconType.AttractionSpecialEffectReadyToConstruct] = Sign("green", "check", 84),
        [GridTileIconType.NewAttractionStageAvailable] = Sign("white", "hammer", 64),
        [GridTileIconType.BuildingUpgradeReady] = Sign("green", "upgrade", 85),
        [GridTileIconType.MultiTapCollect] = new(MakeCollect),
        [GridTileIconType.ZooEntranceProfit] = new(() => MakeEntranceProfit("gold", 81)),
        [GridTileIconType.ZooEntranceProfitPartial] = new(() => MakeEntranceProfit("white", 79)),
        [GridTileIconType.WorldMapBalloon] = new(MakeHarbour),
        [GridTileIconType.GiftShopCanPurchaseGift] = Sign("gold", "gift", 60),
        [GridTileIconType.BreedingCenterReadyToReveal] = Sign("gold", "basket", 92),
        [GridTileIconType.BreedingCenterIdle] = Sign("white", "heart", 59),
        [GridTileIconType.HabitatSleepingHutBusy] = new(() => Finish(new GridTileIcon { Priority = 40, Tweener = new Tweener() }, Kit.Icon("ui/sign/nursery"), 64f, 64f, [])),
        [GridTileIconType.BabyWantsToGrowUp] = new(MakeGrownBaby),
        [GridTileIconType.VisitorQuestPending] = new(MakeVisitorQuestPending),
        [GridTileIconType.EventsActive] = Sign("gold", "calendar", 62),
        [GridTileIconType.EventsScheduled] = Sign("white", "calendar", 61),
        [GridTileIconType.UnlockAtLevelBalloon] = new(MakeUnlockAtLevel),
        [GridTileIconType.NeedsWater] = new(() => MakeSign("white", "currency/Water", 70)),
        [GridTileIconType.FlowerWatering] = new(MakeWateringCan),
        [GridTileIconType.NeedsWarning] = new(MakeNeeds),
        [GridTileIconType.NoPower] = Sign("red", "speed", 55),
        [GridTileIconType.NoZookeeper] = Sign("red", "keeper", 54),
        [GridTileIconType.OrderCenterNoOrder] = Sign("white", "list", 52),
        [GridTileIconType.BoostLaboratoryIdle] = Sign("white", "boost", 51),
        [GridTileIconType.BoostLaboratoryActive] = Sign("gold", "boost", 51),
        [GridTileIconType.StoryChapterSequence] = Sign("gold", "letter", 57),
        [GridTileIconType.RollerCoasterResearchCompleted] = Sign("gold", "list", 51),
        [GridTileIconType.RollerCoasterResearchAvailable] = Sign("white", "list", 49),
        [GridTileIconType.XYAmount] = new(MakeAmount),
        [GridTileIconType.MissingRoad] = Sign("red", "path", 50),
        [GridTileIconType.BuildingTimedUpgradeAvailable] = new(MakeLevelPin),
        [GridTileIconType.AttractionSpecialEffectAvailable] = Sign("white", "music", 40),
        [GridTileIconType.BuildingMaxLevel] = Sign("gold", "check", 39),
        [GridTileIconType.VisitorQuestAvailable] = Sign("gold", "question", 46),
        [GridTileIconType.WalkerBalloon] = new(WalkerBalloonGridTileIcon.Build),
        [GridTileIconType.VideoOfferAvailable] = Sign("white", "video", 47),
        [GridTileIconType.GuestWalkerInfo] = new(GuestWalkerInfoGridTileIcon.Build),
        [GridTileIconType.HabitatObjectInfoBalloon] = new(HabitatObjectInfoGridTileIcon.Build),
        [GridTileIconType.GuestWalkerEmotion] = new(GuestWalkerEmotionGridTileIcon.Build),
        [GridTileIconType.UpgradeArrow] = new(() => Finish(new GridTileIcon { Priority = 30, Tweener = new Tweener() }, Kit.Icon("ui/sign/upgrade"), 64f, 64f, [])),
    };

    /// <summary>A sign that nobody has drawn yet is a question.</summary>
    public static Template<GridTileIcon> Get(GridTileIconType type)
    {
        if (!Templates.TryGetValue(type, out var template)) Templates[type] = template = Sign("white", "info", 1);
        return template;
    }

    /// <summary>
    /// Puts "ui/sign/" before the name, so "check" becomes "ui/sign/check". The lambda makes a new
    /// icon on each run; it must not share one, because a Tweener's track is bound to one node.
    /// </summary>
    private static Template<GridTileIcon> Sign(string balloon, string sign, int priority) => new(() => MakeSign(balloon, $"ui/sign/{sign}", priority));

    /// <summary>
    /// Takes the whole path of the sign, unlike Sign, which lets NeedsWater show "currency/Water"
    /// from outside the sign folder. The balloon is still given by its bare name.
    /// </summary>
    private static ButtonGridTileIcon MakeSign(string balloon, string sign, int priority)
    {
        var icon = new ButtonGridTileIcon { Priority = priority, Tweener = new Tweener() };
        Finish(icon, Kit.Icon($"ui/balloon/{balloon}"), BalloonSize, 132f, [new Node("Sign", Kit.Icon(sign)).Sized(SignSize, SignSize).At(TextAnchor.MiddleCenter, y: 6f)]);
        AddButton(icon);
        return icon;
    }

    private static GridTileIcon MakeHarbour()
    {
        // Kept in a variable because it is needed twice: by the icon, which holds it as Messages,
        // and by the tree, where its node sits in the upper right corner.
        var messages = Kit.Badge("Messages");
        var icon = new HarbourGridTileIcon { Priority = 60, Tweener = new Tweener(), Messages = messages };
        Finish(icon, Kit.Icon("ui/balloon/white"), BalloonSize, 132f,
        [
            new Node("Sign", Kit.Icon("ui/sign/globe")).Sized(SignSize, SignSize).At(TextAnchor.MiddleCenter, y: 6f),
            messages.Node.At(TextAnchor.UpperRight, -6f, -4f),
        ]);
        messages.Node.LocalScale = new Vector3(MessagesScale, MessagesScale, 1f);
        AddButton(icon);
        return icon;
    }

    private static GridTileIcon MakeVisitorQuestPending()
    {
        // The balloon has no picture yet: Initialize chooses gold or white by whether a guest is
        // asking. The sign is made before the icon because the hover track needs it as its
        // Component, so the sign sways while the balloon around it keeps still.
        var (balloon, sign) = (Kit.Icon(), new Node("Sign", Kit.Icon("ui/sign/question")).Sized(SignSize, SignSize).At(TextAnchor.MiddleCenter, y: 6f));
        var icon = new VisitorQuestPendingGridTileIcon
        {
            Priority = 58,
            Tweener = new Tweener(),
            Balloon = balloon,
            HoverTweener = new Tweener
            {
                Loop = true,
                Tracks = [new TransformRotationZTweenerTrack { Component = sign, From = -8f, To = 8f, Duration = 1.6f, Curve = Sway }],
            },
        };
        Finish(icon, balloon, BalloonSize, 132f, [sign]);
        // Finish attaches only icon.Tweener, so this second one has to be put on the node by hand.
        // Initialize starts it, and only for a waiting guest.
        icon.Node.Add(icon.HoverTweener);
        AddButton(icon);
        return icon;
    }

    private static GridTileIcon MakeNeeds()
    {
        // Both stay blank until Initialize takes the currency's picture and the required number
        // from the building's module.
        var (need, amount) = (Kit.Icon(), Kit.Text(FontSize.Size40, TextStyleType.BrownSh, minSize: FontSize.Size18));
        var icon = new NeedsWarningGridTileIcon { Priority = 65, Tweener = new Tweener(), Icon = need, AmountText = amount };
        // The picture reaches from -25 to 49 around the middle and the amount from -44 to 0, so
        // the number lies across the picture's lower third. Moving one means checking the other.
        Finish(icon, Kit.Icon("ui/balloon/white"), BalloonSize, 132f,
        [
            new Node("Need", need).Sized(SignSize, SignSize).At(TextAnchor.MiddleCenter, y: 12f),
            new Node("Amount", amount).Sized(108f, 44f).At(TextAnchor.MiddleCenter, y: -22f),
        ]);
        AddButton(icon);
        return icon;
    }

    /// <summary>Has time until the home has given its thanks.</summary>
    private static GridTileIcon MakeGrownBaby()
    {
        // Blank until Initialize gives it the picture of the animal in question. The small arrow
        // added below overlaps its lower right corner.
        var baby = Kit.Icon();
        var icon = new GrownBabyGridTileIcon { Priority = 79, Tweener = new Tweener(), Baby = baby };
        Finish(icon, Kit.Icon("ui/balloon/gold"), BalloonSize, 132f,
        [
            new Node("Baby", baby).Sized(82f, 82f).At(TextAnchor.MiddleCenter, y: 8f),
            new Node("Up", Kit.Icon("ui/sign/upgrade")).Sized(42f, 42f).At(TextAnchor.MiddleCenter, 32f, -18f),
        ]);
        AddButton(icon);
        return icon;
    }

    private static GridTileIcon MakeLevelPin()
    {
        // Green is only the start: Initialize swaps the banner's sprite for the colour of the
        // building's rarity and writes the level. The number is a child of the banner's node, so
        // the two move together.
        var (banner, level) = (Kit.Panel("button/green/small"), Kit.Text(FontSize.Size22, TextStyleType.BrownSh, minSize: FontSize.Size18));
        var icon = new RarityLevelPinGridTileIcon { Priority = 40, Tweener = new Tweener(), Banner = banner, LevelText = level };
        Finish(icon, Kit.Icon("ui/balloon/white"), BalloonSize, 132f,
        [
            new Node("Sign", Kit.Icon("ui/sign/upgrade")).Sized(62f, 62f).At(TextAnchor.MiddleCenter, y: 16f),
            new Node("Level", banner) { new Node("Number", level).Filling(6f, 5f, 6f, 1f) }.Sized(64f, 38f).At(TextAnchor.MiddleCenter, y: -30f),
        ]);
        AddButton(icon);
        return icon;
    }

    private static GridTileIcon MakeWateringCan()
    {
        // Fills the whole icon and is what turns. Rotating this child leaves the root node to the
        // pop-up.
        var can = new Node("Can", Kit.Icon("ui/sign/wateringcan")).Filling();
        var icon = new FlowerWateringGridTileIcon
        {
            Priority = 110,
            Tweener = new Tweener(),
            WateringCanTweener = new Tweener
            {
                Tracks =
                [
                    new TransformRotationZTweenerTrack { Component = can, From = 0f, To = 38f, Delay = 0.2f, Duration = 0.25f },
                    new TransformRotationZTweenerTrack { Component = can, From = 38f, To = 0f, Delay = 1.1f, Duration = 0.2f },
                ],
            },
        };
        // Finish wants a face, so it gets an invisible one that takes no touches. No AddButton
        // follows, so this sign has no Button to press.
        Finish(icon, new Picture { Color = Color.Clear, Touchable = false }, 96f, 96f, [can]);
        icon.Node.Add(icon.WateringCanTweener);
        return icon;
    }

    private static GridTileIcon MakeAmount()
    {
        // Filled by Initialize as "3/5" for 3 of 5.
        var text = Kit.Text(FontSize.Size30, TextStyleType.BrownSh, minSize: FontSize.Size18);
        var icon = new XYAmountButtonGridTileIcon { Priority = 75, Tweener = new Tweener(), Text = text };
        var pill = Kit.Panel("pill");
        pill.Touchable = false;
        // Ends with Finish and gets no Button, although its type derives from ButtonGridTileIcon;
        // the pill is made untouchable to match.
        return Finish(icon, pill, 120f, 48f, [new Node("Text", text).Filling(10f, 4f, 10f, 4f)]);
    }

    /// <summary>Small: it has time.</summary>
    private static GridTileIcon MakeUnlockAtLevel()
    {
        // The text shares the pill with the lock, so its left margin of 46 is much wider than the
        // right one of 10.
        var text = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);
        var icon = new UnlockAtLevelOverlay { Priority = 45, Tweener = new Tweener(), Text = text };
        Finish(icon, Kit.Panel("pill"), 104f, 46f,
        [
            new Node("Lock", Kit.Icon("ui/sign/lock")).Sized(42f, 42f).At(TextAnchor.MiddleLeft, 8f),
            new Node("Text", text).Filling(46f, 4f, 10f, 4f),
        ]);
        icon.Node.InReadingOrder();
        AddButton(icon);
        return icon;
    }

    /// <summary>
    /// Gets no Button, because the icon handles press, release, click and drag itself and passes
    /// them to the building's module. A Button would only know the finished click, and holding down
    /// would be lost.
    /// </summary>
    private static GridTileIcon MakeCollect()
    {
        var picture = Kit.Icon();
        var amount = Kit.Text(FontSize.Size40, TextStyleType.BrownSh, minSize: FontSize.Size18);
        var icon = new MultiTapCollectGridTileIcon
        {
            Priority = 80,
            Tweener = new Tweener(),
            CurrencyView = new CurrencyView { Icon = picture, AmountText = amount, ShowThreshold = 2 },
        };
        var balloon = Kit.Icon("ui/balloon/white");
        // AddButton does this for other signs. Here it has to be done by hand, or the icon would
        // receive no pointer events.
        balloon.Touchable = true;
        Finish(icon, balloon, BalloonSize, 132f,
        [
            new Node("Currency", picture, icon.CurrencyView).Sized(84f, 84f).At(TextAnchor.MiddleCenter, y: 6f),
            new Node("Amount", amount).Sized(108f, 44f).At(TextAnchor.MiddleCenter, y: -22f),
        ]);
        return icon;
    }

    private static GridTileIcon MakeEntranceProfit(string balloon, int priority)
    {
        // The same coin picture twice, one on top of the other: a faint one that is always whole,
        // and a solid one cut off by its FillAmount. With a till at 0.6, Initialize shows 60% of
        // the solid one's height. Size and place of both must stay equal, or the filling would
        // slip off its outline.
        var (empty, full) = (Kit.Icon("currency/Cash"), Kit.Icon("currency/Cash"));
        empty.Color = Color.White.WithAlpha(0.3f);
        (full.Type, full.FillMethod) = (PictureType.Filled, FillMethod.Vertical);
        var icon = new ZooEntranceCollectGridTileIcon { Priority = priority, Tweener = new Tweener(), Fill = full };
        Finish(icon, Kit.Icon($"ui/balloon/{balloon}"), BalloonSize, 132f,
        [
            new Node("Empty", empty).Sized(84f, 84f).At(TextAnchor.MiddleCenter, y: 6f),
            new Node("Full", full).Sized(84f, 84f).At(TextAnchor.MiddleCenter, y: 6f),
        ]);
        // Between the towers, where it covers nothing that stands behind the gate.
        icon.Node.At(TextAnchor.MiddleCenter, y: -10f);
        // Set again after At, in the same order as in Finish, so that the sign still grows upwards
        // from its lower edge at the new place.
        icon.Node.Box!.Pivot = new Vector2(0.5f, 0f);
        AddButton(icon);
        return icon;
    }

    /// <summary>Whoever speaks is at its tip.</summary>
    internal static void AddTail(GridTileIcon balloon)
    {
        // Call after Finish. The two 26s belong together: the tail hangs 26 below the balloon's
        // lower edge, and the next line raises the balloon by 26, in place of the -30 from Finish,
        // so that the tip and not the edge meets the anchor.
        balloon.Node.Add(new Node("Tail", Kit.Icon("ui/tooltip/tail")).Sized(44f, 30f).At(TextAnchor.LowerCenter, y: -26f));
        balloon.Node.Box!.AnchoredPosition = new Vector2(0f, 26f);
    }

    /// <summary>
    /// Needs the node and the face that Finish has put on it, and turns the face touchable so that
    /// presses reach the Button. Call it once for an icon: a second call would add another Button
    /// that also reports to OnClicked.
    /// </summary>
    internal static void AddButton(ButtonGridTileIcon icon)
    {
        var face = icon.Node.Get<Picture>()!;
        face.Touchable = true;
        var button = new Button();
        button.Clicked += icon.OnClicked;
        icon.Node.Add(button);
    }

    /// <summary>Stands with its tip on the object's head and springs up from there.</summary>
    internal static GridTileIcon Finish(GridTileIcon icon, Picture face, float width, float height, ReadOnlySpan<Node> children)
    {
        // Names the node after the icon's real type, so a harbour sign is found as
        // "HarbourGridTileIcon". The icon and its Tweener become parts of this node, so from here
        // on icon.Node can be used; the Tweener must have been set before.
        var node = new Node(icon.GetType().Name, face, icon, icon.Tweener!).With(children).Sized(width, height).At(TextAnchor.UpperCenter, y: -30f);
        // The lower middle becomes the fixed point, so scaling lets the sign rise from its tip
        // instead of swelling in all directions.
        node.Box!.Pivot = new Vector2(0.5f, 0f);
        // Replaces whatever tracks the Tweener had. The pop-up owns the root's scale and leaves it
        // at one, so a builder that wants another lasting size has to scale a child.
        icon.Tweener!.Tracks = [new TransformScaleTweenerTrack { Component = node, From = new Vector3(0.01f, 0.01f, 1f), To = Vector3.One, Duration = 0.3f, Curve = Spring }];
        return icon;
    }
}
