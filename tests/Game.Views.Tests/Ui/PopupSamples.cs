/*
 * Maps names to functions that bring a game into the state a popup needs and return the request
 * that opens it. Nothing runs when the table is made: a function works when it is called, on the
 * game it is given. Many change that game for good by earning currencies, placing buildings or
 * starting events, so samples made one after another in one game build on each other. The private
 * helpers below do the shared work: Place puts up buildings, StartEvent starts an event from the
 * calendar, and Reach and Grow bring the player on. Opening the returned request is left to the
 * caller.
 */
using Brambleholt.Core;
using Brambleholt.Films;
using Brambleholt.Data;
using Brambleholt.Events;
using Brambleholt.Habitats;
using Brambleholt.Kinds;
using Brambleholt.Online;
using Brambleholt.Popups;
using Brambleholt.Publisher;
using Brambleholt.Rewards;
using Brambleholt.Statistics;
using Brambleholt.Support;
using Brambleholt.Ui;
using Brambleholt.World;

namespace Brambleholt.Tests.Ui;

/// <summary>Requests with sample data for every popup: the tests open them all, and the gallery shows them.</summary>
public static class PopupSamples
{
    /// <summary>What a publisher may fill in, so that no window of his stays empty. Given after the game's start, it sends nothing anywhere.</summary>
    public const string Publisher = """
        terms = https://example.org/terms
        privacy = https://example.org/privacy
        statistics = https://example.org
        support = https://example.org/help
        pages = Forum https://example.org/forum, Videos https://example.org/videos
        """;

