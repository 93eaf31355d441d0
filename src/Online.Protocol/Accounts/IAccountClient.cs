namespace Faceoff.Online.Protocol.Accounts;

/// <summary>
/// The game's way to the player's account. Everything it reports arrives inside <see cref="Dispatch"/>,
/// on the thread that calls it.
/// </summary>
public interface IAccountClient : IDisposable
{
    /// <summary>True when the service becomes reachable, false when it is lost; may repeat. An open session resumes by itself.</summary>
    event Action<bool>? AvailabilityChanged;

    event Action<ScriptMessage>? MessageReceived;

    event Action<EarnedAchievement>? AchievementEarned;

    /// <summary>
    /// The answer to a durable request of an earlier run of the game, with the request's id. Nobody has to send it again. Who is to hear of it listens
    /// before <see cref="Start"/>.
    /// </summary>
    event Action<Guid, AccountReply>? EarlierRequestAnswered;

    /// <summary>The token of the open session, which the room service asks for; empty when nobody is signed in.</summary>
    string SessionToken { get; }

    /// <summary>Begins to look for the service.</summary>
    void Start();

    /// <summary>
    /// Sends a request; <paramref name="onReply"/> runs at most once. A request that is not durable and gets no answer
    /// in time is answered with <see cref="AccountErrors.Transport"/>.
    /// </summary>
    void Send(AccountRequest request, Action<AccountReply>? onReply = null);

    /// <summary>Whether a request waits for its answer, also one of an earlier run. What does is not to be sent a second time.</summary>
    bool IsPending(Guid requestId);

    /// <summary>Delivers what has arrived. The game calls it once a frame.</summary>
    void Dispatch();
}
