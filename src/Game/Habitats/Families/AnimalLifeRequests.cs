namespace Brambleholt.Habitats;

/// <summary>Childhood is over: shall it grow up, or stay small a little longer?</summary>
public sealed class AnimalMaturesPopupRequest(Animal animal) : PopupRequest(hiddenHudRegions: HUDRegionFlags.All)
{
    /// <summary>Not so after a potion: then it just does.</summary>
    private readonly bool _needsWord = animal.MaturingModule is { WantsToGrowUp: true };

    public Animal Animal => animal;

    /// <summary>It may have grown up, moved out, or been told to stay small before its turn came.</summary>
    public override bool IsValid =>
        animal is { IsBaby: true, AssignedBuilding: not null } && (!_needsWord || animal.MaturingModule is { WantsToGrowUp: true });

    public override bool ShowsTheEnd => true;
}

/// <summary>Several want to grow up. They may all at once, or each as the player likes.</summary>
public sealed class AnimalsMaturePopupRequest(IEnumerable<Animal> animals) : PopupRequest(hiddenHudRegions: HUDRegionFlags.All)
{
    private readonly AnimalMaturesPopupRequest[] _questions = [.. animals.Select(static animal => new AnimalMaturesPopupRequest(animal))];

    /// <summary>Some may have been asked one by one before their turn came.</summary>
    public IEnumerable<Animal> Animals => _questions.Where(static question => question.IsValid).Select(static question => question.Animal);

    public override bool IsValid => Animals.Any();

    public override bool ShowsTheEnd => true;

    /// <summary>Asks about everybody in the park whose childhood is over, whichever home was touched.</summary>
    public static PopupRequest? Ask(IslandsManager islands)
    {
        Animal[] animals = [.. islands.FindBuildings<HabitatBuilding>().SelectMany(static home => home.WhoWantsToGrowUp)];
        return animals.Length switch
        {
            0 => null,
            1 => new AnimalMaturesPopupRequest(animals[0]),
            _ => new AnimalsMaturePopupRequest(animals),
        };
    }

    /// <summary>Whoever comes home again before he was asked is asked once, about all of them.</summary>
    public static void AskLater(PopupManager popups, IslandsManager islands)
    {
        foreach (var old in popups.News.Where(static news => news is AnimalsMaturePopupRequest or AnimalMaturesPopupRequest).ToArray()) popups.RemovePopupRequest(old);
        popups.TellLater(Ask(islands));
    }
}

/// <summary>Enough families for one life.</summary>
public sealed class AnimalHasRetiredPopupRequest(Animal animal) : PopupRequest(enqueue: true, dismissable: false, hiddenHudRegions: HUDRegionFlags.All)
{
    public Animal Animal => animal;
}

/// <summary>From now on there may be babies of a kind that lives in the park.</summary>
public sealed class AnimalBreedingUnlockedPopupRequest(AnimalProperties baby, AllHabitatGridObjectStats stats)
    : PopupRequest(enqueue: true, dismissable: false, hiddenHudRegions: HUDRegionFlags.All)
{
    public AnimalProperties Baby => baby;

    /// <summary>It may be told minutes later: who has had a baby by then knows.</summary>
    public override bool IsValid => stats.GetBreedCount(baby.SpeciesProperties).Value == 0;
}

/// <summary>Nobody is sent away by mistake.</summary>
public sealed class AnimalReleaseToWildlifePopupRequest(Animal animal) : PopupRequest(hiddenHudRegions: HUDRegionFlags.All)
{
    public Animal Animal => animal;

    public override bool IsValid => animal.CanBeReleasedToWildlife;
}

/// <summary>Somebody of a kind, to be looked at from all sides.</summary>
public sealed class AnimalPreviewPopupRequest(AnimalProperties animal) : PopupRequest(hiddenHudRegions: HUDRegionFlags.All)
{
    public AnimalProperties Animal => animal;
}
