namespace Engine.Host.Drawing;

/// <summary>Where an image's pixels are kept, as long as its page hasn't been wiped.</summary>
internal sealed record AtlasSlot(AtlasPage Page, int Generation, int X, int Y)
{
    public bool IsValid => Page.Generation == Generation;
}

/// <summary>The pages that all painted images share, at most so many; the one unseen for longest makes room.</summary>
internal sealed class Atlas(int mostPages = 14) : IDisposable
{
    /// <summary>A clear pixel around each image keeps smoothing from bringing in its neighbour.</summary>
    private const int Gap = 1;

    private readonly List<AtlasPage> _pages = [];

    public int PageCount => _pages.Count;

    public AtlasSlot? Place(PixelImage image)
    {
        var width = image.Width + Gap * 2;
        var height = image.Height + Gap * 2;
        foreach (var page in _pages)
            if (page.TryPlace(width, height, out var x, out var y)) return Fill(page, x, y, image);

        var fresh = NewPage();
        return fresh.TryPlace(width, height, out var left, out var top) ? Fill(fresh, left, top, image) : null;
    }

    public void Dispose()
    {
        foreach (var page in _pages) page.Dispose();
        _pages.Clear();
    }

    private AtlasPage NewPage()
    {
        if (_pages.Count >= mostPages && _pages.MinBy(page => page.LastUsedFrame) is { } oldest && oldest.LastUsedFrame < Clock.Frame - 1)
        {
            oldest.Wipe();
            return oldest;
        }

        var page = new AtlasPage();
        _pages.Add(page);
        return page;
    }

    private static AtlasSlot Fill(AtlasPage page, int x, int y, PixelImage image)
    {
        page.Upload(x, y, Framed(image));
        page.LastUsedFrame = Clock.Frame;
        return new AtlasSlot(page, page.Generation, x + Gap, y + Gap);
    }

    private static PixelImage Framed(PixelImage image)
    {
        var framed = PixelImage.Blank(image.Width + Gap * 2, image.Height + Gap * 2);
        for (var row = 0; row < image.Height; row++)
        {
            Array.Copy(
                image.Pixels, row * image.Width * 4, framed.Pixels, ((row + Gap) * framed.Width + Gap) * 4, image.Width * 4);
        }

        return framed;
    }
}
