using System.Collections;

namespace Faceoff.GameCore.GameFlow;

/// <content>Between two hands: who is out of chips, who comes, who goes, and then the next hand.</content>
public sealed partial class GameController
{
    private const float TimePerBustedSeat = 1f;
    private const float BuyInCheckInterval = 0.5f;
    private const float TimeToReturnChips = 0.5f;

    public SitAndGoBustedDialog sitAndGoBustedDialog => Interface.Get<SitAndGoBustedDialog>();

    public CashGameBustedBuyInDialog cashGameBustedBuyInDialog => Interface.Get<CashGameBustedBuyInDialog>();

    /// <summary>A human without chips may still buy in again; the next hand waits for that.</summary>
    public bool bustedPlayersOnMatchEnd => !CheckIfMcCanStopWaitingForBustedPlayers();

    /// <summary>Two humans who play each other: one can't go on without the other.</summary>
    private static bool IsHeadToHead =>
        MenuManager.Instance.currentTableData is { type: TableType.CashGame, numSeats: 2 } && Room.IsPlayingMultiplayer &&
        Room.HumanPlayersPlayingIds.Length == 2;

    /// <summary>Nobody is left to play against: no hand will follow.</summary>
    private bool IsTournamentDecided => CurrentTableType == TableType.SitAndGo && Table.Count(HoldsChips) < 2;

    /// <summary>Does all there is to do between two hands, up to the start of the next.</summary>
    /// <param name="returnAllChipsToPlayers">The hand could not be finished: everybody gets back what he or she has put in.</param>
    public void DelayedCheckForBustingOrNewMatchCoroutine(bool returnAllChipsToPlayers) =>
        HandRoutines.Start(PrepareNextHand(returnAllChipsToPlayers));

    /// <summary>Notes who has lost the last chip.</summary>
    public bool HasAPlayerJustBustedOut()
    {
        var anybody = false;
        foreach (var player in Table)
        {
            if (player.isBusted || player.ChipStack > 0) continue;
            player.GotBusted();
            anybody = true;
        }

        return anybody;
    }

    public bool CheckIfMcCanStopWaitingForBustedPlayers() =>
        CurrentTableType != TableType.CashGame || !Table.GetPlayers().Exists(static player => player.CanBuyBackIn);

    private IEnumerator PrepareNextHand(bool returnAllChipsToPlayers)
    {
        // Before anything else: whoever had all chips in the pot is not out of the game.
        if (returnAllChipsToPlayers)
        {
            yield return Wait.Seconds(TimeToReturnChips);
            Payout.ReturnChips();
            yield return Wait.Seconds(TimeToReturnChips);
        }

        if (CurrentTableType == TableType.SitAndGo)
        {
            // Who was away when the last chips were lost comes behind all who have played on.
            if (LocalPlayer.isBusted) ShowPlacement(1 + Table.Skip(1).Count(static player => player is { IsPlaying: true, isBusted: false }));
            HandRoutines.Start(KeepResult());
        }

        if (HasAPlayerJustBustedOut() || bustedPlayersOnMatchEnd)
        {
            if (!LocalPlayer.isBusted && !IsTournamentDecided) avatars[0].ShowWaitingForNewHand(true);
            yield return BustedCoroutine();
            yield return WaitForBuyIns();
        }

        // Those who have left count as well: their seats are not busted now, but empty.
        CheckIfLeftAloneOnTable();
        if (IsTournamentDecided)
        {
            yield return SeeWinnerOff(Table);
            yield break;
        }

        NotificationCenter.Post(NotificationType.CancelledAction);
        // The next hand comes from the master client. When that one has gone, it may fall to this client.
        while (!LeadsTable || bustedPlayersOnMatchEnd) yield return null;
        if (Room.IsMasterClient) FillSeats();
        if (Room.IsPlayingMultiplayer && CurrentTableType == TableType.CashGame)
        {
            foreach (var bot in Table.GetAiPlayers())
            {
                if (CheckIfBotJoiningOnNextRoundIsStillValid(bot.ActorId)) ReplaceEmptyHeroWithBotByMC(bot);
            }
        }

        StartMatch(null);
    }

    /// <summary>Has the room keep what has come of the hand. Whoever dropped out in it, and is back when the others have gone, would play its end once more.</summary>
    private IEnumerator KeepResult()
    {
        var result = Table.SerializeForNetwork();
        while (!Room.IsMasterClient) yield return null;
        Room.KeepTable(result);
    }

    /// <summary>Who has watched a Sit&amp;Go to its end leaves the table when the winner does: nothing else will happen there.</summary>
    private IEnumerator SeeWinnerOff(Table table)
    {
        if (HoldsChips(LocalPlayer)) yield break;
        while (table.Any(static player => HoldsChips(player) && !player.hasLeft)) yield return null;
        LeaveTable();
    }

