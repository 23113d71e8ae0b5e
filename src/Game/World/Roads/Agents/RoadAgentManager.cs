namespace Brambleholt.World;

/// <summary>Everybody who is on an island's roads.</summary>
public sealed class RoadAgentManager
{
    private readonly RoadsGrid _roadsGrid;
    private readonly List<RoadAgent> _roadAgents = [];
    private readonly Action<RoadAgent> _onRemoved;

    public RoadAgentManager(RoadsGrid roadsGrid) => (_roadsGrid, _onRemoved) = (roadsGrid, OnRemoved);

    public event Action<RoadAgent>? RoadAgentSpawnedEvent;

    public event Action<RoadAgent>? RoadAgentRemovedEvent;

    public IReadOnlyList<RoadAgent> RoadAgents => _roadAgents;

    /// <summary>Where someone can appear; up to date until the roads are read anew.</summary>
    public IReadOnlyList<GridIndex> GetSpawnableIndices(WalkerType walkerType) => _roadsGrid.GetSpawnableIndices(walkerType);

    /// <summary>False when he finds no place on the roads.</summary>
    /// <param name="among">Where he may appear; anywhere when there are none.</param>
    public bool TrySpawnRoadAgent(RoadAgent roadAgent, IReadOnlyList<GridIndex>? among = null)
    {
        if (!roadAgent.TryMoveToRandomPath(among)) return false;
        roadAgent.RemovedEvent += _onRemoved;
        _roadAgents.Add(roadAgent);
        RoadAgentSpawnedEvent?.Invoke(roadAgent);
        return true;
    }

    private void OnRemoved(RoadAgent roadAgent)
    {
        roadAgent.RemovedEvent -= _onRemoved;
        _roadAgents.Remove(roadAgent);
        RoadAgentRemovedEvent?.Invoke(roadAgent);
    }
}
