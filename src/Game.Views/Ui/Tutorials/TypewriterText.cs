namespace Brambleholt.Ui;

/// <summary>
/// Writes out the text of the label beside it, letter by letter. All of it is laid out from the first moment: nothing jumps to the next
/// line.
/// </summary>
public sealed class TypewriterText : Component, IMeshEffect
{
    private const float LettersPerSecond = 55f;

    private Label? _label;
    private float _written;

    public bool IsTyping { get; private set; }

    /// <summary>From the first letter on.</summary>
    public void Type()
    {
        _label = Node.Get<Label>();
        if (_label is null) return;
        _label.ByLetter = true;
        _written = 0f;
        // Where letters join, and where one reads from the right, a half-written line is hard to read.
        IsTyping = !Localization.ReadsFromRight;
        _label.SetVerticesDirty();
    }

    public void Finish()
    {
        if (!IsTyping) return;
        IsTyping = false;
        _label?.SetVerticesDirty();
    }

    public void Modify(Pen pen)
    {
        if (!IsTyping) return;
        var vertices = pen.Vertices;
        var seen = Math.Min(vertices.Length, (int)_written * 4);
        // A quad without size isn't drawn.
        for (var i = seen; i < vertices.Length; i++) vertices[i].Position = vertices[seen < vertices.Length ? seen : 0].Position;
        if (seen >= vertices.Length) IsTyping = false;
    }

    protected override void OnFrame()
    {
        if (!IsTyping) return;
        _written += Clock.UnscaledDelta * LettersPerSecond;
        _label!.SetVerticesDirty();
    }
}
