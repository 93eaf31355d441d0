using System.Text;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Protocol;

/// <summary>
/// The folder in which a game stores its files for one service: unanswered requests, and chips on a table. No other service gets them, even if the player has
/// the same id there.
/// </summary>
public static class ServiceFolder
{
    /// <summary>A placeholder that identifies the service inside the game, as the port in its real address may change at each start.</summary>
    public static readonly Uri Home = new("http://localhost:0");

    /// <summary>
    /// Returns the name of a service's folder. On this machine, the port tells services apart; elsewhere the host does, as the port may change.
    /// </summary>
    public static string NameOf(Uri service) => service == Home ? "home" : service.IsLoopback ? $"localhost:{service.Port}" : service.IdnHost;

    /// <summary>
    /// Returns the folder for a service. The first service that the game ever used has the game's own folder, and every other one a folder within it.
    /// </summary>
    /// <param name="former">The name of the service used last: files already in the game's folder belong to it. If null, they belong to this service.</param>
    public static string In(string folder, Uri service, string? former = null)
    {
        var name = NameOf(service);
        var (first, others) = (Path.Combine(folder, "first-service"), Path.Combine(folder, "services"));
        if (!File.Exists(first))
        {
            CopyLeftovers(folder, others);
            PrivateFile.WriteOnce(first, Encoding.ASCII.GetBytes(former ?? name));
        }

        if (File.ReadAllText(first) == name) return folder;
        var own = Path.Combine(others, Uri.EscapeDataString(name));
        CopyLeftovers(others, own);
        return own;
    }

    /// <summary>Copies the files that all services shared in older versions. The copies also have other services' data, which the game ignores.</summary>
    private static void CopyLeftovers(string from, string to)
    {
        Directory.CreateDirectory(to);
        foreach (var name in (string[])["table.json", "progress.json"])
        {
            var (file, copy) = (Path.Combine(from, name), Path.Combine(to, name));
            if (File.Exists(file) && !File.Exists(copy)) PrivateFile.WriteOnce(copy, File.ReadAllBytes(file));
        }
    }
}
