/*
 * Follows purchases through the store windows, the gift shop and the builders' queue, and compares
 * balances before and after. The constructor raises the level, clears the popups this causes and
 * connects shortages to the window that sells more. Purchases that arrive in a gift box end in
 * CollectAll, which opens the box and takes the reward.
 */
namespace Brambleholt.Tests.Ui;

public sealed class StorePopupTests : IDisposable
{
    private readonly TestPark _park = new();
    private readonly PopupManagerView _host;

    public StorePopupTests()
    {
        _park.Earn(CurrencyType.LevelUp, 9);
        // Events begin, and tell so.
        _park.Game.PopupManager.ClearAllPopups();
        _host = _park.ShowPopups();
        // Without this handler a shortage would be reported but open nothing, and the gold test
        // would find no window.
        _park.Game.GameState.CurrenciesMissingEvent += shortage => _park.Game.PopupManager.RequestInActiveSequence(MoreCurrency.GetRequest(_park.Game, shortage));
    }

    public void Dispose() => _park.Dispose();

    [Fact]
    public void Who_is_short_of_gold_buys_some_and_goes_on_with_what_he_wanted()
    {
        var state = _park.Game.GameState;
        // Gold is emptied first, so the 10 wanted below are certainly missing.
        state.SpendCurrencies(_park.Balance.GetCurrency(CurrencyType.Gold), CurrenciesSpentReason.Unknown, deed: null);
        _park.Earn(CurrencyType.WildlifeToken, 200);
        var times = 0;
        Spend();
        var popup = Assert.IsType<GetMoreCurrencyIAPPopup>(_host.TopPopup);
        var buy = popup.Offers.Find("goldPile")!.Find("Buy")!.Get<OMBButton>()!;
        buy.Click();
        // The first click only asks for confirmation: all 200 tokens are still there. The second
        // click pays.
        Assert.Equal(200L, _park.Balance.GetValue(CurrencyType.WildlifeToken));
        buy.Click();
        CollectAll();
        // The pile costs 14 tokens, 200 - 186. Of its gold 2 are left after the 10 were spent, so
        // the interrupted deed ran again by itself, exactly once.
        Assert.Equal((1, 2L, 186L), (times, _park.Balance.GetValue(CurrencyType.Gold), _park.Balance.GetValue(CurrencyType.WildlifeToken)));

        // Passes itself as the deed to repeat. A failed attempt returns false and is not counted,
        // so only the one after the purchase raises the number.
        void Spend()
        {
            if (state.SpendCurrencies(new Currency(CurrencyType.Gold, 10), CurrenciesSpentReason.Unknown, Spend)) times++;
        }
    }

    [Fact]
    public void One_ticket_opens_one_of_six_boxes_and_the_others_show_what_they_held()
    {
        var manager = _park.Game.GiftShopManager;
        _park.Earn(CurrencyType.Ticket, 1);
        _park.Game.PopupManager.RequestSinglePopup(new GiftShopPopupRequest());
        var popup = Assert.IsType<GiftShopPopup>(_host.TopPopup);
        popup.StartButton.Button.Click();
        // Starting takes the ticket at once, before a box is chosen.
        Assert.Equal((GiftShopManager.State.ChooseGift, 6, 0L), (manager.CurrentState, manager.CurrentRewards.Count, _park.Balance.GetValue(CurrencyType.Ticket)));
        manager.ChooseGift(2);
        var prize = manager.CurrentRewards[2].Currencies.Rewards[0];
        _park.App.StepUntil(() => popup.CollectButton.Node.Active, 5f);
        // Read after the choice and before the click, so the gain shows that collecting pays the
        // prize.
        var before = _park.Balance.GetValue(prize.Name);
        popup.CollectButton.Click();
        Assert.Equal(prize.Value, _park.Balance.GetValue(prize.Name) - before);
        _park.App.Step(0.1f, 30);
        Assert.True(popup.StartButton.Button.Node.Active);
        popup.ClosePopup(instant: true);
        Assert.Equal(GiftShopManager.State.PreStart, manager.CurrentState);
    }

    /// <summary>The next gift is bought where the last one was taken: a quick second tap cost another ticket.</summary>
    [Fact]
    public void A_tap_that_was_meant_for_what_stood_there_before_pays_for_nothing()
    {
        // Taps in this test go through the screen, so the tree needs the node that handles
        // touches. Clicking the button directly would pass by the delay being checked.
        _park.App.Root.Add(new Node("Touches", new Touches()));
        _park.Earn(CurrencyType.Ticket, 2);
        _park.Game.PopupManager.RequestSinglePopup(new GiftShopPopupRequest());
        var popup = Assert.IsType<GiftShopPopup>(_host.TopPopup);
        popup.StartButton.Button.Click();
        _park.Game.GiftShopManager.ChooseGift(0);
        _park.App.StepUntil(() => popup.CollectButton.Node.Active, 5f);
        popup.CollectButton.Click();
        // The first ticket is spent by now, so a change from here on can only come from the taps
        // below.
        var tickets = _park.Balance.GetValue(CurrencyType.Ticket);
        Tap();
        Assert.Equal(tickets, _park.Balance.GetValue(CurrencyType.Ticket));
        // After 40 steps the same tap on the same place is accepted and costs one ticket.
        _park.App.Step(times: 40);
        Tap();
        Assert.Equal(tickets - 1, _park.Balance.GetValue(CurrencyType.Ticket));

        // The place is looked up at each tap, so the touch hits the button where it stands at that
        // moment.
        void Tap()
        {
            var place = ScreenPlace.Of(popup.StartButton.Button.Node)!.Value;
            _park.App.Touch((place.X, place.Y));
            _park.App.Step();
        }
    }

    [Fact]
    public void Builders_who_stay_are_found_beside_those_for_a_day()
    {
        var cranes = _park.Game.CraneManager;
        var before = cranes.PermanentWorkerCount;
        _park.Earn(CurrencyType.WildlifeToken, 200);
        _park.Game.PopupManager.RequestSinglePopup(new ToolsQueuePopupRequest());
        var buy = Assert.IsType<ToolsQueuePopup>(_host.TopPopup).BuyButton.Button;
        buy.Click();
        buy.Click();
        CollectAll();
        // Two clicks bring one builder for 60 tokens, 200 - 140, so the first did not buy a second
        // one.
        Assert.Equal((before + 1, 140L), (cranes.PermanentWorkerCount, _park.Balance.GetValue(CurrencyType.WildlifeToken)));
    }

    /// <summary>
    /// The order is fixed: the box must be ready to open, then the reward window must appear, and
    /// the steps let it settle before the click. Each wait has a limit of 10.
    /// </summary>
    private void CollectAll()
    {
        _park.App.StepUntil(() => _host.TopPopup is GiftBoxRewardPopup { OpenButton.Interactable: true }, 10f);
        ((GiftBoxRewardPopup)_host.TopPopup!).OpenButton.Click();
        _park.App.StepUntil(() => _host.TopPopup is ReceiveRewardPopup, 10f);
        _park.App.Step(0.1f, 10);
        ((ReceiveRewardPopup)_host.TopPopup!).CollectButton.Click();
        _park.App.Step(0.1f, 10);
    }
}
