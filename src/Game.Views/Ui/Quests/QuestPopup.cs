/*
 * Lists the challenges as rows, with a bar above for the points that lead to a chest. Refresh is
 * the one place that fills the window: it runs on opening and at each ChangedEvent, and reuses the
 * rows it already has. A row's button leads to Collect, which has the manager pay and then looks
 * at whether a chest has come up.
 */
namespace Brambleholt.Ui;

/// <summary>The ladders without end, and the chest that their steps bring together.</summary>
public sealed class QuestPopup : Popup<QuestPopupRequest>
{
    private const float ListHeight = 318f;

    private readonly List<QuestRow> _rows = [];
    private readonly Node _list;

    public QuestPopup() : base(new PopupShell("QuestPopup", 990f, 0f, "challenges"))
    {
        Shell.AddPurse();
        (var area, _list) = Kit.ScrollColumn("Challenges", 8f);
        Scrolling = area.Get<DynamicScrollRect>()!;
        Shell.FitHeight(
            12f, Tabs.Node,
            Kit.Row(
                "Chest", 14f,
                Kit.Column(
                    "Bar", 4f,
                    new Node("Text", Kit.Text("challenges_bring_a_chest", FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18)).Fixed(720f, 28f),
                    Points.Node.Fixed(720f, 36f)),
                new Node("Picture", Kit.Icon("chest/Challenge")).Fixed(92f, 64f)),
            area.Fixed(QuestRow.Width + 14f, ListHeight));
    }

    public QuestTabs Tabs { get; } = QuestTabs.Build(QuestTab.Challenges);

    public ProgressBarWithText Points { get; } = Kit.ProgressBar("Points", "gold", TextFormat.CurrentAndMax);

    public DynamicScrollRect Scrolling { get; }

    public override string AnalyticsScreenName => "quests";

    protected override void OnPopupOpen(PopupRequest request)
    {
        Game.ChallengesManager.ChangedEvent += Refresh;
        Refresh();
        // The top of the list. Set only on opening, so a refresh after collecting leaves the
        // player where he had scrolled to.
        Scrolling.NormalizedPosition = Vector2.UnitY;
    }

    protected override void Release()
    {
        Game.ChallengesManager.ChangedEvent -= Refresh;
        // Unbinds the rows, so that the next opening binds them afresh, even to the same quests.
        foreach (var row in _rows) row.Forget();
    }

    /// <summary>A full bar brings a chest, which takes this window's place. If more is due, the player comes back afterwards.</summary>
    private void Collect(Quest quest)
    {
        Game.ChallengesManager.Collect(quest);
        // Has to follow the collecting, since that is what may bring the chest to the top and
        // lower the count of what is still due.
        if (PopupManager.TopPopupRequest is ChestPopupRequest && Game.ChallengesManager.AchievedCount > 0) PopupManager.RequestInActiveSequence(new QuestPopupRequest());
    }

    /// <summary>What can be collected stands above, so that nobody has to look for it.</summary>
    private void Refresh()
    {
        var manager = Game.ChallengesManager;
        Tabs.Show(Game);
        Points.SetProgress(manager.Points, manager.Properties.PointsRequiredForReward);
        var quests = manager.GetSorted();
        // Rows are added but never removed. If five quests become three, the last two rows are
        // hidden below and wait for later use.
        while (_rows.Count < quests.Count)
        {
            _rows.Add(QuestRow.Build(Collect));
            _list.Add(_rows[^1].Node);
        }

        for (var i = 0; i < _rows.Count; i++) _rows[i].Node.SetActive(i < quests.Count);
        // The cast expects each quest from this manager to have a ChallengeTarget; another kind of
        // target would throw here.
        for (var i = 0; i < quests.Count; i++) _rows[i].Show(quests[i], extra: (Sprites.Get("ui/sign/trophy"), ((ChallengeTarget)quests[i].Target).Points));
    }
}
