using System.Collections;
using Faceoff.Engine.Text;

namespace Faceoff.GameCore.GameFlow;

/// <content>Between two hands: who is out of chips, who comes, who goes, and then the next hand.</content>
public sealed partial class GameController
{
    private const float TimeToReturnChips = 0.5f;

    public SitAndGoBustedDialog sitAndGoBustedDialog => Interface.Get<SitAndGoBustedDialog>();

    public CashGameBustedBuyInDialog cashGameBustedBuyInDialog => Interface.Get<CashGameBustedBuyInDialog>();

    /// <summary>A human without chips may still buy in again; the next hand waits for that.</summary>
    public bool bustedPlayersOnMatchEnd => !CheckIfMcCanStopWaitingForBustedPlayers();

    /// <summary>Nobody is left to play against: no hand will follow.</summary>
    private bool IsTournamentDecided => CurrentTableType == TableType.SitAndGo && Table.Count(static player => player.HoldsChips) < 2;

    /// <summary>Does all there is to do between two hands, up to the start of the next.</summary>
    /// <param name="returnAllChipsToPlayers">The hand could not be finished: everybody gets back what he or she has put in.</param>
    public void DelayedCheckForBustingOrNewMatchCoroutine(bool returnAllChipsToPlayers) =>
        HandRoutines.Start(PrepareNextHand(returnAllChipsToPlayers));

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

        ShowMissedPlace();
        var busted = new BustedPlayers(Table);
        if (busted.HasAPlayerJustBustedOut() || bustedPlayersOnMatchEnd)
        {
            if (!LocalPlayer.isBusted && !IsTournamentDecided) avatars[0].ShowWaitingForNewHand(true);
            yield return busted.BustedCoroutine();
            yield return busted.WaitForBuyIns();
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
        // A master client with a dead line would go on alone. Who has split the pot is to be read first, unless the player only watches bots hurry.
        while (!LeadsTable || bustedPlayersOnMatchEnd || Takings.IsUnheard || (IsBannerInUse && !IsHurryingWithoutPlayer)) yield return null;
        if (Room.IsMasterClient) SeatKeeper.FillSeats();
        StartMatch(null);
    }

    /// <summary>
    /// Tells the local player the place in a Sit&amp;Go that nobody has told yet: he or she was away when the last chips were lost, or the next hand has begun
    /// before this client had seen off that one. All who play on come before, and whoever went out with more.
    /// </summary>
    private void ShowMissedPlace()
    {
        if (CurrentTableType != TableType.SitAndGo || !LocalPlayer.isBusted) return;
        var others = Table.Skip(1).Where(static player => player.IsPlaying).ToArray();
        var better = others.Count(player => !player.isBusted || player.InitialStack > LocalPlayer.InitialStack);
        // Whoever was out before the last hand began it with nothing.
        var equal = others.Count(player => player is { isBusted: true, InitialStack: > 0 } && player.InitialStack == LocalPlayer.InitialStack);
        // There was another hand, which takes two: whoever of them has left since came before as well.
        Stake.ShowPlacement(1 + Math.Max(better, 2), 1 + equal);
    }

    /// <summary>Spectators of a Sit&amp;Go read who has won, and leave the table with the winner at the latest: nothing else will happen there.</summary>
    private IEnumerator SeeWinnerOff(Table table)
    {
        if (LocalPlayer.HoldsChips) yield break;
        var isTold = false;
        // A winner who has lost the line gets no table any more before all others are gone.
        while (table.FirstOrDefault(static player => player is { HoldsChips: true, hasLeft: false, IsComingBack: false }) is { } winner)
        {
            // A bot doesn't wait for whoever still reads the own place.
            if (!isTold && (sitAndGoBustedDialog.IsWatching || (winner.IsBot && !sitAndGoBustedDialog.HasWonPrize)))
            {
                isTold = true;
                _ = new ModalDialogInfo(
                    "sitAndGo.over.title", World.Localisation.Format("sitAndGo.over.text", Markup.Escape(winner.Name)), cancelButtonTextKey: null,
                    onOk: LeaveTable, showClosebutton: false);
            }

            yield return null;
        }

        LeaveTable();
    }
}
