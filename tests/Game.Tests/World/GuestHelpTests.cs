/*
 * Puts a guest of a test park into an angry or tired mood and checks where his help button leads.
 * For anger, Prepare builds the situation that a reason needs and returns the problem for the
 * guest's emotion together with an action that mends it. The test sets the emotion, asks for help,
 * and only then runs the action and steps the app until he is happy. The tests of tiredness place
 * benches themselves, and learn from the camera's scroll event which one was shown.
 */
namespace Brambleholt.Tests.World;

/// <summary>Whatever makes a guest angry can be mended, and the button on his card leads to where.</summary>
public sealed class GuestHelpTests : IDisposable
{
    private readonly TestPark _park = new();
    private readonly GuestWalker _guest;

    public GuestHelpTests()
    {
        // Earned once here, before anything is built, so that cases need no money of their own.
        // Only the needs of a ride are earned later, in Prepare, because their kind and amount are
        // read from the ride.
        _park.Earn(CurrencyType.Cash, 10_000_000);
        _park.Earn(CurrencyType.Gold, 1_000);
        _park.Earn(CurrencyType.Broom, 100);
        _park.Earn(CurrencyType.Water, 100);
        _park.Earn(CurrencyType.Vegetable, 1_000);
        _park.Game.GameState.EarnLevels(9, FlyingCurrenciesData.Default);
        _guest = _park.Island.WalkerSpawnerManager.FindWalker<GuestWalker>()!;
    }

    /// <summary>
    /// Taken from the enum, so a new reason becomes a case by itself. It then fails in Prepare with
    /// "Nobody knows how to mend" until a mend is written for it.
    /// </summary>
    public static TheoryData<WalkerEmotionAngryReason> Reasons => [.. Enum.GetValues<WalkerEmotionAngryReason>().Where(reason => reason != WalkerEmotionAngryReason.None)];

    public void Dispose() => _park.Dispose();

    [Theory]
    [MemberData(nameof(Reasons))]
    public void Help_leads_to_where_it_can_be_mended_and_then_he_is_happy(WalkerEmotionAngryReason reason)
    {
        var (problem, mend) = Prepare(reason);
        _guest.UpdateEmotion(WalkerEmotionType.Angry, problem);
        Assert.NotEmpty(_guest.CurrentEmotion!.CurrentStatus.ToString()!);
        // Help may open a popup or move the camera, depending on the reason, so either counts. The
        // handler must be attached before help is asked for.
        var looks = 0;
        _park.Island.CameraOperator.ScrollToEvent += (_, _, _) => looks++;
        _guest.TryHelpWithProblem();
        Assert.True(_park.Game.PopupManager.TopPopupRequest is not null || looks > 0);
        _park.Game.PopupManager.CloseAllOpenPopups(instant: true);

        mend();
        // The condition has a side effect: whenever it is asked, it also updates the guest by
        // 1.5f, which gives his mood time to change within the limit of 20 seconds.
        _park.App.StepUntil(
            () =>
            {
                _guest.Update(1.5f);
                return _guest.CurrentEmotion!.EmotionType == WalkerEmotionType.Happy;
            },
            seconds: 20f);
    }

    [Fact]
    public void A_tired_guest_is_shown_a_bench_and_the_player_sees_it()
    {
        var bench = _park.Open<DecorationBuilding>("oakBench");
        // Takes the first tile at U - 1 of a road that can hold the bench, so that it stands
        // beside a path. First throws if there is no such tile.
        _park.Island.MoveBuilding(
            bench,
            _park.Island.Roads.Select(static road => road.Area.Index + new GridIndex(-1, 0)).First(index => _park.Island.CanPlaceGridObject(bench.Area with { Index = index }, bench.SurfaceType)),
            isFlipped: false);
        var camera = _park.Island.CameraOperator;
        var shown = new List<GridPoint>();
        camera.ScrollToEvent += (place, _, _) => shown.Add(place);
        _guest.UpdateEmotion(WalkerEmotionType.Tired);
        _guest.TryHelpWithProblem();
        Assert.Empty(shown);
        // Until now the bench counted as in sight, and help left the camera alone. With a Sight
        // that denies everything, the same call has to scroll to the bench.
        camera.Sight = static _ => false;
        _guest.TryHelpWithProblem();
        Assert.Equal([bench.Area.Center], shown);
        Assert.Equal(GuideAnswer.Thanks, _guest.Guide(bench));
    }

