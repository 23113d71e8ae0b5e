using System.Data.Common;
using System.Globalization;
using Microsoft.Data.Sqlite;
using Npgsql;

namespace Brambleholt.Server.Storage;

/// <summary>Where everything is kept: a file of SQLite, or PostgreSQL if the connection names a host. Both understand the same words.</summary>
public sealed class Database : IDisposable
{
    private readonly DbDataSource _source;
    private readonly bool _isPostgres;

    /// <param name="connection">As the two databases write it: "Data Source=…" or "Host=…".</param>
    public Database(string connection)
    {
        _isPostgres = connection.Contains("Host=", StringComparison.OrdinalIgnoreCase);
        _source = _isPostgres
            ? NpgsqlDataSource.Create(connection)
            : SqliteFactory.Instance.CreateDataSource(new SqliteConnectionStringBuilder(connection) { ForeignKeys = true, DefaultTimeout = 5 }.ConnectionString);
        Prepare();
    }

    /// <summary>One piece of work: all of it is kept, or nothing.</summary>
    public Work Begin()
    {
        var connection = _source.OpenConnection();
        if (!_isPostgres) Run(connection, "PRAGMA synchronous=NORMAL; PRAGMA busy_timeout=5000");
        return new Work(connection, connection.BeginTransaction());
    }

    public void Dispose() => _source.Dispose();

    private static void Run(DbConnection connection, string sql, DbTransaction? transaction = null)
    {
        using var command = connection.CreateCommand();
        (command.CommandText, command.Transaction) = (sql, transaction);
        command.ExecuteNonQuery();
    }

    /// <summary>Brings an older database up to date; of several servers that start together one does it.</summary>
    private void Prepare()
    {
        using var connection = _source.OpenConnection();
        if (!_isPostgres) Run(connection, "PRAGMA journal_mode=WAL");
        using var transaction = connection.BeginTransaction();
        if (_isPostgres) Run(connection, "SELECT pg_advisory_xact_lock(20)", transaction);
        Run(connection, "CREATE TABLE IF NOT EXISTS schema_step (step BIGINT PRIMARY KEY)", transaction);
        using var asking = connection.CreateCommand();
        (asking.CommandText, asking.Transaction) = ("SELECT count(*) FROM schema_step", transaction);
        for (var step = Convert.ToInt32(asking.ExecuteScalar(), CultureInfo.InvariantCulture); step < Schema.Steps.Count; step++)
        {
            Run(connection, Schema.Steps[step].Replace("BYTES", _isPostgres ? "BYTEA" : "BLOB", StringComparison.Ordinal), transaction);
            Run(connection, FormattableString.Invariant($"INSERT INTO schema_step VALUES ({step})"), transaction);
        }

        transaction.Commit();
    }
}
