/*
 * Exercises the recycling list at two levels: the layout calculation alone, and a live list that
 * is scrolled inside a headless app. Build wires a small concrete list to a view template and a
 * viewport size, and Make supplies equally sized entries numbered from zero. The live tests then
 * initialize the list, scroll it and ask which entries have views and where those lie. Expected
 * counts follow from viewport size divided by entry size.
 */
namespace Brambleholt.Tests.Ui;

public sealed class RecyclerTests : IDisposable
{
    private readonly HeadlessApp _app = new();

    public void Dispose()
    {
        // One test switches to Arabic, and the culture would otherwise carry over into later
        // tests.
        Localization.Reset();
        _app.Dispose();
    }

    private sealed record Entry(int Number, Vector2 Size) : IRecyclerElement;

    private sealed class EntryView : Component
    {
        public Entry? Entry { get; set; }
    }

    private sealed class EntryList : RecyclerScrollRect<Entry, EntryView>
    {
        protected override void InitializeElementView(EntryView view, Entry element) => view.Entry = element;

        /// <summary>
        /// A released view drops its entry, so a view that stayed active after its release would
        /// fail where the tests read the numbers of active children.
        /// </summary>
        protected override void DeinitializeElementView(EntryView view) => view.Entry = null;
    }

    private EntryList Build(RecyclerLayout layout, Vector2 view)
    {
        var content = new Node("Content");
        var made = 0;
        // The template runs this for each view it creates, and the captured counter gives every
        // node its own name.
        var template = new Template<EntryView>(() =>
        {
            var entry = new EntryView();
            _ = new Node($"Entry{made++}", new Picture(), entry);
            return entry;
        });
        var root = new Node("List", new Picture()) { content };
        content.RequireBox();
        root.RequireBox().SizeDelta = view;
        var list = new EntryList { Content = content.RequireBox(), ViewTemplate = template, Layout = layout };
        root.Add(list);
        _app.Root.Add(root);
        return list;
    }

    private static Entry[] Make(int count, float width, float height) =>
        [.. Enumerable.Range(0, count).Select(number => new Entry(number, new Vector2(width, height)))];

    /// <summary>
    /// Positions count from the content's top centre. Five entries in two columns make three rows,
    /// so the size is 200 + 20 by 150 + 40. The last entry starts the third row: x is -110 + 10 =
    /// -100, and its lower edge is at -(20 + 3 * 50) = -170.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 120, 90, -50, -70)]
    [InlineData(5, 2, 220, 190, -100, -170)]
    public void Entries_hang_from_the_top(int count, int columns, float width, float height, float lastX, float lastY)
    {
        var data = new RecyclerLayout { Cells = columns, Padding = new Insets(10f, 20f, 10f, 20f) }.Calculate(Make(count, 100f, 50f));
        Assert.Equal((new Vector2(width, height), new Vector2(0.5f, 1f)), (data.Size, data.Anchor));
        Assert.Equal(new Rect(lastX, lastY, 100f, 50f), data.LayoutElements[^1].ElementRect);
    }

    [Fact]
    public void An_empty_column_still_has_its_gap()
    {
        // Four entries over three columns go two to a column, which leaves the third empty. It
        // adds no width but keeps its gap: 100 + 10 + 100 + 10 + 0 = 220.
        var layout = new RecyclerLayout { Cells = 3, LayoutDirection = LayoutDirection.TopToBottom, Spacing = new Vector2(10f, 0f) };
        Assert.Equal(new Vector2(220f, 100f), layout.Calculate(Make(4, 100f, 50f)).Size);
    }

