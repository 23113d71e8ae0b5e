namespace Brambleholt.Ui;

/// <summary>An advisor in a corner of the screen, and what he says. He keeps clear of what he speaks about, and hides little of a window.</summary>
public sealed class AdvisorDialog : Component
{
    private const float Width = 700f;
    private const float Height = 176f;
    private const float Margin = 20f;
    private const float PortraitSide = 176f;

    private const float ReachOfNext = 34f;
    private const float HatHeight = 120f;
    private const float AnswerWidth = 210f;

    /// <summary>So far his name stands out above his words.</summary>
    private const float NameHeight = 26f;

    /// <summary>Whoever taps his way through the words may tap once too often: it shan't meet what lies behind.</summary>
    private const float SecondsToNotice = 0.7f;

    /// <summary>A window that he speaks about may still be opening.</summary>
    private const float SecondsToSettle = 0.45f;

    private const int Worst = 100 * GuideSpace.Button;

    /// <summary>Whoever doesn't see where he is understands no words about it.</summary>
    private const int Title = 3 * GuideSpace.Button;

    /// <summary>The ribbon with a window's name.</summary>
    private static readonly Vector2 TitleSize = new(460f, 76f);

    private static readonly Curve Spring = new(new CurveKey(0f, 0f, 0f, 5f), new CurveKey(0.62f, 1.05f), new CurveKey(1f, 1f));

    /// <summary>The first that leaves his subject to be seen.</summary>
    private static readonly TextAnchor[] Corners = [TextAnchor.LowerRight, TextAnchor.LowerLeft, TextAnchor.UpperRight, TextAnchor.UpperLeft];

