namespace Brambleholt.Core;

/// <summary>A running time in seconds whose speed can change.</summary>
public interface IBaseTimeGroup
{
    event Action? ScaleChangedEvent;

    double Scale { get; }

    double GetTime();

    void SetScale(double scale);
}

/// <summary>
/// Time that is worked out, never counted: three saved numbers and the game's clock tell it, so it has gone on while the
/// game was closed, and a change of speed neither loses nor adds any.
/// </summary>
public abstract class BaseTimeGroup : IBaseTimeGroup, IStorable
{
    private const string BaseTimeKey = "BaseTime";
    private const string StartTicksKey = "StartTicks";
    private const string ScaleKey = "Scale";

    protected BaseTimeGroup(StorageDictionary storage)
        : this(storage.Get(BaseTimeKey, 0L), storage.Get(StartTicksKey, AntiCheatDateTime.UtcNow.Ticks), storage.Get(ScaleKey, 1.0))
    {
    }

    protected BaseTimeGroup(long baseTime, long startTicks, double scale)
    {
        BaseTime = baseTime;
        StartTicks = startTicks;
        Scale = scale;
    }

    public event Action? ScaleChangedEvent;

    /// <summary>The group's time, in ticks, when its speed last changed.</summary>
    public long BaseTime { get; private set; }

    public long StartTicks { get; private set; }

    public double Scale { get; private set; }

    public double GetTime() => GetTime(AntiCheatDateTime.UtcNow.Ticks);

    public virtual void SetScale(double scale)
    {
        var now = AntiCheatDateTime.UtcNow.Ticks;
        BaseTime = (long)(GetTime(now) * TimeSpan.TicksPerSecond);
        StartTicks = now;
        Scale = Math.Max(0.0, scale);
        ScaleChangedEvent?.Invoke();
    }

    public virtual StorageDictionary Serialize()
    {
        var storage = new StorageDictionary();
        storage.Set(BaseTimeKey, BaseTime);
        storage.Set(StartTicksKey, StartTicks);
        storage.Set(ScaleKey, Scale);
        return storage;
    }

    private double GetTime(long ticks) => (Scale * (ticks - StartTicks) + BaseTime) / TimeSpan.TicksPerSecond;
}
