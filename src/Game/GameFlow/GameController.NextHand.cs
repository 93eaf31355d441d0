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

    /// <summary>Whether a tournament is over: fewer than two players have chips, so no hand will follow.</summary>
    private bool IsTournamentDecided => CurrentTableType == TableType.SitAndGo && Table.Count(static player => player.HoldsChips) < 2;

    /// <summary>Does all there is to do between two hands, up to the start of the next.</summary>
    /// <param name="returnAllChipsToPlayers">Whether the hand was called off, so that all bets go back to the players.</param>
    public void DelayedCheckForBustingOrNewMatchCoroutine(bool returnAllChipsToPlayers) =>
        HandRoutines.Start(PrepareNextHand(returnAllChipsToPlayers));

    public bool CheckIfMcCanStopWaitingForBustedPlayers() =>
        CurrentTableType != TableType.CashGame || !Table.GetPlayers().Exists(static player => player.CanBuyBackIn);

    private IEnumerator PrepareNextHand(bool returnAllChipsToPlayers)
    {
        // This comes first, as a player who was all-in in a hand that was called off is not busted.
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

        // Again after the buy-ins: busted players may have left by now, and nobody may be left to play against.
        CheckIfLeftAloneOnTable();
        if (IsTournamentDecided)
        {
            yield return SeeWinnerOff(Table);
            yield break;
        }

        NotificationCenter.Post(NotificationType.CancelledAction);
        // The master client starts the next hand, and this client may become it while it waits here. The master client first waits until its last message is
        // echoed, as with a dead connection it would play on alone. It also waits until the banner with the winners is gone, unless the player only watches
        // bots.
        while (!LeadsTable || bustedPlayersOnMatchEnd || Takings.IsUnheard || (IsBannerInUse && !IsHurryingWithoutPlayer)) yield return null;
        if (Room.IsMasterClient) SeatKeeper.FillSeats();
        StartMatch(null);
    }

    /// <summary>
    /// Shows the local player his or her place in a Sit&amp;Go if that was missed: the player was disconnected when the last chips were lost, or the next hand
    /// began too soon. Better are all who still play, and those who went out in the same hand with more chips.
    /// </summary>
    private void ShowMissedPlace()
    {
        if (CurrentTableType != TableType.SitAndGo || !LocalPlayer.isBusted) return;
        var others = Table.Skip(1).Where(static player => player.IsPlaying).ToArray();
        var better = others.Count(player => !player.isBusted || player.InitialStack > LocalPlayer.InitialStack);
        // Players who were out before the last hand have an initial stack of 0, and don't share the place.
        var equal = others.Count(player => player is { isBusted: true, InitialStack: > 0 } && player.InitialStack == LocalPlayer.InitialStack);
        // A hand takes at least two players, and another hand followed. So at least two came before the local player, even if they have left since.
        Stake.ShowPlacement(1 + Math.Max(better, 2), 1 + equal);
    }

    /// <summary>Ends a decided Sit&amp;Go for its spectators: shows who has won, and leaves the table when the winner does, if not before.</summary>
    private IEnumerator SeeWinnerOff(Table table)
    {
        if (LocalPlayer.HoldsChips) yield break;
        var isTold = false;
        // Don't wait for a disconnected winner, who can only reconnect after all others have left.
        while (table.FirstOrDefault(static player => player is { HoldsChips: true, hasLeft: false, IsComingBack: false }) is { } winner)
        {
            // If a bot has won, show it even if the player still reads his or her own place.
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
