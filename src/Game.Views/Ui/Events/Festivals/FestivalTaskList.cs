/*
 * Lists a festival's tasks in two columns, today's and the ongoing ones, with a boost row beneath,
 * or shows a closing card once no more event currency can be earned. Show fills everything from
 * the festival and has to be called again when its tasks change. Rows are kept and reused from one
 * Show to the next, and Forget releases what they, the timer and the boost row hold.
 */
namespace Brambleholt.Ui;

/// <summary>What a festival asks for: today's tasks, those that follow each other, and a film that makes everything count more.</summary>
internal sealed class FestivalTaskList
{
    private const float Gap = 6f;

    /// <summary>
    /// Runs parallel to the festival's list of all tasks: the row at index i shows the task at
    /// index i, whichever column it stands in.
    /// </summary>
    private readonly List<FestivalTaskRow> _rows = [];
    private readonly Node _today = Kit.Column("Today", Gap);
    private readonly Node _always = Kit.Column("Always", Gap);
    private readonly RoutineActionView _midnight = EventTimer.Build("new_tasks_in_x");
    private readonly OMBText _discards = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18);
    private readonly OMBText _done = Kit.Text("festival_all_reached", FontSize.Size30, TextStyleType.BrownDefault, minSize: FontSize.Size18);
    private readonly OMBText _lastUse = Kit.Text(FontSize.Size22, TextStyleType.BrownLightDefault, minSize: FontSize.Size18);
    private readonly Node _doneCard;
    private readonly Node _list;
    private readonly FestivalBoostRow _boost = new();
    private MilestonesEvent? _festival;

    public FestivalTaskList()
    {
        var discards = new Node("Discards", Kit.Panel("pill")) { new Node("Text", _discards).Filling(16f, 2f, 16f, 0f) };
        _list = Kit.Column("List", Gap, Heading("festival_today", _midnight.Node), _today, Heading("festival_always", discards), _always, _boost.Node.Fixed(QuestRow.Width, 82f));
        _doneCard = new Node("Done", Kit.Panel("card/rare"))
        {
            new Node("Text", _done).AlongTop(44f, 20f, 24f, 24f),
            new Node("LastUse", _lastUse).AlongBottom(56f, 12f, 24f, 24f),
        }.Sized(640f, 140f).At(TextAnchor.UpperCenter, 0f, -160f);
        // List and closing card share one area, so Show must leave just one of them active. The
        // strip of TabsHeight stays free for the popup's tabs.
        Node = new Node("Tasks") { _list.Filling(), _doneCard }.Filling(0f, MilestonesEventPopup.TabsHeight, 0f, 0f);
    }

    public Node Node { get; }

    public void Show(MilestonesEvent festival)
    {
        _festival = festival;
        // Rows are made only for places that have none yet. With four rows and six tasks, tasks 4
        // and 5 each add one, and whether that task is ongoing decides the column.
        var tasks = festival.Tasks;
        while (_rows.Count < tasks.All.Count) AddRow(tasks.All[_rows.Count].IsOngoing ? _always : _today);
        for (var i = 0; i < tasks.All.Count; i++) _rows[i].Show(festival, tasks.All[i]);
        // The same condition, once plain and once negated, so that list and card can't both be
        // visible.
        _list.SetActive(festival.CanEarnEventCurrency);
        _doneCard.SetActive(!festival.CanEarnEventCurrency);
        _lastUse.LocalizedString = festival.LastUse ?? Localization.LiteralEmpty;
        // The number is used twice: to choose the plural form of the sentence, and as the figure
        // put into it.
        _discards.LocalizedString = Localization.Format(Localization.PluralKey("festival_changes_left", tasks.DiscardsLeft), Localization.Integer(tasks.DiscardsLeft));
        _midnight.Show(tasks.Midnight, updateObject: false);
        _boost.Show(festival.Boosts);
    }

    public void Forget()
    {
        // Makes a repeated call, or one before any Show, do nothing.
        if (_festival is null) return;
        _festival = null;
        _midnight.Hide(updateObject: false);
        _boost.Forget();
        foreach (var row in _rows) row.Forget();
    }

    /// <summary>Festivals may differ in their tasks, but only one is shown at a time.</summary>
    private void AddRow(Node list)
    {
        // The column is settled here for good; later calls of Show change only what the row
        // displays.
        var row = new FestivalTaskRow();
        _rows.Add(row);
        list.Add(row.Node);
    }

    /// <summary>
    /// Builds a line with the title in a pill on the left and a given node on the right, here the
    /// timer or the number of changes left. It resizes and places that node itself, so callers
    /// needn't.
    /// </summary>
    private static Node Heading(string textKey, Node extra) => new Node(textKey)
    {
        new Node("Name", Kit.Panel("pill"))
        {
            new Node("Text", Kit.Text(textKey, FontSize.Size22, TextStyleType.BrownDefault, minSize: FontSize.Size18))
                .Filling(16f, 2f, 16f, 0f),
        }.Sized(330f, 36f).At(TextAnchor.MiddleLeft, 4f),
        extra.Sized(330f, 36f).At(TextAnchor.MiddleRight, -4f),
    }.InReadingOrder().Fixed(QuestRow.Width, 36f);
}
