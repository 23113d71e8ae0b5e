/*
 * Keeps a fixed pool of flocks and sends them over the map at random intervals. OnCreate makes the
 * flocks, OnEnable clears the sky and puts the first ones in plain view, and OnFrame moves them
 * all and lets an idle one enter from outside whenever the wait is over.
 */
namespace Brambleholt.Ui;

/// <summary>Birds cross the map, flock by flock.</summary>
public sealed class PassingFlocks : Component
{
    private const int MostAtOnce = 5;
    private const int StartAmount = 2;

    /// <summary>How far outside they begin and end: the last of a flock is that far behind its first.</summary>
    private const float Margin = 220f;

    private static readonly Range<float> SecondsBetween = new(3f, 8f);

    private readonly List<PassingFlock> _flocks = [];
    private float _wait;

    private Rect Sky => Node.RequireBox().Rect;

    protected override void OnCreate()
    {
        for (var i = 0; i < MostAtOnce; i++)
        {
            var flock = new PassingFlock();
            _flocks.Add(flock);
            Node.Add(new Node("Flock", flock).At(TextAnchor.MiddleCenter));
        }
    }

    /// <summary>Some are there already when the map opens.</summary>
    protected override void OnEnable()
    {
        _wait = SecondsBetween.PickRandom();
        foreach (var flock in _flocks) flock.Land();
        for (var i = 0; i < StartAmount; i++)
        {
            // Reaches 40 percent of the size to each side of the middle. On a sky 1000 wide the
            // first flocks start between -400 and 400, well within view.
            var half = Sky.Size * 0.4f;
            _flocks[i].SetOut((FlightDirection)Rng.Range(0, 4), new Vector2(Rng.Range(-half.X, half.X), Rng.Range(-half.Y, half.Y)));
        }
    }

    protected override void OnFrame()
    {
        // The same bounds serve for leaving and entering. Flocks move first, so one that has just
        // landed can set out again in this very frame.
        var half = Sky.Size * 0.5f + new Vector2(Margin);
        foreach (var flock in _flocks) flock.Fly(half);
        _wait -= Clock.Delta;
        if (_wait > 0f) return;
        // The wait begins anew even if no flock is idle. That turn is then simply skipped.
        _wait = SecondsBetween.PickRandom();
        foreach (var flock in _flocks)
        {
            if (flock.IsFlying) continue;
            Enter(flock, half);
            return;
        }
    }

    /// <summary>Over any edge, the longer ones more often, and always inwards.</summary>
    private static void Enter(PassingFlock flock, Vector2 half)
    {
        var isFirst = Rng.Value < 0.5f;
        // Chooses the left and right edges in proportion to their length. With a half of 800 by
        // 500, that is 500 / 1300, or about 38 percent of the flocks, and the rest come over the
        // top or bottom.
        if (Rng.Value * (half.X + half.Y) < half.Y)
        {
            flock.SetOut(
                Pick(isFirst ? FlightDirection.UpRight : FlightDirection.UpLeft, isFirst ? FlightDirection.DownRight : FlightDirection.DownLeft),
                new Vector2(isFirst ? -half.X : half.X, Rng.Range(-half.Y, half.Y)));
            return;
        }

        flock.SetOut(
            Pick(isFirst ? FlightDirection.DownLeft : FlightDirection.UpLeft, isFirst ? FlightDirection.DownRight : FlightDirection.UpRight),
            new Vector2(Rng.Range(-half.X, half.X), isFirst ? half.Y : -half.Y));

        static FlightDirection Pick(FlightDirection one, FlightDirection other) => Rng.Value < 0.5f ? one : other;
    }
}
