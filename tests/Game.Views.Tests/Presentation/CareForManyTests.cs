/*
 * Plays the modes in which food, water or a broom is used on many places of the park. The
 * constructor makes a rich park at level 10, shows its view and its popups and adds the touch
 * input. A test then opens a mode through Open, drags from a popup's button over tiles with Drag
 * or taps with Touch, and reads the result from the model and the top popup. Show moves the
 * camera, so screen places have to be taken after it.
 */
using Brambleholt.Tests.Ui;
using static Brambleholt.Core.GameplayModeManager;

namespace Brambleholt.Tests.Presentation;

public sealed class CareForManyTests : IDisposable
{
    private readonly TestPark _park = new();
    private readonly IslandView _view;
    private readonly PopupManagerView _host;

    public CareForManyTests()
    {
        _park.Earn(CurrencyType.Cash, 1_000_000);
        _park.Earn(CurrencyType.XP, _park.Game.GameState.GetXpForLevel(10));
        // That events begin at this level is no matter here.
        _park.Game.PopupManager.CloseAllPopups(instant: true);
        // The input node and the view get the same handler, so both see the same requests to
        // disable input.
        var requests = new InputDisableRequestHandler();
        _park.App.Root.Add(new Node("Touches", new MultiTouchInputModule(), requests));
        _view = IslandView.Template.New(_park.App.Root);
        _view.Initialize(_park.Island, _park.Game, requests);
        _host = _park.ShowPopups();
    }

    private GamePlayMode Mode => _park.Game.GameplayModeManager.ActiveGamePlayMode;

    public void Dispose() => _park.Dispose();

    [Fact]
    public void Food_that_is_dragged_across_the_park_reaches_every_hungry_home()
    {
        _park.Open<ZookeeperProviderBuilding>("keepersHut");
        HabitatBuilding[] homes = [SettleZebra(), SettleZebra()];
        var share = homes[0].NeedsModule.RequiredNeeds;
        // Food for two homes and one less than a third share. With a share of 10 that is 29: 20
        // are eaten and 9 remain.
        _park.Earn(CurrencyType.Vegetable, share * 3 - 1);
        var popup = Open<FeedModePopup>(new FeedModePopupRequest());
        Assert.Equal(GamePlayMode.FeedMode, Mode);

        Drag(popup.GetNeedsButtonMaskTransform(CurrencyType.Vegetable)!, homes);
        Assert.All(homes, home => Assert.True(home.NeedsModule.IsFulfilled));
        Assert.Equal(share - 1, _park.Balance.GetValue(CurrencyType.Vegetable));

        popup.OnCloseClicked();
        Assert.Equal(GamePlayMode.Normal, Mode);
    }

    [Fact]
    public void Whoever_has_too_little_food_for_all_hears_where_there_is_more()
    {
        _park.Open<ZookeeperProviderBuilding>("keepersHut");
        HabitatBuilding[] homes = [SettleZebra(), SettleZebra()];
        // One share and one more: the first home is fed, and what is left doesn't do for the
        // second.
        _park.Earn(CurrencyType.Vegetable, homes[0].NeedsModule.RequiredNeeds + 1);
        var popup = Open<FeedModePopup>(new FeedModePopupRequest());
        Drag(popup.GetNeedsButtonMaskTransform(CurrencyType.Vegetable)!, homes);
        Assert.Single(homes, static home => home.NeedsModule.IsFulfilled);
        // The question comes after the finger is lifted and needs some frames to appear.
        _park.App.Step(times: 60);
        Assert.Single(Assert.IsType<GetMorePopup>(_host.TopPopup).Source.Children);
    }

    [Fact]
    public void A_window_that_ends_the_drag_ends_the_question_where_there_is_more()
    {
        _park.Open<ZookeeperProviderBuilding>("keepersHut");
        var home = SettleZebra();
        _park.Earn(CurrencyType.Vegetable, 1);
        var popup = Open<FeedModePopup>(new FeedModePopupRequest());
        // The other window is requested after the last move and before the finger is lifted, so it
        // cuts the drag short. Lifting the finger must then not ask for more food.
        Drag(popup.GetNeedsButtonMaskTransform(CurrencyType.Vegetable)!, [home], () => _park.Game.PopupManager.RequestInActiveSequence(GenericPopupRequest.CreateWIPRequest()));
        Assert.IsNotType<GetMorePopupRequest>(_park.Game.PopupManager.TopPopupRequest);
    }

