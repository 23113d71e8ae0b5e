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

    private (long BaseTime, long StartTicks, double Scale)? _beforeLastChange;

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
        scale = Math.Max(0.0, scale);
        if (scale != Scale)
        {
            var (now, before) = (AntiCheatDateTime.UtcNow.Ticks, (BaseTime, StartTicks, Scale));
            // What stands still for no time at all, as a park does while it is loaded, goes on as if nothing had been.
            (BaseTime, StartTicks, Scale) = StartTicks == now && _beforeLastChange is { } known && known.Scale == scale
                ? known
                : ((long)(GetTime(now) * TimeSpan.TicksPerSecond), now, scale);
            _beforeLastChange = before;
        }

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
