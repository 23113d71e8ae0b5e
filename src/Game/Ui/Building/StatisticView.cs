namespace Brambleholt.Ui;

/// <summary>One line of what a building does: a picture, a word, the number, and the number after the next improvement.</summary>
public sealed class StatisticView : Component
{
    public required Picture Icon { get; init; }

    public required OMBText NameText { get; init; }

    public required OMBText ValueText { get; init; }

    public required OMBText NextValueText { get; init; }

    /// <summary>Keeps its room when there is nothing to show.</summary>
    public required Node NextValue { get; init; }

    /// <param name="textKey">For a line that always tells of the same.</param>
    public static StatisticView Build(string name, string? textKey = null)
    {
        var next = Kit.Text(FontSize.Size30, TextStyleType.GreenDarkDefault, TextAnchor.MiddleLeft, FontSize.Size18);
        var view = new StatisticView
        {
            Icon = Kit.Icon(),
            NameText = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18),
            ValueText = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, TextAnchor.MiddleRight, FontSize.Size18),
            NextValueText = next,
            NextValue = new Node("Next") { new Node("Arrow", Kit.Icon("ui/sign/upgrade")).Sized(30f, 30f).At(TextAnchor.MiddleLeft), new Node("Value", next).Filling(36f) }.Filling(),
        };
        _ = new Node(name, Kit.Panel("well"), view, new Row { Padding = new Insets(12f, 4f, 16f, 4f), Spacing = 10f, ChildAlignment = TextAnchor.MiddleLeft })
        {
            new Node("Icon", view.Icon).Fixed(44f, 44f),
            new Node("Name", view.NameText).Fixed(170f, 44f),
            new Node("Value", view.ValueText).Fixed(96f, 44f).Flexible(),
            new Node("Room") { view.NextValue }.Fixed(110f, 44f),
        }.Preferring(480f, 54f).Flexible(0f);
        view.NameText.LocalizedString = textKey is null ? null : Localization.Key(textKey);
        return view;
    }

    public void Show(Statistic statistic)
    {
        NameText.LocalizedString = Localization.Key(statistic.NameKey);
        Show(statistic.Icon, statistic.Value, statistic.NextValue);
        // Numbers stand below each other; words may need all the room.
        NextValue.Parent!.SetActive(!statistic.IsWord);
    }

    /// <param name="next">None when nothing will change.</param>
    public void Show(Sprite? icon, ILocalizedString value, ILocalizedString? next = null)
    {
        Icon.Sprite = icon;
        ValueText.LocalizedString = value;
        NextValue.SetActive(next is not null);
        NextValueText.LocalizedString = next;
    }
}
