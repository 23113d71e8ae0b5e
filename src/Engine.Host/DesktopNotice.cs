/*
 * Shows a notification by starting a command of the desktop: notify-send on Linux, osascript on
 * macOS, PowerShell on Windows. Show picks the command and its local Start runs it without waiting
 * for it to end, so the caller isn't held up while a notice is visible.
 */
using System.ComponentModel;
using System.Diagnostics;

namespace Engine.Host;

/// <summary>Asks the desktop to show something, with what each system has for it.</summary>
internal static class DesktopNotice
{
    /// <summary>
    /// Title and text come from the environment variables that Start sets, so quotes or dollar
    /// signs in them aren't read as script. The sleep keeps the process, and with it the icon,
    /// alive while the balloon shows.
    /// </summary>
    private const string Balloon = """
        Add-Type -AssemblyName System.Windows.Forms, System.Drawing
        $icon = New-Object System.Windows.Forms.NotifyIcon
        $icon.Icon = [System.Drawing.SystemIcons]::Information
        $icon.Visible = $true
        $icon.ShowBalloonTip(10000, $env:NOTICE_TITLE, $env:NOTICE_TEXT, 'None')
        Start-Sleep 10
        $icon.Dispose()
        """;

    public static void Show(string title, string text)
    {
        if (OperatingSystem.IsLinux()) Start("notify-send", "--app-name", title, title, text);
        else if (OperatingSystem.IsMacOS())
            Start(
                "osascript",
                "-e", "on run words",
                "-e", "display notification (item 2 of words) with title (item 1 of words)",
                "-e", "end run",
                title, text);
        else if (OperatingSystem.IsWindows()) Start("powershell", "-NoProfile", "-WindowStyle", "Hidden", "-Command", Balloon);

        // Desktops without such a command still have the window's title.
        void Start(string command, params ReadOnlySpan<string> words)
        {
            // Redirected output keeps the command's own messages out of the game's console.
            var start = new ProcessStartInfo(command) { RedirectStandardError = true, RedirectStandardOutput = true, CreateNoWindow = true };
            foreach (var word in words) start.ArgumentList.Add(word);
            // A text is never part of a command.
            (start.Environment["NOTICE_TITLE"], start.Environment["NOTICE_TEXT"]) = (title, text);
            try
            {
                // Disposing lets go of the handle only; the command itself runs on.
                using var process = Process.Start(start);
            }
            catch (Win32Exception)
            {
                // A command that can't be started costs a line in the log, not the game.
                Log.Message($"There is no '{command}' to show notifications with.");
            }
        }
    }
}
