/*
 * Assembles ready-made controls from nodes, pictures, texts and tweeners. Layout methods such as
 * Row return a node, while controls such as Slider return their component and leave the caller to
 * place its node. The public button methods go through the private Build, then put their sign or
 * text on the face it made. For languages read from the right, AtReadingSide and InReadingOrder
 * move boxes to the other side, while TurnedToReader flips a part that looks alike from both
 * sides. The class keeps no state between calls.
 */
namespace Brambleholt.Ui;

/// <summary>
/// What every window is built from. A page of these words is a finished popup: sizes, colours and letters come from the
/// styles, never from the popup itself.
/// </summary>
public static class Kit
{
    /// <summary>
    /// The sign's part of a round button's size: on a button of 64 it is about 39.7 wide and high.
    /// </summary>
    private const float IconShare = 0.62f;

    /// <summary>Room for the sign that says that a text can be changed.</summary>
    private const float EditSign = 56f;

    /// <summary>From here on a field says how many letters still fit.</summary>
    private const int LettersToWarn = 3;

    /// <summary>
    /// Both are offsets of the knob's left edge from the left of the switch. With a knob of 56 on a
    /// switch of 118 it hangs over by 4 at either end: it starts at -4 when off and ends at 66 + 56
    /// = 122 when on. Change one of these sizes and KnobOn has to follow.
    /// </summary>
    private const float KnobOff = -4f;
    private const float KnobOn = 66f;

    /// <summary>
    /// For words that are set later, through LocalizedString.
    /// </summary>
    public static OMBText Text(FontSize size, TextStyleType style, TextAnchor anchor = TextAnchor.MiddleCenter, FontSize? minSize = null) => new()
    {
        Size = size,
        MinSize = minSize,
        StyleType = style,
        Anchor = anchor,
        Touchable = false,
    };

    /// <summary>A text that always says the same.</summary>
    public static OMBText Text(string key, FontSize size, TextStyleType style, TextAnchor anchor = TextAnchor.MiddleCenter, FontSize? minSize = null) => new()
    {
        LocalizedTextKey = key,
        Size = size,
        MinSize = minSize,
        StyleType = style,
        Anchor = anchor,
        Touchable = false,
    };

    /// <summary>A surface whose corners keep their shape at any size.</summary>
    public static Picture Panel(string sprite) => new() { Sprite = Sprites.Get($"ui/{sprite}"), Type = PictureType.Sliced };

    /// <summary>A picture that is never bent; touches go through it.</summary>
    public static Picture Icon(Sprite? sprite = null) => new() { Sprite = sprite, PreserveAspect = true, Touchable = false };

    /// <summary>
    /// Takes the sprite's whole name, whereas Panel puts "ui/" in front of what it is given.
    /// </summary>
    public static Picture Icon(string sprite) => Icon(Sprites.Get(sprite));

    /// <summary>
    /// Without a textKey the label is still built, just with no key.
    /// </summary>
    public static OMBButton Button(string name, ButtonStyleType style, string? textKey = null, FontSize size = FontSize.Size30) =>
        Button(name, style, Label(textKey, size));

    /// <summary>The arrow that leads on where the player reads.</summary>
    public static string OnwardSign => Localization.ReadsFromRight ? "ui/sign/back" : "ui/sign/next";

    /// <summary>
    /// The mirror of OnwardSign: the same two sprites, swapped.
    /// </summary>
    public static string BackwardSign => Localization.ReadsFromRight ? "ui/sign/next" : "ui/sign/back";

    /// <summary>A round button with a white sign, or with any picture if its whole name is given.</summary>
    public static OMBButton SignButton(string name, ButtonStyleType style, string sign, float size = 64f)
    {
        // A slash marks a whole name: "gear" becomes "ui/sign/gear", but "currency/XP" stays as it
        // is.
        var picture = Icon(sign.Contains('/') ? sign : $"ui/sign/{sign}");
        // Build only lists the picture among the button's icons; it is seen once the next line
        // puts it on the face.
        var button = Build(name, style, [], [picture]);
        button.Face!.Node.Add(new Node("Sign", picture).Sized(size * IconShare, size * IconShare).At(TextAnchor.MiddleCenter, 0f, 2f));
        // Sized adds no SizeHint, unlike the Preferring of a text button. Where a row or column
        // must respect the size, the caller adds Fixed or Preferring.
        button.Node.Sized(size, size);
        return button;
    }

