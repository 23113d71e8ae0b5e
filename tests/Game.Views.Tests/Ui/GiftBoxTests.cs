/*
 * Drives the gift box popup in a headless park, once with a request that waits for a tap and once
 * with one that opens by itself. Open puts the request to the park's PopupManager and hands back
 * the view on top of the host, which the tests then click and step. The request's callback adds to
 * _continued, so the count shows how often the player was led on.
 */
namespace Brambleholt.Tests.Ui;

public sealed class GiftBoxTests : IDisposable
{
    private readonly TestPark _park = new();
    private readonly PopupManagerView _host;
    private int _continued;

    public GiftBoxTests() => _host = _park.ShowPopups();

    public void Dispose() => _park.Dispose();

    [Fact]
    public void A_gift_waits_for_a_tap_and_makes_room_for_what_was_in_it()
    {
        var popup = Open(new GiftBoxRewardPopupRequest(GiftBoxType.BluePink, () => _continued++));
        _park.App.Step(times: 3 * 60);
        Assert.Equal((0, true), (_continued, popup.IsOpen));
        popup.OpenButton.Click();
        // A second tap in the same moment must not run the callback again, so the count below
        // stays at 1.
        popup.OpenButton.Click();
        _park.App.Step(times: 2 * 60);
        Assert.Equal((1, false), (_continued, popup.IsOpen));
    }

    [Fact]
    public void An_impatient_gift_opens_by_itself_and_what_it_shows_waits_for_the_player()
    {
        var popup = Open(new GiftBoxRewardPopupRequest(GiftBoxType.WhiteGold, () => _continued++) { OpenInstant = true, CustomRewardType = CustomRewardType.GoldPass });
        _park.App.Step(times: 3 * 60);
        Assert.Equal((0, true, true), (_continued, popup.IsOpen, popup.CustomRewardNode.Active));
        popup.CollectButton.Click();
        // No step lies between click and check: the callback runs within the click, while the
        // popup is still closing.
        Assert.Equal((1, true), (_continued, popup.IsClosing));
    }

    private GiftBoxRewardPopup Open(GiftBoxRewardPopupRequest request)
    {
        _park.Game.PopupManager.RequestSinglePopup(request);
        return Assert.IsType<GiftBoxRewardPopup>(_host.TopPopup);
    }
}
