/*
 * Carries one piece of land from locked to owned and keeps its progress in storage. UpdateBlock
 * puts it on offer, TryUnlock takes payment, StartUnlocking starts a timed process, and a routine
 * waits for that process until a tap calls Unlock. Prices depend on a purchase position in
 * ExpansionRequirementManager that blocks share, so buying one piece changes what the others cost.
 * Events are raised after State has changed, so that listeners see the new state.
 */
using System.Collections;

namespace Brambleholt.World;

/// <summary>
/// A paid block passes through the states in this order. An instant purchase skips WaitingToFinish,
/// and land given for free goes from CanUnlock straight to Unlocked.
/// </summary>
public enum ExpansionBlockUnlockState
{
    Locked = 0,
    CanUnlock = 1,
    Unlocking = 2,
    WaitingToFinish = 3,
    Unlocked = 4,
}

/// <summary>
/// A square of land that is bought as a whole. Once a neighbour is the player's, a sign offers it; a crane clears it; a tap
/// takes it over.
/// </summary>
public sealed partial class ExpansionBlock : INeedCrane, IStorable
{
    public static readonly GridSize Size = new(8, 8);

    private const string UniqueIdentifierKey = "UniqueIdentifier";
    private const string StateKey = "State";
    private const string ProcessKey = "UnlockUpspeedableProcess";

    private readonly StorageDictionary _storage;
    private readonly IslandSetupExpansion _setup;
    private readonly Island _island;
    private readonly ExpansionRequirementManager _requirements;
    private readonly GridTileDependencies _services;
    private readonly decimal _landShare;
    private IEnumerator? _unlockRoutine;
    private ExpansionPrices? _prices;
    private int _pricedPosition = -1;

    public ExpansionBlock(
        StorageDictionary storage, IslandSetupExpansion setup, Island island, ExpansionRequirementManager requirements, GridTileDependencies services)
    {
        (_storage, _setup, _island, _requirements, _services) = (storage, setup, island, requirements, services);
        UniqueIdentifier = storage.GetIdentifier(UniqueIdentifierKey);
        Origin = new GridIndex(U * Size.U, V * Size.V);
        // The area is given its greatest tile, not its smallest. Block (2, 1) has its origin at
        // (16, 8) and its area at (23, 15), and covers 16 to 23 by 8 to 15.
        Area = new GridArea(Origin + new GridIndex(Size.U - 1, Size.V - 1), Size);
        AvailableIndices = FindBuildableTiles(island.IsometricGrid, Origin);
        // Needs Area and the grid, so it comes after both. With 48 of 64 tiles having a surface it
        // is 0.75; without the cast to decimal the division would drop the fraction.
        _landShare = NumberOfUnlockedElements / (decimal)(Size.U * Size.V);
        State = storage.GetEnum(StateKey, ExpansionBlockUnlockState.Locked);
        // A stored process means that clearing was under way, so the wait is taken up again. Land
        // that was only waiting for the tap has none and keeps its loaded state.
        if (!storage.TryGetStorageDict(ProcessKey, out var node)) return;
        WorkerProcess = new UpspeedableProcess(node, TimeGroup, services.GameState, Buckets);
        StartUnlockRoutine();
    }

    public event Action<ExpansionBlock>? StartUnlockingEvent;

    public event Action<ExpansionBlock>? WaitingToFinishEvent;

    public event Action<ExpansionBlock>? UnlockedEvent;

    public event Action<ExpansionBlock, bool>? CanUnlockChangedEvent;

    public event Action<ExpansionBlock>? PurchasedEvent;

    public int U => _setup.Index.U;

    public int V => _setup.Index.V;

    /// <summary>The smallest tile.</summary>
    public GridIndex Origin { get; }

    public GridArea Area { get; }

    public GridPoint Center => Area.Center;

    /// <summary>The tiles that can be built on.</summary>
    public IReadOnlyList<GridIndex> AvailableIndices { get; }

    public int SceneryAmount => _setup.SceneryItemCount;

    public ExpansionBlockUnlockState State { get; private set; }

    public bool IsUnlocked => State == ExpansionBlockUnlockState.Unlocked;

    /// <summary>Bought or for sale, but not yet the player's.</summary>
    public bool IsOnOffer => State is ExpansionBlockUnlockState.CanUnlock or ExpansionBlockUnlockState.Unlocking or ExpansionBlockUnlockState.WaitingToFinish;

    public bool ShouldContainChest => _setup is { HasExpansionChest: true, InitiallyUnlocked: false };

    public string UniqueIdentifier { get; }

    /// <summary>
    /// Set while the land is being cleared; null before, afterwards and for instant purchases.
    /// </summary>
    public UpspeedableProcess? WorkerProcess { get; private set; }

    public CraneJobType JobType => CraneJobType.Expansion;

