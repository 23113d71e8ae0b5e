namespace Brambleholt.Rewards;

/// <summary>Knows from which level on a currency is of any use: nobody is to win fish before he can feed any.</summary>
public sealed class CurrencyRewardLevelSanitizer
{
    private readonly GameState _gameState;
    private readonly Dictionary<CurrencyType, int> _unlockLevels = [];

    public CurrencyRewardLevelSanitizer(GameState gameState, BuildingPropertiesList buildingPropertiesList)
    {
        _gameState = gameState;
        foreach (var storage in buildingPropertiesList.GetAllBuildingPropertiesOfType<FacilityBuildingProperties>().Where(building => building.IsStorageBuilding))
            Begin(storage.Product, storage.FirstUnlockLevel);
        // Bins and litter come together.
        foreach (var bin in buildingPropertiesList.GetAllBuildingPropertiesOfType<TrashCanBuildingProperties>()) Begin(CurrencyType.Broom, bin.FirstUnlockLevel);

        void Begin(CurrencyType type, int level) => _unlockLevels[type] = Math.Min(_unlockLevels.GetValueOrDefault(type, int.MaxValue), level);
    }

    public bool IsValidReward(CurrencyType currencyType) => _gameState.Level >= _unlockLevels.GetValueOrDefault(currencyType);

    public bool IsValidReward(Currency currency) => currency.IsValid && IsValidReward(currency.ToCurrencyType());
}
