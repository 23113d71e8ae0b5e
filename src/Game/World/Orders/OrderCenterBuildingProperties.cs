namespace Brambleholt.World;

/// <summary>Where supplies are ordered.</summary>
public sealed class OrderCenterBuildingProperties : BuildingProperties
{
    public const string PropertiesTypeKey = "orderCenter";

    private readonly string _descriptionStringReference;
    private readonly IReadOnlyList<string> _descriptionParameters;

    public OrderCenterBuildingProperties(IPropertyDictionary properties, MultiplierProperties multiplierProperties) : base(properties, multiplierProperties)
    {
        Levels = properties.GetAllNestedPropertyDictionariesWithType("orderCenterLevel", section => new UpgradeBuildingLevelProperties(section, BuildingType, Multipliers));
        Orders = properties.GetAllNestedPropertyDictionariesWithType("orderCenterOrder", section => new OrderCenterBuildingOrderProperties(section));
        _descriptionStringReference = properties.GetProperty<string>("descriptionStringReference");
        _descriptionParameters = properties.GetOptionalPropertyList<string>("descriptionParameters");
    }

    public override BuildingType BuildingType => BuildingType.OrderCenter;

    public override Provision Needs => Provision.Power;

    public IReadOnlyList<UpgradeBuildingLevelProperties> Levels { get; }

    public IReadOnlyList<OrderCenterBuildingOrderProperties> Orders { get; }

    public ILocalizedString LocalizedDescription =>
        Localization.Format(Localization.Key(_descriptionStringReference), [.. _descriptionParameters.Select(key => Localization.Key(key))]);

    public bool CanOrderCurrency(CurrencyType currencyType) => Orders.Any(order => order.ToCurrencies.Any(currency => currency.IsMatchingName(currencyType)));
}

/// <summary>One thing that can be ordered: what it costs, what comes, and when.</summary>
public sealed class OrderCenterBuildingOrderProperties(IPropertyDictionary properties)
{
    /// <summary>By which an order that runs knows what it is.</summary>
    public string Identifier => properties.FullBaseKey;

    public int PlayerUnlockLevel { get; } = properties.GetProperty<int>("playerUnlockLevel");

    public int BuildingUnlockLevel { get; } = properties.GetProperty<int>("buildingUnlockLevel");

    public Currencies FromCurrencies { get; } = properties.GetProperty<Currencies>("fromCurrencies");

    public Currencies ToCurrencies { get; } = properties.GetProperty<Currencies>("toCurrencies");

    public double OrderDurationSeconds { get; } = properties.GetProperty<double>("orderDurationSeconds");

    /// <summary>Invalid for an order that can't be hurried.</summary>
    public Currency SpeedUpCost { get; } = properties.GetOptionalProperty("speedUpCost", Currency.Invalid);

    /// <summary>What having it at once costs besides its price; invalid where it takes its time.</summary>
    public Currency InstantCost { get; } = properties.GetAllNestedPropertyDictionariesWithType(
        "orderCenterInstantOrderPurchaseOption", section => section.GetProperty<Currency>("cost"))
        .DefaultIfEmpty(Currency.Invalid).First();

    /// <summary>How many times a day a film brings it at once, with 0 for any; null where none does.</summary>
    public int? FilmsPerDay { get; } = properties.GetAllNestedPropertyDictionariesWithType(
            "orderCenterInstantOrderVideoOption", section => (int?)section.GetProperty<int>("dailyLimit"))
        .FirstOrDefault();
}
