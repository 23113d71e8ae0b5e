namespace Economy;

/// <summary>
/// Begins one thing after the other, as most people do: first what brings animals, then what is new, then land, and something
/// pretty for what is left over. He never waits for one thing when there is another.
/// </summary>
/// <param name="decorates">Something pretty comes every other time, whether anything is left over or not.</param>
public sealed class Planner(Game game, bool decorates = false)
{
    /// <summary>Of what he has; the rest is for the next thing that opens.</summary>
    private const double ShareForPleasure = 0.15;

    /// <summary>The same for who decorates.</summary>
    private const double ShareForBeauty = 0.5;

    /// <summary>What costs less hardly counts: of several such things he takes the best.</summary>
    private const double ShareForTrifles = 0.04;

    /// <summary>Most species live in one home; he has favourites.</summary>
    private const double HomesForEachSpecies = 1.5;

    /// <summary>So many shops of a kind, and one more on each island: nobody runs a dozen lemonade stands.</summary>
    private const int MostOfAKind = 3;

    /// <summary>At home, where land comes in squares of this size. Nobody walls in a path with trees.</summary>
    private const int PathDistance = 8;

    /// <summary>The largest homes fit between paths on further islands.</summary>
    private const int WidePathDistance = 11;

    private const int ShopsPerBin = 8;

    /// <summary>In one visit.</summary>
    private const int MostHiredCranes = 4;

    /// <summary>Food for so many rounds.</summary>
    private const int EnoughForEach = 60;

    private const int MostForNothing = 10;

    /// <summary>So many he keeps. What is above buys more of what his level allows.</summary>
    private const int SavedDiamonds = 50;

    /// <summary>With more than these he needn't wait for a crane.</summary>
    private const int DiamondsForHaste = 100;

    /// <summary>He saves for land for so many looks; then he treats himself to something smaller.</summary>
    private const int Patience = 8;

    private readonly Dictionary<(IslandId Island, string Kind), int> _full = [];
    private readonly Dictionary<IslandId, int> _landWithPaths = [];
    private int _hiredCranes;
    private int _looksUntilUnpacking;
    private bool _isInTheMood;
    private int _looksInVain;

    private GameState State => game.GameState;

    private IEnumerable<Island> Islands => game.IslandsManager.Islands.Where(static island => island.IsUnlocked);

    /// <summary>As he sees them at the beginning of each look.</summary>
    private HabitatBuilding[] Homes { get; set; } = [];

    private Dictionary<SpeciesProperties, int> HomesOfSpecies { get; set; } = [];

    /// <summary>Something that he needs fits nowhere any more. Nobody saves for land because of a bench.</summary>
    private bool IsCrowded => _full.Where(full => !game.Properties.BuildingPropertiesList.GetBuildingProperties(full.Key.Kind)!.BuildingType.IsDecoration())
        .GroupBy(static full => full.Key.Kind)
        .Any(places => Islands.All(island => places.Any(place => place.Key.Island == island.IslandId && place.Value == island.ExpansionManager.TotalAvailableIndices)));

    /// <returns>What he began, in a few words; null if there was nothing.</returns>
    public string? Begin()
    {
        var deed = Choose();
        _looksInVain = deed is null ? _looksInVain + 1 : 0;
        return deed;
    }

    private string? Choose()
    {
        Homes = [.. Islands.SelectMany(static island => island.FindBuildings<HabitatBuilding>(static home => home.IsActive))];
        HomesOfSpecies = Homes.Select(static home => home.CurrentSpecies).OfType<SpeciesProperties>().CountBy(static species => species).ToDictionary();
        foreach (var island in Islands) LayPaths(island);
        if (!game.StarterSpeciesManager.HasStarterSpecies)
        {
            var species = game.Properties.AnimalsProperties.StarterSpecies[0];
            game.StarterSpeciesManager.SetStarterSpecies(species);
            return $"chooses {species.FullBaseKey}";
        }

        _isInTheMood = decorates && !_isInTheMood;
        if (_isInTheMood && (Plant() ?? Furnish()) is { } pretty) return pretty;

        // A crane for a day is what diamonds are for.
        if (game.CraneManager.AvailableWorkerCount == 0 && _hiredCranes < MostHiredCranes && State.GetBalance(CurrencyType.Gold) > 3 * game.CraneManager.HireCraneCost.Value)
        {
            _hiredCranes++;
            game.CraneManager.TryHireCrane();
            return "hires a crane";
        }

        var hasCrane = game.CraneManager.AvailableWorkerCount > 0;
        return LookIntoBaskets() ?? (hasCrane ? Unpack() ?? Adopt() ?? BuyLand() ?? Build() ?? Sail() : null) ?? Improve(hasCrane) ?? Furnish() ?? Plant();
    }

