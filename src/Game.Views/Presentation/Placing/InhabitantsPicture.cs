namespace Brambleholt.Presentation;

/// <summary>Who and what is in a habitat, for when all of it is carried together.</summary>
public static class InhabitantsPicture
{
    /// <summary>On a node that stands, as grid views do, on the habitat's lowest corner.</summary>
    /// <param name="isFlipped">As the habitat is carried, whichever way it stood.</param>
    /// <param name="pool">Of the habitat: who stands in it still does.</param>
    public static Node Build(HabitatBuilding habitat, bool isFlipped, HabitatPool? pool)
    {
        var picture = new Node("Inhabitants");
        foreach (var gridObject in habitat.Grid.AllGridObjects)
        {
            var (index, size) = (gridObject.Area.Index, gridObject.Area.Size);
            if (isFlipped) (index, size) = (new GridIndex(index.V, index.U), size.Turned);
            var place = new GridPoint(index.U + 1 - habitat.Grid.Size.U, index.V + 1 - habitat.Grid.Size.V);
            var node = new Node(gridObject.BaseKey) { LocalPosition = GridGeometry.ToOffset(place) };
            picture.Add(node);
            // Above the ground on which they stand.
            var order = 1 + GridGeometry.GetSortingOrder(new GridPoint(index), size) + GridGeometry.SortingOrderOffset;
            if (gridObject is Animal { Revealed: true } animal)
                Bathe(AddAnimal(node, animal, size, order, isFlipped), habitat.ToIslandArea(animal.Area).Center, isFlipped != habitat.IsFlipped, pool);
            else AddThing(node, gridObject, order, isFlipped, habitat);
        }

        return picture;
    }

    private static FigureView AddAnimal(Node node, Animal animal, GridSize size, int order, bool isFlipped)
    {
        var figure = new FigureView { SortingLayer = SortingLayer.BuildingPreview, SortingOrder = order };
        figure.Player.Figure = Figures.Find(animal.Properties.PictureName);
        figure.Player.Turn = (isFlipped ? animal.LookDirection.GetFlipped() : animal.LookDirection).ToTurn();
        figure.Player.Play("idle");
        node.Add(new Node("Animal", figure) { LocalPosition = GridGeometry.GetMiddle(size) });
        return figure;
    }

    /// <param name="middle">Of its place on the island, from which the habitat was lifted.</param>
    private static void Bathe(FigureView figure, GridPoint middle, bool isTurned, HabitatPool? pool)
    {
        if (pool is null) return;
        var place = figure.Player.Figure is { NeedsWater: true } ? pool.GetSwimmingPlace(middle) : middle;
        var way = place - middle;
        figure.Player.Depth = pool.GetDepth(place);
        figure.Node.LocalPosition += GridGeometry.ToOffset(isTurned ? new GridPoint(way.V, way.U) : way);
    }

    private static void AddThing(Node node, HabitatBaseObject gridObject, int order, bool isFlipped, HabitatBuilding habitat)
    {
        var properties = gridObject.HabitatGridObjectProperties;
        var layers = TileLayers.Build(node, gridObject.Revealed ? LocalPicture.Of(gridObject, habitat) : TransportCrateView.Crate, properties.Size);
        if (gridObject is HabitatObject { Revealed: true, Properties.ObjectType: HabitatObjectType.FoodTray })
            layers.MainRenderer.SpriteRenderer.Sprite = Sprites.Get(FoodTrayView.GetPictureName(habitat.NeedsModule));
        layers.Lift(order);
        layers.Node.LocalScale = new Vector3(gridObject is HabitatObject { IsFlipped: true } != isFlipped ? -1f : 1f, 1f, 1f);
    }
}
