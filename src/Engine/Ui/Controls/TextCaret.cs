/*
 * Draws either the selection or the caret, never both, from what Show was last given. TextField
 * calls Show when its text, caret or focus changes, and Blink each frame while it is focused, so
 * that the drawing keeps up with the time. The label's edges are used unconverted in this box, so
 * the two boxes have to coincide.
 */
namespace Engine.Ui;

/// <summary>The line at which a text field takes the next letter, and the light behind selected ones. It fills the label's box.</summary>
public sealed class TextCaret : Graphic
{
    private const float Width = 2.5f;
    private const double BlinkTime = 1.0;

    private Label? _label;
    private (int Start, int End) _selection;
    private int _caret;
    /// <summary>
    /// Each Show sets this anew and so restarts the blinking: the caret is lit for 0.6 s, then dark
    /// for 0.4 s. After 1.7 s it is dark, after 2.3 s lit.
    /// </summary>
    private double _shownAt;
    private bool _isOn;

    public Color CaretColor { get; init; } = Color.Black;

    public Color SelectionColor { get; init; } = new(0.25f, 0.6f, 1f, 0.35f);

    internal void Show(Label label, int caret, (int Start, int End) selection, bool isOn)
    {
        (_label, _caret, _selection, _isOn, _shownAt) = (label, caret, selection, isOn, Clock.UnscaledTime);
        SetVerticesDirty();
    }

    internal void Blink() => SetVerticesDirty();

    protected override void OnCreate()
    {
        Touchable = false;
        base.OnCreate();
    }

    protected override void Fill(Pen pen)
    {
        if (!_isOn || _label is null) return;
        var rect = Box.Rect;
        var (height, middle) = (Math.Min(rect.Height, _label.LineHeight), rect.Center.Y);
        var (from, to) = (_label.GetEdge(_selection.Start), _label.GetEdge(_selection.End));
        if (_selection.End > _selection.Start)
            pen.Quad(null, new Rect(Math.Min(from, to), middle - height * 0.5f, Math.Abs(to - from), height), SelectionColor.ToColor8());
        // It stands still while somebody types.
        else if ((Clock.UnscaledTime - _shownAt) % BlinkTime < BlinkTime * 0.6)
            pen.Quad(null, new Rect(_label.GetEdge(_caret) - Width * 0.5f, middle - height * 0.42f, Width, height * 0.84f), CaretColor.ToColor8());
    }
}
