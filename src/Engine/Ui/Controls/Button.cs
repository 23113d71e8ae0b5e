namespace Engine.Ui;

/// <summary>Takes a tap, at most one a frame.</summary>
public class Button : Control, IClick
{
    private int _clickedFrame = -1;

    public event Action? Clicked;

    public virtual void OnPointerClick(Pointer pointer)
    {
        if (!IsInteractable || _clickedFrame == Clock.Frame) return;
        _clickedFrame = Clock.Frame;
        Click();
    }

    /// <summary>As if it had been tapped.</summary>
    public virtual void Click() => Clicked?.Invoke();
}
