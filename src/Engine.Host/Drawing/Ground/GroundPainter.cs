/*
 * Draws the shown island's ground straight to the screen, one command for each kind of block.
 * Paint keeps the textures and blocks of one ground at a time, picks the sizes of the detail
 * pictures, binds everything and lets DrawKinds go through the kinds. FindProgram compiles shaders
 * only when they are needed and spreads them over frames, with the shore's program filling in for
 * those still missing.
 */
using Engine.Ground;
using Raylib_cs;

namespace Engine.Host.Drawing.Ground;

/// <summary>Draws the ground of the one island that is shown.</summary>
internal sealed unsafe class GroundPainter : ISpecialPainter, IDisposable
{
    private const float TileWidth = 100f;
    private const float TileHeight = 50f;

    /// <summary>
    /// Frames that pass after one compilation before the next may begin.
    /// </summary>
    private const int FramesBetweenPrograms = 10;

    private readonly DetailTexture _land = new(new LandDetail(), shrink: 2);
    private readonly DetailTexture _sea = new(new WaterDetail(), shrink: 1);
    /// <summary>
    /// Indexed by kind; null until the kind has been drawn with a program of its own.
    /// </summary>
    private readonly GroundProgram?[] _programs = new GroundProgram?[Enum.GetValues<GroundKind>().Length];
    private int _lastProgramFrame;
    private GroundTextures? _ground;

    public void Paint(SpecialShape shape, in DrawItem item, in PaintView view)
    {
        var ground = (GroundShape)shape;
        if (!ground.IsReady) return;
        // Textures are made anew only when another ground is shown; those of the former one are
        // released first.
        if (_ground?.Shape != ground)
        {
            _ground?.Dispose();
            _ground = new GroundTextures(ground);
        }

        _ground.TakeChanges();
        // Must come before BindTextures: Prepare may load a finer picture, which releases the old
        // texture and changes its Id.
        var blur = new Vector2(_land.Prepare(view.PixelsPerUnit), _sea.Prepare(view.PixelsPerUnit));
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthTest();
        // The shader's result is opaque and its quads don't overlap, so there is nothing to blend,
        // and their order doesn't matter.
        Rlgl.DisableColorBlend();
        BindTextures(_ground.Textures);
        // Sorts the blocks if they changed, so it has to come before DrawKinds asks which kinds
        // there are.
        _ground.Blocks.Bind();
        DrawKinds(_ground, item.World.Translation, blur, view);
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
        _land.Dispose();
        _sea.Dispose();
    }

    private void DrawKinds(GroundTextures ground, Vector3 corner, Vector2 blur, in PaintView view)
    {
        // The map begins a margin above the island's own corner.
        var origin = view.ToPixels(new Vector2(corner.X, corner.Y + GroundMap.Margin * TileHeight));
        var toPicture = new Vector2(2f / view.Width, 2f / view.Height);
        // Scale and shift from world units to the range from −1 to 1. With a width of 1920 and an
        // origin at pixel 960 the shift is 960 * 2 / 1920 − 1 = 0, the middle of the picture.
        var place = new Vector4(toPicture * view.PixelsPerUnit, origin.X * toPicture.X - 1f, origin.Y * toPicture.Y - 1f);
        // One tile of the map as a fraction of its textures, pixels a tile for the width of soft
        // edges, seconds, and the strength of fine detail. The time is cut to an hour while still
        // a double, as a large float would make the waves move in jerks. At one pixel a unit an
        // edge counts 45 pixels a tile, and fine detail is full from 0.84 on.
        var look = new Vector4(
            1f / ground.Shape.Map.Side,
            Math.Max(1f, view.PixelsPerUnit * TileWidth * 0.45f),
            (float)(Clock.UnscaledTime % 3600.0),
            Math.Clamp(view.PixelsPerUnit * 1.2f, 0.35f, 1f));
        var sea = ground.Shape.Map.Sea;
        var ocean = new Vector4(sea.Color, sea.HasIce ? 1f : 0f);
        // Relies on OpenSea being the first and Shore the last of the enum; a kind outside them
        // would never be drawn.
        for (var kind = GroundKind.OpenSea; kind <= GroundKind.Shore; kind++)
        {
            if (!ground.Blocks.Has(kind)) continue;
            FindProgram(kind).Begin(place, look, blur, ocean, ground.Shape.Map.PlazaColor);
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
        // If the shore's program is compiled in frame 100, all kinds use it until frame 109. In
        // frame 110 the first visible kind without a program gets its own, and the next one has to
        // wait until frame 120.
        if (_programs[(int)GroundKind.Shore] is { } shore && Clock.Frame < _lastProgramFrame + FramesBetweenPrograms) return shore;
        _lastProgramFrame = Clock.Frame;
        if (_programs[(int)GroundKind.Shore] is null) kind = GroundKind.Shore;
        return _programs[(int)kind] = new GroundProgram(kind);
    }

    /// <summary>
    /// The ground's own textures come first, then land, then sea. This has to match the order of
    /// names in GroundProgram, which expects four of its own before those two.
    /// </summary>
    private void BindTextures(ReadOnlySpan<uint> own)
    {
        for (var slot = 0; slot < own.Length + 2; slot++)
        {
            Rlgl.ActiveTextureSlot(slot);
            Rlgl.EnableTexture(slot < own.Length ? own[slot] : slot == own.Length ? _land.Id : _sea.Id);
        }
    }
}
