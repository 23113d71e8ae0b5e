namespace Brambleholt.Tests.Ui;

public sealed class GreetingTests : IDisposable
{
    private readonly TestPark _park = new();

    public void Dispose() => _park.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_comes_home_is_in_his_park_when_he_has_his_gift(bool isHomecoming)
    {
        var (host, popups, gifts) = (_park.ShowPopups(), _park.Game.PopupManager, _park.Game.DailyBonusManager);
        popups.CloseAllPopups(instant: true);
        // Nobody has opened the gifts of the days before.
        for (var day = 0; day < 3; day++) gifts.Week.BeginAnew();
        popups.RequestSinglePopup(new DailyBonusPopupRequest(isHomecoming));
        _park.App.Step(times: 60);
        Assert.IsType<DailyBonusPopup>(host.TopPopup).OpenButton.Click();
        _park.App.Step(times: 3 * 60);
        Assert.IsType<ReceiveRewardPopup>(host.TopPopup).OnBackButtonPressed();
        _park.App.Step(times: 60);
        Assert.False(gifts.IsAnyDue);
        Assert.Equal(!isHomecoming, popups.IsPopupOpened<DailyBonusPopupRequest>());
    }
}
