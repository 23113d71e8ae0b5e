namespace Engine.Host;

/// <summary>Finds out whether a program is there by the addresses that it opens. It only looks: nothing is started for it.</summary>
internal static class InstalledPrograms
{
    private const string Applications = "applications/mimeinfo.cache";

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
