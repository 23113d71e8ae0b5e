namespace Engine.Core;

/// <summary>What a curve answers past its ends. The numbers stand in authored data.</summary>
public enum WrapMode
{
    Default = 0,
    Once = 1,
    Loop = 2,
    PingPong = 4,
    ClampForever = 8,
}

/// <summary>A point of a curve, with the slopes at which the curve arrives and leaves.</summary>
public readonly record struct CurveKey(float Time, float Value, float InTangent = 0f, float OutTangent = 0f);

/// <summary>A value that changes over time, given by keys with slopes and smooth in between.</summary>
public sealed class Curve
{
    private readonly CurveKey[] _keys;

    public Curve(params ReadOnlySpan<CurveKey> keys)
    {
        _keys = keys.ToArray();
        Array.Sort(_keys, static (a, b) => a.Time.CompareTo(b.Time));
    }

    public static Curve EaseInOut(float startTime = 0f, float startValue = 0f, float endTime = 1f, float endValue = 1f) =>
        new(new CurveKey(startTime, startValue), new CurveKey(endTime, endValue));

    public static Curve Linear(float startTime = 0f, float startValue = 0f, float endTime = 1f, float endValue = 1f)
    {
        var slope = endTime == startTime ? 0f : (endValue - startValue) / (endTime - startTime);
        return new(new CurveKey(startTime, startValue, slope, slope), new CurveKey(endTime, endValue, slope, slope));
    }

    public static Curve Constant(float value) => new(new CurveKey(0f, value));

    public WrapMode PostWrap { get; init; } = WrapMode.ClampForever;

    public float Evaluate(float time)
    {
        if (_keys.Length == 0) return 0f;
        var first = _keys[0];
        var last = _keys[^1];
        var length = last.Time - first.Time;
        if (time > last.Time && length > 0f)
        {
            if (PostWrap == WrapMode.Loop) time = first.Time + Maths.Repeat(time - first.Time, length);
            if (PostWrap == WrapMode.PingPong) time = first.Time + Maths.PingPong(time - first.Time, length);
        }

        if (time <= first.Time) return first.Value;
        if (time >= last.Time) return last.Value;
        var next = 1;
        while (_keys[next].Time < time) next++;
        return Between(_keys[next - 1], _keys[next], time);
    }

    private static float Between(CurveKey from, CurveKey to, float time)
    {
        var span = to.Time - from.Time;
        if (span <= 0f) return to.Value;
        // An infinite slope holds the value until the next key: a step.
        if (float.IsInfinity(from.OutTangent) || float.IsInfinity(to.InTangent)) return from.Value;
        var t = (time - from.Time) / span;
        var t2 = t * t;
        var t3 = t2 * t;
        return (2f * t3 - 3f * t2 + 1f) * from.Value
            + (t3 - 2f * t2 + t) * span * from.OutTangent
            + (3f * t2 - 2f * t3) * to.Value
            + (t3 - t2) * span * to.InTangent;
    }
}
