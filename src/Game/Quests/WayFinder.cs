namespace Brambleholt.Quests;

/// <summary>Leads to where something can be done. True when it did.</summary>
public delegate bool Way(WayFinder guide);

/// <summary>
/// Takes the player to where a wish can be fulfilled. Its steps say whether they led anywhere, so a way is a chain of them: to
/// the building that is there, else into the warehouse, else into the shop. What stands on the open island comes first.
/// </summary>
public sealed class WayFinder(
    IslandsManager islands, WarehouseManager warehouse, BuildingsManager buildings, HabitatGridObjectsManager habitatObjects, PopupManager popups, GameState gameState,
    Properties properties)
{
    /// <summary>Tiles around a piece of litter that are seen with it.</summary>
    private const int LitterReach = 4;

    /// <summary>While it is set, nothing elsewhere is found.</summary>
    private IslandId? _onlyIsland;

    public Properties Properties => properties;

    public int Level => gameState.Level;

    /// <param name="island">The way is looked for only there; the player is taken to it first.</param>
    public bool Follow(Way way, IslandId? island = null)
    {
        popups.CloseAllOpenPopups();
        if (island is not { } only)
        {
            var leads = true;
            islands.ComeHome(_ => leads = way(this));
            return leads;
        }

        if (!islands.IsUnlocked(only)) return Open(new WorldMapPopupRequest(only));
        islands.VisitIsland(only, () =>
        {
            _onlyIsland = only;
            way(this);
            _onlyIsland = null;
        });
        return true;
    }

    /// <summary>The first that fits best, on the open island before all others; else the first that fits.</summary>
    /// <param name="best">What is wanted most comes first.</param>
    public T? Find<T>(Func<T, bool>? fits, params ReadOnlySpan<Func<T, bool>> best) where T : class, IGridObject
    {
        var found = FindAll(fits).ToArray();
        foreach (var wish in best)
            if (found.FirstOrDefault(wish) is { } one) return one;
        return found.FirstOrDefault();
    }

    /// <param name="arrived">What to do there.</param>
    public bool GoTo<T>(T? building, Action<T>? arrived = null) where T : class, IGridObject
    {
        if (building is null) return false;
        islands.ScrollTo(building, () => arrived?.Invoke(building));
        return true;
    }

    public bool GoTo<T>(Func<T, bool>? fits = null, Func<T, bool>? best = null, Action<T>? arrived = null) where T : class, IGridObject =>
        GoTo(best is null ? Find(fits) : Find(fits, best), arrived);

    /// <summary>To the one that needs somebody first.</summary>
    /// <param name="getWait">Seconds until then.</param>
    public bool GoToNext<T>(Func<T, bool> fits, Func<T, double> getWait, Action<T> arrived) where T : class, IGridObject =>
        GoTo(FindAll(fits).MinBy(getWait), arrived);

    /// <summary>On the open island, as people don't wait elsewhere.</summary>
    public bool GoToGuest(Func<GuestWalker, bool>? fits = null, Func<GuestWalker, bool>? best = null)
    {
        if (islands.CurrentIsland is not { } island) return false;
        var guests = island.WalkerSpawnerManager.FindWalkers(fits);
        if ((best is null ? null : guests.Find(guest => best(guest))) is not { } guest && (guest = guests.FirstOrDefault()) is null) return false;
        // Whoever the player is led to doesn't bear his trouble in silence.
        if (guest.CurrentEmotion is { IsAwaitingHelp: true } emotion) emotion.TrySetHelpNeeded();
        // From afar one guest looks like the other.
        island.CameraOperator.LookCloselyAt(guest.Position);
        return true;
    }

    /// <summary>Unless somebody does already.</summary>
    public void LetGuestNeedHelp() => islands.CurrentIsland?.WalkerSpawnerManager.LetGuestsNeedHelp(1);

    /// <summary>Where most of it lies: a single piece is lost among the guests' feet. The open island is swept first.</summary>
    public bool GoToLitter(Action arrived)
    {
        var littered = islands.Islands
            .Where(island => island.IsUnlocked && (_onlyIsland is null || island.IslandId == _onlyIsland))
            .OrderBy(island => island != islands.CurrentIsland)
            .Select(FindLitter).FirstOrDefault(static road => road is not null);
        if (littered?.Island is not { } where) return false;
        islands.VisitIsland(where.IslandId, () =>
        {
            where.CameraOperator.LookCloselyAt(littered.Area.Center);
            arrived();
        });
        return true;
    }

    public static Road? FindLitter(Island island)
    {
        var littered = island.Roads.Where(static road => road.TrashSpawnerModule.HasTrash).ToArray();
        return littered.MaxBy(road => littered.Count(other => other.Area.Index.DistanceSquaredTo(road.Area.Index) <= LitterReach * LitterReach));
    }

    /// <summary>After whatever has come up when the windows closed, be it a new level.</summary>
    public bool Open(PopupRequest? request)
    {
        popups.RequestSinglePopup(request);
        return request is not null;
    }

    /// <summary>Such a building waits in the warehouse.</summary>
    public bool Unpack(Func<BuildingProperties, bool> fits) =>
        warehouse.FindBuilding(slot => fits(slot.BuildingProperties!)) is { } slot && Open(new WarehousePopupRequest(slot.BuildingProperties!.BuildingType));

    /// <summary>An animal, or a thing for a home; on the island where there is room for it.</summary>
    public bool Unpack(Func<HabitatGridObjectProperties, bool> fits)
    {
        foreach (var slot in warehouse.HabitatObjectSlots)
        {
            if (slot.HabitatGridObjectProperties is not { } stored || !fits(stored) || FindHome(stored) is not { } home) continue;
            islands.VisitIsland(home.IslandId, () => Open(new WarehousePopupRequest(slot)));
            return true;
        }

        return false;
    }

    public bool Buy(ContentTab tab) => OpenShop(new ShopPopupRequest(tab, firstInQueue: true));

    public bool Buy(BuildingType type) => OpenShop(new ShopPopupRequest(type, firstInQueue: true));

    /// <summary>What isn't sold comes out of chests.</summary>
    public bool Buy(BuildingProperties building) => building.Availability.HasFlag(GridObjectAvailability.Shop)
        ? OpenShop(new ShopPopupRequest(building, firstInQueue: true))
        : Buy(ContentTab.Chests);

    /// <summary>An animal that has nowhere to live needs a home first: its window says why, and leads there.</summary>
    public bool Buy(HabitatGridObjectProperties thing)
    {
        if (!thing.Availability.HasFlag(GridObjectAvailability.Shop)) return Buy(ContentTab.Chests);
        if (FindHome(thing) is { } home)
        {
            islands.VisitIsland(home.IslandId, () => OpenShop(ShopPopupRequest.For(thing, requestOriginator: null, firstInQueue: true)));
            return true;
        }

        return thing is AnimalProperties animal
            ? animal.IsUnlocked(Level) ? Open(new PurchaseAnimalPopupRequest(animal)) : BuyBuilding(building => building is HabitatBuildingProperties kind && animal.FitsBiome(kind.BiomeType))
            : OpenShop(ShopPopupRequest.For(thing, requestOriginator: null, firstInQueue: true));
    }

    /// <summary>One that the player can pay for, rather not with gold; else the one that can be had first.</summary>
    public bool BuyBuilding(Func<BuildingProperties, bool> fits) =>
        properties.BuildingPropertiesList.GetBuildings(GridObjectAvailability.Shop, BuildingType.AllBuildings).Where(fits)
            .OrderBy(GetHardship).ThenBy(building => building.FirstUnlockLevel).FirstOrDefault() is { } first && Buy(first);

    /// <summary>
    /// Rather one that has a home and can be paid for, then one that only has a home: a new home is bought last. Of whom the player
    /// has as many as he may, the next would cost gold.
    /// </summary>
    public bool BuyAnimal(Func<AnimalProperties, bool> fits)
    {
        var kinds = properties.HabitatGridObjectPropertiesList;
        return (kinds.GetFirstShopAnimal(animal => IsOpen(animal) && gameState.CanAfford(habitatObjects.GetPrice(animal)) && FindHome(animal) is not null)
            ?? kinds.GetFirstShopAnimal(animal => IsOpen(animal) && FindHome(animal) is not null)
            ?? kinds.GetFirstShopAnimal(animal => IsOpen(animal) && habitatObjects.FindHomeToCome(animal) is not null)
            ?? kinds.GetFirstShopAnimal(IsOpen)
            ?? kinds.GetFirstShopAnimal(fits)) is { } found && Buy(found);

        bool IsOpen(AnimalProperties animal) => fits(animal) && animal.IsUnlocked(Level) && !habitatObjects.IsObjectLimitReached(animal);
    }

    /// <summary>Rather one for which there is room.</summary>
    public bool BuyHabitatObject(Func<HabitatObjectProperties, bool> fits)
    {
        var kinds = properties.HabitatGridObjectPropertiesList;
        return (kinds.GetFirstShopHabitatObject(thing => fits(thing) && thing.IsUnlocked(Level) && FindHome(thing) is not null)
            ?? kinds.GetFirstShopHabitatObject(fits)) is { } found && Buy(found);
    }

    /// <summary>Land that is for sale; else the next island.</summary>
    public bool BuyLand()
    {
        var withLand = islands.Islands.Where(island => island.IsUnlocked && island.ExpansionManager.HasExpansionsLeft);
        if (withLand.OrderBy(island => island != islands.CurrentIsland).FirstOrDefault() is { } island)
        {
            islands.ScrollTo(
                island.IslandId,
                island.ExpansionManager.BlocksForSale.First().Center,
                () => island.CameraOperator.ScrollToClosestExpansion(popupSequence: null));
            return true;
        }

        if (islands.Islands.FirstOrDefault(other => other.UnlockInProgress) is { } onTheWay) return Open(new SpeedUpPopupRequest(onTheWay));
        if (islands.Islands.FirstOrDefault(other => !other.IsUnlocked) is { } unknown) return Open(new WorldMapPopupRequest(unknown.IslandId));
        return Open(new GenericPopupRequest("no_expansions_left")
            .SetTexts(Localization.Key("no_expansions_available"), Localization.Key("currently_there_are_no_more_expansions_available_keep_an_eye_out_for_new_updates"))
            .SetGreenOkButton());
    }

    /// <summary>Land for sale on which a chest can be seen already; else any.</summary>
    public bool BuyLandWithChest()
    {
        foreach (var island in islands.Islands.Where(static island => island.IsUnlocked).OrderBy(island => island != islands.CurrentIsland))
        {
            if (island.ExpansionManager.BlocksForSale.FirstOrDefault(static block => block.Chest is not null) is not { } block) continue;
            islands.ScrollTo(island.IslandId, block.Center, () => block.OpenBuyExpansionPopup(popupSequence: null));
            return true;
        }

        return BuyLand();
    }

    /// <summary>The gate's card.</summary>
    public bool OpenEntrance() => islands.CurrentIsland?.FindBuilding<ZooEntranceBuilding>() is { } entrance && Open(new ZooEntrancePopupRequest(entrance));

    /// <summary>Coins that are there, coins to be earned, gold, what isn't for sale any more, and what no level allows yet.</summary>
    private int GetHardship(BuildingProperties building)
    {
        if (!building.IsUnlocked(Level)) return 4;
        if (buildings.IsSoldOut(building)) return 3;
        var price = buildings.GetConstructionCost(building).DiscountedCurrency;
        return price.ToCurrencyType() == CurrencyType.Gold ? 2 : gameState.CanAfford(price) ? 0 : 1;
    }

    private IEnumerable<T> FindAll<T>(Func<T, bool>? fits) where T : class, IGridObject => islands.FindBuildings(fits)
        .Where(thing => _onlyIsland is null || thing.IslandId == _onlyIsland)
        .OrderBy(thing => thing.IslandId != islands.CurrentIsland?.IslandId);

    private HabitatBuilding? FindHome(HabitatGridObjectProperties thing) => Find<HabitatBuilding>(home => home.HasRoomFor(thing));

    /// <summary>It is open, or will be.</summary>
    private bool OpenShop(PopupRequest request) => popups.IsPopupRequested<ShopPopupRequest>() || Open(request);
}