    /// <summary>
    /// The names are also the test data of PopupHostTests, which picks some of them directly, so
    /// renaming one means changing it there. Functions that ignore the game need no preparation and
    /// take it as a discard.
    /// </summary>
    public static IReadOnlyDictionary<string, Func<Game, PopupRequest>> All { get; } = new Dictionary<string, Func<Game, PopupRequest>>
    {
        ["message"] = _ => GenericPopupRequest.CreateWIPRequest(),
        ["question"] = _ => new GenericPopupRequest("sample")
            .SetTexts(Localization.Key("confirmspend.sure"), Localization.Key("one_time_close_confirm"))
            .SetRedButton(new ButtonSettings(Localization.Key("transfer_accept_confirm_yes")))
            .SetGreenButton(new ButtonSettings(Localization.Key("transfer_accept_confirm_no")))
            .SetDismissable(false),
        ["message-picture"] = _ => GenericPopupRequest.NoBreedingOpportunitiesPopup(() => { })
            .SetIcon(Sprites.Get("currency/Animal"), Sprites.Get("currency/GrowPotion"))
            .SetRedCancelButton()
            .SetGoldButton(new ButtonSettings(Localization.Key("gotoshop"), UpperCurrency: Currency.GoldCurrency(250), Icon: Sprites.Get("ui/sign/speed"))),
        ["level-up"] = _ => new LevelUpPopupRequest(5, new Currencies(Currency.CashCurrency(2500), Currency.GoldCurrency(5), new Currency(CurrencyType.SilverKey, 1))),
        ["appeal-up"] = _ => new AppealLevelUpPopupRequest(3, 13, 780, 3, new Currencies(Currency.GoldCurrency(3), Currency.ShovelCurrency(4))),
        ["event-land"] = game => new EmergencyExpansionsEventAnnouncementPopupRequest(Announce("cheapLand"), StartEvent<EmergencyExpansionsEvent>(game, "cheapLand")),
        ["event-food"] = game => new MunchingMadnessEventAnnouncementPopupRequest(Announce("vegetables"), StartEvent<MunchingMadnessEvent>(game, "vegetables")),
        ["event-orders"] = _ => new SimpleAnnouncementPopupRequest(Announce("soapOrders")),
        ["event-festival"] = game => new SimpleAnnouncementPopupRequest(Announce("featherFlight"), StartFestival(game, points: 0).FinalMilestone.GoldPassReward.Reward),
        ["event-calendar"] = _ => new EventCalendarPopupRequest(),
        ["gift-calendar"] = game => new AdventCalendarPopupRequest(StartEvent<AdventCalendarEvent>(game, "winterGifts"), Localization.Key("event_winterGifts_title")),
        ["tournament"] = game => new LeaderboardEventPopupRequest(StartEvent<LeaderboardEvent>(game, "tournament")),
        ["tournament-board"] = game =>
        {
            // Earns the experience that level 10 asks for. Popups that this brings up are closed
            // on the next line, before the request is made.
            game.GameState.EarnCurrencies(Currency.XPCurrency(game.GameState.GetXpForLevel(10)), CurrenciesEarnedReason.Quest, FlyingCurrenciesData.Default);
            game.PopupManager.CloseAllPopups(instant: true);
            var tournament = StartEvent<LeaderboardEvent>(game, "tournament");
            // The "tournament" sample makes the same kind of request without this step, and so
            // shows the event before it is unlocked.
            tournament.UnlockEvent();
            return new LeaderboardEventPopupRequest(tournament);
        },
        ["tournament-end"] = game =>
        {
            var tournament = StartEvent<LeaderboardEvent>(game, "tournament");
            // The level comes from the event's own properties, so the event has to be started
            // before the player can be brought there.
            Reach(game, tournament.EventProperties.UnlockLevel);
            tournament.UnlockEvent();
            return new LeaderboardEventEndPopupRequest(tournament);
        },
        ["tournament-prizes"] = game => new LeaderboardEventPopupRequest(StartEvent<LeaderboardEvent>(game, "tournament"), LeaderboardEventPopupContentType.League),
        ["tournament-info"] = game => new LeaderboardEventInfoPopupRequest(StartEvent<LeaderboardEvent>(game, "tournament")),
        ["festival"] = game => new MilestonesEventPopupRequest(StartFestival(game, points: 70)),
        ["dig"] = game => new MilestonesEventPopupRequest(StartEvent<MilestonesEvent>(game, "dig")),
        ["dig-deep"] = game =>
        {
            var festival = StartEvent<MilestonesEvent>(game, "dig");
            // Thirty pieces of material for the thirty strikes below. They are booked with the
            // event's own reason, as StartFestival does with its points.
            game.GameState.EarnCurrencies(new Currency(CurrencyType.MiningMadnessEventFirstMaterial, 30), festival.EarnedReason, FlyingCurrenciesData.Default);
            var board = festival.Dig!.Board;
            // Strikes the last tile, in the order of the rows, that is unlocked and can be hit. A
            // strike can change which tiles those are, so the search starts anew each time and
            // works its way towards the end of the board. The very last row is left out. If no
            // tile qualifies, Last throws.
            for (var i = 0; i < 30; i++)
                festival.Dig.TryStrike(
                    board.Rows.SkipLast(1).SelectMany(row => row).Last(tile => tile is { IsUnlocked: true, CanBeHit: true })!,
                    DigTool.Pickaxe);
            return new MilestonesEventPopupRequest(festival, MilestonesEventTab.Mining);
        },
        ["festival-tasks"] = game => new MilestonesEventPopupRequest(StartFestival(game, points: 5), MilestonesEventTab.Tasks),
        ["festival-pass"] = game =>
        {
            // The tokens have to be there before TryBuyGoldPass, so that there is something to pay
            // with.
            game.GameState.EarnCurrencies(new Currency(CurrencyType.WildlifeToken, 30), CurrenciesEarnedReason.Quest, FlyingCurrenciesData.Default);
            var festival = StartFestival(game, points: 380);
            festival.TryBuyGoldPass();
            return new MilestonesEventPopupRequest(festival);
        },
        ["festival-done"] = game => new MilestonesEventPopupRequest(StartFestival(game, points: 400)),
        ["festival-done-tasks"] = game => new MilestonesEventPopupRequest(StartFestival(game, points: 400), MilestonesEventTab.Tasks),
        ["festival-info"] = game => new MilestonesEventInfoPopupRequest(StartEvent<MilestonesEvent>(game, "dig")),
        ["festival-offer"] = game => new GoldPassPopupRequest(StartFestival(game, points: 5)),
        ["festival-end"] = game =>
        {
            // With 130 points the festival ends part of the way. Collect is called for the free
            // reward of each milestone, whether or not those points reach it. Popups that come of
            // it are closed before the request is made.
            var festival = StartFestival(game, points: 130);
            foreach (var milestone in festival.Milestones) festival.Collect(milestone.FreeReward);
            game.PopupManager.CloseAllPopups(instant: true);
            return new MilestonesEventEndPopupRequest(festival);
        },
        ["quit"] = _ => new QuitGamePopupRequest(),
        ["settings"] = _ => new SettingsPopupRequest(),
        ["notices"] = _ => new NotificationChannelPopupRequest(),
        ["consent"] = _ => new ConsentSettingsPopupRequest(),
        ["newsletter"] = _ => new NewsletterPopupRequest(),
        ["community"] = _ => new CommunityPopupRequest(),
        ["rating"] = _ => new RateUsPopupRequest(static _ => { }),
        ["other-games"] = _ => new OtherGamesPopupRequest(),
        ["other-game"] = _ => new OtherGamePopupRequest(new OfferedGame(
            new PromotedGame(1, "Feather Post", 0, "", ""),
            new PromotedAd(1, 1, 1f, 0, ""),
            campaign: null,
            Sprites.Get("event/featherFlight"),
            new PromotionCounts(new StorageDictionary()),
            isLarge: true)),
        ["feedback"] = _ => new SubmitFeedbackPopupRequest(),
        ["languages"] = _ => new LanguageSelectPopupRequest(),
        ["friends"] = _ => new FriendsPopupRequest(),
        ["face"] = _ => new SelectAvatarPopupRequest(),
        ["name"] = _ => new NameInputPopupRequest(Localization.Key("edit_your_name"), "Marla", 20, static _ => { }, static () => "Otto"),
        ["sign-in"] = _ => new NimbalLoginPopupRequest(),
        ["register"] = _ => new NimbalRegisterPopupRequest(),
        ["other-computers"] = _ => new LinkDevicePopupRequest(),
        ["two-parks"] = _ => new CloudStorageConflictPopupRequest(12, new DateTime(2026, 12, 24, 18, 30, 0, DateTimeKind.Utc)),
        ["roads"] = game => new RoadSelectionPopupRequest(
            new RoadBuilderProcess(game.IslandsManager.Islands[0], game.Properties.BuildingPropertiesList.RoadProperties)),
        ["build"] = game => Build(game, "lemonadeStand"),
        ["building"] = game =>
        {
            // The windmill comes first, so that the cart has power when its window opens.
            // "building-dark" makes the same request without one.
            Place(game, "windmill", instant: true);
            return new BuildingPopupRequest(Place(game, "appleCart", instant: true));
        },
        ["building-dark"] = game => new BuildingPopupRequest(Place(game, "appleCart", instant: true)),
        ["building-windmill"] = game => new BuildingPopupRequest(Place(game, "windmill", instant: true)),
        ["building-keepers"] = game => new BuildingPopupRequest(GetKind(game, "keepersHut")),
        ["building-ride"] = game => new BuildingPopupRequest(OpenRide(game)),
        ["ride-show"] = game => new RideEffectPopupRequest(OpenRide(game).SpecialEffects[1]),
        ["building-bin"] = game => new BuildingPopupRequest(GetKind(game, "wickerBin")),
        ["orders"] = game => new OrderCenterPopupRequest(OpenBarn(game)),
        ["all-orders"] = game =>
        {
            // The barn itself isn't passed on: it only has to stand in the park, so that the
            // overview finds orders.
            OpenBarn(game);
            return new OrderOverviewPopupRequest();
        },
        ["laboratory"] = game => new BoostLaboratoryPopupRequest(((BoostLaboratoryBuilding)Place(game, "brightIdeasLab", instant: true)).BoostShopModule),
        ["ideas"] = game =>
        {
            // Kept in a variable because slot and boosts must come from the same laboratory; a
            // second call of Place would build another.
            var shop = ((BoostLaboratoryBuilding)Place(game, "brightIdeasLab", instant: true)).BoostShopModule;
            return new ActivateBoostPopupRequest(shop.BoostSlots[0], shop.PurchasableBoosts);
        },
        ["plans"] = _ => new ResearchPopupRequest(),
        ["plan"] = game => new ResearchBuildingPopupRequest(game.ResearchManager.Research[0]),
        ["ride-kind"] = game => new BuildingPopupRequest(GetKind(game, "kiteSwing")),
        ["coaster-kind"] = game => new BuildingPopupRequest(GetKind(game, "brambleRacer")),
        ["feed"] = _ => new FeedModePopupRequest(),
        ["supply"] = _ => new SupplyModePopupRequest(),
        ["water"] = _ => new WaterModePopupRequest(),
        ["clean"] = _ => new CleanTrashModePopupRequest(),
        ["building-kind"] = game => new BuildingPopupRequest(game.Properties.BuildingPropertiesList.GetBuildingProperties("lemonadeStand")!),
        ["habitat"] = game => new BuildingPopupRequest(Place(game, "savannaMeadow", instant: true)),
        ["habitat-kind"] = game => new BuildingPopupRequest(GetKind(game, "savannaMeadow")),
        ["move-in"] = MoveIn,
        ["habitat-full"] = game =>
        {
            // The request is for the habitat, not for the animal: GetZebra places a meadow with
            // the zebra in it, and AssignedBuilding leads back to that meadow.
            Place(game, "keepersHut", instant: true);
            return new BuildingPopupRequest(GetZebra(game, "adultMale").AssignedBuilding!);
        },
        ["first-coins"] = _ => new StartingCurrenciesPopupRequest(),
        ["first-species"] = _ => new StarterSpeciesPopupRequest(),
        ["animal"] = game => new AnimalStatsPopupRequest(GetZebra(game, "adultFemale")),
        ["baby"] = game => new AnimalStatsPopupRequest(GetZebra(game, "babyFemale")),
        ["nursery"] = game =>
        {
            // GetNursery builds a new house on each call, so the module is kept: the room that
            // starts the pair has to be in the house that the popup shows.
            var rooms = GetNursery(game).BreedingModule;
            rooms.BreedingSlots[0].TryStart(GetPair(game));
            return new BreedingCenterPopupRequest(rooms);
        },
        ["nursery-pairs"] = game =>
        {
            // Called for what it leaves in the park, a mother and a father. "nursery-nobody" opens
            // the same popup without it.
            GetPair(game);
            return new BreedingCenterSelectAnimalPopupRequest(GetNursery(game).BreedingModule.BreedingSlots[0]);
        },
        ["nursery-nobody"] = game => new BreedingCenterSelectAnimalPopupRequest(GetNursery(game).BreedingModule.BreedingSlots[0]),
        ["nursery-pair"] = game =>
        {
            var pair = GetPair(game);
            // The same father stands in the list twice, which gives it two entries without a third
            // zebra. The pair isn't started, unlike in "nursery-wait".
            return new BreedingProcessPopupRequest(pair, GetNursery(game).BreedingModule.BreedingSlots[0], [pair.Father, pair.Father]);
        },
        ["nursery-luck"] = game =>
        {
            // Switched on just while the pair is begun, and off again so that pairs begun later in
            // the same game don't show it.
            game.BreedingOpportunities.ShowsLuck = true;
            var pair = GetPair(game);
            game.BreedingOpportunities.ShowsLuck = false;
            return new BreedingProcessPopupRequest(pair, GetNursery(game).BreedingModule.BreedingSlots[0]);
        },
        ["nursery-wait"] = game =>
        {
            // The luck of a first baby costs nothing.
            GetBirth(game, isLucky: true);
            // A birth has already taken place, so this is not the first baby. The pair and the
            // nursery are new ones, and the pair is started before the request is made, so the
            // popup shows it waiting.
            var (pair, room) = (GetPair(game), GetNursery(game).BreedingModule.BreedingSlots[0]);
            room.TryStart(pair);
            return new BreedingProcessPopupRequest(pair, room);
        },
        ["birth"] = game => GetBirth(game, isLucky: true),
        ["birth-failed"] = game => GetBirth(game, isLucky: false),
        ["matures"] = game => new AnimalMaturesPopupRequest(GetZebra(game, "babyFemale")),
        ["mature"] = game => new AnimalsMaturePopupRequest(
            [.. Enumerable.Range(0, 7).Select(i => GetZebra(game, i % 2 == 0 ? "babyFemale" : "babyMale"))]),
        ["retired"] = game => new AnimalHasRetiredPopupRequest(GetZebra(game, "adultFemale")),
        ["babies"] = game => new AnimalBreedingUnlockedPopupRequest(
            game.Properties.HabitatGridObjectPropertiesList.GetAnimalProperties("ringTailedLemur.babyFemale")!, game.GameStats.AllHabitatGridObjectStats),
        ["release"] = game =>
        {
            var grown = GetZebra(game, "adultFemale");
            // The zebra is entered as its own parent, which gives the popup a family to show
            // without more animals.
            grown.RegisterParents(grown);
            return new AnimalReleaseToWildlifePopupRequest(grown);
        },
        ["animal-kind"] = game => new AnimalPreviewPopupRequest(game.Properties.HabitatGridObjectPropertiesList.GetAnimalProperties("polarBear.adultMale")!),
        ["adopt"] = game => new PurchaseAnimalPopupRequest(game.Properties.HabitatGridObjectPropertiesList.GetAnimalProperties("lion.adultMale")!),
        ["album"] = game =>
        {
            // The placing is what counts here. The request names the biome, and the zebra gives
            // its album an animal that lives in the park.
            GetZebra(game, "adultMale");
            return new AnimalCollectionPopupRequest(HabitatBiomeType.Savanna);
        },
        ["stickers"] = game =>
        {
            // Unlocks one sticker, so that the book has something to show besides locked ones.
            // First throws if there are no stickers.
            game.StickerBookManager.Stickers.First().TryUnlock();
            return new StickerBookPopupRequest();
        },
        ["shop-animals"] = _ => new ShopPopupRequest(ContentTab.Animals),
        ["shop-habitats"] = _ => new ShopPopupRequest(ContentTab.Habitats),
        ["shop-things"] = _ => new ShopPopupRequest(ContentTab.HabitatObjects),
        ["shop"] = _ => new ShopPopupRequest(),
        ["shop-buildings"] = _ => new ShopPopupRequest(BuildingType.Commercial),
        ["locked"] = game => GenericPopupRequest.LockedUntilLevelPopup(Localization.Key("building_cocoaCorner"), Sprites.Get("building/postcardKiosk"), 12, game.PopupManager),
        ["where-to-get"] = game => new GridObjectInformationPopupRequest(GetKind(game, "appleCart")),
        ["where-to-get-animal"] = game => new GridObjectInformationPopupRequest(game.Properties.HabitatGridObjectPropertiesList.GetHabitatGridObjectProperties("zebra.adultMale")!),
        ["experience"] = _ => new XPInfoPopupRequest(),
        ["fame"] = _ => new ZooEntranceInfoPopupRequest(),
        ["water"] = _ => new WateringInfoPopupRequest(),
        ["visitor-center"] = game => new VisitorCenterPopupRequest(FindVisitorCenter(game)),
        ["visitor-center-info"] = game => new VisitorCenterInfoPopupRequest(FindVisitorCenter(game)),
        ["advisors"] = _ => new TutorialCharacterSelectionPopupRequest(),
        ["hire"] = _ => new CraneHireBuyPopupRequest(null, null),
        ["special-deal"] = game =>
        {
            // The level has to come first: the request needs a deal that is running, and the next
            // line takes for granted that there is one.
            Reach(game, 8);
            return new SpecialDealPopupRequest(game.SpecialDealsManager.ActiveSpecialDeal!);
        },
        ["bundle"] = game => new ContentPackPopupRequest(game.Properties.ContentPacksProperties.ContentPacks[0]),
        ["bundles"] = game =>
        {
            // "storeDeals" opens the same tab without the level, so the two show the shop for
            // different players.
            Reach(game, 10);
            return new CurrencyIAPShopPopupRequest(CurrencyIAPShopPopupTabType.CombiDeals);
        },
        ["giftShop"] = _ => new GiftShopPopupRequest(),
        ["store"] = _ => new CurrencyIAPShopPopupRequest(CurrencyType.Gold),
        ["storeDeals"] = _ => new CurrencyIAPShopPopupRequest(CurrencyIAPShopPopupTabType.CombiDeals),
        ["getMoreGold"] = _ => new GetMoreCurrencyIAPPopupRequest(CurrencyType.Gold, Shortage(CurrencyType.Gold, 45)),
        ["getMoreCash"] = _ => new GetMoreCurrencyIAPPopupRequest(CurrencyType.Cash, Shortage(CurrencyType.Cash, 2900)),
        ["not-enough"] = game => MoreCurrency.GetRequest(game, Shortage(CurrencyType.Cash, 12_500)),
        ["more-gold"] = game => MoreCurrency.GetRequest(game, CurrencyType.Gold),
        ["more-water"] = game => MoreCurrency.GetRequest(game, Shortage(CurrencyType.Water, 3)),
        ["all-is-well"] = game => GenericPopupRequest.AllIsWellPopup(game.Properties.BuildingPropertiesList.GetBuildingProperties("daisyBed")!, "flowers_wither", 5000.0),
        ["island-reached"] = game => GenericPopupRequest.IslandIsReachedPopup(game.IslandsManager.GetIsland(IslandId.Island04)!, game.IslandsManager),
        ["no-habitat"] = game => GenericPopupRequest.NoHabitatPopup(game.Properties.HabitatGridObjectPropertiesList.GetHabitatGridObjectProperties("hollowLog")!, game),
        ["one-more-building"] = static game => new ExtraBuildingPopupRequest(game.Properties.BuildingPropertiesList.GetBuildingProperties("lemonadeStand")!),
        ["more-soap"] = _ => new GetMorePopupRequest(CurrencyType.Soap),
        ["more-bolts"] = _ => new GetMorePopupRequest(CurrencyType.Bolt),
        ["more-brooms"] = _ => new GetMorePopupRequest(CurrencyType.Broom),
        ["disk-full"] = _ => GenericPopupRequest.StorageWarningPopup(isDiskFull: true),
        ["older-park"] = _ => GenericPopupRequest.OlderParkPopup(static () => { }),
        ["lost-park"] = _ => GenericPopupRequest.LostParkPopup("/home/maximiliane/.local/share/Brambleholt", static () => { }),
        ["cannot-save"] = _ => GenericPopupRequest.StorageWarningPopup(isDiskFull: false),
        ["move"] = game => new BuildConfirmPopupRequest(
            game.IslandsManager.CurrentIsland!.BuildingBuilder, new MoveBuildingBuilderRequest(Place(game, "lemonadeStand", instant: true))),
        ["demolish"] = _ => GenericPopupRequest.DemolishPopupRequest(BuildingType.Commercial, GridObjectObtainSource.Reward)
            .SetGreenButton(new ButtonSettings(Localization.Key("cancel")))
            .SetRedButton(new ButtonSettings(Localization.Key("timewarp_confirm"))),
        ["buy-land"] = game => new BuyExpansionPopupRequest(game.IslandsManager.CurrentIsland!.ExpansionManager.BlocksForSale.First()),
        ["island-is-full"] = game => GenericPopupRequest.IslandIsFullPopupRequest(game.PopupManager, GetKind(game, "savannaMeadow")),
        ["speed-up"] = game => SpeedUp(game, "appleCart"),
        ["speed-up-land"] = game => new SpeedUpPopupRequest(ClearLand(game), GetKind(game, "savannaMeadow")),
        ["walled-in"] = game => GenericPopupRequest.RoomIsWalledInPopupRequest(
            game.PopupManager, game.IslandsManager.CurrentIsland!, GetKind(game, "savannaMeadow"), GridArea.Invalid),
        ["reward"] = game => new ReceiveRewardPopupRequest(
            SampleReward(game) + new Reward(new AnimalsRewardOption(game.Properties.HabitatGridObjectPropertiesList.GetAnimalProperties("zebra.adultMale")!)),
            CurrenciesEarnedReason.Quest,
            WarehouseSource.Gift),
        ["reward-late"] = _ => new ReceiveRewardPopupRequest(
            new Reward(new CurrenciesRewardOption(Currency.CashCurrency(360), Currency.GoldCurrency(2))), CurrenciesEarnedReason.LevelUp, WarehouseSource.Levelup)
        {
            SubTitleText = Localization.Key("level_up_reward_late"),
            DistributeRewards = false,
        },
        ["chest-silver"] = game => OpenChest(game, ChestType.Silver, level: 6),
        ["chest-diamond"] = game => OpenChest(game, ChestType.Diamond, level: 10),
        ["shop-chests"] = game =>
        {
            Reach(game, 10);
            return new ShopPopupRequest(ContentTab.Chests);
        },
        ["maybe-silver"] = game => new ChestContentsPopupRequest(game.ChestManager.GetChest(ChestType.Silver)!),
        ["maybe-diamond"] = game => new ChestContentsPopupRequest(game.ChestManager.GetChest(ChestType.Diamond)!),
        ["grand-prizes"] = game => new ChestGrandPrizeOverviewPopupRequest(
            game.ChestManager.GetChest(ChestType.Diamond)!.Properties.AllRewards.First(item => item.HighlightType == RewardHighlightType.GrandPrize)),
        ["chest-offer"] = game => new OneTimeOfferPopupRequest(game.Properties.OneTimeOfferManager.Offers[1]),
        ["new-treasure"] = game => new LegendaryBuildingChestUnlockPopupRequest([GetKind(game, "founder")]),
        ["film"] = _ => new FilmPopupRequest(new Film([new FilmShot(new GridArea(80, 100, 2, 2), "film_gate", 95f)]), _ => { }),
        ["film-question"] = _ => new WatchVideoAdConfirmationPopupRequest(Currency.GoldCurrency(2), () => { }),
        ["cinema"] = game =>
        {
            Reach(game, 10);
            return new MovieTheaterPopupRequest();
        },
        ["gift-box"] = _ => new GiftBoxRewardPopupRequest(GiftBoxType.BluePink),
        ["gold-pass"] = _ => new GiftBoxRewardPopupRequest(GiftBoxType.WhiteGold) { OpenInstant = true, CustomRewardType = CustomRewardType.GoldPass },
        ["trade-cards"] = game =>
        {
            // The card is found by the key of its animal, and makes the currency itself, so the
            // seven pieces are sure to belong to it.
            var card = game.CardsManager.GetCard(card => card.Properties.ObjectBaseKey == "giraffe")!;
            game.GameState.EarnCurrencies(card.Properties.CreateCurrency(7), CurrenciesEarnedReason.Quest, FlyingCurrenciesData.Default);
            return new ConvertEntityCurrencyPopupRequest(card);
        },
        ["wishes"] = game =>
        {
            // Achieves the first wish, so that the list holds one that is fulfilled.
            game.WishManager.Wishes.First().Current!.Achieve();
            return new PersonalizedQuestsPopupRequest();
        },
        ["challenges"] = game =>
        {
            Grow(game);
            // The copy is needed because collecting may change the list of quests while the loop
            // goes through it.
            foreach (var quest in game.ChallengesManager.Quests.Take(2).ToArray())
            {
                quest.Achieve();
                game.ChallengesManager.Collect(quest);
                // Achieved a second time after its reward was collected, so each of the two ends
                // up with a reward taken and another one waiting.
                quest.Achieve();
            }

            return new QuestPopupRequest();
        },
        ["today"] = game =>
        {
            Grow(game);
            Place(game, "parkOffice", instant: true);
            // The list gets three kinds of entries: quest 1 is achieved and collected, quest 3 is
            // achieved but not collected, and the others are left as they were. It needs at least
            // four quests, or the index fails.
            var quests = game.DailyQuestsManager.Quests;
            quests[1].Achieve();
            quests[1].Collect();
            quests[3].Achieve();
            return new DailyQuestsPopupRequest();
        },
        ["daily-gift"] = game =>
        {
            Grow(game);
            // Both rows of gifts are set back to their start, so that the sample doesn't depend on
            // what the game has given before. Then the gift of the week is collected and the week
            // moves on, in this order, which leaves one gift taken and the next one due.
            game.DailyBonusManager.Week.BeginAnew();
            game.DailyBonusManager.Milestones.BeginAnew();
            game.DailyBonusManager.Collect(game.DailyBonusManager.Week);
            game.DailyBonusManager.Week.Advance();
            return new DailyBonusPopupRequest();
        },
        ["story"] = game => new StoryChapterPopupRequest(game.StoryManager.Main!),
        ["story-task"] = game =>
        {
            // The quests are achieved, but the task isn't completed: its reward still waits for
            // the button, which PopupHostTests taps. A chapter without an active task gives an
            // empty list, and the request is made all the same.
            foreach (var quest in game.StoryManager.Main!.ActiveChapter!.ActiveTask?.Quests ?? []) quest.Achieve();
            return new StoryChapterPopupRequest(game.StoryManager.Main);
        },
        ["story-chapter"] = game =>
        {
            Grow(game);
            var chapter = game.StoryManager.Main!.ActiveChapter!;
            // CompleteTask brings the next task of the chapter, whose quests are achieved in turn.
            // The loop ends when no task is active any more, which leaves the chapter finished.
            while (chapter.ActiveTask is { } task)
            {
                foreach (var quest in task.Quests) quest.Achieve();
                chapter.CompleteTask();
            }

            // Nobody is to speak in between.
            for (game.CutsceneManager.TryStartNext(); game.CutsceneManager.HasActiveCutscene; game.CutsceneManager.TryStartNext()) game.CutsceneManager.Finish();
            // By now no cutscene is active: the loop above has started each one that was waiting
            // and finished it at once.
            return new StoryChapterPopupRequest(game.StoryManager.Main);
        },
        ["journal"] = game =>
        {
            // The journal is filled first, so that its tab has entries. The entrance isn't placed
            // here: it has to stand on the current island already.
            WriteJournal(game);
            return new ZooEntrancePopupRequest(game.IslandsManager.CurrentIsland!.FindBuilding<ZooEntranceBuilding>()!, tab: ZooEntranceTab.Journal);
        },
        ["medals"] = _ => new AchievementsInformationPopupRequest(),
        ["best-months"] = game =>
        {
            // The same entries count for the scores, so this board, too, has something to show.
            WriteJournal(game);
            return new LeaderboardPopupRequest();
        },
        ["score"] = game =>
        {
            WriteJournal(game);
            return new LeaderboardScoreInformationPopupRequest(isOfThisMonth: false);
        },
        ["parts"] = game =>
        {
            // Earns experience, where Reach earns whole levels. The popups that follow from it are
            // closed, so that the one for the parts can open.
            game.GameState.EarnCurrencies(Currency.XPCurrency(game.GameState.GetXpForLevel(12)), CurrenciesEarnedReason.Quest, FlyingCurrenciesData.Default);
            game.PopupManager.CloseAllPopups(instant: true);
            return new PartsPopupRequest();
        },
        ["warehouse"] = game =>
        {
            // The reward is handed over as pending, and the request carries no data: the warehouse
            // has to find the things by itself.
            game.RewardDistributor.AddPendingReward(SampleReward(game), new RewardOrigin(CurrenciesEarnedReason.Quest));
            return new WarehousePopupRequest();
        },
        ["visitor-quest"] = game =>
        {
            // Needs a guest who is walking on the first island; without one the sample fails.
            var guest = game.IslandsManager.Islands[0].WalkerSpawnerManager.FindWalker<GuestWalker>()!;
            var quest = new VisitorQuest(
                game.GameRoutineRunner, guest, (Building)Place(game, "appleCart", instant: true),
                askingSeconds: 40.0, questTimeSeconds: 90, Currency.GoldCurrency(1));
            // Started before the request, as the popup shows a quest that is under way. Asking
            // takes 40 seconds, the quest 90, and the pay is one gold.
            quest.StartQuest();
            return new VisitorQuestPopupRequest(quest);
        },
        ["guide-guest"] = game =>
        {
            var guest = game.IslandsManager.Islands[0].WalkerSpawnerManager.FindWalker<GuestWalker>()!;
            // The guest is made thirsty to match the one goal on offer, a lemonade stand that is
            // built at once.
            guest.UpdateEmotion(WalkerEmotionType.Thirsty);
            return new GuideGuestPopupRequest(guest, new HashSet<IGridObject> { Place(game, "lemonadeStand", instant: true) });
        },
        ["warehouse-animals"] = game =>
        {
            // One grown and one baby animal of different species go straight into storage, without
            // the animation that tells of an addition.
            foreach (var kind in (string[])["zebra.adultMale", "meerkat.babyFemale"])
                game.WarehouseManager.AddHabitatObject(
                    game.Properties.HabitatGridObjectPropertiesList.GetAnimalProperties(kind)!,
                    WarehouseSource.Gift,
                    GridObjectObtainSource.Reward,
                    showAddedAnimationPling: false);
            return new WarehousePopupRequest(WarehouseContentTab.Animals);
        },
        ["warehouse-empty"] = _ => new WarehousePopupRequest(WarehouseContentTab.Habitats),
        ["sell"] = game => new SellBuildingPopupRequest(new BuildingWarehouseSlot(GetKind(game, "lemonadeStand"), WarehouseSource.Gift, GridObjectObtainSource.Reward, false)),
        ["entrance"] = game => new ZooEntrancePopupRequest(game.IslandsManager.CurrentIsland!.FindBuilding<ZooEntranceBuilding>()!),
        ["gate-looks"] = game => new ZooEntrancePopupRequest(game.IslandsManager.CurrentIsland!.FindBuilding<ZooEntranceBuilding>()!, tab: ZooEntranceTab.Gate),
        ["gate-preview"] = game => new PreviewModePopupRequest(game.ZooEntranceStylesManager.Styles[1]),
        ["inventory"] = game => new ZooEntrancePopupRequest(game.IslandsManager.CurrentIsland!.FindBuilding<ZooEntranceBuilding>()!, tab: ZooEntranceTab.Inventory),
        ["cranes-many"] = game =>
        {
            game.CraneManager.AddTemporaryWorkers(4, FlyingCurrenciesData.Default);
            return new ToolsQueuePopupRequest();
        },
        ["cranes"] = game =>
        {
            // Not built at once, so that the construction is still going on and the queue has an
            // entry.
            Place(game, "lemonadeStand", instant: false);
            return new ToolsQueuePopupRequest();
        },
        ["world-map"] = _ => new WorldMapPopupRequest(),
        ["unlock-island"] = game => new UnlockIslandPopupRequest(game.IslandsManager.GetIsland(IslandId.Island02)!),
        ["speed-up-island"] = game =>
        {
            var island = game.IslandsManager.GetIsland(IslandId.Island03)!;
            // The unlocking is started but not finished, so that there is something left to speed
            // up.
            island.StartUnlocking(3600.0);
            return new SpeedUpPopupRequest(island);
        },
        ["spinner"] = _ => new SpinnerPopupRequest(Localization.Key("work_in_progress")),
    };

