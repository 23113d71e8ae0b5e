using System.Diagnostics;

namespace Brambleholt.Tests;

public sealed class LeavingTests
{
    /// <summary>The system shuts down, or somebody presses Ctrl-C where the game was started: that is a way to leave like any other.</summary>
    [Theory]
    [InlineData("TERM")]
    [InlineData("INT")]
    [Trait("Category", "Window")]
    [Trait("Category", "Slow")]
    public void A_park_is_saved_when_the_system_ends_the_game(string signal)
    {
        if (OperatingSystem.IsWindows()) return;
        var save = Directory.CreateTempSubdirectory("Leaving");
        var script = Path.Combine(save.FullName, "stay.drive");
        File.WriteAllText(script, "wait \"Play\"\ngone Cover\ntap \"Play\"\nwait HUD\nclock ready\nwait 1000");
        using var game = Process.Start(new ProcessStartInfo(PlayTests.Game, ["--script", script, "--save", save.FullName]) { RedirectStandardOutput = true })!;
        Assert.StartsWith("ready", game.StandardOutput.ReadLine());
        Assert.Empty(save.GetFiles("Data*"));

        Process.Start("kill", ["-s", signal, $"{game.Id}"]).WaitForExit();
        game.WaitForExit();
        Assert.Equal(0, game.ExitCode);
        Assert.NotEmpty(save.GetFiles("Data*"));
        save.Delete(recursive: true);
    }
}
