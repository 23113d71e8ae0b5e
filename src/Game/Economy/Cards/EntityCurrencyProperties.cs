namespace Brambleholt.Economy;

public enum EntityCurrencyAvailabilityType
{
    AlwaysAvailable = 0,

    /// <summary>No level brings it: it has to be given.</summary>
    Exclusive = 1,
}

/// <summary>
/// A currency that stands for one thing of the park: the cards of a species, the parts of an attraction. Its key is the
/// currency's name.
/// </summary>
public abstract class EntityCurrencyProperties(IPropertyDictionary properties, MultiplierProperties multiplierProperties)
{
    public string BaseKey { get; } = properties.FullBaseKey;

    public int UnlockLevel { get; } = properties.GetProperty<int>("unlockLevel");

    /// <summary>What it is bought with.</summary>
    public CurrencyType ConvertableCurrencyType { get; } = properties.GetProperty<CurrencyType>("convertableCurrencyType");

    public Currency SellValue { get; } = properties.GetProperty<Currency>("sellValue");

    public EntityCurrencyAvailabilityType AvailabilityType { get; } =
        properties.GetOptionalProperty("availabilityType", EntityCurrencyAvailabilityType.AlwaysAvailable);

    /// <summary>What one costs, in each currency that buys it.</summary>
    public IReadOnlyList<Currency> PurchaseCosts { get; } = properties.GetPropertyList<Currency>("purchaseCosts");

    public abstract string ObjectBaseKey { get; }

    public abstract bool IsExclusive { get; }

    public abstract Rarity Rarity { get; }

    /// <summary>How the thing that it stands for can be had.</summary>
    public abstract GridObjectAvailability ObjectAvailability { get; }

    public abstract ILocalizedString LocalizedName { get; }

    /// <summary>Of what it stands for.</summary>
    public abstract string PictureName { get; }

    public Currency CreateCurrency(long amount) => new(BaseKey, amount);

    /// <summary>As in "zebra cards".</summary>
    public ILocalizedString GetLocalizedName(long amount) => Localization.Format(GetEntityCurrencyName(amount), LocalizedName);

    /// <summary>As in "3 cards".</summary>
    public ILocalizedString GetLocalizedAmount(long amount) => Localization.Format(GetEntityCurrencyName(amount), Localization.Integer(amount));

    /// <summary>Invalid when this currency doesn't buy it.</summary>
    public Currency GetPurchaseCost(long amount, CurrencyType currencyType)
    {
        foreach (var cost in PurchaseCosts)
            if (cost.ToCurrencyType() == currencyType) return cost * amount * multiplierProperties.GetMultiplier(GetMultiplierType(currencyType), null);
        return Currency.Invalid;
    }

    /// <summary>In each currency that buys it.</summary>
    public IReadOnlyList<Currency> GetPurchaseCosts(long amount) => [.. PurchaseCosts.Select(cost => GetPurchaseCost(amount, cost.ToCurrencyType()))];

    /// <summary>The level brings it, unless it has to be given; who ever had some may have more.</summary>
    public virtual bool IsUnlocked(int level, GameStats gameStats) =>
        gameStats.CurrenciesEarnedStats.TotalCurrenciesEarned.Value.ContainsPositive(BaseKey)
        || (level >= UnlockLevel && AvailabilityType == EntityCurrencyAvailabilityType.AlwaysAvailable);

    public VisualRarity GetVisualRarity(bool isLocked = false) => Rarity.ToVisualRarity(isLocked);

    public abstract ILocalizedString GetEntityCurrencyName(long amount);

    protected abstract MultiplierType? GetMultiplierType(CurrencyType currencyType);
}