    public ILocalizedString StatusLocalization => Localization.Key("clearing_area");

    public Building? BuildingInfo => null;

    public IslandId IslandId => _island.IslandId;

    /// <summary>New whenever land was bought anywhere.</summary>
    public ExpansionPrices Prices
    {
        get
        {
            // Kept until the shared position moves, since the sale check and the duration ask for
            // it repeatedly.
            if (_prices is not null && _pricedPosition == _requirements.CurrentPosition) return _prices;
            _pricedPosition = _requirements.CurrentPosition;
            return _prices = ExpansionPrices.Calculate(_requirements, _services.Properties, _services.EventQuerier, _landShare);
        }
    }

    /// <summary>As long as it takes at the pace of this moment.</summary>
    public double UnlockSeconds => Prices.UnlockTimeSeconds / Math.Max(0.01, TimeGroup.Scale);

    /// <summary>Above 1 it is cleared faster than usual.</summary>
    public double TimeScale => TimeGroup.Scale;

    /// <summary>Something about it is cheaper than usual: coins, shovels or time.</summary>
    public bool IsOnSale => TimeScale > 1.0 || Prices is { CashPrice.IsModified: true } or { ShovelPrice.IsModified: true };

    /// <summary>Houses or water leave no gap through which a path could come. Looks at the whole island.</summary>
    public bool IsOutOfReach => new WaysToRoad(_island).Measure(Area) is null;

    /// <summary>
    /// Counts tiles with any surface, whoever owns the land. Surfaces that can't be built on count
    /// too, so it may exceed the number of AvailableIndices.
    /// </summary>
    public int NumberOfUnlockedElements => Area.Indices.Count(tile => _island.IsometricGrid.GetSurfaceType(tile) != SurfaceType.None);

    public int NumberOfUsedElements => Area.Indices.Count(tile => _island.IsometricGrid.ContainsGridObject(tile));

    private IBaseTimeGroup TimeGroup => _services.Timing.GetEventTimeGroup(DeltaTimeType.Game, EventTimeGroupType.Expansion);

    private GoldCostBuckets Buckets => _services.Properties.GoldCostBucketsProperties.ExpansionUnlockBuckets;

    public bool ContainsSurfaceType(SurfaceType surfaceType) => Area.Indices.Any(tile => _island.IsometricGrid.GetSurfaceType(tile) == surfaceType);

    public bool ContainsAnyGridObject() => _island.IsometricGrid.ContainsGridObject(Origin, Size);

    /// <summary>A tap on the land, its sign or its chest.</summary>
    public bool OnPressed(PopupSequence? popupSequence = null)
    {
        // The result tells whether the tap was used up. Locked land and land already owned leave
        // it to the caller.
        switch (State)
        {
            case ExpansionBlockUnlockState.WaitingToFinish:
                Unlock();
                return true;
            case ExpansionBlockUnlockState.Unlocking:
                if (WorkerProcess is not null) _services.PopupManager.RequestInSequence(popupSequence, new SpeedUpPopupRequest(this));
                return true;
            case ExpansionBlockUnlockState.CanUnlock:
                OpenBuyExpansionPopup(popupSequence);
                return true;
            default:
                return false;
        }
    }

    public void OpenBuyExpansionPopup(PopupSequence? popupSequence)
    {
        if (State != ExpansionBlockUnlockState.CanUnlock || _services.PopupManager.IsPopupRequested<BuyExpansionPopupRequest>()) return;
        _services.PopupManager.RequestInSequence(popupSequence, new BuyExpansionPopupRequest(this));
    }

    /// <summary>Looks whether it can be had by now, and puts up what stands on it until it is the player's.</summary>
    public void UpdateBlock(bool areNeighboursUnlocked)
    {
        // The && binds first: land that is the player's from the beginning needs neither
        // neighbours nor the feature flag, all other land needs both.
        if (State == ExpansionBlockUnlockState.Locked && (areNeighboursUnlocked && _services.Properties.FeatureFlagProperties.LandOffersEnabled || _setup.InitiallyUnlocked))
        {
            State = ExpansionBlockUnlockState.CanUnlock;
            CanUnlockChangedEvent?.Invoke(this, true);
            // Calls Unlock directly, so free land is not paid for, does not move the price
            // position and raises no PurchasedEvent. Automatically unlocked land still had to wait
            // for its neighbours.
            if (_setup.AutomaticallyUnlocked || _setup.InitiallyUnlocked) Unlock();
        }

        // The sign goes first and gets the tile nearest the middle; the chest then has to find
        // another, as TryPlace won't displace a sign.
        UpdateBuySign();
        UpdateChest();
    }

