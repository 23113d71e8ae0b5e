namespace Brambleholt.Presentation;

/// <summary>A piece of interface that hangs over something in the park. It comes and goes with the same movement.</summary>
public class Overlay : Component
{
    private Movement _movement;

    protected enum Movement
    {
        None,
        Showing,
        Hiding,
        Removing,
    }

    public Tweener? Tweener
    {
        get;
        init
        {
            field = value;
            if (value is not null) value.FinishedPlaying += OnMoved;
        }
    }

    /// <summary>What a tutorial's finger points at: all of it, unless it says otherwise.</summary>
    public Box? MaskTransform
    {
        get => field ?? Node.Box;
        init;
    }

    /// <summary>Still to be seen, but taken down.</summary>
    public bool IsLeaving => _movement == Movement.Removing;

    public virtual void Show()
    {
        TryStopTweener();
        Node.SetActive(true);
        Move(Movement.Showing);
    }

    public virtual void Remove()
    {
        // What is taken down in the frame in which it was put up has never been seen, and goes unseen.
        var isUnseen = _movement == Movement.Showing && Tweener is { Time: 0f };
        TryStopTweener();
        if (isUnseen) Node.SetActive(false);
        Move(Movement.Removing);
    }

    public void TryStopTweener()
    {
        _movement = Movement.None;
        Tweener?.StopAndReset(resetToEnd: false);
    }

    protected void Move(Movement movement)
    {
        _movement = movement;
        if (Tweener is null) Arrive();
        else if (movement == Movement.Showing) Tweener.Play();
        else if (Node.ActiveInTree) Tweener.PlayReverse();
        else Arrive();
    }

    protected virtual void OnOverlayShown()
    {
    }

    protected virtual void OnOverlayRemoved() => Node.Destroy();

    protected virtual void OnArrived(Movement movement)
    {
        if (movement == Movement.Showing) OnOverlayShown();
        else if (movement == Movement.Removing) OnOverlayRemoved();
    }

    private void OnMoved(Tweener tweener) => Arrive();

    private void Arrive()
    {
        var movement = _movement;
        _movement = Movement.None;
        OnArrived(movement);
    }
}
