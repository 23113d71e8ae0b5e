using System.Data.Common;
using System.Globalization;

namespace Brambleholt.Server.Storage;

/// <summary>
/// A transaction. Statements are written as texts with their values in place; the values travel beside the statement, so that none
/// of them can become a part of it.
/// </summary>
public sealed class Work(DbConnection connection, DbTransaction transaction, bool isQuestion) : IDisposable
{
    /// <summary>Nothing may be changed in it.</summary>
    public bool IsQuestion => isQuestion;

    /// <summary>How many rows it changed.</summary>
    public int Run(FormattableString sql)
    {
        using var command = Make(sql);
        return command.ExecuteNonQuery();
    }

    public List<T> List<T>(FormattableString sql, Func<DbDataReader, T> read)
    {
        using var command = Make(sql);
        using var reader = command.ExecuteReader();
        var rows = new List<T>();
        while (reader.Read()) rows.Add(read(reader));
        return rows;
    }

    public T? First<T>(FormattableString sql, Func<DbDataReader, T> read) where T : class => List(sql, read).FirstOrDefault();

    public long Number(FormattableString sql)
    {
        using var command = Make(sql);
        return command.ExecuteScalar() is { } value and not DBNull ? Convert.ToInt64(value, CultureInfo.InvariantCulture) : 0L;
    }

    public void Commit() => transaction.Commit();

    public void Dispose()
    {
        transaction.Dispose();
        connection.Dispose();
    }

    private DbCommand Make(FormattableString sql)
    {
        var command = connection.CreateCommand();
        command.Transaction = transaction;
        var names = new object[sql.ArgumentCount];
        for (var i = 0; i < names.Length; i++)
        {
            names[i] = $"@p{i}";
            var parameter = command.CreateParameter();
            (parameter.ParameterName, parameter.Value) = ($"p{i}", sql.GetArgument(i) ?? DBNull.Value);
            command.Parameters.Add(parameter);
        }

        command.CommandText = string.Format(CultureInfo.InvariantCulture, sql.Format, names);
        return command;
    }
}
