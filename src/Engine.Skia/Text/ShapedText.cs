namespace Engine.Skia.Text;

/// <summary>A letter's drawing with its place in the run; measures are fractions of the font size.</summary>
internal readonly record struct ShapedGlyph(ushort Id, int Index, float Advance, Vector2 Offset);

/// <summary>A stretch of one font, one direction and one style.</summary>
internal sealed record ShapedRun(Face Face, byte Level, LetterStyle Style, ShapedGlyph[] Glyphs);

/// <summary>The part of a run that stands in a line.</summary>
internal readonly record struct LinePiece(ShapedRun Run, int First, int End);

/// <summary>A line in the order in which it is seen, from the left.</summary>
internal sealed record TextLine(List<LinePiece> Pieces, float Width);

/// <summary>A text set in lines, in design units.</summary>
internal sealed record ShapedText(List<TextLine> Lines, float FontSize, bool IsRightToLeft, bool CutsWords)
{
    /// <summary>From a line's upper edge to what its letters stand on.</summary>
    public required float Ascent { get; init; }

    public required float Descent { get; init; }

    /// <summary>From one line to the next.</summary>
    public required float LineHeight { get; init; }

    /// <summary>How far marks may reach over a line's upper edge.</summary>
    public float MarksAbove { get; init; }

    public float MarksBelow { get; init; }

    public float Width => Lines.Count == 0 ? 0f : Lines.Max(line => line.Width);

    public float Height => LineHeight * Math.Max(0, Lines.Count - 1) + Ascent + Descent;
}
