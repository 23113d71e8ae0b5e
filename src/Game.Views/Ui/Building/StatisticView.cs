/*
 * Draws one fact in a panel with icon, name, value and addition. Build makes the nodes once, and
 * the view is then filled as often as needed. Show with a Statistic sets everything and passes
 * through the shorter Show, which changes only icon, value and addition. A view built with a text
 * key can therefore keep its name and use the shorter one alone.
 */
namespace Brambleholt.Ui;

/// <summary>One fact: a picture, what it is about, and below that the number, with what the next improvement would add.</summary>
public sealed class StatisticView : Component
{
    public const float Height = 70f;
    /// <summary>
    /// The icon begins at 12 and is 46 wide, so it ends at 58 and leaves 8 before the texts.
    /// </summary>
    private const float TextsBegin = 66f;
    private const float TextsEnd = 14f;
    /// <summary>
    /// The checkmark is 36 wide and stands 12 from the edge, which takes 48 and leaves 6 before the
    /// texts.
    /// </summary>
    private const float CheckmarkRoom = 54f;
    private const float NameHeight = 26f;
    private const float ValueHeight = 42f;

    public required Picture Icon { get; init; }

    public required OMBText NameText { get; init; }

    public required OMBText ValueText { get; init; }

    /// <summary>
    /// Lies in the same box as ValueText but is aligned to its other end, so a long value and a
    /// long addition compete for the room.
    /// </summary>
    public required OMBText AddedText { get; init; }

    /// <summary>What is needed is there.</summary>
    public required Node Checkmark { get; init; }

    public required Fade Fade { get; init; }

    /// <param name="textKey">For a fact that is always about the same.</param>
    public static StatisticView Build(string name, string? textKey = null)
    {
        var view = new StatisticView
        {
            Icon = Kit.Icon(),
            NameText = Kit.Text(FontSize.Size18, TextStyleType.BrownLightDefault, TextAnchor.MiddleLeft, FontSize.Size18),
            ValueText = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18),
            AddedText = Kit.Text(FontSize.Size30, TextStyleType.GreenDarkDefault, TextAnchor.MiddleRight, FontSize.Size18),
            Checkmark = new Node("Check", Kit.Icon("ui/sign/check")).Sized(36f, 36f).At(TextAnchor.MiddleRight, -12f),
            Fade = new Fade(),
        };
        // The result can be dropped because the view is a component of this node and leads back to
        // it through Node.
        _ = new Node(name, Kit.Panel("well"), view)
        {
            new Node("Fact", view.Fade)
            {
                new Node("Icon", view.Icon).Sized(46f, 46f).At(TextAnchor.MiddleLeft, 12f),
                new Node("Name", view.NameText).AlongTop(NameHeight, 6f, TextsBegin, TextsEnd),
                new Node("Value", view.ValueText).AlongBottom(ValueHeight, 1f, TextsBegin, TextsEnd),
                new Node("Added", view.AddedText).AlongBottom(ValueHeight, 1f, TextsBegin, TextsEnd),
                view.Checkmark,
            }.InReadingOrder().Filling(),
        }.Preferring(480f, Height);
        view.Checkmark.SetActive(false);
        // Without a key the name stays empty until a Statistic is shown.
        view.NameText.LocalizedString = textKey is null ? null : Localization.Key(textKey);
        return view;
    }

    public void Show(Statistic statistic)
    {
        NameText.LocalizedString = Localization.Key(statistic.NameKey).ToCapital();
        Show(statistic.Icon, statistic.Value, statistic.Added);
        Checkmark.SetActive(statistic.ShowCheckmark);
        // Worked out at each Show, so that a reused view gets its full width back when the
        // checkmark goes.
        var end = statistic.ShowCheckmark ? CheckmarkRoom : TextsEnd;
        NameText.Node.AlongTop(NameHeight, 6f, TextsBegin, end).AtReadingSide();
        ValueText.Node.AlongBottom(ValueHeight, 1f, TextsBegin, end).AtReadingSide();
        Fade.Opacity = statistic.IsLocked ? 0.5f : 1f;
    }

    /// <param name="added">None when nothing will change.</param>
    public void Show(Sprite? icon, ILocalizedString value, ILocalizedString? added = null)
    {
        Icon.Sprite = icon;
        ValueText.LocalizedString = value;
        AddedText.LocalizedString = added;
    }
}
