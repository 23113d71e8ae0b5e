namespace Engine.Core;

/// <summary>What there will be to say when nobody runs the game.</summary>
/// <param name="Seconds">From now.</param>
public sealed record LaterNotice(double Seconds, string Text);

/// <summary>Reaches players who are looking at something else. The host brings the way to do it.</summary>
public static class Notifier
{
    public static event Action<string>? Notified;

    public static event Action<IReadOnlyList<LaterNotice>>? LeftForLater;

    /// <summary>Says something outside the window, which then calls for attention until it has the focus again.</summary>
    public static void Notify(string text) => Notified?.Invoke(text);

    /// <summary>Says it when its time has come, though the program has ended.</summary>
    public static void NotifyLater(IReadOnlyList<LaterNotice> notices) => LeftForLater?.Invoke(notices);

    public static void CancelLater() => LeftForLater?.Invoke([]);
}