    /// <summary>So that whatever comes later stands beside one.</summary>
    private void LayPaths(Island island)
    {
        var land = island.ExpansionManager.TotalAvailableIndices;
        if (_landWithPaths.GetValueOrDefault(island.IslandId) == land) return;
        _landWithPaths[island.IslandId] = land;
        var distance = island == game.IslandsManager.Islands[0] ? PathDistance : WidePathDistance;
        foreach (var tile in island.ExpansionManager.AllExpansionBlocks.Where(static block => block.IsUnlocked).SelectMany(static block => block.AvailableIndices))
            if (tile.V % distance == 0 && island.CanPlaceGridObject(new GridArea(tile, GridSize.One), SurfaceType.AnyTypeOfLand)) island.AddRoad(tile, RoadType.Path);
    }

    private string? Unpack()
    {
        if (_looksUntilUnpacking-- > 0) return null;
        foreach (var slot in game.WarehouseManager.BuildingSlots.ToArray())
            if (Place(slot.BuildingProperties!, () => new WarehouseBuildingBuilderRequest(
                game.WarehouseManager, slot, slot.BuildingProperties!.ConstructionDurationSeconds)) is not null)
                return $"unpacks {slot.BuildingProperties!.BaseKey}";
        foreach (var slot in game.WarehouseManager.HabitatObjectSlots.ToArray())
            if (MoveIn(new WarehouseHabitatObjectBuilderRequest(game.WarehouseManager, slot))) return $"unpacks {slot.HabitatGridObjectProperties!.FullBaseKey}";
        // There is no room for the rest: he forgets about it for a while.
        _looksUntilUnpacking = Patience;
        return null;
    }

    private string? LookIntoBaskets()
    {
        BreedingOpportunity[]? pairs = null;
        foreach (var room in Islands
            .SelectMany(static island => island.FindBuildings<BreedingCenterBuilding>(static house => house.IsActive))
            .SelectMany(static house => house.BreedingModule.BreedingSlots))
        {
            switch (room.State)
            {
                case BreedingSlotState.ReadyToReveal:
                    room.Reveal();
                    return room.Baby is { } baby ? $"finds {baby.Properties.FullBaseKey} in the basket" : "finds no baby";
                case BreedingSlotState.Revealed or BreedingSlotState.BabyToAdopt when State.CanAfford(room.AdoptionPrice):
                    room.TryAdopt(again: null);
                    return $"adopts {room.Baby!.Properties.FullBaseKey}";
                case BreedingSlotState.BabyToPlace when MoveIn(new BredAnimalBuilderRequest(room, room.Baby!)):
                    return "brings a baby home";
                case BreedingSlotState.Free when (pairs ??= FindPairs()).FirstOrDefault() is { } pair:
                    var process = game.BreedingOpportunities.Begin(pair);
                    Encourage(process);
                    if (State.CanAfford(process.Option.BreedingCost) && room.TryStart(process)) return $"brings a pair of {pair.Species.FullBaseKey} together";
                    break;
            }
        }

        return null;
    }

    /// <summary>A full home still takes one baby. The newest kinds first: they are what everybody wants to see.</summary>
    private BreedingOpportunity[] FindPairs() =>
    [
        .. game.BreedingOpportunities.GetAll()
            .Where(static pair => pair.Status == BreedingStatus.MateAvailable && pair.Home.AvailableAnimalSlots >= 0)
            .OrderByDescending(static pair => pair.Mother.Properties.FirstUnlockLevel),
    ];

