using System.Collections.Concurrent;
using Raylib_cs;

namespace Engine.Host.Drawing;

/// <summary>
/// Brings images onto textures when they are first drawn. What is painted by code is ready at once; stored pictures are
/// decoded on other threads and show a moment later, at the size that the camera needs: half, a quarter … when far away.
/// </summary>
internal sealed unsafe class ImageStore : IDisposable
{
    private const int UploadsPerFrame = 24;

    private readonly Atlas _atlas = new();
    private readonly ConcurrentQueue<(PaintedEntry Entry, PixelImage? Image)> _finished = new();
    private readonly uint _white;
    private int _working;

    public ImageStore()
    {
        var pixel = stackalloc byte[] { 255, 255, 255, 255 };
        _white = Rlgl.LoadTexture(pixel, 1, 1, PixelFormat.UncompressedR8G8B8A8, 1);
    }

    public int PageCount => _atlas.PageCount;

    /// <summary>Pictures that are still on their way.</summary>
    public int Waiting => _working;

    public ImagePlace White => new(_white, new Vector2(0.5f), Vector2.Zero);

    /// <summary>Takes in what the other threads have finished.</summary>
    public void Update(int most = UploadsPerFrame)
    {
        for (var i = 0; i < most && _finished.TryDequeue(out var done); i++)
        {
            Interlocked.Decrement(ref _working);
            done.Entry.IsWorking = false;
            if (done.Image is { } image) done.Entry.Slot = _atlas.Place(image);
        }
    }

    /// <summary>Where an image is, for drawing it at so many pixels a unit; nothing while it isn't ready.</summary>
    public ImagePlace? Find(ImageSource? source, float scale) => source switch
    {
        null => White,
        PaintedImage painted => FindPainted(painted, scale),
        Texture texture => FindTexture(texture),
        Target target => FindTarget(target),
        _ => White,
    };

    public RenderTexture2D GetTarget(Target target)
    {
        if (target.Prepared is RenderTexture2D known) return known;
        var made = Raylib.LoadRenderTexture(target.Width, target.Height);
        target.Prepared = made;
        return made;
    }

    public void Dispose()
    {
        _atlas.Dispose();
        Rlgl.UnloadTexture(_white);
    }

    private ImagePlace? FindPainted(PaintedImage image, float scale)
    {
        if (image.Prepared is not PaintedVariants variants) image.Prepared = variants = new PaintedVariants();
        var entry = variants.Choose(image.StoredScale, scale);
        if (entry.Slot is not { IsValid: true } && !entry.IsWorking) Paint(image, entry);
        var shown = entry.Slot is { IsValid: true } ? entry : variants.AnyReady();
        return shown is null ? null : Place(image, shown);
    }

    private void Paint(PaintedImage image, PaintedEntry entry)
    {
        if (image.StoredScale is null)
        {
            entry.Slot = _atlas.Place(image.Paint(entry.Scale));
            return;
        }

        entry.IsWorking = true;
        Interlocked.Increment(ref _working);
        ThreadPool.QueueUserWorkItem(_ =>
        {
            PixelImage? pixels = null;
            try
            {
                pixels = image.Paint(entry.Scale);
            }
            catch (Exception exception)
            {
                Log.Warning($"The picture {image} can't be read: {exception.Message}");
            }

            _finished.Enqueue((entry, pixels));
        });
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
            new Vector2(left, bottom) / AtlasPage.Size,
            new Vector2(texels.X, -texels.Y) / AtlasPage.Size) { Texels = texels };
    }

    private static ImagePlace FindTexture(Texture texture)
    {
        if (texture.Prepared is not GpuTexture gpu)
        {
            gpu = new GpuTexture(Rlgl.LoadTexture(null, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, 1));
            if (texture.Smooth) TextureFilters.Smooth(gpu.Id, texture.Width, texture.Height);
            else TextureFilters.Sharp(gpu.Id, texture.Width, texture.Height);
            texture.Prepared = gpu;
        }

        if (gpu.Version != texture.Version)
        {
            gpu.Version = texture.Version;
            fixed (byte* pixels = texture.Image.Pixels)
                Rlgl.UpdateTexture(gpu.Id, 0, 0, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, pixels);
        }

        return new ImagePlace(gpu.Id, new Vector2(0f, 1f), new Vector2(1f, -1f)) { Texels = new Vector2(texture.Width, texture.Height) };
    }

    /// <summary>What was drawn into a texture stands upside down in it.</summary>
    private ImagePlace FindTarget(Target target) =>
        new(GetTarget(target).Texture.Id, Vector2.Zero, Vector2.One) { Texels = new Vector2(target.Width, target.Height) };

    private sealed class GpuTexture(uint id)
    {
        public uint Id => id;

        public int Version { get; set; } = -1;
    }
}