    /// <summary>
    /// Earns just the levels that are missing: from level 3, Reach(game, 8) earns five. A player
    /// who is beyond the level gets zero and stays where he is. It closes all popups of the game,
    /// so call it before opening one that should stay.
    /// </summary>
    private static void Reach(Game game, int level)
    {
        game.GameState.EarnCurrencies(new Currency(CurrencyType.LevelUp, Math.Max(0, level - game.GameState.Level)), CurrenciesEarnedReason.Quest, FlyingCurrenciesData.Default);
        // Events begin, and tell so.
        game.PopupManager.CloseAllPopups(instant: true);
    }

    /// <summary>
    /// The level is reached before the generator is made, so that it draws on the candidates,
    /// islands and warehouse of a park of that level. The contents are generated here, and the
    /// request just carries them.
    /// </summary>
    private static ChestPopupRequest OpenChest(Game game, ChestType type, int level)
    {
        Reach(game, level);
        return new ChestPopupRequest(
            new ChestGenerator(game.ChestCandidates, game.IslandsManager, game.WarehouseManager)
                .GenerateChest(game.ChestManager.GetChest(type)!.Properties));
    }

    /// <summary>
    /// Takes the texts and pictures from the asset with this name. There is neither a process nor
    /// an action behind the button, so the announcement stands alone.
    /// </summary>
    private static EventAnnouncement Announce(string look) =>
        new(new RequestableAssets().CreateHandle(look)!.LoadAsset()!, AnnouncementButtonType.ShowMe, Process: null, OnClick: null);

