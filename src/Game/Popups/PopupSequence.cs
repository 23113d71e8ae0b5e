namespace Brambleholt.Popups;

/// <summary>Popups that belong together: no popup of another sequence comes between them.</summary>
public class PopupSequence
{
    private readonly List<PopupRequest> _requests = [];

    /// <summary>A request wants to open now. The queue listens while the sequence is active.</summary>
    public event Action? NextPopupRequestedEvent;

    public event Action? SequenceDisposedEvent;

    public bool IsDisposed { get; private set; }

    /// <summary>Those that wait for their turn.</summary>
    public IReadOnlyList<PopupRequest> Requests => _requests;

    public bool HasNextRequest => _requests.Count > 0;

    /// <summary>False holds back every other sequence although nothing is open.</summary>
    public virtual bool MayDisposeWhenEmpty => !HasNextRequest;

    public virtual void AddRequest(PopupRequest request)
    {
        request.ParentPopupSequence = this;
        _requests.Insert(request.FirstInQueue ? 0 : _requests.Count, request);
        if (!request.Enqueue) FireNextPopupRequestedEvent();
    }

    /// <summary>Whether the next request may open, given whether any popup is open.</summary>
    public virtual bool CanProgress(bool hasOpenPopups) => true;

    public void RemoveRequest(PopupRequest request) => _requests.Remove(request);

    public PopupRequest? Pop()
    {
        if (Peek() is not { } next) return null;
        _requests.RemoveAt(0);
        return next;
    }

    public PopupRequest? Peek() => _requests.Count > 0 ? _requests[0] : null;

    public bool Contains(PopupRequest request) => _requests.Contains(request);

    public bool IsPopupRequested<T>(Func<T, bool>? predicate = null) where T : PopupRequest
    {
        foreach (var request in _requests)
            if (request is T match && (predicate is null || predicate(match))) return true;
        return false;
    }

    public void Dispose()
    {
        IsDisposed = true;
        SequenceDisposedEvent?.Invoke();
    }

    public void FireNextPopupRequestedEvent() => NextPopupRequestedEvent?.Invoke();
}
