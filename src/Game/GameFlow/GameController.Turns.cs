using System.Collections;

namespace Faceoff.GameCore.GameFlow;

/// <content>A seat's turn: who makes its move, how the turn ends, and what a time-out does.</content>
public sealed partial class GameController
{
    /// <summary>Whether this client waits for a move that another client makes.</summary>
    public bool WaitingForRemotePokerAction { get; set; }

    public bool localPlayerHasDonePokerAction { get; private set; }

    internal static bool IsCardOrAbilityActing => ActionCard.CardBusy || HeroBaseAbility.IsActing;

    /// <summary>Whether a card or ability acts, or waits for a choice.</summary>
    internal static bool IsCardOrAbilityInProgress => ActionCardsMenu.IsActionCardInProgress || HeroBaseAbility.abilityBusy;

    public void PassTurn(int localSeatIndex) => PassTurn(Table[localSeatIndex]);

    /// <summary>Ends a player's turn, and goes on with the hand. A player who is not on turn only loses the next turn in this betting round.</summary>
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
        CurrentPlayerAvatar.CancelTimer();
        if (player.localSeatIndex == 0)
        {
            LocalPlayerHasDonePokerAction();
            return;
        }

        WaitingForRemotePokerAction = false;
    }

    /// <summary>Goes on with the hand after the local player's move.</summary>
    private void LocalPlayerHasDonePokerAction()
    {
        localPlayerHasDonePokerAction = true;
        HideButtons();
        StateManager.Instance.ReplaceStateAtIndex(StateManager.State.Play, 0);
        pokerActionsPanel.ShowQuickActions();
        UnhighlightActionCards();
        NextMove(isRestoringState: false);
    }

    /// <summary>Makes the bet or raise that the local player has chosen on the betting panel.</summary>
    /// <param name="amount">The new total for the betting round.</param>
    public void BetOrRaiseTo(int amount)
    {
        if (Table.getPot().amountToCall != 0) LocalPlayer.RaiseTo(amount, logAction: true);
        else LocalPlayer.Bet(amount, logAction: true);
    }

    /// <summary>Ends a seat's turn on the screen, even if the master client has yet to approve the move.</summary>
    public void EndTurnOnScreen(int localSeatIndex)
    {
        avatars[localSeatIndex].CancelTimer();
        if (localSeatIndex != 0) return;
        localPlayerHasDonePokerAction = true;
        HideButtons();
    }

    /// <summary>Adds time to the current turn, as its player uses a card, an ability or dice.</summary>
    public void EarnTime(int seconds)
    {
        CurrentPlayerAvatar.turnClock.Earn(seconds);
        if (IsLocalPlayerPlaying) Room.AddExtraTime(seconds);
    }

    /// <summary>
    /// Waits until the service has echoed the local player's choice for a card or ability. Only then may its effect be seen: otherwise a player could cut the
    /// connection, look at the cards, and reconnect to the same turn with the card unused.
    /// </summary>
    internal IEnumerator WaitUntilChoiceIsHeard(int localSeatIndex)
    {
        while (localSeatIndex == 0 && Takings.IsUnheard) yield return null;
    }

    /// <summary>Gives a player the turn between two betting rounds, to choose something for a card.</summary>
    public void StartPlayerInteractionInBetweenRounds(int playerSeatIndex)
    {
        Table.CurrentSeatIndex = playerSeatIndex;
        if (playerSeatIndex == 0 && !LocalPlayer.IsBot) localPlayerHasDonePokerAction = false;
    }

    public void EndPlayerInteractionInBetweenRounds()
    {
        if (IsLocalPlayerPlaying) localPlayerHasDonePokerAction = true;
    }

    /// <summary>
    /// Handles a time-out. The master client makes the move for the seat: a check if that costs nothing, otherwise a fold, after which the player sits out.
    /// </summary>
    public void HandleAutoFoldMcOnly(int localSeatIndex)
    {
        // A disconnected player's move can't be on its way.
        var mayBeUnheard = Room.IsMasterClient && Table[localSeatIndex] is { isRemotePlayer: true, IsDisconnected: false };
        // Let the turn's clock run this routine: if the player's move still arrives, the clock stops, and the routine with it.
        if (mayBeUnheard) avatars[localSeatIndex].turnClock.StartRoutine(HandleAutoFoldOnceHeard(localSeatIndex));
        else HandleAutoFold(localSeatIndex);
    }

    private void HandleAutoFold(int localSeatIndex)
    {
        // The clock may still run although a card has ended the hand or the turn.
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

    /// <summary>Handles a time-out while a card or ability acts: waits until it has finished, as each client would cancel it at a different point.</summary>
    private IEnumerator HandleAutoFoldAfterCard(int localSeatIndex, byte move)
    {
        while (IsCardOrAbilityActing) yield return null;
        if (Table.moveCount == move && Table[localSeatIndex].isWaitingForTurn && avatars[localSeatIndex].turnClock.IsTimeUp) HandleAutoFoldMcOnly(localSeatIndex);
    }

    /// <summary>
    /// Sends a message, and handles the time-out when the service has echoed it. A player's move that reached the service earlier arrives before this echo,
    /// and prevents the time-out.
    /// </summary>
    private IEnumerator HandleAutoFoldOnceHeard(int localSeatIndex)
    {
        Takings.SayLastWord();
        while (Takings.IsUnheard || Room.HasQuestion) yield return null;
        // Check the clock again: a card may have added time during the wait above.
        if (avatars[localSeatIndex].turnClock.IsTimeUp) HandleAutoFold(localSeatIndex);
    }

    public void OnTimeUp(int localSeatIndex)
    {
        HxDebug.Log("Time Up");
        NotificationCenter.Post(NotificationType.TimeUp, localSeatIndex);
        NotificationCenter.Post(NotificationType.CancelledAction);
        // Hide the betting buttons again: cancelling a card has shown them, but the time-out now makes the move.
        if (localSeatIndex == 0) HideButtons();
        AnalyticsManager.Instance.TimeOut();
    }

    /// <summary>Shows the local player the buttons for a move, or has a tutorial's script make the move.</summary>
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
        // A card or ability in progress shows the buttons when it is over.
        if (!IsCardOrAbilityInProgress) ShowButtonsToLocalPlayer();
    }

    /// <summary>Takes over as master client: plays the bots, and goes on with the turn that the old master client has not finished.</summary>
    /// <param name="isOutOfStep">
    /// Whether this client was waiting for the old master client's table state to replace its own. That state no longer comes.
    /// </param>
    public void TakeLead(bool isOutOfStep)
    {
        HandleBotsOnMcChangeByMC();
        var clock = CurrentPlayerAvatar.turnClock;
        if (isOutOfStep && IsLocalTurnUnderWay) NextMove(isRestoringState: true);
        // Leave at least `MasterClientGrace` seconds (included in `TimeShortOf`) on the clock: the player's move may still be on its way to this client.
        else if (clock.TimeShortOf(0f) is > 0f and var missing) clock.AddExtraTime(missing);
    }

    /// <summary>Takes over the bots from the old master client, even in the middle of a bot's turn.</summary>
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
