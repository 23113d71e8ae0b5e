using static Brambleholt.Quests.QuestWords;

namespace Brambleholt.Quests;

/// <summary>How each kind of wish counts, what it says, and where it leads.</summary>
public static class WishKinds
{
    /// <param name="measurement">Of what tills hold: how often, or how much.</param>
    public static QuestKind Get(ObjectiveType type, ProfitMeasurementType measurement = ProfitMeasurementType.NumberOfTimes) => type switch
    {
        ObjectiveType.BuildBuilding => new(
            (from, about) => from.Done(DeedType.BuildingBuilt, deed => about.Fits(((Building)deed.Thing!).BuildingProperties)),
            (about, amount) => Says(about.IsDecoration ? "add_x" : "build_x", Buildings)(about, amount), about => guide => GoToNewBuilding(guide, about)),
        ObjectiveType.TotalBuildings => new(
            (from, about) => from.Standing<Building>(building => about.Fits(building.BuildingProperties)),
            Says("x_in_zoo", Buildings),
            about => guide => GoToNewBuilding(guide, about)),
        ObjectiveType.UpgradeBuilding => new(
            (from, about) => from.Done(DeedType.BuildingUpgraded, deed => IsUpgrade((Building)deed.Thing!, about)), Upgrade,
            about => guide => QuestKinds.GoToUpgrade(guide, building => about.Fits(building.BuildingProperties) && (about.UpgradeLevel == 0 || building.Level < about.UpgradeLevel))
                || GoToNewBuilding(guide, about)),
        ObjectiveType.AddAnimal => new(
            (from, about) => from.Done(DeedType.AnimalAdded, deed => about.Fits(((Animal)deed.Thing!).Properties)),
            Says("add_x", Animals),
            about => guide => QuestKinds.GoToNewAnimal(guide, about)),
        ObjectiveType.TotalAnimals => new(
            (from, about) => from.Living<Animal>(animal => about.Fits(animal.Properties)), Says("x_in_zoo", Animals), about => guide => QuestKinds.GoToNewAnimal(guide, about)),
        ObjectiveType.BreedAnimal => new(
            (from, about) => from.Done(DeedType.AnimalBred, deed => about.Fits(((Animal)deed.Thing!).Properties)), Says("breed_x", Animals), _ => QuestKinds.GoToNursery),
        ObjectiveType.FeedAnimal => new(
            (from, about) => from.Done(DeedType.AnimalsFed, deed => about.Fits((HabitatBuilding)deed.Thing!)),
            Says("feed_x", Animals),
            about => guide => QuestKinds.GoToHungry(guide, about)),
        ObjectiveType.AddHabitatObject => new(
            (from, about) => from.Done(DeedType.HabitatObjectAdded, deed => QuestKinds.IsThing(deed.Thing, about)),
            Says("add_x", Things),
            about => guide => QuestKinds.GoToThings(guide, about)),
        ObjectiveType.TotalHabitatObjects => new(
            (from, about) => from.Living<HabitatObject>(thing => QuestKinds.IsThing(thing, about)),
            Says("x_in_zoo", Things),
            about => guide => QuestKinds.GoToThings(guide, about)),
        ObjectiveType.CollectFacilityProfit => new(
            (from, about) => Collected(
                from,
                about,
                measurement,
                GetProduct(about),
                thing => thing is FacilityBuilding building
                    ? about.Fits(building.BuildingProperties)
                    : thing is ZooEntranceLevelsProfitBuildingModule && about.Building is null),
            (about, amount) => Collect(about, measurement, GetProduct(about), amount),
            about => guide => QuestKinds.GoToTill(guide, building => building.ProfitModule.HasProfitStacks && IsMeant(building, about))
                || about.Building is null && guide.GoTo<ZooEntranceBuilding>(static gate => gate.LevelsProfitModule.HasProfitStacks)
                || QuestKinds.GoToTill(guide, building => IsMeant(building, about))
                || GoToNewBuilding(guide, about)),
        ObjectiveType.CollectHabitatProfit => new(
            (from, about) => Collected(from, about, measurement, CurrencyType.Appeal, thing => thing is HabitatBuilding home && about.Fits(home)),
            (about, amount) => Collect(about, measurement, CurrencyType.Appeal, amount), QuestKinds.GoToAppeal),
        ObjectiveType.GuideVisitors => new(
            (from, _) => from.Of(from.Stats.IslandsStats.NumberOfVisitorsGuided),
            Says("guide_visitors_successfully"),
            _ => QuestKinds.GoToLostGuest),
        _ => new((from, _) => from.Done(DeedType.FlowersWatered), Says("quest_water_flowers"), _ => QuestKinds.GoToFlowers),
    };

    /// <summary>What those who wish for it add in their own words.</summary>
    public static string GetVoice(ObjectiveType type, QuestSubject about) => type switch
    {
        ObjectiveType.BuildBuilding or ObjectiveType.TotalBuildings when about.IsDecoration => "wish_voice_pretty",
        ObjectiveType.BuildBuilding or ObjectiveType.TotalBuildings => (about.Building?.BuildingType ?? about.BuildingType) switch
        {
            BuildingType.Habitat => "wish_voice_home",
            BuildingType.Commercial => "wish_voice_shop",
            _ => "wish_voice_useful",
        },
        ObjectiveType.UpgradeBuilding => "wish_voice_better",
        ObjectiveType.AddAnimal or ObjectiveType.TotalAnimals => "wish_voice_company",
        ObjectiveType.BreedAnimal => "wish_voice_love",
        ObjectiveType.FeedAnimal => "wish_voice_hungry",
        ObjectiveType.AddHabitatObject or ObjectiveType.TotalHabitatObjects => "wish_voice_cosy",
        ObjectiveType.CollectFacilityProfit => "wish_voice_till",
        ObjectiveType.CollectHabitatProfit => "wish_voice_heart",
        ObjectiveType.GuideVisitors => "wish_voice_lost",
        _ => "wish_voice_thirsty",
    };

