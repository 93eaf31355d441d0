namespace Holdem;

/// <summary>Chips that a player buys during a hand. They come to the stack before the next one.</summary>
public sealed class TopUp(Player player)
{
    private int bigBlindsToCome;

    /// <summary>What the player has asked for and not got yet. The master client may hear of it a hand later.</summary>
    private int bigBlindsOrdered;

    /// <summary>The chips to come, in first big blinds.</summary>
    public int bigBlindsToAddNextHand
    {
        get => bigBlindsToCome;
        set
        {
            bigBlindsToCome = value;
            bigBlindsOrdered += value;
        }
    }

    /// <summary>What has come before this hand.</summary>
    public int LastAdded { get; private set; }

    /// <summary>Makes it what the master client says it is. Nobody buys chips for somebody else.</summary>
    public void Restore(int bigBlinds) => bigBlindsToCome = player.localSeatIndex == 0 ? Math.Min(bigBlinds, bigBlindsOrdered) : bigBlinds;

    /// <summary>Whoever loses the last chip is asked anew how many to bring: nobody pays for both.</summary>
    public void Cancel() => bigBlindsToCome = bigBlindsOrdered = 0;

    /// <summary>Adds the chips that were bought during the last hand, up to the table's highest buy-in.</summary>
    public void AddChipsIfNeeded()
    {
        LastAdded = 0;
        if (bigBlindsToCome < 1) return;
        var table = player.Table.tableData;
        var bigBlind = table.bigBlinds[0];
        if (player.ChipStack >= table.MaxBuyIn)
        {
            HxDebug.LogWarning("AddChipsIfNeeded: player has over the maximum amount of buy in chips in there stack already");
            return;
        }

        bigBlindsOrdered -= bigBlindsToCome;
        if (player.ChipStack + ((long)bigBlind * bigBlindsToCome) >= table.MaxBuyIn)
        {
            HxDebug.LogWarning(
                "AddChipsIfNeeded: the added chips would push their chipstack total over the max chips stack buy in\n" +
                "limiting so the chipStack does not exceed maxChipStackBuyInAmount");
            bigBlindsToCome = (table.MaxBuyIn - player.ChipStack) / bigBlind;
        }

        var chips = bigBlind * bigBlindsToCome;
        if (player.localSeatIndex == 0)
        {
            PlayerData.currency.chips?.AddToStack(chips);
            GameController.Instance.Takings.OnBought(chips);
        }

        player.ChipStack += chips;
        LastAdded = chips;
        bigBlindsToCome = 0;
    }
}
