/*
 * Follows the hints that tell a player how to get something and checks where each one leads. Ways
 * are either asked for directly with WaysToGet.Find and followed with Go, or clicked as tiles and
 * buttons in popups. The outcome is mostly read from the request of the popup on top, so popups
 * are closed between two ways where an old one could be taken for the new one.
 */
namespace Brambleholt.Tests.Ui;

/// <summary>Whoever asks how to get something is led there.</summary>
public sealed class WaysTests : IDisposable
{
    private readonly TestPark _park = new();
    private readonly PopupManagerView _host;

    public WaysTests() => _host = _park.ShowPopups();

    public void Dispose() => _park.Dispose();

    [Fact]
    public void Everything_that_can_be_had_names_a_way_and_each_leads_somewhere()
    {
        var game = _park.Game;
        var buildings = game.Properties.BuildingPropertiesList.GetBuildings(GridObjectAvailability.All, BuildingType.AllBuildings)
            .Select(kind => (kind.BaseKey, WaysToGet.Find(game, kind)));
        // Decorations that are available nowhere are asked for separately, since they too need a
        // way that names where they come from.
        var prizes = game.Properties.BuildingPropertiesList.AllBuildingProperties.OfType<DecorationBuildingProperties>()
            .Where(static kind => kind.Availability == GridObjectAvailability.Nowhere).Select(kind => (kind.BaseKey, WaysToGet.Find(game, kind)));
        var residents = game.Properties.HabitatGridObjectPropertiesList.AllHabitatGridObjectProperties.Select(kind => (kind.FullBaseKey, WaysToGet.Find(game, kind)));
        // Collects the keys without any way instead of stopping at the first, so that a failure
        // shows the whole list. The feeding tray is the one exception that is expected.
        var lost = new List<string>();
        foreach (var (key, ways) in buildings.Concat(prizes).Concat(residents))
        {
            if (ways.Count == 0) lost.Add(key);
            foreach (var way in ways)
            {
                way.Go();
                Assert.True(game.PopupManager.TopPopupRequest is not null, $"{key}: {way.Name}");
                // Without this the popup of one way would still be on top for the next, and a way
                // that leads nowhere would pass.
                game.PopupManager.CloseAllOpenPopups(instant: true);
                _park.App.Step();
            }
        }

        // Every home has one from the start.
        Assert.Equal(["feedingTray"], lost);
    }

    [Fact]
    public void A_tile_closes_what_is_open_and_takes_the_player_there()
    {
        // Pays for the buildings that are opened next.
        _park.Earn(CurrencyType.Cash, 100_000);
        _park.Open<ProviderBuilding>("windmill");
        var stand = _park.Open<FacilityBuilding>("lemonadeStand");
        _park.Game.PopupManager.RequestSinglePopup(new XPInfoPopupRequest());
        Tap(Assert.IsType<XPInfoPopup>(_host.TopPopup), last: true);
        // It must be the very stand that was opened, not just a popup for some building; the popup
        // with the tiles must no longer be on top.
        Assert.Same(stand, Assert.IsType<BuildingPopupRequest>(_park.Game.PopupManager.TopPopupRequest).Building);
        _park.Game.PopupManager.CloseAllOpenPopups(instant: true);

        _park.Game.PopupManager.RequestSinglePopup(new ZooEntranceInfoPopupRequest());
        Tap(Assert.IsType<ZooEntranceInfoPopup>(_host.TopPopup), last: false);
        Assert.Equal(ContentTab.Animals, Assert.IsType<ShopPopupRequest>(_park.Game.PopupManager.TopPopupRequest).Tab);
    }

    [Theory]
    [InlineData(0, typeof(ShopPopupRequest))]
    [InlineData(1, typeof(FeedModePopupRequest))]
    [InlineData(2, typeof(ShopPopupRequest))] // Nobody has a nursery yet.
    [InlineData(3, typeof(ShopPopupRequest))]
    public void Each_way_to_a_famous_park_leads_somewhere(int way, Type expected)
    {
        _park.Game.PopupManager.RequestSinglePopup(new ZooEntranceInfoPopupRequest());
        // The number in each case is the position among the tiles, so a change in their order
        // changes which way is tested.
        FindTiles(Assert.IsType<ZooEntranceInfoPopup>(_host.TopPopup))[way].Click();
        Assert.IsType(expected, _park.Game.PopupManager.TopPopupRequest);
    }

    [Theory]
    [InlineData("tournament", "Earn")]
    [InlineData("today", "Level")]
    public void What_waits_for_a_higher_level_says_how_it_is_reached(string window, string button)
    {
        var request = PopupSamples.All[window](_park.Game);
        // Clears the screen after the sample is made, so that the popup on top is surely the one
        // requested next.
        _park.Game.PopupManager.CloseAllPopups(instant: true);
        _park.Game.PopupManager.RequestSinglePopup(request);
        // Hidden buttons of the same name are passed over, since a player could not click them.
        _host.TopPopup!.Node.AllBelow<OMBButton>().First(one => one.Node.Name == button && one.Node.ActiveInTree).Click();
        Assert.IsType<XPInfoPopupRequest>(_park.Game.PopupManager.TopPopupRequest);
    }

    [Fact]
    public void The_first_advisor_who_is_chosen_stays()
    {
        _park.Game.PopupManager.RequestSinglePopup(new TutorialCharacterSelectionPopupRequest());
        var popup = Assert.IsType<TutorialCharacterSelectionPopup>(_host.TopPopup);
        popup.OnBackButtonPressed();
        // Going back is no way out here: an advisor has to be chosen.
        Assert.False(popup.IsClosing);
        var buttons = popup.Shell.Content.AllBelow<OMBButton>().ToArray();
        buttons[1].Click();
        // The popup is already closing after the first choice, and this click on the other advisor
        // must not replace it.
        buttons[0].Click();
        Assert.True(popup.IsClosing);
        // Coming back after no time at all shows that the choice was saved, not just kept in
        // memory.
        _park.ComeBackAfter(TimeSpan.Zero);
        Assert.Equal(TutorialCharacterType.CharacterMale, _park.Game.TutorialProgress.TutorialCharacterType);
    }

    private static void Tap(Popup popup, bool last)
    {
        var tiles = FindTiles(popup);
        (last ? tiles[^1] : tiles[0]).Click();
    }

    /// <summary>
    /// A tile is known by the node called Next inside the button; other buttons are left out. The
    /// order is that of the tree, which the first, last and numbered tiles above rely on.
    /// </summary>
    private static Button[] FindTiles(Popup popup) => [.. popup.Node.AllBelow<Button>().Where(button => button.Node.Find("Next") is not null)];
}
