namespace Brambleholt.Presentation;

/// <summary>A tall house carries its sign as high as the one behind it. The farther sign then rises until its middle can be seen and touched.</summary>
internal sealed class SignSpacing
{
    /// <summary>How much of its box a sign covers: the rest is its tip, and air.</summary>
    private const float Core = 0.7f;

    /// <summary>From a sign to the middle of the one that looks out behind it.</summary>
    private const float Margin = 8f;

    /// <summary>So far beyond the edge of what hides it: a sum may end just short of the edge itself, and would do so again and again.</summary>
    private const float Step = 1f;

    /// <summary>Higher up nobody would know whose it is.</summary>
    private const float HighestRise = 150f;

    /// <summary>What stands so much nearer carries its sign below this one.</summary>
    private const float TallestBuilding = 500f;

    /// <summary>The signs that hang already, with the height at which their buildings stand.</summary>
    private readonly List<(Rect Place, float Ground)> _taken = [];

    /// <param name="links">The nearest first.</param>
    /// <param name="walking">Only of those who walk about, or only of what stands still: neither disturbs the other.</param>
    public void Arrange(IReadOnlyList<OverlayLink> links, bool walking = false)
    {
        _taken.Clear();
        for (var i = 0; i < links.Count; i++)
        {
            if (links[i].Sign is not { } sign || links[i].Walks != walking) continue;
            var (middle, size) = Measure(links[i], sign);
            var ground = links[i].SortingValue;
            var rise = links[i].Rise = FindRise(middle, ground);
            _taken.Add((new Rect(middle.X - size.X * 0.5f, middle.Y + rise - size.Y * 0.5f, size.X, size.Y).Grow(Margin), ground));
        }
    }

    /// <summary>In the world, as it would hang if there were no others.</summary>
    private static (Vector2 Middle, Vector2 Size) Measure(OverlayLink link, Box sign)
    {
        var size = sign.SizeDelta * link.OverlayParent.WorldScale.X;
        var foot = link.ToRest(sign.Node.Position);
        return (foot + (new Vector2(0.5f) - sign.Pivot) * size, size * Core);
    }

    private float FindRise(Vector2 middle, float ground)
    {
        var rise = 0f;
        while (FindCover(middle + new Vector2(0f, rise), ground) is { } cover)
        {
            rise = cover.Top - middle.Y + Step;
            if (rise > HighestRise) return 0f;
        }

        return rise;
    }

    /// <summary>The sign that hides this place.</summary>
    private Rect? FindCover(Vector2 place, float ground)
    {
        for (var i = _taken.Count - 1; i >= 0 && ground - _taken[i].Ground < TallestBuilding; i--)
            if (_taken[i].Place.Contains(place)) return _taken[i].Place;
        return null;
    }
}
