namespace Brambleholt.Ui;

/// <summary>
/// What all popups have in common: a window on its own canvas with a ribbon for the title and a button to close it, that
/// springs open and slips away. The popup's own things go into <see cref="Content"/>.
/// </summary>
public sealed class PopupShell
{
    private static readonly Curve Spring = new(new CurveKey(0f, 0f, 0f, 5f), new CurveKey(0.62f, 1.06f), new CurveKey(1f, 1f));

    private static readonly Insets Padding = new(36f, 34f, 36f, 62f);

    private const float BarInset = 14f;
    private const float PageHeader = 108f;
    private const float FrameWidth = 18f;
    private const float RibbonHeight = 72f;
    private const float RibbonRise = 34f;
    private const float WidestRibbon = 520f;
    private const float SpeakerScale = 0.84f;

    /// <summary>How far a speaker's hat may stand out above the window.</summary>
    private const float SpeakerOverhang = 44f;

    private readonly Node _window;
    private readonly Picture _speaker = Kit.Icon();
    private readonly Column _column = new() { Padding = Padding, FillsWidth = true, ChildAlignment = TextAnchor.MiddleCenter };
    private readonly SizeHint _least = new();
    private readonly FirstMomentOfSize _moment = new();

    /// <summary>Lies over a window that opens or closes, and takes the taps that come too early or too late.</summary>
    private readonly Node _lid = new Node("Lid", new GraphicRaycastTarget(), new SizeHint { IgnoresLayout = true }).Filling();

    /// <summary>In the middle of the screen, where a purse may get into its way.</summary>
    private bool _standsFree = true;

    public PopupShell(string name, float width, float height, string? titleKey = null)
    {
        Title = Kit.Text(FontSize.Size40, TextStyleType.BordeauxSh, minSize: FontSize.Size18);
        if (titleKey is not null) Title.LocalizedString = Localization.Key(titleKey);
        Content = new Node("Content").Filling(Padding);
        Ribbon = new Node("Ribbon", Kit.Panel("ribbon")) { new Node("Title", Title).Filling(64f, 17f, 64f, 3f) };
        CloseButton = Kit.SignButton("Close", ButtonStyleType.CloseButton, "close");
        var fade = new Fade();
        _window = new Node("Window", Kit.Panel("window"), fade, _moment)
        {
            Content,
            Ribbon.At(TextAnchor.UpperCenter, 0f, RibbonRise),
            CloseButton.Node.At(TextAnchor.UpperRight, 14f, 14f).AtReadingSide(),
            _lid,
        };
        SetUsable(true);
        _window.Sized(width, height);
        LeaveRoomBelow(0f);
        PlaceRibbon();

        OpenTweener = new Tweener
        {
            Tracks =
            [
                new TransformScaleTweenerTrack { Component = _window, From = new Vector3(0.7f, 0.7f, 1f), To = Vector3.One, Duration = 0.32f, Curve = Spring },
                new CanvasGroupAlphaTweenerTrack { Component = fade, From = 0f, To = 1f, Duration = 0.12f, Curve = Curve.Linear() },
            ],
        };
        CloseTweener = new Tweener
        {
            Tracks =
            [
                new TransformScaleTweenerTrack { Component = _window, From = Vector3.One, To = new Vector3(0.86f, 0.86f, 1f), Duration = 0.14f },
                new CanvasGroupAlphaTweenerTrack { Component = fade, From = 1f, To = 0f, Duration = 0.14f, Curve = Curve.Linear() },
            ],
        };
        Canvas = new Canvas();
        CanvasScaler = new CanvasFit { MatchWidthOrHeight = 1f };
        Root = new Node(name, Canvas, CanvasScaler, OpenTweener, CloseTweener) { _window };
    }

    /// <summary>For somebody who speaks of the window.</summary>
    public void LeaveRoomBelow(float height) => _window.At(TextAnchor.MiddleCenter, 0f, (height - RibbonRise) * 0.5f);

    /// <summary>A bar at the lower edge, for as long as the player is busy on the island.</summary>
    public static PopupShell Bar(string name, float width, float height)
    {
        var shell = new PopupShell(name, width, height);
        shell._standsFree = false;
        shell.CloseButton.Node.SetActive(false);
        shell.Ribbon.Sized(Math.Min(width - 150f, 680f), 60f);
        shell.Content.Filling(24f, 18f, 24f, 28f);
        shell._window.At(TextAnchor.LowerCenter, 0f, BarInset);
        var box = shell._window.RequireBox();
        var hidden = -height - 50f;
        shell.OpenTweener.Tracks = [new AnchoredPositionYTweenerTrack { Component = box, From = hidden, To = BarInset, Duration = 0.3f, Curve = Spring }];
        shell.CloseTweener.Tracks = [new AnchoredPositionYTweenerTrack { Component = box, From = BarInset, To = hidden, Duration = 0.16f }];
        return shell;
    }

    /// <summary>A page that covers the whole screen, with its title in the upper corner.</summary>
    public static PopupShell Page(string name, string titleKey)
    {
        var shell = new PopupShell(name, 0f, 0f, titleKey);
        shell._window.Filling();
        shell._window.Get<Picture>()!.Sprite = null;
        shell._window.Add(new UIGradient { TopColor = Color.Hex("FFF6DF"), BottomColor = Color.Hex("F3C98B") });
        shell.Ribbon.Sized(380f, 72f).At(TextAnchor.UpperLeft, 96f, -14f).AtReadingSide();
        shell.CloseButton.Node.At(TextAnchor.UpperRight, -18f, -18f).AtReadingSide();
        shell.Content.Filling(0f, 0f, 0f, PageHeader);
        return shell;
    }

