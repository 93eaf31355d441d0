using System.Globalization;

namespace Faceoff.GameCore.Economy;

/// <summary>Something that may be in a sack.</summary>
public sealed class ParcelProbabilityData(HxServerData parcel) : ParcelDataBase(parcel)
{
    /// <summary>The chance, from 0 to 1; 1 for what every such sack holds.</summary>
    public float Probability { get; } = float.Parse(parcel.GetString("probability"), CultureInfo.InvariantCulture);

    public bool IsForSure => Probability == 1f;

    /// <summary>The gold for a player who already has everything of this kind.</summary>
    public int Spare { get; } = parcel.GetInt("spare") ?? 0;

    /// <summary>Whether there is nothing of the kind left that the player could find.</summary>
    public bool IsPaidInGold => Spare > 0 && TypeName switch
    {
        ActionCard => PlayerData.unlockCardsManager.ContainsAll(Rarity),
        Avatar => PlayerData.boughtHeroes.Count >= (int)Hero.MAX,
        SpeechBubble => Enumerable.Range(0, SpeechBubbleManager.NumAvailable).All(SpeechBubbleManager.PlayerOwnsIndex),
        _ => false,
    };
}
