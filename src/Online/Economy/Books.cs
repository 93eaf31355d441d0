using System.Text.Json.Nodes;
using Faceoff.Online.Accounts;

namespace Faceoff.Online.Economy;

/// <summary>The state of the player's account, for the game to take over after a change that it can't work out itself.</summary>
public static class Books
{
    /// <summary>Returns the balances and the numbers of sacks.</summary>
    public static JsonObject Of(AccountWork work) => new()
    {
        ["chipsCompare"] = Wallet.Balance(work, Wallet.Chips),
        ["goldCompare"] = Wallet.Balance(work, Wallet.Gold),
        ["sacksOwned"] = new JsonObject(Belongings.Sacks(work).Select(sack => KeyValuePair.Create<string, JsonNode?>(sack.Key, sack.Value))),
    };
}
