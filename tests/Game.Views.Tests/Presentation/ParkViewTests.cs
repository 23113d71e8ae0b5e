/*
 * Checks what the island view shows of buildings, signs, guests and animals when the model
 * changes. The constructor initializes the islands' view on a test park and keeps the view of the
 * current island. Tests act on the model or feed in touches, step the app so that animations and
 * layout can follow, and read nodes, materials and icons. ViewOf leads from a building to its
 * view, while PutUp makes signs over bare rectangles that need no building.
 * IsometricGridView.TilesHidden is static, so a test that sets it has to clear it again.
 */
using Brambleholt.Tests.Ui;
using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Tests.Presentation;

/// <summary>What players see of their buildings, on a living island.</summary>
public sealed class ParkViewTests : IDisposable
{
    private readonly TestPark _park = new();
    private readonly IslandView _islandView;

    public ParkViewTests()
    {
        SampleArt.Register();
        var requests = new InputDisableRequestHandler();
        var islands = new IslandsManagerView();
        _park.App.Root.Add(new Node("Islands", requests, islands));
        islands.Initialize(_park.Game, requests);
        _islandView = islands.CurrentIslandView!;
        _park.App.Step();
    }

    /// <summary>
    /// Counts hidden views too, so tests that want those in sight filter by IsSeen.
    /// </summary>
    private IEnumerable<RoadAgentView> Views => _islandView.Node.AllBelow<RoadAgentView>();

    public void Dispose() => _park.Dispose();

    [Fact]
    public void A_building_site_becomes_a_ribbon_and_the_ribbon_a_shop()
    {
        var stand = _park.Buy("lemonadeStand")!;
        var view = ViewOf(stand);
        // The picture that was carried there has landed.
        _park.App.Step(times: 60);
        // While the yard is animated it takes the place of the building's own sprite, which stays
        // disabled until construction is over.
        Assert.True(view.Node.GetBelow<ConstructionYardAnimationView>()!.IsRunning);
        Assert.False(view.SpriteRenderer!.Enabled);
        _islandView.Node.GetBelow<ProgressOverlay>()!.Node.Get<Button>()!.Click();
        Assert.IsType<SpeedUpPopupRequest>(_park.Game.PopupManager.TopPopupRequest);

        // Lets the construction time run out, for at most 120 seconds, instead of finishing it
        // through the model, so that the view goes through the change by itself.
        _park.App.StepUntil(() => stand.State == BuildingState.WaitingForConstructionFinish, seconds: 120f);
        Assert.Null(view.Node.GetBelow<ConstructionYardAnimationView>());
        Assert.True(view.SpriteRenderer.Enabled);
        // The building becomes Normal through the click on the ribbon, not through the end of
        // construction.
        Assert.IsType<OpeningBannerGridTileIcon>(view.GridTileIconManager.GetIcon(GridTileIconType.OpeningBanner)).OnClicked();
        Assert.Equal(BuildingState.Normal, stand.State);
        Assert.False(view.GridTileIconManager.HasIcon(GridTileIconType.OpeningBanner));
    }

    [Fact]
    public void Whatever_takes_time_tells_how_long_to_those_who_look_at_the_park_as_usual()
    {
        _park.Earn(CurrencyType.Cash, 1_000_000);
        // The windmill gives the stand its power, so that nothing but the upgrade is under way and
        // the first count is 1.
        _park.Open<ProviderBuilding>("windmill");
        Assert.True(_park.Open<FacilityBuilding>("lemonadeStand").UpgradeModule.StartUpgrade());
        Assert.Equal(1, CountBars());
        var land = _park.Island.ExpansionManager.BlocksForSale.First();
        // Pays the land's price without the instant option, so that unlocking takes time and adds
        // the second bar.
        land.TryUnlock(new Currencies(land.Prices.CashPrice.CurrentCurrency), instant: false);
        Assert.Equal(2, CountBars());

        _park.Game.GameplayModeManager.SetActiveMode(GamePlayMode.PhotoMode);
        Assert.Equal(0, CountBars());
        _park.Game.GameplayModeManager.SetActiveMode(GamePlayMode.Normal);
        Assert.Equal(2, CountBars());
        IsometricGridView.TilesHidden = true;
        Assert.Equal(0, CountBars());
        IsometricGridView.TilesHidden = false;

        // Completes the unlocking at once. The land's bar goes and the upgrade's remains.
        land.Unlock();
        Assert.Equal(1, CountBars());

        // Destroyed overlays are left out, because the count is taken right after a change, with
        // no frame in between.
        int CountBars() => _islandView.Node.AllBelow<ProgressOverlay>().Count(bar => bar.Node.Alive);
    }

    [Fact]
    public void Whatever_a_building_earns_flies_from_it()
    {
        var stand = _park.Open<FacilityBuilding>("lemonadeStand");
        // Money flies from a source that is tied to whoever earns it. The stand needs three: for
        // itself, its upgrade module and its profit module. The set makes order and repeats
        // irrelevant.
        var earning = ViewOf(stand).Node.AllBelow<CurrencyAnimationSource>().Select(source => source.AnimationSource);
        Assert.Equal([stand, stand.BuildingUpgradeModule!, stand.ProfitModule], earning.ToHashSet());
        var home = ViewOf(_park.Open<HabitatBuilding>("savannaMeadow"));
        // An animal earns for itself, so a source for it must appear within the home's view when
        // it moves in.
        var animal = _park.MoveIn("meerkat.adultMale");
        Assert.Contains(animal, home.Node.AllBelow<CurrencyAnimationSource>().Select(source => source.AnimationSource));
    }

