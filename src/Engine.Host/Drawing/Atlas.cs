namespace Engine.Host.Drawing;

/// <summary>Where an image's pixels are kept, as long as its page hasn't been wiped.</summary>
internal sealed record AtlasSlot(AtlasPage Page, int Generation, int X, int Y)
{
    public bool IsValid => Page.Generation == Generation;
}

/// <summary>
/// The pages that all painted images share, at most so many; the one unseen for longest makes room. What appears together lies
/// together, for overlapping images from several pages take many commands to draw: pages are large, the parts of windows have
/// their own, and whatever is still seen of older ones moves to the newest.
/// </summary>
internal sealed class Atlas(int mostPages = 4) : IDisposable
{
    /// <summary>A clear pixel around each image keeps smoothing from bringing in its neighbour.</summary>
    private const int Gap = 1;

    private const int UsualSize = 4096;
    private const int SizeForWindows = 2048;
    private const int MostSpares = 1;

    /// <summary>Without that, a view that needs more than one page would move for ever.</summary>
    private const int FramesBeforeLeaving = 600;

    private readonly List<AtlasPage> _pages = [];
    private readonly Stack<AtlasPage> _spares = [];

    public int PageCount => _pages.Count;

    /// <summary>Makes a page ahead: without a graphics card that takes longer than a frame.</summary>
    public void MakeSpare()
    {
        if (_spares.Count < MostSpares && _pages.Count + _spares.Count < mostPages) _spares.Push(new AtlasPage(UsualSize));
    }

    /// <summary>Adds the clear frame that an image needs before it is placed; may be called on any thread.</summary>
    public static PixelImage Frame(PixelImage image)
    {
        var framed = PixelImage.Lend(image.Width + Gap * 2, image.Height + Gap * 2);
        for (var row = 0; row < image.Height; row++)
            Array.Copy(image.Pixels, row * image.Width * 4, framed.Pixels, ((row + Gap) * framed.Width + Gap) * 4, image.Width * 4);
        return framed;
    }

    public AtlasSlot Place(PixelImage framed, bool isPartOfWindow)
    {
        for (var i = _pages.Count - 1; i >= 0; i--)
        {
            if (_pages[i].HasPartsOfWindows == isPartOfWindow && !_pages[i].IsLeft && _pages[i].TryPlace(framed.Width, framed.Height, out var x, out var y))
                return Fill(_pages[i], x, y, framed);
        }

        foreach (var old in _pages)
            if (old.HasPartsOfWindows == isPartOfWindow && Clock.Frame - old.FirstFrame > FramesBeforeLeaving) old.IsLeft = true;
        var page = NewPage(Math.Max(isPartOfWindow ? SizeForWindows : UsualSize, (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(framed.Width, framed.Height))));
        (page.HasPartsOfWindows, page.FirstFrame) = (isPartOfWindow, Clock.Frame);
        page.TryPlace(framed.Width, framed.Height, out var left, out var top);
        return Fill(page, left, top, framed);
    }

    public void Dispose()
    {
        foreach (var page in _pages) page.Dispose();
        _pages.Clear();
        while (_spares.TryPop(out var spare)) spare.Dispose();
    }

    private AtlasPage NewPage(int size)
    {
        if (_pages.Count >= mostPages && _pages.MinBy(page => page.LastUsedFrame) is { } oldest && oldest.LastUsedFrame < Clock.Frame - 1)
        {
            _pages.Remove(oldest);
            oldest.Wipe();
            if (oldest.Size == size)
            {
                _pages.Add(oldest);
                return oldest;
            }

            oldest.Dispose();
        }

        var page = size == UsualSize && _spares.TryPop(out var spare) ? spare : new AtlasPage(size);
        _pages.Add(page);
        return page;
    }

    private static AtlasSlot Fill(AtlasPage page, int x, int y, PixelImage framed)
    {
        page.Upload(x, y, framed);
        page.LastUsedFrame = Clock.Frame;
        return new AtlasSlot(page, page.Generation, x + Gap, y + Gap);
    }
}
