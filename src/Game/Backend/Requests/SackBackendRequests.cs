using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.BackendLink.Requests;

/// <summary>Opens sacks. The service decides what is in them.</summary>
public sealed class SackBackendRequests : AbstractBackendRequset
{
    /// <param name="onResult">Gets the sack as JSON text; an empty text when none was opened.</param>
    public void RedeemOwnedSack(string sackRarity, Action<string> onResult) =>
        Send(new NamedEvent(AccountEvents.OpenSack).Set("sackRarity", sackRarity), reply => OnResponseRecieved(
            reply, "Redeeming Opened Sack", () => onResult(""), () => onResult(reply.ScriptData?.ToJsonString() ?? "")));

    /// <summary>Tells the service that the player has seen everything that was in the sack.</summary>
    public void SuccessfullyOpenedSack() =>
        Send(Durable(AccountEvents.SackShown), reply => OnResponseRecieved(
            reply, "Successfully Opened Sack", null, () => AccountBooks.Adopt(reply.ScriptData)));
}
