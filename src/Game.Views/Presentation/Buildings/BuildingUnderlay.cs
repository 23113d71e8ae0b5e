namespace Brambleholt.Presentation;

/// <summary>Marks the tiles on which something stands, for when the thing itself is hidden.</summary>
public sealed class BuildingUnderlay : Component
{
    private readonly MeshView _mesh = new() { SortingLayer = SortingLayer.Background };

    public static readonly Template<BuildingUnderlay> Template = new(() =>
    {
        var underlay = new BuildingUnderlay();
        _ = new Node("Underlay", underlay, underlay._mesh);
        return underlay;
    });

    public void UpdateSortingOrder(int sortingOrder, SortingLayer layer = SortingLayer.Background) => (_mesh.SortingOrder, _mesh.SortingLayer) = (sortingOrder, layer);

    public void SetColor(Color color) => _mesh.Color = color;

    /// <summary>The node that it hangs on stands, as grid views do, on the area's lowest corner.</summary>
    /// <param name="margin">Tiles that it leaves free at each edge; negative to reach beyond.</param>
    public void SetSize(GridSize size, float margin = 0.06f)
    {
        _mesh.Mesh.Clear();
        _mesh.Mesh.Spread(Vector3.Zero, size, margin, Color8.White);
    }

    /// <summary>Covers other tiles than those of the thing that it belongs to.</summary>
    /// <param name="from">Where the thing stands.</param>
    public void SetArea(GridArea area, GridIndex from)
    {
        SetSize(area.Size);
        Node.LocalPosition = GridGeometry.ToPosition(area.Index) - GridGeometry.ToPosition(from);
    }
}
