namespace Engine.Animation;

/// <summary>Plays one of several motions, once from its beginning to its end.</summary>
public sealed class States : Component
{
    private readonly Dictionary<string, Motion> _states = [];
    private Motion? _current;
    private float _time;

    /// <summary>The first state is the one that it begins with.</summary>
    public States Add(string name, Motion motion)
    {
        _states.Add(name, motion);
        _current ??= motion;
        return this;
    }

    public void Play(string state)
    {
        _current = _states[state];
        Begin();
    }

    protected override void OnEnable()
    {
        Animations.Add(this);
        Begin();
    }

    protected override void OnDisable() => Animations.Remove(this);

    internal void Step(float delta)
    {
        if (_current is null || _time >= _current.Length) return;
        var before = _time;
        _time = Math.Min(before + delta, _current.Length);
        _current.Advance(before, _time);
    }

    private void Begin()
    {
        _time = 0f;
        _current?.Advance(0f, 0f);
    }
}
