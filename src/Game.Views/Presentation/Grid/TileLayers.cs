namespace Brambleholt.Presentation;

/// <summary>
/// Builds the layers of something on the grid from its photographs: its shadow on the ground, the thing itself, and what of it
/// moves.
/// </summary>
public static class TileLayers
{
    private const string ShadowSuffix = "#shadow";
    private const string StillSuffix = "/still";
    private const string MovingSuffix = "/moving";
    private const float FramesPerSecond = 10f;

    /// <summary>Of what never stands still. One more shows it without its passengers.</summary>
    private const int Moments = 12;

    /// <summary>They hang on a node that stands, as grid views do, on the lowest corner of the tiles.</summary>
    public static GridObjectRendererGroup Build(Node view, string spriteName, GridSize size)
    {
        var layers = new Node("Layers");
        view.Add(layers);
        var middle = GridGeometry.GetMiddle(size);
        var still = Sprites.Has(spriteName + StillSuffix) ? spriteName + StillSuffix : spriteName;
        var main = Add(layers, still, middle, SortingLayer.GridObjects);
        var others = new List<GridObjectRenderer>();
        if (Sprites.Has(spriteName + ShadowSuffix)) others.Add(Add(layers, spriteName + ShadowSuffix, middle, SortingLayer.Background));
        if (Sprites.Has($"{spriteName}{MovingSuffix}#0")) others.Add(AddMoving(layers, spriteName + MovingSuffix, middle));
        return new GridObjectRendererGroup(layers, main, others);
    }

    /// <summary>Gives it the photographs of something that is built of the same layers.</summary>
    public static void Change(GridObjectRendererGroup layers, string spriteName)
    {
        layers.MainRenderer.SpriteRenderer.Sprite = Sprites.Get(Sprites.Has(spriteName + StillSuffix) ? spriteName + StillSuffix : spriteName);
        foreach (var layer in layers.ChildRenderers)
        {
            if (layer.AnimatedSprite is { } animation) animation.Definition = new AnimatedSpriteDefinition(FindFrames(spriteName + MovingSuffix)) { FPS = FramesPerSecond };
            else layer.SpriteRenderer.Sprite = Sprites.Get(spriteName + ShadowSuffix);
        }
    }

    /// <summary>Adds something that stands before all the rest of it.</summary>
    public static void AddBefore(GridObjectRendererGroup layers, string spriteName, GridSize size)
    {
        var main = layers.MainRenderer.SpriteRenderer;
        var renderer = new SpriteView { Sprite = Sprites.Get(spriteName), SortingLayer = main.SortingLayer, Material = main.Material, Enabled = main.Enabled };
        var layer = new GridObjectRenderer(renderer) { SortingOrderOffset = 2 };
        layer.SetSortingOrder(main.SortingOrder);
        layers.Node.Add(new Node(spriteName, renderer) { LocalPosition = GridGeometry.GetMiddle(size) });
        layers.ChildRenderers.Add(layer);
    }

    private static GridObjectRenderer Add(Node layers, string spriteName, Vector3 middle, SortingLayer sortingLayer)
    {
        var renderer = new SpriteView { Sprite = Sprites.Get(spriteName), SortingLayer = sortingLayer };
        layers.Add(new Node(spriteName, renderer) { LocalPosition = middle });
        return new GridObjectRenderer(renderer) { ShowInPreview = sortingLayer == SortingLayer.GridObjects };
    }

    private static GridObjectRenderer AddMoving(Node layers, string spriteName, Vector3 middle)
    {
        var frames = FindFrames(spriteName);
        var atRest = frames.Count > Moments ? frames[Moments] : null;
        if (atRest is not null) frames.RemoveAt(Moments);
        var renderer = new SpriteView { SortingLayer = SortingLayer.GridObjects };
        var animation = new AnimatedSprite { SpriteRenderer = renderer, Definition = new AnimatedSpriteDefinition(frames) { FPS = FramesPerSecond } };
        layers.Add(new Node(spriteName, renderer, animation) { LocalPosition = middle });
        return new GridObjectRenderer(renderer) { AnimatedSprite = animation, RestingSprite = atRest, SortingOrderOffset = 1 };
    }

    private static List<Sprite> FindFrames(string spriteName)
    {
        var frames = new List<Sprite>();
        while (Sprites.Find($"{spriteName}#{frames.Count}") is { } frame) frames.Add(frame);
        return frames;
    }
}
