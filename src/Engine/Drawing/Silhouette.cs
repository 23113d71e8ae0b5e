namespace Engine.Drawing;

/// <summary>Roughly where a picture has anything to see: fine enough for a finger.</summary>
public sealed class Silhouette
{
    private const int Cells = 32;
    private const int LooksPerCell = 4;
    private const int LeastOpacity = 100;

    /// <summary>A row each, from the top.</summary>
    private readonly uint[] _rows = new uint[Cells];

    public Silhouette(PixelImage image)
    {
        const int looks = Cells * LooksPerCell;
        for (var y = 0; y < looks; y++)
        {
            var row = image.Height * y / looks * image.Width;
            for (var x = 0; x < looks; x++)
                if (image.Pixels[(row + image.Width * x / looks) * 4 + 3] >= LeastOpacity) _rows[y / LooksPerCell] |= 1u << x / LooksPerCell;
        }
    }

    /// <param name="place">From the lower left corner, 0 to 1. A cell beside something seen counts, too.</param>
    public bool Covers(Vector2 place)
    {
        var (x, y) = ((int)MathF.Floor(place.X * Cells), (int)MathF.Floor((1f - place.Y) * Cells));
        if (x < 0 || y < 0 || x >= Cells || y >= Cells) return false;
        var near = (uint)(7UL << x >> 1);
        return ((_rows[Math.Max(0, y - 1)] | _rows[y] | _rows[Math.Min(Cells - 1, y + 1)]) & near) != 0;
    }
}
