using System.Diagnostics.CodeAnalysis;

namespace Brambleholt.Habitats;

/// <summary>Who and what may come in, and where.</summary>
public sealed partial class HabitatBuilding
{
    /// <summary>From its middle towards the viewer, as a share of its length.</summary>
    private const float WayToPond = 0.2f;

    public event Action<Animal>? AnimalMaturedEvent;

    public event Action<Animal>? AnimalReleasedEvent;

    /// <summary>Whether such a thing may live here at all; <see cref="TryFindSpace"/> says whether there is room.</summary>
    /// <param name="gridObject">The one that is being moved; null for a new one.</param>
    public bool CanPlaceHabitatGridObject(HabitatGridObjectProperties properties, HabitatBaseObject? gridObject, out PreviewCanPlaceState state)
    {
        state = !IsActiveAndOnIsland ? PreviewCanPlaceState.InValid
            : Grid.ContainsGridObject(gridObject) ? PreviewCanPlaceState.Valid
            : gridObject is { IsRequiredByActiveBreedingProcess: true } ? PreviewCanPlaceState.IsBreeding
            : !properties.FitsBiome(BiomeType) ? PreviewCanPlaceState.WrongBiome
            : properties is AnimalProperties animal && CurrentSpecies is not null && CurrentSpecies != animal.SpeciesProperties ? PreviewCanPlaceState.WrongSpecies
            : IsLimitReached(properties) ? PreviewCanPlaceState.LimitReached
            : PreviewCanPlaceState.Valid;
        return state == PreviewCanPlaceState.Valid;
    }

    /// <summary>A new one could be put down here.</summary>
    public bool HasRoomFor(HabitatGridObjectProperties properties) =>
        CanPlaceHabitatGridObject(properties, gridObject: null, out _) && TryFindSpace(properties.Size, out _);

    /// <summary>Nobody lives here yet; once it is open, such a thing may come.</summary>
    public bool IsToWelcome(HabitatGridObjectProperties properties) => IsConstructing && properties.FitsBiome(BiomeType);

    /// <summary>As near to the middle as there is room, but rather behind it than in the pond, without wasting any: things of one size stand in rows.</summary>
    /// <param name="size">In its own directions.</param>
    public bool TryFindSpace(GridSize size, out GridIndex islandIndex)
    {
        var (middle, seen) = (Area.Center, Turn(size));
        var places = Area.Indices.OrderBy(index => (Area.Index.U - index.U) % seen.U + (Area.Index.V - index.V) % seen.V > 0).ThenBy(DistanceSquared);
        foreach (var index in places)
        {
            islandIndex = index;
            if (Grid.CanPlaceHabitatGridObject(new GridArea(ToLocalIndex(index), size), ignoreObject: null)) return true;
        }

        islandIndex = Area.Index;
        return false;

        float DistanceSquared(GridIndex index)
        {
            var (u, v) = (index.U - seen.U * 0.5f - middle.U + Area.Size.U * WayToPond, index.V - seen.V * 0.5f - middle.V + Area.Size.V * WayToPond);
            return u * u + v * v;
        }
    }

    public GridIndex ToLocalIndex(GridIndex islandIndex)
    {
        var local = islandIndex - SmallestCorner;
        return IsFlipped ? new GridIndex(local.V, local.U) : local;
    }

    public GridIndex ToIslandIndex(GridIndex localIndex) => SmallestCorner + (IsFlipped ? new GridIndex(localIndex.V, localIndex.U) : localIndex);

    public GridArea ToLocalArea(GridArea islandArea) => new(ToLocalIndex(islandArea.Index), Turn(islandArea.Size));

    public GridArea ToIslandArea(GridArea localArea) => new(ToIslandIndex(localArea.Index), Turn(localArea.Size));

    /// <summary>From its own directions to the island's, and back.</summary>
    public GridSize Turn(GridSize size) => IsFlipped ? size.Turned : size;

