using System.Text.Json.Nodes;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.BackendLink.Requests;

/// <summary>Requests changes of the player's chips.</summary>
public sealed class ChipsBackendRequests() : CurrencyBackendRequests(AccountEvents.ChangeChips, "Modifying Chips")
{
    public void ModifyChipsBy(int delta, string reason, Action<bool>? onResult) => ModifyBy(delta, reason, onResult);

    /// <summary>Changes the balance. The id lets the next run of the game repeat the request without booking it twice.</summary>
    public void ModifyChipsBy(int delta, string reason, Guid id, Action<AccountReply> onReply) => ModifyBy(delta, reason, id, onReply);

    /// <summary>Requests the chips that the player had at a table when the connection or the service ended.</summary>
    internal void ReturnStake(OpenStake stake, Guid id, Action<AccountReply> onReply)
    {
        const string tag = "Returning Stake";
        var request = new NamedEvent(AccountEvents.ReturnStake) { Durable = true, Id = id }.Set("chips", stake.ChipsIfServiceEnds).Set("room", stake.Room);
        if (stake.Line != "")
        {
            var byWords = stake.ChipsByWords.Select(static due => KeyValuePair.Create<string, JsonNode?>(due.Key.ToString(GameCulture.Numbers), due.Value));
            request.Set("line", stake.Line).Set("handsPaid", stake.HandsPaid).Set("chipsIfUnpaid", stake.ChipsIfUnpaid).Set("chipsByWords", new JsonObject(byWords));
        }

        // Don't log a refusal as an error: it only means that the table has gone on without the player.
        Send(request, reply =>
        {
            HxDebug.LogSF("{0}: {1}", tag, reply.Text);
            onReply(reply);
        });
    }
}
