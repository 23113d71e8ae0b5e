namespace Brambleholt.World;

/// <summary>What lies in the chests on new land. The first on each island hides a treasure of its landscape, which nobody sells.</summary>
public sealed class LandChests(StorageDictionary storage, BuildingPropertiesList buildings, GameState gameState, CurrencyRewardLevelSanitizer currencies) : IStorable
{
    /// <summary>Whoever hears of it keeps what was found until the player has seen it.</summary>
    public event Action<Reward>? OpenedEvent;

    public void Open(ExpansionBlock land)
    {
        var (chest, island) = (buildings.ExpansionChestProperties, land.IslandId.ToString());
        var treasure = storage.Get(island, false) ? null : buildings.GetBuildingProperties(chest.GetTreasure(land.IslandId));
        storage.Set(island, true);
        OpenedEvent?.Invoke(new Reward(treasure is null ? new CurrenciesRewardOption(new Currencies(Grow(chest.PickReward(currencies)))) : new BuildingsRewardOption(treasure)));
    }

    public StorageDictionary Serialize() => storage;

    private Currency Grow(Currency found) => new(found.Name, gameState.GrowWithPark(found.Name, found.Value));
}