    [Fact]
    public void Who_cleans_up_sees_the_bins_even_while_everything_else_is_hidden()
    {
        _park.Earn(CurrencyType.Cash, 1_000);
        var bin = ViewOf(_park.Open<TrashCanBuilding>("wickerBin"));
        IsometricGridView.TilesHidden = true;
        Assert.False(bin.SpriteRenderer!.Enabled);
        // The mode outweighs the hidden tiles, and the sprite comes back without a frame being
        // run.
        _park.Game.GameplayModeManager.SetActiveMode(GamePlayMode.CleanTrashMode);
        Assert.True(bin.SpriteRenderer.Enabled);
        IsometricGridView.TilesHidden = false;
    }

    [Fact]
    public void The_building_under_the_mouse_is_lit_unless_the_player_drags()
    {
        var picture = HoverOverStand();
        Assert.Equal(Look.Lighten, picture.Material.Look);
        // The finger goes down where the mouse already is. The press alone, without any movement,
        // has to put the light out by the next frame.
        Input.Feed(new FingerEvent(0, FingerPhase.Down, Input.MousePosition));
        _park.App.Step();
        Assert.Equal(Look.Plain, picture.Material.Look);
    }

    [Fact]
    public void What_turns_grey_under_the_mouse_doesn_t_keep_its_light_for_ever()
    {
        var picture = HoverOverStand();
        var view = picture.Node.GetAbove<BuildingView>()!;
        // Grey replaces the light, and leaving grey must lead to the plain look rather than back
        // to the light from before.
        view.SetGrayMode(true);
        view.SetGrayMode(false);
        Assert.Equal(Look.Plain, picture.Material.Look);
    }

    [Fact]
    public void A_shop_shows_that_it_lacks_power_until_a_windmill_turns_nearby()
    {
        var icons = ViewOf(_park.Open<FacilityBuilding>("lemonadeStand")).GridTileIconManager;
        Assert.True(icons.HasIcon(GridTileIconType.NoPower));
        // The windmill isn't linked to the stand by the test; being opened is enough, and the sign
        // goes without a step.
        _park.Open<ProviderBuilding>("windmill");
        Assert.False(icons.HasIcon(GridTileIconType.NoPower));
    }

    [Fact]
    public void A_sign_that_goes_in_the_frame_in_which_it_came_is_never_seen()
    {
        var icons = ViewOf(_park.Open<FacilityBuilding>("lemonadeStand")).GridTileIconManager;
        _park.App.Step(times: 60);
        // With 0 frames the sign is taken down before it could be shown and must stay inactive.
        // With 3 frames it has been seen, so it is still active right after removal.
        Assert.False(PutUpAndTakeDown(frames: 0).Node.ActiveInTree);
        Assert.True(PutUpAndTakeDown(frames: 3).Node.ActiveInTree);

        GridTileIcon PutUpAndTakeDown(int frames)
        {
            var icon = icons.SetIcon<ButtonGridTileIcon>(GridTileIconType.BuildingReady, GamePlayMode.Normal);
            _park.App.Step(times: frames);
            icons.RemoveIcon(GridTileIconType.BuildingReady);
            return icon;
        }
    }

    [Fact]
    public void Of_several_signs_the_weightiest_shows_and_others_take_its_place()
    {
        var icons = ViewOf(_park.Open<FacilityBuilding>("lemonadeStand")).GridTileIconManager;
        var noPower = icons.GetIcon(GridTileIconType.NoPower)!;
        // The stand has no windmill and therefore bears NoPower already. The banner outranks it,
        // and both stay in the manager while one is shown.
        var banner = icons.SetIcon<OpeningBannerGridTileIcon>(GridTileIconType.OpeningBanner, GamePlayMode.Normal);
        _park.App.Step(times: 60);
        Assert.True(banner.Node.ActiveInTree);
        Assert.False(noPower.Node.ActiveInTree);
        // No step follows: the sign that was waiting takes over at once.
        icons.RemoveIcon(GridTileIconType.OpeningBanner);
        Assert.True(noPower.Node.ActiveInTree);
    }

    [Fact]
    public void Signs_step_back_while_the_player_is_busy_with_something_else()
    {
        var icon = ViewOf(_park.Open<FacilityBuilding>("lemonadeStand")).GridTileIconManager.GetIcon(GridTileIconType.NoPower)!;
        _park.Game.GameplayModeManager.SetActiveMode(GamePlayMode.WarehouseMode);
        // The sign needs frames to withdraw, whereas the return to Normal below makes it active
        // immediately.
        _park.App.Step(times: 60);
        Assert.False(icon.Node.ActiveInTree);
        _park.Game.GameplayModeManager.SetActiveMode(GamePlayMode.Normal);
        Assert.True(icon.Node.ActiveInTree);
    }

