/*
 * Starts the built programs with bad arguments or without a usable screen and checks what they
 * write to the error stream and how they exit. Both tests read that stream to its end before they
 * wait, so that a full pipe can't block the program.
 */
using System.Diagnostics;

namespace Brambleholt.Tests;

public sealed class CommandLineTests
{
    [Theory]
    [InlineData("Desktop", "Brambleholt", "--size big", "'big' is no size: write it as 1280x720.")]
    [InlineData("Desktop", "Brambleholt", "--script", "--script needs a value.")]
    [InlineData("Desktop", "Brambleholt", "--tiny yes", "There is no option --tiny.")]
    [InlineData("Gallery", "Gallery", "hud --language Elvish", "There is no language 'Elvish': write it as German.")]
    [InlineData("Gallery", "Gallery", "hud --size 12", "'12' is no size: write it as 1280x720.")]
    [InlineData("Gallery", "Gallery", "nothing", "No page or popup is called nothing.")]
    [InlineData("Atelier.Tool", "Atelier.Tool", "sheet lion --scale", "'lion --scale' isn't how it is written.")]
    [InlineData("Economy", "Economy", "evening soon", "'soon' is no number of days.")]
    [InlineData("Server", "Brambleholt.Server", "--port 80", "There is no option --port.")]
    [InlineData("Server", "Brambleholt.Server", "--data", "--data needs a value.")]
    public void A_mistake_is_named_in_one_line(string project, string program, string words, string expected)
    {
        // The words go in as one string, which is split at the spaces: "--size big" arrives as two
        // arguments.
        using var process = Process.Start(new ProcessStartInfo(BuiltProgram.FindProgram(project, program), words) { RedirectStandardError = true })!;
        var said = process.StandardError.ReadToEnd();
        process.WaitForExit();
        // Only the first line counts, so help may follow it; Trim also takes off the carriage
        // return that Windows leaves.
        Assert.Equal(expected, said.Split('\n')[0].Trim());
        Assert.InRange(process.ExitCode, 1, 2);
    }

    /// <summary>The sound device opens at the same time, and isn't to have the last word.</summary>
    [Theory]
    [InlineData(":4711")]
    [InlineData("")]
    public void Who_has_no_screen_reads_why_there_is_no_window(string screen)
    {
        // On other systems this passes without checking anything.
        if (!OperatingSystem.IsLinux()) return;
        using var save = new TestFolder();
        // Which of the two has the last word depends on timing, so one good run would prove
        // little.
        for (var i = 0; i < 3; i++)
        {
            var start = new ProcessStartInfo(BuiltProgram.Game, ["--save", save.Path]) { RedirectStandardError = true };
            start.Environment["DISPLAY"] = screen;
            using var process = Process.Start(start)!;
            var said = process.StandardError.ReadToEnd();
            process.WaitForExit();
            // The message must be a whole line of its own, but other lines may stand before or
            // after it.
            Assert.Contains("No window could be opened: is there a screen, and a graphics driver with OpenGL 3.3?", said.Split('\n'));
            Assert.Equal(1, process.ExitCode);
        }
    }
}