    [Fact]
    public void A_bench_to_which_no_path_leads_is_no_help_however_near_it_is()
    {
        var island = _park.Island;
        var roads = island.Roads.Select(static road => road.Area.Index).ToArray();
        var bench = _park.Open<DecorationBuilding>("oakBench");
        // The reachable bench goes to the free tile farthest from the guest, which leaves room for
        // the other one to be nearer.
        Put(bench, roads.Select(static road => road.GetNeighbour(Direction.NW)).Where(IsFree).MaxBy(DistanceToGuest));
        // Looks for a tile near the roads but more than 1 away from each of them, so that a path
        // there joins none. Its north-western neighbour must be free too, since the second bench
        // goes there.
        var lonePath = island.Roads.SelectMany(static road => road.Area.AddRange(4).Indices)
            .Where(tile => IsFree(tile) && IsFree(tile.GetNeighbour(Direction.NW)) && Array.TrueForAll(roads, road => new GridArea(road, GridSize.One).GetDistance(tile) > 1))
            .MinBy(DistanceToGuest);
        island.RoadBuilder.StartProcess(RoadType.Path);
        island.RoadBuilder.CurrentProcess!.PlaceRoad(lonePath, canRotate: true, canRemove: true);
        island.RoadBuilder.CurrentProcess.ApplyRoads();
        var lost = _park.Open<DecorationBuilding>("oakBench");
        Put(lost, lonePath.GetNeighbour(Direction.NW));
        // Guards the set-up: if the cut-off bench were not the nearer one, the result below would
        // prove nothing about reachability.
        Assert.True(DistanceToGuest(lost.Area.Index) < DistanceToGuest(bench.Area.Index));

        GridPoint? shown = null;
        island.CameraOperator.Sight = static _ => false;
        island.CameraOperator.ScrollToEvent += (place, _, _) => shown = place;
        _guest.UpdateEmotion(WalkerEmotionType.Tired);
        _guest.TryHelpWithProblem();
        // Two results in one: the near bench is refused as unreachable, and the camera went to the
        // far one.
        Assert.Equal((GuideAnswer.Unreachable, bench.Area.Center), (_guest.Guide(lost), shown));

        bool IsFree(GridIndex tile) => island.CanPlaceGridObject(new GridArea(tile, GridSize.One), bench.SurfaceType);

        float DistanceToGuest(GridIndex tile) => new GridArea(tile, GridSize.One).Center.DistanceTo(_guest.Position);

        void Put(Building building, GridIndex tile) => island.MoveBuilding(building, tile, isFlipped: false);
    }