    [Fact]
    public void A_sign_that_fits_the_next_occupation_too_does_not_blink()
    {
        var icons = ViewOf(_park.Open<FacilityBuilding>("lemonadeStand")).GridTileIconManager;
        // The sign is allowed in both modes through a combined flag. On the change it has to stay
        // active with its tween at rest, as a tween that played would be the blink.
        var icon = icons.SetIcon<ButtonGridTileIcon>(GridTileIconType.BuildingReady, GamePlayMode.Normal | GamePlayMode.VisitorQuestMode);
        _park.App.Step(times: 60);
        _park.Game.GameplayModeManager.SetActiveMode(GamePlayMode.VisitorQuestMode);
        Assert.Equal((true, false), (icon.Node.ActiveInTree, icon.Tweener!.IsPlaying));
    }

    [Fact]
    public void Guests_who_leave_fade_with_their_sorrows_and_come_back_without_them()
    {
        var spawners = _park.Island.WalkerSpawnerManager;
        var guest = spawners.FindWalker<GuestWalker>()!;
        // Counted before anybody leaves, as the number that must be in sight again later.
        var people = Views.Count();
        guest.UpdateEmotion(WalkerEmotionType.Hungry);
        Assert.True(IsAnybodyHungry());
        guest.OnClicked();
        guest.Remove();
        _park.App.Step(times: 180);
        // A newcomer takes the place of the guest who left, so as many are in sight as before. The
        // view of the one who left is kept, hidden, which makes one more in all.
        Assert.Equal((people, people + 1, false), (Views.Count(IsSeen), Views.Count(), IsAnybodyHungry()));

        _park.App.Step(1f, 10);
        // A second departure calls for a replacement, and now the first guest comes back. The
        // total stays at people + 1, so his old view has been used again.
        spawners.FindWalker<GuestWalker>()!.Remove();
        _park.App.Step(times: 180);
        Assert.Contains(guest, spawners.FindWalkers<GuestWalker>());
        Assert.Equal((people, people + 1, false), (Views.Count(IsSeen), Views.Count(), IsAnybodyHungry()));
        // The hunger was cleared when he came back, yet it can be shown anew.
        guest.UpdateEmotion(WalkerEmotionType.Hungry);
        Assert.True(IsAnybodyHungry());
        // One emotion icon for each guest view: coming back must not add a second.
        Assert.Equal(_islandView.Node.AllBelow<GuestWalkerView>().Count(), _islandView.Node.AllBelow<GuestWalkerEmotionGridTileIcon>().Count());

        // A view that is still fading has an alpha below 1 and doesn't count as seen.
        bool IsSeen(RoadAgentView view) => view.Node.ActiveInTree && view.Renderer.Color.A == 1f;

        bool IsAnybodyHungry() => _islandView.Node.AllBelow<GuestWalkerEmotionGridTileIcon>().Any(static icon => icon.Node.ActiveInTree);
    }

    [Fact]
    public void Who_places_a_keepers_hut_sees_shops_in_grey()
    {
        var view = ViewOf(_park.Open<FacilityBuilding>("lemonadeStand"));
        var hut = _park.Kind<BuildingProperties>("keepersHut");
        // The invalid index leaves the choice of a place to the builder. Starting the placement is
        // enough to turn the shop grey, and cancelling it to give the colour back.
        _park.Island.BuildingBuilder.StartBuilding(
            new ShopBuildingBuilderRequest(hut, hut.GetConstructionCost(0), 0, GridObjectObtainSource.ShopPurchase), GridIndex.Invalid, moveCameraToTarget: false);
        Assert.Equal(Look.Grey, view.SpriteRenderer!.Material.Look);
        _park.Island.BuildingBuilder.CancelProcess();
        Assert.Equal(Look.Plain, view.SpriteRenderer.Material.Look);
    }

    [Fact]
    public void A_building_that_is_turned_in_the_air_changes_sides_half_way()
    {
        var stand = _park.Open<FacilityBuilding>("lemonadeStand");
        _park.App.Step(times: 60);
        _park.Island.BuildingBuilder.StartMoving(new MoveBuildingBuilderRequest(stand), moveCameraToTarget: false);
        var picture = _islandView.Node.GetBelow<BuildingPreviewView>()!.Node.Find("Layers")!;
        // The sign of the X scale tells which side is seen. It is unchanged right after the flip
        // and reversed 10 frames later, so the change falls within the turning and not at its
        // start.
        var side = picture.LocalScale.X;
        _park.Island.BuildingBuilder.FlipPreviewBuilding();
        Assert.Equal(side, picture.LocalScale.X);
        _park.App.Step(times: 10);
        Assert.Equal(-side, picture.LocalScale.X);
    }

    [Fact]
    public void Whatever_is_being_placed_comes_where_the_ground_is_tapped()
    {
        _park.App.Root.Add(new Node("Touches", new MultiTouchInputModule()));
        var stand = _park.Open<FacilityBuilding>("lemonadeStand");
        _park.App.Step(times: 60);
        var builder = _park.Island.BuildingBuilder;
        builder.StartMoving(new MoveBuildingBuilderRequest(stand), moveCameraToTarget: true);
        _park.App.Step(times: 60);
        // Five tiles away from the stand, so the tap lands on ground outside the area being moved.
        var ground = stand.Area.Index - new GridIndex(5, 0);
        // ToPosition gives the place of the tile, and the middle of a 1 by 1 size is added so that
        // the tap hits the tile's centre and not its border.
        var middle = GridGeometry.ToPosition(ground) + GridGeometry.GetMiddle(new GridSize(1, 1));
        var point = Picker.WorldCamera!.WorldToScreen(new Vector2(middle.X, middle.Y));
        _park.App.Touch((point.X, point.Y));
        // The preview must cover the tapped tile; which of its own tiles lies there is left open.
        Assert.True(builder.BuildingPreview!.Area.IsOverlapping(ground));
    }

