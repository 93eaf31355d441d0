using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.BackendLink.Requests;

/// <summary>Asks for changes of the player's chips.</summary>
public sealed class ChipsBackendRequests() : CurrencyBackendRequests(AccountEvents.ChangeChips, "Modifying Chips")
{
    public void ModifyChipsBy(int delta, string reason, Action<bool>? onResult) => ModifyBy(delta, reason, onResult);

    /// <summary>The same for a sum that may have to be asked for again in another run: under one id it is moved once.</summary>
    public void ModifyChipsBy(int delta, string reason, Guid id, Action<AccountReply> onReply) => ModifyBy(delta, reason, id, onReply);
}
