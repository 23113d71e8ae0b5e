/*
 * Maps objective types to the delegates that make them work as wishes: counting, wording, voice,
 * way, candidates and sign. WishManager reaches an entry through Get and reads from it what it
 * needs, such as Twins or CanComeTrue. The table is built once and its lambdas keep no state, so
 * park, subject and guide come in with each call. Entries that count what stands or lives in the
 * park set IsTotal; those that count deeds or a statistic don't. The private helpers hold choices
 * that several entries share, and those for voices look at the park anew whenever they are asked.
 */
using static Brambleholt.Quests.QuestWords;
using static Brambleholt.Quests.WishWords;

namespace Brambleholt.Quests;

/// <summary>Every kind of wish. A new one is an entry here, and a rule or a first step that asks for it.</summary>
public static class WishKinds
{
    /// <summary>
    /// The casts of deed.Thing rest on the deed type beside them: BuildingBuilt and
    /// BuildingUpgraded must carry a Building, AnimalAdded and AnimalBred an Animal, AnimalsFed a
    /// HabitatBuilding, or counting throws. Each Way that joins steps with || stops at the first
    /// that returns true, so the order is the order of preference: an upgrade is sought before a
    /// new building. Lambdas that use about inside a second lambda return a fresh guide function
    /// per subject. A key entered twice would silently keep the later entry, since these are
    /// indexer assignments.
    /// </summary>
    private static readonly Dictionary<ObjectiveType, WishKind> All = new()
    {
        [ObjectiveType.BuildBuilding] = new()
        {
            Count = (from, about) => from.Done(DeedType.BuildingBuilt, deed => about.Fits(((Building)deed.Thing!).BuildingProperties)),
            IsTotal = false,
            Text = WishWords.Build,
            Voice = static (_, about) => GetVoiceForBuildings(about),
            Way = about => guide => GoToNewBuilding(guide, about),
            Candidates = static (park, target) => park.FindBuildings(target),
            Sign = GetSignForBuildings,
            Twins = [],
        },
        [ObjectiveType.TotalBuildings] = new()
        {
            Count = (from, about) => from.Standing<Building>(building => about.Fits(building.BuildingProperties)),
            IsTotal = true,
            Text = Says("x_in_zoo", Buildings),
            Voice = static (_, about) => GetVoiceForBuildings(about),
            Way = about => guide => GoToNewBuilding(guide, about),
            Candidates = null,
            Sign = GetSignForBuildings,
            Twins = [],
        },
        [ObjectiveType.UpgradeBuilding] = new()
        {
            Count = (from, about) => from.Done(DeedType.BuildingUpgraded, deed => IsUpgrade((Building)deed.Thing!, about)),
            IsTotal = false,
            Text = Upgrade,
            Voice = static (park, about) => Has<Building>(park, building => about.Fits(building.BuildingProperties)) ? "wish_voice_better" : "wish_voice_useful",
            Way = about => guide =>
                QuestKinds.GoToUpgrade(guide, building => about.Fits(building.BuildingProperties) && (about.UpgradeLevel == 0 || building.Level < about.UpgradeLevel))
                || GoToNewBuilding(guide, about),
            Candidates = static (park, target) => park.FindUpgrades(target),
            Sign = static _ => "ui/sign/upgrade",
            Twins = [QuestType.UpgradeFacilities],
        },
        [ObjectiveType.AddAnimal] = new()
        {
            Count = (from, about) => from.Done(DeedType.AnimalAdded, deed => about.Fits(((Animal)deed.Thing!).Properties)),
            IsTotal = false,
            Text = Says("add_x", WishWords.Animals),
            Voice = static (_, _) => "wish_voice_company",
            Way = about => guide => QuestKinds.GoToNewAnimal(guide, about),
            Candidates = static (park, target) => park.FindAnimals(target),
            Sign = static _ => "ui/sign/paw",
            Twins = [QuestType.AddAnimal, QuestType.AddSpecificAnimal, QuestType.HaveTotalAnimals],
        },
        [ObjectiveType.TotalAnimals] = new()
        {
            Count = (from, about) => from.Living<Animal>(animal => about.Fits(animal.Properties)),
            IsTotal = true,
            Text = Says("x_in_zoo", WishWords.Animals),
            Voice = static (_, _) => "wish_voice_company",
            Way = about => guide => QuestKinds.GoToNewAnimal(guide, about),
            Candidates = null,
            Sign = static _ => "ui/sign/paw",
            Twins = [QuestType.AddAnimal, QuestType.AddSpecificAnimal, QuestType.HaveTotalAnimals],
        },
        [ObjectiveType.BreedAnimal] = new()
        {
            Count = (from, about) => from.Done(DeedType.AnimalBred, deed => about.Fits(((Animal)deed.Thing!).Properties)),
            IsTotal = false,
            Text = Says("breed_x", WishWords.Animals),
            Voice = static (park, about) => Has<HabitatBuilding>(park, home => about.Fits(home) && home.Grid.HasCouple) ? "wish_voice_love" : "wish_voice_company",
            Way = static _ => QuestKinds.GoToNursery,
            Candidates = static (park, target) => park.FindCouples(target),
            Sign = static _ => "ui/sign/paw",
            Twins = [QuestType.BreedAnimals, QuestType.BreedSpecificSpecies, QuestType.StartBreedingAttempt],
            ShownAge = AnimalAge.Baby,
            IsUnlocked = static park => IsOfferedNow(park, BuildingType.BreedingCenter),
            CanComeTrue = static (park, about) => park.CanBeBorn(about),
        },
        [ObjectiveType.FeedAnimal] = new()
        {
            Count = (from, about) => from.Done(DeedType.AnimalsFed, deed => about.Fits((HabitatBuilding)deed.Thing!)),
            IsTotal = false,
            Text = Says("feed_x", WishWords.Animals),
            Voice = static (park, about) => GetVoiceOfAnimals(park, about, QuestKinds.IsHungry, "wish_voice_hungry"),
            Way = about => guide => QuestKinds.GoToHungry(guide, about),
            Candidates = static (park, target) => park.FindHomes(target),
            Sign = static _ => "ui/sign/foodtray",
            Twins = [QuestType.FeedAnimals, QuestType.FeedSpecificSpecies],
        },
        [ObjectiveType.AddHabitatObject] = new()
        {
            Count = (from, about) => from.Done(DeedType.HabitatObjectAdded, deed => QuestKinds.IsThing(deed.Thing, about)),
            IsTotal = false,
            Text = Says("add_x", Things),
            Voice = static (_, _) => "wish_voice_cosy",
            Way = about => guide => QuestKinds.GoToThings(guide, about),
            Candidates = static (park, target) => park.FindThings(target),
            Sign = static _ => "ui/sign/toy",
            Twins = [QuestType.AddHabitatObject, QuestType.HaveTotalHabitatObjects],
        },
        [ObjectiveType.TotalHabitatObjects] = new()
        {
            Count = (from, about) => from.Living<HabitatObject>(thing => QuestKinds.IsThing(thing, about)),
            IsTotal = true,
            Text = Says("x_in_zoo", Things),
            Voice = static (_, _) => "wish_voice_cosy",
            Way = about => guide => QuestKinds.GoToThings(guide, about),
            Candidates = null,
            Sign = static _ => "ui/sign/toy",
            Twins = [QuestType.AddHabitatObject, QuestType.HaveTotalHabitatObjects],
        },
        [ObjectiveType.CollectFacilityProfit] = new()
        {
            Count = (from, about) => Collected(from, about, GetProduct(about), thing => thing is FacilityBuilding building
                ? about.Fits(building.BuildingProperties)
                : thing is ZooEntranceLevelsProfitBuildingModule && about.Building is null),
            IsTotal = false,
            Text = static (about, amount) => Collect(about, GetProduct(about), amount),
            Voice = static (park, about) =>
                Has<FacilityBuilding>(park, shop => IsMeant(shop, about) && shop.ProfitModule.IsFull) ? "wish_voice_till" : WishVoices.NothingToSay,
            Way = about => guide => QuestKinds.GoToTill(guide, building => building.ProfitModule.HasProfitStacks && IsMeant(building, about))
                || about.Building is null && guide.GoTo<ZooEntranceBuilding>(static gate => gate.LevelsProfitModule.HasProfitStacks)
                || QuestKinds.GoToTill(guide, building => IsMeant(building, about))
                || GoToNewBuilding(guide, about),
            Candidates = null,
            Sign = static _ => "currency/Cash",
            Twins = [QuestType.CollectProfit],
        },
        [ObjectiveType.CollectHabitatProfit] = new()
        {
            Count = (from, about) => Collected(from, about, about.Currency ?? CurrencyType.Appeal, thing => thing is HabitatBuilding home && about.Fits(home)),
            IsTotal = false,
            Text = static (about, amount) => Collect(about, about.Currency ?? CurrencyType.Appeal, amount),
            Voice = static (park, about) => GetVoiceOfAnimals(park, about, static home => home.ProfitModule.HasProfitStacks, "wish_voice_heart"),
            Way = QuestKinds.GoToAppeal,
            Candidates = static (park, target) => park.FindHomes(target),
            Sign = static _ => "currency/Appeal",
            Twins = [QuestType.CollectAppeal],
        },
        [ObjectiveType.GuideVisitors] = new()
        {
            Count = static (from, _) => from.Of(from.Stats.IslandsStats.NumberOfVisitorsGuided),
            IsTotal = false,
            Text = Says("guide_visitors_successfully"),
            Voice = static (park, _) => park.CurrentIsland?.WalkerSpawnerManager.FindWalkers<GuestWalker>(static guest => guest.VisitorQuest is not null).Count > 0
                ? "wish_voice_lost"
                : WishVoices.NothingToSay,
            Way = static _ => QuestKinds.GoToLostGuest,
            Candidates = static (park, _) => park.FindLostGuests(),
            Sign = static _ => "ui/sign/signpost",
            Twins = [QuestType.GuideVisitors],
            IsUnlocked = static park => park.GameState.Level >= park.Properties.VisitorQuestManagerProperties.UnlockLevel,
        },
        [ObjectiveType.WaterFlowers] = new()
        {
            Count = static (from, _) => from.Done(DeedType.FlowersWatered),
            IsTotal = false,
            Text = Says("quest_water_flowers"),
            Voice = static (park, _) => Has<SpecialDecorationBuilding>(park, static bed => bed.DeteriorationModule.IsSuspended) ? "wish_voice_thirsty" : WishVoices.NothingToSay,
            Way = static _ => QuestKinds.GoToFlowers,
            Candidates = static (park, target) => park.FindThirstyBeds(target),
            Sign = static _ => "ui/sign/wateringcan",
            Twins = [QuestType.WaterFlowers],
            IsUnlocked = static park => IsOfferedNow(park, BuildingType.SpecialDecoration),
        },
    };

