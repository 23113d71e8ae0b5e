namespace Brambleholt.Presentation;

/// <summary>
/// Catches every touch of the island that nothing on it takes, offers it to those who want it, the most important first, and
/// tells the camera about pinches.
/// </summary>
public sealed class IslandInput : Component, IInputHandler, IClick, ISecondaryClick, IDown, IUp, IDrag, IBeginPinchHandler, IPinchHandler, IEndPinchHandler
{
    /// <summary>Of whatever can't be touched while the island's input is off.</summary>
    public static readonly Layer GridObjectsLayer = Layer.Named("GridObjects");

    /// <summary>Of what is inside of such a thing.</summary>
    public static readonly Layer GridContentsLayer = Layer.Named("GridChildObjects");

    private static readonly Layer GuestsLayer = Layer.Named("GuestWalkers");

    private readonly List<IIslandPointerHandler> _pointerHandlers = [];
    private readonly CollectingStroke _collectingStroke = new();
    private InputDisableRequestHandler? _inputDisableRequestHandler;
    private bool _isBlocked;
    private bool _mayGreetGuests;

    public event Action<Pointer>? PointerClickEvent;

    public event Action<Pointer>? PointerDownEvent;

    public event Action<PinchEventData>? BeginPinchEvent;

    public event Action<PinchEventData>? PinchEvent;

    public event Action<PinchEventData>? EndPinchEvent;

    public InputHandlerFlags Flags => InputHandlerFlags.IslandInput;

    /// <param name="mayGreetGuests">People can be spoken to even where nothing may be touched.</param>
    public void Initialize(InputDisableRequestHandler inputDisableRequestHandler, bool mayGreetGuests = false)
    {
        (_inputDisableRequestHandler, _mayGreetGuests) = (inputDisableRequestHandler, mayGreetGuests);
        inputDisableRequestHandler.RegisterInputHandler(this);
    }

    public void RegisterPointerHandler(IIslandPointerHandler handler)
    {
        if (_pointerHandlers.Contains(handler))
        {
            Log.Error("[IslandInput] `IIslandPointerHandler` is already registered");
            return;
        }

        _pointerHandlers.Add(handler);
        _pointerHandlers.Sort(static (a, b) => b.Priority.CompareTo(a.Priority));
    }

    public void UnregisterPointerHandler(IIslandPointerHandler handler) => _pointerHandlers.Remove(handler);

    public void EnableInput()
    {
        Picker.WorldLayers = Layer.All;
        _isBlocked = false;
    }

    public void DisableInput()
    {
        var untouchable = GridObjectsLayer | GridContentsLayer;
        Picker.WorldLayers = ~(_mayGreetGuests ? untouchable : untouchable | GuestsLayer);
        _isBlocked = true;
    }

    public void OnPointerClick(Pointer pointer)
    {
        if (pointer.Press.IsInterface) return;
        Offer(pointer, static (handler, pointer) => handler.HandlePointerClick(pointer));
        PointerClickEvent?.Invoke(pointer);
    }

    public void OnSecondaryClick(Pointer pointer) => Offer(pointer, static (handler, pointer) => handler.HandleSecondaryClick(pointer));

    public void OnPointerDown(Pointer pointer)
    {
        Offer(pointer, static (handler, pointer) => handler.HandlePointerDown(pointer));
        PointerDownEvent?.Invoke(pointer);
    }

    public void OnPointerUp(Pointer pointer) => Offer(pointer, static (handler, pointer) => handler.HandlePointerUp(pointer));

    public void OnBeginDrag(Pointer pointer)
    {
    }

    public void OnDrag(Pointer pointer) => Offer(pointer, static (handler, pointer) => handler.HandleDrag(pointer));

    public void OnEndDrag(Pointer pointer)
    {
    }

    public void OnBeginPinch(PinchEventData pinch)
    {
        if (!_collectingStroke.TryBegin(pinch)) BeginPinchEvent?.Invoke(pinch);
    }

    /// <summary>A second finger wants to zoom, whatever the first one has begun on.</summary>
    public void OnPinch(PinchEventData pinch)
    {
        if (_collectingStroke.IsActive)
        {
            if (pinch.Pointers == 1)
            {
                _collectingStroke.Move(pinch.Center);
                return;
            }

            _collectingStroke.End();
            BeginPinchEvent?.Invoke(pinch);
        }

        PinchEvent?.Invoke(pinch);
    }

    public void OnEndPinch(PinchEventData pinch)
    {
        if (_collectingStroke.IsActive) _collectingStroke.End();
        else EndPinchEvent?.Invoke(pinch);
    }

    /// <summary>The catcher covers the world and lies below everything on it.</summary>
    protected override void OnCreate() => Node.Add(new BoxShape { Rect = new Rect(-1e6f, -1e6f, 2e6f, 2e6f) });

    protected override void OnDestroy() => _inputDisableRequestHandler?.UnregisterInputHandler(this);

    /// <summary>A card that hangs over the island keeps the touches that begin on it: what lies behind isn't meant.</summary>
    private void Offer(Pointer pointer, Func<IIslandPointerHandler, Pointer, bool> handle)
    {
        if (pointer.Press.IsInterface) return;
        foreach (var handler in _pointerHandlers.ToArray())
            if ((!_isBlocked || handler.AllowWhileBlocked) && handle(handler, pointer)) return;
    }
}
