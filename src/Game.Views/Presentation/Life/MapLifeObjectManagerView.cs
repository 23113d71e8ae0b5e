/*
 * Holds one pool of views for each kind of creature. Fill makes room before the first spawn, Spawn
 * takes a view out by the animal's type, and Despawn puts it back by the view's own type. Template
 * builds the node with the three pools beneath it.
 */
namespace Brambleholt.Presentation;

/// <summary>Keeps the views of creatures that are gone for those to come.</summary>
public sealed class MapLifeObjectManagerView : Component
{
    private readonly SceneObjectPool<AquaticAnimalView> _aquaticAnimals = new() { Template = MapLifeTemplates.AquaticAnimal };
    private readonly SceneObjectPool<BirdFlockView> _birds = new() { Template = MapLifeTemplates.BirdFlock };
    private readonly SceneObjectPool<ButterflyView> _butterflies = new() { Template = MapLifeTemplates.Butterfly };

    public static readonly Template<MapLifeObjectManagerView> Template = new(static () =>
    {
        var manager = new MapLifeObjectManagerView();
        _ = new Node("MapLife", manager)
        {
            new Node("AquaticAnimals", manager._aquaticAnimals),
            new Node("Birds", manager._birds),
            new Node("Butterflies", manager._butterflies),
        };
        return manager;
    });

    /// <summary>So many of each kind may be there at once.</summary>
    public void Fill(int aquaticAnimals, int birds, int butterflies)
    {
        _aquaticAnimals.Fill(aquaticAnimals);
        _birds.Fill(birds);
        _butterflies.Fill(butterflies);
        // Views are popped with this node and not with the nodes of their pools, so it is this one
        // that must expect the sum of them.
        Node.Expect(aquaticAnimals + birds + butterflies);
    }

    /// <summary>
    /// The view comes without an animal; the caller still has to call its Initialize. An unknown
    /// type throws.
    /// </summary>
    public MapLifeViewBase Spawn(MapLifeAnimalType animalType) => animalType switch
    {
        MapLifeAnimalType.AquaticAnimal => _aquaticAnimals.Pop(Node),
        MapLifeAnimalType.Bird => _birds.Pop(Node),
        MapLifeAnimalType.Butterfly => _butterflies.Pop(Node),
        _ => throw new System.ComponentModel.InvalidEnumArgumentException($"Unrecognised {nameof(MapLifeAnimalType)} of type: {animalType}"),
    };

    public void Despawn(MapLifeViewBase animalView)
    {
        // The view's class alone decides the pool, so a new kind of creature needs a case here as
        // well as in Spawn.
        switch (animalView)
        {
            case AquaticAnimalView aquaticAnimal:
                _aquaticAnimals.Push(aquaticAnimal);
                break;
            case BirdFlockView birds:
                _birds.Push(birds);
                break;
            case ButterflyView butterfly:
                _butterflies.Push(butterfly);
                break;
            default:
                throw new ArgumentException("Invalid animal type.");
        }
    }
}
