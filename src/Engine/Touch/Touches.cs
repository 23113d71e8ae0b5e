/*
 * Drains the queued input once per step and turns each finger's events into calls on components. A
 * finger gets a pointer when it goes down, which remembers what was pressed and who is to get the
 * drag and the end, so later events reach those nodes even when the finger has moved elsewhere.
 * Lifting it ends in either a drag's end or a click, never both. Only the dispatcher enabled last
 * is stepped; disabling it hands over to the one enabled before. Handlers are looked up from the
 * touched node upwards.
 */
namespace Engine.Touch;

/// <summary>
/// Turns what fingers do into downs, ups, clicks, drags and scrolls, and brings them to whoever handles them. A game with
/// gestures of its own derives from it. A press that became a drag never clicks.
/// </summary>
public class Touches : Component
{
    /// <summary>
    /// In the order of enabling; the last one is at work.
    /// </summary>
    private static readonly List<Touches> Active = [];

    private readonly Dictionary<int, Pointer> _pointers = [];
    /// <summary>
    /// One object serves every scroll, so a handler that keeps it will see later values.
    /// </summary>
    private readonly Pointer _wheelPointer = new();
    private readonly LastClick _lastClick = new();

    /// <summary>The dispatcher at work: the one that was enabled last.</summary>
    public static Touches? Current => Active.Count > 0 ? Active[^1] : null;

    /// <summary>What happens now is what a finger has just asked for.</summary>
    public bool IsClicking { get; private set; }

    /// <summary>The latest touch, even if it is over.</summary>
    public Pointer? LastPressed { get; private set; }

    /// <summary>Fingers that are down now.</summary>
    public IReadOnlyDictionary<int, Pointer> Pointers => _pointers;

    /// <summary>Pixels that a finger may stray before it drags.</summary>
    public static float DragThreshold => Math.Max(5f, Display.Dpi * 5f / 160f);

    internal static void StepCurrent()
    {
        if (Current is { } current) current.Step();
        else
        {
            // Nobody listens: what is done now must not take effect later.
            while (Input.TryTakeFinger(out _) || Input.TryTakeSecondaryClick(out _))
            {
            }

            // Turns add up until they are taken, so they would otherwise arrive all at once at the
            // next dispatcher.
            Input.TakeWheel();
        }
    }

    protected virtual void Step()
    {
        while (Input.TryTakeFinger(out var finger)) Handle(finger);
        while (Input.TryTakeSecondaryClick(out var position)) ClickSecondary(position);
        var wheel = Input.TakeWheel();
        if (wheel != 0f) Scroll(wheel);
    }

    private static void ClickSecondary(Vector2 position)
    {
        var under = Picker.Pick(position);
        var pointer = new Pointer { Position = position, PressPosition = position, Current = under, Press = under };
        Send<ISecondaryClick>(under.Node, pointer, static (handler, pointer) => handler.OnSecondaryClick(pointer));
    }

    protected virtual void Scroll(float wheel)
    {
        _wheelPointer.Position = Input.MousePosition;
        _wheelPointer.Current = Picker.Pick(_wheelPointer.Position);
        _wheelPointer.Wheel = wheel;
        Send<IScroll>(_wheelPointer.Current.Node, _wheelPointer, static (handler, pointer) => handler.OnScroll(pointer));
    }

    protected virtual void Handle(in FingerEvent finger)
    {
        if (finger.Phase == FingerPhase.Down)
        {
            var pressed = new Pointer { Position = finger.Position, PressPosition = finger.Position, PressTime = (float)Clock.UnscaledTime };
            _pointers[finger.Finger] = pressed;
            Down(pressed);
            return;
        }

        // A finger without a pointer is ignored. After all touches were cancelled, a finger still
        // held does nothing until it goes down again.
        if (!_pointers.TryGetValue(finger.Finger, out var pointer)) return;
        // Must be worked out before the position is overwritten.
        pointer.Delta = finger.Position - pointer.Position;
        pointer.Position = finger.Position;
        if (finger.Phase == FingerPhase.Move) Move(pointer);
        else
        {
            // Removed before the handlers run: if one of them cancels all touches, this finger
            // doesn't get its end twice.
            _pointers.Remove(finger.Finger);
            Up(pointer);
        }
    }

    protected virtual void Down(Pointer pointer)
    {
        LastPressed = pointer;
        var under = Picker.Pick(pointer.Position);
        // A quick second click that would reach another window than the first is treated as a
        // press on nothing, so it finds no handlers.
        pointer.Current = pointer.Press = _lastClick.LetsThrough(pointer.Position, under) ? under : Hit.Nothing;
        pointer.DownTarget = Send<IDown>(pointer.Press.Node, pointer, static (handler, pointer) => handler.OnPointerDown(pointer));
        // Settled at the press, so the drag stays with this node wherever the finger goes.
        pointer.DragTarget = FindHandler<IDrag>(pointer.Press.Node);
    }