    /// <summary>No window at all: what happens has the whole screen.</summary>
    public static PopupShell Stage(string name)
    {
        var shell = new PopupShell(name, 0f, 0f) { _standsFree = false };
        shell._window.Filling();
        shell._window.Get<Picture>()!.Sprite = null;
        shell._window.Get<Picture>()!.Enabled = false;
        shell.Ribbon.Filling().SetActive(false);
        shell.CloseButton.Node.SetActive(false);
        shell.Content.Filling();
        return shell;
    }

    public Node Root { get; }

    public Canvas Canvas { get; }

    public CanvasFit CanvasScaler { get; }

    public Tweener OpenTweener { get; }

    public Tweener CloseTweener { get; }

    public Node Ribbon { get; }

    public OMBText Title { get; }

    public OMBButton CloseButton { get; }

    /// <summary>None in a window that sells nothing.</summary>
    public PopupCurrencyBarsView? Purse { get; private set; }

    /// <summary>The window's inner side.</summary>
    public Node Content { get; }

    /// <summary>The window itself, for what hangs over its edges.</summary>
    public Node Window => _window;

    /// <summary>What the window takes from its width for its edges.</summary>
    public float Margins => _column.Padding.Horizontal;

    /// <summary>Whether a tap beside the window means that.</summary>
    public bool HasSettled => _moment.IsOver;

    public void SetWidth(float width)
    {
        _window.RequireBox().SetSizeKeepingAnchors(Axis.Horizontal, width);
        PlaceRibbon();
    }

    /// <summary>Whether taps reach what is in the window. Behind it they go in no case.</summary>
    public void SetUsable(bool isUsable)
    {
        _lid.SiblingIndex = int.MaxValue;
        _lid.SetActive(!isUsable);
    }

    public void SetHeight(float height) => _window.RequireBox().SetSizeKeepingAnchors(Axis.Vertical, height);

    /// <summary>Somebody at the edge where one begins to read, who says what the window says; none for a window that speaks for itself.</summary>
    public void ShowSpeaker(Sprite? speaker)
    {
        _speaker.Sprite = speaker;
        _speaker.Node.SetActive(speaker is not null);
        var size = (speaker?.Size ?? Vector2.Zero) * SpeakerScale;
        _speaker.Node.Sized(size.X, size.Y);
        var room = speaker is null ? Padding.Left : size.X + FrameWidth;
        _column.Padding = Localization.ReadsFromRight ? Padding with { Right = room } : Padding with { Left = room };
        _least.MinimumHeight = speaker is null ? -1f : size.Y + FrameWidth - SpeakerOverhang;
        PlaceRibbon();
    }

    /// <summary>Puts these below each other and makes the window as high as they need.</summary>
    public void FitHeight(float spacing, params ReadOnlySpan<Node> children)
    {
        foreach (var ornament in (ReadOnlySpan<Node>)[Ribbon, CloseButton.Node])
            (ornament.Get<SizeHint>() ?? ornament.Add<SizeHint>()).IgnoresLayout = true;
        Content.Add(new Column { Spacing = spacing, ChildAlignment = TextAnchor.UpperCenter });
        Content.With(children);
        _window.Add(_column);
        _window.Add(_least);
        _window.Add(new FitContent { Vertical = FitMode.PreferredSize });
        var speaker = new Node("Speaker", _speaker, new SizeHint { IgnoresLayout = true }).At(TextAnchor.LowerLeft, FrameWidth, FrameWidth).AtReadingSide();
        _window.Add(speaker);
        speaker.SiblingIndex = 0;
        speaker.SetActive(false);
    }

    /// <summary>Lies where the display has its own and makes room as soon as the window goes: nobody sees two purses.</summary>
    public PopupCurrencyBarsView AddPurse()
    {
        var (purse, fade) = (PopupCurrencyBarsView.Build(), new Fade());
        purse.Node.Add(fade);
        Root.Add(purse.Node);
        if (_standsFree) _window.Add(new PurseClearance(RibbonRise));
        OpenTweener.Tracks = [.. OpenTweener.Tracks, new CanvasGroupAlphaTweenerTrack { Component = fade, From = 0f, To = 1f, Duration = 0.12f, Curve = Curve.Linear() }];
        CloseTweener.Tracks = [.. CloseTweener.Tracks, new CanvasGroupAlphaTweenerTrack { Component = fade, From = 1f, To = 0f, Duration = 0.06f, Curve = Curve.Linear() }];
        return Purse = purse;
    }

    /// <summary>Beside its title: a page covers the display's own.</summary>
    public PopupCurrencyBarsView AddPurseToPage()
    {
        var purse = PopupCurrencyBarsView.Build();
        _window.Add(purse.Node.Sized(650f, 56f).At(TextAnchor.UpperRight, -110f, -22f).AtReadingSide());
        return Purse = purse;
    }

    /// <summary>The title stands above the words, not above who says them.</summary>
    private void PlaceRibbon()
    {
        var (left, right) = (_column.Padding.Left - Padding.Left, _column.Padding.Right - Padding.Right);
        Ribbon.Sized(Math.Min(_window.RequireBox().SizeDelta.X - left - right - 120f, WidestRibbon), RibbonHeight);
        Ribbon.RequireBox().AnchoredPosition = new Vector2((left - right) * 0.5f, RibbonRise);
    }
}
