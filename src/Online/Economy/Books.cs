using System.Text.Json.Nodes;
using Faceoff.Online.Accounts;

namespace Faceoff.Online.Economy;

/// <summary>How the player's account stands after a step that the game can't work out itself.</summary>
public static class Books
{
    /// <summary>The balances and the sacks, so that game and service agree again.</summary>
    public static JsonObject Of(AccountWork work) => new()
    {
        ["chipsCompare"] = Wallet.Balance(work, Wallet.Chips),
        ["goldCompare"] = Wallet.Balance(work, Wallet.Gold),
        ["sacksOwned"] = new JsonObject(Belongings.Sacks(work).Select(sack => KeyValuePair.Create<string, JsonNode?>(sack.Key, sack.Value))),
    };
}
