/*
 * Builds a page of eighteen live samples, three rows of six: shapes, layouts, a list, and buttons
 * with the components that follow them. Show passes captions and finished nodes to
 * SampleSheet.Show, so the helpers below have all run before the grid exists. A helper returns a
 * node not yet attached to the page, and work that needs the screen is put off with AtStart. The
 * button samples differ only in the delegate given to Buttons, which lays out the pair itself.
 */
using Engine.Touch;
using static Gallery.Samples.SampleSheet;

namespace Gallery.Samples;

/// <summary>Pictures of each shape, layouts, lists, and buttons and switches with what goes with them.</summary>
internal static class PieceSamples
{
    private static readonly Color Red = Color.Hex("D8405A");

    /// <summary>
    /// Corners lie 1 from the centre, and neighbours in the list are neighbours on the outline, so
    /// keep the order. Touched scales these same points to make its touch area.
    /// </summary>
    private static readonly Vector2[] Diamond = [new(0f, 1f), new(1f, 0f), new(0f, -1f), new(-1f, 0f)];

    public static void Show(Node page) => SampleSheet.Show(
        page, 6, new Vector2(200f, 190f),
        ("Of any shape", new Node("Shape", new ShapedImage { ShapePoints = Diamond, Color = Red }).Filling()),
        ("Tiled like bricks", new Node("Tiles", new TiledImage
        {
            Sprite = Sprites.Get("ui/bar/gold"), ImagePadding = Insets.All(2f), TileOffsets = [default, new(-22f, 0f)],
        }).Filling()),
        ("One through another", new Node("Cloth", new MultiplyImage
        {
            Sprite = Sprites.Get("ui/card/rare"), SecondSprite = Sprites.Get("currency/Gold"),
        }).Filling(30f, 0f, 30f, 0f)),
        ("Fitted", Fitted()),
        ("Mirrored", Kit.Row("Signs", 10f, Sign("hammer"), Sign("hammer").Mirrored()).Filling()),
        ("Only the hole is light", Hole()),
        ("Rays and a gradient", Shining()),
        ("Touched by its shape", Touched()),
        ("Backwards", Ordered(new ReverseHorizontalLayoutGroup())),
        ("Upwards", Ordered(new ReverseVerticalLayoutGroup())),
        ("Grows to a limit", Stack(8f, Growing("Short"), Growing("As long as it may be"))),
        ("A list with arrows", SignList.Build()),
        ("Button and colour", Buttons(static (button, icon) => new OMBButtonColor
        {
            OMBButton = button, Image = icon, NonInteractableColor = Red,
        })),
        ("Button and picture", Buttons(static (button, icon) =>
        {
            var image = new OMBButtonImage { OMBButton = button, Image = icon };
            image.SetSprites(Sprites.Get("ui/sign/check"), Sprites.Get("ui/sign/cross"));
            return image;
        })),
        ("Button and thing", Buttons(static (button, _) => new OMBButtonObject { OMBButton = button })),
        ("Button and words", Buttons(static (button, icon) =>
        {
            var words = new OMBButtonText { OMBButton = button, Text = Words("?") };
            words.SetTextStyles(TextStyleType.GreenSh, TextStyleType.BordeauxSh);
            // The words take the icon's place inside the same node. That node is there already,
            // because New puts the icon into its sign before it calls this delegate.
            icon.Enabled = false;
            icon.Node.Add(new Node("Words", words.Text).Filling());
            return words;
        })),
        ("Picture that switches", Switched()),
        ("Off, busy, on", ThreeStates()));

    private static Node Fitted()
    {
        var picture = Kit.Icon("building/windmill");
        var fitter = new ImageFitter { Image = picture, MaxWidth = 170f, MaxHeight = 100f };
        return new Node("Picture", picture, fitter).At(TextAnchor.MiddleCenter);
    }

    /// <summary>
    /// Changes the node it is given and returns that same node, so the plain hammer beside it has
    /// to come from a separate call of Sign.
    /// </summary>
    private static Node Mirrored(this Node sign)
    {
        sign.Add(new ImageFlipEffect { Horizontal = true });
        return sign;
    }

    private static Node Hole()
    {
        var view = new Node("View", new BoxClip()) { Sign("paw") }.Filling();
        var mask = MaskView.Template.New(view);
        // The size of 64 is 8 more each way than the 56 by 56 sign, so a rim shows round it. With
        // both click flags off there is no callback to give.
        mask.Show(new Vector2(64f, 64f), clickable: false, isImageActive: true, isImageClickable: false, onMaskClicked: null);
        return view;
    }

    private static Node Shining()
    {
        var rays = Kit.Rays(150f);
        var frame = new FrameGradientWithRays { Rays = rays, Type = FrameGradientType.PolaroidLegendary };
        // StartAnimation is handed over as a method, not called here; it runs when the card
        // starts. The rays sit in a clipped window of their own, added before the sign.
        return new Node("Card", Kit.Panel("note"), frame, new AtStart(frame.StartAnimation))
        {
            new Node("Window", new BoxClip()) { rays.Node.At(TextAnchor.MiddleCenter) }.Filling(),
            Sign("heart"),
        }.Filling();
    }

