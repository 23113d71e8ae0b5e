namespace Brambleholt.World;

/// <summary>When there is litter, how much at most, and what cleaning it is worth.</summary>
public sealed class TrashManagerProperties
{
    public TrashManagerProperties(IPropertyDictionaryRoot root)
    {
        var properties = root.GetPropertyDictionary("trashManager");
        CleanTrashReward = properties.GetProperty<Currency>("cleanTrashReward");
        UnlockLevel = properties.GetProperty<int>("unlockLevel");
        MaxRoadTrashedPercentage = properties.GetProperty<float>("maxRoadTrashedPercentage");
    }

    public Currency CleanTrashReward { get; }

    public int UnlockLevel { get; }

    /// <summary>Of all roads that can be littered, from 0 to 1.</summary>
    public float MaxRoadTrashedPercentage { get; }
}
