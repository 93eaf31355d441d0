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

    /// <summary>The first service that a game plays on has the game's folder itself, each other one a folder in it.</summary>
    /// <param name="former">Whose is what earlier versions have left in the game's folder; without it, that belongs to this service.</param>
    public static string In(string folder, Uri service, string? former = null)
    {
        // On this machine each port is another service. Elsewhere a service may move to another port.
        var name = service == Home ? "home" : service.IsLoopback ? $"localhost:{service.Port}" : service.IdnHost;
        Directory.CreateDirectory(folder);
        var first = Path.Combine(folder, "first-service");
        if (!File.Exists(first)) PrivateFile.WriteOnce(first, Encoding.ASCII.GetBytes(former ?? name));
        return File.ReadAllText(first) == name ? folder : Directory.CreateDirectory(Path.Combine(folder, "services", Uri.EscapeDataString(name))).FullName;
    }
}
