using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol;

namespace Faceoff.GameCore.Tests.Road;

/// <summary>One real service for all players of a test class.</summary>
public sealed class House : IAsyncLifetime
{
    private readonly string folder = Path.Combine(Path.GetTempPath(), "faceoff-house-" + Guid.NewGuid().ToString("N"));
    private EmbeddedService service = null!;

    public Uri Address => service.Address;

    /// <summary>The direct connections to the service in this process.</summary>
    public ServiceLines Lines => service.Lines;

    public SharedSecrets Secrets => service.Secrets;

    public async ValueTask InitializeAsync() => service = await EmbeddedService.Start(new OnlineSettings { DataFolder = folder });

    public async ValueTask DisposeAsync()
    {
        await service.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }
}