    [Fact]
    public void A_home_that_is_tapped_at_its_edge_while_it_is_carried_stays_where_it_is()
    {
        var home = _park.Open<HabitatBuilding>("savannaMeadow");
        _park.Island.BuildingBuilder.StartMoving(new MoveBuildingBuilderRequest(home), moveCameraToTarget: true);
        _park.App.Step(times: 60);
        // The tile at the home's own index lies within its area but at its edge. A tap there must
        // not centre the home on that tile.
        var edge = GridGeometry.ToPosition(home.Area.Index) + GridGeometry.GetMiddle(new GridSize(1, 1));
        var point = Picker.WorldCamera!.WorldToScreen(new Vector2(edge.X, edge.Y));
        _park.App.Touch((point.X, point.Y));
        Assert.Equal(home.Area, _park.Island.BuildingBuilder.BuildingPreview!.Area);
    }

    [Fact]
    public void A_hut_is_carried_to_its_home_as_it_will_stand_there()
    {
        // Two pictures are registered, a general one and one for the savanna. The preview has to
        // pick the second, because the home it is carried to is a meadow.
        SampleArt.Add("habitatObject/woodenShed");
        SampleArt.Add("habitatObject/woodenShed/Savanna");
        _park.Open<HabitatBuilding>("savannaMeadow");
        _park.Island.HabitatGridObjectBuilder.StartBuilding(
            new ShopHabitatObjectBuilderRequest(
                _park.Game.Properties.HabitatGridObjectPropertiesList.GetHabitatObjectProperties("woodenShed")!, Currencies.Empty, 0.0, GridObjectObtainSource.ShopPurchase),
            GridIndex.Invalid,
            moveCameraToTarget: false);
        var hut = _islandView.Node.AllBelow<HabitatGridObjectPreviewView>().Single();
        Assert.Contains(hut.Node.AllBelow<SpriteView>(), static picture => picture.Sprite?.Name == "habitatObject/woodenShed/Savanna");
    }

    [Fact]
    public void A_guest_says_what_he_likes_best()
    {
        var guest = _park.Island.WalkerSpawnerManager.FindWalker<GuestWalker>()!;
        _park.Open<FacilityBuilding>("lemonadeStand");
        // The panel is built on its own and put under the root, without a click on the guest.
        var panel = (GuestWalkerInfoGridTileIcon)GuestWalkerInfoGridTileIcon.Build();
        _park.App.Root.Add(panel.Node);
        panel.Initialize(guest);
        // Lines without a favourite stay in the panel with an inactive parent, so they are
        // filtered out. One shop is open, hence one line is expected.
        var lines = panel.Favorites.Where(line => line.Text.Node.Parent!.Active).Select(line => line.Text.Text);
        Assert.Equal([Localization.Translate(Localization.Key("building_lemonadeStand"))], lines);
    }

    [Fact]
    public void Animals_are_served_one_after_another()
    {
        var habitat = _park.Open<HabitatBuilding>("savannaMeadow");
        _park.Open<ProviderBuilding>("keepersHut");
        _park.Earn(CurrencyType.Vegetable, 100);
        // Two animals, so that the first meal can be told from the second.
        for (var i = 0; i < 2; i++) _park.MoveIn("meerkat.adultMale");
        // The animals must be out of their crates before they can be fed.
        _park.App.StepUntil(() => habitat.Grid.AllAnimals.All(animal => animal.Revealed));
        Assert.True(habitat.Feed());
        // Feed returns true for the whole home at once, but the effects are staggered: one now,
        // the second within 15 frames.
        Assert.Equal(1, CountMeals());
        _park.App.Step(times: 15);
        Assert.Equal(2, CountMeals());

        // The effects are told apart by the name of their node, which is that of the ParkEffect.
        int CountMeals() => _islandView.Node.AllBelow<SpawnedParticles>().Count(effect => effect.Node.Name == nameof(ParkEffect.FulfillVegetableNeeds));
    }

    /// <summary>
    /// The filling is appended to the tray's picture name: an empty one gives
    /// "habitatObject/feedingTray" for vegetables, and "/meat" gives
    /// "habitatObject/feedingTray/meat".
    /// </summary>
    [Theory]
    [InlineData("meerkat.adultMale", CurrencyType.Vegetable, "")]
    [InlineData("lion.adultMale", CurrencyType.Meat, "/meat")]
    public void A_tray_holds_what_the_animals_eat_once_they_are_fed(string animal, CurrencyType food, string filling)
    {
        var habitat = _park.Open<HabitatBuilding>("savannaMeadow");
        _park.Open<ProviderBuilding>("keepersHut");
        _park.Earn(food, 100);
        _park.MoveIn(animal);
        _park.App.StepUntil(() => habitat.Grid.AllAnimals.All(resident => resident.Revealed));
        var tray = _islandView.Node.GetBelow<FoodTrayView>()!;
        // Before the meal the tray shows its empty picture, even though the food is already in
        // store.
        Assert.Equal("habitatObject/feedingTray/empty", tray.Picture.Sprite!.Name);
        Assert.True(habitat.Feed());
        Assert.Equal($"habitatObject/feedingTray{filling}", tray.Picture.Sprite!.Name);
    }

