/*
 * Computes a picture with four channels for water: the foam crest of a cell, one random number
 * shared by the whole cell, noise, and a net of bright lines. Crests live on a grid of screen
 * cells, noise and net on the tile.
 */
namespace Engine.Host.Drawing.Ground;

/// <summary>Crests of small waves, when each of them shows, soft noise, and the net of light on a shallow bottom.</summary>
internal sealed class WaterDetail() : DetailPicture(1024, 512)
{
    private const float CellWidth = 50f;
    private const float CellHeight = 20f;

    protected override Vector4 PaintPixel(Vector2 screen, Vector2 tile)
    {
        var (column, row) = ((int)(screen.X / CellWidth), (int)(screen.Y / CellHeight));
        var noise = 0.65f * (Noise(tile, 3) + 0.5f) + 0.35f * (Noise(tile, 7) + 0.5f);
        return new Vector4(Crest(screen, column, row), Chance(column, row + 60), noise, Net(tile));
    }

    /// <summary>A thin smile of foam in most cells.</summary>
    private static float Crest(Vector2 screen, int column, int row)
    {
        var kind = Chance(column, row + 90);
        if (kind <= 0.35f) return 0f;
        var middle = new Vector2(
            (column + 0.35f + 0.3f * Chance(column, row + 30)) * CellWidth, (row + 0.4f + 0.3f * Chance(column, row + 20)) * CellHeight);
        // Runs from -1 to 1 over the crest. A kind of 0.85 gives a half width of 7 + 9 * 0.5 =
        // 11.5, well within a cell of 50.
        var along = (screen.X - middle.X) / (7f + 9f * (kind - 0.35f));
        var arch = 1f - along * along;
        if (arch <= 0f) return 0f;
        // Screen Y grows downwards, so the line hangs 2.2 lower in the middle than at its ends. It
        // also thins out with arch.
        var fromLine = Math.Abs(screen.Y - middle.Y - 2.2f * arch);
        return Maths.Clamp01((1.15f * arch + 0.05f - fromLine) * 1.3f + 0.3f) * Step(1f, 0.8f, Math.Abs(along));
    }

    private static float Net(Vector2 tile)
    {
        // Two noise samples, taken 1.5 tiles apart, push the cells sideways and up or down, so
        // that the net's lines look bent rather than straight.
        var bend = new Vector2(Noise(tile, 2), Noise(tile + new Vector2(1.5f, 0f), 2)) * 0.8f;
        var (nearest, second, _, _) = FindCell(tile * 2f + bend, 2 * Period, 1f);
        return Step(0.22f, 0f, second - nearest);
    }
}