    [Fact]
    public void A_list_of_ten_thousand_has_views_only_for_what_shows_and_scrolls_without_allocating()
    {
        var list = Build(new RecyclerLayout { Cells = 2 }, new Vector2(200f, 400f));
        var entries = Make(10_000, 100f, 50f);
        list.Initialize(entries);
        // Eight rows of 50 fill the height of 400, at two entries each. Between rows a ninth shows
        // in part, hence the upper bound of 18 below.
        Assert.Equal(16, list.VisibleCount);
        void ScrollThrough()
        {
            for (var i = 0; i < 200; i++)
            {
                list.ScrollToNormalizedPosition(new Vector2(0f, 1f - i / 200f));
                _app.Step();
            }
        }

        // The first pass runs unmeasured, so that one-time allocations such as creating views
        // don't count against the second.
        ScrollThrough();
        Assert.Equal(0, Allocations.Measure(ScrollThrough));
        Assert.InRange(list.VisibleCount, 16, 18);

        // Entry 5000 opens row 2500 and lands at the top, so the eight visible rows end with entry
        // 5015.
        Assert.Equal(5000, list.ScrollToElement(entries[5000])!.Entry!.Number);
        Assert.True(list.TryGetElementView(entries[5015], out _));
        Assert.False(list.TryGetElementView(entries[5016], out _));
        Assert.InRange(list.Content.Node.Children.Count, 16, 18);

        // Scrolling back five rows brings in 4990 to 4999 while 5000 to 5005 stay in view. The new
        // views must come before the remaining ones among the children, not after them.
        list.ScrollToElement(entries[4990]);
        var shown = list.Content.Node.Children.Where(child => child.Active).Select(child => child.Get<EntryView>()!.Entry!.Number).ToArray();
        Assert.Equal(shown.Order(), shown);
    }

    [Fact]
    public void A_short_list_rests_where_it_is_aligned()
    {
        var list = Build(new RecyclerLayout(), new Vector2(200f, 400f));
        list.Initialize(Make(2, 100f, 50f));
        // The content is 100 high in a view of 400, so centring it leaves (400 - 100) / 2 = 150
        // above.
        Assert.Equal(-150f, list.Content.AnchoredPosition.Y);
        Assert.Equal(2, list.VisibleCount);
    }

    [Fact]
    public void A_list_that_scrolls_sideways_begins_where_the_player_begins_to_read()
    {
        Localization.SetCulture(LanguageType.Arabic);
        var list = Build(new RecyclerLayout { ScrollDirection = ScrollDirection.Horizontal, LayoutDirection = LayoutDirection.TopToBottom }, new Vector2(400f, 50f));
        var entries = Make(100, 100f, 50f);
        list.Initialize(entries);
        list.ScrollToNormalizedPosition(list.Beginning);
        // Under Arabic entry 0 touches the right edge, at 400 - 100 = 300, and the fourth entry
        // ends the view at 0.
        Assert.Equal(300f, GetLeft(0));
        Assert.Equal(0f, GetLeft(3));
        // The offset moves entry 50 from 300 to 280. Entry 49 then shows its first 20 units at the
        // right and entry 53 is cut off at the left, so five have views.
        list.ScrollToElement(entries[50], new Vector2(20f, 0f));
        Assert.Equal((280f, 5), (GetLeft(50), list.VisibleCount));

        float GetLeft(int index)
        {
            Assert.True(list.TryGetElementView(entries[index], out var view));
            return view.Node.Box!.GetWorldSpaceRect().Left - list.Node.Box!.GetWorldSpaceRect().Left;
        }
    }

    [Fact]
    public void Scrolling_over_time_arrives_once_unless_something_else_moves_the_list()
    {
        var list = Build(new RecyclerLayout(), new Vector2(200f, 400f));
        var entries = Make(100, 100f, 50f);
        list.Initialize(entries);
        var arrivals = 0;
        list.ScrollToElementOverTime(entries[50], 0.5f, () => arrivals++);
        // Eight steps of 0.1 run past the duration of 0.5, so a callback repeated after arrival
        // would show in the count.
        _app.Step(0.1f, 8);
        Assert.Equal(1, arrivals);
        Assert.True(list.TryGetElementView(entries[50], out _));
        list.ScrollToElementOverTime(entries[0], 0.5f, () => arrivals++);
        // The immediate scroll cancels the one just started, whose callback must then not run even
        // after its time has passed.
        list.ScrollToElement(entries[20]);
        _app.Step(0.1f, 8);
        Assert.Equal(1, arrivals);
    }
}
