/*
 * Tests how cranes are counted, hired, given to jobs and set free again, in a park that begins
 * with two permanent ones. Several tests hand jobs straight to the CraneManager through the small
 * Job class, while others buy a real stand so that there is work which survives a reload. The
 * popup tests run the callbacks of the hire request by hand.
 */
namespace Brambleholt.Tests.World;

public sealed class CraneTests : IDisposable
{
    private readonly TestPark _park = new();

    public void Dispose() => _park.Dispose();

    private CraneManager Cranes => _park.Game.CraneManager;

    /// <summary>
    /// In the states compared here occupied and available add up to the total, even when available
    /// is negative: 3 + -1 = 2.
    /// </summary>
    private (int Occupied, int Available, int Total) Counts => (Cranes.OccupiedWorkerCount, Cranes.AvailableWorkerCount, Cranes.TotalWorkerCount);

    [Fact]
    public void Hired_cranes_work_first_and_finish_what_they_have_begun()
    {
        var changes = new List<int>();
        Hire(2);
        // Subscribed after hiring, so the list holds departures alone.
        Cranes.TemporaryWorkerCountChangedEvent += (delta, _) => changes.Add(delta);
        Cranes.StartTracking(new Job("tower", 100_000.0, _park), 2);
        Assert.Equal((1, 3, 4), Counts);
        Assert.Equal((1, 1, 0), (Cranes.OccupiedTemporaryWorkerCount, Cranes.AvailableTemporaryWorkerCount, Cranes.OccupiedPermanentWorkerCount));

        // A day later the idle one has left; the other one does so when the tower stands.
        _park.App.Device.Advance(TimeSpan.FromHours(25));
        // Moving the device clock is not enough by itself: the timestamp is refreshed before the
        // steps, so that they see the 25 hours.
        AntiCheatDateTime.RefreshTimestamp();
        _park.App.Step(0.1f, 3);
        Assert.Equal((1, 2, 3), Counts);
        Cranes.FinishTracking("tower");
        Assert.Equal((0, 2, 2), Counts);
        Assert.Equal([-1, -1], changes);
    }

    [Fact]
    public void A_job_may_take_more_than_are_free_but_not_without_any()
    {
        Cranes.StartTracking(new Job("hut", 1000.0, _park), 1);
        // The hut leaves one of two cranes free. The tower wants two and is still accepted, which
        // puts available at -1. The bridge then finds none and is turned down with a logged error.
        Cranes.StartTracking(new Job("tower", 1000.0, _park), 2);
        Assert.Equal((3, -1, 2), Counts);
        Cranes.StartTracking(new Job("bridge", 1000.0, _park), 1);
        Assert.Contains("bridge", Assert.Single(_park.App.TakeErrors()));
    }

    [Fact]
    public void Work_goes_on_with_its_cranes_after_a_start_and_what_is_gone_sets_its_own_free()
    {
        // A Crane in the wallet counts as a permanent one, so 2 + 1 permanent and 1 hired make 4.
        _park.Earn(CurrencyType.Crane, 1);
        Hire(1);
        Cranes.StartTracking(new Job("gone", 100_000.0, _park), 1);
        _park.Buy("lemonadeStand");
        Assert.Equal((2, 2, 4), Counts);
        // After the reload nothing in the park claims the job "gone", so its crane comes free,
        // while the stand under construction keeps one.
        _park.ComeBackAfter(TimeSpan.FromSeconds(1));
        Assert.Equal((1, 3, 4), Counts);
        Assert.Equal(3, Cranes.PermanentWorkerCount);
    }

    [Fact]
    public void An_older_park_keeps_its_cranes_and_has_them_at_work()
    {
        for (var i = 0; i < 2; i++) _park.Buy("lemonadeStand");
        _park.Model.StorageController.Save(SaveContext.ForceSave);
        _park.Model.StopGame();
        var root = _park.Model.StorageController.GameRoot;
        // Taking out both lists and putting two Cranes into the saved wallet gives the save its
        // older shape. On start the two become permanent cranes, 2 + 2 = 4, and their balance
        // drops to 0.
        var node = root.GetStorageDict("CraneManager");
        foreach (var key in (string[])["PermanentWorkerBuildings", "TemporaryWorkerBuildings"]) node.Remove(key);
        var wallet = (Dictionary<string, object?>)((List<object?>)root.GetStorageDict("GameState").InternalDictionary["Wallets"]!)[0]!;
        new StorageDictionary(wallet).GetStorageDict("Balance").Set("Crane", 2L);

        var game = _park.Model.StartGame();
        Assert.Equal((4, 2, 2), (game.CraneManager.PermanentWorkerCount, game.CraneManager.OccupiedWorkerCount, game.CraneManager.AvailableWorkerCount));
        Assert.Equal(0L, game.GameState.Balance.GetValue(CurrencyType.Crane));
    }

