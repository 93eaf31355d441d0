using System.Collections;
using Faceoff.Engine.Text;

namespace Faceoff.GameCore.GameFlow;

/// <content>The time between two hands: busted players buy in or go, leavers' seats are filled, and the next hand starts.</content>
public sealed partial class GameController
{
    private const float TimeToReturnChips = 0.5f;

    public SitAndGoBustedDialog sitAndGoBustedDialog => Interface.Get<SitAndGoBustedDialog>();

    public CashGameBustedBuyInDialog cashGameBustedBuyInDialog => Interface.Get<CashGameBustedBuyInDialog>();

    /// <summary>Whether the next hand has to wait, as a busted human may still buy in again.</summary>
    public bool bustedPlayersOnMatchEnd => !CheckIfMcCanStopWaitingForBustedPlayers();

    /// <summary>Whether a tournament is over: fewer than two players have chips.</summary>
    private bool IsTournamentDecided => CurrentTableType == TableType.SitAndGo && Table.Count(static player => player.HoldsChips) < 2;

    /// <summary>Does everything that is due between two hands, and then starts the next hand.</summary>
    /// <param name="returnAllChipsToPlayers">Whether the hand was called off, so that all bets go back to the players.</param>
    public void DelayedCheckForBustingOrNewMatchCoroutine(bool returnAllChipsToPlayers) =>
        HandRoutines.Start(PrepareNextHand(returnAllChipsToPlayers));

    public bool CheckIfMcCanStopWaitingForBustedPlayers() =>
        CurrentTableType != TableType.CashGame || !Table.GetPlayers().Exists(static player => player.CanBuyBackIn);

    private IEnumerator PrepareNextHand(bool returnAllChipsToPlayers)
    {
        // Return the bets before looking for busted players: an all-in in a called-off hand busts nobody.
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

        // Busted players may have left instead of buying in again.
        CheckIfLeftAloneOnTable();
        if (IsTournamentDecided)
        {
            yield return SeeWinnerOff(Table);
            yield break;
        }

        NotificationCenter.Post(NotificationType.CancelledAction);
        // All clients wait here, as each may become the master client, which starts the next hand. The master client first waits for the echo of its last
        // message, so that it never plays on alone after a disconnect.
        while (!LeadsTable || bustedPlayersOnMatchEnd || Takings.IsUnheard || (IsBannerInUse && !IsHurryingWithoutPlayer)) yield return null;
        if (Room.IsMasterClient) SeatKeeper.FillSeats();
        StartMatch(null);
    }

    /// <summary>
    /// Shows a busted local player the final place in a Sit&amp;Go, if he or she has not seen it yet, as after a reconnect. Opponents who went out in the same
    /// hand have a better place if they began it with more chips.
    /// </summary>
    private void ShowMissedPlace()
    {
        if (CurrentTableType != TableType.SitAndGo || !LocalPlayer.isBusted) return;
        var others = Table.Skip(1).Where(static player => player.IsPlaying).ToArray();
        var better = others.Count(player => !player.isBusted || player.InitialStack > LocalPlayer.InitialStack);
        // Leave out players who went out in an earlier hand: their initial stack is 0.
        var equal = others.Count(player => player is { isBusted: true, InitialStack: > 0 } && player.InitialStack == LocalPlayer.InitialStack);
        // Another hand followed after the local player went out. So at least two opponents still had chips: their places are better, even if they have left.
        Stake.ShowPlacement(1 + Math.Max(better, 2), 1 + equal);
    }

    /// <summary>Ends a Sit&amp;Go for a spectator: shows who has won, and leaves the table at the latest when the winner leaves.</summary>
    private IEnumerator SeeWinnerOff(Table table)
    {
        if (LocalPlayer.HoldsChips) yield break;
        var isTold = false;
        // Wait until the winner leaves, but not for a reconnecting winner: only a next hand could end the reconnect, and none comes.
        while (table.FirstOrDefault(static player => player is { HoldsChips: true, hasLeft: false, IsComingBack: false }) is { } winner)
        {
            // Show who has won the tournament, unless the local player got a prize. If a human has won, first wait until the local player has chosen to watch.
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
