/*
 * Answers a game's account requests from LocalAccounts on the caller's own thread. Start and Send
 * only queue actions; Dispatch carries them out. There Answer chooses between sign-in, a failure
 * and the account rules, calls the reply handler and then delivers the player's waiting messages.
 * The user id kept from the last sign-in decides whose account the rules work on.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Faceoff.Online.Accounts;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Local;

/// <summary>One game's way to <see cref="LocalAccounts"/>: what it sends in a frame is answered in the next.</summary>
internal sealed class LocalAccountClient : IAccountClient
{
    private readonly LocalAccounts accounts;
    private readonly string deviceId;
    private readonly MessageInbox inbox;
    private readonly Queue<Action> underway = new();
    private readonly HashSet<Guid> pending = [];
    private string? userId;

    public LocalAccountClient(LocalAccounts accounts, string deviceId)
    {
        this.accounts = accounts;
        this.deviceId = Secret.Hash(deviceId);
        // The inbox sends its own requests through Send, without a reply handler, so they wait in
        // the same queue as the game's.
        inbox = new MessageInbox(request => Send(request));
    }

    public event Action<bool>? AvailabilityChanged;

    public event Action<ScriptMessage>? MessageReceived
    {
        add => inbox.MessageReceived += value;
        remove => inbox.MessageReceived -= value;
    }

    public event Action<EarnedAchievement>? AchievementEarned
    {
        add => inbox.AchievementEarned += value;
        remove => inbox.AchievementEarned -= value;
    }

    /// <summary>Never raised: this client stores no requests, so none is left from an earlier run.</summary>
    public event Action<Guid, AccountReply>? EarlierRequestAnswered
    {
        add { }
        remove { }
    }

    /// <summary>Local rooms take the user id for a token.</summary>
    public string SessionToken => userId ?? "";

    public void Start() => underway.Enqueue(() => AvailabilityChanged?.Invoke(true));

    public void Send(AccountRequest request, Action<AccountReply>? onReply = null)
    {
        pending.Add(request.Id);
        // Written now, as a game may change the request once it is sent.
        var text = JsonSerializer.Serialize(request, AccountJson.Default.AccountRequest);
        underway.Enqueue(() => Answer(JsonSerializer.Deserialize(text, AccountJson.Default.AccountRequest)!, onReply));
    }

    public bool IsPending(Guid requestId) => pending.Contains(requestId);

    public void Dispatch()
    {
        // The count is taken before the loop, so what a handler sends in here waits for the next
        // call. If two actions are queued and the first adds another, two run now and one stays.
        for (var count = underway.Count; count > 0; count--) underway.Dequeue()();
    }

    public void Dispose() => underway.Clear();

    private void Answer(AccountRequest request, Action<AccountReply>? onReply)
    {
        // Sign-in is matched first, because it must work while there is no user id.
        var reply = request switch
        {
            SignInRequest signIn => SignIn(signIn),
            _ when userId is null => AccountReply.Failure(AccountErrors.State, "Nobody is signed in."),
            _ => Ask(userId, request),
        };
        // Removed before the handler runs, so IsPending is already false when the game hears the
        // answer.
        pending.Remove(request.Id);
        onReply?.Invoke(reply);
        if (userId is not null) Deliver(userId);
    }

    private AccountReply Ask(string player, AccountRequest request)
    {
        try
        {
            return new AccountReply(accounts.Get<AccountRules>().Answer(player, request));
        }
        catch (RefusedException refusal)
        {
            return new AccountReply(new JsonObject { ["errors"] = refusal.Errors }.ToJsonString());
        }
    }

    private AccountReply SignIn(SignInRequest request)
    {
        request.DeviceId = deviceId;
        var (accountId, reply) = accounts.Get<SignInDesk>().SignIn(request, userId);
        // A sign-in that yields no account id leaves the earlier player signed in.
        userId = accountId ?? userId;
        return new AccountReply(reply.ToJsonString());
    }

    private void Deliver(string player) => accounts.Get<Mailbox>().Waiting(player).ForEach(inbox.Deliver);
}
