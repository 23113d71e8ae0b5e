using System.Runtime.CompilerServices;

namespace Engine.Ground;

/// <summary>
/// What the drawing side needs of a <see cref="GroundMap"/>: three small pictures whose channels tell how far each point is
/// from an edge (128 is the edge itself, 255 half a tile inside). Sharp lines at any zoom come from them, and kerbs, beaches
/// and foam are bands along them.
/// </summary>
public sealed class GroundLayers(GroundMap map)
{
    /// <summary>Texels along a tile.</summary>
    public const int Density = 8;

    private readonly int _tiles = map.Side;
    private readonly GroundLight _light = new(map.Side);

    public int Side { get; } = map.Side * Density;

    /// <summary>Coast, depth of the sea (0 to 4 tiles), paving, plaza.</summary>
    public byte[] Shapes { get; } = new byte[map.Side * Density * map.Side * Density * 4];

    /// <summary>Sand, rock, mud, snow.</summary>
    public byte[] Soils { get; } = new byte[map.Side * Density * map.Side * Density * 4];

    /// <summary>Jungle, savanna, light, land that is closed.</summary>
    public byte[] Moods { get; } = new byte[map.Side * Density * map.Side * Density * 4];

    /// <summary>For each tile how it is paved; beside paved tiles their kind goes on, for the kerb's sake.</summary>
    public byte[] Pavings { get; } = new byte[map.Side * map.Side];

    /// <summary>Everything anew; all processors take part.</summary>
    public void Bake()
    {
        var plain = FindPlainTiles();
        _light.Bake();
        Parallel.For(0, _tiles, tileRow =>
        {
            for (var row = tileRow * Density; row < (tileRow + 1) * Density; row++) BakeRow(row, 0, Side, withCoast: true, plain);
        });
        for (var i = 0; i < Pavings.Length; i++) Pavings[i] = FindPaving(i % _tiles, i / _tiles);
        SmoothCoast();
        SeaDepth.Bake(Shapes, Side);
    }

    /// <summary>What a change of one tile touches: the answer is the square of tiles, with margins counted, that is new.</summary>
    public (int U, int V, int Size) BakeAround(int u, int v)
    {
        var (left, top) = (u + GroundMap.Margin - 1, v + GroundMap.Margin - 1);
        for (var row = 0; row < 3 * Density; row++) BakeRow(top * Density + row, left * Density, 3 * Density, withCoast: false);
        for (var j = 0; j < 3; j++)
            for (var i = 0; i < 3; i++) Pavings[(top + j) * _tiles + left + i] = FindPaving(left + i, top + j);
        return (left, top, 3);
    }

    /// <summary>Tiles without any edge near them, as most of the sea and of large lawns: all of their texels are alike but for the light.</summary>
    private bool[] FindPlainTiles()
    {
        const int reach = 2;
        var plain = new bool[_tiles * _tiles];
        for (var tile = 0; tile < plain.Length; tile++)
        {
            var (column, row) = (tile % _tiles, tile / _tiles);
            plain[tile] = column >= reach && row >= reach && column < _tiles - reach && row < _tiles - reach;
            for (var y = -reach; y <= reach && plain[tile]; y++)
            {
                for (var x = -reach; x <= reach && plain[tile]; x++)
                {
                    var other = tile + y * _tiles + x;
                    plain[tile] = map.Soils[other] == map.Soils[tile] && map.Closed[other] == map.Closed[tile] && map.Pavings[other] == Paving.None;
                }
            }
        }

        return plain;
    }

