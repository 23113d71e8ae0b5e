/*
 * Shows one piece of advice as a strip with icon, text and help button, or hides itself when there
 * is none. Build creates the view and its node and attaches the click handler once; Show can then
 * be called again for each new advice. The handler reads the _advice field on each click, which
 * ties the button to the latest Show.
 */
namespace Brambleholt.Ui;

/// <summary>Says what is wrong or could be more, next to the button that helps.</summary>
public sealed class BuildingAdviceView : Component
{
    private const float Height = 88f;

    private BuildingAdvice? _advice;

    public required Picture Icon { get; init; }

    public required OMBText Text { get; init; }

    public required OMBButton HelpButton { get; init; }

    public static BuildingAdviceView Build(float width)
    {
        var view = new BuildingAdviceView
        {
            Icon = Kit.Icon(),
            Text = Kit.Text(FontSize.Size22, TextStyleType.RedDefault, TextAnchor.MiddleLeft, FontSize.Size18),
            HelpButton = Kit.Button("Help", ButtonStyleType.RectangleRoundedGreen, new OMBText { Size = FontSize.Size22, MinSize = FontSize.Size18, Touchable = false }),
        };
        // The node isn't kept here, since constructing it with the view attaches the two and
        // callers reach it through view.Node.
        _ = new Node("Advice", Kit.Panel("card/plain"), view)
        {
            new Node("Icon", view.Icon).Sized(60f, 60f).At(TextAnchor.MiddleLeft, 16f),
            new Node("Text", view.Text).Filling(92f, 8f, 206f, 8f),
            view.HelpButton.Node.Sized(180f, 60f).At(TextAnchor.MiddleRight, -16f),
        }.InReadingOrder().Fixed(width, Height);
        view.HelpButton.Clicked += () => view._advice?.Help?.Invoke();
        return view;
    }

    /// <param name="advice">None when all is well.</param>
    public void Show(BuildingAdvice? advice)
    {
        // Stored even when null, so that a click can't run the help of an earlier advice.
        _advice = advice;
        Node.SetActive(advice is not null);
        if (advice is null) return;
        Icon.Sprite = advice.Icon;
        Text.LocalizedString = advice.Text;
        Text.ApplyStyle(advice.IsProblem ? TextStyleType.RedDefault : TextStyleType.BrownDefault);
        // Advice without a button key is text only; the hidden button keeps its old label.
        HelpButton.Node.SetActive(advice.ButtonKey is not null);
        if (advice.ButtonKey is { } key) HelpButton.Texts[0].LocalizedString = Localization.Key(key);
    }
}
