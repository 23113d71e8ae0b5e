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
        var text = _textElement.Text;
        var vertices = pen.Vertices;
        // Outlines come first and the letters after them: the text is gone through twice.
        for (int vertex = 0, i = 0; vertex + 4 <= vertices.Length; i = (i + 1) % text.Length)
        {
            // Blanks have no quads, but take their time.
            if (char.IsWhiteSpace(text[i])) continue;
            var progress = Maths.Clamp01((_totalAnimatedTime - DelayBetweenCharacters * i) / AnimationDuration);
            var height = CharacterYOffset * Curve.Evaluate(progress);
            for (var corner = 0; corner < 4; corner++) vertices[vertex++].Position += new Vector2(0f, height);
        }
    }

    protected override void OnDisable() => StopAndReset();

    private IEnumerator UpdateTime()
    {
        while (true)
        {
            _totalAnimatedTime += _timing!.GetDeltaTime(DeltaTimeType.Animation);
            _textElement!.SetVerticesDirty();
            yield return null;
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
        _textElement?.SetVerticesDirty();
    }
}
