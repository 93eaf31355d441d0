namespace Holdem;

/// <content>Blinds and antes.</content>
public sealed partial class Table
{
    /// <summary>The first move that is not a blind.</summary>
    private const int FirstDecision = 3;

    /// <summary>The place on the ladder of the big blinds.</summary>
    private int bigBlindIndex;

    public int SmallBlindAmount => mainPot.SmallBlind;

    public int BigBlindAmount => mainPot.BigBlind;

    public int SmallBlindPos { get; private set; }

    public int BigBlindPos { get; private set; }

    /// <summary>The cards come, or the blinds, which are the first moves of a hand.</summary>
    public bool IsBeforeFirstDecision => moveCount < FirstDecision;

    /// <summary>Whether the next hand is played for higher blinds.</summary>
    public bool AreBlindsAboutToRise => BlindStepOf(roundCounter + 1) > BlindStepOf(roundCounter);

    /// <summary>The hands until the blinds rise, with the one that is played.</summary>
    public int HandsUntilBlindsRise => ((BlindStepOf(roundCounter) + 1) * GameConstants.INCREASE_BLINDS_EVERY_X_HANDS_FOR_SITANDGO) + 1 - roundCounter;

    /// <summary>What a hand costs a seat, at most, before anybody has decided anything.</summary>
    public int EntryFee => EntryFeeAt(BigBlindAmount);

    /// <summary>What a seat has still to pay of ante and blind.</summary>
    public int GetEntryFeeToCome(Player player) => player.IsInHand ? Math.Max(0, EntryFeeOf(player) - player.AmountInPot) : 0;

    /// <summary>The seat has put in more than ante and blind: nobody has done that but its player.</summary>
    public bool HasBet(Player player) => player.AmountInPot > EntryFeeOf(player);

    /// <summary>How often the blinds have risen by a hand. Those of a cash table never do.</summary>
    private int BlindStepOf(int hand) =>
        tableData.type == TableType.SitAndGo ? Math.Max(0, hand - 1) / GameConstants.INCREASE_BLINDS_EVERY_X_HANDS_FOR_SITANDGO : 0;

    private int Ante => (int)(tableData.antePercentage * BigBlindAmount);

    /// <summary>Ante and blind of a seat. One that stands in for another pays both blinds.</summary>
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

        // Nobody has bet yet, even with the last chips; and each client begins with another seat.
        lastPlayerIdWhoMadeBet = -1;
        NotificationCenter.Post(NotificationType.UpdateChipsInFrontOfAllPlayers);
    }

    private void PlaceBlinds()
    {
        SmallBlindPos = NonAllInPlayersPlaying().Count == 2 ? DealerPosition : incrementIndex(DealerPosition);
        BigBlindPos = incrementIndex(SmallBlindPos);
    }

    private void RaiseBlinds() => SetBlinds(BigBlindAt(++bigBlindIndex));

    /// <summary>A step of the ladder; past its end the blinds go on rising by its last difference.</summary>
    private int BigBlindAt(int index)
    {
        var ladder = tableData.bigBlinds;
        return index < ladder.Length ? ladder[index] : ladder[^1] + ((index - ladder.Length + 1) * (ladder[^1] - ladder[^2]));
    }

    /// <summary>Whoever should pay a blind may have left the seat empty since the hand began.</summary>
    private int SeatThatPays(int position) => players[position].IsPlaying ? position : incrementIndex(position);
}