    /// <summary>Gems are for that: diamonds do other things as well.</summary>
    private void Encourage(BreedingProcess process)
    {
        var treat = process.Option.IncreaseChanceCostOptions.FirstOrDefault(static cost => !cost.IsMatchingName(CurrencyType.Gold));
        while (treat.IsValid && process.CanIncreaseChance && State.CanAfford((process.Price + new Currencies(treat))!)) process.TryIncreaseChance(treat);
    }

    private string? Adopt()
    {
        foreach (var home in Homes.Where(static home => home.AvailableAnimalSlots > 0))
        {
            if (Choose(home) is not { } animal) continue;
            PieceTogether(animal);
            var purchase = game.HabitatGridObjectsManager.CreatePurchase(animal, instant: false, home);
            if (State.CanAfford(purchase.Price) && MoveIn(purchase, home.IslandId)) return $"adopts {animal.FullBaseKey} for {purchase.Price.GetValue(CurrencyType.Cash)}";
        }

        return null;
    }

    /// <summary>Dust buys the cards that are missing, when it suffices for all of them.</summary>
    private void PieceTogether(AnimalProperties animal)
    {
        var card = game.CardsManager.GetCard(card => card.Properties == animal.SpeciesProperties.Card)!;
        var missing = animal.CardCost.Value - card.Balance.Value;
        if (missing > 0 && State.CanAfford(card.Properties.GetPurchaseCost(missing, CurrencyType.CardDust))) card.Buy(missing);
    }

    /// <summary>Who would like it there and has food in the park; the newest kind.</summary>
    private AnimalProperties? Choose(HabitatBuilding? home, HabitatBiomeType? biome = null)
    {
        if (home?.CurrentSpecies is not null)
            return home.GetSuggestedAnimal() is { } mate && mate.Availability.HasFlag(GridObjectAvailability.Shop) && mate.IsUnlocked(State.Level) && IsWithinLimit(mate) ? mate : null;
        return game.Properties.HabitatGridObjectPropertiesList.GetHabitatGridObjects<AnimalProperties>(GridObjectAvailability.Shop)
            .Where(animal => animal.SpeciesProperties.BiomeType == (home?.BiomeType ?? biome) && animal.IsUnlocked(State.Level) && IsWithinLimit(animal))
            .Where(animal => State.GetBalance(animal.SpeciesProperties.NeedsType) > 0)
            .OrderBy(animal => HomesOfSpecies.GetValueOrDefault(animal.SpeciesProperties))
            .ThenByDescending(static animal => animal.FirstUnlockLevel)
            .FirstOrDefault();
    }

    /// <summary>More than the level allows cost diamonds: they are for whoever has plenty.</summary>
    private bool IsWithinLimit(AnimalProperties animal) =>
        game.HabitatGridObjectsManager.GetPrice(animal).GetValue(CurrencyType.Gold) is var gold && (gold == 0 || gold * 3 < State.GetBalance(CurrencyType.Gold));

    /// <summary>A storehouse is for what runs short.</summary>
    private bool HasPlenty(BuildingProperties kind) =>
        kind is FoodStorageBuildingProperties or WaterStorageBuildingProperties && ((FacilityBuildingProperties)kind).Product is var food
        && State.GetBalance(food) > EnoughForEach * Math.Max(
            MostForNothing, Homes.Where(home => home.CurrentSpecies?.NeedsType == food).Sum(static home => home.Grid.TotalAnimals));

