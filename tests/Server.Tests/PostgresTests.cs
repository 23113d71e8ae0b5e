/*
 * Starts a PostgreSQL of its own in a temporary folder and lets the server's tests run on it. One
 * test repeats the facts of AccountTests and PlayersTests, the other has two servers share one
 * database and asks both at once. Both work by setting TestServer.GetDatabase, which is static and
 * thus seen by the whole process; it is set back in finally, before the database behind it is
 * stopped.
 */
using System.Diagnostics;
using System.Reflection;

namespace Brambleholt.Tests.Server;

/// <summary>Whoever serves many players keeps them in PostgreSQL. Everything must be the same there.</summary>
public sealed class PostgresTests
{
    [PostgresFact]
    [Trait("Category", "Slow")]
    public void Everything_works_with_postgres_too()
    {
        using var postgres = new Postgres();
        // Handed over as a method, so a new schema is made whenever it is called. The other test
        // returns one fixed connection instead, because there both servers must meet in the same
        // data.
        TestServer.GetDatabase = postgres.NewDatabase;
        try
        {
            foreach (var tests in new[] { typeof(AccountTests), typeof(PlayersTests) })
            {
                foreach (var test in tests.GetMethods().Where(static method => method.GetCustomAttribute<FactAttribute>() is not null))
                {
                    // The runner isn't involved here, so this loop makes and disposes of an
                    // instance for each test itself. A test class listed above needs a constructor
                    // without parameters and must be IDisposable.
                    using var made = (IDisposable)Activator.CreateInstance(tests)!;
                    test.Invoke(made, []);
                }
            }
        }
        finally
        {
            TestServer.GetDatabase = null;
        }
    }

    [PostgresFact]
    [Trait("Category", "Slow")]
    public void Two_servers_on_one_database_make_one_friendship_and_one_gift_of_many_at_once()
    {
        using var postgres = new Postgres();
        var database = postgres.NewDatabase();
        TestServer.GetDatabase = () => database;
        try
        {
            using var server = new TestServer();
            using var second = ParkServer.Start(new ServerSettings("http://127.0.0.1:0", database) { LimitsCalls = false });
            // Whether two requests really collide is a matter of chance, so there are 15 rounds,
            // with new players in each.
            for (var round = 0; round < 15; round++) Meet(server, second, round);
        }
        finally
        {
            TestServer.GetDatabase = null;
        }
    }

    private static void Meet(TestServer server, ParkServer second, int round)
    {
        var (marla, otto) = (server.SignIn($"Marla{round}"), server.SignIn($"Otto{round}"));
        var (marlaToo, ottoToo) = (SignInToo("Marla"), SignInToo("Otto"));
        var (marlasId, ottosId) = (marla.Credentials.Account!.UserId, otto.Credentials.Account!.UserId);

        var answers = new List<bool>();
        // Both requests leave before either answer is awaited, one through each server. Which of
        // them succeeds doesn't matter, only that a single friendship comes of it.
        marla.GameFriendsAPI.SendFriendRequestToUserId(ottosId, _ => answers.Add(true), _ => answers.Add(false));
        ottoToo.GameFriendsAPI.SendFriendRequestToUserId(marlasId, _ => answers.Add(true), _ => answers.Add(false));
        server.App.WaitFor(() => answers.Count == 2);
        foreach (var player in new[] { marla, otto })
            Assert.Equal(EGameFriendStatus.Friends, Assert.Single(server.Ask<GetGameFriendsListResponse>(player.GameFriendsAPI.GetFriendsList).Friends).FriendStatus);

        answers.Clear();
        // Ten gifts go through each server, all from Marla's one account. Exactly one may be
        // reported as sent, and Otto must find exactly one.
        for (var i = 0; i < 20; i++)
            (i % 2 == 0 ? marla : marlaToo).GameFriendsAPI.SendGiftToUserId(ottosId, "ResearchToken", 3600, _ => answers.Add(true), _ => answers.Add(false));
        server.App.WaitFor(() => answers.Count == 20);
        Assert.Single(answers, static isSent => isSent);
        Assert.Single(server.Ask<GetGameFriendsListResponse>(otto.GameFriendsAPI.GetFriendsList).Friends[0].Gifts);
        marlaToo.Release();
        ottoToo.Release();

        // Signs in to the existing account at the second server. The password has to be the one
        // with which TestServer.SignIn registered it.
        NimbalBackendInstance SignInToo(string name)
        {
            var player = new NimbalBackendInstance(() => second.Address);
            server.Ask<UserAuthenticateUsernamePasswordResponse>((onSuccess, onError) =>
                player.UsersAPI.Authenticate($"{name}{round}", $"{name}{round}'s secret", onSuccess, onError));
            return player;
        }
    }

