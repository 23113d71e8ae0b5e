namespace Brambleholt.Rewards;

/// <summary>Knows from which level on a currency is of any use: nobody is to win fish before he can feed any.</summary>
public sealed class CurrencyRewardLevelSanitizer
{
    private static readonly CurrencyType[] Supplies =
        [CurrencyType.Vegetable, CurrencyType.Meat, CurrencyType.Fish, CurrencyType.Water, CurrencyType.Soap, CurrencyType.Grease, CurrencyType.Drill];

    private readonly GameState _gameState;
    private readonly Dictionary<CurrencyType, int> _unlockLevels = [];

    public CurrencyRewardLevelSanitizer(GameState gameState, BuildingPropertiesList buildingPropertiesList)
    {
        _gameState = gameState;
        foreach (var supply in Supplies) _unlockLevels[supply] = buildingPropertiesList.FindSupplyUnlockLevel(supply) ?? 0;
        // Bins and litter come together.
        _unlockLevels[CurrencyType.Broom] = GetFirstLevel<TrashCanBuildingProperties>();
        var (nursery, laboratory, office) = (GetFirstLevel<BreedingCenterBuildingProperties>(), GetFirstLevel<BoostLaboratoryBuildingProperties>(), GetFirstLevel<ResearchBuildingProperties>());
        _unlockLevels[CurrencyType.ResearchToken] = office;
        // Potions are for those who are born here.
        _unlockLevels[CurrencyType.GrowPotion] = _unlockLevels[CurrencyType.GenderPotion] = _unlockLevels[CurrencyType.YouthPotion] = nursery;
        _unlockLevels[CurrencyType.PurpleGem] = Math.Min(nursery, laboratory);
        // In the nursery the finer gems are for rarer animals, which come later than the first ideas.
        _unlockLevels[CurrencyType.GreenGem] = _unlockLevels[CurrencyType.OrangeGem] = laboratory;

        int GetFirstLevel<T>() where T : BuildingProperties =>
            buildingPropertiesList.GetAllBuildingPropertiesOfType<T>().Select(static building => building.FirstUnlockLevel).DefaultIfEmpty().Min();
    }

    public bool IsValidReward(CurrencyType currencyType) => _gameState.Level >= _unlockLevels.GetValueOrDefault(currencyType);

    public bool IsValidReward(Currency currency) => currency.IsValid && IsValidReward(currency.ToCurrencyType());
}