    /// <summary>
    /// A type without an entry throws KeyNotFoundException instead of giving null, so rules and
    /// steps may only ask for types that stand in the table.
    /// </summary>
    public static WishKind Get(ObjectiveType type) => All[type];

    /// <summary>
    /// True if at least one building of type T passes the test, false for a park without any.
    /// Nothing is remembered between calls, so a voice chosen through it can differ the next time,
    /// for instance once the last hungry home has been fed.
    /// </summary>
    private static bool Has<T>(IslandsManager park, Func<T, bool> fits) where T : class, IGridObject => park.FindBuildings(fits).Any();

    /// <param name="complaint">Said only while somebody has a reason for it.</param>
    private static string GetVoiceOfAnimals(IslandsManager park, QuestSubject about, Func<HabitatBuilding, bool> hasReason, string complaint) =>
        Has<HabitatBuilding>(park, home => about.Fits(home) && hasReason(home)) ? complaint
        : Has<HabitatBuilding>(park, about.Fits) ? WishVoices.NothingToSay
        : "wish_voice_company";

    /// <summary>
    /// A named building's own type goes before the subject's BuildingType. The decoration arm must
    /// stay first, as it has to win whatever the type is. Commercial gives the shop voice if no
    /// building is named or if its category is None, Food or Drinks: a drinks stand gets
    /// "wish_voice_shop", a commercial building of another category "wish_voice_useful". The types
    /// are compared as whole values, so no type at all, or one combined with other flags, also ends
    /// at "wish_voice_useful".
    /// </summary>
    private static string GetVoiceForBuildings(QuestSubject about) => (about.Building?.BuildingType ?? about.BuildingType) switch
    {
        _ when about.IsDecoration => "wish_voice_pretty",
        BuildingType.Habitat => "wish_voice_home",
        BuildingType.Commercial when about.Building is null or { BuildingCategory: BuildingCategory.None or BuildingCategory.Food or BuildingCategory.Drinks } => "wish_voice_shop",
        _ => "wish_voice_useful",
    };

