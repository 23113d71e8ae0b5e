/*
 * Draws a building while it is being placed: its picture, the people or animals in it, the path
 * that would be laid and the reach it would have. Initialize builds the parts and then calls
 * Appear; from there the model leads, as dragging calls MoveTo on the preview and its MovedEvent
 * and FlippedEvent bring the picture up to date. PlaceBuilding and CancelPreview end it. A landing
 * keeps the real building's view hidden until Reveal, so that the two are not seen at once.
 */
using System.Collections;

namespace Brambleholt.Presentation;

/// <summary>A building on its way to its place, with how far it would reach from there.</summary>
public sealed class BuildingPreviewView : GridObjectPreviewView
{
    private const float PulseDuration = 0.5f;
    private const float PulseInterval = 1f;

    private static readonly Color PowerPulse = new(0f, 2f, 2f, 0f);
    private static readonly Color ZookeeperPulse = new(0f, 2f, 0.2f, 0f);
    private static readonly Color BoostPulse = new(2f, 1.6f, 0f, 0f);

    private static readonly Color PathColor = new(0.97f, 0.82f, 0.62f, 1f);

    /// <summary>
    /// Grows to the longest path shown so far and is reused; ShowPath switches off the tiles it has
    /// no use for.
    /// </summary>
    private readonly List<BuildingUnderlay> _path = [];
    private GridObjectRendererGroup _sprite = null!;
    private BuildingPreview _preview = null!;
    /// <summary>
    /// Null until PlaceBuilding. LandingClip and Reveal read it when the landing is over.
    /// </summary>
    private Building? _placedBuilding;
    private Node? _inhabitants;
    private HabitatPool? _pool;
    private BuildingUnderlay? _reach;
    private Color _reachColor;
    /// <summary>
    /// In tiles around the building's area; 0 means that it has no reach, and then _reach stays
    /// null.
    /// </summary>
    private int _range;

    protected override GridArea Area => _preview.Area;

    protected override bool CanPlace => _preview.CanPlace;

    private GridArea Reach => _preview.Area.AddRange(_range);

    protected override FPSLimitRequestSource FPSLimitRequestSource => FPSLimitRequestSource.BuildingBuilder;

    protected override Clip LandingClip => _placedBuilding is DecorationBuilding ? Clip.PlaceRoad : base.LandingClip;

    /// <summary>From the lowest corner of its tiles to its highest tip, while it hovers.</summary>
    public float Height
    {
        get
        {
            var picture = _sprite.MainRenderer.SpriteRenderer;
            // The pivot's share of the picture lies below its node, the rest above. A picture 200
            // high with its pivot at 0.25, at local height 0 over a 2 by 2 building, gives 26 + 0
            // + 200 * 0.75 = 176.
            return Hovering.Y + picture.Node.LocalPosition.Y + picture.Sprite!.Size.Y * (1f - picture.Sprite.Pivot.Y);
        }
    }

    public void Initialize(BuildingPreview preview, IsometricGridView isometricGridView)
    {
        _preview = preview;
        Node.Name = $"(PREVIEW) {preview.BaseKey}";
        var size = preview.Area.Size;
        _sprite = TileLayers.Build(Hover, GridTileViewTemplates.GetSpriteName(preview.BuildingProperties), size);
        _sprite.Lift(0);
        GridTileViewTemplates.AddCollider(Node, size, _sprite.MainRenderer.SpriteRenderer);
        // Has to come before ShowFlip, which hands the pool to the picture of the inhabitants.
        if (preview.OriginalBuilding is HabitatBuilding habitat) _pool = HabitatPool.Create(habitat, _sprite);
        preview.MovedEvent += OnMoved;
        preview.FlippedEvent += OnFlipped;
        ShowFlip();
        // Before Appear, whose first colouring also tints the reach through SetColor.
        ShowReach();
        // An original that isn't on the island counts as new: there is no view to hide, and
        // cancelling destroys the preview instead of sending it home.
        var isMoving = preview.OriginalBuilding is { IsOnIsland: true };
        if (isMoving) isometricGridView.HideGridObject(preview.OriginalBuilding!);
        Appear(isometricGridView, isMoving);
        ShowPath();
        // Runs after Appear because Pulse needs IsometricGridView, which is set there. A trash can
        // shows its reach but lights up nothing.
        if (_reach is not null && preview.BuildingProperties is not TrashCanBuildingProperties) Run(Pulse());
    }

    /// <summary>A building that was lifted goes back; a new one is gone.</summary>
    public override void CancelPreview()
    {
        if (_preview.OriginalBuilding is { IsOnIsland: true } building)
        {
            // Back to the old place first: PlaceBuilding takes the sorting order from the
            // preview's area, not from the building.
            _preview.MoveTo(building.Area.Index);
            PlaceBuilding(building);
            return;
        }

        Vanish();
    }

