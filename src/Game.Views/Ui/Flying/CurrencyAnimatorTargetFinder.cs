namespace Brambleholt.Ui;

/// <summary>Knows where a currency's total is shown. The one with the highest priority gets the icon; all hear of it.</summary>
public interface ICurrencyAnimatorTargetFinder
{
    int Priority { get; }

    bool IsActive { get; }

    CurrencyAnimationTarget? FindCurrencyAnimationTarget(Currency currency);
}

/// <summary>A fixed place for each currency.</summary>
public class CurrencyAnimatorTargetFinder : Component, ICurrencyAnimatorTargetFinder
{
    public required IReadOnlyDictionary<CurrencyType, CurrencyAnimationTarget> CurrencyAnimationTargets { get; init; }

    public virtual int Priority { get; init; }

    public virtual bool IsActive { get; set; } = true;

    public void Initialize()
    {
        if (CurrencyAnimator.IsAvailable) CurrencyAnimator.Instance!.RegisterCurrencyAnimationTargetFinder(this);
    }

    public virtual CurrencyAnimationTarget? FindCurrencyAnimationTarget(Currency currency) =>
        CurrencyAnimationTargets.GetValueOrDefault(currency.ToCurrencyType());
}
