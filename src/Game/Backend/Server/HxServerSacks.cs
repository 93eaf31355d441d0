namespace Faceoff.GameCore.Backend;

/// <summary>Sends the requests that open sacks.</summary>
public sealed class HxServerSacks
{
    /// <param name="rarity">The rarity of the sack to open.</param>
    /// <param name="onResult">Gets the opened sack; null if none was opened.</param>
    public void RedeemOwnedSack(string rarity, Action<SackData?> onResult) =>
        BackendManager.Instance.eventHandler.sackRequests.RedeemOwnedSack(
            rarity, text => onResult(text.Length == 0 ? null : Count(new(new HxServerData(text).GetHxServerData("sackData")))));

    /// <summary>Adds the sack's chips and gold to the confirmed balances, but doesn't show them yet.</summary>
    private static SackData Count(SackData sack)
    {
        PlayerData.currency.chips?.ForceServerValue(sack.AmountOf(ParcelDataBase.Chips));
        PlayerData.currency.gold?.ForceServerValue(sack.AmountOf(ParcelDataBase.Gold));
        return sack;
    }
}
