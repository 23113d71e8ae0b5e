/*
 * Builds a construction yard the size of a building's area and hangs it on the building's node.
 * Create makes the tile layers and the component, attaches them, and then calls Initialize, which
 * adds the smoke and follows the building's grey mode. The yard borrows sorting order and material
 * from the building's sprite renderer, which must therefore exist beforehand.
 */
namespace Brambleholt.Presentation;

/// <summary>Stands in a building's place while it is built: scaffolding, dust, and now and then a bang.</summary>
public sealed class ConstructionYardAnimationView : Component
{
    private const int ParticlesOrder = 5;

    private BuildingView? _building;

    public required GridObjectRendererGroup RendererGroup { get; init; }

    public static ConstructionYardAnimationView Create(BuildingView building)
    {
        var size = building.Building.Area.Size;
        var node = new Node("Construction yard");
        // An area of 2 by 3 asks for the layers named "yard/2x3".
        var yard = new ConstructionYardAnimationView { RendererGroup = TileLayers.Build(node, $"yard/{size.U}x{size.V}", size) };
        node.Add(yard);
        building.Node.Add(node);
        yard.Initialize(building);
        return yard;
    }

    public void Initialize(BuildingView building)
    {
        _building = building;
        // Read once here; a later change of the building's order is not followed.
        var order = building.SpriteRenderer!.SortingOrder;
        RendererGroup.SetSortingOrder(order);
        foreach (var look in ParkEffectAssetCollection.GetAsset(ParkEffect.ConstructionSmoke)!)
            Node.Add(new Node("Particles", new Particles { Look = look }, new ParticleView { SortingOrder = order + ParticlesOrder }) { LocalPosition = RendererGroup.MainRenderer.SpriteRenderer.Node.LocalPosition });
        building.GrayModeChangedEvent += UpdateRendererMaterials;
        // The event tells of later changes, so the present material has to be taken over by hand.
        UpdateRendererMaterials();
    }

    public void OnHiddenChanged(bool hidden) => Node.SetActive(!hidden);

    protected override void OnDestroy()
    {
        if (_building is not null) _building.GrayModeChangedEvent -= UpdateRendererMaterials;
    }

    /// <summary>As grey as its building.</summary>
    private void UpdateRendererMaterials() => RendererGroup.SetMaterial(_building!.SpriteRenderer!.Material);
}
