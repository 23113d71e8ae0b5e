namespace Engine.Ui;

/// <summary>Takes a tap, at most one a frame.</summary>
public class Button : Control, IClick
{
    private int _clickedFrame = -1;

    public event Action? Clicked;

    /// <summary>Before any of them does what a tap makes it do.</summary>
    public static event Action<Button>? AnyClicking;

    /// <summary>After any of them has done what a tap makes it do.</summary>
    public static event Action? AnyClicked;

    /// <summary>It only takes what misses everything else: nobody expects it to answer.</summary>
    public bool IsBackground { get; init; }

    public virtual void OnPointerClick(Pointer pointer)
    {
        if (!IsInteractable || _clickedFrame == Clock.Frame) return;
        _clickedFrame = Clock.Frame;
        if (!IsBackground) AnyClicking?.Invoke(this);
        Click();
        if (!IsBackground) AnyClicked?.Invoke();
    }

    /// <summary>As if it had been tapped.</summary>
    public virtual void Click() => Clicked?.Invoke();
}
