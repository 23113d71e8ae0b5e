using System.Globalization;

namespace Brambleholt.Store;

public enum IAPType
{
    Consumable = 0,
    NonConsumable = 2,
}

public enum StoreProductCategory
{
    Unknown = 0,
    Shop = 1,
    ShopSale = 2,
    OriginalPrice = 3,
    Cranes = 4,
    SpecialDeal = 5,
    Chest = 6,
    ZooEntranceStyle = 8,
    ContentPack = 9,
    GoldPass = 10,
    PreOrderReward = 11,
}

/// <summary>
/// One thing on sale: what the store says of it, and what the game reads out of that. All price variants of an offer share their
/// <see cref="GameProductName"/>.
/// </summary>
public sealed class StoreProduct : IStorable, IComparable<StoreProduct>
{
    public const string IdentifierKey = "ProductIdentifier";
    public const string TitleKey = "ProductTitle";
    public const string DescriptionKey = "ProductDescription";
    public const string PriceKey = "ProductPrice";
    public const string CurrencyCodeKey = "ProductCurrencyCode";
    public const string FormattedPriceKey = "ProductFormattedPrice";
    public const string EuroPriceKey = "ProductEuroPrice";
    public const string DollarPriceKey = "ProductDollarPrice";

    /// <summary>Up to here food is sold as it is written down. A park that is twice as far gets twice as much.</summary>
    private const decimal FirstLevelOfPlenty = 5m;

    public const string CustomPropertiesKey = "CustomProperties";
    public const string AvailableKey = "Available";
    public const string TypeKey = "Type";

    private Dictionary<string, string> _customProperties = [];

    public StoreProduct(StorageDictionary storage) => Update(storage);

    /// <summary>It may be offered now.</summary>
    public bool Available { get; private set; }

    public string Identifier { get; private set; } = "";

    public string Title { get; private set; } = "";

    public string Description { get; private set; } = "";

    public decimal Price { get; private set; }

    /// <summary>Of money, or of what the game's own store takes.</summary>
    public string CurrencyCode { get; private set; } = "";

    public string FormattedPrice { get; private set; } = "";

    public decimal DollarPrice { get; private set; }

    public decimal EuroPrice { get; private set; }

    public IAPType Type { get; private set; }

    public StoreProductCategory Category { get; private set; }

    public StoreProductSaleType SaleType { get; private set; }

    public string GameProductName { get; private set; } = "";

    /// <summary>As many for everybody; coins come besides.</summary>
    public Currencies Currencies { get; private set; } = Currencies.Empty;

    /// <summary>Coins, measured by those that come with the player's level: whoever is richer needs more.</summary>
    public float LevelRewards { get; private set; }

    public IReadOnlyList<string> Buildings { get; private set; } = [];

    public ZooEntranceStyleType? ZooEntranceStyleType { get; private set; }

    /// <summary>The price, when it isn't one in money.</summary>
    public Currency Points => CurrencyCode == nameof(CurrencyType.WildlifeToken) ? new Currency(CurrencyType.WildlifeToken, (long)Price) : Currency.Invalid;

    /// <summary>As the player reads it: points in his own language, money as the store writes it.</summary>
    public ILocalizedString PriceText => Points.IsValid ? Localization.Integer(Points.Value) : Localization.Literal(FormattedPrice);

    /// <summary>The first that is known, to compare products by.</summary>
    public decimal LocalPrice => Price > 0 ? Price : EuroPrice > 0 ? EuroPrice : DollarPrice;

    /// <summary>More has become known of it. It stays the same object for all who hold it.</summary>
    public void Update(StorageDictionary storage)
    {
        Identifier = storage.Get(IdentifierKey, "unknown");
        Title = storage.Get(TitleKey, "");
        Description = storage.Get(DescriptionKey, "");
        Price = storage.Get(PriceKey, 0m);
        CurrencyCode = storage.Get(CurrencyCodeKey, "");
        FormattedPrice = storage.Get(FormattedPriceKey, "");
        EuroPrice = storage.Get(EuroPriceKey, 0m);
        DollarPrice = storage.Get(DollarPriceKey, 0m);
        _customProperties = storage.GetDictionary<string>(CustomPropertiesKey);
        Available = storage.Get(AvailableKey, false);
        Type = (IAPType)storage.Get(TypeKey, 0);
        ReadCustomProperties();
    }

