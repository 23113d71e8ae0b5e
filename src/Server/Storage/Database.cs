using System.Data.Common;
using System.Globalization;
using Microsoft.Data.Sqlite;
using Npgsql;
using SQLitePCL;

namespace Brambleholt.Server.Storage;

/// <summary>Where everything is kept: a file of SQLite, or PostgreSQL if the connection names a host. Both understand the same words.</summary>
public sealed class Database : IDisposable
{
    private const int MostTries = 5;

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

    /// <summary>One piece of work: all of it is kept, or nothing. Where two have stood in each other's way, one does it again.</summary>
    /// <param name="isQuestion">It changes nothing: nobody who does has to wait for it.</param>
    /// <exception cref="BusyDatabase">It is full, locked, or out of reach: later it may do.</exception>
    public T Do<T>(Func<Work, T> task, bool isQuestion = false)
    {
        for (var tries = 1; ; tries++)
        {
            try
            {
                using var work = Begin(isQuestion);
                var result = task(work);
                work.Commit();
                return result;
            }
            catch (PostgresException exception) when (exception.SqlState == PostgresErrorCodes.DeadlockDetected && tries < MostTries)
            {
            }
            catch (DbException exception) when (IsPassing(exception))
            {
                throw new BusyDatabase(exception);
            }
        }
    }

    public void Dispose() => _source.Dispose();

    private static bool IsPassing(DbException exception) => exception is SqliteException sqlite
        ? sqlite.SqliteErrorCode is raw.SQLITE_BUSY or raw.SQLITE_LOCKED or raw.SQLITE_FULL or raw.SQLITE_IOERR or raw.SQLITE_READONLY or raw.SQLITE_CANTOPEN
        : exception.IsTransient;

    private static void Run(DbConnection connection, string sql, DbTransaction? transaction = null)
    {
        using var command = connection.CreateCommand();
        (command.CommandText, command.Transaction) = (sql, transaction);
        command.ExecuteNonQuery();
    }

    private Work Begin(bool isQuestion)
    {
        var connection = _source.OpenConnection();
        if (connection is not SqliteConnection file) return new Work(connection, connection.BeginTransaction(), isQuestion);
        Run(file, "PRAGMA synchronous=NORMAL; PRAGMA busy_timeout=5000");
        return new Work(file, file.BeginTransaction(deferred: isQuestion), isQuestion);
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

/// <summary>Nothing has been done, and nobody is to blame: whoever asks again later has better luck.</summary>
public sealed class BusyDatabase(Exception cause) : Exception(cause.Message, cause);
