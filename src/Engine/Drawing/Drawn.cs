namespace Engine.Drawing;

/// <summary>The coarse order of what stands in the world.</summary>
public enum SortingLayer
{
    Ground = 0,
    Background = 1,
    GridObjects = 2,
    BuildingPreview = 3,
    Overlay = 4,
}

/// <summary>
/// Something to be seen in the world, outside the interface. What is drawn later covers what was drawn earlier: by layer,
/// then by order, then by age.
/// </summary>
public abstract class Drawn : Component
{
    private static int _births;

    private readonly int _birth = _births++;
    private Material? _ownMaterial;
    private Rect _bounds;
    private int _boundsPlacement = -1;
    private int _boundsShape = -1;

    public SortingLayer SortingLayer { get; set; } = SortingLayer.GridObjects;

    public int SortingOrder { get; set; }

    public Color Color { get; set; } = Color.White;

    /// <summary>Shared with others; settings for this one alone go to <see cref="OwnMaterial"/>.</summary>
    public Material Material { get; set; } = Material.Plain;

    /// <summary>A copy that belongs to this component only, made when it is first asked for.</summary>
    public Material OwnMaterial
    {
        get
        {
            if (_ownMaterial is null || _ownMaterial != Material) Material = _ownMaterial = Material.Copy();
            return _ownMaterial;
        }
    }

    /// <summary>The upright rectangle that it covers in the world.</summary>
    public Rect Bounds
    {
        get
        {
            var shape = Shape;
            if (_boundsPlacement == Node.PlacementVersion && _boundsShape == (shape?.Version ?? 0)) return _bounds;
            _boundsPlacement = Node.PlacementVersion;
            _boundsShape = shape?.Version ?? 0;
            return _bounds = ComputeBounds(shape);
        }
    }

    /// <summary>Its quads, in the node's own coordinates.</summary>
    protected internal virtual Pen? Shape => null;

    protected internal virtual SpecialShape? Special => null;

    /// <summary>What <see cref="Special"/> covers, in the node's own coordinates.</summary>
    protected virtual Rect SpecialBounds => default;

    /// <summary>Greater keys are drawn later.</summary>
    internal ulong SortKey => (ulong)SortingLayer << 56 | (ulong)(uint)(SortingOrder + (1 << 23) & 0xFFFFFF) << 32 | (uint)_birth;

    protected override void OnEnable() => DrawnWorld.Add(this);

    protected override void OnDisable() => DrawnWorld.Remove(this);

    internal int Slot { get; set; } = -1;

    /// <summary>When a camera last took it in.</summary>
    internal int SeenFrame { get; set; } = -1;

    private Rect ComputeBounds(Pen? shape)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        var world = Node.World;
        if (shape is null)
        {
            var rect = SpecialBounds;
            corners[0] = rect.Minimum;
            corners[1] = new Vector2(rect.Left, rect.Top);
            corners[2] = rect.Maximum;
            corners[3] = new Vector2(rect.Right, rect.Bottom);
            return Surround(corners, world);
        }

        if (shape.VertexCount == 0) return new Rect(world.M41, world.M42, 0f, 0f);
        var minimum = new Vector2(float.MaxValue);
        var maximum = new Vector2(float.MinValue);
        foreach (ref readonly var vertex in shape.Vertices)
        {
            var point = Vector2.Transform(vertex.Position, world);
            minimum = Vector2.Min(minimum, point);
            maximum = Vector2.Max(maximum, point);
        }

        return Rect.FromEdges(minimum.X, minimum.Y, maximum.X, maximum.Y);
    }

    private static Rect Surround(ReadOnlySpan<Vector2> points, in Matrix4x4 world)
    {
        var minimum = new Vector2(float.MaxValue);
        var maximum = new Vector2(float.MinValue);
        foreach (var corner in points)
        {
            var point = Vector2.Transform(corner, world);
            minimum = Vector2.Min(minimum, point);
            maximum = Vector2.Max(maximum, point);
        }

        return Rect.FromEdges(minimum.X, minimum.Y, maximum.X, maximum.Y);
    }
}
