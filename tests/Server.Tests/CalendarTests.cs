namespace Brambleholt.Tests.Server;

public sealed class CalendarTests : IDisposable
{
    private readonly TestPark _park = new();
    private readonly TestFolder _folder = new();
    private readonly ParkServer _server;

    public CalendarTests()
    {
        WebRequest.Transport = new Engine.Host.Data.HttpTransport();
        _server = ParkServer.Start(new ServerSettings("http://127.0.0.1:0", $"Data Source={_folder["data"]};Pooling=False")
        {
            LimitsCalls = false,
            Calendar = _folder["calendar"],
        });
        PublisherAddresses.Use($"server = {_server.Address}");
    }

    public void Dispose()
    {
        using var folder = _folder;
        PublisherAddresses.Use(null);
        _park.Dispose();
        _server.Dispose();
    }

    [Fact]
    public void Without_a_calendar_of_its_own_a_server_knows_the_same_events_as_the_game()
    {
        var own = Identify();
        _park.Restart(TimeSpan.FromMinutes(1.0));
        _park.App.WaitFor(() => _park.Game.EventRoster.EventOrganizers.Count >= own.Length);
        Assert.Equal(own, Identify());
        Assert.NotEmpty(own);
    }

    [Fact]
    public void Whoever_runs_the_server_can_call_events_off_and_the_game_manages_without_him()
    {
        File.WriteAllText(_folder["calendar"], """{ "events": [] }""");
        _park.Restart(TimeSpan.FromMinutes(1.0));
        _park.App.WaitFor(() => _park.Game.EventRoster.EventOrganizers.Count == 0);

        // Nobody answers there: the year that came with the game is on again.
        PublisherAddresses.Use("server = http://127.0.0.1:9");
        _park.Restart(TimeSpan.FromMinutes(1.0));
        _park.App.WaitFor(() => _park.Game.EventRoster.EventOrganizers.Count > 0);
    }

    private string[] Identify() =>
    [
        .. _park.Game.EventRoster.EventOrganizers
            .Select(static organizer => $"{organizer.Identifier} {organizer.Specs.EndDate:s}")
            .Order(StringComparer.Ordinal),
    ];
}
