/*
 * Starts an X server and the game as two processes, kills the server while the game is playing a
 * script, and checks that the game says so, ends and has written files named Data*. The check
 * before the kill finds no such file, so whatever is there at the end came after it.
 */
using System.Diagnostics;

namespace Brambleholt.Tests;

public sealed class LostScreenTests
{
    /// <summary>On a virtual screen of its own, which is taken away in the middle of the game.</summary>
    [Fact]
    [Trait("Category", "Window")]
    [Trait("Category", "Slow")]
    public void A_park_whose_screen_goes_away_is_saved()
    {
        if (!OperatingSystem.IsLinux() || !File.Exists("/usr/bin/Xvfb")) return;
        var save = Directory.CreateTempSubdirectory("Lost");
        var script = Path.Combine(save.FullName, "lost.drive");
        // The long wait at the end keeps the script running, so that the game doesn't end by
        // itself before the screen is killed.
        File.WriteAllText(script, "wait \"Play\"\ngone Cover\ntap \"Play\"\nwait HUD\nclock ready\nwait 1000");
        using var screen = Process.Start(new ProcessStartInfo("/usr/bin/Xvfb", "-displayfd 1 -screen 0 1280x720x24 -nolisten tcp") { RedirectStandardOutput = true })!;
        var start = new ProcessStartInfo(PlayTests.Game, ["--script", script, "--save", save.FullName]) { RedirectStandardOutput = true, RedirectStandardError = true };
        // With -displayfd 1 the server writes the number of the display it took to its standard
        // output. ReadLine blocks until then, so the game starts with a display that exists.
        start.Environment["DISPLAY"] = $":{screen.StandardOutput.ReadLine()}";
        using var game = Process.Start(start)!;
        Assert.StartsWith("ready", game.StandardOutput.ReadLine() ?? game.StandardError.ReadToEnd());
        Assert.Empty(save.GetFiles("Data*"));

        screen.Kill();
        Assert.Contains("The screen is gone", game.StandardError.ReadToEnd());
        game.WaitForExit();
        Assert.NotEmpty(save.GetFiles("Data*"));
        save.Delete(recursive: true);
    }
}
