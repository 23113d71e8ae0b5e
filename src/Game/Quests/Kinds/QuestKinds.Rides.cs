using static Brambleholt.Quests.QuestWords;

namespace Brambleholt.Quests;

public static partial class QuestKinds
{
    private static IEnumerable<(QuestType Type, QuestKind Kind)> OfRides() =>
    [
        .. OfRide(
            BuildingType.Attraction, "attraction", QuestType.BuildAttraction, QuestType.ActiveAttractions, QuestType.ConstructAttractionStage, QuestType.ActiveConstructedAttractionStages,
            QuestType.ConstructAllAttractionStages, QuestType.ActiveAttractionsWithAllStages, QuestType.ConstructSpecificAttractionStage, QuestType.FulfillAttractionNeeds,
            QuestType.FulfillSpecificAttractionNeeds, QuestType.BuyAttractionMusic, QuestType.ActiveAttractionMusic, QuestType.BuyAttractionShow, QuestType.ActiveAttractionShows,
            QuestType.AddSpecialEffectToSpecificAttraction, QuestType.HaveTotalAttractionsWithAllSpecialEffects, QuestType.ActiveCompleteAttractions),
        .. OfRide(
            BuildingType.RollerCoaster, "roller_coaster", QuestType.BuildRollerCoaster, QuestType.ActiveRollerCoasters, QuestType.ConstructRollerCoasterStage,
            QuestType.ActiveConstructedRollerCoasterStages, QuestType.ConstructAllRollerCoasterStages, QuestType.ActiveRollerCoastersWithAllStages,
            QuestType.ConstructSpecificRollerCoasterStage, QuestType.FulfillRollerCoasterNeeds, QuestType.FulfillSpecificRollerCoasterNeeds, QuestType.BuyRollerCoasterMusic,
            QuestType.ActiveRollerCoasterMusic, QuestType.BuyRollerCoasterShow, QuestType.ActiveRollerCoasterShows, QuestType.AddSpecialEffectToSpecificRollerCoaster,
            QuestType.HaveTotalRollerCoastersWithAllSpecialEffects, QuestType.ActiveCompleteRollerCoasters),
        (QuestType.CollectAttractionAppeal, new(
            (from, about) => from.Done(DeedType.ProfitCollected, deed => IsProfit(deed, CurrencyType.Appeal, building => IsRide(building, BuildingType.Attraction, about))),
            Says("collect_x_from_y", Currency(CurrencyType.Appeal), OfRarity(Many("attraction"))), about => guide => GoToRide(guide, BuildingType.Attraction, about), Place: BuildingType.Attraction)),
    ];

