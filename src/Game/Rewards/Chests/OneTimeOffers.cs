namespace Brambleholt.Rewards;

/// <summary>A chest for less, to whoever reaches a level.</summary>
public sealed class OneTimeOfferChestProperties(IPropertyDictionary properties)
{
    public const string PropertiesTypeKey = "chestOffer";

    public int Level { get; } = properties.GetProperty<int>("level");

    public StoreProductSaleType SaleType { get; } = properties.GetProperty<StoreProductSaleType>("saleType");

    public ChestType ChestType { get; } = properties.GetProperty<ChestType>("chestType");
}

/// <summary>Offers that follow a new level. A level is reached once, and so its offer is made once.</summary>
public sealed class OneTimeOfferManager(IPropertyDictionary properties)
{
    public const string PropertiesBaseKey = "oneTimeOffers";

    public IReadOnlyList<OneTimeOfferChestProperties> Offers { get; } = properties.GetAllNestedPropertyDictionariesWithType(
        OneTimeOfferChestProperties.PropertiesTypeKey, section => new OneTimeOfferChestProperties(section));

    public OneTimeOfferChestProperties? FindOffer(int level) => Offers.Find(offer => offer.Level == level);
}
