/*
 * Describes what a chest or a gift may hold, each item read from its own section of the
 * properties. The base class has what all kinds share, and subclasses add a rarity and, where
 * needed, a building or currency type. The PropertiesTypeKey of each concrete class is how
 * RewardItems.ReadAll finds its sections. Only ActualChance changes after construction: it starts
 * as the raw weight and becomes a share once UpdateVisualChance is called with a total.
 */
namespace Brambleholt.Rewards;

public enum RewardHighlightType
{
    Default = 0,
    Highlight = 1,
    GrandPrize = 2,
}

/// <summary>Something that a chest or a gift may hold, how likely and how much of it. Its key names the thing.</summary>
public abstract class RewardItemProperties(IPropertyDictionary properties)
{
    public string Key { get; } = properties.BaseKey;

    public bool IsEnabled { get; } = properties.GetProperty<bool>("isEnabled");

    /// <summary>Its weight among the others.</summary>
    public float Chance { get; } = properties.GetProperty<float>("chance");

    public RewardHighlightType HighlightType { get; } = properties.GetOptionalProperty("highlightType", RewardHighlightType.Default);

    public int MinAmount { get; } = properties.GetProperty<int>("minAmount");

    public int MaxAmount { get; } = properties.GetProperty<int>("maxAmount");

    /// <summary>What players are told: whole hundredths.</summary>
    public float ActualChance { get; private set; } = properties.GetProperty<float>("chance");

    /// <summary>
    /// Judged by the rounded share: a weight of 399 in a total of 400 becomes 1 and no longer
    /// counts as chance.
    /// </summary>
    public bool IsChanceItem => !Maths.Approximately(ActualChance, 1f);

    public abstract Rarity Rarity { get; }

    /// <summary>
    /// Starts from Chance, not from the last result, so it can be called again with a new total. A
    /// weight of 1 in 3 gives 33.33, rounded to 33, hence 0.33; 1 in 8 gives 12.5, which goes to
    /// the even 12, hence 0.12. Shares are rounded one by one and need not add up to 1.
    /// </summary>
    public void UpdateVisualChance(float totalPercentage) => ActualChance = MathF.Round(Chance / totalPercentage * 100f, MidpointRounding.ToEven) / 100f;
}

public sealed class SpeciesRewardItemProperties(IPropertyDictionary properties) : RewardItemProperties(properties)
{
    public const string PropertiesTypeKey = "rewardSpeciesItem";

    public override Rarity Rarity { get; } = properties.GetProperty<Rarity>("rarity");
}

public sealed class HabitatObjectRewardItemProperties(IPropertyDictionary properties) : RewardItemProperties(properties)
{
    public const string PropertiesTypeKey = "rewardHabitatObjectItem";

    public override Rarity Rarity { get; } = properties.GetProperty<Rarity>("rarity");
}

public sealed class BuildingRewardItemProperties(IPropertyDictionary properties) : RewardItemProperties(properties)
{
    public const string PropertiesTypeKey = "rewardBuildingItem";

    public override Rarity Rarity { get; } = properties.GetProperty<Rarity>("rarity");

    public BuildingType BuildingType { get; } = properties.GetProperty<BuildingType>("buildingType");
}

public class CurrencyRewardItemProperties(IPropertyDictionary properties) : RewardItemProperties(properties)
{
    public const string PropertiesTypeKey = "rewardCurrencyItem";

    public CurrencyType CurrencyType { get; } = new Currency(properties.BaseKey, 0).ToCurrencyType();

    public int MinDiversityAmount { get; } = properties.GetOptionalProperty("minDiversityAmount", 1);

    public int MaxDiversityAmount { get; } = properties.GetOptionalProperty("maxDiversityAmount", 1);

    /// <summary>
    /// No rarity is read for plain currencies; the entity currencies override this with one from
    /// their section.
    /// </summary>
    public override Rarity Rarity => Rarity.Common;
}

/// <summary>Of a currency that is one for each species or machine.</summary>
public abstract class EntityCurrencyRewardItemProperties(IPropertyDictionary properties) : CurrencyRewardItemProperties(properties)
{
    public override Rarity Rarity { get; } = properties.GetProperty<Rarity>("rarity");
}

public sealed class CardRewardItemProperties(IPropertyDictionary properties) : EntityCurrencyRewardItemProperties(properties)
{
    /// <summary>
    /// Hides the inherited key. Without it the name would still compile but mean
    /// "rewardCurrencyItem", and ReadAll would read plain currency sections as cards.
    /// </summary>
    public new const string PropertiesTypeKey = "rewardCardItem";
}

public sealed class PartRewardItemProperties(IPropertyDictionary properties) : EntityCurrencyRewardItemProperties(properties)
{
    public new const string PropertiesTypeKey = "rewardPartItem";
}
