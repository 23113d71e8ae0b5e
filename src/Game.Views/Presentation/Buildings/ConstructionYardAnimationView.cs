/*
 * Stands in for a building's picture for as long as BuildingView wants a yard. Create builds the
 * layers, hangs them on the building's node and calls Initialize, which takes over the building's
 * sorting order and material and adds the smoke and the rise. OnEnable plays the rise and a puff,
 * but only on a young site. BuildingView switches the node on and off through OnHiddenChanged and
 * destroys it when the yard is no longer wanted.
 */
namespace Brambleholt.Presentation;

/// <summary>Stands in a building's place while it is built: scaffolding, dust, and now and then a bang.</summary>
public sealed class ConstructionYardAnimationView : Component
{
    private const int ParticlesOrder = 5;

    /// <summary>Seconds of work until which a site is new.</summary>
    private const double NewFor = 2.0;

    /// <summary>
    /// Starts at half height, overshoots to 1.1 and dips to 0.96 before it settles at 1; in a run
    /// of 0.4 seconds the peak comes at 0.2.
    /// </summary>
    private static readonly Curve Rise = new(new CurveKey(0f, 0.5f, 0f, 3f), new CurveKey(0.5f, 1.1f), new CurveKey(0.78f, 0.96f), new CurveKey(1f, 1f));

    private readonly Tweener _riseTweener = new();
    private BuildingView? _building;

    public required GridObjectRendererGroup RendererGroup { get; init; }

    public static ConstructionYardAnimationView Create(BuildingView building)
    {
        var size = building.Building.Area.Size;
        var node = new Node("Construction yard");
        // The picture is chosen by the footprint: a building of 3 by 2 takes yard/3x2.
        var yard = new ConstructionYardAnimationView { RendererGroup = TileLayers.Build(node, $"yard/{size.U}x{size.V}", size) };
        node.Add(yard);
        building.Node.Add(node);
        yard.Initialize(building);
        return yard;
    }

    public void Initialize(BuildingView building)
    {
        _building = building;
        var order = building.SpriteRenderer!.SortingOrder;
        RendererGroup.SetSortingOrder(order);
        foreach (var look in ParkEffectAssetCollection.GetAsset(ParkEffect.ConstructionSmoke)!)
            Node.Add(new Node("Particles", new Particles { Look = look }, new ParticleView { SortingOrder = order + ParticlesOrder })
            {
                LocalPosition = RendererGroup.MainRenderer.SpriteRenderer.Node.LocalPosition,
            });
        _riseTweener.Tracks = [new TransformScaleYTweenerTrack { Component = RendererGroup.Node, From = 0f, To = 1f, Duration = 0.4f, Curve = Rise }];
        Node.Add(_riseTweener);
        building.GrayModeChangedEvent += UpdateRendererMaterials;
        UpdateRendererMaterials();
    }

    public void OnHiddenChanged(bool hidden) => Node.SetActive(!hidden);

    /// <summary>When the building that was carried here has landed.</summary>
    protected override void OnEnable()
    {
        // Time worked is duration minus time left: 60 - 59 = 1 second lets it rise, 60 - 30 = 30
        // doesn't, so an old site won't spring up again when its node is switched on. _building is
        // null if this runs before Initialize, as Create adds the node first.
        if (_building?.Building.ConstructionProcess is not { } process || process.Duration - process.TimeLeft > NewFor) return;
        _riseTweener.PlayFromStart();
        _building.PlayPuff();
    }

    protected override void OnDestroy()
    {
        if (_building is not null) _building.GrayModeChangedEvent -= UpdateRendererMaterials;
    }

    /// <summary>As grey as its building.</summary>
    private void UpdateRendererMaterials() => RendererGroup.SetMaterial(_building!.SpriteRenderer!.Material);
}
