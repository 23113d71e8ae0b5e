/*
 * Checks how the island view answers taps on land: a block for sale is offered in a popup and lit
 * up, while other ground and scenery reply with a small effect. The constructor builds a test
 * park, a node that takes touches and the island view, the last two sharing one input handler. A
 * test picks a block or tile from the model, Tap brings it into view and presses a finger there,
 * and the outcome is read from the popup manager and the view's nodes.
 */
using Brambleholt.Tests.Ui;

namespace Brambleholt.Tests.Presentation;

public sealed class LandViewTests : IDisposable
{
    private readonly TestPark _park = new();
    private readonly IslandView _view;

    public LandViewTests()
    {
        SampleArt.Register();
        var requests = new InputDisableRequestHandler();
        _park.App.Root.Add(new Node("Touches", new MultiTouchInputModule(), requests));
        _view = IslandView.Template.New(_park.App.Root);
        _view.Initialize(_park.Island, _park.Game, requests);
    }

    private BuyExpansionPopupRequest? Offer => _park.Game.PopupManager.TopPopupRequest as BuyExpansionPopupRequest;

    public void Dispose() => _park.Dispose();

    [Fact]
    public void Land_is_offered_by_a_tap_and_other_land_by_the_next()
    {
        var forSale = _park.Island.ExpansionManager.BlocksForSale.ToArray();
        Tap(forSale[0]);
        Assert.Equal(forSale[0], Offer!.Block);
        var scenery = SceneryOn(forSale[0]);
        Assert.Equal(Look.Lighten, scenery.SpriteRenderer!.Material.Look);

        // The first offer is kept so that Assert.Same can tell a popup that changed its block from
        // a second popup with a block of its own.
        var offer = Offer;
        Tap(forSale[1]);
        Assert.Same(offer, Offer);
        Assert.Equal(forSale[1], offer.Block);
        Assert.Equal(Look.Plain, scenery.SpriteRenderer.Material.Look);
        Assert.Equal(Look.Lighten, SceneryOn(forSale[1]).SpriteRenderer!.Material.Look);
        Assert.Equal(_view.IsometricGridView.GridPointToWorldPosition(forSale[1].Center).X, _view.CameraOperatorView.CameraPosition.X, 1f);
    }

    [Fact]
    public void Who_looks_for_land_is_offered_the_nearest()
    {
        var wanted = _park.Island.ExpansionManager.BlocksForSale.Last();
        Show(wanted.BuySign!.Area.Center);
        _park.Island.CameraOperator.ScrollToClosestExpansion(null);
        Assert.Equal(wanted, Offer!.Block);
    }

    [Fact]
    public void Ground_that_nobody_wants_to_be_tapped_answers_itself_and_a_tree_rustles()
    {
        var grid = _park.Island.IsometricGrid;
        var park = _park.Island.ExpansionManager.AllExpansionBlocks.First(block => block.IsUnlocked);
        // A free grass tile on unlocked land, so that neither an offer nor a grid object can take
        // the tap.
        Tap(park.AvailableIndices.First(index => grid.GetSurfaceType(index) == SurfaceType.Grass && !grid.ContainsGridObject(index)));
        Assert.NotNull(_view.Node.Find(nameof(ParkEffect.Petals)));

        // The block must hold scenery, or SceneryOn would throw from First.
        var wild = _park.Island.ExpansionManager.AllExpansionBlocks.First(block =>
            block.State == ExpansionBlockUnlockState.Locked && grid.GetInArea(block.Area).OfType<Scenery>().Any());
        Tap(SceneryOn(wild).GridObject.Area.Index);
        Assert.NotNull(_view.Node.Find(nameof(ParkEffect.Rustle)));
    }

    private SceneryView SceneryOn(ExpansionBlock block) => _park.Island.IsometricGrid.GetInArea(block.Area)
        .Select(_view.IsometricGridView.GetGridObjectView).OfType<SceneryView>().First();

    private void Show(GridPoint point)
    {
        // A camera animation that is still running could carry the view away again after the jump,
        // so it is stopped first. The step then lets the view take over the new position.
        _view.CameraOperatorView.StopAllAnimations();
        _park.Island.CameraOperator.ScrollTo(point, duration: 0f);
        _park.App.Step();
    }

    /// <summary>On a tile where nothing stands.</summary>
    private void Tap(ExpansionBlock block)
    {
        Tap(block.AvailableIndices.First(index => !_park.Island.IsometricGrid.ContainsGridObject(index)));
        _park.App.Step(times: 60);
    }

    private void Tap(GridIndex tile)
    {
        var middle = new GridArea(tile, GridSize.One).Center;
        Show(middle);
        var world = _view.IsometricGridView.GridPointToWorldPosition(middle);
        var place = _view.Camera.WorldToScreen(new Vector2(world.X, world.Y));
        _park.App.Finger(FingerPhase.Down, place);
        _park.App.Finger(FingerPhase.Up, place);
    }
}
