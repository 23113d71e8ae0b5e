namespace Brambleholt.Tests.Ui;

/// <summary>What a window shows as the player's is his, whatever happens to the window.</summary>
public sealed class CertainRewardTests : IDisposable
{
    private readonly TestPark _park = new();

    public CertainRewardTests() => _park.ShowPopups();

    private PopupManager Popups => _park.Game.PopupManager;

    private long Gold => _park.Balance.GetValue(CurrencyType.Gold);

    public void Dispose() => _park.Dispose();

    [Theory]
    [InlineData("level", 1)]
    [InlineData("chest", 1)]
    [InlineData("box", 1)]
    [InlineData("present", 1)]
    [InlineData("present", 2)]
    public void It_comes_once_when_something_else_closes_its_window(string kind, int count)
    {
        if (kind == "level") _park.ReachLevel(2);
        var reward = new Reward(new CurrenciesRewardOption(new Currencies(_park.Game.GameState.GetLevelReward(2).First(one => one.ToCurrencyType() == CurrencyType.Gold))));
        var expected = Gold + count * reward.Currencies.Rewards[0].Value;
        for (var i = 0; i < count; i++) Open(kind, reward);
        for (var i = 0; i < 5; i++)
        {
            Popups.CloseAllOpenPopups(instant: true);
            _park.App.Step();
        }

        Assert.Equal((expected, false), (Gold, Popups.IsShowingPopup));
    }

    /// <summary>One lay over the other, and an upgrade that was bought in the upper one closed both.</summary>
    [Fact]
    public void Whoever_is_led_somewhere_sees_his_new_level_first()
    {
        var stand = _park.Open<FacilityBuilding>("lemonadeStand");
        Popups.CloseAllPopups(instant: true);
        Popups.RequestSinglePopup(new PersonalizedQuestsPopupRequest());
        Popups.RequestSinglePopup(new LevelUpPopupRequest(2, new Currencies()));
        _park.Game.QuestFactory.WayFinder.Follow(guide => guide.Open(new BuildingPopupRequest(stand)));
        Assert.IsType<LevelUpPopupRequest>(Assert.Single(Popups.OpenedPopupRequests));
        Popups.CloseAllOpenPopups(instant: true);
        Assert.IsType<BuildingPopupRequest>(Assert.Single(Popups.OpenedPopupRequests));
    }

    private void Open(string kind, Reward reward)
    {
        switch (kind)
        {
            case "level": Popups.RequestSinglePopup(new LevelUpPopupRequest(2, reward.Currencies.Rewards)); break;
            case "chest": _park.Game.ChestManager.OpenLandChest(reward); break;
            case "box": ProductConsumers.Present(Popups, GiftBoxType.PurpleYellow, reward, CurrenciesEarnedReason.CheatMenu, WarehouseSource.Gift, static () => { }); break;
            default: Popups.RequestInActiveSequence(new ReceiveRewardPopupRequest(reward, CurrenciesEarnedReason.CheatMenu, WarehouseSource.Gift, enqueue: false)); break;
        }
    }
}
