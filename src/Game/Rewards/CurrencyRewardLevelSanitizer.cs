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
        {
            var type = storage.LevelPropertiesList[0].ProfitPerStack[0].ToCurrencyType();
            _unlockLevels[type] = Math.Min(_unlockLevels.GetValueOrDefault(type, int.MaxValue), storage.FirstUnlockLevel);
        }
    }

    public bool IsValidReward(CurrencyType currencyType) => _gameState.Level >= _unlockLevels.GetValueOrDefault(currencyType);

    public bool IsValidReward(Currency currency) => currency.IsValid && IsValidReward(currency.ToCurrencyType());
}
