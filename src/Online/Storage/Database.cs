using System.Data;
using System.Data.Common;
using Dapper;
using Faceoff.Online.Protocol.Accounts;
using Microsoft.Data.Sqlite;
using Npgsql;

namespace Faceoff.Online.Storage;

/// <summary>
/// The service's database: an SQLite file of its own, or a PostgreSQL server that several machines share. All changes are made in a <see cref="Transaction"/>.
/// </summary>
public sealed class Database : IDisposable
{
    // SQLite's error codes for a file that it can't read.
    private const int Corrupt = 11;
    private const int NoDatabase = 26;

    private readonly DbDataSource source;

    // Lets one writer at a time use SQLite. SQLite's own lock would make the others wait longer than needed. Null for PostgreSQL.
    private readonly SemaphoreSlim? writing;

    private Database(DbDataSource source, SemaphoreSlim? writing)
    {
        this.source = source;
        this.writing = writing;
        Migrations.Apply(this);
    }

    /// <summary>Whether other processes change the database, too.</summary>
    public bool IsShared => writing is null;

    /// <exception cref="FileLoadException">The file is damaged.</exception>
    public static Database OpenFile(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        // Refuse an empty file: SQLite would silently start a new database.
        if (new FileInfo(file) is { Exists: true, Length: 0 }) throw new FileLoadException($"{file} is empty", file);
        if (!File.Exists(file)) Create(file);
        KeepPrivate(file);
        var connectionText = new SqliteConnectionStringBuilder { DataSource = file, ForeignKeys = true, DefaultTimeout = 30 }.ToString();
        var source = SqliteFactory.Instance.CreateDataSource(connectionText);
        try
        {
            // In this mode, readers and the writer don't wait for each other.
            using (var command = source.CreateCommand("PRAGMA journal_mode = WAL")) command.ExecuteNonQuery();
            return new(source, new SemaphoreSlim(1));
        }
        catch (SqliteException exception) when (exception.SqliteErrorCode is Corrupt or NoDatabase)
        {
            throw new FileLoadException($"{file} is damaged: {exception.Message}", file);
        }
    }

    /// <param name="connectionText">The address of a PostgreSQL server, and the user and password for it.</param>
    public static Database OpenServer(string connectionText) => new(NpgsqlDataSource.Create(connectionText), null);

    /// <summary>Opens a transaction that may write from the start, so that it never fails half-way because of another writer.</summary>
    /// <param name="subject">What is changed, such as an account's id. Transactions with the same subject wait for each other, on all machines.</param>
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

    /// <summary>Opens a transaction that reads the state of one moment. Nobody has to wait for it.</summary>
    public Transaction Look() => Open(IsolationLevel.RepeatableRead, isReader: true);

    /// <summary>Opens the database for a single query, without a transaction.</summary>
    public Transaction Glance() => new(source.OpenConnection(), null, null);

    /// <summary>Closes the pooled connections, so that the database file can be moved or opened by another program.</summary>
    public void Dispose()
    {
        using (var connection = source.CreateConnection())
        {
            if (connection is SqliteConnection file) SqliteConnection.ClearPool(file);
        }

        source.Dispose();
    }

    /// <summary>
    /// Creates an empty database under a temporary name, and renames it at the end, so that a service that is killed meanwhile leaves no damaged file.
    /// </summary>
    private static void Create(string file)
    {
        var draft = file + ".new";
        File.Create(draft).Dispose();
        KeepPrivate(draft);
        using (var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = draft, Pooling = false }.ToString()))
        {
            connection.Open();
            // Writes the first page, so that the file isn't empty.
            connection.Execute("VACUUM");
        }

        PrivateFile.Move(draft, file);
    }

    /// <summary>Lets no other user read the file, as it holds secrets. SQLite gives its additional files the same rights.</summary>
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
