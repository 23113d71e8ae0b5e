/*
 * Checks that a reward shown in a popup reaches the player exactly once, even if the popup is
 * closed from outside or in the middle of its animation. Open shows the same reward through one of
 * four kinds of window, and the tests then close windows until none should be left and compare the
 * gold. The last test looks at the order of windows instead: a level-up must be seen before the
 * window a player was led to.
 */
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
        // The climb comes before the gold is read, so that anything it pays is not mistaken for
        // the reward.
        if (kind == "level") _park.ReachLevel(2);
        var reward = new Reward(new CurrenciesRewardOption(new Currencies(_park.Game.GameState.GetLevelReward(2).First(one => one.ToCurrencyType() == CurrencyType.Gold))));
        // Each window owes its reward once, so two presents of 10 gold would have to add 20,
        // neither 10 nor 30.
        var expected = Gold + count * reward.Currencies.Rewards[0].Value;
        for (var i = 0; i < count; i++) Open(kind, reward);
        // Closing one window may bring up the next one waiting, so closing and stepping are
        // repeated. The check afterwards also demands that no popup is left.
        for (var i = 0; i < 5; i++)
        {
            Popups.CloseAllOpenPopups(instant: true);
            _park.App.Step();
        }

        Assert.Equal((expected, false), (Gold, Popups.IsShowingPopup));
    }

    /// <summary>Its lid was just coming off: what was in it came out twice, once for the closed window and once for the lid.</summary>
    [Fact]
    public void A_box_that_is_closed_while_it_opens_is_unpacked_once()
    {
        var expected = Gold + 5;
        Open("box", new Reward(new CurrenciesRewardOption(new Currencies(Currency.GoldCurrency(5)))));
        _park.App.Step(times: 90);
        ScreenPlace.FindNode("GiftBoxRewardPopup")!.Get<GiftBoxRewardPopup>()!.OnBackButtonPressed();
        // These steps let the opening get under way without finishing, so that the close below
        // falls into the middle of it. Paying for both the lid and the closed window would give 10
        // gold instead of 5.
        _park.App.Step(times: 33);
        Popups.CloseAllOpenPopups();
        for (var i = 0; i < 5; i++)
        {
            // Closing is not instant here, so each round leaves it 90 steps to play out.
            _park.App.Step(times: 90);
            Popups.CloseAllOpenPopups();
        }

        Assert.Equal(expected, Gold);
    }

    /// <summary>One lay over the other, and an upgrade that was bought in the upper one closed both.</summary>
    [Theory]
    [InlineData("quest")]
    [InlineData("shortage")]
    [InlineData("way")]
    public void Whoever_is_led_somewhere_sees_his_new_level_first(string leader)
    {
        var (game, stand) = (_park.Game, _park.Open<FacilityBuilding>("lemonadeStand"));
        Popups.CloseAllPopups(instant: true);
        Popups.RequestSinglePopup(new PersonalizedQuestsPopupRequest());
        Popups.RequestSinglePopup(new LevelUpPopupRequest(2, new Currencies()));
        // Three ways of being led to another window: a quest's guide, the button in a shortage
        // popup and a tile that points to the golden chest.
        switch (leader)
        {
            case "quest": game.QuestFactory.WayFinder.Follow(guide => guide.Open(new BuildingPopupRequest(stand))); break;
            case "shortage":
                Popups.RequestInActiveSequence(MoreCurrency.GetRequest(game, CurrencyType.Bolt));
                ScreenPlace.FindNode("Show")!.Get<OMBButton>()!.Click();
                break;
            default: WayTile.Build(WaysToGet.ToChests(game, static chest => chest.ChestType == ChestType.Golden).Single(), Popups).Get<Button>()!.Click(); break;
        }

        // The quest window must be gone and the new target must wait, which leaves the level-up as
        // the single open popup. Once that closes, the target has to appear alone.
        Assert.IsType<LevelUpPopupRequest>(Assert.Single(Popups.OpenedPopupRequests));
        Popups.CloseAllOpenPopups(instant: true);
        Assert.True(Assert.Single(Popups.OpenedPopupRequests) is BuildingPopupRequest or PartsPopupRequest or ChestContentsPopupRequest);
    }

    private void Open(string kind, Reward reward)
    {
        switch (kind)
        {
            // The level-up takes only the currencies of the reward, while the other kinds are
            // handed the reward whole.
            case "level": Popups.RequestSinglePopup(new LevelUpPopupRequest(2, reward.Currencies.Rewards)); break;
            case "chest": _park.Game.ChestManager.OpenLandChest(reward); break;
            case "box": ProductConsumers.Present(Popups, GiftBoxType.PurpleYellow, reward, CurrenciesEarnedReason.CheatMenu, WarehouseSource.Gift, static () => { }); break;
            default: Popups.RequestInActiveSequence(new ReceiveRewardPopupRequest(reward, CurrenciesEarnedReason.CheatMenu, WarehouseSource.Gift, enqueue: false)); break;
        }
    }
}
