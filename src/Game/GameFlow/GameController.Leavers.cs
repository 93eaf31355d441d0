namespace Faceoff.GameCore.GameFlow;

/// <content>
/// Who leaves during a hand is gone for everybody at once, whoever's turn it is, and all that he or she has put in stays in the pot. Only the master
/// client says so, so that all come to it at the same point of the hand. In a tournament the room keeps the place of somebody who has merely dropped
/// out: the hand is folded, unless there is nothing left to decide in it, and the seat waits.
/// </content>
public sealed partial class GameController
{
    /// <summary>Somebody is to move, and the others come to the next move only after this client has told them its table.</summary>
    private bool IsTurnUnderWay => IsHandUnderWay && Table.moveCount >= MoveApproval.FirstDecision && CurrentPlayerAvatar.TurnTimeLeft > 0f;

    /// <summary>Gives the seat of a human who has left to a bot. Whoever still played the hand folds it first.</summary>
    /// <param name="leftPlayerActorId">Who has left.</param>
    /// <param name="aiPlayer">The bot that the master client has made; none on the master client.</param>
    public void ReplacePlayerFromTableWithAIPlayer(int leftPlayerActorId, Player? aiPlayer)
    {
        if (Table.GetPlayerWithActorId(leftPlayerActorId) is not { } leaver) return;
        // Only a card of the leaver's own is called off.
        if (IsHandUnderWay && leaver.IsInHand) leaver.Fold(logAction: false, isFoldedByActionCard: leaver != CurrentPlayer);
        SeatKeeper.ReplaceLeaver(leaver, aiPlayer);
        CheckIfLeftAloneOnTable();
        EndTurnAgainstNobody();
    }

    /// <summary>The others are gone: whoever is on turn has nothing left to decide.</summary>
    public void EndTurnAgainstNobody()
    {
        if (!IsHandUnderWay || !Table.EveryoneElseFolded()) return;
        NotificationCenter.Post(NotificationType.CancelledAction);
        PassTurn(CurrentPlayer!);
    }

    /// <summary>Takes those out of the hand who aren't there any more.</summary>
    private void SeeOffLeavers()
    {
        if (!Room.IsMasterClient) return;
        // It is asked in every frame, and nearly always nobody has left.
        var leavers = Table.GetPlayers().Exists(static player => player.hasLeft) ? Table.Skip(1).Where(static player => player.hasLeft).ToArray() : [];
        foreach (var player in leavers)
        {
            // Whoever chooses somebody chooses among those who are there, and a leaver's own card that still moves needs its owner.
            if (player == CurrentPlayer ? ActionCard.CardBusy : !IsIdle()) continue;
            if (!player.IsAway) ReplacePlayerFromTableWithAIPlayer(player.ActorId, aiPlayer: null);
            else if (player is { IsInHand: true, IsAllIn: false } && !Table.EveryoneElseFolded()) player.SitOut(isSitOut: true, logAction: true, isForced: true);
        }

        // All who had not given up the pot are gone: it goes back to those who are left.
        if (!Table.GetPlayers().Exists(static player => player.IsInHand)) InterruptHandWithNewHand();
    }
}
