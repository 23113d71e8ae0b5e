/*
 * Shows the islands as buttons on a living sea and turns taps into travel, offers or a visit to
 * friends. The constructor builds the scene once and hands the moving nodes to Swell. OnPopupOpen
 * subscribes to island and friend events and brings the views up to date, and Release takes back
 * all of it. While the map is open, the events lead back to UpdateIslands, which reads either the
 * visited friend's data or the player's own islands.
 */
namespace Brambleholt.Ui;

/// <summary>All islands on one sea: a tap travels to those that the player has, and offers the others.</summary>
public sealed class WorldMapPopup : Popup<WorldMapPopupRequest>
{
    /// <summary>
    /// Matched to IslandViews by index, so each island needs an entry here. Without one the
    /// constructor fails.
    /// </summary>
    private static readonly (float X, float Y)[] Places = [(-400f, -150f), (-260f, 130f), (30f, -50f), (310f, 140f), (430f, -140f)];

    /// <summary>
    /// Way and Speed go to Swell, which uses them in a sine: 70 units to either side, and at 0.14
    /// one trip there and back takes about 45 seconds.
    /// </summary>
    private static readonly (string Color, float Size, float X, float Y, float Way, float Speed)[] Boats =
        [("teal", 54f, 20f, 150f, 70f, 0.14f)];

    public WorldMapPopup() : base(PopupShell.Page("WorldMapPopup", "world_map"))
    {
        var sea = Shell.Window.Get<UIGradient>()!;
        (sea.TopColor, sea.BottomColor) = (Color.Hex("7FDCEB"), Color.Hex("3FB0D6"));
        // The layers are added from the water upwards, with birds and clouds last, so that they
        // pass over the islands.
        Shell.Content.Add(new Node("Waves", new Picture { Sprite = Sprites.Get("ui/sea"), Type = PictureType.Tiled, Touchable = false }).Filling(0f, 0f, 0f, -100f));
        var swell = new Swell();
        Shell.Content.Add(swell);
        Shell.Content.Add(new Node("SeaAnimals", new SurfacingAnimals()).Filling());
        foreach (var (color, size, x, y, way, speed) in Boats)
        {
            var boat = new Node("Boat", Kit.Icon($"life/boat/{color}#0")).Sized(size, size * 1.13f).At(TextAnchor.MiddleCenter, x, y);
            Shell.Content.Add(boat);
            swell.AddBoat(boat, way, speed);
        }

        FriendsBoat = BuildFriendsBoat();
        Shell.Content.Add(FriendsBoat);
        // Only bobs in place like an island, since it lies in harbour. Swell takes the position at
        // this moment as the node's home, so nodes must be placed before they are added.
        swell.AddIsland(FriendsBoat);
        for (var i = 0; i < IslandViews.Count; i++)
        {
            Shell.Content.Add(IslandViews[i].Node.At(TextAnchor.MiddleCenter, Places[i].X, Places[i].Y));
            swell.AddIsland(IslandViews[i].Node);
        }

        Shell.Content.Add(new Node("Birds", new PassingFlocks()).Filling());
        Shell.Content.Add(new Node("Clouds", new Fade { Opacity = 0.6f }, new DriftingClouds()).Filling());
        CurrencyBars = Shell.AddPurseToPage();
        foreach (var island in IslandViews) island.Button.Clicked += () => OnIslandClicked(island);
    }

    /// <summary>
    /// Initializers run before the constructor's body, which relies on these views and on the badge
    /// being there already.
    /// </summary>
    public IReadOnlyList<IslandItemView> IslandViews { get; } = [.. IslandExtensions.AllIslandIds.Select(IslandItemView.Build)];

    /// <summary>Lies in the harbour and takes the player to his friends.</summary>
    public Node FriendsBoat { get; }

    /// <summary>Requests and gifts that the player hasn't seen.</summary>
    public BadgeView FriendsBadge { get; } = Kit.Badge("Messages");

    public PopupCurrencyBarsView CurrencyBars { get; }

    public override string AnalyticsScreenName => "worldmap";

    private IslandsManager Islands => Game.IslandsManager;

    /// <summary>Who is shown one island can't sail to another by mistake.</summary>
    public void LockWorldMapOnIsland(IslandId islandId)
    {
        foreach (var island in IslandViews) island.Button.Interactable = island.IslandId == islandId;
        FriendsBoat.Get<Button>()!.Interactable = false;
    }

    public void UnlockWorldMap()
    {
        foreach (var island in IslandViews) island.Button.Interactable = true;
        FriendsBoat.Get<Button>()!.Interactable = true;
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        AudioManager.PushAmbienceOverride(MusicScene.WorldMap, priority: 1);
        FriendsBoat.SetActive(!Game.ParkVisits.IsVisiting);
        // Nothing is bought at a friend's.
        CurrencyBars.Node.SetActive(!Game.ParkVisits.IsVisiting);
        Game.SocialManager.FriendsModule.StateChangedEvent += CountMessages;
        // Subscribed beforehand, so no change that the refresh brings is missed. The count after
        // it shows what is known already, without waiting for an answer.
        Game.SocialManager.FriendsModule.RefreshFriends();
        CountMessages();
        Game.IslandsManager.IslandUnlockStartedEvent += OnIslandChanged;
        Game.IslandsManager.IslandUnlockedEvent += OnIslandUnlocked;
        CurrencyBars.Show(CurrencyType.Cash, CurrencyType.Gold, CurrencyType.Shovel);
        UpdateIslands();
        foreach (var island in IslandViews) island.Emerge();
        // If the request names no island to be found, nothing is offered, and OfferIsland passes
        // over one that is already open.
        if (Game.IslandsManager.GetIsland(Request.ShowUnlockIsland) is { } wanted) OfferIsland(wanted);
    }

