/*
 * Describes one boost on sale, read once from its properties and not changed afterwards.
 * PurchasableBoost takes cost, duration and identifier from here to sell and start it, while
 * PurchasableBoostsManager gathers the running ones by BoostingType and works out discounts and
 * multipliers from them. The texts for the shop are put together here too, from the same numbers.
 */
namespace Brambleholt.Economy;

/// <summary>What a boost makes better.</summary>
public enum PurchasableBoostBoostingType
{
    ProduceSoap = 0,
    ProduceBrooms = 1,
    ProduceGrease = 2,
    ProduceDrills = 3,
    EntranceProfit = 4,
    AttractionMusic = 5,
    AttractionShow = 6,
    ProduceWater = 7,
    UpgradeFacilities = 8,
    GiftShop = 9,
    BuildRareDecorations = 10,
    AttractionPopularity = 11,
    GuideGuest = 12,
    FacilityProfit = 13,
    TrashReward = 14,
    ProduceVegetables = 15,
    ProduceMeat = 16,
    ProduceFish = 17,
}

/// <summary>A boost that laboratories sell: what it is good for, how long, and for how much.</summary>
public sealed class PurchasableBoostProperties
{
    public const string PropertiesTypeKey = "purchasableBoost";

    /// <summary>Of whatever is made faster.</summary>
    public const double SpeedUpMultiplier = 2.0;

    private readonly string _stringReference;

    public PurchasableBoostProperties(IPropertyDictionary properties)
    {
        BaseKey = properties.BaseKey;
        Identifier = properties.GetProperty<string>("identifier");
        // Left out, it is 0.
        UnlockLevel = properties.GetOptionalProperty("unlockLevel", 0);
        BoostType = properties.GetProperty<PurchasableBoostType>("boostType");
        BoostingType = properties.GetProperty<PurchasableBoostBoostingType>("boostingType");
        Cost = properties.GetProperty<Currency>("cost");
        Rarity = properties.GetProperty<PurchasableBoostRarityType>("rarity");
        DurationSeconds = properties.GetProperty<int>("durationSeconds");
        _stringReference = properties.GetProperty<string>("stringReference");
        // Each number is read only for its own kind. Otherwise Discount stays 0 and Multiplier 1,
        // so a boost of another kind adds nothing to the sums. The cast to decimal rounds to about
        // seven digits, so that 0.1f becomes exactly 0.1.
        if (BoostType == PurchasableBoostType.Discount) Discount = (decimal)properties.GetProperty<float>("discountPercentage");
        if (BoostType == PurchasableBoostType.Multiplier) Multiplier = (decimal)properties.GetProperty<float>("multiplier");
    }

    public string BaseKey { get; }

    /// <summary>
    /// Ties a saved BoostShopBoost to these properties after loading. If it changes, a boost that
    /// still runs is no longer found by its PurchasableBoost.
    /// </summary>
    public string Identifier { get; }

    /// <summary>Before it there is nothing that it could make better.</summary>
    public int UnlockLevel { get; }

    public PurchasableBoostType BoostType { get; }

    /// <summary>
    /// Boosts that share it work together: of their discounts the largest counts, while the gains
    /// of their multipliers are added, so 1.5 and 2 make 2.5.
    /// </summary>
    public PurchasableBoostBoostingType BoostingType { get; }

    public Currency Cost { get; }

    public PurchasableBoostRarityType Rarity { get; }

    public int DurationSeconds { get; }

    /// <summary>The share of a price that is saved.</summary>
    public decimal Discount { get; }

    /// <summary>How many times as much there is of something.</summary>
    public decimal Multiplier { get; } = 1m;

    public ILocalizedString Title => Localization.Key(_stringReference);

    /// <summary>What stands on its picture.</summary>
    public ILocalizedString? BadgeText => BoostType switch
    {
        PurchasableBoostType.Discount => Format("minus_percentage", Localization.Integer((long)Math.Round(Discount * 100m))),
        PurchasableBoostType.Multiplier when Multiplier >= 2m => Format("Xtimes", Localization.Integer((long)Multiplier)),
        PurchasableBoostType.Multiplier => Format("plus_percentage", Localization.Integer((long)Math.Round((Multiplier - 1m) * 100m))),
        _ => null,
    };

    /// <summary>
    /// Boosts for a product share one text that names the product. For the others the member's name
    /// is part of the key, as in "boost_GiftShop_description", so renaming a member needs a new
    /// key. The percentage is the discount or the gain: 0.25 off gives 25, a multiplier of 1.5
    /// gives 50. Halves round to the even number, so 12.5 becomes 12.
    /// </summary>
    public ILocalizedString Description => Product == CurrencyType.Unknown
        ? Format($"boost_{BoostingType}_description", Localization.Percentage((int)Math.Round((BoostType == PurchasableBoostType.Discount ? Discount : Multiplier - 1m) * 100m)))
        : Format("boost_Produce_description", Product.ToLocalizationInSentence(Localization.Many));

    /// <summary>What is made or ordered faster.</summary>
    private CurrencyType Product => BoostingType switch
    {
        PurchasableBoostBoostingType.ProduceSoap => CurrencyType.Soap,
        PurchasableBoostBoostingType.ProduceBrooms => CurrencyType.Broom,
        PurchasableBoostBoostingType.ProduceGrease => CurrencyType.Grease,
        PurchasableBoostBoostingType.ProduceDrills => CurrencyType.Drill,
        PurchasableBoostBoostingType.ProduceWater => CurrencyType.Water,
        PurchasableBoostBoostingType.ProduceVegetables => CurrencyType.Vegetable,
        PurchasableBoostBoostingType.ProduceMeat => CurrencyType.Meat,
        PurchasableBoostBoostingType.ProduceFish => CurrencyType.Fish,
        _ => CurrencyType.Unknown,
    };

    private static ILocalizedString Format(string key, params ILocalizedString[] values) => Localization.Format(Localization.Key(key), values);
}
