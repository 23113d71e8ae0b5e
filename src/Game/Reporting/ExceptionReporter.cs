namespace Brambleholt.Reporting;

/// <summary>
/// Reports errors, and ends the run after an exception that nobody caught: a game that goes on after one may spoil a park,
/// and leaving the ordinary way saves it. Developers may want to look around instead.
/// </summary>
public sealed class ExceptionReporter : SingletonBehaviour<ExceptionReporter>
{
    private const double LogCooldownSeconds = 1.0;
    private const string ReportFile = "reports.txt";
    private const int LongestReports = 256 * 1024;
    private const string CrashesInARowKey = "CrashesInARow";
    private const int MostCrashesInARow = 2;

    private readonly Dictionary<string, double> _logCooldowns = [];
    private int _crashesInARow;
    private bool _hasFailed;

    /// <summary>Goes on after an exception.</summary>
    public static bool KeepsRunning { get; set; }

    /// <summary>An exception has ended this run, or is about to.</summary>
    public static bool HasCrashed { get; private set; }

    /// <summary>A caught exception that the game lives with.</summary>
    public static void ReportExceptionWithoutExit(Exception exception)
    {
        Log.Warning($"Handled exception occured: {exception}");
        if (IsAvailable) Instance!.Report("exception", $"Handled exception: {exception.Message}\n{exception.StackTrace}");
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        HasCrashed = false;
        _crashesInARow = PlayerProjectPrefs.GetInt(CrashesInARowKey, 0);
        Log.Received += HandleLog;
    }

    protected override void OnQuit() => PlayerProjectPrefs.SetInt(CrashesInARowKey, _hasFailed ? _crashesInARow + 1 : 0);

    protected override void OnDestroy()
    {
        Log.Received -= HandleLog;
        base.OnDestroy();
    }

    private void HandleLog(LogEntry entry)
    {
        // What is logged on the way out belongs to the same crash.
        if (entry.Kind < LogKind.Error || HasCrashed) return;
        var isCrash = entry.Exception is not null;
        Report(isCrash ? "exception" : "error", entry.Exception?.ToString() ?? $"{entry.Text}\n{Environment.StackTrace}");
        _hasFailed |= isCrash;
        if (!isCrash || KeepsRunning || _crashesInARow >= MostCrashesInARow) return;
        HasCrashed = true;
        MainThreadDispatcher.InvokeOnMainThread(End);
    }

    private static void End()
    {
        try
        {
            Notifier.Notify(Localization.Translate(Localization.Key("notification.crashed")));
        }
        finally
        {
            App.Quit();
        }
    }

    /// <summary>The same text at most once a second: a fault in every frame must not fill the disk.</summary>
    private void Report(string kind, string text)
    {
        lock (_logCooldowns)
        {
            var now = Clock.UnscaledTime;
            if (_logCooldowns.TryGetValue(text, out var last) && now <= last + LogCooldownSeconds) return;
            foreach (var (old, time) in _logCooldowns)
                if (now > time + LogCooldownSeconds) _logCooldowns.Remove(old);
            _logCooldowns[text] = now;
            var metadata = string.Join("\n", LogMetadata.All.Select(pair => $"{pair.Key}: {pair.Value}"));
            var steps = string.Concat(PluginBreadcrumbs.GetBreadcrumbs().Select(static step => $"{step}\n"));
            Analytics.Fault(kind, HidePlayer(text));
            Write($"{AntiCheatDateTime.UtcNow:u} {kind} {OMBGameVersion.Current}\n{text}\n{metadata}\n{steps}{DeviceInfo.Current()}\n\n");
        }
    }

    /// <summary>Paths often hold the name by which somebody is known to his computer.</summary>
    private static string HidePlayer(string text) =>
        Environment.GetFolderPath(Environment.SpecialFolder.UserProfile) is { Length: > 1 } home ? text.Replace(home, "~", StringComparison.OrdinalIgnoreCase) : text;

    private static void Write(string report)
    {
        if (PlayerFolder.Files is not { } files) return;
        try
        {
            var old = files.Exists(ReportFile) ? files.Read(ReportFile) : [];
            var bytes = System.Text.Encoding.UTF8.GetBytes(report);
            files.Write(ReportFile, stream =>
            {
                if (old.Length < LongestReports) stream.Write(old);
                stream.Write(bytes);
            });
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // The log that led here still has it, and an error of its own would lead here again.
            Log.Warning($"The report can't be kept: {exception.Message}");
        }
    }
}
