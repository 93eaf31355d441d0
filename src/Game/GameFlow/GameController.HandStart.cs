using System.Collections;
using System.Security.Cryptography;

namespace Faceoff.GameCore.GameFlow;

/// <content>How a hand begins: the table as it stands, the banner, and all the cards.</content>
public sealed partial class GameController
{
    /// <summary>The last hand stays on the table until its chips are with the winner.</summary>
    private const float TimeToSeeChipsOff = 0.8f;
    private const float ShuffleTime = 0.5f;
    private const float AnteTime = 0.5f;

    /// <summary>Starts a hand. Whatever still went on from the last one is over.</summary>
    /// <param name="pokerTableState">The master client's table; none where that is this client's own.</param>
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
        // Where everybody else has folded, the last round had no end. The others would see its bets once more.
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
            // The others' seats may have been given up while this client was still going round them.
            CheckIfLeftAloneOnTable();
            yield break;
        }

        // Whoever played against the winner may have left between the two hands. Spectators would wait for a hand that nobody plays.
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

    /// <summary>Has all clients begin with the same table and the same seed.</summary>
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
        // Nobody decides anything before there are cards.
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
    /// Makes all clients deal the same cards, those included that have just come: the seed comes from the room's last one and from the table that all
    /// begin with.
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

    /// <summary>What the banner says before the cards come. Whoever is new at a table reads its name.</summary>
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
        // Until now, who has won or split the last pot may still have stood there.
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

        // The own action cards have come one by one while the board was laid.
        while (avatars[0].tableCustomDeck.IsDealing) yield return null;
        BurnCardsWithoutRoom(table);
        Phase = HandPhase.Moves;
        pokerActionsPanel.ShowQuickActions();
        NextMove(isRestoringState: false);
        NotificationCenter.Post(NotificationType.FinishedDealingCommunityCards);
    }

    /// <summary>The local player's own burns in the fan, for all to see; the others' are simply gone.</summary>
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

                // Who is out of a tournament is dealt cards as well, and sees none of them.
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
