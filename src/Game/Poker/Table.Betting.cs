namespace Holdem;

/// <content>The state of a betting round, and whether action cards can still change playing cards in it.</content>
public sealed partial class Table
{
    /// <summary>Whether an action card has frozen all playing cards for this betting round.</summary>
    private bool _areHoldemCardsFrozen;

    /// <summary>Whether a notification has already said that an all-in protects the playing cards.</summary>
    private bool isProtectionTold;

    /// <summary>Whether action cards can't change hole cards and community cards now.</summary>
    public bool AreHoldemCardsFrozen
    {
        get => _areHoldemCardsFrozen || allInProtected;
        set
        {
            _areHoldemCardsFrozen = value;
            if (value) NotificationCenter.Post(NotificationType.FrozenHoldemCards);
        }
    }

    /// <summary>Whether no playing card can be changed, as a player in the hand is all-in, or needs all his or her chips to call.</summary>
    private bool allInProtected =>
        players.Exists(static player => player.IsInHand && (player.IsAllIn || player.ChipStack <= player.AmountOwed));

    public bool IsInPreflop => tableHand.CountInUse == 0;

    public bool IsInRiverOrFaceoff => tableHand.CountInUse == 5;

    /// <summary>The last bettor's Taunt card, which turns the next call into a raise; null for none.</summary>
    internal Taunt? TauntOfBettor => players.Find(player => player.ActorId == lastPlayerIdWhoMadeBet)?.GetDeployedTaunt();

    /// <summary>Returns the least total to which a player can raise.</summary>
    public int MinRaise()
    {
        HxDebug.LogSF("Min raise max between {0} and {1}", 2 * BigBlindAmount, 2 * mainPot.amountToCall);
        return Math.Max(2 * BigBlindAmount, 2 * mainPot.amountToCall);
    }

    /// <summary>Gives each player another turn in this betting round.</summary>
    public void ResetAllPlayersTurn()
    {
        HxDebug.LogSF("Reset Players count: {0}", players.Count);
        foreach (var player in players) player.isWaitingForTurn = true;
    }

    public bool IsRoundOver() => !players.Exists(static player => player.IsInHand && player.ChipStack > 0 && player.isWaitingForTurn);

    /// <summary>Whether at most one player in the hand is not all-in. Also true if that player still has to call.</summary>
    public bool CheckForAutoFaceOff()
    {
        var canBet = 0;
        foreach (var player in players) canBet += player is { IsInHand: true, IsAllIn: false } ? 1 : 0;
        return canBet < 2;
    }

    /// <summary>Whether a player with chips still has to call or fold.</summary>
    public bool DoesAnybodyOwe() => players.Exists(static player => player is { IsInHand: true, ChipStack: > 0, AmountOwed: > 0 });

    /// <summary>Whether no more bets are possible in this hand.</summary>
    public bool IsBettingOver => CheckForAutoFaceOff() && !DoesAnybodyOwe();

    /// <summary>Tells the playing cards whether an all-in protects them from action cards. Must be called when that may have changed.</summary>
    public void CheckForAllInProtectionForOthers()
    {
        if (_areHoldemCardsFrozen) return;
        var wasTold = isProtectionTold;
        isProtectionTold = allInProtected;
        if (!isProtectionTold) NotificationCenter.Post(NotificationType.UnfreezeHoldemCards);
        else if (!wasTold) NotificationCenter.Post(NotificationType.FrozenHoldemCards);
    }
}
