using System.Diagnostics.CodeAnalysis;

namespace Brambleholt.Habitats;

/// <summary>
/// Leads animals and things to their place in a habitat: shows the first that would have them, lets the player carry them, and
/// buys or moves them when he agrees.
/// </summary>
public sealed class HabitatGridObjectBuilder(Island island, GridTileDependencies services) : IPreviewBuilder<HabitatGridObjectPreview>
{
    private HabitatObjectBuilderRequest? _request;

    public event Action<HabitatGridObjectPreview, bool>? StartBuildingEvent;

    public event Action<HabitatGridObjectPreview>? StopBuildingEvent;

    public event Action<HabitatBaseObject, HabitatBuilding>? FinishBuildingEvent;

    public BuilderMode Mode { get; private set; }

    public HabitatGridObjectPreview? Preview { get; private set; }

    /// <param name="isPlaceChosen">The player has pointed at the tile; otherwise a home that would have it is proposed.</param>
    public void StartBuilding(HabitatObjectBuilderRequest request, GridIndex hintIndex, bool moveCameraToTarget, bool isPlaceChosen = false)
    {
        if (Mode != BuilderMode.Idle) return;
        (Mode, _request) = (request is MoveHabitatObjectBuilderRequest ? BuilderMode.Moving : BuilderMode.Building, request);
        var index = request.HabitatGridObject is { AssignedBuilding: { } home } gridObject ? home.ToIslandIndex(gridObject.Area.Index)
            : isPlaceChosen ? hintIndex
            : FindOpenIndex(request, hintIndex);
        Preview = HabitatGridObjectPreview.Create(request, index, FindHabitat);
        StartBuildingEvent?.Invoke(Preview, moveCameraToTarget);
    }

    /// <summary>Where the preview is, and why it can't stay there.</summary>
    public bool CanPlace([NotNullWhen(true)] out HabitatBuilding? habitat, out PreviewCanPlaceState state)
    {
        (habitat, state) = (null, PreviewCanPlaceState.InValid);
        if (_request is not { } request || Preview is not { } preview) return false;
        habitat = FindHabitat(preview.Area.Index);
        if (habitat is null || !habitat.CanPlaceHabitatGridObject(request.HabitatGridObjectProperties, request.HabitatGridObject, out state)) return false;
        var area = habitat.ToLocalArea(preview.Area);
        if (habitat.Grid.CanPlaceHabitatGridObject(area, request.HabitatGridObject)) return true;
        state = habitat.TryFindSpace(area.Size, out _) ? PreviewCanPlaceState.InValid : PreviewCanPlaceState.NoRoomLeft;
        return false;
    }

    /// <summary>Puts it where the preview is. Where it can't stay, or when it isn't paid for, the player goes on looking.</summary>
    /// <param name="callback">Gets what was placed, or null.</param>
    public void FinishProcess(Action<HabitatBaseObject?>? callback = null)
    {
        if (!CanPlace(out var habitat, out _))
        {
            callback?.Invoke(null);
            return;
        }

        var (request, preview) = (_request!, Preview!);
        var area = habitat.ToLocalArea(preview.Area);
        if (request.HabitatGridObject is { } gridObject)
        {
            ApplyFlip(gridObject, preview, habitat);
            Move(gridObject, habitat, area.Index);
            Complete(request, gridObject, habitat);
            callback?.Invoke(gridObject);
        }
        else if (request.IsInstantBuild)
        {
            Buy();
        }
        else
        {
            services.CraneManager.CheckCraneAvailable(Buy);
        }

        void Buy()
        {
            // The place may have been taken while a crane was hired.
            var isFree = habitat.CanPlaceHabitatGridObject(request.HabitatGridObjectProperties, null, out _) && habitat.Grid.CanPlaceHabitatGridObject(area, null);
            if (!isFree || !IsPaid())
            {
                callback?.Invoke(null);
                return;
            }

            var bought = HabitatObjectFactory.DeserializeHabitatObject(
                new StorageDictionary(), request.HabitatGridObjectProperties, area.Index, request.ObtainSource, services, habitat);
            ApplyFlip(bought, preview, habitat);
            bought.TryStartPreparingReveal(request.IsInstantBuild);
            habitat.AddHabitatObject(bought);
            Complete(request, bought, habitat);
            callback?.Invoke(bought);
        }

        bool IsPaid() => request.Price.IsEmpty() || services.GameState.SpendCurrencies(request.Price, GetSpentReason(request), () => FinishProcess(callback));
    }

