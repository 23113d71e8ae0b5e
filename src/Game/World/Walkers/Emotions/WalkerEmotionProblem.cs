/*
 * Measures how far the player has come in mending what made a guest angry, and leads him to the
 * place or popup where he can do it. Find turns the reason for the anger into three things: a
 * count that rises as matters improve, the rise that is needed, and an action that helps. The
 * constructor reads the count once as a starting point, and Done and IsSolved compare it with the
 * count at the moment they are asked. Nothing here is notified of changes, so callers have to ask
 * again.
 */
namespace Brambleholt.World;

/// <summary>Something that the player can mend: a count that has to rise, and what shows him where to begin.</summary>
public sealed class WalkerEmotionProblem(Func<int> progress, int amount, Action helpAction)
{
    /// <summary>Whoever lends a hand wants to see that it helps, however large the park is.</summary>
    private const int MostToDo = 10;

    /// <summary>
    /// Taken at creation, so only what happens afterwards counts. A yes-or-no count has to start at
    /// 0: from 1 it could never rise by the 1 that is needed.
    /// </summary>
    private readonly int _start = progress();

    public int Amount => amount;

    /// <summary>
    /// With a start of 40 and an amount of 5, a count of 43 gives 3, 50 gives 5 and 38 gives 0. It
    /// isn't remembered, so progress shrinks again when the count falls.
    /// </summary>
    public int Done => Math.Clamp(progress() - _start, 0, amount);

    /// <summary>
    /// An amount of 0 is solved from the start.
    /// </summary>
    public bool IsSolved => Done == amount;

    /// <summary>
    /// Only leads the player there; Done moves when the park changes, not through this call.
    /// </summary>
    public void TryHelpWithProblem() => helpAction();

