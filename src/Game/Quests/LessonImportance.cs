namespace Brambleholt.Quests;

/// <summary>When a lesson that belongs to a quest comes.</summary>
public enum LessonImportance
{
    /// <summary>To everybody.</summary>
    Mandatory = 0,

    /// <summary>To whoever wants to be shown around.</summary>
    Optional = 1,

    /// <summary>Only to whoever asks how it is done.</summary>
    OnRequest = 2,
}