    /// <summary>
    /// Decorations come first here too. HasFlag lets a BuildingType that combines Habitat with
    /// other flags still show the habitat sign, where the voice above would need the exact value. A
    /// subject without a BuildingType falls through to the shop sign, so that there is a sign in
    /// every case.
    /// </summary>
    private static string GetSignForBuildings(QuestSubject about) =>
        about.IsDecoration ? "ui/sign/fountain" : about.BuildingType is { } type && type.HasFlag(BuildingType.Habitat) ? "ui/sign/habitat" : "ui/sign/shop";

    /// <summary>
    /// Asks what the shop offers at the player's present level, not what already stands in the
    /// park. One unlocked building of the type is enough, and an empty list gives false. The level
    /// is read at each call, so wishes for breeding or watering open up after a level-up without
    /// anything being reset.
    /// </summary>
    private static bool IsOfferedNow(WishDependencies park, BuildingType type) =>
        park.Properties.BuildingPropertiesList.GetBuildings(GridObjectAvailability.Shop, type).Any(building => building.IsUnlocked(park.GameState.Level));

    /// <summary>One that is being built; else where such a building can be had.</summary>
    private static bool GoToNewBuilding(WayFinder guide, QuestSubject about) =>
        guide.GoTo<Building>(
            building => building.IsConstructing && about.Fits(building.BuildingProperties), building => building.State == BuildingState.WaitingForConstructionFinish)
        || guide.Unpack((BuildingProperties building) => about.Fits(building))
        || (about.Building is { } wanted ? guide.Buy(wanted) : guide.BuyBuilding(about.Fits));

