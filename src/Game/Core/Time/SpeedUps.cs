namespace Brambleholt.Core;

/// <summary>
/// What makes the park's times run faster. The times are there before the features that can do so: each of those adds itself here,
/// and tells when something has changed.
/// </summary>
public sealed class SpeedUps
{
    private readonly List<Func<EventTimeGroupType, double>> _sources = [];
    private readonly Dictionary<EventTimeGroupType, SpeedUp> _speedUps = [];

    /// <param name="source">Answers how many times as fast such a time runs, 1 while nothing is going on. The fastest counts.</param>
    public void Add(Func<EventTimeGroupType, double> source)
    {
        _sources.Add(source);
        Refresh();
    }

    public void Refresh()
    {
        foreach (var speedUp in _speedUps.Values) speedUp.Tell();
    }

    public EventTimeGroupMultiplier Of(EventTimeGroupType type)
    {
        if (!_speedUps.TryGetValue(type, out var speedUp)) _speedUps.Add(type, speedUp = new SpeedUp(this, type));
        return speedUp;
    }

    private sealed class SpeedUp(SpeedUps owner, EventTimeGroupType type) : EventTimeGroupMultiplier
    {
        public override double Multiplier => owner._sources.Select(source => source(type)).DefaultIfEmpty(1.0).Max();

        public void Tell() => FireMultiplierConditionChanged();

        public override void Subscribe()
        {
        }

        public override void Unsubscribe()
        {
        }
    }
}
