namespace Engine.Touch;

/// <summary>The outline by which something in the world is touched. What is drawn on top is touched first, but not where it lets see through.</summary>
public abstract class Shape : Component
{
    private static readonly List<Shape> Active = [];

    internal static IReadOnlyList<Shape> All => Active;

    /// <summary>Whose place in the drawing order counts; its own node's if nothing else is said.</summary>
    public Drawn? DrawnWith { get; set; }

    /// <summary>Whether anything of it shows at a point of the world. If nothing is said, its outline is full.</summary>
    public Func<Vector2, bool>? Sight { get; init; }

    /// <summary>Whatever shows of it within this part of the node's own coordinates is touched even beyond its outline.</summary>
    public Rect Silhouette { get; init; }

    internal ulong Order => (DrawnWith ?? Node.Get<Drawn>())?.SortKey ?? 0UL;

    /// <summary>The upright rectangle around it, in the node's own coordinates.</summary>
    public abstract Rect LocalBounds { get; }

    internal bool IsSeenAt(Vector2 point) => Sight?.Invoke(point) ?? (DrawnWith ?? Node.Get<Drawn>()) is not null;

    /// <summary>A point of the world.</summary>
    public bool Contains(Vector2 point)
    {
        if (!Node.TryToLocal(new Vector3(point, Node.Position.Z), out var local)) return false;
        var place = new Vector2(local.X, local.Y);
        return ContainsLocal(place) || Silhouette.Contains(place) && IsSeenAt(point);
    }

    public abstract bool ContainsLocal(Vector2 point);

    protected override void OnEnable() => Active.Add(this);

    protected override void OnDisable() => Active.Remove(this);
}

public sealed class BoxShape : Shape
{
    public Rect Rect { get; set; }

    public override Rect LocalBounds => Rect;

    public override bool ContainsLocal(Vector2 point) => Rect.Contains(point);
}
