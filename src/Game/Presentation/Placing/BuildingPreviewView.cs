/*
 * Shows a building being placed or moved, and turns drags into moves of the BuildingPreview model.
 * The model answers with events that set the node's position and flip, while colours are refreshed
 * after each attempted move. Node snaps to tiles with the floor and arrows; _hover below it
 * carries the picture and is what the tweeners and the finger move. The preview ends through
 * CancelPreview or PlaceBuilding; a landing finishes in OnLanded, which shows the real building
 * and destroys this node.
 */
namespace Brambleholt.Presentation;

/// <summary>
/// A building on its way to its place: it hovers over lit tiles, follows the finger while the tiles snap, and turns red where it
/// can't stand.
/// </summary>
public sealed class BuildingPreviewView : Component, IDown, IDrag, IBeginPinchHandler, IPinchHandler, IEndPinchHandler
{
    /// <summary>Tiles by which the lit floor is larger than what stands on it.</summary>
    private const float FloorEdge = 0.16f;

    private static readonly Color Valid = Color.White;
    private static readonly Color Invalid = new(1f, 0.5f, 0.45f);
    private static readonly Color FloorColor = new(0.8f, 1f, 0.45f, 0.85f);
    private static readonly Vector3 Hovering = new(0f, 26f, 0f);
    private static readonly Curve Spring = new(new CurveKey(0f, 0f, 0f, 5f), new CurveKey(0.5f, 1.14f), new CurveKey(0.78f, 0.96f), new CurveKey(1f, 1f));
    /// <summary>
    /// Used as a height: squashed to 0.86 on impact, stretched to 1.06, then back to 1.
    /// </summary>
    private static readonly Curve Landing = new(new CurveKey(0f, 1f), new CurveKey(0.45f, 0.86f), new CurveKey(0.75f, 1.06f), new CurveKey(1f, 1f));

    private readonly Node _hover = new("Hover");
    private readonly List<SpriteView> _arrows = [];
    private readonly Tweener _introTweener = new();
    private readonly Tweener _flipTweener = new();
    private readonly Tweener _outroTweener = new();
    private BuildingUnderlay _floor = null!;
    private GridObjectRendererGroup _sprite = null!;
    private BuildingPreview _preview = null!;
    private IsometricGridView _isometricGridView = null!;
    private Building? _placedBuilding;
    /// <summary>
    /// True until a finger that was already down has been handed to this preview, which happens
    /// once.
    /// </summary>
    private bool _transferDrag = true;

    /// <summary>
    /// TileLayers sets ShowInPreview only on layers made for GridObjects, so what is left are the
    /// shadows on the ground.
    /// </summary>
    private IEnumerable<GridObjectRenderer> Shadows => _sprite.ChildRenderers.Where(layer => !layer.ShowInPreview);

    public void Initialize(BuildingPreview preview, IsometricGridView isometricGridView)
    {
        (_preview, _isometricGridView) = (preview, isometricGridView);
        Node.Name = $"(PREVIEW) {preview.BaseKey}";
        _floor = BuildingUnderlay.Template.New(Node);
        Node.Add(_hover);
        foreach (var tweener in (ReadOnlySpan<Tweener>)[_introTweener, _flipTweener, _outroTweener]) Node.Add(tweener);
        var size = preview.Area.Size;
        // A negative margin makes the floor larger than the building.
        _floor.SetSize(size, margin: -FloorEdge);
        _floor.UpdateSortingOrder(int.MaxValue >> 9);
        _sprite = TileLayers.Build(_hover, GridTileViewTemplates.GetSpriteName(preview.BuildingProperties), size);
        _sprite.SetSortingLayer(SortingLayer.BuildingPreview);
        _sprite.SetSortingOrder(0);
        // Comes after the order of the whole group is set, which would overwrite it. The shadow
        // shares the picture's layer here and has to lie beneath it.
        foreach (var shadow in Shadows) shadow.SpriteRenderer.SortingOrder = -1;
        GridTileViewTemplates.AddCollider(Node, size, _sprite.MainRenderer.SpriteRenderer);
        // Must come before UpdateColor, which tints the arrows along with the rest.
        AddArrows(size);
        ShowReach();
        MakeTweeners();
        preview.MovedEvent += OnMoved;
        preview.FlippedEvent += OnFlipped;
        // Called directly rather than through OnMoved and OnFlipped, which would also play their
        // sounds.
        UpdatePosition();
        UpdateFlip();
        UpdateColor();
        // Only a building that stands on the island is being moved; its own view is hidden so that
        // it isn't seen twice.
        var isMoving = preview.OriginalBuilding is { IsOnIsland: true };
        if (isMoving) isometricGridView.HideGridObject(preview.OriginalBuilding!);
        AudioManager.PlayClip(isMoving ? Clip.LiftBuilding : Clip.NewBuilding);
        _introTweener.Play();
    }

