namespace Brambleholt.Ui;

/// <summary>
/// The game's touches: the engine's, and pinches on top. All fingers that drag make one pinch, which goes to whatever the
/// first of them had pressed. The mouse wheel pinches too, around the mouse, where nothing scrolls.
/// </summary>
public sealed class MultiTouchInputModule : Touches
{
    /// <summary>How much larger the world gets with a turn of the wheel.</summary>
    private const float WheelScale = 1.2f;

    /// <summary>The part of the zooming still to be done that each frame does: a turn of the wheel is no jump.</summary>
    private const float WheelShare = 0.2f;

    /// <summary>So little is done at once; a logarithm.</summary>
    private const float LastWheelStep = 0.004f;

    private readonly PinchEventData _pinch = new();
    private readonly PinchVelocity _velocity = new();

    /// <summary>In the order in which they began to drag.</summary>
    private readonly List<Pointer> _dragPointers = [];

    /// <summary>What the wheel has still to zoom, as a logarithm.</summary>
    private float _wheelZoom;

    protected override void Step()
    {
        base.Step();
        if (_wheelZoom != 0f) ZoomByWheel();
        else if (_pinch.Pointers > 0) ProcessPinch();
    }

    protected override void Move(Pointer pointer)
    {
        base.Move(pointer);
        if (pointer.IsDragging && !_dragPointers.Contains(pointer)) BeginDrag(pointer);
    }

    protected override void Up(Pointer pointer)
    {
        // On a slow computer much of the way may lie in the last frame.
        if (_dragPointers.Contains(pointer)) ProcessPinch();
        base.Up(pointer);
        if (_dragPointers.Remove(pointer)) EndDrag();
    }

    public override void CancelAll()
    {
        base.CancelAll();
        if (_wheelZoom != 0f) EndWheel();
        if (_dragPointers.Count == 0) return;
        _dragPointers.Clear();
        _velocity.Reset();
        _pinch.Velocity = Vector2.Zero;
        EndDrag();
    }

    protected override void Scroll(float wheel)
    {
        var under = Picker.Pick(Input.MousePosition).Node;
        if (_dragPointers.Count > 0 || FindHandler<IScroll>(under) is not null || FindHandler<IPinchHandler>(under) is not { } target)
        {
            base.Scroll(wheel);
            return;
        }

        if (_wheelZoom == 0f)
        {
            (_pinch.Target, _pinch.Pressed, _pinch.Pointers, _pinch.Center) = (target, null, 2, Input.MousePosition);
            (_pinch.Delta, _pinch.Velocity, _pinch.Distance, _pinch.ScaleDelta) = (Vector2.Zero, Vector2.Zero, 0f, 1f);
            Deliver<IBeginPinchHandler>(static (handler, pinch) => handler.OnBeginPinch(pinch));
        }

        _wheelZoom += wheel * MathF.Log(WheelScale);
    }

    private void ZoomByWheel()
    {
        var step = Math.Abs(_wheelZoom) <= LastWheelStep ? _wheelZoom : _wheelZoom * WheelShare;
        _wheelZoom -= step;
        _pinch.Center = Input.MousePosition;
        _pinch.ScaleDelta = MathF.Exp(step);
        Deliver<IPinchHandler>(static (handler, pinch) => handler.OnPinch(pinch));
        if (_wheelZoom == 0f) EndWheel();
    }

    private void EndWheel()
    {
        _wheelZoom = 0f;
        (_pinch.Pointers, _pinch.ScaleDelta) = (0, 1f);
        Deliver<IEndPinchHandler>(static (handler, pinch) => handler.OnEndPinch(pinch));
    }

    private void BeginDrag(Pointer pointer)
    {
        if (_wheelZoom != 0f) EndWheel();
        _dragPointers.Add(pointer);
        Measure();
        _pinch.Velocity = Vector2.Zero;
        _velocity.Reset();
        if (_pinch.Pointers != 1) return;
        _pinch.Center = pointer.PressPosition;
        (_pinch.Target, _pinch.Pressed) = (FindHandler<IPinchHandler>(pointer.Press.Node), pointer.Press.Node);
        Deliver<IBeginPinchHandler>(static (handler, pinch) => handler.OnBeginPinch(pinch));
    }

    /// <summary>The velocity stays what it was: the island glides on with it.</summary>
    private void EndDrag()
    {
        Measure();
        if (_pinch.Pointers > 0) _velocity.Reset();
        else Deliver<IEndPinchHandler>(static (handler, pinch) => handler.OnEndPinch(pinch));
    }

    /// <summary>A new number of fingers: what they do next is measured from here.</summary>
    private void Measure()
    {
        _pinch.Pointers = _dragPointers.Count;
        _pinch.Center = FindPinchCenter();
        _pinch.Distance = FindPinchDistance();
        _pinch.Delta = Vector2.Zero;
        _pinch.ScaleDelta = 1f;
    }

    private void ProcessPinch()
    {
        var (center, distance) = (_pinch.Center, _pinch.Distance);
        _pinch.Center = FindPinchCenter();
        _pinch.Distance = FindPinchDistance();
        _velocity.Add(_pinch.Center, Clock.UnscaledTime);
        if (Maths.Approximately(_pinch.Center, center) && Maths.Approximately(_pinch.Distance, distance)) return;
        _pinch.Delta = _pinch.Center - center;
        _pinch.Velocity = _velocity.Get();
        _pinch.ScaleDelta = distance > 1e-9f && _pinch.Distance > 1e-9f ? _pinch.Distance / distance : 1f;
        Deliver<IPinchHandler>(static (handler, pinch) => handler.OnPinch(pinch));
    }

    private Vector2 FindPinchCenter() => _dragPointers.Count switch
    {
        0 => Vector2.Zero,
        1 => _dragPointers[0].Position,
        _ => (_dragPointers[0].Position + _dragPointers[1].Position) * 0.5f,
    };

    private float FindPinchDistance() =>
        _dragPointers.Count < 2 ? 0f : Vector2.Distance(_dragPointers[0].Position, _dragPointers[1].Position);

    private void Deliver<T>(Action<T, PinchEventData> call) where T : class, IPointerHandler
    {
        if (_pinch.Target is not { Alive: true } target) return;
        for (var i = 0; i < target.Components.Count; i++)
        {
            if (target.Components[i] is not T handler || !target.Components[i].IsRunning) continue;
            try
            {
                call(handler, _pinch);
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
            }
        }
    }
}
