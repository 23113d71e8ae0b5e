/*
 * Draws one frame for all cameras, starting at DrawAll. Each camera's sources fill the shared draw
 * list, QuadMaker turns its items into quads and batches, and Flush orders the batches and draws
 * them, handing special items to painters looked up by type. The list, buffer, batches and pixel
 * scale are shared, so one camera is finished before the next begins. Quads stay in the buffer
 * from camera to camera and are dropped at the start of a frame or when room runs out.
 */
using System.Diagnostics;
using Engine.Ground;
using Engine.Host.Drawing.Ground;
using Raylib_cs;
using Camera = Engine.Drawing.Camera;
using Material = Engine.Drawing.Material;

namespace Engine.Host.Drawing;

/// <summary>
/// Draws what every camera sees. Shapes become quads in one buffer; neighbours in the painting order that share texture and
/// look are drawn with one command.
/// </summary>
public sealed class Renderer : IDisposable
{
    /// <summary>
    /// The size counts as settled once more than this many frames have passed: changed in frame
    /// 100, it is settled from frame 109.
    /// </summary>
    private const int FramesToSettle = 8;

    /// <summary>
    /// Looked up by the exact runtime type, so a class derived from a registered shape needs its
    /// own entry.
    /// </summary>
    private readonly Dictionary<Type, ISpecialPainter> _painters = [];
    private readonly ImageStore _images = new();
    private readonly LookPrograms _programs = new();
    private readonly QuadBuffer _quads = new();
    private readonly Batches _batches = new();
    private readonly QuadMaker _maker;
    private readonly DrawList _list = new();
    private Vector2 _pixelScale;
    private (int Width, int Height) _size;
    private int _resizedFrame;
    private PaintView _lastView;

    /// <summary>While the window is being resized, images aren't painted anew for each of its sizes.</summary>
    private bool _isSettled;

    public int DrawCalls { get; private set; }

    /// <summary>
    /// Counted as quads are put in order, so Repeat adds to DrawCalls but not to this.
    /// </summary>
    public int VertexCount { get; private set; }

    /// <summary>How long the graphics driver has taken of this frame's drawing.</summary>
    public TimeSpan DriverTime { get; private set; }

    public int TexturePages => _images.PageCount;

    /// <summary>Stored pictures that were asked for and aren't there yet.</summary>
    public int WaitingPictures => _images.Waiting;

    internal Renderer(GroundPainter ground)
    {
        _maker = new QuadMaker(_images, _quads, _batches);
        Register<GroundShape>(ground);
    }

    /// <summary>
    /// A second painter for the same type replaces the first, and Dispose then reaches only the
    /// later one.
    /// </summary>
    public void Register<T>(ISpecialPainter painter) where T : SpecialShape => _painters[typeof(T)] = painter;

    public void DrawAll()
    {
        DrawCalls = VertexCount = 0;
        DriverTime = TimeSpan.Zero;
        _quads.Clear();
        _images.Update();
        Settle();
        // Cameras with a target go first, so that the screen's cameras can show this frame's
        // result.
        var cameras = Camera.All;
        for (var i = 0; i < cameras.Count; i++)
            if (cameras[i].Target is { } target) DrawInto(cameras[i], target);
        for (var i = 0; i < cameras.Count; i++)
            if (cameras[i].Target is null) Draw(cameras[i], Display.Width, Display.Height, isHidden: App.IsCovered && cameras[i].Depth < cameras[^1].Depth);
        Display.AwaitedPictures = _images.Waiting;
        if (App.IsCovered) _images.MakeRoomAhead();
    }

    public void Dispose()
    {
        foreach (var painter in _painters.Values) (painter as IDisposable)?.Dispose();
        _quads.Dispose();
        _programs.Dispose();
        _images.Dispose();
    }

    private void Settle()
    {
        var size = (Display.Width, Display.Height);
        // The first size counts as settled at once. Half of the smallest int is far enough back,
        // while the whole would overflow in the subtraction below: 0 - int.MinValue is negative
        // again.
        if (_size != size) _resizedFrame = _size == default ? int.MinValue / 2 : Clock.Frame;
        _size = size;
        _isSettled = Clock.Frame - _resizedFrame > FramesToSettle;
    }

    private void DrawInto(Camera camera, Target target)
    {
        Raylib.BeginTextureMode(_images.GetTarget(target));
        Draw(camera, target.Width, target.Height);
        Raylib.EndTextureMode();
    }