    private string? Build() => Buy(
        BuildingType.AllLevelBuildings | BuildingType.Habitat,
        kind => kind switch
        {
            HabitatBuildingProperties home => WantsHome(home.BiomeType, isNew: game.BuildingsManager.GetTotalBuildingCount(kind) == 0),
            TrashCanBuildingProperties => game.BuildingsManager.GetTotalBuildingCount(kind) * ShopsPerBin
                < Islands.Sum(static island => island.FindBuildings<FacilityBuilding>().Count()),
            PowerGeneratorBuildingProperties => IsDark || game.BuildingsManager.GetTotalBuildingCount(kind) == 0,
            ZookeeperProviderBuildingProperties => IsLonely || game.BuildingsManager.GetTotalBuildingCount(kind) == 0,
            RollerCoasterBuildingProperties => game.BuildingsManager.GetTotalBuildingCount(kind) == 0 && game.ResearchManager.GetResearch(kind) is null or { IsUnlocked: true },
            _ => game.BuildingsManager.GetTotalBuildingCount(kind) is var count
                && (count == 0 || (count < MostOfAKind + Islands.Count() && !HasPlenty(kind))),
        },
        share: 1.0);

    /// <summary>For a species that has none, or for one that he likes best. Of every kind of home he wants one.</summary>
    private bool WantsHome(HabitatBiomeType biome, bool isNew)
    {
        if (Homes.Any(static home => home.Grid.TotalAnimals == 0) || Choose(null, biome) is not { } animal) return false;
        var species = game.Properties.HabitatGridObjectPropertiesList.GetHabitatGridObjects<AnimalProperties>(GridObjectAvailability.Shop)
            .Where(animal => animal.IsUnlocked(State.Level)).DistinctBy(static animal => animal.SpeciesProperties).Count();
        return isNew || !HomesOfSpecies.ContainsKey(animal.SpeciesProperties) || Homes.Length < HomesForEachSpecies * species;
    }

    private bool IsDark => FindDark().Any();

    private bool IsLonely => Homes.Any(static home => home.ZookeepersModule.IsSuspended);

    private IEnumerable<Building> FindDark() =>
        Islands.SelectMany(
            static island => island.FindBuildings<FacilityBuilding>(static shop => shop.IsActive && shop.PowerModule.IsSuspended));

    /// <summary>Who waits for such a building: it is of use only near him.</summary>
    private Building? FindWaiting(BuildingProperties kind) => kind switch
    {
        PowerGeneratorBuildingProperties => FindDark().FirstOrDefault(),
        ZookeeperProviderBuildingProperties => Homes.FirstOrDefault(static home => home.ZookeepersModule.IsSuspended),
        _ => null,
    };

    /// <summary>Trees need no crane. Who has waited long enough for something else may have something grand.</summary>
    private string? Plant() => (_looksInVain >= Patience ? Buy(BuildingType.AllDecorations, IsGrand, 1.0) : null)
        ?? (IsCrowded ? null : Buy(BuildingType.AllDecorations, static _ => true, decorates ? ShareForBeauty : ShareForPleasure));

    /// <summary>Nobody's evening is saved by a bush.</summary>
    private bool IsGrand(BuildingProperties kind) => GetPrice(kind).Value > State.GetBalance(CurrencyType.Cash) * ShareForPleasure;

    private string? Buy(BuildingType types, Func<BuildingProperties, bool> isWanted, double share)
    {
        var purse = State.GetBalance(CurrencyType.Cash) * share;
        var kinds = game.Properties.BuildingPropertiesList.GetBuildings(GridObjectAvailability.Shop, types)
            .Where(kind => kind.IsUnlocked(State.Level) && !game.BuildingsManager.IsSoldOut(kind))
            .Where(kind => GetPrice(kind) is var price
                && (price.Name == CurrencyType.Cash.ToCurrencyString()
                    ? price.Value <= purse
                    : price.Value + SavedDiamonds <= State.GetBalance(price.Name)))
            .Where(isWanted)
            .OrderBy(static kind => kind is PowerGeneratorBuildingProperties or ZookeeperProviderBuildingProperties ? 0 : kind is HabitatBuildingProperties ? 1 : 2)
            .ThenBy(game.BuildingsManager.GetTotalBuildingCount)
            .ThenByDescending(static kind => kind.FirstUnlockLevel)
            .ToArray();
        foreach (var kind in kinds)
        {
            var price = GetPrice(kind);
            if (Place(kind, () => new ShopBuildingBuilderRequest(
                kind,
                price,
                kind.ConstructionDurationSeconds,
                game.BuildingsManager.IsBuildingLimitReached(kind)
                    ? GridObjectObtainSource.GoldPurchaseExtra
                    : GridObjectObtainSource.ShopPurchase)) is not null)
                return $"builds {kind.BaseKey} for {price.Value} {price.Name}";
        }

        return null;
    }

