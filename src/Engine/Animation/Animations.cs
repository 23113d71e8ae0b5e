namespace Engine.Animation;

/// <summary>All state machines and particles that are moved once a frame, after the routines that may have started them.</summary>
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
        for (var i = Machines.Count - 1; i >= 0; i--)
        {
            if (i >= Machines.Count) continue;
            try
            {
                Machines[i].Step(delta);
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
            }
        }

        for (var i = Clouds.Count - 1; i >= 0; i--)
            if (i < Clouds.Count) Clouds[i].Step(delta);
    }

    public static void Clear()
    {
        Machines.Clear();
        Clouds.Clear();
    }
}
