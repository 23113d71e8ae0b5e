/*
 * Keeps the last three places in a ring and gives the average velocity from the oldest to the
 * newest; the one between them doesn't count.
 */
namespace Brambleholt.Ui;

/// <summary>How fast something moves, by its last three places.</summary>
internal sealed class PinchVelocity
{
    private const int MaxVelocityMeasurementCount = 3;

    private readonly (Vector2 Position, double Time)[] _measurements = new (Vector2, double)[MaxVelocityMeasurementCount];
    private int _start;
    private int _count;

    public void Add(Vector2 position, double time)
    {
        // When full, the oldest is dropped: the fourth place goes into slot 0 and _start moves to
        // 1.
        if (_count == MaxVelocityMeasurementCount)
        {
            _start = (_start + 1) % MaxVelocityMeasurementCount;
            _count--;
        }

        _measurements[(_start + _count) % MaxVelocityMeasurementCount] = (position, time);
        _count++;
    }

    public Vector2 Get()
    {
        // One place has no velocity, and equal times would divide by zero.
        if (_count < 2) return Vector2.Zero;
        var (from, to) = (_measurements[_start], _measurements[(_start + _count - 1) % MaxVelocityMeasurementCount]);
        var seconds = (float)(to.Time - from.Time);
        return Maths.Approximately(seconds, 0f) ? Vector2.Zero : (to.Position - from.Position) / seconds;
    }

    public void Reset() => _start = _count = 0;
}
