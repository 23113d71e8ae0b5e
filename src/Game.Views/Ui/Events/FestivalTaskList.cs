/*
 * Shows the festival's current quests in a pool of rows, with the time until new ones and the
 * boost offer below. Show adds rows until there are enough and then fills them by position. Forget
 * lets go of the tasks and tells the timer, boost row and quest rows to do likewise, but keeps the
 * rows for the next Show.
 */
namespace Brambleholt.Ui;

/// <summary>What a festival asks for today. What somebody doesn't like, he may change for something else.</summary>
internal sealed class FestivalTaskList
{
    private readonly List<(QuestRow Row, OMBButton Discard)> _rows = [];
    private readonly Node _list = Kit.Column("List", 10f);
    private readonly FestivalBoostRow _boost = new();
    private readonly RoutineActionView _next = EventTimer.Build("new_tasks_in_x");
    private FestivalTasks? _tasks;

    public FestivalTaskList(Node back) => Node = new Node("Tasks")
    {
        _list.AlongTop(280f, 30f),
        _next.Node.Sized(360f, 46f).At(TextAnchor.UpperCenter, 0f, -322f),
        _boost.Node.Sized(QuestRow.Width, 82f).At(TextAnchor.UpperCenter, 0f, -386f),
        back.Sized(210f, 72f).At(TextAnchor.UpperCenter, 0f, -488f),
    }.Filling();

    public Node Node { get; }

    public void Show(MilestonesEvent festival)
    {
        var tasks = _tasks = festival.Tasks;
        while (_rows.Count < tasks.Quests.Count) AddRow();
        // Rows are never removed, so there may be more of them than quests. With five rows and
        // three quests, places 3 and 4 are switched off and skipped before the quest list is
        // indexed.
        foreach (var (place, (row, discard)) in _rows.Index())
        {
            row.Node.SetActive(place < tasks.Quests.Count);
            if (place >= tasks.Quests.Count) continue;
            var quest = tasks.Quests[place];
            row.Show(quest, quest.State == QuestState.Completed ? Localization.Key("quest_done") : null);
            discard.Node.SetActive(tasks.CanDiscard(quest));
        }

        _next.Show(tasks.NextProcess, updateObject: false);
        _boost.Show(festival.Boosts);
    }

    public void Forget()
    {
        _tasks = null;
        _next.Hide(updateObject: false);
        _boost.Forget();
        foreach (var (row, _) in _rows) row.Forget();
    }

    private void AddRow()
    {
        var (place, row, discard) = (_rows.Count, QuestRow.Build(static quest => quest.Collect()), Kit.SignButton("Discard", ButtonStyleType.EditButton, "turn", 46f));
        row.Node.Add(discard.Node.At(TextAnchor.UpperLeft, -16f, 8f).AtReadingSide());
        // The place is fixed when the row is made, but the quest is looked up on the click, so the
        // button discards whatever quest stands there by then. After Forget it does nothing.
        discard.Clicked += () => _tasks?.Discard(_tasks.Quests[place]);
        _rows.Add((row, discard));
        _list.Add(row.Node);
    }
}
