namespace Brambleholt.Ui;

/// <summary>
/// What flies along when more than one was earned. The icons leap out of the till, and patter into the bar behind the first,
/// which counts for them all.
/// </summary>
public sealed class Handful : Graphic
{
    private const int Most = 11;
    private const float Size = 50f;
    private const float LeapSeconds = 0.3f;
    private const float FlightSeconds = 0.55f;

    /// <summary>Between one icon and the next.</summary>
    private const float Gap = 0.045f;

    private static readonly Curve Leap = new(new CurveKey(0f, 0f, 0f, 3.2f), new CurveKey(1f, 1f, 0f, 0f));

    private readonly Sprite _sprite;
    private readonly CurrencyAnimationTarget _target;

    /// <summary>Where each of them leaps to before it flies.</summary>
    private readonly Vector2[] _leaps;
    private readonly bool _jingles;
    private float _time;
    private int _landed;

    private Handful(Sprite sprite, int count, CurrencyAnimationTarget target, bool jingles)
    {
        (_sprite, _target, _jingles, Touchable) = (sprite, target, jingles, false);
        _leaps = new Vector2[count];
        for (var i = 0; i < count; i++)
        {
            // All around, and rather up than down.
            var (sine, cosine) = MathF.SinCos((i + Rng.Value) / count * MathF.Tau);
            _leaps[i] = new Vector2(cosine, sine * 0.6f + 0.45f) * Rng.Range(46f, 92f);
        }
    }

    protected override bool HasMovingQuads => true;

    public static int CountFollowers(long value) => value < 2L ? 0 : Math.Min(Most, (int)MathF.Round(1.1f * MathF.Log2(value)));

    /// <param name="jingles">They are coins, which fall into the purse.</param>
    public static void Follow(FlyingCurrency first, int count, CurrencyAnimationTarget target, bool jingles)
    {
        if (first.CurrencyImage.Sprite is not { } sprite) return;
        var node = new Node("Handful", new Handful(sprite, count, target, jingles)).Sized(Size, Size);
        first.Node.Parent!.Add(node);
        node.Position = first.Node.Position;
        node.SiblingIndex = 0;
    }

    protected override void OnFrame()
    {
        _time += Clock.Delta;
        SetVerticesDirty();
        while (_landed < _leaps.Length && FindFlight(_landed) >= 1f)
        {
            if (_landed++ == 0 && _jingles) AudioManager.PlayClip(Clip.ChestCoins, playOneAtATime: true, volumeScale: 0.3f);
            foreach (var receiver in _target.Targets) receiver.FollowerLanded();
        }

        if (_landed == _leaps.Length || !_target.Alive) Node.Destroy();
    }

    protected override void Fill(Pen pen)
    {
        if (!_target.Alive) return;
        var goal = Node.ToLocal(_target.Destination.Node.Position);
        var shape = _sprite.Size * (Size / Math.Max(_sprite.Size.X, _sprite.Size.Y));
        for (var i = _leaps.Length - 1; i >= _landed; i--)
        {
            var leap = Maths.Clamp01((_time - Gap * i * 0.3f) / LeapSeconds);
            if (leap <= 0f) continue;
            var flight = Math.Max(0f, FindFlight(i));
            var place = FlyingCurrency.FindPlace(_leaps[i] * Leap.Evaluate(leap), new Vector2(goal.X, goal.Y), i % 2 == 0 ? 0.6f : -0.6f, flight);
            var half = shape * (0.5f * Math.Min(1f, 0.4f + leap * 2f) * FlyingCurrency.FindSize(flight));
            pen.Quad(_sprite, new Rect(place.X - half.X, place.Y - half.Y, half.X * 2f, half.Y * 2f), Color8.White);
        }
    }

    /// <summary>How much of its way to the bar one has behind it.</summary>
    private float FindFlight(int index) => (_time - LeapSeconds - Gap * (index + 1)) / FlightSeconds;
}
