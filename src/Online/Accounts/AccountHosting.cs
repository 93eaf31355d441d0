/*
 * Registers the account system as singletons, so that every request shares one database, one set
 * of content and one set of limits. A process that only uses the accounts itself needs
 * AddAccounts; to serve games in other processes, it also needs AddAccountHub before the app is
 * built and MapAccounts after.
 */
using Faceoff.Online.Content;
using Faceoff.Online.Economy;
using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Rooms;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Accounts;

/// <summary>Adds the players' accounts to the service.</summary>
internal static class AccountHosting
{
    public static void AddAccounts(this IServiceCollection services)
    {
        // Any Database setting but the empty string opens the server database; with an empty one,
        // the accounts lie in accounts.db in the data folder.
        services.AddSingleton(static at => at.GetRequiredService<OnlineSettings>() is { Database: not "" } shared
            ? Database.OpenServer(shared.Database)
            : Database.OpenFile(Path.Combine(at.GetRequiredService<OnlineSettings>().DataFolder, "accounts.db")));
        services.AddSingleton(at => new StoreKey(at.GetRequiredService<OnlineSettings>().DataFolder));
        services.AddSingleton(at => new TuningTables(at.GetRequiredService<OnlineSettings>().TablesFolder));
        services.AddSingleton(at => new GameContent(at.GetRequiredService<OnlineSettings>().ContentFolder, at.GetRequiredService<TuningTables>()));
        services.AddSingleton(Random.Shared).AddSingleton<ISocialNetwork, NoSocialNetwork>();
        services.AddSingleton<HouseLimits>().AddSingleton<Silence>().AddSingleton<Visitors>().AddSingleton<House>().AddSingleton<GoodsPicker>().AddSingleton<PackOpener>();
        services.AddSingleton<RewardDesk>().AddSingleton<GoodsShop>().AddSingleton<SackOpener>().AddSingleton<ReceiptDesk>();
        services.AddSingleton<GoalKeeper>().AddSingleton<LeaderboardKeeper>().AddSingleton<WeekChange>();
        services.AddSingleton<Sessions>().AddSingleton<SignInDesk>().AddSingleton<Profile>().AddSingleton<AccountReport>().AddSingleton<AccountRules>();
        services.AddSingleton<Mailbox>().AddSingleton<PasswordQueue>().AddSingleton<Clerks>();
        // ISessionTokens must lead to the same desk: a second instance would count requests on its
        // own, and an account's limit would no longer hold across both.
        services.AddSingleton<AccountDesk>().AddSingleton<ISessionTokens>(static at => at.GetRequiredService<AccountDesk>());
        services.AddSingleton<MessageDelivery>().AddSingleton<Sweeper>().AddSingleton<OwnersOrders>().AddHostedService<Housekeeping>();
    }

    /// <summary>Lets games in other processes reach the accounts.</summary>
    public static void AddAccountHub(this IServiceCollection services) => services.AddSignalR().AddHubOptions<AccountHub>(static hub =>
    {
        hub.KeepAliveInterval = AccountHubNames.SignOfLife;
        hub.ClientTimeoutInterval = AccountHubNames.LongestSilence;
        // SignalR counts bytes here, while AccountHub.Send counts characters. The factor leaves
        // room for characters that take several bytes in UTF-8.
        hub.MaximumReceiveMessageSize = 4 * AccountHubNames.LongestRequest;
    });

    public static void MapAccounts(this IEndpointRouteBuilder app) =>
        app.MapGameHub<AccountHub>(AccountHubNames.Path, app.ServiceProvider.GetRequiredService<AddressLimits>().AccountLines);
}
