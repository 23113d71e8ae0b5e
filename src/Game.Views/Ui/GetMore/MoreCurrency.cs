/*
 * Decides which popup answers a lack of some currency, or a wish for more, and which sources it
 * names. The order is fixed: a currency deal first, then the shop for real money, then a list of
 * ways to earn it. Tell is the entry for a shortage and drops repeats; the GetRequest methods only
 * choose. FindSource looks for one place that yields the currency and falls back from buildings to
 * orders and chests. The class keeps no state and reads the game anew at each call.
 */
namespace Brambleholt.Ui;

/// <summary>What to say to somebody who hasn't enough of something, or presses its plus.</summary>
public static class MoreCurrency
{
    /// <summary>
    /// For a plus sign, where nothing in particular is missing. It tries the same steps as the
    /// version for a shortage, but passes no purchase to go on with and no missing amount.
    /// </summary>
    public static PopupRequest GetRequest(Game game, CurrencyType type) => game.Properties.FindCurrencyDeal(type) is not null
        ? new GetMorePopupRequest(type)
        : IsForSale(game, type) ? new CurrencyIAPShopPopupRequest(type) : GetWays(game, type);

    /// <summary>
    /// Once for all the flowers that a finger passes without water. Who lacks the points for a pack of coins hears of them
    /// above the window that sells it.
    /// </summary>
    public static void Tell(Game game, Shortage shortage)
    {
        var (popups, type) = (game.PopupManager, GetFirst(shortage));
        // Stays silent while a popup for the same currency is already requested. All three kinds
        // are checked because GetRequest may choose any of them, and a shortage of another
        // currency still gets through.
        if (popups.IsPopupRequested<GetMorePopupRequest>(request => request.CurrencyType == type)
            || popups.IsPopupRequested<NotEnoughPopupRequest>(request => request.CurrencyType == type)
            || popups.IsPopupRequested<GetMoreCurrencyIAPPopupRequest>(request => request.CurrencyType == type)) return;
        popups.RequestInActiveSequence(GetRequest(game, shortage));
    }

    /// <summary>Of several things that are missing the first. Once he has it, he hears of the next.</summary>
    public static PopupRequest GetRequest(Game game, Shortage shortage)
    {
        // The whole shortage goes along to the two selling popups, while the list of ways gets
        // only the missing amount of this one currency.
        var type = GetFirst(shortage);
        return game.Properties.FindCurrencyDeal(type) is not null ? new GetMorePopupRequest(type, shortage)
            : IsForSale(game, type) ? new GetMoreCurrencyIAPPopupRequest(type, shortage)
            : GetWays(game, type, shortage.Missing.GetValue(type));
    }

    /// <summary>How it is earned.</summary>
    /// <param name="missing">None for whoever merely wants more.</param>
    public static PopupRequest GetWays(Game game, CurrencyType type, long missing = 0) => missing > 0
        ? new NotEnoughPopupRequest(type, GetOptions(game, type), Localization.Format(Localization.Key("not_enough_missing"), Localization.Integer(missing)))
        : new NotEnoughPopupRequest(type, GetOptions(game, type), title: Localization.Format(Localization.Key("get_more_0"), GetName(game, type)));

    /// <summary>A festival calls its points feathers, or suns.</summary>
    public static ILocalizedString GetName(Game game, CurrencyType type) =>
        EventUtils.GetCurrencyName(FindEvent(game, type), type);

    /// <summary>Null for money that is always good for something.</summary>
    public static EventBase? FindEvent(Game game, CurrencyType type) => game.EventDirector.GetEvent<EventBase>(liveEvent => liveEvent.IsEventCurrency(type));

