using System.Numerics;

namespace Faceoff.GameCore.Economy;

/// <summary>An action card out of a pack.</summary>
/// <param name="Kind">Which.</param>
/// <param name="Gold">What the player has got in its place, who had the card already; 0 for a new one.</param>
public sealed record PackCard(CardType Kind, int Gold)
{
    private bool isTaken;

    /// <summary>Lets the player see it in the collection, or the gold in the purse. Once.</summary>
    /// <param name="from">Where the gold comes from, in the world.</param>
    public void Take(Vector3? from = null)
    {
        if (isTaken) return;
        isTaken = true;
        if (Gold > 0) PlayerData.currency.gold?.ModifyVisualValue(Gold, from);
        else HxServerVirtualGoods.Unlock(HxServerVirtualGoods.ActionCardPrefix, (int)Kind);
    }
}
