using System.Data.Common;
using System.Text.Json;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Accounts;

/// <summary>Hands the player's requests to the rules, one after the other.</summary>
internal sealed class AccountGrain(AccountRules rules, ILogger<AccountGrain> logger) : Grain, IAccountGrain
{
    public Task<string> Answer(string request, string session)
    {
        var asked = JsonSerializer.Deserialize(request, AccountJson.Default.AccountRequest)!;
        try
        {
            return Task.FromResult(rules.Answer(this.GetPrimaryKeyString(), asked, session));
        }
        catch (Exception exception) when (exception is not (DbException or IOException))
        {
            // Trouble with the storage passes, and the game asks again. This won't: say so, or it would ask for ever.
            logger.LogError(exception, "The request {Kind} failed.", asked.GetType().Name);
            return Task.FromResult(AccountReply.Failure(AccountErrors.Unknown, "The service can't answer this.").Text);
        }
    }
}
