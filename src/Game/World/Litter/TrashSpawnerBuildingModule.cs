/*
 * Keeps one stored flag for whether litter lies here. RequestSpawnTrash only raises
 * SpawnTrashEvent; TrashManager, which listens on trashable roads, then tries the bins and may
 * call SpawnTrash, which sets the flag. A tap goes through TryCleanTrash, which spends a broom,
 * clears the flag, pays the reward and reports it.
 */
namespace Brambleholt.World;

/// <summary>A piece of litter lies on a road, or none. A tap sweeps it up, if there is a broom, which then stays in hand for the rest.</summary>
public sealed class TrashSpawnerBuildingModule(StorageDictionary storage, GridTileDependencies services, GridArea area) : IBuildingInputModule, IBuildingIslandModule, IStorable
{
    public static readonly Currency DefaultBroomCost = new(CurrencyType.Broom, 1);

    private const string HasTrashKey = "HasTrash";

    private Island? _island;

    /// <summary>Somebody has dropped something here. It may still land in a bin.</summary>
    public event Action<TrashSpawnerBuildingModule>? SpawnTrashEvent;

    public event Action<TrashSpawnerBuildingModule>? TrashSpawnedEvent;

    public event Action<TrashSpawnerBuildingModule, Currency>? TrashCleanedEvent;

    public GridArea Area => area;

    public bool HasTrash { get; private set; } = storage.Get(HasTrashKey, false);

    public BuildingInputPriority Priority => BuildingInputPriority.TrashSpawnModule;

    public void RequestSpawnTrash() => SpawnTrashEvent?.Invoke(this);

    public void SpawnTrash()
    {
        // Litter on a littered road changes nothing, so TrashSpawnedEvent is raised only when a
        // clean road becomes littered.
        if (HasTrash) return;
        HasTrash = true;
        TrashSpawnedEvent?.Invoke(this);
    }

    public bool OnPressed()
    {
        if (!HasTrash) return false;
        // This road's flag is already cleared here, so the popup comes only if litter lies
        // elsewhere on the island. With no island the comparison with true fails.
        if (TryCleanTrash() && _island?.Roads.Any(static road => road.TrashSpawnerModule.HasTrash) == true)
            services.PopupManager.RequestSinglePopup(new CleanTrashModePopupRequest());
        return true;
    }

    public void AddToIsland(Island island) => _island = island;

    public void RemoveFromIsland(Island island) => _island = null;

    public void EvaluateIsland()
    {
    }

    /// <summary>Without a broom the player is offered some.</summary>
    public bool TryCleanTrash()
    {
        // The flag is tested before the broom is spent, so a clean road costs nothing; the
        // callback runs the whole method and tests it again.
        if (!HasTrash || !services.GameState.SpendCurrencies(DefaultBroomCost, CurrenciesSpentReason.CleanTrashMode, () => TryCleanTrash())) return false;
        // Cleared before the reward and the event, so whoever reacts to them finds the road clean.
        HasTrash = false;
        var reward = services.Properties.TrashManagerProperties.CleanTrashReward * services.PurchasableBoosts.GetMultiplier(PurchasableBoostBoostingType.TrashReward);
        services.GameState.EarnCurrencies(reward, CurrenciesEarnedReason.CleanTrash, new FlyingCurrenciesData(this));
        services.GameStats.IslandsStats.TrashCleaned();
        services.GameStats.IslandsStats.ParkCleaned();
        services.GameStats.Deeds.Report(new Deed(DeedType.RoadCleaned, this));
        TrashCleanedEvent?.Invoke(this, reward);
        return true;
    }

    public StorageDictionary Serialize()
    {
        storage.Set(HasTrashKey, HasTrash);
        return storage;
    }
}