    public static OMBButton Button(string name, ButtonStyleType style, OMBText text)
    {
        var button = Build(name, style, [text], []);
        button.Face!.Node.Add(new Node("Text", text).Filling(16f, 6f, 16f, 2f));
        // Only a starting size: a later Fixed on the same node overwrites both numbers, as callers
        // with wider buttons do.
        button.Node.Preferring(220f, 72f);
        return button;
    }

    /// <summary>Side by side, each as large as it likes to be.</summary>
    public static Node Row(string name, float spacing, params ReadOnlySpan<Node> children) =>
        new Node(name, new CultureHorizontalLayoutGroup { Spacing = spacing, ChildAlignment = TextAnchor.MiddleCenter }).With(children);

    /// <summary>Below a window's text: what stands above a button doesn't push it down.</summary>
    public static Node ButtonRow(params ReadOnlySpan<Node> children) =>
        new Node("Buttons", new CultureHorizontalLayoutGroup { Spacing = 20f, ChildAlignment = TextAnchor.LowerCenter }).With(children);

    /// <summary>One below the other, each as large as it likes to be.</summary>
    public static Node Column(string name, float spacing, params ReadOnlySpan<Node> children) =>
        new Node(name, new Column { Spacing = spacing, ChildAlignment = TextAnchor.UpperCenter }).With(children);

    /// <summary>A place that scrolls up and down, with its content in a column.</summary>
    public static (Node Area, Node Content) ScrollColumn(string name, float spacing, Insets padding = default)
    {
        // The height of 0 is just a start: FitContent makes the content as high as its column asks
        // for, and it grows downwards because AlongTop puts the pivot at the upper edge.
        var content = new Node(
            "Content",
            new Column { Spacing = spacing, Padding = padding, ChildAlignment = TextAnchor.UpperCenter },
            new FitContent { Vertical = FitMode.PreferredSize }).AlongTop(0f);
        var scrolling = new DynamicScrollRect { Content = content.RequireBox() };
        // The bar is a sibling of the content, not a child, so it stays in place while the content
        // moves.
        var area = new Node(name, new GraphicRaycastTarget(), new BoxClip(), scrolling) { content, ScrollBar(scrolling) };
        return (area, content);
    }

    /// <summary>A place that scrolls sideways, with its content in a row.</summary>
    public static (Node Area, Node Content) ScrollRow(string name, float spacing, Insets padding = default)
    {
        var content = new Node(
            "Content",
            new CultureHorizontalLayoutGroup { Spacing = spacing, Padding = padding, ChildAlignment = TextAnchor.UpperLeft },
            new FitContent { Horizontal = FitMode.PreferredSize });
        // Tied to the left edge over the parent's full height; the width comes from FitContent.
        var box = content.RequireBox();
        (box.AnchorMinimum, box.AnchorMaximum, box.Pivot) = (Vector2.Zero, Vector2.UnitY, new Vector2(0f, 0.5f));
        (box.SizeDelta, box.AnchoredPosition) = (Vector2.Zero, Vector2.Zero);
        // Mirrors the box just set up, so it has to come after it: anchors and pivot go from x = 0
        // to x = 1, and the row begins at the right edge.
        content.AtReadingSide();
        var area = new Node(name, new GraphicRaycastTarget(), new BoxClip(), new DynamicScrollRect { Content = box, Horizontal = true, Vertical = false }) { content };
        return (area, content);
    }

