namespace Engine.Ground;

/// <summary>
/// Broad patches of lighter and darker land keep large lawns from looking flat. They are so soft that a point for every half
/// tile tells enough.
/// </summary>
internal sealed class GroundLight(int tiles)
{
    private const int PointsPerTile = 2;

    private readonly int _side = tiles * PointsPerTile + 2;
    private float[] _points = [];

    public void Bake()
    {
        _points = new float[_side * _side];
        for (var i = 0; i < _points.Length; i++)
            _points[i] = 255f * (0.74f + 0.26f * Shine(i % _side / (float)PointsPerTile, i / _side / (float)PointsPerTile));
    }

    /// <summary>At a place of the map, in tiles.</summary>
    public byte At(float x, float y)
    {
        var (column, row) = ((int)(x * PointsPerTile), (int)(y * PointsPerTile));
        var (right, down) = (x * PointsPerTile - column, y * PointsPerTile - row);
        var at = row * _side + column;
        var upper = _points[at] + (_points[at + 1] - _points[at]) * right;
        var lower = _points[at + _side] + (_points[at + _side + 1] - _points[at + _side]) * right;
        return (byte)(upper + (lower - upper) * down);
    }

    private static float Shine(float x, float y) =>
        LatticeNoise.Smooth(x * 0.5f, y * 0.5f + 70f) * 0.35f
        + LatticeNoise.Smooth(x * 0.19f, y * 0.19f) * 0.4f
        + LatticeNoise.Smooth(x * 0.08f, y * 0.08f + 40f) * 0.25f;
}
