/*
 * Holds one colour per tile in a flat array and draws the tiles in square pieces, each with its
 * own mesh. SetCellColor only stores the colour and marks the piece; OnLateFrame then refills the
 * marked meshes. Initialize must come first, as it creates the cells and the pieces.
 */
namespace Brambleholt.Presentation;

/// <summary>
/// Colours on the island's tiles, each with a little room around it. Only tiles with a colour cost anything, and however many
/// change in a frame, their piece of the island is made anew once.
/// </summary>
public sealed class GridOverlay : Component
{
    private const int PieceSize = 16;
    private const float Margin = 0.03f;

    private readonly HashSet<int> _changedPieces = [];
    private Color8[] _cells = [];
    private MeshView[] _pieces = [];
    private GridSize _size;

    public void Initialize(GridSize size, SortingLayer sortingLayer)
    {
        _size = size;
        _cells = new Color8[size.U * size.V];
        _pieces = new MeshView[Pieces(size.U) * Pieces(size.V)];
        for (var i = 0; i < _pieces.Length; i++)
        {
            _pieces[i] = new MeshView { SortingLayer = sortingLayer };
            Node.Add(new Node("Piece", _pieces[i]));
        }
    }

    public void SetCellColor(int u, int v, Color color)
    {
        if (_cells.Length == 0)
        {
            Log.Error("Trying to set the color of the cell texture before it is initialized.");
            return;
        }

        ref var cell = ref _cells[v * _size.U + u];
        var value = color.ToColor8();
        // An unchanged colour marks nothing, so recolouring the whole island refills only pieces
        // that really differ.
        if (cell == value) return;
        cell = value;
        // Pieces are numbered row by row. On a grid 40 tiles wide there are 3 to a row, so tile
        // (20, 33) lies in piece 2 * 3 + 1 = 7.
        _changedPieces.Add(v / PieceSize * Pieces(_size.U) + u / PieceSize);
    }

    protected override void OnLateFrame()
    {
        if (_changedPieces.Count == 0) return;
        foreach (var piece in _changedPieces) Fill(piece);
        _changedPieces.Clear();
    }

    /// <summary>
    /// Rounds up so that leftover tiles get a piece too: 40 tiles give 55 / 16 = 3.
    /// </summary>
    private static int Pieces(int tiles) => (tiles + PieceSize - 1) / PieceSize;

    private void Fill(int piece)
    {
        var mesh = _pieces[piece].Mesh;
        mesh.Clear();
        // Reverses the numbering in SetCellColor: piece 7 with 3 to a row starts at tile (16, 32).
        // The loops stop at the grid's edge, where a piece may be cut short.
        var (firstU, firstV) = (piece % Pieces(_size.U) * PieceSize, piece / Pieces(_size.U) * PieceSize);
        for (var v = firstV; v < Math.Min(firstV + PieceSize, _size.V); v++)
        {
            for (var u = firstU; u < Math.Min(firstU + PieceSize, _size.U); u++)
            {
                var color = _cells[v * _size.U + u];
                if (color.A != 0) mesh.Spread(GridGeometry.ToPosition(new GridIndex(u, v)), GridSize.One, Margin, color);
            }
        }
    }
}
