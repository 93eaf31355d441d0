using System.Collections;

namespace Faceoff.GameCore.GameFlow;

/// <content>A seat's turn: who decides, how it ends, and what happens when it takes too long.</content>
public sealed partial class GameController
{
    /// <summary>The loop waits for somebody on another client to move.</summary>
    public bool WaitingForRemotePokerAction { get; set; }

    public bool localPlayerHasDonePokerAction { get; private set; }

    internal static bool IsCardOrAbilityActing => ActionCard.CardBusy || HeroBaseAbility.IsActing;

    /// <summary>The same, or one still asks for something.</summary>
    internal static bool IsCardOrAbilityInProgress => ActionCardsMenu.IsActionCardInProgress || HeroBaseAbility.abilityBusy;

    public void PassTurn(int localSeatIndex) => PassTurn(Table[localSeatIndex]);

    /// <summary>Ends a player's turn. A player who was folded out of turn only has none to come: the one on turn keeps it.</summary>
    public void PassTurn(Player player)
    {
        if (!player.isWaitingForTurn)
        {
            HxDebug.Log("<color=red>Player has already done their turn. Skipping PassTurn</color>");
            return;
        }

        player.isWaitingForTurn = false;
        UpdatePotAndMonies();
        if (player != CurrentPlayer) return;
        if (player.localSeatIndex == 0)
        {
            LocalPlayerHasDonePokerAction();
            return;
        }

        WaitingForRemotePokerAction = false;
    }

    /// <summary>The local player has moved: the hand goes on.</summary>
    private void LocalPlayerHasDonePokerAction()
    {
        localPlayerHasDonePokerAction = true;
        HideButtons();
        StateManager.Instance.ReplaceStateAtIndex(StateManager.State.Play, 0);
        pokerActionsPanel.ShowQuickActions();
        UnhighlightActionCards();
        NextMove(isRestoringState: false);
    }

    /// <summary>What the local player has chosen on the betting panel.</summary>
    /// <param name="amount">The new total for the betting round.</param>
    public void BetOrRaiseTo(int amount)
    {
        if (Table.getPot().amountToCall != 0) LocalPlayer.RaiseTo(amount, logAction: true);
        else LocalPlayer.Bet(amount, logAction: true);
    }

    /// <summary>A seat has made its move. The local player can do nothing more, even while the move still waits to be approved.</summary>
    public void EndTurnOnScreen(int localSeatIndex)
    {
        avatars[localSeatIndex].CancelTimer();
        if (localSeatIndex != 0) return;
        localPlayerHasDonePokerAction = true;
        HideButtons();
    }

    /// <summary>The seat on turn uses something that takes time. Its player's game asks for that time.</summary>
    public void EarnTime(int seconds)
    {
        CurrentPlayerAvatar.turnClock.Earn(seconds);
        if (IsLocalPlayerPlaying) Room.AddExtraTime(seconds);
    }

    /// <summary>
    /// A card or hero of the local player's shows nothing before the room has heard what was chosen. Or one could pull the plug, look, and reconnect to the same
    /// turn: nobody else would know of it.
    /// </summary>
    internal IEnumerator WaitUntilChoiceIsHeard(int localSeatIndex)
    {
        while (localSeatIndex == 0 && Takings.IsUnheard) yield return null;
    }

    /// <summary>Gives a seat the turn between two betting rounds, because a card lets it choose something.</summary>
    public void StartPlayerInteractionInBetweenRounds(int playerSeatIndex)
    {
        Table.CurrentSeatIndex = playerSeatIndex;
        if (playerSeatIndex == 0 && !LocalPlayer.IsBot) localPlayerHasDonePokerAction = false;
    }

    public void EndPlayerInteractionInBetweenRounds()
    {
        if (IsLocalPlayerPlaying) localPlayerHasDonePokerAction = true;
    }

    /// <summary>Time-out: a seat's time is up. The master client moves for it: a check if that costs nothing, otherwise the seat sits out.</summary>
    public void HandleAutoFoldMcOnly(int localSeatIndex)
    {
        // Whoever has dropped out says nothing more.
        var mayBeUnheard = Room.IsMasterClient && Table[localSeatIndex] is { isRemotePlayer: true, IsDisconnected: false };
        // A move ends the clock, and this with it.
        if (mayBeUnheard) avatars[localSeatIndex].turnClock.StartRoutine(HandleAutoFoldOnceHeard(localSeatIndex));
        else HandleAutoFold(localSeatIndex);
    }

