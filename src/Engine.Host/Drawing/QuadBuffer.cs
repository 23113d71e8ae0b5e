using Raylib_cs;

namespace Engine.Host.Drawing;

/// <summary>
/// Quads on their way to the graphics card. Cameras fill it one after another, each its own stretch, so that none has to wait
/// until the last one has been drawn.
/// </summary>
internal sealed unsafe class QuadBuffer : IDisposable
{
    public const int MostQuads = 16384;

    private const int Floats = 0x1406;
    private const int Bytes = 0x1401;

    private readonly GpuVertex[] _vertices = new GpuVertex[MostQuads * 4];
    private readonly ushort[] _indices = new ushort[MostQuads * 6];
    private readonly uint _layout;
    private readonly uint _vertexBuffer;
    private readonly uint _indexBuffer;
    private int _sent;

    public QuadBuffer()
    {
        _layout = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(_layout);
        _vertexBuffer = Rlgl.LoadVertexBuffer(null, _vertices.Length * sizeof(GpuVertex), true);
        Describe(0, 2, Floats, normalized: false, 0);
        Describe(1, 2, Floats, normalized: false, 8);
        Describe(5, 2, Floats, normalized: false, 16);
        Describe(3, 4, Bytes, normalized: true, 24);
        _indexBuffer = Rlgl.LoadVertexBufferElement(null, _indices.Length * sizeof(ushort), true);
        Rlgl.DisableVertexArray();
    }

    public int QuadCount { get; private set; }

    /// <summary>Quads whose turn to be drawn is settled.</summary>
    public int OrderedCount { get; private set; }

    public bool HasRoomFor(int quads) => QuadCount + quads <= MostQuads;

    /// <summary>The four corners of the next quad, to be filled in.</summary>
    public Span<GpuVertex> Next() => _vertices.AsSpan(QuadCount++ * 4, 4);

    /// <summary>Forgets quads that turned out not to be seen.</summary>
    public void CutTo(int quads) => QuadCount = quads;

    public (Vector2 Minimum, Vector2 Maximum) FindBounds(int first, int quads)
    {
        var minimum = new Vector2(float.MaxValue);
        var maximum = new Vector2(float.MinValue);
        foreach (ref readonly var vertex in _vertices.AsSpan(first * 4, quads * 4))
        {
            minimum = Vector2.Min(minimum, vertex.Position);
            maximum = Vector2.Max(maximum, vertex.Position);
        }

        return (minimum, maximum);
    }

    /// <summary>These quads are drawn next.</summary>
    public void Order(int first, int quads)
    {
        var at = OrderedCount * 6;
        for (var corner = first * 4; corner < (first + quads) * 4; corner += 4)
        {
            _indices[at++] = (ushort)corner;
            _indices[at++] = (ushort)(corner + 1);
            _indices[at++] = (ushort)(corner + 2);
            _indices[at++] = (ushort)corner;
            _indices[at++] = (ushort)(corner + 2);
            _indices[at++] = (ushort)(corner + 3);
        }

        OrderedCount += quads;
    }

    /// <summary>Sends what is new since the last time.</summary>
    public void Send()
    {
        Rlgl.EnableVertexArray(_layout);
        var quads = QuadCount - _sent;
        if (quads > 0)
        {
            fixed (GpuVertex* data = &_vertices[_sent * 4])
                Rlgl.UpdateVertexBuffer(_vertexBuffer, data, quads * 4 * sizeof(GpuVertex), _sent * 4 * sizeof(GpuVertex));
            fixed (ushort* data = &_indices[_sent * 6])
                Rlgl.UpdateVertexBufferElements(_indexBuffer, data, quads * 6 * sizeof(ushort), _sent * 6 * sizeof(ushort));
        }

        _sent = QuadCount;
    }

    public void Bind() => Rlgl.EnableVertexArray(_layout);

    public void Draw(int first, int quads) => Rlgl.DrawVertexArrayElements(first * 6, quads * 6, null);

    /// <summary>Begins anew, for a new frame or when there is no more room.</summary>
    public void Clear() => QuadCount = OrderedCount = _sent = 0;

    /// <summary>As if what is there had never been sent.</summary>
    public void Unsend() => _sent = 0;

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(_layout);
        Rlgl.UnloadVertexBuffer(_vertexBuffer);
        Rlgl.UnloadVertexBuffer(_indexBuffer);
    }

    private static void Describe(uint place, int count, int type, bool normalized, int offset)
    {
        Rlgl.SetVertexAttribute(place, count, type, normalized, sizeof(GpuVertex), offset);
        Rlgl.EnableVertexAttribute(place);
    }
}