    /// <summary>
    /// Decides whether an upgrade deed counts. With UpgradeLevel 3, a building that is at level 2
    /// doesn't count, while one at level 3 or 4 does; with 0 the level sets no bar. The matching
    /// Way leads to buildings below that level, so the two conditions must be changed together. If
    /// the highest level is asked for, a building without an upgrade module never counts, because
    /// the pattern fails on null.
    /// </summary>
    private static bool IsUpgrade(Building building, QuestSubject about) =>
        about.Fits(building.BuildingProperties) && building.Level >= about.UpgradeLevel && (!about.IsMaxUpgradeLevel || building.BuildingUpgradeModule is { IsMaxLevel: true });

    /// <summary>Whoever doesn't say which tills means those with coins.</summary>
    private static CurrencyType GetProduct(QuestSubject about) => about.Currency ?? (about.Building as FacilityBuildingProperties)?.Product ?? CurrencyType.Cash;

    /// <summary>
    /// Narrows the subject to tills whose main currency is the one wanted: without a currency or a
    /// named facility that is Cash, so a shop that mainly yields something else is passed over.
    /// Only the voice and the way use this; the count looks at the profit actually collected. The
    /// way tries four things in turn: a meant till with coins ready, the entrance if no building is
    /// named, any meant till, and last a new building.
    /// </summary>
    private static bool IsMeant(FacilityBuilding building, QuestSubject about) =>
        about.Fits(building.BuildingProperties) && building.ProfitModule.MainProfitCurrencyType == GetProduct(about);

    /// <summary>
    /// Shared by both kinds of profit, which differ in the currency and in whose profit counts. The
    /// test receives the deed's thing as it is, null included; both callers check it with type
    /// patterns, so a deed without a thing is left out instead of failing.
    /// </summary>
    private static QuestCount Collected(QuestSources from, QuestSubject about, CurrencyType product, Func<object?, bool> fits)
    {
        // The currency and the test are fixed when the count is set up, and the function below
        // then says for each deed how much it adds. Returning 0 leaves the sum as it was, so there
        // is no need to filter the deeds beforehand.
        return from.Sum(DeedType.ProfitCollected, Count);

        // A deed that brought 30 of the wanted currency adds 30 when the total amount is measured
        // and 1 when the number of times is. If the thing doesn't fit, or the deed holds none of
        // that currency, it adds 0 in both cases, so emptying a till of something else is not even
        // one time. The test comes first, and Profit is read only for deeds that pass it; these
        // must carry a profit, as null would throw there.
        long Count(Deed deed) =>
            !fits(deed.Thing) || deed.Profit!.GetValue(product) is not (> 0 and var amount) ? 0L
            : about.Measurement == ProfitMeasurementType.TotalAmount ? amount
            : 1L;
    }
}
