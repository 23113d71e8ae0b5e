/*
 * Runs the island view against a test park and checks that the signs, bars, balloons and sprites
 * shown over buildings follow the game's state. The constructor puts the view into the app's node
 * tree, connects it to the game and waits for the first island to load, so that each test starts
 * with a finished view. A test then fetches a building's view, changes the game and reads the view
 * again, stepping the app where the change needs time. The web transport is static and outlives a
 * test, so it is put back on disposal.
 */
using Brambleholt.Tests.Ui;

namespace Brambleholt.Tests.Presentation;

public sealed class PlazaViewTests : IDisposable
{
    private readonly TestPark _park = new();
    private readonly IslandsManagerView _islands = new();
    /// <summary>
    /// Field initializers run in written order, so this holds the transport in place once the park
    /// has been built, before a test can swap it.
    /// </summary>
    private readonly IWebTransport _before = WebRequest.Transport;

    public PlazaViewTests()
    {
        SampleArt.Register();
        // The same handler goes to the node and to Initialize, so both must be given this one
        // instance.
        var requests = new InputDisableRequestHandler();
        _park.App.Root.Add(new Node("Islands", requests, _islands));
        _islands.Initialize(_park.Game, requests);
        Load();
    }

    public void Dispose()
    {
        // Left in place, the replaced transport would answer the web requests of later tests too.
        WebRequest.Transport = _before;
        _park.Dispose();
    }

    [Fact]
    public void A_door_tells_from_which_level_on_it_opens()
    {
        var shop = ViewOf("specialOffersStore");
        var icons = shop.Node.Get<GridTileIconManager>()!;
        Assert.True(icons.HasIcon(GridTileIconType.UnlockAtLevelBalloon));
        // It keeps clear of its neighbours.
        Assert.NotNull(shop.Node.Get<OverlayLink>()!.Sign);
        // Level and XP both come from the game's data, so the test still holds when the building's
        // level is changed there.
        var level = ((ZooEntrancePlazaBuilding)shop.GridObject).UnlockLevel;
        _park.Earn(CurrencyType.XP, _park.Game.GameState.GetXpForLevel(level));
        Assert.False(icons.HasIcon(GridTileIconType.UnlockAtLevelBalloon));
        // A building without a level to wait for has no icon manager at all, which is why the
        // component is checked and not an icon.
        Assert.Null(ViewOf("plazaFountain").Node.Get<GridTileIconManager>());
    }

    [Fact]
    public void The_visitor_centre_tells_of_a_guest_who_asks()
    {
        // Three states are told apart: no sign below the unlock level, a still sign once the level
        // is reached, and a hovering one while a quest is active.
        var (quests, centre) = (_park.Game.VisitorQuestManager, ViewOf("visitorCenter"));
        Assert.Null(FindSign());
        _park.ReachLevel(_park.Game.Properties.VisitorQuestManagerProperties.UnlockLevel);
        Assert.False(FindSign()!.HoverTweener.IsPlaying);
        _park.Open<FacilityBuilding>("lemonadeStand");
        // The attempt to start a quest is itself the condition, so it is repeated until it returns
        // true or the 60 seconds run out.
        _park.App.StepUntil(quests.TryStartNewQuest, seconds: 60f);
        Assert.True(FindSign()!.HoverTweener.IsPlaying);
        quests.ActiveVisitorQuest!.AbortQuest();
        Assert.False(FindSign()!.HoverTweener.IsPlaying);

        // Searches afresh on each call, because the sign doesn't exist at first. OfType drops the
        // null of a manager without this icon, so the result is null when none has it.
        VisitorQuestPendingGridTileIcon? FindSign() => centre.Node.AllBelow<GridTileIconManager>()
            .Select(static icons => icons.GetIcon(GridTileIconType.VisitorQuestPending)).OfType<VisitorQuestPendingGridTileIcon>().FirstOrDefault();
    }

