using System.Diagnostics;
using System.Reflection;

namespace Brambleholt.Tests.Server;

/// <summary>Whoever serves many players keeps them in PostgreSQL. Everything must be the same there.</summary>
public sealed class PostgresTests
{
    /// <summary>Its own user may not be the machine's master, who often runs tests.</summary>
    private const string Start = """
        set -e
        as=; [ "$(id -u)" != 0 ] || { chown nobody "$0"; as="setpriv --reuid=nobody --clear-groups"; }
        cd "$0"
        $as initdb -D "$0/data" -U player --auth=trust -E UTF8 --no-sync >/dev/null
        exec $as postgres -D "$0/data" -k "$0" -c listen_addresses= -c fsync=off
        """;

    [PostgresFact]
    [Trait("Category", "Slow")]
    public void Everything_works_with_postgres_too()
    {
        using var home = new TestFolder();
        var folder = home.Path;
        using var postgres = Process.Start(new ProcessStartInfo("sh", ["-c", Start, folder]) { RedirectStandardError = true })!;
        try
        {
            var number = 0;
            for (var end = Environment.TickCount64 + 60_000; !IsReady($"{folder}/data/postmaster.pid"); Thread.Sleep(20))
                Assert.True(!postgres.HasExited && Environment.TickCount64 < end, "PostgreSQL doesn't start.");
            postgres.BeginErrorReadLine();
            // A schema for each test is as good as a database of its own.
            TestServer.GetDatabase = () =>
            {
                var connection = $"Host={folder};Username=player;Database=postgres;Search Path=test{++number};Pooling=false";
                using var source = Npgsql.NpgsqlDataSource.Create(connection);
                using var command = source.CreateCommand($"CREATE SCHEMA test{number}");
                command.ExecuteNonQuery();
                return connection;
            };
            foreach (var tests in new[] { typeof(AccountTests), typeof(PlayersTests) })
            {
                foreach (var test in tests.GetMethods().Where(static method => method.GetCustomAttribute<FactAttribute>() is not null))
                {
                    using var made = (IDisposable)Activator.CreateInstance(tests)!;
                    test.Invoke(made, []);
                }
            }
        }
        finally
        {
            TestServer.GetDatabase = null;
            postgres.Kill(entireProcessTree: true);
            postgres.WaitForExit();
        }
    }

    /// <summary>Its socket is there a moment before anybody may use it; the last line of this file tells when.</summary>
    private static bool IsReady(string file) => File.Exists(file) && File.ReadAllText(file).Contains("ready", StringComparison.Ordinal);

    private sealed class PostgresFactAttribute : FactAttribute
    {
        public PostgresFactAttribute()
        {
            if (OperatingSystem.IsWindows() || (Environment.GetEnvironmentVariable("PATH") ?? "").Split(':').All(static folder => !File.Exists(Path.Combine(folder, "initdb"))))
                Skip = "PostgreSQL isn't installed here.";
        }
    }
}