    /// <summary>The first of the year that looks like this, as if its day had come.</summary>
    private static MilestonesEvent StartFestival(Game game, long points)
    {
        var festival = StartEvent<MilestonesEvent>(game, "featherFlight");
        // The points can only be earned once the event runs, as both the currency and the reason
        // to book it under come from the festival. Zero is allowed, and "event-festival" uses it.
        game.GameState.EarnCurrencies(new Currency(festival.Kind.Points, points), festival.EarnedReason, FlyingCurrenciesData.Default);
        return festival;
    }

    /// <summary>
    /// Goes through the calendar in its order and starts the first event whose key equals the look.
    /// T has to be the type that the parser finds for it, or the cast throws.
    /// </summary>
    private static T StartEvent<T>(Game game, string look) where T : EventBase
    {
        _ = MiniJsonDictionary.TryParseJson(Resources.TryReadText(EventCalendarReader.CalendarFileName), out var calendar);
        foreach (var item in (List<object?>)calendar!.Dictionary["events"]!)
        {
            // Skips items that are no objects, and those with another key.
            if (!MiniJsonDictionary.TryCastObject(item, out var record) || record.GetValue("event_key", "") != look) continue;
            // A record with the right key that can't be parsed doesn't end the search: a later one
            // with the same key may still serve. The event gets a moment five days from now
            // instead of a date from the calendar, so the samples work on any day.
            if (LiveOpsEventParser.TryParse(record, AntiCheatDateTime.UtcNow, out var type, out var specs))
                return (T)game.EventDirector.StartEvent(type, AntiCheatDateTime.UtcNow.AddDays(5.0), specs!.EventSpecs)!;
        }

        // Reached when no record had the key, or none that had it could be parsed.
        throw new ArgumentException($"No event of the year looks like '{look}'.");
    }

