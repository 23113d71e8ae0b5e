namespace Brambleholt.Habitats;

/// <summary>What the balance data says of anything that can stand in a habitat. It comes in a crate, which takes time to open.</summary>
public abstract class HabitatGridObjectProperties(IPropertyDictionary properties) : IHaveUnlockLevels
{
    /// <summary>Names it everywhere: in saves, pictures and rewards.</summary>
    public string FullBaseKey { get; } = properties.FullBaseKey;

    public Currency InstantUnlockCost { get; } = properties.GetProperty<Currency>("instantUnlockCost");

    public double UnlockDurationSeconds { get; } = properties.GetProperty<double>("unlockDurationSeconds");

    public Currency UnlockReward { get; } = properties.GetProperty<Currency>("unlockReward");

    /// <summary>The price of one more than the level allows. Without one there is no limit.</summary>
    public Currency CostAtMax { get; } = properties.GetOptionalProperty("costAtMax", Currency.Invalid);

    public long CostAtMaxPenaltyAmount { get; } = properties.GetOptionalProperty("costAtMaxPenaltyAmount", 0L);

    public Currencies ProfitPerStack { get; } = properties.GetProperty<Currencies>("profitPerStack");

    public GridObjectAvailability Availability { get; } = properties.GetProperty<GridObjectAvailability>("availability");

    public IReadOnlyList<int> UnlockLevels { get; } = properties.GetOptionalPropertyList<int>("unlockLevel");

    public GridSize Size { get; } = new(properties.GetProperty<int>("blocksX"), properties.GetProperty<int>("blocksY"));

    public abstract string PictureName { get; }

    public abstract Currency PurchaseCost { get; }

    public abstract ILocalizedString LocalizedSubtitle { get; }

    public abstract bool CanBeStoredInWarehouse { get; }

    public abstract HabitatBiomeType BiomeType { get; }

    public abstract Rarity Rarity { get; }

    public abstract string StringReference { get; }

    public virtual bool IsExclusive => Availability == GridObjectAvailability.Nowhere;

    public ILocalizedString LocalizedName => Localization.Key(StringReference);

    /// <summary>Tells the young from the grown, where both may lie side by side.</summary>
    public virtual ILocalizedString LocalizedKindName => LocalizedName;

    public abstract ILocalizedString GetPluralLocalizedType(long amount);

    public VisualRarity GetVisualRarity(bool isLocked = false) => Rarity.ToVisualRarity(isLocked);

    public bool FitsBiome(HabitatBiomeType biomeType) => BiomeType == HabitatBiomeType.Any || BiomeType == biomeType;

    public override string ToString() => FullBaseKey;
}
