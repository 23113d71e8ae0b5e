/*
 * Classifies the map in blocks of four by four tiles and keeps their quads in one vertex buffer,
 * where each kind fills one unbroken range. The constructor classifies all blocks; Change looks
 * again at those an edit may have altered and only marks the order as stale. Bind sorts and
 * uploads the quads if that is needed, so it has to come before Has and Draw, which read the
 * ranges that Sort writes. The thresholds for the kinds rest on the edges in GroundShader and have
 * to move along with them.
 */
using System.Runtime.CompilerServices;
using Engine.Ground;
using Raylib_cs;

namespace Engine.Host.Drawing.Ground;

/// <summary>The ground in squares of a few tiles, sorted by kind, so that each kind is drawn with one command.</summary>
internal sealed unsafe class GroundBlocks : IDisposable
{
    /// <summary>Tiles along a block.</summary>
    private const int Size = 4;

    /// <summary>
    /// Layer texels along a block, without the border of one texel that FindKind and FindRange add
    /// on each side.
    /// </summary>
    private const int Texels = Size * GroundLayers.Density;

    /// <summary>A soil that is nowhere nearer shows nothing of itself, and one that is everywhere this deep hides all below it.</summary>
    private const int Absent = 95;
    /// <summary>
    /// The shader puts a soil's edge at 0.5 and frays it by up to 0.05 either way. 95 / 255 is
    /// 0.37, which stays below the edge even when frayed, and 150 / 255 is 0.59, which stays above
    /// it. If the fraying grows, both limits have to move apart, or blocks would show a hard
    /// border.
    /// </summary>
    private const int Covering = 150;

    /// <summary>The sea around the map goes on for so many tiles.</summary>
    private const float Horizon = 400f;

    private const int Floats = 0x1406;

    private readonly GroundLayers _layers;
    private readonly int _perRow;
    /// <summary>
    /// Row by row: the block at a column and row is at row * _perRow + column.
    /// </summary>
    private readonly GroundKind[] _kinds;
    private readonly Vector2[] _corners;
    /// <summary>
    /// First quad and number of quads for each kind, indexed by the enum's value, so the kinds have
    /// to count up from 0 without gaps. Valid only after Sort.
    /// </summary>
    private readonly (int First, int Count)[] _ranges = new (int, int)[Enum.GetValues<GroundKind>().Length];
    private readonly uint _layout;
    private readonly uint _vertexBuffer;
    private readonly uint _indexBuffer;
    /// <summary>
    /// False at first, so that the first Bind fills the buffer, which is created empty.
    /// </summary>
    private bool _isSorted;

    public GroundBlocks(GroundLayers layers)
    {
        _layers = layers;
        // Whole blocks only: the division drops a remainder, so the map's side should be a
        // multiple of four tiles.
        _perRow = layers.Side / GroundLayers.Density / Size;
        _kinds = new GroundKind[_perRow * _perRow];
        for (var i = 0; i < _kinds.Length; i++) _kinds[i] = FindKind(i % _perRow, i / _perRow);
        // One quad for each block and four for the sea around the map. As a block has exactly one
        // kind, Sort fills the array completely, whatever the kinds are.
        _corners = new Vector2[(_kinds.Length + 4) * 4];
        _layout = Rlgl.LoadVertexArray();
        // The vertex array records the attribute and the index buffer set up while it is bound, so
        // both are made before it is let go; later, Bind needs to enable nothing else.
        Rlgl.EnableVertexArray(_layout);
        _vertexBuffer = Rlgl.LoadVertexBuffer(null, _corners.Length * sizeof(Vector2), true);
        Rlgl.SetVertexAttribute(0, 2, Floats, false, sizeof(Vector2), 0);
        Rlgl.EnableVertexAttribute(0);
        _indexBuffer = QuadIndices.Load(_corners.Length / 4);
        Rlgl.DisableVertexArray();
    }

