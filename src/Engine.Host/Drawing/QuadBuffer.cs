using Raylib_cs;

namespace Engine.Host.Drawing;

/// <summary>Quads on their way to the graphics card: gathered, sent in one piece, and drawn run by run.</summary>
internal sealed unsafe class QuadBuffer : IDisposable
{
    public const int MostQuads = 16384;

    private const int Floats = 0x1406;
    private const int Bytes = 0x1401;

    private readonly GpuVertex[] _vertices = new GpuVertex[MostQuads * 4];
    private readonly uint _layout;
    private readonly uint _vertexBuffer;
    private readonly uint _indexBuffer;

    public QuadBuffer()
    {
        _layout = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(_layout);
        _vertexBuffer = Rlgl.LoadVertexBuffer(null, _vertices.Length * sizeof(GpuVertex), true);
        Describe(0, 2, Floats, normalized: false, 0);
        Describe(1, 2, Floats, normalized: false, 8);
        Describe(5, 2, Floats, normalized: false, 16);
        Describe(3, 4, Bytes, normalized: true, 24);
        _indexBuffer = QuadIndices.Load(MostQuads);
        Rlgl.DisableVertexArray();
    }

    public int QuadCount { get; private set; }

    /// <summary>The four corners of the next quad, to be filled in.</summary>
    public Span<GpuVertex> Next() => _vertices.AsSpan(QuadCount++ * 4, 4);

    /// <summary>Takes quads of the last time as if they had just been filled in.</summary>
    public void Refill(int quads) => QuadCount = quads;

    public void Send()
    {
        if (QuadCount == 0) return;
        fixed (GpuVertex* data = _vertices) Rlgl.UpdateVertexBuffer(_vertexBuffer, data, QuadCount * 4 * sizeof(GpuVertex), 0);
    }

    public void Bind() => Rlgl.EnableVertexArray(_layout);

    public void Draw(int firstQuad, int quads) => Rlgl.DrawVertexArrayElements(firstQuad * 6, quads * 6, null);

    public void Clear()
    {
        Rlgl.DisableVertexArray();
        QuadCount = 0;
    }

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
