using Faceoff.Engine;
using Faceoff.GameCore.Backend;
using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Desktop;

/// <summary>
/// Brings the online service up inside the game, while the window already shows something, and tells the game where it is. All games on this
/// machine share one. A player who wants to meet others names their service in this machine's settings instead.
/// </summary>
internal sealed class LocalService : IDisposable
{
    private const string AddressSetting = "serviceAddress";

    private readonly Task<EmbeddedService>? service;

    /// <exception cref="FormatException">The settings name a service that cannot be used.</exception>
    public LocalService(World world)
    {
        if (MachineSettings.Instance.GetString(AddressSetting, "") is { Length: > 0 } elsewhere)
        {
            Connect(world, AddressOf(elsewhere));
            return;
        }

        var settings = new OnlineSettings();
        // What the game has encrypted must be readable to the service.
        var passPhrase = SharedSecrets.Open(settings.DataFolder).PassPhrase;
        if (MachineSettings.Instance.PassPhrase != passPhrase) MachineSettings.Instance.SetString("passPhrase", passPhrase);
        service = Start(settings, world);
    }

    public void Dispose()
    {
        try
        {
            service?.GetAwaiter().GetResult().DisposeAsync().AsTask().Wait();
        }
        catch (Exception exception) when (exception is IOException or TimeoutException or OnlineSettingsException)
        {
            // The player has been told when it happened.
        }
    }

    private static Uri AddressOf(string text) =>
        Uri.TryCreate(text, UriKind.Absolute, out var address) && (address.Scheme == Uri.UriSchemeHttps || (address.IsLoopback && address.Scheme == Uri.UriSchemeHttp))
            ? address
            : throw new FormatException($"{AddressSetting} in settings.json: \"{text}\" is no https address");

    private static async Task<EmbeddedService> Start(OnlineSettings settings, World world)
    {
        try
        {
            var started = await EmbeddedService.Start(settings);
            world.Post(() => Connect(world, started.Address));
            return started;
        }
        catch (Exception exception)
        {
            world.Post(() => Log.Exception(exception));
            throw;
        }
    }

    private static void Connect(World world, Uri address)
    {
        OnlineServices.Instance.Connect(address, new AccountClient(new(address, world.Machine.DataFolder)));
    }
}
