namespace Engine.Animation;

/// <summary>
/// Plays one of several motions. Triggers lead from one to another at once, so the next line of the caller already finds the
/// new state; when a motion ends, the first way out of it whose condition holds is taken.
/// </summary>
public sealed class States : Component
{
    private sealed record State(string Name, Motion Motion, bool Loops);

    private readonly Dictionary<string, State> _states = [];
    private readonly List<(string Trigger, string? From, string To)> _triggers = [];
    private readonly List<(string From, string To, Func<States, bool>? When)> _ends = [];
    private readonly HashSet<string> _flags = [];
    private State? _current;
    private float _time;

    public string Current => _current?.Name ?? "";

    public float CurrentLength => _current?.Motion.Length ?? 0f;

    public float Time => _time;

    public float Speed { get; set; } = 1f;

    /// <summary>The first state is the one that it begins with.</summary>
    public States Add(string name, Motion motion, bool loops = false)
    {
        var state = new State(name, motion, loops);
        _states.Add(name, state);
        _current ??= state;
        return this;
    }

    /// <summary>A trigger leads to a state, from any other or only from one.</summary>
    public States OnTrigger(string trigger, string to, string? from = null)
    {
        _triggers.Add((trigger, from, to));
        return this;
    }

    public States AtEnd(string from, string to, Func<States, bool>? when = null)
    {
        _ends.Add((from, to, when));
        return this;
    }

    public void SetTrigger(string trigger)
    {
        foreach (var (name, from, to) in _triggers)
        {
            if (name != trigger || from is not null && from != Current) continue;
            Play(to);
            return;
        }
    }

    public void SetBool(string name, bool value)
    {
        if (value) _flags.Add(name);
        else _flags.Remove(name);
    }

    public bool GetBool(string name) => _flags.Contains(name);

    public void Play(string state)
    {
        _current = _states[state];
        _time = 0f;
        _current.Motion.Advance(0f, 0f);
    }

    protected override void OnEnable()
    {
        Animations.Add(this);
        if (_current is not null) Play(_current.Name);
    }

    protected override void OnDisable() => Animations.Remove(this);

    internal void Step(float delta)
    {
        if (_current is not { } state) return;
        var before = _time;
        var length = state.Motion.Length;
        if (before >= length && !state.Loops) return;
        _time = Math.Min(before + delta * Speed, length);
        // What happens in the motion may lead to another state already.
        state.Motion.Advance(before, _time);
        if (_current != state || _time < length) return;
        if (state.Loops)
        {
            _time = 0f;
            return;
        }

        foreach (var (from, to, when) in _ends)
        {
            if (from != state.Name || when?.Invoke(this) == false) continue;
            Play(to);
            return;
        }
    }
}
