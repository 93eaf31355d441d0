/*
 * Keeps one pack counter per rarity in memory, indexed by the rarity's number; additions and
 * removals both go through ModifyOwnedCardPacks, which never lets a count fall below zero.
 */
namespace Faceoff.GameCore.Economy;

/// <summary>Counts the packs of action cards that the player has in this run.</summary>
public sealed class CardPackManager
{
    private readonly int[] cardPacksOwned = new int[(int)RarityType.Max];

    public int TotalCardPacksOwnedCount() => cardPacksOwned.Sum();

    /// <summary>
    /// Returns the live array, not a copy, so a caller that writes to it changes the counts.
    /// </summary>
    public int[] GetOwnedCardPacks() => cardPacksOwned;

    public void AddNewOwnedSackAndSave(RarityType cardPackRarity, int amount)
    {
        HxDebug.LogSF("Saving Purchased card pack of type: {0} with amount: {1}", cardPackRarity, amount);
        ModifyOwnedCardPacks(cardPackRarity, amount);
    }

    public void ModifyOwnedCardPacks(RarityType cardPackRarity, int amount)
    {
        // A negative amount removes packs: 2 owned and -3 gives 0, not -1. A rarity of Max or
        // above is logged and changes nothing.
        if ((int)cardPackRarity >= cardPacksOwned.Length) HxDebug.LogErrorSF("Could not find card pack of type: {0}", cardPackRarity);
        else cardPacksOwned[(int)cardPackRarity] = Math.Max(0, cardPacksOwned[(int)cardPackRarity] + amount);
    }
}