    public bool TryFindHabitatGridObject(GridPoint islandPoint, [NotNullWhen(true)] out HabitatBaseObject? gridObject)
    {
        gridObject = Grid.FindGridObject(ToLocalIndex(new GridIndex(islandPoint)));
        return gridObject is not null;
    }

    public void AddHabitatObject(HabitatBaseObject gridObject)
    {
        if (!Grid.AddHabitatGridObject(gridObject)) return;
        gridObject.ObjectStateChangedEvent += OnObjectStateChanged;
        gridObject.SetHabitatBuilding(this);
        LastObjectStateChange = AntiCheatDateTime.UtcNow;
        UpdateStats();
        GridObjectAddedEvent?.Invoke(gridObject);
    }

    /// <summary>Lets the player carry it elsewhere.</summary>
    public bool TryMoveHabitatGridObject(HabitatBaseObject gridObject, bool moveCameraToTarget = false)
    {
        if (IsBeingIntroduced || Island is not { } island) return false;
        Services.PopupManager.RequestInActiveSequence(
            new BuildHabitatObjectConfirmPopupRequest(island.HabitatGridObjectBuilder, new MoveHabitatObjectBuilderRequest(gridObject), moveCameraToTarget));
        return true;
    }

    /// <summary>From one place in it to another.</summary>
    public void MoveHabitatObject(HabitatBaseObject gridObject, GridIndex localIndex)
    {
        gridObject.MoveTo(localIndex);
        Grid.RefreshHabitatGridObjectArea(gridObject);
    }

    public void RemoveHabitatObject(HabitatBaseObject gridObject)
    {
        // Who has gone has nothing more to say.
        Services.HabitatObjectInfoManager.Clear();
        Grid.RemoveHabitatGridObject(gridObject);
        gridObject.ObjectStateChangedEvent -= OnObjectStateChanged;
        gridObject.SetHabitatBuilding(null);
        LastObjectStateChange = AntiCheatDateTime.UtcNow;
        UpdateStats();
        GridObjectRemovedEvent?.Invoke(gridObject);
    }

    public HabitatFurnishing GetFurnishing(HabitatObjectType type)
    {
        var things = RevealedThings.Where(thing => thing.Properties.ObjectType == type).ToArray();
        return new HabitatFurnishing(type, things.Length, GetCharm(things));
    }

    /// <summary>Of everything in it that doesn't eat, the tray included.</summary>
    public long GetTotalCharm() => GetCharm(RevealedThings);

    /// <summary>Where a couple withdraws: the finest that they have.</summary>
    public HabitatObject? FamilyHut => RevealedThings.Where(static thing => thing.Properties.RequiredForBreeding)
        .MaxBy(static thing => thing.Properties.ProfitPerStack.SumValues);

    public bool HasObject(HabitatObjectType type) => Grid.AllHabitatObjects.Any(thing => thing.Properties.ObjectType == type);

    /// <summary>The first in the shop that would fit here.</summary>
    public HabitatObjectProperties? GetSuggestedHabitatObject(HabitatObjectType type) =>
        Services.Properties.HabitatGridObjectPropertiesList.GetFirstShopHabitatObject(thing => thing.ObjectType == type && thing.FitsBiome(BiomeType));

    /// <summary>What would do this habitat good: a mate for whoever has none, also where no shop sells him; without animals somebody from the shop whom the park doesn't know yet.</summary>
    public AnimalProperties? GetSuggestedAnimal()
    {
        if (CurrentSpecies is not { } species)
        {
            var animals = Services.Properties.HabitatGridObjectPropertiesList;
            return animals.GetFirstShopAnimal(animal => animal.BiomeType == BiomeType && animal.IsUnlocked(Services.GameState.Level) && !IsAtHome(animal.SpeciesProperties))
                ?? animals.GetFirstShopAnimalForBiomeType(BiomeType);
        }

        var missing = Grid.AllAnimals.Count(animal => animal.Properties.Gender == AnimalGender.Male) * 2 > Grid.TotalAnimals ? AnimalGender.Female : AnimalGender.Male;
        return species.GetAnimalProperties(animal => !animal.IsBaby && animal.Gender == missing);
    }

