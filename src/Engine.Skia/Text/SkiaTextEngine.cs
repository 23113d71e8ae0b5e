/*
 * Turns text requests into placed images and keeps each result for the next equal request. Lay
 * answers from the cache or calls Set, which has the typesetter shape and break the text and then
 * returns one picture of the whole or separate letter images. The letter images come from a second
 * cache shared between layouts. A change of Language drops the typesetter and the layouts, and the
 * next miss in Lay builds them anew.
 */
using System.Globalization;

namespace Engine.Skia.Text;

/// <summary>
/// Sets texts with real fonts and remembers those in use. A resting text is one picture; numbers, which change all the
/// time, and texts whose letters move are made of letters that are painted once.
/// </summary>
public sealed class SkiaTextEngine(string fontFolder) : ITextEngine
{
    private const int MostTexts = 4096;

    private readonly FontLibrary _fonts = new(fontFolder);
    private readonly Dictionary<TextRequest, TextLayout> _layouts = [];
    /// <summary>
    /// Neither text nor place is in the key, so a digit that two labels show in the same face, size
    /// and style is one image. Entries outlive a change of language, as the face is part of the
    /// key.
    /// </summary>
    private readonly Dictionary<(Face Face, ushort Glyph, LetterStyle Letter, float Size, TextStyle Style, TextParts Part), GlyphImage> _glyphs = [];

    private Typesetter? _typesetter;
    private string _language = "en";

    public string Language
    {
        get => _language;
        set
        {
            if (_language == value) return;
            _language = value;
            _typesetter = null;
            _layouts.Clear();
        }
    }

    public TextLayout Lay(in TextRequest request)
    {
        if (request.Text.Length == 0) return TextLayout.Empty;
        if (_layouts.TryGetValue(request, out var known)) return known;
        // Texts that nobody shows any more are not worth tracking one by one.
        if (_layouts.Count >= MostTexts) _layouts.Clear();
        return _layouts[request] = Set(request);
    }

    private TextLayout Set(in TextRequest request)
    {
        _typesetter ??= new Typesetter(_fonts.GetSet(_language), CultureInfo.GetCultureInfo(_language).TextInfo.IsRightToLeft);
        var text = _typesetter.Set(request);
        var size = new Vector2(text.Width, text.Height);
        // Blanks at a line's end add no width, so a text of blanks only gets no image but keeps
        // its height and line count.
        if (size.X <= 0f) return new TextLayout([], size, text.Lines.Count);
        if (request.ByLetter || IsNumber(request.Text)) return new TextLayout(GetLetters(text, request), size, text.Lines.Count) { CutsWords = text.CutsWords };
        var whole = new TextImage(text, request.Style, request.Anchor);
        return new TextLayout([new TextGlyph(whole, new Rect(0f, -size.Y, size.X, size.Y), Color8.White, 0, 0)], size, text.Lines.Count) { CutsWords = text.CutsWords };
    }

    private static bool IsNumber(string text)
    {
        // Tags are still in the text here, so a number inside tags fails, while 12:30 or +5%
        // passes.
        foreach (var letter in text)
            if (letter is not (>= '0' and <= '9' or ',' or '.' or ':' or '+' or '-' or '/' or '%' or ' ' or '\u00A0' or '\u202F')) return false;
        return true;
    }

    /// <summary>All backings first: an outline must not cover its neighbour's letter.</summary>
    private TextGlyph[] GetLetters(ShapedText text, in TextRequest request)
    {
        var glyphs = new List<TextGlyph>();
        var style = request.Style;
        if (style.Outline.A > 0f && style.OutlineWidth > 0f || style.Shadow.A > 0f) AddLetters(glyphs, text, request, TextParts.Backing);
        AddLetters(glyphs, text, request, TextParts.Fill);
        return [.. glyphs];
    }

    private void AddLetters(List<TextGlyph> glyphs, ShapedText text, in TextRequest request, TextParts part)
    {
        for (var row = 0; row < text.Lines.Count; row++)
        {
            var line = text.Lines[row];
            // A remainder of 0, 1 or 2 puts none, half or all of the free room before the line:
            // one 60 wide in a text of 100 starts at 0, 20 or 40.
            var x = (text.Width - line.Width) * ((int)request.Anchor % 3) * 0.5f;
            foreach (var piece in line.Pieces)
            {
                var run = piece.Run;
                for (var i = piece.First; i < piece.End; i++)
                {
                    var glyph = run.Glyphs[i];
                    var width = glyph.Advance * run.Style.Scale * text.FontSize;
                    if (!char.IsWhiteSpace(request.Text[Math.Min(glyph.Index, request.Text.Length - 1)]))
                    {
                        var image = GetGlyph(run, i, text, request.Style, part);
                        // Y grows upwards from the text's upper edge at 0, and the place starts at
                        // the image's lower edge: row 2 with lines of 30 and an image 25 high
                        // gives -60 - 25 = -85.
                        var place = new Rect(x, -row * text.LineHeight - image.Size.Y, image.Size.X, image.Size.Y);
                        glyphs.Add(new TextGlyph(image, place, Color8.White, row, glyph.Index));
                    }

                    x += width;
                }
            }
        }
    }

    private GlyphImage GetGlyph(ShapedRun run, int index, ShapedText text, TextStyle style, TextParts part)
    {
        var key = (run.Face, run.Glyphs[index].Id, run.Style, text.FontSize, style, part);
        if (_glyphs.TryGetValue(key, out var image)) return image;
        return _glyphs[key] = new GlyphImage(new LinePiece(run, index, index + 1), text, style, part);
    }
}
