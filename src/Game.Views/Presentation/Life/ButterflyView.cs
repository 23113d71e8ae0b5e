/*
 * Lets a butterfly wander around its home, fading it in at the start and out at the end. OnFrame
 * first moves it in Flutter, which also adds to its lifetime, and then adjusts its alpha. When the
 * lifetime is over the alpha sinks to zero, and that triggers Despawn. Initialize resets position,
 * lifetime and alpha, because the view is used again for later butterflies.
 */
namespace Brambleholt.Presentation;

/// <summary>Flutters around its home for a while, never straight on and never far.</summary>
public sealed class ButterflyView : MapLifeViewBase<ButterflyAnimationDefinition, Butterfly>
{
    public const float FadeTime = 1.2f;

    /// <summary>Above the flowers, by so much more or less.</summary>
    private const float Height = 42f;
    private const float HeightVariation = 44f;

    private GridPoint _home;
    private GridPoint _position;
    private Vector2 _moveDirection;
    private float _flutterNoiseOffset;
    private float _lifetime;
    private float _alpha;
    private double _lastPositionUpdateTime;

    public required Node Body { get; init; }

    public override MapLifeViewBase Initialize(Timing timing, ButterflyAnimationDefinition animationState, Butterfly animal)
    {
        base.Initialize(timing, animationState, animal);
        UpdateSprites(0f);
        _lastPositionUpdateTime = timing.GameTime;
        _lifetime = 0f;
        _home = animal.Point;
        _position = _home + new GridPoint(Rng.Range(-AnimDef.SpawnRange, AnimDef.SpawnRange), Rng.Range(-AnimDef.SpawnRange, AnimDef.SpawnRange));
        _flutterNoiseOffset = Rng.Range(0f, 10f);
        _moveDirection = Rotate(Vector2.UnitX, Rng.Range(0f, 360f));
        Place();
        SetAlpha(0f);
        return this;
    }

    public override void Deinitialize()
    {
    }

    protected override void OnFrame()
    {
        Flutter();
        var isLeaving = _lifetime >= AnimDef.Lifetime;
        // Must come before the check below, so that it is despawned in the same frame in which it
        // becomes invisible.
        SetAlpha(Maths.MoveTowards(_alpha, isLeaving ? 0f : 1f, Clock.Delta / FadeTime));
        if (isLeaving && _alpha <= 0f) Despawn();
    }

    private static Vector2 Rotate(Vector2 vector, float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180f);
        return new Vector2(vector.X * cos - vector.Y * sin, vector.X * sin + vector.Y * cos);
    }

    private void Flutter()
    {
        var time = Timing.GameTime;
        var delta = (float)Math.Min(time - _lastPositionUpdateTime, MaxDeltaTime);
        _lastPositionUpdateTime = time;
        if (delta <= 0f) return;
        var noise = GetNoise(time);
        // Noise turns it at random, and the deviation turns it back home. With strength 900 and
        // homing 0.9, noise 0.7 over 0.02 seconds turns it 3.6 degrees; being 50 degrees off takes
        // 0.9 of that away.
        _moveDirection = Rotate(_moveDirection, (noise - 0.5f) * delta * AnimDef.FlutterStrength - GetDeviation() * delta * AnimDef.FlutterHoming);
        _position += new GridPoint(_moveDirection) * (delta * AnimDef.FlutterSpeed);
        _lifetime += delta;
        Place();
    }

    private float GetNoise(double time) => Maths.Perlin((float)(time * AnimDef.FlutterRandomness % 256.0), _flutterNoiseOffset);

    /// <summary>Degrees from the way home to the way it flies.</summary>
    private float GetDeviation()
    {
        var toHome = (_home - _position).ToVector2();
        // At home there is no way home to measure against.
        if (toHome.LengthSquared() < 1e-8f) return 0f;
        // Cross and dot product give a signed angle between -180 and 180: with home along (1, 0)
        // and flight along (0, 1) it is 90. The sign tells Flutter which way to turn back.
        return MathF.Atan2(toHome.X * _moveDirection.Y - toHome.Y * _moveDirection.X, Vector2.Dot(toHome, _moveDirection)) * 180f / MathF.PI;
    }

    private void Place()
    {
        // Before the flowers, not behind them.
        UpdatePosition(_position + GridPoint.One, OneTile);
        // The shift by 40 reads the noise elsewhere than GetNoise does, so height and turning
        // don't go together. Noise 0 gives a height of 20, noise 1 gives 64.
        var height = Maths.Perlin((float)(Timing.GameTime * 0.9 % 256.0), _flutterNoiseOffset + 40f);
        Body.LocalPosition = new Vector3(0f, Height + (height - 0.5f) * HeightVariation, 0f);
    }

    private void SetAlpha(float alpha)
    {
        // Zero is written even if unchanged: _alpha starts at zero while the renderers may still
        // have another colour, and Initialize relies on this to hide them.
        if (alpha == _alpha && alpha > 0f) return;
        _alpha = alpha;
        SpriteRenderer!.Color = Color.White with { A = alpha };
        foreach (var shadow in RendererGroup!.ChildRenderers) shadow.SetColor(MapLifeTemplates.ShadowColor with { A = MapLifeTemplates.ShadowColor.A * alpha });
    }
}
