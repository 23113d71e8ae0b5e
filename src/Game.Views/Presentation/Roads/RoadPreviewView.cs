/*
 * Draws one tile of a road plan in place of the real road. Initialize hides the existing road and
 * follows the module's events; each change refreshes sprites, colour and arrows, and then plays
 * either the demolition sound or the drop. While the slab drops, the arrows are held back until it
 * has landed. DestroyRoadPreview has to end the view's life, because it brings the hidden road
 * back and repaints the ground from the grid.
 */
namespace Brambleholt.Presentation;

/// <summary>
/// A tile on which the player draws: the road as it will be, with a mark that tells whether it comes or goes. What nobody has
/// touched looks as always and costs next to nothing.
/// </summary>
public sealed class RoadPreviewView : GridObjectView
{
    public static readonly Color PreviewColor = new(128 / 255f, 196 / 255f, 1f, 1f);
    public static readonly Color RemoveColor = new(1f, 128 / 255f, 128 / 255f, 120 / 255f);

    private readonly RoadRenderer _roadRenderer = new();
    private IslandBackgroundLoader? _background;
    private PreviewRoadTileModule? _module;
    private RoadPlacementAnimation? _animation;
    private RoadArrows? _arrows;
    private SpriteView? _mark;
    private int _sortingOrder;

    public GridIndex Index => _module!.Area.Index;

    private bool IsAnimating => _animation is { IsPlaying: true };

    public void Initialize(RoadPreview roadPreview, IsometricGridView isometricGridView, IslandBackgroundLoader background)
    {
        (_background, _module) = (background, roadPreview.PreviewRoadTileModule);
        // The renderer needs its background before UpdateSprites below, which paints the ground
        // through it.
        Node.Add(_roadRenderer);
        _roadRenderer.Initialize(background);
        Initialize(roadPreview, isometricGridView);
        if (_module.ExistingRoad is { } road) isometricGridView.HideGridObject(road);
        _module.DirectionChangedEvent += UpdateDirectionArrows;
        _module.RoadTileChangedEvent += UpdateSprites;
        _module.RoadLayersChangedEvent += OnRoadLayersChanged;
        UpdateSprites();
        UpdateColor();
        UpdateDirectionArrows();
    }

    public void PlayPlaceAnimation(bool instant)
    {
        // A removal has no slab to drop, and previews taken over at the start of a process appear
        // at once; a drop still under way is stopped.
        if (instant || _module!.IsDestroyPreview)
        {
            _animation?.Stop();
            UpdateDirectionArrows();
            return;
        }

        AudioManager.PlayClip(Clip.PlaceRoad);
        if (_animation is null)
        {
            // Made at the first drop and reused afterwards, so its event is subscribed to only
            // once.
            _animation = new RoadPlacementAnimation();
            Node.Add(new Node("Placing", _animation) { LocalPosition = RoadRenderer.Middle });
            _animation.FinishedEvent += OnPlaced;
        }

        _animation.Play(_module.RoadType);
        // The animation now counts as playing, so this hides arrows that were visible.
        UpdateDirectionArrows();
    }

    /// <summary>The island shows again what is really there.</summary>
    public void DestroyRoadPreview(bool playParticles)
    {
        if (_module!.ExistingRoad is { } existing) IsometricGridView.ShowGridObject(existing);
        // The preview has painted over the ground, so the grid is asked what lies there now: the
        // type of the road found, or None if there is no road.
        _background!.SetRoad(Index, (IsometricGridView.IsometricGrid.FindGridObject(Index) as Road)?.RoadType ?? RoadType.None);
        if (playParticles) PlayParticles();
        Node.Destroy();
    }

    /// <summary>
    /// The order is also kept for the particles, which are played on the grid's node and not on
    /// this one.
    /// </summary>
    protected override void OnSortingOrderChanged(int sortingOrder) => _roadRenderer.SetSortingOrder(_sortingOrder = sortingOrder);

    protected override void OnDestroy()
    {
        // The module is missing if the view is destroyed before Initialize.
        if (_module is not null)
        {
            _module.DirectionChangedEvent -= UpdateDirectionArrows;
            _module.RoadTileChangedEvent -= UpdateSprites;
            _module.RoadLayersChangedEvent -= OnRoadLayersChanged;
        }

        base.OnDestroy();
    }

    private void OnRoadLayersChanged()
    {
        UpdateSprites();
        UpdateColor();
        UpdateDirectionArrows();
        // Comes after the updates above, so the drop starts over a tile that already has its new
        // look.
        if (_module!.IsDestroyPreview) AudioManager.PlayClip(Clip.Demolish);
        else if (_module.IsDirty) PlayPlaceAnimation(instant: false);
    }

    private void OnPlaced()
    {
        UpdateDirectionArrows();
        PlayParticles();
    }

    private void UpdateSprites()
    {
        // A removal preview shows the road that is about to go, not the module's own state.
        if (!_module!.IsDestroyPreview) _roadRenderer.UpdateSprites(_module);
        else if (_module.ExistingRoad is { } existing) _roadRenderer.UpdateSprites(existing.RoadTileModule);
    }

    private void UpdateColor()
    {
        // Removal wins over a mere change; a tile that is neither gets white, which below means no
        // mark.
        var color = _module!.IsDestroyPreview ? RemoveColor : _module.IsDirty ? PreviewColor : Color.White;
        var isChanged = color != Color.White;
        // Only a removal tints the road itself. A planned road keeps its own colours and is told
        // apart by the faint mark.
        _roadRenderer.SetColor(_module.IsDestroyPreview ? color : Color.White);
        _roadRenderer.SetMaterial(_module.IsDestroyPreview ? MaterialType.SpriteGreyscaleTint : MaterialType.SpriteTransparent);
        // The mark is made on the first change and later only switched off, so untouched tiles
        // never get one.
        if (_mark is null && isChanged)
        {
            _mark = new SpriteView { Sprite = Sprites.Get("tile/marker"), SortingLayer = SortingLayer.Background };
            Node.Add(new Node("Mark", _mark) { LocalPosition = RoadRenderer.Middle });
        }

        if (_mark is null) return;
        _mark.Enabled = isChanged;
        // What comes shows what it is made of.
        _mark.Color = color.WithAlpha(_module.IsDestroyPreview ? 1f : 0.35f);
    }

    private void UpdateDirectionArrows()
    {
        // No one-way layer gives None, and so does a running drop; both hide the arrows.
        var direction = IsAnimating ? Direction.None : _module!.GetOneWayRoadLayer()?.MoveDirection ?? Direction.None;
        // Most tiles have no direction to show, so the arrows' node isn't made until one does.
        if (_arrows is null && direction == Direction.None) return;
        if (_arrows is null) Node.Add(new Node("Arrows", _arrows = new RoadArrows()) { LocalPosition = RoadRenderer.Middle });
        _arrows.Show(direction);
        if (!IsAnimating) UpdateColor();
    }

    private void PlayParticles() => SpawnedParticles.Play(
        ParkEffect.RoadPlacement, IsometricGridView.Node, Node.Position + RoadRenderer.Middle, SortingLayer.GridObjects, _sortingOrder);
}