    private readonly Picture _portrait = Kit.Icon();
    private readonly OMBText _name = Kit.Text(FontSize.Size22, TextStyleType.BrownSh, minSize: FontSize.Size18);
    private readonly OMBText _text = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);
    private readonly TypewriterText _typewriter = new();
    private readonly OMBButton _continue = Kit.SignButton("Continue", ButtonStyleType.HomeButton, Kit.OnwardSign, 68f);
    private readonly OMBButton _yes = Kit.Button("Yes", ButtonStyleType.RectangleRoundedGreen, "tutorial_yes", FontSize.Size22);
    private readonly OMBButton _no = Kit.Button("No", ButtonStyleType.RectangleBeige, "tutorial_no", FontSize.Size22);
    private readonly Node _buttons;
    private readonly Node _bubble;
    private readonly Node _catcher;

    /// <summary>Whoever taps where his arrow has been doesn't mean what lies behind it.</summary>
    private readonly Node _shield = new Node("Shield", new GraphicRaycastTarget()).Filling(-ReachOfNext, 0f, -ReachOfNext, 0f);
    private readonly Tweener _appear;
    private TextAnchor? _corner;
    private bool _isSettled;
    private float _secondsShown;
    private Action? _action;
    private (Action Yes, Action No)? _question;

    public AdvisorDialog()
    {
        var touch = new Button { IsBackground = true };
        _catcher = new Node("Anywhere", new GraphicRaycastTarget(), new ButtonsBehindFilter(this)).Filling();
        _buttons = Kit.Row("Answers", 14f, _no.Node.Fixed(AnswerWidth, 58f), _yes.Node.Fixed(AnswerWidth, 58f)).Sized(2f * AnswerWidth + 14f, 58f);
        _bubble = new Node("Bubble", Kit.Panel("tooltip")) { new Node("Words", _text, _typewriter) };
        _bubble.Add(
            new Node("Name", Kit.Panel("button/green/small"))
            {
                new Node("Text", _name).Filling(12f, 5f, 12f, 1f),
            }.Sized(130f, 38f).At(TextAnchor.UpperLeft, 20f, 18f).AtReadingSide());
        var speech = new Node("Speech") { _shield, _bubble, new Node("Portrait", _portrait), _continue.Node }.Sized(Width, Height);
        _appear = Kit.PopIn(speech, 0.28f, Spring, from: 0.5f);
        Speech = speech;
        // Above them all: his words and he himself answer like everything around them.
        _ = new Node("Advisor", this, _appear, touch) { _catcher, speech, _buttons }.Filling();
        touch.Clicked += OnContinue;
        _continue.Clicked += OnContinue;
        _yes.Clicked += () => Answer(_question?.Yes);
        _no.Clicked += () => Answer(_question?.No);
        Node.SetActive(false);
    }

    /// <summary>All that can be seen of him.</summary>
    public Node Speech { get; }

    /// <summary>Whether there are bars above him to leave room for.</summary>
    public bool IsBelowDisplay { get; set; } = true;

    /// <summary>What closes the window that he speaks about: nobody has to hear him out.</summary>
    public Box? WayOut { get; set; }

    /// <summary>Whoever knows what he wants needn't hear him out: buttons around him answer at once.</summary>
    public bool LeavesButtons { get; set; }

    /// <summary>How far down his words reach, from the middle of the screen; null while they stand below.</summary>
    public float? Underside => _corner is { } corner && IsUpper(corner) ? Node.RequireBox().Rect.Top - UpperMargin - Height : null;

    private float UpperMargin => IsBelowDisplay ? 96f : Margin;

    /// <summary>Where a tap leads on; none while the player is to do something else.</summary>
    public Node? NextTap => !Node.Active ? null : _question is not null ? _yes.Node : _action is not null ? _continue.Node : null;

    /// <param name="next">Follows at a tap anywhere; without it the player goes on by what he does.</param>
    /// <param name="avoid">What must be seen, in the measure of the dialog's own screen.</param>
    /// <param name="window">The one that is open.</param>
    public void Show(TutorialCharacterType speaker, ILocalizedString text, Action? next, (Action Yes, Action No)? question, Rect? avoid, Rect? window = null)
    {
        (_action, _question) = (next, question);
        _name.LocalizedString = speaker.GetName();
        _text.LocalizedString = text;
        _continue.Node.SetActive(next is not null);
        _catcher.SetActive(true);
        _secondsShown = 0f;
        _buttons.SetActive(question is not null);
        (_corner, _isSettled) = (null, false);
        Node.SetActive(true);
        Avoid(avoid, speaker, window);
        _appear.PlayFromStart();
        _typewriter.Type();
        AudioManager.PlayClip(Clip.Speech);
    }

    public void Hide()
    {
        (_action, _question) = (null, null);
        Node.SetActive(false);
    }

    /// <summary>Steps aside if what he speaks about has moved behind him.</summary>
    public void Avoid(Rect? subject, TutorialCharacterType speaker, Rect? window = null)
    {
        if (_corner is { } stays && !Covers(stays, subject) && (_isSettled || _secondsShown < SecondsToSettle)) return;
        _isSettled = _secondsShown >= SecondsToSettle;
        var (corner, least) = (Corners[0], int.MaxValue);
        foreach (var candidate in Corners)
        {
            var hidden = (Covers(candidate, subject) ? Worst : 0) + (window is { } open ? CountHidden(candidate, open, subject) : 0);
            if (hidden >= least) continue;
            (corner, least) = (candidate, hidden);
        }

        // What he can't help covering can still be touched.
        _shield.SetActive(!Covers(corner, subject));
        if (corner == _corner) return;
        _corner = corner;
        Place(corner, speaker);
    }

    protected override void OnFrame()
    {
        _secondsShown += Clock.UnscaledDelta;
        if (_secondsShown >= SecondsToNotice && _action is null && _question is null) _catcher.SetActive(false);
    }

    private static bool IsUpper(TextAnchor corner) => corner <= TextAnchor.UpperRight;

    private static bool IsRight(TextAnchor corner) => (int)corner % 3 == 2;

    /// <summary>Below, his hat towers over his words.</summary>
    private bool Covers(TextAnchor corner, Rect? subject)
    {
        if (subject is not { } there) return false;
        var words = GetWords(corner);
        if (there.Overlaps(words)) return true;
        return !IsUpper(corner)
            && there.Overlaps(new Rect(IsRight(corner) ? words.Right - PortraitSide : words.Left, words.Bottom, PortraitSide, Height + HatHeight));
    }

    private Rect GetWords(TextAnchor corner)
    {
        var screen = Node.RequireBox().Rect;
        var left = IsRight(corner) ? screen.Right - Margin - Width : screen.Left + Margin;
        return new Rect(left, IsUpper(corner) ? screen.Top - UpperMargin - Height : screen.Bottom, Width, Height + Margin);
    }

    /// <summary>Buttons of an open window, and its title.</summary>
    private int CountHidden(TextAnchor corner, Rect window, Rect? subject)
    {
        var words = GetWords(corner);
        var title = new Rect(window.Center.X - TitleSize.X * 0.5f, window.Top - TitleSize.Y * 0.5f, TitleSize.X, TitleSize.Y);
        return GuideSpace.WeighHidden(Node, words, subject?.Center ?? window.Minimum) + (words.Overlaps(title) ? Title : 0);
    }

    /// <summary>Below he stands beside his words; above there is only room for his face.</summary>
    private void Place(TextAnchor corner, TutorialCharacterType speaker)
    {
        var (isUpper, isRight) = (IsUpper(corner), IsRight(corner));
        Speech.At(corner, isRight ? -Margin : Margin, isUpper ? -UpperMargin : Margin);
        _portrait.Sprite = speaker.GetPicture(isUpper ? "ring" : null);
        var size = isUpper ? new Vector2(130f, 130f) : _portrait.Sprite.Size * 0.8f;
        _portrait.Node.Sized(size.X, size.Y).At(isRight ? TextAnchor.LowerRight : TextAnchor.LowerLeft, 0f, isUpper ? 16f : -Margin);
        var room = isUpper ? 140f : PortraitSide;
        _bubble.Filling(isRight ? 0f : room, 0f, isRight ? room : 0f, 0f);
        _text.Node.Filling(isRight ? 26f + ReachOfNext : 26f, 16f, isRight ? 26f : 26f + ReachOfNext, 24f);
        // At his words' outer end, away from him.
        _continue.Node.At(isRight ? TextAnchor.LowerLeft : TextAnchor.LowerRight, isRight ? -ReachOfNext : ReachOfNext, 50f);
        _buttons.At(corner, isRight ? -Margin - room - 30f : Margin + room + 30f, isUpper ? -UpperMargin - Height - 10f : Margin + Height + NameHeight);
    }

    /// <summary>The first tap completes what he says.</summary>
    private void OnContinue()
    {
        if (_typewriter.IsTyping) _typewriter.Finish();
        else if (_question is null) Answer(_action);
    }

    private void Answer(Action? answer)
    {
        if (answer is null) return;
        AudioManager.PlayClip(Clip.Click);
        Hide();
        answer();
    }

    private bool IsButtonBehind(Vector2 world) =>
        Node.GetAbove<Canvas>() is { Camera: { } camera } canvas
        && Picker.PickInterface(camera.WorldToScreen(world), behind: canvas).Node?.GetAbove<Button>() is { IsBackground: false, IsInteractable: true };

    private sealed class ButtonsBehindFilter(AdvisorDialog dialog) : Component, IHitFilter
    {
        public bool IsHit(Vector2 world)
        {
            if (dialog.WayOut is { Node.ActiveInTree: true } button && button.GetWorldSpaceRect().Contains(world)) return false;
            return !dialog.LeavesButtons || dialog._secondsShown < SecondsToNotice || !dialog.IsButtonBehind(world);
        }
    }
}
