namespace Brambleholt.World;

/// <summary>The building's own time, which stands still with it.</summary>
/// <param name="multipliers">What can make some of its work go faster.</param>
public sealed class SuspendableTimingBuildingModule(
    StorageDictionary storage, IReadOnlyDictionary<EventTimeGroupType, IReadOnlyList<EventTimeGroupMultiplier>>? multipliers = null)
    : IBuildingSuspendableModule, IStorable
{
    private const string TimeGroupKey = "TimeGroup";

    public TimeGroup TimeGroup { get; } = multipliers is null
        ? new TimeGroup(storage.GetStorageDict(TimeGroupKey))
        : new TimeGroup(storage.GetStorageDict(TimeGroupKey), multipliers);

    /// <summary>The time of that kind of work, or the building's own.</summary>
    public IBaseTimeGroup GetEventTimeGroup(EventTimeGroupType? type) => TimeGroup.GetEventTimeGroup(type) ?? (IBaseTimeGroup)TimeGroup;

    public void Release() => TimeGroup.Release();

    public void SetSuspensionStatus(bool isSuspended)
    {
        var scale = isSuspended ? 0.0 : 1.0;
        if (TimeGroup.Scale != scale) TimeGroup.SetScale(scale);
    }

    public StorageDictionary Serialize()
    {
        storage.Set(TimeGroupKey, TimeGroup);
        return storage;
    }
}
