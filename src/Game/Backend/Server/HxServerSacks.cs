namespace Faceoff.GameCore.Backend;

/// <summary>What the sacks ask of the server.</summary>
public sealed class HxServerSacks
{
    /// <param name="rarity">The sack to open.</param>
    /// <param name="onResult">Gets the opened sack; none when there was none to open.</param>
    public void RedeemOwnedSack(string rarity, Action<SackData?> onResult) =>
        BackendManager.Instance.eventHandler.sackRequests.RedeemOwnedSack(
            rarity, text => onResult(text.Length == 0 ? null : new SackData(new HxServerData(text).GetHxServerData("sackData"))));
}
