/*
 * Tests how a recycling list of cards tracks which ones have been seen and leads to those still
 * new. The constructor lays out ten cards in a headless app and steps once, then each test
 * subscribes the list, scrolls it and steps before reading counts. The nested list treats each
 * card as new content and counts the cards it is told to remember.
 */
namespace Brambleholt.Tests.Ui;

public sealed class NewContentTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    private readonly CardList _list;

    public NewContentTests()
    {
        var content = new Node("Content");
        _list = new CardList { Content = content.RequireBox(), ViewTemplate = new Template<Picture>(() => new Node("Card", new Picture()).Get<Picture>()!) };
        // A view 250 high over cards of 100 shows two and a half of them.
        _app.Root.Add(new Node("List", _list) { content }.Sized(100f, 250f));
        _list.Initialize([.. Enumerable.Range(0, 10).Select(i => new Card(isLocked: i == 1))]);
        _app.Step();
    }

    [Fact]
    public void A_card_counts_as_seen_when_all_of_it_was_in_view()
    {
        var seen = 0;
        _list.OnElementSeenEvent += () => seen++;
        _list.Subscribe();
        // Two whole cards, of which one is locked, and half a third.
        Assert.Equal([true, true, false], _list.Elements!.Take(3).Select(card => card.HasBeenSeen));
        // Two cards are marked as seen, yet the event came once, as one of them is locked.
        Assert.Equal((0, 1), (_list.GetNewElementsUntil(ascending: false), seen));
        Assert.Equal(8, _list.GetNewElementsUntil(ascending: true));

        _list.Unsubscribe();
        Assert.Equal(2, _list.Remembered);
    }

    [Fact]
    public void The_arrows_lead_to_the_nearest_new_card()
    {
        _list.Subscribe();
        // Zero is the lower end. The jump passes over the cards between, which stay new.
        _list.ScrollToNormalizedPosition(Vector2.Zero);
        _app.Step();
        Assert.Equal(0, _list.GetNewElementsUntil(ascending: true));

        // Back where all have been seen, the arrows must still turn round.
        var changes = 0;
        _list.FocusMovedEvent += () => changes++;
        _list.ScrollToNormalizedPosition(Vector2.UnitY);
        _app.Step();
        Assert.Equal((1, 0), (changes, _list.GetNewElementsUntil(ascending: false)));
        _list.ScrollToNormalizedPosition(Vector2.Zero);
        _app.Step();

        var before = _list.GetNewElementsUntil(ascending: false);
        _list.ScrollToNearestNewElement(ascending: false);
        // The scroll takes time, so it gets 90 steps before the count is compared.
        _app.Step(times: 90);
        Assert.True(_list.GetNewElementsUntil(ascending: false) < before);
    }

    public void Dispose() => _app.Dispose();

    private sealed class Card(bool isLocked) : NewContentItemElement(new Vector2(100f, 100f), isLocked);

    private sealed class CardList : NewContentRecyclerScrollRect<Card, Picture>
    {
        public int Remembered { get; private set; }

        protected override bool IsNewContent(Card element) => true;

        protected override void SetElementSeen(Card element) => Remembered++;
    }
}
