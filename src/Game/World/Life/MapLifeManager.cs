/*
 * Runs one endless routine for each type of creature, which waits for a delay, spawns one and
 * starts over. A spawn takes a departed animal from the pool or makes a new one, sets its place,
 * lists it and raises MapLifeSpawnedEvent. Nothing here ends a creature's stay: it lasts until
 * DespawnMapLife or DespawnAll is called, which raise the event and put the animal back into the
 * pool. Calling Expect beforehand fills that pool, so that spawning need not allocate animals.
 */
using System.Collections;
using System.ComponentModel;

namespace Brambleholt.World;

/// <summary>
/// Decides when and where creatures show up that only liven up the island. Whoever shows them says how often they come, and
/// when each is gone.
/// </summary>
public sealed class MapLifeManager(IsometricGrid isometricGrid, Timing timing, RoutineRunner routineRunner, Island island)
{
    /// <summary>The share of the grid's size by which flocks begin and end outside of it.</summary>
    public const float MapExtend = 0.1f;

    private static readonly Direction[] BirdDirections = [Direction.NW, Direction.NE, Direction.SE, Direction.SW];

    /// <summary>
    /// At most one routine for a type, kept because the runner needs the same object to stop it.
    /// </summary>
    private readonly Dictionary<MapLifeAnimalType, IEnumerator> _mapLifeSpawnRoutines = [];
    private readonly List<MapLifeAnimal> _mapLifeAnimals = [];
    /// <summary>
    /// Animals waiting to be used again. Each is either here or in the list above, except between
    /// Welcome and Spawn.
    /// </summary>
    private readonly List<MapLifeAnimal> _departed = [];
    private IslandWaters? _waters;
    private WaterfrontLife? _waterfrontLife;

    public event Action<MapLifeAnimal>? MapLifeSpawnedEvent;

    public event Action<MapLifeAnimal>? MapLifeDespawnedEvent;

    public IslandId IslandId => island.IslandId;

    public IReadOnlyList<MapLifeAnimal> MapLifeAnimals => _mapLifeAnimals;

    /// <summary>
    /// Measured on first use and then kept: distances and sea stay as the grid was at that moment.
    /// </summary>
    public IslandWaters Waters => _waters ??= new IslandWaters(isometricGrid);

    /// <summary>None among ice floes.</summary>
    public WaterfrontLife? WaterfrontLife =>
        island.IslandSetup.Climate == IslandClimate.Icy ? null : _waterfrontLife ??= new WaterfrontLife(Waters, FindGate());

    /// <summary>The coordinates between which flocks fly.</summary>
    public Range<float> MapRange => new(-MapExtend * isometricGrid.Size.U, (1f + MapExtend) * isometricGrid.Size.U);

    /// <summary>So many of a kind may be there at once. They are made now, and none while somebody plays.</summary>
    public void Expect<T>(int count) where T : MapLifeAnimal, new()
    {
        // Counts those present and those departed, and makes only the rest: with 2 about, 1
        // departed and 5 expected, it makes 2.
        for (var known = _mapLifeAnimals.Count(IsOfKind) + _departed.Count(IsOfKind); known < count; known++) _departed.Add(new T());
        var all = _mapLifeAnimals.Count + _departed.Count;
        // Either list may come to hold all of them, so both get the room and moving animals
        // between them need not grow a list.
        _mapLifeAnimals.EnsureCapacity(all);
        _departed.EnsureCapacity(all);

        static bool IsOfKind(MapLifeAnimal animal) => animal is T;
    }

    /// <summary>One creature of the type after another, each after a delay of its own.</summary>
    public void SpawnAfterDelay(MapLifeAnimalType type, Func<double> delay) => StartSpawning(type, new VoidDelayFunc(delay));

    public void SpawnAfterDelayDecoration(MapLifeAnimalType type, Func<int, double> delayFunc) => StartSpawning(type, new DecDelayFunc(delayFunc));

    /// <summary>So many flocks that are on their way already.</summary>
    public void SpawnBirdGroup(int size)
    {
        for (var i = 0; i < size; i++)
        {
            // Anywhere over the island, while a flock from the routine starts outside an edge.
            var point = new GridPoint(Rng.Range(0f, isometricGrid.Size.U), Rng.Range(0f, isometricGrid.Size.V));
            SpawnBird(point, BirdDirections.PickRandom());
        }
    }

    public void DespawnMapLife(MapLifeAnimal animal)
    {
        // Raised before the animal enters the pool, so listeners still see the data of this stay.
        // Only an animal that was listed is pooled, so a second call cannot pool it twice.
        MapLifeDespawnedEvent?.Invoke(animal);
        if (_mapLifeAnimals.Remove(animal)) _departed.Add(animal);
    }

    public void DespawnAll()
    {
        // Listeners must not despawn or spawn from here: changing a list during its foreach makes
        // the loop throw.
        foreach (var animal in _mapLifeAnimals) MapLifeDespawnedEvent?.Invoke(animal);
        _departed.AddRange(_mapLifeAnimals);
        _mapLifeAnimals.Clear();
    }

    public void StopSpawningMapLife(MapLifeAnimalType type)
    {
        // Ends only further arrivals; creatures already there stay until they are despawned.
        if (_mapLifeSpawnRoutines.Remove(type, out var routine)) routineRunner.StopRoutine(routine);
    }

    private static bool IsDecoration(GridTile tile) => tile is DecorationBuilding;

