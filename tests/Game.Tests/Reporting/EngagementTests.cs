/*
 * Checks the playing time told in ov_engagement events. Play lets seconds pass in the park, and
 * Hear returns what was told since the last Hear and empties the list, so the order of the calls
 * matters.
 */
namespace Brambleholt.Tests.Reporting;

public sealed class EngagementTests : IDisposable
{
    private readonly TestPark _park = new();
    private readonly HeardEvents _heard = new();

    public void Dispose()
    {
        _heard.Dispose();
        _park.Dispose();
    }

    [Fact]
    public void Only_time_that_somebody_plays_is_told_and_a_minute_at_most()
    {
        Play(90);
        Assert.Equal([60], Hear());
        App.Focus(false);
        Play(600);
        App.Focus(true);
        Assert.Equal([30], Hear());
        Play(30);
        // The computer sleeps with the game before it.
        _park.App.Device.Advance(TimeSpan.FromHours(8.0));
        Play(30);
        // The 30 seconds before the sleep and the eight hours after them are told as 60 at most.
        // The 30 seconds played since are left for the quit.
        Assert.Equal([60], Hear());
        _park.Model.ApplicationQuit();
        Assert.Equal([30], Hear());
    }

    private void Play(int seconds) => _park.App.Step(1f, seconds);

    private int[] Hear()
    {
        // The event carries milliseconds, rounded here to ten seconds so that a frame more or less
        // does not matter: 59,700 becomes 5.97, then 6, then 60.
        int[] seconds = [.. _heard.All.Where(static told => told.StartsWith("ov_engagement ", StringComparison.Ordinal))
            .Select(static told => (int)Math.Round(int.Parse(told.Split(' ')[1]) / 10_000.0) * 10)];
        _heard.All.Clear();
        return seconds;
    }
}
