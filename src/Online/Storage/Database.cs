using System.Data;
using System.Data.Common;
using Dapper;
using Faceoff.Online.Protocol.Accounts;
using Microsoft.Data.Sqlite;
using Npgsql;

namespace Faceoff.Online.Storage;

/// <summary>
/// The service's lasting memory: a file of its own, or a server that several machines share. Everything that changes it happens inside a
/// <see cref="Transaction"/>.
/// </summary>
public sealed class Database : IDisposable
{
    // What SQLite says of a file that it can't read.
    private const int Corrupt = 11;
    private const int NoDatabase = 26;

    private readonly DbDataSource source;

    // SQLite takes one writer at a time and lets the others sleep between two tries. Here they are woken when it is their turn.
    private readonly SemaphoreSlim? writing;

    private Database(DbDataSource source, SemaphoreSlim? writing)
    {
        this.source = source;
        this.writing = writing;
        Migrations.Apply(this);
    }

    /// <summary>Whether other processes change it, too.</summary>
    public bool IsShared => writing is null;

    /// <exception cref="FileLoadException">The file is damaged.</exception>
    public static Database OpenFile(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        // SQLite would take it for a new one, and all accounts would be gone without a word.
        if (new FileInfo(file) is { Exists: true, Length: 0 }) throw new FileLoadException($"{file} is empty", file);
        if (!File.Exists(file)) Create(file);
        KeepPrivate(file);
        var connectionText = new SqliteConnectionStringBuilder { DataSource = file, ForeignKeys = true, DefaultTimeout = 30 }.ToString();
        var source = SqliteFactory.Instance.CreateDataSource(connectionText);
        try
        {
            // Readers and the writer don't wait for each other then.
            using (var command = source.CreateCommand("PRAGMA journal_mode = WAL")) command.ExecuteNonQuery();
            return new(source, new SemaphoreSlim(1));
        }
        catch (SqliteException exception) when (exception.SqliteErrorCode is Corrupt or NoDatabase)
        {
            throw new FileLoadException($"{file} is damaged: {exception.Message}", file);
        }
    }

    /// <param name="connectionText">Where a PostgreSQL server is, and who may use it.</param>
    public static Database OpenServer(string connectionText) => new(NpgsqlDataSource.Create(connectionText), null);

    /// <summary>Opens a transaction that may write at once, so that it never fails half-way for a second writer.</summary>
    /// <param name="subject">What it is about. Whoever wants to change the same, on whichever machine, waits until it is over.</param>
    public Transaction Begin(string subject)
    {
        writing?.Wait();
        try
        {
            var transaction = Open(IsolationLevel.ReadCommitted, isReader: false);
            if (IsShared) transaction.First<object>("SELECT pg_advisory_xact_lock(hashtextextended(@subject, 0))", new { subject });
            return transaction;
        }
        catch
        {
            writing?.Release();
            throw;
        }
    }

    /// <summary>Opens a view of one moment for reading. It holds nobody up.</summary>
    public Transaction Look() => Open(IsolationLevel.RepeatableRead, isReader: true);

    /// <summary>Opens the storage for a single question, which sees one moment by itself.</summary>
    public Transaction Glance() => new(source.OpenConnection(), null, null);

    /// <summary>Closes the pooled connections, so that a file can be moved or opened by another program.</summary>
    public void Dispose()
    {
        using (var connection = source.CreateConnection())
        {
            if (connection is SqliteConnection file) SqliteConnection.ClearPool(file);
        }

        source.Dispose();
    }

    /// <summary>Lays an empty database under its name in one step: whoever is killed meanwhile leaves none, and not a damaged one.</summary>
    private static void Create(string file)
    {
        var draft = file + ".new";
        File.Create(draft).Dispose();
        KeepPrivate(draft);
        using (var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = draft, Pooling = false }.ToString()))
        {
            connection.Open();
            // Writes the first page.
            connection.Execute("VACUUM");
        }

        PrivateFile.Move(draft, file);
    }

    /// <summary>The file holds what opens accounts. SQLite gives the files that it lays beside it the same rights.</summary>
    private static void KeepPrivate(string file)
    {
        if (OperatingSystem.IsWindows()) return;
        File.SetUnixFileMode(file, UnixFileMode.UserRead | UnixFileMode.UserWrite);
    }

    private Transaction Open(IsolationLevel isolation, bool isReader)
    {
        var connection = source.OpenConnection();
        try
        {
            var transaction = connection is SqliteConnection file ? file.BeginTransaction(deferred: isReader) : connection.BeginTransaction(isolation);
            return new Transaction(connection, transaction, isReader ? null : writing);
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }
}
