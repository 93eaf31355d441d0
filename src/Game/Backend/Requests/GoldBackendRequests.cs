using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.BackendLink.Requests;

/// <summary>Requests changes of the player's gold.</summary>
public sealed class GoldBackendRequests() : CurrencyBackendRequests(AccountEvents.ChangeGold, "Modifying Gold")
{
    public void ModifyGoldBy(int delta, string reason, Action<bool>? onResult) => ModifyBy(delta, reason, onResult);

    /// <summary>Changes the player's gold. The id lets the next run of the game repeat the request without booking it twice.</summary>
    public void ModifyGoldBy(int delta, string reason, Guid id, Action<AccountReply> onReply) => ModifyBy(delta, reason, id, onReply);
}
