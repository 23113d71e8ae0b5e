namespace Brambleholt.Ui;

/// <summary>Catches touches and shows nothing.</summary>
public sealed class GraphicRaycastTarget : Graphic
{
    protected override void Fill(Pen pen)
    {
    }
}

/// <summary>Lets a thing be touched only within an outline.</summary>
public sealed class Collider2DRaycastFilter : Component, IHitFilter
{
    public required Shape Collider2D { get; init; }

    public bool IsHit(Vector2 world) => Collider2D.Contains(world);

    /// <summary>The outline is for this graphic only and no thing of the park.</summary>
    protected override void OnEnable() => Collider2D.Enabled = false;
}

/// <summary>Lets an area be touched only where something beside it is seen: between those parts, the park shows and can be reached.</summary>
public sealed class SeenPartsFilter : Component, IHitFilter
{
    public bool IsHit(Vector2 world)
    {
        var parts = Node.Parent!.Children;
        for (var i = 0; i < parts.Count; i++)
            if (parts[i] != Node && parts[i].Active && parts[i].RequireBox().GetWorldSpaceRect().Contains(world)) return true;
        return false;
    }
}
