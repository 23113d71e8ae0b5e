namespace Brambleholt.Tutorials;

/// <summary>
/// The player has won something that he has never had: one sentence says what it is for, and where. Whoever comes home sees his park
/// first, whatever lay there or was in his present; later on, too, it is said when he rests.
/// </summary>
public sealed class FirstFindTutorial(Game game) : Tutorial(TutorialType.FirstFind, game)
{
    private const int Steps = 100;

    /// <summary>A chest may hold several: nobody is told everything at once.</summary>
    private const double SecondsBetween = 25.0;

    private const double SecondsOfRest = 4.0;

    private double _nextAt;
    private CurrencyType _found;

    public override bool IsRepeatable => true;

    public override bool CanBegin => Game.UninvitedOffers.HasSettled
        && Clock.UnscaledTime >= Math.Max(_nextAt, Game.TutorialManager.LastTouch + SecondsOfRest)
        && MayInterrupt
        && Find() is not null;

    /// <summary>Each has a step of its own, so that one may follow the other.</summary>
    public static int GetStep(CurrencyType type) => Steps + (int)type;

    /// <summary>A window that opens meanwhile is read first.</summary>
    public override TutorialStep? FindStep() => Heard > 0 || Game.TutorialProgress.IsExplained(_found) ? null
        : Window is not null ? TutorialStep.Waiting
        : new TutorialStep(GetStep(_found))
        {
            Speech = Game.TutorialManager.GetExplanation(_found),
            Continue = () =>
            {
                Game.TutorialProgress.SetExplained(_found);
                HearNext();
            },
        };

    protected override void OnEnd() => _nextAt = Clock.UnscaledTime + SecondsBetween;

    protected override void OnBegin() => _found = Find() ?? CurrencyType.Unknown;

    private CurrencyType? Find()
    {
        var balance = Game.GameState.Balance;
        for (var i = 0; i < balance.KeyCount; i++)
        {
            var currency = balance.GetCurrency(i);
            if (currency.Value > 0 && currency.ToCurrencyType() is var type && IsPuzzling(type) && !Game.TutorialProgress.IsExplained(type)) return type;
        }

        return null;
    }

    /// <summary>Coins, diamonds, stars and hearts say by themselves what they are; food has its own lesson.</summary>
    private static bool IsPuzzling(CurrencyType type) => type is CurrencyType.Shovel or CurrencyType.Card or CurrencyType.CardDust
        or CurrencyType.SilverKey or CurrencyType.GoldKey or CurrencyType.DiamondKey
        or CurrencyType.PurpleGem or CurrencyType.GreenGem or CurrencyType.OrangeGem
        or CurrencyType.Ticket or CurrencyType.WildlifeToken or CurrencyType.Part or CurrencyType.Bolt or CurrencyType.ResearchToken;
}
