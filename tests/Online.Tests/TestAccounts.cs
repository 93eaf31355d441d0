using System.Text.Json;
using System.Text.Json.Nodes;
using Faceoff.Online.Accounts;
using Faceoff.Online.Economy;
using Faceoff.Online.Local;
using Faceoff.Online.Protocol.Accounts;
using Microsoft.Extensions.DependencyInjection;

namespace Faceoff.Online.Tests;

/// <summary>The rules of accounts with their storage, but without a network.</summary>
internal sealed class TestAccounts : IDisposable
{
    private readonly TestFolder folder = new();
    private readonly LocalAccounts accounts;

    /// <param name="adjust">Adds or replaces parts of the service, such as the tuning tables.</param>
    /// <param name="players">The address that players use, if the service is a public one, with all its limits.</param>
    public TestAccounts(Action<IServiceCollection>? adjust = null, string players = "")
    {
        var settings = folder.Settings;
        settings.BaseUrl = players;
        accounts = new LocalAccounts(settings, Clock, services =>
        {
            services.AddSingleton(new Random(7));
            adjust?.Invoke(services);
        });
    }

    public SetClock Clock { get; } = new();

    public T Get<T>()
        where T : notnull => accounts.Get<T>();

    public IAccountClient Connect(string deviceId) => accounts.Connect(deviceId);

    /// <summary>Signs in and returns the reply; <paramref name="signedIn"/> is the account that asks, if any.</summary>
    public AccountReply SignIn(SignInRequest request, string? signedIn = null, string from = "") =>
        new(Get<SignInDesk>().SignIn(request, signedIn, from).Reply.ToJsonString());

    public string NewPlayer(string displayName = "")
    {
        var player = SignIn(new DeviceAuthentication { DeviceId = Guid.NewGuid().ToString() }).UserId;
        if (displayName != "") Ask(player, new ChangeUserDetails { DisplayName = displayName });
        return player;
    }

    /// <summary>Converts the request to JSON and back, as a real connection does, and returns the reply.</summary>
    public AccountReply Ask(string player, AccountRequest request)
    {
        var sent = JsonSerializer.Deserialize(JsonSerializer.Serialize(request, AccountJson.Default.AccountRequest), AccountJson.Default.AccountRequest)!;
        return new AccountReply(Get<AccountRules>().Answer(player, sent));
    }

    /// <summary>Asks, and fails the test unless the service agrees.</summary>
    public JsonObject Do(string player, AccountRequest request)
    {
        var reply = Ask(player, request);
        Assert.False(reply.HasErrors, reply.Text);
        return reply.ScriptData ?? [];
    }

    /// <summary>Lets the service finish what is due when weeks change.</summary>
    public void TurnWeek()
    {
        while (Get<WeekChange>().Step(Clock.Now))
        {
        }
    }

    public int Chips(string player) => Balance(player, "chips");

    public int Gold(string player) => Balance(player, "gold");

    public List<PushedMessage> Messages(string player) =>
        Get<Mailbox>().Waiting(player).ConvertAll(text => JsonSerializer.Deserialize(text, AccountJson.Default.PushedMessage)!);

    public void Dispose()
    {
        accounts.Dispose();
        folder.Dispose();
    }

    private int Balance(string player, string currency) => Ask(player, new AccountDetails()).Currencies[currency]!.GetValue<int>();
}
