/*
 * Lists how a player can come by a building, an animal or a habitat object, each way as a name, a
 * picture and an action. Both Find overloads check the availability flags first, then look through
 * bundles and event prizes whatever the flags say; the order of the checks is the order of the
 * list. Which ways are listed is settled while Find runs, but nurseries, research and standing
 * buildings are looked up only when Go is called. The actions hand a request to the popup manager
 * through Open, except that ToIsland scrolls to a building that already stands.
 */
namespace Brambleholt.Popups;

/// <summary>A way to something that the player wants: what it is called, and what takes him there.</summary>
public sealed record WayToGet(ILocalizedString Name, Sprite Picture, Action Go);

/// <summary>How to come by what can't simply be bought.</summary>
public static class WaysToGet
{
    /// <summary>
    /// Gives an empty list when no check applies. The checks don't exclude each other: a building
    /// with the Shop and Chest flags that is also in one bundle can get three entries or more.
    /// </summary>
    public static IReadOnlyList<WayToGet> Find(Game game, BuildingProperties building)
    {
        var ways = new List<WayToGet>();
        // Compared as a whole, not with HasFlag, so a building with any other availability gets no
        // island entry, even if an island starts with it.
        if (building.Availability == GridObjectAvailability.Nowhere && FindHome(game, building) is { } island) ways.Add(ToIsland(game, island, building));
        if (building.Availability.HasFlag(GridObjectAvailability.ResearchCenter)) ways.Add(ToResearch(game, building));
        // ShopPopupRequest is valid for a building only with this same Shop flag, so the check
        // keeps the entry from leading to a request that lapses.
        if (building.Availability.HasFlag(GridObjectAvailability.Shop)) ways.Add(ToShop(game, new ShopPopupRequest(building)));
        if (building.Availability.HasFlag(GridObjectAvailability.Chest)) ways.AddRange(ToChests(game, chest => chest.ContainsApplicableBuildingReward(building)));
        ways.AddRange(ToBundles(game, bundle => bundle.Buildings.Contains(building)));
        // Only the first page that rewards this building is offered, and Go opens the book at that
        // page.
        if (game.StickerBookManager.StickerCollections.FirstOrDefault(page => page.Properties.BuildingReward == building) is { } page) ways.Add(ToStickers(game, page));
        if (EventCalendarReader.HasPrize(building.BaseKey)) ways.Add(ToEvents(game));
        return ways;
    }

    public static IReadOnlyList<WayToGet> Find(Game game, HabitatGridObjectProperties gridObject)
    {
        var ways = new List<WayToGet>();
        var availability = gridObject.Availability;
        if (availability.HasFlag(GridObjectAvailability.BreedingCenter)) ways.Add(ToNursery(game));
        // With the Shop flag set, For always gives a shop request here, not the information popup.
        if (availability.HasFlag(GridObjectAvailability.Shop)) ways.Add(ToShop(game, ShopPopupRequest.For(gridObject, requestOriginator: null)));
        if (availability.HasFlag(GridObjectAvailability.Chest)) ways.AddRange(ToChests(game, chest => MayHold(chest, gridObject)));
        ways.AddRange(ToBundles(game, bundle => bundle.Animals.Contains(gridObject) || bundle.HabitatObjects.Contains(gridObject)));
        if (EventCalendarReader.HasPrize(gridObject.FullBaseKey)) ways.Add(ToEvents(game));
        return ways;
    }

    /// <summary>
    /// Picks the chest's test by kind: an animal is looked up by its species, a habitat object by
    /// itself, and anything else counts as in no chest.
    /// </summary>
    private static bool MayHold(ChestProperties chest, HabitatGridObjectProperties gridObject) => gridObject switch
    {
        AnimalProperties animal => chest.ContainsApplicableSpeciesReward(animal.SpeciesProperties),
        HabitatObjectProperties thing => chest.ContainsApplicableHabitatObjectReward(thing),
        _ => false,
    };

    /// <summary>To the only one that may hold it, or to all of them.</summary>
    public static IEnumerable<WayToGet> ToChests(Game game, Func<ChestProperties, bool> mayHold)
    {
        // Runs only when the result is enumerated, and is kept in an array because the count
        // decides what follows. Challenge chests are left out even if they could hold the thing.
        Chest[] chests = [.. game.ChestManager.Chests.Where(chest => chest.ChestType != ChestType.Challenge && mayHold(chest.Properties))];
        if (chests is [var only])
        {
            yield return new(
                only.LocalizedName,
                Sprites.Get($"chest/{only.ChestType}"),
                // The free one isn't sold: it waits on its shelf.
                () => Open(game, only.Properties.Cost.IsValid ? new ChestContentsPopupRequest(only) : new ShopPopupRequest(ContentTab.Chests)));
        }
        else if (chests.Length > 1)
        {
            // Several chests share one entry: three matches give a single way to the chest tab,
            // with the Golden picture whichever they are. No match gives no entry.
            yield return new(
                Localization.Key("chests"),
                Sprites.Get($"chest/{ChestType.Golden}"),
                () => Open(game, new ShopPopupRequest(ContentTab.Chests)));
        }
    }

