/*
 * Turns a wish rule into the subject of a wish, by looking at what the shop offers and what stands
 * in the park at that moment. Choose is the way in: the rule's kind may name a finder, which gets
 * this object and the rule's target and returns ranked candidates; without one, the subject is
 * drawn from the rule's own lists. Candidates that another wish has taken drop out, one of the
 * lowest rank is picked at random, and Narrow strips it down to what the rule wants to say.
 * Nothing is remembered between calls, so a new look follows each change of level, park or limits.
 */
namespace Brambleholt.Quests;

/// <summary>Something to wish for.</summary>
/// <param name="Rank">What most needs it comes with the lowest number.</param>
public readonly record struct WishCandidate(QuestSubject Subject, int Rank);

/// <summary>
/// Looks through the park and the shop for what a rule could ask for: nobody wishes for what can't be had, for what stands there
/// already, or for an animal without a home.
/// </summary>
public sealed class WishCandidates(WishDependencies dependencies)
{
    /// <param name="isTaken">Another wish asks for it.</param>
    /// <returns>None when there is nothing to ask for.</returns>
    public QuestSubject? Choose(WishRuleProperties rule, Func<QuestSubject, bool> isTaken) =>
        ChooseAnywhere(rule, subject => isTaken(subject with { Island = rule.Target.Island })) is { } subject ? subject with { Island = rule.Target.Island } : null;

    /// <summary>
    /// Returns null only if a finder exists and leaves no candidate. The island is missing from the
    /// result, and Choose adds it both here and before it asks isTaken, so that wishes are compared
    /// with their island.
    /// </summary>
    private QuestSubject? ChooseAnywhere(WishRuleProperties rule, Func<QuestSubject, bool> isTaken)
    {
        var (target, allowed) = (rule.Target, rule.Target.AllowedTargets);
        if (WishKinds.Get(rule.Type).Candidates is not { } find) return ChooseFromLists(rule, allowed);
        // The narrowed subject is compared, not the candidate itself, because that is what the
        // other wish holds. If a rule names only the building type, a wish for that type rules out
        // all candidates of the type. ToArray runs the finder's query once; the steps below read
        // the result several times.
        var found = find(this, target).Where(candidate => !isTaken(Narrow(candidate.Subject, allowed))).ToArray();
        if (found.Length == 0) return null;
        // Here the candidates only prove that there is something to be had. The subject comes from
        // the rule's lists and names no particular building or animal.
        if (allowed.HasFlag(WishTargets.Any)) return PickOptions(target);
        // Lowest rank first, then chance: of the ranks 0, 0 and 2, one of the first two is picked.
        // What the ranks mean is up to the finder, so they compare only within one search.
        var best = found.Min(candidate => candidate.Rank);
        return Narrow(found.Where(candidate => candidate.Rank == best).ToArray().PickRandom().Subject, allowed);
    }

    /// <summary>
    /// Serves kinds that have no finder. Each property needs both its flag and an option in its
    /// list; otherwise it stays null and the wish leaves it open.
    /// </summary>
    private static QuestSubject ChooseFromLists(WishRuleProperties rule, WishTargets allowed)
    {
        var options = PickOptions(rule.Target);
        return new QuestSubject
        {
            BuildingType = allowed.HasFlag(WishTargets.SpecificBuildingType) ? options.BuildingType : null,
            DecorationType = allowed.HasFlag(WishTargets.SpecificDecorationType) ? options.DecorationType : null,
            Gender = allowed.HasFlag(WishTargets.SpecificAnimalGender) ? options.Gender : null,
            Age = allowed.HasFlag(WishTargets.SpecificAnimalAge) ? options.Age : null,
            HabitatObjectType = allowed.HasFlag(WishTargets.SpecificHabitatObjectType) ? options.HabitatObjectType : null,
            BiomeType = allowed.HasFlag(WishTargets.SpecificBiomeType) ? options.BiomeType : null,
            Currency = allowed.HasFlag(WishTargets.SpecificCurrencyType) ? options.Currency : null,
            Rarity = allowed.HasFlag(WishTargets.SpecificRarity) ? options.Rarity : null,
        };
    }