    /// <summary>Whoever does one of them does the other as well.</summary>
    public static bool IsLike(ObjectiveType wish, QuestType quest) => quest switch
    {
        QuestType.CollectProfit => wish == ObjectiveType.CollectFacilityProfit,
        QuestType.CollectAppeal => wish == ObjectiveType.CollectHabitatProfit,
        QuestType.FeedAnimals or QuestType.FeedSpecificSpecies => wish == ObjectiveType.FeedAnimal,
        QuestType.AddHabitatObject => wish == ObjectiveType.AddHabitatObject,
        QuestType.UpgradeFacilities => wish == ObjectiveType.UpgradeBuilding,
        QuestType.HaveTotalAnimals or QuestType.AddSpecificAnimal => wish is ObjectiveType.AddAnimal or ObjectiveType.TotalAnimals,
        QuestType.BreedAnimals or QuestType.StartBreedingAttempt => wish == ObjectiveType.BreedAnimal,
        QuestType.GuideVisitors => wish == ObjectiveType.GuideVisitors,
        QuestType.WaterFlowers => wish == ObjectiveType.WaterFlowers,
        _ => false,
    };

    private static QuestText Buildings { get; } = OfRarity((about, amount) => about.Building?.NameInSentence
        ?? about.DecorationType?.ToLocalization(amount != 1)
        ?? about.BuildingType?.ToLocalizedString(amount != 1)
        ?? Localization.Key("buildings"));

    /// <summary>The species, else those of a landscape, else any.</summary>
    private static QuestText Animals { get; } = OfRarity((about, amount) =>
    {
        if (about.AnySpecies is { } species)
            return species.LocalizedFullName(about.Animal?.Gender ?? about.Gender, about.Animal?.Age ?? about.Age).ToLower(isNoun: true);
        var animals = EnumExtensions.AnimalAgeGenderLocalization(about.Gender, about.Age) is { } format
            ? Localization.Format(format, Localization.PluralKey("animal", amount))
            : Localization.PluralKey("animal", amount);
        return about.BiomeType is { } biome and not HabitatBiomeType.Any ? Localization.Format("{0} ({1})", animals, biome.ToLocalizedString()) : animals;
    });

    private static QuestText Things { get; } = OfRarity(QuestKinds.Things);

    private static QuestText Upgrade { get; } = (about, amount) => (about switch
    {
        { UpgradeLevel: > 0 } => Says("upgrade_x_to_y", Buildings, (_, _) => Localization.Format(Localization.Key("level_x"), Localization.Integer(about.UpgradeLevel))),
        { IsMaxUpgradeLevel: true } => Says("upgrade_x_to_max_level", Buildings),
        _ => Says("warehouse.upgrade_building_name", Buildings),
    })(about, amount);

    /// <summary>One that is being built; else where such a building can be had.</summary>
    private static bool GoToNewBuilding(WayFinder guide, QuestSubject about) =>
        guide.GoTo<Building>(
            building => building.IsConstructing && about.Fits(building.BuildingProperties), building => building.State == BuildingState.WaitingForConstructionFinish)
        || guide.Unpack((BuildingProperties building) => about.Fits(building))
        || (about.Building is { } wanted ? guide.Buy(wanted) : guide.BuyBuilding(about.Fits));

    private static bool IsUpgrade(Building building, QuestSubject about) =>
        about.Fits(building.BuildingProperties) && building.Level >= about.UpgradeLevel && (!about.IsMaxUpgradeLevel || building.BuildingUpgradeModule is { IsMaxLevel: true });

    /// <summary>Whoever doesn't say which tills means those with coins.</summary>
    private static CurrencyType GetProduct(QuestSubject about) => about.Currency ?? (about.Building as FacilityBuildingProperties)?.Product ?? CurrencyType.Cash;

    private static bool IsMeant(FacilityBuilding building, QuestSubject about) =>
        about.Fits(building.BuildingProperties) && building.ProfitModule.MainProfitCurrencyType == GetProduct(about);

    private static QuestCount Collected(
        QuestSources from,
        QuestSubject about,
        ProfitMeasurementType measurement,
        CurrencyType product,
        Func<object?, bool> fits) => from.Sum(DeedType.ProfitCollected, deed =>
    {
        var amount = deed.Profit!.GetValue(about.Currency ?? product);
        return !fits(deed.Thing) || amount <= 0 ? 0L : measurement == ProfitMeasurementType.TotalAmount ? amount : 1L;
    });

    private static ILocalizedString Collect(QuestSubject about, ProfitMeasurementType measurement, CurrencyType product, long amount)
    {
        var (profit, number) = ((about.Currency ?? product).ToLocalizationInSentence(), Localization.Integer(amount));
        var text = measurement == ProfitMeasurementType.TotalAmount ? Localization.Format(Localization.Key("collect_a_total_of_0_1"), number, profit)
            : (about.Building?.NameInSentence ?? about.Species?.LocalizedName) is { } from ? Localization.Format(Localization.Key("collect_x_from_y"), profit, from)
            : Localization.Format(Localization.PluralKey("collect_x_y_time", amount), profit, number);
        return text.ToCapital();
    }
}
