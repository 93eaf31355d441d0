namespace Holdem;

/// <summary>Chips that a player buys during a hand. They are added to the stack before the next hand.</summary>
public sealed class TopUp(Player player)
{
    private int bigBlindsToCome;

    /// <summary>
    /// The chips that the local player has ordered but not received, in big blinds. A table state from the master client can't add more than these.
    /// </summary>
    private int bigBlindsOrdered;

    /// <summary>Chips to add, in units of the table's first big blind.</summary>
    public int bigBlindsToAddNextHand
    {
        get => bigBlindsToCome;
        set
        {
            bigBlindsToCome = value;
            bigBlindsOrdered += value;
        }
    }

    /// <summary>The chips that were added to the stack before this hand.</summary>
    public int LastAdded { get; private set; }

    /// <summary>Sets the chips to add to the stack, in big blinds, as the master client's table says. The local player gets no more than ordered.</summary>
    public void Restore(int bigBlinds) => bigBlindsToCome = player.localSeatIndex == 0 ? Math.Min(bigBlinds, bigBlindsOrdered) : bigBlinds;

    /// <summary>Cancels the chips that a busted player has ordered: he or she is offered a new buy-in instead.</summary>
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
