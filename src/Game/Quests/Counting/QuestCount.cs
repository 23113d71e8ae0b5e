namespace Brambleholt.Quests;

/// <summary>A number that grows, and sometimes falls, with what the player does. Quests, wishes and medals all follow one.</summary>
public abstract class QuestCount : IReleasable
{
    public event Action? ChangedEvent;

    public abstract long Value { get; }

    /// <summary>Somebody keeps it from one visit to the next; else it begins at nothing each time.</summary>
    public virtual bool IsKept => true;

    public abstract void Release();

    protected void TellChanged() => ChangedEvent?.Invoke();
}

/// <summary>Follows a statistic.</summary>
public sealed class StatisticCount<T> : QuestCount
{
    private readonly TrackedPropertyReadOnly<T> _statistic;
    private readonly Func<T, long> _read;

    public StatisticCount(TrackedPropertyReadOnly<T> statistic, Func<T, long> read)
    {
        (_statistic, _read) = (statistic, read);
        statistic.ValueChangedEvent += OnValueChanged;
    }

    public override long Value => _read(_statistic.Value);

    public override void Release() => _statistic.ValueChangedEvent -= OnValueChanged;

    private void OnValueChanged(T oldValue, T newValue) => TellChanged();
}

/// <summary>Counts deeds of one kind, as much as each is worth.</summary>
public sealed class DeedCount : QuestCount
{
    private readonly Deeds _deeds;
    private readonly DeedType _type;
    private readonly Func<Deed, long> _getWorth;
    private long _value;

    public DeedCount(Deeds deeds, DeedType type, Func<Deed, long> getWorth)
    {
        (_deeds, _type, _getWorth) = (deeds, type, getWorth);
        deeds.DoneEvent += OnDone;
    }

    public override long Value => _value;

    public override bool IsKept => false;

    public override void Release() => _deeds.DoneEvent -= OnDone;

    private void OnDone(Deed deed)
    {
        if (deed.Type != _type || _getWorth(deed) is not (> 0 and var worth)) return;
        _value += worth;
        TellChanged();
    }
}

/// <summary>Counts what stands in the park now. It is counted anew each time: adding and taking away would go wrong one day.</summary>
public sealed class StandingCount : QuestCount
{
    private readonly Deeds _deeds;
    private readonly Func<long> _count;
    private long _value;

    public StandingCount(Deeds deeds, Func<long> count)
    {
        (_deeds, _count, _value) = (deeds, count, count());
        deeds.DoneEvent += OnDone;
    }

    public override long Value => _value;

    public override void Release() => _deeds.DoneEvent -= OnDone;

    private void OnDone(Deed deed)
    {
        if (deed.Type is not (DeedType.ParkChanged or DeedType.BuildingUpgraded or DeedType.RideEffectAdded) || _count() is var value && value == _value) return;
        _value = value;
        TellChanged();
    }
}