    /// <summary>A building that was lifted goes back; a new one is gone.</summary>
    public void CancelPreview()
    {
        if (_preview.OriginalBuilding is { IsOnIsland: true } building)
        {
            // Back at its old place, the lifted building lands just like a placed one, and its
            // hidden view is shown again by OnLanded.
            _preview.MoveTo(building.Area.Index);
            PlaceBuilding(building);
            return;
        }

        AudioManager.PlayClip(Clip.DropBuilding);
        Node.Destroy();
    }

    /// <summary>Comes down and becomes the building.</summary>
    public void PlaceBuilding(Building building)
    {
        _placedBuilding = building;
        // Keeps the real building out of sight while the preview is still coming down.
        _isometricGridView.HideGridObject(building);
        _introTweener.StopIfPlaying();
        foreach (var shape in Node.AllBelow<Shape>()) shape.Enabled = false;
        // It lands among its neighbours, not on top of them.
        _sprite.SetSortingLayer(SortingLayer.GridObjects);
        _sprite.SetSortingOrder(GridGeometry.GetSortingOrder(new GridPoint(_preview.Area.Index), _preview.Area.Size));
        // The call above put every layer among the grid objects, so the shadows have to return to
        // the ground.
        foreach (var shadow in Shadows) shadow.SetSortingLayer(SortingLayer.Background);
        // Hides the floor and also the reach, if ShowReach made one.
        foreach (var underlay in Node.AllBelow<BuildingUnderlay>()) underlay.Node.SetActive(false);
        foreach (var arrow in _arrows) arrow.Enabled = false;
        _outroTweener.FinishedPlaying += OnLanded;
        _outroTweener.Play();
    }

    public void OnPointerDown(Pointer pointer)
    {
    }

    public void OnBeginDrag(Pointer pointer) => FPSLimiter.PushUnlimitedFPSRequest(FPSLimitRequestSource.BuildingBuilder);

    /// <summary>The finger holds it by its middle.</summary>
    public void OnDrag(Pointer pointer)
    {
        if (Picker.WorldCamera is not { } camera) return;
        var under = new Vector3(camera.ScreenToWorld(pointer.Position), 0f);
        // The index belongs to the lowest corner, but the finger is at the middle, so the point is
        // lowered by half the depth: for V = 2, by one ElementSize.Y.
        under.Y -= _preview.Area.Size.V * GridGeometry.ElementSize.Y * 0.5f;
        var index = _isometricGridView.WorldPositionToGridIndex(under);
        MoveTo(index);
        // Adds what snapping took away, the distance from the tile to the finger, so the picture
        // glides while the floor jumps from tile to tile.
        _hover.LocalPosition = Hovering + under - _isometricGridView.GridIndexToWorldPosition(index);
    }

    public void OnEndDrag(Pointer pointer)
    {
        FPSLimiter.PopUnlimitedFPSRequest(FPSLimitRequestSource.BuildingBuilder);
        // Drops that distance, so the picture hovers right over its tiles again.
        _hover.LocalPosition = Hovering;
    }

    public void OnBeginPinch(PinchEventData pinch)
    {
    }

    public void OnPinch(PinchEventData pinch)
    {
    }

    public void OnEndPinch(PinchEventData pinch)
    {
    }

    /// <summary>A finger that is down already, on the building or the shop, goes on with the preview.</summary>
    protected override void OnFrame()
    {
        if (!_transferDrag || Touches.Current is not { } touches) return;
        foreach (var pointer in touches.Pointers.Values)
        {
            var under = Picker.Pick(pointer.Position);
            // Only a finger whose nearest drag handler is this node is taken over. Its press and
            // targets are then rewritten, so its drag arrives here without a new touch.
            if (Touches.FindHandler<IDrag>(under.Node) != Node) continue;
            (pointer.Press, pointer.DownTarget, pointer.DragTarget) = (under, Node, Node);
            _transferDrag = false;
        }
    }

    protected override void OnDestroy()
    {
        _preview.MovedEvent -= OnMoved;
        _preview.FlippedEvent -= OnFlipped;
        // The preview can be destroyed in the middle of a drag, before OnEndDrag has withdrawn the
        // request.
        FPSLimiter.PopUnlimitedFPSRequest(FPSLimitRequestSource.BuildingBuilder);
    }

    private void MoveTo(GridIndex index)
    {
        // Only the edge of the grid stops a move. Tiles where the building can't stand are
        // allowed, and shown in red.
        if (_isometricGridView.IsometricGrid.IsWithinBounds(new GridArea(index, _preview.Area.Size))) _preview.MoveTo(index);
        UpdateColor();
    }

    private void UpdateColor()
    {
        var canPlace = _preview.CanPlace;
        // Red on green would be brown.
        _sprite.SetMaterial(canPlace ? Material.Plain : MaterialAssetCollection.GetAsset(MaterialType.SpriteGreyscaleTint)!.Material);
        _sprite.SetColor(canPlace ? Valid : Invalid);
        // Takes the alpha of the usual floor colour, 0.85, so the red floor stays just as
        // translucent.
        _floor.SetColor(canPlace ? FloorColor : Invalid.WithAlpha(FloorColor.A));
        foreach (var arrow in _arrows) arrow.Color = canPlace ? Valid : Invalid;
    }

