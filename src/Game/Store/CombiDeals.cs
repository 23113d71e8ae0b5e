/*
 * Manages combined offers: permanent ones that are simply listed, and rotational ones of which one
 * runs at a time. The constructor restores a running deal from storage, or starts one if the
 * player's level allows. When its period ends, OnPeriodEnded clears it and TryStartRotationalDeal
 * picks the next; a level-up also tries, in case nothing was unlocked before. The store's products
 * arrive separately through SetCombiDealBundles and are matched by identifier.
 */
namespace Brambleholt.Store;

/// <summary>A deal that is offered for a week at most, until others have had their turn.</summary>
public sealed class RotationalCombiDeal(CombiDealIapProperties properties, GameState gameState)
{
    public string Identifier => properties.Identifier;

    /// <summary>None while the store has no such product.</summary>
    public CombiDealShopProductBundle? ShopProductBundle { get; set; }

    /// <summary>Its week, while it is offered.</summary>
    public RoutineAction? ActiveProcess { get; set; }

    public bool IsUnlocked => gameState.Level >= properties.UnlockLevel;
}

/// <summary>Several things that are cheaper together: some always, the others one after the other, each until the week ends.</summary>
public sealed class CombiDeals : IStorable
{
    private const string RotationalCombiDealsKey = "RotationalCombiDeals";
    private const string ActiveProcessKey = "ActiveProcess";

    private readonly ShopProperties _properties;
    private readonly RoutineRunner _routineRunner;
    private readonly List<RotationalCombiDeal> _rotationalDeals;
    private readonly List<CombiDealShopProductBundle> _permanentDeals = [];
    /// <summary>
    /// Stays set after a period ends, when the active deal is already cleared, since the search for
    /// the next starts behind it.
    /// </summary>
    private RotationalCombiDeal? _lastActive;

    public CombiDeals(StorageDictionary storage, ShopProperties properties, RoutineRunner routineRunner, GameState gameState)
    {
        (_properties, _routineRunner) = (properties, routineRunner);
        var saved = storage.GetStorageDict(RotationalCombiDealsKey);
        _rotationalDeals = [.. properties.CombiDeals.AsEnumerable().Where(deal => deal is { Enabled: true, AvailabilityType: CombiDealAvailabilityType.Rotational })
            .Select(deal => new RotationalCombiDeal(deal, gameState))];
        foreach (var deal in _rotationalDeals)
        {
            // Only enabled rotational deals are looked up, so a saved period of a deal that has
            // been switched off is passed over.
            if (!saved.TryGetStorageDict(deal.Identifier, out var node) || !node.TryGetStorageDict(ActiveProcessKey, out var process)) continue;
            deal.ActiveProcess = new RoutineAction(process, routineRunner, OnPeriodEnded);
            ActiveRotationalCombiDeal = _lastActive = deal;
        }

        gameState.LevelUpEvent += (_, _) => TryStartRotationalDeal();
        // Must come after the loop: a restored deal makes this return at once, so its period goes
        // on instead of a new one starting.
        TryStartRotationalDeal();
    }

    public event Action? ActiveRotationalCombiDealChangedEvent;

    public IReadOnlyList<CombiDealShopProductBundle> PermanentCombiDeals => _permanentDeals;

    public RotationalCombiDeal? ActiveRotationalCombiDeal { get; private set; }

    public void SetCombiDealBundles(IEnumerable<CombiDealShopProductBundle> bundles)
    {
        _permanentDeals.Clear();
        foreach (var bundle in bundles)
        {
            // A bundle that isn't permanent and matches no rotational deal is ignored.
            if (bundle.Properties.AvailabilityType == CombiDealAvailabilityType.Always) _permanentDeals.Add(bundle);
            else if (_rotationalDeals.Find(deal => deal.Identifier == bundle.Properties.Identifier) is { } rotational) rotational.ShopProductBundle = bundle;
        }
    }

    public StorageDictionary Serialize()
    {
        var deals = new StorageDictionary();
        foreach (var deal in _rotationalDeals)
        {
            var node = deals.GetStorageDict(deal.Identifier);
            // Only a running deal has a period to write, and its presence is how the constructor
            // recognises the active deal.
            if (deal.ActiveProcess is { } process) node.Set(ActiveProcessKey, process);
        }

        var storage = new StorageDictionary();
        storage.Set(RotationalCombiDealsKey, deals);
        return storage;
    }

    private void OnPeriodEnded()
    {
        // Without this the ended deal would still be saved with a period and be taken for the
        // active one on the next load.
        if (ActiveRotationalCombiDeal is { } ended) ended.ActiveProcess = null;
        ActiveRotationalCombiDeal = null;
        TryStartRotationalDeal();
    }

    /// <summary>The next in the row for which the player is ready; the same again when there is no other.</summary>
    private void TryStartRotationalDeal()
    {
        if (ActiveRotationalCombiDeal is not null) return;
        // IndexOf gives -1 for a deal not in the list, which would also lead to 0.
        var first = _lastActive is null ? 0 : _rotationalDeals.IndexOf(_lastActive) + 1;
        for (var i = 0; i < _rotationalDeals.Count; i++)
        {
            // The modulo wraps round. With three deals and the last one at index 2, first is 3 and
            // the order tried is 0, 1, 2, so the same deal comes last.
            var deal = _rotationalDeals[(first + i) % _rotationalDeals.Count];
            if (!deal.IsUnlocked) continue;
            ActiveRotationalCombiDeal = _lastActive = deal;
            deal.ActiveProcess = new RoutineAction(_routineRunner, FindEndOfPeriod(), OnPeriodEnded);
            // Raised after the deal and its period are set, so listeners can read both.
            ActiveRotationalCombiDealChangedEvent?.Invoke();
            return;
        }
    }

    private DateTime FindEndOfPeriod()
    {
        var today = AntiCheatDateTime.Today;
        // The difference of days may be negative. With a refresh on Monday (1) at 10, a Wednesday
        // (3) gives -2, the past Monday, and the next line adds 7 days. On Monday at 9 it gives 10
        // o'clock today; at 10 sharp, a week later.
        var end = today.AddDays(_properties.RefreshDayOfWeek - today.DayOfWeek).AddHours(_properties.RefreshHour);
        return (end > AntiCheatDateTime.Now ? end : end.AddDays(7)).ToUniversalTime();
    }
}
