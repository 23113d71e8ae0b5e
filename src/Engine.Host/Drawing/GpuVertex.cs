using System.Runtime.InteropServices;

namespace Engine.Host.Drawing;

/// <summary>A corner as the graphics card takes it: pixels, texture coordinates, colour.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct GpuVertex
{
    public Vector2 Position;
    public Vector2 Uv;
    public Vector2 Uv2;
    public Color8 Color;
}