    /// <summary>Begins at full speed: it is over before the runtime would have found out how often it is called.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void BakeRow(int row, int first, int count, bool withCoast, bool[]? plain = null)
    {
        var field = new SoilField(map.Soils, _tiles);
        var y = (row + 0.5f) / Density;
        for (var column = first; column < first + count; column++)
        {
            var x = (column + 0.5f) / Density;
            var at = (row * Side + column) * 4;
            if (plain is not null && (column % Density > 0 || row % Density > 0) && plain[row / Density * _tiles + column / Density])
            {
                var known = column % Density > 0 ? at - 4 : at - Side * 4;
                Shapes.AsSpan(known, 4).CopyTo(Shapes.AsSpan(at));
                Soils.AsSpan(known, 4).CopyTo(Soils.AsSpan(at));
                Moods.AsSpan(known, 4).CopyTo(Moods.AsSpan(at));
                Moods[at + 2] = _light.At(x, y, SoilField.DriftsOn(map.Soils[row / Density * _tiles + column / Density]));
                continue;
            }

            field.MoveTo(x, y);
            if (withCoast) Shapes[at] = Encode(field.InsideLand);
            Shapes[at + 2] = Encode(InsidePaving(x, y));
            Shapes[at + 3] = Encode(InsidePlaza(x, y));
            Soils[at] = Encode(field.Inside(Soil.Sand));
            Soils[at + 1] = Encode(field.Inside(Soil.Rock));
            Soils[at + 2] = Encode(field.Inside(Soil.Mud));
            Soils[at + 3] = Encode(field.Inside(Soil.Snow));
            Moods[at] = Encode(field.Inside(Soil.Jungle));
            Moods[at + 1] = Encode(field.Inside(Soil.Savanna));
            Moods[at + 2] = _light.At(x, y, field.Drifts);
            Moods[at + 3] = Encode(InsideClosed(x, y));
        }
    }

    private static byte Encode(float inside) => (byte)Math.Clamp((int)((inside + 0.5f) * 255f + 0.5f), 0, 255);

    private float InsidePaving(float x, float y) =>
        TryMeet(x, y, out var at, out var from)
            ? CornerShape.Inside(IsPaved(at - _tiles - 1), IsPaved(at - _tiles), IsPaved(at - 1), IsPaved(at), from, 0.05f, 0.34f, 0.3f)
            : -0.5f;

    private float InsidePlaza(float x, float y) =>
        TryMeet(x, y, out var at, out var from)
            ? CornerShape.Inside(IsPlaza(at - _tiles - 1), IsPlaza(at - _tiles), IsPlaza(at - 1), IsPlaza(at), from, 0f, 0.05f, 0.05f)
            : -0.5f;

    private float InsideClosed(float x, float y) =>
        TryMeet(x, y, out var at, out var from)
            ? CornerShape.Inside(map.Closed[at - _tiles - 1], map.Closed[at - _tiles], map.Closed[at - 1], map.Closed[at], from, 0f, 0.45f, 0.45f)
            : -0.5f;

    private bool IsPaved(int tile) => map.Pavings[tile] != Paving.None;

    private bool IsPlaza(int tile) => map.Pavings[tile] == Paving.Plaza;

    /// <summary>The nearest place where four tiles meet: the lower one of them, and how far the point is from there.</summary>
    private bool TryMeet(float x, float y, out int tile, out Vector2 from)
    {
        var (column, row) = ((int)MathF.Floor(x + 0.5f), (int)MathF.Floor(y + 0.5f));
        tile = row * _tiles + column;
        from = new Vector2(x - column, y - row);
        return column >= 1 && row >= 1 && column < _tiles && row < _tiles;
    }

    private byte FindPaving(int column, int row)
    {
        ReadOnlySpan<(int X, int Y)> nearest = [(0, 0), (-1, 0), (1, 0), (0, -1), (0, 1), (-1, -1), (1, -1), (-1, 1), (1, 1)];
        foreach (var (x, y) in nearest)
        {
            if (column + x < 0 || row + y < 0 || column + x >= _tiles || row + y >= _tiles) continue;
            var paving = map.Pavings[(row + y) * _tiles + column + x];
            if (paving != Paving.None) return (byte)paving;
        }

        return 0;
    }

    /// <summary>Takes the last kinks out of the line along which foam and beach run.</summary>
    private void SmoothCoast()
    {
        var smooth = new byte[Side * Side];
        foreach (var step in (ReadOnlySpan<int>)[1, Side])
        {
            Parallel.For(0, Side, row =>
            {
                for (var column = 0; column < Side; column++)
                {
                    var at = row * Side + column;
                    var along = step == 1 ? column : row;
                    smooth[at] = along < 3 || along > Side - 4
                        ? Coast(at)
                        : (byte)((Coast(at - 3 * step) + Coast(at + 3 * step) + 3 * (Coast(at - 2 * step) + Coast(at + 2 * step))
                            + 6 * (Coast(at - step) + Coast(at + step)) + 7 * Coast(at) + 13) / 27);
                }
            });
            for (var i = 0; i < smooth.Length; i++) Shapes[i * 4] = smooth[i];
        }
    }

    private byte Coast(int at) => Shapes[at * 4];
}
