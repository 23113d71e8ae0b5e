namespace Brambleholt.World;

/// <summary>A carousel and the like. Well supplied, it makes the park more famous with each round of rides.</summary>
public sealed class AttractionBuilding : RideBuilding, IGenerateProfit
{
    private const string ProfitKey = "ProfitModule";

    public AttractionBuilding(
        StorageDictionary storage, AttractionBuildingProperties properties, GridTileDependencies services, GridIndex index, GridObjectObtainSource obtainSource)
        : base(storage, properties, services, index, obtainSource)
    {
        ProfitModule = KeepModule(ProfitKey, node => new AttractionProfitBuildingModule(node, this, properties, services)
        {
            Boost = new BoostModule(services, PurchasableBoostBoostingType.AttractionPopularity) { IsWellSupplied = () => NeedsModule.IsFulfilled },
        });
        ProfitModule.ProfitCollectedEvent += OnProfitCollected;
    }

    public event Action<Building, Currencies, bool>? ProfitCollectedEvent;

    public AttractionProfitBuildingModule ProfitModule { get; }

    ProfitBuildingModule IGenerateProfit.ProfitModule => ProfitModule;

    /// <summary>The round is over, the guests have left their seats.</summary>
    private void OnProfitCollected(Currencies profit, bool isCollectedAutomatically)
    {
        Services.GameStats.CurrenciesEarnedStats.CurrenciesEarned(profit, BuildingProperties, ProfitModule.IsStackable);
        Services.GameStats.Deeds.Report(new Deed(DeedType.ProfitCollected, this, profit));
        NeedsModule.ResetNeeds();
        ProfitCollectedEvent?.Invoke(this, profit, isCollectedAutomatically);
    }
}

/// <summary>What a round of rides is worth: more with each stage, and with music and shows.</summary>
public sealed class AttractionProfitBuildingModule(StorageDictionary storage, AttractionBuilding attraction, AttractionBuildingProperties properties, GridTileDependencies services)
    : LevelsProfitBuildingModule(storage, attraction.NeedsModule.TimeGroup, services, properties.Levels)
{
    /// <summary>Where a ride in high spirits earns twice as much, half of it is normal.</summary>
    private readonly bool _isHalved = services.Properties.FeatureFlagProperties.NewPopularityLoopEnabled;

    public override Currencies ProfitPerStack => _isHalved ? (Full * 0.5m)! : Full;

    private Currencies Full => base.ProfitPerStack + new Currency(CurrencyType.Appeal, attraction.EffectsStrength);
}
