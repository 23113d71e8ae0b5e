namespace Brambleholt.Quests;

/// <summary>Where one wish stands, for the player to see.</summary>
public sealed class WishPlace(Priority priority)
{
    /// <summary>The first steps stand at the first place.</summary>
    public Priority Priority => priority;

    public Wish? Wish { get; internal set; }

    /// <summary>What those who wrote the letter add in their own words, since the player has last read it: the key of the text.</summary>
    public string? Voice { get; internal set; }

    /// <summary>What <see cref="Voice"/> was chosen for, and what they had to say then.</summary>
    internal (WishGoal Goal, string Own)? Said { get; set; }
}
