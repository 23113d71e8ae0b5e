/*
 * Checks which events a park shows when the server has no calendar, has an empty one, or can't be
 * reached. Each case restarts the park and waits until its event roster has the expected size,
 * because the roster is filled while the app runs.
 */
namespace Brambleholt.Tests.Server;

public sealed class CalendarTests : IDisposable
{
    private readonly TestPark _park = new();
    private readonly NamedServer _server = new(static (settings, folder) => settings with { Calendar = folder["calendar"] });

    public void Dispose()
    {
        // Declared first, so the server goes last, after the park that talks to it, and goes even
        // if disposing the park throws.
        using var server = _server;
        _park.Dispose();
    }

    [Fact]
    public void Without_a_calendar_of_its_own_a_server_knows_the_same_events_as_the_game()
    {
        var own = Identify();
        _park.Restart(TimeSpan.FromMinutes(1.0));
        _park.App.WaitFor(() => _park.Game.EventRoster.EventOrganizers.Count >= own.Length);
        Assert.Equal(own, Identify());
        // Without this, two empty lists would pass as equal.
        Assert.NotEmpty(own);
    }

    [Fact]
    public void Whoever_runs_the_server_can_call_events_off_and_the_game_manages_without_him()
    {
        // An empty list is an answer too, and must not be mistaken for a missing one.
        _server.Write("calendar", """{ "events": [] }""");
        _park.Restart(TimeSpan.FromMinutes(1.0));
        _park.App.WaitFor(() => _park.Game.EventRoster.EventOrganizers.Count == 0);

        // Nobody answers there: the year that came with the game is on again.
        PublisherAddresses.Use("server = http://127.0.0.1:9");
        _park.Restart(TimeSpan.FromMinutes(1.0));
        _park.App.WaitFor(() => _park.Game.EventRoster.EventOrganizers.Count > 0);
    }

    /// <summary>
    /// Sorted by ordinal comparison, so that only the events and their end dates count and not
    /// their order in the roster.
    /// </summary>
    private string[] Identify() =>
    [
        .. _park.Game.EventRoster.EventOrganizers
            .Select(static organizer => $"{organizer.Identifier} {organizer.Specs.EndDate:s}")
            .Order(StringComparer.Ordinal),
    ];
}
