namespace Brambleholt.World;

/// <summary>A kind of building: what it costs, how long it takes, and from which level on how many may be owned.</summary>
public abstract class BuildingProperties : GridTileProperties, IHaveUnlockLevels
{
    private readonly IReadOnlyList<Currency> _constructionCost;
    private readonly long _constructionInstantGold;
    private readonly Currency _constructionReward;
    private readonly Currency _sellValue;

    protected BuildingProperties(IPropertyDictionary properties, MultiplierProperties multiplierProperties) : base(properties)
    {
        Multipliers = new MultiplierPropertiesHandler(BaseKey, multiplierProperties);
        ConstructionDurationSeconds = properties.GetProperty<int>("constructionDurationSeconds");
        DemolishDurationSeconds = properties.GetProperty<int>("demolishDurationSeconds");
        ConstructionCranes = properties.GetOptionalProperty("constructionCranes", 1);
        CheckForRoad = properties.GetOptionalProperty("checkForRoad", true) && SurfaceType.AnyTypeOfLand.Contains(SurfaceType);
        Destructible = properties.GetOptionalProperty("destructible", true);
        StringReference = properties.GetProperty<string>("stringReference");
        GoldCostAtMax = properties.GetOptionalProperty("goldCostAtMax", 0);
        CostAtMaxOverride = properties.GetOptionalProperty("constructionCostAtMaxOverride", Currency.Invalid);
        CostAtMaxOverridePenalty = properties.GetOptionalProperty("constructionCostAtMaxOverridePenalty", 0);
        BuildingRarity = properties.GetProperty<Rarity>("buildingRarity");
        Availability = properties.GetProperty<GridObjectAvailability>("availability");
        IsLimitedBuilding = properties.GetOptionalProperty("isLimitedBuilding", false);
        BuildingCategory = properties.GetOptionalProperty("buildingCategory", BuildingCategory.None);
        _constructionCost = properties.GetPropertyList<Currency>("constructionCost");
        if (_constructionCost.Count == 0) throw new FormatException($"'{properties.FullBaseKey}.constructionCost' needs at least one price.");
        _constructionInstantGold = properties.GetOptionalProperty("constructionInstantGold", 0L);
        _constructionReward = properties.GetOptionalProperty("constructionReward", Currency.Invalid);
        _sellValue = properties.GetOptionalProperty("sellValue", Currency.Invalid);
        UnlockLevels = properties.GetOptionalPropertyList<int>("unlocks");
        MoreForEachIsland = properties.GetOptionalProperty("moreForEachIsland", 0);
    }

    public abstract BuildingType BuildingType { get; }

    /// <summary>Stands still unless somebody near provides it.</summary>
    public virtual Provision Needs => Provision.None;

    /// <summary>What buildings around have from it.</summary>
    public virtual Provision Provides => Provision.None;

    public int ConstructionDurationSeconds { get; }

    public int DemolishDurationSeconds { get; }

    public int ConstructionCranes { get; }

    /// <summary>Works only beside a road. On the water nobody asks for one.</summary>
    public bool CheckForRoad { get; }

    public bool Destructible { get; }

    public string StringReference { get; }

    /// <summary>What a further one costs in gold when the player owns as many as the level allows.</summary>
    public int GoldCostAtMax { get; }

    /// <summary>Takes the place of that gold price where it is given.</summary>
    public Currency CostAtMaxOverride { get; }

    /// <summary>How much dearer each further one is beyond the limit.</summary>
    public int CostAtMaxOverridePenalty { get; }

    public Rarity BuildingRarity { get; }

    public GridObjectAvailability Availability { get; protected set; }

    /// <summary>Beyond the limit none can be had, not even for gold.</summary>
    public bool IsLimitedBuilding { get; }

    public BuildingCategory BuildingCategory { get; }

    public IReadOnlyList<int> UnlockLevels { get; }

    /// <summary>So many more may be owned for each island beyond the first: guests there want shops, too.</summary>
    public int MoreForEachIsland { get; }

    public ILocalizedString LocalizedName => Localization.Key(StringReference);

    /// <summary>In the middle of a sentence: a bench is a bench, but shops, rides and the park's great houses have names.</summary>
    public ILocalizedString NameInSentence => BuildingType is BuildingType.Commercial or BuildingType.Attraction or BuildingType.RollerCoaster or BuildingType.RollerCoasterResearch
        or BuildingType.MovieTheater or BuildingType.BoostLaboratory or BuildingType.OrvaneHq ? LocalizedName : LocalizedName.ToLower(isNoun: true);

    /// <summary>It adorns the park and nothing else: one plants a row of them and goes on.</summary>
    public bool IsTrifle => BuildingType.IsDecoration() && this is not DecorationBuildingProperties { Story: not null };

    /// <summary>A tap on the finished building shows what it is.</summary>
    public virtual bool ShowBuildingPopup => true;

    public bool IsExclusive => Availability == GridObjectAvailability.Nowhere;

    public long ConstructionInstantGoldCost => Currency.Multiply(
        _constructionInstantGold, Multipliers.GetBuildingMultiplier(BuildingType, BuildingAction.StartConstructionInstant, CurrencyType.Gold));

    public Currency ConstructionReward => _constructionReward
        * Multipliers.GetRewardMultiplier(RewardType.BuildingCompleteConstruction, _constructionReward.ToCurrencyType());

    public Currency SellValue => _sellValue * Multipliers.GetMultiplier(MultiplierType.BuildingSellValue);

    protected MultiplierPropertiesHandler Multipliers { get; }

    /// <summary>It needs such a thing or provides it.</summary>
    public bool Concerns(Provision provision) => provision != Provision.None && (provision == Needs || provision == Provides);

    /// <summary>Tiles beyond the building on every side that have something from it.</summary>
    public virtual int GetRange(int level) => 0;

    /// <summary>Further ones cost more; the last price stays.</summary>
    public Currency GetConstructionCost(int numObtainedFromShop)
    {
        var cost = _constructionCost[Math.Clamp(numObtainedFromShop, 0, _constructionCost.Count - 1)];
        return cost * Multipliers.GetBuildingMultiplier(BuildingType, BuildingAction.StartConstruction, cost.ToCurrencyType());
    }

    public VisualRarity GetVisualRarity(bool isLocked = false) => BuildingRarity.ToVisualRarity(isLocked);
}