    [Fact]
    public void Who_leads_an_animal_home_sees_only_those_homes_in_colour_that_would_have_it()
    {
        var (savanna, jungle) = (_park.Open<HabitatBuilding>("savannaMeadow"), _park.Open<HabitatBuilding>("jungleGlade"));
        var stand = _park.Open<FacilityBuilding>("lemonadeStand");
        // The macaw gives the jungle an inhabitant, so that the check below has pictures inside a
        // grey home to look at.
        _park.MoveIn("scarletMacaw.adultMale").FinishRevealingObject();
        _park.App.Step();
        Start("meerkat.adultMale");
        // The meerkat fits the savanna, which keeps its colour. The jungle and the stand, which is
        // no home at all, turn grey.
        Assert.Equal((false, true, true), (IsGrey(savanna), IsGrey(jungle), IsGrey(stand)));
        // Whatever is drawn for the inhabitant must share the material of its home, or it would
        // stand out in colour on grey ground.
        Assert.All(ViewOf(jungle).Node.GetBelow<HabitatObjectView>()!.Node.AllBelow<Drawn>(), picture => Assert.Equal(ViewOf(jungle).SpriteRenderer!.Material, picture.Material));

        _park.Island.HabitatGridObjectBuilder.CancelProcess();
        Assert.Equal((false, false, false), (IsGrey(savanna), IsGrey(jungle), IsGrey(stand)));

        void Start(string animal) => _park.Island.HabitatGridObjectBuilder.StartBuilding(
            new ShopHabitatObjectBuilderRequest(
                _park.Game.Properties.HabitatGridObjectPropertiesList.GetAnimalProperties(animal)!, Currencies.Empty, 0.0, GridObjectObtainSource.ShopPurchase),
            GridIndex.Invalid,
            moveCameraToTarget: false);

        // Any material but the plain one counts as grey, which suffices here since nothing is lit
        // or tinted otherwise.
        bool IsGrey(Building building) => ViewOf(building).SpriteRenderer!.Material != Material.Plain;
    }

    /// <summary>Somebody builds a tower before his stand, or is about to open the meadow behind it.</summary>
    [Theory]
    [InlineData(GridTileIconType.NoPower, GridTileIconType.BuildingReady, 0f)]
    [InlineData(GridTileIconType.NoPower, GridTileIconType.OpeningBanner, 40f)]
    [InlineData(GridTileIconType.OpeningBanner, GridTileIconType.NoPower, -40f)]
    [InlineData(GridTileIconType.GuestWalkerEmotion, GridTileIconType.GuestWalkerEmotion, 20f, true)]
    public void No_sign_is_hidden_by_a_neighbours(GridTileIconType farther, GridTileIconType nearer, float aside, bool walk = false)
    {
        // Both rectangles reach up to Y 200: the farther from 100 with height 100, the nearer from
        // 0 with height 200. Signs over them would therefore come close to each other unless they
        // were moved apart.
        var (far, near) = (PutUp(farther, new Rect(0f, 100f, 150f, 100f), walk), PutUp(nearer, new Rect(aside, 0f, 150f, 200f), walk));
        _park.App.Step(times: 60);
        // The sign of the nearer building has the higher sibling index and is drawn later, that
        // is, on top.
        Assert.True(near.Parent!.SiblingIndex > far.Parent!.SiblingIndex);
        Assert.False(Cover(near).Contains(Cover(far).Center));

        // The nearer building was added last and is thus the last child. Without it the farther
        // sign must go back to the middle of its rectangle, 100 + 100 / 2 = 150.
        _islandView.Node.Children[^1].Destroy();
        _park.App.Step(times: 60);
        Assert.Equal(150f, far.Parent!.Position.Y, 1f);
    }

    /// <summary>While they move there are heights that no sum reaches to the last digit.</summary>
    [Fact]
    public async Task Signs_make_room_for_each_other_at_every_height()
    {
        var pairs = Enumerable.Range(0, 60).Select(i =>
        {
            // Pairs stand 400 apart, so that they don't disturb one another. Each is 0.67 higher
            // than the one before, from -200 up to about -160.5, which gives 60 different
            // fractions to add up.
            var place = new Vector2(i * 400f, -200f + i * 0.67f);
            return (
                Far: PutUp(GridTileIconType.NoPower, new Rect(place.X, place.Y + 100f, 150f, 100f)),
                Near: PutUp(GridTileIconType.NoPower, new Rect(place.X, place.Y, 150f, 200f)));
        }).ToArray();
        // Sorting runs on another thread under a time limit, so that a search for room that
        // doesn't end fails the test instead of hanging it.
        await Task.Run(() =>
        {
            for (var frame = 0; frame < 100; frame++)
            {
                // Spacing is asked for anew in every frame. With steps of 0.001 seconds the 100
                // frames cover a tenth of a second, so signs are sorted at many heights on their
                // way.
                _islandView.OverlayManager.OverlayLinkSorter.SetSpacingDirty();
                _park.App.Step(0.001f);
            }
        }).WaitAsync(TimeSpan.FromMinutes(10));
        Assert.All(pairs, pair => Assert.False(Cover(pair.Near).Contains(Cover(pair.Far).Center)));
    }