    /// <summary>Comes down and becomes the building.</summary>
    public void PlaceBuilding(Building building)
    {
        // Set before Land, since what runs at the end of the landing relies on it.
        _placedBuilding = building;
        IsometricGridView.HideGridObject(building);
        // Sorted by its tiles from here on, so that it comes down between its neighbours rather
        // than in front of them.
        _sprite.PutDown(GridGeometry.GetSortingOrder(new GridPoint(_preview.Area.Index), _preview.Area.Size));
        Land();
    }

    /// <summary>
    /// Follow calls this only with an index at which the whole area is within bounds. The view
    /// itself moves in answer to MovedEvent.
    /// </summary>
    protected override void MovePreview(GridIndex index) => _preview.MoveTo(index);

    protected override void SetColor(Material material, Color color)
    {
        _sprite.SetMaterial(material);
        _sprite.SetColor(color);
        // On a valid place the reach has its own colour. Elsewhere it takes the red of the
        // building but keeps its own alpha, so that the ground still shows through as before.
        _reach?.SetColor(color == Valid ? _reachColor : color.WithAlpha(_reachColor.A));
    }

    protected override void ShowFlip()
    {
        // Only the sprite is mirrored. The inhabitants hang on Hover beside it and are built anew
        // for the new direction, because their tiles swap as well: what stood at (3, 1) stands at
        // (1, 3).
        _sprite.Node.LocalScale = new Vector3(_preview.IsFlipped ? -1f : 1f, 1f, 1f);
        if (_preview.OriginalBuilding is not HabitatBuilding { IsActive: true } habitat) return;
        _inhabitants?.Destroy();
        Hover.Add(_inhabitants = InhabitantsPicture.Build(habitat, _preview.IsFlipped, _pool));
    }

    protected override void Reveal() => IsometricGridView.ShowGridObject(_placedBuilding!);

    protected override void OnDestroy()
    {
        // The model may outlive this view and would otherwise go on calling into a destroyed one.
        // The base class then gives back the frame rate request.
        _preview.MovedEvent -= OnMoved;
        _preview.FlippedEvent -= OnFlipped;
        base.OnDestroy();
    }

    private void OnMoved(IGridObject gridObject, GridArea from)
    {
        // Node moves first; the path is then laid out relative to the new index.
        OnPreviewMoved();
        ShowPath();
    }

    private void OnFlipped(IGridObject gridObject) => OnPreviewFlipped();

    /// <summary>Where a path will be laid to it, the ground shows it before anybody agrees.</summary>
    private void ShowPath()
    {
        // Without an approach the list is empty, and the loop below hides every tile left from
        // before.
        var tiles = _preview.Approach?.Tiles ?? [];
        while (_path.Count < tiles.Count)
        {
            var tile = BuildingUnderlay.Template.New(Node);
            SortFloor(tile);
            tile.SetColor(PathColor);
            _path.Add(tile);
        }

        // With five underlays and a path of three tiles, 0 to 2 are placed and 3 and 4 switched
        // off. The preview's index goes along because the underlays are children of Node, which
        // moves with the building.
        for (var i = 0; i < _path.Count; i++)
        {
            _path[i].Node.SetActive(i < tiles.Count);
            if (i < tiles.Count) _path[i].SetArea(new GridArea(tiles[i], GridSize.One), Area.Index);
        }
    }

    /// <summary>What cares for its neighbours shows how far it would reach from here, and lets them light up one after another.</summary>
    private void ShowReach()
    {
        // A new building is measured at level 0, a lifted one at the level it has. Reach depends
        // on this, so it is set before anything is drawn.
        _range = _preview.BuildingProperties.GetRange(_preview.OriginalBuilding?.Level ?? 0);
        if (_range == 0) return;
        _reachColor = _preview.BuildingProperties switch
        {
            PowerGeneratorBuildingProperties => RangeBuildingModuleView.PowerColor,
            ZookeeperProviderBuildingProperties => RangeBuildingModuleView.ZookeeperColor,
            TrashCanBuildingProperties => RangeBuildingModuleView.TrashColor,
            _ => RangeBuildingModuleView.BoostColor,
        };
        _reach = BuildingUnderlay.Template.New(Node);
        _reach.SetArea(Reach, _preview.Area.Index);
    }

    private IEnumerator Pulse()
    {
        // What provides neither power nor zookeepers pulses in the boost colour.
        var provision = _preview.BuildingProperties.Provides;
        var color = provision switch { Provision.Power => PowerPulse, Provision.Zookeepers => ZookeeperPulse, _ => BoostPulse };
        while (true)
        {
            // Reach is read anew each round, so after a move the pulse finds the new neighbours.
            // With Provision.None those that have a BoostModule light up, otherwise those that
            // need the same provision; whatever isn't shown by a GridTileView is passed over.
            foreach (var gridObject in IsometricGridView.IsometricGrid.GetInArea(Reach))
                if ((provision == Provision.None ? BoostModule.Find(gridObject) is not null : gridObject is INeedProvision other && other.ProvisionModule.Provision == provision)
                    && IsometricGridView.GetGridObjectView(gridObject) is GridTileView view)
                {
                    view.PulseColor(color, PulseDuration);
                }

            yield return Wait.RealSeconds(PulseInterval);
        }
    }
}
