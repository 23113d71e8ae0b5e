/*
 * Visits friends' parks from the player's own and checks that the two stay apart. A visit is
 * started through ParkVisits and runs as a second Game, which EnterPark hands out, while the
 * player's own remains in the test park. The tests look at what the visited game shows, what stays
 * unchanged at home and what happens to popups and errands on the way back. The last one opens
 * published islands without ParkVisits, from the text that would be sent.
 */
namespace Brambleholt.Tests.Friends;

public sealed class VisitTests : IDisposable
{
    private readonly TestPark _park = new();

    private ParkVisits Visits => _park.Game.ParkVisits;

    public void Dispose()
    {
        // The flag is static and one of the tests sets it, so it has to be put back or it would
        // carry over into later tests.
        TutorialProgress.IsShownAround = false;
        _park.Dispose();
    }

    [Fact]
    public void The_sample_friends_park_shows_everything_that_a_park_can_have()
    {
        var visited = Visit(Friend.DummyFriendUserId);
        Assert.Equal((5, 100, 30), (Visits.VisitingData!.Grids.Count, visited.GameState.Level, visited.GameState.ParkLevel));
        var (homes, rides, kinds) = (new List<HabitatBuilding>(), new List<RideBuilding>(), new HashSet<string>());
        foreach (var id in IslandExtensions.AllIslandIds)
        {
            Visits.OpenIsland(id);
            // Visit has already entered Island01. For the others OpenIsland comes first and
            // EnterPark then gives the game of the chosen island, which replaces the one held
            // before.
            if (id != IslandId.Island01) visited = Visits.EnterPark()!;
            Assert.Equal(id, visited.IslandsManager.CurrentIsland!.IslandId);
            var buildings = visited.IslandsManager.CurrentIsland.FindBuildings<Building>().ToArray();
            // Land and chests are their owner's affairs.
            Assert.Empty(visited.IslandsManager.CurrentIsland.FindBuildings<GridTile>(static tile => tile is ExpansionSign or ExpansionChest));
            homes.AddRange(buildings.OfType<HabitatBuilding>());
            rides.AddRange(buildings.OfType<RideBuilding>());
            kinds.UnionWith(buildings.Select(static building => building.BaseKey));
        }

        Assert.All(rides, static ride => Assert.True(ride.IsRunning));
        // Except leaves the species for which no island had a home, and the message of a failure
        // lists them. Exclusive ones may be missing.
        Assert.Empty(
            visited.Properties.HabitatGridObjectPropertiesList.AllSpeciesProperties.Where(static species => !species.Card.IsExclusive)
                .Except(homes.Select(home => home.CurrentSpecies)));
        Assert.All(homes, static home => Assert.Equal(BuildingLack.None, home.Lack));
        var shops = visited.Properties.BuildingPropertiesList.AllBuildingProperties.Where(static kind => kind.BuildingType is BuildingType.Commercial or BuildingType.Attraction);
        // Compared by key over the islands together, so a shop needs to stand on just one of them.
        Assert.Empty(shops.Select(static kind => kind.BaseKey).Except(kinds));
    }

    [Fact]
    public void Nothing_that_happens_on_a_visit_reaches_the_players_own_park()
    {
        _park.Open<FacilityBuilding>("lemonadeStand");
        // Both are taken as text before the visit, so that any difference in the balance or in the
        // first island's grid shows up afterwards.
        var (before, balance) = (Save(), _park.Balance.ToString());
        var visited = Visit(Friend.DummyFriendUserId);
        // Earning and pressing shops are done in the visited game, where they would change the
        // player's park if the two shared any state.
        visited.GameState.EarnCurrencies(Currency.GoldCurrency(1000), CurrenciesEarnedReason.Quest, FlyingCurrenciesData.Default);
        foreach (var shop in visited.IslandsManager.FindBuildings<FacilityBuilding>().ToArray()) shop.OnPressed();
        _park.App.Step(times: 100);
        Visits.StopVisiting();
        // EnterPark gives null when no visit is on, which shows that the player is home again.
        Assert.Null(Visits.EnterPark());
        Assert.Equal((balance, before), (_park.Balance.ToString(), Save()));
        Assert.False(_park.Game.PopupManager.IsShowingPopup);
    }

