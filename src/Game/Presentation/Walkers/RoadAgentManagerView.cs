/*
 * Creates a RoadAgentView for each agent whose key has settings. Initialize first shows those
 * already there, at once and in full, then subscribes so that later ones fade in; OnDestroy ends
 * the subscription.
 */
namespace Brambleholt.Presentation;

/// <summary>Gives everybody on an island's paths a view, as they come.</summary>
public sealed class RoadAgentManagerView : Component
{
    private RoadAgentManager? _roadAgentManager;
    private Timing _timing = null!;

    public void Initialize(RoadAgentManager roadAgentManager, Timing timing)
    {
        (_roadAgentManager, _timing) = (roadAgentManager, timing);
        // Goes through a copy, so a change to the manager's collection meanwhile can't break the
        // loop.
        foreach (var agent in roadAgentManager.RoadAgents.ToArray()) Show(agent, arrives: false);
        roadAgentManager.RoadAgentSpawnedEvent += OnSpawned;
    }

    protected override void OnDestroy()
    {
        if (_roadAgentManager is not null) _roadAgentManager.RoadAgentSpawnedEvent -= OnSpawned;
    }

    private void OnSpawned(RoadAgent agent) => Show(agent, arrives: true);

    private void Show(RoadAgent agent, bool arrives)
    {
        var baseKey = ((Walker)agent).WalkerProperties.BaseKey;
        // An agent whose key has no settings gets no view.
        if (RoadAgentAssetCollection.GetAsset(baseKey) is not { } settings) return;
        var view = new RoadAgentView(agent, settings, _timing, arrives);
        Node.Add(new Node($"RoadAgent_{baseKey}", view.Renderer, view));
    }
}
