using Faceoff.Online.Accounts;
using Faceoff.Online.Content;
using Faceoff.Online.Economy;
using Faceoff.Online.Protocol;
using Faceoff.Online.Rooms;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Hosting;

/// <summary>What the service consists of beside its web server, which the one inside the game mostly does without.</summary>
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

    /// <summary>Opens what lies on the disk. Broken content must stop the service at the start, not surprise the first player.</summary>
    public static void Open(IServiceProvider parts, OnlineSettings settings)
    {
        _ = parts.GetRequiredService<GameContent>();
        _ = parts.GetRequiredService<HouseLimits>();
        // Games that join look for the file as soon as the service answers.
        _ = parts.GetRequiredService<SharedSecrets>();
        var database = parts.GetRequiredService<Database>();
        if (settings.Database == "") return;
        // Makes its file at the first use.
        _ = parts.GetRequiredService<StoreKey>();
        CommonSecrets.Compare(database, settings.DataFolder);
    }
}