    [Fact]
    public void Guests_of_a_visited_park_are_happy_tell_what_they_like_best_and_want_nothing()
    {
        // Whoever learns to play finds a friend's gate open.
        TutorialProgress.IsShownAround = true;
        var visited = Visit(Friend.DummyFriendUserId);
        // Ten minutes in steps of a second, to give guests time to come in. NotEmpty has to
        // follow, since Assert.All passes on an empty list.
        _park.App.Step(seconds: 1f, times: 600);
        var guests = visited.IslandsManager.CurrentIsland!.WalkerSpawnerManager.FindWalkers<GuestWalker>();
        Assert.NotEmpty(guests);
        Assert.All(guests, static guest =>
        {
            Assert.Equal((WalkerEmotionType.Happy, false), (guest.CurrentEmotion?.EmotionType, guest.CanHaveProblematicEmotion));
            Assert.All(guest.FavoriteObjects, static favorite => Assert.NotNull(favorite.CurrentFavorite));
            Assert.Null(guest.VisitorQuest);
        });
    }

    /// <summary>Also to the island from which he has set out, and to build something there.</summary>
    [Theory]
    [InlineData("voyage", IslandId.Island02)]
    [InlineData("gate", IslandId.Island01)]
    [InlineData("quest", IslandId.Island01)]
    [InlineData("shop", IslandId.Island01)]
    public void Whoever_is_led_to_something_of_his_own_comes_home_first(string way, IslandId goal)
    {
        var (islands, popups) = (_park.Game.IslandsManager, _park.Game.PopupManager);
        // The voyage leads to the second island, which must be unlocked before it can be opened.
        islands.UnlockIsland(IslandId.Island02, instant: true);
        Visit(Friend.DummyFriendUserId);
        popups.CloseAllPopups(instant: true);
        islands.SetIsIslandLoading(false);
        // Stands in for the loading of the home island: the flag goes up when the visit changes
        // and stays up until the test lowers it, so the moment in between can be examined.
        Visits.VisitChangedEvent += () => islands.SetIsIslandLoading(true);
        var stand = _park.Game.Properties.BuildingPropertiesList.GetBuildingProperties("lemonadeStand")!;
        if (way == "voyage") islands.OpenIsland(IslandId.Island02);
        else if (way == "gate") islands.ScrollTo(islands.FindBuildings<ZooEntranceBuilding>().First());
        else if (way == "quest") _park.Game.QuestFactory.ShowWay(QuestType.BuyExpansions);
        else islands.TryPurchaseBuilding(stand, Currency.Invalid, instant: true, default, static () => Currency.Invalid);
        // The visit is over at once, but the errand waits for the island, so even the shop's popup
        // isn't there yet.
        Assert.False(Visits.IsVisiting || popups.IsShowingPopup);
        Assert.Null(Visits.EnterPark());
        islands.SetIsIslandLoading(false);
        _park.App.Step();
        // With loading done, one step carries out the errand. Only the shop asks for confirmation;
        // the other three just have to end on the right island.
        Assert.Equal((goal, way == "shop"), (islands.CurrentIsland!.IslandId, popups.IsPopupOpened<BuildConfirmPopupRequest>()));
    }

