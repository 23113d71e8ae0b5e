/*
 * Runs a server on a free port and lets tests talk to it through the game's own client as if calls
 * were synchronous. NewPlayer and SignIn hand out clients, and Ask and Refused step the app until
 * the server has answered, then give the reply or the error code. The server's clock can be moved
 * by Time.
 */
using Engine.Host.Data;

namespace Brambleholt.Tests.Server;

/// <summary>A real server with a database of its own, and players who reach it as the game does.</summary>
public sealed class TestServer : IDisposable
{
    private readonly TestFolder _folder = new();
    private readonly List<NimbalBackendInstance> _players = [];

    public TestServer()
    {
        WebRequest.Transport = new HttpTransport();
        // GetDatabase is static, so once set it holds for all servers started afterwards; without
        // it each gets an SQLite file in its own folder.
        var database = GetDatabase?.Invoke() ?? $"Data Source={_folder["data"]};Pooling=False";
        // Port 0 lets the system choose, so servers can run side by side. Calls aren't limited, as
        // a test may register many players from one address.
        Server = ParkServer.Start(new ServerSettings("http://127.0.0.1:0", database) { LimitsCalls = false, Time = Time });
    }

    /// <summary>Another kind than the usual one.</summary>
    public static Func<string>? GetDatabase { get; set; }

    public HeadlessApp App { get; } = new();

    public ParkServer Server { get; }

    public ShiftedTime Time { get; } = new();

    public NimbalBackendInstance NewPlayer()
    {
        var player = new NimbalBackendInstance(() => Server.Address);
        _players.Add(player);
        return player;
    }

    /// <summary>Somebody who has registered, signed in, and told others his name.</summary>
    public NimbalBackendInstance SignIn(string name, int level = 5)
    {
        var player = NewPlayer();
        // The order matters: the account must exist before signing in, and the profile belongs to
        // whoever is signed in. For "otto" the password is "otto's secret" and the name shown is
        // "OTTO".
        Ask<NimbalBaseAPIResponse>((onSuccess, onError) => player.UsersAPI.RegisterAccountWithUsernamePassword(name, $"{name}'s secret", onSuccess, onError));
        Ask<UserAuthenticateUsernamePasswordResponse>((onSuccess, onError) => player.UsersAPI.Authenticate(name, $"{name}'s secret", onSuccess, onError));
        Ask<NimbalBaseAPIResponse>((onSuccess, onError) => player.GameProfileAPI.UpdateGameProfile(
            name.ToUpperInvariant(), level, new StringDictionaryBuilder(), null, onSuccess, onError));
        return player;
    }

    public T Ask<T>(Action<Action<T>, Action<NimbalErrorResponse>> call) where T : class
    {
        var (reply, error) = Await(call);
        // Await ends only with a reply or an error, so without a reply there is an error to
        // report.
        return reply ?? throw new InvalidOperationException($"The server says {error!.ErrorCode}: {error.ErrorMessage}");
    }

    /// <summary>
    /// A call that succeeds gives OK instead of throwing, so a test that expects a certain refusal
    /// fails on the comparison.
    /// </summary>
    public NimbalAPIResponseCode Refused<T>(Action<Action<T>, Action<NimbalErrorResponse>> call) where T : class => Await(call).Error?.ErrorCode ?? NimbalAPIResponseCode.OK;

    public void Dispose()
    {
        // Disposed of last, after the players are released and the server has let go of its
        // database.
        using var folder = _folder;
        foreach (var player in _players) player.Release();
        Server.Dispose();
        App.Dispose();
    }

    private (T? Reply, NimbalErrorResponse? Error) Await<T>(Action<Action<T>, Action<NimbalErrorResponse>> call) where T : class
    {
        (T? Reply, NimbalErrorResponse? Error) answer = default;
        call(reply => answer.Reply = reply, error => answer.Error = error);
        // A call that brings neither a reply nor an error fails after a minute of real time.
        App.WaitFor(() => answer.Reply is not null || answer.Error is not null);
        return answer;
    }

    /// <summary>The server's time may run ahead.</summary>
    public sealed class ShiftedTime : TimeProvider
    {
        public TimeSpan Ahead { get; set; }

        /// <summary>
        /// Ahead is added at each call, so a change takes effect at once. Only the time of day
        /// moves: timers and timestamps keep their real pace.
        /// </summary>
        public override DateTimeOffset GetUtcNow() => System.GetUtcNow() + Ahead;
    }
}
