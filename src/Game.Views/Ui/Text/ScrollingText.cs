/*
 * Slides Content along one axis inside View by means of a routine, which runs only while the
 * component is enabled. The routine measures both boxes once, when it begins, so each late frame
 * compares their sizes with the last ones seen and starts it over, or stops it, after a change.
 */
using System.Collections;

namespace Brambleholt.Ui;

/// <summary>Moves a text that is too long for its view to its end and back, with a rest at both.</summary>
public sealed class ScrollingText : Component
{
    private float _contentSize;
    private float _viewSize;
    private Routine? _scrollRoutine;

    public required Box View { get; init; }

    public required Box Content { get; init; }

    public Axis Direction { get; init; }

    /// <summary>Units a second.</summary>
    public float ScrollSpeed { get; init; } = 10f;

    public float PauseDuration { get; init; } = 2f;

    public BoxClip? TextMask { get; init; }

    public bool ShouldScroll => SizeOf(Content) > SizeOf(View);

    public void StartScrolling()
    {
        StopScrolling();
        _scrollRoutine = Run(Scroll());
    }

    public void StopScrolling()
    {
        // With no routine, position and mask stay as they are, which is why OnEnable turns the
        // mask off by itself.
        if (_scrollRoutine is null) return;
        _scrollRoutine.Stop();
        _scrollRoutine = null;
        MoveTo(0f);
        ToggleMask(false);
    }

    public void ToggleMask(bool enable)
    {
        if (TextMask is not null) TextMask.Enabled = enable;
    }

    protected override void OnEnable()
    {
        if (ShouldScroll) StartScrolling();
        else ToggleMask(false);
    }

    protected override void OnDisable() => StopScrolling();

    protected override void OnLateFrame()
    {
        var (content, view) = (SizeOf(Content), SizeOf(View));
        // The remembered sizes begin at 0, so the first late frame with a real size passes this
        // check.
        if (Maths.Approximately(content, _contentSize) && Maths.Approximately(view, _viewSize)) return;
        (_contentSize, _viewSize) = (content, view);
        if (ShouldScroll) StartScrolling();
        else StopScrolling();
    }

    private IEnumerator Scroll()
    {
        ToggleMask(true);
        var overflow = SizeOf(Content) - SizeOf(View);
        var duration = overflow / ScrollSpeed;
        // With a content of 300 in a view of 200 the overflow is 100: a pivot of 0 goes from 0 to
        // -100, one of 0.5 from 50 to -50. At speed 10 that takes 10 seconds.
        var from = overflow * (Direction == Axis.Horizontal ? Content.Pivot.X : Content.Pivot.Y);
        var to = from - overflow;
        while (true)
        {
            for (var time = 0f; time < duration; time += Clock.Delta)
            {
                MoveTo(Maths.Lerp(from, to, time / duration));
                yield return null;
            }

            // The loop ends before it draws the full distance, so the end is set exactly here; the
            // swap then sends the next pass back.
            MoveTo(to);
            (from, to) = (to, from);
            yield return Wait.Seconds(PauseDuration);
        }
    }

    private float SizeOf(Box box) => Direction == Axis.Horizontal ? box.Size.X : box.Size.Y;

    private void MoveTo(float position) => Content.AnchoredPosition = Direction == Axis.Horizontal
        ? Content.AnchoredPosition with { X = position }
        : Content.AnchoredPosition with { Y = position };
}
