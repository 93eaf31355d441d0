using Faceoff.Online.Accounts;
using Faceoff.Online.Content;
using Faceoff.Online.Economy;
using Faceoff.Online.Protocol;
using Faceoff.Online.Rooms;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Hosting;

/// <summary>Adds the parts of the service except its web server, which the service inside the game seldom needs.</summary>
internal static class ServiceParts
{
    public static void AddParts(this IServiceCollection services, OnlineSettings settings)
    {
        services.AddSingleton(settings).AddSingleton(TimeProvider.System).AddSingleton<FaultLog>().AddSingleton<AddressLimits>();
        services.AddSingleton(static at => SharedSecrets.Open(at.GetRequiredService<OnlineSettings>().DataFolder));
        services.AddAccounts();
        services.AddSingleton<TestStore>();
        services.AddRooms(new RoomSettings(AnyoneMayLead: () => settings.IsPrivate));
        if (settings.Cluster == "") services.AddRoomHall();
        services.AddHostedService<SeatBook>().AddHostedService<PaymentBook>();
    }

    /// <summary>Opens the service's files, so that a mistake in them stops the service at the start.</summary>
    public static void Open(IServiceProvider parts, OnlineSettings settings)
    {
        _ = parts.GetRequiredService<GameContent>();
        _ = parts.GetRequiredService<HouseLimits>();
        // Create the secrets now: games that join read them as soon as the service answers.
        _ = parts.GetRequiredService<SharedSecrets>();
        var database = parts.GetRequiredService<Database>();
        if (settings.Database == "") return;
        // Create the key that signs test purchases, if it is missing: the next line compares it with the keys of the other machines.
        _ = parts.GetRequiredService<StoreKey>();
        CommonSecrets.Compare(database, settings.DataFolder);
    }
}
