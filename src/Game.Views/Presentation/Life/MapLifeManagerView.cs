/*
 * Connects the island's creatures, which MapLifeManager spawns and despawns, with the views that
 * show them. Initialize looks up the island's life, fills the pools, subscribes to the manager's
 * events and then starts the spawning. OnSpawned takes a view from the pool and remembers it by
 * its animal; a view that has finished tells the manager, whose despawn event leads to OnDespawned
 * and back to the pool. OnDestroy undoes the subscriptions and stops the spawning.
 */
namespace Brambleholt.Presentation;

/// <summary>Livens up the island while somebody looks at it: gives every creature its look, and lets it go when it has left.</summary>
public sealed class MapLifeManagerView : Component
{
    private readonly Dictionary<MapLifeAnimal, MapLifeViewBase> _views = [];
    private MapLifeManager? _mapLifeManager;
    private Action<MapLifeAnimal> _letGo = null!;
    private MapLifeObjectManagerView _mapLifeObjectManager = null!;
    private IslandLife _islandLife = null!;
    private Timing _timing = null!;

    public void Initialize(MapLifeManager mapLifeManager, IsometricGridView isometricGridView, Timing timing)
    {
        // An island without an entry gets no creatures. _mapLifeManager then stays null, which
        // OnDestroy checks.
        if (MapLifeViewDataCollection.GetAsset(mapLifeManager.IslandId) is not { } islandLife) return;
        (_mapLifeManager, _islandLife, _timing) = (mapLifeManager, islandLife, timing);
        // One delegate for all views, so that a spawn doesn't have to create its own.
        _letGo = mapLifeManager.DespawnMapLife;
        _mapLifeObjectManager = MapLifeObjectManagerView.Template.New(isometricGridView.Node);
        if (mapLifeManager.WaterfrontLife is { } waterfrontLife)
        {
            var waterfront = new WaterfrontLifeView();
            isometricGridView.Node.Add(new Node("Waterfront", waterfront));
            waterfront.Initialize(waterfrontLife);
        }

        // Has to come before the first spawn, and the subscriptions below before SpawnBirdGroup,
        // or the first flocks could come without a view.
        Prepare(mapLifeManager, islandLife);
        mapLifeManager.MapLifeSpawnedEvent += OnSpawned;
        mapLifeManager.MapLifeDespawnedEvent += OnDespawned;
        mapLifeManager.SpawnAfterDelay(MapLifeAnimalType.AquaticAnimal, () => islandLife.Sea.DelayRange.PickRandom());
        mapLifeManager.SpawnAfterDelay(MapLifeAnimalType.Bird, () => islandLife.Birds.DelayRange.PickRandom());
        mapLifeManager.SpawnBirdGroup(islandLife.Birds.StartAmount);
        mapLifeManager.SpawnAfterDelayDecoration(MapLifeAnimalType.Butterfly, islandLife.Butterflies.GetDelay);
    }

    protected override void OnDestroy()
    {
        if (_mapLifeManager is null) return;
        // Done while OnDespawned is still subscribed, so that the views find their way back to the
        // pool.
        _mapLifeManager.DespawnAll();
        _mapLifeManager.StopSpawningMapLife(MapLifeAnimalType.AquaticAnimal);
        _mapLifeManager.StopSpawningMapLife(MapLifeAnimalType.Bird);
        _mapLifeManager.StopSpawningMapLife(MapLifeAnimalType.Butterfly);
        _mapLifeManager.MapLifeSpawnedEvent -= OnSpawned;
        _mapLifeManager.MapLifeDespawnedEvent -= OnDespawned;
    }

    /// <summary>Creatures come by the second: whoever may be there at once is made before the player looks.</summary>
    private void Prepare(MapLifeManager mapLifeManager, IslandLife islandLife)
    {
        // Sea and lake animals share one pool and one spawn delay, so the larger number is enough
        // and not the sum.
        var aquaticAnimals = Math.Max(islandLife.Sea.MostAtOnce, islandLife.Lakes.MostAtOnce);
        var birds = islandLife.Birds.GetMostAtOnce(mapLifeManager.MapRange);
        // For example 16 seconds of life and 1.2 of fading, with a shortest delay of 1 second:
        // 17.2 rounded up, and one more, makes 19.
        var butterflies = islandLife.Butterflies.MostAtOnce;
        mapLifeManager.Expect<AquaticAnimal>(aquaticAnimals);
        mapLifeManager.Expect<Bird>(birds);
        mapLifeManager.Expect<Butterfly>(butterflies);
        _mapLifeObjectManager.Fill(aquaticAnimals, birds, butterflies);
        _views.EnsureCapacity(aquaticAnimals + birds + butterflies);
    }

    private void OnSpawned(MapLifeAnimal animal)
    {
        var view = _mapLifeObjectManager.Spawn(animal.Type);
        // Matches view and animal together, so a pair that doesn't belong together throws before
        // it is registered.
        _ = (view, animal) switch
        {
            (AquaticAnimalView swimming, AquaticAnimal fish) =>
                swimming.Initialize(_timing, (fish.IsInLake ? _islandLife.Lakes : _islandLife.Sea).SpawnRandom(), fish),
            (BirdFlockView flock, Bird bird) => flock.Initialize(_timing, _islandLife.Birds.SpawnRandom(), bird),
            (ButterflyView fluttering, Butterfly butterfly) => fluttering.Initialize(_timing, _islandLife.Butterflies.SpawnRandom(), butterfly),
            _ => throw new ArgumentException($"Child of MapLifeAnimal of type {animal.GetType().FullName} not supported."),
        };
        // The view doesn't go back to the pool by itself: it asks the manager, so that the animal
        // and its view end together.
        view.MapLifeDespawnedEvent += _letGo;
        _views.Add(animal, view);
    }

    private void OnDespawned(MapLifeAnimal animal)
    {
        if (!_views.Remove(animal, out var view)) return;
        // Otherwise a view used again would hold the handler twice and report its next animal
        // twice.
        view.MapLifeDespawnedEvent -= _letGo;
        _mapLifeObjectManager.Despawn(view);
    }
}
