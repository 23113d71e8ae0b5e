namespace Brambleholt.Ui;

/// <summary>Tells others that the player drags the scroll area beside it.</summary>
public sealed class ScrollDragChecker : Component, IDrag
{
    public event Action? OnBeginDragEvent;

    public event Action? OnEndDragEvent;

    public bool IsDragging { get; private set; }

    public void OnBeginDrag(Pointer pointer)
    {
        IsDragging = true;
        OnBeginDragEvent?.Invoke();
    }

    public void OnDrag(Pointer pointer)
    {
    }

    public void OnEndDrag(Pointer pointer)
    {
        IsDragging = false;
        OnEndDragEvent?.Invoke();
    }
}