    private Currency GetPrice(BuildingProperties kind) => game.BuildingsManager.GetConstructionCost(kind).DiscountedCurrency;

    private Building? Place(BuildingProperties kind, Func<BuildingBuilderRequest> request)
    {
        var waiting = FindWaiting(kind);
        foreach (var island in Islands.OrderByDescending(island => island.IslandId == waiting?.IslandId))
        {
            var land = island.ExpansionManager.TotalAvailableIndices;
            if (_full.GetValueOrDefault((island.IslandId, kind.BaseKey)) == land || island.Roads.Count == 0) continue;
            Building? built = null;
            var near = island.IslandId == waiting?.IslandId ? waiting.Area.Index : island.Roads[(int)(Rng.Value * (island.Roads.Count - 1))].Area.Index;
            island.BuildingBuilder.StartBuilding(request(), near, moveCameraToTarget: false);
            island.BuildingBuilder.FinishProcess(building => built = building);
            island.BuildingBuilder.CancelProcess();
            if (built is not null) return built;
            _full[(island.IslandId, kind.BaseKey)] = land;
        }

        return null;
    }

    private bool MoveIn(HabitatObjectBuilderRequest request, IslandId? where = null)
    {
        foreach (var island in Islands.Where(island => where is null || island.IslandId == where))
        {
            HabitatBaseObject? moved = null;
            island.HabitatGridObjectBuilder.StartBuilding(request, GridIndex.Invalid, moveCameraToTarget: false);
            island.HabitatGridObjectBuilder.FinishProcess(placed => moved = placed);
            island.HabitatGridObjectBuilder.CancelProcess();
            if (moved is not null) return true;
        }

        return false;
    }

    private string? Sail()
    {
        if (game.IslandsManager.AnyIslandUnlocking) return null;
        var island = game.IslandsManager.Islands.FirstOrDefault(static island => !island.IsUnlocked);
        if (island is null || island.IslandProperties.AppealLevelRequired > State.ParkLevel) return null;
        var price = new Currencies(island.CashPrice.CurrentCurrency) + new Currencies(island.ShovelPrice.CurrentCurrency);
        return State.CanAfford(price!) && island.TryStartUnlocking(price!, instant: false) ? $"sails to {island.IslandId}" : null;
    }

    /// <summary>What he keeps for the next piece of land when he needs one.</summary>
    private long Savings => IsCrowded && FindLand() is { } land ? land.Prices.CashPrice.CurrentCurrency.Value : 0;

    /// <summary>The cheapest that his heart and his shovels allow.</summary>
    private ExpansionBlock? FindLand() => Islands.SelectMany(static island => island.ExpansionManager.BlocksForSale)
        .Where(block => block.State == ExpansionBlockUnlockState.CanUnlock
            && block.Prices.AppealLevelRequired <= State.ParkLevel
            && State.CanAfford(block.Prices.ShovelPrice.CurrentCurrency))
        .MinBy(static block => block.Prices.CashPrice.CurrentCurrency.Value);

    private string? BuyLand()
    {
        // It takes long, and the other cranes are needed elsewhere.
        var clearing = Islands.Sum(static island => island.ExpansionManager.AllExpansionBlocks.Count(static block => block.State == ExpansionBlockUnlockState.Unlocking));
        if (clearing * 2 >= game.CraneManager.TotalWorkerCount || FindLand() is not { } block) return null;
        var (cash, shovels) = (block.Prices.CashPrice.CurrentCurrency, block.Prices.ShovelPrice.CurrentCurrency);
        if (cash.Value * (IsCrowded ? 1 : 2) > State.GetBalance(CurrencyType.Cash)) return null;
        block.TryUnlock((new Currencies(cash) + new Currencies(shovels))!, instant: false);
        return block.State == ExpansionBlockUnlockState.Unlocking ? $"buys land for {cash.Value}" : null;
    }

