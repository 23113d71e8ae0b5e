/*
 * Lists the medals of the journal in groups, one for each kind, under a heading with the name of
 * the kind. The list is built anew at each opening, so texts and buttons follow the state of that
 * moment.
 */
namespace Brambleholt.Ui;

/// <summary>What there are medals for, the best first. A tap leads to where they are earned.</summary>
public sealed class AchievementsInformationPopup : Popup<AchievementsInformationPopupRequest>
{
    private const float Width = 780f;

    private readonly Node _list;

    public AchievementsInformationPopup() : base(new PopupShell("AchievementsInformationPopup", 900f, 0f, "how_to_get_medals"))
    {
        (var area, _list) = Kit.ScrollColumn("Medals", 8f);
        Shell.FitHeight(12f, area.Fixed(Width + 16f, 470f));
    }

    public override string AnalyticsScreenName => "achievements_information";

    protected override void OnPopupOpen(PopupRequest request)
    {
        // Rows of the last opening go first, or they would stand there twice. The copy keeps the
        // loop independent of the child list while nodes are destroyed.
        foreach (var old in _list.Children.ToArray()) old.Destroy();
        // The highest enum value comes first; within a group the medals keep the order of the
        // journal manager.
        foreach (var group in Game.JournalManager.Medals.GroupBy(medal => medal.Properties.Medal).OrderByDescending(group => group.Key))
        {
            _list.Add(new Node("Group", Kit.Text(MedalPictures.GetName(group.Key), FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size22)).Fixed(Width, 42f));
            foreach (var medal in group.Value) _list.Add(BuildRow(medal));
        }
    }

    private static Node BuildRow(Medal medal)
    {
        var (text, go) = (
            Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18),
            Kit.Button("Go", ButtonStyleType.RectangleRoundedGreen, "goto"));
        text.LocalizedString = medal.Goal;
        go.Clicked += () => medal.ShowWay();
        // The button is hidden where the medal has no way to show. This is asked only when the row
        // is built.
        go.Node.SetActive(medal.CanShowWay);
        return new Node("Medal", Kit.Panel("card/plain"))
        {
            new Node("Picture", Kit.Icon(MedalPictures.Get(medal.Properties.Medal))).Sized(48f, 54f).At(TextAnchor.MiddleLeft, 14f),
            new Node("Text", text).Filling(76f, 4f, 160f, 4f),
            go.Node.Sized(136f, 52f).At(TextAnchor.MiddleRight, -12f),
        }.InReadingOrder().Fixed(Width, 68f);
    }
}
