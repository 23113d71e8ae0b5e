/*
 * Draws a chequered mesh over a habitat's free tiles while the builder holds a preview that this
 * habitat would accept. Starting and stopping a building both lead to Recolor, which reads the
 * builder's current preview and does not rely on what the event carries.
 */
namespace Brambleholt.Presentation;

/// <summary>Lights up the free tiles inside a habitat while somebody who could live there is looking for a place.</summary>
public sealed class HabitatGridColorManager : Component
{
    private const float Margin = 0.04f;

    private static readonly Color8 EvenTile = new Color(1f, 1f, 0.8f, 0.5f).ToColor8();
    private static readonly Color8 OddTile = new Color(1f, 1f, 0.8f, 0.34f).ToColor8();

    private readonly MeshView _mesh = new() { SortingLayer = SortingLayer.GridObjects };
    private HabitatBuilding? _habitat;
    private HabitatGridObjectBuilder _builder = null!;

    public void Initialize(HabitatBuilding habitat, HabitatGridObjectBuilder builder)
    {
        (_habitat, _builder) = (habitat, builder);
        Node.Add(_mesh);
        builder.StartBuildingEvent += OnStartBuilding;
        builder.StopBuildingEvent += OnStopBuilding;
        Recolor();
    }

    public void UpdateSortingOrder(int sortingOrder) => _mesh.SortingOrder = sortingOrder;

    protected override void OnDestroy()
    {
        if (_habitat is null) return;
        _builder.StartBuildingEvent -= OnStartBuilding;
        _builder.StopBuildingEvent -= OnStopBuilding;
    }

    private void OnStartBuilding(HabitatGridObjectPreview preview, bool moveCameraToTarget) => Recolor();

    private void OnStopBuilding(HabitatGridObjectPreview preview) => Recolor();

    private void Recolor()
    {
        _mesh.Enabled = _builder.Preview is { } preview
            && _habitat!.CanPlaceHabitatGridObject(preview.HabitatGridObjectProperties, preview.OriginalHabitatGridObject, out _);
        // The old tiles may stay in the disabled mesh, since it is cleared before it is filled
        // again.
        if (!_mesh.Enabled) return;
        _mesh.Mesh.Clear();
        foreach (var tile in _habitat!.Area.Indices)
        {
            // The area counts tiles on the island but the grid counts them within the habitat,
            // hence the conversion before looking.
            if (_habitat.Grid.FindGridObject(_habitat.ToLocalIndex(tile)) is not null) continue;
            var corner = GridGeometry.ToPosition(tile) - GridGeometry.ToPosition(_habitat.Area.Index);
            // Neighbours always differ in shade: tile (4, 7) adds up to 11 and is odd, (5, 7) to
            // 12 and is even. A negative odd sum leaves -1, which counts as odd too.
            _mesh.Mesh.Spread(corner, GridSize.One, Margin, (tile.U + tile.V) % 2 == 0 ? EvenTile : OddTile);
        }
    }
}
