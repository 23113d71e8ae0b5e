namespace Brambleholt.Events;

/// <summary>What an event gives for something that players do anyway, and how often.</summary>
public sealed class ActionBasedEventRewardProperties(IPropertyDictionary section)
{
    public const string PropertiesTypeKey = "actionBasedEventReward";

    public ActionType ActionType { get; } = section.GetProperty<ActionType>("actionType");

    public Currency Reward { get; } = section.GetProperty<Currency>("reward");

    /// <summary>A finer thing brings more than a plain one.</summary>
    public bool GrowsWithPrice => ActionType == ActionType.BuildDecorations;

    /// <summary>At the highest level.</summary>
    public float MinSpawnChance { get; } = section.GetProperty<float>("minSpawnChance");

    /// <summary>At the lowest level.</summary>
    public float MaxSpawnChance { get; } = section.GetProperty<float>("maxSpawnChance");

    public decimal GoldPassMultiplier { get; } = section.GetOptionalProperty("goldPassMultiplier", 1m);

    public bool GoldPassRequired { get; } = section.GetOptionalProperty("goldPassRequired", false);

    /// <param name="progress">How far the player has come, from 0 to 1.</param>
    public float GetSpawnChance(float progress) => MaxSpawnChance + (MinSpawnChance - MaxSpawnChance) * Math.Clamp(progress, 0f, 1f);
}

/// <summary>A running event that thanks for what players do in the park.</summary>
public interface IHaveActionBasedEventRewards
{
    string Identifier { get; }

    bool IsGoldPassPurchased { get; }

    /// <summary>False once nothing more can be won with it.</summary>
    bool CanEarnEventCurrency { get; }

    /// <summary>More than 1 while something multiplies what is earned.</summary>
    int EventCurrencyMultiplier { get; }

    CurrenciesEarnedReason EarnedReason { get; }
}