    /// <summary>
    /// Mirrors OnPopupOpen: whatever is subscribed or pushed there must be undone here, or a closed
    /// map would go on reacting. The lock is lifted too, so that it can't outlast this showing.
    /// </summary>
    protected override void Release()
    {
        UnlockWorldMap();
        AudioManager.PopAmbienceOverride(MusicScene.WorldMap);
        Game.SocialManager.FriendsModule.StateChangedEvent -= CountMessages;
        Game.IslandsManager.IslandUnlockStartedEvent -= OnIslandChanged;
        Game.IslandsManager.IslandUnlockedEvent -= OnIslandUnlocked;
    }

    private Node BuildFriendsBoat()
    {
        var (touch, label) = (new Button(), Kit.Text("friends", FontSize.Size30, TextStyleType.BordeauxSh, minSize: FontSize.Size18));
        touch.Clicked += OnFriendsBoatClicked;
        return new Node("FriendsBoat", new GraphicRaycastTarget(), touch)
        {
            new Node("Boat", Kit.Icon("life/boat/coral#0")).Sized(80f, 90f).At(TextAnchor.UpperCenter),
            new Node("Pennant", Kit.Icon("ui/sign/heart")).Sized(34f, 34f).At(TextAnchor.UpperCenter, 34f, -10f),
            new Node("Name", label).AlongBottom(40f),
            FriendsBadge.Node.At(TextAnchor.UpperCenter, -40f, -6f),
        }.Sized(190f, 126f).At(TextAnchor.LowerCenter, -20f, 6f);
    }

    private void CountMessages() => FriendsBadge.SetAmount(Game.SocialManager.FriendsModule.AllUnseenIncomingMessages);

    private void OnFriendsBoatClicked()
    {
        AudioManager.PlayClip(Clip.ShipsBell);
        PopupManager.RequestInActiveSequence(new FriendsPopupRequest());
    }

    private void OnIslandChanged(IslandId islandId) => UpdateIslands();

    private void OnIslandUnlocked(IslandId islandId)
    {
        // State first, effects second: lock and haze are gone by the time the confetti flies.
        UpdateIslands();
        IslandViews.Find(view => view.IslandId == islandId)?.Celebrate();
    }

    private void UpdateIslands()
    {
        foreach (var view in IslandViews)
        {
            // A friend's islands are only open or locked, so the simpler overload serves. At home,
            // with no current island, the comparison fails for each view and no paw is shown.
            if (Game.ParkVisits.VisitingData is { } friend) view.Show(friend.IsIslandUnlocked(view.IslandId), view.IslandId == Game.ParkVisits.VisitedIsland);
            else view.Show(Islands.GetIsland(view.IslandId)!, view.IslandId == Islands.CurrentIsland?.IslandId);
        }
    }

    /// <summary>
    /// On a visit, the island the player is on closes the map, and any other is opened in the
    /// friend's park. At home, a locked island is offered, another open one starts a voyage, and
    /// the current one closes the map and scrolls to the entrance, if it has one.
    /// </summary>
    private void OnIslandClicked(IslandItemView view)
    {
        // The map is still to be seen while a voyage begins.
        if (Islands.IsLoadingIsland) return;
        AudioManager.PlayClip(Clip.Click);
        if (Game.ParkVisits.IsVisiting)
        {
            if (view.IslandId == Game.ParkVisits.VisitedIsland) OnCloseClicked();
            else Game.ParkVisits.OpenIsland(view.IslandId);
            return;
        }

        var island = Islands.GetIsland(view.IslandId)!;
        if (!island.IsUnlocked)
        {
            OfferIsland(island);
            return;
        }

        // The voyage closes the map.
        if (island != Islands.CurrentIsland)
        {
            Islands.OpenIsland(view.IslandId);
            return;
        }

        OnCloseClicked();
        // Whoever has lost his way finds back to where everybody comes in.
        if (island.FindBuilding<ZooEntranceBuilding>() is { } gate) Islands.ScrollTo(gate);
    }

    /// <summary>
    /// Also reached from the request, without the check that a tap makes, hence the guard. An
    /// island already being unlocked gets the popup for speeding it up instead of a second offer.
    /// </summary>
    private void OfferIsland(Island island)
    {
        if (island.IsUnlocked) return;
        PopupManager.RequestInActiveSequence(island.UnlockInProgress ? new SpeedUpPopupRequest(island) : new UnlockIslandPopupRequest(island));
    }
}
