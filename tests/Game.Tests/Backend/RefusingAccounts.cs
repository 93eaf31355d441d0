using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Tests.Backend;

/// <summary>An account service that says no to everything, unless it is told what to allow.</summary>
internal sealed class RefusingAccounts : IAccountClient
{
    private readonly Queue<Action> replies = new();

    public event Action<bool>? AvailabilityChanged;

    public event Action<ScriptMessage>? MessageReceived;

    public event Action<EarnedAchievement>? AchievementEarned;

    public event Action<Guid, AccountReply>? EarlierRequestAnswered;

    public string SessionToken => "";

    /// <summary>What it has been asked for.</summary>
    public List<AccountRequest> Requests { get; } = [];

    /// <summary>The kinds of requests that it grants.</summary>
    public HashSet<Type> Allowed { get; } = [];

    /// <summary>What it says then.</summary>
    public string Answer { get; set; } = "{}";

    /// <summary>Whether the game wants messages. As long as it doesn't, the real service keeps them.</summary>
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
