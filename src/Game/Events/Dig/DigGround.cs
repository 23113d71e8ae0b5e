namespace Brambleholt.Events;

/// <summary>
/// How hard the ground is, from 0 to 1, everywhere the same for everybody: hard and soft lie in veins. Each value is as frequent
/// as any other, so that shares of it are shares of the ground.
/// </summary>
internal static class DigGround
{
    public const int Columns = 9;

    private const int Rows = 128;
    private const float Step = 0.625f;

    private static readonly Lazy<float[]> Hardness = new(Make);

    public static float At(int column, int row) => Hardness.Value[row % Rows * Columns + column];

    private static float[] Make()
    {
        var noise = new float[Rows * Columns];
        for (var i = 0; i < noise.Length; i++) noise[i] = Noise(i % Columns * Step, i / Columns * Step);
        var order = Enumerable.Range(0, noise.Length).OrderBy(i => noise[i]).ToArray();
        for (var rank = 0; rank < order.Length; rank++) noise[order[rank]] = rank / (float)order.Length;
        return noise;
    }

    /// <summary>Slopes at the corners of a grid, blended between them.</summary>
    private static float Noise(float x, float y)
    {
        var (left, top) = ((int)x, (int)y);
        var (u, v) = (x - left, y - top);
        var upper = float.Lerp(Slope(left, top, u, v), Slope(left + 1, top, u - 1f, v), Ease(u));
        var lower = float.Lerp(Slope(left, top + 1, u, v - 1f), Slope(left + 1, top + 1, u - 1f, v - 1f), Ease(u));
        return float.Lerp(upper, lower, Ease(v));
    }

    private static float Ease(float share) => share * share * share * (share * (share * 6f - 15f) + 10f);

    private static float Slope(int column, int row, float x, float y)
    {
        var hash = unchecked((uint)(column * 73856093 ^ row * 19349663) * 2654435761u);
        var (sin, cos) = MathF.SinCos((hash >> 8) * (MathF.Tau / (1 << 24)));
        return cos * x + sin * y;
    }
}
