/*
 * Runs the game interface on a real model in a headless app and checks that the display follows
 * the game: its regions, buttons, currency bars, banners and level-up popups. The constructor
 * starts a game with its files in memory, and Show hangs an interface for it into the app. Tests
 * then change the model or click on the view, and step the app until the other side has caught up.
 * ComeBack plays leaving and returning: it quits, drops the view and starts a second model on the
 * same files. Several switches used here are static and outlive a single interface, so tests set
 * or clear them by hand.
 */
namespace Brambleholt.Tests.Ui;

public sealed class HudTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    private readonly Model _model;
    private readonly GameState _gameState;
    private readonly GameInterface _interface;

    public HudTests()
    {
        Loader.Reset();
        SampleArt.Register();
        // The folder is static, so a second Model in the same test finds what the first one saved.
        // Fresh files for each test keep one test's park out of the next.
        PlayerFolder.Files = new MemoryFiles();
        _model = new Model();
        _gameState = _model.StartGame().GameState;
        _interface = Show(_model);
    }

    private HUDView Hud => _interface.HUDView;

    [Fact]
    public void A_region_comes_back_when_the_last_who_hid_it_is_done()
    {
        var settings = Region(HUDRegionType.SettingsButton);
        // Two requests hide the same region, and each has to be taken back by itself. After the
        // first is shown again one is left, so the region stays away until the second is done.
        var (first, second) = (Hide(HUDRegionType.SettingsButton), Hide(HUDRegionType.SettingsButton));
        Assert.False(settings.Active);

        Hud.HUDRegionUpdater.RequestShow(first);
        Assert.False(settings.Active);
        Hud.HUDRegionUpdater.RequestShow(second);
        Assert.True(settings.Active);
    }

    [Fact]
    public void The_display_comes_back_after_two_windows_of_a_kind_that_lay_on_each_other()
    {
        var popups = _model.Game!.PopupManager;
        var zebra = _model.Game.Properties.HabitatGridObjectPropertiesList.GetAnimalProperties("zebra.adultMale")!;
        popups.CloseAllPopups(instant: true);
        _app.Step(times: 60);
        // Checked before the windows open, so that the same check at the end proves a return and
        // not a region that was there throughout.
        Assert.True(Region(HUDRegionType.SettingsButton).Active);
        foreach (var request in (PopupRequest[])[GenericPopupRequest.NothingToImprovePopup(), GenericPopupRequest.NothingToImprovePopup(), new AnimalPreviewPopupRequest(zebra)])
            popups.RequestInActiveSequence(request);
        // The two alike must both be open, not merged into one; otherwise the test would not reach
        // the case it is about.
        Assert.Equal(3, popups.OpenedPopupRequests.Count);
        popups.CloseAllOpenPopups(instant: true);
        _app.Step(times: 60);
        Assert.True(Region(HUDRegionType.SettingsButton).Active);
    }

    /// <summary>Otherwise its bar would have to be closed twice, too.</summary>
    [Fact]
    public void Who_clicks_twice_on_the_bowl_opens_its_bar_once()
    {
        var popups = _model.Game!.PopupManager;
        popups.CloseAllPopups(instant: true);
        // Raises the level that the display goes by without earning any points; the lookup below
        // needs the care button to be there.
        _gameState.VisuallyLevelledUp(20);
        _app.Step(times: 60);
        var bowl = Hud.Node.AllBelow<HUDCareButton>().Single().Node.Get<OMBButton>()!;
        bowl.Click();
        _app.Step(times: 7);
        // The second click comes while the bar is open or still opening. One ClosePopup must then
        // be enough, as a second bar would leave IsShowingPopup true.
        bowl.Click();
        popups.ClosePopup(Assert.IsAssignableFrom<NeedsPopupRequest>(popups.TopPopupRequest));
        Assert.False(popups.IsShowingPopup);
    }

    [Fact]
    public void A_button_joins_the_display_with_its_level_but_never_while_a_window_is_open()
    {
        Assert.Null(Hud.FindButton(HUDRegionType.MagnifyingGlassToggle));
        var window = GenericPopupRequest.NothingToImprovePopup();
        _model.Game!.PopupManager.RequestSinglePopup(window);
        _gameState.VisuallyLevelledUp(_model.Game.Properties.HUDProperties.MagnifyingGlassUnlockLevel);
        _app.Step(times: 60);
        // The level is reached, but the open window holds the button back. It may join after the
        // window is closed, which the wait below checks.
        Assert.Null(Hud.FindButton(HUDRegionType.MagnifyingGlassToggle));

        _model.Game.PopupManager.CloseAllPopups(instant: true);
        _app.StepUntil(() => Hud.FindButton(HUDRegionType.MagnifyingGlassToggle) is { IsVisible: true });
        // Reaching this level brings the magnifying glass and not the upgrades toggle as well.
        Assert.Null(Hud.FindButton(HUDRegionType.UpgradesToggle));
    }

    [Fact]
    public void What_is_shown_again_half_way_out_never_vanishes()
    {
        var settings = Region(HUDRegionType.SettingsButton);
        var request = new HUDRegionHideRequest(HUDRegionHideRequestSource.HUD, new HUDRegionFlags(HUDRegionType.SettingsButton));
        Hud.HUDRegionUpdater.RequestHide(request, fastDisappear: false);
        // Eight steps leave the slow way out unfinished, so RequestShow has to turn it round. The
        // 60 steps after it give a leftover hiding animation time to do its harm before the
        // checks.
        _app.Step(times: 8);
        Hud.HUDRegionUpdater.RequestShow(request);
        _app.Step(times: 60);
        Assert.True(settings.Active);
        // Being active is not enough: the region must also be back at its place, not stuck where
        // it was turned round.
        Assert.Equal(-18f, settings.Box!.AnchoredPosition.Y, 0.01f);
    }

    /// <summary>Cards over the park keep clear of the display by this.</summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(960, 720)]
    [InlineData(844, 390)]
    [InlineData(2560, 1440)]
    public void The_bars_hide_no_more_of_the_park_than_the_camera_reckons_with(int width, int height)
    {
        Display.Set(width, height, 96f);
        // The layout needs some steps to follow the new screen size before it can be measured.
        _app.Step(times: 3);
        foreach (var region in (ReadOnlySpan<HUDRegionType>)[HUDRegionType.Level, HUDRegionType.Appeal])
        {
            // Minimum is the lower edge of the bar, and screen heights count from the bottom, so
            // height - lowest is what the bar covers from the top. The product turns pixels into
            // design units: 140 pixels on a screen 1440 high are 140 / 1440 of DesignHeight. A
            // result below 1 would mean that the bar covers nothing.
            var lowest = _interface.UICamera.WorldToScreen(Region(region).RequireBox().GetWorldSpaceRect().Minimum).Y;
            Assert.InRange((height - lowest) * Display.DesignHeight / height, 1f, IslandCameraOperatorView.HiddenEdges.Top);
        }
    }

    [Fact]
    public void A_picture_is_told_of_in_every_park()
    {
        var (view, visits) = (_interface.VisitingHUDView, _model.Game!.ParkVisits);
        // The second round matters: the first visit ends while the banner may still be up, and the
        // next one must begin without it.
        for (var i = 0; i < 2; i++)
        {
            visits.StartVisiting(Friend.DummyFriendUserId);
            _app.WaitFor(() => view.Node.ActiveInTree);
            Assert.False(view.PictureBanner.Node.Active);
            view.PictureBanner.Tell("park.png");
            _app.StepUntil(() => view.PictureBanner.Node.Active, seconds: 2f);
            visits.StopVisiting();
            _app.WaitFor(() => !view.Node.ActiveInTree);
        }
    }

    [Fact]
    public void Who_leaves_for_another_park_lays_the_magnifying_glass_down()
    {
        IsometricGridView.TilesHidden = true;
        UpgradeBuildingModuleView.ToggleUpgradeIcons(true);
        Hud.Hide();
        // Hide has to clear both switches at once. They are static, so they would otherwise stay
        // on while another park is shown.
        Assert.Equal((false, false), (IsometricGridView.TilesHidden, UpgradeBuildingModuleView.UpgradeIconsActive));
    }

    [Fact]
    public void The_heart_leads_back_to_the_gate_whoever_does_not_see_it()
    {
        var island = _model.Game!.IslandsManager.CurrentIsland!;
        var gate = GridGeometry.ToPosition(island.FindBuildings<ZooEntranceBuilding>().Single().Area.Center);
        var camera = new Camera { OrthographicSize = 300f };
        // The camera looks straight at the gate, so a click on the heart has nowhere to lead and
        // no scroll is counted.
        _app.Root.Add(new Node("Eye", camera) { LocalPosition = gate });
        Picker.WorldCamera = camera;
        var ways = 0;
        island.CameraOperator.ScrollToEvent += (_, _, _) => ways++;

        Hud.OnAppealClicked();
        Assert.Equal(0, ways);
        // Moving 5000 to the side takes the gate out of sight, and the same click now asks for one
        // scroll.
        camera.Node.LocalPosition = gate + new Vector3(5000f, 0f, 0f);
        Hud.OnAppealClicked();
        Assert.Equal(1, ways);
    }

    [Fact]
    public void Gains_count_when_they_land_and_expenses_at_once()
    {
        var bar = Hud.CashCurrencyBar;
        var start = _gameState.Balance.GetValue(CurrencyType.Cash);
        _gameState.EarnCurrencies(Currency.CashCurrency(500), CurrenciesEarnedReason.CheatMenu, new FlyingCurrenciesData(AmountOfFlyingCurrencies: 3));
        _app.Step(times: 10);
        // The coins are still in the air after ten steps, so the label holds the old sum although
        // they have been earned.
        Assert.Equal((Shown(start), true), (bar.CurrencyLabel.Text, bar.FlyingCurrencyIsPlaying));

        _app.StepUntil(() => bar.CurrencyLabel.Text == Shown(start + 500));
        // The flight has to be over before anything is spent, so that the change checked next
        // comes from the expense alone.
        _app.StepUntil(() => !bar.FlyingCurrencyIsPlaying);

        _gameState.SpendCurrencies(Currency.CashCurrency(100), CurrenciesSpentReason.CheatMenu, deed: null);
        _app.Step(times: 20);
        // After 20 steps the label may still be counting down, so it is just checked to have
        // moved; the next line waits for the final sum.
        Assert.NotEqual(Shown(start + 500), bar.CurrencyLabel.Text);
        _app.StepUntil(() => bar.CurrencyLabel.Text == Shown(start + 400));
    }

    [Fact]
    public void A_purse_that_was_hidden_while_coins_flew_shows_what_there_is()
    {
        var bar = Hud.CashCurrencyBar;
        _gameState.EarnCurrencies(Currency.CashCurrency(500), CurrenciesEarnedReason.CheatMenu, FlyingCurrenciesData.Default);
        _app.StepUntil(() => bar.Landing.Jump.IsPlaying);
        // The bar is hidden while the landing jump plays, which breaks the animation off in the
        // middle.
        bar.Node.SetActive(false);
        _gameState.SpendCurrencies(Currency.CashCurrency(300), CurrenciesSpentReason.CheatMenu, deed: null);
        _app.Step(times: 300);
        bar.Node.SetActive(true);
        // No step follows the return of the bar. It must at once show the true balance, 500 more
        // and 300 less than before, and must not believe that a flight is still going on.
        Assert.Equal((Shown(_gameState.Balance.GetValue(CurrencyType.Cash)), false), (bar.CurrencyLabel.Text, bar.FlyingCurrencyIsPlaying));
    }

    /// <summary>
    /// The icons grow far more slowly than the sum: 1 has no follower, 17 has four and a million
    /// has eleven.
    /// </summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(17, 4)]
    [InlineData(1_000_000, 11)]
    public void The_more_is_earned_the_more_follow_the_first_icon_and_all_land(int gain, int followers)
    {
        var (bar, landings) = (Hud.CashCurrencyBar, new Landings());
        // The counter joins before anything is earned, or it would miss the first landing.
        bar.AnimationTarget.AddTarget(landings);
        _gameState.EarnCurrencies(Currency.CashCurrency(gain), CurrenciesEarnedReason.CheatMenu, FlyingCurrenciesData.Default);
        // Both kinds of icon must be gone from the tree before the landings are counted, or late
        // followers would be missing.
        _app.StepUntil(() => !_interface.Node.AllBelow<FlyingCurrency>().Any() && !_interface.Node.AllBelow<Handful>().Any());
        Assert.Equal((1, followers), (landings.Gains, landings.Followers));
        _app.StepUntil(() => !bar.FlyingCurrencyIsPlaying);
        _app.StepUntil(() => bar.CurrencyLabel.Text == Shown(_gameState.Balance.GetValue(CurrencyType.Cash)));
    }

    [Fact]
    public void Escape_leads_back_from_another_view_before_it_asks_whether_to_leave()
    {
        IsometricGridView.TilesHidden = true;
        UpgradeBuildingModuleView.ToggleUpgradeIcons(true);
        Press();
        // One press undoes one view. The hidden tiles return first, the upgrade icons go with the
        // second press, and the third finds nothing to undo and asks about leaving.
        Assert.Equal((false, true), (IsometricGridView.TilesHidden, UpgradeBuildingModuleView.UpgradeIconsActive));
        Press();
        Assert.False(UpgradeBuildingModuleView.UpgradeIconsActive);
        Assert.False(_interface.PopupManagerView.IsShowingPopup);
        Press();
        Assert.IsType<QuitGamePopupRequest>(_model.Game!.PopupManager.TopPopupRequest);

        void Press()
        {
            // A key press takes effect in the next step, so each press is followed by one.
            Input.Press(Key.Back);
            _app.Step();
        }
    }

    [Fact]
    public void The_button_under_the_mouse_is_lit_while_the_mouse_is_there()
    {
        _app.Root.Add(new Node("Mouse", new MouseLight()));
        var face = Hud.ShopButton.Node.GetBelow<OMBButton>()!.ButtonImage;
        // The place on the screen is taken from the button itself, so the test holds wherever the
        // layout puts it. A face without a place on the screen fails here.
        Input.Hover(ScreenPlace.Of(face.Node)!.Value);
        _app.Step();
        Assert.Equal(Look.Lighten, face.Material.Look);
        Input.Hover(Vector2.Zero);
        _app.Step();
        Assert.Equal(Look.Plain, face.Material.Look);
    }

    /// <summary>A building lands with a sound of its own.</summary>
    [Theory]
    [InlineData(CurrenciesSpentReason.CashBuilding, 0)]
    [InlineData(CurrenciesSpentReason.SpeedupBuild, 1)]
    public void Spending_is_heard_once_at_most(CurrenciesSpentReason reason, int times)
    {
        // Silence under the name of the coin clip, twice Rate samples long, so that its voice is
        // still there when the mixer is counted.
        var coins = new Sound("clip/CoinsCashSpent", () => new SoundData(new short[SoundData.Rate * 2]));
        coins.Render();
        Sounds.Add(coins);
        AudioTemplates.AudioManager.New(_app.Root);
        AudioManager.Initialize(settings: null);
        var view = new GameStateView();
        _app.Root.Add(new Node("Spending", view));
        // The view has to be tied to the game state before the money is spent, or it would miss
        // the expense.
        view.Initialize(_gameState);
        _gameState.SpendCurrencies(Currency.CashCurrency(10), reason, deed: null);
        Assert.Equal(times, Mixer.VoiceCount);
    }

    [Fact]
    public void A_gain_without_flight_is_there_at_once()
    {
        var start = _gameState.Balance.GetValue(CurrencyType.Gold);
        _gameState.EarnCurrencies(Currency.GoldCurrency(7), CurrenciesEarnedReason.CheatMenu, new FlyingCurrenciesData(AmountOfFlyingCurrencies: 0));
        // With no icon to wait for, the label must change within EarnCurrencies itself; no step
        // lies between.
        Assert.Equal(Shown(start + 7), Hud.GoldCurrencyBar.CurrencyLabel.Text);
    }

    [Fact]
    public void Hired_cranes_fly_to_their_bar_and_count_when_they_land()
    {
        var label = Hud.CraneCurrencyBar.CurrencyLabel;
        Assert.Equal("2/2", label.Text);
        _model.Game!.CraneManager.AddTemporaryWorkers(2, FlyingCurrenciesData.Default);
        // Until they land, the hired cranes stand apart as (+2) and the main label keeps 2/2.
        // Afterwards both numbers take them in: 2 + 2 gives 4/4.
        Assert.Equal(("2/2", "(+2)"), (label.Text, Hud.CraneCurrencyBar.TemporaryCurrencyLabel.Text));
        _app.StepUntil(() => label.Text == "4/4");
    }

    [Fact]
    public void What_is_done_is_told_once_and_leads_to_its_gift()
    {
        var game = _model.Game!;
        // The wish is fulfilled directly, without playing for it. The banner comes in its own
        // time, hence the wait.
        game.WishManager.Wishes.First().Current!.Achieve();
        _app.StepUntil(() => Hud.QuestDoneBanner.IsPlaying);
        Hud.QuestDoneBanner.OnBannerClicked();
        Assert.IsType<PersonalizedQuestsPopupRequest>(game.PopupManager.TopPopupRequest);
    }

    /// <summary>It comes in over the till that somebody is about to tap.</summary>
    [Fact]
    public void A_banner_lets_touches_through_until_it_has_been_seen()
    {
        _model.Game!.WishManager.Wishes.First().Current!.Achieve();
        var banner = Hud.QuestDoneBanner;
        _app.StepUntil(() => banner.IsPlaying);
        var touches = banner.Node.Get<Fade>()!;
        Assert.False(touches.BlocksTouches);
        // The banner begins to take touches while it is still playing, so there is time left to
        // tap it.
        _app.StepUntil(() => touches.BlocksTouches);
        Assert.True(banner.IsPlaying);
    }

    [Fact]
    public void Gems_for_a_good_idea_lead_to_it()
    {
        var game = _model.Game!;
        // The sample request is built for its BoostShop, which the last line needs in order to
        // know which boosts can be bought.
        var laboratory = ((BoostLaboratoryPopupRequest)PopupSamples.All["laboratory"](game)).BoostShop;
        game.TutorialProgress.SkipsOptionalTutorials = true;
        _gameState.EarnCurrencies(new Currency(CurrencyType.PurpleGem, 3), CurrenciesEarnedReason.CheatMenu, FlyingCurrenciesData.Default);
        // Closing happens inside the condition, so it is repeated at each check. New popups may
        // keep coming, and an open one would hold the banner back.
        _app.StepUntil(() =>
        {
            // The laboratory has come with new levels.
            game.PopupManager.CloseAllPopups(instant: true);
            return Hud.BoostAvailableBanner.IsPlaying;
        });
        Hud.BoostAvailableBanner.OnBannerClicked();
        // The popup must open on a boost that the shop has for sale, not just open.
        Assert.Contains(Assert.IsType<ActivateBoostPopupRequest>(game.PopupManager.TopPopupRequest).Focused, laboratory.PurchasableBoosts);
    }

    [Fact]
    public void Whoever_comes_back_sees_what_was_done_without_him()
    {
        App.Focus(false);
        // The work ends while the game is out of focus. The banner has to be kept for later, not
        // dropped, as it must still come after the focus returns.
        FinishWork();
        _app.Step(times: 300);
        // Nobody tells an empty chair.
        Assert.False(Hud.WorkFinishedBanner.IsPlaying);
        App.Focus(true);
        _app.StepUntil(() => Hud.WorkFinishedBanner.IsPlaying);
    }

    [Fact]
    public void Who_looks_for_improvements_in_vain_is_told_so()
    {
        Hud.UpgradeToggle.OnToggleClicked();
        _app.StepUntil(() => _interface.Node.AllBelow<GenericPopup>().Any());
        // A search without result may not leave the toggle lit, or the next click would switch off
        // something that was not running.
        Assert.False(Hud.UpgradeToggle.ActiveObject.Active);

        // Others may begin and end the search as well.
        UpgradeBuildingModuleView.ToggleUpgradeIcons(true);
        // There is no step in between: the toggle follows the static switch directly and does not
        // rely on its own clicks.
        Assert.True(Hud.UpgradeToggle.ActiveObject.Active);
        UpgradeBuildingModuleView.ToggleUpgradeIcons(false);
        Assert.False(Hud.UpgradeToggle.ActiveObject.Active);
    }

    [Fact]
    public void Who_looks_for_improvements_where_a_shop_has_no_power_is_led_to_a_windmill()
    {
        // Once finished, the stand is a shop without power. That changes the answer to the search
        // from the plain notice of the test above to a BuildingPopup with advice.
        CarefulPlayer.Buy(_model.Game!, "lemonadeStand", instant: true)!.FinishConstruction();
        Hud.UpgradeToggle.OnToggleClicked();
        _app.StepUntil(() => _interface.Node.AllBelow<BuildingPopup>().Any());
        _interface.Node.AllBelow<BuildingAdviceView>().Single().HelpButton.Click();
        Assert.Equal(BuildingType.PowerGenerator, Assert.IsType<ShopPopupRequest>(_model.Game!.PopupManager.TopPopupRequest).BuildingType);
        // The switch is static and would otherwise stay on for later tests.
        UpgradeBuildingModuleView.ToggleUpgradeIcons(false);
    }

    [Fact]
    public void What_is_stored_flies_into_the_warehouse_one_after_the_other()
    {
        var stand = _model.Game!.Properties.BuildingPropertiesList.GetBuildingProperties("lemonadeStand")!;
        // Three stands are stored but two of them ask for the animation, so two icons are expected
        // below.
        for (var i = 0; i < 2; i++) _model.Game.WarehouseManager.AddBuilding(stand, WarehouseSource.Gift, GridObjectObtainSource.Reward, showAddedAnimationPling: true);
        _model.Game.WarehouseManager.AddBuilding(stand, WarehouseSource.Gift, GridObjectObtainSource.Reward, showAddedAnimationPling: false);
        _app.Step(times: 20);

        Assert.Equal(["BuildingFlyingCurrency", "BuildingFlyingCurrency"], _interface.Node.AllBelow<FlyingCurrency>().Select(icon => icon.Node.Name));
        _app.StepUntil(() => !_interface.Node.AllBelow<FlyingCurrency>().Any());
    }

    [Fact]
    public void Only_what_is_not_wanted_after_all_flies_back_to_the_shop()
    {
        var (builder, stand) = (_model.Game!.IslandsManager.CurrentIsland!.BuildingBuilder, _model.Game.Properties.BuildingPropertiesList.GetBuildingProperties("lemonadeStand")!);
        // The purchase goes first and expects no icon, so the one counted in the second round can
        // come from the cancelling alone.
        foreach (var isBought in (bool[])[true, false])
        {
            builder.StartBuilding(
                new ShopBuildingBuilderRequest(stand, stand.GetConstructionCost(0), 0, GridObjectObtainSource.ShopPurchase), GridIndex.Invalid, moveCameraToTarget: false);
            if (isBought) builder.FinishProcess();
            else builder.CancelProcess();
            // Both ways must leave the builder idle, as the second round starts another building
            // with it.
            Assert.Equal(BuilderMode.Idle, builder.Mode);
            _app.Step(times: 2);
            Assert.Equal(isBought ? 0 : 1, _interface.Node.AllBelow<FlyingCurrency>().Count(icon => icon.Node.Name == "BuildingFlyingCurrency"));
        }
    }

    [Fact]
    public void Two_levels_at_once_are_celebrated_one_after_the_other()
    {
        var shown = new List<int>();
        _gameState.VisuallyLevelledUpEvent += shown.Add;
        // Earns exactly what is missing to level 3, which passes level 2 in the same gain. If
        // level 3 took 300 points and 20 were there, 280 would be earned.
        _gameState.EarnCurrencies(
            Currency.XPCurrency(_gameState.GetXpForLevel(3) - _gameState.Balance.GetValue(CurrencyType.XP)),
            CurrenciesEarnedReason.CheatMenu,
            FlyingCurrenciesData.Default);
        // The level itself jumps at once, while the celebrations follow one by one.
        // VisuallyLevelledUpEvent reports those, so shown ends up as 2, 3.
        Assert.Equal(3, _gameState.Level);

        foreach (var level in (int[])[2, 3])
        {
            _app.StepUntil(() => _interface.PopupManagerView.TopPopup is LevelUpPopup { IsOpened: true });
            // The bars take no touches while a card is open; they must be back after the last one.
            Assert.False(Hud.HudCanvasGroup.Interactable);
            var popup = (LevelUpPopup)_interface.PopupManagerView.TopPopup!;
            Assert.Equal($"{level}", popup.LevelText.Text);
            Assert.NotEmpty(popup.Presents.Children);
            popup.OnCloseClicked();
            // Closing twice must count once, or the second click could take the next level's card
            // along with this one.
            popup.OnCloseClicked();
        }

        // Who has read the card needn't read it on the bar as well.
        Assert.NotEqual(Localization.Translate(Localization.Key("level_up_exclamation")), Hud.LevelView.Bar.Progress.Text);
        _app.StepUntil(() => Hud.HudCanvasGroup.Interactable);
        Assert.Equal([2, 3], shown);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_presents_of_a_level_come_once_even_if_the_game_ends_while_they_are_shown(bool collected)
    {
        // Worked out before the level is reached: the gold of now plus the gold that level 2
        // gives.
        var gold = _gameState.Balance.GetValue(CurrencyType.Gold) + _gameState.GetLevelReward(2).GetValue(CurrencyType.Gold);
        _gameState.EarnCurrencies(Currency.XPCurrency(_gameState.GetXpForLevel(2)), CurrenciesEarnedReason.CheatMenu, FlyingCurrenciesData.Default);
        _app.StepUntil(() => _interface.PopupManagerView.TopPopup is LevelUpPopup { IsOpened: true });
        if (collected) _interface.PopupManagerView.TopPopup!.OnCloseClicked();
        _model.ApplicationQuit();
        // A new model loads what was saved on quitting. Whether or not the card was closed, the
        // sum must be the same, so the presents are neither lost nor paid twice.
        Assert.Equal(gold, new Model().StartGame().GameState.Balance.GetValue(CurrencyType.Gold));
    }

    [Theory]
    [InlineData(CurrencyType.XP)]
    [InlineData(CurrencyType.Appeal)]
    public void A_level_that_was_reached_just_before_leaving_is_celebrated_next_time_and_not_paid_twice(CurrencyType type)
    {
        var needed = type == CurrencyType.XP ? _gameState.GetXpForLevel(2) : _gameState.GetAppealForParkLevel(2);
        _gameState.EarnCurrencies(new Currencies(type, needed), CurrenciesEarnedReason.CheatMenu, FlyingCurrenciesData.Default);
        // No step comes between earning and quitting, so the card has not been shown when the game
        // ends.
        var model = ComeBack(_model, _interface);
        var balance = model.Game!.GameState.Balance;
        var next = Show(model);
        _app.StepUntil(() => next.PopupManagerView.TopPopup is LevelUpPopup { IsOpened: true } or AppealLevelUpPopup { IsOpened: true });
        next.PopupManagerView.TopPopup!.OnCloseClicked();
        // Closing the card does not show the presents yet. They wait as news, and the interface is
        // replaced while they do.
        _app.StepUntil(() => model.Game.PopupManager.HasNews);
        // Another language: the same park is shown anew.
        next.Node.Destroy();
        next = Show(model);
        _app.Step(times: 30);
        // The new interface must find the one piece of news already there and not add the same
        // presents again.
        Assert.Single(model.Game.PopupManager.News);
        _app.StepUntil(() => next.PopupManagerView.TopPopup is ReceiveRewardPopup { IsOpened: true });
        Assert.NotEmpty(((ReceiveRewardPopup)next.PopupManagerView.TopPopup!).Rewards.Row.Children);
        next.PopupManagerView.TopPopup!.OnCloseClicked();
        Assert.True(model.Game.GameState.LateLevelUpRewards.IsEmpty());
        _app.StepUntil(() => next.HUDView.HudCanvasGroup.Interactable);
        // The balance read right after the return has to hold the presents already. Showing them
        // must not change it.
        Assert.Equal(balance, model.Game.GameState.Balance);

        // A further return must have nothing left to tell, so 300 steps pass without a popup.
        var afterwards = Show(ComeBack(model, next));
        _app.Step(times: 300);
        Assert.Null(afterwards.PopupManagerView.TopPopup);
    }

    public void Dispose()
    {
        _model.Release();
        _app.Dispose();
    }

    /// <summary>
    /// Quitting comes first because it writes the files that the new model's StartGame reads. The
    /// old view is destroyed so that it does not stand beside the one shown next.
    /// </summary>
    private static Model ComeBack(Model model, GameInterface shown)
    {
        model.ApplicationQuit();
        shown.Node.Destroy();
        var next = new Model();
        next.StartGame();
        return next;
    }

    /// <summary>
    /// Initialize takes the loader, which already holds the touch module, so both are built and
    /// hung into the app before it. The step lets the new interface begin its work before a test
    /// looks at it. The constructor uses this too, and _app exists by then as a field initializer.
    /// </summary>
    private GameInterface Show(Model model)
    {
        var view = GameInterface.Template.New(_app.Root);
        var touches = new MultiTouchInputModule();
        var loader = new GameSceneLoader { EventSystem = touches };
        _app.Root.Add(new Node("Touches", touches, loader));
        view.Initialize(model, new InputDisableRequestHandler(), loader);
        _app.Step();
        return view;
    }

    /// <summary>
    /// Has a stand built near the first road and sees it through to its end. It is not placed
    /// instantly, because then there would be no construction process to finish and nothing for the
    /// banner to tell. The last steps let the display hear of it.
    /// </summary>
    private void FinishWork()
    {
        var (island, stand) = (_model.Game!.IslandsManager.CurrentIsland!, _model.Game.Properties.BuildingPropertiesList.GetBuildingProperties("lemonadeStand")!);
        var place = new PlacementSearch(island, stand).Find(island.Roads[0].Area.Index);
        var building = island.PlaceNewBuilding(stand, place, isFlipped: false, instant: false, GridObjectObtainSource.ShopPurchase)!;
        building.ConstructionProcess!.Speedup();
        _app.StepUntil(() => building.ConstructionProcess is null);
        _app.Step(times: 3);
    }

    /// <summary>
    /// Formats a number through Localization, so the labels are compared in the language in use.
    /// </summary>
    private static string Shown(long value) => Localization.Translate(Localization.Integer(value));

    /// <summary>
    /// Hides a region in the quick way, so it is gone without a step. The caller keeps the request,
    /// as RequestShow needs it to bring the region back.
    /// </summary>
    private HUDRegionHideRequest Hide(HUDRegionType type)
    {
        var request = new HUDRegionHideRequest(HUDRegionHideRequestSource.HUD, new HUDRegionFlags(type));
        Hud.HUDRegionUpdater.RequestHide(request, fastDisappear: true);
        return request;
    }

    /// <summary>
    /// Single makes the test fail if a region is missing or listed twice.
    /// </summary>
    private Node Region(HUDRegionType type) => Hud.HUDRegionUpdater.HUDRegions.Single(region => region.HudRegion == type).Node;

    /// <summary>
    /// Counts the two kinds of landing apart: the first icon ends in FlyingCurrencyFinishedPlaying,
    /// which also brings the sum, and those behind it in FollowerLanded. The start of a flight does
    /// not matter here, so that method is empty.
    /// </summary>
    private sealed class Landings : ICurrencyAnimationTarget
    {
        public int Gains { get; private set; }

        public int Followers { get; private set; }

        public void FlyingCurrencyStartedPlaying(FlyingCurrency flyingCurrency)
        {
        }

        public void FlyingCurrencyFinishedPlaying(FlyingCurrency? flyingCurrency, Currency earnedCurrency, bool animateHudElement) => Gains++;

        public void FollowerLanded() => Followers++;
    }
}
