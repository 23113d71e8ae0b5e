namespace Engine.Ui;

/// <summary>Something that the player uses. It can be used while it and every group above it say so.</summary>
public abstract class Control : Component, IDown, IUp
{
    private bool _interactable = true;

    /// <summary>The control's own switch.</summary>
    public bool Interactable
    {
        get => _interactable;
        set
        {
            if (_interactable == value) return;
            _interactable = value;
            OnStateChanged();
        }
    }

    public bool IsInteractable
    {
        get
        {
            if (!_interactable) return false;
            for (var node = Node; node is not null; node = node.Parent)
            {
                if (node.Get<Fade>() is not { Enabled: true } fade) continue;
                if (!fade.Interactable) return false;
                if (fade.IgnoresParents) break;
            }

            return true;
        }
    }

    public bool IsPressed { get; private set; }

    public virtual void OnPointerDown(Pointer pointer)
    {
        if (!IsInteractable) return;
        IsPressed = true;
        OnStateChanged();
    }

    public virtual void OnPointerUp(Pointer pointer)
    {
        if (!IsPressed) return;
        IsPressed = false;
        OnStateChanged();
    }

    internal void GroupChanged() => OnStateChanged();

    /// <summary>Pressed, let go, or usable or not, be it through a group: the look may have to follow.</summary>
    protected virtual void OnStateChanged()
    {
    }

    protected override void OnDisable()
    {
        if (!IsPressed) return;
        IsPressed = false;
        OnStateChanged();
    }
}