    private void UpdatePosition() => Node.LocalPosition = GridGeometry.ToPosition(_preview.Area.Index);

    /// <summary>
    /// Mirrors the picture's node and not _hover, whose scale belongs to the tweeners and would
    /// lose the sign.
    /// </summary>
    private void UpdateFlip() => _sprite.Node.LocalScale = new Vector3(_preview.IsFlipped ? -1f : 1f, 1f, 1f);

    private void OnMoved(IGridObject gridObject, GridArea from)
    {
        UpdatePosition();
        AudioManager.PlayClip(Clip.MoveBuilding);
    }

    private void OnFlipped(IGridObject gridObject)
    {
        UpdateFlip();
        AudioManager.PlayClip(Clip.FlipBuilding);
        // Rewinds first, so that quick flips each start the movement afresh.
        _flipTweener.StopAndReset(resetToEnd: false);
        _flipTweener.Play();
    }

    private void OnLanded(Tweener tweener)
    {
        tweener.FinishedPlaying -= OnLanded;
        if (_placedBuilding is not { } building) return;
        AudioManager.PlayClip(building is DecorationBuilding ? Clip.PlaceRoad : Clip.DropBuilding);
        // Shown before the preview is destroyed, so there is no moment without a building.
        _isometricGridView.ShowGridObject(building);
        var main = _sprite.MainRenderer.SpriteRenderer;
        // The dust hangs on the parent, because this node and everything below it go with the next
        // line.
        SpawnedParticles.Play(ParkEffect.Dust, Node.Parent!, main.Node.Position, SortingLayer.Background);
        Node.Destroy();
    }

    private void MakeTweeners()
    {
        _introTweener.Tracks =
        [
            new TransformScaleTweenerTrack { Component = _hover, From = new Vector3(0.6f, 0.6f, 1f), To = Vector3.One, Duration = 0.38f, Curve = Spring },
            new TransformLocalPositionYTweenerTrack { Component = _hover, From = 0f, To = Hovering.Y, Duration = 0.25f },
        ];
        // Widens from a fifth to full width, which looks like a turn; the mirroring itself has
        // already happened.
        _flipTweener.Tracks = [new TransformScaleXTweenerTrack { Component = _hover, From = 0.2f, To = 1f, Duration = 0.25f, Curve = Spring }];
        // The fall takes 0.12 seconds and the squash starts at 0.1, just before touchdown, so the
        // whole landing lasts 0.44. With From 0 and To 1 the height follows the Landing curve
        // directly.
        _outroTweener.Tracks =
        [
            new TransformLocalPositionYTweenerTrack { Component = _hover, To = 0f, Duration = 0.12f },
            new TransformScaleYTweenerTrack { Component = _hover, From = 0f, To = 1f, Duration = 0.34f, Delay = 0.1f, Curve = Landing },
        ];
    }

    /// <summary>What cares for its neighbours shows how far it would reach from here.</summary>
    private void ShowReach()
    {
        // A new building has no original and counts as level 0, the first entry of its level list.
        var level = _preview.OriginalBuilding?.Level ?? 0;
        var (range, color) = _preview.BuildingProperties switch
        {
            PowerGeneratorBuildingProperties generator => (generator.LevelPropertiesList[level].Range, RangeBuildingModuleView.PowerColor),
            ZookeeperProviderBuildingProperties provider => (provider.LevelPropertiesList[level].Range, RangeBuildingModuleView.ZookeeperColor),
            TrashCanBuildingProperties bin => (bin.LevelPropertiesList[level].Range, RangeBuildingModuleView.TrashColor),
            _ => default,
        };
        // Buildings of other kinds get the default, a range of 0, and no reach is drawn.
        if (range == 0) return;
        var reach = BuildingUnderlay.Template.New(Node);
        // Set just once: the underlay is a child of Node and travels with the preview.
        reach.SetArea(_preview.Area.AddRange(range), _preview.Area.Index);
        reach.SetColor(color);
    }

    /// <summary>One over the middle of each edge, pointing outwards.</summary>
    private void AddArrows(GridSize size)
    {
        // For a size of 2 by 3 the pairs of u and v are (2, 1.5), (1, 3), (0, 1.5) and (1, 0). The
        // two flips give one arrow picture its four directions.
        foreach (var (u, v, flipX, flipY) in (ReadOnlySpan<(float, float, bool, bool)>)
            [(size.U, size.V * 0.5f, true, false), (size.U * 0.5f, size.V, false, false), (0f, size.V * 0.5f, false, true), (size.U * 0.5f, 0f, true, true)])
        {
            // Order -2 puts the arrows beneath the shadow at -1 and the picture at 0.
            var arrow = new SpriteView { Sprite = Sprites.Get("tile/arrow"), FlipX = flipX, FlipY = flipY, SortingLayer = SortingLayer.BuildingPreview, SortingOrder = -2 };
            Node.Add(new Node("Arrow", arrow) { LocalPosition = GridGeometry.ToPosition(new GridPoint(-u, -v)) - GridGeometry.ToPosition(GridPoint.Zero) });
            _arrows.Add(arrow);
        }
    }
}