    /// <summary>Looks again at the blocks that a square of tiles touches.</summary>
    public void Change(int u, int v, int size)
    {
        // A block also depends on the texels just outside it, so the range reaches one tile beyond
        // the square on both sides. With u = 4 and size = 4 the columns run from 3 / 4 = 0 to 8 /
        // 4 = 2, although the tiles themselves lie in block 1 alone. The layers must hold their
        // new values before this is called.
        for (var row = Math.Max(0, (v - 1) / Size); row <= Math.Min(_perRow - 1, (v + size) / Size); row++)
        {
            for (var column = Math.Max(0, (u - 1) / Size); column <= Math.Min(_perRow - 1, (u + size) / Size); column++)
            {
                ref var kind = ref _kinds[row * _perRow + column];
                var now = FindKind(column, row);
                // Once false it stays false until Sort; an edit that leaves every kind as it was
                // costs no new upload.
                _isSorted &= kind == now;
                kind = now;
            }
        }
    }

    public void Bind()
    {
        if (!_isSorted) Sort();
        Rlgl.EnableVertexArray(_layout);
    }

    /// <summary>False when there is nothing of a kind.</summary>
    public bool Has(GroundKind kind) => _ranges[(int)kind].Count > 0;

    /// <summary>
    /// Needs Bind first, for the ranges and the vertex array. A quad has six indices, two
    /// triangles, and the offset is counted in indices: first = 10 and count = 3 draw 18 indices
    /// from index 60 on.
    /// </summary>
    public void Draw(GroundKind kind)
    {
        var (first, count) = _ranges[(int)kind];
        Rlgl.DrawVertexArrayElements(first * 6, count * 6, null);
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(_layout);
        Rlgl.UnloadVertexBuffer(_vertexBuffer);
        Rlgl.UnloadVertexBuffer(_indexBuffer);
    }

    /// <summary>
    /// Goes through all blocks once for each kind, so that quads of a kind end up next to each
    /// other. A kind without blocks gets a count of 0, which is what Has looks at.
    /// </summary>
    private void Sort()
    {
        _isSorted = true;
        var quad = 0;
        for (var kind = 0; kind < _ranges.Length; kind++)
        {
            var first = quad;
            // The surroundings must lie within the open sea's range, between taking first and
            // storing the count. That kind's program reads none of the map's layers, which have
            // nothing to say out there.
            if (kind == (int)GroundKind.OpenSea) AddSurroundings(ref quad);
            for (var i = 0; i < _kinds.Length; i++)
                if ((int)_kinds[i] == kind) Add(ref quad, i % _perRow * Size, i / _perRow * Size, Size, Size);
            _ranges[kind] = (first, quad - first);
        }

        fixed (Vector2* data = _corners) Rlgl.UpdateVertexBuffer(_vertexBuffer, data, _corners.Length * sizeof(Vector2), 0);
    }

    /// <summary>
    /// Four strips that don't overlap: the left and right ones run the full height and take in the
    /// corners, the other two are only as wide as the map. With a side of 64 the left strip is 400
    /// wide and 864 high.
    /// </summary>
    private void AddSurroundings(ref int quad)
    {
        var side = _perRow * Size;
        Add(ref quad, -Horizon, -Horizon, Horizon, Horizon * 2f + side);
        Add(ref quad, side, -Horizon, Horizon, Horizon * 2f + side);
        Add(ref quad, 0f, -Horizon, side, Horizon);
        Add(ref quad, 0f, side, side, Horizon);
    }

    /// <summary>
    /// Writes the corners in turn around the rectangle, in tiles, and moves quad on to the next
    /// free place.
    /// </summary>
    private void Add(ref int quad, float u, float v, float width, float height)
    {
        var corners = _corners.AsSpan(quad++ * 4, 4);
        corners[0] = new Vector2(u, v);
        corners[1] = new Vector2(u, v + height);
        corners[2] = new Vector2(u + width, v + height);
        corners[3] = new Vector2(u + width, v);
    }

