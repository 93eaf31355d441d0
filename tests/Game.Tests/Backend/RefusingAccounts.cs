using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Tests.Backend;

/// <summary>An account service that refuses all requests, except the kinds that a test allows.</summary>
internal sealed class RefusingAccounts : IAccountClient
{
    private readonly Queue<Action> replies = new();

    public event Action<bool>? AvailabilityChanged;

    public event Action<ScriptMessage>? MessageReceived;

    public event Action<EarnedAchievement>? AchievementEarned;

    public event Action<Guid, AccountReply>? EarlierRequestAnswered;

    public string SessionToken => "";

    /// <summary>The requests that the game has sent.</summary>
    public List<AccountRequest> Requests { get; } = [];

    /// <summary>The kinds of requests that the service accepts.</summary>
    public HashSet<Type> Allowed { get; } = [];

    /// <summary>The service's answer to each accepted request, as JSON.</summary>
    public string Answer { get; set; } = "{}";

    /// <summary>Whether the game listens for messages. Until it does, the real service keeps them.</summary>
    public bool IsListenedTo => MessageReceived is not null;

    public void Start()
    {
    }

    public void Send(AccountRequest request, Action<AccountReply>? onReply = null)
    {
        Requests.Add(request);
        replies.Enqueue(() => onReply?.Invoke(Allowed.Contains(request.GetType()) ? new(Answer) : AccountReply.Failure(AccountErrors.State, "No.")));
    }

    public bool IsPending(Guid requestId) => false;

    public void Push(ScriptMessage message) => MessageReceived?.Invoke(message);

    public void Dispatch()
    {
        while (replies.TryDequeue(out var reply)) reply();
    }

    public void Dispose() => (AvailabilityChanged, MessageReceived, AchievementEarned, EarlierRequestAnswered) = (null, null, null, null);
}
