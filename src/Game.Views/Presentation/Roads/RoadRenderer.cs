namespace Brambleholt.Presentation;

/// <summary>
/// Shows a tile of road. The ground paints the road itself, joined to its neighbours; what stands on it, like the parapets of
/// a bridge, is made when it is needed: most tiles have nothing.
/// </summary>
public sealed class RoadRenderer : Component
{
    /// <summary>Before everybody who walks on the tile.</summary>
    private const int ForegroundOrder = 42;

    /// <summary>Behind all of them.</summary>
    private const int BackgroundOrder = -24;

    private IslandBackgroundLoader? _background;
    private SpriteView? _mainRenderer;
    private SpriteView? _foregroundRenderer;
    private Color _color = Color.White;
    private Material _material = Material.Plain;
    private int _sortingOrder;

    /// <summary>The middle of a tile, from its lowest corner, on which views of the grid stand.</summary>
    public static Vector3 Middle { get; } = new(0f, GridGeometry.ElementSize.Y * 0.5f, 0f);

    public void Initialize(IslandBackgroundLoader background) => _background = background;

    public void UpdateSprites(RoadTileModule roadTileModule)
    {
        var roadType = roadTileModule.RoadType;
        _background!.SetRoad(roadTileModule.Area.Index, roadType);
        var data = roadType == RoadType.None ? null : RoadTileAssetCollection.GetAsset(roadType, roadTileModule.RoadTile);
        Show(ref _mainRenderer, data?.Sprite, BackgroundOrder);
        Show(ref _foregroundRenderer, data?.ForegroundSprite, ForegroundOrder);
    }

    public void SetColor(Color color)
    {
        _color = color;
        ApplyLook();
    }

    public void SetMaterial(MaterialType materialType)
    {
        _material = MaterialAssetCollection.GetAsset(materialType)!.Material;
        ApplyLook();
    }

    public void SetSortingOrder(int sortingOrder)
    {
        _sortingOrder = sortingOrder;
        if (_mainRenderer is not null) _mainRenderer.SortingOrder = sortingOrder + BackgroundOrder;
        if (_foregroundRenderer is not null) _foregroundRenderer.SortingOrder = sortingOrder + ForegroundOrder;
    }

    private void Show(ref SpriteView? renderer, string? sprite, int order)
    {
        if (sprite is null)
        {
            if (renderer is not null) renderer.Enabled = false;
            return;
        }

        if (renderer is null)
        {
            renderer = new SpriteView { SortingLayer = SortingLayer.GridObjects, SortingOrder = _sortingOrder + order, Color = _color, Material = _material };
            Node.Add(new Node("Road", renderer) { LocalPosition = Middle });
        }

        renderer.Sprite = Sprites.Get(sprite);
        renderer.Enabled = true;
    }

    private void ApplyLook()
    {
        foreach (var renderer in (ReadOnlySpan<SpriteView?>)[_mainRenderer, _foregroundRenderer])
            if (renderer is not null) (renderer.Color, renderer.Material) = (_color, _material);
    }
}