    /// <summary>Pays and begins. Without a free crane the player is asked to hire one first.</summary>
    public void TryUnlock(Currencies toSpend, bool instant, Action? unlockSuccessful = null)
    {
        if (instant) Pay();
        else _services.CraneManager.CheckCraneAvailable(Pay);

        void Pay()
        {
            // It may have been bought while a crane was hired.
            if (State != ExpansionBlockUnlockState.CanUnlock) return;
            // The callback runs the whole of TryUnlock again with the same price, including the
            // look at State and, unless instant, at the cranes.
            if (!_services.GameState.SpendCurrencies(toSpend, CurrenciesSpentReason.Expansion, () => TryUnlock(toSpend, instant, unlockSuccessful))) return;
            if (StartUnlocking(toSpend, instant)) unlockSuccessful?.Invoke();
        }
    }

    /// <summary>
    /// Takes no money itself: spent only feeds the statistics and the gold counter, so the caller
    /// must have paid already.
    /// </summary>
    public bool StartUnlocking(Currencies spent, bool instant)
    {
        if (IsUnlocked || WorkerProcess is not null)
        {
            Log.Warning("Block already unlocked or unlocking");
            return false;
        }

        // Read before OnExpansionPurchased, because Prices is calculated anew after a purchase and
        // would then give the time for the next piece.
        var duration = Prices.UnlockTimeSeconds;
        State = ExpansionBlockUnlockState.Unlocking;
        // Whoever hears of it may ask at once what the next piece costs.
        _requirements.OnExpansionPurchased();
        // One coin of gold in the price is enough to raise the counter; a purchase without gold
        // lowers it.
        if (spent.GetValue(CurrencyType.Gold) > 0) _requirements.IncrementGoldCostCounter();
        else _requirements.DecrementGoldCostCounter();
        CanUnlockChangedEvent?.Invoke(this, false);
        _services.GameStats.IslandsStats.ExpansionsPurchased(spent);
        _services.GameEventSequenceManager.LogExpansionBought(Origin, IslandId);
        PurchasedEvent?.Invoke(this);
        if (instant)
        {
            // No process, crane or StartUnlockingEvent on this way, though the purchase above was
            // counted and announced like any other.
            Unlock();
            return true;
        }

        // Must be set before the routine starts, which waits for whatever WorkerProcess holds at
        // its first step.
        WorkerProcess = new UpspeedableProcess(TimeGroup, _services.GameState, Buckets, duration, CurrenciesSpentReason.Expansion);
        StartUnlockRoutine();
        StartUnlockingEvent?.Invoke(this);
        return true;
    }

    public void Unlock()
    {
        WorkerProcess = null;
        State = ExpansionBlockUnlockState.Unlocked;
        UnlockedEvent?.Invoke(this);
        // State no longer counts as on offer, so this removes the sign. A chest that is still
        // closed is not touched here.
        UpdateBuySign();
    }

    public void Release()
    {
        if (_unlockRoutine is not null) _services.RoutineRunner.StopRoutine(_unlockRoutine);
    }

    public StorageDictionary Serialize()
    {
        _storage.SetEnum(StateKey, State);
        _storage.Set(UniqueIdentifierKey, UniqueIdentifier);
        // Removed when there is no process; a leftover node would make the constructor start
        // clearing again.
        _storage.SetOrRemove(ProcessKey, WorkerProcess);
        return _storage;
    }

    public override string ToString() => $"[ExpansionBlock: U={U}, V={V}, Origin={Origin}, Size={Size}, State={State}]";

    private void StartUnlockRoutine()
    {
        _unlockRoutine = WaitForUnlock();
        _services.CraneManager.StartTracking(this, 1);
        _services.RoutineRunner.StartRoutine(_unlockRoutine);
    }

    private IEnumerator WaitForUnlock()
    {
        yield return WorkerProcess;
        // The crane's job ends here and not at the tap, so land left waiting doesn't hold it.
        // WorkerProcess is cleared only after the event, and listeners can still read it.
        State = ExpansionBlockUnlockState.WaitingToFinish;
        _services.CraneManager.FinishTracking(UniqueIdentifier);
        WaitingToFinishEvent?.Invoke(this);
        WorkerProcess = null;
        _unlockRoutine = null;
    }

    private static List<GridIndex> FindBuildableTiles(IsometricGrid grid, GridIndex origin)
    {
        var tiles = new List<GridIndex>(Size.U * Size.V);
        // Scenery is shuffled from this list with a fixed seed, so another order of tiles would
        // move the plants on unsold land.
        for (var u = origin.U; u < origin.U + Size.U; u++)
            for (var v = origin.V; v < origin.V + Size.V; v++)
                if ((grid.GetSurfaceType(u, v) & SurfaceType.AnyTypeOfBuildableLand) != 0) tiles.Add(new GridIndex(u, v));
        return tiles;
    }
}
