namespace Brambleholt.Rewards;

/// <summary>One way to buy a pack: its price, in money or otherwise, and all that is in it.</summary>
public sealed class ContentPackVariantProperties
{
    public const string PropertiesTypeKey = "contentPackVariant";

    public ContentPackVariantProperties(
        IPropertyDictionary properties, BuildingPropertiesList buildings, HabitatGridObjectPropertiesList habitatGridObjects, WalkerPropertiesList walkers)
    {
        FullBaseKey = properties.FullBaseKey;
        IAPGameProductName = properties.GetOptionalProperty("iap", "");
        FullPriceIAPGameProductName = properties.GetOptionalProperty("fullPriceIap", "");
        CurrencyCost = properties.GetOptionalProperty("currencyCost", Currency.Invalid);
        DiscountedCurrencyCost = properties.GetOptionalProperty("discountedCurrencyCost", Currency.Invalid);
        Buildings = [.. properties.GetOptionalPropertyList<string>("buildings").Select(key => buildings.GetBuildingProperties(key)).OfType<BuildingProperties>()];
        Animals = habitatGridObjects.GetAllAnimalProperties(properties.GetOptionalPropertyList<string>("animals"));
        FirstLevel = Animals.Select(animal => buildings.FindSupplyUnlockLevel(animal.SpeciesProperties.NeedsType) ?? 0).DefaultIfEmpty().Max();
        HabitatObjects = habitatGridObjects.GetAllHabitatObjectProperties(properties.GetOptionalPropertyList<string>("habitatObjects"));
        Reward = new Reward(
            new CurrenciesRewardOption(properties.GetOptionalProperty("currencies", Currencies.Empty)),
            new BuildingsRewardOption(Buildings),
            new AnimalsRewardOption(Animals),
            new HabitatObjectsRewardOption(HabitatObjects),
            new WalkersRewardOption(walkers.GetAllWalkerProperties(properties.GetOptionalProperty("walkerUnlockType", WalkerUnlockType.None))));
    }

    public string FullBaseKey { get; }

    public Reward Reward { get; }

    /// <summary>The product that buys it at its offered price.</summary>
    public string IAPGameProductName { get; }

    public string FullPriceIAPGameProductName { get; }

    /// <summary>By which a sale finds it, also where no money buys it.</summary>
    public string SaleName => FullPriceIAPGameProductName.Length > 0 ? FullPriceIAPGameProductName : FullBaseKey;

    /// <summary>For whoever pays with something that he has earned.</summary>
    public Currency CurrencyCost { get; }

    /// <summary>The same while the bundle is cheaper.</summary>
    public Currency DiscountedCurrencyCost { get; }

    public IReadOnlyList<BuildingProperties> Buildings { get; }

    public IReadOnlyList<AnimalProperties> Animals { get; }

    /// <summary>From which on its animals can be fed.</summary>
    public int FirstLevel { get; }

    public IReadOnlyList<HabitatObjectProperties> HabitatObjects { get; }

    /// <summary>Its showpiece, or whatever there is in it.</summary>
    public string PictureName => Buildings.Count > 0 ? $"building/{Buildings[^1].BaseKey}"
        : Animals.Concat<HabitatGridObjectProperties>(HabitatObjects).FirstOrDefault()?.PictureName ?? "ui/sign/discount";
}

/// <summary>Things that belong together, sold as one.</summary>
public sealed class ContentPackProperties(
    IPropertyDictionary properties, BuildingPropertiesList buildings, HabitatGridObjectPropertiesList habitatGridObjects, WalkerPropertiesList walkers)
{
    public const string PropertiesTypeKey = "contentPack";

    public string FullBaseKey { get; } = properties.FullBaseKey;

    public IReadOnlyList<ContentPackVariantProperties> ContentPackVariants { get; } = properties.GetAllNestedPropertyDictionariesWithType(
        ContentPackVariantProperties.PropertiesTypeKey, section => new ContentPackVariantProperties(section, buildings, habitatGridObjects, walkers));

    public ContentPackType ContentPackEventType { get; } = properties.GetProperty<ContentPackType>("contentPackEventType");

    /// <summary>For sale at its lower price at all times.</summary>
    public bool AvailableInPremiumShop { get; } = properties.GetOptionalProperty("availableInPremiumShop", false);

    /// <summary>For sale at its full price, unless it is on sale.</summary>
    public bool AvailableInContentPacksPopup { get; } = properties.GetOptionalProperty("availableInContentPacksPopup", false);

    public bool ShowIsNew { get; } = properties.GetOptionalProperty("showIsNew", false);
}

public sealed class ContentPacksProperties
{
    public const string PropertiesBaseKey = "contentPacks";

    private readonly Dictionary<string, ContentPackProperties> _byKey;

    public ContentPacksProperties(
        IPropertyDictionaryRoot root, BuildingPropertiesList buildings, HabitatGridObjectPropertiesList habitatGridObjects, WalkerPropertiesList walkers)
    {
        var section = root.GetPropertyDictionary(PropertiesBaseKey);
        ContentSorting = section.GetPropertyList<string>("contentSorting");
        PremiumShopUnlockLevel = section.GetProperty<int>("premiumShopUnlockLevel");
        ContentPacks = root.GetPropertyDictionariesWithType(
            ContentPackProperties.PropertiesTypeKey, pack => new ContentPackProperties(pack, buildings, habitatGridObjects, walkers));
        _byKey = ContentPacks.ToDictionary(static pack => pack.FullBaseKey, StringComparer.Ordinal);
    }

    public IReadOnlyList<ContentPackProperties> ContentPacks { get; }

    public IReadOnlyList<string> ContentSorting { get; }

    public int PremiumShopUnlockLevel { get; }

    public ContentPackProperties? GetProperties(string fullBaseKey) => _byKey.GetValueOrDefault(fullBaseKey);

    /// <summary>The first that fits, in the order of the packs: what a purchase brings is found by its product.</summary>
    public ContentPackVariantProperties? GetContentPackVariant(Func<ContentPackVariantProperties, bool> predicate) =>
        ContentPacks.SelectMany(pack => pack.ContentPackVariants).FirstOrDefault(predicate);
}