    /// <summary>At the edge where lines end, when there is more than can be seen; it fades when nothing moves.</summary>
    private static Node ScrollBar(ScrollArea area)
    {
        const float width = 10f;
        var handle = new Node("Handle", Panel("scroll/handle")).Filling();
        var fade = new Fade();
        // Waits 1.5 and then fades for 0.4, so the bar is gone 1.9 after the tweener starts.
        var fadeOut = new Tweener { Tracks = [new CanvasGroupAlphaTweenerTrack { Component = fade, From = 1f, To = 0f, Delay = 1.5f, Duration = 0.4f, Curve = Curve.Linear() }] };
        var bar = new Node(
            "ScrollBar", new GraphicRaycastTarget(), new ScrollBar { Area = area, Handle = handle }, fade, fadeOut,
            new ScrollbarTweener { ScrollRect = area, Tweener = fadeOut, CanvasGroup = fade, StartHidden = false }) { handle };
        // A strip along the right edge, 10 wide and 4 short of the parent at top and bottom: in an
        // area 300 high the bar is 292 high. AtReadingSide then mirrors the finished box to the
        // left edge where needed.
        var box = bar.RequireBox();
        (box.AnchorMinimum, box.AnchorMaximum, box.Pivot) = (new Vector2(1f, 0f), Vector2.One, new Vector2(1f, 0.5f));
        (box.OffsetMinimum, box.OffsetMaximum) = (new Vector2(-width, 4f), new Vector2(0f, -4f));
        return bar.AtReadingSide();
    }

    /// <summary>
    /// Returns the component; the node built around it is reached through the component.
    /// </summary>
    public static ProgressBarWithText ProgressBar(string name, string color, TextFormat format)
    {
        var fill = new Picture { Sprite = Sprites.Get($"ui/bar/{color}"), Type = PictureType.Filled, Touchable = false };
        var label = Text(FontSize.Size22, TextStyleType.BrownSh, minSize: FontSize.Size18);
        var bar = new ProgressBarWithText { Mask = fill, Label = label, TextFormat = format };
        // Only the fill is turned. The label is its sibling, because letters under a flipped
        // parent would be mirrored too.
        _ = new Node(name, Panel("bar"), bar) { new Node("Fill", fill).Filling(3f, 3f, 3f, 3f).TurnedToReader(), new Node("Text", label).Filling() };
        return bar;
    }

    public static OMBSlider Slider(string name, float value)
    {
        var fill = new Node("Fill", new Picture { Sprite = Sprites.Get("ui/bar/green"), Type = PictureType.Sliced, Touchable = false }).Filling();
        var handle = new Node("Handle", Icon("ui/round/beige")).Sized(46f, 46f);
        var slider = new OMBSlider { Fill = fill, Handle = handle };
        // Fill and handle share Room, which begins 20 + 3 = 23 inside the slider's node. That is
        // half the handle's width of 46, so a handle centred on either end of Room just reaches
        // the node's edge. Turning the track flips both parts together.
        var track = new Node("Track", Panel("bar")).Filling(20f, 10f, 20f, 10f).With(new Node("Room").Filling(3f, 3f, 3f, 3f).With(fill, handle)).TurnedToReader();
        _ = new Node(name, new GraphicRaycastTarget(), slider) { track };
        // Set once fill and handle are in place, and without a callback, so the starting value
        // isn't reported as a change.
        slider.SetValue(value, sendCallback: false);
        return slider;
    }

    /// <summary>A switch that slides from grey to green.</summary>
    public static AnimatedToggle Toggle(string name, out Button touch)
    {
        var knob = new Node("Knob", Icon("ui/round/beige")).Sized(56f, 56f).At(TextAnchor.MiddleLeft, KnobOff);
        var on = new Picture { Sprite = Sprites.Get("ui/bar/green"), Type = PictureType.Sliced, Touchable = false };
        // Both tracks last equally long, so the green is fully there just when the knob arrives.
        // The tweener's start is the off state and its end the on state.
        var tweener = new Tweener
        {
            Tracks =
            [
                new AnchoredPositionXTweenerTrack { Component = knob.RequireBox(), From = KnobOff, To = KnobOn, Duration = 0.16f },
                new GraphicAlphaTweenerTrack { Component = on, From = 0f, To = 1f, Duration = 0.16f },
            ],
        };
        var toggle = new AnimatedToggle { Tweener = tweener };
        // No click is wired up here; the button is handed out so that the caller can do it.
        touch = new Button();
        _ = new Node(name, new GraphicRaycastTarget(), touch, tweener, toggle)
        {
            new Node("Way")
            {
                // The track is 54 - 12 = 42 high, so the knob of 56 stands out by 7 above and
                // below. Turning the node around both lets the same knob offsets serve either
                // reading direction.
                new Node("Track", Panel("bar")) { new Node("On", on).Filling(3f, 3f, 3f, 3f) }.Filling(0f, 6f, 0f, 6f),
                knob,
            }.Filling().TurnedToReader(),
        }.Fixed(118f, 54f);
        return toggle;
    }

