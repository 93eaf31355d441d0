namespace Holdem;

/// <content>How far a betting round is, and whether cards can still be changed in it.</content>
public sealed partial class Table
{
    /// <summary>A card has frozen them for this betting round.</summary>
    private bool _areHoldemCardsFrozen;

    /// <summary>Everybody has been told that somebody needs the cards to stay as they are.</summary>
    private bool isProtectionTold;

    /// <summary>Hole and community cards can't be changed by action cards.</summary>
    public bool AreHoldemCardsFrozen
    {
        get => _areHoldemCardsFrozen || allInProtected;
        set
        {
            _areHoldemCardsFrozen = value;
            if (value) NotificationCenter.Post(NotificationType.FrozenHoldemCards);
        }
    }

    /// <summary>
    /// Somebody is all in, or can't pay what is owed: the cards that decide about him or her stay as they are. Every client sees that from the seats,
    /// whenever it has come to the table.
    /// </summary>
    private bool allInProtected =>
        players.Exists(static player => player.IsInHand && (player.IsAllIn || player.ChipStack <= player.AmountOwed));

    public bool IsInPreflop => tableHand.CountInUse == 0;

    public bool IsInRiverOrFaceoff => tableHand.CountInUse == 5;

    /// <summary>What makes a raise of the next call; none as a rule.</summary>
    internal Taunt? TauntOfBettor => players.Find(player => player.ActorId == lastPlayerIdWhoMadeBet)?.GetDeployedTaunt();

    /// <summary>The least total to raise to.</summary>
    public int MinRaise()
    {
        HxDebug.LogSF("Min raise max between {0} and {1}", 2 * BigBlindAmount, 2 * mainPot.amountToCall);
        return Math.Max(2 * BigBlindAmount, 2 * mainPot.amountToCall);
    }

    /// <summary>Every seat has to act again.</summary>
    public void ResetAllPlayersTurn()
    {
        HxDebug.LogSF("Reset Players count: {0}", players.Count);
        foreach (var player in players) player.isWaitingForTurn = true;
    }

    public bool IsRoundOver() => !players.Exists(static player => player.IsInHand && player.ChipStack > 0 && player.isWaitingForTurn);

    /// <summary>Whether at most one seat could still bet. It may have to call first, so the betting needn't be over.</summary>
    public bool CheckForAutoFaceOff()
    {
        var canBet = 0;
        foreach (var player in players) canBet += player is { IsInHand: true, IsAllIn: false } ? 1 : 0;
        return canBet < 2;
    }

    /// <summary>Whether a seat with chips has still to call or fold.</summary>
    public bool DoesAnybodyOwe() => players.Exists(static player => player is { IsInHand: true, ChipStack: > 0, AmountOwed: > 0 });

    /// <summary>All that is left of the hand is to open cards.</summary>
    public bool IsBettingOver => CheckForAutoFaceOff() && !DoesAnybodyOwe();

    /// <summary>Tells everybody when the cards are protected and when they no longer are. Called whenever that may have changed.</summary>
    public void CheckForAllInProtectionForOthers()
    {
        if (_areHoldemCardsFrozen) return;
        var wasTold = isProtectionTold;
        isProtectionTold = allInProtected;
        if (!isProtectionTold) NotificationCenter.Post(NotificationType.UnfreezeHoldemCards);
        else if (!wasTold) NotificationCenter.Post(NotificationType.FrozenHoldemCards);
    }
}
