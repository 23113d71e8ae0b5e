namespace Engine.Ui;

/// <summary>Shows a text in its box.</summary>
public class Label : Graphic, ILayoutElement
{
    private const string Mark = "|";

    private string _text = "";
    private float _size = 24f;
    private TextStyle _style = TextStyle.Plain;
    private TextAnchor _anchor = TextAnchor.MiddleCenter;
    private bool _wraps = true;
    private bool _byLetter;
    private bool _isPlain;

    public string Text
    {
        get => _text;
        set
        {
            value ??= "";
            if (_text == value) return;
            _text = value;
            SetVerticesDirty();
            SetLayoutDirty();
        }
    }

    public float FontSize
    {
        get => _size;
        set => Set(ref _size, value);
    }

    public TextStyle Style
    {
        get => _style;
        set => Set(ref _style, value);
    }

    public TextAnchor Anchor
    {
        get => _anchor;
        set => Set(ref _anchor, value);
    }

    /// <summary>Lines break at the edge of the box.</summary>
    public bool Wraps
    {
        get => _wraps;
        set => Set(ref _wraps, value);
    }

    /// <summary>Gives each letter quads of its own, for effects that move or hide them one by one.</summary>
    public bool ByLetter
    {
        get => _byLetter;
        set => Set(ref _byLetter, value);
    }

    /// <summary>Shows just what somebody has typed, markup too.</summary>
    public bool IsPlain
    {
        get => _isPlain;
        set => Set(ref _isPlain, value);
    }

    /// <summary>What the letters are set in; a label that fits its text to its box may choose less than it was given.</summary>
    protected virtual float ShownFontSize => _size;

    /// <summary>The size of the text as it would be set in a box of a width.</summary>
    public Vector2 Measure(float width = float.PositiveInfinity) => TextEngine.Current.Lay(Request(width)).Size;

    /// <summary>How high a line is in the size that is shown.</summary>
    public float LineHeight => TextEngine.Current.Lay(Request(float.PositiveInfinity) with { Text = Mark }).Size.Y;

    /// <summary>Where a letter of a text in one line begins, from the left, in the label's own measure.</summary>
    public float GetEdge(int index)
    {
        var line = Request(float.PositiveInfinity);
        var whole = TextEngine.Current.Lay(line).Size.X;
        // Blanks at the end of a line count for nothing: a mark behind them makes them count.
        var before = index <= 0 ? 0f : TextEngine.Current.Lay(line with { Text = _text[..index] + Mark }).Size.X - TextEngine.Current.Lay(line with { Text = Mark }).Size.X;
        var left = Box.Rect.Left + (Box.Rect.Width - whole) * ((int)_anchor % 3) * 0.5f;
        return left + (IsRightToLeft(_text) ? whole - before : before);
    }

    /// <summary>The text as it would be set in a size.</summary>
    protected TextLayout Lay(float fontSize) =>
        TextEngine.Current.Lay(Request(_wraps ? Box.Rect.Width : float.PositiveInfinity) with { Size = fontSize });

    public virtual float GetMinimum(Axis axis) => 0f;

    public virtual float GetPreferred(Axis axis) =>
        axis == Axis.Horizontal ? Measure().X : Measure(_wraps ? Box.Rect.Width : float.PositiveInfinity).Y;

    public virtual float GetFlexible(Axis axis) => -1f;

    public virtual int LayoutPriority => 0;

    protected override void Fill(Pen pen)
    {
        if (_text.Length == 0) return;
        var rect = Box.Rect;
        var layout = TextEngine.Current.Lay(Request(_wraps ? rect.Width : float.PositiveInfinity));
        var column = (int)_anchor % 3;
        var row = (int)_anchor / 3;
        var left = rect.Left + (rect.Width - layout.Size.X) * column * 0.5f;
        var top = rect.Top - (rect.Height - layout.Size.Y) * row * 0.5f;
        foreach (ref readonly var glyph in layout.Glyphs.AsSpan())
        {
            var place = new Rect(left + glyph.Place.X, top + glyph.Place.Y, glyph.Place.Width, glyph.Place.Height);
            if (glyph.Image is PaintedImage painted)
            {
                (place, var uv) = painted.WithBleed(place);
                pen.Quad(glyph.Image, place, glyph.Color, uv);
            }
            else pen.Quad(glyph.Image, place, glyph.Color);
        }
    }

    private TextRequest Request(float width) => new(_text, ShownFontSize, _style, width, _anchor, _byLetter, _isPlain);

    /// <summary>Hebrew, Arabic and their relatives.</summary>
    private static bool IsRightToLeft(string text) => text.Any(static letter => letter is >= '\u0590' and <= '\u08FF');

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        SetVerticesDirty();
        SetLayoutDirty();
    }
}