    /// <param name="findGuest">Where he is when the player helps: what lies at his feet comes first.</param>
    public static WalkerEmotionProblem? Find(WalkerEmotionAngryProblem problem, WalkerDependencies dependencies, Func<GridPoint> findGuest)
    {
        var (island, services) = (dependencies.Island, dependencies.Services);
        // A reason whose guard fails, because the building is missing or of another type, goes on
        // to default and gives null unless the problem has a lost favourite.
        switch (problem.AngryReason)
        {
            case WalkerEmotionAngryReason.LackOfDecorations:
                return new WalkerEmotionProblem(CountOf(static tile => tile is DecorationBuilding), 1, () => Open(new ShopPopupRequest(BuildingType.Decoration)));
            case WalkerEmotionAngryReason.LackOfDecorationType:
                // One more decoration of the wanted type solves it, wherever it stands on the
                // island.
                return new WalkerEmotionProblem(
                    CountOf(tile => tile is Building building && GuestWalker.IsDecorationOfType(building, problem.SpecificDecorationType)), 1, ShowDecorationInShop);
            case WalkerEmotionAngryReason.DisappointingFacility when problem.SpecificBuilding is { } shop:
                return new WalkerEmotionProblem(() => shop.Level, 1, () => Show(shop));
            case WalkerEmotionAngryReason.DisappointingAttraction when problem.SpecificBuilding is RideBuilding ride:
                // Two ways to improve are added up, and either will do: a ride at level 2 with one
                // unlocked effect starts at 3, and a new level or a second effect makes it 4.
                return new WalkerEmotionProblem(() => ride.StagesModule.Level + ride.SpecialEffects.Count(static effect => effect.IsUnlocked), 1, () => Show(ride));
            // Three complaints share one measure, the fulfilment of the ride's needs.
            case WalkerEmotionAngryReason.DirtyAttraction or WalkerEmotionAngryReason.UnmaintainedAttraction or WalkerEmotionAngryReason.BrokenAttraction
                when problem.SpecificBuilding is RideBuilding ride:
                return new WalkerEmotionProblem(() => ride.NeedsModule.IsFulfilled ? 1 : 0, 1, () => Care(ride, new SupplyModePopupRequest()));
            // Matches only a building that has a power module; the module is kept, and asked anew
            // each time.
            case WalkerEmotionAngryReason.UnpoweredBuilding when problem.SpecificBuilding is { } building and INeedPower { PowerModule: { } power }:
                return new WalkerEmotionProblem(() => power.IsProvided ? 1 : 0, 1, () => Show(building));
            case WalkerEmotionAngryReason.UnprovisionedHabitat when problem.SpecificBuilding is HabitatBuilding habitat:
                return new WalkerEmotionProblem(() => habitat.ZookeepersModule.IsProvided ? 1 : 0, 1, () => Show(habitat));
            case WalkerEmotionAngryReason.DisappointingHabitatLonelyAnimal when problem.SpecificBuilding is HabitatBuilding habitat:
                return new WalkerEmotionProblem(() => habitat.Grid.TotalAnimals, 1, () => Open(ShopPopupRequest.ForHabitat(habitat, dependencies.IslandsManager.Warehouse)));
            case WalkerEmotionAngryReason.DisappointingHabitatMissingSleepingHut when problem.SpecificBuilding is HabitatBuilding habitat:
                return Furnish(habitat, HabitatObjectType.SleepingHut);
            case WalkerEmotionAngryReason.DisappointingHabitatMissingToy when problem.SpecificBuilding is HabitatBuilding habitat:
                return Furnish(habitat, HabitatObjectType.Toy);
            case WalkerEmotionAngryReason.DisappointingHabitatLackOfDecorations when problem.SpecificBuilding is HabitatBuilding habitat:
                return Furnish(habitat, HabitatObjectType.Decoration);
            case WalkerEmotionAngryReason.DisappointingHabitatHungryAnimals when problem.SpecificBuilding is HabitatBuilding habitat:
                return new WalkerEmotionProblem(() => habitat.NeedsModule.IsFulfilled ? 1 : 0, 1, () => Care(habitat, new FeedModePopupRequest()));
            // Progress counts the litter cleaned, not the litter left, so new litter doesn't undo
            // the player's work. The amount is fixed by what lies about when the problem is
            // created.
            case WalkerEmotionAngryReason.DirtyPark:
                return new WalkerEmotionProblem(
                    () => services.GameStats.IslandsStats.NumberOfTrashCleaned.Value,
                    ShareOf(CountLitter(), dependencies.WalkersProperties.GuestProblemCleanTrashPercentage),
                    () => CareForNearest(island.Roads.Where(static road => road.TrashSpawnerModule.HasTrash), new CleanTrashModePopupRequest()));
            // The count of withered flowers is negated so that it rises as they recover. With 8
            // withered at the start and 5 now, -5 less -8 makes 3 done. Others that wither
            // meanwhile take progress away.
            case WalkerEmotionAngryReason.WitheredFlowers:
                return new WalkerEmotionProblem(
                    () => -CountWithered(),
                    ShareOf(CountWithered(), dependencies.WalkersProperties.GuestProblemWaterFlowersPercentage),
                    () => CareForNearest(island.Buildings.Where(IsWithered), new WaterModePopupRequest()));
            // Lost favourites arrive here, and are solved once the park offers them again.
            default:
                return problem.Lost is { } lost ? new WalkerEmotionProblem(() => lost.IsBack ? 1 : 0, 1, () => Open(lost.FindIt(dependencies.IslandsManager.Warehouse))) : null;
        }

        // Rounds up, so that a small share still asks for something: 7 at a share of 0.3 gives 3,
        // while 50 would give 15 and is cut to 10. A count of 0 gives 0.
        static int ShareOf(int count, float share) => Math.Min(MostToDo, (int)MathF.Ceiling(count * share));

        // Whoever is angry looks at every step whether it is better by now.
        Func<int> CountOf(Func<GridTile, bool> isCounted) => () => island.Buildings.Count(isCounted);

        // Counts only objects of this type inside this habitat. The suggestion is sought when the
        // player asks for help, and without one the shop opens at the tab for habitat objects.
        WalkerEmotionProblem Furnish(HabitatBuilding habitat, HabitatObjectType type) => new(
            () => habitat.Grid.AllHabitatObjects.Count(thing => thing.Properties.ObjectType == type), 1,
            () => Open(habitat.GetSuggestedHabitatObject(type) is { } thing ? ShopPopupRequest.For(thing, habitat) : new ShopPopupRequest(ContentTab.HabitatObjects)));

        // Its card says what it lacks, and helps.
        void Show(Building building) => Care(building, new BuildingPopupRequest(building));

        // With what it takes at hand.
        void Care(IGridObject? place, PopupRequest request)
        {
            if (place is not null) island.CameraOperator.ScrollTo(place.Area);
            Open(request);
        }

        // Small things are seen from near only.
        void CareForNearest(IEnumerable<GridTile> places, PopupRequest request)
        {
            // By the time the player helps, nothing may be left; MinBy then gives null, the camera
            // stays where it is and the popup still opens.
            if (places.MinBy(place => place.Area.Center.DistanceTo(findGuest())) is { } nearest) island.CameraOperator.LookCloselyAt(nearest.Area);
            Open(request);
        }

        // A road counts once, however much lies on it.
        int CountLitter() => island.Roads.Count(road => road.TrashSpawnerModule.HasTrash);

        int CountWithered() => island.Buildings.Count(IsWithered);

        static bool IsWithered(GridTile tile) => tile is SpecialDecorationBuilding { DeteriorationModule.CurrentState: SpecialDecorationState.Deteriorated };

        void ShowDecorationInShop()
        {
            // Takes the first decoration of the wanted type that the shop has; without one, the
            // shop opens at decorations in general.
            var decoration = services.Properties.BuildingPropertiesList.GetBuildings(GridObjectAvailability.Shop, BuildingType.Decoration)
                .FirstOrDefault(kind => kind is DecorationBuildingProperties match && match.DecorationType == problem.SpecificDecorationType);
            Open(decoration is null ? new ShopPopupRequest(BuildingType.Decoration) : new ShopPopupRequest(decoration));
        }

        void Open(PopupRequest request) => services.PopupManager.RequestInActiveSequence(request);
    }
}
