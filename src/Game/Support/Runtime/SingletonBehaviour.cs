namespace Brambleholt.Support;

/// <summary>
/// A component of which one lives at a time, found through its class. A second one is refused: its node is destroyed and the
/// first stays. It is registered from its creation to its destruction.
/// </summary>
public abstract class SingletonBehaviour<T> : Component where T : SingletonBehaviour<T>
{
    private static T? _instance;

    public static bool IsAvailable => _instance is { Alive: true };

    /// <summary>Null, with a warning, when none lives.</summary>
    public static T? Instance
    {
        get
        {
            if (IsAvailable) return _instance;
            Log.Warning($"Make sure there is one instance of '{typeof(T).Name}' in the current scene.");
            return null;
        }
    }

    protected override void OnCreate()
    {
        if (IsAvailable && _instance != this)
        {
            Log.Error($"Another instance of '{typeof(T).Name}' already exists! This object will be destroyed");
            Node.Destroy();
            return;
        }

        _instance = (T)this;
    }

    protected override void OnDestroy()
    {
        if (_instance == this) _instance = null;
    }
}
