/*
 * Reads the store's settings out of the game's property tree into objects that don't change
 * afterwards. ShopProperties goes to the sections for coins, gold, combi deals, the free offer and
 * the store itself, and makes one object for each nested dictionary with a matching type key.
 * Those objects read their own values as they are constructed, so the whole tree has to be there
 * by then. The bundles of the shop later use these objects to find sales and to work out what a
 * deal is worth.
 */
namespace Brambleholt.Store;

public enum IapValueType
{
    None = 0,
    MostPopular = 1,
    BestValue = 2,
}

public enum CombiDealAvailabilityType
{
    Always = 0,
    Rotational = 1,
}

public enum CombiDealVisualisationType
{
    PioneerPack = 0,
    DeluxeDeal = 1,
    KeyExplosion = 2,
    SnackAttack = 3,
    GlitteringGems = 4,
    ShovelSet = 5,
}

/// <summary>
/// Chooses the way in which CombiDealShopProductBundle.FindDealAmount measures the gain of a deal.
/// </summary>
public enum CombiDealBonusCalculationType
{
    /// <summary>
    /// Coins and gold are valued at the price of the first pack of each. A worth of 15 at a price
    /// of 10 gives 15 / 10 - 1 = 0.5; the result doesn't go below 0.
    /// </summary>
    CalculatedValue = 0,
    /// <summary>
    /// The price of the product named by OriginalPriceIdentifier over that of the deal, less 1: 20
    /// against 10 gives 1. With nothing to compare, the ratio is 1 and the gain 0.
    /// </summary>
    OriginalPrice = 1,
}

/// <summary>An offer of the store, tied to its products by their common name.</summary>
public abstract class IapBaseProperties(IPropertyDictionary properties)
{
    /// <summary>
    /// CurrencyShopProductBundle also looks for a sale under this name, once it has found none for
    /// the whole currency.
    /// </summary>
    public string Identifier { get; } = properties.GetProperty<string>("identifier");

    /// <summary>
    /// ShopProperties doesn't filter by it: its lists are built without a look at this value.
    /// </summary>
    public bool Enabled { get; } = properties.GetProperty<bool>("enabled");
}

/// <summary>A pack of coins or gold.</summary>
public sealed class CurrencyIapProperties(IPropertyDictionary properties) : IapBaseProperties(properties)
{
    public const string PropertiesTypeKey = "currencyIap";

    public IapVisualisationType IapVisualisationType { get; } = properties.GetProperty<IapVisualisationType>("iapVisualisationType");

    public IapValueType IapValueType { get; } = properties.GetOptionalProperty("iapValueType", IapValueType.None);

    /// <summary>Comes with the pack while an event runs in which it can be earned.</summary>
    public IReadOnlyList<Currency> BonusEventCurrencies { get; } = properties.GetOptionalPropertyList<Currency>("bonusEventCurrencies");
}

/// <summary>Several things that are cheaper together.</summary>
public sealed class CombiDealIapProperties(IPropertyDictionary properties) : IapBaseProperties(properties)
{
    public const string PropertiesTypeKey = "combiDealIap";

    /// <summary>A product that brings as much and costs more.</summary>
    public string OriginalPriceIdentifier { get; } = properties.GetOptionalProperty("originalPriceIdentifier", "");

    public string StringReference { get; } = properties.GetProperty<string>("stringReference");

    public CombiDealAvailabilityType AvailabilityType { get; } = properties.GetProperty<CombiDealAvailabilityType>("availabilityType");

    public CombiDealVisualisationType VisualisationType { get; } = properties.GetProperty<CombiDealVisualisationType>("visualisationType");

    public CombiDealBonusCalculationType BonusCalculationType { get; } = properties.GetProperty<CombiDealBonusCalculationType>("bonusCalculationType");

    public int UnlockLevel { get; } = properties.GetOptionalProperty("unlockLevel", 1);
}

/// <summary>What the store offers, and when.</summary>
public sealed class ShopProperties
{
    public ShopProperties(IPropertyDictionaryRoot root)
    {
        CashIaps = ReadCurrencyIaps(root.GetPropertyDictionary("cashIaps"));
        GoldIaps = ReadCurrencyIaps(root.GetPropertyDictionary("goldIaps"));
        // This section holds the moment of the change beside the deals themselves, so the deals
        // are picked out by their type key.
        var combiDeals = root.GetPropertyDictionary("combiDealIaps");
        RefreshDayOfWeek = combiDeals.GetProperty<DayOfWeek>("refreshDayOfWeek");
        RefreshHour = combiDeals.GetProperty<double>("refreshHour");
        CombiDeals = combiDeals.GetAllNestedPropertyDictionariesWithType(CombiDealIapProperties.PropertiesTypeKey, deal => new CombiDealIapProperties(deal));
        var freeOffer = root.GetPropertyDictionary("freeVideoOffer");
        FreeOfferRefreshHours = freeOffer.GetProperty<double>("refreshTimerHours");
        FreeOffer = freeOffer.GetProperty<Currency>("currency");
        FreeOfferVisualisationType = freeOffer.GetProperty<IapVisualisationType>("iapVisualisationType");
        // The level for the store as a whole; each combi deal has an UnlockLevel of its own, which
        // is 1 when none is written.
        UnlockLevel = root.GetPropertyDictionary("store").GetProperty<int>("unlockLevel");
    }

    /// <summary>Before it, whoever is short of something is told the ways to it.</summary>
    public int UnlockLevel { get; }

    public IReadOnlyList<CurrencyIapProperties> CashIaps { get; }

    public IReadOnlyList<CurrencyIapProperties> GoldIaps { get; }

    /// <summary>When a deal makes room for the next, in the player's own time.</summary>
    public DayOfWeek RefreshDayOfWeek { get; }

    /// <summary>
    /// Goes with RefreshDayOfWeek. Both are read once for the section, not for each deal.
    /// </summary>
    public double RefreshHour { get; }

    public IReadOnlyList<CombiDealIapProperties> CombiDeals { get; }

    public double FreeOfferRefreshHours { get; }

    public Currency FreeOffer { get; }

    public IapVisualisationType FreeOfferVisualisationType { get; }

    /// <summary>
    /// Coins and gold are read alike, and a pack doesn't note which list it is in.
    /// CurrencyShopProductBundle takes the currency from the product instead.
    /// </summary>
    private static IReadOnlyList<CurrencyIapProperties> ReadCurrencyIaps(IPropertyDictionary section) =>
        section.GetAllNestedPropertyDictionariesWithType(CurrencyIapProperties.PropertiesTypeKey, pack => new CurrencyIapProperties(pack));
}
