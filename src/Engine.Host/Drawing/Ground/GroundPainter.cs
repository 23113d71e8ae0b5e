using Engine.Ground;
using Raylib_cs;

namespace Engine.Host.Drawing.Ground;

/// <summary>Draws the ground of the one island that is shown.</summary>
internal sealed unsafe class GroundPainter : ISpecialPainter, IDisposable
{
    private const float TileWidth = 100f;
    private const float TileHeight = 50f;

    /// <summary>A little sharper than exact: the smoothing of the detail pictures is generous.</summary>
    private const float Sharpness = 0.25f;

    private readonly DetailPicture _land = new LandDetail();
    private readonly DetailPicture _sea = new WaterDetail();
    private readonly Task<PixelImage> _landPixels;
    private readonly Task<PixelImage> _seaPixels;
    private readonly GroundProgram?[] _programs = new GroundProgram?[5];
    private uint _landTexture;
    private uint _seaTexture;
    private GroundTextures? _ground;

    public GroundPainter()
    {
        _landPixels = Task.Run(_land.Paint);
        _seaPixels = Task.Run(_sea.Paint);
    }

    public void Paint(SpecialShape shape, in DrawItem item, in PaintView view)
    {
        var ground = (GroundShape)shape;
        if (!ground.IsReady) return;
        if (_landTexture == 0)
        {
            _landTexture = LoadDetail(_landPixels.Result);
            _seaTexture = LoadDetail(_seaPixels.Result);
        }

        if (_ground?.Shape != ground)
        {
            _ground?.Dispose();
            _ground = new GroundTextures(ground);
        }

        _ground.TakeChanges();
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthTest();
        Rlgl.DisableColorBlend();
        BindTextures(_ground.Textures);
        _ground.Blocks.Bind();
        DrawKinds(_ground, item.World.Translation, view);
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.EnableColorBlend();
        Rlgl.ActiveTextureSlot(0);
        Rlgl.DisableTexture();
    }

    public void Dispose()
    {
        _ground?.Dispose();
        foreach (var program in _programs) program?.Dispose();
        if (_landTexture == 0) return;
        Rlgl.UnloadTexture(_landTexture);
        Rlgl.UnloadTexture(_seaTexture);
    }

    private void DrawKinds(GroundTextures ground, Vector3 corner, in PaintView view)
    {
        // The map begins a margin above the island's own corner.
        var origin = view.ToPixels(new Vector2(corner.X, corner.Y + GroundMap.Margin * TileHeight));
        var toPicture = new Vector2(2f / view.Width, 2f / view.Height);
        var place = new Vector4(toPicture * view.PixelsPerUnit, origin.X * toPicture.X - 1f, origin.Y * toPicture.Y - 1f);
        var look = new Vector4(
            1f / ground.Shape.Map.Side,
            Math.Max(1f, view.PixelsPerUnit * TileWidth * 0.45f),
            (float)(Clock.UnscaledTime % 3600.0),
            Math.Clamp(view.PixelsPerUnit * 1.2f, 0.35f, 1f));
        var blur = new Vector2(FindBlur(_land, view.PixelsPerUnit), FindBlur(_sea, view.PixelsPerUnit));
        for (var i = 0; i < _programs.Length; i++)
        {
            var kind = (GroundKind)i;
            if (!ground.Blocks.Has(kind)) continue;
            var program = _programs[i] ??= new GroundProgram(kind);
            program.Begin(place, look, blur);
            ground.Blocks.Draw(kind);
        }
    }

    private void BindTextures(ReadOnlySpan<uint> own)
    {
        for (var slot = 0; slot < own.Length + 2; slot++)
        {
            Rlgl.ActiveTextureSlot(slot);
            Rlgl.EnableTexture(slot < own.Length ? own[slot] : slot == own.Length ? _landTexture : _seaTexture);
        }
    }

    private static float FindBlur(DetailPicture picture, float pixelsPerUnit) =>
        Math.Max(0f, MathF.Log2(picture.Width / (float)DetailPicture.WorldWidth / pixelsPerUnit) - Sharpness);

    private static uint LoadDetail(PixelImage image)
    {
        Texture2D texture;
        fixed (byte* pixels = image.Pixels)
        {
            texture = Raylib.LoadTextureFromImage(new Image
            {
                Data = pixels,
                Width = image.Width,
                Height = image.Height,
                Mipmaps = 1,
                Format = PixelFormat.UncompressedR8G8B8A8,
            });
        }

        Raylib.GenTextureMipmaps(ref texture);
        Raylib.SetTextureFilter(texture, TextureFilter.Trilinear);
        Raylib.SetTextureWrap(texture, TextureWrap.Repeat);
        return texture.Id;
    }
}
