namespace Engine.Core;

public enum LogKind
{
    Message,
    Warning,
    Error,
    Exception,
}

public sealed record LogEntry(LogKind Kind, string Text, Exception? Exception = null);

/// <summary>
/// The one place where the game says what happened. Listeners hear every entry on the thread that wrote it;
/// a listener that fails is skipped, since a log must never be the reason for a crash.
/// </summary>
public static class Log
{
    public static event Action<LogEntry>? Received;

    public static void Message(string text) => Write(new LogEntry(LogKind.Message, text));

    public static void Warning(string text) => Write(new LogEntry(LogKind.Warning, text));

    public static void Error(string text) => Write(new LogEntry(LogKind.Error, text));

    public static void Exception(Exception exception) =>
        Write(new LogEntry(LogKind.Exception, $"{exception.GetType().Name}: {exception.Message}", exception));

    private static void Write(LogEntry entry)
    {
        if (Received is not { } listeners) return;
        foreach (var listener in listeners.GetInvocationList())
        {
            try
            {
                ((Action<LogEntry>)listener)(entry);
            }
            catch (Exception)
            {
                // Reporting it would come straight back here.
            }
        }
    }
}
