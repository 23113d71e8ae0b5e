namespace Engine.Drawing;

/// <summary>Keeps a frame as a picture file, among the player's own pictures.</summary>
public static class Snapshot
{
    /// <summary>The host puts the real one here: it keeps what this frame shows, and answers with the file's name, or null.</summary>
    public static Action<Action<string?>>? Camera { get; set; }

    /// <summary>Opens such a file with whatever the player looks at pictures with; the host puts the real one here.</summary>
    public static Action<string> Viewer { get; set; } = static _ => { };

    /// <param name="kept">Called when the frame has been drawn.</param>
    public static void Take(Action<string?> kept)
    {
        if (Camera is { } camera) camera(kept);
        else kept(null);
    }
}