    /// <summary>
    /// Gives one entry for each pack with a fitting variant, and opens the first such variant: if
    /// the second and third both hold the thing, the second is shown. Two fitting packs give two
    /// entries.
    /// </summary>
    private static IEnumerable<WayToGet> ToBundles(Game game, Func<ContentPackVariantProperties, bool> holds) => game.Properties.ContentPacksProperties.ContentPacks
        .Select(pack => (Pack: pack, Variant: pack.ContentPackVariants.FirstOrDefault(holds)))
        .Where(static found => found.Variant is not null)
        .Select(found => new WayToGet(
            Localization.Key($"bundle.{found.Pack.ContentPackEventType}"), Sprites.Get(found.Variant!.PictureName),
            () => Open(game, new ContentPackPopupRequest(found.Pack, found.Variant))));

    private static WayToGet ToStickers(Game game, StickerCollection page) =>
        new(Localization.Key("sticker_book"), Sprites.Get("ui/sign/album"), () => Open(game, new StickerBookPopupRequest(page)));

    private static WayToGet ToEvents(Game game) =>
        new(Localization.Key("events"), Sprites.Get("ui/sign/calendar"), () => Open(game, new EventCalendarPopupRequest()));

    /// <summary>Where a room is free, if there is one. Who has no nursery is shown where to get it.</summary>
    public static WayToGet ToNursery(Game game) => new(Localization.Key("breeding-center"), Sprites.Get("ui/sign/nursery"), () =>
    {
        var nurseries = game.IslandsManager.FindBuildings<BreedingCenterBuilding>(static nursery => nursery.IsActive).Select(static nursery => nursery.BreedingModule);
        // The sort is stable and puts nurseries with a free room first: of full, free, free the
        // second opens, and if all are full, the first. Without an active nursery the shop opens
        // at the first nursery type in the building list, which must hold at least one.
        if (nurseries.OrderBy(static nursery => nursery.HasFreeRoom ? 0 : 1).FirstOrDefault() is { } nursery) Open(game, new BreedingCenterPopupRequest(nursery));
        else Open(game, new ShopPopupRequest(game.Properties.BuildingPropertiesList.GetAllBuildingPropertiesOfType<BreedingCenterBuildingProperties>().First()));
    });

    /// <summary>
    /// Decides when Go is called, in this order: without an active research building the shop opens
    /// at one, then the building's own research if there is any, else the list of all.
    /// </summary>
    private static WayToGet ToResearch(Game game, BuildingProperties building) =>
        new(Localization.Key("roller_coaster_research"), Sprites.Get("ui/sign/coaster"), () => Open(
            game,
            !game.IslandsManager.FindBuildings<ResearchBuilding>(static office => office.IsActive).Any()
                ? new ShopPopupRequest(game.Properties.BuildingPropertiesList.GetAllBuildingPropertiesOfType<ResearchBuildingProperties>().First())
            : game.ResearchManager.GetResearch(building) is { } research ? new ResearchBuildingPopupRequest(research)
            : new ResearchPopupRequest()));

    private static void Open(Game game, PopupRequest request) => game.PopupManager.RequestSinglePopup(request);

    /// <summary>
    /// The request is made together with the list, so calling Go again hands over the same
    /// instance; the other ways make a new one on each call.
    /// </summary>
    private static WayToGet ToShop(Game game, PopupRequest request) =>
        new(Localization.Key("gotoshop"), Sprites.Get("ui/sign/cart"), () => Open(game, request));

    /// <summary>Some buildings have always stood where they stand, and some treasures wait on new land.</summary>
    private static Island? FindHome(Game game, BuildingProperties building) => game.IslandsManager.Islands.FirstOrDefault(island =>
        island.IslandSetup.StartingBuildings.Any(starting => starting.BaseKey == building.BaseKey)
        || game.Properties.BuildingPropertiesList.ExpansionChestProperties.GetTreasure(island.IslandId) == building.BaseKey);

    private static WayToGet ToIsland(Game game, Island island, BuildingProperties building) => new(
        island.IslandId.ToLocalization(), Sprites.Get(island.IslandId.GetPictureName()), () =>
    {
        // The search covers more than the given island and matches the properties object, while
        // FindHome compares base keys. If none stands yet, the world map opens for the island that
        // FindHome chose.
        if (game.IslandsManager.FindBuildings<Building>(standing => standing.BuildingProperties == building).FirstOrDefault() is { } found) game.IslandsManager.ScrollTo(found);
        else Open(game, new WorldMapPopupRequest(island.IslandId));
    });
}
