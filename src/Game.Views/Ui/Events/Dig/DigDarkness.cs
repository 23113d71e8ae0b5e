/*
 * Draws a soft shadow over the shaft as a mesh whose darkness is set per corner between blocks
 * rather than per block, so that neighbours blend. Show works out the wanted value of each corner
 * with FindDarkness, OnFrame eases _shown towards _wanted until nothing moves any more, and Fill
 * draws from _shown alone.
 */
namespace Brambleholt.Ui;

/// <summary>What nobody has reached lies in the dark. It draws back softly from wherever a block breaks.</summary>
internal sealed class DigDarkness() : Graphic(usualQuads: Columns * Rows * Parts * Parts)
{
    private const int Columns = DigBoard.Columns;
    private const int Rows = DigBoard.VisibleRows;

    /// <summary>Each block has several quads: a single one would show its diagonal.</summary>
    private const int Parts = 3;

    private const float Deep = 0.85f;
    private const float Dim = 0.34f;
    private const float Speed = 9f;

    private static readonly Color Night = Color.Hex("1C0F0C");

    /// <summary>How dark it is at each corner between blocks, and how dark it is to be.</summary>
    private readonly float[,] _shown = new float[Columns + 1, Rows + 1];
    private readonly float[,] _wanted = new float[Columns + 1, Rows + 1];

    private bool _isChanging;

    /// <param name="descended">So many rows have gone at the top.</param>
    public void Show(IReadOnlyList<DigTile[]> rows, int descended, bool isInstant)
    {
        for (var y = 0; y <= Rows; y++)
        {
            for (var x = 0; x <= Columns; x++)
            {
                _wanted[x, y] = FindDarkness(rows, x, y);
                // After a descent the old picture moves up with the blocks: corner y takes what y
                // + descended showed, and corners new at the bottom start Deep. y runs from the
                // top, so the value read hasn't been overwritten yet.
                if (isInstant) _shown[x, y] = _wanted[x, y];
                else if (descended > 0) _shown[x, y] = y + descended <= Rows ? _shown[x, y + descended] : Deep;
            }
        }

        _isChanging = true;
        SetVerticesDirty();
    }

    protected override void OnFrame()
    {
        if (!_isChanging) return;
        _isChanging = false;
        // Each frame covers a share of what is left, 15% at 60 frames a second; the cap keeps a
        // long frame from overshooting.
        var step = Math.Min(1f, Clock.Delta * Speed);
        for (var y = 0; y <= Rows; y++)
        {
            for (var x = 0; x <= Columns; x++)
            {
                var difference = _wanted[x, y] - _shown[x, y];
                // Ends the easing once the rest is too small to matter; each step only shortens
                // the difference, so redrawing would otherwise go on much longer.
                if (Math.Abs(difference) < 0.004f) continue;
                _shown[x, y] += difference * step;
                _isChanging = true;
            }
        }

        SetVerticesDirty();
    }

    protected override void Fill(Pen pen)
    {
        var rect = Box.Rect;
        var side = rect.Width / Columns;
        for (var y = 0; y < Rows; y++)
        {
            for (var x = 0; x < Columns; x++)
            {
                if (_shown[x, y] + _shown[x + 1, y] + _shown[x, y + 1] + _shown[x + 1, y + 1] <= 0f) continue;
                for (var part = 0; part < Parts * Parts; part++)
                {
                    var (left, top) = (part % Parts / (float)Parts, part / Parts / (float)Parts);
                    var (right, bottom) = (left + 1f / Parts, top + 1f / Parts);
                    pen.Quad(null, At(left, bottom), At(left, top), At(right, top), At(right, bottom));
                }

                Vertex At(float u, float v) => new(
                    new Vector2(rect.Left + (x + u) * side, rect.Top - (y + v) * side), Vector2.Zero,
                    Night.WithAlpha(float.Lerp(float.Lerp(_shown[x, y], _shown[x + 1, y], u), float.Lerp(_shown[x, y + 1], _shown[x + 1, y + 1], u), v)).ToColor8());
            }
        }
    }

    /// <summary>Bright where there is air, dim at what can be struck.</summary>
    private static float FindDarkness(IReadOnlyList<DigTile[]> rows, int x, int y)
    {
        // A corner touches up to four blocks, fewer at the edges. One open block makes it bright
        // at once; otherwise one unlocked block is enough for Dim, and Deep is left when there is
        // neither.
        var darkness = Deep;
        for (var row = Math.Max(0, y - 1); row <= Math.Min(rows.Count - 1, y); row++)
        {
            for (var column = Math.Max(0, x - 1); column <= Math.Min(Columns - 1, x); column++)
            {
                if (rows[row][column].IsOpen) return 0f;
                if (rows[row][column].IsUnlocked) darkness = Dim;
            }
        }

        return darkness;
    }
}
