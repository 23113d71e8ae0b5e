/*
 * Emits, moves and retires short-lived particles. While enabled, a cloud is registered with
 * Animations, and Step carries it through a frame: emit what is due, move the living and drop the
 * aged, then tell Stopped once nothing is emitted or alive. Play starts a run, StopEmitting lets
 * it fade out, and disabling empties the cloud at once, without telling Stopped.
 */
using System.Runtime.InteropServices;

namespace Engine.Animation;

public record struct Particle(Vector2 Position, Vector2 Velocity, float Age, float Life, float Size, float Rotation, float Turn, Sprite Sprite)
{
    /// <summary>
    /// Below 1 for each particle that Move keeps; Born gives at least 0.01 of life, so it never
    /// divides by zero there.
    /// </summary>
    public float Progress => Age / Life;
}

/// <summary>
/// A cloud of short-lived sprites. It only moves them; <see cref="ParticleView"/> shows them in the world, and the
/// interface has a view of its own.
/// </summary>
public sealed class Particles : Component
{
    private readonly List<Particle> _live = [];
    private ParticleLook? _look;
    private float _time;
    private float _due;
    private bool _hasBurst;

    /// <summary>The last particle is gone.</summary>
    public event Action? Stopped;

    public required ParticleLook Look
    {
        get => _look!;
        set => _look = value;
    }

    public bool PlaysOnEnable { get; init; } = true;

    public Color StartColor { get; set; } = Color.White;

    public bool IsPlaying { get; private set; }

    public bool IsEmitting { get; private set; }

    public bool HasLive => _live.Count > 0;

    /// <summary>In the node's own coordinates.</summary>
    public ReadOnlySpan<Particle> Live => CollectionsMarshal.AsSpan(_live);

    /// <summary>Seconds until the last particle of one run is surely gone.</summary>
    public float LongestRun => Look.StartDelay + Look.Duration + Look.Life.Most;

    public void Play()
    {
        IsPlaying = IsEmitting = true;
        // Counts up from below zero: EmitDue lets nothing be born until the delay has passed.
        _time = -Look.StartDelay;
        _due = 0f;
        _hasBurst = false;
    }

    /// <summary>No more are born; those that live go on. With everything below the node, if asked.</summary>
    public void StopEmitting(bool withChildren = true)
    {
        IsEmitting = false;
        if (!withChildren) return;
        foreach (var below in Node.AllBelow<Particles>()) below.IsEmitting = false;
    }

    public void Clear() => _live.Clear();

    public void Emit(int count, Vector2 at = default)
    {
        for (var i = 0; i < count && _live.Count < Look.MostParticles; i++) _live.Add(Born(at));
        // Lets particles emitted from outside be moved by Step without Play having been called.
        if (_live.Count > 0) IsPlaying = true;
    }

    protected override void OnEnable()
    {
        Animations.Add(this);
        if (PlaysOnEnable) Play();
    }

    protected override void OnDisable()
    {
        Animations.Remove(this);
        Clear();
        IsPlaying = IsEmitting = false;
    }

    internal void Step(float delta)
    {
        if (!IsPlaying) return;
        if (IsEmitting) EmitDue(delta);
        Move(delta);
        if (IsEmitting || _live.Count > 0) return;
        // Cleared before the listeners hear of it, so that one of them can call Play again.
        IsPlaying = false;
        Listeners.Tell(Stopped);
    }

    private void EmitDue(float delta)
    {
        _time += delta;
        if (_time < 0f) return;
        if (!_hasBurst)
        {
            _hasBurst = true;
            Emit(Look.Burst);
        }

        // At a rate of 50 and a delta of 0.05, 2.5 are due: 2 are born and 0.5 waits.
        _due += Look.Rate * delta;
        Emit((int)_due);
        _due -= (int)_due;
        if (_time < Look.Duration) return;
        _hasBurst = false;
        // Keeps the overshoot, so loops don't drift: 2.03 of 2 seconds goes on at 0.03, without
        // another start delay.
        _time -= Look.Duration;
        IsEmitting = Look.Loops;
    }

    private void Move(float delta)
    {
        var kept = 0;
        // Drag is the share of speed left after one second, whatever the frame rate: 0.25 over
        // half a second leaves 0.5.
        var drag = Look.Drag == 1f ? 1f : MathF.Pow(Look.Drag, delta);
        var live = CollectionsMarshal.AsSpan(_live);
        for (var i = 0; i < live.Length; i++)
        {
            var particle = live[i];
            particle.Age += delta;
            if (particle.Age >= particle.Life) continue;
            particle.Velocity = (particle.Velocity + Look.Gravity * delta) * drag;
            particle.Position += particle.Velocity * delta;
            particle.Rotation += particle.Turn * delta;
            // Survivors close the gaps in order; kept never passes i, so no unread particle is
            // overwritten.
            live[kept++] = particle;
        }

        _live.RemoveRange(kept, _live.Count - kept);
    }

    private Particle Born(Vector2 at)
    {
        var angle = (Look.Direction + Rng.Range(-0.5f, 0.5f) * Look.Spread) * MathF.PI / 180f;
        var place = Rng.Value * MathF.Tau;
        // The root spreads births evenly over the disc; without it they would crowd at the centre.
        var from = at + Look.Area * MathF.Sqrt(Rng.Value) * new Vector2(MathF.Cos(place), MathF.Sin(place));
        var direction = new Vector2(MathF.Cos(angle), MathF.Sin(angle));
        return new Particle(
            from,
            direction * Pick(Look.Speed),
            0f,
            Math.Max(0.01f, Pick(Look.Life)),
            Pick(Look.Size),
            Look.Turn == default ? 0f : Rng.Range(0f, 360f),
            Pick(Look.Turn),
            Look.Sprites[Rng.Range(0, Look.Sprites.Count)]);
    }

    private static float Pick((float Least, float Most) range) => Rng.Range(range.Least, range.Most);
}
