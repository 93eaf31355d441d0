using Microsoft.Data.Sqlite;

namespace Faceoff.Online.Storage;

/// <summary>The service's lasting memory. Everything that changes it happens inside a <see cref="Transaction"/>.</summary>
public sealed class Database
{
    private readonly string connectionText;

    public Database(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        connectionText = new SqliteConnectionStringBuilder { DataSource = file, ForeignKeys = true, DefaultTimeout = 30 }.ToString();
        UseWriteAheadLog();
        Migrations.Apply(this);
    }

    /// <summary>Opens a transaction that may write at once, so that it never fails half-way for a second writer.</summary>
    public Transaction Begin() => Open(deferred: false);

    /// <summary>Opens a view of one moment for reading. It holds nobody up.</summary>
    public Transaction Look() => Open(deferred: true);

    /// <summary>Closes the pooled connections, so that the file can be moved or opened by another program.</summary>
    public void Close()
    {
        using var connection = new SqliteConnection(connectionText);
        SqliteConnection.ClearPool(connection);
    }

    /// <summary>Readers and the writer don't wait for each other then.</summary>
    private void UseWriteAheadLog()
    {
        using var connection = new SqliteConnection(connectionText);
        connection.Open();
        using var command = connection.CreateCommand();
        command.CommandText = "PRAGMA journal_mode = WAL";
        command.ExecuteNonQuery();
    }

    private Transaction Open(bool deferred)
    {
        var connection = new SqliteConnection(connectionText);
        try
        {
            connection.Open();
            return new Transaction(connection, connection.BeginTransaction(deferred));
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }
}
