using System.Collections;
using System.Security.Cryptography;

namespace Faceoff.GameCore.GameFlow;

/// <content>The start of a hand: synchronises the table, shows the banner, and deals the cards.</content>
public sealed partial class GameController
{
    /// <summary>Seconds before the shuffle: the last hand's chips are still flying.</summary>
    private const float TimeToSeeChipsOff = 0.8f;
    private const float ShuffleTime = 0.5f;
    private const float AnteTime = 0.5f;

    /// <summary>Starts a hand, and stops all routines of the last one.</summary>
    /// <param name="pokerTableState">The master client's serialised table; null on the master client, and without a room.</param>
    public void StartMatch(byte[]? pokerTableState)
    {
        StopHand();
        Phase = HandPhase.Dealing;
        HandRoutines.Start(BeginHand(pokerTableState));
    }

    private bool isTableNamed;

    private IEnumerator BeginHand(byte[]? pokerTableState)
    {
        StateManager.Instance.ReplaceStateAtIndex(StateManager.State.Play, 0);
        avatars[0].ShowWaitingForNewHand(false);
        // If the last hand ended by folds, the bets of its last round are still set. Clear them before the other clients get the table.
        ForgetBetsOfRound();
        if (Room.IsPlayingMultiplayer) AgreeOnTable(pokerTableState);
        if (Table.IsInDoubt)
        {
            Room.LeaveTableInDoubt();
            yield break;
        }

        ShowMissedPlace();
        HxDebug.Log("Match Start");
        ForgetLastHand();
        if (CheckIfPlayerWonTieOrLost() == 1)
        {
            roundBanner.Hide();
            Phase = HandPhase.BetweenHands;
            NotificationCenter.Post(NotificationType.GameWon);
            // Opponents may have left while this client was still showing who is busted.
            CheckIfLeftAloneOnTable();
            yield break;
        }

        // For a spectator, the tournament ends here if the winner's last opponent has left between two hands.
        if (LocalPlayer.isBusted && IsTournamentDecided)
        {
            Phase = HandPhase.BetweenHands;
            yield return SeeWinnerOff(Table);
            yield break;
        }

        ClearTableForNewHand();
        previousFaceoffResultButton.IsActive = faceoffDialog.HasHand;
        var table = Table;
        var shouldIncreaseBlinds = table.AreBlindsAboutToRise;
        table.StartNextMatch(shouldIncreaseBlinds);
        UpdateTip();
        if (shouldIncreaseBlinds) LogOnTable("logAction.minimumBlindsRaised");
        HxDebug.LogSF("Starting match with {0} players", table.NonAllInPlayersPlaying().Count);
        foreach (var player in table)
        {
            Room.LastWords.Assume(NumMatches - 1, player);
            player.TopUp.AddChipsIfNeeded();
        }

        table.Ledger.OpenPage();
        if (Room.IsPlayingMultiplayer) Room.TellStack();
        yield return DealCoroutine(table, shouldIncreaseBlinds);
    }

    /// <summary>Makes all clients begin the hand with the same table and the same seed.</summary>
    private void AgreeOnTable(byte[]? pokerTableState)
    {
        CheckHeroes();
        if (Room.IsMasterClient)
        {
            Room.UpdateCustomRoomPropertiesPokerStage(PokerStage);
            Room.NotifyMatchStart();
        }

        SetSeedOfHand(pokerTableState ?? Table.SerializeForNetwork());
        if (pokerTableState is not null) Table.DeserializeFromNetwork(pokerTableState, beginsHand: true);
    }

    private void ForgetLastHand()
    {
        instructionBanner.Leave();
        ShowBuyMoreButton();
        lastUsedActionCard = null;
        pokerActionsPanel.ResetForNewMatch();
        // No bets before the cards are dealt.
        pokerActionsPanel.HideAll();
        localPlayerHasDonePokerAction = false;
        showHoleCardsButton.IsActive = false;
        foreach (var bot in Table.GetAiPlayers()) bot.Mind.ForgetHand();
    }

    private static void CheckHeroes()
    {
        var heroes = Room.GetActorIdToSelectedHeroIdDictionary(includingLateJoiners: false);
        HxDebug.LogSF("actorIdToSelectedHeroDictionary length is {0}", heroes.Count);
        foreach (var (actorId, hero) in heroes)
        {
            HxDebug.AssertSF(
                Player.IsIdForABot(actorId) || hero != (byte)Hero.UNKNOWN, "{0} actor Id does not have the avatar set", actorId);
        }
    }

    /// <summary>
    /// Makes all clients deal the same cards: the new random seed is made of the last one and a hash of the table with which all clients begin the hand.
    /// </summary>
    private static void SetSeedOfHand(byte[] table) =>
        RandomSingleton.Instance.SetSeed(RandomSingleton.Instance.CurrentSeed ^ BitConverter.ToInt32(SHA256.HashData(table)));

