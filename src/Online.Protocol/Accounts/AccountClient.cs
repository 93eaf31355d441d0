using System.Collections.Concurrent;
using Microsoft.Extensions.Logging;

namespace Faceoff.Online.Protocol.Accounts;

/// <summary>
/// The game's connection to the account service. A thread of its own keeps the connection, and sends one request after the other;
/// replies and events reach the game only in <see cref="Dispatch"/>.
/// </summary>
public sealed partial class AccountClient : IAccountClient
{
    // The most replies and messages that one frame handles.
    private const int MostAtOnce = 10;

    // The most replies and messages that can wait. Further messages are dropped: only a faulty service sends so many.
    private const int MostUnheard = 1000;

    private readonly AccountClientOptions options;
    private readonly IAccountNetwork network;
    private readonly Installation installation;
    private readonly RequestStore store;
    private readonly ConcurrentQueue<Action> arrived = new();
    private readonly MessageInbox inbox;
    private readonly CancellationTokenSource stopping = new();

    private readonly Lock gate = new();
    private readonly List<PendingRequest> waiting = [];
    private readonly Bell wakeUp = new();
    private Session? session;

    // The last player who has signed in. Requests that are made without a session belong to this player.
    private string? lastUserId;
    private bool isAvailable;
    private Task running = Task.CompletedTask;

    public AccountClient(AccountClientOptions options)
    {
        this.options = options;
        network = options.Network ?? new SignalRAccountNetwork(options.BaseAddress);
        Directory.CreateDirectory(options.Folder);
        installation = new Installation(options.Folder);
        store = new RequestStore(ServiceFolder.In(options.Folder, options.BaseAddress), installation.StorageKey, options.Logger);
        inbox = new MessageInbox(request => Send(request));
        foreach (var (file, stored) in store.Load())
        {
            waiting.Add(new PendingRequest(stored.Request, stored.UserId, file, reply => EarlierRequestAnswered?.Invoke(stored.Request.Id, reply)));
            if (stored.Request is MessageReceived received) inbox.Skip(received.MessageId);
        }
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

    public event Action<Guid, AccountReply>? EarlierRequestAnswered;

    public string SessionToken
    {
        get
        {
            lock (gate) return session?.Token ?? "";
        }
    }

    public void Start() => running = Task.Run(Run);

    public void Send(AccountRequest request, Action<AccountReply>? onReply = null)
    {
        if (request is SignInRequest signIn) signIn.DeviceId = installation.DeviceId(options.BaseAddress);

        lock (gate)
        {
            var userId = lastUserId;
            var file = request.IsDurable ? Store(new StoredRequest(userId, request)) : null;
            var patience = request.IsDurable ? null : new CancellationTokenSource(options.ReplyTimeout, options.Clock);
            var pending = new PendingRequest(request, userId, file, onReply) { Patience = patience };
            waiting.Add(pending);
            pending.Expired.Register(() => Answer(pending, NoAnswer()));
        }

        wakeUp.Ring();
    }

    public bool IsPending(Guid requestId)
    {
        lock (gate) return waiting.Exists(pending => pending.Request.Id == requestId);
    }

    public void Dispatch()
    {
        for (var left = MostAtOnce; left > 0 && arrived.TryDequeue(out var report); left--) report();
    }

    public void Dispose()
    {
        stopping.Cancel();
        running.Wait(TimeSpan.FromSeconds(2));
    }

    private static AccountReply NoAnswer() => AccountReply.Failure(AccountErrors.Transport, "The service did not answer.");

    /// <summary>
    /// Stores a request on disk. If the disk is full, returns null: the request is still repeated until it is answered, but is lost when the game ends.
    /// </summary>
    private string? Store(StoredRequest request)
    {
        try
        {
            return store.Save(request);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            options.Logger.LogError(exception, "A request can't be stored, and is forgotten when the game ends.");
            return null;
        }
    }

    private void Answer(PendingRequest pending, AccountReply reply)
    {
        lock (gate)
        {
            if (pending.IsAnswered) return;
            pending.IsAnswered = true;
            // The service is slow, but it does answer: restart the time-outs of all waiting requests.
            if (reply.ErrorCode != AccountErrors.Transport) waiting.ForEach(next => next.Patience?.CancelAfter(options.ReplyTimeout));
        }

        arrived.Enqueue(() => Deliver(pending, reply));
    }

    /// <summary>Passes the answer to the game, and only then deletes the stored request, in case the game is killed in between.</summary>
    private void Deliver(PendingRequest pending, AccountReply reply)
    {
        lock (gate) waiting.Remove(pending);
        wakeUp.Ring();
        pending.OnReply?.Invoke(reply);
        if (pending.File is not null) store.Remove(pending.File);
    }

    private sealed record Session(string UserId, string Token);
}
