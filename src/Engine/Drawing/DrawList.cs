using System.Runtime.InteropServices;

namespace Engine.Drawing;

/// <summary>
/// One thing to draw: a shape of quads or a special one, where it stands in the camera's world, how it looks, and the
/// upright rectangle of that world outside which nothing of it shows.
/// </summary>
public readonly record struct DrawItem(Pen? Shape, Matrix4x4 World, Material Material, Color Tint)
{
    public SpecialShape? Special { get; init; }

    /// <summary>
    /// Pixels for each unit of the shape when nothing is being animated, so that a popup that grows as it opens doesn't have
    /// its pictures painted anew at every size. 0 goes by the size that is seen.
    /// </summary>
    public float RestScale { get; init; }

    /// <summary>The same for signs in the world, in its units: there the camera decides how many pixels they are.</summary>
    public float WorldScale { get; init; }

    public Rect? Clip { get; init; }

    public ShapeMask? Mask { get; init; }
}

/// <summary>An image whose opacity decides how much of what it covers can be seen; the place is in the camera's world.</summary>
public sealed class ShapeMask
{
    public ImageSource? Image { get; set; }

    public Rect Place { get; set; }

    public Rect Uv { get; set; } = new(0f, 0f, 1f, 1f);
}

/// <summary>What one camera sees this frame, in the order in which it is painted.</summary>
public sealed class DrawList
{
    private readonly List<DrawItem> _items = [];

    public ReadOnlySpan<DrawItem> Items => CollectionsMarshal.AsSpan(_items);

    public void Clear() => _items.Clear();

    public void Add(in DrawItem item) => _items.Add(item);
}
