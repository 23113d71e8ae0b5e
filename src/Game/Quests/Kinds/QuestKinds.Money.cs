/*
 * Builds the quest rows about takings, currencies, chests and collectable parts and cards. A row
 * pairs a quest type with a QuestKind: how progress is counted, how the task reads and, in many
 * rows, a way that leads the player to where it can be done. Progress comes either from running
 * statistics or from deeds picked out by a test such as IsProfit. Ways are chained with ||, so a
 * later step, such as a purchase, runs only when the earlier ones found nothing. All rows end up
 * in one dictionary, so a quest type listed twice, here or in another table, makes ToDictionary
 * throw.
 */
using static Brambleholt.Quests.QuestWords;

namespace Brambleholt.Quests;

public static partial class QuestKinds
{
    /// <summary>
    /// A count that needs a building, type, storage or currency gives null when the subject lacks
    /// it. Texts and ways read some of the same fields unchecked, so they must be run only for a
    /// subject that has them. Building types are compared in two ways: CollectProfit wants exactly
    /// Commercial, while the rows for a building type test shared bits, so a subject that combines
    /// two types accepts a till of either. IsProfit only answers yes or no, so the size of a profit
    /// doesn't matter there, whereas Ordered hands on the amount itself.
    /// </summary>
    private static IEnumerable<(QuestType Type, QuestKind Kind)> OfMoney() =>
    [
        (QuestType.CollectProfit, new(
            (from, _) => from.Of(from.Buildings.NumberOfTillsEmptied),
            Says("quest_empty_tills"),
            _ => guide => GoToTill(guide, building => building.BuildingProperties.BuildingType == BuildingType.Commercial)
                || guide.Buy(ContentTab.Facilities))),
        (QuestType.CollectBoostedProfit, new(
            (from, _) => from.Of(from.Buildings.NumberOfTimesBoostedCashProfitCollected), Says("collect_boosted_x", Currency(CurrencyType.Cash)),
            _ => guide => GoToTill(guide, building => building.ClampedBoostPercentage > 0) || guide.Buy(BuildingType.BoostLaboratory), Place: BuildingType.BoostLaboratory)),
        (QuestType.CollectBoostedAppeal, new(
            (from, _) => from.Of(from.Buildings.NumberOfTimesBoostedAppealCollected),
            Says("collect_boosted_x", Currency(CurrencyType.Appeal)),
            GoToAppeal,
            Place: BuildingType.BoostLaboratory)),
        (QuestType.CollectEntranceProfit, new((from, _) => from.Of(from.Buildings.NumberOfTimesEntranceMaxProfitCollected), Says("collect_full_registers"))),
        (QuestType.CollectProfitFromSpecificBuilding, new(
            (from, about) => about is { Building: { } building, Currency: { } currency }
                ? from.Done(DeedType.ProfitCollected, deed => IsProfit(deed, currency, one => one.BuildingProperties == building)) : null,
            Says("collect_x_from_y", Money, BuildingName),
            about => guide => GoToTill(guide, building => building.BuildingProperties == about.Building) || guide.Buy(about.Building!))),
        (QuestType.CollectProfitFromSpecificBuildingType, new(
            (from, about) => about is { BuildingType: { } type, Currency: { } currency }
                ? from.Done(DeedType.ProfitCollected, deed => IsProfit(deed, currency, one => (one.BuildingProperties.BuildingType & type) != 0)) : null,
            Says("collect_x_from_y", Money, BuildingTypeName), GoToTillOfType)),
        (QuestType.CollectTotalProfitFromSpecificBuildingType, new(
            (from, about) => about is { BuildingType: { } type, Currency: { } currency }
                ? from.Of(from.Stats.CurrenciesEarnedStats.GetTotalCurrenciesEarned(type), currency)
                : null,
            Says("collect_x_y_from_z", Amount, Money, BuildingTypeName), GoToTillOfType)),
        (QuestType.CollectProfitFromFoodStorage, new(
            (from, about) => about is { FoodStorageType: { } storage, Currency: { } currency }
                ? from.Done(
                    DeedType.ProfitCollected,
                    deed => IsProfit(
                        deed,
                        currency,
                        one => one.BuildingProperties is FoodStorageBuildingProperties food && food.FoodStorageType == storage))
                : null,
            Says("collect_x_from_y", Money, (about, _) => about.FoodStorageType!.Value.ToLocalizedString()),
            about => guide => GoToTill(guide, building => about.Fits(building.BuildingProperties)) || guide.BuyBuilding(about.Fits))),

        (QuestType.CollectTotalCurrency, OfCurrency(from => from.Stats.CurrenciesEarnedStats.TotalCurrenciesEarned, "collect_x")),
        (QuestType.SpendTotalCurrency, OfCurrency(from => from.Stats.CurrenciesSpentStats.TotalCurrenciesSpent, "spend_x")),
        (QuestType.SpendGold, new(
            (from, _) => from.Of(from.Stats.CurrenciesSpentStats.TotalCurrenciesSpent, CurrencyType.Gold), Says("spend_x", Currency(CurrencyType.Gold)))),
        (QuestType.OrderCurrencies, new((from, about) => about.Currency is { } currency ? Ordered(from, currency, null) : null, Says("order_x", Money), GoToMaker)),
        (QuestType.OrderCurrenciesAtSpecificBuilding, new(
            (from, about) => about is { Building: { } building, Currency: { } currency } ? Ordered(from, currency, building) : null,
            Says("order_x_at_y", Money, BuildingName), about => guide => GoToTill(guide, building => building.BuildingProperties == about.Building) || guide.Buy(about.Building!))),

        (QuestType.OpenFreeChest, OpenChest(ChestType.Free, "free_chest")),
        (QuestType.OpenSilverChest, OpenChest(ChestType.Silver, "chest_silver$1")),
        (QuestType.OpenChallengeChest, OpenChest(ChestType.Challenge, "challenge_pack")),
        .. OfCollectables(
            Rarity.Common,
            QuestType.CollectCommonParts, QuestType.SellCommonParts, QuestType.BuyCommonParts,
            QuestType.CollectCommonCards, QuestType.SellCommonCards, QuestType.BuyCommonCards),
        .. OfCollectables(
            Rarity.Rare,
            QuestType.CollectRareParts, QuestType.SellRareParts, QuestType.BuyRareParts,
            QuestType.CollectRareCards, QuestType.SellRareCards, QuestType.BuyRareCards),
        .. OfCollectables(
            Rarity.Legendary,
            QuestType.CollectLegendaryParts, QuestType.SellLegendaryParts, QuestType.BuyLegendaryParts,
            QuestType.CollectLegendaryCards, QuestType.SellLegendaryCards, QuestType.BuyLegendaryCards),
        .. OfCollectables(
            Rarity.Mythical,
            QuestType.CollectMythicalParts, QuestType.SellMythicalParts, QuestType.BuyMythicalParts,
            QuestType.CollectMythicalCards, QuestType.SellMythicalCards, QuestType.BuyMythicalCards),
    ];

