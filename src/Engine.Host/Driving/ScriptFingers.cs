/*
 * Feeds made-up finger events to Touch.Input, spread over frames by iterators that the script
 * player advances once a frame. Each gesture begins with Down and ends with Up, and must be run to
 * its end or the finger stays pressed. Time is the game's clock, not the computer's.
 */
using System.Collections;

namespace Engine.Host.Driving;

/// <summary>What a script's player does with his fingers, a step each frame. Places are pixels of the window.</summary>
internal static class ScriptFingers
{
    /// <summary>
    /// With 0 seconds this is a tap: Down, one frame, Up, then two frames before the next command.
    /// </summary>
    public static IEnumerator Press(Vector2 at, float seconds)
    {
        Touch.Input.Feed(new FingerEvent(0, FingerPhase.Down, at));
        yield return null;
        for (var end = Clock.UnscaledTime + seconds; Clock.UnscaledTime < end;) yield return null;
        Touch.Input.Feed(new FingerEvent(0, FingerPhase.Up, at));
        yield return null;
        yield return null;
    }

    public static IEnumerator Drag(Vector2[] points, float seconds)
    {
        // Thrown at the first step, not at the call, as this is an iterator.
        if (points.Length < 2) throw new FormatException();
        Touch.Input.Feed(new FingerEvent(0, FingerPhase.Down, points[0]));
        yield return null;
        for (var leg = 1; leg < points.Length; leg++)
        {
            var start = Clock.UnscaledTime;
            for (var share = 0f; share < 1f;)
            {
                // The share ends at exactly 1, so each leg's last Move lands on its point. The
                // lower limit keeps 0 seconds from dividing by zero.
                share = Maths.Clamp01((float)(Clock.UnscaledTime - start) / Math.Max(0.05f, seconds));
                Touch.Input.Feed(new FingerEvent(0, FingerPhase.Move, Vector2.Lerp(points[leg - 1], points[leg], share)));
                yield return null;
            }
        }

        Touch.Input.Feed(new FingerEvent(0, FingerPhase.Up, points[^1]));
        yield return null;
    }

    public static IEnumerator Pinch(Vector2 at, float factor)
    {
        const int frames = 20;
        // The fingers are never nearer than 60 pixels to the middle: factor 2 goes from 60 to 120,
        // factor 0.5 from 120 to 60.
        var reach = new Vector2(factor > 1f ? 60f : 60f / factor, 0f);
        Touch.Input.Feed(new FingerEvent(1, FingerPhase.Down, at - reach));
        Touch.Input.Feed(new FingerEvent(2, FingerPhase.Down, at + reach));
        for (var frame = 1; frame <= frames; frame++)
        {
            yield return null;
            var now = reach * MathF.Pow(factor, frame / (float)frames);
            Touch.Input.Feed(new FingerEvent(1, FingerPhase.Move, at - now));
            Touch.Input.Feed(new FingerEvent(2, FingerPhase.Move, at + now));
        }

        Touch.Input.Feed(new FingerEvent(1, FingerPhase.Up, at - reach * factor));
        Touch.Input.Feed(new FingerEvent(2, FingerPhase.Up, at + reach * factor));
        yield return null;
    }
}