    /// <summary>
    /// Draws from each list on its own, so the properties aren't matched to one another.
    /// </summary>
    private static QuestSubject PickOptions(WishTargetProperties target)
    {
        return new QuestSubject
        {
            BuildingType = Pick<BuildingType>("targetBuildingTypes"),
            DecorationType = Pick<DecorationType>("targetDecorationTypes"),
            Gender = Pick<AnimalGender>("targetAnimalGenders"),
            Age = Pick<AnimalAge>("targetAnimalAges"),
            HabitatObjectType = Pick<HabitatObjectType>("targetHabitatObjectTypes"),
            BiomeType = Pick<HabitatBiomeType>("targetBiomeTypes"),
            Currency = Pick<CurrencyType>("targetCurrencyTypes"),
            Rarity = Pick<Rarity>("targetRarities"),
        };

        // An empty list gives null, which leaves the property open, and keeps PickRandom from
        // being called without options.
        T? Pick<T>(string key) where T : struct => target.GetOptions<T>(key) is { Count: > 0 } options ? options.PickRandom() : null;
    }

    /// <summary>Says no more of the chosen one than the rule wants.</summary>
    private static QuestSubject Narrow(QuestSubject chosen, WishTargets allowed) => new()
    {
        Building = allowed.HasFlag(WishTargets.SpecificTarget) ? chosen.Building : null,
        BuildingType = allowed.HasFlag(WishTargets.SpecificBuildingType) ? chosen.Building?.BuildingType : null,
        DecorationType = allowed.HasFlag(WishTargets.SpecificDecorationType) ? (chosen.Building as DecorationBuildingProperties)?.DecorationType : null,
        Species = allowed.HasFlag(WishTargets.SpecificSpeciesTarget) ? chosen.AnySpecies : null,
        Animal = allowed.HasFlag(WishTargets.SpecificAnimalTarget) ? chosen.Animal : null,
        Gender = allowed.HasFlag(WishTargets.SpecificAnimalGender) ? chosen.Animal?.Gender : null,
        Age = allowed.HasFlag(WishTargets.SpecificAnimalAge) ? chosen.Animal?.Age : null,
        HabitatObject = allowed.HasFlag(WishTargets.SpecificTarget) ? chosen.HabitatObject : null,
        HabitatObjectType = allowed.HasFlag(WishTargets.SpecificHabitatObjectType) ? chosen.HabitatObject?.ObjectType : null,
        BiomeType = allowed.HasFlag(WishTargets.SpecificBiomeType) ? chosen.AnySpecies?.BiomeType ?? chosen.HabitatObject?.BiomeType : null,
        Rarity = allowed.HasFlag(WishTargets.SpecificRarity) ? chosen.Building?.BuildingRarity ?? chosen.AnySpecies?.Rarity ?? chosen.HabitatObject?.Rarity : null,
    };

    /// <summary>
    /// An empty list sets no limit: without "targetRarities" each rarity passes, with one entry
    /// only that one does.
    /// </summary>
    private static bool Allows<T>(WishTargetProperties target, string key, T value) => target.GetOptions<T>(key) is var options && (options.Count == 0 || options.Contains(value));

    /// <summary>
    /// The rank is the number owned, so what the player hasn't got yet comes first: with 0 mills
    /// and 3 barns, the mill wins. IsUniqueContentOnly leaves only those with 0. As soon as
    /// decoration types are listed, buildings that aren't decorations drop out.
    /// </summary>
    public IEnumerable<WishCandidate> FindBuildings(WishTargetProperties target) =>
        from building in dependencies.Properties.BuildingPropertiesList.GetBuildings(GridObjectAvailability.Shop, BuildingType.AllBuildings)
        where building.IsUnlocked(Level) && !dependencies.BuildingsManager.IsBuildingLimitReached(building)
            && Allows(target, "targetBuildingTypes", building.BuildingType) && Allows(target, "targetRarities", building.BuildingRarity)
            && (target.GetOptions<DecorationType>("targetDecorationTypes").Count == 0
                || building is DecorationBuildingProperties decoration
                    && Allows(target, "targetDecorationTypes", decoration.DecorationType))
        let owned = dependencies.BuildingsManager.GetTotalBuildingCount(building)
        where !target.IsUniqueContentOnly || owned == 0
        select new WishCandidate(new QuestSubject { Building = building }, owned);

