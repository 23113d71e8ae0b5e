namespace Brambleholt.Quests;

public enum QuestState
{
    InProgress = 0,

    /// <summary>Its reward waits to be fetched.</summary>
    Achieved = 1,
    Completed = 2,
}

/// <summary>From when on a quest counts.</summary>
public enum QuestProgressOriginType
{
    /// <summary>All that was ever done.</summary>
    Zero = 0,

    /// <summary>Only what comes after it was given.</summary>
    Current = 1,
}
