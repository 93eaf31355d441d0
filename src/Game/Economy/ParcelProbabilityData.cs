using System.Globalization;

namespace Faceoff.GameCore.Economy;

/// <summary>An item that may be in a loot sack.</summary>
public sealed class ParcelProbabilityData(HxServerData parcel) : ParcelDataBase(parcel)
{
    /// <summary>The probability that a sack holds the item, from 0 to 1.</summary>
    public float Probability { get; } = float.Parse(parcel.GetString("probability"), CultureInfo.InvariantCulture);

    public bool IsForSure => Probability == 1f;

    /// <summary>The gold for a player who already has all items of this kind.</summary>
    public int Spare { get; } = parcel.GetInt("spare") ?? 0;

    /// <summary>Whether the player already has all items of this kind, and would get gold.</summary>
    public bool IsPaidInGold => Spare > 0 && TypeName switch
    {
        ActionCard => PlayerData.unlockCardsManager.ContainsAll(Rarity),
        Avatar => PlayerData.boughtHeroes.Count >= (int)Hero.MAX,
        SpeechBubble => Enumerable.Range(0, SpeechBubbleManager.NumAvailable).All(SpeechBubbleManager.PlayerOwnsIndex),
        _ => false,
    };
}
