using System.Diagnostics;

namespace Brambleholt.Tests;

/// <summary>Plays the scripts of tests/Play in the real game, one after another in the same park, each after a night's sleep.</summary>
public sealed class PlayTests
{
    private static readonly string Home = FindHome();

    internal static string Game { get; } = FindProgram("Desktop", "Brambleholt");

    internal static string FindProgram(string project, string name) =>
        Path.Combine(Home, "src", project, "bin", "Release", "net10.0", OperatingSystem.IsWindows() ? $"{name}.exe" : name);

    [Fact]
    [Trait("Category", "Window")]
    [Trait("Category", "Slow")]
    public void A_park_is_played_and_come_back_to()
    {
        using var save = new TestFolder();
        var day = new DateTime(2030, 5, 1, 10, 0, 0, DateTimeKind.Utc);
        foreach (var script in Directory.GetFiles(Path.Combine(Home, "tests", "Play"), "0*.drive").Order())
        {
            Play(script, save.Path, day, "--introduction", "no");
            day += TimeSpan.FromHours(8);
        }
    }

    [Fact]
    [Trait("Category", "Window")]
    [Trait("Category", "Slow")]
    public void Whoever_has_never_played_finds_his_way()
    {
        using var save = new TestFolder();
        Play(Path.Combine(Home, "tests", "Play", "NewPlayer.drive"), save.Path, new DateTime(2030, 5, 1, 10, 0, 0, DateTimeKind.Utc));
    }

    private static void Play(string script, string save, DateTime time, params string[] more)
    {
        using var process = Process.Start(new ProcessStartInfo(Game, ["--script", script, "--save", save, "--time", $"{time:yyyy-MM-ddTHH:mm}", .. more])
        {
            RedirectStandardError = true,
        })!;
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