    protected virtual void Move(Pointer pointer)
    {
        pointer.Current = Picker.Pick(pointer.Position);
        if (!pointer.IsDragging)
        {
            // Below the threshold only the pointer is updated. The threshold is 5 pixels at 160
            // dpi and 15 at 480.
            if (Vector2.Distance(pointer.Position, pointer.PressPosition) < DragThreshold) return;
            // Set even if nobody handles the drag, since straying this far rules out a click. The
            // same event then brings both the begin and the first drag, whose delta covers only
            // the last move.
            pointer.IsDragging = true;
            SendTo<IDrag>(pointer.DragTarget, pointer, static (handler, pointer) => handler.OnBeginDrag(pointer));
        }

        SendTo<IDrag>(pointer.DragTarget, pointer, static (handler, pointer) => handler.OnDrag(pointer));
    }

    protected virtual void Up(Pointer pointer)
    {
        pointer.Current = Picker.Pick(pointer.Position);
        // The end goes to whoever took the press; if nobody did, to the nearest handler of ups
        // above the pressed node.
        SendTo<IUp>(pointer.DownTarget ?? FindHandler<IUp>(pointer.Press.Node), pointer, static (handler, pointer) => handler.OnPointerUp(pointer));
        if (pointer.IsDragging)
        {
            SendTo<IDrag>(pointer.DragTarget, pointer, static (handler, pointer) => handler.OnEndDrag(pointer));
            return;
        }

        var target = FindHandler<IClick>(pointer.Press.Node);
        // Press and release may lie on different nodes, such as a button's picture and its label,
        // as long as both lead to the same click handler.
        if (target is null || target != FindHandler<IClick>(pointer.Current.Node)) return;
        // Noted before the handler runs, which may destroy or move what was clicked.
        _lastClick.Note(pointer);
        // Exceptions of handlers are caught while sending, so the flag is reset below even when
        // one fails.
        IsClicking = true;
        SendTo<IClick>(target, pointer, static (handler, pointer) => handler.OnPointerClick(pointer));
        IsClicking = false;
    }

    /// <summary>Ends every touch without a click, as when the window is left.</summary>
    public virtual void CancelAll()
    {
        // Works on a copy, because a handler may change the dictionary. Unlike a normal lift, only
        // a node that took the press hears of the end.
        foreach (var pointer in _pointers.Values.ToArray())
        {
            SendTo<IUp>(pointer.DownTarget, pointer, static (handler, pointer) => handler.OnPointerUp(pointer));
            if (pointer.IsDragging) SendTo<IDrag>(pointer.DragTarget, pointer, static (handler, pointer) => handler.OnEndDrag(pointer));
        }

        _pointers.Clear();
    }

    /// <summary>The nearest node, from one upwards, with a running component of a kind.</summary>
    public static Node? FindHandler<T>(Node? node) where T : class, IPointerHandler
    {
        // Components that aren't running are passed over, so the search goes on to the parent.
        for (; node is not null; node = node.Parent)
            for (var i = 0; i < node.Components.Count; i++)
                if (node.Components[i] is T && node.Components[i].IsRunning) return node;
        return null;
    }

    protected static Node? Send<T>(Node? from, Pointer pointer, Action<T, Pointer> call) where T : class, IPointerHandler
    {
        // The target is returned even if its handler failed, so a node that took the press still
        // gets the end.
        var target = FindHandler<T>(from);
        SendTo(target, pointer, call);
        return target;
    }

    protected static void SendTo<T>(Node? target, Pointer pointer, Action<T, Pointer> call) where T : class, IPointerHandler
    {
        // A target remembered since the press may have been destroyed in the meantime.
        if (target is not { Alive: true }) return;
        // All running handlers of the kind on this node are called, and the count is read anew
        // each time because a handler may add or remove components.
        for (var i = 0; i < target.Components.Count; i++)
        {
            if (target.Components[i] is not T handler || !target.Components[i].IsRunning) continue;
            // One failing handler is logged and doesn't keep the others from their call.
            try
            {
                call(handler, pointer);
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
            }
        }
    }

    protected override void OnEnable() => Active.Add(this);

    protected override void OnDisable()
    {
        // Touches end while this dispatcher is still listed, so none is left without its end.
        CancelAll();
        Active.Remove(this);
    }

    protected override void OnFocus(bool focused)
    {
        if (!focused) CancelAll();
    }
}
