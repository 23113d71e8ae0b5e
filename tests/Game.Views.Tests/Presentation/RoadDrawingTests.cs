/*
 * Drives the road builder through a real island view with simulated fingers and counts the road
 * previews that are marked dirty. The constructor hooks the touches and the view into the park's
 * app, finds a free row beside a road and scrolls there, so that a test only has to start a
 * process and send touches. Tests name tiles of that row by number, and Screen turns a number into
 * pixels with the camera as it stands at that moment. Process and Changes read the running
 * process, so StartProcess has to come first.
 */
namespace Brambleholt.Tests.Presentation;

public sealed class RoadDrawingTests : IDisposable
{
    private readonly TestPark _park = new();
    private readonly IslandView _view;
    private readonly GridIndex _start;

    public RoadDrawingTests()
    {
        var requests = new InputDisableRequestHandler();
        // The touch module and the view share one handler, so that input disabled through it by
        // the view is disabled for the touches too.
        _park.App.Root.Add(new Node("Touches", new MultiTouchInputModule(), requests));
        _view = IslandView.Template.New(_park.App.Root);
        _view.Initialize(_park.Island, _park.Game, requests);
        // A row of three free tiles.
        _start = _park.Island.Roads.Select(road => road.Area.Index.GetNeighbour(Direction.SE))
            .First(index => _park.Island.CanPlaceGridObject(new GridArea(index + new GridIndex(2, 0), new GridSize(3, 1)), SurfaceType.All));
        _park.Island.CameraOperator.ScrollTo(new GridPoint(_start), duration: 0f);
        _park.App.Step(times: 300);
    }

    private RoadBuilderProcess Process => _park.Island.RoadBuilder.CurrentProcess!;

    private int Changes => Process.AllRoadPreviews.Count(preview => preview.PreviewRoadTileModule.IsDirty);

    public void Dispose() => _park.Dispose();

    /// <summary>
    /// At 30 frames the finger rests long enough to begin a drawing, and must still end as one
    /// changed tile. Changes goes 1, 0, 1 over three taps, and the secondary click brings it back
    /// to 0.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(30)]
    public void A_tap_however_slow_lays_a_road_another_takes_it_and_so_does_the_other_button(int frames)
    {
        _park.Island.RoadBuilder.StartProcess(RoadType.Path);
        Tap();
        Assert.Equal(1, Changes);
        Tap();
        Assert.Equal(0, Changes);
        Tap();
        Input.ClickSecondary(Screen(0));
        _park.App.Step();
        Assert.Equal(0, Changes);

        Process.Cancel();
        _park.App.Step();
        Assert.DoesNotContain(_view.IsometricGridView.Node.Children, node => node.Get<RoadPreviewView>() is not null);

        void Tap()
        {
            Finger(FingerPhase.Down, 0);
            _park.App.Step(times: frames);
            Finger(FingerPhase.Up, 0);
        }
    }

    [Theory]
    [InlineData(30, 3)]
    [InlineData(2, 0)]
    public void A_finger_that_waits_draws_and_one_that_does_not_moves_the_island(int framesOfWaiting, int roads)
    {
        _park.Island.RoadBuilder.StartProcess(RoadType.Path);
        var camera = _view.Camera.Node.Position;
        Finger(FingerPhase.Down, 0);
        _park.App.Step(times: framesOfWaiting);
        Assert.Equal(roads > 0, Process.IsDragging);
        // One event may pass over several tiles.
        var (end, way) = (Screen(2), Screen(2) - Screen(0));
        _park.App.Finger(FingerPhase.Move, end);
        // The way spans two tiles, so a twentieth of it is a tenth of a tile: the finger is still
        // on tile 2, and the count stays at tiles 0, 1 and 2.
        _park.App.Finger(FingerPhase.Move, end + way * 0.05f);
        _park.App.Finger(FingerPhase.Up, end + way * 0.05f);
        Assert.Equal((roads, false), (Changes, Process.IsDragging));
        _park.App.Step(times: 10);
        // A finger that draws must leave the camera where it was; one that did not wait must have
        // moved it.
        Assert.Equal(roads > 0, _view.Camera.Node.Position == camera);
    }

    [Fact]
    public void Nothing_is_drawn_while_a_question_lies_over_the_bar()
    {
        _park.Island.RoadBuilder.StartProcess(RoadType.Path);
        _park.Game.PopupManager.RequestInActiveSequence(GenericPopupRequest.CreateWIPRequest());
        Finger(FingerPhase.Down, 0);
        Finger(FingerPhase.Up, 0);
        Assert.Equal(0, Changes);
    }

    private void Finger(FingerPhase phase, int tile) => _park.App.Finger(phase, Screen(tile));

    /// <summary>The middle of a tile of the row.</summary>
    private Vector2 Screen(int tile)
    {
        var middle = GridGeometry.ToPosition(_start + new GridIndex(tile, 0)) + RoadRenderer.Middle;
        return _view.Camera.WorldToScreen(new Vector2(middle.X, middle.Y));
    }
}
