namespace Brambleholt.World;

/// <summary>What a guest came for, and doesn't find any more.</summary>
public sealed record LostFavorite(FavoriteKind Kind, FavoriteObject Favorite)
{
    public bool IsBack => Kind.IsOffered(Favorite);

    /// <summary>Where it is: it lies in the warehouse, or another one can be had.</summary>
    public PopupRequest FindIt(WarehouseManager? warehouse)
    {
        if (Favorite.Building is { } building)
            return warehouse?.FindBuilding(building.BaseKey) is not null ? new WarehousePopupRequest(building.BuildingType) : ShopPopupRequest.For(building);
        var species = Favorite.Species!;
        if (warehouse?.HabitatObjectSlots.FirstOrDefault(slot => slot.HabitatGridObjectProperties is AnimalProperties animal && animal.SpeciesProperties == species) is { } waiting)
            return new WarehousePopupRequest(waiting);
        return warehouse?.FindBuilding(slot => slot.Building is HabitatBuilding home && home.CurrentSpecies == species) is not null
            ? new WarehousePopupRequest(WarehouseContentTab.Habitats)
            : ShopPopupRequest.For(species.Animals[0], requestOriginator: null);
    }
}