    /// <summary>What is hidden still asks for its pictures, so that they are there when it is seen.</summary>
    private void Draw(Camera camera, int width, int height, bool isHidden = false)
    {
        if (camera.Background is { } background)
        {
            var color = background.ToColor8();
            Raylib.ClearBackground(new Raylib_cs.Color(color.R, color.G, color.B, color.A));
        }

        _list.Clear();
        foreach (var source in camera.Sources) source.Collect(camera, _list);
        // Pushes out what raylib has gathered itself, so that it lies beneath this camera's quads.
        Rlgl.DrawRenderBatchActive();
        _pixelScale = new Vector2(2f / width, 2f / height);
        var pixels = camera.PixelRect;
        var view = new PaintView(camera.View, camera.PixelsPerUnit, pixels.Minimum, width, height);
        // Moves the view's corner to zero, scales, then moves to the camera's place on the
        // picture: at 100 pixels per unit, with the view from x = 3 and its corner at 0, x = 5
        // lands on pixel 200.
        var toPixels = Matrix4x4.CreateTranslation(-view.World.X, -view.World.Y, 0f)
            * Matrix4x4.CreateScale(view.PixelsPerUnit)
            * Matrix4x4.CreateTranslation(view.Corner.X, view.Corner.Y, 0f);
        var first = _quads.QuadCount;
        AddAll(toPixels, view);
        if (_images.PaintWanted())
        {
            // AddAll may have emptied the buffer on its way, leaving fewer quads than before; the
            // smaller number keeps the count from rising over quads that weren't filled in.
            _quads.CutTo(Math.Min(first, _quads.QuadCount));
            _batches.Clear();
            AddAll(toPixels, view);
        }

        if (!isHidden)
        {
            Flush(view);
            return;
        }

        _quads.CutTo(Math.Min(first, _quads.QuadCount));
        _batches.Clear();
    }

    private void AddAll(in Matrix4x4 toPixels, in PaintView view)
    {
        var items = _list.Items;
        for (var i = 0; i < items.Length; i++)
        {
            ref readonly var item = ref items[i];
            // The present quad count marks where the special item falls among the quads. Without a
            // painter for its type it is passed over.
            if (item.Special is { } special && _painters.ContainsKey(special.GetType())) _batches.AddSpecial(i, _quads.QuadCount);
            if (item.Shape is not { VertexCount: > 0 } shape) continue;
            // Turned quads may need another one where they are cut.
            if (!_quads.HasRoomFor(shape.VertexCount / 2))
            {
                // Batches point into the buffer, so they must be drawn before it is emptied.
                Flush(view);
                _quads.Clear();
            }

            _maker.Add(item, toPixels, _isSettled);
        }
    }

    private void PaintSpecial(int index, in PaintView view)
    {
        ref readonly var item = ref _list.Items[index];
        _painters[item.Special!.GetType()].Paint(item.Special, item, view);
        Rlgl.DrawRenderBatchActive();
        DrawCalls++;
    }

    /// <summary>Draws the last camera's picture once more: what it costs without a game that makes it. For measuring.</summary>
    public void Repeat()
    {
        _quads.Unsend();
        DrawBatches(_lastView);
    }

    private void Flush(in PaintView view)
    {
        var first = _quads.OrderedCount;
        _batches.Sort(_quads, _pixelScale * 0.5f);
        VertexCount += (_quads.OrderedCount - first) * 4;
        DrawBatches(view);
        _batches.Clear();
    }

    private void DrawBatches(in PaintView view)
    {
        _lastView = view;
        var start = Stopwatch.GetTimestamp();
        _quads.Send();
        // Special painters may change the blend mode or the bound layout, so the state is set
        // again after each, and only once for a run of quad batches.
        var isReady = false;
        foreach (var batch in _batches.Sorted)
        {
            if (batch.SpecialItem >= 0)
            {
                PaintSpecial(batch.SpecialItem, view);
                isReady = false;
                continue;
            }

            if (!isReady) PrepareQuads();
            isReady = true;
            Draw(batch);
        }

        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        // Gives raylib back its usual blending for whatever is drawn next.
        Rlgl.SetBlendMode(BlendMode.Alpha);
        DriverTime += Stopwatch.GetElapsedTime(start);
    }

    /// <summary>Whoever drew before may have changed all of this.</summary>
    private void PrepareQuads()
    {
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.DisableDepthTest();
        // A mirrored quad winds the other way round and would otherwise vanish.
        Rlgl.DisableBackfaceCulling();
        _quads.Bind();
    }

    private unsafe void Draw(in Batch batch)
    {
        var program = _programs.Get(batch.Look, batch.Mask != 0);
        var screen = _pixelScale;
        // Starting over each hour keeps the float fine: near 3600 its steps are about 0.0002
        // seconds, after a day they would be about 0.008.
        var seconds = (float)(Clock.UnscaledTime % 3600.0);
        int first = 0, second = 1;
        Rlgl.EnableShader(program.Shader.Id);
        Rlgl.SetUniform(program.Screen, &screen, (int)ShaderUniformDataType.Vec2, 1);
        Rlgl.SetUniform(program.Image, &first, (int)ShaderUniformDataType.Int, 1);
        // The place is negative when the shader has no such uniform.
        if (program.Seconds >= 0) Rlgl.SetUniform(program.Seconds, &seconds, (int)ShaderUniformDataType.Float, 1);
        if (batch.Mask != 0)
        {
            Rlgl.SetUniform(program.Second, &second, (int)ShaderUniformDataType.Int, 1);
            Rlgl.ActiveTextureSlot(1);
            Rlgl.EnableTexture(batch.Mask);
        }

        // Slot 0 comes last, so that it is the active one for DisableTexture and for later
        // drawing.
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(batch.Texture);
        _quads.Draw(batch.FirstQuad, batch.Quads);
        Rlgl.DisableTexture();
        DrawCalls++;
    }
}