    [Fact]
    public void From_afar_signs_are_small_and_those_that_come_then_too()
    {
        var camera = _islandView.CameraOperatorView;
        camera.StopAllAnimations();
        // One sign is put up before the camera moves away and one after, to compare a sign that
        // has to change with one that starts out small.
        var early = PutUp(GridTileIconType.NoPower, new Rect(0f, 0f, 150f, 100f));
        _park.App.Step(times: 60);
        var (usual, place) = (early.WorldScale.X, early.Parent!.Position);
        camera.Zoom = IslandCameraOperatorView.MinZoom;
        _park.App.Step(times: 5);
        var late = PutUp(GridTileIconType.NoPower, new Rect(600f, 0f, 150f, 100f));
        _park.App.Step(times: 60);
        // From afar a sign has between 0.7 and 0.8 of its usual scale. The late one must match
        // exactly, and the place of the early one must not shift.
        Assert.InRange(early.WorldScale.X, usual * 0.7f, usual * 0.8f);
        Assert.Equal((early.WorldScale.X, place), (late.WorldScale.X, early.Parent.Position));
        // Coming closer has to restore the usual scale, so the shrinking must not add up over
        // changes of zoom.
        camera.Zoom = 300f;
        _park.App.Step(times: 5);
        Assert.Equal(usual, early.WorldScale.X, 0.001f);
    }

    [Fact]
    public void A_guest_who_is_asked_can_be_read_from_any_distance()
    {
        var camera = _islandView.CameraOperatorView;
        camera.StopAllAnimations();
        camera.Zoom = 480f;
        var card = PutUp(GridTileIconType.GuestWalkerInfo, new Rect(0f, 0f, 50f, 100f), walks: true);
        _park.App.Step(times: 60);
        // Scale divided by zoom is what must stay the same within one per cent. From 480 to 700
        // the card therefore has to grow by about 1.46 in the world.
        var seen = card.WorldScale.X / camera.Zoom;
        camera.Zoom = 700f;
        _park.App.Step(times: 5);
        Assert.Equal(seen, card.WorldScale.X / camera.Zoom, seen * 0.01f);
    }

    [Fact]
    public void A_ribbon_that_is_hidden_while_it_is_cut_is_gone()
    {
        var icons = ViewOf(_park.Open<FacilityBuilding>("lemonadeStand")).GridTileIconManager;
        _park.App.Step(times: 60);
        var banner = icons.SetIcon<OpeningBannerGridTileIcon>(GridTileIconType.OpeningBanner, GamePlayMode.Normal);
        icons.RemoveIcon(GridTileIconType.OpeningBanner);
        _park.App.Step(times: 3);
        // The ribbon has been removed but is still alive three frames later, because its farewell
        // is playing.
        Assert.True(banner.Alive);
        // Hidden nodes can't play their farewell to the end, so hiding has to destroy the ribbon
        // at once.
        banner.Node.SetActive(false);
        Assert.False(banner.Node.Alive);
    }

    [Fact]
    public void An_animal_in_its_crate_is_awaited_and_then_tells_what_can_be_done_with_it()
    {
        var habitat = _park.Open<HabitatBuilding>("savannaMeadow");
        var builder = _park.Island.HabitatGridObjectBuilder;
        var kind = _park.Game.Properties.HabitatGridObjectPropertiesList.GetAnimalProperties("meerkat.adultMale")!;
        // Bought without the instant option, the animal stays in its crate with a RevealProcess,
        // over which the radial progress is shown.
        builder.StartBuilding(_park.Game.HabitatGridObjectsManager.CreatePurchase(kind, instant: false), GridIndex.Invalid, moveCameraToTarget: false);
        builder.FinishProcess();
        var animal = habitat.Grid.AllAnimals.Single();
        _islandView.Node.GetBelow<RadialProgressOverlay>()!.OnPressed();
        Assert.Same(animal, Assert.IsType<SpeedUpPopupRequest>(_park.Game.PopupManager.TopPopupRequest).HabitatGridObject);
        _park.Game.PopupManager.CloseAllOpenPopups(instant: true);
        // Speeding up ends the waiting only. The animal still has to be pressed before it is
        // revealed.
        animal.RevealProcess!.Speedup();
        _park.App.StepUntil(() => animal.RevealProcess is null);
        animal.OnPressed();
        _park.App.StepUntil(() => animal.Revealed);

        // Asked for directly, after the reveal, since the balloon belongs to an animal that is out
        // of its crate.
        habitat.RequestHabitatObjectInfo(animal);
        var balloon = _islandView.Node.GetBelow<HabitatObjectInfoGridTileIcon>()!;
        Assert.Equal(animal.Name, balloon.NameText.Text);
        balloon.StoreButton.Click();
        // The store button moves the very same animal object into the warehouse, and it must be
        // the one thing there.
        Assert.Same(animal, _park.Game.WarehouseManager.HabitatObjectSlots.Single().HabitatObject);
        _park.App.Step(times: 60);
        Assert.Null(_islandView.Node.GetBelow<HabitatObjectInfoGridTileIcon>());
    }

