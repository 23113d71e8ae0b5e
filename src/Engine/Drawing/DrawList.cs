using System.Runtime.InteropServices;

namespace Engine.Drawing;

/// <summary>
/// One thing to draw: a shape, where it stands in the camera's world, how it looks, and the upright rectangle of that
/// world outside which nothing of it shows.
/// </summary>
public readonly record struct DrawItem(Pen Shape, Matrix4x4 World, Material Material, Color Tint, Rect? Clip = null, ShapeMask? Mask = null);

/// <summary>An image whose opacity decides how much of what it covers can be seen; the place is in the camera's world.</summary>
public sealed record ShapeMask(ImageSource Image, Rect Place, Rect Uv);

/// <summary>What one camera sees this frame, in the order in which it is painted.</summary>
public sealed class DrawList
{
    private readonly List<DrawItem> _items = [];

    public ReadOnlySpan<DrawItem> Items => CollectionsMarshal.AsSpan(_items);

    public void Clear() => _items.Clear();

    public void Add(in DrawItem item) => _items.Add(item);
}
