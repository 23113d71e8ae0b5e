/*
 * Covers the box with copies of one sprite, laid in rows from the lower left corner. Fill finds
 * the step from tile to tile, counts columns and rows, enlarges the tiles if there would be too
 * many, and hands each place to Tile, which cuts it to the box.
 */
namespace Brambleholt.Ui;

/// <summary>A picture repeated with gaps, each row moved by an offset of its own: a wall of bricks, a wallpaper of paws.</summary>
public sealed class TiledImage : Graphic
{
    private const int MostTiles = 16_250;

    private Sprite? _sprite;

    public Sprite? Sprite
    {
        get => _sprite;
        set
        {
            _sprite = value;
            SetVerticesDirty();
        }
    }

    /// <summary>Room around each tile.</summary>
    public Insets ImagePadding { get; init; }

    /// <summary>Of each row, from the bottom; they repeat.</summary>
    public IReadOnlyList<Vector2> TileOffsets { get; init; } = [];

    protected override void Fill(Pen pen)
    {
        if (_sprite is null) return;
        var rect = Box.Rect;
        if (rect.Width <= 0f || rect.Height <= 0f) return;
        var tile = _sprite.Size;
        var step = GetStep(tile);
        var (columns, rows) = Count(rect.Size, step);
        // Multiplied as long, since two large int counts could overflow. Twice the limit gives a
        // growth of 1.414 * 1.01 = 1.428 a side, so without padding about half as many tiles
        // remain.
        if ((long)columns * rows > MostTiles)
        {
            Log.Error($"Too many sprite tiles on Image \"{Node.Name}\". The tile size will be increased.");
            var growth = MathF.Sqrt((float)((long)columns * rows) / MostTiles) * 1.01f;
            tile *= growth;
            step = GetStep(tile);
            (columns, rows) = Count(rect.Size, step);
        }

        for (var row = 0; row < rows; row++)
        {
            // With two offsets, rows 0, 2 and 4 take the first and rows 1 and 3 the second.
            var offset = TileOffsets.Count == 0 ? Vector2.Zero : TileOffsets[row % TileOffsets.Count];
            var corner = rect.Minimum + offset + new Vector2(ImagePadding.Left, row * step.Y + ImagePadding.Bottom);
            for (var column = 0; column < columns; column++) Tile(pen, new Rect(corner.X + column * step.X, corner.Y, tile.X, tile.Y), rect);
        }
    }

    private Vector2 GetStep(Vector2 tile) => tile + new Vector2(ImagePadding.Horizontal, ImagePadding.Vertical);

    /// <summary>
    /// Rounded up: a width of 250 with a step of 100 gives 3 columns, and Tile cuts the last.
    /// </summary>
    private static (int Columns, int Rows) Count(Vector2 size, Vector2 step) => ((int)MathF.Ceiling(size.X / step.X), (int)MathF.Ceiling(size.Y / step.Y));

    /// <summary>What reaches beyond the box is cut off.</summary>
    private void Tile(Pen pen, Rect place, Rect room)
    {
        var seen = place.Intersect(room);
        if (seen.Width <= 0f || seen.Height <= 0f) return;
        // The seen part as a share of the whole tile: with 25 of 100 cut off at the left, x is
        // 0.25 and the width 0.75.
        var uv = new Rect(
            (seen.X - place.X) / place.Width, (seen.Y - place.Y) / place.Height, seen.Width / place.Width, seen.Height / place.Height);
        pen.Quad(_sprite, seen, Color8.White, uv);
    }
}
