namespace Engine.Text;

/// <summary>
/// One visible letter (or joined letters): its picture, its place from the text's upper left corner with Y upwards,
/// the colour that markup gave it, the line it stands in and where it came from in the text.
/// </summary>
public readonly record struct TextGlyph(ImageSource Image, Rect Place, Color8 Color, int Line, int Index);

/// <summary>A text that has been set: where each letter stands and how much room it takes.</summary>
public sealed record TextLayout(TextGlyph[] Glyphs, Vector2 Size, int LineCount)
{
    /// <summary>The box was too narrow for a word, which now stands in two lines.</summary>
    public bool CutsWords { get; init; }

    public static readonly TextLayout Empty = new([], Vector2.Zero, 0);
}
