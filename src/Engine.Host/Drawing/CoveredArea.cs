namespace Engine.Host.Drawing;

/// <summary>Which parts of the picture something covers, in small squares: asking costs the same however much there is.</summary>
internal sealed class CoveredArea
{
    private const int WordsPerRow = 5;
    private const int Columns = WordsPerRow * 64;
    private const int Rows = 180;

    private readonly ulong[] _squares = new ulong[WordsPerRow * Rows];

    public void Clear() => Array.Clear(_squares);

    /// <summary>A rectangle by fractions of the picture.</summary>
    public void Add(Vector2 minimum, Vector2 maximum)
    {
        var (left, right, bottom, top) = Squares(minimum, maximum);
        for (var word = left / 64; word <= right / 64; word++)
        {
            var mask = Mask(word, left, right);
            for (var row = bottom; row <= top; row++) _squares[row * WordsPerRow + word] |= mask;
        }
    }

    /// <summary>False only when there is surely nothing.</summary>
    public bool MayTouch(Vector2 minimum, Vector2 maximum)
    {
        var (left, right, bottom, top) = Squares(minimum, maximum);
        for (var word = left / 64; word <= right / 64; word++)
        {
            var mask = Mask(word, left, right);
            for (var row = bottom; row <= top; row++)
                if ((_squares[row * WordsPerRow + word] & mask) != 0) return true;
        }

        return false;
    }

    private static (int Left, int Right, int Bottom, int Top) Squares(Vector2 minimum, Vector2 maximum) => (
        Math.Clamp((int)(minimum.X * Columns), 0, Columns - 1), Math.Clamp((int)(maximum.X * Columns), 0, Columns - 1),
        Math.Clamp((int)(minimum.Y * Rows), 0, Rows - 1), Math.Clamp((int)(maximum.Y * Rows), 0, Rows - 1));

    /// <summary>The columns from left to right, as far as they lie in a word.</summary>
    private static ulong Mask(int word, int left, int right)
    {
        var from = Math.Max(0, left - word * 64);
        var to = Math.Min(63, right - word * 64);
        return ulong.MaxValue << from & ulong.MaxValue >> 63 - to;
    }
}
