/*
 * Scatters small sprites over open ground, in one mesh per square piece of the map. OnCreate fills
 * all pieces and then listens to the map; a changed tile only marks its piece, and OnLateFrame
 * refills the marked ones. Fill clears a piece and lets Furnish place things on each tile that
 * IsFree accepts. Everything is drawn from noise at the tile's coordinates, so a refill brings
 * back the same picture wherever the ground is unchanged.
 */
namespace Brambleholt.Presentation;

/// <summary>
/// What lies and grows on open land: tufts, pebbles, prints in the snow. It stands in nobody's way, lies below everything, and
/// makes room for roads.
/// </summary>
public sealed class GroundCover : Component
{
    private const int PieceSize = 16;

    private const int MostOnTile = 2;

    /// <summary>How likely each of them is where most grows.</summary>
    private const float Thickest = 0.5f;

    /// <summary>
    /// Repeating a name makes it more frequent, and neighbours in a list tend to grow near each
    /// other. Every soil that IsFree accepts needs an entry, or the lookup in Furnish throws.
    /// </summary>
    private static readonly Dictionary<Soil, string[]> Kinds = new()
    {
        [Soil.Grass] = ["clover", "greenTuft", "daisies", "greenTuft", "clover", "pebbles"],
        [Soil.Jungle] = ["fernSprout", "jungleBloom", "greenTuft", "fallenLeaves", "fernSprout"],
        [Soil.Savanna] = ["dryTuft", "sandPebbles", "dryTuft", "greenTuft", "dryTuft"],
        [Soil.Sand] = ["shells", "sandPebbles", "dryTuft"],
        [Soil.Mud] = ["pebbles", "greenTuft", "puddle", "fallenLeaves", "greenTuft", "pebbles", "fallenLeaves"],
        [Soil.Snow] = ["icePatch", "frostyTuft", "pawPrints", "snowPebbles", "berryTwig", "pawPrints", "frostyTuft"],
        [Soil.Rock] = ["greenTuft", "pebbles", "heatherSprig", "greenTuft"],
    };

    /// <summary>
    /// A set, so many changes to one piece within a frame cost a single refill.
    /// </summary>
    private readonly HashSet<int> _changedPieces = [];
    /// <summary>
    /// Row by row. An entry stays null until something grows there.
    /// </summary>
    private MeshView?[] _pieces = [];

    public required GroundMap Map { get; init; }

    /// <summary>
    /// Rounded up, so a partly filled last column counts: a width of 40 gives 55 / 16 = 3.
    /// </summary>
    private int PiecesPerRow => (Map.Width + PieceSize - 1) / PieceSize;

    protected override void OnCreate()
    {
        _pieces = new MeshView?[PiecesPerRow * ((Map.Height + PieceSize - 1) / PieceSize)];
        for (var piece = 0; piece < _pieces.Length; piece++) Fill(piece);
        Map.Changed += OnChanged;
    }

    protected override void OnDestroy() => Map.Changed -= OnChanged;

    protected override void OnLateFrame()
    {
        if (_changedPieces.Count == 0) return;
        foreach (var piece in _changedPieces) Fill(piece);
        _changedPieces.Clear();
    }

    /// <summary>
    /// With 3 pieces per row, tile (20, 35) lies in piece 2 * 3 + 1 = 7.
    /// </summary>
    private void OnChanged(int u, int v) => _changedPieces.Add(v / PieceSize * PiecesPerRow + u / PieceSize);

    private void Fill(int piece)
    {
        _pieces[piece]?.Mesh.Clear();
        var (firstU, firstV) = (piece % PiecesPerRow * PieceSize, piece / PiecesPerRow * PieceSize);
        // The map's outermost tiles are left out, because IsFree reads all four neighbours.
        for (var v = Math.Max(1, firstV); v < Math.Min(firstV + PieceSize, Map.Height - 1); v++)
            for (var u = Math.Max(1, firstU); u < Math.Min(firstU + PieceSize, Map.Width - 1); u++)
                if (IsFree(u, v)) Furnish(piece, u, v);
    }

    private MeshView AddPiece()
    {
        var view = new MeshView { SortingLayer = SortingLayer.Ground, SortingOrder = 1 };
        Node.Add(new Node("Piece", view));
        return view;
    }

    private bool IsFree(int u, int v)
    {
        var soil = Map[u, v];
        // Equal soil on all four sides keeps things away from the seams between soils and from the
        // shore.
        return soil != Soil.Water && !Map.IsClosed(u, v) && Map.GetPaving(u, v) == Paving.None
            && Map[u - 1, v] == soil && Map[u + 1, v] == soil && Map[u, v - 1] == soil && Map[u, v + 1] == soil;
    }

    /// <summary>Always the same for a tile. Like stands near like, thick in some places and thin in others.</summary>
    private void Furnish(int piece, int u, int v)
    {
        var kinds = Kinds[Map[u, v]];
        var thickness = LatticeNoise.Smooth(u * 0.27f + 7f, v * 0.27f);
        var place = LatticeNoise.Smooth(u * 0.11f, v * 0.11f + 33f) * 1.6f;
        for (var i = 0; i < MostOnTile; i++)
        {
            // Moves the second thing's noise far from the first's, so that they differ: tile (3,
            // 5) is read at (503, 705).
            var (x, y) = (u + i * 500, v + i * 700);
            // Squaring thins out sparse places: a thickness of 0.8 gives a limit of 0.32, one of
            // 0.4 only 0.08.
            if (LatticeNoise.At(x + 900, y) > thickness * thickness * Thickest) continue;
            // The remainder wraps sums past the list's end: 1.1 with six kinds gives 6, which
            // becomes 0.
            var kind = kinds[(int)((place + LatticeNoise.At(x, y + 900) * 0.5f) * kinds.Length) % kinds.Length];
            Add(_pieces[piece] ??= AddPiece(), kind, u + 0.2f + 0.6f * LatticeNoise.At(x, y + 300), v + 0.2f + 0.6f * LatticeNoise.At(x, y + 600));
        }
    }

    private static void Add(MeshView piece, string kind, float right, float down)
    {
        // Turns tile coordinates into the slanted view: right 3, down 1 lands one element width to
        // the right and two heights down.
        var foot = new Vector2((right - down) * GridGeometry.ElementSize.X, (right + down) * -GridGeometry.ElementSize.Y) * 0.5f;
        var sprite = Sprites.Get($"cover/{kind}");
        var corner = foot - sprite.Pivot * sprite.Size;
        var (place, uv) = sprite.WithBleed(new Rect(corner.X, corner.Y, sprite.Size.X, sprite.Size.Y));
        piece.Mesh.Quad(sprite, place, Color8.White, uv);
    }
}
