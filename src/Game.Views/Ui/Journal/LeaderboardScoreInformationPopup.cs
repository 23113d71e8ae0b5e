/*
 * Shows how the player's medal score comes about, for all time or for the current month. The
 * constructor builds the shell, tabs and total once; the rows stay empty until the tab controller
 * raises TabChangedEvent, which runs Show. OnPopupOpen only picks the tab that fits the request.
 * Show then replaces the rows and the total from one list of journal entries.
 */
namespace Brambleholt.Ui;

/// <summary>Each kind of medal: how many the player has, what one is worth, and what that makes.</summary>
public sealed class LeaderboardScoreInformationPopup : Popup<LeaderboardScoreInformationPopupRequest>
{
    private const float Width = 620f;

    private readonly Node _rows = Kit.Column("Medals", 8f);
    private readonly OMBText _total = Kit.Text(FontSize.Size40, TextStyleType.BrownDefault, minSize: FontSize.Size22);
    private readonly BadgeTabController<JournalTab> _tabs = BadgeTabController<JournalTab>.Build(
        Kit.Row("Tabs", 8f), BadgeTabView<JournalTab>.Build(JournalTab.AllTime, "all_time_score", 210f), BadgeTabView<JournalTab>.Build(JournalTab.Monthly, "monthly_score", 210f));

    public LeaderboardScoreInformationPopup() : base(new PopupShell("LeaderboardScoreInformationPopup", 740f, 0f, "your_score"))
    {
        var how = Kit.Button("How", ButtonStyleType.RectangleRoundedGreen, "how_to_get_medals");
        how.Clicked += () => PopupManager.RequestInActiveSequence(new AchievementsInformationPopupRequest());
        Shell.FitHeight(12f, _tabs.Node, _rows, new Node("Total", _total).Fixed(Width, 50f), Kit.ButtonRow(how.Node.Fixed(340f, 66f)));
        // Show is hooked up after Initialize, so nothing that Initialize raises reaches it.
        _tabs.Initialize();
        _tabs.TabChangedEvent += Show;
    }

    public override string AnalyticsScreenName => "leaderboard_score_information";

    protected override void OnPopupOpen(PopupRequest request) => _tabs.OpenTab(Request.IsOfThisMonth ? JournalTab.Monthly : JournalTab.AllTime);

    private void Show(JournalTab tab)
    {
        var journal = Game.JournalManager;
        // Taken as an array once, since it is counted again for each medal type and then scored.
        var entries = (tab == JournalTab.AllTime ? journal.Entries : journal.GetEntriesOfThisMonth()).ToArray();
        // The children are copied first, so the loop doesn't depend on a list that Destroy may
        // change.
        foreach (var old in _rows.Children.ToArray()) old.Destroy();
        foreach (var medal in journal.Properties.MedalTypes) _rows.Add(BuildRow(medal, entries.Count(entry => entry.Medal == medal), journal.Properties.GetScore(medal)));
        _total.LocalizedString = LeaderboardPopup.GetPoints(journal.GetScore(entries));
    }

    private static Node BuildRow(LeaderboardMedalType medal, int count, int score)
    {
        var (amount, worth) = (
            Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18),
            Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.MiddleRight, FontSize.Size18));
        amount.LocalizedString = Localization.Format("{0} × {1}", Localization.Integer(count), LeaderboardPopup.GetPoints(score));
        // Widened before multiplying: 50,000 × 50,000 is 2,500,000,000, more than an int can hold.
        worth.LocalizedString = LeaderboardPopup.GetPoints((long)count * score);
        // InReadingOrder comes after the three parts are placed, because it mirrors the anchors
        // and offsets they have by then.
        return new Node("Medal", Kit.Panel("card/plain"))
        {
            new Node("Picture", Kit.Icon(MedalPictures.Get(medal))).Sized(48f, 54f).At(TextAnchor.MiddleLeft, 16f),
            new Node("Amount", amount).Filling(80f, 0f, 200f, 0f),
            new Node("Worth", worth).Sized(180f, 50f).At(TextAnchor.MiddleRight, -22f),
        }.InReadingOrder().Fixed(Width, 68f);
    }
}
