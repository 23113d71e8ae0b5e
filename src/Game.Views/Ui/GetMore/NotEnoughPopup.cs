/*
 * Lists the ways to get a currency that the player is short of. Each opening rewrites the title
 * and description from the request and builds the rows anew through BuildOption, because the nodes
 * outlive a single request. A row whose option has an action also gets a button that closes the
 * open popups and then runs that action.
 */
namespace Brambleholt.Ui;

public sealed class NotEnoughPopup : Popup<NotEnoughPopupRequest>
{
    public NotEnoughPopup() : base(new PopupShell("NotEnoughPopup", 950f, 0f))
    {
        Shell.FitHeight(18f, new Node("Description", DescriptionText), Options);
        Shell.ShowSpeaker(Sprites.Get("advisor/alder"));
    }

    public OMBText DescriptionText { get; } = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);

    public Node Options { get; } = Kit.Column("Options", 12f);

    public override string AnalyticsScreenName => $"not_enough_{Request.CurrencyType}";

    protected override void OnPopupOpen(PopupRequest request)
    {
        Shell.Title.LocalizedString = Request.Title ?? Localization.Format(Localization.Key("not_enough_0"), Request.CurrencyType.ToLocalizationInSentence(Localization.Many));
        DescriptionText.Node.SetActive(Request.Description is not null);
        DescriptionText.LocalizedString = Request.Description;
        // ToArray copies the list first, so destroying a child can't disturb the collection that
        // the loop walks.
        foreach (var old in Options.Children.ToArray()) old.Destroy();
        foreach (var option in Request.GetMoreOptions) Options.Add(BuildOption(option, PopupManager));
    }

    /// <summary>A way to more, and a button that leads there.</summary>
    internal static Node BuildOption(NotEnoughPopupRequest.Option option, PopupManager popupManager)
    {
        var text = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);
        text.LocalizedString = option.Description;
        // With a button the text keeps 206 free on the right: 176 for the button, 16 for its
        // margin and 14 as a gap. Without one, 16 is enough.
        var row = new Node("Option", Kit.Panel("card/plain"))
        {
            new Node("Icon", Kit.Icon(option.Icon)).Sized(84f, 76f).At(TextAnchor.MiddleLeft, 14f),
            new Node("Text", text).Filling(112f, 10f, option.PressedAction is null ? 16f : 206f, 8f),
        }.Fixed(680f, 94f);
        if (option.PressedAction is not { } action) return row.InReadingOrder();
        var show = Kit.Button("Show", ButtonStyleType.RectangleRoundedGreen, "show_me");
        show.Clicked += () =>
        {
            AudioManager.PlayClip(Clip.Click);
            // Closing comes before the action, so a popup that the action opens isn't closed along
            // with the others.
            popupManager.CloseAllOpenPopups();
            action();
        };
        row.Add(show.Node.Sized(176f, 64f).At(TextAnchor.MiddleRight, -16f));
        return row.InReadingOrder();
    }
}
