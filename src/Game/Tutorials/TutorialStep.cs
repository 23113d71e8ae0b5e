namespace Brambleholt.Tutorials;

/// <summary>What a lesson shows just now.</summary>
/// <param name="Number">Of the step, for the statistics.</param>
public sealed class TutorialStep(int number)
{
    /// <summary>Nothing is shown: the player is busy, or something is on its way.</summary>
    public static readonly TutorialStep Waiting = new(0);

    /// <summary>What it speaks of is gone. It comes again once there is another.</summary>
    public static readonly TutorialStep Lost = new(0);

    public int Number => number;

    /// <summary>None where a finger says enough.</summary>
    public ILocalizedString? Speech { get; init; }

    public TutorialTarget? Target { get; init; }

    /// <summary>Leads on after the speech. Without it the player does what he is shown.</summary>
    public Action? Continue { get; init; }

    /// <summary>The speech is a question.</summary>
    public (Action Yes, Action No)? Question { get; init; }

    /// <summary>Lessons look again and again what is to be done; mostly it is still the same.</summary>
    public bool IsSameAs(TutorialStep? other) => other is not null && other.Number == Number && Equals(other.Target, Target);
}
