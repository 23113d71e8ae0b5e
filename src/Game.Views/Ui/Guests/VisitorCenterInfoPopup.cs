/*
 * Builds one card for each entry of Steps, in the order of the array, and sets them in a row above
 * a single line of text. The constructor lays out everything once; opening only sets the title, to
 * the name of the building in the request.
 */
namespace Brambleholt.Ui;

/// <summary>How guests are helped, in three pictures.</summary>
public sealed class VisitorCenterInfoPopup : Popup<VisitorCenterInfoPopupRequest>
{
    private static readonly (string Picture, string TextKey)[] Steps =
        [("ui/sign/question", "visitor_center_step_ask"), ("building/appleCart", "visitor_center_step_show"), ("currency/Cash", "visitor_center_step_reward")];

    public VisitorCenterInfoPopup() : base(new PopupShell("VisitorCenterInfoPopup", 860f, 0f)) => Shell.FitHeight(
        18f,
        Kit.Row("Steps", 18f, [.. Steps.Select(Build)]),
        new Node(
            "Footer",
            Kit.Text(
                "make_sure_to_help_x_find_what_they_are_looking_for",
                FontSize.Size30,
                TextStyleType.BrownDefault,
                minSize: FontSize.Size18))
            .Preferring(740f, 44f));

    public override string AnalyticsScreenName => "visitor_center_info";

    protected override void OnPopupOpen(PopupRequest request) => Shell.Title.LocalizedString = Request.Building.LocalizedName;

    /// <summary>
    /// The text key serves twice, as the name of the card's node and as the text on it, so two
    /// steps with the same key would give two nodes of one name.
    /// </summary>
    private static Node Build((string Picture, string TextKey) step) => new Node(step.TextKey, Kit.Panel("card/common"))
    {
        new Node("Glow", Kit.Icon("ui/glow")).Filling(6f, 80f, 6f, 6f),
        new Node("Picture", Kit.Icon(step.Picture)).Filling(24f, 96f, 24f, 18f),
        new Node("Text", Kit.Text(step.TextKey, FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18)).AlongBottom(82f, 8f, 12f, 12f),
    }.Fixed(240f, 250f);
}