    [Fact]
    public void What_happens_at_home_is_told_there()
    {
        var popups = _park.Game.PopupManager;
        Visit(Friend.DummyFriendUserId);
        popups.CloseAllPopups(instant: true);
        // One is left for later and one is requested outright, yet neither may appear during the
        // five minutes abroad.
        popups.TellLater(new GenericPopupRequest("news"));
        popups.RequestSinglePopup(new DailyBonusPopupRequest());
        _park.App.Step(seconds: 1f, times: 300);
        Assert.False(popups.IsShowingPopup);
        // What he asks for himself needn't wait for that.
        popups.RequestSinglePopup(new SettingsPopupRequest());
        Assert.IsType<SettingsPopupRequest>(popups.TopPopupRequest);
        // The settings have to be closed first, otherwise they could still be on top when the
        // waiting news is looked for.
        popups.CloseAllOpenPopups(instant: true);
        Visits.StopVisiting();
        Visits.EnterPark();
        // The daily bonus asked for during the visit was kept, and it shows once the player has
        // entered his own park.
        Assert.IsType<DailyBonusPopupRequest>(popups.TopPopupRequest);
    }

    [Fact]
    public void A_published_park_shows_what_stands_in_it_and_whatever_else_is_sent_harms_nobody()
    {
        _park.Open<FacilityBuilding>("lemonadeStand");
        // The zebra must be moved in and revealed before the islands are written, as the visited
        // park is expected to have a home with exactly one animal.
        _park.MoveIn(
            _park.Game.Properties.HabitatGridObjectPropertiesList.GetAnimalProperties("zebra.adultMale")!.FullBaseKey,
            _park.Open<HabitatBuilding>("savannaMeadow"))
            .FinishRevealingObject();
        var sent = StorageController.StorageToString(VisitingLook.WriteIslands(_park.Game.IslandsManager));
        // What is sent to others must not contain the player's wallet.
        Assert.DoesNotContain("Wallet", sent);
        using (var visited = new Visited(Read(sent)!, _park.Model.Device))
        {
            Assert.Single(visited.Game.IslandsManager.FindBuildings<FacilityBuilding>(), static shop => shop.Properties.BaseKey == "lemonadeStand");
            Assert.Contains(visited.Game.IslandsManager.FindBuildings<HabitatBuilding>(), static home => home.Grid.TotalAnimals == 1);
        }

        // The fixed seed garbles the text in the same way on each run, so a failure can be
        // repeated.
        var random = new Random(28);
        for (var attempt = 0; attempt < 60; attempt++)
        {
            var letters = sent.ToCharArray();
            // Overwrites up to 12 places with characters that matter in JSON. The 20 is the length
            // of that string and has to change with it.
            for (var change = 0; change < 12; change++) letters[random.Next(letters.Length)] = "0123456789-\"{}[],:aE"[random.Next(20)];
            // Nobody goes where nothing makes sense.
            if (Read(new string(letters)) is { } data) new Visited(data, _park.Model.Device).Dispose();
        }
    }

    /// <summary>
    /// Packs the text into a response like the one that brings a friend's park, so the test takes
    /// the same way through unpacking and reading. Null means that no park could be made of it.
    /// </summary>
    private static IslandsVisitingData? Read(string islands) => IslandsVisitingData.CreateFromResponseData(new NimbalGetVisitingDataResponse
    {
        VisitingData = new NimbalVisitingData("otto", "", 0, "", NimbalStringCompression.Pack(islands)),
    });

    private sealed class Visited(IslandsVisitingData data, Device device) : IDisposable
    {
        /// <summary>
        /// Opened once on construction and owned by this object, which releases it in Dispose.
        /// </summary>
        public Game Game { get; } = VisitedPark.Open(data, IslandId.Island01, device);

        public void Dispose() => Game.Release();
    }

    /// <summary>What the park's islands look like in a save.</summary>
    private string Save()
    {
        // The game is serialized first and the grid written afterwards. Only Island01 is covered,
        // so changes on other islands wouldn't show here.
        _park.Game.Serialize();
        return StorageController.StorageToString(_park.Game.IslandsManager.GetIsland(IslandId.Island01)!.IsometricGrid.Serialize());
    }

    private Game Visit(string userId)
    {
        // The visit doesn't have to begin at once, so the app is stepped until it has. Only then
        // does EnterPark return a game rather than null.
        Visits.StartVisiting(userId);
        while (!Visits.IsVisiting) _park.App.Step();
        return Visits.EnterPark()!;
    }
}
