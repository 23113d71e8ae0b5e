namespace Brambleholt.Ui;

/// <summary>All islands on one sea: a tap travels to those that the player has, and offers the others.</summary>
public sealed class WorldMapPopup : Popup
{
    private static readonly (float X, float Y)[] Places = [(-400f, -150f), (-260f, 130f), (30f, -50f), (310f, 140f), (430f, -140f)];

    private static readonly (string Color, float Size, float X, float Y, float Way, float Speed)[] Boats =
        [("coral", 64f, -60f, -235f, 110f, 0.11f), ("teal", 54f, 20f, 150f, 70f, 0.14f)];

    public static readonly Template<WorldMapPopup> Template = new(() =>
    {
        var shell = PopupShell.Page("WorldMapPopup", "world_map");
        var sea = shell.Window.Get<UIGradient>()!;
        (sea.TopColor, sea.BottomColor) = (Color.Hex("7FDCEB"), Color.Hex("3FB0D6"));
        shell.Content.Add(new Node("Waves", new Picture { Sprite = Sprites.Get("ui/sea"), Type = PictureType.Tiled, Touchable = false }).Filling(0f, 0f, 0f, -100f));
        var swell = new Swell();
        shell.Content.Add(swell);
        foreach (var (color, size, x, y, way, speed) in Boats)
        {
            var boat = new Node("Boat", Kit.Icon($"life/boat/{color}#0")).Sized(size, size * 1.13f).At(TextAnchor.MiddleCenter, x, y);
            shell.Content.Add(boat);
            swell.AddBoat(boat, way, speed);
        }

        IslandItemView[] islands = [.. IslandExtensions.AllIslandIds.Select(IslandItemView.Build)];
        for (var i = 0; i < islands.Length; i++)
        {
            shell.Content.Add(islands[i].Node.At(TextAnchor.MiddleCenter, Places[i].X, Places[i].Y));
            swell.AddIsland(islands[i].Node);
        }

        shell.Content.Add(new Node("Clouds", new Fade { Opacity = 0.6f }, new DriftingClouds()).Filling());
        var purse = shell.AddPurseToPage();
        var popup = shell.Complete(new WorldMapPopup { Shell = shell, IslandViews = islands, CurrencyBars = purse });
        foreach (var island in islands) island.Button.Clicked += () => popup.OnIslandClicked(island);
        return popup;
    });

    private Game? _game;

    public required IReadOnlyList<IslandItemView> IslandViews { get; init; }

    public required PopupCurrencyBarsView CurrencyBars { get; init; }

    public override string AnalyticsScreenName => "worldmap";

    public override void Initialize(Model model, PopupViewModel popupViewModel)
    {
        base.Initialize(model, popupViewModel);
        _game = model.Game!;
        CurrencyBars.Initialize(_game);
    }

    protected override void OnPopupOpen(PopupRequest request)
    {
        AudioManager.PushAmbienceOverride(MusicScene.WorldMap, priority: 1);
        _game!.IslandsManager.IslandUnlockStartedEvent += OnIslandChanged;
        _game.IslandsManager.IslandUnlockedEvent += OnIslandUnlocked;
        CurrencyBars.Show(CurrencyType.Cash, CurrencyType.Gold, CurrencyType.Shovel);
        UpdateIslands();
        foreach (var island in IslandViews) island.Emerge();
        if (_game.IslandsManager.GetIsland(GetRequest<WorldMapPopupRequest>().ShowUnlockIsland) is { } wanted) OfferIsland(wanted);
    }

    protected override void Release()
    {
        AudioManager.PopAmbienceOverride(MusicScene.WorldMap);
        _game!.IslandsManager.IslandUnlockStartedEvent -= OnIslandChanged;
        _game.IslandsManager.IslandUnlockedEvent -= OnIslandUnlocked;
    }

    private void OnIslandChanged(IslandId islandId) => UpdateIslands();

    private void OnIslandUnlocked(IslandId islandId)
    {
        UpdateIslands();
        IslandViews.Find(view => view.IslandId == islandId)?.Celebrate();
    }

    private void UpdateIslands()
    {
        foreach (var view in IslandViews) view.Show(_game!.IslandsManager.GetIsland(view.IslandId)!, view.IslandId == _game.IslandsManager.CurrentIsland?.IslandId);
    }

    private void OnIslandClicked(IslandItemView view)
    {
        // The map is still to be seen while a voyage begins.
        if (_game!.IslandsManager.IsLoadingIsland) return;
        AudioManager.PlayClip(Clip.Click);
        var island = _game.IslandsManager.GetIsland(view.IslandId)!;
        if (!island.IsUnlocked)
        {
            OfferIsland(island);
            return;
        }

        // The voyage closes the map; who is there already needs none.
        if (island == _game.IslandsManager.CurrentIsland) OnCloseClicked();
        else _game.IslandsManager.OpenIsland(view.IslandId);
    }

    private void OfferIsland(Island island)
    {
        if (island.IsUnlocked) return;
        PopupManager.RequestInActiveSequence(island.UnlockInProgress ? new SpeedUpPopupRequest(island) : new UnlockIslandPopupRequest(island));
    }
}
