using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Storage;
using Microsoft.AspNetCore.Builder;
using Microsoft.Extensions.DependencyInjection;

namespace Faceoff.Online.Tests.Rooms;

/// <summary>What lies in the pots when the service ends belongs to those who sat there, and to nobody else.</summary>
public sealed class SeatBookTests : IDisposable
{
    private readonly TestFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public async Task Only_the_end_of_the_service_gives_bets_back()
    {
        string room;
        await using (var service = await Start())
        {
            using var members = new TestMembers();
            using var sitter = Game(service, "sitter");
            using var puller = Game(service, "puller");
            foreach (var game in (TestGame[])[sitter, puller]) await game.Ask(new DeviceAuthentication());
            var host = await members.Connect(new Uri(service.Urls.First()), sitter.Client.SessionToken);
            await members.Open(host);
            room = host.Room!.Name;
            var other = await members.Connect(new Uri(service.Urls.First()), puller.Client.SessionToken);
            await members.Join(other, host);
            await members.Until(() => Seats(service) == 2);

            // The table goes on, whatever line is pulled.
            Assert.Equal(AccountErrors.State, (await sitter.Ask(Stake(room))).ErrorCode);
            other.Disconnect();
            await members.Until(() => Seats(service) == 1);
            await service.StopAsync(TestContext.Current.CancellationToken);
        }

        await using (var service = await Start())
        {
            using var sitter = Game(service, "sitter");
            using var puller = Game(service, "puller");
            foreach (var game in (TestGame[])[sitter, puller]) await game.Ask(new DeviceAuthentication());
            var chips = await sitter.Chips();
            string[] answers = [(await sitter.Ask(Stake(room))).ErrorCode, (await sitter.Ask(Stake(room))).ErrorCode, (await puller.Ask(Stake(room))).ErrorCode];
            Assert.Equal(["", AccountErrors.State, AccountErrors.State], answers);
            Assert.Equal(chips + 868, await sitter.Chips());
            await service.StopAsync(TestContext.Current.CancellationToken);
        }
    }

    private static NamedEvent Stake(string room) => new NamedEvent(AccountEvents.ReturnStake) { Durable = true }.Set("chips", 868).Set("room", room);

    private static long Seats(WebApplication service)
    {
        using var view = service.Services.GetRequiredService<Database>().Glance();
        return view.First<long>("SELECT COUNT(*) FROM seats");
    }

    private async Task<WebApplication> Start()
    {
        var service = OnlineService.Build(folder.Settings);
        await service.StartAsync(TestContext.Current.CancellationToken);
        return service;
    }

    private TestGame Game(WebApplication service, string name) => new(new Uri(service.Urls.First()), Path.Combine(folder.Path, name));
}