    /// <summary>
    /// Builds the trouble at once but only returns the mend, which the caller runs after asking for
    /// help. Reasons that need no habitat return from the first switch; the rest fall through to
    /// the habitat below.
    /// </summary>
    private (WalkerEmotionAngryProblem Problem, Action Mend) Prepare(WalkerEmotionAngryReason reason)
    {
        switch (reason)
        {
            case WalkerEmotionAngryReason.LackOfDecorations:
                return (new(reason), () => _park.Open<Building>("roundBush"));
            case WalkerEmotionAngryReason.LackOfDecorationType:
                return (new(reason, SpecificDecorationType: DecorationType.TrashCan), () => _park.Open<Building>("wickerBin"));
            case WalkerEmotionAngryReason.DirtyPark:
                // Kept in an array, so that the mend cleans the same three roads that are littered
                // here.
                var roads = _park.Island.Roads.Take(3).ToArray();
                foreach (var road in roads) road.TrashSpawnerModule.RequestSpawnTrash();
                return (new(reason), () => Array.ForEach(roads, road => road.TrashSpawnerModule.TryCleanTrash()));
            case WalkerEmotionAngryReason.WitheredFlowers:
                var flowers = _park.Open<SpecialDecorationBuilding>(
                    _park.Game.Properties.BuildingPropertiesList.GetAllBuildingPropertiesOfType<SpecialDecorationBuildingProperties>()
                        .First().BaseKey);
                // 48 steps of 3600 seconds make two days, in which the flowers wither. The mend is
                // then the player's press on them.
                _park.App.Step(3600f, 48);
                return (new(reason), () => flowers.OnPressed());
            case WalkerEmotionAngryReason.DisappointingFacility:
                // The windmill comes first, so that the stand has power and its level is what
                // remains to be mended.
                _park.Open<Building>("windmill");
                var shop = _park.Open<FacilityBuilding>("lemonadeStand");
                return (new(reason, shop), () => shop.UpgradeModule.UpgradeImmediately());
            case WalkerEmotionAngryReason.UnpoweredBuilding:
                // The other way round: the stand is opened now, as an argument, and the windmill
                // only when the mend runs.
                return (new(reason, _park.Open<FacilityBuilding>("lemonadeStand")), () => _park.Open<Building>("windmill"));
            case WalkerEmotionAngryReason.DisappointingAttraction:
                var swing = OpenRide();
                return (new(reason, swing), () => swing.SpecialEffects[0].UpgradeImmediately());
            case WalkerEmotionAngryReason.DirtyAttraction or WalkerEmotionAngryReason.UnmaintainedAttraction or WalkerEmotionAngryReason.BrokenAttraction:
                var ride = OpenRide();
                // Supply uses up the ride's own kind of need, so exactly the required amount is
                // earned beforehand.
                _park.Earn(ride.NeedsModule.CurrentNeedsType, ride.NeedsModule.RequiredNeeds);
                return (new(reason, ride), () => ride.Supply());
            case WalkerEmotionAngryReason.RemovedFavoriteAttraction:
                return Lose(reason, OpenRide());
            case WalkerEmotionAngryReason.RemovedFavoriteFoodFacility or WalkerEmotionAngryReason.RemovedFavoriteDrinksFacility:
                return Lose(reason, _park.Open<Building>(reason == WalkerEmotionAngryReason.RemovedFavoriteFoodFacility ? "appleCart" : "lemonadeStand"));
        }

        // Only reasons about habitats get here. One animal moves in alone, which is what makes it
        // lonely until the mend brings a second.
        var home = _park.Open<HabitatBuilding>("savannaMeadow")!;
        MoveIn("meerkat.adultMale");
        return reason switch
        {
            WalkerEmotionAngryReason.RemovedFavoriteAnimal => Lose(reason, home),
            WalkerEmotionAngryReason.UnprovisionedHabitat => (new(reason, home), () => _park.Open<Building>("keepersHut")),
            WalkerEmotionAngryReason.DisappointingHabitatLonelyAnimal => (new(reason, home), () => MoveIn("meerkat.adultFemale")),
            WalkerEmotionAngryReason.DisappointingHabitatMissingSleepingHut => (new(reason, home), () => MoveIn("woodenShed")),
            WalkerEmotionAngryReason.DisappointingHabitatMissingToy => (new(reason, home), () => MoveIn("rubberBall")),
            WalkerEmotionAngryReason.DisappointingHabitatLackOfDecorations => (new(reason, home), () => MoveIn("tallGrass")),
            WalkerEmotionAngryReason.DisappointingHabitatHungryAnimals => (new(reason, home), () =>
            {
                // The hut is opened before feeding, as it is what provisions a habitat.
                _park.Open<Building>("keepersHut");
                home.Feed();
            }),
            _ => throw new InvalidOperationException($"Nobody knows how to mend {reason}."),
        };

        void MoveIn(string key) => _park.MoveIn(key, home).FinishRevealingObject();
    }

    /// <summary>
    /// Power and the stage upgrade come first, so that callers read the needs and special effects
    /// of the ride as they are afterwards.
    /// </summary>
    private AttractionBuilding OpenRide()
    {
        _park.Open<Building>("windmill");
        var ride = _park.Open<AttractionBuilding>("leafCarousel");
        ride.StagesModule.UpgradeImmediately();
        return ride;
    }

    /// <summary>It lies in the warehouse, and comes back.</summary>
    private (WalkerEmotionAngryProblem Problem, Action Mend) Lose(WalkerEmotionAngryReason reason, Building building)
    {
        // The guest himself makes do with something else at once.
        var favorite = _park.Island.WalkerSpawnerManager.Dependencies.Favorites.Create().Single(kind => kind.LossReason == reason);
        // The order matters: the favourite is chosen while the building stands, and can be missed
        // only once it is gone.
        favorite.Choose();
        // The place is noted before the move, because the mend puts the building back there.
        var (index, warehouse) = (building.Area.Index, _park.Game.WarehouseManager);
        Assert.True(building.TryMoveToWarehouse(warehouse));
        var lost = favorite.TryMiss();
        Assert.IsType<WarehousePopupRequest>(lost!.FindIt(warehouse));
        return (new(reason, Lost: lost), () =>
        {
            // StartBuilding only begins the placement, with the stored building found by its key;
            // FinishProcess below completes it.
            _park.Island.BuildingBuilder.StartBuilding(
                new WarehouseBuildingBuilderRequest(warehouse, warehouse.FindBuilding(building.BaseKey)!, 0),
                index,
                moveCameraToTarget: false);
            _park.Island.BuildingBuilder.FinishProcess();
        });
    }
}
