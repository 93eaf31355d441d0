using System.Numerics;

namespace Faceoff.GameCore.Economy;

/// <summary>An action card out of a pack.</summary>
/// <param name="Kind">The kind of the card.</param>
/// <param name="Gold">The gold that a player who already had the card gets instead; 0 for a new card.</param>
public sealed record PackCard(CardType Kind, int Gold)
{
    private bool isTaken;

    /// <summary>Shows a new card in the collection. For a card that the player already had, shows the gold that replaces it. Later calls do nothing.</summary>
    /// <param name="from">Where the gold flies from, in world coordinates.</param>
    public void Take(Vector3? from = null)
    {
        if (isTaken) return;
        isTaken = true;
        if (Gold > 0) PlayerData.currency.gold?.ModifyVisualValue(Gold, from);
        else HxServerVirtualGoods.Unlock(HxServerVirtualGoods.ActionCardPrefix, (int)Kind);
    }
}
