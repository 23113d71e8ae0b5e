using HarfBuzzSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace Engine.Skia.Text;

/// <summary>Chooses fonts, joins and places letters, breaks lines and puts them into the order in which they are seen.</summary>
internal sealed class Typesetter(FontSet fonts, bool readsRightToLeft = false)
{
    // Every writing gets the same room in a line, so that none is written smaller than the others only for its high marks.
    private const float Room = 1.21f;
    private const float Ascent = 0.97f;

    /// <summary>Arabic letters hang lower.</summary>
    private const float ArabicAscent = 0.88f;

    /// <summary>From line to line: some fonts ask for far more than their letters need.</summary>
    private const float LoosestLines = 1.34f;

    /// <summary>In letters. A box so narrow has only not been laid out yet.</summary>
    private const float NarrowestCut = 2f;

    /// <summary>In letters.</summary>
    private const float EvenEnough = 0.25f;

    private readonly Buffer _buffer = new();

    public ShapedText Set(in TextRequest request)
    {
        var (text, styles) = request.IsPlain ? (request.Text, null) : Markup.Read(request.Text, request.Size);
        var levels = Bidi.GetLevels(text, readsRightToLeft, out var isRightToLeft);
        var runs = Shape(text, levels, styles);
        var (above, below, letters) = (0f, 0f, 0f);
        foreach (var run in runs)
        {
            letters = Math.Max(letters, run.Style.Scale);
            above = Math.Max(above, run.Face.Ascent * run.Style.Scale);
            below = Math.Max(below, run.Face.Descent * run.Style.Scale);
        }

        var size = request.Size * (runs.Count == 0 ? 1f : letters);
        var ascent = (isRightToLeft ? ArabicAscent : Ascent) * size;
        var descent = Room * size - ascent;
        var lines = new List<TextLine>();
        var broken = BreakEvenly(text, MeasureLetters(text, runs), request.Width / request.Size, out var cutsWords);
        foreach (var (from, to) in broken) lines.Add(Line(text, runs, from, to, request.Size));
        return new ShapedText(lines, request.Size, isRightToLeft, cutsWords)
        {
            Ascent = ascent,
            Descent = descent,
            LineHeight = Math.Clamp((above + below) * request.Size, Room * size, LoosestLines * size),
            MarksAbove = Math.Max(0f, above * request.Size - ascent),
            MarksBelow = Math.Max(0f, below * request.Size - descent),
        };
    }

    private List<ShapedRun> Shape(string text, byte[] levels, LetterStyle[]? styles)
    {
        var runs = new List<ShapedRun>();
        var from = 0;
        Face? face = null;
        for (var word = 0; word < text.Length;)
        {
            var end = WordEnd(text, levels, styles, word);
            var chosen = face;
            // Blanks go with the word before them.
            if (face is null || text[word] != ' ')
            {
                chosen = fonts.Choose(text.AsSpan(word, end - word), out var length);
                end = word + length;
            }

            if (face is not null && (chosen != face || !IsAlike(word - 1, word, levels, styles)))
            {
                runs.Add(ShapeRun(text, from, word, face, levels[from], styles));
                from = word;
            }

            face = chosen;
            word = end;
        }

        if (face is not null) runs.Add(ShapeRun(text, from, text.Length, face, levels[from], styles));
        return runs;
    }

    private static int WordEnd(string text, byte[] levels, LetterStyle[]? styles, int start)
    {
        var end = start + 1;
        while (end < text.Length
            && (text[end] == ' ') == (text[start] == ' ')
            && LineBreaks.IsIdeographic(text[end]) == LineBreaks.IsIdeographic(text[start])
            && IsAlike(end - 1, end, levels, styles)) end++;
        return end;
    }

    private static bool IsAlike(int a, int b, byte[] levels, LetterStyle[]? styles) =>
        levels[a] == levels[b] && (styles is null || styles[a] == styles[b]);

    private ShapedRun ShapeRun(string text, int from, int to, Face face, byte level, LetterStyle[]? styles)
    {
        _buffer.ClearContents();
        // The whole text is given, so that letters at the run's ends know what they join.
        _buffer.AddUtf16(text.AsSpan(), from, to - from);
        // By itself the first letter decides, and behind a Latin name the letters of India would no longer join.
        var indic = text.AsSpan(from, to - from).IndexOfAnyInRange('\u0900', '\u0DFF');
        if (indic >= 0) _buffer.Script = UnicodeFunctions.Default.GetScript(text[from + indic]);
        _buffer.GuessSegmentProperties();
        _buffer.Direction = (level & 1) == 1 ? Direction.RightToLeft : Direction.LeftToRight;
        face.Shaper.Shape(_buffer);
        var infos = _buffer.GetGlyphInfoSpan();
        var positions = _buffer.GetGlyphPositionSpan();
        var glyphs = new ShapedGlyph[infos.Length];
        for (var i = 0; i < glyphs.Length; i++)
        {
            ref readonly var position = ref positions[i];
            var advance = text[(int)infos[i].Cluster] switch
            {
                '\n' => 0f,
                // Some fonts move a V so close to the word before it that both become one.
                ' ' => Math.Max(position.XAdvance, face.Shaper.GetHorizontalGlyphAdvance(infos[i].Codepoint)),
                _ => position.XAdvance,
            };
            glyphs[i] = new ShapedGlyph(
                (ushort)infos[i].Codepoint,
                (int)infos[i].Cluster,
                advance / face.UnitsPerEm,
                new Vector2(position.XOffset, position.YOffset) / face.UnitsPerEm);
        }

        return new ShapedRun(face, level, styles?[from] ?? LetterStyle.Normal, glyphs);
    }

