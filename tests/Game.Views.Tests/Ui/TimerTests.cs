/*
 * Runs a countdown to its end, starts it again on the same view and checks that the label moves,
 * with and without hiding the node in between.
 */
namespace Brambleholt.Tests.Ui;

public sealed class TimerTests : IDisposable
{
    private readonly HeadlessApp _app = new();

    public void Dispose() => _app.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_countdown_that_has_ended_can_begin_anew(bool wasHidden)
    {
        SampleArt.Register();
        var timer = new DateTimeTimerView { TimerLabel = Kit.Text(FontSize.Size22, TextStyleType.BrownDefault) };
        _app.Root.Add(new Node("Timer", timer, timer.TimerLabel));
        timer.StartTimer(AntiCheatDateTime.UtcNow.AddSeconds(2), useAntiCheatDateTime: true);
        // Four seconds pass on a countdown of two, so it has surely ended before the second start.
        _app.Step(1f, 4);
        if (wasHidden)
        {
            timer.Node.SetActive(false);
            timer.Node.SetActive(true);
        }

        timer.StartTimer(AntiCheatDateTime.UtcNow.AddSeconds(50), useAntiCheatDateTime: true);
        // Taken after the restart, so a label that stands still fails.
        var before = timer.TimerLabel.Text;
        _app.Step(1f, 4);
        Assert.NotEqual(before, timer.TimerLabel.Text);
    }
}
