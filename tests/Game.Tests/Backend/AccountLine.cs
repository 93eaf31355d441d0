using Faceoff.Online.Local;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Tests.Backend;

/// <summary>
/// The line between one run of the game and the real service's rules, on the game's clock. It behaves as the account client does over a
/// network: one request at a time, stored ones repeated until answered, also in the next run. Tests make it slow, cut it, and end the game or
/// the service at any step.
/// </summary>
/// <param name="stored">The requests on disk, which outlive the run.</param>
internal sealed class AccountLine(LocalAccounts service, string deviceId, List<AccountLine.Pending> stored) : IAccountClient
{
    private const double Patience = 10;

    private readonly IAccountClient rules = service.Connect(deviceId);
    private readonly List<Pending> waiting = [];
    private Pending? current;
    private int asked;
    private double sentAt;
    private double heardAt;
    private double downUntil;
    private AccountReply? answer;
    private bool isStarted;
    private bool isReported;

    public event Action<bool>? AvailabilityChanged;

    public event Action<ScriptMessage>? MessageReceived
    {
        add => rules.MessageReceived += value;
        remove => rules.MessageReceived -= value;
    }

    public event Action<EarnedAchievement>? AchievementEarned
    {
        add => rules.AchievementEarned += value;
        remove => rules.AchievementEarned -= value;
    }

    public event Action<Guid, AccountReply>? EarlierRequestAnswered;

    /// <summary>Seconds between a request and its answer.</summary>
    public double Delay { get; init; }

    /// <summary>Whether the service can be reached.</summary>
    public bool IsUp
    {
        get => Now >= downUntil;
        set => downUntil = value ? 0 : double.PositiveInfinity;
    }

    /// <summary>The game has been killed: nothing that it still does leaves the machine.</summary>
    public bool IsDead { get; set; }

    /// <summary>Called between any two steps of a request: asked for, stored, carried out, about to be heard, heard.</summary>
    public Action OnStep { get; set; } = static () => { };

    /// <summary>Called when the service has carried out a request and not yet answered it.</summary>
    public Action OnCarriedOut { get; set; } = static () => { };

    /// <summary>Says which requests the service forgets, by their place among those that it was asked.</summary>
    public Func<int, bool> IsSilent { get; set; } = static _ => false;

    public List<AccountRequest> Sent { get; } = [];

    /// <summary>Everything has been answered.</summary>
    public bool IsIdle => waiting.Count == 0;

    public string SessionToken => rules.SessionToken;

    private static double Now => World.Current.Clock.Time;

    /// <summary>Cuts the connection to the service. A request or an answer on its way is lost.</summary>
    public void CutFor(double seconds) => downUntil = Now + seconds;

    public void Start()
    {
        isStarted = true;
        waiting.InsertRange(0, stored.Select(entry => entry with { OnReply = reply => EarlierRequestAnswered?.Invoke(entry.Request.Id, reply) }));
    }

    public void Send(AccountRequest request, Action<AccountReply>? onReply = null)
    {
        Step();
        if (IsDead) return;
        if (IsPending(request.Id)) throw new InvalidOperationException("Sent twice");
        Sent.Add(request);
        var pending = new Pending(request, SessionToken, onReply, Now);
        waiting.Add(pending);
        if (request.IsDurable) stored.Add(pending with { OnReply = null });
        Step();
    }

    public bool IsPending(Guid requestId) => waiting.Exists(pending => pending.Request.Id == requestId);

    public void Dispatch()
    {
        if (!isStarted || IsDead) return;
        if (isReported != IsUp) Report();
        foreach (var late in waiting.FindAll(IsLate)) Answer(late, NoAnswer());
        while (IsUp && !IsDead && Advance())
        {
        }
    }

    public void Dispose() => rules.Dispose();

    private static AccountReply NoAnswer() => AccountReply.Failure(AccountErrors.Transport, "The service did not answer.");

    private bool IsLate(Pending pending) => !pending.Request.IsDurable && Now - Math.Max(pending.AskedAt, heardAt) >= Patience;

    private bool CanGo(Pending pending) =>
        !pending.Request.IsDurable || (SessionToken.Length > 0 && (pending.User.Length == 0 || pending.User == SessionToken));

    private void Report()
    {
        if (!IsUp && current is { Request.IsDurable: false } lost) Answer(lost, NoAnswer());
        current = null;
        isReported = IsUp;
        AvailabilityChanged?.Invoke(IsUp);
    }

    private bool Advance()
    {
        if (current is null)
        {
            current = waiting.Find(CanGo);
            (sentAt, answer) = (Now, null);
            return current is not null;
        }

        if (answer is null && Now - sentAt >= Delay / 2)
        {
            if (IsSilent(asked++))
            {
                sentAt = double.PositiveInfinity;
                return false;
            }

            rules.Send(current.Request, reply => answer = reply);
            rules.Dispatch();
            Step();
            OnCarriedOut();
            return true;
        }

        if (answer is null || Now - sentAt < Delay) return false;
        heardAt = Now;
        if (answer.ErrorCode == AccountErrors.Busy)
        {
            (sentAt, answer) = (Now, null);
            return false;
        }

        Answer(current, answer);
        return true;
    }

    private void Answer(Pending pending, AccountReply reply)
    {
        if (current == pending) current = null;
        waiting.Remove(pending);
        Step();
        if (IsDead) return;
        pending.OnReply?.Invoke(reply);
        Step();
        if (!IsDead) stored.RemoveAll(entry => entry.Request == pending.Request);
        Step();
    }

    private void Step()
    {
        if (!IsDead) OnStep();
    }

    internal sealed record Pending(AccountRequest Request, string User, Action<AccountReply>? OnReply, double AskedAt);
}
