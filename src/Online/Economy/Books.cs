using System.Text.Json.Nodes;
using Faceoff.Online.Accounts;

namespace Faceoff.Online.Economy;

/// <summary>The player's balances and sacks, which the service sends after an opened sack or a reward.</summary>
public static class Books
{
    public static JsonObject Of(AccountWork work) => new()
    {
        ["chipsCompare"] = Wallet.Balance(work, Wallet.Chips),
        ["goldCompare"] = Wallet.Balance(work, Wallet.Gold),
        ["sacksOwned"] = new JsonObject(Belongings.Sacks(work).Select(sack => KeyValuePair.Create<string, JsonNode?>(sack.Key, sack.Value))),
    };
}