    /// <summary>
    /// The same amount serves for both sums, so a call with 45 gold gives 45 and 45. No deed waits
    /// for the money.
    /// </summary>
    private static Shortage Shortage(CurrencyType type, long missing) => new(new Currencies(type, missing), new Currencies(type, missing), deed: null);

    /// <summary>
    /// Makes the request and places nothing: unlike Place, it leaves the park as it is. Price and
    /// duration come from the kind itself, as for a purchase in the shop.
    /// </summary>
    private static BuildConfirmPopupRequest Build(Game game, string baseKey)
    {
        var kind = game.Properties.BuildingPropertiesList.GetBuildingProperties(baseKey)!;
        return new BuildConfirmPopupRequest(
            game.IslandsManager.CurrentIsland!.BuildingBuilder,
            new ShopBuildingBuilderRequest(kind, kind.GetConstructionCost(0), kind.ConstructionDurationSeconds, GridObjectObtainSource.ShopPurchase));
    }

    /// <summary>
    /// Puts a zebra into a savanna meadow of its own, which is placed anew on each call. The kind
    /// is the second half of the key: "adultMale" asks for "zebra.adultMale". Two zebras from two
    /// calls therefore live in different habitats.
    /// </summary>
    private static Animal GetZebra(Game game, string kind)
    {
        var builder = game.IslandsManager.CurrentIsland!.HabitatGridObjectBuilder;
        var habitat = (HabitatBuilding)Place(game, "savannaMeadow", instant: true);
        var zebra = game.Properties.HabitatGridObjectPropertiesList.GetAnimalProperties($"zebra.{kind}")!;
        HabitatBaseObject? placed = null;
        // Costs nothing and takes no time. The index is invalid because the habitat, given as
        // originator, says where the zebra belongs.
        builder.StartBuilding(
            new ShopHabitatObjectBuilderRequest(zebra, Currencies.Empty, 0.0, GridObjectObtainSource.ShopPurchase) { RequestOriginator = habitat }, GridIndex.Invalid, false);
        // The finished animal comes back through the callback. It has to run before FinishProcess
        // returns, as the next line already uses the result and then ends the revealing.
        builder.FinishProcess(gridObject => placed = gridObject);
        placed!.FinishRevealingObject();
        return (Animal)placed;
    }

