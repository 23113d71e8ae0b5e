using System.ComponentModel;
using System.Diagnostics;

namespace Engine.Host;

/// <summary>Other programs on this computer, by the addresses that they open.</summary>
internal static class InstalledPrograms
{
    private const string Applications = "applications/mimeinfo.cache";

    /// <summary>A page or a file, in the program that the player has for it. Some computers have none; the game goes on there.</summary>
    public static void Open(string address)
    {
        try
        {
            Process.Start(new ProcessStartInfo(address) { UseShellExecute = true })?.Dispose();
        }
        catch (Exception exception) when (exception is Win32Exception or FileNotFoundException)
        {
            Log.Warning($"Nothing here opens '{address}': {exception.Message}");
        }
    }

    /// <summary>It only looks: nothing is started for it.</summary>
    public static bool Opens(string scheme)
    {
        if (scheme.Length == 0 || !scheme.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter is '+' or '-' or '.')) return false;
        try
        {
            if (OperatingSystem.IsWindows()) return Microsoft.Win32.Registry.GetValue($@"HKEY_CLASSES_ROOT\{scheme}", "URL Protocol", null) is not null;
            if (!OperatingSystem.IsLinux()) return false;
            var own = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
            return new[] { own, "/usr/local/share", "/usr/share" }.Select(static folder => Path.Combine(folder, Applications)).Where(File.Exists)
                .Any(list => File.ReadLines(list).Any(line => line.StartsWith($"x-scheme-handler/{scheme}=", StringComparison.OrdinalIgnoreCase)));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or System.Security.SecurityException)
        {
            return false;
        }
    }
}
