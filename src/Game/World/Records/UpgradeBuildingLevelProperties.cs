/*
 * Holds what one building level costs, yields and takes to improve. The raw amounts are read once
 * into private fields, while the public properties multiply them at each call, so the multiplier
 * handler is asked anew every time. Costs are looked up by building type and action, rewards by
 * reward type. Levels of shops and storages add their earnings and use the inherited
 * ProfitMultiplier for them.
 */
namespace Brambleholt.World;

/// <summary>How much a stack of earnings is, how many pile up and how fast.</summary>
public interface IProfitLevelProperties
{
    Currencies ProfitPerStack { get; }

    int ProfitMaxStacks { get; }

    double ProfitIntervalSeconds { get; }
}

/// <summary>One level of a building that can be improved. Costs and rewards are those of leaving it.</summary>
public class UpgradeBuildingLevelProperties(IPropertyDictionary properties, BuildingType buildingType, MultiplierPropertiesHandler multipliers)
{
    private readonly Currency _instantUpgradeCost = properties.GetProperty<Currency>("instantUpgradeCost");
    private readonly Currency _instantUpgradeReward = properties.GetProperty<Currency>("instantUpgradeReward");
    private readonly Currency _timedUpgradeCost = properties.GetProperty<Currency>("timedUpgradeCost");
    private readonly Currency _timedUpgradeReward = properties.GetProperty<Currency>("timedUpgradeReward");
    /// <summary>
    /// Invalid marks a level without this entry. It still goes through Reward, so its currency type
    /// is looked up like that of a real reward.
    /// </summary>
    private readonly Currency _upgradeCompletionReward = properties.GetOptionalProperty("upgradeCompletionReward", Currency.Invalid);

    public double UpgradeDurationSeconds { get; } = properties.GetProperty<double>("upgradeDurationSeconds");

    public int UpgradeCranes { get; } = properties.GetOptionalProperty("upgradeCranes", 1);

    public bool SuspendBuildingWhileUpgrading { get; } = properties.GetOptionalProperty("suspendBuildingWhileUpgrading", true);

    public Currency TimedUpgradeCost => Cost(_timedUpgradeCost, BuildingAction.StartUpgrade);

    public Currency InstantUpgradeCost => Cost(_instantUpgradeCost, BuildingAction.StartUpgradeInstant);

    public Currency TimedUpgradeReward => Reward(_timedUpgradeReward, RewardType.BuildingStartUpgrade);

    public Currency InstantUpgradeReward => Reward(_instantUpgradeReward, RewardType.BuildingStartUpgradeInstant);

    public Currency UpgradeCompletionReward => Reward(_upgradeCompletionReward, RewardType.BuildingCompleteUpgrade);

    /// <summary>
    /// Asked for with CurrencyType.Unknown and not per currency: one factor serves for the whole
    /// bundle of earnings.
    /// </summary>
    protected decimal ProfitMultiplier => multipliers.GetBuildingMultiplier(buildingType, BuildingAction.CollectProfit, CurrencyType.Unknown);

    /// <summary>
    /// The currency of the cost takes part in the lookup, so coins and gold may get different
    /// factors. A cost of 200 with a factor of 0.5 comes to 100.
    /// </summary>
    private Currency Cost(Currency cost, BuildingAction action) =>
        cost * multipliers.GetBuildingMultiplier(buildingType, action, cost.ToCurrencyType());

    /// <summary>
    /// The building type plays no part here, unlike in Cost: the same reward type and currency ask
    /// for the same factor whatever the building.
    /// </summary>
    private Currency Reward(Currency reward, RewardType type) => reward * multipliers.GetRewardMultiplier(type, reward.ToCurrencyType());
}

/// <summary>A level of a shop or a storage.</summary>
public sealed class FacilityBuildingLevelProperties(IPropertyDictionary properties, BuildingType buildingType, MultiplierPropertiesHandler multipliers)
    : UpgradeBuildingLevelProperties(properties, buildingType, multipliers), IProfitLevelProperties
{
    public const string PropertiesTypeKey = "facilityLevel";

    private readonly Currencies _profitPerStack = properties.GetProperty<Currencies>("profitPerStack");

    /// <summary>
    /// The number of stacks and the interval stay as read; only the amount per stack is multiplied.
    /// </summary>
    public int ProfitMaxStacks { get; } = properties.GetProperty<int>("profitMaxStacks");

    public double ProfitIntervalSeconds { get; } = properties.GetProperty<double>("profitIntervalSeconds");

    /// <summary>
    /// The exclamation mark merely satisfies the null analysis and checks nothing at run time.
    /// </summary>
    public Currencies ProfitPerStack => (_profitPerStack * ProfitMultiplier)!;
}