    /// <summary>
    /// Builds another nursery on each call. Keep the result where two steps need the same room.
    /// </summary>
    private static BreedingCenterBuilding GetNursery(Game game) => (BreedingCenterBuilding)Place(game, "nurseryHouse", instant: true);

    /// <summary>
    /// Begins breeding between two new zebras, but doesn't start the waiting: the caller does that
    /// by giving the pair to a slot. The cash is earned first, with no coins flying. The
    /// opportunity is put together by hand, with the mother's meadow as home and the one father as
    /// mate, although he lives in another meadow.
    /// </summary>
    private static BreedingProcess GetPair(Game game)
    {
        game.GameState.EarnCurrencies(Currency.CashCurrency(5000), CurrenciesEarnedReason.CheatMenu, new FlyingCurrenciesData(AmountOfFlyingCurrencies: 0));
        var (mother, father) = (GetZebra(game, "adultFemale"), GetZebra(game, "adultMale"));
        var home = mother.AssignedBuilding!;
        return game.BreedingOpportunities.Begin(new BreedingOpportunity(home, mother, BreedingStatus.MateAvailable, [father], 5));
    }

    /// <summary>
    /// Tries until the outcome is the one asked for, as the blessing alone isn't relied on. Each
    /// round uses a new pair and a new nursery, and so leaves two more zebras and three more
    /// buildings in the park.
    /// </summary>
    private static BirthPopupRequest GetBirth(Game game, bool isLucky)
    {
        while (true)
        {
            var (pair, room) = (GetPair(game), GetNursery(game).BreedingModule.BreedingSlots[0]);
            pair.IsBlessed = isLucky;
            room.TryStart(pair);
            // The order matters: TryStart sets the pair waiting, Speedup ends the wait, and Reveal
            // settles whether there is a baby.
            pair.Timer!.Speedup();
            room.Reveal();
            // Reads as (room.Baby is not null) == isLucky. If a failure is wanted and a baby is
            // born, true == false fails, and the loop goes round again.
            if (room.Baby is not null == isLucky) return new BirthPopupRequest(room, pair.Mother, pair);
        }
    }

