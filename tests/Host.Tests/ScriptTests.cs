/*
 * Plays short scripts in a window with a single button and compares what Play returns with the
 * expected failure, where null means that the script ran to its end. The names that assert can
 * read are registered as probes: count follows the clicks on the button, and hour follows the
 * device's clock.
 */
namespace Brambleholt.Tests;

/// <summary>
/// A failure gives the line, the command as written and the reason. After one tap, count &gt; 1
/// fails with "count is 1". The case with skip 3600 ends at hour 11, so the clock has to start
/// between ten and eleven.
/// </summary>
[Trait("Category", "Window")]
public sealed class ScriptTests
{
    [Theory]
    [InlineData("wait Counter\ntap \"Count\"\ntap Panel/Counter\nassert count = 2", null)]
    [InlineData("drag Counter 100,100 0.1\nassert count = 0", null)]
    [InlineData("drag 100,100 300,100 300,200\npinch 640,360 2\ngone Nothing", null)]
    [InlineData("skip 3600\nassert hour = 11", null)]
    [InlineData("tap Counter\nassert count > 1", "line 2: assert count > 1: count is 1")]
    [InlineData("tap Nowhere", "line 1: tap Nowhere: Nowhere doesn't show")]
    [InlineData("wait \"Never\" 1", "line 1: wait \"Never\" 1: \"Never\" didn't show after 1 s")]
    [InlineData("dance", "line 1: dance: there is no such command; see ./drive --help")]
    [InlineData("tap", "line 1: tap: this isn't how the command is written; see ./drive --help")]
    public void A_script_plays_like_a_player(string script, string? failure)
    {
        using var app = new WindowApp();
        var count = 0;
        // The probe reads the variable whenever it is asked, so an assert sees the clicks made up
        // to then.
        Probes.Add("count", () => count);
        Probes.Add("hour", () => Clock.Device.UtcNow.Hour);
        var camera = app.AddCamera(UiScreens.Instance, 5f);
        var button = new Button();
        button.Clicked += () => count++;
        app.Root.Add(new Node("Touches", new Touches()));
        app.Root.Add(new Node("Panel", new Canvas { Camera = camera }, new CanvasFit())
        {
            // The scripts reach this node in three ways: by a part of its text, by its name and by
            // the path Panel/Counter.
            new Node("Counter", new Label { Text = "Count me" }, button),
        });

        Assert.Equal(failure, app.Play(script));
    }

    [Fact]
    public void Nothing_comes_of_a_clipboard_without_words()
    {
        using var app = new WindowApp();
        Assert.Equal("", TextField.Clipboard.Text);
    }
}