    /// <summary>
    /// Throws for a subject without a BuildingType; the two rows that use it also refuse to count
    /// for such a subject. The amount is ignored, so the plural form is used even when one is asked
    /// for.
    /// </summary>
    private static QuestText BuildingTypeName => (about, _) => about.BuildingType!.Value.ToLocalizedString(plural: true);

    /// <summary>A till with something in it comes first, then whichever has something next: the player hears when.</summary>
    public static bool GoToTill(WayFinder guide, Func<FacilityBuilding, bool> fits) => guide.GoToNext(fits, GetWait, till =>
    {
        // Arriving is enough for a till with stacks or one that isn't active, so no window opens,
        // even if the inactive one is also suspended. What remains is a suspended till, which gets
        // its own building window, or a running one, which tells the time left.
        if (till.ProfitModule.HasProfitStacks || !till.IsActive) return;
        guide.Open(till.IsSuspended
            ? new BuildingPopupRequest(till)
            : GenericPopupRequest.AllIsWellPopup(till.BuildingProperties, "profit_next", till.ProfitModule.StackingProfitProcess.TimeLeft));
    });

    /// <summary>
    /// The rank GoToTill hands to GoToNext, smallest wait first. Stacks are tested before
    /// suspension, so a suspended till that still holds something ranks 0. Empty tills with 90 and
    /// 30 left and a suspended one come in the order 30, 90, suspended: double.MaxValue keeps the
    /// last as a candidate without putting it ahead of a running one.
    /// </summary>
    private static double GetWait(FacilityBuilding till) => till.ProfitModule.HasProfitStacks ? 0.0
        : till.IsSuspended ? double.MaxValue
        : till.ProfitModule.StackingProfitProcess.TimeLeft;

    /// <summary>
    /// One shared bit between the till's type and the subject's is enough to fit. With no such
    /// till, the purchase is asked for by type, not by a particular building. The BuildingType is
    /// read when the way is followed, and a missing one throws then.
    /// </summary>
    private static Way GoToTillOfType(QuestSubject about) => guide =>
        GoToTill(guide, building => (building.BuildingProperties.BuildingType & about.BuildingType!.Value) != 0) || guide.Buy(about.BuildingType!.Value);

    /// <summary>Where such supplies are made.</summary>
    private static Way GoToMaker(QuestSubject about) => guide =>
        GoToTill(guide, building => ((FacilityBuildingProperties)building.BuildingProperties).Product == about.Currency)
        || GoToOrders(guide, about)
        || (guide.Properties.BuildingPropertiesList.FindMaker(about.Currency!.Value) is { } maker ? guide.Buy(maker)
            : guide.Properties.BuildingPropertiesList.FindOrderCenter(about.Currency.Value) is { } centre ? guide.Buy(centre)
            : guide.OpenEntrance());

