using System.Text.Json;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Accounts;

/// <summary>Hands the player's requests to the rules, one after the other.</summary>
internal sealed class AccountGrain(AccountRules rules) : Grain, IAccountGrain
{
    public Task<string> Answer(string request) =>
        Task.FromResult(rules.Answer(this.GetPrimaryKeyString(), JsonSerializer.Deserialize(request, AccountJson.Default.AccountRequest)!));
}
