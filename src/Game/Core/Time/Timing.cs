/*
 * Holds four clocks that all run on AntiCheatDateTime, so that the speed of one can change without
 * touching the others. Only the two game clocks have child clocks, for Expansion and
 * FacilityUpgrade. GetTimeGroup picks a clock by its DeltaTimeType, and the methods for speed,
 * frame time and child clocks go through it. Serialize also notes the moment of saving, which the
 * next constructor hands to AntiCheatDateTime.
 */
namespace Brambleholt.Core;

/// <summary>The game's times: the plain one, one for everything that merely moves, and two for the park's life.</summary>
public sealed class Timing : IStorable, IReleasable
{
    private const string UnscaledGroupKey = "UnscaledGroup";
    private const string AnimationGroupKey = "AnimationGroup";
    private const string GameGroupKey = "GameGroup";
    private const string GameVIPGroupKey = "GameVIPGroup";
    private const string LeftKey = "Left";

    private readonly StorageDictionary _storage;
    private readonly TimeGroup _unscaledTimeGroup;
    private readonly TimeGroup _animationTimeGroup;
    private readonly TimeGroup _gameTimeGroup;
    private readonly TimeGroup _vipGameTimeGroup;

    /// <summary>Times that nothing ever speeds up.</summary>
    public Timing(StorageDictionary storage) : this(storage, new EventTimeGroupMultipliers(new EventQuerier(), new SpeedUps()))
    {
    }

    public Timing(StorageDictionary storage, EventTimeGroupMultipliers multipliers)
    {
        _storage = storage;
        // Comes before the groups, which count from saved starts: on a clock behind those, their
        // times would fall back. If the save says 12:00 and the clock 11:00, it moves to 12:00.
        // Without a saved moment the default is too early to change anything.
        AntiCheatDateTime.GoOnFrom(storage.GetDateTime(LeftKey, DateTime.MinValue));
        _unscaledTimeGroup = new TimeGroup(storage.GetStorageDict(UnscaledGroupKey));
        _animationTimeGroup = new TimeGroup(storage.GetStorageDict(AnimationGroupKey));
        _gameTimeGroup = new TimeGroup(storage.GetStorageDict(GameGroupKey), multipliers.Get(EventTimeGroupType.Expansion, EventTimeGroupType.FacilityUpgrade));
        _vipGameTimeGroup = new TimeGroup(storage.GetStorageDict(GameVIPGroupKey), multipliers.Get(EventTimeGroupType.Expansion, EventTimeGroupType.FacilityUpgrade));
    }

    /// <summary>The game's clock in seconds since the year 1.</summary>
    public static double UtcNow => AntiCheatDateTime.UtcNow.Ticks / (double)TimeSpan.TicksPerSecond;

    /// <summary>
    /// Counts from 0 at the moment the group is first made without saved numbers, unlike UtcNow.
    /// </summary>
    public double UnscaledGameTime => _unscaledTimeGroup.GetTime();

    public double AnimationTime => _animationTimeGroup.GetTime();

    public TimeSpan AnimationTimeSpan => TimeSpan.FromSeconds(AnimationTime);

    public double GameTime => _gameTimeGroup.GetTime();

    public double VIPGameTime => _vipGameTimeGroup.GetTime();

    public TimeGroup GetTimeGroup(DeltaTimeType deltaTimeType) => deltaTimeType switch
    {
        DeltaTimeType.Unscaled => _unscaledTimeGroup,
        DeltaTimeType.Animation => _animationTimeGroup,
        DeltaTimeType.Game => _gameTimeGroup,
        DeltaTimeType.VIPGame => _vipGameTimeGroup,
        _ => throw new ArgumentOutOfRangeException(nameof(deltaTimeType), $"Cannot get time group for DeltaTimeType: {deltaTimeType}"),
    };

    public double GetTimeScale(DeltaTimeType deltaTimeType) => GetTimeGroup(deltaTimeType).Scale;

    public void SetTimeScale(DeltaTimeType deltaTimeType, double scale)
    {
        if (deltaTimeType == DeltaTimeType.Unscaled) Log.Error("Cannot change the timescale of the Unscaled time group.");
        else GetTimeGroup(deltaTimeType).SetScale(scale);
    }

    /// <summary>
    /// The present speed counts for the whole frame: 0.02 seconds at speed 2 give 0.04, and at
    /// speed 0 nothing. Boosts of the child clocks aren't included.
    /// </summary>
    public float GetDeltaTime(DeltaTimeType deltaTimeType) => Clock.UnscaledDelta * (float)GetTimeScale(deltaTimeType);

    /// <summary>The time of that kind below a group, or the group itself.</summary>
    public IBaseTimeGroup GetEventTimeGroup(DeltaTimeType deltaTimeType, EventTimeGroupType? eventTimeGroupType)
    {
        var group = GetTimeGroup(deltaTimeType);
        // A null kind, or one for which the group has no child clock, gives the group itself, so
        // callers needn't check for null.
        return group.GetEventTimeGroup(eventTimeGroupType) ?? (IBaseTimeGroup)group;
    }

    public void Release()
    {
        // The other two clocks were built without multipliers and have nothing to detach.
        _gameTimeGroup.Release();
        _vipGameTimeGroup.Release();
    }

    public StorageDictionary Serialize()
    {
        // Fills the dictionary that the constructor was given and returns that same one, so a
        // caller holding it sees the new values.
        _storage.Set(UnscaledGroupKey, _unscaledTimeGroup);
        _storage.Set(AnimationGroupKey, _animationTimeGroup);
        _storage.Set(GameGroupKey, _gameTimeGroup);
        _storage.Set(GameVIPGroupKey, _vipGameTimeGroup);
        _storage.SetDateTime(LeftKey, AntiCheatDateTime.UtcNow);
        return _storage;
    }
}
