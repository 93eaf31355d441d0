using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Tests.Road;

/// <summary>An account service whose answers take their time, by the clock of the game, or that refuses or is gone.</summary>
internal sealed class SlowAccounts(IAccountClient real, double delay) : IAccountClient
{
    private readonly Queue<(double Due, Action Deliver)> mail = [];
    private readonly Queue<Action> kept = [];
    private readonly HashSet<Guid> pending = [];
    private Action<bool>? availabilityChanged;

    public event Action<bool>? AvailabilityChanged
    {
        add
        {
            if (availabilityChanged is null) real.AvailabilityChanged += OnAvailabilityChanged;
            availabilityChanged += value;
        }
        remove => availabilityChanged -= value;
    }

    public event Action<ScriptMessage>? MessageReceived
    {
        add => real.MessageReceived += value;
        remove => real.MessageReceived -= value;
    }

    public event Action<EarnedAchievement>? AchievementEarned
    {
        add => real.AchievementEarned += value;
        remove => real.AchievementEarned -= value;
    }

    public event Action<Guid, AccountReply>? EarlierRequestAnswered
    {
        add => real.EarlierRequestAnswered += value;
        remove => real.EarlierRequestAnswered -= value;
    }

    /// <summary>Requests that are refused as long as they are named here.</summary>
    public HashSet<Type> Refused { get; } = [];

    /// <summary>The types of requests whose answers get lost, although the service carries out the requests.</summary>
    public HashSet<Type> Unheard { get; } = [];

    /// <summary>The service has vanished: nothing comes any more, and what must not be lost is sent when it is back.</summary>
    public bool IsGone
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            while (!value && kept.TryDequeue(out var send)) send();
            availabilityChanged?.Invoke(!value);
        }
    }

    public string SessionToken => real.SessionToken;

    private static double Now => World.Current.Clock.RealTime;

    public void Start() => real.Start();

    public void Send(AccountRequest request, Action<AccountReply>? onReply = null)
    {
        pending.Add(request.Id);
        if (IsGone && request.IsDurable)
        {
            kept.Enqueue(() => Send(request, onReply));
            return;
        }

        if (IsGone || Refused.Contains(request.GetType()))
        {
            var reply = AccountReply.Failure(IsGone ? AccountErrors.Transport : AccountErrors.State, "Not now");
            Post(() => Answer(reply));
            return;
        }

        var isUnheard = Unheard.Contains(request.GetType());
        real.Send(request, answer => Post(() => Answer(isUnheard ? AccountReply.Failure(AccountErrors.Transport, "Lost") : answer)));

        void Answer(AccountReply reply)
        {
            pending.Remove(request.Id);
            onReply?.Invoke(reply);
        }
    }

    public bool IsPending(Guid requestId) => pending.Contains(requestId) || real.IsPending(requestId);

    public void Dispatch()
    {
        real.Dispatch();
        while (mail.TryPeek(out var next) && next.Due <= Now) mail.Dequeue().Deliver();
    }

    public void Dispose() => real.Dispose();

    private void Post(Action deliver) => mail.Enqueue((Now + delay, deliver));

    private void OnAvailabilityChanged(bool isAvailable) => Post(() =>
    {
        if (!IsGone) availabilityChanged?.Invoke(isAvailable);
    });
}
