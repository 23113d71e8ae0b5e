namespace Engine.Animation;

/// <summary>
/// A piece of animation: values that follow curves, and things that happen at certain times. Times are seconds.
/// </summary>
public sealed class Motion(float length)
{
    private readonly List<(Curve Curve, Action<float> Set)> _values = [];
    private readonly List<(float Time, Action Happen)> _moments = [];

    public float Length => length;

    public Motion Value(Curve curve, Action<float> set)
    {
        _values.Add((curve, set));
        return this;
    }

    public Motion At(float time, Action happen)
    {
        _moments.Add((Math.Min(time, length), happen));
        _moments.Sort(static (a, b) => a.Time.CompareTo(b.Time));
        return this;
    }

    /// <summary>Shows the moment <paramref name="to"/>, and lets happen what lies between; the very start belongs to it.</summary>
    public void Advance(float from, float to)
    {
        foreach (var (curve, set) in _values) set(curve.Evaluate(to));
        for (var i = 0; i < _moments.Count; i++)
        {
            var moment = _moments[i];
            if (moment.Time <= to && (moment.Time > from || from == 0f && moment.Time == 0f)) moment.Happen();
        }
    }
}
