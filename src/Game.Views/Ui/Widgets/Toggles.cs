/*
 * Holds three kinds of switch whose state is set from outside. ToggleImage shows one of two
 * sprites and passes a tap on to its owner, without changing the picture itself. AnimatedToggle
 * plays a single tweener forwards or backwards, and AnimatedProgressToggle has one tweener for
 * each of its states. In the last two, the animated path skips a state already held, while the
 * instant path applies it regardless.
 */
namespace Brambleholt.Ui;

/// <summary>One of two pictures, and what a tap on it does. Who owns it says which one is shown.</summary>
public sealed class ToggleImage : Component
{
    private Action? _toggleAction;

    public required Picture IconImage { get; init; }

    public required Sprite EnabledImage { get; init; }

    public required Sprite DisabledImage { get; init; }

    public void Initialize(bool isToggled, Action toggleAction)
    {
        _toggleAction = toggleAction;
        IconImage.Sprite = isToggled ? EnabledImage : DisabledImage;
    }

    /// <summary>
    /// Lets go of the owner's action; HandleToggle then does nothing until the next Initialize.
    /// </summary>
    public void Deinitialize() => _toggleAction = null;

    public void HandleToggle() => _toggleAction?.Invoke();
}

/// <summary>A switch whose movement between off and on is a tweener's.</summary>
public sealed class AnimatedToggle : Component
{
    public required Tweener Tweener { get; init; }

    public bool IsActive { get; private set; }

    public void Toggle(bool active, bool animated)
    {
        if (animated) ToggleAnimated(active);
        else ToggleInstant(active);
    }

    public void ToggleAnimated(bool active)
    {
        // Asking again for the same state doesn't restart a movement under way. IsActive begins as
        // false, so a first call with false plays nothing.
        if (active == IsActive) return;
        IsActive = active;
        if (active) Tweener.PlayFromStart();
        else Tweener.PlayReverseFromEnd();
    }

    public void ToggleInstant(bool active)
    {
        IsActive = active;
        // The state doubles as the place to rest: on stands at the tweener's end, off at its
        // start.
        Tweener.StopAndReset(active);
    }
}

/// <summary>A switch with a third state in which it is busy.</summary>
public sealed class AnimatedProgressToggle : Component
{
    public enum State
    {
        InActive = 0,
        InProgress = 1,
        Active = 2,
    }

    public required Tweener InActiveTweener { get; init; }

    public required Tweener ActiveTweener { get; init; }

    public required Tweener InProgressTweener { get; init; }

    /// <summary>
    /// Begins as InActive, the zero value. ToggleInstant can apply that look at the outset, whereas
    /// ToggleAnimated would skip it as unchanged.
    /// </summary>
    public State CurrentState { get; private set; }

    public void Toggle(State state, bool animated)
    {
        if (animated) ToggleAnimated(state);
        else ToggleInstant(state);
    }

    public void ToggleAnimated(State state)
    {
        if (state == CurrentState) return;
        CurrentState = state;
        // Without this, the tweener of the state just left could go on running beside the new one.
        StopAllTweeners();
        GetTweenerForState(state).Play();
    }

    public void ToggleInstant(State state)
    {
        CurrentState = state;
        StopAllTweeners();
        // Each state's look is the end of its own tweener, so showing it at once means jumping
        // there.
        GetTweenerForState(state).Reset(resetToEnd: true);
    }

    private Tweener GetTweenerForState(State state) => state switch
    {
        State.InProgress => InProgressTweener,
        State.Active => ActiveTweener,
        _ => InActiveTweener,
    };

    private void StopAllTweeners()
    {
        InActiveTweener.StopIfPlaying();
        ActiveTweener.StopIfPlaying();
        InProgressTweener.StopIfPlaying();
    }
}