    public static BadgeView Badge(string name)
    {
        // The text's box is wider than the badge by 4 on each side, 42 instead of 34, which leaves
        // room for longer numbers.
        var text = Text(FontSize.Size22, TextStyleType.BordeauxSh);
        var badge = new BadgeView { Text = text };
        _ = new Node(name, Icon("ui/badge"), badge) { new Node("Amount", text).Filling(-4f, 0f, -4f, 0f) }.Fixed(34f, 34f);
        return badge;
    }

    public static TextField Field(string name, string placeholderKey)
    {
        // What is typed isn't translated, but begins at the side at which the player reads.
        var side = Localization.ReadsFromRight ? TextAnchor.MiddleRight : TextAnchor.MiddleLeft;
        var text = Text(FontSize.Size30, TextStyleType.BrownDefault, side, FontSize.Size18);
        var caret = new TextCaret { CaretColor = Color.Hex("6B4423") };
        var placeholder = Text(placeholderKey, FontSize.Size30, TextStyleType.BrownLightDefault, TextAnchor.MiddleLeft, FontSize.Size18);
        var field = new TextField { Label = text, Placeholder = placeholder, Caret = caret };
        _ = new Node(name, Panel("field"), field)
        {
            new Node("Placeholder", placeholder).Filling(18f, 6f, EditSign, 6f),
            new Node("Text", text) { new Node("Caret", caret).Filling() }.Filling(18f, 6f, EditSign, 6f),
        };
        // Pencil and letter count have the same place, so ShowRoom has to show one at a time. They
        // take 34 + 14 = 48 from the edge, which leaves 8 of EditSign's 56 free before the text.
        var pencil = new Node("Edit", Icon("ui/sign/pencil")).Sized(34f, 34f).At(TextAnchor.MiddleRight, -14f);
        var room = Text(FontSize.Size22, TextStyleType.BrownLightDefault);
        field.Node.Add(pencil);
        field.Node.Add(new Node("Room", room).Sized(34f, 34f).At(TextAnchor.MiddleRight, -14f));
        field.TextChanged += _ => ShowRoom();
        // Focus counts as well as typing: on leaving a nearly full field the count gives way to
        // the pencil again.
        field.FocusChanged += ShowRoom;
        // Has to wait until the last child is added, and to run just once: a child added later
        // would stay on the wrong side, and a second run would mirror the others back.
        field.Node.InReadingOrder();
        return field;

        // Nobody who writes wonders where his last letters have gone.
        void ShowRoom()
        {
            // With a limit of 20, 17 letters leave 3 and show the count, while 16 leave 4 and keep
            // the pencil. A limit of 0 never shows the count.
            var left = field.CharacterLimit - field.Text.Length;
            var isTight = TextField.Focused == field && field.CharacterLimit > 0 && left <= LettersToWarn;
            pencil.SetActive(!isTight);
            room.LocalizedString = isTight ? Localization.Integer(left) : null;
        }
    }

