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
        _targets = [.. targets.SelectMany(target => target.Targets)];
        _destination = targets.FirstOrDefault()?.Destination.Node;
        // Icons that follow each other swing to different sides.
        _side = (index % 2 == 0 ? 1f : -1f) * (0.6f + Rng.Range(0f, 0.8f));
        Fly(0f);
        foreach (var target in _targets) target.FlyingCurrencyStartedPlaying(this);
    }

    /// <param name="side">How far it strays, and to which side.</param>
    /// <param name="time">As a share of the flight.</param>
    internal static Vector2 FindPlace(Vector2 start, Vector2 goal, float side, float time)
    {
        var way = goal - start;
        var t = Haste.Evaluate(time);
        return start + way * t + new Vector2(-way.Y, way.X) * (Swing * side * 4f * t * (1f - t) * (1f - t));
    }

    /// <summary>It goes into the distance.</summary>
    internal static float FindSize(float time) => 1f - 0.25f * Haste.Evaluate(time);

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
        var goal = _destination is { Alive: true } ? _destination.Position : _start;
        Node.Position = new Vector3(FindPlace(new Vector2(_start.X, _start.Y), new Vector2(goal.X, goal.Y), _side, time), goal.Z);
        var size = Maths.Clamp01(_time / AppearTime) * FindSize(time);
        Node.LocalScale = new Vector3(size, size, 1f);
    }
}