    private void ShowBuyMoreButton()
    {
        var most = (long)MenuManager.Instance.currentTableData!.maxBuyInBigBlinds * Table.BigBlindAmount;
        buyMoreInGameChipsButton.IsActive =
            !FTUEManager.IsInTutorial && CurrentTableType == TableType.CashGame && LocalPlayer.ChipStack < most;
    }

    private void ClearTableForNewHand()
    {
        foreach (var player in Table) player.ClearHoleCards();
        foreach (var avatar in avatars) avatar.SetEnabled(true);
        HideButtons();
        HideBustedAvatars();
        Table.moveCount = 0;
        foreach (var avatar in avatars) avatar.Reset();
    }

    /// <summary>Returns the banner's text before the deal; for the player's first hand, the table's name.</summary>
    private string Announcement(bool areBlindsRaised)
    {
        if (!isTableNamed)
        {
            isTableNamed = true;
            return FTUEManager.IsInTutorial ? "" : World.Localisation.Get($"tables.{Table.tableData.tableNumber}.name");
        }

        if (areBlindsRaised) return World.Localisation.Get(Table.tableData.hasActionCards ? "banner.minimumBlindsRaised" : "logAction.minimumBlindsRaised");
        if (CurrentTableType != TableType.SitAndGo) return World.Localisation.Get("banner.newRound");
        return World.Localisation.Format("banner.newRoundSitAndGo", Table.HandsUntilBlindsRise);
    }

    private IEnumerator DealCoroutine(Table table, bool areBlindsRaised)
    {
        yield return Wait.Seconds(TimeToSeeChipsOff);
        dealer.RemoveCardsFromTable();
        SimpleSoundManager.Play(CommonSounds.CARD_SHUFFLE);
        yield return Wait.Seconds(ShuffleTime);
        // Set the text only now: until here, the banner may have shown the winners of the last pot.
        lblBanner.Text = Announcement(areBlindsRaised);
        if (lblBanner.Text.Length > 0)
        {
            ShowBanner(null);
            yield return Wait.Seconds(BannerTime);
        }

        table.GeneratePlayersHoleAndActionCards(IsFirstMatch);
        NotificationCenter.Post(NotificationType.MatchStart);
        ActionsLogger.Instance.LogMatchStart(table);
        yield return Wait.For(done => dealer.SetDealer(table.DealerPosition, done));
        CurrentPlayerAvatar.AppendToLog(CurrentPlayer!.Name + " is the dealer");
        UpdatePotAndMonies();
        yield return dealer.DealHoleCards();
        if (CurrentTableType == TableType.SitAndGo && LocalPlayer is { isBusted: false, numActionCardsAddedForNewHand: > 0, Deck.ActionCardsLeftInDeck: 0 })
            NotificationBanner.Say("actionCard.lastOfDeck");
        yield return Wait.For(done => dealer.DealActionCards(IsFirstMatch, done));
        table.DealCommunityCards();
        yield return dealer.DealAllCommunityCards();
        if (CurrentTableType == TableType.CashGame)
        {
            table.CollectAnte();
            yield return Wait.Seconds(AnteTime);
            NotificationCenter.Post(NotificationType.BettingRoundOver);
            ForgetBetsOfRound();
        }

        // The local player's action cards may still be on their way.
        while (avatars[0].tableCustomDeck.IsDealing) yield return null;
        BurnCardsWithoutRoom(table);
        Phase = HandPhase.Moves;
        pokerActionsPanel.ShowQuickActions();
        NextMove(isRestoringState: false);
        NotificationCenter.Post(NotificationType.FinishedDealingCommunityCards);
    }

    /// <summary>Removes action cards for which a player's hand has no space. The local player's cards burn visibly.</summary>
    private static void BurnCardsWithoutRoom(Table table)
    {
        var texts = World.Current.Localisation;
        foreach (var player in table)
        {
            foreach (var card in player.DropActionCardsWithoutRoom())
            {
                if (player.localSeatIndex != 0)
                {
                    card.view?.DeleteCard(withAnimation: true, playSound: false);
                    continue;
                }

                // Busted players don't see their action cards: don't tell them that a card was removed.
                if (player.isBusted) continue;
                var name = texts.Get(card.InstructionBannerHelper.GetTitleKey());
                NotificationBanner.Say(texts.Format("actionCard.noRoom", name, GameConstants.MAXIMUM_ACTION_CARDS_IN_HAND));
            }
        }
    }

    private void ForgetBetsOfRound()
    {
        foreach (var player in Table) player.amountAddedToPotThisBettingRound = 0;
    }
}
