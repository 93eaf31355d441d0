namespace Faceoff.Online.Protocol.Accounts;

/// <summary>
/// The game's connection to the player's account. All replies and events arrive inside <see cref="Dispatch"/>,
/// on the thread that calls it.
/// </summary>
public interface IAccountClient : IDisposable
{
    /// <summary>Raised when the service can be reached (true), or no longer (false). An open session resumes by itself.</summary>
    event Action<bool>? AvailabilityChanged;

    event Action<ScriptMessage>? MessageReceived;

    event Action<EarnedAchievement>? AchievementEarned;

    /// <summary>
    /// Raised when a stored request of an earlier run of the game has been answered. Arguments: the request's id and the answer. To miss none, add a listener
    /// before <see cref="Start"/>.
    /// </summary>
    event Action<Guid, AccountReply>? EarlierRequestAnswered;

    /// <summary>The token of the open session, which the room service asks for; empty when nobody is signed in.</summary>
    string SessionToken { get; }

    /// <summary>Begins to connect to the service.</summary>
    void Start();

    /// <summary>
    /// Sends a request; <paramref name="onReply"/> runs at most once. A request that is not durable and gets no answer
    /// in time is answered with <see cref="AccountErrors.Transport"/>.
    /// </summary>
    void Send(AccountRequest request, Action<AccountReply>? onReply = null);

    /// <summary>Whether a request still waits for its answer, perhaps from an earlier run. Then it must not be sent a second time.</summary>
    bool IsPending(Guid requestId);

    /// <summary>Passes new replies and messages on to the game. To be called once a frame.</summary>
    void Dispatch();
}
