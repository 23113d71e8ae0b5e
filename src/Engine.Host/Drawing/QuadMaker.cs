namespace Engine.Host.Drawing;

/// <summary>Turns what a camera sees into quads on the picture: placed, on whole pixels where it rests, masked, and cut where its area ends.</summary>
internal sealed class QuadMaker(ImageStore images, QuadBuffer quads, Batches batches)
{
    /// <summary>So much larger than at rest a sign swings without being painted anew.</summary>
    private const float Swing = 1.25f;

    // What all quads of the present item have in common.
    private Matrix4x4 _toPixels;
    private Matrix4x4 _matrix;
    private Color8 _tint;
    private Rect? _clip;
    private ImagePlace? _second;
    private ShapeMask? _mask;
    private bool _snaps;

    /// <param name="isSettled">The window keeps its size: the interface's pictures are worth being painted exactly for it.</param>
    public void Add(in DrawItem item, in Matrix4x4 toPixels, bool isSettled)
    {
        (_toPixels, _matrix) = (toPixels, item.World * toPixels);
        var isUpright = _matrix.M12 == 0f && _matrix.M21 == 0f;
        var isInterface = item.RestScale > 0f;
        // Only what rests is put onto whole pixels: a slow movement would tremble.
        _snaps = isInterface && isUpright && Math.Abs(_matrix.M11 / item.RestScale - 1f) < 0.001f;
        var scale = isInterface ? item.RestScale
            : item.WorldScale > 0f ? ChooseSignScale(item.WorldScale * toPixels.M11)
            : Math.Abs(_matrix.M11) + Math.Abs(_matrix.M12);
        _clip = item.Clip is { } area ? ToPixels(area) : null;
        _second = (item.Material.SecondImage ?? item.Mask?.Image) is { } other ? images.Find(other, scale, isExact: false, isInterface) : null;
        if (item.Material.SecondImage is not null && _second is null) return;
        _mask = item.Material.SecondImage is null ? item.Mask : null;
        _tint = item.Tint.ToColor8();
        var vertices = item.Shape!.Vertices;
        foreach (var run in item.Shape.Runs)
        {
            if (images.Find(run.Image, scale * Stretch(run, vertices), isInterface && isSettled, isInterface) is not { } image) continue;
            batches.Begin(item.Material.Look, image.Texture, _second?.Texture ?? 0, quads.QuadCount);
            for (var i = 0; i < run.VertexCount; i += 4) AddQuad(vertices.Slice(run.FirstVertex + i, 4), image);
        }
    }

    /// <summary>A sign that is enlarged to be read from afar would be blurred at its usual size.</summary>
    private float ChooseSignScale(float rest)
    {
        var seen = new Vector2(_matrix.M11, _matrix.M12).Length();
        return seen > rest * Swing ? seen : rest;
    }

    private void AddQuad(ReadOnlySpan<Vertex> corners, in ImagePlace image)
    {
        var index = quads.QuadCount;
        var quad = quads.Next();
        for (var i = 0; i < 4; i++)
        {
            ref readonly var corner = ref corners[i];
            quad[i].Position = new Vector2(
                corner.Position.X * _matrix.M11 + corner.Position.Y * _matrix.M21 + _matrix.M41,
                corner.Position.X * _matrix.M12 + corner.Position.Y * _matrix.M22 + _matrix.M42);
            quad[i].Uv = image.Map(corner.Uv);
            quad[i].Uv2 = _second?.Map(corner.Uv2) ?? default;
            quad[i].Color = Multiply(corner.Color, _tint);
        }

        if (_snaps) PixelSnap.Apply(quad, corners, image);
        if (_mask is not null && _second is { } maskImage) MapMask(quad, _mask, maskImage);
        if (_clip is { } area) Cut(quad, index, area);
    }

    private void Cut(Span<GpuVertex> quad, int index, Rect area)
    {
        if (QuadClipper.IsUpright(quad))
        {
            if (!QuadClipper.CutUpright(quad, area)) quads.CutTo(index);
            return;
        }

        Span<GpuVertex> cut = stackalloc GpuVertex[12];
        var count = QuadClipper.CutTurned(quad, area, cut);
        quads.CutTo(index);
        for (var i = 1; i + 1 < count; i += 2)
        {
            quad = quads.Next();
            quad[0] = cut[0];
            quad[1] = cut[i];
            quad[2] = cut[i + 1];
            quad[3] = cut[Math.Min(i + 2, count - 1)];
        }
    }

    private void MapMask(Span<GpuVertex> quad, ShapeMask mask, in ImagePlace image)
    {
        var place = ToPixels(mask.Place);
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

    private Rect ToPixels(Rect world)
    {
        var minimum = Vector2.Transform(world.Minimum, _toPixels);
        var maximum = Vector2.Transform(world.Maximum, _toPixels);
        return Rect.FromEdges(minimum.X, minimum.Y, maximum.X, maximum.Y);
    }

    private static Color8 Multiply(Color8 a, Color8 b) => a == Color8.White ? b
        : new Color8((byte)(a.R * b.R / 255), (byte)(a.G * b.G / 255), (byte)(a.B * b.B / 255), (byte)(a.A * b.A / 255));
}
