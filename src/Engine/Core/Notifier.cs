namespace Engine.Core;

/// <summary>Reaches players who are looking at something else. The host brings the way to do it.</summary>
public static class Notifier
{
    public static event Action<string>? Notified;

    /// <summary>Says something outside the window, which then calls for attention until it has the focus again.</summary>
    public static void Notify(string text) => Notified?.Invoke(text);
}
