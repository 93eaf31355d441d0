using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.GameFlow;

/// <content>Leaving a table, watching a tournament without chips, and clearing the table away.</content>
public sealed partial class GameController
{
    internal const float SCREEN_BLOCKER_FADE_TIME = 0.5f;
    internal const float WAIT_BEFORE_FADE_IN_TIME = 0.5f;

    /// <summary>The most seconds for which leaving waits for the answer to the player's last move.</summary>
    private const float LongestAnswer = 3f;

    public UiButton leaveTableButton { get; set; } = null!;

    public UiButton settingsButton { get; set; } = null!;

    public void OnLeaveButtonClickedMsg() => Money.Door.Try();

    /// <summary>Leaves the table because the local player didn't act in time. The main menu then shows the reason.</summary>
    public void LeaveTableAsTimeIsUp()
    {
        MissedNews.Instance.Add(World.Localisation.Get(CurrentTableType == TableType.SitAndGo ? "roomServerError.tableLost.placeGone" : "timeUp.text"));
        MissedNews.Instance.TellAtBar();
        LeaveTable();
    }

    /// <summary>Leaves the table: the screen fades to black, and then shows the main menu.</summary>
    public void LeaveTable()
    {
        if (pokerTable is null && !Room.IsPlayingMultiplayer) return;
        // Wait at most until this time for the master client to answer the player's last move.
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

            // `OnLeaveTable` returns false if the next tutorial has begun. The screen then stays dark until that tutorial's table is ready.
            if (FTUEManager.IsInTutorial && !FTUEManager.Instance.OnLeaveTable()) return;
            MyTween.Wait(CoroutineRunner.Instance, WAIT_BEFORE_FADE_IN_TIME, () => ScreenBlockerHide(SCREEN_BLOCKER_FADE_TIME, null));
        }));
    }

    /// <summary>Clears the table away after the room was left, and goes back to the main menu.</summary>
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
        // The tournament may have ended while the player was still reading his or her final place.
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

    /// <summary>Gives a leaver's seat to a bot. If the leaver still played the hand, it is folded first.</summary>
    /// <param name="leftPlayerActorId">The actor id of the leaver.</param>
    /// <param name="aiPlayer">The bot that the master client has made; null on the master client, which makes it now.</param>
    public void ReplacePlayerFromTableWithAIPlayer(int leftPlayerActorId, Player? aiPlayer)
    {
        if (Table.GetPlayerWithActorId(leftPlayerActorId) is not { } leaver) return;
        Payout.SeeOff(leaver);
        // The fold must not cancel an action card that another player is using: isFoldedByActionCard prevents that.
        if (IsHandUnderWay && leaver.IsInHand) leaver.Fold(logAction: false, isFoldedByActionCard: leaver != CurrentPlayer);
        SeatKeeper.ReplaceLeaver(leaver, aiPlayer);
        CheckIfLeftAloneOnTable();
        EndTurnAgainstNobody();
    }

    /// <summary>Ends the current turn if all opponents have left or folded.</summary>
    public void EndTurnAgainstNobody()
    {
        if (!IsHandUnderWay || !Table.IsUncontested) return;
        NotificationCenter.Post(NotificationType.CancelledAction);
        PassTurn(CurrentPlayer!);
    }

    /// <summary>Checks whether only one player still has chips. A Sit&amp;Go ends then.</summary>
    /// <returns>Whether only the local player still has chips, and so has nobody to play against.</returns>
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
        // Don't leave yet if the dialog with the player's prize is open: closing the dialog leaves the table.
        if (!sitAndGoBustedDialog.IsPrizeShown) LeaveTable();
        return false;
    }

    /// <summary>Calls off a hand that can't go on, returns its bets, and starts the next one.</summary>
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
