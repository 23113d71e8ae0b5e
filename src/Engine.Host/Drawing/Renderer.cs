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
    private const int FramesToSettle = 8;

    private readonly Dictionary<Type, ISpecialPainter> _painters = [];
    private readonly ImageStore _images = new();
    private readonly LookPrograms _programs = new();
    private readonly QuadBuffer _quads = new();
    private readonly Batches _batches = new();
    private readonly DrawList _list = new();
    private Vector2 _pixelScale;
    private (int Width, int Height) _size;
    private int _resizedFrame;
    private PaintView _lastView;

    /// <summary>While the window is being resized, images aren't painted anew for each of its sizes.</summary>
    private bool _isSettled;

    public int DrawCalls { get; private set; }

    public int VertexCount { get; private set; }

    /// <summary>How long the graphics driver has taken of this frame's drawing.</summary>
    public TimeSpan DriverTime { get; private set; }

    public int TexturePages => _images.PageCount;

    /// <summary>Stored pictures that were asked for and aren't there yet.</summary>
    public int WaitingPictures => _images.Waiting;

    internal Renderer(GroundPainter ground) => Register<GroundShape>(ground);

    public void Register<T>(ISpecialPainter painter) where T : SpecialShape => _painters[typeof(T)] = painter;

    public void DrawAll()
    {
        DrawCalls = VertexCount = 0;
        DriverTime = TimeSpan.Zero;
        _quads.Clear();
        _images.Update();
        Settle();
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
        Rlgl.DrawRenderBatchActive();
        _pixelScale = new Vector2(2f / width, 2f / height);
        var pixels = camera.PixelRect;
        var view = new PaintView(camera.View, camera.PixelsPerUnit, pixels.Minimum, width, height);
        var toPixels = Matrix4x4.CreateTranslation(-view.World.X, -view.World.Y, 0f)
            * Matrix4x4.CreateScale(view.PixelsPerUnit)
            * Matrix4x4.CreateTranslation(view.Corner.X, view.Corner.Y, 0f);
        var first = _quads.QuadCount;
        AddAll(toPixels, view);
        if (_images.PaintWanted())
        {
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
            if (item.Special is { } special && _painters.ContainsKey(special.GetType())) _batches.AddSpecial(i, _quads.QuadCount);
            if (item.Shape is not { VertexCount: > 0 } shape) continue;
            // Turned quads may need another one where they are cut.
            if (!_quads.HasRoomFor(shape.VertexCount / 2))
            {
                Flush(view);
                _quads.Clear();
            }

            Add(item, toPixels);
        }
    }

    private void PaintSpecial(int index, in PaintView view)
    {
        ref readonly var item = ref _list.Items[index];
        _painters[item.Special!.GetType()].Paint(item.Special, item, view);
        Rlgl.DrawRenderBatchActive();
        DrawCalls++;
    }

    private void Add(in DrawItem item, in Matrix4x4 toPixels)
    {
        var matrix = item.World * toPixels;
        var isUpright = matrix.M12 == 0f && matrix.M21 == 0f;
        var isInterface = item.RestScale > 0f;
        // Only what rests is put onto whole pixels: a slow movement would tremble.
        var snaps = isInterface && isUpright && Math.Abs(matrix.M11 / item.RestScale - 1f) < 0.001f;
        var scale = isInterface ? item.RestScale
            : item.WorldScale > 0f ? item.WorldScale * toPixels.M11
            : Math.Abs(matrix.M11) + Math.Abs(matrix.M12);
        Rect? clip = item.Clip is { } area ? ToPixels(area, toPixels) : null;
        var second = (item.Material.SecondImage ?? item.Mask?.Image) is { } other ? _images.Find(other, scale, isExact: false, isInterface) : null;
        if (item.Material.SecondImage is not null && second is null) return;
        var tint = item.Tint.ToColor8();
        var vertices = item.Shape!.Vertices;
        foreach (var run in item.Shape.Runs)
        {
            if (_images.Find(run.Image, scale * Stretch(run, vertices), isInterface && _isSettled, isInterface) is not { } image) continue;
            _batches.Begin(item.Material.Look, image.Texture, second?.Texture ?? 0, _quads.QuadCount);
            for (var i = 0; i < run.VertexCount; i += 4)
                AddQuad(vertices.Slice(run.FirstVertex + i, 4), item, tint, matrix, image, snaps, clip, second, toPixels);
        }
    }

    private void AddQuad(
        ReadOnlySpan<Vertex> corners, in DrawItem item, Color8 tint, in Matrix4x4 matrix, in ImagePlace image, bool snaps, Rect? clip,
        ImagePlace? second, in Matrix4x4 toPixels)
    {
        var index = _quads.QuadCount;
        var quad = _quads.Next();
        for (var i = 0; i < 4; i++)
        {
            ref readonly var corner = ref corners[i];
            quad[i].Position = new Vector2(
                corner.Position.X * matrix.M11 + corner.Position.Y * matrix.M21 + matrix.M41,
                corner.Position.X * matrix.M12 + corner.Position.Y * matrix.M22 + matrix.M42);
            quad[i].Uv = image.Map(corner.Uv);
            quad[i].Uv2 = second?.Map(corner.Uv2) ?? default;
            quad[i].Color = Multiply(corner.Color, tint);
        }

        if (snaps) PixelSnap.Apply(quad, corners, image);
        if (second is { } maskImage && item.Material.SecondImage is null) MapMask(quad, item.Mask!, maskImage, toPixels);
        if (clip is not { } area) return;
        if (QuadClipper.IsUpright(quad))
        {
            if (!QuadClipper.CutUpright(quad, area)) _quads.CutTo(index);
            return;
        }

        Span<GpuVertex> cut = stackalloc GpuVertex[12];
        var count = QuadClipper.CutTurned(quad, area, cut);
        _quads.CutTo(index);
        for (var i = 1; i + 1 < count; i += 2)
        {
            quad = _quads.Next();
            quad[0] = cut[0];
            quad[1] = cut[i];
            quad[2] = cut[i + 1];
            quad[3] = cut[Math.Min(i + 2, count - 1)];
        }
    }

    private static void MapMask(Span<GpuVertex> quad, ShapeMask mask, in ImagePlace image, in Matrix4x4 toPixels)
    {
        var place = ToPixels(mask.Place, toPixels);
        foreach (ref var corner in quad)
            corner.Uv2 = image.Map(mask.Uv.Minimum + (corner.Position - place.Minimum) / place.Size * mask.Uv.Size);
    }

    /// <summary>How much larger than its own size a run shows its image: a large icon needs more pixels.</summary>
    private static float Stretch(in PenRun run, ReadOnlySpan<Vertex> vertices)
    {
        if (run.Image is not PaintedImage painted || painted.StoredScale is null && painted is not Sprite) return 1f;
        // Along its own edges: what turns keeps its size.
        ref readonly var corner = ref vertices[run.FirstVertex];
        ref readonly var above = ref vertices[run.FirstVertex + 1];
        ref readonly var beside = ref vertices[run.FirstVertex + 3];
        var uv = new Vector2(Vector2.Distance(beside.Uv, corner.Uv), Vector2.Distance(above.Uv, corner.Uv)) * painted.Size;
        var place = new Vector2(Vector2.Distance(beside.Position, corner.Position), Vector2.Distance(above.Position, corner.Position));
        return uv.Y > 0.01f && uv.X > 0.01f ? Math.Max(0.05f, Math.Min(place.X / uv.X, place.Y / uv.Y)) : 1f;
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
        Rlgl.SetBlendMode(BlendMode.Alpha);
        DriverTime += Stopwatch.GetElapsedTime(start);
    }

    /// <summary>Whoever drew before may have changed all of this.</summary>
    private void PrepareQuads()
    {
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        _quads.Bind();
    }

    private unsafe void Draw(in Batch batch)
    {
        var program = _programs.Get(batch.Look, batch.Mask != 0);
        var screen = _pixelScale;
        var seconds = (float)(Clock.UnscaledTime % 3600.0);
        int first = 0, second = 1;
        Rlgl.EnableShader(program.Shader.Id);
        Rlgl.SetUniform(program.Screen, &screen, (int)ShaderUniformDataType.Vec2, 1);
        Rlgl.SetUniform(program.Image, &first, (int)ShaderUniformDataType.Int, 1);
        if (program.Seconds >= 0) Rlgl.SetUniform(program.Seconds, &seconds, (int)ShaderUniformDataType.Float, 1);
        if (batch.Mask != 0)
        {
            Rlgl.SetUniform(program.Second, &second, (int)ShaderUniformDataType.Int, 1);
            Rlgl.ActiveTextureSlot(1);
            Rlgl.EnableTexture(batch.Mask);
        }

        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(batch.Texture);
        _quads.Draw(batch.FirstQuad, batch.Quads);
        Rlgl.DisableTexture();
        DrawCalls++;
    }

    private static Rect ToPixels(Rect world, in Matrix4x4 toPixels)
    {
        var minimum = Vector2.Transform(world.Minimum, toPixels);
        var maximum = Vector2.Transform(world.Maximum, toPixels);
        return Rect.FromEdges(minimum.X, minimum.Y, maximum.X, maximum.Y);
    }

    private static Color8 Multiply(Color8 a, Color8 b) => a == Color8.White ? b
        : new Color8((byte)(a.R * b.R / 255), (byte)(a.G * b.G / 255), (byte)(a.B * b.B / 255), (byte)(a.A * b.A / 255));
}
