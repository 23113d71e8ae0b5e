namespace Brambleholt.Popups;

/// <summary>A way to something that the player wants: what it is called, and what takes him there.</summary>
public sealed record WayToGet(ILocalizedString Name, Sprite Picture, Action Go);

/// <summary>How to come by what can't simply be bought. Whoever gives something away names himself here.</summary>
public static class WaysToGet
{
    public static IReadOnlyList<WayToGet> Find(Game game, BuildingProperties building)
    {
        var ways = new List<WayToGet>();
        if (building.Availability.HasFlag(GridObjectAvailability.Shop)) ways.Add(ToShop(game, new ShopPopupRequest(building)));
        if (building.Availability == GridObjectAvailability.Nowhere && FindHome(game, building) is { } island) ways.Add(ToIsland(game, island, building));
        return ways;
    }

    public static IReadOnlyList<WayToGet> Find(Game game, HabitatGridObjectProperties gridObject)
    {
        var ways = new List<WayToGet>();
        if (gridObject.Availability.HasFlag(GridObjectAvailability.Shop)) ways.Add(ToShop(game, new ShopPopupRequest(gridObject, requestOriginator: null)));
        return ways;
    }

    private static WayToGet ToShop(Game game, ShopPopupRequest request) =>
        new(Localization.Key("gotoshop"), Sprites.Get("ui/sign/cart"), () => game.PopupManager.RequestInActiveSequence(request));

    /// <summary>Some buildings have always stood where they stand.</summary>
    private static Island? FindHome(Game game, BuildingProperties building) =>
        game.IslandsManager.Islands.FirstOrDefault(island => island.IslandSetup.StartingBuildings.Any(starting => starting.BaseKey == building.BaseKey));

    private static WayToGet ToIsland(Game game, Island island, BuildingProperties building) => new(island.IslandId.ToLocalization(), Sprites.Get(island.IslandId.GetPictureName()), () =>
    {
        if (game.IslandsManager.FindBuildings<Building>(standing => standing.BuildingProperties == building).FirstOrDefault() is { } found) game.IslandsManager.ScrollTo(found);
        else game.PopupManager.RequestInActiveSequence(new WorldMapPopupRequest(island.IslandId));
    });
}