    public StorageDictionary Serialize()
    {
        var storage = new StorageDictionary();
        storage.Set(IdentifierKey, Identifier);
        storage.Set(TitleKey, Title);
        storage.Set(DescriptionKey, Description);
        storage.Set(PriceKey, Price);
        storage.Set(CurrencyCodeKey, CurrencyCode);
        storage.Set(FormattedPriceKey, FormattedPrice);
        storage.Set(EuroPriceKey, EuroPrice);
        storage.Set(DollarPriceKey, DollarPrice);
        storage.SetDictionary(CustomPropertiesKey, _customProperties);
        storage.Set(AvailableKey, Available);
        storage.Set(TypeKey, (int)Type);
        return storage;
    }

    /// <summary>All that it brings at the player's level, its coins and food among it.</summary>
    public Currencies GetCurrencies(GameState gameState)
    {
        var contents = Currencies;
        foreach (var food in (ReadOnlySpan<CurrencyType>)[CurrencyType.Vegetable, CurrencyType.Meat, CurrencyType.Fish]) contents = contents.Multiply(food.ToCurrencyString(), Math.Max(1m, gameState.Level / FirstLevelOfPlenty));
        if (LevelRewards <= 0f) return contents;
        // The first level brings nothing.
        var coins = gameState.GetLevelReward(Math.Max(2, gameState.Level)).GetValue(CurrencyType.Cash);
        return new Currencies(CurrencyType.Cash, (long)Math.Round(coins * (decimal)LevelRewards)) + contents;
    }

    /// <summary>None when a part of it is unknown: nobody pays for the half of something.</summary>
    public Reward? ToReward(GameState gameState, BuildingPropertiesList buildingPropertiesList, IEnumerable<Currency>? bonusCurrencies = null)
    {
        var buildings = Buildings.Select(key => buildingPropertiesList.GetBuildingProperties(key)).OfType<BuildingProperties>().ToList();
        if (buildings.Count < Buildings.Count)
        {
            Log.Warning($"'{Identifier}' can't be handed out: not all its buildings are known.");
            return null;
        }

        var currencies = GetCurrencies(gameState);
        foreach (var bonus in bonusCurrencies ?? []) currencies += bonus;
        return new Reward(new BuildingsRewardOption(buildings), new CurrenciesRewardOption(currencies));
    }

    /// <summary>The cheapest first; then those without gold; then those that bring less.</summary>
    public int CompareTo(StoreProduct? other)
    {
        if (other is null) return 1;
        var order = Price > 0 ? Price.CompareTo(other.Price)
            : EuroPrice > 0 ? EuroPrice.CompareTo(other.EuroPrice)
            : DollarPrice > 0 ? DollarPrice.CompareTo(other.DollarPrice)
            : 0;
        if (order == 0) order = (Currencies.GetValue(CurrencyType.Gold) > 0).CompareTo(other.Currencies.GetValue(CurrencyType.Gold) > 0);
        if (order == 0) order = Currencies.SumValues.CompareTo(other.Currencies.SumValues);
        return order != 0 ? order : LevelRewards.CompareTo(other.LevelRewards);
    }

    public override string ToString() => $"[StoreProduct: {Identifier}; Available: {Available}]";

    private void ReadCustomProperties()
    {
        var pairs = ReadPairs();
        GameProductName = pairs.GetValueOrDefault("game_product_name", "");
        var category = _customProperties.GetValueOrDefault("game_category", "");
        if (!Enum.TryParse(category, ignoreCase: true, out StoreProductCategory known)) Log.Warning($"Nothing sells the category '{category}' of '{Identifier}'.");
        Category = known;
        Currencies = pairs.TryGetValue("currencies", out var text) && Currencies.TryParseStoreProductString(text, out var currencies) ? currencies! : Currencies.Empty;
        LevelRewards = float.TryParse(pairs.GetValueOrDefault("level_rewards"), CultureInfo.InvariantCulture, out var rewards) ? rewards : 0f;
        Buildings = pairs.TryGetValue("buildings", out var buildings) ? buildings.Split('&') : [];
        ZooEntranceStyleType = Enum.TryParse(pairs.GetValueOrDefault("zoo_entrance_style"), out ZooEntranceStyleType style) ? style : null;
        SaleType = Enum.TryParse(pairs.GetValueOrDefault("store_product_sale_type"), out StoreProductSaleType sale) ? sale : StoreProductSaleType.Default;
    }

    /// <summary>"key:value,key:value".</summary>
    private Dictionary<string, string> ReadPairs()
    {
        var pairs = new Dictionary<string, string>(StringComparer.Ordinal);
        if (!_customProperties.TryGetValue("properties", out var text)) return pairs;
        foreach (var pair in text.Split(','))
        {
            if (pair.Split(':') is [var key, var value]) pairs[key] = value;
            else Log.Error($"'{pair}' of '{Identifier}' is no pair of a key and a value.");
        }

        return pairs;
    }
}
