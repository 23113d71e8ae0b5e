using Raylib_cs;

namespace Engine.Host.Drawing.Ground;

/// <summary>
/// A detail picture on the graphics card. Painting all pixels of a large one keeps every processor busy for a while, so it may
/// begin smaller; the rest comes when a camera is first near enough to see it.
/// </summary>
internal sealed unsafe class DetailTexture : IDisposable
{
    /// <summary>A little sharper than exact: the smoothing is generous.</summary>
    private const float Sharpness = 0.25f;

    private readonly DetailPicture _picture;
    private Task<DetailSizes>? _painting;
    private bool _isFinest;
    private int _width;

    /// <param name="shrink">So many times smaller it begins.</param>
    public DetailTexture(DetailPicture picture, int shrink)
    {
        _picture = picture;
        _isFinest = shrink == 1;
        _painting = Task.Run(() => picture.PaintSizes(shrink));
    }

    public uint Id { get; private set; }

    /// <summary>Has the pixels that a camera needs, or begins to paint them, and tells which of its sizes fits.</summary>
    public float Prepare(float pixelsPerUnit)
    {
        if (_painting is not null && (Id == 0 || _painting.IsCompleted)) Load(_painting.Result);
        var blur = MathF.Log2(_width / (float)DetailPicture.WorldWidth / pixelsPerUnit) - Sharpness;
        if (blur < 0f && !_isFinest)
        {
            _isFinest = true;
            _painting = Task.Run(() => _picture.PaintSizes(shrink: 1));
        }

        return Math.Max(0f, blur);
    }

    public void Dispose()
    {
        if (Id != 0) Rlgl.UnloadTexture(Id);
    }

    private void Load(DetailSizes sizes)
    {
        const PixelFormat format = PixelFormat.UncompressedR8G8B8A8;
        Dispose();
        _painting = null;
        _width = sizes.Width;
        fixed (byte* pixels = sizes.Pixels) Id = Rlgl.LoadTexture(pixels, sizes.Width, sizes.Height, format, sizes.Count);
        var texture = new Texture2D { Id = Id, Width = sizes.Width, Height = sizes.Height, Mipmaps = sizes.Count, Format = format };
        Raylib.SetTextureFilter(texture, TextureFilter.Trilinear);
        Raylib.SetTextureWrap(texture, TextureWrap.Repeat);
    }
}
