using Raylib_cs;

namespace Engine.Host.Drawing;

/// <summary>
/// Brings images onto textures when they are first drawn. What is painted by code is ready in the same frame, however much
/// it is: all processors take part. Stored pictures are decoded meanwhile and show a moment later, at the size that the
/// camera needs: half, a quarter … when far away.
/// </summary>
internal sealed unsafe class ImageStore : IDisposable
{
    private const int UploadsPerFrame = 24;

    /// <summary>
    /// All windows are made of the same small pictures and of words, none larger than such a part of the screen. Photographs, or an
    /// animal that moves, would soon fill their pages.
    /// </summary>
    private const int PartsPerScreen = 64;

    /// <summary>More than any film has pictures.</summary>
    private const int MostStandIns = 64;

    private readonly Atlas _atlas = new();
    private readonly OwnTextures _own = new();
    private readonly Painters _painters = new();
    private readonly List<PaintJob> _wanted = [];
    private readonly uint _white;
    private (float Exact, float Step) _lastScale;

    public ImageStore()
    {
        var pixel = stackalloc byte[] { 255, 255, 255, 255 };
        _white = Rlgl.LoadTexture(pixel, 1, 1, PixelFormat.UncompressedR8G8B8A8, 1);
        // As all other pictures have it: drivers compile a program anew for each way of reading pixels.
        TextureFilters.Smooth(_white, 1, 1);
    }

    public int PageCount => _atlas.PageCount;

    /// <summary>Pictures that are still on their way.</summary>
    public int Waiting => _painters.Waiting;

    public ImagePlace White => new(_white, new Vector2(0.5f), Vector2.Zero);

    /// <summary>Takes in what the other threads have finished.</summary>
    public void Update()
    {
        _own.Sweep();
        for (var i = 0; i < UploadsPerFrame && _painters.TakeFinished() is { } job; i++) Finish(job);
    }

    /// <summary>For frames that nobody sees. As long as many pictures are on their way, it costs no time.</summary>
    public void MakeRoomAhead()
    {
        if (Waiting > UploadsPerFrame) _atlas.MakeSpare();
    }

    /// <summary>Paints what was looked for since and isn't there; false when nothing was missing.</summary>
    public bool PaintWanted()
    {
        if (_wanted.Count == 0) return false;
        _painters.PaintNow(_wanted);
        foreach (var job in _wanted) Finish(job);
        _wanted.Clear();
        return true;
    }

    /// <summary>
    /// Where an image is, for drawing it at so many pixels a unit; nothing while it isn't ready. What moves needs no exact
    /// scale: it is painted in a few only, the next larger ones.
    /// </summary>
    public ImagePlace? Find(ImageSource? source, float scale, bool isExact, bool isInterface) => source switch
    {
        null => White,
        PaintedImage painted => FindPainted(painted, isExact || painted.StoredScale is not null ? scale : StepUp(scale), isInterface),
        Texture texture => _own.Find(texture),
        Target target => _own.Find(target),
        _ => White,
    };

    public RenderTexture2D GetTarget(Target target) => _own.GetTarget(target);

    public void Dispose()
    {
        _painters.Dispose();
        _atlas.Dispose();
        _own.Dispose();
        Rlgl.UnloadTexture(_white);
    }

    private ImagePlace? FindPainted(PaintedImage image, float scale, bool isInterface)
    {
        if (image.Prepared is not PaintedVariants variants) image.Prepared = variants = new PaintedVariants();
        var entry = variants.Choose(image.StoredScale, Math.Min(scale, isInterface ? image.FinestScale : FindFinestSeen(image)));
        var slot = entry.Slot is { IsValid: true } valid ? valid : null;
        if (!entry.IsAwaited && slot is not { Page.IsLeft: false }) Want(image, entry, isInterface, mayComeLater: slot is not null || image.MayComeLater);
        if (slot is not null) return Place(image, entry);
        return variants.AnyReady() is { } other ? Place(image, other) : FindStandIn(image);
    }

    /// <summary>
    /// In the world nothing is painted larger than the window. A camera that comes nearer, be it for a single frame, would have all
    /// signs of a park painted at a size that nobody sees. The interface rests, and keeps its size.
    /// </summary>
    private static float FindFinestSeen(PaintedImage image) => image.StoredScale is not null
        ? image.FinestScale
        : Math.Min(image.FinestScale, Math.Max(Display.Width, Display.Height) / Math.Max(image.Size.X, image.Size.Y));

    /// <summary>The nearest that is there already. A ring isn't walked for ever, not even by a picture that is no part of it.</summary>
    private static ImagePlace? FindStandIn(PaintedImage image)
    {
        var other = image.StandIn;
        for (var asked = 0; asked < MostStandIns && other is not null; asked++, other = other.StandIn)
            if ((other.Prepared as PaintedVariants)?.AnyReady() is { } ready) return Place(other, ready);
        return null;
    }

    /// <summary>The next half step of doubling.</summary>
    private float StepUp(float scale)
    {
        if (scale == _lastScale.Exact) return _lastScale.Step;
        _lastScale = (scale, MathF.Pow(2f, MathF.Ceiling(MathF.Log2(scale) * 2f - 0.01f) * 0.5f));
        return _lastScale.Step;
    }

    private void Want(PaintedImage image, PaintedEntry entry, bool isInterface, bool mayComeLater)
    {
        entry.IsAwaited = true;
        entry.IsInterface = isInterface;
        var job = new PaintJob(image, entry, isUrgent: !mayComeLater);
        if (job.IsUrgent) _wanted.Add(job);
        else _painters.PaintLater(job);
    }

    private void Finish(PaintJob job)
    {
        if (job.Result is not { } framed) return;
        var isSmall = framed.Width * framed.Height <= Display.Width * Display.Height / PartsPerScreen;
        job.Entry.Slot = _atlas.Place(framed, job.Entry.IsInterface && isSmall);
        framed.GiveBack();
        job.Entry.IsAwaited = false;
    }

    private static ImagePlace Place(PaintedImage image, PaintedEntry entry)
    {
        var slot = entry.Slot!;
        slot.Page.LastUsedFrame = Clock.Frame;
        var texels = image.Size * entry.Scale;
        var left = slot.X + MathF.Ceiling(image.Bleed.Left * entry.Scale);
        var bottom = slot.Y + MathF.Ceiling(image.Bleed.Top * entry.Scale) + texels.Y;
        return new ImagePlace(
            slot.Page.Texture,
            new Vector2(left, bottom) / slot.Page.Size,
            new Vector2(texels.X, -texels.Y) / slot.Page.Size) { Texels = texels };
    }
}
