/*
 * Checks that the place where a stroke begins decides whether it collects takings or moves the
 * park. The constructor opens three stands, waits until each has something to collect and puts the
 * camera over the middle one. The tests then send single finger phases and look at the tills and
 * the camera.
 */
using Brambleholt.Tests.Ui;

namespace Brambleholt.Tests.Presentation;

public sealed class CollectingStrokeTests : IDisposable
{
    private readonly TestPark _park = new();
    private readonly IslandView _view;
    private readonly FacilityBuilding[] _shops;

    public CollectingStrokeTests()
    {
        SampleArt.Register();
        _park.Earn(CurrencyType.Cash, 1_000_000);
        _park.ReachLevel(8);
        _park.Open<ProviderBuilding>("windmill");
        _shops = [.. Enumerable.Range(0, 3).Select(_ => _park.Open<FacilityBuilding>("lemonadeStand"))];
        _park.Game.PopupManager.CloseAllPopups(instant: true);
        var requests = new InputDisableRequestHandler();
        _park.App.Root.Add(new Node("Touches", new MultiTouchInputModule(), requests));
        _view = IslandView.Template.New(_park.App.Root);
        _view.Initialize(_park.Island, _park.Game, requests);
        // Signs can only be touched once there are takings, so time runs until all three shops
        // have some.
        _park.App.StepUntil(() => _shops.All(shop => shop.ProfitModule.HasProfitStacks), seconds: 300f);
        // An animation still running would move the camera away from the zoom and position set
        // next.
        _view.CameraOperatorView.StopAllAnimations();
        var middle = GridGeometry.ToPosition(_shops[1].Area.Center);
        (_view.CameraOperatorView.Zoom, _view.CameraOperatorView.CameraPosition) = (700f, new Vector2(middle.X, middle.Y));
        _park.App.Step(times: 30);
    }

    public void Dispose() => _park.Dispose();

    [Fact]
    public void A_finger_that_begins_on_a_sign_empties_all_tills_it_passes_and_the_park_stays()
    {
        var camera = _view.CameraOperatorView.CameraPosition;
        _park.App.Finger(FingerPhase.Down, PlaceOfSign(_shops[0]));
        foreach (var shop in _shops) _park.App.Finger(FingerPhase.Move, PlaceOf(shop));
        // Checked before the finger is lifted: the tills are emptied by passing them, not by
        // letting go.
        Assert.All(_shops, static shop => Assert.False(shop.ProfitModule.HasProfitStacks));
        _park.App.Finger(FingerPhase.Up, PlaceOf(_shops[^1]));
        _park.App.Step(times: 30);
        Assert.Equal(camera, _view.CameraOperatorView.CameraPosition);
    }

    [Fact]
    public void A_finger_that_begins_on_the_ground_moves_the_park_and_takes_nothing()
    {
        var camera = _view.CameraOperatorView.CameraPosition;
        // 150 beside the shop's centre, so that the stroke doesn't begin on its sign.
        var start = PlaceOf(_shops[0]) - new Vector2(0f, 150f);
        _park.App.Finger(FingerPhase.Down, start);
        // PlaceOf is asked anew for each shop because the park moves under the finger.
        foreach (var shop in _shops) _park.App.Finger(FingerPhase.Move, PlaceOf(shop));
        Assert.All(_shops, static shop => Assert.True(shop.ProfitModule.HasProfitStacks));
        Assert.NotEqual(camera, _view.CameraOperatorView.CameraPosition);
    }

    [Fact]
    public void A_second_finger_zooms_wherever_the_first_has_begun()
    {
        var (zoom, sign) = (_view.CameraOperatorView.Zoom, PlaceOfSign(_shops[0]));
        _park.App.Finger(FingerPhase.Down, sign);
        _park.App.Finger(FingerPhase.Move, sign + new Vector2(0f, 30f));
        // The first finger has begun on a sign and would collect. The second starts about 104 away
        // from it and ends about 262 away; spreading them must lower Zoom.
        _park.App.Finger(FingerPhase.Down, sign + new Vector2(100f, 0f), finger: 2);
        _park.App.Finger(FingerPhase.Move, sign + new Vector2(130f, 0f), finger: 2);
        _park.App.Finger(FingerPhase.Move, sign + new Vector2(260f, 0f), finger: 2);
        Assert.True(_view.CameraOperatorView.Zoom < zoom);
    }

    /// <summary>
    /// Needs a building that shows an icon at the moment; without one this throws.
    /// </summary>
    private Vector2 PlaceOfSign(Building building) =>
        ScreenPlace.Of(((BuildingView)_view.IsometricGridView.GetGridObjectView(building)!).GridTileIconManager.CurrentIcon!.Node)!.Value;

    private Vector2 PlaceOf(Building building)
    {
        var place = GridGeometry.ToPosition(building.Area.Center);
        return _view.Camera.WorldToScreen(new Vector2(place.X, place.Y));
    }
}
