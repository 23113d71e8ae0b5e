namespace Brambleholt.Ui;

/// <summary>
/// Turns an animal under the finger. A new side takes longer to paint than a frame may last, so while it is turned it stands still,
/// and its sides are painted ahead on other threads.
/// </summary>
public sealed class AnimalTurner(AnimalStage stage) : Component, IDrag
{
    /// <summary>How it stands at first, a little to the side.</summary>
    public const float StartAngle = 0f;

    private const int Sides = 24;
    private const float DegreesPerUnit = 0.5f;
    private const float HoldStep = 360f / Sides;

    /// <summary>Then it goes on with what it was about.</summary>
    private const float RestSeconds = 0.8f;

    private float _angle;
    private float _rest;
    private bool _isPrepared;

    public float Angle => _angle;

    public void Reset() => (_angle, _rest, _isPrepared) = (StartAngle, 0f, false);

    public void TurnLeft() => Turn(-HoldStep);

    public void TurnRight() => Turn(HoldStep);

    public void OnBeginDrag(Pointer pointer)
    {
    }

    public void OnDrag(Pointer pointer) => Turn(pointer.Delta.X / (Node.GetAbove<Canvas>()?.ScaleFactor ?? 1f) * DegreesPerUnit);

    public void OnEndDrag(Pointer pointer)
    {
    }

    protected override void OnFrame()
    {
        if (stage.Picture is not { } picture) return;
        _isPrepared = _isPrepared || picture.Player.Figure?.PaintSidesAhead(Sides) == true;
        if (_rest <= 0f || (_rest -= Clock.UnscaledDelta) > 0f) return;
        picture.Player.Speed = 1f;
    }

    private void Turn(float degrees)
    {
        if (stage.Picture?.Player is not { } player) return;
        _angle = (_angle + degrees + 360f) % 360f;
        _rest = RestSeconds;
        (player.Speed, player.Turn) = (0f, (int)MathF.Round(_angle / HoldStep) % Sides * (360 / Sides));
        player.Play("idle");
    }
}
