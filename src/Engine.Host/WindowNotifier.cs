using System.ComponentModel;
using System.Diagnostics;
using Raylib_cs;

namespace Engine.Host;

/// <summary>Puts what there is to say into the window's title, where the task bar shows it, and asks the desktop to show it too.</summary>
internal sealed class WindowNotifier : IDisposable
{
    private readonly string _title;
    private bool _isCalling;

    public WindowNotifier(string title)
    {
        _title = title;
        Notifier.Notified += Show;
    }

    /// <summary>Whoever looks at the window again needs no calling.</summary>
    public void Step()
    {
        if (!_isCalling || !App.HasFocus) return;
        _isCalling = false;
        Raylib.SetWindowTitle(_title);
    }

    public void Dispose() => Notifier.Notified -= Show;

    private void Show(string text)
    {
        _isCalling = true;
        Raylib.SetWindowTitle($"\u25CF {text} \u2013 {_title}");
        if (OperatingSystem.IsLinux()) Start("notify-send", "--app-name", _title, _title, text);
        else if (OperatingSystem.IsMacOS()) Start("osascript", "-e", "on run words", "-e", "display notification (item 2 of words) with title (item 1 of words)", "-e", "end run", _title, text);
    }

    /// <summary>Desktops without such a command still have the title.</summary>
    private static void Start(string command, params ReadOnlySpan<string> words)
    {
        var start = new ProcessStartInfo(command) { RedirectStandardError = true, RedirectStandardOutput = true };
        foreach (var word in words) start.ArgumentList.Add(word);
        try
        {
            using var process = Process.Start(start);
        }
        catch (Win32Exception)
        {
            Log.Message($"There is no '{command}' to show notifications with.");
        }
    }
}
