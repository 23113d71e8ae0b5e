/*
 * Paints a small slanted view of each island from the surfaces of its tiles. The sprites are
 * created together when the class is first used, and each gets its pixels from Paint. Paint blurs
 * the land into heights from 0 to 1, then asks Look about each pixel, which compares the height
 * with Coast to choose ground, cliff, foam or shallows. Rows are painted in parallel, so the
 * methods called from Look may only read what they share.
 */
namespace Brambleholt.Ui;

/// <summary>An island as seen from a cloud: its own layout in small, with a soft coast, trees and the plaza by the harbour.</summary>
public sealed class IslandPicture(IslandSetup setup) : SpriteArt
{
    private const float Width = 380f;
    private const float Height = 210f;
    /// <summary>
    /// Land begins where the blurred height exceeds this, halfway between sea at 0 and land at 1.
    /// </summary>
    private const float Coast = 0.5f;

    /// <summary>How far the land rises out of the sea, in units.</summary>
    private const float Cliff = 7f;

    private static readonly Vector3 Foam = new(1f, 1f, 1f);
    private static readonly Vector3 Shallows = new(0.62f, 0.93f, 0.90f);
    private static readonly Vector3 Rock = new(0.80f, 0.62f, 0.42f);
    private static readonly Vector3 Trees = new(0.24f, 0.52f, 0.20f);

    /// <summary>
    /// Throws for an island without a setup.
    /// </summary>
    public static Sprite GetSprite(IslandId islandId) => Sprites[islandId];

    private static Dictionary<IslandId, Sprite> Sprites { get; } = IslandSetups.Load().ToDictionary(
        setup => setup.IslandId, setup => new Sprite($"worldMap/{setup.IslandId}", new Vector2(Width, Height), new IslandPicture(setup)));

    public override bool MayComeLater => true;

    public override PixelImage Paint(float scale)
    {
        // Rounded up so that no part of a unit is lost: a scale of 0.33 gives 125.4 and so 126
        // columns.
        var image = PixelImage.Blank((int)MathF.Ceiling(Width * scale), (int)MathF.Ceiling(Height * scale));
        var land = SmoothLand();
        Parallel.For(0, image.Height, row =>
        {
            for (var column = 0; column < image.Width; column++)
            {
                // Half a pixel is added to look at its centre, and dividing by the scale gives
                // picture units, so the drawing is the same at any size.
                var at = new Vector2((column + 0.5f) / scale, (row + 0.5f) / scale);
                var (color, opacity) = Look(land, at);
                var pixel = (row * image.Width + column) * 4;
                // The colour is multiplied by its opacity: foam at 0.85 is stored as 216 in each
                // channel. The clamp is needed because the light in ColorOf can lift a channel
                // above 1, which would not fit a byte.
                for (var channel = 0; channel < 3; channel++) image.Pixels[pixel + channel] = (byte)(255f * opacity * Math.Clamp(Channel(color, channel), 0f, 1f));
                image.Pixels[pixel + 3] = (byte)(255f * opacity);
            }
        });
        return image;
    }

    private static float Channel(Vector3 color, int channel) => channel == 0 ? color.X : channel == 1 ? color.Y : color.Z;

    /// <summary>From a place in the picture to tiles: the island's corners touch the picture's sides.</summary>
    private Vector2 ToTile(Vector2 at)
    {
        // For an island U tiles wide and deep, (190, 0) becomes tile (0, 0), the right side at
        // (380, 101.5) becomes (U, 0), and (190, 203) becomes (U, U). Size.U serves both axes, so
        // the corners meet the sides when Size.V is the same.
        var across = (at.X - Width * 0.5f) / (Width * 0.5f) * setup.Size.U;
        var down = at.Y / (Height - Cliff) * 2f * setup.Size.U;
        return new Vector2((down + across) * 0.5f, (down - across) * 0.5f);
    }

