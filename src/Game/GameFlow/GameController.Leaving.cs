using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.GameFlow;

/// <content>How players leave a table, or stay without chips, and what is cleared away then.</content>
public sealed partial class GameController
{
    internal const float SCREEN_BLOCKER_FADE_TIME = 0.5f;
    internal const float WAIT_BEFORE_FADE_IN_TIME = 0.5f;

    /// <summary>A line that is slower than that is about to break.</summary>
    private const float LongestAnswer = 3f;

    public UiButton leaveTableButton { get; set; } = null!;

    public UiButton settingsButton { get; set; } = null!;

    public void OnLeaveButtonClickedMsg() => Money.Door.Try();

    /// <summary>Gives up the table for a player who doesn't answer any more, and says so when there is nothing else to look at.</summary>
    public void LeaveTableAsTimeIsUp()
    {
        MissedNews.Instance.Add(World.Localisation.Get(CurrentTableType == TableType.SitAndGo ? "roomServerError.tableLost.placeGone" : "timeUp.text"));
        MissedNews.Instance.TellAtBar();
        LeaveTable();
    }

    /// <summary>Gives up the table: the screen goes dark, and when it is light again the player is in the main menu.</summary>
    public void LeaveTable()
    {
        if (pokerTable is null && !Room.IsPlayingMultiplayer) return;
        // Whoever has just bet learns first whether the bet counts. Neither the next hand nor a lost line leaves the player in the dark.
        var answerBy = Clock.RealTime + LongestAnswer;
        ScreenBlockerShow(1f, SCREEN_BLOCKER_FADE_TIME, () => MyTween.WaitUntil(CoroutineRunner.Instance, () => !Room.IsWaitingForApprovalOfAction || Clock.RealTime > answerBy, () =>
        {
            if (Room.IsPlayingMultiplayer)
            {
                AnalyticsManager.Instance.LevelQuit();
                Room.LeaveNetworkRoom();
            }
            else
            {
                OnLeftTable();
            }

            // After a lesson the next one may follow, which has its own time.
            if (FTUEManager.IsInTutorial && !FTUEManager.Instance.OnLeaveTable()) return;
            MyTween.Wait(CoroutineRunner.Instance, WAIT_BEFORE_FADE_IN_TIME, () => ScreenBlockerHide(SCREEN_BLOCKER_FADE_TIME, null));
        }));
    }

    /// <summary>The table is left: clears it away and goes back to the main menu.</summary>
    public void OnLeftTable()
    {
        if (pokerTable is null) return;
        HxDebug.Log("*-* Killing Table**********************************");
        NotificationCenter.Post(NotificationType.PlayerLeavingTable, LocalPlayer.ActorId);
        NotificationCenter.Post(NotificationType.CancelledAction);
        Money.Keep();
        KillTable();
        CurrencyDataChips.RestoreLostChips();
        MenuManager.Instance.ReturnToMainMenu();
        gameView.IsActive = false;
        tableBackground.Object.IsActive = false;
    }

    /// <summary>Stays at a Sit&amp;Go without chips, as a spectator.</summary>
    public void WatchTable()
    {
        // The others may have come to the end while the player was still reading the own place.
        if (pokerTable is null) return;
        if (Room.IsPlayingMultiplayer) Room.SendStartWatching();
        HideAvatarAtSeatIndex(0);
    }

    public void HideAvatarAtSeatIndex(int seatIndex)
    {
        if (avatars[seatIndex].currentBust is not { } bust) return;
        bust.SetManualAnimationOverride(true);
        bust.DisappearThroughRing(0.5f, null);
    }

    /// <summary>Gives the seat of a human who has left to a bot. Whoever still played the hand folds it first.</summary>
    /// <param name="leftPlayerActorId">Who has left.</param>
    /// <param name="aiPlayer">The bot that the master client has made; none on the master client.</param>
    public void ReplacePlayerFromTableWithAIPlayer(int leftPlayerActorId, Player? aiPlayer)
    {
        if (Table.GetPlayerWithActorId(leftPlayerActorId) is not { } leaver) return;
        Payout.SeeOff(leaver);
        // Only a card of the leaver's own is called off.
        if (IsHandUnderWay && leaver.IsInHand) leaver.Fold(logAction: false, isFoldedByActionCard: leaver != CurrentPlayer);
        SeatKeeper.ReplaceLeaver(leaver, aiPlayer);
        CheckIfLeftAloneOnTable();
        EndTurnAgainstNobody();
    }

    /// <summary>The others are gone: whoever is on turn has nothing left to decide.</summary>
    public void EndTurnAgainstNobody()
    {
        if (!IsHandUnderWay || !Table.IsUncontested) return;
        NotificationCenter.Post(NotificationType.CancelledAction);
        PassTurn(CurrentPlayer!);
    }

    /// <summary>Looks whether anybody is left to play against. A Sit&amp;Go ends then.</summary>
    /// <returns>Whether the local player has all the chips.</returns>
    public bool CheckIfLeftAloneOnTable()
    {
        if (Table.Where(static player => player.HoldsChips).ToArray() is not [var last]) return false;
        if (last.localSeatIndex == 0)
        {
            if (CurrentTableType == TableType.SitAndGo)
            {
                HxDebug.LogSF("Sit and Go Won by {0}", last.Name);
                AnalyticsManager.Instance.SitAndGoWon = true;
                pokerActionsPanel.HideAll();
                Stake.ShowPlacement(1);
            }
            else
            {
                HxDebug.Log("Alone ON TABLE");
                HideButtons();
            }

            return true;
        }

        if (CurrentTableType != TableType.SitAndGo || !last.IsBot) return false;
        HxDebug.Log("Sit and Go Won by BOT");
        // Who came second leaves when the prize has been looked at.
        if (!sitAndGoBustedDialog.IsPrizeShown) LeaveTable();
        return false;
    }

    /// <summary>Gives up a hand that can't go on, and starts another.</summary>
    public void InterruptHandWithNewHand()
    {
        StopHand();
        CurrentPlayerAvatar.CancelTimer();
        HideButtons();
        DelayedCheckForBustingOrNewMatchCoroutine(returnAllChipsToPlayers: true);
        NotificationCenter.Post(NotificationType.BettingRoundOver);
    }

    private void KillTable()
    {
        pokerActionsPanel.InstantHideAll();
        previousFaceoffResultButton.IsActive = buyMoreInGameChipsButton.IsActive = false;
        Music.LeaveTable();
        StopHand();
        if (!FTUEManager.IsInTutorial)
        {
            AchievementsAndMissionsManager.Instance.ForcePushAchievements();
            PlayerData.shouldSavePlayerData?.InstantSave();
        }

        if (cashGameBustedBuyInDialog.IsOffering) cashGameBustedBuyInDialog.OnCloseButtonMsg();
        _hideBannerCoroutine?.Stop();
        roundBanner.InstantHide();
        foreach (var player in Table) player.BotAction.CleanUpListenersForNextMatch();
        pokerTable = null;
        lblPot.Text = 0.InMoney();
        NotificationCenter.Post(NotificationType.KillTable);
        lblTip.Text = "";
    }
}
