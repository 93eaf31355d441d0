using Faceoff.Online.Content;
using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol.Accounts;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Hosting.Internal;

namespace Faceoff.Online.Tests.Accounts;

public sealed class EmbeddedServiceTests : IDisposable
{
    private readonly TestFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public async Task A_second_game_joins_the_first_one_s_service_and_carries_it_on()
    {
        await using var first = await EmbeddedService.Start(folder.Settings);
        await using var second = await EmbeddedService.Start(folder.Settings);
        Assert.Equal((true, false), (first.IsOwner, second.IsOwner));
        Assert.Equal(first.Address, second.Address);
        Assert.Equal(first.Secrets, second.Secrets);

        using var game = new TestGame(second.Address, Path.Combine(folder.Path, "second"));
        await game.Ask(new DeviceAuthentication());
        var chips = await game.Chips();
        await first.DisposeAsync();
        Assert.False((await game.Ask(Events.Chips(5))).HasErrors);
        Assert.Equal(chips + 5, await game.Chips());
        Assert.True(second.IsOwner);
    }

    [Fact]
    public async Task A_service_that_could_not_start_is_not_in_the_way_of_the_next_attempt()
    {
        var broken = folder.Settings;
        broken.ContentFolder = folder.Path;
        await Assert.ThrowsAsync<ContentException>(() => EmbeddedService.Start(broken));
        await using var next = await EmbeddedService.Start(folder.Settings);
        Assert.True(next.IsOwner);
    }

    [Fact]
    public async Task A_signal_to_the_process_is_the_game_s_alone()
    {
        IServiceCollection services = null!;
        await using var service = await EmbeddedService.Start(folder.Settings, builder => services = builder.Services);
        Assert.NotEqual(typeof(ConsoleLifetime), services.Last(part => part.ServiceType == typeof(IHostLifetime)).ImplementationType);
    }
}
