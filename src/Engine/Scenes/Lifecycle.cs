namespace Engine.Scenes;

/// <summary>Who is to be called at which step of a frame.</summary>
internal static class Lifecycle
{
    public static readonly CallList Frames = new(late: false);
    public static readonly CallList LateFrames = new(late: true);
    public static readonly List<Component> ToStart = [];
    public static readonly List<Component> Listeners = [];
    public static readonly Queue<Component> Destroyed = new();

    public static void StartNewcomers()
    {
        // A start may bring further newcomers, which are part of this frame too.
        for (var i = 0; i < ToStart.Count; i++) ToStart[i].Start();
        ToStart.Clear();
    }

    public static void FinishDestruction()
    {
        while (Destroyed.TryDequeue(out var component)) component.FinishDestruction();
    }

    public static void Clear()
    {
        Frames.Clear();
        LateFrames.Clear();
        ToStart.Clear();
        Listeners.Clear();
        Destroyed.Clear();
    }
}
