namespace Brambleholt.Ui;

/// <summary>An entry that may be new to the player until its whole card has been seen.</summary>
public abstract class NewContentItemElement(Vector2 size, bool isLocked) : IRecyclerElement
{
    public event Action? OnSeenEvent;

    public virtual Vector2 Size => size;

    public virtual bool IsLocked => isLocked;

    public bool HasBeenSeen { get; private set; }

    public void SetSeen()
    {
        if (HasBeenSeen) return;
        HasBeenSeen = true;
        OnSeenEvent?.Invoke();
    }
}

/// <summary>A list that can say where its new entries are.</summary>
public interface IHighlightNewContent
{
    event Action? OnElementSeenEvent;

    /// <summary>Others lie before and after the player's place in the list now.</summary>
    event Action? FocusMovedEvent;

    /// <param name="ascending">Those from here to the end; otherwise those before.</param>
    int GetNewElementsUntil(bool ascending);

    void ScrollToNearestNewElement(bool ascending);
}
