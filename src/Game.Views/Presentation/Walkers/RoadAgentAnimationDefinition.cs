namespace Brambleholt.Presentation;

/// <summary>One thing that somebody on the paths does: how it looks from each side, and how fast he gets on with it.</summary>
/// <param name="Speed">Tiles a second; 0 stands still.</param>
public sealed record RoadAgentAnimationDefinition(DirectionalSprites DirectionalSprites, float Speed);

/// <summary>What somebody does by turns. After each thing comes one that follows from it, or any.</summary>
public sealed class RoadAgentBehaviourSettings(
    IReadOnlyList<RoadAgentBehaviourSettings.State> states, IReadOnlyList<RoadAgentBehaviourSettings.Transition> transitions)
{
    // Arrays: dozens of people change what they do, and going through one leaves nothing behind.
    private readonly State[] _states = [.. states];
    private readonly Transition[] _transitions = [.. transitions];

    /// <summary>What his view is called.</summary>
    public required string Name { get; init; }

    /// <summary>What he does for joy, with his face to the viewer; none for those who are at work.</summary>
    public AnimatedSpriteDefinition? Cheering { get; init; }

    public bool HasMultipleStates => _states.Length > 1;

    public State FirstState => _states[0];

    public State GetNextState(RoadAgentAnimationDefinition from)
    {
        foreach (var transition in _transitions)
        {
            if (transition.From != from || transition.To.PickRandom() is not { } next) continue;
            foreach (var state in _states)
                if (state.AnimationDefinition == next) return state;
        }

        return _states.PickRandom()!;
    }

    /// <param name="Duration">Seconds.</param>
    public sealed record State(RoadAgentAnimationDefinition AnimationDefinition, Range<float> Duration);

    public sealed record Transition(RoadAgentAnimationDefinition From, IReadOnlyList<RoadAgentAnimationDefinition> To);
}
