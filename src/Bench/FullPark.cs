namespace Bench;

/// <summary>A park that took a year to build: every island and all its land, full of buildings.</summary>
internal static class FullPark
{
    public static Model Build(int buildings)
    {
        var model = new Model();
        var game = model.StartGame();
        var islands = game.IslandsManager;
        BuildingProperties[] kinds =
        [
            .. game.Properties.BuildingPropertiesList.AllBuildingProperties
                .Where(kind => kind.SurfaceType.HasFlag(SurfaceType.Grass) && kind.Size is { U: <= 3, V: <= 3 }),
        ];
        foreach (var island in islands.Islands)
        {
            islands.UnlockIsland(island.IslandId, instant: true);
            foreach (var block in island.ExpansionManager.AllExpansionBlocks) block.Unlock();
            Fill(island, kinds, buildings / islands.Islands.Count);
        }

        return model;
    }

    private static void Fill(Island island, BuildingProperties[] kinds, int buildings)
    {
        var free = island.ExpansionManager.AllExpansionBlocks.SelectMany(block => block.AvailableIndices).GetEnumerator();
        for (var built = 0; built < buildings; built++)
        {
            var kind = kinds[built % kinds.Length];
            do
            {
                if (!free.MoveNext()) throw new InvalidOperationException($"Only {built} buildings have room on {island.IslandId}.");
            }
            while (!island.CanPlaceGridObject(new GridArea(free.Current, kind.Size), kind.SurfaceType));
            island.PlaceNewBuilding(kind, free.Current, isFlipped: false, instant: true, GridObjectObtainSource.ShopPurchase)!.FinishConstruction();
        }
    }
}
