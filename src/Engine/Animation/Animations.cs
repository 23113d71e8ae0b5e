namespace Engine.Animation;

/// <summary>All motions and particles that are moved once a frame, after the routines that may have started them.</summary>
internal static class Animations
{
    private static readonly List<States> Machines = [];
    private static readonly List<Particles> Clouds = [];

    public static void Add(States states) => Machines.Add(states);

    public static void Remove(States states) => Machines.Remove(states);

    public static void Add(Particles particles) => Clouds.Add(particles);

    public static void Remove(Particles particles) => Clouds.Remove(particles);

    public static void Step(float delta)
    {
        Step(Machines, static (machine, delta) => machine.Step(delta), delta);
        Step(Clouds, static (cloud, delta) => cloud.Step(delta), delta);
    }

    public static void Clear()
    {
        Machines.Clear();
        Clouds.Clear();
    }

    /// <summary>Some end, or end others, while they move.</summary>
    private static void Step<T>(List<T> all, Action<T, float> step, float delta)
    {
        for (var i = all.Count - 1; i >= 0; i--)
        {
            if (i >= all.Count) continue;
            try
            {
                step(all[i], delta);
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
            }
        }
    }
}
