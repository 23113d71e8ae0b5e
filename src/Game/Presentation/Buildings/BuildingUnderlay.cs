namespace Brambleholt.Presentation;

/// <summary>Marks the tiles on which something stands, for when the thing itself is hidden.</summary>
public sealed class BuildingUnderlay : Component
{
    private const float Margin = 0.06f;

    private readonly MeshView _mesh = new() { SortingLayer = SortingLayer.Background };

    public static readonly Template<BuildingUnderlay> Template = new(() =>
    {
        var underlay = new BuildingUnderlay();
        _ = new Node("Underlay", underlay, underlay._mesh);
        return underlay;
    });

    public void UpdateSortingOrder(int sortingOrder) => _mesh.SortingOrder = sortingOrder;

    public void SetColor(Color color) => _mesh.Color = color;

    /// <summary>The node that it hangs on stands, as grid views do, on the area's lowest corner.</summary>
    public void SetSize(GridSize size)
    {
        _mesh.Mesh.Clear();
        _mesh.Mesh.Quad(null, Corner(Margin, Margin), Corner(Margin, size.V - Margin), Corner(size.U - Margin, size.V - Margin), Corner(size.U - Margin, Margin));
    }

    private static Vertex Corner(float u, float v)
    {
        var place = GridGeometry.ToPosition(new GridPoint(-u, -v)) - GridGeometry.ToPosition(GridPoint.Zero);
        return new Vertex(new Vector2(place.X, place.Y), Vector2.Zero, Color8.White);
    }
}
