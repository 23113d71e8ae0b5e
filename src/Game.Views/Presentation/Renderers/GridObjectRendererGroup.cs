namespace Brambleholt.Presentation;

/// <summary>All layers of something on the grid: the main one first, then the others.</summary>
public sealed class GridObjectRendererGroup(Node node, GridObjectRenderer mainRenderer, params IEnumerable<GridObjectRenderer> childRenderers)
{
    /// <summary>What all layers hang on; a mirrored object mirrors it.</summary>
    public Node Node => node;

    public GridObjectRenderer MainRenderer => mainRenderer;

    public List<GridObjectRenderer> ChildRenderers { get; } = [.. childRenderers];

    private IEnumerable<GridObjectRenderer> Shadows => ChildRenderers.Where(layer => !layer.ShowInPreview);

    /// <summary>Whether any layer shows something at a point of the world; shadows don't count.</summary>
    public bool IsSeenAt(Vector2 point)
    {
        if (mainRenderer.SpriteRenderer.IsSeenAt(point)) return true;
        foreach (var child in ChildRenderers)
            if (child.ShowInPreview && child.SpriteRenderer.IsSeenAt(point)) return true;
        return false;
    }

    public void SetSortingOrder(int sortingOrder)
    {
        mainRenderer.SetSortingOrder(sortingOrder);
        foreach (var child in ChildRenderers) child.SetSortingOrder(sortingOrder);
    }

    public void SetSortingLayer(SortingLayer sortingLayer)
    {
        mainRenderer.SetSortingLayer(sortingLayer);
        foreach (var child in ChildRenderers) child.SetSortingLayer(sortingLayer);
    }

    /// <summary>Above everything on the island, with its shadow below it.</summary>
    public void Lift(int sortingOrder)
    {
        SetSortingLayer(SortingLayer.BuildingPreview);
        SetSortingOrder(sortingOrder);
        foreach (var shadow in Shadows) shadow.SpriteRenderer.SortingOrder = sortingOrder - 1;
    }

    /// <summary>Among its neighbours, not on top of them.</summary>
    public void PutDown(int sortingOrder)
    {
        SetSortingLayer(SortingLayer.GridObjects);
        SetSortingOrder(sortingOrder);
        foreach (var shadow in Shadows) shadow.SetSortingLayer(SortingLayer.Background);
    }

    /// <summary>Its shadow falls on a floor that is itself something on the grid.</summary>
    public void CastShadowAt(int sortingOrder)
    {
        foreach (var shadow in Shadows)
        {
            shadow.SetSortingLayer(SortingLayer.GridObjects);
            shadow.SetSortingOrder(sortingOrder);
        }
    }

    public void SetColor(Color color)
    {
        mainRenderer.SetColor(color);
        foreach (var child in ChildRenderers) child.SetColor(color);
    }

    public void SetMaterial(Material material)
    {
        mainRenderer.SetMaterial(material);
        foreach (var child in ChildRenderers) child.SetMaterial(material);
    }

    public void SetGrayedOut()
    {
        if (MaterialAssetCollection.GetAsset(MaterialType.SpriteGreyScale) is not { Material: var grey }) return;
        mainRenderer.SetGrayedOut(grey);
        foreach (var child in ChildRenderers) child.SetGrayedOut(grey);
    }

    public void SetHidden(bool hidden)
    {
        mainRenderer.SetHidden(hidden);
        foreach (var child in ChildRenderers) child.SetHidden(hidden);
    }

    public void SetPaused(bool paused)
    {
        mainRenderer.SetPaused(paused);
        foreach (var child in ChildRenderers) child.SetPaused(paused);
    }
}
