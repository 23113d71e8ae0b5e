/*
 * Supplies the rows that tie quest types about animals, and about the things in their homes, to a
 * count, a text and a way. A count looks at what lives or stands in the park now, follows a
 * running statistic, or adds up recorded deeds. A way is a chain of steps joined by ||, so the
 * first step that returns true ends it and the order of steps is the order of preference. The
 * chains lean on one another: hearts fall back to feeding, feeding to getting a new animal, that
 * to the nursery, and the nursery to the shop. Nothing is stored here; the sources, the subject
 * and the guide are passed in.
 */
using static Brambleholt.Quests.QuestWords;

namespace Brambleholt.Quests;

public static partial class QuestKinds
{
    /// <summary>
    /// The lambdas run only when a quest is counted, worded or shown. A count is null when the
    /// subject lacks what the row needs, such as a currency or a type of habitat object, and the
    /// words of that row then use the same value with "!". So ask for the count first and leave the
    /// text alone when it is null. Where the wording depends on the subject, as for a baby of any
    /// gender, the key is chosen inside the lambda.
    /// </summary>
    private static IEnumerable<(QuestType Type, QuestKind Kind)> OfAnimals() =>
    [
        (QuestType.HaveTotalAnimals, new(
            (from, about) => from.Living<Animal>(animal => about.Fits(animal.Properties)), Says("x_in_zoo", Animals), about => guide => GoToNewAnimal(guide, about))),
        (QuestType.AddAnimal, new(
            (from, about) => from.Of(from.Stats.AllHabitatGridObjectStats.GetAddedAnimals(new AnimalFilter(null, about.Gender, about.Age))),
            Says("add_x", Animals),
            about => guide => GoToNewAnimal(guide, about))),
        (QuestType.AddSpecificAnimal, OfSpecies(
            (from, about) => from.Of(from.Stats.AllHabitatGridObjectStats.GetAddedAnimals(new AnimalFilter(about.Species, about.Gender, about.Age))),
            Says("add_x_to_y", SpeciesName, Many("habitat")), about => guide => GoToNewAnimal(guide, about))),
        (QuestType.FeedAnimals, new(
            (from, _) => from.Of(from.Stats.AllHabitatGridObjectStats.NumberOfTimesAnimalNeedsFulfilled),
            Says("quest_feed_animals"),
            about => guide => GoToHungry(guide, about))),
        (QuestType.FeedSpecificSpecies, OfSpecies(
            (from, about) => from.Of(from.Stats.AllHabitatGridObjectStats.GetFulfillNeedsCountProperty(about.Species!)),
            Says("feed_x", SpeciesName),
            about => guide => GoToHungry(guide, about))),
        (QuestType.ProvideZookeepersToSpecificSpecies, OfSpecies(
            (from, about) => from.Standing<HabitatBuilding>(home => about.Fits(home) && home.ZookeepersModule.IsProvided),
            Says("x_has_y", SpeciesName, Says("zookeeper$1")),
            about => guide => guide.GoTo<HabitatBuilding>(
                    about.Fits, home => !home.ZookeepersModule.IsProvided, _ => guide.Buy(BuildingType.ZookeeperProvider))
                || GoToNewAnimal(guide, about))),
        (QuestType.CollectAppeal, new(
            (from, _) => from.Of(from.Buildings.NumberOfTimesHomesCollected), Says("collect_appeal"), GoToAppeal)),
        (QuestType.CollectProfitFromSpecificSpecies, OfSpecies(
            (from, about) => about.Currency is { } currency
                ? from.Of(from.Stats.CurrenciesEarnedStats.GetTimesSpeciesCurrenciesEarned(about.Species!.FullBaseKey, currency))
                : null,
            Says("collect_x_from_y", Money, SpeciesName), GoToAppeal)),

        (QuestType.BreedAnimals, new(
            (from, about) => from.Of(from.Stats.AllHabitatGridObjectStats.GetBreedCount(gender: about.Gender)),
            (about, amount) => Says(about.Gender is null ? "baby_born_in_zoo" : "breed_baby_x_successfully", Animals)(about, amount),
            _ => GoToNursery,
            Place: BuildingType.BreedingCenter)),
        (QuestType.BreedSpecificSpecies, OfSpecies(
            (from, about) => from.Of(from.Stats.AllHabitatGridObjectStats.GetBreedCount(about.Species, about.Gender)),
            Says("breed_baby_x_successfully", SpeciesName), _ => GoToNursery)),
        (QuestType.StartBreedingAttempt, new(
            (from, _) => from.Of(from.Stats.AllHabitatGridObjectStats.NumberOfBreedingAttempts),
            Says("start_breeding_attempt"),
            _ => GoToNursery,
            Place: BuildingType.BreedingCenter)),
        (QuestType.ReleaseAnimals, new(
            (from, _) => from.Of(from.Stats.AllHabitatGridObjectStats.NumberOfAnimalsReleased), Says("release_an_animal_to_the_wild"),
            _ => static guide => guide.GoTo<HabitatBuilding>(
                static home => FindReadyForTheWild(home) is not null,
                arrived: home => guide.Open(FindReadyForTheWild(home) is { } ready ? new AnimalStatsPopupRequest(ready) : null)) || GoToGrowing(guide))),

        (QuestType.HaveTotalHabitatObjects, new(
            (from, about) => from.Living<HabitatObject>(thing => IsThing(thing, about)), Says("x_in_zoo", Things), about => guide => GoToThings(guide, about))),
        (QuestType.AddHabitatObject, new(
            (from, about) => from.Done(DeedType.HabitatObjectAdded, deed => IsThing(deed.Thing, about)),
            Says("add_x", Things), about => guide => GoToThings(guide, about))),
        (QuestType.ProvideHabitatObjectToSpecificSpecies, OfSpecies(
            (from, about) => about.HabitatObjectType is not { } type ? null
                : from.Living<HabitatObject>(thing => thing.Properties.ObjectType == type && thing.AssignedBuilding?.CurrentSpecies == about.Species),
            Says("x_has_y", Says("x_habitat", SpeciesName), (about, _) => about.HabitatObjectType!.Value.ToLocalizedString(plural: false)),
            about => guide => guide.GoTo<HabitatBuilding>(about.Fits, arrived: _ => GoToThings(guide, about)) || GoToNewAnimal(guide, about))),
    ];

