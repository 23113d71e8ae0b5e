namespace Engine.Scenes;

/// <summary>Which scenes there are, which are loaded, and the nodes that outlive them all.</summary>
public static class Stage
{
    private static readonly Dictionary<string, Action<Node>> Builders = [];
    private static readonly List<Scene> LoadedScenes = [];
    private static readonly List<SceneLoad> Loads = [];
    private static Scene? _active;

    public static event Action<Scene>? SceneLoaded;

    /// <summary>In the order in which they were loaded.</summary>
    public static IReadOnlyList<Scene> Loaded => LoadedScenes;

    /// <summary>New things of no particular scene belong here.</summary>
    public static Scene? Active
    {
        get => _active ?? LoadedScenes.FirstOrDefault();
        set => _active = value;
    }

    /// <summary>The tree that stays through every change of scene.</summary>
    public static Node Kept { get; private set; } = Node.AwakeRoot("Kept");

    public static void Register(string name, Action<Node> build) => Builders[name] = build;

    public static Scene? Find(string name) => LoadedScenes.Find(scene => scene.Name == name);

    /// <summary>Loads a scene beside the others. Takes at least a frame; see <see cref="SceneLoad.MayActivate"/>.</summary>
    public static SceneLoad Load(string name)
    {
        if (!Builders.TryGetValue(name, out var build)) throw new ArgumentException($"There is no scene '{name}'.");
        var load = new SceneLoad(name, build);
        Loads.Add(load);
        return load;
    }

    /// <summary>Destroys a scene's tree; done when its components have heard of it.</summary>
    public static Pending<bool> Unload(string name)
    {
        var unload = new Pending<bool>();
        if (Find(name) is not { } scene)
        {
            unload.Complete(false);
            return unload;
        }

        LoadedScenes.Remove(scene);
        if (_active == scene) _active = null;
        scene.Root.Destroy();
        Routines.Start(new Routine(FinishAfterFrame(unload)));
        return unload;
    }

    internal static void Step()
    {
        for (var i = 0; i < Loads.Count; i++) Loads[i].Step();
        Loads.RemoveAll(static load => load.IsDone);
    }

    internal static void Add(Scene scene)
    {
        LoadedScenes.Add(scene);
        Listeners.Tell(SceneLoaded, scene);
    }

    /// <summary>Ends everything, as if nothing had been loaded yet.</summary>
    internal static void Clear()
    {
        foreach (var scene in LoadedScenes.ToArray()) scene.Root.Destroy();
        LoadedScenes.Clear();
        Loads.Clear();
        _active = null;
        Kept.Destroy();
        Lifecycle.FinishDestruction();
        Kept = Node.AwakeRoot("Kept");
        Builders.Clear();
        SceneLoaded = null;
    }

    private static System.Collections.IEnumerator FinishAfterFrame(Pending<bool> unload)
    {
        yield return null;
        unload.Complete(true);
    }
}
