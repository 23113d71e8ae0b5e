namespace Brambleholt.Rewards;

/// <summary>What was in a chest. It is kept until the player has collected it.</summary>
public sealed class ChestRewards(ChestType chestType) : IStorable
{
    private const string ChestTypeKey = "ChestType";
    private const string GrandPrizeKey = "GrandPrize";
    private const string RewardKey = "Reward";
    private const string BonusRewardKey = "BonusReward";
    private const string BonusRewardGivenKey = "BonusRewardGiven";

    public ChestRewards(StorageDictionary storage, Properties properties) : this((ChestType)storage.Get(ChestTypeKey, 0))
    {
        var grandPrize = storage.Get(GrandPrizeKey, "");
        GrandPrize = grandPrize.Length == 0
            ? null
            : (IHaveUnlockLevels?)properties.BuildingPropertiesList.GetBuildingProperties(grandPrize, allowNull: true)
                ?? properties.HabitatGridObjectPropertiesList.GetHabitatGridObjectProperties(grandPrize);
        Reward = new Reward(storage.GetStorageDict(RewardKey), properties);
        BonusReward = new Reward(storage.GetStorageDict(BonusRewardKey), properties);
        BonusRewardGiven = storage.Get(BonusRewardGivenKey, false);
    }

    public ChestType ChestType => chestType;

    /// <summary>The building, animal or thing that it is about; none in small chests.</summary>
    public IHaveUnlockLevels? GrandPrize { get; set; }

    public Reward Reward { get; init; } = new();

    /// <summary>For those who watch a film.</summary>
    public Reward BonusReward { get; } = new();

    public bool BonusRewardGiven { get; private set; }

    /// <summary>The player has it from now on, whatever happens before he collects.</summary>
    public void GiveBonusReward() => BonusRewardGiven = true;

    public StorageDictionary Serialize()
    {
        var storage = new StorageDictionary();
        storage.Set(ChestTypeKey, (int)chestType);
        storage.Set(GrandPrizeKey, GrandPrize switch
        {
            BuildingProperties building => building.BaseKey,
            HabitatGridObjectProperties thing => thing.FullBaseKey,
            _ => "",
        });
        storage.Set(RewardKey, Reward);
        storage.Set(BonusRewardKey, BonusReward);
        storage.Set(BonusRewardGivenKey, BonusRewardGiven);
        return storage;
    }
}
