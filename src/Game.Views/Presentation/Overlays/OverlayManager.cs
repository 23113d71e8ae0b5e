namespace Brambleholt.Presentation;

/// <summary>
/// Hangs pieces of interface over things in the park and can take all of them out of the player's reach at once. It sits on a
/// canvas that stands in the island's world.
/// </summary>
public sealed class OverlayManager : Component, IInputHandler
{
    private readonly Listeners<Action<bool>> _interactionListeners = new();
    private InputDisableRequestHandler? _inputDisableRequestHandler;

    public event Action<bool>? InteractionEnabledChangedEvent
    {
        add => _interactionListeners.Add(value);
        remove => _interactionListeners.Remove(value);
    }

    public required Canvas Canvas { get; init; }

    public required OverlayLinkSorter OverlayLinkSorter { get; init; }

    public InputHandlerFlags Flags { get; private set; } = InputHandlerFlags.IslandOverlay;

    public bool InteractionDisabled { get; private set; }

    /// <summary>While a park has only just begun, everything else would only distract.</summary>
    public bool OnlyAnimalsSpeak
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            FireInteractionEnabledChangedEvent(!InteractionDisabled);
        }
    }

    public void Initialize(InputDisableRequestHandler inputDisableRequestHandler, InputHandlerFlags flags)
    {
        (_inputDisableRequestHandler, Flags) = (inputDisableRequestHandler, flags);
        inputDisableRequestHandler.RegisterInputHandler(this);
    }

    public void EnableInput() => SetInteraction(enabled: true);

    public void DisableInput() => SetInteraction(enabled: false);

    /// <summary>Makes an overlay over a node of the island; it follows the node and goes with it.</summary>
    public T CreateOverlay<T>(Node linkedTo, Template<T> template) where T : Component
    {
        var link = linkedTo.Get<OverlayLink>();
        if (link is null)
        {
            var parent = new Node($"Overlay({linkedTo.Name})");
            parent.RequireBox();
            Node.Add(parent);
            link = new OverlayLink(parent, OverlayLinkSorter);
            linkedTo.Add(link);
        }

        return template.New(link.OverlayParent);
    }

    public void FireInteractionEnabledChangedEvent(bool interactionEnabled)
    {
        foreach (var listener in _interactionListeners.Current) listener(interactionEnabled);
    }

    protected override void OnDestroy() => _inputDisableRequestHandler?.UnregisterInputHandler(this);

    private void SetInteraction(bool enabled)
    {
        InteractionDisabled = !enabled;
        Canvas.TakesTouches = enabled;
        FireInteractionEnabledChangedEvent(enabled);
    }
}
