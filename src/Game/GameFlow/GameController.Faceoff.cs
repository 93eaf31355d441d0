using System.Collections;

namespace Faceoff.GameCore.GameFlow;

/// <content>The two ways in which a hand ends: a faceoff, or all players but one have folded.</content>
public sealed partial class GameController
{
    private const float TimeToShowHoleCards = 3f;

    /// <summary>Seconds left for the winner to show the hole cards, after all others have folded.</summary>
    public float waitTimeToShowHoleCardsToOthers { get; set; }

    public WinnerViewManager? winningViewManager { get; private set; }

    /// <summary>The button that shows the last faceoff again.</summary>
    public SceneObject previousFaceoffResultButton { get; set; } = null!;

    public SceneObject showHoleCardsButton { get; set; } = null!;

    /// <summary>Pays the pot after a hand's last move and a roll call (the check which players are still there).</summary>
    private IEnumerator EndHand()
    {
        Phase = HandPhase.Payout;
        pokerActionsPanel.HideAll();
        foreach (var avatar in avatars) avatar.aiHandDebugValue = "";
        if (Room.IsPlayingMultiplayer)
        {
            yield return Room.RollCall.Settle();
            foreach (var absentee in Table.Where(static player => !Room.RollCall.IsPresent(player)).ToArray()) Payout.LeaveOut(absentee);
        }

        // If everyone in the hand has left, a player who had folded gets the pot.
        if (!Table.GetPlayers().Exists(static player => player.IsInHand)) Room.RollCall.Heir.TakeUpHand();
        yield return Table.EveryoneElseFolded() ? OnEveryoneElseFolded() : FaceoffCoroutine();
    }

    /// <summary>Compares the hands, pays the pots and goes on to the next hand.</summary>
    public IEnumerator FaceoffCoroutine()
    {
        Phase = HandPhase.Comparison;
        pokerActionsPanel.HideAll();
        var payout = Payout;
        try
        {
            yield return CompareHands();
            FinishHand();
        }
        finally
        {
            payout.Close();
            // If the faceoff has failed, end its phase: the player can't leave during a faceoff.
            if (isInFaceoffAnimation) Phase = HandPhase.Payout;
        }
    }

    private IEnumerator CompareHands()
    {
        var table = Table;
        NotificationCenter.Post(NotificationType.HideInstruction);
        NotificationCenter.Post(NotificationType.CancelledAction);
        previousFaceoffResultButton.IsActive = false;
        dealer.ShowDeployedSecretCards();
        var localPlayerWon = Payout.FindWinners();
        yield return new FaceoffShow(table).Play(localPlayerWon);
        NotificationCenter.Post(NotificationType.UpdateCards);
        Payout.RakePot();
        yield return Payout.ProcessSecretCardsBeforeFaceoffWinnerCoroutine();
        HxDebug.Log("Done processing secret cards before faceoff winner");
        previousFaceoffResultButton.IsActive = true;
        Payout.PayWinners();
        faceoffDialog.SetUp(isEveryoneElseFolded: false);
        lblBanner.Text = table.winnermessage!;
    }

    /// <summary>Pays the pot to the only player who has not folded.</summary>
    public IEnumerator OnEveryoneElseFolded()
    {
        HxDebug.Log("Everyone else folded");
        var table = Table;
        var winner = table.First(static player => player.IsInHand);
        table.ReturnUncalledChips(Room.RollCall.IsPresent);
        Payout.RakePot();
        var xp = table.CalculateWinningXP();
        var collected = table.PayOut(table.GetShares());
        if (winner.localSeatIndex == 0)
        {
            if (xp > 0) PlayerData.XpIncriment(xp, saveNow: true);
            showHoleCardsButton.IsActive = !FTUEManager.IsInTutorial;
        }

        waitTimeToShowHoleCardsToOthers = TimeToShowHoleCards;
        NotificationCenter.Post(NotificationType.PlayerWon, collected);
        NotificationCenter.Post(NotificationType.PlayerCollectedMoneyFromPot, collected);
        faceoffDialog.SetUp(isEveryoneElseFolded: true);
        ShowBanner(World.Localisation.Format("messages.win", winner.Name), null);
        while (waitTimeToShowHoleCardsToOthers > 0f)
        {
            yield return null;
            waitTimeToShowHoleCardsToOthers -= Clock.Delta;
        }

        FinishHand();
    }

    /// <summary>Turns over a player's hole cards that still lie face down, and lifts those that are open.</summary>
    public static void ShowPlayersHoleCards(Player player)
    {
        var hand = player.GetHoleCards();
        for (var i = 0; i < hand.CountInUse; i++)
        {
            var card = hand.getCard(i);
            // A player who has left during the hand still plays for the pot, but may have no card views any more.
            if (!card.IsFaceUp) card.view?.TurnCardOver(0.5f, delay: 0.2f * i);
            else card.view?.Lift();
        }
    }

    private void FinishHand()
    {
        Phase = HandPhase.BetweenHands;
        NotificationCenter.Post(NotificationType.FaceoffReady);
        if (!FTUEManager.IsInTutorial) DelayedCheckForBustingOrNewMatchCoroutine(returnAllChipsToPlayers: false);
    }
}
