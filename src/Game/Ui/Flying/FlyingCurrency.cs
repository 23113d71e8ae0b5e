/*
 * Carries one currency icon along a bent path and tells its targets when it sets out and when it
 * lands. PlayAnimation stores the flight and announces it; OnFrame then moves the icon until
 * Duration has passed, reports the landing and destroys the node. Each icon serves a single
 * flight.
 */
namespace Brambleholt.Ui;

/// <summary>An icon on its way from where something was earned to where its total is shown.</summary>
public sealed class FlyingCurrency : Component
{
    private const float Duration = 0.75f;
    private const float AppearTime = 0.18f;

    /// <summary>How far it first strays to the side, as a share of its way.</summary>
    private const float Swing = 0.28f;

    private static readonly Curve Haste = new(new CurveKey(0f, 0f, 0f, 0.25f), new CurveKey(1f, 1f, 2.1f, 0f));

    private Currency _currency;
    private ICurrencyAnimationTarget[] _targets = [];
    private Node? _destination;
    private Vector3 _start;
    /// <summary>
    /// Seconds in flight. PlayAnimation doesn't set it back.
    /// </summary>
    private float _time;
    private float _side;

    public static readonly Template<FlyingCurrency> Template = new(() =>
    {
        var image = Kit.Icon();
        var flying = new FlyingCurrency { CurrencyImage = image };
        _ = new Node("FlyingCurrency", image, flying).Sized(56f, 56f);
        return flying;
    });

    public required Picture CurrencyImage { get; init; }

    public float Multiplier { get; private set; }

    /// <summary>Its place among those of one gain.</summary>
    public int Index { get; private set; }

    public void PlayAnimation(Currency currency, Vector3 start, float multiplier, int index, IReadOnlyList<CurrencyAnimationTarget> targets)
    {
        (_currency, _start, Multiplier, Index) = (currency, start, multiplier, index);
        // Copied, so those told of the start are the ones told of the landing, even if targets
        // change meanwhile.
        _targets = [.. targets.SelectMany(target => target.Targets)];
        _destination = targets.FirstOrDefault()?.Destination.Node;
        // Icons that follow each other swing to different sides.
        _side = (index % 2 == 0 ? 1f : -1f) * (0.6f + Rng.Range(0f, 0.8f));
        // Puts the icon at its start with size 0, before the first frame can show it elsewhere.
        Fly(0f);
        foreach (var target in _targets) target.FlyingCurrencyStartedPlaying(this);
    }

    protected override void OnFrame()
    {
        _time += Clock.Delta;
        Fly(Math.Min(1f, _time / Duration));
        if (_time < Duration) return;
        foreach (var target in _targets)
            if (target is not Component { Alive: false }) target.FlyingCurrencyFinishedPlaying(this, _currency, animateHudElement: true);
        Node.Destroy();
    }

    private void Fly(float time)
    {
        // Read anew each time, so a moving goal is followed. Without a living one the way is zero
        // and the icon stays at its start.
        var goal = _destination is { Alive: true } ? _destination.Position : _start;
        var way = goal - _start;
        var bend = new Vector3(-way.Y, way.X, 0f) * (Swing * _side);
        var t = Haste.Evaluate(time);
        // The bend is zero at both ends. Its factor peaks at t = 1/3 with 16/27, about 0.59, so
        // with _side at 1 the icon strays 0.59 * 0.28, about 17% of its way.
        Node.Position = _start + way * t + bend * (4f * t * (1f - t) * (1f - t));
        var size = Maths.Clamp01(_time / AppearTime) * (1f - 0.25f * t);
        Node.LocalScale = new Vector3(size, size, 1f);
    }
}
