namespace Brambleholt.Presentation;

/// <summary>Builds the layers of something on the grid from its photographs: its shadow on the ground, and the thing itself.</summary>
public static class TileLayers
{
    private const string ShadowSuffix = "#shadow";

    /// <summary>They hang on a node that stands, as grid views do, on the lowest corner of the tiles.</summary>
    public static GridObjectRendererGroup Build(Node view, string spriteName, GridSize size)
    {
        var layers = new Node("Layers");
        view.Add(layers);
        var middle = GridGeometry.ToPosition(new GridArea(0, 0, size.U, size.V).Center) - GridGeometry.ToPosition(GridPoint.Zero);
        var main = Add(layers, spriteName, middle, SortingLayer.GridObjects);
        return Sprites.Has(spriteName + ShadowSuffix)
            ? new GridObjectRendererGroup(layers, main, Add(layers, spriteName + ShadowSuffix, middle, SortingLayer.Background))
            : new GridObjectRendererGroup(layers, main);
    }

    private static GridObjectRenderer Add(Node layers, string spriteName, Vector3 middle, SortingLayer sortingLayer)
    {
        var renderer = new SpriteView { Sprite = Sprites.Get(spriteName), SortingLayer = sortingLayer };
        layers.Add(new Node(spriteName, renderer) { LocalPosition = middle });
        return new GridObjectRenderer(renderer) { ShowInPreview = sortingLayer == SortingLayer.GridObjects };
    }
}