    [Fact]
    public void A_broom_sweeps_the_whole_path_and_whoever_has_none_hears_of_it_once()
    {
        var littered = _park.Island.Roads.Where(road => road.IsTrashable).Take(4).ToArray();
        foreach (var road in littered) road.TrashSpawnerModule.SpawnTrash();
        _park.Earn(CurrencyType.Broom, 3);
        // The press uses one of the three brooms and opens the mode. Two are left for the three
        // littered roads, so the drag over all four leaves one dirty.
        littered[0].OnPressed();
        Assert.False(littered[0].TrashSpawnerModule.HasTrash);
        _park.App.Step(times: 60);

        var popup = Assert.IsType<CleanTrashModePopup>(_host.TopPopup);
        Assert.True(IsometricGridView.TilesHidden);
        Drag(popup.GetNeedsButtonMaskTransform(CurrencyType.Broom)!, littered);
        Assert.Single(littered, road => road.TrashSpawnerModule.HasTrash);

        popup.OnCloseClicked();
        // Closing the popup has to undo both: the tiles show again and the mode is normal.
        Assert.Equal((false, GamePlayMode.Normal), (IsometricGridView.TilesHidden, Mode));
    }

    [Fact]
    public void A_tap_sweeps_litter_or_ends_the_care_and_means_the_building()
    {
        var stand = _park.Open<FacilityBuilding>("lemonadeStand");
        var littered = _park.Island.Roads.First(static road => road.IsTrashable)!;
        littered.TrashSpawnerModule.SpawnTrash();
        _park.Earn(CurrencyType.Broom, 1);
        Open<CleanTrashModePopup>(new CleanTrashModePopupRequest());
        Touch(Show(littered));
        Assert.False(littered.TrashSpawnerModule.HasTrash);
        // A tab's node bears the name of its mode, so renaming the enum member changes what is
        // looked up here.
        Touch(ScreenPlace.Of(ScreenPlace.FindNode($"{GamePlayMode.FeedMode}")!)!.Value);
        _park.App.Step(times: 60);
        Assert.IsType<FeedModePopup>(_host.TopPopup);

        // The stand takes no part in the mode. One tap both ends the care and opens the stand's
        // own window.
        Touch(Show(stand));
        _park.App.Step(times: 60);
        Assert.Equal(GamePlayMode.Normal, Mode);
        Assert.Equal(stand, Assert.IsType<BuildingPopupRequest>(_park.Game.PopupManager.TopPopupRequest).Building);
    }

    [Fact]
    public void A_tab_leads_to_the_next_way_of_caring()
    {
        Open<FeedModePopup>(new FeedModePopupRequest());
        Touch(ScreenPlace.Of(ScreenPlace.FindNode($"{GamePlayMode.WaterMode}")!)!.Value);
        _park.App.Step(times: 60);
        Assert.IsType<WaterModePopup>(_host.TopPopup);
        Assert.Equal(GamePlayMode.WaterMode, Mode);
    }

    private HabitatBuilding SettleZebra()
    {
        var home = _park.Open<HabitatBuilding>("savannaMeadow");
        _park.MoveIn("zebra.adultMale", home).FinishRevealingObject();
        return home;
    }

    /// <summary>
    /// Asks for the popup, lets it appear and returns it. IsType wants exactly T, so another window
    /// on top fails the test here.
    /// </summary>
    private T Open<T>(PopupRequest request) where T : Popup
    {
        _park.Game.PopupManager.RequestSinglePopup(request);
        _park.App.Step(times: 60);
        return Assert.IsType<T>(_host.TopPopup);
    }

    /// <summary>
    /// Shows the middle tile, presses on the button, passes each tile's centre and lifts the finger
    /// 150 beside the middle tile. What is given as meanwhile runs while the finger is still down.
    /// </summary>
    private void Drag(Box from, IReadOnlyList<GridTile> over, Action? meanwhile = null)
    {
        // The camera has to move before any place is worked out, as the places depend on it. Of
        // two tiles this is the second, of four the third.
        var middle = Show(over[over.Count / 2]);
        _park.App.Finger(FingerPhase.Down, ScreenPlace.Of(from.Node)!.Value);
        foreach (var tile in over)
        {
            var place = GridGeometry.ToPosition(tile.Area.Center);
            _park.App.Finger(FingerPhase.Move, _view.Camera.WorldToScreen(new Vector2(place.X, place.Y)));
        }

        meanwhile?.Invoke();
        _park.App.Finger(FingerPhase.Up, middle + new Vector2(0f, 150f));
        _park.App.Step(times: 10);
    }

    /// <summary>Where it is on the screen then.</summary>
    private Vector2 Show(GridTile tile)
    {
        var place = GridGeometry.ToPosition(tile.Area.Center);
        // Size and position are set before the conversion below, so the place returned holds only
        // until the camera moves again. The camera looks 300 beside the tile, not straight at it.
        _view.Camera.OrthographicSize = 1000f;
        _view.Camera.Node.Position = new Vector3(place.X, place.Y - 300f, _view.Camera.Node.Position.Z);
        return _view.Camera.WorldToScreen(new Vector2(place.X, place.Y));
    }

    private void Touch(Vector2 place) => _park.App.Touch((place.X, place.Y));
}