    /// <summary>Where the player begins; islands without a gate have their middle.</summary>
    private GridIndex FindGate() => island.FindBuilding<ZooEntranceBuilding>()?.Area.Index ?? new GridIndex(isometricGrid.Size.U / 2, isometricGrid.Size.V / 2);

    private void StartSpawning(MapLifeAnimalType type, DelayFunc delay)
    {
        // Without this, the old routine would go on beside the new one, and its entry would be
        // overwritten, leaving no way to stop it.
        StopSpawningMapLife(type);
        var routine = SpawnAgainAndAgain(type, delay);
        _mapLifeSpawnRoutines[type] = routine;
        routineRunner.StartRoutine(routine);
    }

    private IEnumerator SpawnAgainAndAgain(MapLifeAnimalType type, DelayFunc delay)
    {
        while (true)
        {
            // Drawn anew for each creature, so a delay that minds decorations follows the number
            // standing at that time.
            var arrival = timing.GameTime + GetDelay(delay);
            // Yields at least once even if the delay is zero or negative; otherwise the endless
            // loop would never hand control back.
            do yield return null;
            while (timing.GameTime < arrival);
            SpawnMapLife(type);
        }
    }

    private double GetDelay(DelayFunc delay) => delay switch
    {
        VoidDelayFunc plain => plain.Delay(),
        DecDelayFunc minding => minding.Delay(island.Buildings.Count(IsDecoration)),
        _ => throw new ArgumentException($"Child of DelayFunc of type {delay.GetType().FullName} not supported."),
    };

    private void SpawnMapLife(MapLifeAnimalType type)
    {
        switch (type)
        {
            case MapLifeAnimalType.AquaticAnimal:
                SpawnAquaticAnimal();
                break;
            case MapLifeAnimalType.Bird:
                SpawnBird();
                break;
            case MapLifeAnimalType.Butterfly:
                SpawnButterfly();
                break;
            // An unknown type shows up only here, after its first delay, not when spawning is
            // started.
            default:
                throw new InvalidEnumArgumentException($"Unrecognised {nameof(MapLifeAnimalType)} of type: {type}");
        }
    }

    /// <summary>Off the shore, so that nothing leaps onto the beach; in a mere puddle, wherever there is water.</summary>
    private void SpawnAquaticAnimal()
    {
        var places = Waters.OpenWater;
        // Open water lies at least two tiles from shore, so a pond one or two tiles wide has none
        // and any water tile serves.
        if (places.Count == 0) places = isometricGrid.SurfaceTypePositions.GetValueOrDefault(SurfaceType.Water, []);
        // Leaves before Welcome, which would otherwise take an animal out of the pool and lose it.
        if (places.Count == 0) return;
        var animal = Welcome<AquaticAnimal>();
        animal.Index = places.PickRandom();
        animal.IsInLake = Waters.IsLake(animal.Index);
        Spawn(animal);
    }

    /// <summary>From just outside one edge, so that it crosses the island.</summary>
    private void SpawnBird()
    {
        var direction = BirdDirections.PickRandom();
        var (near, far) = (MapRange.Minimum, MapRange.Maximum);
        // One coordinate lies on the edge the flock comes from and the other is random. NW lowers
        // u, so it starts at the far end: on a grid 100 tiles wide at 110, and SE at -10.
        var u = direction switch
        {
            Direction.NW => far,
            Direction.SE => near,
            _ => Rng.Range(0f, isometricGrid.Size.U),
        };
        var v = direction switch
        {
            Direction.NE => far,
            Direction.SW => near,
            _ => Rng.Range(0f, isometricGrid.Size.V),
        };
        SpawnBird(new GridPoint(u, v), direction);
    }

    private void SpawnBird(GridPoint point, Direction direction)
    {
        var bird = Welcome<Bird>();
        (bird.Point, bird.Direction, bird.MapRange) = (point, direction, MapRange);
        Spawn(bird);
    }

    private void SpawnButterfly()
    {
        var butterfly = Welcome<Butterfly>();
        butterfly.Point = FindButterflyHome();
        Spawn(butterfly);
    }

    /// <summary>Any decoration, or anywhere.</summary>
    private GridPoint FindButterflyHome()
    {
        var home = new RandomChoice<GridTile>();
        for (var i = 0; i < island.Buildings.Count; i++)
            if (IsDecoration(island.Buildings[i])) home.Offer(island.Buildings[i]);
        // Nothing is picked when the island has no decoration, and a random point takes its place.
        return home.Picked?.Area.Center ?? new GridPoint(Rng.Range(0, isometricGrid.Size.U), Rng.Range(0, isometricGrid.Size.V));
    }

    /// <summary>
    /// Takes the first match, the one of its kind that has waited longest. It still carries the
    /// values of its last stay, so callers must set all its properties before Spawn.
    /// </summary>
    private T Welcome<T>() where T : MapLifeAnimal, new()
    {
        for (var i = 0; i < _departed.Count; i++)
        {
            if (_departed[i] is not T animal) continue;
            _departed.RemoveAt(i);
            return animal;
        }

        return new T();
    }

    private void Spawn(MapLifeAnimal animal)
    {
        // Listed before the event, so that listeners find the animal in MapLifeAnimals.
        _mapLifeAnimals.Add(animal);
        MapLifeSpawnedEvent?.Invoke(animal);
    }
}
