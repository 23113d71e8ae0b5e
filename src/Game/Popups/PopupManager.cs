namespace Brambleholt.Popups;

/// <summary>
/// The one queue through which every popup opens. One sequence is active at a time; its requests open one after another
/// or on top of each other, and the next sequence waits until nothing is open. The views listen to the events.
/// </summary>
public sealed class PopupManager : IReleasable
{
    private readonly List<PopupSequence> _waitingSequences = [];
    private readonly List<PopupRequest> _openedPopupRequests = [];

    /// <summary>They wait for the player's leisure.</summary>
    private readonly List<PopupSequence> _news = [];

    private int _holders;

    /// <summary>Another popup is on top now.</summary>
    public event Action<PopupRequest>? CurrentPopupChangedEvent;

    public event Action<PopupRequest>? PopupOpenedEvent;

    /// <summary>With whether it is to close without its animation.</summary>
    public event Action<PopupRequest, bool>? PopupClosedEvent;

    public event Action? PopupSequenceUpdatedEvent;

    public PopupSequence? ActivePopupSequence { get; private set; }

    /// <summary>In opening order: the last one is on top.</summary>
    public IReadOnlyList<PopupRequest> OpenedPopupRequests => _openedPopupRequests;

    public PopupRequest? PreviousPopupRequest { get; set; }

    /// <summary>Windows wait: the player watches something.</summary>
    public bool IsHeld => _holders > 0;

    /// <summary>The player is in somebody else's park: what speaks of his own waits until he is home.</summary>
    public bool IsVisiting
    {
        get;
        set
        {
            field = value;
            if (!value) TryOpenNextPopup();
        }
    }

    /// <summary>What waits for the player's leisure. What follows from it isn't among them.</summary>
    public IEnumerable<PopupRequest> News => _news.Select(static sequence => sequence.Peek()).OfType<PopupRequest>();

    public bool HasNews => _news.Exists(static sequence => sequence.HasNextRequest);

    public bool IsShowingPopup => _openedPopupRequests.Count > 0;

    public PopupRequest? TopPopupRequest => _openedPopupRequests.Count > 0 ? _openedPopupRequests[^1] : null;

    private IEnumerable<PopupSequence> AllWaiting => _waitingSequences.Concat(_news);

    /// <summary>The next window waits until everybody who has asked for that lets go.</summary>
    public void Hold() => _holders++;

    public void LetGo()
    {
        _holders--;
        TryOpenNextPopup();
    }

    /// <summary>For a popup that has nothing to do with what is showing.</summary>
    public void RequestSinglePopup(PopupRequest? request)
    {
        if (request is not null) RequestSequence(Begin(request));
    }

    /// <summary>For a popup that follows from the one that is showing.</summary>
    public void RequestInActiveSequence(PopupRequest? request)
    {
        if (request is null) return;
        if (ActivePopupSequence is { } sequence) sequence.AddRequest(request);
        else RequestSinglePopup(request);
    }

    /// <summary>
    /// For what nobody has asked for and nobody misses for a while. It waits until the player is at leisure, so that whoever comes home
    /// reaches his park.
    /// </summary>
    public void TellLater(PopupRequest? news)
    {
        if (news is not null) _news.Add(Begin(news));
    }

    /// <summary>The player has time for one of the news. Answers whether there was any.</summary>
    public bool TellNext()
    {
        _news.RemoveAll(static sequence => !sequence.HasNextRequest);
        if (_news.Count == 0) return false;
        var next = _news[0];
        _news.RemoveAt(0);
        RequestSequence(next);
        return true;
    }

    public void RequestInSequence(PopupSequence? sequence, PopupRequest? request)
    {
        if (request is null) return;
        if (sequence is { IsDisposed: false }) sequence.AddRequest(request);
        else RequestSinglePopup(request);
    }

    public void RequestSequence(PopupSequence? sequence)
    {
        if (sequence is null || sequence == ActivePopupSequence) return;
        _waitingSequences.Add(sequence);
        if (ActivePopupSequence is null) TryOpenNextPopup();
    }

    public void ClosePopup(PopupRequest? request, bool instant = false)
    {
        // A second tap may come while it goes.
        if (request is null || !_openedPopupRequests.Remove(request)) return;
        PreviousPopupRequest = request;
        PopupClosedEvent?.Invoke(request, instant);
        TryOpenNextPopup();
    }

    /// <summary>Closes the window on top if what it is about has gone.</summary>
    public void CloseOutdated()
    {
        if (TopPopupRequest is { IsValid: false, ShowsTheEnd: false } outdated) ClosePopup(outdated);
    }

