using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.BackendLink.Requests;

/// <summary>Requests changes of the player's gold.</summary>
public sealed class GoldBackendRequests() : CurrencyBackendRequests(AccountEvents.ChangeGold, "Modifying Gold")
{
    public void ModifyGoldBy(int delta, string reason, Action<bool>? onResult) => ModifyBy(delta, reason, onResult);

    /// <inheritdoc cref="ChipsBackendRequests.ModifyChipsBy(int,string,Guid,Action{AccountReply})"/>
    public void ModifyGoldBy(int delta, string reason, Guid id, Action<AccountReply> onReply) => ModifyBy(delta, reason, id, onReply);
}