    /// <summary>
    /// The rank is the level, so the least upgraded comes first. Both bounds are included: with 2
    /// and 4, levels 2, 3 and 4 fit, provided the building can still rise. Each standing building
    /// is a candidate of its own, even if several share their properties.
    /// </summary>
    public IEnumerable<WishCandidate> FindUpgrades(WishTargetProperties target) =>
        from building in FindStanding<FacilityBuilding>(target)
        where building.IsActive && building.Level < building.UpgradeModule.MaxLevel && building.Level >= target.MinBuildingLevel && building.Level <= target.MaxBuildingLevel
            && Allows(target, "targetBuildingTypes", building.BuildingProperties.BuildingType) && Allows(target, "targetRarities", building.Rarity)
        select new WishCandidate(new QuestSubject { Building = building.BuildingProperties }, building.Level);

    /// <summary>Those for whom there is room already come first.</summary>
    public IEnumerable<WishCandidate> FindAnimals(WishTargetProperties target) =>
        from animal in dependencies.Properties.HabitatGridObjectPropertiesList.GetHabitatGridObjects<AnimalProperties>(GridObjectAvailability.Shop)
        where animal.IsUnlocked(Level) && !dependencies.HabitatGridObjectsManager.IsObjectLimitReached(animal)
            && !HasOnlyRoomForBabies(animal.SpeciesProperties)
            && Allows(target, "targetAnimalGenders", animal.Gender)
            && Allows(target, "targetAnimalAges", animal.Age)
            && Fits(target, animal.SpeciesProperties)
        select new WishCandidate(new QuestSubject { Animal = animal }, HasHome(animal, target) ? 0 : 1);

    /// <summary>
    /// Unlike an animal, which without a place merely ranks lower, a thing needs a home that can
    /// take it now. All share rank 0, so chance alone decides.
    /// </summary>
    public IEnumerable<WishCandidate> FindThings(WishTargetProperties target) =>
        from thing in dependencies.Properties.HabitatGridObjectPropertiesList.GetHabitatGridObjects<HabitatObjectProperties>(GridObjectAvailability.Shop)
        where thing.IsUnlocked(Level) && !dependencies.HabitatGridObjectsManager.IsObjectLimitReached(thing) && HasHome(thing, target)
            && Allows(target, "targetHabitatObjectTypes", thing.ObjectType) && Allows(target, "targetBiomeTypes", thing.BiomeType) && Allows(target, "targetRarities", thing.Rarity)
        select new WishCandidate(new QuestSubject { HabitatObject = thing }, 0);

    /// <summary>
    /// Asks about species that already live here, and needs an animal that has been revealed. Two
    /// homes of the same species give two candidates, which doubles its chance.
    /// </summary>
    public IEnumerable<WishCandidate> FindHomes(WishTargetProperties target) =>
        from home in FindStanding<HabitatBuilding>(target)
        where home.Grid.HasRevealedAnimal && home.CurrentSpecies is { } species && Fits(target, species)
        select new WishCandidate(new QuestSubject { Species = home.CurrentSpecies }, 0);

