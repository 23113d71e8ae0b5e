/*
 * Works the world map through its island buttons: hurrying an unlocking, locking the map on one
 * island and changing the goal during a voyage. Each test requests the map, clicks the views found
 * by island id, and reads the islands manager or the popup on top.
 */
namespace Brambleholt.Tests.Ui;

public sealed class WorldMapTests : IDisposable
{
    private readonly TestPark _park = new();
    private readonly PopupManagerView _host;

    public WorldMapTests() => _host = _park.ShowPopups();

    public void Dispose() => _park.Dispose();

    [Fact]
    public void A_voyage_that_is_prepared_can_be_hurried()
    {
        var island = _park.Game.IslandsManager.GetIsland(IslandId.Island02)!;
        _park.Game.PopupManager.RequestSinglePopup(new WorldMapPopupRequest());
        var view = Assert.IsType<WorldMapPopup>(_host.TopPopup).IslandViews.Single(view => view.IslandId == island.IslandId);
        // Unlocking has to be running before the click, with 600 seconds to go, so that the button
        // offers to hurry it.
        island.StartUnlocking(600.0);
        view.Button.Click();

        var popup = Assert.IsType<SpeedUpPopup>(_host.TopPopup);
        Assert.Equal("speedup_island", popup.AnalyticsScreenName);
        _park.Earn(CurrencyType.Gold, 1000);
        popup.SpeedupProcessView.OnSpeedUpClicked();
        _park.App.Step(times: 60);
        Assert.True(island.IsUnlocked);
        // Once the island is unlocked the speed-up popup must make way for the map beneath it.
        Assert.IsType<WorldMapPopup>(_host.TopPopup);
    }

    [Fact]
    public void While_one_island_is_shown_only_that_one_can_be_tapped()
    {
        _park.Game.PopupManager.RequestSinglePopup(new WorldMapPopupRequest());
        var map = Assert.IsType<WorldMapPopup>(_host.TopPopup);
        map.LockWorldMapOnIsland(IslandId.Island02);
        Assert.Equal([IslandId.Island02], GetOpen());
        _park.Game.PopupManager.CloseAllOpenPopups(instant: true);
        _park.App.Step();
        _park.Game.PopupManager.RequestSinglePopup(new WorldMapPopupRequest());
        // The lock must not outlast the closing. GetOpen still looks at the map from the first
        // request, so this relies on the same popup being shown again.
        Assert.Equal(map.IslandViews.Count, GetOpen().Count());

        IEnumerable<IslandId> GetOpen() => map.IslandViews.Where(static view => view.Button.Interactable).Select(static view => view.IslandId);
    }

    [Fact]
    public void Who_changes_his_mind_during_a_voyage_is_taken_on_when_it_ends()
    {
        var islands = _park.Game.IslandsManager;
        islands.UnlockIsland(IslandId.Island02, instant: true);
        islands.UnlockIsland(IslandId.Island03, instant: true);
        _park.Game.PopupManager.RequestSinglePopup(new WorldMapPopupRequest());
        Sail(IslandId.Island02);
        // Holds the first voyage open, so that the second click falls into it.
        islands.SetIsIslandLoading(true);
        Sail(IslandId.Island03);
        var arrivals = 0;
        islands.ScrollTo(IslandId.Island03, GridPoint.One, () => arrivals++);
        // The new goal and the callback both wait while the island is loading.
        Assert.Equal((IslandId.Island02, 0), (islands.CurrentIsland!.IslandId, arrivals));
        islands.SetIsIslandLoading(false);
        _park.App.Step();
        // The end of loading starts the second voyage by itself, and the callback is run once, not
        // once for each voyage.
        Assert.Equal((IslandId.Island03, 1), (islands.CurrentIsland!.IslandId, arrivals));

        void Sail(IslandId goal) => Assert.IsType<WorldMapPopup>(_host.TopPopup).IslandViews.Single(view => view.IslandId == goal).Button.Click();
    }
}
