using System.Numerics;

namespace Faceoff.GameCore.Economy;

/// <summary>An item from an opened loot sack. The player owns it from the moment when the server has opened the sack.</summary>
public sealed class ParcelData(HxServerData parcel) : ParcelDataBase(parcel)
{
    private bool isTaken;

    /// <summary>The card's <see cref="CardType"/>, the <see cref="Hero"/> or the speech bubble's index; -1 for anything else.</summary>
    public int ItemIndex { get; } =
        parcel.GetString("type") is ActionCard or Avatar or SpeechBubble ? HxServerVirtualGoods.ItemOf(parcel.GetString("shortCode")) : -1;

    /// <summary>The cards, if the item is a pack of cards.</summary>
    public PackCard[] Cards { get; } = parcel.ContainsKey("cards") ? [.. CardsIn(parcel)] : [];

    /// <summary>Whether the player has burst the parcel open.</summary>
    public bool isOpen { get; set; }

    /// <summary>Whether the player has taken the prize.</summary>
    public bool isReedemed { get; set; }

    /// <summary>Whether this game can show the prize.</summary>
    internal bool IsKnown => PrizeFactory.Knows(TypeName) && (TypeName is Chips or Gold or XP || ItemIndex >= 0 || Cards.Length > 0);

    /// <summary>Shows the prize where it belongs: in the player's balance, profile or collection. Later calls do nothing.</summary>
    /// <param name="from">Where the prize flies from, in world coordinates.</param>
    public void Take(Vector3? from = null)
    {
        if (isTaken) return;
        isTaken = true;
        switch (TypeName)
        {
            case Chips:
                PlayerData.currency.chips?.ModifyVisualValue(Amount, from);
                break;
            case Gold:
                PlayerData.currency.gold?.ModifyVisualValue(Amount, from);
                break;
            case XP:
                // The game counts XP itself and tells the server.
                PlayerData.XpIncriment(Amount);
                break;
            case CardPack:
                foreach (var card in Cards) card.Take();
                break;
            default:
                HxServerVirtualGoods.Unlock(TypeName, ItemIndex);
                break;
        }
    }

    private static IEnumerable<PackCard> CardsIn(HxServerData pack) =>
        from card in pack.GetObject("cards")!.AsArray()
        let data = new HxServerData(card!.AsObject())
        let kind = HxServerVirtualGoods.ItemOf(data.GetString("shortCode"))
        where kind >= 0
        select new PackCard((CardType)kind, data.GetInt("gold") ?? 0);
}
