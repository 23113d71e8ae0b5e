/*
 * Taps the park entrance three times while another popup is open and checks that closing popups
 * brings up one entrance window and no second.
 */
namespace Brambleholt.Tests.World;

public sealed class EntrancePopupTests : IDisposable
{
    private readonly TestPark _park = new();

    public void Dispose() => _park.Dispose();

    [Fact]
    public void However_often_the_gate_is_tapped_its_window_opens_once()
    {
        var popups = _park.Game.PopupManager;
        popups.ClearAllPopups();
        // With a popup already open the requests have to wait, which is where duplicates would
        // pile up.
        popups.RequestSinglePopup(new SettingsPopupRequest());
        var gate = _park.Island.FindBuildings<ZooEntranceBuilding>().Single();
        for (var tap = 0; tap < 3; tap++) Assert.True(gate.OnPressed());
        popups.CloseAllOpenPopups();
        Assert.IsType<ZooEntrancePopupRequest>(popups.TopPopupRequest);
        popups.CloseAllOpenPopups();
        Assert.Null(popups.TopPopupRequest);
    }
}
