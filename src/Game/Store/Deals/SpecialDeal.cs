/*
 * Tracks one special deal for a player through the states inactive, active and purchased, and
 * saves it. Start begins a timed run, Expire ends it and makes the deal inactive again, and
 * SetPurchased closes it. Each change sets the state, tells listeners and then reports to
 * analytics. Callers should ask CanStart first, since Start itself checks nothing.
 */
namespace Brambleholt.Store;

/// <summary>A deal as this player knows it: how often it was offered, and whether he has bought it.</summary>
public sealed class SpecialDeal : IStorable
{
    private const string StateKey = "State";
    private const string TimesStartedKey = "TimesStarted";
    private const string ProcessKey = "Process";

    private readonly RoutineRunner _routineRunner;
    private readonly GameState _gameState;
    private int _timesStarted;

    public SpecialDeal(StorageDictionary storage, SpecialDealProperties properties, RoutineRunner routineRunner, GameState gameState)
    {
        (Properties, _routineRunner, _gameState) = (properties, routineRunner, gameState);
        CurrentState = (State)storage.Get(StateKey, (int)State.Inactive);
        _timesStarted = storage.Get(TimesStartedKey, 0);
        if (CurrentState != State.Active) return;
        Process = storage.TryGetStorageDict(ProcessKey, out var process) ? new RoutineAction(process, routineRunner, Expire) : null;
        // An active deal without a saved timer could never expire, so it falls back to inactive.
        // The start still counts in _timesStarted.
        if (Process is null) CurrentState = State.Inactive;
    }

    public enum State
    {
        Inactive = 0,
        Active = 1,

        /// <summary>For good.</summary>
        Purchased = 2,
    }

    public event Action? SpecialDealStateChangedEvent;

    public SpecialDealProperties Properties { get; }

    public State CurrentState { get; private set; }

    /// <summary>How long it still runs.</summary>
    public RoutineAction? Process { get; private set; }

    public bool IsValidActiveDeal => CurrentState == State.Active && !Properties.Reward.IsEmpty;

    /// <param name="hasPurchasedSpecialDeal">Whoever has bought one is left alone by most others.</param>
    public bool CanStart(bool hasPurchasedSpecialDeal) =>
        (!hasPurchasedSpecialDeal || Properties.AvailabilityType == SpecialDealAvailabilityType.Always)
        && CurrentState == State.Inactive && _timesStarted < Properties.UnlockLevels.Count(level => level <= _gameState.Level);

    public void Start()
    {
        _timesStarted++;
        // The timer takes seconds, so 90 minutes become 5400. It is set before the state, so that
        // listeners to the change find it.
        Process = new RoutineAction(_routineRunner, Properties.DurationInMinutes * 60.0, Expire);
        SetState(State.Active);
        Tell("started");
    }

    public void SetPurchased()
    {
        // Stops the timer first, so that a bought deal isn't later treated as expired.
        Process?.CancelAction();
        Process = null;
        SetState(State.Purchased);
        Tell("purchased");
    }

    public StorageDictionary Serialize()
    {
        var storage = new StorageDictionary();
        storage.Set(StateKey, (int)CurrentState);
        storage.Set(TimesStartedKey, _timesStarted);
        // Written only while a timer exists; a purchased or expired deal has none.
        if (Process is { } process) storage.Set(ProcessKey, process);
        return storage;
    }

    private void Expire()
    {
        Process = null;
        // Leaves a deal that is no longer active as it is, so a late call can't turn a purchased
        // one back to inactive.
        if (CurrentState != State.Active) return;
        SetState(State.Inactive);
        Tell("expired");
    }

    private void Tell(string deed) => Analytics.SpecialDeal(deed, Properties.Identifier, Properties.PriceIdentifier);

    private void SetState(State state)
    {
        CurrentState = state;
        SpecialDealStateChangedEvent?.Invoke();
    }
}
