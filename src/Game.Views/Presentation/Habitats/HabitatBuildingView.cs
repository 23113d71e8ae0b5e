namespace Brambleholt.Presentation;

/// <summary>A habitat: its meadow, fence and rim. Touches go to whoever was touched there.</summary>
public sealed class HabitatBuildingView : BuildingView, IOverlayAnchor
{
    /// <summary>How much of its middle is taken for its height: signs hang low over a meadow.</summary>
    private static readonly Vector2 AnchorSize = new(220f, 210f);

    private HabitatBuilding? _habitat;
    private HabitatObjectView? _touched;

    public required HabitatContentsView Contents { get; init; }

    public required HabitatFeedingView Feeding { get; init; }

    public required ProfitBuildingModuleView ProfitBuildingModuleView { get; init; }

    public required HabitatGridColorManager HabitatGridColorManager { get; init; }

    public required ZookeepersBuildingModuleView ZookeepersBuildingModuleView { get; init; }

    public Rect OverlayBounds
    {
        get
        {
            var middle = Node.Position + GridGeometry.GetMiddle(Building.Area.Size);
            return new Rect(middle.X - AnchorSize.X * 0.5f, middle.Y - AnchorSize.Y * 0.5f, AnchorSize.X, AnchorSize.Y);
        }
    }

    /// <summary>Its meadow hides nothing: only who lives there goes out of sight.</summary>
    public override bool CanHide => false;

    public override Color UnderlayColor => Color.Clear;

    public override void Initialize(GridTile gridTile, GridObjectViewDependencies dependencies)
    {
        _habitat = (HabitatBuilding)gridTile;
        if (RendererGroup is not null) HabitatRail.AddTo(RendererGroup, _habitat);
        base.Initialize(gridTile, dependencies);
        HabitatRim.AddTo(Node, _habitat, SpriteRenderer!);
        ProfitBuildingModuleView.Initialize(_habitat.ProfitModule, dependencies.OverlayManager, GridTileIconManager, PlingManager);
        ZookeepersBuildingModuleView.Initialize(_habitat.ZookeepersModule, _habitat, GridTileIconManager, dependencies.PopupManager);
        HabitatGridColorManager.Initialize(_habitat, _habitat.Island!.HabitatGridObjectBuilder);
        Contents.Initialize(_habitat, RendererGroup, dependencies);
        Feeding.Initialize(_habitat, this, dependencies.OverlayManager);
    }

    public override void OnPointerDown(Pointer pointer)
    {
        _touched = HabitatContentsView.Find(pointer.Press.Node);
        base.OnPointerDown(pointer);
    }

    public override void OnPointerClick(Pointer pointer)
    {
        if (HabitatContentsView.Find(pointer.Press.Node) is not { } touched)
        {
            base.OnPointerClick(pointer);
            return;
        }

        touched.FeelFinger();
        _habitat!.OnPressed(touched.GridObject);
    }

    /// <summary>Who lives here, as he is seen.</summary>
    public HabitatObjectView? FindView(HabitatBaseObject gridObject) => Contents.Find(gridObject);

    /// <summary>
    /// The ground lies below everybody who stands on it, so it is drawn before its farthest tile. Between the two there is room for
    /// what lies on it: water, the marks of free tiles, and shadows.
    /// </summary>
    public static int GetFloorOrder(GridArea habitat) => GridGeometry.GetSortingOrder(habitat.Top, GridSize.One) - 5;

    public override void UpdatePosition(GridIndex index, GridSize size)
    {
        base.UpdatePosition(index, size);
        var order = GetFloorOrder(new GridArea(index, size));
        OnSortingOrderChanged(order);
        HabitatGridColorManager.UpdateSortingOrder(order + 2);
        Contents.UpdatePositions();
    }

    protected override void ActivateGrayMode()
    {
        base.ActivateGrayMode();
        Contents.SetMaterial(SpriteRenderer!.Material);
    }

    protected override void DeactivateGrayMode()
    {
        base.DeactivateGrayMode();
        Contents.SetMaterial(SpriteRenderer!.Material);
    }

    protected override void OnLongPressed()
    {
        _touched?.Stay();
        _habitat!.OnLongPressed(_touched?.GridObject);
    }

    protected override void UpdateFlip()
    {
        base.UpdateFlip();
        Contents.UpdatePositions();
    }

    protected override void OnHiddenChanged(bool hidden)
    {
        base.OnHiddenChanged(hidden);
        Contents.SetHidden(hidden || !_habitat!.IsActive);
    }

    protected override void OnStateChanged(Building building, BuildingState state)
    {
        base.OnStateChanged(building, state);
        OnHiddenChanged(IsHidden);
    }
}