    [Fact]
    public void A_lifted_building_leaves_its_place_and_comes_back_when_the_player_thinks_better_of_it()
    {
        var stand = _park.Open<FacilityBuilding>("lemonadeStand");
        var place = stand.Area;
        _park.Island.BuildingBuilder.StartMoving(new MoveBuildingBuilderRequest(stand), moveCameraToTarget: false);
        // The view of the building is hidden, not destroyed, while the preview stands for it.
        Assert.False(ViewOf(stand).Node.Active);
        // The preview is moved by three tiles before the cancellation, to show that the building's
        // own area is untouched by it.
        _park.Island.BuildingBuilder.BuildingPreview!.MoveTo(place.Index + new GridIndex(3, 0));
        _park.Island.BuildingBuilder.CancelProcess();
        _park.App.Step(times: 60);
        Assert.True(ViewOf(stand).Node.Active);
        Assert.Equal(place, stand.Area);
        Assert.Null(_islandView.Node.GetBelow<BuildingPreviewView>());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_a_finger_brings_from_the_warehouse_stays_with_it_however_fast_it_moves(bool isHandedOver)
    {
        _park.App.Root.Add(new Node("Touches", new MultiTouchInputModule()));
        // The finger is down and has already moved from 600 to 640 when the building appears, as
        // in a drag that began elsewhere.
        Finger(FingerPhase.Down, 600f);
        Finger(FingerPhase.Move, 640f);
        // This flag decides whether the preview belongs to the finger: the same two moves to 660
        // and 680 must shift it when set and leave it at the start index when not.
        Touches.Current!.Pointers[1].IsHandedOver = isHandedOver;
        var (stand, start) = (_park.Kind<BuildingProperties>("lemonadeStand"), new GridIndex(2, 2));
        _park.Island.BuildingBuilder.StartBuilding(
            new ShopBuildingBuilderRequest(stand, stand.GetConstructionCost(0), 0, GridObjectObtainSource.ShopPurchase), start, moveCameraToTarget: false, isPlaceChosen: true);
        var preview = _park.Island.BuildingBuilder.BuildingPreview!;
        Finger(FingerPhase.Move, 660f);
        Finger(FingerPhase.Move, 680f);
        Assert.Equal(isHandedOver, preview.Area.Index != start);

        void Finger(FingerPhase phase, float x) => _park.App.Finger(phase, new Vector2(x, 360f));
    }

    /// <summary>
    /// Goes through every walker that a variant of a content pack rewards and asks for its asset,
    /// so that a new pack without pictures is noticed here.
    /// </summary>
    [Fact]
    public void Whoever_comes_with_a_bundle_can_be_seen_walking() =>
        Assert.All(
            _park.Game.Properties.ContentPacksProperties.ContentPacks.SelectMany(static pack => pack.ContentPackVariants).SelectMany(static variant => variant.Reward.Walkers.Rewards),
            static walker => Assert.NotNull(RoadAgentAssetCollection.GetAsset(walker.BaseKey)));

    [Fact]
    public void Whoever_lifts_a_building_where_only_ground_stays_under_his_finger_calls_it_nowhere_by_letting_go()
    {
        _park.App.Root.Add(new Node("Touches", new MultiTouchInputModule()));
        var stand = _park.Open<FacilityBuilding>("lemonadeStand");
        var camera = _islandView.CameraOperatorView;
        camera.StopAllAnimations();
        // The camera is set 400 to the right of the stand, so the finger in the middle of the
        // screen has bare ground beneath it instead of the building.
        camera.CameraPosition = new Vector2(ViewOf(stand).Node.Position.X + 400f, ViewOf(stand).Node.Position.Y);
        _park.App.Finger(FingerPhase.Down, new Vector2(640f, 360f));
        // The finger counts as carrying the building although it isn't over it. Letting go without
        // having moved must not be read as a tap that calls the building there.
        Touches.Current!.Pointers[1].IsHandedOver = true;
        _park.Island.BuildingBuilder.StartMoving(new MoveBuildingBuilderRequest(stand), moveCameraToTarget: false);
        _park.App.Step(times: 10);
        _park.App.Finger(FingerPhase.Up, new Vector2(640f, 360f));
        Assert.Equal(stand.Area, _park.Island.BuildingBuilder.BuildingPreview!.Area);
    }

    [Fact]
    public void What_is_lifted_low_on_the_screen_comes_out_from_behind_the_placement_bar()
    {
        var stand = _park.Open<FacilityBuilding>("lemonadeStand");
        var camera = _islandView.CameraOperatorView;
        camera.StopAllAnimations();
        var place = GridGeometry.ToPosition(stand.Area.Index);
        // Puts the stand 0.9 of the zoom below the camera's centre. After the lift it must be at
        // most 0.5 below it, so the camera has to follow downwards.
        camera.CameraPosition = new Vector2(place.X, place.Y + camera.Zoom * 0.9f);
        _park.Island.BuildingBuilder.StartMoving(new MoveBuildingBuilderRequest(stand), moveCameraToTarget: false);
        _park.App.Step(times: 60);
        Assert.InRange(place.Y, camera.CameraPosition.Y - camera.Zoom * 0.5f, camera.CameraPosition.Y);
    }

    [Fact]
    public void What_is_in_a_till_hangs_over_it_and_rises_when_it_is_taken()
    {
        // The stand needs power to earn, so the windmill comes first.
        _park.Open<ProviderBuilding>("windmill");
        var stand = _park.Open<FacilityBuilding>("lemonadeStand");
        var (view, heard) = (ViewOf(stand).Node.Get<ProfitBuildingModuleView>()!, new List<bool>());
        // Listening starts before the first profit, so that both changes are recorded: true when
        // the icon appears and false when the till is emptied.
        view.ProfitIconVisibilityChangedEvent += heard.Add;
        _park.App.StepUntil(() => stand.ProfitModule.HasProfitStacks, seconds: 120f);
        Assert.NotNull(view.ProfitIconMaskTransform);
        stand.OnPressed();
        Assert.Null(view.ProfitIconMaskTransform);
        Assert.Equal([true, false], heard);
        // The coins that rise hang under the overlay manager and not under the building. They must
        // exist right after the press and be gone 240 frames later.
        Assert.NotNull(_islandView.OverlayManager.Node.GetBelow<CurrencyPling>());
        _park.App.Step(times: 240);
        Assert.Null(_islandView.OverlayManager.Node.GetBelow<CurrencyPling>());
    }

    /// <summary>
    /// The area that a sign covers in the world, from two opposite corners. It is shrunk by 15 so
    /// that touching rims are not taken for one sign hiding another.
    /// </summary>
    private static Rect Cover(Node sign)
    {
        var corners = new Vector3[4];
        sign.Box!.GetWorldCorners(corners);
        return Rect.FromEdges(corners[0].X, corners[0].Y, corners[2].X, corners[2].Y).Grow(-15f);
    }

    /// <summary>
    /// Makes a sign over a plain rectangle. The Outline supplies the bounds, and the manager is
    /// told whether its owner walks or stands still before it is initialized. The node is added as
    /// the last child of the island view, on which No_sign_is_hidden_by_a_neighbours relies.
    /// </summary>
    private Node PutUp(GridTileIconType type, Rect building, bool walks = false)
    {
        var icons = new GridTileIconManager { StandsStill = !walks, Walks = walks };
        _islandView.Node.Add(new Node("Building", new Outline(building), icons));
        icons.Initialize(_islandView.OverlayManager, _park.Game.GameplayModeManager);
        return icons.SetIcon<GridTileIcon>(type, GamePlayMode.Normal).Node;
    }

    [Fact]
    public void A_ball_that_somebody_plays_with_hops_away_and_comes_back()
    {
        SampleArt.Add("habitatObject/rubberBall");
        var view = Furnish("rubberBall");
        var picture = view.Node.AllBelow<SpriteView>().First(static layer => layer.Sprite?.Name == "habitatObject/rubberBall").Node;
        var place = picture.LocalPosition;
        // The push is given to the toy directly, with no animal needed.
        view.Toy!.Push(GridObjectDirection.SouthEast);
        _park.App.Step(times: 30);
        Assert.NotEqual(place, picture.LocalPosition);
        _park.App.Step(times: 60);
        // After 90 frames in all the ball must be back exactly, with no turn left over, or
        // repeated pushes would make it wander.
        Assert.Equal((place, Vector3.Zero), (picture.LocalPosition, picture.LocalEuler));
    }

    [Fact]
    public void What_stands_in_a_home_can_be_touched_up_to_its_top()
    {
        // The picture is made 600 high, so that a point 250 above its node still lies on the tree.
        // A shape that covered just the foot would miss it.
        SampleArt.Add("habitatObject/acacia", height: 600f);
        var tree = Furnish("acacia");
        var crown = tree.Node.AllBelow<SpriteView>().First(static layer => layer.Sprite?.Name == "habitatObject/acacia").Node.Position + new Vector3(0f, 250f, 0f);
        Assert.Contains(tree.Node.AllBelow<Shape>(), shape => shape.Contains(new Vector2(crown.X, crown.Y)));
    }

    /// <summary>It comes without a crate, as from the warehouse.</summary>
    private HabitatObjectView Furnish(string key)
    {
        var home = _park.Open<HabitatBuilding>("savannaMeadow");
        var thing = _park.MoveIn(key);
        // The thing is taken out, revealed and put back, so that the view built for it by the
        // second adding meets a finished object without a crate.
        home.RemoveHabitatObject(thing);
        thing.FinishRevealingObject();
        home.AddHabitatObject(thing);
        _park.App.Step(times: 60);
        return ((HabitatBuildingView)ViewOf(home)).FindView(thing)!;
    }

    /// <summary>
    /// Adds the touch input and the mouse light, centres the camera on the stand and hovers over
    /// its picture. The last step lets the light react, so callers get a sprite that should be lit.
    /// </summary>
    private SpriteView HoverOverStand()
    {
        _park.App.Root.Add(new Node("Touches", new MultiTouchInputModule(), new MouseLight()));
        var stand = _park.Open<FacilityBuilding>("lemonadeStand");
        _park.Island.CameraOperator.ScrollTo(stand.Area.Center, duration: 0f);
        // The cloud has gone, and the camera stands still.
        _park.App.Step(times: 120);
        var picture = ViewOf(stand).SpriteRenderer!;
        // The place on the screen is worked out after the camera has come to rest; a place taken
        // earlier could miss the picture.
        Input.Hover(ScreenPlace.Of(picture.Node)!.Value);
        _park.App.Step();
        return picture;
    }

    private BuildingView ViewOf(Building building) => (BuildingView)_islandView.IsometricGridView.GetGridObjectView(building)!;

    /// <summary>
    /// Stands for a building's picture as an anchor with fixed bounds, so that tests can choose the
    /// exact sizes and distances over which signs are laid out.
    /// </summary>
    private sealed class Outline(Rect bounds) : Component, IOverlayAnchor
    {
        public Rect OverlayBounds => bounds;
    }
}