    private string? Improve(bool hasCrane)
    {
        if (hasCrane && OpenRides() is { } opened) return opened;
        var (cash, savings) = (State.GetBalance(CurrencyType.Cash), _looksInVain < Patience ? Savings : 0);
        var most = savings > 0 ? Math.Max(savings * ShareForPleasure, cash - savings) : cash;
        var offers = Islands
            .SelectMany(island => island.FindBuildings<UpgradableBuilding>(building =>
                building.UpgradeModule.TimedUpgradeAvailable
                && building.UpgradeModule.CurrentLevelProperties.TimedUpgradeCost.Value <= most
                && !HasPlenty(building.BuildingProperties)))
            .ToArray();
        if (offers.Length == 0) return null;
        // Better orders first. Then what is soon done, unless money is no object: cranes are scarcer then.
        var modest = offers.Where(building => GetPrice(building) <= most * ShareForTrifles).ToArray();
        var building = offers.FirstOrDefault(static building => building is OrderCenterBuilding)
            ?? (modest.Length > 0 ? modest.MaxBy(GetPrice) : offers.MinBy(GetPrice))!;
        var price = GetPrice(building);
        if (!hasCrane)
        {
            var diamonds = building.UpgradeModule.InstantUpgradeCost.Value;
            return diamonds + DiamondsForHaste <= State.GetBalance(CurrencyType.Gold) && building.UpgradeModule.UpgradeImmediately()
                ? $"improves {building.BaseKey} at once for {diamonds} diamonds"
                : null;
        }

        return building.UpgradeModule.StartUpgrade() ? $"improves {building.BaseKey} to {building.UpgradeModule.Level + 1} for {price}" : null;
    }

    private string? OpenRides()
    {
        foreach (var ride in Islands.SelectMany(static island => island.FindBuildings<RideBuilding>()))
        {
            if (ride.StagesModule.CanUpgrade && State.CanAfford(ride.StagesModule.TimedUpgradeCost) && ride.StagesModule.StartUpgrade())
                return $"opens another part of {ride.BaseKey}";
            var effect = ride.SpecialEffects.FirstOrDefault(
                one => one.CanUpgrade && !one.IsUnlocked && State.CanAfford(one.TimedUpgradeCost));
            if (effect?.StartUpgrade() == true)
                return $"adds {effect.SpecialEffectType} to {ride.BaseKey}";
        }

        return null;
    }

    private static long GetPrice(UpgradableBuilding building) => building.UpgradeModule.TimedUpgradeCost.Value;

    /// <summary>A place to sleep comes first: without one there are no babies.</summary>
    private string? Furnish()
    {
        foreach (var home in Homes.Where(static home => home.Grid.TotalAnimals > 0))
        {
            var thing = game.Properties.HabitatGridObjectPropertiesList.GetHabitatGridObjects<HabitatObjectProperties>(GridObjectAvailability.Shop)
                .Where(thing => thing.FitsBiome(home.BiomeType) && thing.IsUnlocked(State.Level) && !home.HasObject(thing.ObjectType))
                .OrderByDescending(static thing => thing.RequiredForBreeding)
                .FirstOrDefault();
            if (thing is null) continue;
            var purchase = game.HabitatGridObjectsManager.CreatePurchase(thing, instant: false, home);
            var share = thing.RequiredForBreeding ? 1.0 : decorates ? ShareForBeauty : ShareForPleasure;
            if (purchase.Price.GetValue(CurrencyType.Gold) > 0 || purchase.Price.GetValue(CurrencyType.Cash) > State.GetBalance(CurrencyType.Cash) * share) continue;
            if (MoveIn(purchase, home.IslandId)) return $"furnishes with {thing.FullBaseKey} for {purchase.Price.GetValue(CurrencyType.Cash)}";
        }

        return null;
    }
}
