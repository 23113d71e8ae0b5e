using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Brambleholt.Tests;

/// <summary>Ways to leave that the game doesn't offer: whoever plays finds his park again all the same.</summary>
[Trait("Category", "Window")]
[Trait("Category", "Slow")]
public sealed partial class LeavingTests : IDisposable
{
    private const int Interrupt = 2;
    private const int Terminate = 15;

    private readonly TestFolder _save = new();
    private Process? _game;

    public void Dispose()
    {
        if (_game is { HasExited: false }) _game.Kill();
        _game?.WaitForExit();
        _game?.Dispose();
        _save.Dispose();
    }

    /// <summary>The system shuts down, or somebody presses Ctrl-C where the game was started.</summary>
    [Theory]
    [InlineData(Terminate)]
    [InlineData(Interrupt)]
    public void A_park_is_saved_when_the_system_ends_the_game(int signal)
    {
        if (OperatingSystem.IsWindows()) return;
        // A shell makes whatever it starts in the background deaf to Ctrl-C, and that would be handed on from here to the game.
        _ = SetHandler(Interrupt, 0);
        var game = EnterPark();
        Assert.Equal(0, Send(game.Id, signal));
        Assert.True(game.WaitForExit(TimeSpan.FromMinutes(5)), "The game goes on.");
        Assert.Equal(0, game.ExitCode);
        Assert.NotEmpty(Directory.GetFiles(_save.Path, "Data*"));
    }

    /// <summary>On a virtual screen of its own, which is taken away in the middle of the game.</summary>
    [Fact]
    public void A_park_whose_screen_goes_away_is_saved()
    {
        if (!OperatingSystem.IsLinux() || !File.Exists("/usr/bin/Xvfb")) return;
        using var screen = Process.Start(new ProcessStartInfo("/usr/bin/Xvfb", "-displayfd 1 -screen 0 1280x720x24 -nolisten tcp") { RedirectStandardOutput = true })!;
        var game = EnterPark($":{screen.StandardOutput.ReadLine()}");
        screen.Kill();
        Assert.Contains("The screen is gone", game.StandardError.ReadToEnd());
        game.WaitForExit();
        Assert.NotEmpty(Directory.GetFiles(_save.Path, "Data*"));
    }

    /// <summary>Starts the game and waits until the player stands in his park, which isn't saved yet.</summary>
    private Process EnterPark(string? screen = null)
    {
        var script = _save["stay.drive"];
        File.WriteAllText(script, "wait \"Play\"\ngone Cover\ntap \"Play\"\nwait HUD\nclock ready\nwait 1000");
        var start = new ProcessStartInfo(BuiltProgram.Game, ["--script", script, "--save", _save.Path]) { RedirectStandardOutput = true, RedirectStandardError = true };
        if (screen is not null) start.Environment["DISPLAY"] = screen;
        _game = Process.Start(start)!;
        Assert.StartsWith("ready", _game.StandardOutput.ReadLine() ?? _game.StandardError.ReadToEnd());
        Assert.Empty(Directory.GetFiles(_save.Path, "Data*"));
        return _game;
    }

    [LibraryImport("libc", EntryPoint = "kill")]
    private static partial int Send(int process, int signal);

    [LibraryImport("libc", EntryPoint = "signal")]
    private static partial nint SetHandler(int signal, nint handler);
}
