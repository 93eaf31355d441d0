using Faceoff.GameCore.Assets;
using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.Bench.WholeGame;

/// <summary>The game in this process, with a service and a folder of its own. All benches that play from the splash screen on begin here.</summary>
internal static class GameAtHome
{
    /// <param name="play">Gets the game's folder, which is gone afterwards, and the service.</param>
    public static async Task Run(Action<string, EmbeddedService> play)
    {
        var folder = Directory.CreateTempSubdirectory("faceoff-bench").FullName;
        await using (var service = await EmbeddedService.Start(new OnlineSettings { DataFolder = Path.Combine(folder, "server") })) play(folder, service);
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Opens the splash screen in a new world.</summary>
    /// <param name="world">The world.</param>
    /// <param name="service">Where its account is.</param>
    /// <param name="rooms">The network for the rooms; null for the service's own network.</param>
    public static void Open(World world, EmbeddedService service, IRoomNetwork? rooms = null)
    {
        GameAssets.AddTo(world.Resources);
        MachineSettings.Instance.SetString("passPhrase", service.Secrets.PassPhrase);
        var lines = service.Lines;
        var accounts = new AccountClient(new(lines.Address, world.Machine.DataFolder) { Network = lines.Accounts });
        OnlineServices.Instance.Connect(lines.Address, accounts, rooms ?? lines.Rooms, lines.Pages);
        SplashScene.Open(world);
    }
}
