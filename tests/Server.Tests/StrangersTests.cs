/*
 * Posts raw forms to a server over HTTP, without the game's own client, and judges it by the
 * status codes alone. Each test first calls Start with the settings it is about, then Send, which
 * needs the running server's address. The database is a file in a folder of the test's own.
 */
using System.Net;
using Microsoft.Data.Sqlite;

namespace Brambleholt.Tests.Server;

/// <summary>A server hears from everybody: programs that mean no good, and too many at once.</summary>
public sealed class StrangersTests : IDisposable
{
    private readonly TestFolder _folder = new();
    private readonly HttpClient _client = new();
    /// <summary>
    /// Null until Start. Send relies on it, and Dispose copes with a test that failed earlier.
    /// </summary>
    private ParkServer? _server;

    public void Dispose()
    {
        _client.Dispose();
        _server?.Dispose();
        // Last, because the server's database lies in this folder.
        _folder.Dispose();
    }

    [Theory]
    [InlineData("events")]
    [InlineData("feedback")]
    [InlineData("newsletter")]
    [InlineData("code")]
    public async Task Who_has_no_news_for_players_takes_nothing_from_strangers(string path)
    {
        // The settings give no News, so these paths don't exist here, whatever is posted.
        Start(new ServerSettings("http://127.0.0.1:0", Database));
        Assert.Equal(HttpStatusCode.NotFound, await Send(path, []));
    }

    [Fact]
    public async Task Only_parks_may_be_large()
    {
        Start(new ServerSettings("http://127.0.0.1:0", Database));
        // Ten thousand characters are too many for creating an account. The test below sends about
        // two million to the cloud save and isn't refused for their size.
        KeyValuePair<string, string>[] form = [new("username", new string('x', 10_000))];
        Assert.Equal(HttpStatusCode.BadRequest, await Send("api/brmh2/users/createUserUsernamePassword", form));
    }

    /// <summary>Nothing that he says is read, so it may be whatever it likes.</summary>
    [Fact]
    public async Task Who_makes_sessions_up_is_not_listened_to_and_soon_not_answered()
    {
        Start(new ServerSettings("http://127.0.0.1:0", Database) { LimitsCalls = true });
        KeyValuePair<string, string>[] unreadable = [.. Enumerable.Repeat(new KeyValuePair<string, string>("saveGameBlob", new string('x', 10_000)), 200)];
        // Here 418 is the answer to a caller without a valid session; a call with no session at
        // all gets it too, further down.
        Assert.Equal((HttpStatusCode)418, await Send("api/brmh2/cloudsaving/v4/updateCloudSave", unreadable));
        // A thousand different sessions, all from one address: a limit counted by session would
        // never be reached. One refusal among the replies is enough, as which calls are hit
        // depends on timing.
        var replies = await Task.WhenAll(Enumerable.Range(0, 1000).Select(call => Send("api/brmh2/gamefriends/v1/getFriendsList", [], session: $"Bearer {call}")));
        Assert.Contains(HttpStatusCode.TooManyRequests, replies);
    }

    /// <summary>Five new accounts an hour are for each address, and a stranger can't pretend to have many.</summary>
    [Theory]
    [InlineData("127.0.0.1", HttpStatusCode.OK)]
    [InlineData("192.0.2.1", HttpStatusCode.TooManyRequests)]
    public async Task Behind_a_proxy_that_is_known_each_player_has_his_own_allowance(string proxy, HttpStatusCode sixth)
    {
        // The test itself calls from the loopback address. If that is the known proxy, the
        // forwarded addresses count and six players have an allowance each. If the proxy is
        // another, the header is ignored, all six calls count for one address, and the sixth
        // exceeds the five.
        Start(new ServerSettings("http://127.0.0.1:0", Database) { LimitsCalls = true, Proxy = IPAddress.Parse(proxy) });
        var last = HttpStatusCode.OK;
        for (var player = 1; player <= 6; player++)
            last = await Send("api/brmh2/users/createUserUsernamePassword", [new("username", $"player{player}"), new("password", "secret")], $"198.51.100.{player}");
        Assert.Equal(sixth, last);
    }

    [Fact]
    public async Task While_somebody_writes_questions_are_answered_and_others_are_told_to_come_back()
    {
        Start(new ServerSettings("http://127.0.0.1:0", Database));
        using var other = new SqliteConnection(Database);
        other.Open();
        // Takes SQLite's write lock at once, without any statement, and holds it until the method
        // ends. Reading is still possible, so the first call gets its usual 418, while creating an
        // account has to write and gets 503.
        using var writing = other.BeginTransaction();
        Assert.Equal((HttpStatusCode)418, await Send("api/brmh2/gamefriends/v1/getFriendsList", []));
        Assert.Equal(HttpStatusCode.ServiceUnavailable, await Send("api/brmh2/users/createUserUsernamePassword", [new("username", "marla"), new("password", "secret")]));
    }

    /// <summary>
    /// Without pooling, a closed connection lets go of the file, which would otherwise stay open
    /// when the folder is disposed of.
    /// </summary>
    private string Database => $"Data Source={_folder["data"]};Pooling=False";

    private void Start(ServerSettings settings) => _server = ParkServer.Start(settings);

    private async Task<HttpStatusCode> Send(string path, KeyValuePair<string, string>[] form, string from = "", string session = "")
    {
        using var message = new HttpRequestMessage(HttpMethod.Post, $"{_server!.Address}/{path}") { Content = new FormUrlEncodedContent(form) };
        message.Headers.Add("AuthAPIKey", GameAddress.GameAPIKey);
        // An empty text means that the header is left out, not sent empty.
        if (from.Length > 0) message.Headers.Add("X-Forwarded-For", from);
        if (session.Length > 0) message.Headers.Add("Authorization", session);
        using var reply = await _client.SendAsync(message);
        return reply.StatusCode;
    }
}