    [Fact]
    public void The_harbour_tells_how_long_an_island_still_takes()
    {
        var harbour = ViewOf("harbour");
        Assert.Null(FindBar());
        _park.Game.IslandsManager.GetIsland(IslandId.Island02)!.StartUnlocking(5.0);
        Assert.NotNull(FindBar());
        _park.App.StepUntil(() => _park.Game.IslandsManager.IsUnlocked(IslandId.Island02), seconds: 20f);
        // Unlocking and the bar's disappearance needn't fall into the same frame, so the bar gets
        // 60 more steps.
        _park.App.Step(times: 60);
        Assert.Null(FindBar());

        // The bar is looked for under the island's overlay manager, not under the harbour's own
        // node.
        ProgressOverlay? FindBar() => _islands.CurrentIslandView!.OverlayManager.Node.GetBelow<ProgressOverlay>();
    }

    /// <summary>A gift lasts a day: nobody finds it behind a sign that says nothing.</summary>
    [Fact]
    public void The_harbour_counts_what_friends_have_sent_until_the_player_has_seen_it()
    {
        // Single demands exactly one such balloon. It is there even with nothing to tell, and only
        // its message node is switched on and off, so the reference stays good for the whole test.
        var messages = ViewOf("harbour").Node.AllBelow<GridTileIconManager>()
            .Select(static icons => icons.GetIcon(GridTileIconType.WorldMapBalloon)).OfType<HarbourGridTileIcon>().Single().Messages;
        Assert.False(messages.Node.Active);
        // Must come before signing in, or the calls would go to the previous transport.
        WebRequest.Transport = new FriendlyServer();
        var server = _park.Model.Forever.Server!;
        server.ChooseAddress("192.168.0.5");
        server.API.UsersAPI.Authenticate("otto", "secret", onSuccess: null, onError: null);
        _park.App.WaitFor(() => messages.Node.Active);
        // One gift from friend 2 and one pending request from user 3 make 2. The friendship with
        // user 2 doesn't count by itself.
        Assert.Equal("2", Localization.Translate(messages.Text.LocalizedString!));
        _park.Game.SocialManager.FriendsModule.MarkIncomingMessagesAsSeen();
        Assert.False(messages.Node.Active);
    }

    [Fact]
    public void Whoever_wants_to_see_something_on_another_island_is_taken_there_first()
    {
        _park.Game.IslandsManager.UnlockIsland(IslandId.Island03, instant: true);
        // Scrolling to another island only asks for a cover at first. Ten steps later the old
        // island is still the current one, because the change waits until the cover reports that
        // it is showing.
        _park.Game.IslandsManager.ScrollTo(IslandId.Island03, new GridPoint(60f, 60f));
        _park.App.Step(times: 10);
        var cover = Assert.IsType<IslandLoadingPopupRequest>(_park.Game.PopupManager.TopPopupRequest);
        Assert.Equal(IslandId.Island01, _islands.CurrentIslandView!.Island.IslandId);

        // The test reports this in place of a popup on screen. Without it the island wouldn't
        // change and the checks below would still see the first one.
        cover.SetIsShowingPopup();
        Load();
        Assert.True(cover.IsLoaded);
        Assert.Equal(IslandId.Island03, _islands.CurrentIslandView.Island.IslandId);
        // First he is shown around.
        _park.App.Step(times: 900);
        // The position is worked out by the new island's grid. Only X and Y are compared, as the
        // camera's position is two-dimensional.
        var place = _islands.CurrentIslandView.IsometricGridView.GridPointToWorldPosition(new GridPoint(60f, 60f));
        Assert.Equal(new Vector2(place.X, place.Y), _islands.CurrentIslandView.CameraOperatorView.CameraPosition);
    }