    /// <summary>Closes an open request; one that still waits is dropped silently.</summary>
    public void RemovePopupRequest(PopupRequest? request, bool instant = false)
    {
        if (request is null) return;
        if (_openedPopupRequests.Contains(request))
        {
            ClosePopup(request, instant);
            return;
        }

        ActivePopupSequence?.RemoveRequest(request);
        foreach (var sequence in AllWaiting) sequence.RemoveRequest(request);
    }

    public void CloseAllOpenPopups(bool instant = false)
    {
        foreach (var request in _openedPopupRequests.ToArray()) ClosePopup(request, instant);
    }

    /// <summary>Closes what is open and forgets every waiting sequence.</summary>
    public void CloseAllPopups(bool instant = false)
    {
        _waitingSequences.Clear();
        CloseAllOpenPopups(instant);
    }

    public void ClosePopupSequence(PopupSequence? sequence, bool instant = false)
    {
        if (sequence is null) return;
        foreach (var request in _openedPopupRequests.ToArray())
            if (request.ParentPopupSequence == sequence) ClosePopup(request, instant);
        sequence.Dispose();
    }

    /// <summary>Forgets everything without telling anybody: the scene that showed it is gone.</summary>
    public void ClearAllPopups()
    {
        _waitingSequences.Clear();
        _openedPopupRequests.Clear();
        if (ActivePopupSequence is { } sequence) sequence.NextPopupRequestedEvent -= TryOpenNextPopup;
        ActivePopupSequence = null;
    }

    /// <summary>The park is left: whoever stops watching something now, or asks in its last frame, lets nobody in any more.</summary>
    public void Release()
    {
        ClearAllPopups();
        Hold();
    }

    /// <summary>Takes out of the queue what another window tells about as well.</summary>
    public IReadOnlyList<PopupRequest> TakeWaiting(Func<PopupRequest, bool> isTold, int most)
    {
        var taken = AllWaiting.SelectMany(static sequence => sequence.Requests).Where(isTold).Take(most).ToArray();
        foreach (var request in taken)
        {
            RemovePopupRequest(request);
            request.Told?.Invoke();
        }

        return taken;
    }

    public bool IsPopupRequested(PopupRequest request) =>
        _openedPopupRequests.Contains(request)
        || ActivePopupSequence?.Contains(request) == true
        || AllWaiting.Any(sequence => sequence.Contains(request));

    public bool IsPopupRequested<T>(Func<T, bool>? predicate = null) where T : PopupRequest =>
        _openedPopupRequests.Exists(request => request is T match && (predicate is null || predicate(match)))
        || ActivePopupSequence?.IsPopupRequested(predicate) == true
        || AllWaiting.Any(sequence => sequence.IsPopupRequested(predicate));

    public bool IsPopupOpened<T>() where T : PopupRequest => _openedPopupRequests.Exists(request => request is T);

    /// <summary>The single place where the queue moves on.</summary>
    public void TryOpenNextPopup()
    {
        if (ActivePopupSequence is { } active)
        {
            // After a close the focus goes back to the popup below.
            if (TopPopupRequest is { } top) CurrentPopupChangedEvent?.Invoke(top);
            if (active.HasNextRequest)
            {
                if (active.CanProgress(IsShowingPopup)) OpenPopupNow(active.Pop());
                return;
            }

            if (!active.MayDisposeWhenEmpty || IsShowingPopup) return;
            active.NextPopupRequestedEvent -= TryOpenNextPopup;
            ActivePopupSequence = null;
            active.Dispose();
        }

        if (!IsShowingPopup && !IsHeld && _waitingSequences.Find(MayBegin) is { } next)
        {
            _waitingSequences.Remove(next);
            ActivePopupSequence = next;
            next.NextPopupRequestedEvent += TryOpenNextPopup;
            OpenPopupNow(next.Pop());
        }

        PopupSequenceUpdatedEvent?.Invoke();
    }

    private static PopupSequence Begin(PopupRequest request)
    {
        var sequence = new PopupSequence();
        sequence.AddRequest(request);
        return sequence;
    }

    private bool MayBegin(PopupSequence sequence) => !IsVisiting || sequence.Peek()?.OpensOnVisits == true;

    private void OpenPopupNow(PopupRequest? request)
    {
        if (request is not { IsValid: true })
        {
            TryOpenNextPopup();
            return;
        }

        _openedPopupRequests.Add(request);
        request.Told?.Invoke();
        PopupOpenedEvent?.Invoke(request);
        CurrentPopupChangedEvent?.Invoke(request);
    }
}