    /// <summary>
    /// Goes from the narrowest wish to the widest: a named thing, then a type, then habitat items
    /// in general. Only the type heeds the amount: 1 gives the singular, 2 the plural.
    /// </summary>
    internal static QuestText Things => (about, amount) => about.HabitatObject is { } thing ? thing.LocalizedName.ToLower(isNoun: true)
        : about.HabitatObjectType is { } type ? Localization.Format(Localization.Key("habitat_x"), type.ToLocalizedString(plural: amount > 1))
        : Localization.Key("habitat_items").ToLower(isNoun: true);

    /// <summary>One that waits in its crate; else where more can be had. Who isn't for sale is born.</summary>
    public static bool GoToNewAnimal(WayFinder guide, QuestSubject about) =>
        GoToCrate<Animal>(guide, animal => about.Fits(animal.Properties))
        || guide.Unpack((HabitatGridObjectProperties stored) => stored is AnimalProperties animal && about.Fits(animal))
        || guide.BuyAnimal(about.Fits)
        || (about.FirstAnimal is { } first && guide.Buy(first))
        || GoToNursery(guide);

    /// <summary>To somebody small who will soon be big; without one, to where they come from.</summary>
    public static bool GoToGrowing(WayFinder guide) => guide.GoTo<HabitatBuilding>(
        static home => FindGrowing(home) is not null, arrived: home => guide.Open(FindGrowing(home) is { } baby ? new AnimalStatsPopupRequest(baby) : null)) || GoToNursery(guide);

    /// <summary>
    /// What the player already has, in a crate or in storage, comes before buying. A named thing is
    /// bought as such; otherwise anything that fits will do. The brackets keep the choice as the
    /// last step of the chain, since ?: binds more loosely than ||.
    /// </summary>
    public static bool GoToThings(WayFinder guide, QuestSubject about) =>
        GoToCrate<HabitatObject>(guide, thing => about.Fits(thing.Properties))
        || guide.Unpack((HabitatGridObjectProperties stored) => stored is HabitatObjectProperties thing && about.Fits(thing))
        || (about.HabitatObject is { } wanted ? guide.Buy(wanted) : guide.BuyHabitatObject(about.Fits));

    /// <summary>Who is hungry comes first, then whoever will be: that is when his hearts are collected.</summary>
    public static bool GoToHungry(WayFinder guide, QuestSubject about) =>
        guide.GoToNext<HabitatBuilding>(about.Fits, GetWait, home =>
        {
            // The state is read again on arrival instead of being taken from GetWait. A home whose
            // hearts are waiting, or that is suspended, opens nothing; the popup with the
            // remaining time is for a fed home that has none yet.
            if (IsHungry(home)) guide.Open(new FeedModePopupRequest());
            else if (home is { IsSuspended: false, ProfitModule: { HasProfitStacks: false, StackingProfitProcess.TimeLeft: var wait } })
                guide.Open(GenericPopupRequest.AllIsWellPopup(home.BuildingProperties, "feeding_time", wait));
        }) || GoToNewAnimal(guide, about);