    /// <summary>The building that makes it: one that stands already, or else the first that can be bought.</summary>
    public static NotEnoughPopupRequest.Option? FindSource(Game game, CurrencyType type)
    {
        // Only without an active centre that can order brooms does the bin take over; otherwise
        // the search goes on below like that for other currencies.
        if (type == CurrencyType.Broom && !FindOwnCentres(game, type).Any()) return FindBin(game);
        // The comparison is negated on purpose of its result for null: a missing unlock level
        // makes it false, so such a case leads to the chests as well.
        if (type == CurrencyType.Shovel && !(game.GameState.Level >= game.Properties.BuildingPropertiesList.FindSupplyUnlockLevel(type))) return InChests(game);
        // Bolts, like card dust below, come from trading in spares, so no building is searched
        // for.
        if (type == CurrencyType.Bolt) return FromSpare(game, CurrencyType.Part, static () => new PartsPopupRequest());
        if (type == CurrencyType.CardDust) return FromSpare(game, CurrencyType.Card, static () => new AnimalCollectionPopupRequest());
        var own = game.IslandsManager.FindBuildings<FacilityBuilding>(building => building.ProfitModule.MainProfitCurrencyType == type).FirstOrDefault();
        // A building that already stands wins over the list of what can be bought, and its own
        // properties give name and picture.
        var maker = own?.BuildingProperties ?? game.Properties.BuildingPropertiesList.FindMaker(type);
        // The maker may still be null here, but this action is used only in the branch below where
        // it isn't.
        Action show = own is not null
            ? () => game.IslandsManager.ScrollTo(own)
            : () => game.PopupManager.RequestSinglePopup(new ShopPopupRequest(maker!));
        // Without a maker, the level decides what is tried first. If supplies unlock at level 6, a
        // player at level 4 is shown a chest and, failing that, the order centre; from level 6 on
        // it is the other way round. Null remains if neither exists.
        return maker is null
            ? FindOrderOrChest(game, type)
            : new(
                Localization.Format(Localization.Key("get_more_source"), maker.LocalizedName),
                Sprites.Get($"building/{maker.BaseKey}"),
                show);
    }

    /// <summary>
    /// Gold goes first wherever it stands in the list: with cash and gold both missing, the answer
    /// is gold. Otherwise the first entry counts, so the list of missing things must not be empty.
    /// </summary>
    private static CurrencyType GetFirst(Shortage shortage) =>
        shortage.Missing.Contains(CurrencyType.Gold) ? CurrencyType.Gold : shortage.Missing[0].ToCurrencyType();

    /// <summary>Before the player's level allows the order, a chest is the nearer way.</summary>
    private static NotEnoughPopupRequest.Option? FindOrderOrChest(Game game, CurrencyType type) =>
        game.GameState.Level < game.Properties.BuildingPropertiesList.FindSupplyUnlockLevel(type)
            ? FindChest(game, type) ?? FindOrderCenter(game, type)
            : FindOrderCenter(game, type) ?? FindChest(game, type);

    private static NotEnoughPopupRequest.Option? FindOrderCenter(Game game, CurrencyType type)
    {
        // False sorts before true, so a centre that can take an order now comes before a busy one,
        // and a busy one is still better than none.
        var own = FindOwnCentres(game, type).OrderBy(static centre => !centre.CanOrder).FirstOrDefault();
        // Falls back to a kind of centre from the building list if the player has none that fits;
        // with neither there is no option to show.
        if ((own?.OrderCenterProperties ?? game.Properties.BuildingPropertiesList.FindOrderCenter(type)) is not { } kind) return null;
        var words = Localization.Format(Localization.Key("order_x_at_y"), type.ToLocalizationInSentence(Localization.Many), kind.LocalizedName);
        // Without a centre the shop opens at that kind. With one, the view scrolls there first and
        // the popup is requested in the callback. CanOrder is read only then, so a centre that has
        // become busy since leads to the overview.
        return new(words, Sprites.Get($"building/{kind.BaseKey}"), () =>
        {
            if (own is null) game.PopupManager.RequestSinglePopup(new ShopPopupRequest(kind));
            else
            {
                game.IslandsManager.ScrollTo(
                    own,
                    () => game.PopupManager.RequestSinglePopup(
                        own.CanOrder ? new OrderCenterPopupRequest(own, type) : new OrderOverviewPopupRequest()));
            }
        });
    }

    /// <summary>
    /// Centres that are not active are left out, so they count as not owned both here and in the
    /// broom rule of FindSource.
    /// </summary>
    private static IEnumerable<OrderCenterBuilding> FindOwnCentres(Game game, CurrencyType type) =>
        game.IslandsManager.FindBuildings<OrderCenterBuilding>(centre => centre.IsActive && centre.OrderCenterProperties.CanOrderCurrency(type));

    /// <summary>
    /// Looks for chests only once they are unlocked, and takes the first that can hold the
    /// currency. Null lets the caller try its other way.
    /// </summary>
    private static NotEnoughPopupRequest.Option? FindChest(Game game, CurrencyType type) =>
        game.ChestManager.IsUnlocked
            && WaysToGet.ToChests(game, chest => chest.ContainsApplicableCurrencyReward(type)).FirstOrDefault() is { } way
            ? new(way.Name.ToCapital(), way.Picture, way.Go)
            : null;