    /// <summary>What lies in a block and in the texels around it, which smoothing brings in.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private GroundKind FindKind(int column, int row)
    {
        var (shapes, soils, moods, side) = (_layers.Shapes, _layers.Soils, _layers.Moods, _layers.Side);
        var (leastLand, mostLand, leastDepth, mostSoil) = (255, 0, 255, 0);
        // One texel more on each side, cut off at the map's border, because smoothing mixes a
        // neighbour's texels into the block's outermost pixels.
        for (var y = Math.Max(0, row * Texels - 1); y < Math.Min(side, (row + 1) * Texels + 1); y++)
        {
            for (var x = Math.Max(0, column * Texels - 1); x < Math.Min(side, (column + 1) * Texels + 1); x++)
            {
                var at = (y * side + x) * 4;
                var land = shapes[at];
                leastLand = Math.Min(leastLand, land);
                mostLand = Math.Max(mostLand, land);
                leastDepth = Math.Min(leastDepth, shapes[at + 1]);
                for (var channel = 0; channel < 4; channel++) mostSoil = Math.Max(mostSoil, soils[at + channel]);
                mostSoil = Math.Max(mostSoil, Math.Max(moods[at], moods[at + 1]));
            }
        }

        // The plain sea program takes a depth of 1 and no land at all. That looks the same as the
        // coast's from a depth of 0.5 on, where its last shallow effect ends; 141 / 255 is 0.55.
        if (mostLand == 0 && leastDepth > 140) return GroundKind.OpenSea;
        // The land's edge lies at 0.5, about 128; 112 leaves room below it for the soft rim of the
        // edge.
        if (mostLand < 112) return GroundKind.Coast;
        // The beach gives way to the soil at 0.85 at the latest, about 216 of 255, so from 235 on
        // the coast's part of the shader has nothing to add.
        if (leastLand < 235) return GroundKind.Shore;
        return mostSoil > Absent ? FindSoil(column, row) : GroundKind.Lawn;
    }

    /// <summary>The one soil that covers a block, if there is one.</summary>
    private GroundKind FindSoil(int column, int row)
    {
        // The reverse of the order in which the shader lays the soils over each other. Both orders
        // have to agree, or a hidden soil would be taken for the visible one.
        ReadOnlySpan<(GroundKind Kind, byte[] Layer, int Channel)> fromTheTop =
        [
            (GroundKind.Snow, _layers.Soils, 3), (GroundKind.Rock, _layers.Soils, 1), (GroundKind.Sand, _layers.Soils, 0),
            (GroundKind.Mud, _layers.Soils, 2), (GroundKind.Savanna, _layers.Moods, 1), (GroundKind.Jungle, _layers.Moods, 0),
        ];
        foreach (var (kind, layer, channel) in fromTheTop)
        {
            var (least, most) = FindRange(layer, channel, column, row);
            // The first soil found decides, as those below matter only where it leaves gaps. Snow
            // up to 60 is passed over, and rock from 160 to 255 below it then gives Rock; rock
            // from 120 to 255 would give MixedSoils.
            if (most > Absent) return least > Covering ? kind : GroundKind.MixedSoils;
        }

        return GroundKind.Lawn;
    }

    /// <summary>
    /// Looks at the same texels as FindKind, border included, so that both judge a block by the
    /// same data.
    /// </summary>
    private (int Least, int Most) FindRange(byte[] layer, int channel, int column, int row)
    {
        var (least, most, side) = (255, 0, _layers.Side);
        for (var y = Math.Max(0, row * Texels - 1); y < Math.Min(side, (row + 1) * Texels + 1); y++)
        {
            for (var x = Math.Max(0, column * Texels - 1); x < Math.Min(side, (column + 1) * Texels + 1); x++)
            {
                var value = layer[(y * side + x) * 4 + channel];
                (least, most) = (Math.Min(least, value), Math.Max(most, value));
            }
        }

        return (least, most);
    }
}
