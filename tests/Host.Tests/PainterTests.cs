/*
 * Checks how Painters treats jobs that a frame needs at once and jobs that may come later, and
 * what becomes of a job that throws. Job wraps an action in a Dot, whose Paint runs that action
 * first, so a test can stall or break the painting from outside.
 */
using Engine.Host.Drawing;

namespace Brambleholt.Tests;

public sealed class PainterTests
{
    [Fact]
    public void What_a_frame_needs_doesnt_wait_for_pictures_that_may_come_later()
    {
        using var painters = new Painters();
        using var gate = new ManualResetEventSlim();
        // Each of these blocks in Paint until the gate is set, so PaintNow can return below only
        // if urgent jobs don't queue behind them.
        for (var i = 0; i < 100; i++) painters.PaintLater(Job(() => gate.Wait(), isUrgent: false));

        var urgent = Enumerable.Range(0, 20).Select(static _ => Job(static () => { }, isUrgent: true)).ToList();
        painters.PaintNow(urgent);
        // The dot is painted as Blank(1, 1), and the finished picture is expected two pixels
        // wider: 1 + 2 = 3.
        Assert.All(urgent, static job => Assert.Equal(3, job.Result!.Width));
        Assert.Null(painters.TakeFinished());
        Assert.Equal(100, painters.Waiting);

        gate.Set();
        // TakeFinished gives null while nothing is ready, so the loop polls until each of the
        // hundred jobs has come out.
        for (var taken = 0; taken < 100;)
            if (painters.TakeFinished() is not null) taken++;
            else Thread.Yield();
        Assert.Equal(0, painters.Waiting);
    }

    [Fact]
    public void A_picture_that_cant_be_painted_is_missing_and_said_once()
    {
        using var painters = new Painters();
        var said = new List<string>();
        void Listen(LogEntry entry) => said.Add(entry.Text);
        Log.Received += Listen;

        // The broken job stands first, so the second one also shows that a failure doesn't stop
        // the rest of the list.
        var jobs = new List<PaintJob> { Job(static () => throw new IOException("no such file"), isUrgent: true), Job(static () => { }, isUrgent: true) };
        painters.PaintNow(jobs);
        Log.Received -= Listen;

        Assert.Null(jobs[0].Result);
        Assert.NotNull(jobs[1].Result);
        Assert.Equal("The picture dot can't be shown: no such file", Assert.Single(said));
    }

    private static PaintJob Job(Action paint, bool isUrgent) => new(new Sprite("dot", Vector2.One, new Dot(paint)), new PaintedEntry(1f), isUrgent);

    private sealed class Dot(Action paint) : SpriteArt
    {
        public override PixelImage Paint(float scale)
        {
            paint();
            return PixelImage.Blank(1, 1);
        }
    }
}
