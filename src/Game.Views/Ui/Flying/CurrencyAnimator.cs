/*
 * Listens to the balance and to the worker counts and decides how each gain is shown. Initialize
 * subscribes to both, while target finders register on their own and are kept in order of
 * priority. For each gain FindAnimationTargets collects the places that show it, the front one
 * first, and the spawner then plays the flights or updates the places at once. Workers take a path
 * of their own, because the balance handler skips cranes.
 */
namespace Brambleholt.Ui;

/// <summary>
/// Turns gains into flights. What is earned counts at once, but it is seen when its icons land; and all places that show the
/// total hear of it, the one in front gets the icons.
/// </summary>
public sealed class CurrencyAnimator : SingletonBehaviour<CurrencyAnimator>
{
    /// <summary>
    /// Kept from highest to lowest priority, which FindAnimationTargets relies on for its order.
    /// </summary>
    private readonly List<ICurrencyAnimatorTargetFinder> _currencyAnimationTargetFinders = [];
    private GameState? _gameState;
    private CraneManager? _craneManager;
    private CurrencyCollectionPopout? _currencyCollectionPopout;

    public required CurrencyAnimationSpawner CurrencyAnimationSpawner { get; init; }

    public void Initialize(GameState gameState, CraneManager craneManager, CurrencyCollectionPopout? currencyCollectionPopout)
    {
        (_gameState, _craneManager, _currencyCollectionPopout) = (gameState, craneManager, currencyCollectionPopout);
        gameState.BalanceChangedEvent += OnBalanceChanged;
        craneManager.PermanentWorkerCountChangedEvent += OnPermanentWorkerCountChanged;
        craneManager.TemporaryWorkerCountChangedEvent += OnTemporaryWorkerCountChanged;
    }

    public void RegisterCurrencyAnimationTargetFinder(ICurrencyAnimatorTargetFinder finder)
    {
        // Goes before the first finder of lower priority. With 10 and 5 listed, a 7 lands between
        // them, and another 5 goes to the end, behind its equal.
        var place = _currencyAnimationTargetFinders.FindIndex(other => other.Priority < finder.Priority);
        _currencyAnimationTargetFinders.Insert(place < 0 ? _currencyAnimationTargetFinders.Count : place, finder);
    }

    /// <summary>The place in front first.</summary>
    public IReadOnlyList<CurrencyAnimationTarget> FindAnimationTargets(Currency currency, bool includePopouts)
    {
        var targets = new List<CurrencyAnimationTarget>();
        // The popout goes ahead of all finders, so when it has a place for the currency the icons
        // fly there.
        if (includePopouts && _currencyCollectionPopout?.GetCurrencyAnimationTarget(currency) is { } popout) targets.Add(popout);
        // Finders are never taken out of the list, so a destroyed one has to be passed over before
        // it is asked anything.
        foreach (var finder in _currencyAnimationTargetFinders)
            if (finder is not Component { Alive: false } && finder.IsActive && finder.FindCurrencyAnimationTarget(currency) is { Alive: true } target) targets.Add(target);
        return targets;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (_gameState is not null) _gameState.BalanceChangedEvent -= OnBalanceChanged;
        // Both managers are set together in Initialize; null means nothing was subscribed.
        if (_craneManager is null) return;
        _craneManager.PermanentWorkerCountChangedEvent -= OnPermanentWorkerCountChanged;
        _craneManager.TemporaryWorkerCountChangedEvent -= OnTemporaryWorkerCountChanged;
    }

    private void OnPermanentWorkerCountChanged(int delta, FlyingCurrenciesData data) => ShowNewWorkers(Currency.CraneCurrency(delta), data);

    private void OnTemporaryWorkerCountChanged(int delta, FlyingCurrenciesData data) => ShowNewWorkers(Currency.TemporaryCraneCurrency(delta), data);

    /// <summary>An icon for each crane. Nobody sees them leave.</summary>
    private void ShowNewWorkers(Currency workers, FlyingCurrenciesData data)
    {
        // The count can also fall, and a loss shows nothing.
        if (workers.Value < 1L) return;
        var targets = FindAnimationTargets(workers, includePopouts: true);
        // The number of workers is also the number of icons: three workers send three, of which
        // the last carries the 3.
        if (targets.Count > 0) Run(CurrencyAnimationSpawner.SpawnFlyingCurrencyRoutine(workers, (int)workers.Value, data.EarnSource, data.Multiplier, targets));
    }

    private void OnBalanceChanged(Currencies oldBalance, Currencies newBalance, FlyingCurrenciesData flyingCurrenciesData)
    {
        var amount = flyingCurrenciesData.AmountOfFlyingCurrencies;
        foreach (var currency in newBalance)
        {
            var before = oldBalance.GetValue(currency.Name);
            // From 100 to 150 the gain is 50. Spent or unchanged currencies fall below 1 and are
            // skipped.
            var gain = currency with { Value = currency.Value - before };
            // Cranes come with workers of their own.
            if (gain.Value < 1L || gain.ToCurrencyType() is CurrencyType.Crane or CurrencyType.TempCrane) continue;
            // The finders get the total before the gain, 100 in that case, not the gain itself.
            // The popout is asked only when icons were requested.
            var targets = FindAnimationTargets(currency with { Value = before }, includePopouts: amount > 0);
            if (targets.Count == 0) continue;
            var (source, multiplier) = (flyingCurrenciesData.EarnSource, flyingCurrenciesData.Multiplier);
            // An amount of 0, or a currency without a sprite, updates the places at once. An
            // amount of 1 sends a handful sized by the gain, and 5 sends exactly five icons one
            // after another.
            if (amount == 0 || !CurrencyAnimationSpawner.CurrencyHasFlyingCurrency(gain)) CurrencyAnimationSpawner.InstantUpdateAnimationTargets(gain, targets);
            else if (amount == 1) CurrencyAnimationSpawner.PlayHandful(gain, source, multiplier, targets);
            else Run(CurrencyAnimationSpawner.SpawnFlyingCurrencyRoutine(gain, amount, source, multiplier, targets));
        }
    }
}
