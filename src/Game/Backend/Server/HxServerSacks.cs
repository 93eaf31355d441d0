namespace Faceoff.GameCore.Backend;

/// <summary>What the sacks ask of the server.</summary>
public sealed class HxServerSacks
{
    /// <param name="rarity">The sack to open.</param>
    /// <param name="onResult">Gets the opened sack; none when there was none to open.</param>
    public void RedeemOwnedSack(string rarity, Action<SackData?> onResult) =>
        BackendManager.Instance.eventHandler.sackRequests.RedeemOwnedSack(
            rarity, text => onResult(text.Length == 0 ? null : Count(new(new HxServerData(text).GetHxServerData("sackData")))));

    /// <summary>Its chips and gold are on the balance by now, and seen when they come out.</summary>
    private static SackData Count(SackData sack)
    {
        PlayerData.currency.chips?.ForceServerValue(sack.AmountOf(ParcelDataBase.Chips));
        PlayerData.currency.gold?.ForceServerValue(sack.AmountOf(ParcelDataBase.Gold));
        return sack;
    }
}
