/*
 * Lets the player run boosts in the slots of a laboratory. The building keeps a shop module, which
 * picks the boosts on sale, makes a BoostSlot for each slot in the properties and opens the popup
 * on a tap. A slot listens to the boost it holds, frees itself when that boost ends and raises
 * IsChangedEvent, which the module passes on. Slots save only the boost's identifier, so the
 * boosts must know whether they are running before the module is created.
 */
namespace Brambleholt.World;

/// <summary>Where good ideas make other things better for a while. Each of its places takes one at a time.</summary>
public sealed class BoostLaboratoryBuilding : Building
{
    private const string BoostShopKey = "BoostShopModule";

    public BoostLaboratoryBuilding(
        StorageDictionary storage, BoostLaboratoryBuildingProperties properties, GridTileDependencies services, GridIndex index, GridObjectObtainSource obtainSource)
        : base(storage, properties, services, index, obtainSource)
    {
        BoostShopModule = KeepModule(BoostShopKey, node => new BoostShopBuildingModule(node, this, properties, services));
    }

    public BoostShopBuildingModule BoostShopModule { get; }

    /// <summary>What runs there would be lost.</summary>
    public override bool CanMoveToWarehouse => base.CanMoveToWarehouse && !BoostShopModule.HasActiveBoost;
}

/// <summary>The boosts of one laboratory, and its places for them. A tap shows them.</summary>
public sealed class BoostShopBuildingModule : IBuildingInputModule, IStorable, IReleasable
{
    private const string BoostSlotsKey = "BoostSlots";

    private readonly StorageDictionary _storage;
    private readonly BoostLaboratoryBuilding _laboratory;
    private readonly PopupManager _popupManager;

    public BoostShopBuildingModule(StorageDictionary storage, BoostLaboratoryBuilding laboratory, BoostLaboratoryBuildingProperties properties, GridTileDependencies services)
    {
        (_storage, _laboratory, _popupManager) = (storage, laboratory, services.PopupManager);
        // The order is that of the services' list, not of the keys, and a key that matches no
        // boost is passed over silently.
        PurchasableBoosts = [.. services.PurchasableBoosts.PurchasableBoosts.Where(boost => properties.PurchasableBoostsBaseKeys.Contains(boost.Properties.BaseKey))];
        var slots = storage.GetStorageDict(BoostSlotsKey);
        // Each slot reads the section named by its BaseKey, the same key Serialize writes, so
        // saved state follows a slot even when the order in the properties changes.
        BoostSlots = [.. properties.Slots.Select(slot => new BoostSlot(slots.GetStorageDict(slot.BaseKey), slot, PurchasableBoosts, services.GameState))];
        // The lambda reads IsChangedEvent at the moment a slot changes, so whoever subscribes
        // after construction is told too.
        foreach (var slot in BoostSlots) slot.IsChangedEvent += () => IsChangedEvent?.Invoke();
    }

    public event Action? IsChangedEvent;

    public IReadOnlyList<PurchasableBoost> PurchasableBoosts { get; }

    public IReadOnlyList<BoostSlot> BoostSlots { get; }

    public BuildingInputPriority Priority => BuildingInputPriority.ActivatableBuildingModule;

    /// <summary>
    /// Relies on the slots to drop a boost that has ended; it does not ask IsActive itself.
    /// </summary>
    public bool HasActiveBoost => BoostSlots.Any(slot => slot.ActiveBoost is not null);

    public bool HasFreeSlot => BoostSlots.Any(static slot => slot.IsFree);

    /// <summary>Of those that could begin since just now the rarest.</summary>
    public PurchasableBoost? FindJustAffordable(Currencies oldBalance, Currencies newBalance) =>
        HasFreeSlot ? PurchasableBoosts.Where(boost => boost.IsJustAffordable(oldBalance, newBalance)).MaxBy(static boost => boost.Properties.Rarity) : null;

