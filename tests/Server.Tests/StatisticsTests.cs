/*
 * Follows events from the game to the server's database and checks that consent decides what
 * arrives and what stays there. Tell logs one event of mixed values, stepping the app gives the
 * device time to send, and Read looks straight into the event table. The device can be replaced in
 * mid-test by one built from its saved state, which stands for the next start of the game.
 */
using Microsoft.Data.Sqlite;

namespace Brambleholt.Tests.Server;

public sealed class StatisticsTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    private readonly NamedServer _server = new(static (settings, folder) => settings with { News = folder["news"] }, "statistics = *");
    private StorageDictionary _saved = new();
    private Device _device;

    public StatisticsTests() => _device = new Device(_saved);

    public void Dispose()
    {
        // The server goes last, even if the app's end throws because of a logged error.
        using var server = _server;
        _device.Release();
        _app.Dispose();
    }

    [Fact]
    public void Only_what_happens_after_a_yes_is_sent_and_a_no_is_all_that_the_server_keeps()
    {
        Tell("early");
        Step(seconds: 30);
        Assert.Empty(Read());

        _device.Consent.Answer(ConsentQuestion.Statistics, true);
        Tell("played");
        // Thirty frames between looks move game time by half a second, while the server answers in
        // real time. The event told before the yes must not turn up among the four.
        _app.WaitFor(() => Read().Count == 4, times: 30);
        Assert.Equal(["consent", "device_info", "first_open", "played"], Read().Select(static row => row.Name));
        // JSON has no number for NaN, so it travels as text, and the parameter that is null is
        // left out.
        Assert.Equal("""{"minutes":5,"share":0.5,"first":true,"where":"pond","odds":"NaN"}""", Read()[3].Parameters);
        Assert.Contains(_device.User.InstallId, Read()[3].Player, StringComparison.Ordinal);

        // No frame passes between this event and the no, so it is still waiting when consent ends
        // and must never arrive.
        Tell("unsent");
        _device.Consent.Answer(ConsentQuestion.Statistics, false);
        Tell("late");
        // What was known goes with it.
        _app.WaitFor(() => Read().Count == 1, times: 30);
        Step(seconds: 30);
        // Fourteen characters are exactly {"given":false, so whatever follows in the one remaining
        // row doesn't matter.
        Assert.Equal("""{"given":false""", Assert.Single(Read()).Parameters[..14]);
    }

    [Fact]
    public void Somebody_who_never_agreed_isnt_heard_of()
    {
        // With no yes before it, even the refusal itself isn't sent, unlike the no in the test
        // above.
        _device.Consent.Answer(ConsentQuestion.Statistics, false);
        Tell("refused");
        Step(seconds: 30);
        Assert.Empty(Read());
    }

    [Fact]
    public void What_couldnt_be_sent_waits_for_the_next_game()
    {
        var line = WebRequest.Transport;
        WebRequest.Transport = new DeadLine();
        _device.Consent.Answer(ConsentQuestion.Statistics, true);
        Step(seconds: 60);
        // Saved after a minute without a connection and before the release, so the events can only
        // reach the new device through this storage. The working transport has to be back before
        // that device starts to send.
        _saved = _device.Serialize();
        _device.Release();
        WebRequest.Transport = line;
        _device = new Device(_saved);
        _app.WaitFor(() => Read().Count >= 2, times: 30);
        Assert.Equal("consent", Read()[0].Name);
    }

    [Fact]
    public void A_spoilt_message_is_refused()
    {
        var reply = WebRequest.Send(new WebCall("POST", $"{_server.Address}/events") { Body = [0x82, 0x01, 0x7F, 1], ContentType = "application/octet-stream" });
        _app.WaitFor(() => reply.IsDone, times: 30);
        Assert.Equal(400, reply.ResponseCode);
    }

    private static void Tell(string name) => Analytics.LogEvent(
        name, AnalyticsSinks.Both, new("minutes", 5), new("share", 0.5f), new("first", true),
        new("where", "pond"), new("odds", float.NaN), new("nothing", null));

    private void Step(int seconds) => _app.Step(times: 60 * seconds);

    private List<(string Name, string Parameters, string Player)> Read()
    {
        using var connection = new SqliteConnection(_server.Database);
        connection.Open();
        using var command = connection.CreateCommand();
        // The order of rowid stands for the order of arrival, on which the tests rely when they
        // pick rows by index.
        command.CommandText = "SELECT name, parameters, player FROM event ORDER BY rowid";
        using var reader = command.ExecuteReader();
        var rows = new List<(string, string, string)>();
        while (reader.Read()) rows.Add((reader.GetString(0), reader.GetString(1), reader.GetString(2)));
        return rows;
    }
}