    /// <summary>Goes round the seats without chips. The local player is told the place, or offered a new buy-in.</summary>
    private IEnumerator BustedCoroutine()
    {
        var table = Table;
        yield return Wait.Seconds(TimePerBustedSeat);
        foreach (var player in table.BustedPlayers())
        {
            HxDebug.LogSF("Busted : {0}", player.Name);
            table.CurrentSeatIndex = player.localSeatIndex;
            if (player.localSeatIndex == 0) OfferWayOn();
            else if (CurrentTableType == TableType.CashGame && player.CanBuyBackIn) avatars[player.localSeatIndex].ShowAsBuyingIn();
            // Whoever was out before has no seat any more.
            else if (CurrentTableType == TableType.SitAndGo && avatars[player.localSeatIndex].Object.IsActive) TellPlaceOf(player);
            avatars[player.localSeatIndex].tableCustomDeck.GetFan().Reset(showAnimation: true);
            UpdatePotAndMonies();
            yield return Wait.Seconds(TimePerBustedSeat);
        }

        table.CurrentSeatIndex = table.DealerPosition;
    }

    /// <summary>The seat of whoever is out of a tournament will be gone in the next hand.</summary>
    private void TellPlaceOf(Player player)
    {
        var place = 1 + Table.Count(HoldsChips);
        NotificationBanner.Say(World.Localisation.Format("sitAndGo.out", player.Name, World.Localisation.Get("position." + place.ToString(GameCulture.Numbers))));
    }

    /// <summary>What the local player can do without chips.</summary>
    private void OfferWayOn()
    {
        if (CurrentTableType == TableType.SitAndGo)
        {
            ShowPlacement(1 + Table.Skip(1).Count(HoldsChips));
            return;
        }

        if (Room.IsPlayingMultiplayer) Room.TellStack();
        cashGameBustedBuyInDialog.Offer();
    }

    private void ShowPlacement(int place)
    {
        if (Stake.HasPlacement) return;
        Stake.HasPlacement = true;
        // There is nothing to come back for.
        PlayerData.connectionData.LastJoinedRoom = "";
        sitAndGoBustedDialog.Show(place);
    }

    private IEnumerator WaitForBuyIns()
    {
        if (CurrentTableType == TableType.CashGame) HandRoutines.Start(GiveUpOnBustedPlayers());
        if (IsHeadToHead)
        {
            yield return WaitForBustedPlayerOnHeadToHead(LocalPlayer);
            yield return WaitForBustedPlayerOnHeadToHead(Table.GetOtherPlayers(LocalPlayer)[0]);
        }
        else if (LeadsTable && CurrentTableType == TableType.CashGame)
        {
            HxDebug.Log("Allowing Busted player to buy more chips... So we wait........");
            while (bustedPlayersOnMatchEnd) yield return null;
            HxDebug.Log("Enough waiting...  Lets continue =>");
        }
    }

    /// <summary>
    /// A game that is alive but stuck neither buys nor leaves when its player's time is up. After that of a whole turn on top the player counts as
    /// gone, and a bot takes the seat. The next hand ends the wait.
    /// </summary>
    private IEnumerator GiveUpOnBustedPlayers()
    {
        yield return Wait.Seconds(GameConstants.TIME_OUT_TO_WAITING_FOR_PLAYERS_THAT_BUSTED + GameConstants.DEFAULT_TIME_TO_AUTO_FOLD);
        while (!LeadsTable) yield return null;
        foreach (var player in Table.BustedHumanPlayers())
        {
            HxDebug.LogWarningSF("{0} does not answer", player.Name);
            if (player == LocalPlayer) LeaveTable();
            else player.hasLeft = true;
        }
    }

    private IEnumerator WaitForBustedPlayerOnHeadToHead(Player bustedPlayer)
    {
        if (!bustedPlayer.isBusted) yield break;
        HxDebug.LogSF("Waiting for busted player {0} to Buy IN or LEAVE...", bustedPlayer.ActorId);
        while (bustedPlayer is { isBusted: true, hasLeft: false }) yield return Wait.Seconds(BuyInCheckInterval);
        if (!bustedPlayer.hasLeft) avatars[bustedPlayer.localSeatIndex].ShowWaitingForNewHand(false);
    }

    /// <summary>Gives the seats of those who have left for good to bots, and bots' seats to those who have come.</summary>
    private void FillSeats()
    {
        foreach (var player in Table.GetPlayers().Where(static player => player is { hasLeft: true, IsAway: false }).ToArray())
        {
            ReplacePlayerFromTableWithAIPlayer(player.ActorId, aiPlayer: null);
        }

        if (CurrentTableType != TableType.CashGame) return;
        var newcomers = Room.LateJoinedPlayerIdsToHeroDictionary
            .Where(static newcomer => newcomer.Value != (byte)Hero.UNKNOWN).Take(Table.GetAiPlayers().Count).ToDictionary();
        if (newcomers.Count > 0) ReplaceAiPlayersWithRealPlayersByMC(newcomers);
    }
}
