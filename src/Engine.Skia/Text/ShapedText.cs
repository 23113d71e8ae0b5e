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
internal sealed record ShapedText(List<TextLine> Lines, float FontSize, float Ascent, float LineHeight, bool IsRightToLeft, bool CutsWords)
{
    public float Width => Lines.Count == 0 ? 0f : Lines.Max(line => line.Width);

    public float Height => LineHeight * Lines.Count;
}
