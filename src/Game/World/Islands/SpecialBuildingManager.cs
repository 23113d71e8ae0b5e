/*
 * Builds what the island's layout lists as special buildings, each at its own tile. It can run
 * again over a finished island: a tile that already holds the same kind is left alone, and another
 * occupant is logged and stays.
 */
namespace Brambleholt.World;

/// <summary>Puts the gate and what belongs to it where the island's layout wants them.</summary>
public static class SpecialBuildingManager
{
    public static void PlaceBuildings(Island island, BuildingPropertiesList kinds)
    {
        foreach (var special in island.IslandSetup.SpecialBuildings)
        {
            // Keys that lead to no special kind are passed over without a log entry.
            if (kinds.GetGridTileProperties(special.BaseKey) is not SpecialGridTileProperties properties) continue;
            if (island.IsometricGrid.FindGridObject(special.Index) is { } occupant)
            {
                if (occupant.BaseKey != properties.BaseKey) Log.Error($"Tile with index {special.Index} is already occupied by {occupant.BaseKey}");
            }
            else if (!island.TryBuildSpecialGridTile(properties, special.Index, special.Flipped, out _))
            {
                Log.Warning($"Could not build special building {special.Type} at {special.Index}");
            }
        }
    }
}
