/*
 * Fades all components of a weather together and switches their node off once they are gone.
 * Initialize comes first: it measures the longest fade, which both routines wait for, and leaves
 * the weather hidden. Entering and leaving share _fade, so that a new fade stops the one before
 * it.
 */
using System.Collections;

namespace Brambleholt.Presentation;

/// <summary>All parts of one weather. Switched off while there is another.</summary>
public sealed class WeatherStateView : Component
{
    private Timing _timing = null!;
    private float _longestFadeTime;
    private Routine? _fade;

    public required IReadOnlyList<WeatherStateComponentView> Components { get; init; }

    public void Initialize(Timing timing)
    {
        _timing = timing;
        foreach (var component in Components) _longestFadeTime = Math.Max(_longestFadeTime, component.AnimationTime);
        ExitStateNow();
    }

    public void EnterState(bool instant, double startTime)
    {
        if (instant) EnterStateNow();
        else EnterStateAnimated(startTime);
    }

    public void EnterStateNow()
    {
        Node.SetActive(true);
        // An exit still under way would otherwise hide the components and switch the node off
        // again when its wait ends.
        _fade?.Stop();
        foreach (var component in Components) component.Show();
    }

    public void EnterStateAnimated(double startTime)
    {
        Node.SetActive(true);
        _fade?.Stop();
        _fade = Run(EnterRoutine(startTime));
    }

    public void ExitStateNow()
    {
        foreach (var component in Components) component.Hide();
        Node.SetActive(false);
    }

    public void ExitStateAnimated()
    {
        // What is not active in the tree has nothing to fade.
        if (!Node.ActiveInTree) return;
        _fade?.Stop();
        _fade = Run(ExitRoutine());
    }

    private IEnumerator EnterRoutine(double startTime)
    {
        var passed = _timing.GameTime - startTime;
        // A weather may have begun before it is shown. With a longest fade of 4 seconds and 1.5
        // passed, the fades start at 1.5 and the wait is 2.5; with 10 passed, everything is simply
        // there.
        if (passed < _longestFadeTime)
        {
            foreach (var component in Components) component.FadeIn((float)passed);
            yield return new WaitForTimeGroupSeconds(_timing.GetTimeGroup(DeltaTimeType.Game), _longestFadeTime - passed);
        }

        foreach (var component in Components) component.Show();
    }

    private IEnumerator ExitRoutine()
    {
        foreach (var component in Components) component.FadeOut(0f);
        yield return new WaitForTimeGroupSeconds(_timing.GetTimeGroup(DeltaTimeType.Game), _longestFadeTime);
        ExitStateNow();
    }
}
