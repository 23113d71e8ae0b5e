/*
 * Shows the journal for the current month or for all time, with a count of each medal above the
 * list. Initialize must run once before anything is shown, since it stores the game, builds the
 * counters and listens to the tabs. The public Show only opens a tab; the change of tab then calls
 * the private Show, which fills counters, list and empty text.
 */
namespace Brambleholt.Ui;

/// <summary>
/// The numbers don't give the order on screen: AllTime is built first and so comes first in the
/// row.
/// </summary>
public enum JournalTab
{
    Monthly = 0,
    AllTime = 1,
}

/// <summary>The page of the park's card on which its great days stand.</summary>
public sealed class JournalPage : Component
{
    /// <summary>
    /// Filled by Initialize, with one counter for each medal type in the journal's properties;
    /// medals of other types get no counter.
    /// </summary>
    private readonly Dictionary<LeaderboardMedalType, OMBText> _amounts = [];
    private readonly Node _medals = Kit.Row("Medals", 10f);
    private readonly BadgeTabController<JournalTab> _tabs;
    private readonly JournalList _list;
    private readonly OMBText _empty = Kit.Text(FontSize.Size30, TextStyleType.BrownLightDefault, minSize: FontSize.Size18);
    private Game? _game;

    private JournalPage()
    {
        _tabs = BadgeTabController<JournalTab>.Build(
            Kit.Row("Tabs", 8f),
            BadgeTabView<JournalTab>.Build(JournalTab.AllTime, "all_time_score", 170f),
            BadgeTabView<JournalTab>.Build(JournalTab.Monthly, "monthly_score", 170f));
        var content = new Node("Content");
        _list = new JournalList
        {
            Content = content.RequireBox(),
            ViewTemplate = JournalItemView.Template,
            Layout = new RecyclerLayout { Cells = 1, Spacing = new Vector2(0f, 8f) },
        };
        var (how, months) = (
            Kit.Button("How", ButtonStyleType.RectangleRoundedGreen, "how_to_get_medals", FontSize.Size22),
            Kit.Button("Months", ButtonStyleType.RectangleRoundedBlue, "your_best_months", FontSize.Size22));
        // Reads _game when clicked, not when built, so the page can be built before there is a
        // game.
        how.Clicked += () => _game!.PopupManager.RequestInActiveSequence(new AchievementsInformationPopupRequest());
        months.Clicked += () => _game!.PopupManager.RequestInActiveSequence(new LeaderboardPopupRequest());
        _ = new Node("Journal", this, new Column { Spacing = 10f, ChildAlignment = TextAnchor.UpperCenter })
        {
            Kit.Row("Top", 30f, _medals, _tabs.Node),
            new Node("Entries")
            {
                new Node("List", new GraphicRaycastTarget(), new BoxClip(), _list) { content }.Filling(),
                new Node("Empty", _empty).Filling(60f, 40f, 60f, 40f),
            }.Fixed(JournalItemView.Width, 220f),
            Kit.Row("Buttons", 16f, how.Node.Fixed(300f, 54f), months.Node.Fixed(300f, 54f)),
        };
    }

    public static JournalPage Build() => new();

    public void Initialize(Game game)
    {
        _game = game;
        foreach (var medal in game.JournalManager.Properties.MedalTypes)
        {
            var amount = _amounts[medal] = Kit.Text(FontSize.Size30, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);
            _medals.Add(new Node("Medal")
            {
                new Node("Picture", Kit.Icon(MedalPictures.Get(medal))).Sized(40f, 46f).At(TextAnchor.MiddleLeft),
                new Node("Amount", amount).Filling(46f, 0f, 0f, 0f),
            }.InReadingOrder().Fixed(112f, 48f));
        }

        // The tabs are set up before the page listens to them, so only later changes fill the
        // list.
        _tabs.Initialize();
        _tabs.TabChangedEvent += Show;
    }

    public void Show() => _tabs.OpenTab(JournalTab.AllTime);

    /// <summary>Only now it counts as read.</summary>
    public void Hide() => _list.Close();

    /// <summary>
    /// A popup that closes may already have called Hide. The second call does nothing, as the list
    /// is no longer initialized.
    /// </summary>
    protected override void OnDisable() => Hide();

    private void Show(JournalTab tab)
    {
        var journal = _game!.JournalManager;
        // The entries of all time are turned round, while those of the month are taken in the
        // order given. The array is needed because they are counted once for each medal and then
        // listed.
        var entries = (tab == JournalTab.AllTime ? Enumerable.Reverse(journal.Entries) : journal.GetEntriesOfThisMonth()).ToArray();
        // Counts only the entries of the open tab, so the numbers change with it.
        foreach (var (medal, amount) in _amounts) amount.LocalizedString = Localization.Integer(entries.Count(entry => entry.Medal == medal), NumberFormatting.XTimes);
        _empty.Node.SetActive(entries.Length == 0);
        // Both texts get the same two arguments, though the key for the month names only the
        // first.
        _empty.LocalizedString = Localization.Format(
            Localization.Key(
                tab == JournalTab.AllTime
                    ? "you_have_not_earned_any_0_yet_tap_on_1_button_below_to_learn_how_to_earn_them"
                    : "you_have_not_earned_any_0_this_month_yet"),
            Localization.PluralKey("medal", 2), Localization.Key("how_to_get_medals"));
        _list.Show(journal, entries);
    }
}