    /// <summary>Where nobody can come, the building's own window says why.</summary>
    public bool OnPressed()
    {
        if (_laboratory.IsSuspended) return false;
        _popupManager.RequestSinglePopup(new BoostLaboratoryPopupRequest(this));
        return true;
    }

    public void Release()
    {
        foreach (var slot in BoostSlots) slot.Release();
    }

    public StorageDictionary Serialize()
    {
        _storage.SetModels(BoostSlotsKey, BoostSlots, slot => slot.Properties.BaseKey);
        return _storage;
    }
}

/// <summary>A place for one boost at a time. Some have to be opened first.</summary>
public sealed class BoostSlot : IStorable
{
    private const string IsUnlockedKey = "IsUnlocked";
    private const string ActiveBoostKey = "ActiveBoostIdentifier";

    private readonly GameState _gameState;

    public BoostSlot(StorageDictionary storage, BoostSlotProperties properties, IReadOnlyList<PurchasableBoost> boosts, GameState gameState)
    {
        (Properties, _gameState) = (properties, gameState);
        // A saved value wins. Without one the slot is open just when it has no valid unlock cost.
        IsUnlocked = storage.Get(IsUnlockedKey, !properties.UnlockCost.IsValid);
        var active = storage.Get(ActiveBoostKey, "");
        // Takes the saved boost up again only if it is still running; one that has ended leaves
        // the slot free.
        Take(boosts.FirstOrDefault(boost => boost.Properties.Identifier == active && boost.IsActive));
    }

    public event Action? IsChangedEvent;

    public BoostSlotProperties Properties { get; }

    public bool IsUnlocked { get; private set; }

    public PurchasableBoost? ActiveBoost { get; private set; }

    public bool IsFree => IsUnlocked && ActiveBoost is null;

    public void Unlock()
    {
        // Unlock is also the callback. Should it run when the slot is already open, the first test
        // stops it before anything is spent.
        if (IsUnlocked || !_gameState.SpendCurrencies(Properties.UnlockCost, CurrenciesSpentReason.BoostSlotBuildingModuleUnlockBoostSlot, Unlock)) return;
        IsUnlocked = true;
        IsChangedEvent?.Invoke();
    }

    /// <param name="started">Called also when it begins later, since something was missing.</param>
    public bool TryPurchaseBoost(PurchasableBoost boost, Action? started = null)
    {
        // IsFree is asked first, so nothing is bought for a locked or occupied slot. The callback
        // repeats the whole method, so a later purchase checks the slot again and still reaches
        // started.
        if (!IsFree || !boost.TryPurchase(() => TryPurchaseBoost(boost, started))) return false;
        // The slot is filled before anyone is told, so listeners already find ActiveBoost set and
        // IsFree false.
        Take(boost);
        IsChangedEvent?.Invoke();
        started?.Invoke();
        return true;
    }

    /// <summary>
    /// Detaches from the boost without stopping it. Serialize has to come before this, as
    /// afterwards the slot no longer knows which boost to save.
    /// </summary>
    public void Release() => Take(null);

    public StorageDictionary Serialize()
    {
        // A new dictionary each time, so the identifier of a boost that has ended does not linger.
        var storage = new StorageDictionary();
        storage.Set(IsUnlockedKey, IsUnlocked);
        if (ActiveBoost is { } boost) storage.Set(ActiveBoostKey, boost.Properties.Identifier);
        return storage;
    }

    private void Take(PurchasableBoost? boost)
    {
        // ActiveBoost is set only in this method, which keeps the slot subscribed to exactly the
        // boost it holds, and to none when that is null.
        if (ActiveBoost is { } old) old.ActiveBoostChangedEvent -= OnActiveBoostChanged;
        ActiveBoost = boost;
        if (boost is not null) boost.ActiveBoostChangedEvent += OnActiveBoostChanged;
    }

    private void OnActiveBoostChanged()
    {
        // A change that leaves the boost running does not free the slot.
        if (ActiveBoost is { IsActive: true }) return;
        Take(null);
        IsChangedEvent?.Invoke();
    }
}
