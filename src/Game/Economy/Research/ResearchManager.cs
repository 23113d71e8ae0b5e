/*
 * Creates a Research for each entry of the balance data, from the stored section under its
 * Identifier, and saves them by the same identifiers, which therefore have to stay stable and
 * distinct. A change in one of them is passed on as ChangedEvent, which doesn't say which one it
 * was.
 */
namespace Brambleholt.Economy;

/// <summary>The plans of all roller coasters.</summary>
public sealed class ResearchManager : IStorable
{
    private const string ResearchKey = "Research";

    private readonly StorageDictionary _storage;

    public ResearchManager(StorageDictionary storage, IReadOnlyList<ResearchProperties> properties, RoutineRunner routineRunner, GameState gameState)
    {
        _storage = storage;
        var stored = storage.GetStorageDict(ResearchKey);
        Research = [.. properties.Select(item => new Research(stored.GetStorageDict(item.Identifier), item, routineRunner, gameState))];
        // Subscribes after construction, so only later changes are passed on, not the state that
        // was loaded.
        foreach (var research in Research) research.ChangedEvent += () => ChangedEvent?.Invoke();
    }

    public event Action? ChangedEvent;

    public IReadOnlyList<Research> Research { get; }

    /// <summary>None for what can be built without.</summary>
    public Research? GetResearch(BuildingProperties building) => Research.FirstOrDefault(research => research.Properties.Building == building);

    public StorageDictionary Serialize()
    {
        _storage.SetModels(ResearchKey, Research, research => research.Properties.Identifier);
        return _storage;
    }
}