    /// <summary>
    /// Places an empty meadow, so that the zebra has somewhere to go, but leaves the zebra
    /// unplaced: the popup is the one that asks for it. GetZebra goes the whole way instead.
    /// </summary>
    private static BuildHabitatObjectConfirmPopupRequest MoveIn(Game game)
    {
        Place(game, "savannaMeadow", instant: true);
        var zebra = game.Properties.HabitatGridObjectPropertiesList.GetAnimalProperties("zebra.adultMale")!;
        return new BuildHabitatObjectConfirmPopupRequest(
            game.IslandsManager.CurrentIsland!.HabitatGridObjectBuilder, game.HabitatGridObjectsManager.CreatePurchase(zebra, instant: false));
    }

    private static BuildingProperties GetKind(Game game, string baseKey) => game.Properties.BuildingPropertiesList.GetBuildingProperties(baseKey)!;

    /// <summary>
    /// The key is compared as well, because the type alone could match other buildings. The center
    /// must already stand on the current island; First throws if it doesn't.
    /// </summary>
    private static ZooEntrancePlazaBuilding FindVisitorCenter(Game game) =>
        game.IslandsManager.CurrentIsland!.FindBuildings<ZooEntrancePlazaBuilding>(house => house.BaseKey == "visitorCenter").First();

