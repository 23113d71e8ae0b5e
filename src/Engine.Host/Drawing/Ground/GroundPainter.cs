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

    private const int FramesBetweenPrograms = 10;

    private readonly DetailPicture _land = new LandDetail();
    private readonly DetailPicture _sea = new WaterDetail();
    private readonly Task<byte[]> _landPixels;
    private readonly Task<byte[]> _seaPixels;
    private readonly GroundProgram?[] _programs = new GroundProgram?[5];
    private int _lastProgramFrame;
    private uint _landTexture;
    private uint _seaTexture;
    private GroundTextures? _ground;

    public GroundPainter()
    {
        _landPixels = Task.Run(_land.PaintSizes);
        _seaPixels = Task.Run(_sea.PaintSizes);
    }

    public void Paint(SpecialShape shape, in DrawItem item, in PaintView view)
    {
        var ground = (GroundShape)shape;
        if (!ground.IsReady) return;
        if (_landTexture == 0)
        {
            _landTexture = LoadDetail(_land, _landPixels.Result);
            _seaTexture = LoadDetail(_sea, _seaPixels.Result);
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
        var sea = ground.Shape.Map.Sea;
        var ocean = new Vector4(sea.Color, sea.HasIce ? 1f : 0f);
        for (var kind = GroundKind.OpenSea; kind <= GroundKind.Shore; kind++)
        {
            if (!ground.Blocks.Has(kind)) continue;
            FindProgram(kind).Begin(place, look, blur, ocean);
            ground.Blocks.Draw(kind);
        }
    }

    /// <summary>
    /// The driver takes a while to compile each of them, some of them a tenth of a second. Nobody waits for all: the shore's
    /// can paint everything, only more slowly, and the others come one by one.
    /// </summary>
    private GroundProgram FindProgram(GroundKind kind)
    {
        if (_programs[(int)kind] is { } known) return known;
        if (_programs[(int)GroundKind.Shore] is { } shore && Clock.Frame < _lastProgramFrame + FramesBetweenPrograms) return shore;
        _lastProgramFrame = Clock.Frame;
        if (_programs[(int)GroundKind.Shore] is null) kind = GroundKind.Shore;
        return _programs[(int)kind] = new GroundProgram(kind);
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

    private static uint LoadDetail(DetailPicture picture, byte[] sizes)
    {
        const PixelFormat format = PixelFormat.UncompressedR8G8B8A8;
        uint id;
        fixed (byte* pixels = sizes) id = Rlgl.LoadTexture(pixels, picture.Width, picture.Height, format, picture.SizeCount);
        var texture = new Texture2D { Id = id, Width = picture.Width, Height = picture.Height, Mipmaps = picture.SizeCount, Format = format };
        Raylib.SetTextureFilter(texture, TextureFilter.Trilinear);
        Raylib.SetTextureWrap(texture, TextureWrap.Repeat);
        return id;
    }
}
