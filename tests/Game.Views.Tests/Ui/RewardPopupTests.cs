/*
 * Opens the reward window through the popup manager of a fresh park and checks its cards, its
 * button text, its explanations and what closing it pays out. The constructor shows the popup host
 * first, because Open reads the top popup from it right after the request. The tests then drive
 * the window by stepping the app or by calling its click handlers.
 */
namespace Brambleholt.Tests.Ui;

public sealed class RewardPopupTests : IDisposable
{
    private readonly TestPark _park = new();
    private readonly PopupManagerView _host;

    public RewardPopupTests() => _host = _park.ShowPopups();

    public void Dispose() => _park.Dispose();

    [Fact]
    public void Everything_in_a_reward_has_a_card_and_who_cannot_wait_sees_all_at_once()
    {
        var kinds = _park.Game.Properties.HabitatGridObjectPropertiesList;
        var popup = Open(new Reward(
            new AnimalsRewardOption(kinds.GetAnimalProperties("meerkat.adultMale")!),
            new HabitatObjectsRewardOption((HabitatObjectProperties)kinds.GetHabitatGridObjectProperties("rubberBall")!),
            new CurrenciesRewardOption(Currency.GoldCurrency(5))));
        Assert.Equal(["meerkat.adultMale", "rubberBall", "Gold"], popup.Rewards.Row.Children.Select(card => card.Name));
        // The cards grow one after another. Six steps are enough for the first to have some size
        // and too few for the second, so this check depends on the step count.
        _park.App.Step(times: 6);
        Assert.Equal([true, false, false], popup.Rewards.Row.Children.Select(card => card.LocalScale.X > 0f));
        // A tap on the overlay skips the rest of the animation: all cards jump to full size and
        // the overlay switches itself off.
        popup.Rewards.AnimationOverlay.Get<Button>()!.Click();
        Assert.All(popup.Rewards.Row.Children, card => Assert.Equal(Vector3.One, card.LocalScale));
        Assert.False(popup.Rewards.AnimationOverlay.Active);
    }

    [Theory]
    [InlineData(false, "continue_message_simple")]
    [InlineData(true, "rewards.collect")]
    public void Good_news_alone_bring_nothing(bool hasReward, string buttonKey)
    {
        // The balance is noted before the window opens, so the last check compares a gain: 5 gold
        // with a reward, 0 without.
        var (gold, collected) = (_park.Balance.GetValue(CurrencyType.Gold), 0);
        var popup = Open(hasReward ? new Reward(new CurrenciesRewardOption(Currency.GoldCurrency(5))) : null, _ => collected++);
        Assert.Equal(Localization.Translate(Localization.Key(buttonKey)), popup.CollectButton.Texts[0].Text);
        // Closing counts as collecting. With a reward it pays and calls the callback once; with a
        // null reward it does neither.
        popup.OnCloseClicked();
        Assert.Equal((hasReward ? 5L : 0L, hasReward ? 1 : 0), (_park.Balance.GetValue(CurrencyType.Gold) - gold, collected));
    }

    [Fact]
    public void What_the_window_explains_nobody_explains_again()
    {
        var first = OpenKey();
        Assert.True(first.SubtitleText.Node.Active);
        Assert.True(_park.Game.TutorialProgress.IsExplained(CurrencyType.SilverKey));
        // The first window has already marked the key as explained, so the second one, opened
        // after this close, hides its subtitle.
        first.OnCloseClicked();
        Assert.False(OpenKey().SubtitleText.Node.Active);

        ReceiveRewardPopup OpenKey() => Open(new Reward(new CurrenciesRewardOption(new Currencies(CurrencyType.SilverKey, 1))));
    }

    private ReceiveRewardPopup Open(Reward? reward, Action<Reward>? onCollect = null)
    {
        _park.Game.PopupManager.RequestSinglePopup(new ReceiveRewardPopupRequest(reward, CurrenciesEarnedReason.Quest, WarehouseSource.Gift) { OnCollect = onCollect });
        return Assert.IsType<ReceiveRewardPopup>(_host.TopPopup);
    }
}
