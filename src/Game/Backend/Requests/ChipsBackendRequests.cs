using System.Text.Json.Nodes;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.BackendLink.Requests;

/// <summary>Asks for changes of the player's chips.</summary>
public sealed class ChipsBackendRequests() : CurrencyBackendRequests(AccountEvents.ChangeChips, "Modifying Chips")
{
    public void ModifyChipsBy(int delta, string reason, Action<bool>? onResult) => ModifyBy(delta, reason, onResult);

    /// <summary>The same for a sum that may have to be asked for again in another run: under one id it is moved once.</summary>
    public void ModifyChipsBy(int delta, string reason, Guid id, Action<AccountReply> onReply) => ModifyBy(delta, reason, id, onReply);

    /// <summary>Asks for chips that were left at a table when the line there, or the service, ended.</summary>
    internal void ReturnStake(OpenStake stake, Guid id, Action<AccountReply> onReply)
    {
        const string tag = "Returning Stake";
        var request = new NamedEvent(AccountEvents.ReturnStake) { Durable = true, Id = id }.Set("chips", stake.ChipsIfServiceEnds).Set("room", stake.Room);
        if (stake.Line != "")
        {
            var byWords = stake.ChipsByWords.Select(static due => KeyValuePair.Create<string, JsonNode?>(due.Key.ToString(GameCulture.Numbers), due.Value));
            request.Set("line", stake.Line).Set("handsPaid", stake.HandsPaid).Set("chipsIfUnpaid", stake.ChipsIfUnpaid).Set("chipsByWords", new JsonObject(byWords));
        }

        // That the table has gone on without the player is no fault.
        Send(request, reply =>
        {
            HxDebug.LogSF("{0}: {1}", tag, reply.Text);
            onReply(reply);
        });
    }
}