    /// <summary>
    /// GoToMaker's second choice, after tills that make the currency themselves. A centre that can
    /// order now is preferred, but a busy one may still be reached, so the callback checks CanOrder
    /// again and passes null in place of the order window. The subject must have a Currency.
    /// </summary>
    private static bool GoToOrders(WayFinder guide, QuestSubject about) => guide.GoTo<OrderCenterBuilding>(
        centre => centre.OrderCenterProperties.CanOrderCurrency(about.Currency!.Value), centre => centre.CanOrder,
        centre => guide.Open(centre.CanOrder ? new OrderCenterPopupRequest(centre, about.Currency!.Value) : null));

    /// <summary>
    /// The statistic holds every currency at once, and the subject's Currency picks the one to
    /// count; without it there is no count. Earning and spending quests share GoToMaker, so a
    /// spending quest also leads to where the currency comes from.
    /// </summary>
    private static QuestKind OfCurrency(Func<QuestSources, TrackedPropertyReadOnly<Currencies>> statistic, string text) => new(
        (from, about) => about.Currency is { } currency ? from.Of(statistic(from), currency) : null, Says(text, Money), GoToMaker);

    /// <summary>
    /// A deed without a Profit compares as null &gt; 0, which is false, so it is passed over like a
    /// profit of 0 in this currency; 1 is enough. The fits test runs last and can rely on getting a
    /// building.
    /// </summary>
    private static bool IsProfit(Deed deed, CurrencyType currency, Func<Building, bool> fits) =>
        deed.Profit?.GetValue(currency) > 0 && deed.Thing is Building building && fits(building);

    /// <summary>Supplies come out of the tills of those who make them.</summary>
    private static DeedCount Ordered(QuestSources from, CurrencyType currency, BuildingProperties? maker) => new(
        from.Stats.Deeds,
        DeedType.ProfitCollected,
        deed => deed.Thing is Building building && (maker is null || building.BuildingProperties == maker)
            ? deed.Profit!.GetValue(currency)
            : 0L);

    /// <summary>
    /// The noun is a text key of its own, so it goes through Says before it fills the x of open_x.
    /// The way leads to the chests tab whichever chest is asked for.
    /// </summary>
    private static QuestKind OpenChest(ChestType type, string noun) => new(
        (from, _) => from.Of(from.Stats.ChestStats.GetNumberOfChestsOpened(type)), Says("open_x", Says(noun)), _ => guide => guide.Buy(ContentTab.Chests));

    /// <summary>Parts of machines, and cards of animals.</summary>
    private static IEnumerable<(QuestType Type, QuestKind Kind)> OfCollectables(
        Rarity rarity, QuestType collectParts, QuestType sellParts, QuestType buyParts, QuestType collectCards, QuestType sellCards, QuestType buyCards)
    {
        // Both nouns are made once and shared by the rows below. The six quest types are told
        // apart by position only, so two swapped arguments still compile but tie a quest to the
        // wrong statistic.
        var (part, card) = (OfRarity(Says("part$n"), rarity), OfRarity(Says("card$n"), rarity));
        return
        [
            (collectParts, Collect(CurrencyType.Part, part)),
            (sellParts, Trade(from => from.Stats.PartStats.GetNumberSold(rarity), "sell_x", part, () => new PartsPopupRequest(rarity))),
            (buyParts, Trade(from => from.Stats.PartStats.GetNumberPurchased(rarity), "buy_x", part, () => new PartsPopupRequest(rarity))),
            (collectCards, Collect(CurrencyType.Card, card)),
            (sellCards, Trade(from => from.Stats.CardStats.GetNumberSold(rarity), "sell_x", card, static () => new AnimalCollectionPopupRequest())),
            (buyCards, Trade(from => from.Stats.CardStats.GetNumberPurchased(rarity), "buy_x", card, static () => new AnimalCollectionPopupRequest())),
        ];

        // Works from the total of everything earned and lets SumCollectables narrow it to one type
        // and rarity. Spending is kept in a separate statistic, so it isn't subtracted here.
        QuestKind Collect(CurrencyType type, QuestText noun) => new(
            (from, _) => new StatisticCount<Currencies>(from.Stats.CurrenciesEarnedStats.TotalCurrenciesEarned, earned => from.SumCollectables(earned, type, rarity)),
            Says("collect_x", noun), _ => guide => guide.Buy(ContentTab.Chests));

        // Selling and buying differ only in statistic and verb. A statistic that is null gives no
        // count. The window comes as a function, so a new request is made each time the way is
        // followed.
        QuestKind Trade(Func<QuestSources, TrackedPropertyReadOnly<int>?> statistic, string text, QuestText noun, Func<PopupRequest> collection) =>
            new((from, _) => statistic(from) is { } count ? from.Of(count) : null, Says(text, noun), _ => guide => guide.Open(collection()));
    }
}
