using Raylib_cs;

namespace Engine.Host.Drawing;

/// <summary>The order in which the corners of quads make triangles, kept on the graphics card.</summary>
internal static unsafe class QuadIndices
{
    public static uint Load(int quads)
    {
        var indices = new ushort[quads * 6];
        for (var quad = 0; quad < quads; quad++)
        {
            var first = quad * 4;
            ReadOnlySpan<int> corners = [0, 1, 2, 0, 2, 3];
            for (var i = 0; i < 6; i++) indices[quad * 6 + i] = (ushort)(first + corners[i]);
        }

        fixed (ushort* data = indices) return Rlgl.LoadVertexBufferElement(data, indices.Length * sizeof(ushort), false);
    }
}