    private bool IsAtHome(SpeciesProperties species) => Island?.FindBuilding<HabitatBuilding>(home => home.CurrentSpecies == species) is not null;

    /// <summary>A baby becomes its own grown self: where it stands, else where there is room, else in the warehouse.</summary>
    public Animal? MatureAnimal(Animal baby, WarehouseManager warehouseManager)
    {
        if (!baby.IsBaby || baby.GrownProperties is not { } grown || !Grid.ContainsGridObject(baby)) return null;
        RemoveHabitatObject(baby);
        var (index, hasRoom) = (baby.Area.Index, true);
        if (!Grid.CanPlaceHabitatGridObject(new GridArea(index, grown.Size), ignoreObject: null))
        {
            hasRoom = TryFindSpace(grown.Size, out var islandIndex);
            index = ToLocalIndex(islandIndex);
        }

        var adult = new Animal(baby.SerializeForAdult(), grown, index, baby.ObtainSource, Services, hasRoom ? this : null);
        baby.Release();
        if (hasRoom) AddHabitatObject(adult);
        else warehouseManager.AddHabitatObject(adult, showAddedAnimationPling: true);
        Report(DeedType.AnimalMatured, adult);
        AnimalMaturedEvent?.Invoke(adult);
        return adult;
    }

    /// <summary>Goodbye, and thanks.</summary>
    public void ReleaseAnimal(Animal animal)
    {
        if (!animal.CanBeReleasedToWildlife || !Grid.ContainsGridObject(animal)) return;
        RemoveHabitatObject(animal);
        animal.Release();
        Services.GameStats.AllHabitatGridObjectStats.HandleAnimalReleased(animal.Properties);
        Services.GameState.EarnCurrencies(
            new Currency(CurrencyType.WildlifeToken, animal.SpeciesProperties.WildlifePoints), CurrenciesEarnedReason.ReleaseAnimalToWildlife, new FlyingCurrenciesData(this));
        Report(DeedType.AnimalReleased, animal);
        AnimalReleasedEvent?.Invoke(animal);
    }

    private IEnumerable<HabitatObject> RevealedThings => Grid.AllHabitatObjects.Where(thing => thing.Revealed);

    private GridIndex SmallestCorner => Area.Index - new GridIndex(Area.Size.U - 1, Area.Size.V - 1);

    private static long GetCharm(IEnumerable<HabitatObject> things) => things.Sum(thing => thing.Properties.ProfitPerStack.SumValues);

    private bool IsLimitReached(HabitatGridObjectProperties properties) => properties switch
    {
        // A full home still takes a baby: a family stays together.
        AnimalProperties { IsBaby: true } => AvailableAnimalSlots < 0,
        AnimalProperties => AvailableAnimalSlots < 1,
        // Two balls are no better than one, but a ball and a swing are.
        HabitatObjectProperties { ObjectType: not HabitatObjectType.Decoration } kind =>
            Grid.AllHabitatObjects.Any(other => other.Properties == kind),
        _ => false,
    };

    /// <summary>Every new home comes with one, in its corner.</summary>
    private void PlaceFoodTray()
    {
        var tray = Services.Properties.HabitatGridObjectPropertiesList.AllHabitatObjectProperties.First(kind => kind.ObjectType == HabitatObjectType.FoodTray)!;
        var gridObject = HabitatObjectFactory.DeserializeHabitatObject(
            new StorageDictionary(), tray, new GridIndex(Grid.Size.U - tray.Size.U, tray.Size.V - 1), GridObjectObtainSource.Initial, Services, this);
        gridObject.RevealWithoutCrate();
        AddHabitatObject(gridObject);
    }
}
