/*
 * Finds one thing for idle cranes to do and takes the player there through the WayFinder. Suggest
 * tries its steps in order of preference, and each answers whether it led anywhere; the first that
 * did ends the search, and the shop is the last resort. The steps act while they search:
 * ShowStoryQuest calls ShowWay on one quest after another until a window shows or an island loads.
 * Nothing is remembered between calls.
 */
namespace Brambleholt.Quests;

/// <summary>
/// Advice for free hands: what the story asks for, then something new, something better, what lies in the warehouse, and land.
/// The first that can be paid for is shown.
/// </summary>
public sealed class SuggestActionManager(
    StoryManager stories, BuildingPropertiesList buildings, GameState gameState, BuildingsManager buildingsManager, IslandsManager islands, CraneManager cranes, PopupManager popups,
    WayFinder guide)
{
    /// <summary>Those that keep cranes busy.</summary>
    private static readonly HashSet<QuestType> WorkQuests =
    [
        QuestType.BuildAttraction, QuestType.BuildFacility, QuestType.BuildDecoration, QuestType.BuildRareFacility, QuestType.BuildRareDecoration, QuestType.BuyExpansions,
        QuestType.UpgradeFacilities, QuestType.ConstructAttractionStage, QuestType.UpgradeFacilityMaximum, QuestType.ConstructAllAttractionStages, QuestType.BuyAttractionMusic,
        QuestType.ActiveAttractionMusic, QuestType.BuyAttractionShow, QuestType.BuildSpecificBuilding, QuestType.BuildingUpgrade, QuestType.BuildingConstruct, QuestType.GoldBuildingsBuild,
        QuestType.ConstructSpecificAttractionStage, QuestType.AddSpecialEffectToSpecificAttraction, QuestType.UpgradeSpecificBuilding,
        QuestType.HaveTotalAttractionsWithAllSpecialEffects, QuestType.HaveTotalDecorationsOfType, QuestType.BuildDecorationOfType, QuestType.BuildRollerCoaster,
        QuestType.ConstructRollerCoasterStage, QuestType.ConstructAllRollerCoasterStages, QuestType.BuyRollerCoasterMusic, QuestType.BuyRollerCoasterShow,
        QuestType.ConstructSpecificRollerCoasterStage, QuestType.AddSpecialEffectToSpecificRollerCoaster, QuestType.HaveTotalRollerCoastersWithAllSpecialEffects,
    ];

    /// <summary>
    /// Follow closes the open windows and comes home before the chain runs, and hands in itself, so
    /// way and guide are the same object. The || matters: it stops at the first success, where a
    /// plain | would set off several ways at once. The type written out in the lambda for Unpack
    /// picks the overload for buildings.
    /// </summary>
    public void Suggest() => guide.Follow(way =>
        ShowStoryQuest()
        || SuggestNew(BuildingType.Attraction) || SuggestNew(BuildingType.AllSpecialBuildings) || SuggestNew(BuildingType.Commercial)
        || SuggestUpgrade(BuildingType.Attraction | BuildingType.RollerCoaster) || SuggestEffect()
        || SuggestUpgrade(BuildingType.AllSpecialBuildings) || SuggestUpgrade(BuildingType.Commercial)
        || way.Unpack((BuildingProperties building) => (building.BuildingType & (
            BuildingType.RollerCoaster | BuildingType.Attraction | BuildingType.AllFacilities | BuildingType.AllSpecialBuildings)) != 0)
        || SuggestLand()
        || way.Open(new ShopPopupRequest()));

    /// <summary>One that only leads to where others are at work already has nothing for free hands.</summary>
    private bool ShowStoryQuest() => stories.All
        .SelectMany(story => story.ActiveChapter?.ActiveTask?.Quests ?? [])
        .Where(static quest => quest.State == QuestState.InProgress && quest.CanShowWay && WorkQuests.Contains(quest.QuestType))
        .Any(quest => quest.ShowWay() && (popups.IsShowingPopup || islands.IsLoadingIsland));

    /// <summary>What the player has never had comes first, and what gold buys before the rest.</summary>
    private bool SuggestNew(BuildingType types) => buildings.GetBuildings(GridObjectAvailability.Shop, types)
        .Where(CanBuild)
        .OrderBy(building => buildingsManager.GetObtainedBuildingCount(building, GridObjectObtainSource.ShopPurchase) > 0)
        .ThenByDescending(building => buildingsManager.GetConstructionCost(building).DiscountedCurrency.ToCurrencyType() == CurrencyType.Gold)
        .ThenByDescending(building => building.FirstUnlockLevel)
        .FirstOrDefault() is { } first && guide.Buy(first);

    /// <summary>
    /// A building that needs no crane is left out, as it would keep nobody busy: with two cranes
    /// free, one that needs 2 passes, while 0 and 3 fail. The limit counts only where GoldCostAtMax
    /// is at least 1: with a limit of 3, two bought pass and three don't.
    /// </summary>
    private bool CanBuild(BuildingProperties building) =>
        building.IsUnlocked(gameState.Level)
        && building.ConstructionCranes >= 1 && building.ConstructionCranes <= cranes.AvailableWorkerCount
        && gameState.CanAfford(buildingsManager.GetConstructionCost(building).DiscountedCurrency)
        && (building.GoldCostAtMax < 1 || buildingsManager.GetObtainedBuildingCount(building, GridObjectObtainSource.ShopPurchase) < buildingsManager.GetBuildingLimit(building));

    /// <summary>
    /// Without a match FirstOrDefault gives null, GoTo answers false and the chain goes on. All
    /// islands are sorted together by unlock level, so the open one has no precedence here. The
    /// window opens only on arrival.
    /// </summary>
    private bool SuggestUpgrade(BuildingType types) => guide.GoTo(
        islands.FindBuildings<Building>(building => types.Contains(building.BuildingProperties.BuildingType)
            && building.BuildingUpgradeModule is UpgradeBuildingModule { TimedUpgradeAvailable: true })
            .OrderByDescending(building => building.BuildingProperties.FirstUnlockLevel).FirstOrDefault(),
        building => guide.Open(new BuildingPopupRequest(building)));

    /// <summary>
    /// This GoTo searches through Find, so a ride on the open island comes before those elsewhere,
    /// whatever its level.
    /// </summary>
    private bool SuggestEffect() =>
        guide.GoTo<RideBuilding>(
            ride => ride.SpecialEffects.Any(static effect => effect.TimedUpgradeAvailable),
            arrived: ride => guide.Open(new BuildingPopupRequest(ride)));

    /// <summary>The dearest that can be had: it is the largest.</summary>
    private bool SuggestLand()
    {
        // Only the cash price is compared: of two affordable blocks at 500 and 900 the second
        // wins. With none to buy, MaxBy gives null.
        var block = islands.Islands.Where(island => island.IsUnlocked)
            .SelectMany(island => island.ExpansionManager.BlocksForSale)
            .Where(CanBuy)
            .MaxBy(block => block.Prices.CashPrice.CurrentCurrency.Value);
        if (block is null) return false;
        // The block is pressed only once the view has arrived; true means that the way has begun.
        islands.ScrollTo(block.IslandId, block.Center, () => block.OnPressed());
        return true;
    }

    /// <summary>
    /// Measured by ParkLevel, not by the Level that CanBuild uses; a block that requires 5 is open
    /// at 5. Cash and shovels must each suffice.
    /// </summary>
    private bool CanBuy(ExpansionBlock block) =>
        block is { State: ExpansionBlockUnlockState.CanUnlock, Prices: var prices }
        && gameState.ParkLevel >= prices.AppealLevelRequired && gameState.CanAfford(prices.CashPrice.CurrentCurrency) && gameState.CanAfford(prices.ShovelPrice.CurrentCurrency);
}
