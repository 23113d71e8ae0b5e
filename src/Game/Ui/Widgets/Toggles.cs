/*
 * Holds an on/off state and has the tweener follow it, forwards for on and backwards for off.
 */
namespace Brambleholt.Ui;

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
        // Asking for the present state must not restart the movement. ToggleInstant has no such
        // check, so it can also cut a running one short.
        if (active == IsActive) return;
        IsActive = active;
        if (active) Tweener.PlayFromStart();
        else Tweener.PlayReverseFromEnd();
    }

    public void ToggleInstant(bool active)
    {
        IsActive = active;
        Tweener.StopAndReset(active);
    }
}
