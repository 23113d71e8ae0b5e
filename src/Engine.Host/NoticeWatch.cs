using System.Diagnostics;
using System.Globalization;

namespace Engine.Host;

/// <summary>
/// Waits in the game's place: a small process without a window shows each notice when its time has come. It ends with the last one,
/// or as soon as its list is gone, which the next start of the game takes away.
/// </summary>
public sealed class NoticeWatch : IDisposable
{
    /// <summary>What the program is called with to be such a process; the list's file follows.</summary>
    public const string Option = "--notices";

    private static readonly TimeSpan LookEvery = TimeSpan.FromSeconds(5);

    private readonly string _file;

    public NoticeWatch(string file)
    {
        _file = file;
        Notifier.LeftForLater += Leave;
    }

    /// <returns>When there is nothing more to wait for.</returns>
    public static void Run(string file, string title)
    {
        if (Read(file) is not { } list) return;
        foreach (var line in list.Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            if (line.Split('\t', 2) is not [var time, var text] || !DateTime.TryParse(time, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal, out var due)) continue;
            while (DateTime.UtcNow is var now && now < due)
            {
                Thread.Sleep(due - now < LookEvery ? due - now : LookEvery);
                if (Read(file) != list) return;
            }

            DesktopNotice.Show(title, text);
        }

        Forget(file);
    }

    public void Dispose() => Notifier.LeftForLater -= Leave;

    private static string? Read(string file)
    {
        try
        {
            return File.ReadAllText(file);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>Whatever stays goes with the next start of the game.</summary>
    private static void Forget(string file)
    {
        try
        {
            File.Delete(file);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Message($"{file} stays: {exception.Message}");
        }
    }

    private void Leave(IReadOnlyList<LaterNotice> notices)
    {
        try
        {
            File.Delete(_file);
            if (notices.Count == 0) return;
            var now = DateTime.UtcNow;
            File.WriteAllLines(_file, notices.OrderBy(static notice => notice.Seconds).Select(notice =>
                $"{now.AddSeconds(notice.Seconds).ToString("O", CultureInfo.InvariantCulture)}\t{notice.Text.ReplaceLineEndings(" ")}"));
            Wait();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or System.ComponentModel.Win32Exception)
        {
            Log.Warning($"Nobody will call the player: {exception.Message}");
        }
    }

    private void Wait()
    {
        if (Environment.ProcessPath is not { } program) return;
        var start = new ProcessStartInfo(program) { CreateNoWindow = true, WorkingDirectory = Path.GetTempPath() };
        // Started by the tool that runs all programs, the program itself is its first word.
        if (Path.GetFileNameWithoutExtension(program) == "dotnet") start.ArgumentList.Add(Path.GetFullPath(Environment.GetCommandLineArgs()[0]));
        start.ArgumentList.Add(Option);
        start.ArgumentList.Add(_file);
        using var process = Process.Start(start);
    }
}
