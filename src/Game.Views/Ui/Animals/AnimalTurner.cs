namespace Brambleholt.Ui;

/// <summary>
/// Turns an animal under the finger. A new side takes longer to paint than a frame may last, so while it is turned it stands still:
/// its sides are painted ahead on other threads, and it turns to those that are there.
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

    /// <summary>Its next movement begins with pictures that must be there by then.</summary>
    private const int FirstFrames = 3;

    private float _angle;
    private float _rest;
    private int _prepared;

    private int Side => (int)MathF.Round(_angle / HoldStep) % Sides;

    public void Reset() => (_angle, _rest, _prepared) = (StartAngle, 0f, 0);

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
        if (stage.Picture?.Player is not { Figure: { IsReady: true } figure } player || figure.FindClip("idle") is not { } still) return;
        // One a frame: to begin with a side takes a moment, too. Those next to the first come first.
        if (_prepared < Sides)
        {
            var side = (_prepared % 2 == 0 ? Sides - _prepared / 2 : _prepared / 2 + 1) % Sides;
            if (figure.PaintAhead(still, 0, ToDegrees(side)) || _prepared > 0) _prepared++;
        }

        if (_rest <= 0f) return;
        var turn = ToDegrees(Side);
        if (player.Turn != turn && figure.PaintAhead(still, 0, turn)) player.Turn = turn;
        _rest -= Clock.UnscaledDelta;
        var isReady = player.Turn == turn;
        for (var frame = 1; frame < FirstFrames && _rest < RestSeconds * 0.5f; frame++) isReady &= figure.PaintAhead(still, frame, turn);
        if (_rest > 0f) return;
        if (isReady) player.Speed = 1f;
        else _rest = float.Epsilon;
    }

    private static int ToDegrees(int side) => side * (360 / Sides);

    private void Turn(float degrees)
    {
        if (stage.Picture?.Player is not { } player) return;
        _angle = (_angle + degrees + 360f) % 360f;
        _rest = RestSeconds;
        player.Speed = 0f;
        player.Play("idle");
    }
}
