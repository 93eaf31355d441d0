using System.Collections;

namespace Faceoff.GameCore.GameFlow;

/// <content>The end of a betting round: secret cards act, then the next community cards are opened.</content>
public sealed partial class GameController
{
    private const float TimeBeforePeek = 1f;

    /// <summary>Seconds from the start of the faceoff until the community cards begin to rise, one after the other.</summary>
    private const float TimeBeforeBoardRises = 0.6f;
    private const float TimePerRisingCard = 0.15f;
    private const float TimeToOpenHands = 1.2f;

    private IEnumerator EndBettingRound()
    {
        var table = Table;
        HxDebug.LogSF("Round over. Autofaceoff? {0}", table.isAutoShowingDown);
        table.lastPlayerIdWhoMadeBet = -1;
        yield return LetSecretCardsAct();
        table.AreHoldemCardsFrozen = false;
        ForgetBetsOfRound();
        table.getPot().amountToCall = 0;
        table.CheckForAllInProtectionForOthers();
        if (PokerStage == PokerStageType.River)
        {
            yield return BeginFaceoff();
            yield break;
        }

        ExplainProtection();
        if (table.isAutoShowingDown) yield return OpenHands();
        yield return OpenNextCards();
        FreezeOldCommunityCards();
        if (Room.IsMasterClient) Room.UpdateCustomRoomPropertiesPokerStage(PokerStage);
        table.CurrentSeatIndex = table.DealerPosition;
        table.ResetAllPlayersTurn();
    }

    /// <summary>Lets the secret cards that act at the end of a betting round do so, one after the other.</summary>
    private IEnumerator LetSecretCardsAct()
    {
        SecretCard.playerIndicesWithSecretCardsThatActOnBettingRoundOverQueue = new();
        NotificationCenter.Post(NotificationType.BettingRoundOver);
        CancelNextShowButtons = true;
        try
        {
            do yield return null;
            while (SecretCard.playerIndicesWithSecretCardsThatActOnBettingRoundOverQueue.Count > 0);
        }
        finally
        {
            CancelNextShowButtons = false;
        }

        NotificationCenter.Post(NotificationType.FinishedSecretCardsThatActOnBettingRoundOver);
    }

    private IEnumerator OpenNextCards()
    {
        // The stage's name is part of a text key: "banner.dealingFlop".
        var next = PokerStage switch
        {
            PokerStageType.PreFlop => PokerStageType.Flop,
            PokerStageType.Flop => PokerStageType.Turn,
            _ => PokerStageType.River,
        };
        yield return ShowTurnBanner("banner.dealing" + next);
        if (next == PokerStageType.Flop) yield return dealer.ShowFlop();
        else dealer.ShowNextTurnOrRiver();
        yield return FinishReveal("logAction.dealing" + next);
    }

    /// <summary>Turns over the hole cards of all players in the hand when no more bets are possible.</summary>
    private IEnumerator OpenHands()
    {
        pokerActionsPanel.HideAll();
        var closed = Table.GetPlayersPlaying().FindAll(static player => HasClosedCard(player.GetHoleCards()));
        if (closed.Count == 0) yield break;
        foreach (var player in closed) ShowPlayersHoleCards(player);
        yield return Wait.Seconds(TimeToOpenHands);
        UpdateTip();

        static bool HasClosedCard(Hand hand)
        {
            for (var i = 0; i < hand.CountInUse; i++)
            {
                if (!hand.getCard(i).IsFaceUp) return true;
            }

            return false;
        }
    }

    private IEnumerator BeginFaceoff()
    {
        Phase = HandPhase.Faceoff;
        pokerActionsPanel.HideAll();
        NotificationCenter.Post(NotificationType.UnfreezeHoldemCards);
        SimpleSoundManager.Play(CommonSounds.FACEOFF);
        LogOnTable("logAction.faceoff");
        yield return WaitForTutorialToUnpauseMovesCoroutine();
        for (var i = 0; i < dealer.communityCardsGrid.Count; i++) dealer.communityCardsGrid[i].Lift(TimeBeforeBoardRises + (i * TimePerRisingCard));
        yield return ShowTurnBanner("banner.faceoff");
        HandRoutines.Start(EndHand());
    }

    private IEnumerator FinishReveal(string logKey)
    {
        LogOnTable(logKey);
        StartRoutine(UpdateTipOnceSeen());
        if (!Table.isAutoShowingDown && PokerStage != PokerStageType.River) yield return CheckForPlayersSeeingNextCommunityCardCoroutine();
    }

    /// <summary>Updates the name of the local player's hand only when the new community cards are visible: otherwise the name would reveal them.</summary>
    private IEnumerator UpdateTipOnceSeen()
    {
        while (dealer.communityCardsGrid.cards.Exists(static card => card.IsTurning || card.IsMoving)) yield return null;
        UpdateTip();
    }

    /// <summary>Shows the next community card to players whose action card allows it.</summary>
    private IEnumerator CheckForPlayersSeeingNextCommunityCardCoroutine()
    {
        var isFirst = true;
        foreach (var player in Table.GetPlayersPlaying())
        {
            if (!player.alwaysShowNextCommunityCard) continue;
            if (isFirst) yield return Wait.Seconds(TimeBeforePeek);
            isFirst = false;
            yield return Wait.For(done => dealer.ShowNextCommunityCardToPlayer(player.localSeatIndex, done));
        }

        if (!isFirst) UpdateTip();
    }

    /// <summary>Marks the community cards that action cards can't change: those of earlier streets, or all if a player is all-in.</summary>
    private void FreezeOldCommunityCards()
    {
        var board = Table.getCommunityCards();
        var old = PokerStage is PokerStageType.Turn or PokerStageType.River ? (int)PokerStage - 1 : 0;
        var frozen = Table.AreHoldemCardsFrozen ? board.TotalActualCardsInHand : old;
        for (var i = 0; i < board.TotalActualCardsInHand; i++)
        {
            var card = board.getCard(i);
            if (card.IsFrozen != i < frozen) card.IsFrozen = !card.IsFrozen;
        }
    }

    private static IEnumerator WaitForTutorialToUnpauseMovesCoroutine()
    {
        while (FTUEManager.IsInTutorial && FTUEManager.AreMovesPaused) yield return null;
    }
}