    private static Node Touched()
    {
        // Scaling by 46 puts the corners at (0, 46), (46, 0) and so on, which spans the node's 92
        // by 92. Change the factor and the size together, or picture and touch area part ways.
        var edge = new PolygonShape { Paths = [[.. Diamond.Select(static point => point * 46f)]] };
        var button = new Button();
        var picture = new ShapedImage { ShapePoints = Diamond, Color = Red };
        var node = new Node("Diamond", picture, edge, new Collider2DRaycastFilter { Collider2D = edge }, button);
        // 1.5 is the sum of the two sizes, so a scale of 1 becomes 0.5 and 0.5 becomes 1 again.
        button.Clicked += () => node.LocalScale = new Vector3(1.5f - node.LocalScale.X, 1.5f - node.LocalScale.X, 1f);
        return node.Sized(92f, 92f).At(TextAnchor.MiddleCenter);
    }

    /// <summary>
    /// The badges go in as 1, 2, 3 whichever layout comes, so a different order on screen is the
    /// layout's doing. Pass a new layout for each call, as it becomes part of the node.
    /// </summary>
    private static Node Ordered(Layout layout)
    {
        layout.ChildAlignment = TextAnchor.MiddleCenter;
        var node = new Node("Numbers", layout).Filling();
        for (var number = 1; number <= 3; number++)
        {
            var badge = Kit.Badge("Badge");
            badge.SetAmount(number);
            node.Add(badge.Node);
        }

        return node;
    }

    private static Node Growing(string words)
    {
        var (text, fit) = (Words(words, FontSize.Size22), new FitContent());
        // On one line, a longer text asks for a wider bar, which is what the limit of 172 is there
        // to stop.
        text.Wraps = false;
        var limit = new ContentSizeFitterMaxSize { Fitter = fit, MaxWidth = 172f };
        var bar = new Node("Bar", Kit.Panel("pill"), new Row { Padding = new Insets(14f, 4f, 14f, 4f) }, fit, limit);
        bar.Add(new Node("Text", text));
        return bar;
    }

    /// <summary>One that may be used, and one that may not.</summary>
    private static Node Buttons(Func<OMBButton, Picture, OMBButtonComponent> build)
    {
        // Calls build once for each button, so the delegate has to create a new component every
        // time.
        return Kit.Row("Buttons", 10f, New(isUsable: true), New(isUsable: false)).Filling();

        Node New(bool isUsable)
        {
            var button = Kit.SignButton("Button", ButtonStyleType.RectangleRoundedGreen, "plus", 60f);
            // Set before build runs, so the component is made for a button that already has its
            // final state. The component then goes on the sign, not on the button.
            button.Interactable = isUsable;
            var icon = Kit.Icon("ui/sign/paw");
            var sign = new Node("Sign", icon).Fixed(40f, 40f);
            sign.Add(build(button, icon));
            return Kit.Column("Pair", 2f, button.Node.Fixed(76f, 56f), sign);
        }
    }

    private static Node Switched()
    {
        var (button, isOn) = (new Button(), true);
        var (check, cross) = (Sprites.Get("ui/sign/check"), Sprites.Get("ui/sign/cross"));
        var toggle = new ToggleImage { IconImage = Kit.Icon(), EnabledImage = check, DisabledImage = cross };
        Turn();
        button.Clicked += toggle.HandleToggle;
        return new Node("Switch", toggle.IconImage, button, toggle).Sized(70f, 70f).At(TextAnchor.MiddleCenter);

        // isOn holds the state for the next call, not the one shown: the first call passes true
        // and leaves false, the second passes false and leaves true. Turn gives itself as the
        // callback, so it must not be called from within Initialize.
        void Turn()
        {
            toggle.Initialize(isOn, Turn);
            isOn = !isOn;
        }
    }

    private static Node ThreeStates()
    {
        var (knob, button) = (new Node("Knob", Kit.Icon("ui/round/beige")).Sized(50f, 50f).At(TextAnchor.MiddleLeft), new Button());
        // The bar is 156 wide and the knob 50, which leaves 106 to travel; 53 is the middle. The
        // knob hangs from the left edge, so 0 is the left end.
        var toggle = new AnimatedProgressToggle { InActiveTweener = To(0f), InProgressTweener = To(53f), ActiveTweener = To(106f) };
        // Steps through the states and wraps, as (2 + 1) % 3 = 0. This counts on the three states
        // being numbered 0, 1 and 2.
        button.Clicked += () => toggle.ToggleAnimated((AnimatedProgressToggle.State)(((int)toggle.CurrentState + 1) % 3));
        var begin = new AtStart(() => toggle.ToggleAnimated(AnimatedProgressToggle.State.InProgress));
        return new Node(
            "Switch", Kit.Panel("bar"), button, toggle, toggle.InActiveTweener, toggle.InProgressTweener, toggle.ActiveTweener, begin)
        {
            knob,
        }.Sized(156f, 50f).At(TextAnchor.MiddleCenter);

        Tweener To(float x) => new()
        {
            Tracks = [new AnchoredPositionXTweenerTrack { Component = knob.RequireBox(), To = x, Duration = 0.2f }],
        };
    }
}
