namespace Engine.Host.Drawing;

/// <summary>
/// Finds room on a square for one rectangle after another: each lies as near to the upper edge as what is there already allows,
/// so that words fill the gaps between photographs. Nothing is ever taken out alone.
/// </summary>
internal sealed class Skyline(int size)
{
    /// <summary>From left to right: where each step begins, and down to where all above it is taken.</summary>
    private readonly List<(int X, int Y)> _steps = [(0, 0)];

    /// <summary>What found no room last: nothing that is as large will find any.</summary>
    private (int Width, int Height) _refused = (int.MaxValue, int.MaxValue);

    public bool TryPlace(int width, int height, out int x, out int y)
    {
        (x, y) = (0, size - height + 1);
        if (width >= _refused.Width && height >= _refused.Height) return false;
        var (first, end) = (-1, -1);
        for (var i = 0; i < _steps.Count && _steps[i].X + width <= size; i++)
        {
            var right = _steps[i].X + width;
            var (top, next) = (0, i);
            while (next < _steps.Count && _steps[next].X < right && top < y) top = Math.Max(top, _steps[next++].Y);
            if (top < y) (x, y, first, end) = (_steps[i].X, top, i, next);
        }

        if (first < 0)
        {
            _refused = (width, height);
            return false;
        }

        Cover(first, end, x + width, y + height);
        return true;
    }

    public void Clear()
    {
        _steps.Clear();
        _steps.Add((0, 0));
        _refused = (int.MaxValue, int.MaxValue);
    }

    /// <summary>One step takes the place of several; what reaches out from under it to the right stays.</summary>
    private void Cover(int first, int end, int right, int bottom)
    {
        var (left, rest) = (_steps[first].X, _steps[end - 1].Y);
        var reachesOut = right < (end < _steps.Count ? _steps[end].X : size);
        _steps.RemoveRange(first, end - first);
        if (reachesOut) _steps.Insert(first, (right, rest));
        _steps.Insert(first, (left, bottom));
    }
}
