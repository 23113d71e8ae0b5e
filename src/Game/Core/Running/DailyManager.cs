/*
 * Keeps the end of the current day in UTC and calls the subclass through OnDayLapsed once that
 * moment has passed. Without a stored end no day is counted until TryLapseDay is called from
 * outside, since the routine that looks each frame skips a missing end. Serialize writes the end
 * back into the same dictionary the constructor read.
 */
using System.Collections;

namespace Brambleholt.Core;

/// <summary>Whatever begins anew at midnight, by the game's clock and UTC. Days of absence are one change of day.</summary>
public abstract class DailyManager : IStorable
{
    private const string EndTimeStampTicksKey = "endTimeStampTicks";

    private readonly StorageDictionary _storage;
    private readonly RoutineRunner _routineRunner;

    protected DailyManager(StorageDictionary storage, RoutineRunner routineRunner)
    {
        _storage = storage;
        _routineRunner = routineRunner;
        // Clamped because DateTime throws on ticks outside its range.
        if (storage.Contains(EndTimeStampTicksKey))
            EndTimestampUTC = new DateTime(Math.Clamp(storage.Get(EndTimeStampTicksKey, 0L), 0L, DateTime.MaxValue.Ticks), DateTimeKind.Utc);
    }

    public DateTime? EndTimestampUTC { get; private set; }

    public TimeSpan TimeLeft => EndTimestampUTC is { } end ? end - AntiCheatDateTime.UtcNow : TimeSpan.Zero;

    public bool HasDayLapsed => EndTimestampUTC is not { } end || end < AntiCheatDateTime.UtcNow;

    public void TryLapseDay()
    {
        if (!HasDayLapsed) return;
        var now = AntiCheatDateTime.UtcNow;
        // An end on the 5th at 00:00, seen on the 7th at 09:00, gives 2 days 9 hours and a new end
        // on the 8th at 00:00.
        var timeSinceLapse = EndTimestampUTC is { } end ? now - end : TimeSpan.Zero;
        // Set before the call below, so that OnDayLapsed already sees the new day.
        EndTimestampUTC = now.Date.AddDays(1);
        OnDayLapsed(timeSinceLapse);
    }

    public void StartLapseDayRoutine() => _routineRunner.StartRoutine(LapseDays());

    public virtual StorageDictionary Serialize()
    {
        if (EndTimestampUTC is { } end) _storage.Set(EndTimeStampTicksKey, end.Ticks);
        else _storage.Remove(EndTimeStampTicksKey);
        return _storage;
    }

    protected abstract void OnDayLapsed(TimeSpan timeSinceLapse);

    private IEnumerator LapseDays()
    {
        while (true)
        {
            yield return null;
            if (EndTimestampUTC is not null) TryLapseDay();
        }
    }
}