    /// <summary>What the player has too many of can be traded in his collection.</summary>
    private static NotEnoughPopupRequest.Option FromSpare(Game game, CurrencyType spare, Func<PopupRequest> collection) => new(
        Localization.Format(Localization.Key("sell_x"), spare.ToLocalizationInSentence(Localization.Many)),
        Sprites.Get($"currency/{spare}"),
        () => game.PopupManager.RequestSinglePopup(collection()));

    /// <summary>Where litter never reaches the ground nobody needs a broom.</summary>
    private static NotEnoughPopupRequest.Option? FindBin(Game game)
    {
        // Takes the first bin that the shop offers; if there is none, a broom has no source to
        // show.
        var bin = game.Properties.BuildingPropertiesList.GetBuildings(GridObjectAvailability.Shop, BuildingType.TrashCan).FirstOrDefault();
        return bin is null ? null : new(
            Localization.Format(Localization.Key("bin_keeps_paths_clean"), bin.LocalizedName), Sprites.Get($"building/{bin.BaseKey}"),
            () => game.PopupManager.RequestSinglePopup(new ShopPopupRequest(bin)));
    }

    /// <summary>
    /// The pattern binds before the and, so both cash and gold need the shop to be unlocked, and
    /// other currencies are never for sale here.
    /// </summary>
    private static bool IsForSale(Game game, CurrencyType type) => type is CurrencyType.Cash or CurrencyType.Gold && game.ShopManager.IsUnlocked;

    /// <summary>
    /// An option without an action only informs. The cash line gets one only if a shop with coin
    /// stacks exists, and FindFullShop picks the fullest: of tills at 0.2 and 0.9 it scrolls to the
    /// second. Currencies without a case of their own get one general line.
    /// </summary>
    private static IReadOnlyList<NotEnoughPopupRequest.Option> GetOptions(Game game, CurrencyType type) => type switch
    {
        CurrencyType.Cash =>
        [
            Option("get_cash_collect", "currency/Cash", FindFullShop(game) is { } shop ? () => game.IslandsManager.ScrollTo(shop) : null),
            Option("get_cash_build", "building/lemonadeStand", () => game.PopupManager.RequestSinglePopup(new ShopPopupRequest(ContentTab.Facilities))),
        ],
        CurrencyType.Gold =>
        [
            Option("get_gold_level", "currency/XP"),
            InChests(game),
        ],
        CurrencyType.WildlifeToken => GetWaysToTheWild(game),
        _ => [Option("collect_more_in_the_game", $"currency/{type}")],
    };

    /// <summary>Who is ready for the wild; and how one gets there.</summary>
    private static IReadOnlyList<NotEnoughPopupRequest.Option> GetWaysToTheWild(Game game)
    {
        // This general line is shown in either case, so the list is never empty.
        var grownUp = Option("get_points_release", "currency/WildlifeToken");
        var ready = game.IslandsManager
            .FindBuildings<HabitatBuilding>()
            .SelectMany(home => home.Grid.AllGridObjects)
            .OfType<Animal>()
            .FirstOrDefault(animal => animal.CanBeReleasedToWildlife);
        // The animal's building is needed as the place to scroll to, so without a ready animal, or
        // with one that has no building, only the general line remains.
        if (ready?.AssignedBuilding is not { } home) return [grownUp];
        return
        [
            grownUp,
            new(
                Localization.Format(Localization.Key("x_is_ready_for_the_wild"), ready.LocalizedName),
                Sprites.Get(ready.Properties.PictureName),
                () => game.IslandsManager.ScrollTo(home, () => game.PopupManager.RequestSinglePopup(new AnimalStatsPopupRequest(ready)))),
        ];
    }

    /// <summary>
    /// Serves shovels as well as gold, despite its text key. The press starts the guide to land
    /// that has a chest on it.
    /// </summary>
    private static NotEnoughPopupRequest.Option InChests(Game game) =>
        Option("get_gold_chests", "building/ExpansionChest", () => game.QuestFactory.WayFinder.Follow(static guide => guide.BuyLandWithChest()));

    private static NotEnoughPopupRequest.Option Option(string textKey, string icon, Action? action = null) => new(Localization.Key(textKey), Sprites.Get(icon), action);

    /// <summary>Gardens and other workshops have tills, too, but no coins in them.</summary>
    private static FacilityBuilding? FindFullShop(Game game) => game.IslandsManager
        .FindBuildings<FacilityBuilding>(static building => building.ProfitModule is { HasProfitStacks: true, MainProfitCurrencyType: CurrencyType.Cash })
        .MaxBy(building => building.ProfitModule.CurrentProfitPercentFraction);
}