    [Fact]
    public void What_is_carried_out_of_the_snow_leaves_it_behind()
    {
        SampleArt.Add("building/oakBench");
        // The snow sprite's name is the plain one with "/snow" added. Both are registered so that
        // the checks can tell them apart by name.
        SampleArt.Add("building/oakBench/snow");
        _park.Game.IslandsManager.UnlockIsland(IslandId.Island04, instant: true);
        _park.Game.IslandsManager.ScrollTo(IslandId.Island04, new GridPoint(60f, 60f));
        _park.App.Step(times: 10);
        Assert.IsType<IslandLoadingPopupRequest>(_park.Game.PopupManager.TopPopupRequest).SetIsShowingPopup();
        Load();
        var island = _islands.CurrentIslandView!.Island;
        // Tiles are searched in all blocks, so all are unlocked first to offer both snow and rock.
        foreach (var block in island.ExpansionManager.AllExpansionBlocks) block.Unlock();
        var bench = island.PlaceNewBuilding(
            _park.Kind<BuildingProperties>("oakBench"),
            FindFree(SurfaceType.Snow),
            isFlipped: false,
            instant: true,
            GridObjectObtainSource.ShopPurchase)!;
        var view = (GridTileView)_islands.CurrentIslandView.IsometricGridView.GetGridObjectView(bench)!;
        Assert.Equal("building/oakBench/snow", view.SpriteRenderer!.Sprite!.Name);
        // The view isn't fetched again after the move: the existing one has to change its sprite.
        bench.MoveTo(FindFree(SurfaceType.Rock));
        Assert.Equal("building/oakBench", view.SpriteRenderer.Sprite.Name);

        // Takes the first available tile of that surface where a one-by-one object may stand, and
        // throws if there is none.
        GridIndex FindFree(SurfaceType surface) => island.ExpansionManager.AllExpansionBlocks.SelectMany(block => block.AvailableIndices)
            .First(tile => island.IsometricGrid.GetSurfaceType(tile) == surface && island.CanPlaceGridObject(new GridArea(tile, GridSize.One), surface));
    }

    /// <summary>The ground is prepared on other threads.</summary>
    private void Load()
    {
        // One step lets a load that was just asked for begin. Otherwise IsLoading could still be
        // false and the wait would end at once.
        _park.App.Step();
        _park.App.WaitFor(() => !_islands.IsLoading);
    }

    private GridTileView ViewOf(string baseKey)
    {
        // The building comes from the park's island but its view from the current island view, so
        // both must be the same island. An unknown key throws.
        var tile = _park.Island.Buildings.First(building => building.BaseKey == baseKey);
        return (GridTileView)_islands.CurrentIslandView!.IsometricGridView.GetGridObjectView(tile)!;
    }

    /// <summary>Marla has sent something, and Nina asks.</summary>
    private sealed class FriendlyServer : IWebTransport
    {
        /// <summary>
        /// Used both for the account that signs in and within the gift, so that the two agree.
        /// </summary>
        private const string Otto = "1";

        /// <summary>
        /// Answers before it returns, so callers get their reply within the call. Progress is never
        /// reported.
        /// </summary>
        public void Send(WebCall call, CancellationToken cancellation, Action<float> progress, Action<WebReply> finished)
        {
            // Only what follows the last slash decides: an address ending in "/getFriendsList"
            // gives "getFriendsList". Without a slash LastIndexOf yields -1, and the whole address
            // is taken.
            var reply = call.Address[(call.Address.LastIndexOf('/') + 1)..] switch
            {
                "authenticateUsernamePassword" => OnlineJson.Write(new UserAuthenticateUsernamePasswordResponse
                {
                    SessionToken = "token",
                    SessionTokenExpirationTimeStamp = 4_000_000_000,
                    MasterAccountData = new MasterAccountUserData(Otto, "Otto", 0),
                }),
                "getFriendsList" => OnlineJson.Write(new GetGameFriendsListResponse
                {
                    Friends =
                    [
                        new NimbalGameFriend { UserId = "2", FriendStatus = EGameFriendStatus.Friends, Gifts = [new("gift", "2", Otto, nameof(FriendGiftType.ResearchToken), 0, Redeemed: false)] },
                        new NimbalGameFriend { UserId = "3", FriendStatus = EGameFriendStatus.IncomingPending },
                    ],
                }),
                _ => null,
            };
            // Calls with no prepared answer fail as if offline, so the game must cope with that
            // during the test.
            finished(reply is null ? WebRequest.Failed("There is no line.") : new WebReply(WebResult.Success, 200, System.Text.Encoding.UTF8.GetBytes(reply), new Dictionary<string, string>(), null));
        }
    }
}
