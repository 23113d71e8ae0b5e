/*
 * Puts cash, gold and crane bars in a row and offers them as targets to the CurrencyAnimator.
 * Build makes the bars, Initialize ties them to the game and registers the view as a target
 * finder, and Show picks which bars are seen. FindCurrencyAnimationTarget then answers only with
 * bars that are switched on.
 */
namespace Brambleholt.Ui;

/// <summary>The player's purse inside a popup that sells: the display's own bars are hidden there.</summary>
public sealed class PopupCurrencyBarsView : Component, ICurrencyAnimatorTargetFinder
{
    public required HUDCurrencyBar CashCurrencyBar { get; init; }

    public required HUDCurrencyBar GoldCurrencyBar { get; init; }

    public required LimitedWorkCurrencyBarHUD CraneCurrencyBar { get; init; }

    public int Priority => 3;

    /// <summary>
    /// Asks for the whole tree, so a view inside a hidden popup isn't active even if its own node
    /// is.
    /// </summary>
    public bool IsActive => Node.ActiveInTree;

    public static PopupCurrencyBarsView Build()
    {
        var view = new PopupCurrencyBarsView
        {
            CashCurrencyBar = HUDCurrencyBar.Build(CurrencyType.Cash),
            GoldCurrencyBar = HUDCurrencyBar.Build(CurrencyType.Gold),
            CraneCurrencyBar = LimitedWorkCurrencyBarHUD.Build(),
        };
        var row = Kit.Row("CurrencyBars", 26f, view.CashCurrencyBar.Node, view.GoldCurrencyBar.Node, view.CraneCurrencyBar.Node);
        // Makes the row the view's own node, which popups add to their shell.
        row.Add(view);
        return view;
    }

    public void Initialize(Game game)
    {
        CashCurrencyBar.Initialize(game);
        GoldCurrencyBar.Initialize(game);
        CraneCurrencyBar.Initialize(game.CraneManager, game.PopupManager);
        if (CurrencyAnimator.IsAvailable) CurrencyAnimator.Instance!.RegisterCurrencyAnimationTargetFinder(this);
    }

    /// <summary>Only the bars of these.</summary>
    public void Show(params ReadOnlySpan<CurrencyType> currencyTypes)
    {
        // Sets all three bars each time, so a type left out is hidden; an empty list hides them
        // all.
        CashCurrencyBar.Node.SetActive(currencyTypes.Contains(CurrencyType.Cash));
        GoldCurrencyBar.Node.SetActive(currencyTypes.Contains(CurrencyType.Gold));
        CraneCurrencyBar.Node.SetActive(currencyTypes.Contains(CurrencyType.Crane));
    }

    /// <summary>
    /// Crane and TempCrane share one bar. A hidden bar or any other currency gives null, which
    /// means there is no target here.
    /// </summary>
    public CurrencyAnimationTarget? FindCurrencyAnimationTarget(Currency currency) => currency.ToCurrencyType() switch
    {
        CurrencyType.Cash when CashCurrencyBar.Node.Active => CashCurrencyBar.AnimationTarget,
        CurrencyType.Gold when GoldCurrencyBar.Node.Active => GoldCurrencyBar.AnimationTarget,
        CurrencyType.Crane or CurrencyType.TempCrane when CraneCurrencyBar.Node.Active => CraneCurrencyBar.AnimationTarget,
        _ => null,
    };
}
