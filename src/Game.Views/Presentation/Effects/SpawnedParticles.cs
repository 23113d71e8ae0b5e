namespace Brambleholt.Presentation;

/// <summary>A cloud that plays once in the world and is gone.</summary>
public sealed class SpawnedParticles : Component
{
    public required IReadOnlyList<Particles> ParticleSystems { get; init; }

    /// <summary>Puts one at a place of the world and plays it.</summary>
    /// <param name="extent">How much wider than usual it spreads, around something large.</param>
    public static SpawnedParticles Play(
        ParkEffect effect, Node parent, Vector3 position, SortingLayer layer = SortingLayer.Overlay, int sortingOrder = 0, float extent = 1f)
    {
        var node = new Node(effect.ToString());
        var systems = new List<Particles>();
        foreach (var look in ParkEffectAssetCollection.GetAsset(effect) ?? [])
        {
            var particles = new Particles { Look = extent == 1f ? look : look with { Area = look.Area * extent, Burst = (int)(look.Burst * extent) }, PlaysOnEnable = false };
            node.Add(new Node("Particles", particles, new ParticleView { SortingLayer = layer, SortingOrder = sortingOrder }));
            systems.Add(particles);
        }

        var spawned = new SpawnedParticles { ParticleSystems = systems };
        node.Add(spawned);
        parent.Add(node);
        node.Position = position;
        spawned.Play();
        return spawned;
    }

    public void Play()
    {
        var longest = 0f;
        foreach (var particles in ParticleSystems)
        {
            particles.Play();
            longest = Math.Max(longest, particles.LongestRun);
        }

        ActionInvoker.Invoke(this, Node.Destroy, longest);
    }
}
