/*
 * Draws an animal or a habitat object while it is led to a habitat, either as a living figure or
 * as a layered sprite, which may be a crate. Initialize picks one of the two, listens to the
 * preview model and calls Appear; moves and flips then come back through the model's events.
 * Whether the place is valid is asked of the builder, which also names the habitat whose biome
 * decides how a thing looks. Place hides the real object in its habitat, lands, and Reveal shows
 * it again.
 */
namespace Brambleholt.Presentation;

/// <summary>An animal, or a thing for its home, on its way there. What waits in a crate is carried in it.</summary>
public sealed class HabitatGridObjectPreviewView : GridObjectPreviewView
{
    private HabitatGridObjectPreview _preview = null!;
    private HabitatGridObjectBuilder _builder = null!;
    /// <summary>
    /// Either this or _figure is set by Initialize, never both, so the methods below test each for
    /// null.
    /// </summary>
    private GridObjectRendererGroup? _sprite;
    private FigureView? _figure;
    private bool _isInCrate;
    /// <summary>
    /// The biome the sprite was last changed for; null until it has been over a home.
    /// </summary>
    private HabitatBiomeType? _landscape;
    /// <summary>
    /// Null until Place; Reveal needs it when the landing is over.
    /// </summary>
    private (HabitatBaseObject GridObject, HabitatBuilding Habitat)? _placed;

    protected override GridArea Area => _preview.Area;

    protected override bool CanPlace => _builder.CanPlace(out _, out _);

    protected override FPSLimitRequestSource FPSLimitRequestSource => FPSLimitRequestSource.HabitatObjectBuilder;

    /// <summary>
    /// Worked out from the preview's present area at each call, so it has to be read again after a
    /// move.
    /// </summary>
    private int Order => GridGeometry.GetSortingOrder(new GridPoint(_preview.Area.Index), _preview.Area.Size);

    public void Initialize(HabitatGridObjectPreview preview, HabitatGridObjectBuilder builder, IsometricGridView isometricGridView)
    {
        (_preview, _builder) = (preview, builder);
        var properties = preview.HabitatGridObjectProperties;
        Node.Name = $"(PREVIEW) {properties.FullBaseKey}";
        // Who was born here has been seen: it needs no crate.
        var isKnown = preview.OriginalHabitatGridObject is null or { Revealed: true } || preview.BuildingSource == BuildingAnimationSource.BreedingCenter;
        // A crate is for an original that isn't revealed yet and doesn't come from the breeding
        // center. One without an original, just bought for instance, is shown as it is.
        _isInCrate = !isKnown;
        // An unrevealed animal takes the second branch too: it is a crate sprite and has no
        // figure.
        if (preview is AnimalGridObjectPreview && isKnown) ShowAnimal(properties);
        else ShowSprite(isKnown ? properties.PictureName : TransportCrateView.Crate);
        ShowLocally();
        preview.MovedEvent += OnMoved;
        preview.FlippedEvent += OnFlipped;
        // Before Appear, so that it is seen the right way round from its first frame.
        ShowFlip();
        // Moving means that it already has a habitat. An original without one is treated as new,
        // here and in CancelPreview.
        var isMoving = preview is { OriginalHabitatGridObject: not null, OriginalHabitatBuilding: not null };
        // The view is passed in because the IsometricGridView property is empty until Appear.
        if (isMoving) SetObjectHidden(isometricGridView, (preview.OriginalHabitatGridObject!, preview.OriginalHabitatBuilding!), hidden: true);
        Appear(isometricGridView, isMoving);
    }

    /// <summary>One that was lifted goes back; a new one is gone.</summary>
    public override void CancelPreview()
    {
        if (_preview is { OriginalHabitatGridObject: { } gridObject, OriginalHabitatBuilding: { } habitat })
        {
            // The object's own index counts within its habitat, the preview's on the island, hence
            // the conversion. It must come before Place, which sorts by the preview's area.
            _preview.MoveTo(habitat.ToIslandIndex(gridObject.Area.Index));
            Place(gridObject, habitat);
            return;
        }

        Vanish();
    }

    /// <summary>Comes down and becomes the real one.</summary>
    public void Place(HabitatBaseObject gridObject, HabitatBuilding habitat)
    {
        _placed = (gridObject, habitat);
        // Stays hidden until Reveal, or the object would be seen twice during the landing.
        SetObjectHidden(IsometricGridView, (gridObject, habitat), hidden: true);
        _sprite?.PutDown(Order);
        // The figure gets by hand what PutDown does for a sprite: it leaves the preview layer and
        // is sorted among the grid objects.
        if (_figure is not null) (_figure.SortingLayer, _figure.SortingOrder) = (SortingLayer.GridObjects, Order);
        Land();
    }