    private static float[] MeasureLetters(string text, List<ShapedRun> runs)
    {
        var advances = new float[text.Length];
        foreach (var run in runs)
            foreach (var glyph in run.Glyphs) advances[glyph.Index] += glyph.Advance * run.Style.Scale;
        return advances;
    }

    /// <summary>
    /// In as many lines as it takes, but lines of like length: no word is left alone in the last one, and no phrase is torn
    /// where that costs no further line.
    /// </summary>
    private static List<(int From, int To)> BreakEvenly(string text, float[] advances, float width, out bool cutsWords)
    {
        var lines = BreakLines(text, advances, width, keepsPhrases: false, out cutsWords);
        if (lines.Count < 2 || cutsWords || float.IsInfinity(width)) return lines;
        var whole = BreakLines(text, advances, width, keepsPhrases: true, out var cutsPhrases);
        var keepsPhrases = !cutsPhrases && whole.Count == lines.Count;
        if (keepsPhrases) lines = whole;
        var (tooNarrow, wideEnough) = (0f, width);
        while (wideEnough - tooNarrow > EvenEnough)
        {
            var middle = (tooNarrow + wideEnough) * 0.5f;
            var narrower = BreakLines(text, advances, middle, keepsPhrases, out var cuts);
            if (cuts || narrower.Count > lines.Count) tooNarrow = middle;
            else (wideEnough, lines) = (middle, narrower);
        }

        return lines;
    }

    private static List<(int From, int To)> BreakLines(string text, float[] advances, float width, bool keepsPhrases, out bool cutsWords)
    {
        cutsWords = false;
        var lines = new List<(int, int)>();
        var start = 0;
        var lastBreak = -1;
        var used = 0f;
        var usedAtBreak = 0f;
        for (var i = 0; i < text.Length; i++)
        {
            if (i > start && LineBreaks.IsAllowed(text, i) && !(keepsPhrases && LineBreaks.TearsPhrase(text, i))) (lastBreak, usedAtBreak) = (i, used);
            if (text[i] == '\n')
            {
                lines.Add((start, i));
                (start, lastBreak, used) = (i + 1, -1, 0f);
                continue;
            }

            if (used + advances[i] > width + 0.001f && text[i] != ' ')
            {
                // A word that fits no line is cut where it must be.
                if (lastBreak <= start && i > start && width > NarrowestCut && LineBreaks.CanCut(text, i))
                {
                    (lastBreak, usedAtBreak) = (i, used);
                    cutsWords = true;
                }

                if (lastBreak > start)
                {
                    lines.Add((start, lastBreak));
                    (start, lastBreak, used) = (lastBreak, -1, used - usedAtBreak);
                }
            }

            used += advances[i];
        }

        lines.Add((start, text.Length));
        return lines;
    }

    private static TextLine Line(string text, List<ShapedRun> runs, int from, int to, float size)
    {
        while (to > from && text[to - 1] == ' ') to--;
        var pieces = new List<LinePiece>();
        var width = 0f;
        foreach (var run in runs)
        {
            var (first, end) = (-1, -1);
            for (var i = 0; i < run.Glyphs.Length; i++)
            {
                if (run.Glyphs[i].Index < from || run.Glyphs[i].Index >= to) continue;
                if (first < 0) first = i;
                end = i + 1;
                width += run.Glyphs[i].Advance * run.Style.Scale * size;
            }

            if (first >= 0) pieces.Add(new LinePiece(run, first, end));
        }

        PutInVisualOrder(pieces);
        return new TextLine(pieces, width);
    }

    /// <summary>From the highest level down, stretches of at least that level are turned around.</summary>
    private static void PutInVisualOrder(List<LinePiece> pieces)
    {
        var highest = pieces.Count == 0 ? 0 : pieces.Max(piece => piece.Run.Level);
        for (var level = highest; level >= 1; level--)
        {
            for (var i = 0; i < pieces.Count; i++)
            {
                if (pieces[i].Run.Level < level) continue;
                var end = i;
                while (end < pieces.Count && pieces[end].Run.Level >= level) end++;
                pieces.Reverse(i, end - i);
                i = end;
            }
        }
    }
}
