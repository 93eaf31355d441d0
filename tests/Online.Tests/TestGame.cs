using Faceoff.Online.Protocol;
using Faceoff.Online.Protocol.Accounts;
using Microsoft.Extensions.Logging;

namespace Faceoff.Online.Tests;

/// <summary>The account client of one game. The client handles replies while the test waits, as there are no frames.</summary>
internal sealed class TestGame : IDisposable
{
    private readonly AccountClient client;
    private readonly bool isPatient;

    public TestGame(Uri address, string folder, ILogger? logger = null, TimeSpan? replyTimeout = null, TimeProvider? clock = null, IAccountNetwork? network = null)
    {
        isPatient = replyTimeout is null;
        client = new AccountClient(new AccountClientOptions(address, folder)
        {
            Logger = logger ?? Microsoft.Extensions.Logging.Abstractions.NullLogger.Instance,
            ReplyTimeout = replyTimeout ?? Patience.Limit,
            Clock = clock ?? TimeProvider.System,
            RetryPause = TimeSpan.FromMilliseconds(50),
            Network = network,
        });
        client.AvailabilityChanged += Availability.Add;
        client.MessageReceived += Messages.Add;
        client.AchievementEarned += Earned.Add;
        client.EarlierRequestAnswered += (id, _) => EarlierAnswers.Add(id);
        client.Start();
    }

    public TestGame(ServiceLines lines, string folder)
        : this(ServiceFolder.Home, folder, network: lines.Accounts)
    {
    }

    public IAccountClient Client => client;

    public List<bool> Availability { get; } = [];

    public List<ScriptMessage> Messages { get; } = [];

    public List<EarnedAchievement> Earned { get; } = [];

    /// <summary>The requests of earlier runs that have been answered in this one.</summary>
    public List<Guid> EarlierAnswers { get; } = [];

    /// <summary>Returns the reply. Sends the request again if a busy machine drops the connection, unless the test sets the time-out for replies.</summary>
    public async Task<AccountReply> Ask(AccountRequest request)
    {
        AccountReply? reply;
        do
        {
            reply = null;
            client.Send(request, answer => reply = answer);
            await Until(() => reply is not null);
        }
        while (isPatient && reply!.ErrorCode == AccountErrors.Transport);

        return reply!;
    }

    public async Task<int> Chips() => (await Ask(new AccountDetails())).Currencies["chips"]!.GetValue<int>();

    public Task Until(Func<bool> holds) => Patience.Until(holds, client.Dispatch);

    public void Dispose() => client.Dispose();
}