    /// <summary>
    /// CanHaveBabies stands first because the later conditions use CurrentSpecies without checking
    /// it for null. The breeding center may stand on another island than the home, but it must be
    /// active. IsUniqueContentOnly keeps just the species that haven't been bred yet.
    /// </summary>
    public IEnumerable<WishCandidate> FindCouples(WishTargetProperties target) =>
        from home in FindStanding<HabitatBuilding>(target)
        where CanHaveBabies(home)
            && dependencies.IslandsManager.FindBuildings<Building>(building => building.IsActive && building.BuildingProperties.BuildingType == BuildingType.BreedingCenter).Any()
            && Fits(target, home.CurrentSpecies!) && (!target.IsUniqueContentOnly || dependencies.GameStats.AllHabitatGridObjectStats.GetBreedCount(home.CurrentSpecies).Value == 0)
        select new WishCandidate(new QuestSubject { Species = home.CurrentSpecies }, 0);

    /// <summary>Some such pair isn't too old for another family, and its babies don't wait for a level.</summary>
    public bool CanBeBorn(QuestSubject about) => dependencies.IslandsManager.FindBuildings<HabitatBuilding>(home => about.Fits(home) && CanHaveBabies(home)).Any();

    /// <summary>Whoever has shown the way to everybody today is asked again tomorrow.</summary>
    public IEnumerable<WishCandidate> FindLostGuests() => dependencies.VisitorQuestManager.HasReachedQuestLimit ? [] : [new WishCandidate(QuestSubject.Anything, 0)];

    /// <summary>Flowers take hours to get thirsty: only as many are asked for as can be watered now.</summary>
    public IEnumerable<WishCandidate> FindThirstyBeds(WishTargetProperties target) =>
        dependencies.IslandsManager.FindBuildings<SpecialDecorationBuilding>(static bed => bed.IsActive && bed.DeteriorationModule.IsSuspended).Count() >= target.GetAmount(Level)
            ? [new WishCandidate(QuestSubject.Anything, 0)]
            : [];

    private int Level => dependencies.GameState.Level;

    /// <summary>
    /// One baby unlocked at the current level is enough. A home with a couple is taken to have a
    /// species, hence no null check; HasCouple must be asked first. FindCouples and CanBeBorn share
    /// this test, so a change here alters both what is wished for and what counts as possible.
    /// </summary>
    private bool CanHaveBabies(HabitatBuilding home) => home.Grid.HasCouple && home.CurrentSpecies!.GetBreedingOptions().Any(baby => baby.IsUnlocked(Level));

    /// <summary>
    /// A target without an island searches all of them.
    /// </summary>
    private IEnumerable<T> FindStanding<T>(WishTargetProperties target) where T : Building =>
        dependencies.IslandsManager.FindBuildings<T>(building => target.Island is null || building.IslandId == target.Island);

    /// <summary>
    /// Only homes on the target's island count. FindAnimals uses the answer for the rank,
    /// FindThings to leave a thing out.
    /// </summary>
    private bool HasHome(HabitatGridObjectProperties resident, WishTargetProperties target) =>
        FindStanding<HabitatBuilding>(target).Any(home => home.CanPlaceHabitatGridObject(resident, gridObject: null, out _));

    /// <summary>The last place at home isn't for sale: whoever waits for a baby must be able to bring it home.</summary>
    private bool HasOnlyRoomForBabies(SpeciesProperties species)
    {
        // Looks on all islands, whatever the target says.
        var homes = dependencies.IslandsManager.FindBuildings<HabitatBuilding>(home => home.CurrentSpecies == species).ToArray();
        // The length has to be checked, since TrueForAll is true for an empty array and a species
        // without a home could then not be wished for at all. Homes with 1 and 0 free places hold
        // the animal back; with 1 and 2 it may be asked for.
        return homes.Length > 0 && Array.TrueForAll(homes, static home => home.AvailableAnimalSlots <= 1);
    }

    /// <summary>
    /// Shared by the finders for animals, homes and couples, so that all three read the rule's
    /// biomes and rarities alike.
    /// </summary>
    private static bool Fits(WishTargetProperties target, SpeciesProperties species) =>
        Allows(target, "targetBiomeTypes", species.BiomeType) && Allows(target, "targetRarities", species.Rarity);
}
