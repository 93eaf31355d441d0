using System.Text;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Protocol;

/// <summary>
/// Where a game keeps what waits for one service: requests without an answer, chips on a table. No other gets it, even if it calls the player by the same id.
/// </summary>
public static class ServiceFolder
{
    /// <summary>Stands for the service inside the game, which may have another port at each start.</summary>
    public static readonly Uri Home = new("http://localhost:0");

    /// <summary>On this machine each port is another service. Elsewhere a service may move to another port.</summary>
    public static string NameOf(Uri service) => service == Home ? "home" : service.IsLoopback ? $"localhost:{service.Port}" : service.IdnHost;

    /// <summary>The first service that a game plays on has the game's folder itself, each other one a folder in it.</summary>
    /// <param name="former">Whose is what earlier versions have left in the game's folder; without it, that belongs to this service.</param>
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

    /// <summary>Earlier versions had one file for the chips of all services, and one for the progress. Each service finds there what its own account has.</summary>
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
