using System.Text.Json.Nodes;
using Faceoff.Online.Accounts;

namespace Faceoff.Online.Economy;

/// <summary>The balances and sacks of the player's account. After a sack or a reward, the game replaces its own numbers with these.</summary>
public static class Books
{
    public static JsonObject Of(AccountWork work) => new()
    {
        ["chipsCompare"] = Wallet.Balance(work, Wallet.Chips),
        ["goldCompare"] = Wallet.Balance(work, Wallet.Gold),
        ["sacksOwned"] = new JsonObject(Belongings.Sacks(work).Select(sack => KeyValuePair.Create<string, JsonNode?>(sack.Key, sack.Value))),
    };
}
