using System.Text;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Protocol;

/// <summary>
/// The folder for what a game keeps for one service: unanswered requests, and chips on a table. No other gets it, even if it calls the player by the same id.
/// </summary>
public static class ServiceFolder
{
    /// <summary>Stands for the service inside the game, which may have another port at each start.</summary>
    public static readonly Uri Home = new("http://localhost:0");

    /// <summary>
    /// Returns the name of a service's folder. On this machine each port is another service. Elsewhere only the host counts: its service may change its port.
    /// </summary>
    public static string NameOf(Uri service) => service == Home ? "home" : service.IsLoopback ? $"localhost:{service.Port}" : service.IdnHost;

    /// <summary>
    /// Returns the folder for a service: the game's own one for the first service that the game has played on, and a folder within it for each other.
    /// </summary>
    /// <param name="former">The name of the service to which the files of earlier versions belong; null if they belong to this one.</param>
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

    /// <summary>
    /// Copies the files of earlier versions: one had the chips at all services, one the progress. Each service looks there for its own account.
    /// </summary>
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
