namespace Engine.Core;

public static class Maths
{
    private const float SmallestFloat = float.Epsilon;

    public static bool Approximately(float a, float b) =>
        Math.Abs(b - a) < Math.Max(1e-6f * Math.Max(Math.Abs(a), Math.Abs(b)), SmallestFloat * 8f);

    public static bool Approximately(Vector2 a, Vector2 b) => Vector2.DistanceSquared(a, b) < 1e-10f;

    public static float Clamp01(float value) => value < 0f ? 0f : value > 1f ? 1f : value;

    public static float Lerp(float from, float to, float t) => from + (to - from) * Clamp01(t);

    public static float LerpUnclamped(float from, float to, float t) => from + (to - from) * t;

    /// <summary>Where <paramref name="value"/> lies between both ends, from 0 to 1.</summary>
    public static float InverseLerp(float from, float to, float value) =>
        from == to ? 0f : Clamp01((value - from) / (to - from));

    public static float MoveTowards(float current, float target, float step) =>
        Math.Abs(target - current) <= step ? target : current + Math.Sign(target - current) * step;

    /// <summary>The remainder that is never negative.</summary>
    public static float Repeat(float value, float length) =>
        Math.Clamp(value - MathF.Floor(value / length) * length, 0f, length);

    public static float PingPong(float value, float length) =>
        length - Math.Abs(Repeat(value, length * 2f) - length);

    /// <summary>
    /// One step of a critically damped spring towards a goal that may move: it gets there in about
    /// <paramref name="smoothTime"/> seconds and never swings past.
    /// </summary>
    public static float SmoothDamp(
        float current, float target, ref float velocity, float smoothTime, float maximumSpeed, float delta)
    {
        if (delta <= 0f) return current;
        smoothTime = Math.Max(0.0001f, smoothTime);
        var omega = 2f / smoothTime;
        var x = omega * delta;
        var decay = 1f / (1f + x + 0.48f * x * x + 0.235f * x * x * x);
        var reach = maximumSpeed * smoothTime;
        var change = Math.Clamp(current - target, -reach, reach);
        var goal = current - change;
        var pull = (velocity + omega * change) * delta;
        velocity = (velocity - omega * pull) * decay;
        var result = goal + (change + pull) * decay;
        if (target - current > 0f != result > target) return result;
        velocity = 0f;
        return target;
    }

    /// <summary>Smooth noise from 0 to 1 that repeats every 256 units.</summary>
    public static float Perlin(float x, float y) => PerlinNoise.Sample(x, y);
}
