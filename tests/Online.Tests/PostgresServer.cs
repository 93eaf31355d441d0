using System.Diagnostics;
using Npgsql;

namespace Faceoff.Online.Tests;

/// <summary>A PostgreSQL server for the tests of one class, which ends with them.</summary>
public sealed class PostgresServer : IAsyncLifetime
{
    private readonly string folder = Path.Combine(Path.GetTempPath(), $"faceoff-postgres-{Guid.NewGuid():N}");
    private Process? server;

    // Connect through a file: a port might already be taken.
    public string Connection => $"Host={folder};Username=postgres";

    /// <summary>Creates an empty database on a server, and returns its connection string.</summary>
    public static string NewDatabase(string server)
    {
        var name = $"faceoff_{Guid.NewGuid():N}";
        using var source = NpgsqlDataSource.Create(server);
        using (var command = source.CreateCommand($"CREATE DATABASE {name}")) command.ExecuteNonQuery();
        return $"{server};Database={name}";
    }

    public async ValueTask InitializeAsync()
    {
        using (var setUp = Run("\"$@\"", "initdb", "--username=postgres", "--auth=trust", "--encoding=UTF8", "--locale=C", "--no-sync", "--pgdata", folder))
            await setUp.WaitForExitAsync();
        // When the tests end or crash, the shell's input closes, and the shell ends the server.
        server = Run("\"$@\" > /dev/null 2>&1 & read line; kill -QUIT $!; wait", "postgres", "-D", folder, "-h", "", "-k", folder, "-F");
        await Patience.Until(Answers);
    }

    public async ValueTask DisposeAsync()
    {
        server!.StandardInput.Close();
        await server.WaitForExitAsync();
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    private static Process Run(string script, string program, params string[] arguments)
    {
        // Take the newest version. Its folder may be missing from the search path.
        var path = Directory.Exists("/usr/lib/postgresql") ? Directory.GetFiles("/usr/lib/postgresql", program, SearchOption.AllDirectories).Max() : null;
        // The server refuses to run as root.
        string[] user = Environment.UserName == "root" ? ["setpriv", "--reuid=postgres", "--regid=postgres", "--clear-groups"] : [];
        return Process.Start(new ProcessStartInfo("sh", ["-c", script, "sh", .. user, path ?? program, .. arguments])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            WorkingDirectory = Path.GetTempPath(),
        })!;
    }

    private bool Answers()
    {
        try
        {
            using var connection = new NpgsqlConnection(Connection + ";Pooling=false");
            connection.Open();
            return true;
        }
        catch (NpgsqlException)
        {
            return false;
        }
    }
}
