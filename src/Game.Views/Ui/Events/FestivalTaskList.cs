namespace Brambleholt.Ui;

/// <summary>What a festival asks for today.</summary>
internal sealed class FestivalTaskList
{
    private readonly List<QuestRow> _rows = [];
    private readonly Node _list = Kit.Column("List", 10f);
    private readonly RoutineActionView _next = EventTimer.Build("new_tasks_in_x");

    public FestivalTaskList(Node back) => Node = new Node("Tasks")
    {
        _list.AlongTop(280f, 30f),
        _next.Node.Sized(360f, 46f).At(TextAnchor.UpperCenter, 0f, -330f),
        back.Sized(210f, 72f).At(TextAnchor.UpperCenter, 0f, -400f),
    }.Filling();

    public Node Node { get; }

    public void Show(FestivalTasks tasks)
    {
        while (_rows.Count < tasks.Quests.Count)
        {
            var row = QuestRow.Build(static quest => quest.Collect());
            _rows.Add(row);
            _list.Add(row.Node);
        }

        foreach (var (place, row) in _rows.Index())
        {
            row.Node.SetActive(place < tasks.Quests.Count);
            if (place >= tasks.Quests.Count) continue;
            var quest = tasks.Quests[place];
            row.Show(quest, quest.State == QuestState.Completed ? Localization.Key("quest_done") : null);
        }

        _next.Show(tasks.ResetProcess, updateObject: false);
    }

    public void Forget()
    {
        _next.Hide(updateObject: false);
        foreach (var row in _rows) row.Forget();
    }
}
