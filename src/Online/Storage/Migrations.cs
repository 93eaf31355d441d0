using System.Globalization;
using System.Reflection;

namespace Faceoff.Online.Storage;

/// <summary>
/// Brings the tables of an older service up to date. Each step is an SQL file named by its number, and never changes after its release. Files that end in
/// ".server.sql" are only for PostgreSQL.
/// </summary>
internal static class Migrations
{
    private const string Folder = "Migrations.";
    private const string ForServers = ".server.sql";

    public static void Apply(Database database)
    {
        using var transaction = database.Begin("migrations");
        transaction.Run("CREATE TABLE IF NOT EXISTS applied_migrations (step INTEGER PRIMARY KEY)");
        var applied = transaction.First<int>("SELECT COALESCE(MAX(step), 0) FROM applied_migrations");

        foreach (var (step, resource) in Steps().Where(found => found.Step > applied && (database.IsShared || !found.Resource.EndsWith(ForServers, StringComparison.Ordinal))))
        {
            transaction.Run(Read(resource));
            transaction.Run("INSERT INTO applied_migrations (step) VALUES (@step)", new { step });
        }

        transaction.Commit();
    }

    private static IEnumerable<(int Step, string Resource)> Steps() =>
        from resource in Assembly.GetExecutingAssembly().GetManifestResourceNames()
        where resource.StartsWith(Folder, StringComparison.Ordinal)
        let step = int.Parse(resource.AsSpan(Folder.Length, 3), CultureInfo.InvariantCulture)
        orderby step
        select (step, resource);

    private static string Read(string resource)
    {
        using var reader = new StreamReader(Assembly.GetExecutingAssembly().GetManifestResourceStream(resource)!);
        return reader.ReadToEnd();
    }
}
