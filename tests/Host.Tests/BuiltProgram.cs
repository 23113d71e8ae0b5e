/*
 * Finds the built programs from the folder of the solution and plays scripts with the game. Play
 * blocks until the game ends and fails the test with its error output when the exit code isn't 0.
 */
using System.Diagnostics;

namespace Brambleholt.Tests;

/// <summary>The programs that were built beside these tests, started as a player would.</summary>
internal static class BuiltProgram
{
    /// <summary>
    /// Must stay above Game: static initializers run in the order of the text, and FindProgram
    /// needs this folder.
    /// </summary>
    internal static readonly string Home = FindHome();

    internal static string Game { get; } = FindProgram("Desktop", "Brambleholt");

    internal static string FindProgram(string project, string name) =>
        Path.Combine(Home, "src", project, "bin", "Release", "net10.0", OperatingSystem.IsWindows() ? $"{name}.exe" : name);

    internal static void Play(string script, string save, DateTime time, params string[] more)
    {
        using var process = Process.Start(new ProcessStartInfo(Game, ["--script", script, "--save", save, "--time", $"{time:yyyy-MM-ddTHH:mm}", .. more])
        {
            RedirectStandardError = true,
        })!;
        // Read before waiting, as a full pipe would otherwise stop the game and the wait would
        // never end.
        var errors = process.StandardError.ReadToEnd();
        process.WaitForExit();
        Assert.True(process.ExitCode == 0, $"{Path.GetFileName(script)}: {errors}");
    }

    private static string FindHome()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Brambleholt.slnx"))) folder = Path.GetDirectoryName(folder)!;
        return folder;
    }
}