    private (Vector3 Color, float Opacity) Look(float[,] land, Vector2 at)
    {
        var tile = ToTile(at);
        var height = Sample(land, tile);
        if (height > Coast) return (Ground(tile, height), 1f);
        // Below the edge of the land its side shows, then foam, then light water that fades into the sea.
        if (Sample(land, ToTile(at - new Vector2(0f, Cliff))) > Coast) return (Rock * (0.82f + 0.3f * height), 1f);
        // Takes the higher of this place and the one a cliff's height above it, so that foam and
        // shallows also follow the foot of the cliff.
        var near = Math.Max(height, Sample(land, ToTile(at - new Vector2(0f, Cliff))));
        if (near > 0.42f) return (Foam, 0.85f);
        // Opacity is 0.75 from a height of 0.34 upwards, 0.375 at 0.19, and nothing from 0.04
        // down.
        return (Shallows, Math.Clamp((near - 0.04f) / 0.3f, 0f, 1f) * 0.75f);
    }

    private Vector3 Ground(Vector2 tile, float height)
    {
        var color = Vector3.Zero;
        // Colours belong to tile centres, hence the half. At 3.25 this gives u = 2 and right =
        // 0.75, so three quarters come from tile 3 and one from tile 2.
        var (u, v) = ((int)MathF.Floor(tile.X - 0.5f), (int)MathF.Floor(tile.Y - 0.5f));
        var (right, below) = (tile.X - 0.5f - u, tile.Y - 0.5f - v);
        color += ColorOf(u, v) * (1f - right) * (1f - below) + ColorOf(u + 1, v) * right * (1f - below)
            + ColorOf(u, v + 1) * (1f - right) * below + ColorOf(u + 1, v + 1) * right * below;
        // Next to the coast lies a beach: pure sand up to a height of 0.55, blending into the
        // ground's colour until 0.62. Trees are looked for only beyond that.
        if (height < Coast + 0.12f) color = Vector3.Lerp(new Vector3(0.99f, 0.91f, 0.70f), color, Math.Clamp((height - Coast - 0.05f) / 0.07f, 0f, 1f));
        else if (GetTree(tile) is { } light) color = Trees * light;
        return color;
    }

    private Vector3 ColorOf(int u, int v)
    {
        // Blending at the border asks for tiles just outside the grid, which count as beach.
        var surface = u < 0 || v < 0 || u >= setup.Size.U || v >= setup.Size.V ? SurfaceType.Beach : setup[u, v];
        var light = 0.92f + 0.16f * LatticeNoise.Smooth(u / 7f, v / 7f);
        // The switch binds more tightly than the multiplication, so the light applies to whichever
        // colour is chosen.
        return light * surface switch
        {
            SurfaceType.Grass => new Vector3(0.56f, 0.81f, 0.30f),
            SurfaceType.Jungle => new Vector3(0.36f, 0.64f, 0.28f),
            SurfaceType.Sand => new Vector3(0.93f, 0.82f, 0.47f),
            SurfaceType.Mud => new Vector3(0.68f, 0.52f, 0.37f),
            SurfaceType.Rock => Vector3.Lerp(new Vector3(0.70f, 0.69f, 0.71f), new Vector3(0.60f, 0.70f, 0.46f), 0.8f * LatticeNoise.Smooth(u / 9f + 40f, v / 9f)),
            SurfaceType.Snow => new Vector3(0.96f, 0.98f, 1f),
            SurfaceType.Plaza => new Vector3(0.95f, 0.80f, 0.69f),
            SurfaceType.Water => new Vector3(0.33f, 0.76f, 0.87f),
            _ => new Vector3(0.99f, 0.91f, 0.70f),
        };
    }

