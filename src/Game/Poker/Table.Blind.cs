namespace Holdem;

/// <content>Blinds and antes.</content>
public sealed partial class Table
{
    private Blind smallBlind = new();
    private Blind bigBlind = new();

    /// <summary>The place on the ladder of the big blinds.</summary>
    private int bigBlindIndex;

    public int SmallBlindAmount => smallBlind.amount;

    public int BigBlindAmount => bigBlind.amount;

    public int SmallBlindPos => smallBlind.position;

    public int BigBlindPos => bigBlind.position;

    /// <summary>Whether the next hand is played for higher blinds.</summary>
    public bool AreBlindsAboutToRise => BlindStepOf(roundCounter + 1) > BlindStepOf(roundCounter);

    /// <summary>The hands until the blinds rise, with the one that is played.</summary>
    public int HandsUntilBlindsRise => ((BlindStepOf(roundCounter) + 1) * GameConstants.INCREASE_BLINDS_EVERY_X_HANDS_FOR_SITANDGO) + 1 - roundCounter;

    /// <summary>What a hand costs a seat, at most, before anybody has decided anything.</summary>
    public int EntryFee => EntryFeeAt(BigBlindAmount);

    /// <summary>What a seat has still to pay of ante and blind.</summary>
    public int GetEntryFeeToCome(Player player)
    {
        if (!player.IsInHand) return 0;
        var seat = player.localSeatIndex;
        var blind = seat == smallBlind.position ? smallBlind.amount : seat == bigBlind.position ? bigBlind.amount : 0;
        return Math.Max(0, Ante + blind - player.AmountInPot);
    }

    /// <summary>How often the blinds have risen by a hand. Those of a cash table never do.</summary>
    private int BlindStepOf(int hand) =>
        tableData.type == TableType.SitAndGo ? Math.Max(0, hand - 1) / GameConstants.INCREASE_BLINDS_EVERY_X_HANDS_FOR_SITANDGO : 0;

    private int Ante => (int)(tableData.antePercentage * mainPot.BigBlind);

    internal int EntryFeeAt(int bigBlind) => (int)(tableData.antePercentage * bigBlind) + bigBlind;

    public void PaySmallBlind() => SeatThatPays(smallBlind).PaySmallBlind(smallBlind.amount);

    public void PayBigBlind() => SeatThatPays(bigBlind).PayBigBlind(bigBlind.amount);

    public void SetBlinds(int bigBlindAmount)
    {
        mainPot.BigBlind = bigBlind.amount = bigBlindAmount;
        mainPot.SmallBlind = smallBlind.amount = bigBlindAmount / 2;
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
        smallBlind.position = NonAllInPlayersPlaying().Count == 2 ? dealerPosition : incrementIndex(dealerPosition);
        bigBlind.position = incrementIndex(smallBlind.position);
    }

    private void RaiseBlinds() => SetBlinds(BigBlindAt(++bigBlindIndex));

    /// <summary>A step of the ladder; past its end the blinds go on rising by its last difference.</summary>
    private int BigBlindAt(int index)
    {
        var ladder = tableData.bigBlinds;
        return index < ladder.Length ? ladder[index] : ladder[^1] + ((index - ladder.Length + 1) * (ladder[^1] - ladder[^2]));
    }

    private Player SeatThatPays(Blind blind)
    {
        var player = players.GetPlayer(ref blind.position);
        if (!player.IsPlaying)
        {
            blind.position = incrementIndex(blind.position);
            player = players[blind.position];
        }

        CurrentSeatIndex = blind.position;
        return player;
    }

    /// <summary>A forced bet and the seat that owes it.</summary>
    private sealed class Blind
    {
        public int amount;
        public int position;
    }
}