    [Fact]
    public void Who_wants_no_further_crane_is_heard()
    {
        var heard = new List<string>();
        Cranes.CraneHireCanceledEvent += () => heard.Add("event");
        // Three are required and the park has two, so the question comes up instead of the work.
        Cranes.CheckCraneAvailable(() => heard.Add("work"), () => heard.Add("cancel"), requiredCraneCount: 3);
        var request = Assert.IsType<CraneHireBuyPopupRequest>(_park.Game.PopupManager.TopPopupRequest);
        request.OnCancel!();
        Assert.Equal(["cancel", "event"], heard);

        Hire(1);
        // The same request is answered a second time; with the third crane hired the work goes
        // ahead.
        request.OnSuccess!();
        Assert.Equal("work", heard[^1]);
    }

    [Theory]
    [InlineData("shop")]
    [InlineData("warehouse")]
    [InlineData("animal")]
    public void Nobody_looks_for_a_place_before_there_is_a_builder(string source)
    {
        var (islands, kind, warehouse) = (_park.Game.IslandsManager, _park.Kind<BuildingProperties>("lemonadeStand"), _park.Game.WarehouseManager);
        _park.Open<HabitatBuilding>("savannaMeadow");
        warehouse.AddBuilding(kind, WarehouseSource.Unknown, GridObjectObtainSource.Reward, showAddedAnimationPling: false);
        // Takes up all free cranes, so the three ways into the search meet the same shortage.
        Cranes.StartTracking(new Job("tower", 1000.0, _park), Cranes.AvailableWorkerCount);
        _park.Game.PopupManager.RequestSinglePopup(GenericPopupRequest.CreateWIPRequest());
        switch (source)
        {
            case "shop":
                _park.Game.BuildingsManager.TryPurchaseBuilding(kind, kind.GetConstructionCost(0), instant: false);
                break;
            case "warehouse":
                islands.LookForPlace(new WarehouseBuildingBuilderRequest(warehouse, warehouse.FindBuilding(kind.BaseKey)!, kind.ConstructionDurationSeconds));
                break;
            default:
                var zebra = _park.Game.Properties.HabitatGridObjectPropertiesList.GetHabitatGridObjectProperties("zebra.adultMale")!;
                islands.LookForPlace(_park.Game.HabitatGridObjectsManager.CreatePurchase(zebra, instant: false));
                break;
        }

        var question = Assert.IsType<CraneHireBuyPopupRequest>(_park.Game.PopupManager.TopPopupRequest);
        // Closed by hand, so that the confirmation can come to the top once a crane is there.
        _park.Game.PopupManager.ClosePopup(question);
        Hire(1);
        question.OnSuccess!();
        Assert.True(_park.Game.PopupManager.TopPopupRequest is BuildConfirmPopupRequest or BuildHabitatObjectConfirmPopupRequest);
    }

    private void Hire(int count)
    {
        // The gold has to cover the hires, as a false from TryHireCrane fails the test.
        _park.Earn(CurrencyType.Gold, 100);
        for (var i = 0; i < count; i++) Assert.True(Cranes.TryHireCrane());
    }

    /// <summary>
    /// A job with a process of the given length and no building behind it. The identifier is what
    /// FinishTracking and the logged error refer to.
    /// </summary>
    private sealed class Job(string identifier, double seconds, TestPark park) : INeedCrane
    {
        public string UniqueIdentifier => identifier;

        public UpspeedableProcess? WorkerProcess { get; } = new(
            park.Game.Timing.GetTimeGroup(DeltaTimeType.Unscaled), park.Game.GameState, park.Game.Properties.GoldCostBucketsProperties.BuildingUpgradeBuckets,
            seconds, CurrenciesSpentReason.SpeedupBuild);

        public CraneJobType JobType => CraneJobType.Building;

        public Building? BuildingInfo => null;

        public ILocalizedString StatusLocalization => Localization.Key("constructing_verb");

        public IslandId IslandId => IslandId.Island01;

        public GridPoint Center => default;
    }
}
