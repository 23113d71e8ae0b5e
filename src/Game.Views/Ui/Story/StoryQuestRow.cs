/*
 * A row in the story book for one quest, with picture, text, progress and the controls that fit
 * its state. The constructor builds the node tree around the row itself; Show fills it and may be
 * called again with another quest, which is how StoryChapterPopup reuses rows. The click handlers
 * read the quest shown last. The go button only raises an event and leaves the choice between a
 * lesson and the plain way to the listener, while the film button acts on the quest directly.
 */
namespace Brambleholt.Ui;

/// <summary>Something that the task asks for, with the way there.</summary>
public sealed class StoryQuestRow : Component
{
    public const float Width = 610f;

    private readonly Picture _card = Kit.Panel("card/common");
    private readonly Picture _picture = Kit.Icon();
    private readonly OMBText _text = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);
    private readonly ProgressBarWithText _progress = Kit.ProgressBar("Progress", "green", TextFormat.CurrentAndMax);
    private readonly OMBButton _go = Kit.Button("Go", ButtonStyleType.RectangleRoundedGreen, "goto");
    private readonly OMBButton _film = FilmButton.BuildSmall("Film");
    private readonly Node _done = new("Done", Kit.Icon("ui/sign/check"));
    private Quest? _quest;

    private StoryQuestRow()
    {
        // The node isn't kept in a variable: the row is handed to it as a component and reaches it
        // later through Node.
        _ = new Node("Quest", _card, this)
        {
            new Node("Picture", _picture).Sized(62f, 58f).At(TextAnchor.MiddleLeft, 14f),
            new Node("Text", _text).Sized(360f, 34f).At(TextAnchor.UpperLeft, 88f, -8f),
            _progress.Node.Sized(360f, 26f).At(TextAnchor.LowerLeft, 88f, 10f),
            _go.Node.Sized(130f, 54f).At(TextAnchor.MiddleRight, -14f),
            _film.Node.Sized(130f, 54f).At(TextAnchor.MiddleRight, -14f),
            _done.Sized(52f, 52f).At(TextAnchor.MiddleRight, -50f),
        }.InReadingOrder().Fixed(Width, 78f);
        _go.Clicked += OnGoClicked;
        // Reads the field at the click, so a reused row plays the film of its present quest;
        // before the first Show nothing happens.
        _film.Clicked += () => _quest?.WatchFilm();
    }

    /// <summary>The player asks to be shown how: a lesson may know better than the way alone.</summary>
    public event Action<Quest>? HelpWantedEvent;

    /// <summary>What a lesson points at; none once it is done.</summary>
    public Node? GoButton => _go.Node.ActiveInTree ? _go.Node : null;

    public static StoryQuestRow Build() => new();

    public void Show(Quest quest)
    {
        _quest = quest;
        // Any state but InProgress counts as done, so a quest shows its check mark and loses its
        // go button even before the task's reward is collected.
        var isDone = quest.State != QuestState.InProgress;
        _card.Sprite = Sprites.Get(isDone ? "ui/card/rare" : "ui/card/common");
        _picture.Sprite = QuestPictures.Get(quest.Properties);
        _text.LocalizedString = quest.Description;
        _progress.SetProgress(quest.Progress, quest.TargetAmount);
        // An unfinished quest that has no way to show gets no go button, and GoButton is then
        // null, so the popup's search passes on to the next row.
        _go.Node.SetActive(!isDone && quest.CanShowWay);
        _film.Node.SetActive(quest.HasFilm);
        _done.SetActive(isDone);
    }

    private void OnGoClicked()
    {
        // Before the first Show there is no quest, and the click is ignored; the same holds while
        // nobody listens.
        if (_quest is not null) HelpWantedEvent?.Invoke(_quest);
    }
}
