namespace Holdem;

/// <content>Blinds and antes.</content>
public sealed partial class Table
{
    /// <summary>The number of the first move that is not a blind.</summary>
    private const int FirstDecision = 3;

    /// <summary>How often the blinds have risen: the index into the list of big blinds.</summary>
    private int bigBlindIndex;

    public int SmallBlindAmount => mainPot.SmallBlind;

    public int BigBlindAmount => mainPot.BigBlind;

    public int SmallBlindPos { get; private set; }

    public int BigBlindPos { get; private set; }

    /// <summary>Whether the cards are being dealt or the blinds paid, which are the first moves of a hand.</summary>
    public bool IsBeforeFirstDecision => moveCount < FirstDecision;

    /// <summary>Whether the next hand has higher blinds.</summary>
    public bool AreBlindsAboutToRise => BlindStepOf(roundCounter + 1) > BlindStepOf(roundCounter);

    /// <summary>The number of hands until the blinds rise, including the current one.</summary>
    public int HandsUntilBlindsRise => ((BlindStepOf(roundCounter) + 1) * GameConstants.INCREASE_BLINDS_EVERY_X_HANDS_FOR_SITANDGO) + 1 - roundCounter;

    /// <summary>The most chips that a player pays as ante and blind in a hand.</summary>
    public int EntryFee => EntryFeeAt(BigBlindAmount);

    /// <summary>Returns the ante and blind that a player has yet to pay in this hand.</summary>
    public int GetEntryFeeToCome(Player player) => player.IsInHand ? Math.Max(0, EntryFeeOf(player) - player.AmountInPot) : 0;

    /// <summary>Whether a player has put more than ante and blind into the pot, and so has made a bet.</summary>
    public bool HasBet(Player player) => player.AmountInPot > EntryFeeOf(player);

    /// <summary>Returns how often the blinds have risen by the time of a hand. They never rise at a cash table.</summary>
    private int BlindStepOf(int hand) =>
        tableData.type == TableType.SitAndGo ? Math.Max(0, hand - 1) / GameConstants.INCREASE_BLINDS_EVERY_X_HANDS_FOR_SITANDGO : 0;

    private int Ante => (int)(tableData.antePercentage * BigBlindAmount);

    /// <summary>Returns a player's ante and blind; both blinds, if the player has both positions.</summary>
    private int EntryFeeOf(Player player)
    {
        var seat = player.localSeatIndex;
        return Ante + (seat == SmallBlindPos ? SmallBlindAmount : 0) + (seat == BigBlindPos ? BigBlindAmount : 0);
    }

    internal int EntryFeeAt(int bigBlind) => (int)(tableData.antePercentage * bigBlind) + bigBlind;

    public void PaySmallBlind()
    {
        CurrentSeatIndex = SmallBlindPos = SeatThatPays(SmallBlindPos);
        players[SmallBlindPos].PaySmallBlind(SmallBlindAmount);
    }

    public void PayBigBlind()
    {
        CurrentSeatIndex = BigBlindPos = SeatThatPays(BigBlindPos);
        players[BigBlindPos].PayBigBlind(BigBlindAmount);
    }

    public void SetBlinds(int bigBlindAmount)
    {
        mainPot.BigBlind = bigBlindAmount;
        mainPot.SmallBlind = bigBlindAmount / 2;
    }

    /// <summary>Takes each seat's ante.</summary>
    public void CollectAnte()
    {
        foreach (var player in players)
        {
            if (!player.IsPlaying) HxDebug.LogSF("Could not collect Ante from: {0}, with Hero: {1}", player.Name, player.heroIndex);
            else if (!player.isBusted)
            {
                player.PayAnte(Ante);
                ActionsLogView.InstanceIfAny?.AddAnte(player);
            }
        }

        // An all-in for the ante has set this, but an ante is no bet.
        lastPlayerIdWhoMadeBet = -1;
        NotificationCenter.Post(NotificationType.UpdateChipsInFrontOfAllPlayers);
    }

    private void PlaceBlinds()
    {
        SmallBlindPos = NonAllInPlayersPlaying().Count == 2 ? DealerPosition : incrementIndex(DealerPosition);
        BigBlindPos = incrementIndex(SmallBlindPos);
    }

    private void RaiseBlinds() => SetBlinds(BigBlindAt(++bigBlindIndex));

    /// <summary>Returns a big blind from the table's list. Beyond its end, each blind is higher by the list's last step.</summary>
    private int BigBlindAt(int index)
    {
        var ladder = tableData.bigBlinds;
        return index < ladder.Length ? ladder[index] : ladder[^1] + ((index - ladder.Length + 1) * (ladder[^1] - ladder[^2]));
    }

    /// <summary>Returns the seat that pays a blind: the next one, if this seat's player has left since the hand began.</summary>
    private int SeatThatPays(int position) => players[position].IsPlaying ? position : incrementIndex(position);
}
