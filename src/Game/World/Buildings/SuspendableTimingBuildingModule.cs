namespace Brambleholt.World;

/// <summary>The building's own time, which stands still with it.</summary>
public sealed class SuspendableTimingBuildingModule(StorageDictionary storage) : IBuildingSuspendableModule, IStorable
{
    private const string TimeGroupKey = "TimeGroup";

    public TimeGroup TimeGroup { get; } = new(storage.GetStorageDict(TimeGroupKey));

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