    private void HandleAutoFold(int localSeatIndex)
    {
        // A clock may run on when a card has ended the hand, or the turn.
        if (!LeadsTable || !IsHandUnderWay || Table.CurrentSeatIndex != localSeatIndex || !Table[localSeatIndex].isWaitingForTurn) return;
        if (IsCardOrAbilityActing)
        {
            StartRoutine(HandleAutoFoldAfterCard(localSeatIndex, Table.moveCount));
            return;
        }

        if (Room.IsPlayingMultiplayer) Room.SendTimeUp();
        OnTimeUp(localSeatIndex);
        var player = Table[localSeatIndex];
        if (player.AmountOwed != 0)
        {
            player.SitOut(isSitOut: true, logAction: true, isForced: true);
            return;
        }

        HxDebug.Log("Forcing auto-check");
        player.Check(logAction: true, isForced: true);
    }

    /// <summary>
    /// What is being done is let finish: broken off, it would end differently on each client. Afterwards there is some time left as a rule.
    /// </summary>
    private IEnumerator HandleAutoFoldAfterCard(int localSeatIndex, byte move)
    {
        while (IsCardOrAbilityActing) yield return null;
        if (Table.moveCount == move && Table[localSeatIndex].isWaitingForTurn && avatars[localSeatIndex].turnClock.IsTimeUp) HandleAutoFoldMcOnly(localSeatIndex);
    }

    /// <summary>The player may have moved in time on another client, while this one's line was out: nobody loses a bet by that.</summary>
    private IEnumerator HandleAutoFoldOnceHeard(int localSeatIndex)
    {
        Takings.SayLastWord();
        while (Takings.IsUnheard || Room.HasQuestion) yield return null;
        // A card can have brought more time.
        if (avatars[localSeatIndex].turnClock.IsTimeUp) HandleAutoFold(localSeatIndex);
    }

    public void OnTimeUp(int localSeatIndex)
    {
        HxDebug.Log("Time Up");
        NotificationCenter.Post(NotificationType.TimeUp, localSeatIndex);
        NotificationCenter.Post(NotificationType.CancelledAction);
        // A card that was called off gives the buttons back, but the move is made already.
        if (localSeatIndex == 0) HideButtons();
        AnalyticsManager.Instance.TimeOut();
    }

    /// <summary>Lets the local player move, or a tutorial's script in his or her place.</summary>
    private IEnumerator OfferTurnToLocalPlayer()
    {
        while (CardViewBase.AreCardsMoving) yield return null;
        if (new CommandReplay(LocalPlayer).PlayScript() is { } script)
        {
            yield return script;
            yield break;
        }

        SimpleSoundManager.Play(CommonSounds.MY_TURN);
        NotificationCenter.Post(NotificationType.LocalPlayerTurnStarted);
        ExplainProtection();
        // What the player has begun meanwhile brings them when it is over.
        if (!IsCardOrAbilityInProgress) ShowButtonsToLocalPlayer();
    }

    /// <summary>This client leads the table from now on: it plays the bots, and goes on with the turn that the old master client has left open.</summary>
    /// <param name="isOutOfStep">This client has given up on its table, which now is everybody's all the same.</param>
    public void TakeLead(bool isOutOfStep)
    {
        HandleBotsOnMcChangeByMC();
        var clock = CurrentPlayerAvatar.turnClock;
        if (isOutOfStep && IsLocalTurnUnderWay) NextMove(isRestoringState: true);
        // The time has gone on while nobody answered: who has moved before it was up has to be heard before anybody is folded.
        else if (clock.TimeShortOf(0f) is > 0f and var missing) clock.AddExtraTime(missing);
    }

    /// <summary>Takes over the bots from a master client who is gone, in the middle of a bot's turn if need be.</summary>
    public void HandleBotsOnMcChangeByMC()
    {
        HxDebug.Log("Handling Bots on MC Change ---");
        foreach (var bot in Table.GetAiPlayers())
        {
            bot.SetAsBot(bot.ActorId);
            if (bot != CurrentPlayer) continue;
            HxDebug.LogSF("MC Switched on Bots turn: {0}", bot.Name);
            HandRoutines.Start(new BotTurn(bot).AiTurnDecisionMakingOnMcChange());
        }
    }

    /// <summary>Waits for a move that comes from another client.</summary>
    private IEnumerator WaitForRemoteMove()
    {
        WaitingForRemotePokerAction = true;
        try
        {
            while (WaitingForRemotePokerAction) yield return null;
        }
        finally
        {
            WaitingForRemotePokerAction = false;
        }
    }
}
