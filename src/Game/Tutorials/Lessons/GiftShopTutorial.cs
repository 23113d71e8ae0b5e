/*
 * Leads the player through a first round at the gift shop, from its sign in the park to the prize.
 * FindStep decides by the open window: without one it announces the shop and points at it, and
 * inside it leaves the choice to FindStepInside, which follows the manager's state. The lesson
 * ends when tickets have been spent and the farewell was heard or the window closed.
 */
namespace Brambleholt.Tutorials;

/// <summary>The gift shop has opened. The first round is on the house, if somebody has no ticket.</summary>
public sealed class GiftShopTutorial(Game game) : PlazaTutorial(TutorialType.GiftShop, game, EntrancePlazaBuildingProperties.GiftShop)
{
    private const int Opening = 1;
    private const int Shop = 2;
    private const int Tickets = 3;
    private const int Unwrap = 4;
    private const int Choose = 5;
    private const int Take = 6;
    private const int Farewell = 7;

    public override bool CanBegin => Settings.GiftShopTutorialEnabled && MayInterrupt && !HasPlayed && Game.GiftShopManager.IsEnabled && FindPlace() is not null;

    /// <summary>
    /// Read from the statistics, so a round played before this lesson counts as well.
    /// </summary>
    private bool HasPlayed => Game.GameStats.CurrenciesSpentStats.TotalCurrenciesSpent.Value.GetValue(CurrencyType.Ticket) > 0;

    public override TutorialStep? FindStep() => FindPlace() is not { } shop ? null : Window switch
    {
        null when HasPlayed => null,
        null when Heard == 0 => Say(Opening, Game.AboutYouData.Address("tutorial_x_has_opened", shop.LocalizedName)),
        null => new TutorialStep(Shop) { Target = new TutorialTarget.InPark(shop) },
        GiftShopPopupRequest => FindStepInside(),
        _ => TutorialStep.Waiting,
    };

    private TutorialStep? FindStepInside()
    {
        var (manager, tickets) = (Game.GiftShopManager, CurrencyType.Ticket.ToLocalizationInSentence(Localization.Many));
        // A round under way is looked at before HasPlayed: a ticket spent on it must not bring the
        // farewell before the prize is taken.
        if (manager.CurrentState == GiftShopManager.State.ChooseGift)
            return new TutorialStep(Choose) { Speech = Localization.Key("tutorial_tap_on_the_gift"), Target = new TutorialTarget.InWindow(TutorialWindowPart.AnyGift) };
        if (manager.CurrentState == GiftShopManager.State.GiftChosen) return new TutorialStep(Take) { Target = new TutorialTarget.InWindow(TutorialWindowPart.TakePrize) };
        if (HasPlayed) return Heard > 2 ? null : Say(Farewell, Localization.Format(Localization.Key("tutorial_keep_collecting_x_to_open_more_gifts"), tickets));
        if (Heard > 1) return new TutorialStep(Unwrap) { Target = new TutorialTarget.InWindow(TutorialWindowPart.UnwrapGift) };
        // Worked out once, so that the speech and the gift in Continue agree even if the balance
        // changes in between.
        var (cost, canPay) = (manager.GiftCost.DiscountedCurrency, Game.GameState.CanAfford(manager.GiftCost.DiscountedCurrency));
        return new TutorialStep(Tickets)
        {
            Speech = Localization.Format(Localization.Key(canPay ? "tutorial_collected_enough_x_to_play_a_round" : "tutorial_collect_enough_x_to_play_a_round"), tickets),
            Continue = () =>
            {
                // The full cost is given, not the difference: with a cost of 3 and 1 in hand, he
                // is given 3.
                if (!canPay) Give(Unwrap, new Currencies(cost));
                HearNext();
            },
        };
    }
}