    public void CancelProcess()
    {
        if (Mode == BuilderMode.Idle) return;
        var preview = Preview!;
        (Mode, _request, Preview) = (BuilderMode.Idle, null, null);
        StopBuildingEvent?.Invoke(preview);
    }

    /// <summary>
    /// First where the wish came from. Animals go to their own kind, then to the home where there is most room; things go where somebody
    /// will use them, a sleeping hut to the pair that lacks nothing else and was announced last. Among equals it is the one nearest to where the player looks.
    /// </summary>
    public HabitatBuilding? FindHome(HabitatGridObjectProperties properties, GridIndex hintIndex, HabitatBaseObject? gridObject = null, Building? originator = null) =>
        island.FindBuildings<HabitatBuilding>(habitat => habitat.CanPlaceHabitatGridObject(properties, gridObject, out _))
            .OrderByDescending(habitat => habitat == originator)
            .ThenByDescending(habitat => properties is AnimalProperties animal ? habitat.CurrentSpecies == animal.SpeciesProperties : habitat.CurrentSpecies is not null)
            .ThenByDescending(habitat => properties is HabitatObjectProperties { RequiredForBreeding: true } ? FindLevelOfWaitingPair(habitat) : 0)
            .ThenBy(habitat => properties is AnimalProperties ? habitat.Grid.AllGridObjects.Count : 0)
            .ThenBy(habitat => hintIndex.DistanceSquaredTo(new GridIndex(habitat.Area.Center)))
            .FirstOrDefault(habitat => habitat.TryFindSpace(properties.Size, out _));

    private HabitatBuilding? FindHabitat(GridIndex index) => island.FindBuildings<HabitatBuilding>(habitat => habitat.Area.IsWithinBounds(index)).FirstOrDefault();

    /// <summary>At which it heard that it may have babies; 0 for whoever doesn't wait for a hut.</summary>
    private int FindLevelOfWaitingPair(HabitatBuilding home) => home.Grid.AllAnimals
        .Select(animal => BreedingOpportunity.Find(home, animal, services.GameState.Level) is { Status: BreedingStatus.NoSleepingHut } pair ? pair.UnlockLevel : 0)
        .DefaultIfEmpty()
        .Max();

    private static CurrenciesSpentReason GetSpentReason(HabitatObjectBuilderRequest request) =>
        request.HabitatGridObjectProperties is AnimalProperties ? CurrenciesSpentReason.AdoptHabitatAnimal : CurrenciesSpentReason.ConstructHabitatObject;

    private static void Move(HabitatBaseObject gridObject, HabitatBuilding habitat, GridIndex index)
    {
        if (gridObject.AssignedBuilding == habitat)
        {
            habitat.MoveHabitatObject(gridObject, index);
            return;
        }

        gridObject.AssignedBuilding?.RemoveHabitatObject(gridObject);
        gridObject.MoveTo(index);
        habitat.AddHabitatObject(gridObject);
    }

    /// <summary>It goes on looking to where it was turned, whichever way its home is turned.</summary>
    private static void ApplyFlip(HabitatBaseObject gridObject, HabitatGridObjectPreview preview, HabitatBuilding habitat)
    {
        switch (gridObject, preview)
        {
            case (Animal animal, AnimalGridObjectPreview { LookDirection: var direction }):
                animal.Look(habitat.IsFlipped ? direction.GetFlipped() : direction);
                break;
            case (HabitatObject habitatObject, HabitatObjectPreview { IsFlipped: var isFlipped }):
                habitatObject.Flip(isFlipped != habitat.IsFlipped);
                break;
        }
    }

    private void Complete(HabitatObjectBuilderRequest request, HabitatBaseObject gridObject, HabitatBuilding habitat)
    {
        request.OnHabitatObjectBuilt(gridObject);
        FinishBuildingEvent?.Invoke(gridObject, habitat);
        CancelProcess();
    }

    private GridIndex FindOpenIndex(HabitatObjectBuilderRequest request, GridIndex hintIndex) =>
        FindHome(request.HabitatGridObjectProperties, hintIndex, request.HabitatGridObject, request.RequestOriginator) is { } home
        && home.TryFindSpace(request.HabitatGridObjectProperties.Size, out var index)
            ? index
            : hintIndex;
}