    /// <summary>How light a tree is at this place; null between trees and where none grow.</summary>
    private float? GetTree(Vector2 tile)
    {
        const float Spacing = 5f;
        // One tree at most per cell of 5 by 5 tiles. The casts round down because no negative tile
        // gets here: at the grid's border the height is at most 0.5, too low for trees.
        var (column, row) = ((int)(tile.X / Spacing), (int)(tile.Y / Spacing));
        var middle = new Vector2(column + 0.3f + 0.4f * Noise(column, row), row + 0.3f + 0.4f * Noise(row, column + 7)) * Spacing;
        var (u, v) = ((int)middle.X, (int)middle.Y);
        // The middle can lie beyond the grid although the tile doesn't, and the setup must not be
        // read there.
        if (u >= setup.Size.U || v >= setup.Size.V) return null;
        // Woods here and there; few trees stand on sand and rocks.
        var density = setup[u, v] switch
        {
            SurfaceType.Grass or SurfaceType.Jungle or SurfaceType.Snow => 1.1f,
            SurfaceType.Sand or SurfaceType.Rock => 0.7f,
            _ => 0f,
        };
        // Depends on the cell alone, so all pixels of a cell agree and a tree is there or not as a
        // whole. The slowly changing noise makes woods and clearings.
        if (Noise(column + 31, row + 17) > density * LatticeNoise.Smooth(u / 14f, v / 14f + 9f)) return null;
        var from = tile - middle;
        if (from.LengthSquared() > 3.6f) return null;
        // X + Y grows downwards in the picture, so a crown is lighter at the top, about 1.43, and
        // darker at the bottom, about 0.67.
        return 1.05f - 0.14f * (from.X + from.Y);
    }

    private static float Noise(int x, int y)
    {
        // A hash and not a random number: the same cell gives the same value from 0 to 1 at each
        // painting and on each thread. The multiplications are meant to wrap around.
        var hash = (uint)(x * 374761393 + y * 668265263);
        hash = (hash ^ (hash >> 13)) * 1274126177u;
        return ((hash ^ (hash >> 16)) & 0xFFFF) / 65535f;
    }

    private static float Sample(float[,] land, Vector2 tile)
    {
        var (u, v) = ((int)MathF.Floor(tile.X - 0.5f), (int)MathF.Floor(tile.Y - 0.5f));
        var (right, below) = (tile.X - 0.5f - u, tile.Y - 0.5f - v);
        return At(u, v) * (1f - right) * (1f - below) + At(u + 1, v) * right * (1f - below) + At(u, v + 1) * (1f - right) * below + At(u + 1, v + 1) * right * below;

        // Outside the grid is sea, so land that reaches the border still gets a coast.
        float At(int column, int row) => column < 0 || row < 0 || column >= land.GetLength(0) || row >= land.GetLength(1) ? 0f : land[column, row];
    }

    /// <summary>Land as a height between sea and shore, so that the coast runs smoothly.</summary>
    private float[,] SmoothLand()
    {
        var land = new float[setup.Size.U, setup.Size.V];
        for (var u = 0; u < setup.Size.U; u++)
            for (var v = 0; v < setup.Size.V; v++) land[u, v] = setup[u, v] is SurfaceType.Water or SurfaceType.None ? 0f : 1f;
        // Each pass spreads the coast by one tile. After the first, tiles along a straight coast
        // hold 6/9 on the land side and 3/9 on the sea side.
        for (var pass = 0; pass < 3; pass++) land = Blur(land);
        return land;
    }

    private static float[,] Blur(float[,] land)
    {
        var (width, height) = (land.GetLength(0), land.GetLength(1));
        // Written to a new array, since blurring in place would mix in neighbours that are already
        // blurred.
        var smooth = new float[width, height];
        for (var u = 0; u < width; u++)
        {
            for (var v = 0; v < height; v++)
            {
                var sum = 0f;
                for (var i = -1; i <= 1; i++)
                    for (var j = -1; j <= 1; j++) sum += land[Math.Clamp(u + i, 0, width - 1), Math.Clamp(v + j, 0, height - 1)];
                smooth[u, v] = sum / 9f;
            }
        }

        return smooth;
    }
}
