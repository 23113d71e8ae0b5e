/*
 * Shows one slot of a festival's task list in either of two states: the quest itself, or a waiting
 * card with a countdown, a film button and a pass offer. Show picks the state from whether the
 * task has a quest and keeps festival and task in fields. The buttons are wired once in the
 * constructor and read those fields when clicked, so Forget, which clears them, also makes later
 * clicks do nothing.
 */
namespace Brambleholt.Ui;

/// <summary>A festival's task: its quest, or how long there is none. What somebody doesn't like, he may change for something else.</summary>
internal sealed class FestivalTaskRow
{
    private readonly QuestRow _quest = QuestRow.Build(static quest => quest.Collect());
    private readonly OMBButton _discard = Kit.SignButton("Discard", ButtonStyleType.EditButton, "turn", 46f);
    private readonly RoutineActionView _pause = EventTimer.Build("festival_next_task");
    private readonly OMBButton _skip = Kit.Button("NoPause", ButtonStyleType.RectangleRoundedGold, "gold_pass", FontSize.Size22);
    private readonly OMBButton _film = FilmButton.BuildSmall("Film");
    private readonly Node _waiting;
    private MilestonesEvent? _festival;
    private FestivalTask? _task;

    public FestivalTaskRow()
    {
        _waiting = new Node("Waiting", Kit.Panel("card/plain"))
        {
            _pause.Node.Sized(390f, 44f).At(TextAnchor.MiddleLeft, 20f),
            _film.Node.Sized(76f, 58f).At(TextAnchor.MiddleRight, -254f),
            _skip.Node.Sized(230f, 58f).At(TextAnchor.MiddleRight, -16f),
        }.InReadingOrder().Filling();
        Node = new Node("Task") { _quest.Node.Filling(), _waiting, _discard.Node.At(TextAnchor.UpperLeft, -16f, 8f).AtReadingSide() }.Fixed(QuestRow.Width, QuestRow.Height);
        // Show and Forget set _festival and _task together, so the null check on the festival also
        // covers _task!. Setting one without the other would break that.
        _discard.Clicked += () => _festival?.Tasks.Discard(_task!);
        _skip.Clicked += () => _festival?.OfferGoldPass();
        _film.Clicked += () => _festival?.Tasks.WatchFilm(_task!);
    }

    public Node Node { get; }

    public void Show(MilestonesEvent festival, FestivalTask task)
    {
        (_festival, _task) = (festival, task);
        _quest.Node.SetActive(task.Quest is not null);
        _waiting.SetActive(task.Quest is null);
        _discard.Node.SetActive(festival.Tasks.CanDiscard(task));
        if (task.Quest is { } quest)
        {
            _pause.Hide(updateObject: false);
            _quest.Show(quest, quest.State == QuestState.Completed ? Localization.Key("quest_done") : null);
            return;
        }

        // Only a task without a quest gets here. Each branch lets go of the other state's view
        // before filling its own, since a row may change from one to the other between two calls.
        _quest.Forget();
        _pause.Show(task.Pause, updateObject: false);
        _skip.Node.SetActive(!festival.IsGoldPassPurchased);
        _film.Node.SetActive(festival.Tasks.IsFilmOffered(task));
    }

    public void Forget()
    {
        (_festival, _task) = (null, null);
        _pause.Hide(updateObject: false);
        _quest.Forget();
    }
}
