using System.Runtime.InteropServices;

namespace Engine.Drawing;

/// <summary>
/// A corner of something drawn. <see cref="Uv"/> runs from 0 to 1 over the image itself, from its lower left corner,
/// wherever its pixels are kept; <see cref="Uv2"/> is for looks that mix in a second image. Colours aren't premultiplied.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public record struct Vertex(Vector2 Position, Vector2 Uv, Color8 Color, Vector2 Uv2 = default);
