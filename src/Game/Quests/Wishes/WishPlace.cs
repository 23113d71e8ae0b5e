namespace Brambleholt.Quests;

/// <summary>Where one wish stands, for the player to see.</summary>
public sealed class WishPlace(Priority priority)
{
    /// <summary>The first steps stand at the first place.</summary>
    public Priority Priority => priority;

    public Wish? Wish { get; internal set; }

    /// <summary>The last letter here said the same: twice in a row it is no joke any more.</summary>
    public bool RepeatsItself => Wish?.Current?.Voice == LastVoice;

    public string? LastVoice { get; internal set; }
}
