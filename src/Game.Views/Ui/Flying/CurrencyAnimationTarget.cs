namespace Brambleholt.Ui;

/// <summary>Hears of the icons that fly to it.</summary>
public interface ICurrencyAnimationTarget
{
    void FlyingCurrencyStartedPlaying(FlyingCurrency flyingCurrency);

    /// <param name="flyingCurrency">None when the gain came without a flight.</param>
    /// <param name="earnedCurrency">What the icon brings: of several for one gain, the last has it all.</param>
    void FlyingCurrencyFinishedPlaying(FlyingCurrency? flyingCurrency, Currency earnedCurrency, bool animateHudElement);

    /// <summary>One more of a handful has landed; what it was worth is counted already.</summary>
    void FollowerLanded()
    {
    }
}

/// <summary>A place where icons land, and everybody who wants to know.</summary>
public sealed class CurrencyAnimationTarget : Component
{
    private readonly List<ICurrencyAnimationTarget> _targets = [];

    public required Box Destination { get; init; }

    public IReadOnlyList<ICurrencyAnimationTarget> Targets => _targets;

    public void AddTarget(ICurrencyAnimationTarget target)
    {
        if (!_targets.Contains(target)) _targets.Add(target);
    }

    protected override void OnDestroy() => _targets.Clear();
}
