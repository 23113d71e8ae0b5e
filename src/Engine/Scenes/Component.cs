using System.Collections;

namespace Engine.Scenes;

/// <summary>
/// A part of a <see cref="Scenes.Node"/>: looks, behaviour, or the view of a model object. It hears of its life in this
/// order: created (once, with all of its tree, active or not), enabled, started (once, before its first frame), each
/// frame, late each frame, disabled, destroyed. Only the steps that a class overrides cost anything.
/// An exception in one component is logged and does not keep the others from running.
/// </summary>
public abstract class Component
{
    private ComponentSteps _steps;
    private List<Routine>? _routines;
    private bool _isOn = true;
    private bool _isCreated;
    private bool _isStarted;

    internal int FrameSlot = -1;
    internal int LateSlot = -1;

    /// <summary>The node that carries this component.</summary>
    public Node Node { get; internal set; } = null!;

    /// <summary>False from the moment in which the component or its node is destroyed.</summary>
    public bool Alive => !IsDestroyed && Node is { Alive: true };

    /// <summary>The component's own switch. Switching it off leaves its routines running.</summary>
    public bool Enabled
    {
        get => _isOn;
        set
        {
            if (_isOn == value) return;
            _isOn = value;
            if (_isCreated) MatchState();
        }
    }

    /// <summary>Switched on, and on a node that is active in a scene.</summary>
    public bool IsRunning { get; private set; }

    internal bool IsDestroyed { get; private set; }

    internal bool IsReadyForFrames => IsRunning && _isStarted;

    /// <summary>Runs an enumerator frame by frame; its first step runs before this returns. Ends with the node's activity.</summary>
    public Routine Run(IEnumerator body)
    {
        var routine = new Routine(body);
        if (!Node.ActiveInTree)
        {
            Log.Error($"'{Node.Name}' is inactive and can't run {body}.");
            routine.Stop();
            return routine;
        }

        // Known before its first step, which may switch the node off.
        _routines ??= [];
        _routines.RemoveAll(static old => old.IsDone);
        _routines.Add(routine);
        Routines.Start(routine);
        return routine;
    }

    public void Stop(Routine? routine) => routine?.Stop();

    public void StopRoutines()
    {
        if (_routines is null) return;
        foreach (var routine in _routines.ToArray()) routine.Stop();
        _routines.Clear();
    }

    /// <summary>The component joined a node; there may be no scene yet.</summary>
    protected internal virtual void OnAttached() { }

    protected virtual void OnCreate() { }

    protected virtual void OnEnable() { }

    protected virtual void OnStart() { }

    protected virtual void OnFrame() { }

    protected virtual void OnLateFrame() { }

    protected virtual void OnDisable() { }

    protected virtual void OnDestroy() { }

    /// <summary>The size of the node's box changed.</summary>
    protected virtual void OnBoxChanged() { }

    /// <summary>The player left the game (true) or came back (false).</summary>
    protected virtual void OnPause(bool paused) { }

    protected virtual void OnFocus(bool focused) { }

    protected virtual void OnQuit() { }

    internal void Create()
    {
        if (_isCreated) return;
        _isCreated = true;
        _steps = ComponentSteps.Of(GetType());
        Guard(static component => component.OnCreate());
    }

    /// <summary>Brings "running" in line with the switch and the node's activity.</summary>
    internal void MatchState()
    {
        var active = !IsDestroyed && Node.ActiveInTree;
        var shouldRun = _isCreated && _isOn && active;
        if (shouldRun != IsRunning)
        {
            IsRunning = shouldRun;
            if (shouldRun) Enter();
            else Leave();
        }

        if (!active) StopRoutines();
    }

    internal void Start()
    {
        if (_isStarted || !IsRunning) return;
        _isStarted = true;
        Guard(static component => component.OnStart());
    }

    internal void StepFrame() => Guard(static component => component.OnFrame());

    internal void StepLate() => Guard(static component => component.OnLateFrame());

    internal void TellBoxChanged()
    {
        if (_isCreated && _steps.HearsBox) Guard(static component => component.OnBoxChanged());
    }

    internal void TellPause(bool paused)
    {
        if (paused) Guard(static component => component.OnPause(true));
        else Guard(static component => component.OnPause(false));
    }

    internal void TellFocus(bool focused)
    {
        if (focused) Guard(static component => component.OnFocus(true));
        else Guard(static component => component.OnFocus(false));
    }

    internal void TellQuit() => Guard(static component => component.OnQuit());

    internal void BeginDestruction()
    {
        if (IsDestroyed) return;
        IsDestroyed = true;
        MatchState();
        if (_isCreated) Lifecycle.Destroyed.Enqueue(this);
    }

    internal void FinishDestruction() => Guard(static component => component.OnDestroy());

    private void Enter()
    {
        Guard(static component => component.OnEnable());
        if (!IsRunning) return;
        if (!_isStarted) Lifecycle.ToStart.Add(this);
        if (_steps.HasFrame) Lifecycle.Frames.Add(this);
        if (_steps.HasLateFrame) Lifecycle.LateFrames.Add(this);
        if (_steps.HearsApplication) Lifecycle.Listeners.Add(this);
    }

    private void Leave()
    {
        Lifecycle.Frames.Remove(this);
        Lifecycle.LateFrames.Remove(this);
        if (_steps.HearsApplication) Lifecycle.Listeners.Remove(this);
        Guard(static component => component.OnDisable());
    }

    private void Guard(Action<Component> step)
    {
        try
        {
            step(this);
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }
}
