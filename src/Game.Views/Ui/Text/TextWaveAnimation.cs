/*
 * Raises the letters of a label along a curve, those further right later, and repeats this after a
 * pause. Initialize has to come before Play, which starts a routine that advances
 * _totalAnimatedTime and marks the vertices dirty each frame; Modify turns that time into heights.
 * Stop only sets a flag that the routine reads at the end of a cycle, while disabling ends the
 * wave at once.
 */
using System.Collections;

namespace Brambleholt.Ui;

/// <summary>Lifts the letters of the label beside it one after the other, again and again.</summary>
public sealed class TextWaveAnimation : Component, IMeshEffect
{
    private Label? _textElement;
    private Timing? _timing;
    private Routine? _updateTimeRoutine;
    private float _totalAnimatedTime;
    private bool _stopPlaying;

    /// <summary>How high a letter is, by how much of its time has passed.</summary>
    public Curve Curve { get; init; } = new(new CurveKey(0f, 0f), new CurveKey(0.5f, 1f), new CurveKey(1f, 0f));

    public float CharacterYOffset { get; init; } = 100f;

    public float DelayBetweenCharacters { get; init; } = 0.1f;

    public float AnimationDuration { get; init; } = 1f;

    public float LoopDelay { get; init; } = 3f;

    /// <summary>
    /// Ten letters take 0.1 * 10 + 1 = 2 seconds with the default values, and LoopDelay makes the
    /// whole cycle 5.
    /// </summary>
    private float TotalAnimationDuration => DelayBetweenCharacters * (_textElement?.Text.Length ?? 0) + AnimationDuration;

    public void Initialize(Timing timing) => _timing = timing;

    public void Play()
    {
        if (_timing is null)
        {
            Log.Warning("TextWaveAnimation was not Initialized before Play was called.");
            return;
        }

        StopAndReset();
        _textElement = Node.Get<Label>();
        if (_textElement is null) return;
        _textElement.ByLetter = true;
        _stopPlaying = false;
        _updateTimeRoutine = Run(UpdateTime());
    }

    /// <summary>The wave that is under way goes to its end.</summary>
    public void Stop() => _stopPlaying = true;

    public void Modify(Pen pen)
    {
        if (_updateTimeRoutine is null || _textElement is null) return;
        var vertices = pen.Vertices;
        // Four vertices make a quad, and with fewer than two quads there is no spread from left to
        // right to time them by.
        if (vertices.Length < 8) return;
        var (left, right) = (float.MaxValue, float.MinValue);
        for (var vertex = 0; vertex < vertices.Length; vertex += 4)
        {
            var middle = MiddleOf(vertices[vertex..]);
            (left, right) = (Math.Min(left, middle), Math.Max(right, middle));
        }

        // By its place: outlines and accents, which have quads of their own, then go with their letter.
        for (var vertex = 0; vertex < vertices.Length; vertex += 4)
        {
            var place = Maths.InverseLerp(left, right, MiddleOf(vertices[vertex..]));
            // With 11 letters, a quad at place 0.5 begins at 0.1 * 0.5 * 10 = 0.5 seconds. At 1
            // second it is halfway through its own time, where the default curve lifts it by the
            // full 100. Clamping holds it at the curve's ends before and after, so it rests
            // through LoopDelay.
            var begin = DelayBetweenCharacters * place * (_textElement.Text.Length - 1);
            var height = CharacterYOffset * Curve.Evaluate(Maths.Clamp01((_totalAnimatedTime - begin) / AnimationDuration));
            foreach (ref var corner in vertices.Slice(vertex, 4)) corner.Position += new Vector2(0f, height);
        }

        static float MiddleOf(ReadOnlySpan<Vertex> quad) => (quad[0].Position.X + quad[2].Position.X) * 0.5f;
    }

    protected override void OnDisable() => StopAndReset();

    private IEnumerator UpdateTime()
    {
        while (true)
        {
            _totalAnimatedTime += _timing!.GetDeltaTime(DeltaTimeType.Animation);
            _textElement!.SetVerticesDirty();
            yield return null;
            // LoopDelay counts as part of the cycle, so a Stop during the pause also takes effect
            // only when the pause is over.
            if (_totalAnimatedTime < TotalAnimationDuration + LoopDelay) continue;
            _totalAnimatedTime = 0f;
            if (!_stopPlaying) continue;
            StopAndReset();
            yield break;
        }
    }

    private void StopAndReset()
    {
        _updateTimeRoutine?.Stop();
        _updateTimeRoutine = null;
        _totalAnimatedTime = 0f;
        // Comes after the routine is cleared: Modify then leaves the vertices alone, and the
        // letters are drawn at rest.
        _textElement?.SetVerticesDirty();
    }
}
