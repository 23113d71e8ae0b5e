/*
 * Fills a game with buildings and animals through its own managers, so that large parks can be
 * measured. Build makes a new model for this, while Furnish works on a game that already runs.
 * Furnish unlocks each island and its land, then places habitats, then animals in them, then the
 * other buildings. Fill and Settle throw when the land or a habitat doesn't take what was planned,
 * so that no smaller park is measured by mistake.
 */
namespace Bench;

/// <summary>A park that took a year to build: every island and all its land, full of buildings and animals.</summary>
internal static class FullPark
{
    public static Model Build(int buildings, int animals)
    {
        var model = new Model();
        Furnish(model.StartGame(), buildings, animals);
        return model;
    }

    public static void Furnish(Game game, int buildings, int animals)
    {
        var islands = game.IslandsManager;
        var all = game.Properties.BuildingPropertiesList.AllBuildingProperties;
        // Grass buildings of at most 3 by 3 tiles; Fill takes them in turn, by count modulo the
        // number of kinds.
        BuildingProperties[] kinds = [.. all.Where(kind => kind.SurfaceType.HasFlag(SurfaceType.Grass) && kind.Size is { U: <= 3, V: <= 3 })];
        var habitat = all.OfType<HabitatBuildingProperties>().First()!;
        // The species must share the habitat's biome, as Settle puts it into these homes.
        var species = game.Properties.HabitatGridObjectPropertiesList.AllSpeciesProperties.First(species => species.BiomeType == habitat.BiomeType)!;
        // Whole numbers: 50 animals at 4 to a habitat make 12 habitats, and over 5 islands 2 each.
        // Remainders are dropped.
        var habitats = animals / habitat.MaxAnimals;
        foreach (var island in islands.Islands)
        {
            islands.UnlockIsland(island.IslandId, instant: true);
            foreach (var block in island.ExpansionManager.AllExpansionBlocks) block.Unlock();
            Fill(island, [habitat], habitats / islands.Islands.Count);
            foreach (var home in island.FindBuildings<HabitatBuilding>().ToArray()) Settle(island, home, species);
            Fill(island, kinds, (buildings - habitats) / islands.Islands.Count);
        }
    }

    private static void Fill(Island island, BuildingProperties[] kinds, int buildings)
    {
        // One enumerator serves the whole call, so the search goes on behind the last tile and
        // doesn't start again for each building.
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

    private static void Settle(Island island, HabitatBuilding home, SpeciesProperties species)
    {
        // The first two animals of the species alternate until the home has had its maximum.
        for (var i = 0; i < home.HabitatProperties.MaxAnimals; i++)
        {
            var builder = island.HabitatGridObjectBuilder;
            builder.StartBuilding(
                new ShopHabitatObjectBuilderRequest(species.Animals[i % 2], Currencies.Empty, 0.0, GridObjectObtainSource.ShopPurchase) { RequestOriginator = home },
                GridIndex.Invalid,
                moveCameraToTarget: false);
            builder.FinishProcess(static animal => animal?.FinishRevealingObject());
            builder.CancelProcess();
        }

        if (home.AvailableAnimalSlots > 0) throw new InvalidOperationException($"{home} has room left.");
    }
}
