namespace Brambleholt.World;

/// <summary>How often guests ask for the way, and what they give for it.</summary>
public sealed class VisitorQuestManagerProperties
{
    public VisitorQuestManagerProperties(IPropertyDictionaryRoot root)
    {
        var properties = root.GetPropertyDictionary("visitorQuestManager");
        UnlockLevel = properties.GetProperty<int>("unlockLevel");
        MaxQuestsPerDay = properties.GetProperty<int>("maxQuestsPerDay");
        MinDelayTime = properties.GetProperty<int>("minDelayTime");
        MaxDelayTime = properties.GetProperty<int>("maxDelayTime");
        QuestTimeSeconds = properties.GetProperty<int>("questTimeSeconds");
        AskingSeconds = root.GetPropertyDictionary("visitorQuestBalloon").GetProperty<double>("showDuration");
        TargetableBuildingType = properties.GetProperty<BuildingType>("targetableBuildingType");
        RewardProperties = properties.GetAllNestedPropertyDictionariesWithType(
            VisitorQuestRewardProperties.PropertiesTypeKey, section => new VisitorQuestRewardProperties(section));
    }

    public int UnlockLevel { get; }

    public int MaxQuestsPerDay { get; }

    /// <summary>Seconds before the next guest asks; the longest wait is never drawn.</summary>
    public int MinDelayTime { get; }

    public int MaxDelayTime { get; }

    /// <summary>How long the question stays over a guest's head.</summary>
    public double AskingSeconds { get; }

    public int QuestTimeSeconds { get; }

    public BuildingType TargetableBuildingType { get; }

    /// <summary>One for each level from the first on; the last stays.</summary>
    public IReadOnlyList<VisitorQuestRewardProperties> RewardProperties { get; }
}

public sealed class VisitorQuestRewardProperties(IPropertyDictionary properties)
{
    public const string PropertiesTypeKey = "visitorQuestReward";

    public IReadOnlyList<Currency> RandomRewards { get; } = properties.GetPropertyList<Currency>("randomRewards");
}
