namespace Engine.Ground;

/// <summary>
/// Broad patches of lighter and darker land keep large lawns from looking flat, and on bare soils the wind has left drifts:
/// slopes that grow lighter up to a crest, with shade behind it. All is so soft that a few points for every tile tell enough.
/// </summary>
internal sealed class GroundLight(int tiles)
{
    private const int PointsPerTile = 4;

    private readonly int _side = tiles * PointsPerTile + 2;
    private Vector2[] _points = [];

    public void Bake()
    {
        _points = new Vector2[_side * _side];
        Parallel.For(0, _side, row =>
        {
            for (var column = 0; column < _side; column++)
            {
                var (x, y) = (column / (float)PointsPerTile, row / (float)PointsPerTile);
                _points[row * _side + column] = new Vector2(255f * (0.74f + 0.26f * Shine(x, y)), 255f * Drift(x, y));
            }
        });
    }

    /// <summary>At a place of the map, in tiles.</summary>
    /// <param name="drifts">How much of the wind's work shows there, from 0 to 1.</param>
    public byte At(float x, float y, float drifts)
    {
        var (column, row) = ((int)(x * PointsPerTile), (int)(y * PointsPerTile));
        var (right, down) = (x * PointsPerTile - column, y * PointsPerTile - row);
        var at = row * _side + column;
        var upper = Vector2.Lerp(_points[at], _points[at + 1], right);
        var lower = Vector2.Lerp(_points[at + _side], _points[at + _side + 1], right);
        var light = Vector2.Lerp(upper, lower, down);
        // In steps, so that it doesn't matter by which way they were reckoned.
        return (byte)Math.Clamp(light.X + light.Y * MathF.Round(drifts * 64f) / 64f, 0f, 255f);
    }

    private static float Shine(float x, float y) =>
        LatticeNoise.Smooth(x * 0.5f, y * 0.5f + 70f) * 0.35f
        + LatticeNoise.Smooth(x * 0.19f, y * 0.19f) * 0.4f
        + LatticeNoise.Smooth(x * 0.08f, y * 0.08f + 40f) * 0.25f;

    /// <summary>Crests wind across the island, one every few tiles, and run out here and there.</summary>
    private static float Drift(float x, float y)
    {
        const float steepSide = 0.16f;
        var along = 0.24f * x + 0.33f * y + 1.9f * LatticeNoise.Smooth(x * 0.21f + 20f, y * 0.21f) + 0.4f * LatticeNoise.Smooth(x * 0.6f, y * 0.6f + 10f);
        var place = along - MathF.Floor(along);
        var height = place < 1f - steepSide ? place / (1f - steepSide) : (1f - place) / steepSide;
        var strength = Math.Clamp(LatticeNoise.Smooth(x * 0.17f + 60f, y * 0.17f + 60f) * 2.4f - 0.6f, 0f, 1f);
        return (height * height - 0.4f) * strength * 0.17f;
    }
}
