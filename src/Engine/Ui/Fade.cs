namespace Engine.Ui;

/// <summary>Makes all below it see-through together, and switches its touches on and off.</summary>
public sealed class Fade : Component
{
    private bool _interactable = true;

    /// <summary>Controls below look up at this to see whether they may be used.</summary>
    public event Action? InteractableChanged;

    public float Opacity { get; set; } = 1f;

    public bool Interactable
    {
        get => _interactable;
        set
        {
            if (_interactable == value) return;
            _interactable = value;
            if (Node is null) return;
            foreach (var control in Node.AllBelow<Control>()) control.GroupChanged();
            InteractableChanged?.Invoke();
        }
    }

    /// <summary>Without it, touches fall through to what lies behind.</summary>
    public bool BlocksTouches { get; set; } = true;

    /// <summary>Doesn't care for the groups above it.</summary>
    public bool IgnoresParents { get; set; }

    internal Fade? Above { get; set; }

    internal float TotalOpacity => Above is null ? Opacity : Opacity * Above.TotalOpacity;

    protected override void OnEnable() => UiScreens.TreeChanged();

    protected override void OnDisable() => UiScreens.TreeChanged();
}
