using System.Data.Common;
using System.Text.Json.Nodes;
using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Accounts;

/// <summary>
/// Takes what games ask of accounts to the threads that may wait for it, and brings the answers back. Who asks for more than any game does waits for
/// it alone, and no address fills the books.
/// </summary>
internal sealed class AccountDesk(
    AccountRules rules, SignInDesk signIn, Sessions sessions, Mailbox mailbox, PasswordQueue passwords, Clerks clerks, AddressLimits limits, TimeProvider clock,
    FaultLog faults)
    : ISessionTokens
{
    // A game that was offline for an evening tells all of it at once. At a table there are a few requests a minute.
    private readonly AskingPace pace = new(clock, atOnce: 500, TimeSpan.FromSeconds(0.5));

    public Task<string?> UserOf(string token, string address) => clerks.Read(() => sessions.Find(token)?.AccountId, address);

    public Task<HashSet<string>> EndedLately() => clerks.Read(sessions.EndedLately);

    /// <param name="length">Of the request as text.</param>
    /// <returns>No account when the sign-in is refused.</returns>
    /// <exception cref="RefusedException">Too much was asked for.</exception>
    public Task<(string? AccountId, JsonObject Reply)> SignIn(SignInRequest request, string? signedIn, string address, int length)
    {
        return InTurn(address, account: "", length, () => request is DeviceAuthentication ? clerks.Write(Open, address) : passwords.Run(address, Open));

        (string? AccountId, JsonObject Reply) Open() => signIn.SignIn(request, signedIn, address);
    }

    /// <inheritdoc cref="SignIn" path="/param"/>
    /// <returns>The reply as JSON text, and what else waits for the player; null when the session has ended.</returns>
    /// <exception cref="RefusedException">The rules say no.</exception>
    public Task<(string Reply, List<string> Messages)?> Answer(string token, string accountId, AccountRequest request, string address, int length)
    {
        return InTurn(address, accountId, length, () => AccountRules.OnlyAsks(request) ? clerks.Read(Work, address)
            : AccountRules.ChecksPassword(request) ? passwords.Run(address, Work)
            : clerks.Write(Work, address));

        (string, List<string>)? Work() =>
            sessions.Find(token) is { } session ? (Answer(session, request), mailbox.Waiting(session.AccountId)) : null;
    }

    /// <param name="account">Empty for whoever has still to sign in.</param>
    private async Task<T> InTurn<T>(string address, string account, int length, Func<Task<T>> work)
    {
        // Who is refused comes again, and must not have used up what all others of the address share.
        using var place = limits.WaitingRequests.Take(address, 1 + (length / 1000));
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
            // Trouble with the storage passes, and the game asks again. This won't: say so, or it would ask for ever. What a request holds is read when
            // somebody looks at it, and half a letter in there is the sender's fault.
            var isDamaged = exception.Source?.StartsWith("System.Text.Json", StringComparison.Ordinal) == true;
            if (!isDamaged) faults.Tell(exception);
            return AccountReply.Failure(AccountErrors.Unknown, "The service can't answer this.").Text;
        }
    }
}