    /// <summary>Attractions and roller coasters are asked for the same things.</summary>
    private static IEnumerable<(QuestType Type, QuestKind Kind)> OfRide(
        BuildingType type, string noun, QuestType build, QuestType have, QuestType buildStage, QuestType haveStages, QuestType buildAll, QuestType haveAll, QuestType buildSpecificStage,
        QuestType supply, QuestType supplySpecific, QuestType addMusic, QuestType haveMusic, QuestType addShow, QuestType haveShows, QuestType addSpecificEffect, QuestType haveAllEffects,
        QuestType haveComplete)
    {
        var (rides, stage) = (OfRarity(Many(noun)), $"{noun}_stage");
        var stages = new QuestKind(
            (from, about) => from.Of(about.UpgradeLevel > 0 ? from.Buildings.GetBuildingTypeCountPerUpgradeLevel(type, about.UpgradeLevel) : from.Buildings.GetUpgradeCount(type)),
            (about, amount) => (about.UpgradeLevel > 0 ? Says("proceed_x_to_y", Many(noun), Stage) : Says("complete_x", Many(stage)))(about, amount), Lead);
        var finished = new QuestKind((from, about) => from.Standing<Building>(one => IsRide(one, type, about) && one.BuildingUpgradeModule is { IsMaxLevel: true }), Says("complete_x_in_park", rides), Lead);
        (QuestType Type, QuestKind Kind)[] all =
        [
            (build, Build(type, noun)),
            (have, Have(type, noun)),
            (buildStage, stages),
            (haveStages, stages),
            (buildAll, finished with { Text = Says("complete_last_x", Says($"{stage}$1")) }),
            (haveAll, finished with { Text = Says("x_with_all_y_in_zoo", rides, Says("stage$n")) }),
            (buildSpecificStage, new(
                (from, about) => about.Building is { } building ? from.Standing<Building>(one => one.BuildingProperties == building && one.Level >= Math.Max(1, about.UpgradeLevel)) : null,
                (about, amount) => (about.UpgradeLevel > 0 ? Says("proceed_to_x_of_y", Stage, BuildingName) : Says("complete_x_of_y", Many(stage), BuildingName))(about, amount), Lead)),
            (supply, Supply(false)),
            (supplySpecific, Supply(true)),
            (addMusic, Effect(AttractionSpecialEffectType.Music)),
            (haveMusic, HaveEffect(AttractionSpecialEffectType.Music)),
            (addShow, Effect(AttractionSpecialEffectType.Show)),
            (haveShows, HaveEffect(AttractionSpecialEffectType.Show)),
            (addSpecificEffect, new(
                (from, about) => about.Building is null ? null : from.Done(DeedType.RideEffectAdded, deed => IsRide(deed.Thing, type, about) && (about.EffectType is null || Equals(deed.Detail, about.EffectType))),
                Says("add_x_to_y", (about, _) => about.EffectType?.ToLocalizedString() ?? Localization.Key("special_effect$n"), BuildingName), Lead)),
            (haveAllEffects, new((from, about) => from.Standing<RideBuilding>(ride => IsRide(ride, type, about) && HasAllEffects(ride)), Says("x_with_all_y_in_zoo", rides, Says("special_effect$n")), Lead)),
            (haveComplete, finished with { Count = (from, about) => from.Standing<RideBuilding>(ride => IsRide(ride, type, about) && ride.StagesModule.IsMaxLevel && HasAllEffects(ride)) }),
        ];
        return all.Select(row => (row.Type, row.Kind with { Place = type }));

        Way Lead(QuestSubject about) => guide => GoToRide(guide, type, about);

        QuestKind Supply(bool isSpecific) => new(
            (from, about) => isSpecific && about.Building is null ? null
                : from.Done(DeedType.RideSupplied, deed => IsRide(deed.Thing, type, about) && (about.Currency is null || Equals(deed.Detail, about.Currency))),
            (about, amount) => Localization.Format(
                about.Currency?.ToLocalizedSupplyString() ?? Localization.Key("supply_x"), isSpecific ? about.Building!.LocalizedName : Localization.PluralKey(noun, amount)),
            about => guide => GoToHungryRide(guide, type, about) || GoToRide(guide, type, about));

        QuestKind Effect(AttractionSpecialEffectType effect) => new(
            (from, about) => from.Done(DeedType.RideEffectAdded, deed => IsRide(deed.Thing, type, about) && Equals(deed.Detail, effect)), Says("add_x_to_y", EffectName(effect), rides), Lead);

        QuestKind HaveEffect(AttractionSpecialEffectType effect) => new(
            (from, about) => from.Standing<RideBuilding>(ride => IsRide(ride, type, about) && ride.SpecialEffects.Any(one => one.IsUnlocked && one.SpecialEffectType == effect)),
            Says("x_with_y_in_park", rides, EffectName(effect)), Lead);
    }

    private static QuestText Stage => (about, _) => Localization.Format(Localization.Key("stage_x"), Localization.Integer(about.UpgradeLevel));

    private static QuestText EffectName(AttractionSpecialEffectType effect) => (_, _) => effect.ToLocalizedString();

    private static bool HasAllEffects(RideBuilding ride) => ride.SpecialEffects.Count > 0 && ride.SpecialEffects.All(static effect => effect.IsUnlocked);

    private static bool IsRide(object? thing, BuildingType type, QuestSubject about) =>
        thing is Building building && building.BuildingProperties.BuildingType == type && about.Fits(building.BuildingProperties);

    private static bool GoToHungryRide(WayFinder guide, BuildingType type, QuestSubject about) => guide.GoTo<RideBuilding>(
        ride => IsRide(ride, type, about) && ride.NeedsModule.RequiredNeeds > 0, arrived: _ => guide.Open(new SupplyModePopupRequest()));

    /// <summary>One that isn't finished yet comes first.</summary>
    private static bool GoToRide(WayFinder guide, BuildingType type, QuestSubject about) =>
        guide.GoTo<Building>(building => IsRide(building, type, about), building => building.BuildingUpgradeModule is { IsMaxLevel: false }, building => guide.Open(new BuildingPopupRequest(building)))
        || guide.Unpack(building => building.BuildingType == type && about.Fits(building))
        || guide.BuyBuilding(building => building.BuildingType == type && about.Fits(building))
        || guide.Buy(ContentTab.Special);
}
