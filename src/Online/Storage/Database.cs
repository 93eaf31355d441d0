using Microsoft.Data.Sqlite;

namespace Faceoff.Online.Storage;

/// <summary>The service's lasting memory. Everything that changes it happens inside a <see cref="Transaction"/>.</summary>
public sealed class Database
{
    private readonly string connectionText;

    // SQLite takes one writer at a time and lets the others sleep between two tries. Here they are woken when it is their turn.
    private readonly SemaphoreSlim writing = new(1);

    public Database(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        KeepPrivate(file);
        connectionText = new SqliteConnectionStringBuilder { DataSource = file, ForeignKeys = true, DefaultTimeout = 30 }.ToString();
        UseWriteAheadLog();
        Migrations.Apply(this);
    }

    /// <summary>Opens a transaction that may write at once, so that it never fails half-way for a second writer.</summary>
    public Transaction Begin()
    {
        writing.Wait();
        try
        {
            return Open(deferred: false, () => writing.Release());
        }
        catch
        {
            writing.Release();
            throw;
        }
    }

    /// <summary>Opens a view of one moment for reading. It holds nobody up.</summary>
    public Transaction Look() => Open(deferred: true, static () => { });

    /// <summary>Closes the pooled connections, so that the file can be moved or opened by another program.</summary>
    public void Close()
    {
        using var connection = new SqliteConnection(connectionText);
        SqliteConnection.ClearPool(connection);
    }

    /// <summary>The file holds what opens accounts. SQLite gives the files that it lays beside it the same rights.</summary>
    private static void KeepPrivate(string file)
    {
        if (OperatingSystem.IsWindows()) return;
        if (!File.Exists(file)) File.Create(file).Dispose();
        File.SetUnixFileMode(file, UnixFileMode.UserRead | UnixFileMode.UserWrite);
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

    private Transaction Open(bool deferred, Action onEnd)
    {
        var connection = new SqliteConnection(connectionText);
        try
        {
            connection.Open();
            return new Transaction(connection, connection.BeginTransaction(deferred), onEnd);
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }
}
