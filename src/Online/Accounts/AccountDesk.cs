using System.Data.Common;
using System.Text.Json.Nodes;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Accounts;

/// <summary>Takes what games ask of accounts to the threads that may wait for it, and brings the answers back.</summary>
internal sealed class AccountDesk(
    AccountRules rules, SignInDesk signIn, Sessions sessions, Mailbox mailbox, PasswordQueue passwords, Clerks clerks, ILogger<AccountDesk> logger)
    : ISessionTokens
{
    // Whoever is sent away asks again at once, and fifty who do so without a pause would keep the service busy with that alone.
    private static readonly TimeSpan PauseForTheRefused = TimeSpan.FromMilliseconds(500);

    public Task<string?> UserOf(string token) => clerks.Read(() => sessions.Find(token)?.AccountId);

    public Task<HashSet<string>> EndedLately() => clerks.Read(sessions.EndedLately);

    public async Task<(string? AccountId, JsonObject Reply)> SignIn(SignInRequest request, string? signedIn, string address)
    {
        try
        {
            var answer = await (request is DeviceAuthentication ? clerks.Write(Open) : passwords.Run(address, Open));
            if (answer.AccountId is null) await Task.Delay(PauseForTheRefused);
            return answer;
        }
        catch (RefusedException refusal)
        {
            await Task.Delay(PauseForTheRefused);
            return (null, new JsonObject { ["errors"] = refusal.Errors });
        }

        (string? AccountId, JsonObject Reply) Open() => signIn.SignIn(request, signedIn, address);
    }

    /// <returns>The reply as JSON text, and what else waits for the player; null when the session has ended.</returns>
    public async Task<(string Reply, List<string> Messages)?> Answer(string token, AccountRequest request, string address)
    {
        try
        {
            return await (AccountRules.OnlyAsks(request) ? clerks.Read(Work)
                : AccountRules.ChecksPassword(request) ? passwords.Run(address, Work)
                : clerks.Write(Work));
        }
        catch (RefusedException refusal)
        {
            await Task.Delay(PauseForTheRefused);
            return (new JsonObject { ["errors"] = refusal.Errors }.ToJsonString(), []);
        }

        (string, List<string>)? Work() =>
            sessions.Find(token) is { } session ? (Answer(session, request), mailbox.Waiting(session.AccountId)) : null;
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
            if (!isDamaged) logger.LogError(exception, "The request {Kind} failed.", request.GetType().Name);
            return AccountReply.Failure(AccountErrors.Unknown, "The service can't answer this.").Text;
        }
    }
}
