using System.Data.Common;
using System.Text.Json.Nodes;
using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Accounts;

/// <summary>Answers account requests on threads that may wait for the database, and limits the number of requests for each account and IP address.</summary>
internal sealed class AccountDesk(
    AccountRules rules, SignInDesk signIn, Sessions sessions, Mailbox mailbox, PasswordQueue passwords, Clerks clerks, AddressLimits limits, TimeProvider clock,
    FaultLog faults)
    : ISessionTokens
{
    // The limit for an account: 500 requests at once, as after an evening offline, and then two a second.
    private readonly AskingPace pace = new(clock, atOnce: 500, TimeSpan.FromSeconds(0.5));

    public Task<string?> UserOf(string token, string address) => clerks.Read(() => sessions.Find(token)?.AccountId, address);

    public Task<HashSet<string>> EndedLately() => clerks.Read(sessions.EndedLately);

    /// <param name="length">The length of the request as text.</param>
    /// <returns>The account's id and the reply. The id is null if the sign-in is refused.</returns>
    /// <exception cref="RefusedException">There are too many requests.</exception>
    public Task<(string? AccountId, JsonObject Reply)> SignIn(SignInRequest request, string? signedIn, string address, int length)
    {
        return InTurn(address, account: "", length, () => request is DeviceAuthentication ? clerks.Write(Open, address) : passwords.Run(address, Open));

        (string? AccountId, JsonObject Reply) Open() => signIn.SignIn(request, signedIn, address);
    }

    /// <param name="length">The length of the request as text.</param>
    /// <returns>The reply as JSON text, and the messages that wait for the player; null if the session has ended.</returns>
    /// <exception cref="RefusedException">There are too many requests, or the service can't tell yet whether a disconnected player gets chips back.</exception>
    public Task<(string Reply, List<string> Messages)?> Answer(string token, string accountId, AccountRequest request, string address, int length)
    {
        return InTurn(address, accountId, length, () => AccountRules.OnlyAsks(request) ? clerks.Read(Work, address)
            : AccountRules.ChecksPassword(request) ? passwords.Run(address, Work)
            : clerks.Write(Work, address));

        (string, List<string>)? Work() =>
            sessions.Find(token) is { } session ? (Answer(session, request), mailbox.Waiting(session.AccountId)) : null;
    }

    /// <param name="account">The account's id; empty before the sign-in.</param>
    private async Task<T> InTurn<T>(string address, string account, int length, Func<Task<T>> work)
    {
        using var place = limits.WaitingRequests.Take(address, 1 + (length / 1000));
        // Check the request limit of the IP address last: it must not count requests that the account's limit refuses.
        return place is not null && pace.Allows(address == "" ? "" : account) && limits.Requests.Allows(address) ? await work()
            : throw new RefusedException(AccountErrors.Busy, "Too much has been asked for at once. Please try again in a moment.");
    }

    private string Answer(Session session, AccountRequest request)
    {
        try
        {
            return rules.Answer(session.AccountId, request, session);
        }
        catch (Exception exception) when (exception is not (DbException or IOException or RefusedException))
        {
            // A JSON exception only means that a value in the request is invalid: don't log it.
            var isDamaged = exception.Source?.StartsWith("System.Text.Json", StringComparison.Ordinal) == true;
            if (!isDamaged) faults.Tell(exception);
            // Answer with an error, so that the game doesn't repeat the request: the same fault would come again.
            return AccountReply.Failure(AccountErrors.Unknown, "The service can't answer this.").Text;
        }
    }
}