    protected override void MovePreview(GridIndex index) => _preview.MoveTo(index);

    /// <summary>Above the habitat's own ground.</summary>
    protected override void SortFloor(BuildingUnderlay floor) => floor.UpdateSortingOrder(Order, SortingLayer.GridObjects);

    protected override void Reshape(GridSize size)
    {
        base.Reshape(size);
        // The figure stands in the middle of its tiles, so it has to shift when the size changes.
        // Appear leads here for the first time, which is why the figure is made before it.
        if (_figure is not null) _figure.Node.LocalPosition = GridGeometry.GetMiddle(size);
    }

    protected override void SetColor(Material material, Color color)
    {
        _sprite?.SetMaterial(material);
        _sprite?.SetColor(color);
        if (_figure is not null) (_figure.Material, _figure.Color) = (material, color);
    }

    protected override void ShowFlip()
    {
        // An animal turns by its look direction, a thing is mirrored. An animal in a crate meets
        // neither condition, so its crate stays as it is.
        if (_figure is not null && _preview is AnimalGridObjectPreview animal) _figure.Player.Turn = animal.LookDirection.ToTurn();
        if (_sprite is not null && _preview is HabitatObjectPreview thing) _sprite.Node.LocalScale = new Vector3(thing.IsFlipped ? -1f : 1f, 1f, 1f);
    }

    protected override void Reveal() => SetObjectHidden(IsometricGridView, _placed!.Value, hidden: false);

    protected override void OnDestroy()
    {
        _preview.MovedEvent -= OnMoved;
        _preview.FlippedEvent -= OnFlipped;
        base.OnDestroy();
    }

    /// <summary>
    /// Does nothing when the habitat isn't shown by a HabitatBuildingView. Static with the grid
    /// view as a parameter, because Initialize calls it before the property is set.
    /// </summary>
    private static void SetObjectHidden(IsometricGridView isometricGridView, (HabitatBaseObject GridObject, HabitatBuilding Habitat) place, bool hidden) =>
        (isometricGridView.GetGridObjectView(place.Habitat) as HabitatBuildingView)?.Contents.SetHidden(place.GridObject, hidden);

    private void ShowAnimal(HabitatGridObjectProperties properties)
    {
        _figure = new FigureView { SortingLayer = SortingLayer.BuildingPreview };
        _figure.Player.Figure = Figures.Find(properties.PictureName);
        _figure.Player.Play("idle");
        Hover.Add(new Node("Animal", _figure));
        // The collider reaches up to the top of the figure's bounds, or to 0 if no figure was
        // found under that name.
        GridTileViewTemplates.AddCollider(Node, _preview.Area.Size, _figure, _figure.Player.Figure?.Bounds.Maximum.Y ?? 0f);
    }

    private void ShowSprite(string name)
    {
        // The picture is built for the size in the properties, the collider for the area the
        // preview covers now.
        _sprite = TileLayers.Build(Hover, name, _preview.HabitatGridObjectProperties.Size);
        _sprite.Lift(0);
        GridTileViewTemplates.AddCollider(Node, _preview.Area.Size, _sprite.MainRenderer.SpriteRenderer);
    }

    private void OnMoved(HabitatGridObjectPreview preview)
    {
        ShowLocally();
        OnPreviewMoved();
    }

    /// <summary>Over a home it looks as it will there.</summary>
    private void ShowLocally()
    {
        // Leaves the picture alone for a figure, for a crate, where it can't be placed, and over
        // the same biome as last time. Carried out of a home across open ground, a thing therefore
        // keeps that home's look until it is over one with another biome.
        if (_sprite is null || _isInCrate || !_builder.CanPlace(out var home, out _) || home.BiomeType == _landscape) return;
        _landscape = home.BiomeType;
        TileLayers.Change(_sprite, LocalPicture.Of(_preview.HabitatGridObjectProperties, home.BiomeType));
    }

    /// <summary>
    /// The picture doesn't turn at once: the base class squeezes it first and calls ShowFlip when
    /// it is at its narrowest.
    /// </summary>
    private void OnFlipped(HabitatGridObjectPreview preview) => OnPreviewFlipped();
}