    /// <summary>A server of its own, in a folder that goes with it.</summary>
    private sealed class Postgres : IDisposable
    {
        /// <summary>Its own user may not be the machine's master, who often runs tests.</summary>
        private const string Start = """
            set -e
            as=; [ "$(id -u)" != 0 ] || { chown nobody "$0"; as="setpriv --reuid=nobody --clear-groups"; }
            cd "$0"
            $as initdb -D "$0/data" -U player --auth=trust -E UTF8 --no-sync >/dev/null
            exec $as postgres -D "$0/data" -k "$0" -c listen_addresses= -c fsync=off
            """;

        private readonly TestFolder _home = new();
        private readonly Process _process;
        private int _databases;

        public Postgres()
        {
            // The argument after the script becomes its $0, the folder for data and socket. The
            // script ends in exec, so no shell stays behind between this process and the database.
            _process = Process.Start(new ProcessStartInfo("sh", ["-c", Start, _home.Path]) { RedirectStandardError = true })!;
            for (var end = Environment.TickCount64 + 60_000; !IsReady($"{_home.Path}/data/postmaster.pid"); Thread.Sleep(20))
            {
                // Goes on polling while the process lives and its 60 seconds aren't over.
                if (!_process.HasExited && Environment.TickCount64 < end) continue;
                // A constructor that throws gives the caller nothing to dispose of, so it cleans
                // up itself.
                Dispose();
                Assert.Fail("PostgreSQL doesn't start.");
            }

            // The redirected error output has to be read, or a full pipe would bring the database
            // to a halt.
            _process.BeginErrorReadLine();
        }

        /// <summary>A schema for each test is as good as a database of its own.</summary>
        public string NewDatabase()
        {
            // The counter goes up first, so the schemas are test1, test2 and so on. A folder as
            // host means the Unix socket in it.
            var connection = $"Host={_home.Path};Username=player;Database=postgres;Search Path=test{++_databases};Pooling=false";
            using var source = Npgsql.NpgsqlDataSource.Create(connection);
            using var command = source.CreateCommand($"CREATE SCHEMA test{_databases}");
            command.ExecuteNonQuery();
            return connection;
        }

        public void Dispose()
        {
            // The processes must be gone before their folder is deleted.
            _process.Kill(entireProcessTree: true);
            _process.WaitForExit();
            _process.Dispose();
            _home.Dispose();
        }

        /// <summary>Its socket is there a moment before anybody may use it; the last line of this file tells when.</summary>
        private static bool IsReady(string file) => File.Exists(file) && File.ReadAllText(file).Contains("ready", StringComparison.Ordinal);
    }

    private sealed class PostgresFactAttribute : FactAttribute
    {
        public PostgresFactAttribute()
        {
            // Looks for initdb in the folders of PATH; a reason in Skip makes xUnit leave the test
            // out.
            if (OperatingSystem.IsWindows() || (Environment.GetEnvironmentVariable("PATH") ?? "").Split(':').All(static folder => !File.Exists(Path.Combine(folder, "initdb"))))
                Skip = "PostgreSQL isn't installed here.";
        }
    }
}
