using SkiaSharp;

namespace Atelier.Interface;

/// <summary>Riches for sale: heaps of something that grow with the price, then a suitcase and a safe full of it.</summary>
internal static class HeapArt
{
    private const float Width = 200f;
    private const float Height = 160f;
    private const float Piece = 64f;

    public static IEnumerable<Sprite> Of(string name, Action<SKCanvas> drawPiece)
    {
        foreach (var (size, rows) in ((string, int[])[])[("SmallPile", [2, 1]), ("MediumPile", [3, 2, 1]), ("LargePile", [5, 4, 2, 1]), ("ExtraLargePile", [6, 5, 4, 3, 1])])
            yield return New(size, canvas => Heap(canvas, drawPiece, rows, 0f));
        yield return New("Suitcase", canvas => Suitcase(canvas, drawPiece));
        yield return New("Safe", canvas => Safe(canvas, drawPiece));

        Sprite New(string size, Action<SKCanvas> draw) => VectorArt.Sprite($"currency/{name}/{size}", Width, Height, draw, bleed: Insets.All(8f));
    }

    /// <summary>Rows from the ground up, each in front of the one above it.</summary>
    private static void Heap(SKCanvas canvas, Action<SKCanvas> drawPiece, int[] rows, float rise, float across = 27f)
    {
        for (var row = rows.Length - 1; row >= 0; row--)
        {
            for (var i = 0; i < rows[row]; i++)
            {
                var wobble = (i * 7 + row * 5) % 4 - 1.5f;
                var x = Width * 0.5f + (i - (rows[row] - 1) * 0.5f) * across;
                var y = Height - 36f - rise - row * 23f + wobble * 1.6f;
                canvas.Save();
                canvas.Translate(x, y);
                canvas.RotateDegrees(wobble * 9f);
                canvas.Translate(-Piece * 0.5f, -Piece * 0.5f);
                drawPiece(canvas);
                canvas.Restore();
            }
        }
    }

    private static void Suitcase(SKCanvas canvas, Action<SKCanvas> drawPiece)
    {
        const string edge = "#4A2B14";
        canvas.SoftShadow(20f, 100f, 160f, 52f, 12f, 8f, 6f, 110);
        canvas.Solid("M26 20H174C180 20 183 23 183 29V98H17V29C17 23 20 20 26 20Z", "#B06A38", "#7A4422", edge, 6f, false);
        canvas.Path("M29 32H171V96H29Z", Ink.Fill("#C23A4A"));
        Heap(canvas, drawPiece, [5, 4, 3], 44f, 26f);
        canvas.Solid("M14 96H186V144C186 150 183 153 177 153H23C17 153 14 150 14 144Z", "#D98C4E", "#9A5A2C", edge, 6f, false);
        canvas.Rod("M80 112C80 126 120 126 120 112", edge, "#E8B070", 6f);
        foreach (var x in (float[])[36f, 144f]) canvas.Solid(FormattableString.Invariant($"M{x} 92H{x + 20f}V114H{x}Z"), "#FFF3A0", "#E8950F", edge, 4f, false);
    }

    private static void Safe(SKCanvas canvas, Action<SKCanvas> drawPiece)
    {
        const string edge = "#1A2434";
        canvas.SoftShadow(24f, 90f, 150f, 60f, 12f, 8f, 6f, 120);
        canvas.Solid("M66 4H182C188 4 191 7 191 13V141C191 147 188 150 182 150H66C60 150 57 147 57 141V13C57 7 60 4 66 4Z", "#A9BACD", "#62768E", edge, 6f, false);
        canvas.Path("M71 18H177V138H71Z", Ink.Fill("#26344A"));
        canvas.Save();
        canvas.ClipRect(new SKRect(71f, 18f, 177f, 138f));
        canvas.Translate(24f, -18f);
        Heap(canvas, drawPiece, [6, 6, 5, 4], 0f, 22f);
        canvas.Restore();
        canvas.Solid("M57 6L12 20C8 21 6 24 6 28V134C6 138 8 141 12 142L57 149Z", "#C4D2E0", "#7C90A8", edge, 6f, false);
        canvas.Ball(32f, 78f, 12f, 16f, "#FFF3A0", "#E8950F", edge, 3f);
        canvas.Path("M32 64V92M21 78H43", Ink.Line(edge, 3f));
        Heap(canvas, drawPiece, [2], -2f, 30f);
    }
}
