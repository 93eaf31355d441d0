namespace Faceoff.GameCore.Economy;

/// <summary>The player's unopened sacks, and what sacks may hold.</summary>
public sealed class SackManager
{
    private int[]? sacksOwned;

    /// <summary>By rarity.</summary>
    public SackProbabilityData[] SackProbabilityData { get; private set; } = [];

    /// <summary>The sack that the player was opening when the game ended; none when there is none. What it held is on the balance already.</summary>
    public SackData? LostSackData { get; private set; }

    /// <summary>Begins anew for an account. A sack that was lost belongs to the one before.</summary>
    public void Init(SackProbabilityData[] sackProbabilityData) => (SackProbabilityData, LostSackData) = (sackProbabilityData, null);

    public void LoadFromServer(int[] sacksOwned) => this.sacksOwned = sacksOwned;

    /// <summary>The number of sacks of each rarity.</summary>
    public int[] GetOwnedSacks()
    {
        HxDebug.Assert(sacksOwned is not null, "SacksOwned was not setup. Please make sure that at some point you call LoadFromServer()");
        return sacksOwned;
    }

    public int TotalSacksOwnedCount() => GetOwnedSacks().Sum();

    /// <summary>Takes in sacks that the server has already given the player.</summary>
    public void OwnedSacksLocalUpdate(RarityType sackRarity, int amount)
    {
        HxDebug.LogSF("Saving Purchased Sack of type: {0} with amount: {1}", sackRarity, amount);
        var owned = GetOwnedSacks();
        owned[(int)sackRarity] = Math.Max(0, owned[(int)sackRarity] + amount);
    }

    public void SackWasLost(SackData lostSackData) => LostSackData = lostSackData;
}