    /// <summary>Light that turns behind something to be proud of.</summary>
    public static Rays Rays(float size)
    {
        var picture = new Picture { Sprite = Sprites.Get("ui/rays"), Color = Color.Hex("FFD34A").WithAlpha(0.55f), Touchable = false };
        var node = new Node("Rays", picture);
        // A whole turn ends where it began, so the loop shows no jump, and the linear curve keeps
        // the speed even. It has no PlayOnStart, unlike the spinner; the tweener is handed to Rays
        // instead.
        var turn = new Tweener
        {
            Loop = true,
            Tracks = [new TransformRotationZTweenerTrack { Component = node, From = 0f, To = -360f, Duration = 24f, Curve = Curve.Linear() }],
        };
        var rays = new Rays { Images = [picture], Tweener = turn };
        // Added afterwards, because the track needs the node to exist first.
        node.Add(turn);
        node.Add(rays);
        node.Sized(size, size);
        return rays;
    }

    /// <summary>An effect that waits until it is played.</summary>
    public static Engine.Animation.Particles Particles(string name, ParticleLook look)
    {
        // PlaysOnEnable is off, so showing the node doesn't set the effect off.
        var particles = new Engine.Animation.Particles { Look = look, PlaysOnEnable = false };
        _ = new Node(name, particles, new UIParticleRenderer { ParticleSystem = particles }).Sized(0f, 0f);
        return particles;
    }

    /// <summary>Jumps when something lands on it.</summary>
    public static Tweener Punch(Node node, float size = 1.3f, float duration = 0.25f) => new()
    {
        Tracks =
        [
            new TransformScaleTweenerTrack
            {
                // The curve rises from 0 to 1 and falls back to 0, so the node ends at its normal
                // size. With the default values it is largest, 1.3 times, after 0.35 × 0.25 =
                // 0.0875. The tweener isn't added to a node here; that is left to the caller, as
                // in PopIn.
                Component = node,
                From = Vector3.One,
                To = new Vector3(size, size, 1f),
                Duration = duration,
                Curve = new Curve(new CurveKey(0f, 0f, 0f, 6f), new CurveKey(0.35f, 1f), new CurveKey(1f, 0f)),
            },
        ],
    };

    /// <summary>Grows to its size when it is played.</summary>
    public static Tweener PopIn(Node node, float duration, Curve curve, float delay = 0f, float from = 0f) => new()
    {
        Tracks =
        [
            new TransformScaleTweenerTrack
            {
                // Width and height start at the given share, depth stays 1: from = 0.8 begins at
                // four fifths of the size.
                Component = node,
                From = new Vector3(from, from, 1f),
                To = Vector3.One,
                Delay = delay,
                Duration = duration,
                Curve = curve,
            },
        ],
    };

    /// <summary>Turns as long as it is seen.</summary>
    public static Node Spinner()
    {
        var node = new Node("Spinner", Icon("ui/sign/gear"));
        // The node comes first because the track turns it. PlayOnStart spares the caller from
        // starting it.
        node.Add(new Tweener
        {
            PlayOnStart = true,
            Loop = true,
            Tracks = [new TransformRotationZTweenerTrack { Component = node, From = 0f, To = -360f, Duration = 1.1f, Curve = Curve.Linear() }],
        });
        return node;
    }

    /// <summary>
    /// Sets no StyleType, unlike Text: the label goes into the button's Texts, and the button is
    /// given the style.
    /// </summary>
    private static OMBText Label(string? key, FontSize size) => new()
    {
        LocalizedTextKey = key,
        Size = size,
        MinSize = FontSize.Size18,
        Touchable = false,
    };

    /// <summary>
    /// Makes the button without a size and with an empty face, so each caller has to set the size
    /// and fill the face itself. Texts and icons are handed over before the styles are set.
    /// </summary>
    private static OMBButton Build(string name, ButtonStyleType style, OMBText[] texts, Picture[] icons)
    {
        var face = new Node("Face").Filling();
        var button = new OMBButton { ButtonImage = new Picture { Type = PictureType.Sliced }, Face = face.Box, Texts = texts, Icons = icons };
        button.SetInteractableStyle(style);
        // A button that can't be pressed takes the Resting style of its asset; if there is no
        // asset or no such style, it keeps its usual one.
        button.SetUninteractableStyle(ButtonStyleAssetCollection.GetAsset(style)?.Resting ?? style);
        _ = new Node(name, button.ButtonImage, button) { face };
        return button;
    }
}
