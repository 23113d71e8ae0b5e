namespace Brambleholt.Presentation;

/// <summary>
/// No sign hides another: a tap means what is seen. Whatever waits for the player hangs where it belongs; what is only missing
/// rises out of its way, and isn't seen where there is no room.
/// </summary>
internal sealed class SignSpacing
{
    /// <summary>How much of its box a sign covers: the rest is its tip, and air.</summary>
    private const float Core = 0.84f;

    /// <summary>So far beyond the edge of what it would touch: a sum may end just short of the edge itself, and would do so again and again.</summary>
    private const float Step = 1f;

    /// <summary>Higher up nobody would know whose it is.</summary>
    private const float HighestRise = 150f;

    private readonly List<Rect> _standing = [];
    private readonly List<Rect> _taken = [];

    /// <param name="links">The nearest first.</param>
    /// <param name="walking">Only of those who walk about, and who keep clear of all that stands still; or only of the latter.</param>
    public void Arrange(IReadOnlyList<OverlayLink> links, bool walking = false)
    {
        _taken.Clear();
        if (walking) _taken.AddRange(_standing);
        Hang(links, walking, isUrgent: true);
        Hang(links, walking, isUrgent: false);
        if (walking) return;
        _standing.Clear();
        _standing.AddRange(_taken);
    }

    private void Hang(IReadOnlyList<OverlayLink> links, bool walking, bool isUrgent)
    {
        for (var i = 0; i < links.Count; i++)
        {
            if (links[i].Sign is not { } sign || links[i].Walks != walking || links[i].IsUrgent != isUrgent) continue;
            var place = Measure(links[i], sign);
            var rise = FindRise(place);
            links[i].HasRoom = rise is not null;
            if (rise is null) continue;
            links[i].Rise = rise.Value;
            _taken.Add(place with { Y = place.Y + rise.Value });
        }
    }

    /// <summary>In the world, as it would hang if there were no others.</summary>
    internal static Rect Measure(OverlayLink link, Box sign)
    {
        var size = sign.SizeDelta * link.OverlayParent.WorldScale.X;
        var middle = link.ToRest(sign.Node.Position) + (new Vector2(0.5f) - sign.Pivot) * size;
        size *= Core;
        return new Rect(middle.X - size.X * 0.5f, middle.Y - size.Y * 0.5f, size.X, size.Y);
    }

    /// <summary>None when all is taken up to the highest place.</summary>
    private float? FindRise(Rect place)
    {
        var rise = 0f;
        while (FindCover(place with { Y = place.Y + rise }) is { } cover)
        {
            rise = cover.Top - place.Y + Step;
            if (rise > HighestRise) return null;
        }

        return rise;
    }

    private Rect? FindCover(Rect place)
    {
        for (var i = 0; i < _taken.Count; i++)
            if (_taken[i].Overlaps(place)) return _taken[i];
        return null;
    }
}
