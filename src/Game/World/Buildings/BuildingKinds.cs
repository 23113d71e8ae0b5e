/*
 * Defines three kinds of building on top of the shared Building life cycle: one that earns, one
 * that only carries a type, and one that opens a popup. The earning kind is put together from
 * modules for timing, profit and power, each stored under its own key. Its collected profit comes
 * back through an event of the profit module and goes on from there to the stats, the deeds and
 * its own listeners. With the right boost active, one collection by hand also sets off the others
 * on the island.
 */
namespace Brambleholt.World;

/// <summary>Fills its till, and is improved to fill it faster. A shop without power stands still.</summary>
public sealed class FacilityBuilding : UpgradableBuilding, INeedPower, IGenerateProfit
{
    /// <summary>
    /// These keys name the modules' places in the storage; changing one would lose what is already
    /// saved under it.
    /// </summary>
    private const string TimingKey = "SuspendableTimingModule";
    private const string ProfitKey = "ProfitModule";
    private const string PowerKey = "PowerModule";

    private readonly SuspendableTimingBuildingModule _timingModule;
    private readonly PowerRecord _powerRecord;

    /// <summary>
    /// The order matters: the profit module takes its time group from the timing module, and the
    /// power record needs the finished power module.
    /// </summary>
    public FacilityBuilding(
        StorageDictionary storage, FacilityBuildingProperties properties, GridTileDependencies services, GridIndex index, GridObjectObtainSource obtainSource)
        : base(storage, properties, properties.LevelPropertiesList, services, index, obtainSource)
    {
        _timingModule = KeepModule(TimingKey, node => new SuspendableTimingBuildingModule(
            node, services.EventTimeGroupMultipliers.Get(properties.EventTimeGroupType)));
        ProfitModule = KeepModule(ProfitKey, node => new FacilityLevelsProfitBuildingModule(
            node, _timingModule.GetEventTimeGroup(properties.EventTimeGroupType), services, properties.LevelPropertiesList)
        {
            Boost = new BoostModule(services),
        });
        ProfitModule.ProfitCollectedEvent += OnProfitCollected;
        // Handed over as a function, so the feature flags can be asked again whenever the module
        // calls it.
        PowerModule = KeepModule(PowerKey, node => new PowerBuildingModule(
            node, () => properties.Needs.IsEnabled(services.Properties.FeatureFlagProperties)));
        _powerRecord = new PowerRecord(storage, this, PowerModule, services);
    }

    public event Action<Building, Currencies, bool>? ProfitCollectedEvent;

    public FacilityLevelsProfitBuildingModule ProfitModule { get; }

    /// <summary>
    /// The interface asks for the base type, while the public property keeps the narrower one; C#
    /// needs an explicit implementation for that.
    /// </summary>
    ProfitBuildingModule IGenerateProfit.ProfitModule => ProfitModule;

    public PowerBuildingModule PowerModule { get; }

    public override StorageDictionary Serialize()
    {
        // The record has to write its part before the base class hands out the storage.
        _powerRecord.Save();
        return base.Serialize();
    }

    /// <summary>While tills are that full of joy, one opens all others of the island.</summary>
    private void CollectEverywhere()
    {
        if (Island is null || !Services.PurchasableBoosts.IsActive(PurchasableBoostBoostingType.FacilityProfit)) return;
        // The array is a snapshot, so the loop doesn't depend on the island's list staying
        // unchanged while tills are opened.
        foreach (var other in Island.FindBuildings<FacilityBuilding>().ToArray()) other.ProfitModule.TryCollectProfit(isCollectedAutomatically: true);
    }

    private void OnProfitCollected(Currencies profit, bool isCollectedAutomatically)
    {
        // Automatic collections stop here. Without this check, shop A would open shop B, B would
        // open A again, and so on.
        if (!isCollectedAutomatically) CollectEverywhere();
        Services.GameStats.CurrenciesEarnedStats.CurrenciesEarned(profit, BuildingProperties, ProfitModule.IsStackable);
        Services.GameStats.Deeds.Report(new Deed(DeedType.ProfitCollected, this, profit));
        // Counts only for a building whose clamped boost is above 0.
        CountBoostedProfit(profit, ProfitModule.IsStackable);
        ProfitCollectedEvent?.Invoke(this, profit, isCollectedAutomatically);
    }
}

/// <summary>Is there to be looked at.</summary>
public class DecorationBuilding(
    StorageDictionary storage, DecorationBuildingProperties properties, GridTileDependencies services, GridIndex index, GridObjectObtainSource obtainSource)
    : Building(storage, properties, services, index, obtainSource)
{
    public DecorationType DecorationType => properties.DecorationType;
}

/// <summary>Shows films of the park, for whoever comes by a path.</summary>
public sealed class MovieTheaterBuilding : Building
{
    public MovieTheaterBuilding(
        StorageDictionary storage, MovieTheaterBuildingProperties properties, GridTileDependencies services, GridIndex index, GridObjectObtainSource obtainSource)
        : base(storage, properties, services, index, obtainSource) => AddModule(new ProgrammeModule(this, services.PopupManager));

    private sealed class ProgrammeModule(Building building, PopupManager popupManager) : IBuildingInputModule
    {
        public BuildingInputPriority Priority => BuildingInputPriority.BuildingPopup;

        public bool OnPressed()
        {
            // False leaves the tap unhandled by this module, so no films are offered before the
            // building is opened or while it is being demolished.
            if (!building.IsActive) return false;
            popupManager.RequestSinglePopup(new MovieTheaterPopupRequest());
            return true;
        }
    }
}