    /// <summary>
    /// A suspended home doesn't count as hungry, whatever its needs. The pattern also gives false
    /// when there is no needs module.
    /// </summary>
    public static bool IsHungry(HabitatBuilding home) => home is { IsSuspended: false, NeedsModule.IsFulfilled: false };

    /// <summary>
    /// Sorts homes by how soon they want the player, the lowest first. A hungry home gives -1, one
    /// with hearts 0, one with 90 left on its process 90, and a suspended one the largest double,
    /// which puts it last. Hunger must be tested first, or a hungry home with hearts would give 0
    /// instead of -1.
    /// </summary>
    private static double GetWait(HabitatBuilding home) => IsHungry(home) ? -1.0
        : home.IsSuspended ? double.MaxValue
        : home.ProfitModule.HasProfitStacks ? 0.0
        : home.ProfitModule.StackingProfitProcess.TimeLeft;

    /// <summary>Where families are founded; without such a place, to the shop.</summary>
    public static bool GoToNursery(WayFinder guide) =>
        guide.GoTo<BreedingCenterBuilding>(
            best: static nursery => !nursery.IsSuspended && nursery.BreedingModule.HasFreeRoom,
            arrived: nursery => guide.Open(nursery is not { IsActive: true, IsSuspended: false } ? null : new BreedingCenterPopupRequest(nursery.BreedingModule)))
        || guide.Buy(BuildingType.BreedingCenter);

    /// <summary>Where no hearts wait, a meal brings the next.</summary>
    public static Way GoToAppeal(QuestSubject about) => guide =>
        guide.GoTo<HabitatBuilding>(home => about.Fits(home) && home.ProfitModule.HasProfitStacks) || GoToHungry(guide, about);

    /// <summary>
    /// The one with the least time left, so of 300 and 40 the 40 wins; null when nobody is growing.
    /// The filter lets through only animals that have a maturing module, which is what makes the
    /// "!" below it hold.
    /// </summary>
    private static Animal? FindGrowing(HabitatBuilding home) => home.Grid.AllAnimals
        .Where(static animal => animal is { Revealed: true, MaturingModule.CurrentMatureState: MatureState.Timed })
        .MinBy(static animal => animal.MaturingModule!.TimeLeftUntilMature);

    /// <summary>
    /// The first in the order of the grid, or null. The null serves as the test for choosing a home
    /// and is checked again on arrival.
    /// </summary>
    private static Animal? FindReadyForTheWild(HabitatBuilding home) => home.Grid.AllAnimals.FirstOrDefault(static animal => animal.CanBeReleasedToWildlife);

    /// <summary>
    /// Any home with a fitting crate qualifies; one whose crate can be opened now is merely
    /// preferred, so a crate that isn't ready still leads somewhere. Only objects of type T are
    /// looked at.
    /// </summary>
    private static bool GoToCrate<T>(WayFinder guide, Func<T, bool> fits) where T : HabitatBaseObject
    {
        // Used in both conditions below. In the second it is joined with the state inside one Any,
        // so the same crate must both fit and be ready; a ready crate of another species doesn't
        // make a home preferred.
        bool IsWaiting(T thing) => !thing.Revealed && fits(thing);
        return guide.GoTo<HabitatBuilding>(
            home => home.Grid.AllGridObjects.OfType<T>().Any(IsWaiting),
            home => home.Grid.AllGridObjects.OfType<T>().Any(thing => IsWaiting(thing) && thing.CurrentObjectState == ObjectState.ReadyForReveal));
    }

    /// <summary>The tray came with the home.</summary>
    internal static bool IsThing(object? thing, QuestSubject about) =>
        thing is HabitatObject { Properties: { ObjectType: not HabitatObjectType.FoodTray } properties } && about.Fits(properties);

    /// <summary>
    /// Returns null before the inner count runs when no species is named, which is why those counts
    /// may write about.Species! freely. The text and the way are passed on without that check.
    /// </summary>
    private static QuestKind OfSpecies(Func<QuestSources, QuestSubject, QuestCount?> count, QuestText text, Func<QuestSubject, Way> way) =>
        new((from, about) => about.Species is null ? null : count(from, about), text, way);
}
