/*
 * Lists today's quests below a bar that counts towards the bonus for doing enough of them. Opening
 * subscribes to the quest manager and to the availability of films, and either one redraws the
 * whole popup through Refresh. Quest rows are kept and filled again, while the bonus icons are
 * rebuilt each time. Release undoes the subscriptions, stops the timer and lets the rows go.
 */
namespace Brambleholt.Ui;

/// <summary>What the Park Office asks for today, and what there is for doing most of it.</summary>
public sealed class DailyQuestsPopup : Popup<DailyQuestsPopupRequest>
{
    private const float ListHeight = 318f;
    private const float BonusWidth = 210f;

    private readonly List<QuestRow> _rows = [];
    private readonly Node _list;
    private readonly Node _bonus = Kit.Row("Bonus", 8f);
    private readonly OMBText _text = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);

    public DailyQuestsPopup() : base(new PopupShell("DailyQuestsPopup", 990f, 0f, "today"))
    {
        Shell.AddPurse();
        (var area, _list) = Kit.ScrollColumn("Tasks", 8f);
        Scrolling = area.Get<DynamicScrollRect>()!;
        Timer = new DateTimeFormatTimerView { TimerLabel = Kit.Text(FontSize.Size22, TextStyleType.BrownLightDefault, TextAnchor.MiddleRight, FontSize.Size18) };
        Shell.FitHeight(
            12f, Tabs.Node,
            Kit.Row(
                "Most", 14f,
                Kit.Column(
                    "Bar", 4f,
                    new Node("Texts")
                    {
                        new Node("Text", _text).Filling(0f, 0f, 260f, 0f),
                        new Node("Timer", Timer.TimerLabel, Timer).Filling(400f, 0f, 0f, 0f),
                    }.InReadingOrder().Fixed(660f, 28f),
                    Progress.Node.Fixed(660f, 36f)),
                _bonus.Fixed(BonusWidth, 64f)),
            area.Fixed(QuestRow.Width + 14f, ListHeight));
    }

    public QuestTabs Tabs { get; } = QuestTabs.Build(QuestTab.Today);

    public ProgressBarWithText Progress { get; } = Kit.ProgressBar("Progress", "gold", TextFormat.CurrentAndMax);

    public DateTimeFormatTimerView Timer { get; }

    public DynamicScrollRect Scrolling { get; }

    public override string AnalyticsScreenName => "daily_goals";

    protected override void OnPopupOpen(PopupRequest request)
    {
        Game.DailyQuestsManager.ChangedEvent += Refresh;
        Game.VideoAds1Manager.AvailabilityChangedEvent += Refresh;
        Refresh();
        // Set on opening only; Refresh leaves it alone, so collecting a quest doesn't throw the
        // player back to the start of the list.
        Scrolling.NormalizedPosition = Vector2.UnitY;
    }

    protected override void Release()
    {
        Game.DailyQuestsManager.ChangedEvent -= Refresh;
        Game.VideoAds1Manager.AvailabilityChangedEvent -= Refresh;
        Timer.StopTimer();
        // Rows outlive the opening, so each is told to let go of what it was showing.
        foreach (var row in _rows) row.Forget();
    }

    private void Refresh()
    {
        var manager = Game.DailyQuestsManager;
        Tabs.Show(Game);
        // Without an end time the timer isn't started or changed.
        if (manager.EndTimestampUTC is { } end) Timer.StartTimer(end, "new_tasks_in_x");
        _text.LocalizedString = Localization.Key(manager.IsBonusPaid ? "daily_bonus_received" : "daily_bonus_for_most");
        // Capped, because more quests can be done than the bonus asks for: with 5 needed and 6
        // done it shows 5 of 5.
        Progress.SetProgress(Math.Min(manager.CompletedCount, manager.QuestsForBonus), manager.QuestsForBonus);
        foreach (var old in _bonus.Children.ToArray()) old.Destroy();
        // Once paid, a check mark stands where the reward was.
        if (manager.IsBonusPaid) _bonus.Add(new Node("Done", Kit.Icon("ui/sign/check")).Fixed(52f, 52f));
        else foreach (var gift in RewardRow.BuildAll(new Reward(new CurrenciesRewardOption(manager.Bonus)), BonusWidth)) _bonus.Add(gift);

        // Rows are only ever added, up to the largest number of quests seen; Show gives them their
        // quest later, so a row isn't bound to one.
        while (_rows.Count < manager.Quests.Count)
        {
            _rows.Add(QuestRow.Build(static quest => quest.Collect()));
            _list.Add(_rows[^1].Node);
        }

        // What can be done comes first, what is over last.
        var quests = manager.Quests.OrderBy(quest => GetPlace(manager, quest));
        // Runs over the rows, not the quests, so that rows left from a longer list are hidden.
        for (var i = 0; i < _rows.Count; i++)
        {
            _rows[i].Node.SetActive(i < quests.Count);
            // Only a locked quest gets the action that explains how to earn levels; for others it
            // is null.
            if (i < quests.Count) _rows[i].Show(quests[i], GetHint(manager, quests[i]), earnLevel: manager.IsUnlocked(quests[i]) ? null : EarnLevel);
        }
    }

    private void EarnLevel() => PopupManager.RequestInActiveSequence(new XPInfoPopupRequest());

    /// <summary>
    /// Lower comes first: ready to collect 0, in progress 1, locked 2, the rest 3. The lock is
    /// checked before the state, so a locked quest is placed at 2 whatever its state.
    /// </summary>
    private static int GetPlace(DailyQuestsManager manager, Quest quest) =>
        !manager.IsUnlocked(quest) ? 2 : quest.State switch { QuestState.Achieved => 0, QuestState.InProgress => 1, _ => 3 };

    /// <summary>
    /// A locked quest names the level it needs, a completed one says so, and the others have no
    /// hint.
    /// </summary>
    private static ILocalizedString? GetHint(DailyQuestsManager manager, Quest quest) =>
        !manager.IsUnlocked(quest) ? Localization.Format(Localization.Key("unlocks_at_level_x"), Localization.Integer(DailyQuestsManager.GetUnlockLevel(quest)))
        : quest.State == QuestState.Completed ? Localization.Key("quest_done") : null;
}