    /// <summary>With music, and room for a show.</summary>
    private static RideBuilding OpenRide(Game game)
    {
        // Takes a ride whose second effect can still be upgraded, if there is one, so samples made
        // in the same game share it instead of building more. The index asks for two effects on
        // every ride it looks at.
        if (game.IslandsManager.FindBuildings<RideBuilding>(static ride => ride.SpecialEffects[1].CanUpgrade).FirstOrDefault() is { } open) return open;
        var ride = (RideBuilding)Place(game, "kiteSwing", instant: true);
        // The windmill stands before the first stage opens, so that the ride has power. The gold
        // is earned before the first effect is upgraded. The second is left alone, as "ride-show"
        // is about that one.
        Place(game, "windmill", instant: true);
        ride.StagesModule.OpenFirstStage();
        game.GameState.EarnCurrencies(Currency.GoldCurrency(10_000), CurrenciesEarnedReason.Quest, FlyingCurrenciesData.Default);
        ride.SpecialEffects[0].UpgradeImmediately();
        return ride;
    }

    /// <summary>It has power, so that somebody takes orders.</summary>
    private static OrderCenterBuilding OpenBarn(Game game)
    {
        // The barn is the result; the windmill is only there for its power. Each call builds both
        // anew.
        var barn = (OrderCenterBuilding)Place(game, "supplyBarn", instant: true);
        Place(game, "windmill", instant: true);
        return barn;
    }

    /// <summary>
    /// Mixes buildings and currencies. The cherry tree is in it twice, and four cards of an animal
    /// come along with cash and gold, so a popup has to cope with repeated things and with
    /// different kinds.
    /// </summary>
    private static Reward SampleReward(Game game) => new(
        new BuildingsRewardOption(GetKind(game, "lemonadeStand"), GetKind(game, "cherryTree"), GetKind(game, "cherryTree"), GetKind(game, "appleCart")),
        new CurrenciesRewardOption(Currency.CashCurrency(750), Currency.GoldCurrency(5), new Currency("redPanda.Card", 4)));

    /// <summary>
    /// The building must not be finished at once, or there would be no time left to speed up.
    /// </summary>
    private static SpeedUpPopupRequest SpeedUp(Game game, string baseKey)
    {
        var building = Place(game, baseKey, instant: false);
        return new SpeedUpPopupRequest(building);
    }

    private static ExpansionBlock ClearLand(Game game)
    {
        var expansions = game.IslandsManager.CurrentIsland!.ExpansionManager;
        // Land that is already being cleared is used again, so that a second sample in the same
        // game doesn't open another block.
        var clearing = expansions.AllExpansionBlocks.FirstOrDefault(static block => block.State == ExpansionBlockUnlockState.Unlocking);
        if (clearing is not null) return clearing;
        var land = expansions.BlocksForSale.First();
        // The price is read once, then earned and paid as the same sum, so the purchase doesn't
        // depend on what the player owns. It isn't instant, which keeps the block in the state
        // that the search above looks for.
        var price = land.Prices.CashPrice.CurrentCurrency;
        game.GameState.EarnCurrencies(price, CurrenciesEarnedReason.Quest, FlyingCurrenciesData.Default);
        land.TryUnlock(new Currencies(price), instant: false);
        return land;
    }

    /// <summary>
    /// Gives the journal something of each sort: three opened chests, two golden and one diamond,
    /// an animal that has grown up, and the experience from Grow. A second call in the same game
    /// adds all of it again, with another meadow and zebra.
    /// </summary>
    private static void WriteJournal(Game game)
    {
        foreach (var type in (ChestType[])[ChestType.Golden, ChestType.Golden, ChestType.Diamond]) game.GameStats.ChestStats.ChestOpened(type, Currency.Invalid);
        game.GameStats.Deeds.Report(new Deed(DeedType.AnimalMatured, GetZebra(game, "adultFemale")));
        Grow(game);
    }

    /// <summary>For what only comes with a level.</summary>
    private static void Grow(Game game) => game.GameState.EarnCurrencies(Currency.XPCurrency(1500), CurrenciesEarnedReason.Quest, FlyingCurrenciesData.Default);

    /// <summary>
    /// Puts a building on the current island and makes room for it if need be. With instant it
    /// comes back finished; without, it stays under construction, which the samples about speeding
    /// up and cranes rely on. It isn't paid for here.
    /// </summary>
    private static Building Place(Game game, string baseKey, bool instant)
    {
        var (island, kind) = (game.IslandsManager.CurrentIsland!, game.Properties.BuildingPropertiesList.GetBuildingProperties(baseKey)!);
        var place = FindPlace();
        // FindPlace hands back a blocked place when nothing is free. Then one more block is
        // unlocked and the search runs again. This ends with a free place, or with First throwing
        // when no land is left for sale.
        while (!IsFree(place))
        {
            island.ExpansionManager.BlocksForSale.First().Unlock();
            place = FindPlace();
        }

        var building = island.PlaceNewBuilding(kind, place, isFlipped: false, instant, GridObjectObtainSource.ShopPurchase)!;
        // The flag alone isn't relied on: the construction is finished explicitly, so that callers
        // can use the modules of the building right away.
        if (instant) building.FinishConstruction();
        return building;

        // Checks the whole area of the building from this index on, and the surface that it needs,
        // not just the one tile.
        bool IsFree(GridIndex index) => island.CanPlaceGridObject(new GridArea(index, kind.Size), kind.SurfaceType);

        // So many samples wall in the paths, and then no place can be reached any more: any will do.
        GridIndex FindPlace()
        {
            // The search starts at the first road and proposes a place, which is taken if it is
            // really free. That is the usual case, and it spares going through all the land.
            var proposed = new PlacementSearch(island, kind).Find(island.Roads[0].Area.Index);
            if (IsFree(proposed)) return proposed;
            var land = island.ExpansionManager.AllExpansionBlocks.Where(static block => block.IsUnlocked).SelectMany(static block => block.AvailableIndices);
            // Takes the first free index in the unlocked blocks. If there is none, the blocked
            // proposal goes back, which makes the loop above see that it isn't free and unlock
            // more land.
            return land.Where(IsFree).FirstOrDefault(proposed);
        }
    }
}
