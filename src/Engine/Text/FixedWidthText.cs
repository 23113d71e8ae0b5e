/*
 * Lays text out by arithmetic alone, walking it once with a pen position and a line number; no
 * font is asked.
 */
namespace Engine.Text;

/// <summary>Letters of half a font size each, for running without fonts: sizes are easy to foresee in tests.</summary>
public sealed class FixedWidthText : ITextEngine
{
    private static readonly Letter AnyLetter = new();

    public string Language { get; set; } = "en";

    public TextLayout Lay(in TextRequest request)
    {
        var advance = request.Size * 0.5f;
        var lineHeight = request.Size * 1.2f;
        var glyphs = new List<TextGlyph>(request.Text.Length);
        var line = 0;
        var x = 0f;
        var widest = 0f;
        var inTag = false;
        for (var i = 0; i < request.Text.Length; i++)
        {
            var letter = request.Text[i];
            if (letter == '<') inTag = true;
            // Everything from '<' through '>' is skipped without moving the pen, yet each glyph
            // keeps its index in the full text.
            if (inTag)
            {
                inTag = letter != '>';
                continue;
            }

            // A letter wider than the box still gets a line of its own, since nothing wraps at x =
            // 0. With size 10 and width 12, letters stand at 0 and 5, and the third wraps.
            if (letter == '\n' || x + advance > request.Width && x > 0f)
            {
                line++;
                x = 0f;
                if (letter == '\n') continue;
            }

            if (!char.IsWhiteSpace(letter))
                glyphs.Add(new TextGlyph(AnyLetter, new Rect(x, -(line + 1) * lineHeight, advance, lineHeight), Color8.White, line, i));
            x += advance;
            widest = Math.Max(widest, x);
        }

        return request.Text.Length == 0
            ? TextLayout.Empty
            : new TextLayout([.. glyphs], new Vector2(widest, (line + 1) * lineHeight), line + 1);
    }

    private sealed class Letter : ImageSource;
}
