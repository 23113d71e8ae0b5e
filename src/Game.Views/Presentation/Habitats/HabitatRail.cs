namespace Brambleholt.Presentation;

/// <summary>The low rail in front of a home. Whoever is near it stands behind it, and whatever is outside before it.</summary>
public static class HabitatRail
{
    /// <summary>Above those who stand on the same tile, and below the next.</summary>
    private const int Above = 20;

    /// <param name="layers">Of the home.</param>
    public static void AddTo(GridObjectRendererGroup layers, HabitatBuilding habitat)
    {
        // The way the pictures are painted; a mirrored home has all its layers mirrored.
        var (size, middle) = (habitat.Grid.Size, GridGeometry.GetMiddle(habitat.Grid.Size));
        for (var piece = 0; piece < size.U + size.V; piece++)
        {
            if (Sprites.Find($"rail/{habitat.BaseKey}#{piece}") is not { } sprite) return;
            var tile = piece < size.U ? new GridIndex(piece, size.V - 1) : new GridIndex(size.U - 1, size.V - 1 - (piece - size.U));
            var picture = new SpriteView { Sprite = sprite, SortingLayer = SortingLayer.GridObjects };
            var way = GridGeometry.ToPosition(new GridArea(tile, GridSize.One).Center) - GridGeometry.ToPosition(new GridArea(size.U - 1, size.V - 1, size.U, size.V).Center);
            layers.Node.Add(new Node("Rail", picture) { LocalPosition = middle + way });
            layers.ChildRenderers.Add(new GridObjectRenderer(picture)
            {
                SortingOrderOffset = GridGeometry.GetSortingOrder(new GridPoint(tile), GridSize.One)
                    - HabitatBuildingView.GetFloorOrder(new GridArea(size.U - 1, size.V - 1, size.U, size.V))
                    + Above,
            });
        }
    }
}
