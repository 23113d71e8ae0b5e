/*
 * Takes one research from payment to outcome and keeps its progress in storage. TryStart pays and
 * sets a RoutineAction going that ends in Finish, which draws a number against Chance and leaves
 * the state at Successful or Failed. ConfirmResult goes back to NotStarted and, after a success,
 * sets IsUnlocked, which bars further tries. Chance adds up a base that grows with failures and a
 * bought share that TryRaiseChance increases and TakeBackChance reduces.
 */
namespace Brambleholt.Economy;

public enum ResearchProcessState
{
    NotStarted = 0,
    InProgress = 1,

    /// <summary>The player hasn't seen yet how it ended.</summary>
    Failed = 2,
    Successful = 3,
}

/// <summary>The plans of one roller coaster. Each try may fail, and makes the next one likelier to work.</summary>
public sealed class Research : IStorable
{
    private const string ProcessKey = "ResearchRoutineAction";
    private const string BaseChanceKey = "BaseSuccessPercentage";
    private const string PurchasedChanceKey = "PurchasedSuccessPercentage";
    private const string ProcessStateKey = "ProcessState";
    private const string IsUnlockedKey = "UnlockState";

    private readonly StorageDictionary _storage;
    private readonly RoutineRunner _routineRunner;
    private readonly GameState _gameState;

    /// <summary>For better chances of a try that hasn't begun.</summary>
    private readonly List<Currency> _paidAhead = [];

    /// <summary>
    /// Once saved, the stored value wins over BaseChance from the data, because failures have been
    /// added to it.
    /// </summary>
    private float _baseChance;
    /// <summary>
    /// Not capped at 1, as only Chance is: with a base of 0.5, three purchases of 0.2 are kept as
    /// 0.6, so that TakeBackChance can subtract whole steps and end at 0.
    /// </summary>
    private float _purchasedChance;

    public Research(StorageDictionary storage, ResearchProperties properties, RoutineRunner routineRunner, GameState gameState)
    {
        (_storage, Properties, _routineRunner, _gameState) = (storage, properties, routineRunner, gameState);
        _baseChance = storage.Get(BaseChanceKey, properties.BaseChance);
        _purchasedChance = storage.Get(PurchasedChanceKey, 0f);
        State = (ResearchProcessState)storage.Get(ProcessStateKey, 0);
        IsUnlocked = storage.Get(IsUnlockedKey, 0) == 1;
        // A stored process is taken up again with Finish as its end. State has to be read before
        // this, since the other branch tests it.
        if (storage.Contains(ProcessKey)) Process = new RoutineAction(storage.GetStorageDict(ProcessKey), routineRunner, Finish);
        // Nothing would ever end it.
        else if (State == ResearchProcessState.InProgress) State = ResearchProcessState.NotStarted;
    }

    public event Action? ChangedEvent;

    public ResearchProperties Properties { get; }

    public ResearchProcessState State { get; private set; }

    /// <summary>It can be built.</summary>
    public bool IsUnlocked { get; private set; }

    /// <summary>The try that runs.</summary>
    public RoutineAction? Process { get; private set; }

    /// <summary>Tenths that are added up would miss 1 by a hair.</summary>
    public float Chance => MathF.Round(Math.Min(1f, _baseChance + _purchasedChance), 4);

    public bool HasResult => State is ResearchProcessState.Failed or ResearchProcessState.Successful;

    /// <summary>
    /// The "or" belongs to the pattern, so !IsUnlocked applies to both states. After a failure the
    /// next try may start without ConfirmResult.
    /// </summary>
    public bool CanStart => !IsUnlocked && State is ResearchProcessState.NotStarted or ResearchProcessState.Failed;

    public bool CanRaiseChance => !IsUnlocked && State != ResearchProcessState.Successful && Chance < 1f;

    /// <summary>What the next purchase adds: nothing is promised beyond certainty.</summary>
    public float ChanceIncrease => MathF.Round(Math.Min(1f - Chance, Properties.ChancePerPurchase), 4);

    public bool TryStart()
    {
        // CanStart is tested first, so nothing is spent on a try that can't begin. The lambda
        // repeats the whole method, check included.
        if (!CanStart || !_gameState.SpendCurrencies(Properties.ResearchCost, CurrenciesSpentReason.Research, () => TryStart())) return false;
        // From here on the purchases count for the running try, and TakeBackChance no longer
        // returns them.
        _paidAhead.Clear();
        Process = new RoutineAction(_routineRunner, Properties.ResearchDurationSeconds, Finish);
        SetState(ResearchProcessState.InProgress);
        return true;
    }

    public bool TryRaiseChance(Currency price)
    {
        if (!CanRaiseChance || !_gameState.SpendCurrencies(price, CurrenciesSpentReason.Research, () => TryRaiseChance(price))) return false;
        // While a try runs CanStart is false, so what is bought then is not noted for giving back.
        if (CanStart) _paidAhead.Add(price);
        SetPurchasedChance(_purchasedChance + Properties.ChancePerPurchase);
        return true;
    }

    /// <summary>Gives back what was paid for better chances of a try that wasn't begun.</summary>
    public void TakeBackChance()
    {
        if (_paidAhead.Count == 0) return;
        var (paid, count) = (new Currencies([.. _paidAhead]), _paidAhead.Count);
        // Emptied before the currencies are given, so that a listener calling this method again
        // can't get them twice.
        _paidAhead.Clear();
        _gameState.EarnCurrencies(paid, CurrenciesEarnedReason.CancelledResearch, new FlyingCurrenciesData(this));
        SetPurchasedChance(_purchasedChance - count * Properties.ChancePerPurchase);
    }

    /// <summary>The player has seen how it ended.</summary>
    public void ConfirmResult()
    {
        if (!HasResult) return;
        // Comes before SetState, whose event would otherwise reach listeners while the plans still
        // count as locked.
        IsUnlocked |= State == ResearchProcessState.Successful;
        SetState(ResearchProcessState.NotStarted);
    }

    public StorageDictionary Serialize()
    {
        _storage.SetOrRemove(ProcessKey, Process);
        _storage.Set(BaseChanceKey, _baseChance);
        _storage.Set(PurchasedChanceKey, _purchasedChance);
        _storage.Set(ProcessStateKey, (int)State);
        _storage.Set(IsUnlockedKey, IsUnlocked ? 1 : 0);
        return _storage;
    }

    private void Finish()
    {
        Process = null;
        var works = Rng.Value <= Chance;
        // A failure uses up what was bought: from a base of 0.3 and 0.2 bought, with 0.1 per
        // failure, the next try stands at 0.4, not 0.6. The draw comes first, so it still uses the
        // old chance.
        if (!works) (_baseChance, _purchasedChance) = (Math.Min(1f, _baseChance + Properties.ChancePerFailure), 0f);
        SetState(works ? ResearchProcessState.Successful : ResearchProcessState.Failed);
    }

    private void SetPurchasedChance(float chance)
    {
        _purchasedChance = Math.Max(0f, chance);
        ChangedEvent?.Invoke();
    }

    private void SetState(ResearchProcessState state)
    {
        State = state;
        ChangedEvent?.Invoke();
    }
}
