/*
 * Checks in which order PopupManager opens, stacks, queues and closes requests, without any view.
 * The constructor turns four of the manager's events into lines of one list, where the first test
 * reads their order. The other tests ask the manager what is on top, open or requested. Requests
 * are notes that carry a name, and whose validity a test can take away after they have been
 * queued.
 */
using Brambleholt.Ui;

namespace Brambleholt.Tests.Ui;

public class PopupManagerTests
{
    private readonly PopupManager _popups = new();
    private readonly List<string> _pages = [];

    public PopupManagerTests()
    {
        _popups.PopupOpenedEvent += request => _pages.Add($"opened {request}");
        _popups.CurrentPopupChangedEvent += request => _pages.Add($"top {request}");
        _popups.PopupClosedEvent += (request, _) => _pages.Add($"closed {request}");
        _popups.PopupSequenceUpdatedEvent += () => _pages.Add("updated");
    }

    /// <summary>
    /// With enqueue false it may open at once; with true it waits for its turn. The name serves as
    /// text in the list of events.
    /// </summary>
    private sealed class Note(string name, bool enqueue = false, bool firstInQueue = false)
        : PopupRequest(enqueue, firstInQueue: firstInQueue)
    {
        public bool Valid { get; set; } = true;

        public override bool IsValid => Valid;

        public override string ToString() => name;
    }

    [Fact]
    public void A_popup_opens_at_once_when_nothing_is_open_and_waits_otherwise()
    {
        var first = new Note("first");
        _popups.RequestSinglePopup(first);
        _popups.RequestSinglePopup(new Note("second"));
        // The second request raises no event while the first is open. After the close everything
        // follows in one go, and "updated" comes once, at the end.
        Assert.Equal(["opened first", "top first", "updated"], _pages);

        _pages.Clear();
        _popups.ClosePopup(first);
        Assert.Equal(["closed first", "opened second", "top second", "updated"], _pages);
    }

    [Fact]
    public void Follow_ups_stack_on_the_active_sequence_or_wait_for_the_next_step()
    {
        var bottom = new Note("bottom");
        var top = new Note("top");
        _popups.RequestSinglePopup(bottom);
        _popups.RequestInActiveSequence(top);
        Assert.Equal(top, _popups.TopPopupRequest);

        // A request to be enqueued doesn't stack, so the count stays at two: bottom and top.
        // Closing the top lets it take that place, while the bottom one stays open beneath.
        _popups.RequestInActiveSequence(new Note("later", enqueue: true));
        Assert.Equal(2, _popups.OpenedPopupRequests.Count);
        _popups.ClosePopup(top);
        Assert.Equal("later", _popups.TopPopupRequest?.ToString());
        Assert.Contains(bottom, _popups.OpenedPopupRequests);
    }

    [Fact]
    public void What_has_become_pointless_is_skipped_and_the_impatient_come_first()
    {
        var open = new Note("open");
        _popups.RequestSinglePopup(open);
        var sequence = new PopupSequence();
        var stale = new Note("stale", enqueue: true, firstInQueue: true);
        sequence.AddRequest(new Note("patient", enqueue: true));
        sequence.AddRequest(new Note("impatient", enqueue: true, firstInQueue: true));
        sequence.AddRequest(stale);
        _popups.RequestSequence(sequence);

        // It becomes invalid after it was queued, so validity has to be checked when its turn
        // comes. "patient" was added before "impatient" and still waits behind it.
        stale.Valid = false;
        _popups.ClosePopup(open);
        Assert.Equal(["impatient"], _popups.OpenedPopupRequests.Select(request => request.ToString()));
    }

    [Fact]
    public void Closing_a_sequence_leaves_the_others_and_later_members_go_alone()
    {
        var own = new Note("own");
        var stranger = new Note("stranger");
        _popups.RequestSinglePopup(own);
        _popups.RequestInActiveSequence(stranger);
        var sequence = own.ParentPopupSequence;
        // Moves the stranger out of the sequence in which it was opened, so closing that sequence
        // must spare it.
        stranger.ParentPopupSequence = new PopupSequence();
        _popups.ClosePopupSequence(sequence);
        Assert.Equal([stranger], _popups.OpenedPopupRequests);

        var late = new Note("late");
        // The sequence is closed by now, but the request isn't lost: it stays requested, and waits
        // as long as the stranger is on top.
        _popups.RequestInSequence(sequence, late);
        Assert.True(_popups.IsPopupRequested(late));
        Assert.False(_popups.IsPopupOpened<Note>() && _popups.TopPopupRequest == late);
    }

    [Fact]
    public void A_popup_hides_the_lower_display_and_the_buttons_at_the_top_right_unless_told_otherwise()
    {
        // A note passes on no regions of its own, so these flags are the default of PopupRequest.
        var hidden = new HUDRegionFlags(new Note("any").HiddenHudRegion.Flags);
        Assert.True(hidden.Contains(HUDRegionType.ShopButton) && hidden.Contains(HUDRegionType.SettingsButton));
        Assert.False(hidden.Contains(HUDRegionType.CurrencyBars));
    }
}
