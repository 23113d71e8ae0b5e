/*
 * Shows journal entries in a recycled list, where entries that would read the same share one row.
 * JournalList groups the entries into elements, and views made from the template are filled with
 * them as they are needed. An element that was seen has its entries marked as read in the journal.
 * Show must come first, as it sets the journal that the other methods use.
 */
namespace Brambleholt.Ui;

/// <param name="entries">All that say the same of one day.</param>
public sealed class JournalItemElement(IReadOnlyList<JournalEntry> entries)
    : NewContentItemElement(new Vector2(JournalItemView.Width, JournalItemView.Height), isLocked: false)
{
    public IReadOnlyList<JournalEntry> Entries => entries;

    /// <summary>
    /// One unread entry is enough to mark the whole row as new.
    /// </summary>
    public bool IsUnread => entries.Any(static entry => entry.IsUnread);
}

/// <summary>A day to remember: its medal, what it was about, and when.</summary>
public sealed class JournalItemView : Component
{
    public const float Width = 770f;
    public const float Height = 86f;

    /// <summary>
    /// The view's parts are its own fields, so Show can refill a recycled view without searching
    /// for nodes.
    /// </summary>
    public static readonly Template<JournalItemView> Template = new(() =>
    {
        var view = new JournalItemView();
        _ = new Node("Entry", view._card, view)
        {
            new Node("Medal", view._medal).Sized(52f, 60f).At(TextAnchor.MiddleLeft, 12f),
            new Node("Picture", view._picture).Sized(72f, 62f).At(TextAnchor.MiddleLeft, 72f),
            new Node("Text", view._text).Filling(156f, 29f, 92f, 3f),
            new Node("Date", view._date).Filling(156f, 3f, 92f, 56f),
            view._new.Sized(70f, 34f).At(TextAnchor.MiddleRight, -12f),
        }.InReadingOrder();
        return view;
    });

    private readonly Picture _card = Kit.Panel("card/plain");
    private readonly Picture _medal = Kit.Icon();
    private readonly Picture _picture = Kit.Icon();
    private readonly OMBText _text = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault, TextAnchor.MiddleLeft, FontSize.Size18);
    private readonly OMBText _date = Kit.Text(FontSize.Size18, TextStyleType.BrownLightDefault, TextAnchor.MiddleLeft);
    private readonly Node _new = new("New", Kit.Panel("button/red/small"))
    {
        new Node("Text", Kit.Text("new", FontSize.Size22, TextStyleType.BordeauxSh, minSize: FontSize.Size18)).Filling(6f, 4f, 6f, 1f),
    };

    /// <summary>
    /// Sets every part anew, since a recycled view still carries its last element. The first entry
    /// can speak for all, because they share day, medal and text; three alike show the text once
    /// with their count in brackets.
    /// </summary>
    public void Show(JournalItemElement element)
    {
        var entry = element.Entries[0];
        _medal.Sprite = MedalPictures.Get(entry.Medal);
        _picture.Sprite = MedalPictures.Get(entry);
        _text.LocalizedString = element.Entries.Count == 1
            ? entry.Text
            : Localization.Format("{0} ({1})", entry.Text, Localization.Integer(element.Entries.Count, NumberFormatting.XTimes));
        _date.LocalizedString = Localization.Date(entry.Timestamp);
        _new.SetActive(element.IsUnread);
    }
}

/// <summary>The journal, the newest day first. Whatever has been seen isn't new any more.</summary>
public sealed class JournalList : NewContentRecyclerScrollRect<JournalItemElement, JournalItemView>
{
    private JournalManager? _journal;

    public void Show(JournalManager journal, IEnumerable<JournalEntry> entries)
    {
        // Ends an earlier showing first, so that the list is never initialized or subscribed twice
        // when the tab changes.
        Hide();
        _journal = journal;
        // The key holds translated strings, so entries are compared by what the player reads.
        // Groups come in the order of their first entry, so the order of the caller is kept.
        Initialize([
            .. entries.GroupBy(static entry => (Localization.Translate(Localization.Date(entry.Timestamp)), entry.Medal, Localization.Translate(entry.Text)))
                .Select(static alike => new JournalItemElement([.. alike])),
        ]);
        ScrollToNormalizedPosition(Beginning);
        Subscribe();
    }

    /// <summary>
    /// Leaves the entries as they are, read or not; only Close marks the rest as read. Calling it
    /// again does nothing.
    /// </summary>
    public void Hide()
    {
        if (!IsInitialized) return;
        Unsubscribe();
        Deinitialize();
    }

    /// <summary>
    /// Marks the whole journal as read, even entries that were never scrolled into view, but only
    /// if the list was showing.
    /// </summary>
    public void Close()
    {
        if (!IsInitialized) return;
        Hide();
        _journal!.SetAllRead();
    }

    protected override bool IsNewContent(JournalItemElement element) => element.IsUnread;

    protected override void SetElementSeen(JournalItemElement element)
    {
        // The row stands for all its entries; marking just the first would leave it new.
        foreach (var entry in element.Entries) _journal!.SetRead(entry);
    }

    protected override void InitializeElementView(JournalItemView view, JournalItemElement element)
    {
        view.Show(element);
        base.InitializeElementView(view, element);
    }
}
