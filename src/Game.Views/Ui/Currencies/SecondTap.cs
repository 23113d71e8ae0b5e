namespace Brambleholt.Ui;

/// <summary>
/// Nobody spends many diamonds, or the wildlife points of weeks, by a slip of the finger: the first tap on a button that takes them
/// only asks, and a second one soon after it pays.
/// </summary>
public sealed class SecondTap : Component
{
    /// <summary>Less than this is taken at once.</summary>
    public const long LeastAsked = 10;

    private const float Patience = 4f;

    /// <summary>Nobody has read the question sooner: the second half of a double click answers nothing.</summary>
    private const double SecondsToRead = 0.4;

    private long _askedFor;
    private double _answerableFrom;
    private double _end;

    /// <summary>A question that hangs over the button's upper edge.</summary>
    public static SecondTap AddTo(OMBButton button, float height, float width = 196f)
    {
        var question = new SecondTap();
        var text = Kit.Text("confirmspend.sure", FontSize.Size22, TextStyleType.BordeauxSh, minSize: FontSize.Size18);
        // It may reach beyond the button: taps go through it.
        var panel = Kit.Panel("button/red/small");
        panel.Touchable = false;
        button.Node.Add(new Node("Question", panel, question) { new Node("Text", text).Filling(10f, 5f, 10f, 1f) }
            .Sized(width, 42f)
            .At(TextAnchor.UpperCenter, 0f, height));
        question.Node.SetActive(false);
        return question;
    }

    /// <summary>Whether a tap may take this much. A price that has risen since the question is asked about again.</summary>
    public bool Allows(long price)
    {
        if (Node.Active && Touches.Current is { IsClicking: true } && Clock.UnscaledTime < _answerableFrom) return false;
        var isAnswered = price < LeastAsked || Node.Active && price <= _askedFor;
        Node.SetActive(!isAnswered);
        if (isAnswered) return true;
        AudioManager.PlayClip(Clip.Click);
        (_askedFor, _answerableFrom, _end) = (price, Clock.UnscaledTime + SecondsToRead, Clock.UnscaledTime + Patience);
        return false;
    }

    protected override void OnFrame()
    {
        if (Clock.UnscaledTime >= _end) Node.SetActive(false);
    }

    /// <summary>Whoever comes back may look at something else there.</summary>
    protected override void OnDisable() => Node.SetActive(false);
}
