/*
 * Keeps, for each currency, the place on screen where earned money should land, and answers the
 * currency animator when it looks for one. Add fills the map, Clear empties it, and Register makes
 * this finder known to the animator.
 */
namespace Brambleholt.Ui;

/// <summary>Where an event's own money is shown, and lands when it is earned.</summary>
internal sealed class EventPurse : Component, ICurrencyAnimatorTargetFinder
{
    private readonly Dictionary<CurrencyType, CurrencyAnimationTarget> _targets = [];

    /// <summary>Windows before the display.</summary>
    public int Priority { get; init; }

    public bool IsActive => Node.ActiveInTree;

    public void Register()
    {
        // Without an available animator this does nothing and is not retried, so a later call is
        // needed then.
        if (CurrencyAnimator.IsAvailable) CurrencyAnimator.Instance!.RegisterCurrencyAnimationTargetFinder(this);
    }

    public void Clear() => _targets.Clear();

    /// <summary>
    /// A second target for the same currency replaces the first.
    /// </summary>
    public void Add(CurrencyType currency, CurrencyAnimationTarget target) => _targets[currency] = target;

    public CurrencyAnimationTarget? Find(CurrencyType currency) => _targets.GetValueOrDefault(currency);

    public CurrencyAnimationTarget? FindCurrencyAnimationTarget(Currency currency) => Find(currency.ToCurrencyType());
}
